namespace Pennyway;

// Paints and upgrades: what a unit may wear and what it gains.
partial class Unit
{
    public static readonly (string Name, Color Color, int Level)[] SwatchesKeys =
    [
        ("Krem", new(0.96f, 0.9f, 0.8f), 3),
        ("Pudra", new(0.95f, 0.68f, 0.72f), 3),
        ("Bebek mavisi", new(0.62f, 0.78f, 0.94f), 3),
        ("Meşe", new(0.78f, 0.6f, 0.44f), 3),
        ("Lavanta", new(0.74f, 0.68f, 0.9f), 14),
        ("Hardal", new(0.94f, 0.78f, 0.42f), 14),
        ("Mercan", new(0.95f, 0.55f, 0.48f), 29),
        ("Gece mavisi", new(0.36f, 0.42f, 0.62f), 33),
    ];

    /// <summary>The player's level that each next tier asks for; after it the share of the unit's price.</summary>
    public static readonly int[] TierLevels = [10, 18, 32];
    public static readonly float[] TierCost = [0.8f, 1.25f, 1.8f];

    static readonly float[] boosts = [0, 0.35f, 0.7f, 1];                 // stock behind the front row, by tier

    static readonly Func<(string Name, Color Color, int Level), (string, Color, int)> translate =
        row => (Tr.Get(row.Name), row.Color, row.Level);

    public static (string Name, Color Color, int Level)[] Swatches => Tr.Rows(SwatchesKeys, translate)!;
    public static int SwatchCount => SwatchesKeys.Length;
    public static int TopTier => TierLevels.Length;

    static readonly Color plainWood = Color.Hex("E2B27C");                // a shelf that nothing stands on yet

    public Color Color => Paint == 0 ? OwnColor : PaintOf(Kind, Paint);

    /// <summary>The colour that it wears without a paint: its aisle's, else its kind's.</summary>
    public Color OwnColor
    {
        get
        {
            if (Wears is { } chosen) return chosen;
            if (WearsAisle) return AisleColor;
            return Kind.Storage == StorageKind.Toys && !Bare ? AisleTones.Toys(InRow) : Kind.Paint;
        }
    }

    Color AisleColor
    {
        get
        {
            if (!Bare && Sign.Category?.Tone is { } tone) return tone;
            var waits = Bare || Sign.Category == null;
            return waits && Kind.Storage == StorageKind.Dry ? plainWood : Kind.Paint;
        }
    }

    public bool WearsAisle => !InMiddle && !Kind.IsMachine
        && Kind.Storage is StorageKind.Dry or StorageKind.Toys or StorageKind.Home or StorageKind.Cafe;

    /// <summary>Its number in a row of its kind: neighbours are dressed in different ways.</summary>
    public int InRow => Bare ? 0 : (int)MathF.Floor(Node.Position.X / Width + 0.25f);       // wide ones stand on whole numbers

    public float Boost => boosts[Math.Clamp(Tier, 0, TopTier)];

    public static Color PaintOf(UnitKind kind, int paint) =>
        paint >= 1 && paint <= SwatchCount ? SwatchesKeys[paint - 1].Color : kind.Paint;

    // One star a tier, over the sign. Upstairs a sign speaks for several: there they are pinned to the unit's own front.
    // Made a moment later, when the sign stands.
    void Badge(ShopCatalog? catalog)
    {
        if (Tier == 0 || Kind.IsSeating || catalog?.Icon("star") is not { Alive: true } star) return;
        Tween.After(0, () => PinStars(star), this).Real();
    }

    void PinStars(Sprite star)
    {
        if (!Hit.Alive) return;
        var sign = Floor == 0 ? Sign.Board : null;
        var badge = new Node("TierBadge", sign ?? Body);
        var size = sign != null ? 0.5f * Sign.Size.Y : 0.1f;
        var height = InMiddle && Sign.Panel is { } panel ? panel + 0.09f : Kind.Height - 0.02f;
        var middle = sign != null
            ? new Vector3(0, Sign.Size.Y / 2 + 0.4f * size, -0.005f)
            : new(Width / 2 - 0.1f - Tier * size / 2, height, -0.06f - Kind.Depth);
        for (var i = 0; i < Tier; i++)
        {
            var aside = new Vector3((i - (Tier - 1) / 2f) * size, 0, 0);
            var point = new Node("Star", badge) { LocalPosition = middle + aside, Scale = new(size / MathF.Max(star.Size.X, 0.001f)) };
            point.Add(new SpriteRenderer { Sprite = star, Order = sign != null ? 7 : 3 });
        }
    }
}
