namespace Pennyway;

/// <summary>A box with a door, windows and a garden drawn on its front.
/// It stands on the round rug for a week, and the cat looks out of it when she has nothing better to do.</summary>
static class CatHouse
{
    public static int Parts => middles.Length;

    const float HouseScale = 0.82f;                                       // of the day's box
    const float ThumbReach = 0.08f;                                       // share of the screen's height
    static readonly Vector3 stands = GroundFloor.Rug + new Vector3(-0.38f, 0.02f, -0.14f);
    static readonly Vector3 inside = stands with { Y = 0.19f } + new Vector3(0, 0, 0.05f);
    static readonly (float X, string Paint)[] flowers = [(-0.225f, "F7A14B"), (-0.135f, "F2738A"), (0.125f, "F7D04B"), (0.215f, "B48AE8")];

    // Door, a window at either side, the garden left and right of the way, heart: from the box's middle to theirs.
    static readonly Vector2[] middles =
        [new(0, -0.05f), new(0.18f, 0.03f), new(-0.18f, 0.03f), new(-0.17f, -0.11f), new(0.17f, -0.11f), new(0, 0.13f)];

    /// <summary>The middle of a part of the front that the brush draws.</summary>
    public static Vector3 Middle(int part) => new(middles[part], -FoldBox.Size.Z / 2 - 0.012f);

    public static Node Draw(ShopCatalog catalog, Node box, int part)
    {
        var art = Geo.Shared("CatHouse" + part, box, default, new(catalog.Toon), g =>
        {
            g.At = Matrix4x4.CreateTranslation(new(-middles[part], 0));   // it grows from there
            var cut = new PaperCut(g, 0.004f);
            switch (part)
            {
                case 0: Door(cut); break;
                case 1 or 2: Window(cut, middles[part].X); break;
                case 3 or 4: Garden(cut, MathF.Sign(middles[part].X)); break;
                default: cut.Heart("E8433F", 0, 0.13f, 0.026f, edge: false); break;
            }
        });
        art.LocalPosition = Middle(part);
        return art;
    }

    static void Door(PaperCut cut)
    {
        foreach (var (paint, half, high) in (ReadOnlySpan<(string, float, float)>)[("4C86D8", 0.075f, 0.085f), ("6FA8F0", 0.058f, 0.068f)])
        {
            cut.Disc(paint, 0, 0.0135f, half, high, edge: false);
            cut.Block(paint, -half, -0.15f, half, 0.0135f);
        }
        cut.Disc("FFD65C", 0.038f, -0.06f, 0.009f, edge: false);
    }

    static void Window(PaperCut cut, float x)
    {
        Pane("E8566A", 0.032f, 0.062f, 0.062f);
        Pane("FFE9A0", 0.032f, 0.05f, 0.05f);
        Pane("E8566A", 0.032f, 0.005f, 0.05f);
        Pane("E8566A", 0.032f, 0.05f, 0.005f);
        Pane("B58049", -0.0425f, 0.062f, 0.007f);                         // its sill, over what is printed there

        void Pane(string paint, float y, float wide, float high) => cut.Block(paint, x - wide, y - high, x + wide, y + high);
    }

    static void Garden(PaperCut cut, int side)
    {
        for (var i = 3; i < 10; i++)                                      // nothing grows on the door's way
        {
            var x = 0.03f * side * i;
            var tip = new Vector2(x + 0.004f * (i % 3 - 1), -0.118f - 0.006f * (i % 2));
            cut.Flat("5FA35B", edge: false, x - 0.014f, -0.158f, tip.X, tip.Y, x + 0.014f, -0.158f);
        }
        foreach (var (x, paint) in flowers)
        {
            if (MathF.Sign(x) != side) continue;
            cut.Block("5FA35B", x - 0.003f, -0.15f, x + 0.003f, -0.085f);
            for (var i = 0; i < 5; i++)
            {
                var angle = i * 1.257f;
                cut.Disc(paint, x + 0.015f * MathF.Cos(angle), -0.08f + 0.015f * MathF.Sin(angle), 0.011f, edge: false);
            }
            cut.Disc("FFFDF0", x, -0.08f, 0.009f, edge: false);
        }
    }

    /// <summary>Puts the cat into her house. She stays until something is wanted of her, or she has looked long enough.</summary>
    public static void MoveIn(ShopDirector shop, Node place)
    {
        if (shop.Cat is not { Alive: true } cat || !cat.Attend(inside, Maths.Look(-Vector3.UnitZ, Vector3.UnitY))) return;
        cat.Rig!.Snap(CatPose.InBox);
        place.Add(new CatAtHome { Cat = cat, Spot = inside });
    }

    /// <summary>Calls her from the counter if a finger is on her house; if she has other plans, it only wobbles.</summary>
    public static bool Call(ShopDirector shop, Node place, Vector2 at)
    {
        var middle = stands + new Vector3(0, 0.2f, 0);
        if (shop.ScreenPoint(middle) is not { } seen || Vector2.Distance(seen, at) > ThumbReach * Screen.Height) return false;
        if (shop.Talk.StandsBefore(shop.View.RayAt(at), Vector3.Distance(shop.View.Node.Position, middle))) return false;
        Juice.Squash(place, 0.1f, 0.3f);
        shop.Sounds.Tap();
        shop.Cat.IfAlive?.Walks.HideIn(inside);
        return true;
    }

    internal static bool Make(ShopDirector shop, Node place, string about)
    {
        (place.Position, place.LocalRotation, place.Scale) = (stands, Maths.Euler(0, -8, 0), new(HouseScale));
        var box = new FoldBox(place, shop.Catalog, open: true);
        box.Node.LocalPosition = new(0, FoldBox.Size.Y / 2, 0);
        box.Tuck(atOnce: true);
        Cushion(place, shop.Catalog);
        for (var part = 0; part < Parts; part++) Draw(shop.Catalog, box.Node, part);
        FloorBlocks.Add(place, new(stands + new Vector3(0, 0.25f, 0), HouseScale * FoldBox.Size), wallBehind: false);
        return true;
    }

    // A cushion so thick that she looks over the edge.
    static void Cushion(Node place, ShopCatalog catalog)
    {
        var high = (inside - stands).Y / HouseScale;
        Geo.Shared("CatHouseCushion", place, default, new(catalog.Toon), g =>
            g.Color("C7B3E6").Ball(new(0, high / 2, 0), new Vector3(0.25f, high / 2, 0.18f), 2, 0.15f));
    }
}

/// <summary>Looks after the cat in her house: after a while she goes about her day.</summary>
sealed class CatAtHome : Component
{
    const float StaySeconds = 75;
    const float InsideWithin = 0.4f;                                      // metres

    readonly float from = Time.Now;

    public required ShopCat Cat { get; init; }
    public required Vector3 Spot { get; init; }

    bool Inside => Cat.Alive && Vector3.Distance(Cat.Node.Position, Spot) < InsideWithin;

    protected override void Step()
    {
        if (Inside && Time.Now < from + StaySeconds && !Cat.Walks.MealWaiting) return;
        if (Inside) Cat.Walks.ComeOut(Spot);
        Destroy();
    }

    /// <summary>Gets her out when the house is put away, for a photograph, while the player looks at another storey, and after its week:
    /// she doesn't stay behind in the air.</summary>
    protected override void OnDisabled()
    {
        if (Inside) Cat.ComeIn();
    }
}
