namespace Pennyway.Content.People;

/// High shoes with a white toe.
static class HighTops
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "3 night milk", "8 brick milk", "9 leaf milk");

    static void Sew(Sculpt p, Row row) => Tailor.Shoes(p, row[0], row[1], 0.135f, row[1]);
}
