namespace Pennyway.Content.People;

/// Summer dresses with a belt; what is worn below doesn't show.
static class Dresses
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "50 coral sun milk flare=.16", "51 petrol milk candy +dots low=.15 flare=.09");

    static void Sew(Sculpt p, Row row)
    {
        float low = row.Get("low", 0.26f);
        Tailor.Top(p, row[0], row[2], 0.53f, 0.10f);
        Tailor.Skirt(p, row[0], row[1], low, row.Get("flare", 0.12f));
        Tailor.Belt(p, row[1], 0.577f, 0.019f);
        (p.Cover, p.Trouser, p.Off) = (low, low, null);
        if (!row.Has("dots") || p.Coarse) return;
        for (int i = 0; i < 7; i++) Tailor.Button(p, (i % 3 - 1) * 0.085f + (i / 3 % 2) * 0.042f, 0.655f + i / 3 * 0.075f, 0.011f, 0.0115f, row[1]);
    }
}
