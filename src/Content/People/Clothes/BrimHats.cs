namespace Pennyway.Content.People;

/// Straw hats with a ribbon.
static class BrimHats
{
    static readonly Vector4 rim = new(1.400f, 1.397f, 1.392f, 1.388f);        // level, so that no ribbon shows below the brim

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "14 tan choco", "16 straw coral brim=.135", "27 butter azure brim=.135", "44 oat soot");

    static void Sew(Sculpt p, Row row)
    {
        float brim = row.Get("brim", 0.078f);
        bool wide = brim > 0.1f;
        Milliner.Dome(p, row[0], row[1], rim, 0.024f, wide ? 0.030f : 0.062f, 0.005f, wide: !wide);
        Milliner.Brim(p, row[0], 1.395f, brim, MathF.PI, wide ? 0.040f : 0.020f);
    }
}
