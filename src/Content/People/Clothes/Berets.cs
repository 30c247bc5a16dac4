/*
 * Sews a beret from a wide dome and a small ball, tilted by -14 degrees, as its tail.
 */
namespace Pennyway.Content.People;

/// A beret with its little tail.
static class Berets
{
    static readonly Vector4 rim = new(1.430f, 1.405f, 1.370f, 1.320f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "8 foam petrol");

    static void Sew(Sculpt p, Row row)
    {
        // Steps after 6 take the second colour; null leaves the choice to Dome.
        Milliner.Dome(p, row[0], row[1], rim, 0.018f, 0.050f, 0, 0, true, (i, _) => i > 6 ? row[1] : null);
        p.Ink = row[1];
        p.Ball(new(0.008f, 1.588f, 0.02f), new(0.010f, 0.022f, 0.010f), Maths.Euler(0, 0, -14), 7, 4);
    }
}
