namespace Pennyway.Content.People;

/// Light canvas shoes with a white toe.
static class CanvasShoes
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "10 azure milk", "11 rose milk", "13 butter milk", "14 petrol milk");

    static void Sew(Sculpt p, Row row) => Tailor.Shoes(p, row[0], row[1], cap: row[1]);
}
