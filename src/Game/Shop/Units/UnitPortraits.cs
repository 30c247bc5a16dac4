namespace Pennyway;

/// <summary>Photographs a unit for its cards: built once out of sight, stocked, lit as on a clear morning.</summary>
public static class UnitPortraits
{
    const int PortraitSize = 256;                                         // pixels
    const int MostSorts = 4;                                              // of goods on a unit
    const float Lens = 18;                                                // degrees
    const float UnitMargin = 1.08f;                                       // room around the unit
    const float SeatsMargin = 0.95f;                                      // chairs don't fill theirs

    static readonly float reachPerMetre = MathF.Tan(Lens / 2 * MathF.PI / 180);      // half of what the lens sees

    static readonly Vector3 studio = new(-420, 0, -3);                    // far to the left of the street
    static readonly Quaternion look = Maths.Euler(9, 24, 0);

    /// <summary>Lets a unit kind without a picture of its own get one when somebody first asks.</summary>
    public static void Offer(UnitKind kind, ShopCatalog catalog) => kind.IconSource ??= () => Take(kind, catalog);

    static Sprite? Take(UnitKind kind, ShopCatalog catalog)
    {
        if (!Screen.Live) return null;
        var unit = Pose(kind, catalog, new() { Bare = true });
        Stock(unit, catalog);
        return Finish(unit);
    }

    /// <summary>The picture of a unit that stands in the shop, as it is: its colour, its extras and its goods.</summary>
    public static Sprite? Of(Unit unit, ShopCatalog catalog)
    {
        if (!Screen.Live || unit.Sections.Count == 0 && !unit.Kind.IsSeating || unit.Vend.Alive) return null;
        var twin = Pose(unit.Kind, catalog, new() { Bare = true, Wears = unit.Color }, unit.Tier);
        for (var i = 0; i < twin.Sections.Count && i < unit.Sections.Count; i++)
            if (unit.Sections[i] is { Product: { } product, Count: > 0 and var count }) twin.Sections[i].Restore(product, count);
        return Finish(twin);
    }

    static Unit Pose(UnitKind kind, ShopCatalog catalog, Unit unit, int tier = 0)
    {
        new Node("Portrait") { Position = studio }.Add(unit);
        unit.Build(kind, ShopGrid.CellWidthOf(kind), catalog, 0, tier);
        return unit;
    }

    static Sprite Finish(Unit unit)
    {
        var picture = Develop(unit.Kind.Id, eye => Frame(eye, unit));
        unit.Node.DestroyNow();
        return picture;
    }

    /// <summary>Photographs something small that is as high as wide, in metres.</summary>
    public static Sprite? Take(string name, float height, Action<Node> build, int pixels = PortraitSize)
    {
        if (!Screen.Live) return null;
        var subject = new Node("Portrait") { Position = studio };
        build(subject);
        var picture = Develop(name, eye =>
        {
            eye.Node.Rotation = look;
            var reach = height / 2 * UnitMargin / reachPerMetre + height / 2;
            eye.Node.Position = studio + new Vector3(0, height / 2, 0) - eye.Node.Forward * reach;
        }, pixels);
        subject.DestroyNow();
        return picture;
    }

    static Sprite Develop(string name, Action<Camera> frame, int pixels = PortraitSize)
    {
        var film = new RenderTexture(pixels, pixels, 4);                      // smooth edges
        var eye = new Node("PortraitCamera").Add(new Camera { Enabled = false, Target = film, Fov = Lens, Clear = default, Far = 40 });
        frame(eye);
        ByDaylight(eye.Render);
        SpareFrame.SpendTwo();
        eye.Node.DestroyNow();
        return new(film.Develop(pixels, pixels, "Portrait_" + name), new(0, 0, pixels, pixels), new(0.5f));
    }

    static void Frame(Camera eye, Unit unit)
    {
        var kind = unit.Kind;
        float tall = kind.Height + TopRoom(kind), depth = kind.Depth;
        var (sin, cos) = MathF.SinCos(24 * MathF.PI / 180);
        var width = unit.Width * cos + depth * sin;
        var air = kind.IsSeating ? SeatsMargin : UnitMargin;
        var reach = Math.Max(tall + depth * 0.2f, width) / 2 * air / reachPerMetre + depth / 2;
        eye.Node.Rotation = look;
        eye.Node.Position = studio + new Vector3(0, tall / 2, -depth / 2) - eye.Node.Forward * reach;
    }

    // How far the things on top rise over the unit's height.
    static float TopRoom(UnitKind kind)
    {
        if (kind.Storage == StorageKind.Cold) return 0.2f;
        return kind.Lane == Lane.Front ? 0.1f : 0.06f;
    }

    /// <summary>Takes a picture in the light of noon, whatever the hour in the shop.</summary>
    public static void ByDaylight(Action shoot)
    {
        var lamp = new Node("Lamp") { Rotation = Maths.Euler(50, 6, 0) }.Add(new Light { Color = Color.Hex("#FFF7EC"), Intensity = 0.82f });
        StudioLight.Under(lamp, Color.Hex("#90A0B2"), Color.Hex("#AFAAA2"), Color.Hex("#6E675F"), shoot);
        lamp.Node.DestroyNow();
    }

    /// <summary>Makes one of the goods that a unit's picture will show, in a frame with time to spare. False: all are there.</summary>
    public static bool MakeGoods(UnitKind kind, ShopCatalog catalog)
    {
        foreach (var product in Goods(kind, catalog)) if (!product.Modelled && product.Model.Alive) return true;
        return false;
    }

    // The goods on a unit's picture: the first that a player could put there; a few will do.
    static List<ProductDefinition> Goods(UnitKind kind, ShopCatalog catalog)
    {
        var goods = catalog.Products.FindAll(kind.IsHomeOf);
        goods.Sort((a, b) => a.UnlockLevel.CompareTo(b.UnlockLevel));
        if (goods.Count > MostSorts) goods.RemoveRange(MostSorts, goods.Count - MostSorts);
        return goods;
    }

    static void Stock(Unit unit, ShopCatalog catalog)
    {
        var goods = Goods(unit.Kind, catalog);
        var next = 0;
        foreach (var section in unit.Sections)
            for (var i = 0; i < goods.Count; i++)
            {
                var product = goods[next++ % goods.Count];
                if (!section.Accepts(product)) continue;
                section.Restore(product, 99);
                break;
            }
    }
}
