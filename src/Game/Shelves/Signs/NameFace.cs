namespace Pennyway;

/// <summary>The face of a small name board:
/// a rim, the ground, a ringed picture over its left end, and the name, as large as it fits.</summary>
public sealed class NameFace
{
    const float RimShare = 0.075f;                                        // of its height
    /// <summary>The share of the board's height to which its corners are round.</summary>
    public const float RoundShare = 0.26f;
    const int LowestOrder = -7;                                           // drawn before all that hangs over heads: no letter comes through

    public static readonly Color Plate = new(1, 0.99f, 0.96f);

    readonly float height;

    public Node Root { get; }
    public SpriteRenderer Ground { get; }
    public SpriteRenderer Band { get; }
    SpriteRenderer Picture { get; }
    readonly Node? disc;                                                  // behind the picture
    public WorldText Name { get; }

    public NameFace(string name, Node parent, ShopCatalog catalog, Vector2 size, Vector3 at)
    {
        Root = new(name, parent) { LocalPosition = at };
        (var width, height) = (size.X, size.Y);
        float rim = RimShare * height, inner = height - 2 * rim, round = RoundShare * height, band = 0.27f * height - width / 2;
        Pill("Rim", Plate, size, round, 1, default);
        Ground = Pill("Ground", Color.White, new(width - 2 * rim, inner), round - 0.6f * rim, 2, new(0, 0, -0.0008f));
        Band = Pill("Band", Color.White, new(1.06f * inner, 1.06f * inner), 0.53f * inner, 3, new(band, 0, -0.0016f));
        if (catalog.Disc.Alive)
        {
            var scale = 0.94f * inner / Math.Max(catalog.Disc.Size.X, 0.001f);
            disc = new("Disc", Root) { LocalPosition = new(band, 0, -0.0024f), Scale = new(scale) };
            disc.Add(new SpriteRenderer { Sprite = catalog.Disc, Color = Plate, Order = LowestOrder + 4, Lit = true });
        }
        Picture = new Node("Picture", Root) { LocalPosition = new(band, 0, -0.0032f) }.Add(new SpriteRenderer { Order = LowestOrder + 5 });

        float from = band + 0.53f * inner + 0.06f * height, to = width / 2 - rim - 0.12f * height;
        Name = new Node("Name", Root) { LocalPosition = new((from + to) / 2, -0.01f * height, -0.0024f) }.Add(new WorldText
        {
            Box = new(Math.Max(to - from, 0.05f), 0.92f * inner), Text = "", Order = LowestOrder + 6,
            Bold = true, Align = Align.Center, Wrap = Wrap.Normal, LineSpacing = -18,
            AutoSize = true, MinSize = 1.6f * height, MaxSize = 5.4f * height,
        });
        if (catalog.Font.Alive) Name.Font = catalog.Font;

        SpriteRenderer Pill(string part, Color color, Vector2 size, float radius, int order, Vector3 place)
        {
            var pill = WorldPill.AddBack(Root, catalog.Rounded, color, size, radius, LowestOrder + order);
            (pill.Node.Name, pill.Node.LocalPosition, pill.Lit) = (part, place, true);
            return pill;
        }
    }

    /// <summary>Shows a picture beside the name; without one the board is bare, ring and all.</summary>
    public void Show(Sprite? picture)
    {
        Picture.Node.Active = Band.Node.Active = picture.Alive;
        if (disc.Alive) disc.Active = picture.Alive;
        if (!picture.Alive || picture == Picture.Sprite) return;
        Picture.Sprite = picture;
        Picture.Node.Scale = new(picture.Fit(0.74f * 0.85f * height));
    }
}
