/*
 * Enters plain trousers and sews them straight or baggy.
 */
namespace Pennyway.Content.People;

/// Plain trousers, some as baggy as grandfather's.
static class StraightTrousers
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew,
        "21 taupe", "25 night", "26 cocoa", "27 oat taupe", "28 pine +baggy", "29 steel", "30 indigo", "31 soot", "32 rust +baggy", "33 olive", "34 coal +baggy", "35 petrol");

    /// <summary>
    /// With a single colour the cloth serves as hem too: 25 ends in night, 27 in taupe.
    /// </summary>
    static void Sew(Sculpt p, Row row) => Tailor.Trousers(p, row[0], row[row.Colors > 1 ? 1 : 0], row.Has("baggy") ? 0.095f : 0.090f, baggy: row.Has("baggy") ? 0.040f : 0);
}
