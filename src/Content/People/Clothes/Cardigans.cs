/*
 * Sews a short cardigan or, with the long flag, a coat; both are one top whose front is painted as
 * the blouse, with buttons and two pockets laid over it.
 */
namespace Pennyway.Content.People;

/// Open knitted jackets over a blouse.
static class Cardigans
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "33 berry linen amber", "38 pine milk tan", "40 indigo linen amber +long");

    static void Sew(Sculpt p, Row row)
    {
        const float off = 0.022f;
        bool coat = row.Has("long");
        // Nothing is cut open: angles within 0.25 radians of the front, about 14 degrees each way,
        // take the blouse's colour row[1].
        Tailor.Top(p, row[0], row[1], coat ? 0.25f : 0.45f, 0.325f, off, rows: coat ? [0.38f, 0.49f, 0.60f, 0.72f, 0.82f] : null, swing: coat ? 0.045f : 0, paint: (_, angle) => MathF.Abs(angle) < 0.25f ? row[1] : null);
        foreach (float y in new[] { 0.52f, 0.61f, 0.70f, 0.79f }) Tailor.Button(p, 0.058f, y, 0.012f, off + 0.002f, row[2]);
        foreach (int side in Figure.Sides) Tailor.Patch(p, side * 0.115f, 0.555f, 0.034f, 0.032f, off + 0.003f, row[0]);
        if (coat) p.Cover = 0.28f;
    }
}
