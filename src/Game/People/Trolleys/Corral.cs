namespace Pennyway;

/// Where the trolleys wait on the pavement: a rail with a bay for each, a striped roof and the sign.
sealed class Corral
{
    public const int Bays = 3;
    public const float LaneZ = 1.3f;                                      // metres: where a trolley is pulled out to

    const float BayZ = 0.6f, First = -6.1f, Apart = 0.75f, Stripes = 14;

    readonly Node?[] waiting = new Node?[Bays];
    readonly Node root;
    readonly MarketCatalog catalog;

    public Corral(Node parent, MarketCatalog catalog)
    {
        (root, this.catalog) = (new("TrolleyCorral", parent), catalog);
        float a = First - 0.35f, b = First + (Bays - 1) * Apart + 0.35f, middle = (a + b) / 2;
        Geo.Shared("TrolleyCorral", root, default, new(catalog.Paint(Color.White)), g =>
        {
            g.Color("78CCB3").Tube(new(a, 0.34f, 0.25f), new(b, 0.34f, 0.25f), 0.024f, 8);
            for (int i = 0; i <= Bays; i++)
            {
                float x = i == 0 ? a : i == Bays ? b : First + (i - 0.5f) * Apart;
                g.Color("78CCB3").Path(0.022f, 7, new(x, 0.01f, 0.25f), new(x, 0.34f, 0.25f), new(x, 0.34f, 0.74f), new(x, 0.01f, 0.74f));
                if (i is 0 or Bays) g.Tube(new(x, 0.34f, 0.25f), new(x, 1, 0.25f), 0.022f, 7);
                g.Color("FFF3DC").Ball(x, 0.345f, 0.74f, 0.034f);
            }
            float stripe = (b - a + 0.16f) / Stripes;
            for (int i = 0; i < Stripes; i++)
            {
                float x = a - 0.08f + stripe * (i + 0.5f);
                g.Color(i % 2 == 0 ? "F0806C" : "FFF7EC").Box(new(x, 0.97f, 0.5f), new(stripe, 0.018f, 0.66f), 0, Maths.Euler(16, 0, 0));
                g.Box(x, 0.84f, 0.815f, stripe, 0.09f, 0.012f);
            }
            g.Color("3F9C9A").Box(middle, 1, 0.83f, 0.42f, 0.36f, 0.024f, 0.012f);
            g.Color("FFF7EC").Box(middle, 1, 0.842f, 0.36f, 0.3f, 0.016f, 0.008f);
        });
        FloorBlocks.Add(root, new(new(middle, 0.5f, 0.5f), new(b - a, 1, 0.5f)), wallBehind: true);
        catalog.Shadow(root, new(middle, 0.008f, 0.5f), new(b - a + 0.4f, 0.9f), round: false, 0.6f);
        if (catalog.Icon("trolley") is { Alive: true } icon)
            new Node("Sign", root) { LocalPosition = new(middle, 1, 0.853f), LocalRotation = Maths.Euler(0, 180, 0), Scale = new(0.27f / icon.Size.X) }.Add(new SpriteRenderer { Sprite = icon, Order = 2 });
        for (int i = 0; i < Bays; i++) Fill(i);
    }

    public int Waiting => waiting.Count(trolley => trolley.Alive);

    public static Vector3 Bay(int i) => new(First + i * Apart, 0, BayZ);

    /// The one nearest to the door.
    public int Ready => Array.FindLastIndex(waiting, static trolley => trolley.Alive);

    public Node Take(int bay)
    {
        var trolley = waiting[bay]!;
        waiting[bay] = null;
        return trolley;
    }

    public void Fill(int bay)
    {
        if (waiting[bay].Alive) return;
        waiting[bay] = new("Trolley", root) { Position = Bay(bay), Rotation = Maths.Euler(0, 180, 0) };
        TrolleyModel.Put(waiting[bay]!, catalog);
    }
}
