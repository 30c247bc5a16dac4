/*
 * Joins a top, a skirt and a belt into one dress.
 */
namespace Pennyway.Content.People;

/// Summer dresses with a belt; what is worn below doesn't show.
static class Dresses
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "50 coral sun milk flare=.16", "51 petrol milk candy +buttons low=.15 flare=.09");

    static void Sew(Sculpt p, Row row)
    {
        // The skirt's hem also sets Cover and Trouser below, so all three move together: 0.26
        // unless the row says otherwise, 0.15 for row 51.
        float low = row.Get("low", 0.26f);
        Tailor.Top(p, row[0], row[2], 0.53f, 0.115f);
        Tailor.Skirt(p, row[0], row[1], low, row.Get("flare", 0.12f));
        Tailor.Belt(p, row[1], 0.577f, 0.019f);
        (p.Cover, p.Trouser, p.Off) = (low, low, null);
        // Coarse figures go without these small buttons.
        if (row.Has("buttons") && !p.Coarse) foreach (float y in new[] { 0.665f, 0.755f, 0.845f }) Tailor.Button(p, 0, y, 0.012f, 0.0125f, row[1]);
    }
}
