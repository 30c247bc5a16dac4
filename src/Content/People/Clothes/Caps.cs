namespace Pennyway.Content.People;

/// Caps with a peak. Those of the staff have a heart.
static class Caps
{
    static readonly Vector4 rim = new(1.405f, 1.390f, 1.355f, 1.265f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "1 tomato milk", "2 night coral +heart", "3 leaf sun +heart", "4 blue milk", "6 amber choco", "61 lavender sun", "62 steel milk");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[0], rim, 0.026f, 0.010f, panels: true);
        Milliner.Brim(p, row[1], 1.398f, 0.085f, 0.95f, 0.030f);
        p.Ink = row[1];
        p.Ball(Figure.Scalp(0, 0, 0.036f), new(0.020f, 0.011f, 0.020f), null, 8, 4);
        if (!row.Has("heart")) return;
        // the shop's badge: it stays, whatever the cap is dyed
        p.Mark(Figure.Face, new(0, 1.462f), new(0.060f, 0.026f), 14, 0.032f, (_, _) => Ink.Cloth("milk"), 0.003f);
        p.Mark(Figure.Face, new(0, 1.461f), new(0.033f, 0.0145f), 20, 0.037f, (_, _) => Ink.Cloth("coral"), 0.002f, 1, Tailor.Outline("heart"));
    }
}
