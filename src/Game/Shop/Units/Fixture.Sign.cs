using static Pennyway.ShelfTrim;

namespace Pennyway;

/// The board that says what a unit holds: the name its player gave it, else the category, chosen or by its goods, else the kind's name.
partial class Fixture
{
    const float SignWidth = 0.7f, SignHeight = 0.24f, PostSignWidth = 0.66f, PostSignHeight = 0.18f;       // metres
    const float Settled = 1;                                              // seconds after which a new category pops

    static readonly Color Unlettered = new(0.73f, 0.52f, 0.34f);          // bare wood, while nothing stands on the unit

    Node? signRoot;
    NameFace? signFace;
    Vector3 signFaceAt;
    bool signDrawn;
    ShelfSigns.Category? signShown;
    string signShownText = "";
    float builtAt;
    MarketCatalog? catalogue;                                             // for what changes after the build

    public string ChosenCategory { get; private set; } = "";              // empty: by the goods
    public string CustomName { get; private set; } = "";
    Vector2 SignSize { get; set; }
    bool SignOnPost { get; set; }

    ProductDefinition? announced;                                         // said instead of the category

    public bool CategoryChosen => ShelfSigns.Find(ChosenCategory) != null;
    public ShelfSigns.Category? SignCategory => ShelfSigns.Find(ChosenCategory) ?? ShelfSigns.Suggest(this);
    public string AutoSignText => SignCategory?.Name ?? Definition.DisplayName;
    public string SignText => CustomName.Length > 0 ? CustomName : AutoSignText;
    /// The player's own words stay as they are.
    public bool SignChosen => CustomName.Length > 0 || CategoryChosen;
    /// What stands on the board.
    public string SignWord => Speciality?.DisplayName ?? SignText;
    ProductDefinition? Speciality => SignChosen ? null : announced;
    public bool SignShown => signRoot is { Alive: true, ActiveInTree: true };
    public Vector3 SignPoint => signRoot.Alive ? signRoot.Position : Node.Position + new Vector3(0, Definition.Height + 0.1f, 0);
    public Vector3 SignTopPoint => signRoot.Alive ? signRoot.Position + signRoot.Up * (SignSize.Y / 2) : SignPoint;
    /// The face itself, for taps on it.
    Node? SignNode => signRoot.IfAlive;

    /// An unknown category makes the sign follow the goods.
    public void SetCategory(string? key, bool pop)
    {
        ChosenCategory = ShelfSigns.Find(key)?.Key ?? "";
        RefreshSign();
        if (pop) PopSign();
    }

    public void SetName(string? name, bool pop)
    {
        CustomName = name ?? "";
        RefreshSign();
        if (pop) PopSign();
    }

    /// The board over a wall unit's front edge, as part of its body.
    void WallSignBoard(Geo geo, float width, float height, float depth, Color shade, bool cooler)
    {
        var face = Definition.Width <= 1 ? Math.Min(width - 0.12f, SignWidth) : Math.Min(width - 0.36f, 1.15f);
        var center = new Vector3(0, height + (dressed ? 0.108f : 0.128f), (cooler ? -0.058f : -0.038f) - depth);
        geo.Color(shade).Box(center, new(face + 0.03f, 0.27f, 0.022f), 0.018f);
        SignSize = new(face, SignHeight);
        signFaceAt = center - new Vector3(0, 0, 0.0125f);
    }

    /// A board on a striped post at a counter's left end.
    void PostSign(MarketCatalog? catalog)
    {
        if (catalog == null || !Hit.Alive || Bare) return;
        var top = Hit.Center.Y + Hit.Size.Y / 2;
        var foot = Definition.Storage switch
        {
            StorageKind.Frozen => Definition.Height,
            StorageKind.Fresh => 0.46f,
            StorageKind.Candy or StorageKind.Toys => 0.3f,
            StorageKind.Deli => 0.64f,
            StorageKind.Home => 0.42f,
            StorageKind.Cafe => 0.56f,
            _ => Math.Min(top, 0.6f),
        };
        var post = new Vector3(0.06f - Width / 2, Math.Max(top, 0.8f), 0.02f - Definition.Depth);
        SignSize = new(PostSignWidth, PostSignHeight);
        SignOnPost = true;
        signFaceAt = post + new Vector3(PostSignWidth / 2 - 0.03f, PostSignHeight / 2, -0.0105f);
        SignFace(catalog);
        if (!signRoot.Alive) return;

        var colour = Colour.Towards(UnitParts.Violet, 0.3f);
        var geo = UnitParts.Start(catalog);
        var step = (post.Y - foot) / 4;
        for (var i = 0; i < 4; i++)
        {
            var low = new Vector3(post.X, foot + i * step, post.Z) - signFaceAt;
            geo.Color(i % 2 == 0 ? ClothCream : colour).Tube(low, low + new Vector3(0, step, 0), 0.011f, 8);
        }
        geo.Color(colour).Box(new(0, 0, 0.0105f), new(PostSignWidth + 0.026f, PostSignHeight + 0.026f, 0.018f), 0.012f);
        geo.Stand("SignPost", signRoot);
        signRoot.Add(new PostBoard { Half = SignSize / 2 });
        RefreshSign();
    }

    /// Something that stands here; null: the whole category.
    public void Announce(ProductDefinition? goods)
    {
        announced = goods;
        RefreshSign();
    }

    void SignFace(MarketCatalog? catalog)
    {
        if (catalog is not { Rounded.Alive: true } || SignSize.X <= 0) return;

        builtAt = Time.Now;
        signFace = new("CategorySign", Body, catalog, SignSize, signFaceAt);
        signRoot = signFace.Root;
        signDrawn = false;
        RefreshSign();
    }

    /// True: it may say something else now than its neighbours were told.
    public bool RefreshSign()
    {
        if (!signRoot.Alive || signFace == null) return false;
        var shown = SignCategory;
        var text = SignWord;
        if (signDrawn && shown == signShown && text == signShownText) return announced != null && !ShelfSigns.OnUnit(this, announced);

        WearAisle();
        var another = shown != signShown;
        var pop = signDrawn && another && Time.Now > builtAt + Settled;
        (signShown, signShownText, signDrawn) = (shown, text, true);
        var board = shown?.Board ?? Unlettered;
        signFace.Ground.Color = board;
        signFace.Band.Color = board.Towards(UnitParts.Violet, 0.16f);
        signFace.Name.Color = NameFace.Plate;
        signFace.Show(Speciality?.Icon is { Alive: true } goods ? goods : shown != null ? ShelfSigns.Picture(shown, catalogue) : Definition.Icon.IfAlive ?? catalogue?.Icon("shelf"));
        signFace.Name.Rich = CustomName.Length == 0;
        signFace.Name.MinSize = (CustomName.Length == 0 ? 1.6f : 1.05f) * SignSize.Y;
        if (catalogue?.Signs(text) is { } face) signFace.Name.Font = face;
        signFace.Name.Text = text;
        if (pop) PopSign();
        return another;
    }

    public void PopSign()
    {
        if (!SignShown) return;
        signRoot!.StopTweens(finish: true);
        signRoot!.Scale = Vector3.One;
        signRoot!.PunchScale(new(0.12f, -0.1f, 0), 0.35f, 6, 0.6f).With(signRoot!);
    }

    /// A post would stand between the player and the goods.
    void ShowPostSign(bool focus)
    {
        if (SignOnPost && signRoot.Alive) signRoot.Active = !focus;
    }

    /// A compartment's price tag; the compartment writes on it.
    static WorldText Label(Node parent, Vector3 local)
    {
        var label = new Node("Price", parent) { LocalPosition = local }.Add(new WorldText { Size = 0.75f, Align = Align.Center, Wrap = Wrap.None, Box = new(0.5f, 0.06f) });
        if (UIBuild.Font.Alive) label.Font = UIBuild.Font;
        return label;
    }
}
