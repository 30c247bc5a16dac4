namespace Pennyway;

/// Smoke from a few of the town's chimneys: soft puffs that rise, drift and thin out, all in one draw.
sealed class ChimneySmoke : Component
{
    const int Chimneys = 5, Puffs = 6;
    const float Lives = 5.5f, Rises = 0.5f, Drifts = 0.3f, Small = 0.35f, Grows = 1.1f, Thick = 0.5f;           // seconds, metres a second, metres

    static readonly Color grey = new(0.97f, 0.96f, 0.96f);

    Vector3[] tops = [];
    SpriteBatch? puffs;

    public static void Create(Node parent, MarketCatalog catalog, List<Vector3> chimneys)
    {
        if (chimneys.Count == 0 || SpriteBatch.Create("Smoke", parent, catalog.Puff, Chimneys * Puffs, 3) is not { } batch) return;
        var few = chimneys.OrderBy(static top => MathF.Abs(top.X - TownPainter.LaneMiddle) - 0.2f * top.Z).Take(Chimneys).ToArray();      // those that the windows show
        parent.Add(new ChimneySmoke { puffs = batch, tops = few });
    }

    protected override void Step()
    {
        if (!puffs.Alive) return;
        for (int i = 0; i < tops.Length * Puffs; i++)
        {
            float age = (Time.Now / Lives + i / (float)Puffs + i / Puffs * 0.37f) % 1, seconds = age * Lives, half = (Small + Grows * age) / 2;
            var at = tops[i / Puffs] + new Vector3(Drifts * seconds + 0.12f * MathF.Sin(seconds + i), Rises * seconds, 0);
            puffs.Place(i, at, new(2 * half, 0, 0), new(0, 2 * half, 0), grey with { A = Thick * MathF.Sin(MathF.PI * age) });
        }
        puffs.Apply();
    }
}
