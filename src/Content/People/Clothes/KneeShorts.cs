/*
 * Leaves the sewing to Tailor.Trousers; the legs end at 0.255, a little higher than the 0.235 of
 * CargoShorts.
 */
namespace Pennyway.Content.People;

/// Shorts that end over the knee.
static class KneeShorts
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew,
        "2 taupe cocoa", "3 indigo steel", "4 olive sage", "5 steel night", "6 brick rust", "7 soot coal", "8 petrol foam", "9 pine choco");

    static void Sew(Sculpt p, Row row) => Tailor.Trousers(p, row[0], row[1], 0.255f, 0.016f);
}
