namespace Pennyway.Content.People;

/// Thin pullovers with a band of another colour; tunics swing round the hips.
static class LongSleeves
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "16 lavender milk", "17 mint pine +tunic", "18 steel brick", "19 indigo steel", "24 coal oat", "29 berry candy +tunic");

    static void Sew(Sculpt p, Row row)
    {
        bool tunic = row.Has("tunic");
        Tailor.Top(p, row[0], row[1], tunic ? 0.400f : 0.465f, 0.322f, tunic ? 0.016f : 0.012f, rows: [0.60f, 0.66f, 0.74f, 0.82f], swing: tunic ? 0.034f : 0, paint: (i, _) => i == 3 ? row[1] : null, arm: i => i is 2 or 5 ? row[1] : null);
        if (tunic) p.Cover = 0.42f;
    }
}
