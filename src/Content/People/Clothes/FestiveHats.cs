/*
 * Sews the hat in three steps: a dome with the band, a bent tube for the hanging tip, and a bobble
 * at its end.
 */
namespace Pennyway.Content.People;

/// The red holiday hat with a white band and bobble.
static class FestiveHats
{
    static readonly Vector4 rim = new(1.390f, 1.380f, 1.360f, 1.310f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "58 tomato milk");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[1], rim, 0.020f, 0.030f, 0.018f);
        p.Ink = row[0];
        // The rings climb to 1.655, then bend sideways and sink to 1.600 while narrowing from
        // 0.150 to 0.030; the bobble at x 0.265 must follow if the last ring moves.
        p.Loft(12, End.Open, End.Cap, null, [new(new(0.01f, 1.520f, 0.01f), 0.150f, 0.145f), new(new(0.045f, 1.600f, 0), 0.105f, 0.100f), new(new(0.115f, 1.655f, -0.01f), 0.070f, 0.066f), new(new(0.195f, 1.650f, -0.01f), 0.045f, 0.043f), new(new(0.250f, 1.600f, -0.005f), 0.030f, 0.030f)]);
        p.Ink = row[1];
        p.Ball(new(0.265f, 1.560f, 0), new(0.046f, 0.046f, 0.046f), null, 12, 8);
    }
}
