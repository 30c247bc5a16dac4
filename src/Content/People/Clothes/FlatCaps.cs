namespace Pennyway.Content.People;

/// Flat caps of old gentlemen.
static class FlatCaps
{
    static readonly Vector4 rim = new(1.400f, 1.385f, 1.370f, 1.310f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "5 coal steel", "13 tan cocoa", "17 olive pine");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[0], rim, 0.020f, 0.034f, 0, 0.026f, true);
        Milliner.Brim(p, row[1], 1.395f, 0.070f, 0.95f, 0.050f);
        p.Ink = row[1];
        p.Ball(new(0, 1.566f, 0.050f), new(0.024f, 0.011f, 0.024f), null, 8, 4);
    }
}
