/*
 * Sews a top with a hood, a pouch and two cords, all placed from one distance off the skin.
 */
namespace Pennyway.Content.People;

/// Hoodies: a hood on the back, a pouch in front, two cords.
static class Hoodies
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "26 leaf milk", "27 amber milk", "28 petrol mint", "30 lavender milk", "32 tomato linen", "61 coral sun +sport");

    static void Sew(Sculpt p, Row row)
    {
        // The cords lie 0.003 and the pouch 0.004 further out, so a change here moves them with
        // the cloth. Sport rows also colour the pouch and two steps of the arm.
        const float off = 0.018f;
        Tailor.Top(p, row[0], row[0], 0.455f, 0.330f, off, arm: i => row.Has("sport") && i is 1 or 5 ? row[1] : null);
        Tailor.Hood(p, row[0], off);
        Tailor.Patch(p, 0, 0.560f, 0.092f, 0.050f, off + 0.004f, row.Has("sport") ? row[1] : row[0]);
        foreach (int side in Figure.Sides) Tailor.Patch(p, side * 0.035f, 0.84f, 0.007f, 0.040f, off + 0.003f, row[1]);
    }
}
