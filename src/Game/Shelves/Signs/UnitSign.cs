using static Pennyway.ShelfTrim;

namespace Pennyway;

/// The board that says what a unit holds: the name its player gave it, else the category, chosen or by its goods, else the kind's name.
public sealed class UnitSign(Fixture unit)
{
    const float WallWidth = 0.7f, WallHeight = 0.24f, PostWidth = 0.66f, PostHeight = 0.18f;       // metres
    const float Settled = 1;                                              // seconds after which a new category pops
    const float PostUpward = 0.5f, WallUpward = 0.75f;                    // of a thumb's room that lies above the board

    static readonly Color Unlettered = new(0.73f, 0.52f, 0.34f);          // bare wood, while nothing stands on the unit

    Node? root;
    NameFace? face;
    Vector3 faceAt;
    bool drawn, onPost;
    ShelfSigns.Category? shown;
    string shownText = "";
    float builtAt;
    ProductDefinition? announced;                                         // said instead of the category

    /// Empty: by the goods.
    public string CategoryKey { get; private set; } = "";
    /// The player's own words stay as they are.
    public string Name { get; private set; } = "";

    public bool CategoryChosen => ShelfSigns.Find(CategoryKey) != null;
    public bool Chosen => Name.Length > 0 || CategoryChosen;
    public ShelfSigns.Category? Category => ShelfSigns.Find(CategoryKey) ?? ShelfSigns.Suggest(unit);
    public string OwnText => Category?.Name ?? unit.Definition.DisplayName;
    public string Text => Name.Length > 0 ? Name : OwnText;
    /// What stands on the board.
    public string Word => Speciality?.DisplayName ?? Text;
    ProductDefinition? Speciality => Chosen ? null : announced;

    /// What hangs on it moves with it.
    public Node? Board => root.IfAlive;
    public Vector2 Size { get; private set; }
    public bool Shown => root is { Alive: true, ActiveInTree: true };
    public Vector3 Place => root.Alive ? root.Position : unit.Node.Position + new Vector3(0, unit.Definition.Height + 0.1f, 0);
    public Vector3 Top => root.Alive ? root.Position + root.Up * (Size.Y / 2) : Place;

    /// An unknown category makes the sign follow the goods.
    public void SetCategory(string? key, bool pop)
    {
        CategoryKey = ShelfSigns.Find(key)?.Key ?? "";
        Refresh();
        if (pop) Pop();
    }

    public void SetName(string? name, bool pop)
    {
        Name = name ?? "";
        Refresh();
        if (pop) Pop();
    }

    /// Something that stands here; null: the whole category.
    public void Announce(ProductDefinition? goods)
    {
        announced = goods;
        Refresh();
    }

    /// One of `NameTaps`; `thumb` and `pad` are shares of the view's height.
    public int Touch(in TapView view, Vector2 screen, float thumb, float pad, out float distance)
    {
        distance = float.MaxValue;
        return Shown ? NameTaps.Touch(view, screen, Board, Size, thumb, onPost ? PostUpward : WallUpward, pad, out distance) : NameTaps.Off;
    }

    /// The board over a wall unit's front edge, as part of its body.
    public void BoardOver(Geo geo, float width, float height, float depth, Color shade, bool cooler, bool awning)
    {
        var wide = unit.Definition.Width <= 1 ? Math.Min(width - 0.12f, WallWidth) : Math.Min(width - 0.36f, 1.15f);
        var center = new Vector3(0, height + (awning ? 0.108f : 0.128f), (cooler ? -0.058f : -0.038f) - depth);
        geo.Color(shade).Box(center, new(wide + 0.03f, 0.27f, 0.022f), 0.018f);
        Size = new(wide, WallHeight);
        faceAt = center - new Vector3(0, 0, 0.0125f);
    }

    /// A board on a striped post at a counter's left end.
    public void StandOnPost(MarketCatalog catalog)
    {
        if (!unit.Hit.Alive || unit.Bare) return;
        var top = unit.Hit.Center.Y + unit.Hit.Size.Y / 2;
        var foot = unit.Definition.Storage switch
        {
            StorageKind.Frozen => unit.Definition.Height,
            StorageKind.Fresh => 0.46f,
            StorageKind.Candy or StorageKind.Toys => 0.3f,
            StorageKind.Deli => 0.64f,
            StorageKind.Home => 0.42f,
            StorageKind.Cafe => 0.56f,
            _ => Math.Min(top, 0.6f),
        };
        var post = new Vector3(0.06f - unit.Width / 2, Math.Max(top, 0.8f), 0.02f - unit.Definition.Depth);
        Size = new(PostWidth, PostHeight);
        onPost = true;
        faceAt = post + new Vector3(PostWidth / 2 - 0.03f, PostHeight / 2, -0.0105f);
        Letter(catalog);
        if (!root.Alive) return;

        var colour = unit.Colour.Towards(UnitParts.Violet, 0.3f);
        var geo = UnitParts.Start(catalog);
        var step = (post.Y - foot) / 4;
        for (var i = 0; i < 4; i++)
        {
            var low = new Vector3(post.X, foot + i * step, post.Z) - faceAt;
            geo.Color(i % 2 == 0 ? ClothCream : colour).Tube(low, low + new Vector3(0, step, 0), 0.011f, 8);
        }
        geo.Color(colour).Box(new(0, 0, 0.0105f), new(PostWidth + 0.026f, PostHeight + 0.026f, 0.018f), 0.012f);
        geo.Stand("SignPost", root);
        root.Add(new PostBoard { Half = Size / 2 });
        Refresh();
    }

    /// The board gets its face.
    public void Letter(MarketCatalog catalog)
    {
        if (!catalog.Rounded.Alive || Size.X <= 0) return;

        builtAt = Time.Now;
        face = new("CategorySign", unit.Body, catalog, Size, faceAt);
        root = face.Root;
        drawn = false;
        Refresh();
    }

    /// True: it may say something else now than its neighbours were told.
    public bool Refresh()
    {
        if (!root.Alive || face == null) return false;
        var category = Category;
        var text = Word;
        if (drawn && category == shown && text == shownText) return announced != null && !ShelfSigns.OnUnit(unit, announced);

        unit.WearAisle();
        var another = category != shown;
        var pop = drawn && another && Time.Now > builtAt + Settled;
        (shown, shownText, drawn) = (category, text, true);
        var board = category?.Board ?? Unlettered;
        face.Ground.Color = board;
        face.Band.Color = board.Towards(UnitParts.Violet, 0.16f);
        face.Name.Color = NameFace.Plate;
        var catalog = unit.Catalog;
        face.Show(Speciality?.Icon is { Alive: true } goods ? goods : category != null ? ShelfSigns.Picture(category, catalog) : unit.Definition.Icon.IfAlive ?? catalog.Icon("shelf"));
        face.Name.Rich = Name.Length == 0;
        face.Name.MinSize = (Name.Length == 0 ? 1.6f : 1.05f) * Size.Y;
        if (catalog.Signs(text) is { } letters) face.Name.Font = letters;
        face.Name.Text = text;
        if (pop) Pop();
        return another;
    }

    public void Pop()
    {
        if (!Shown) return;
        root!.StopTweens(finish: true);
        root!.Scale = Vector3.One;
        root!.PunchScale(new(0.12f, -0.1f, 0), 0.35f, 6, 0.6f).With(root!);
    }

    /// A post would stand between the player and the goods.
    public void StepAside(bool focused)
    {
        if (onPost && root.Alive) root.Active = !focused;
    }
}
