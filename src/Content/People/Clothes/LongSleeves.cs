namespace Pennyway.Content.People;

/// Thin pullovers with a band of another colour.
static class LongSleeves
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "16 lavender milk", "17 mint pine", "18 peach brick", "19 indigo steel", "24 coal oat", "29 berry candy");

    static void Sew(Sculpt p, Row row) =>
        Tailor.Top(p, row[0], row[1], 0.465f, 0.322f, 0.012f, rows: [0.60f, 0.66f, 0.74f, 0.82f], paint: (i, _) => i == 3 ? row[1] : null, arm: i => i is 2 or 5 ? row[1] : null);
}
