namespace Pennyway;

/// <summary>Smoke from a few of the town's chimneys: soft puffs that rise, drift and thin out, all in one draw.</summary>
sealed class ChimneySmoke : Component
{
    const int Chimneys = 5;
    const int Puffs = 6;                                                  // puffs over each chimney
    const float PuffSeconds = 5.5f;
    const float RiseSpeed = 0.5f;                                         // metres a second
    const float DriftSpeed = 0.3f;                                        // metres a second
    const float FirstWidth = 0.35f;                                       // metres wide, at first
    const float GrowsBy = 1.1f;                                           // metres
    const float Opacity = 0.5f;                                           // opacity

    static readonly Color grey = new(0.97f, 0.96f, 0.96f);

    Vector3[] tops = [];
    SpriteBatch? puffs;

    public static void Create(Node parent, ShopCatalog catalog, List<Vector3> chimneys)
    {
        if (chimneys.Count == 0 || SpriteBatch.Create("Smoke", parent, catalog.Puff, Chimneys * Puffs, 3) is not { } batch) return;
        parent.Add(new ChimneySmoke { puffs = batch, tops = [.. chimneys.OrderBy(OutOfView).Take(Chimneys)] });

        // the windows show the lane and what stands near it
        static float OutOfView(Vector3 top) => MathF.Abs(top.X - TownPainter.LaneMiddle) - 0.2f * top.Z;
    }

    protected override void Step()
    {
        if (!puffs.Alive) return;
        for (int i = 0; i < tops.Length * Puffs; i++)
        {
            float age = (Time.Now / PuffSeconds + i / (float)Puffs + i / Puffs * 0.37f) % 1;
            float seconds = age * PuffSeconds;
            float half = (FirstWidth + GrowsBy * age) / 2;
            var at = tops[i / Puffs] + new Vector3(DriftSpeed * seconds + 0.12f * MathF.Sin(seconds + i), RiseSpeed * seconds, 0);
            puffs.SetSprite(i, at, new(2 * half, 0, 0), new(0, 2 * half, 0), grey with { A = Opacity * MathF.Sin(MathF.PI * age) });
        }
        puffs.Apply();
    }
}
