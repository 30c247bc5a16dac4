namespace Pennyway;

/// <summary>Everything that can be in the shop: goods, units, regulars, bodies, and the shared materials and pictures.</summary>
public sealed class ShopCatalog
{
    /// <summary>The catalogue for code that knows no director.</summary>
    public static ShopCatalog? Shared => Assets.Get<ShopCatalog>("MarketCatalog");

    public List<ProductDefinition> Products { get; } = [];
    public List<UnitKind> Units { get; } = [];
    public List<RegularDefinition> Regulars { get; } = [];
    /// <summary>Goods by the names under which the data files speak of them.</summary>
    public Dictionary<string, ProductDefinition> Named { get; } = new(StringComparer.Ordinal);
    public List<StartStock> FirstStock { get; } = [];
    public List<StartUnit> FirstUnits { get; } = [];
    /// <summary>The furniture that is sold for the flat.</summary>
    public List<HomeItem> Furniture { get; } = [];
    public List<Node> Shoppers { get; } = [];
    public List<StaffLook> StaffLooks { get; } = [];
    public Clip[]? GrownClips { get; set; }
    /// <summary>The grown-ups' movements, walked by the old.</summary>
    public Clip[]? ElderClips { get; set; }
    /// <summary>The grown-ups' movements, walked by children.</summary>
    public Clip[]? ChildClips { get; set; }

    public Material? Toon { get; set; }
    public Material? Glass { get; set; }
    public Material? AuthoredCoolerGlass { get; set; }
    public Material? ShadowRect { get; set; }
    public Material? ShadowRound { get; set; }
    public Mesh? FlatQuad { get; set; }
    public Font? Font { get; set; }
    /// <summary>The sign painter's capitals.</summary>
    public Font? Painted { get; set; }
    /// <summary>The sign painter's capitals with an i without its dot, as English has it.</summary>
    public Font? PaintedPlain { get; set; }
    public Sprite? Rounded { get; set; }
    public Sprite? Disc { get; set; }
    /// <summary>The bar on which hangs what is read over a head: round at both ends, one metre high, with its shadow beyond that.</summary>
    public Sprite? Bar { get; set; }
    /// <summary>A bubble's tail: it points down from a bar, one metre wide where it begins.</summary>
    public Sprite? Tail { get; set; }
    public Sprite? Coin { get; set; }
    public Sprite? Heart { get; set; }
    public Sprite? Puff { get; set; }

    /// <summary>The coat of the shop's cat; her portraits wear it too.</summary>
    public int CatCoat { get; set; }
    /// <summary>Whether the shop's cat was given a bow.</summary>
    public bool CatBow { get; set; }
    public Studio Studio { get; set; } = new();

    Dictionary<string, ProductDefinition>? productById;
    Dictionary<string, UnitKind>? unitById;
    Dictionary<string, HomeItem>? furnitureById;
    readonly Dictionary<Color, Material> tinted = [];
    Material? clearGlass;

    public ProductDefinition? Product(string? id) =>
        id == null ? null : (productById ??= Index(Products, product => product.Id)).GetValueOrDefault(id);

    public UnitKind? Unit(string? id) =>
        id == null ? null : (unitById ??= Index(Units, unit => unit.Id)).GetValueOrDefault(id);

    public HomeItem? Piece(string? id) =>
        id == null ? null : (furnitureById ??= Index(Furniture, piece => piece.Id)).GetValueOrDefault(id);

    public StaffLook? Look(int index) => StaffLooks.Count == 0 ? null : StaffLooks[Math.Clamp(index, 0, StaffLooks.Count - 1)];

    public Sprite? Icon(string? name)
    {
        for (; name != null; name = iconFallbacks.GetValueOrDefault(name))
        {
            if (name == "coin" && Coin.Alive) return Coin;
            if (name == "cat" && CatCoats.Face(CatCoat) is { Alive: true } coat) return coat;
            if (Studio.Icon(name) is { Alive: true } icon) return icon;
        }
        return null;
    }

    public Sprite? Icon(string? name, string fallback) => Icon(name) ?? Icon(fallback);

    /// <summary>The picture of a good, or of whatever else has an icon.</summary>
    public Sprite? Picture(string? id) => Product(id)?.Icon ?? Icon(id);

    /// <summary>The face for a board in the world: painted by hand, or the print face when the hand lacks one of the letters.</summary>
    public Font? Signs(string text)
    {
        var face = Tr.Turkish && text != ShopNaming.DefaultName ? Painted : PaintedPlain;
        if (!face.Alive) return Font;
        bool tag = false;
        foreach (char letter in text)
        {
            tag |= letter == '<';
            if (!tag && letter != '\n' && !face.Find(letter, out _)) return Font;
            tag &= letter != '>';
        }
        return face;
    }

    /// <summary>The shop's paint in a colour; units of one colour share it.</summary>
    public Material? Paint(Color color)
    {
        if (tinted.TryGetValue(color, out var known) && known.Alive) return known;
        if (!Toon.Alive) return null;

        var rgb = (Color32)color;
        var paint = Toon.Copy($"Toon_{rgb.R:X2}{rgb.G:X2}{rgb.B:X2}");
        paint.Tint = color;
        return tinted[color] = paint;
    }

    public Material? CoolerGlass
    {
        get
        {
            if (AuthoredCoolerGlass.Alive) return AuthoredCoolerGlass;
            if (clearGlass.Alive || !Glass.Alive) return clearGlass.IfAlive;
            clearGlass = Glass.Copy("Market_CoolerGlass (run time)");
            clearGlass.Tint = new(0.92f, 0.97f, 1, 0.1f);
            return clearGlass;
        }
    }

    /// <summary>A contact shadow that keeps its size in metres whatever the parent's scale.</summary>
    public Node? Shadow(Node parent, Vector3 localCenter, Vector2 size, bool round, float strength)
    {
        var material = round ? ShadowRound : ShadowRect;
        if (!material.Alive || !FlatQuad.Alive) return null;

        var scale = parent.WorldScale;
        var shadow = new Node("Shadow", parent) { LocalPosition = localCenter };
        shadow.Scale = new(size.X / Math.Max(0.001f, scale.X), 1, size.Y / Math.Max(0.001f, scale.Z));
        shadow.Add(new MeshRenderer { Mesh = FlatQuad, Materials = [material], Tint = Faint(material.Tint, Math.Clamp(strength, 0, 1)) });
        return shadow;
    }

    static Color Faint(Color full, float strength) =>
        new(1 + strength * (full.R - 1), 1 + strength * (full.G - 1), 1 + strength * (full.B - 1), 1 + strength * (full.A - 1));

    static Dictionary<string, T> Index<T>(List<T> list, Func<T, string> id)
    {
        var map = new Dictionary<string, T>(list.Count);
        foreach (var item in list) map[id(item)] = item;
        return map;
    }

    // Pictures that stand in for ones nobody painted.
    static readonly Dictionary<string, string> iconFallbacks = new()
    {
        ["home"] = "flower", ["hanger"] = "staff", ["cellar"] = "box", ["plan"] = "shelf", ["scanner"] = "till", ["timer"] = "clock", ["parcel"] = "box",
        ["sign"] = "sun", ["basket"] = "flower", ["licence"] = "clipboard", ["cash_small"] = "coin", ["cash_medium"] = "coin", ["cash_large"] = "coin",
        ["coupon"] = "clipboard", ["ticket_express"] = "truck", ["ticket_favour"] = "hand", ["crown"] = "star", ["paint"] = "hammer", ["bay"] = "crate",
        ["hourglass"] = "clock", ["sofa"] = "box", ["calendar"] = "clock", ["review"] = "clipboard",
    };
}
