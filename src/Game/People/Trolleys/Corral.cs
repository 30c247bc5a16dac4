namespace Pennyway;

/// <summary>Where the trolleys wait on the pavement: a rail with a bay for each, a striped roof and the sign.</summary>
sealed class Corral
{
    public const int Bays = 3;
    /// <summary>The z at which a trolley has been pulled out of its bay.</summary>
    public const float LaneZ = 1.3f;

    // Metres along the front
    const float BayZ = 0.6f;
    const float FirstX = -6.1f;
    const float BaysApart = 0.75f;
    const float Stripes = 14;

    // Where the street's own things go when it comes: a bench and flowers that were bought, in metres along the front.
    static readonly (string Piece, Vector3 By)[] moved = [("bench", new(2.15f, 0, 0.05f)), ("flower_buckets", new(3.55f, 0, -0.22f))];

    readonly Node?[] waiting = new Node?[Bays];
    readonly bool[] askew = new bool[Bays];
    readonly Node root;
    readonly ShopCatalog catalog;

    public Corral(Node parent, ShopCatalog catalog)
    {
        (root, this.catalog) = (new("TrolleyCorral", parent), catalog);
        float a = FirstX - 0.35f, b = FirstX + (Bays - 1) * BaysApart + 0.35f, middle = (a + b) / 2;
        Geo.Shared("TrolleyCorral", root, default, new(catalog.Paint(Color.White)), g =>
        {
            g.Color("78CCB3").Tube(new(a, 0.34f, 0.25f), new(b, 0.34f, 0.25f), 0.024f, 8);
            for (int i = 0; i <= Bays; i++)
            {
                var x = PostAt(i, a, b);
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
        FloorBlocks.Add(root, new(new(middle, 0.5f, 0.57f), new(b - a, 1, 0.68f)), wallBehind: true);      // with what stands in it
        catalog.Shadow(root, new(middle, 0.008f, 0.5f), new(b - a + 0.4f, 0.9f), round: false, 0.6f);
        if (catalog.Icon("trolley") is { Alive: true } icon)
        {
            var sign = new Node("Sign", root) { LocalPosition = new(middle, 1, 0.853f), LocalRotation = Maths.Euler(0, 180, 0) };
            sign.Scale = new(0.27f / icon.Size.X);
            sign.Add(new SpriteRenderer { Sprite = icon, Order = 2 });
        }
        for (int i = 0; i < Bays; i++) Fill(i);
    }

    // Between two bays, or at an end of the rail.
    static float PostAt(int i, float left, float right) => i switch
    {
        0 => left,
        Bays => right,
        _ => FirstX + (i - 0.5f) * BaysApart,
    };

    /// <summary>Moves what else stands on its ground.</summary>
    public static void MakeRoom(ShopDecor? decor)
    {
        if (!decor.Alive) return;
        foreach (var (id, by) in moved)
        {
            if (decor.Find(id) is not { } piece) continue;
            if (piece.Root.Alive) piece.Root.Position += by;
            piece.Until.IfAlive?.Destroy();
        }
    }

    public int Waiting => waiting.Count(trolley => trolley.Alive);

    public static Vector3 Bay(int i) => new(FirstX + i * BaysApart, 0, BayZ);

    /// <summary>The number of the bay whose trolley is the nearest to the door; -1: all are out.</summary>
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
        TrolleyModel.BuildOn(waiting[bay]!, catalog);
    }

    // The evening's tidying ------------------------------------------------------------------------------------------------

    /// <summary>How many trolleys were pushed in carelessly.</summary>
    public int Askew => askew.Count(static crooked => crooked);
    public Node? Crooked(int bay) => askew[bay] ? waiting[bay].IfAlive : null;

    /// <summary>Leaves some trolleys crooked, the same ones on any evening of that day.</summary>
    public void Strew(int day)
    {
        // Degrees
        const float leastTurn = 8;
        const float mostTurn = 14;

        // Metres
        const float leastAside = 0.04f;
        const float mostAside = 0.1f;
        var dice = new Dice(day * 4099 + 61);
        int straight = dice.Range(0, Bays);
        for (int bay = 0; bay < Bays; bay++)
        {
            if (bay == straight || bay == (straight + 1) % Bays && dice.Value() < 0.5f) continue;
            if (waiting[bay] is not { Alive: true } trolley) continue;
            var (turn, aside) = (dice.Range(leastTurn, mostTurn), dice.Range(leastAside, mostAside));
            if (dice.Value() < 0.5f) turn = -turn;
            if (dice.Value() < 0.5f) aside = -aside;
            (trolley.Position, trolley.Rotation) = (Bay(bay) + new Vector3(aside, 0, 0.06f), Maths.Euler(0, 180 + turn, 0));
            askew[bay] = true;
        }
    }

    public void Straighten()
    {
        for (int bay = 0; bay < Bays; bay++) Straighten(bay);
    }

    public void Straighten(int bay)
    {
        askew[bay] = false;
        if (waiting[bay] is { Alive: true } trolley) (trolley.Position, trolley.Rotation) = (Bay(bay), Home);
    }

    public static readonly Quaternion Home = Maths.Euler(0, 180, 0);
}
