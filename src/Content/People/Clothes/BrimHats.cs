namespace Pennyway.Content.People;

/// Straw hats with a ribbon.
static class BrimHats
{
    // no ribbon shows below the brim: it is level, or follows a hat pushed back from the eyes
    static readonly Vector4 level = new(1.400f, 1.397f, 1.392f, 1.388f), back = new(1.422f, 1.413f, 1.399f, 1.372f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "14 tan choco", "16 straw coral brim=.135", "27 butter azure brim=.135", "44 oat soot");

    static void Sew(Sculpt p, Row row)
    {
        float brim = row.Get("brim", 0.078f);
        bool wide = brim > 0.1f;
        var rim = wide ? back : level;
        Milliner.Dome(p, row[0], row[1], rim, 0.024f, wide ? 0.030f : 0.062f, 0.005f, wide: !wide);
        Milliner.Brim(p, row[0], rim, brim, wide ? 0.040f : 0.020f);
    }
}
