/*
 * Enters one raincoat and sews it from a row of three colours: cloth, trim with pocket flaps, and
 * buttons.
 */
namespace Pennyway.Content.People;

/// The long yellow raincoat.
static class Raincoats
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "64 sun amber milk");

    static void Sew(Sculpt p, Row row)
    {
        const float off = 0.022f;
        Tailor.Top(p, row[0], row[1], 0.35f, 0.325f, off, 0.012f, rows: [0.47f, 0.60f, 0.72f, 0.82f], swing: 0.045f);
        Tailor.Hood(p, row[0], off);
        foreach (float y in new[] { 0.55f, 0.66f, 0.77f }) Tailor.Button(p, 0, y, 0.016f, off + 0.003f, row[2]);
        foreach (int side in Figure.Sides) Tailor.Patch(p, side * 0.105f, 0.56f, 0.038f, 0.012f, off + 0.004f, row[1]);
        // Cover lies 0.03 above the hem of 0.35, and must move with it if the coat gets longer.
        p.Cover = 0.38f;
    }
}
