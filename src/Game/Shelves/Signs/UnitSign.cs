using static Pennyway.ShelfTrim;

namespace Pennyway;

/// <summary>The board that says what a unit holds:
/// the name its player gave it, else the category, chosen or by its goods, else the kind's name.
/// On an upper storey one board may hang over several neighbours and speak for all of them.</summary>
public sealed class UnitSign(Unit unit)
{
    static readonly Vector2 panelSize = new(0.76f, 0.2f);                 // metres, on a counter's front
    static readonly Vector2 onPostSize = new(0.66f, 0.18f);               // metres
    static readonly Vector3 plankFromFace = new(0, 0, 0.0125f);           // where its plank is, from its face
    const float WallWidth = 0.7f;                                         // metres, over a narrow shelf
    const float WideWidth = 1.15f;                                        // metres, over a wide one
    const float WallHeight = 0.24f;                                       // metres
    const float SharedWidth = 1.5f;                                       // metres, over several shelves
    const float SharedHeight = 0.27f;                                     // metres
    const float PlankRim = 0.014f;                                        // metres of its plank round the face
    const float PlankThickness = 0.022f;                                  // metres
    const float SettledAfter = 1;                                         // seconds after which a new category pops

    // Of a thumb's room, what lies above the board
    const float PostUpward = 0.5f;
    const float WallUpward = 0.75f;
    const float PanelUpward = 0.1f;

    static readonly Color unlettered = new(0.73f, 0.52f, 0.34f);          // bare wood, while nothing stands on the unit

    Node? root, plank;
    NameFace? face;
    Vector3 faceAt;
    Color wood, painted;                                                  // of its plank, where that isn't part of the unit's body
    bool drawn, onPost, focused;
    ShelfSigns.Category? shown;
    string shownText = "";
    float builtAt;
    UnitSign? speaker;                                                    // a neighbour's, which speaks for this unit too
    // Metres that its board hangs over, from the unit's middle; none until it stands in its row.
    (float Middle, float Wide) span;
    ShelfSigns.Category? common;                                          // of all under one board
    int labelsHash;                                                       // which goods have their place there, in one number

    /// <summary>The category that the player chose; empty: it follows the goods.</summary>
    public string CategoryKey { get; private set; } = "";
    /// <summary>The name that the player gave it; their own words stay as they are.</summary>
    public string Name { get; private set; } = "";

    public bool CategoryChosen => ShelfSigns.Find(CategoryKey) != null;
    public ShelfSigns.Category? Category => ShelfSigns.Find(CategoryKey) ?? common ?? ShelfSigns.Suggest(unit);
    public string OwnText => Category?.Name ?? unit.Kind.DisplayName;
    /// <summary>Whether nothing stands on it, because it isn't known yet what the unit is for.</summary>
    public bool Blank => Name.Length == 0 && Category == null;
    public string Text => Name.Length > 0 ? Name : OwnText;

    /// <summary>The sign whose board speaks for this unit.</summary>
    public UnitSign Speaker => speaker ?? this;
    /// <summary>Whether neighbours may hang under the same board.</summary>
    public bool MayShare => unit is { Floor: > 0, WearsAisle: true };
    public Node? Board => Speaker.root.IfAlive;
    public Vector2 Size { get; private set; }
    public bool Visible => Board is { ActiveInTree: true };
    public Vector3 BoardPlace => Board?.Position ?? unit.Node.Position + new Vector3(0, unit.Kind.Height + 0.1f, 0);
    public Vector3 BoardTop => Board is { } board ? board.Position + board.Up * (Speaker.Size.Y / 2) : BoardPlace;

    /// <summary>Hangs its board over every unit up to this one; it says what most of their goods are.</summary>
    public void HangOverAll(Unit last, ShelfSigns.Category? says)
    {
        float left = unit.CenterX - unit.Width / 2, right = last.CenterX + last.Width / 2;
        Share(null, says, ((left + right) / 2 - unit.CenterX, right - left));
    }

    /// <summary>Puts this unit under a neighbour's board, which speaks for it; null: under its own.</summary>
    public void HangUnder(UnitSign? board, ShelfSigns.Category? says = null) =>
        Share(board, says, board == null ? (0, unit.Width) : default);

    void Share(UnitSign? board, ShelfSigns.Category? says, (float Middle, float Wide) over)
    {
        if (board == speaker && says == common && over == span) return;
        var hangs = over != span;
        (speaker, common, span) = (board, says, over);
        if (onPost) StepAside(focused);
        else if (hangs) Hang();
        Refresh();
    }

    /// <summary>Sets the category; an unknown one makes the sign follow the goods.</summary>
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

    /// <summary>How a finger meets the sign. `thumb` and `pad` are shares of the view's height.</summary>
    public NameTap MeetFinger(in TapView view, Vector2 screen, float thumb, float pad, out float distance)
    {
        distance = float.MaxValue;
        if (!Visible) return NameTap.Off;
        return NameTaps.MeetFinger(view, screen, Board, Speaker.Size, thumb, Upward, pad, out distance);
    }

    float Upward
    {
        get
        {
            if (!onPost) return WallUpward;
            return Panel == null ? PostUpward : PanelUpward;
        }
    }

    /// <summary>Builds the board over a wall unit's front edge: part of its body, unless neighbours may hang under it.</summary>
    public void BoardOver(Geo geo, float width, Color shade, bool awning)
    {
        var kind = unit.Kind;
        var wide = kind.Width <= 1 ? Math.Min(width - 0.12f, WallWidth) : Math.Min(width - 0.36f, WideWidth);
        var (high, before) = (awning ? 0.108f : 0.128f, kind.Storage == StorageKind.Cold ? -0.058f : -0.038f);
        var center = new Vector3(0, kind.Height + high, before - kind.Depth);
        faceAt = center - plankFromFace;
        wood = shade;
        if (MayShare) return;
        Size = new(wide, WallHeight);
        PlankBehind(geo.Color(shade), center);
    }

    // Hangs the board on a plank of its own, over the middle of all units that it speaks for.
    void Hang()
    {
        root.IfAlive?.DestroyNow();
        (root, face, plank) = (null, null, null);
        if (span.Wide <= 0) return;
        var alone = span.Wide < unit.Width + 0.1f;
        var own = new Vector2(unit.Kind.Width <= 1 ? WallWidth : WideWidth, WallHeight);
        Size = alone ? own : new(Math.Min(span.Wide - 0.36f, SharedWidth), SharedHeight);
        Letter(unit.Catalog);
    }

    void PaintPlank()
    {
        if (!MayShare || plank.Alive && painted == wood) return;
        painted = wood;
        plank.IfAlive?.DestroyNow();
        var geo = UnitParts.Start(unit.Catalog);
        PlankBehind(geo.Color(wood), plankFromFace);
        plank = geo.Stand("Plank", root!);
    }

    /// <summary>The middle of a low counter's empty front, where a board hides no goods; null: it has none.</summary>
    public float? Panel => unit.Kind.Storage switch
    {
        StorageKind.Candy or StorageKind.Toys => 0.16f,
        StorageKind.Deli => 0.2f,
        StorageKind.Fresh => 0.34f,
        StorageKind.Cafe => 0.25f,
        StorageKind.Frozen => unit.Kind.Height - 0.12f,
        _ => null,
    };

    /// <summary>Puts the sign on the counter's front, under its first compartment, else on a striped post at its left end.</summary>
    public void StandOnPost(ShopCatalog catalog)
    {
        if (!unit.Hit.Alive || unit.Bare) return;
        if (Panel is { } high) StandOnPanel(catalog, high);
        else RaisePost(catalog);
    }

    void StandOnPanel(ShopCatalog catalog, float height)
    {
        (Size, onPost) = (panelSize, true);
        faceAt = new((1f / unit.Kind.Width - 1) * (unit.Width / 2 - 0.07f), height, -0.04f - unit.Kind.Depth);
        Letter(catalog);
        PaintPanel();
        Refresh();
    }

    /// <summary>Frames the board on a counter's front in the counter's colour.</summary>
    public void PaintPanel()
    {
        if (!root.Alive) return;
        root.Child("SignBoard")?.DestroyNow();
        var board = UnitParts.Start(unit.Catalog);
        PlankBehind(board.Color(Frame), plankFromFace);
        board.Stand("SignBoard", root);
    }

    void RaisePost(ShopCatalog catalog)
    {
        var top = unit.Hit!.Center.Y + unit.Hit.Size.Y / 2;
        var foot = unit.Kind.Storage == StorageKind.Home ? 0.42f : Math.Min(top, 0.6f);
        var post = new Vector3(0.06f - unit.Width / 2, Math.Max(top, 0.8f), 0.02f - unit.Kind.Depth);
        (Size, onPost) = (onPostSize, true);
        faceAt = post + new Vector3(Size.X / 2 - 0.03f, Size.Y / 2, -0.0105f);
        Letter(catalog);
        if (!root.Alive) return;

        var geo = UnitParts.Start(catalog);
        var step = (post.Y - foot) / 4;
        for (var i = 0; i < 4; i++)
        {
            var low = new Vector3(post.X, foot + i * step, post.Z) - faceAt;
            geo.Color(i % 2 == 0 ? ClothCream : Frame).Tube(low, low + new Vector3(0, step, 0), 0.011f, 8);
        }
        PlankBehind(geo.Color(Frame), plankFromFace);
        geo.Stand("SignPost", root);
        root.Add(new RoomBoard { HalfSize = Size / 2 });
        Refresh();
    }

    Color Frame => unit.Color.Towards(UnitParts.Violet, 0.3f);

    // Builds the plank behind the face, as round at its corners.
    void PlankBehind(Geo geo, Vector3 middle)
    {
        const int steps = 4;                                              // of each corner
        var round = NameFace.RoundShare * Size.Y + PlankRim;
        Span<Vector2> outline = stackalloc Vector2[4 * steps];
        for (var i = 0; i < outline.Length; i++)
        {
            var (corner, step) = (i / steps, i % steps);
            var (sin, cos) = MathF.SinCos((corner + step / (steps - 1f)) * MathF.PI / 2);
            var (right, up) = (corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            var bend = new Vector2(right, up) * (Size / 2 + new Vector2(PlankRim - round));
            outline[i] = new Vector2(middle.X, middle.Y) + bend + round * new Vector2(cos, sin);
        }
        geo.Extrude(outline, middle.Z - PlankThickness / 2, middle.Z + PlankThickness / 2, geo.Skin!);
    }

    /// <summary>Gives the board its face.</summary>
    public void Letter(ShopCatalog catalog)
    {
        if (MayShare && Size.X <= 0)
        {
            Hang();
            return;
        }
        if (!catalog.Rounded.Alive || Size.X <= 0) return;

        builtAt = Time.Now;
        face = new("CategorySign", unit.Body, catalog, Size, faceAt + new Vector3(span.Middle, 0, 0));
        root = face.Root;
        drawn = false;
        Refresh();
    }

    /// <summary>Brings the sign in line with the goods.
    /// True: others have their place there now, so it may belong under another board.</summary>
    public bool Refresh()
    {
        var hash = new HashCode();
        foreach (var section in unit.Sections) hash.Add(section.Product);
        var moved = hash.ToHashCode() != labelsHash;
        labelsHash = hash.ToHashCode();
        var (category, text) = (Category, Text);
        if (drawn && category == shown && text == shownText) return moved;

        unit.WearAisle();
        if (!root.Alive || face == null) return moved;
        PaintPlank();
        var another = category != shown;
        var pop = drawn && another && Time.Now > builtAt + SettledAfter;
        (shown, shownText, drawn) = (category, text, true);
        var board = category?.Board ?? unlettered;
        face.Ground.Color = board;
        face.Band.Color = board.Towards(UnitParts.Violet, 0.16f);
        face.Name.Color = NameFace.Plate;
        var catalog = unit.Catalog;
        face.Show(Blank ? null : PictureOf(category));
        face.Name.Rich = Name.Length == 0;
        face.Name.MinSize = (Name.Length == 0 ? 1.6f : 1.05f) * Size.Y;
        if (catalog.Signs(text) is { } letters) face.Name.Font = letters;
        face.Name.Text = Blank ? "" : text;
        if (pop) Pop();
        return moved;
    }

    Sprite? PictureOf(ShelfSigns.Category? category)
    {
        if (category != null) return ShelfSigns.Picture(category, unit.Catalog);
        return unit.Kind.Icon.IfAlive ?? unit.Catalog.Icon("shelf");
    }

    public void Pop()
    {
        if (Board is not { ActiveInTree: true } board) return;
        board.StopTweens(finish: true);
        board.Scale = Vector3.One;
        board.PunchScale(new(0.12f, -0.1f, 0), 0.35f, 6, 0.6f).With(board);
    }

    /// <summary>Takes the post away while it would stand between the player and the goods.</summary>
    public void StepAside(bool on)
    {
        focused = on;
        if (onPost && root.Alive) root.Active = !on && speaker == null;
    }
}
