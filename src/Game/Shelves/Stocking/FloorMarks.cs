/*
 * Builds and switches the small marks that hang on one compartment as child nodes. Each mark is
 * made the first time it is needed and afterwards only switched on or off; if the shared catalogue
 * lacks the sprite, nothing is built and a later call tries again. ShowGoods redraws what depends
 * on stock, while ShowMine and ShowDressing stand on their own. All instances share a count of
 * open close-ups: CountFocus raises epoch when the marks must hide or return, and Follow lets each
 * instance catch up.
 */
namespace Pennyway;

/// <summary>What a compartment shows on the shop floor:
/// little stock, sold out, empty, its aisle's colour, and that the player fills it.</summary>
sealed class FloorMarks(Section section)
{
    const float GaugeHeight = 0.036f;                                     // metres
    const float LayerGap = 0.001f;                                        // metres between two layers
    const float LowGhost = 0.22f;                                         // metres: over a low unit is room for a larger picture
    const float Ghost = 0.17f;                                            // metres
    const float CardRim = 0.013f;                                         // metres
    const float AlertSize = 0.155f;                                       // metres
    const float LowStock = 0.5f;                                          // of the capacity

    public static readonly Color GaugeFull = Color.Hex("5FB88C"), GaugeLow = Color.Hex("F2B84B");
    public static readonly Color GaugeOut = Color.Hex("E86255"), GaugeEmpty = Color.Hex("A89AA2");
    static readonly Color gaugeBackColor = Color.Hex("9A7358").With(0.3f), wood = Color.Hex("E6D6C4"), cardPaper = Color.Hex("FFF8EA");

    /// <summary>
    /// The epoch moves only when the count leaves zero or comes back to it, not with every change
    /// of the count.
    /// </summary>
    static int focusedSections, epoch;

    /// <summary>
    /// A new instance counts as up to date, so Follow does nothing before the next change; its
    /// first marks come from the Show methods.
    /// </summary>
    int seen = epoch;
    SpriteRenderer? gaugeBack, gaugeFill, stripe, ghost, placeCard;
    Node? alert, mineBadge, dressing;

    /// <summary>Whether a close-up is open: marks of the shop floor stand aside everywhere.</summary>
    public static bool HiddenByCloseUp => focusedSections > 0;

    /// <summary>Whether a compartment has less than half of what it holds.</summary>
    public static bool RunsLow(Section section) => section.Fullness < LowStock;

    /// <summary>How wide the marks on a shelf's edge are.</summary>
    public static float LipWidth(Section section) => Math.Max(0.86f * section.InnerSize.X, 0.12f);

    static ShopCatalog? Shared => ShopCatalog.Shared;
    float Width => LipWidth(section);
    /// <summary>
    /// Needs a living label; each use stands behind a check of section.Label.Alive.
    /// </summary>
    Vector3 LabelAt => section.Label!.Node.LocalPosition;
    Unit Unit => section.Unit;
    Vector3 Inner => section.InnerSize;

    public bool HasMine => mineBadge.Alive;
    public bool ShowsGhost => ghost is { Alive: true, Node.Active: true };

    /// <summary>
    /// Takes +1 for a close-up that opens and -1 for one that closes. From 0 to 1 the epoch rises,
    /// from 1 to 2 it stays, and back at 0 it rises again. A surplus -1 stops at 0, so that the
    /// next opening still counts.
    /// </summary>
    public static void CountFocus(int by)
    {
        var aside = HiddenByCloseUp;
        focusedSections = Math.Max(0, focusedSections + by);
        if (HiddenByCloseUp != aside) epoch++;
    }

    /// <summary>Brings the marks in line, because somebody opened or left a close-up anywhere.</summary>
    public void Follow()
    {
        // Costs one comparison while nothing has changed. The ghost is not redrawn below, because
        // its conditions do not ask for HiddenByCloseUp.
        if (seen == epoch) return;
        seen = epoch;
        ShowGauge();
        ShowStripe();
        ShowMine();
        ShowDressing();
    }

    public void ShowGoods()
    {
        ShowGauge();
        ShowStripe();
        ShowGhost();
    }

    /// <summary>
    /// A corner radius of half the height gives the bar round ends. Null without the rounded
    /// sprite, so callers must check the result.
    /// </summary>
    SpriteRenderer? Bar(string name, Vector3 at, Vector2 size, Color color, int order, Node? parent = null)
    {
        if (Shared?.Rounded is not { Alive: true } rounded) return null;
        var bar = WorldPill.AddBack(parent ?? section.Node, rounded, color, size, size.Y / 2, order);
        (bar.Node.Name, bar.Node.LocalPosition) = (name, at);
        return bar;
    }

    void ShowGauge()
    {
        if (!section.Label.Alive || Unit.Bare) return;
        // Shown only below half of the capacity or with nothing visible: at a fullness of exactly
        // 0.5 a compartment with visible goods has no gauge.
        var show = !section.Focused && !HiddenByCloseUp && !section.IsLane && section.Product != null && section.VisibleSlots > 0
            && (RunsLow(section) || section.Visible == 0);
        if (show && !gaugeBack.Alive)
        {
            var at = LabelAt + new Vector3(0, -0.004f, -0.003f);
            gaugeBack = Bar("Gauge", at, new(Width, GaugeHeight), gaugeBackColor, 0);
            gaugeFill = Bar("GaugeFill", at - new Vector3(0, 0, LayerGap), new(Width, GaugeHeight), GaugeFull, 1);
        }
        if (!gaugeBack.Alive || !gaugeFill.Alive) return;
        gaugeBack.Node.Active = show;
        gaugeFill.Node.Active = show && section.Count > 0;
        // The "!" needs more than an empty compartment: nothing may be on its way, and the product
        // must be sold out in the shop. It goes out together with the gauge.
        Alert(show && section.Count == 0 && section.Incoming == 0 && section.SoldOutInShop);
        if (!show) return;
        // Never narrower than it is high, or the round ends would not fit.
        var width = Math.Max(GaugeHeight, section.Fullness * Width);
        gaugeFill.Color = RunsLow(section) ? GaugeLow : GaugeFull;
        gaugeFill.Size = new(width, GaugeHeight);
        // A bar grows from its middle, so it is shifted to keep the left ends together. With a
        // Width of 0.4 and a fullness of 0.25 the fill is 0.1 wide and moves by (0.1 - 0.4) / 2 =
        // -0.15; both bars then begin at -0.2.
        gaugeFill.Node.LocalPosition = gaugeBack.Node.LocalPosition + new Vector3((width - Width) / 2, 0, -LayerGap);
    }

    // A "!" bobs at the corner of the picture of what cannot be had any more.
    void Alert(bool on)
    {
        // Leaves when nothing changes, otherwise each redraw of the gauge would start the bobbing
        // anew. Past this line, a missing alert means that it is to be switched on.
        if (on == alert is { Alive: true, Active: true }) return;
        if (!alert.Alive && !BuildAlert()) return;
        alert!.StopTweens();
        alert!.Active = on;
        if (!on) return;
        // Right of the middle and 6 cm before the front, with caps for large compartments: at an
        // inner width of 0.4 it stands at 0.1, at 0.6 it stops at 0.12. The scale starts at zero
        // for the growing below.
        var at = new Vector3(Math.Min(0.25f * Inner.X, 0.12f), Math.Min(0.6f * Inner.Y, 0.2f), -0.5f * Inner.Z - 0.06f);
        (alert.LocalPosition, alert.Scale) = (at, default);
        alert.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        // The delay equals the time of growing, so that the bobbing begins at full size.
        alert.MoveTo(at + new Vector3(0, 0.035f, 0), 0.45f).Ease(Ease.InOutSine).Loop(yoyo: true).Delay(0.3f);
    }

    bool BuildAlert()
    {
        if (Shared?.Rounded is not { Alive: true }) return false;
        // Starts switched off, since Alert switches it on and plays its entrance.
        alert = new("Alert", section.Node) { Active = false };
        Bar("Bubble", default, new(AlertSize), GaugeOut, 3, alert);
        var mark = Text("Mark", alert, new(0, -0.008f, -0.002f), 1.25f, new(1, 0.97f, 0.92f), 4);
        (mark.Text, mark.Box) = ("!", new(AlertSize));
        return true;
    }

    void ShowStripe()
    {
        if (!section.Label.Alive || Unit.Bare) return;
        var onEdge = !section.IsLane && !Unit.InMiddle;                   // whether the marks hang on a board's edge; low fronts have none
        var show = onEdge && !HiddenByCloseUp && section.Product is { Aisle.Length: > 0 };
        if (show && !stripe.Alive)
            stripe = Bar("Stripe", LabelAt + new Vector3(0, -0.05f, -0.002f), new(Inner.X + 0.03f, 0.024f), GaugeFull, 0);
        if (!stripe.Alive) return;
        stripe.Node.Active = show;
        // Mixed afresh each time, because the compartment may have got a product from another
        // aisle; the colour given at building is only a start.
        if (show) stripe.Color = Color.Lerp(ShelfSigns.ColorOf(section.Product!), wood, 0.5f);
    }

    /// <summary>Dresses a bare compartment until goods have their place there.</summary>
    public void ShowDressing()
    {
        // Once goods have their place here, the dressing is switched off but kept, and it returns
        // when the label goes.
        var show = !HiddenByCloseUp && section.Product == null && ShelfDressing.Suits(Unit);
        if (show && !dressing.Alive && section.Label.Alive && Shared is { } catalog)
            dressing = ShelfDressing.Lay(section, catalog, LabelAt.Z);
        if (dressing.Alive) dressing.Active = show;
    }

    public void ShowMine()
    {
        if (!section.Label.Alive) return;
        if (section.StockedByPlayer && !mineBadge.Alive) BuildMine();
        if (!mineBadge.Alive) return;
        // Unlike the other marks, the badge stays in the close-up of its own compartment and hides
        // only at the others. Lanes never show it.
        var show = section.StockedByPlayer && !section.IsLane && (section.Focused || !HiddenByCloseUp);
        // The badge is built switched off, so its first showing gets past this line and pops in;
        // later calls without a change do not repeat that.
        if (show == mineBadge.Active) return;
        mineBadge.StopTweens();
        mineBadge.Active = show;
        if (!show) return;
        mineBadge.Scale = default;
        mineBadge.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

    void BuildMine()
    {
        if (Shared is not { Disc: { Alive: true } disc } catalog) return;
        mineBadge = new("Mine", section.Node) { LocalPosition = LabelAt + new Vector3(-Width / 2 - 0.005f, 0, -0.006f), Active = false };
        Picture("Disc", mineBadge, disc, default, 0.075f, 2).Color = Palette.Lilac;
        // The hand is optional: without its icon the plain disc remains.
        if (catalog.Icon("hand") is { Alive: true } hand) Picture("Hand", mineBadge, hand, new(0, 0, -LayerGap), 0.055f, 3);
    }

    // A picture of what belongs into an empty compartment; on a shelf it is printed on a card in the aisle's colour,
    // as shopkeepers put up where something is to come.
    void ShowGhost()
    {
        // Needs a label with no goods there or on their way. A lane shows its picture only while
        // it is in focus.
        var missing = section is { Product: not null, Count: 0, Incoming: 0 } && !Unit.Bare && (!section.IsLane || section.Focused);
        var picture = missing ? section.Product!.Icon : null;
        if (placeCard.Alive) placeCard.Node.Active = picture.Alive;
        if (!picture.Alive)
        {
            if (ghost.Alive) ghost.Node.Active = false;
            return;
        }
        var onCard = !Unit.InMiddle && !section.IsLane;
        var strength = onCard ? 1 : 0.8f;
        ghost = ghost.IfAlive ?? new Node("Ghost", section.Node).Add(new SpriteRenderer { Color = Color.White.With(strength), Order = 2 });
        ghost.Node.Active = true;
        var (size, y) = GhostPlace();
        ghost.Node.LocalPosition = new(0, y, -0.2f * Inner.Z);
        Show(ghost, picture, size);
        if (!onCard) return;
        if (!placeCard.Alive) PrintCard(ghost, size);
        // Coloured outside PrintCard, because the card is kept when the product changes.
        if (placeCard.Alive) placeCard.Color = ShelfSigns.ColorOf(section.Product!);
    }

    (float Size, float Y) GhostPlace()
    {
        if (Unit.InMiddle) return (Math.Min(0.45f * Inner.X, LowGhost), Math.Min(0.45f * Inner.Y, 0.13f));
        // On a shelf the height counts too: an interior 0.84 wide and 0.3 high allows 0.378 and
        // 0.198, so the limit of 0.17 holds.
        var size = Math.Min(Math.Min(0.45f * Inner.X, 0.66f * Inner.Y), Ghost);
        // Half the height of the card from PrintCard, so that its lower edge stands at 0: for 0.17
        // the card is 1.24 * 0.17 + 0.026 = 0.2368 high and its middle lies at 0.1184. Both
        // formulas must change together.
        return (size, 0.62f * size + CardRim);
    }

    void PrintCard(SpriteRenderer picture, float size)
    {
        if (Shared?.Rounded is not { Alive: true } rounded) return;
        placeCard = WorldPill.AddBack(section.Node, rounded, default, new(1.24f * size + 2 * CardRim), 0.2f * size + CardRim, 0);
        // The card lies two gaps behind the picture and the paper one gap before the card, which
        // leaves the paper between them and the card's colour visible only as a rim.
        placeCard.Node.LocalPosition = picture.Node.LocalPosition + new Vector3(0, 0, 2 * LayerGap);
        var paper = WorldPill.AddBack(placeCard.Node, rounded, cardPaper, new(1.24f * size), 0.2f * size, 1);
        paper.Node.LocalPosition = new(0, 0, -LayerGap);
    }

    static SpriteRenderer Picture(string name, Node parent, Sprite sprite, Vector3 at, float size, int order)
    {
        var picture = new Node(name, parent) { LocalPosition = at }.Add(new SpriteRenderer { Order = order });
        Show(picture, sprite, size);
        return picture;
    }

    /// <summary>Shows a sprite, so many metres large along its longer side.</summary>
    public static void Show(SpriteRenderer renderer, Sprite sprite, float size)
    {
        renderer.Sprite = sprite;
        renderer.Node.Scale = new(sprite.Fit(size));
    }

    public static WorldText Text(string name, Node parent, Vector3 at, float size, Color color, int order)
    {
        // The box is a default that callers may replace, as BuildAlert does. Without a font in the
        // catalogue the text keeps its own.
        var text = new WorldText
        {
            Bold = true, Size = size, Color = color, Align = Align.Center, Wrap = Wrap.None, Box = new(0.3f, 0.06f), Order = order,
        };
        if (Shared?.Font is { Alive: true } font) text.Font = font;
        return new Node(name, parent) { LocalPosition = at }.Add(text);
    }
}
