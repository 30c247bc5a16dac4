/*
 * Sews a knitted dome with its second colour from row[1], and tops it with a ball only where the
 * row asks for one.
 */
namespace Pennyway.Content.People;

/// Knitted hats with a turned-up band and a bobble.
static class Beanies
{
    static readonly Vector4 rim = new(1.365f, 1.358f, 1.345f, 1.300f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "7 lavender milk +bobble", "11 petrol mint", "43 brick linen +bobble");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[1], rim, 0.022f, 0.034f, 0.014f);
        // A row without the flag, such as 11, ends here as a plain hat.
        if (!row.Has("bobble")) return;
        p.Ink = row[1];
        p.Ball(Figure.Scalp(0, 0, 0.082f), new(0.052f, 0.048f, 0.052f), null, 12, 8);
    }
}
