namespace Pennyway.Content.People;

/// Flat caps of old gentlemen: soft cloth sewn from six pieces under a button, with a small peak of the same.
static class FlatCaps
{
    static readonly Vector4 rim = new(1.400f, 1.385f, 1.365f, 1.300f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "5 coal", "13 tan", "17 olive");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[0], rim, 0.020f, 0.030f, 0, 0.012f, true, panels: true);
        Milliner.Brim(p, row[0], 1.408f, 0.108f, 0.84f, 0.042f, 0.45f);
        if (!p.Coarse) p.Ball(new(0, 1.560f, 0.036f), new(0.024f, 0.012f, 0.024f), null, 8, 4, 0.60f);
    }
}
