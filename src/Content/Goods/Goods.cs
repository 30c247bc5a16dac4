namespace Pennyway.Content;

/// <summary>The recipes of all goods.
/// A family of shapes enters itself by name and builds each of its products from the product's row.</summary>
static class Goods
{
    /// <summary>The most triangles that a product may have.</summary>
    public const int MostTriangles = 350;
    /// <summary>The most triangles of a product's coarse twin, which is shown from afar.</summary>
    public const int MostTrianglesFar = 40;
    const float PlainHeightFactor = 0.74f;                                // of their height that simple forms count with for a coarse twin
    const float LooseHeightFactor = 3;                                    // so much taller count loose goods, known by their outline alone

    static readonly Vector3 fromTheShop = new(0, 0.2f, -0.98f);
    // What a product with more triangles gives up: bevels smaller than this, and how finely balls are split.
    static readonly (int Above, float Bevel, int Detail)[] savings =
    [
        (0, 0, 2), (190, 0.0046f, 2), (MostTriangles, 0.0076f, 2), (MostTriangles, 0.0076f, 1),
    ];
    static readonly Dictionary<string, Action<Geo, Good>> recipes = new(StringComparer.Ordinal);

    static readonly Action[] families =
    [
        Boxes.Enter, Gables.Enter, Blocks.Enter, Cans.Enter, Tins.Enter, Tubs.Enter, Jars.Enter, Bottles.Enter, Jugs.Enter,
        Squeezers.Enter, Sprays.Enter, Tubes.Enter, Bags.Enter, Pouches.Enter, Sacks.Enter, Nets.Enter, Bars.Enter, Trays.Enter,
        EggCartons.Enter, SixPacks.Enter, Cards.Enter, Rolls.Enter,
        Fruits.Enter, Sausages.Enter, Loaves.Enter, Buns.Enter, Rings.Enter, Slices.Enter,
        Cups.Enter, Wares.Enter, Pots.Enter, Plants.Enter, Lamps.Enter,
        Plushes.Enter, Balls.Enter, Vehicles.Enter, Instruments.Enter, Toys.Enter, Sticks.Enter, Books.Enter,
        Cloths.Enter, Discs.Enter, Baskets.Enter, Tools.Enter, Gadgets.Enter,
    ];

    // Forms with handles, legs and faces: their twins are for the far end of the shop only.
    static readonly HashSet<string> intricate =
    [
        "cup", "ware", "pot", "plant", "lamp", "plush", "vehicle", "music", "toy", "disc", "basket", "ball", "tool", "gadget", "cloth",
    ];

    // Forms whose twins are drawn by looking at them.
    static readonly HashSet<string> seenWhole =
    [
        .. intricate, "fruit", "tray", "sausage", "loaf", "bun", "ring", "slice", "roll", "book", "tub", "jar", "net", "pouch", "stick",
    ];

    // Seen one by one, on a stall or on a table.
    static readonly HashSet<string> loose = ["fruit", "net", "stick", "cup"];

    static Goods()
    {
        foreach (var enter in families) enter();
    }

    public static void Add(string family, Action<Geo, Good> recipe) => recipes.Add(family, recipe);

    /// <summary>Adds a family whose goods are built quite differently, by motif.</summary>
    public static void AddKinds(string family, Dictionary<string, Action<Geo, Good>> kinds) =>
        Add(family, (g, good) => Kind(kinds, good)(g, good));

    /// <summary>How a good is built that is named by its motif.</summary>
    public static T Kind<T>(Dictionary<string, T> kinds, Good good) where T : class =>
        kinds.GetValueOrDefault(good.Motif) ?? throw new KeyNotFoundException($"Nothing builds a \"{good.Motif}\" for \"{good.Id}\": "
            + $"add it in Goods/Families, or name another in products.txt: {string.Join(", ", kinds.Keys)}");

    /// <summary>The product's mesh, fitted into its place in the table, with a twin for the far view. A twin that is too rich
    /// loses its foot, then its back: most goods stand before a wall.</summary>
    public static Mesh Make(string family, Good good, Surface paint)
    {
        var recipe = recipes[family];
        var mesh = BuildNear(recipe, good, paint).BakeMesh(good.Id, out _);
        Weld.Join(mesh);
        Seal.Close(mesh, MostTriangles);
        var fit = Fit(mesh.Bounds, good);
        Move(mesh, fit);
        if (mesh.Triangles[0].Length / 3 <= MostTrianglesFar) return mesh;

        if (seenWhole.Contains(family) && CutOut.Of(mesh, MostTrianglesFar, intricate.Contains(family)) is { } picture)
        {
            Weld.Join(picture);
            mesh.FarMesh = picture;
            if (loose.Contains(family)) mesh.TwinHeight = mesh.Bounds.Size.Y * LooseHeightFactor;
            else if (!intricate.Contains(family)) mesh.TwinHeight = mesh.Bounds.Size.Y * PlainHeightFactor;
            return mesh;
        }

        var far = new Geo { Skin = paint, Smoothed = true, Coarse = true, SeenFrom = fromTheShop };
        recipe(far, good);
        if (far.TriangleCount > MostTrianglesFar) far.Keep((_, facing, _) => Vector3.Normalize(facing).Y > -0.8f);
        if (far.TriangleCount > MostTrianglesFar) far.Keep((_, facing, _) => Vector3.Normalize(facing).Z < 0.3f);
        var twin = far.BakeMesh(good.Id + " far", out _);
        Twin.Thin(twin, MostTrianglesFar);
        Weld.Join(twin);
        Move(twin, fit);
        mesh.FarMesh = twin;
        if (!intricate.Contains(family)) mesh.TwinHeight = mesh.Bounds.Size.Y * PlainHeightFactor;
        return mesh;
    }

    /// <summary>What is left of it, or what was taken, as large and in the same place as before.
    /// Null: nothing, or it looks as it did.</summary>
    public static Mesh? Part(string family, Good good, int taken, bool morsel, Surface paint)
    {
        var recipe = recipes[family];
        Geo whole = BuildNear(recipe, good, paint), part = BuildNear(recipe, good with { Taken = taken, Morsel = morsel }, paint);
        if (part.TriangleCount == 0 || part.TriangleCount == whole.TriangleCount) return null;
        var mesh = part.BakeMesh(good.Id + " part", out _);
        Weld.Join(mesh);
        Move(mesh, Fit(whole.BakeMesh(good.Id, out _).Bounds, good));
        return mesh;
    }

    // Builds a good as finely as its share of triangles allows.
    static Geo BuildNear(Action<Geo, Good> recipe, Good good, Surface paint)
    {
        Geo near = new();
        foreach (var (above, bevel, detail) in savings)
        {
            if (above > 0 && near.TriangleCount <= above) break;
            near = new() { Skin = paint, Smoothed = true, BevelFloor = bevel, SphereDetail = detail };
            recipe(near, good);
        }
        return near;
    }

    // Recipes keep to their proportions, this to the table's size: the base stands on the origin.
    static Matrix4x4 Fit(Bounds bounds, Good good)
    {
        var room = V(good.W, good.H, good.D) / Vector3.Max(bounds.Size, new(1e-4f));
        float scale = Min(room.X, Min(room.Y, room.Z));
        var foot = bounds.Center - V(0, bounds.Size.Y / 2, 0);
        return Matrix4x4.CreateTranslation(-foot) * Matrix4x4.CreateScale(scale);
    }

    static void Move(Mesh mesh, Matrix4x4 to)
    {
        var points = mesh.Positions;
        for (int i = 0; i < points.Length; i++) points[i] = Vector3.Transform(points[i], to);
        var (low, high) = (points[0], points[0]);
        foreach (var point in points) (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        mesh.Changed();
        mesh.Bounds = Bounds.Between(low, high);
    }
}
