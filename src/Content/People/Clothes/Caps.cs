namespace Pennyway.Content.People;

/// Caps with a peak.
static class Caps
{
    static readonly Vector4 rim = new(1.405f, 1.390f, 1.355f, 1.265f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "1 tomato milk", "2 night coral", "3 leaf sun", "4 blue milk", "6 amber choco");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[0], rim, 0.030f, 0.016f, panels: true);
        Milliner.Brim(p, row[1], 1.398f, 0.085f, 0.95f, 0.030f);
        p.Ink = row[1];
        p.Ball(Figure.Scalp(0, 0, 0.046f), new(0.020f, 0.011f, 0.020f), null, 8, 4);
    }
}
