namespace Pennyway;

/// <summary>The rack beside the door: a tray with the stack of clean baskets, a crate for used ones,
/// and a pole with the sign and the golden basket's hook.</summary>
sealed class BasketRack
{
    /// <summary>How many baskets the stack holds. The golden one is extra.</summary>
    public const int MostBaskets = 12;

    // Metres
    const float StackX = 0.195f;
    const float CrateX = -0.175f;
    const float PoleX = 0.01f;                                            // the pole stands where no basket is lifted through it
    const float PoleZ = -0.17f;
    const float StackStep = 0.026f;                                       // between two baskets in a pile
    static readonly Vector3 hook = new(StackX - 0.02f, 0.7f, -0.195f);

    readonly Node root;
    readonly Node[] stack = new Node[MostBaskets], crate = new Node[MostBaskets];
    readonly Node golden, pole;
    readonly ShopCatalog catalog;
    readonly List<Node> strewn = [];

    // Where used baskets lie on the floor for whoever tidies them up, and how they are turned.
    static readonly (float X, float Z, float Yaw)[] floor =
    [
        (-0.24f, -0.44f, 14),
        (0.2f, -0.5f, -32),
        (-0.6f, -0.66f, 12),
        (-0.18f, -0.86f, 64),
        (0.32f, -0.86f, 8),
    ];

    public BasketRack(Node parent, ShopCatalog catalog)
    {
        this.catalog = catalog;
        root = new("BasketRack", parent) { Position = GroundFloor.BasketRack };
        Geo.Shared("BasketRack", root, default, new(catalog.Paint(Color.White)), g =>
        {
            Tray(g);
            Crate(g);
        });
        pole = Geo.Shared("BasketPole", root, default, new(catalog.Paint(Color.White)), Pole);
        catalog.Shadow(root, new(0.01f, 0.006f, -0.01f), new(1, 0.56f), round: false, 0.85f);
        var dice = new Dice(17);
        for (int i = 0; i < MostBaskets; i++)
        {
            float small = 1 - 0.008f * i, large = 1 + 0.006f * i, up = StackStep * i;
            stack[i] = Place(new(StackX, 0.065f - BasketModel.FloorY * small + up, 0), Maths.Euler(0, dice.Range(-1.2f, 1.2f), 0), small);
            float x = CrateX + dice.Range(-0.004f, 0.004f), z = dice.Range(-0.004f, 0.004f);
            var turned = Maths.Euler(0, dice.Range(-2.5f, 2.5f), 0);      // farther they would cut through each other
            crate[i] = Place(new(x, 0.032f - BasketModel.FloorY * large + up, z), turned, large);
        }
        golden = new("GoldenBasket", root) { LocalPosition = hook, LocalRotation = Maths.Euler(0, 90, 0) };
        BasketModel.Carried(golden, catalog, golden: true);
        Sticker(pole, "basket", new(PoleX, 1.09f, PoleZ - 0.0325f), 0.15f);
        Sticker(root, "basket_back", new(CrateX, 0.118f, -0.152f), 0.11f);

        Node Place(Vector3 at, Quaternion turn, float scale)
        {
            var basket = new Node("Basket", root) { LocalPosition = at, LocalRotation = turn, Scale = new(scale) };
            BasketModel.Piled(basket, catalog, top: false);
            BasketModel.Piled(basket, catalog, top: true);
            return basket;
        }

        void Sticker(Node on, string icon, Vector3 at, float size)
        {
            if (catalog.Icon(icon) is not { Alive: true } picture) return;
            var sign = new Node("Sign", on) { LocalPosition = at, Scale = new(picture.Fit(size)) };
            sign.Add(new SpriteRenderer { Sprite = picture, Order = 2 });
        }
    }

    public bool Out
    {
        get => root.Active;
        set
        {
            if (value) FloorBlocks.Add(root, new(root.Position + new Vector3(0, 0.3f, 0.05f), new(0.74f, 0.6f, 0.3f)), wallBehind: true);
            else FloorBlocks.Remove(root);
            root.Active = value;
        }
    }

    public Node Root => root;
    public Vector3 Middle => root.Position + new Vector3(0, 0.4f, 0);
    public Vector3 Crated => root.Position + new Vector3(CrateX, 0.2f, 0);

    /// <summary>The point where a shopper walks past the stack, on the way in.</summary>
    public Vector3 PassBy => root.Position + new Vector3(0.72f, 0, -0.28f);

    /// <summary>Shows so many baskets in the stack and the crate.
    /// `clear`: somebody works here, and the pole would stand before it.</summary>
    public void Show(int stacked, int used, bool gold, bool clear)
    {
        pole.Active = !clear;
        Pile(stack, stacked);
        Pile(crate, used - strewn.Count);
        golden.Active = gold;

        static void Pile(Node[] pile, int count)
        {
            for (int i = 0; i < pile.Length; i++)
            {
                bool top = i == count - 1;
                pile[i].Active = i < count;
                pile[i].Children[0].Active = !top;
                pile[i].Children[1].Active = top;
            }
        }
    }

    /// <summary>Lays some of so many used baskets on the floor; one always stays in the crate.</summary>
    public void Strew(int used)
    {
        Gather();
        foreach (var (x, z, yaw) in floor.AsSpan(0, Math.Clamp(used - 1, 0, floor.Length)))
        {
            var basket = new Node("Basket", root) { LocalRotation = Maths.Euler(0, yaw, 0) };
            basket.LocalPosition = new(x, 0.004f - BasketModel.FloorY, z);
            BasketModel.Piled(basket, catalog, top: true);
            catalog.Shadow(basket, new(0, BasketModel.FloorY, 0), new(0.42f, 0.32f), round: false, 0.8f);
            strewn.Add(basket);
        }
    }

    /// <summary>Puts whatever still lies about back into the crate.</summary>
    public void Gather()
    {
        foreach (var basket in strewn) basket.Destroy();
        strewn.Clear();
    }

    /// <summary>Baskets that lie on the floor.</summary>
    public IReadOnlyList<Node> Strewn => strewn;

    /// <summary>Takes a basket away that somebody has picked up from the floor; those in the crate are only counted.</summary>
    public void PickUp(Node basket)
    {
        if (strewn.Remove(basket)) basket.Destroy();
    }

    /// <summary>Sways the stack: the higher a basket lies, the more it follows.</summary>
    public void Lean(float degrees)
    {
        for (int i = 0; i < MostBaskets; i++)
        {
            float bend = degrees * i / MostBaskets;
            stack[i].LocalRotation = Maths.Euler(0, 1.2f * MathF.Sin(i * 2.3f), -bend);
            stack[i].LocalPosition = stack[i].LocalPosition with { X = StackX + 2.2f * StackStep * i * MathF.Sin(bend * MathF.PI / 180) };
        }
    }

    public Node Stacked(int place) => stack[Math.Clamp(place, 0, MostBaskets - 1)];
    public Node Used(int place) => crate[Math.Clamp(place, 0, MostBaskets - 1)];
    public Node Golden => golden;

    static void Tray(Geo g)
    {
        const float a = StackX - 0.17f, b = StackX + 0.17f, z = 0.118f, y = 0.055f;
        g.Color("7CCBA3").Path(0.012f, 6, new(a, y, -z), new(b, y, -z), new(b, y, z), new(a, y, z), new(a, y, -z));
        foreach (float x in (ReadOnlySpan<float>)[a, b])
        {
            g.Tube(new(x, 0.01f, z), new(x, 0.4f, z), 0.012f);
            g.Tube(new(x, 0.01f, -z), new(x, 0.14f, -z), 0.012f);
            g.Ball(x, 0.405f, z, 0.02f);
            g.Ball(x, 0.146f, -z, 0.02f);
        }
        foreach (float high in (ReadOnlySpan<float>)[0.24f, 0.4f]) g.Tube(new(a, high, z), new(b, high, z), 0.011f);
        foreach (float side in (ReadOnlySpan<float>)[-0.04f, 0.04f]) g.Tube(new(a, y, side), new(b, y, side), 0.01f, 5);
    }

    static void Crate(Geo g)
    {
        g.Color("CC9966").Box(CrateX, 0.026f, 0, 0.34f, 0.012f, 0.27f);
        foreach (float side in Geo.Sides)
        {
            g.Color("A3754C").Box(CrateX, 0.01f, side * 0.1f, 0.34f, 0.02f, 0.04f);
            foreach (float y in (ReadOnlySpan<float>)[0.068f, 0.146f])
            {
                g.Color(y < 0.1f ? "C8925E" : "D6A56A").Box(CrateX, y, side * 0.137f, 0.32f, 0.062f, 0.016f, 0.0075f);
                g.Box(CrateX + side * 0.172f, y, 0, 0.016f, 0.062f, 0.25f, 0.0075f);
            }
            g.Color("3F9C9A").Box(CrateX, 0.207f, side * 0.137f, 0.37f, 0.032f, 0.022f, 0.008f);
            g.Box(CrateX + side * 0.172f, 0.207f, 0, 0.022f, 0.032f, 0.27f, 0.008f);
            foreach (float end in Geo.Sides)
                g.Box(CrateX + side * 0.165f, 0.11f, end * 0.13f, 0.034f, 0.22f, 0.034f, 0.008f);
        }
        g.Color("FFF3DC").Box(CrateX, 0.112f, -0.1475f, 0.15f, 0.125f, 0.006f);
    }

    static void Pole(Geo g)
    {
        const float x = PoleX, z = PoleZ, arm = 0.97f;
        g.Color("7CCBA3").Tube(new(x, 0.01f, z), new(x, 1.18f, z), 0.014f, 8);
        g.Lathe(new(x, 0, z), [0.05f, 0, 0.045f, 0.014f, 0.014f, 0.022f], 10);
        g.Ball(x, 1.195f, z, 0.024f);
        g.Path(0.01f, 6,
            new(x, arm, z), new(hook.X - 0.02f, arm, hook.Z),
            new(hook.X - 0.02f, arm - 0.03f, hook.Z), new(hook.X + 0.01f, arm - 0.02f, hook.Z));
        g.Color("3F9C9A").Box(x, 1.09f, z - 0.016f, 0.21f, 0.21f, 0.016f, 0.0075f);
        g.Color("FFF7EC").Box(x, 1.09f, z - 0.025f, 0.18f, 0.18f, 0.012f);
    }
}
