/*
 * Leaves the sewing to Tailor.Trousers, whose legs here reach down to 0.090, lower than the 0.165
 * of Capris.
 */
namespace Pennyway.Content.People;

/// Jeans with turned-up hems.
static class Jeans
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "40 jeans steel", "41 jeans oat", "42 steel milk", "61 indigo steel", "65 night steel", "66 coal oat");

    static void Sew(Sculpt p, Row row) => Tailor.Trousers(p, row[0], row[1], 0.090f, 0.011f, 0.005f);
}
