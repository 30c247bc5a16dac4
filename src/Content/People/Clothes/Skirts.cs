/*
 * Enters skirts and sews them with the row's own low and flare, or 0.24 and 0.10 where it names
 * none.
 */
namespace Pennyway.Content.People;

/// Skirts with a border.
static class Skirts
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "43 night rose flare=.13", "44 butter coral low=.20", "45 soot steel low=.20 flare=.10", "46 brick linen low=.27 flare=.17");

    static void Sew(Sculpt p, Row row) => Tailor.Skirt(p, row[0], row[1], row.Get("low", 0.24f), row.Get("flare", 0.10f));
}
