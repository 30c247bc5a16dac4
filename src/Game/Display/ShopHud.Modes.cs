namespace Pennyway;

// One layer for each mode, and how a layer comes in.
partial class ShopHud
{
    const float StartEvery = 0.035f;                                      // seconds between a layer's things
    const float LastStart = 0.2f;                                         // seconds after which a layer's last thing starts
    const float SlideSeconds = 0.38f;
    const float SlideOvershoot = 0.9f;
    const float SlideBeyond = 80;                                         // canvas units beyond the edge, from which a thing slides in
    const float MoveSeconds = 0.25f;
    const float SecondTapSeconds = 0.4f;                                  // in which a tap was still meant for the layer before
    public const float PopSeconds = 0.3f;
    /// <summary>The share of its size from which a control pops up.</summary>
    public const float PopFromScale = 0.85f;

    RectNode roam = null!;
    RectNode? layer;

    public ScanCombo Combo { get; private set; } = null!;
    public DayCounter Counter { get; private set; } = null!;
    public Rounds Rounds { get; private set; } = null!;
    public DayBar Bar { get; private set; } = null!;
    public Docks Docks { get; private set; } = null!;
    public Pegs Pegs { get; private set; } = null!;
    public Pocket Pocket { get; private set; } = null!;
    ShortWay way = null!;

    // Where a layer's things rest. Code that moves one for good says so here; otherwise the next entrance puts it back.
    readonly Dictionary<RectNode, Vector2> homes = [];

    float entersUntil;                                                    // real time

    /// <summary>How many seconds the next layer waits out of sight: until then the player still sees the place before.</summary>
    public float Waits { get; set; }

    /// <summary>Whether a layer's things are still sliding in.</summary>
    public bool Entering => Time.Real < entersUntil;

    /// <summary>The layer that shows now; null when none does.</summary>
    public RectNode? Layer => layer is { Alive: true, Active: true } ? layer : null;

    /// <summary>Where a control stands once it has come in.</summary>
    public Vector2 RestOf(RectNode piece) => homes.GetValueOrDefault(piece, piece.Anchored);

    /// <summary>Gives a piece another place from now on; it moves over softly if one sees it.</summary>
    public void RestAt(RectNode piece, Vector2 place)
    {
        if (homes.TryGetValue(piece, out var rest) && rest == place) return;
        piece.StopTweens(finish: true);                                   // it may still come in
        homes[piece] = place;
        if (piece.ActiveInTree && !Entering) piece.SlideTo(place, MoveSeconds).Ease(Ease.OutCubic).Real().With(piece);
        else piece.Anchored = place;
    }

    /// <summary>Says where a piece will stand once it has come in; whoever says so moves it.</summary>
    public void SetHome(RectNode piece, Vector2 place) => homes[piece] = place;

    /// <summary>Forgets where a piece stood, because it was moved for good: the next entrance leaves it there.</summary>
    public void Rests(RectNode piece) => homes.Remove(piece);

    /// <summary>The free view's layer.</summary>
    public RectNode Roam => roam;

    /// <summary>Shows the layer of where the player is now.</summary>
    public void ShowLayer()
    {
        var (before, wait) = (layer, Waits);
        Waits = 0;
        roam.Active = director.Mode == ShopMode.Roam;
        layer = roam.Active ? roam : null;
        foreach (var place in director.Modes.All)
            if (place.Face(place.Mode == director.Mode) is { } face) layer = face;
        if (roam.Active) Pegs.Lay();
        if (!layer.Alive) return;
        EnterLayer(layer, wait);
        if (before.Alive && before != layer) CardKit.Deaf(layer, SecondTapSeconds);    // its way back often lies where the way in was
    }

    /// <summary>Changes the layer though the player did nothing:
    /// a tap that was on its way to a button which goes then presses nothing in its place.</summary>
    public void ChangeUnasked(Action change)
    {
        List<Button> shown = [];
        Layer?.Gather(shown, inactive: false);
        var places = shown.ConvertAll(static button => CardKit.ScreenRect(button.Rect));
        change();
        if (Layer is not { } next) return;
        for (var i = 0; i < shown.Count; i++)
            if (!shown[i].Alive || !shown[i].Rect.ActiveInTree) SpentPlace.CoverButton(next, places[i]);
    }

    /// <summary>For developers: tells what can't be true of the display while nothing moves.</summary>
    public IEnumerable<Finding> Check()
    {
        var (shelf, till) = (director.ShelfView.Layer.Face, director.TillView.Layer.Face);
        foreach (var (face, its) in new[] { (roam, ShopMode.Roam), (shelf, ShopMode.Shelf), (till, ShopMode.Till) })
        {
            if (face.Active == (director.Mode == its)) continue;
            var state = face.Active ? "show" : "are gone";
            yield return $"{its}'s buttons {state} in {director.Mode}";
        }
    }

    /// <summary>Lets a layer's things come in:
    /// those at the upper and lower edge slide from it, the others pop up, one shortly after the other.</summary>
    public void EnterLayer(RectNode entering, float wait = 0)
    {
        int turn = 0;
        entersUntil = Time.Real + wait + LastStart + SlideSeconds;
        if (wait > 0 && Zoomed(entering))
        {
            entering.Scale = default;
            Tween.After(wait, () => { if (entering.Alive) Zoom(entering, root.Area.Size); }, root).Real();
        }
        foreach (var piece in homes.Keys)
            if (!piece.Alive) homes.Remove(piece);
        foreach (var child in entering.Children)
        {
            if (child is not RectNode piece || !piece.Active) continue;
            float delay = wait + MathF.Min(StartEvery * turn++, LastStart);
            if (!homes.TryGetValue(piece, out var rest)) homes[piece] = rest = piece.Anchored;

            piece.StopTweens();
            piece.Anchored = rest;
            piece.Scale = Vector3.One;
            var edge = EdgeOf(piece);
            if (edge == 0) PopUp(piece, delay);
            else SlideIn(piece, rest, edge, delay);
        }
    }

    // 1: it hangs at the upper edge; -1: it stands at the lower one; 0: neither.
    static int EdgeOf(RectNode piece)
    {
        if (piece.AnchorMax.Y <= 0.01f) return -1;
        return piece.AnchorMin.Y >= 0.99f ? 1 : 0;
    }

    // It may step aside meanwhile, so only its height is led.
    static void SlideIn(RectNode piece, Vector2 rest, int edge, float delay)
    {
        var from = rest.Y + edge * (piece.Area.Height + SlideBeyond);
        piece.Anchored = rest with { Y = from };
        Tween.Value(from, rest.Y, SlideSeconds, high => piece.Anchored = piece.Anchored with { Y = high })
            .Ease(Ease.OutBack, SlideOvershoot).Delay(delay).Real().With(piece);
    }

    static void PopUp(RectNode piece, float delay)
    {
        piece.Scale = new(PopFromScale);
        piece.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).Delay(delay).Real().With(piece);
    }

    /// <summary>Gives a button a size for this frame, but leaves a squash or a pop to play out.</summary>
    public static void Breathe(Button? button, float scale)
    {
        if (button.Alive && button.Node.Scale.X != scale && !button.Node.Tweening()) button.Node.Scale = new(scale);
    }

    /// <summary>A button that leads from a layer back to the free view.</summary>
    public Button BackButton(RectNode view)
    {
        var button = UIBuild.Button("Back", view, Tr.Get("Geri"), Palette.Cream, 44, () => director.Modes.Leave());
        UIBuild.Anchor(button.Rect, default, new(40, 40), new(220, 110));
        return button;
    }
}
