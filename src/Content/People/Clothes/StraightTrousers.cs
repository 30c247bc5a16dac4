namespace Pennyway.Content.People;

/// Plain trousers.
static class StraightTrousers
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew,
        "21 taupe", "25 night", "26 cocoa", "27 oat taupe", "28 pine", "29 steel", "30 indigo", "31 soot", "32 rust", "33 tan", "34 coal", "35 petrol");

    static void Sew(Sculpt p, Row row) => Tailor.Trousers(p, row[0], row[row.Colors > 1 ? 1 : 0]);
}
