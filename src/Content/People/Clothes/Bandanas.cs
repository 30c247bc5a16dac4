/*
 * Sews a kerchief from a dome and a bow that both take row[0], so the knot matches the cloth
 * whatever the row's colour.
 */
namespace Pennyway.Content.People;

/// A kerchief with a knot on the forehead.
static class Bandanas
{
    static readonly Vector4 rim = new(1.425f, 1.410f, 1.360f, 1.270f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "52 amber milk");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[0], rim, 0.026f, 0.008f);
        Milliner.Bow(p, row[0], new(0, 1.563f, 0.09f), 0.052f, 28, Figure.Head);
    }
}
