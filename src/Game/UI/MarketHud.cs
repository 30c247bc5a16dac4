/*
 * Builds the display over the shop and switches its parts. Init has to run first: it sets the
 * shared font and shape, then creates the free view, the features' layers and the coach card under
 * one safe area, and ends in Idle. Show then picks what is visible for a mode, while the clock,
 * day button, coach line and hand are changed by their own calls. ScreenOf searches the same tree
 * by node name, so the names given to controls are part of how they are found.
 */
namespace Pennyway;

/// What stands over the shop: the clock, the day's button, a voice that helps, and one layer a mode. Features add their own parts in their own files.
[Order(Step = -50)]
public sealed partial class MarketHud : Component
{
    static readonly Vector2 Reference = new(1920, 1080);

    /// <summary>
    /// SetDayForm's argument is an index into this: 0 before opening, 1 while the shop can be
    /// closed, 2 at the day's end.
    /// </summary>
    static readonly (string Text, Color Color)[] DayForms = [("Aç", Palette.Mint), ("Kapat", Palette.Coral), ("Günü bitir", Palette.Lilac)];

    MarketDirector director = null!;
    RectNode screen = null!, roam = null!, root = null!;
    Label clock = null!, coach = null!;
    Button dayButton = null!;
    Node coachCard = null!, hand = null!;
    /// <summary>
    /// No form yet, so that the first SetDayForm(0) is not taken for a repeat and does build the
    /// button.
    /// </summary>
    int dayForm = -1;

    public MarketCatalog Catalog { get; private set; } = null!;
    public RectNode Root => root;

    public void Init(MarketDirector owner, MarketCatalog catalog)
    {
        (director, Catalog) = (owner, catalog);
        // Set before anything is built, since the panels and texts below are made through UIBuild.
        UIBuild.Font = catalog.Font;
        UIBuild.Rounded = catalog.Rounded;

        screen = new RectNode("MarketHud", Node);
        screen.Add(new Canvas { Order = 5, TakesTouches = true, Reference = Reference, Match = 1 });
        root = UIBuild.Stretch(UIBuild.Rect("SafeArea", screen));
        root.Add(new SafeArea());
        roam = UIBuild.Stretch(UIBuild.Rect("Roam", root));
        BuildRoam();
        BuildLayers();
        BuildCoach();
        Show(MarketMode.Idle);
    }

    void BuildRoam()
    {
        var pill = UIBuild.Panel("Clock", roam, Palette.Cream, raycast: false);
        UIBuild.Anchor(pill.Rect, new(0.5f, 1), new(0, -24), new(380, 72));
        clock = UIBuild.Text("Text", pill.Node, "", 38, Palette.Ink);
        UIBuild.Stretch(clock.Rect, 20, 20, 6, 6);
        // Creates the day button, which SetClock uses without a check.
        SetDayForm(0);
    }

    void BuildCoach()
    {
        var card = UIBuild.Panel("Coach", root, Palette.Cream, raycast: false);
        UIBuild.Anchor(card.Rect, new(0.5f, 0), new(0, 150), new(980, 96));
        coach = UIBuild.Text("Text", card.Node, "", 34, Palette.Ink);
        UIBuild.Stretch(coach.Rect, 30, 30, 8, 8);
        coachCard = card.Node;
        var point = UIBuild.Panel("Hand", root, Palette.Mustard, raycast: false);
        UIBuild.Anchor(point.Rect, new(0), default, new(44, 44));
        point.Rect.Pivot = new(0.5f);
        hand = point.Node;
        coachCard.Active = hand.Active = false;
    }

    // Layers that features bring
    partial void BuildLayers();
    /// <summary>
    /// If no file gives a partial method like this a body, the compiler drops the calls to it.
    /// </summary>
    partial void ShowLayer(MarketMode mode);

    public void Show(MarketMode mode)
    {
        roam.Active = mode == MarketMode.Roam;
        ShowLayer(mode);
    }

    public void SetClock(string text, bool canClose)
    {
        clock.Text = text;
        dayButton.Node.Active = canClose;
    }

    public void SetPrep(bool prep) => SetDayForm(prep ? 0 : 1);
    public void SetDayEnd(bool end) => SetDayForm(end ? 2 : 1);
    public Vector2? DayButtonScreen => ScreenOf("Close");

    void SetDayForm(int form)
    {
        // Keeps a repeated call from rebuilding a button that may be under the player's finger.
        if (form == dayForm) return;
        dayForm = form;
        // The old button goes at once, before another of the same name joins the same parent;
        // ScreenOf looks for that name.
        if (dayButton.Alive) dayButton.Node.DestroyNow();
        var (text, color) = DayForms[form];
        dayButton = UIBuild.Button("Close", roam, Tr.Get(text), color, 36, () => director.DayButton());
        UIBuild.Anchor(dayButton.Rect, new(1, 0), new(-36, 36), new(260, 104));
    }

    public void Toast(string line) => director.UI?.ShowToast(line);

    /// Null: nothing to say.
    public void Coach(string? line)
    {
        // The text stays when the card is hidden, and is written again only when it differs.
        if (line != null && coach.Text != line) coach.Text = line;
        coachCard.Active = line != null;
    }

    public void Point(Vector2? at)
    {
        hand.Active = at != null;
        // The hand is anchored at the lower left corner, so the area's minimum is taken off: in an
        // area that starts at -960, a local x of 0 becomes 960.
        if (at is { } point && root.FromScreen(point, out var local)) ((RectNode)hand).Anchored = local - root.Area.Min;
    }

    /// A hand that shows a drag, over and over.
    public void Drag(Vector2? from, Vector2? to)
    {
        // Each round lasts 1.6 s: the hand travels for 1.1 s, then Min holds it at the end for the
        // other 0.5 s. At 0.55 s it is halfway. If either point is missing, the hand hides.
        if (from is not { } start || to is not { } end) Point(null);
        else Point(Vector2.Lerp(start, end, Math.Min(1, Time.Real % DragSeconds / DragMoves)));
    }

    const float DragSeconds = 1.6f, DragMoves = 1.1f;

    /// The middle of the first control of this name that shows now, an open card's first.
    public Vector2? ScreenOf(string name) => Visible(modal, name) ?? Visible(root, name);

    /// <summary>
    /// Searches depth first and skips inactive branches, so a hidden control of the same name does
    /// not hide a visible one further on.
    /// </summary>
    static Vector2? Visible(Node? from, string name)
    {
        if (!from.Alive || !from.Active) return null;
        foreach (var child in from.Children)
        {
            if (!child.Active) continue;
            if (child.Name == name && child is RectNode rect) return Middle(rect);
            if (Visible(child, name) is { } found) return found;
        }
        return null;
    }

    static Vector2 Middle(RectNode rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.Corners(corners);
        // Corners 0 and 2 are opposite each other, so their mean is the centre even when the
        // rectangle is turned.
        var middle = (corners[0] + corners[2]) / 2;
        return new(middle.X, middle.Y);
    }
}
