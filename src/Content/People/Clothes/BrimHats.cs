namespace Pennyway.Content.People;

/// Straw hats with a ribbon.
static class BrimHats
{
    static readonly Vector4 rim = new(1.400f, 1.395f, 1.380f, 1.340f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "14 tan choco", "16 straw coral", "27 butter azure", "44 oat soot");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[1], rim, 0.024f, 0.030f, 0.005f);
        Milliner.Brim(p, row[0], 1.395f, 0.088f, MathF.PI, 0.026f);
    }
}
