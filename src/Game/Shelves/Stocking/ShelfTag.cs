/*
 * Shows price and count on one compartment's lip, as two small plates hung under the section's
 * label. Show works only while the section is focused: it builds the plates when there are none,
 * then writes them from the section's product, price and stock. Where the catalogue has no rounded
 * sprite, the label's own text takes over. Forget does nothing until the section has lost its
 * focus, so it has to be called after that. Lift and PopCount move and pulse plates that stand,
 * using the `lift` and `size` that building and writing share.
 */
namespace Pennyway;

/// <summary>The price tag and the count on a compartment's lip, for the player who stands close.</summary>
sealed class ShelfTag(Section section)
{
    // Metres
    const float PriceHeight = 0.062f;
    const float PriceRadius = 0.019f;
    const float Rim = 0.012f;
    const float RimRadius = 0.024f;
    const float LayerGap = 0.001f;
    const float CountHeight = 0.05f;
    const float CountRadius = 0.025f;
    const float IconSize = 0.0576f;
    const float TagGap = 0.008f;
    const float ReachBetween = 0.05f;                                     // between two compartments, where tags may reach
    const float BelowBoard = 0.03f;                                       // below a board's top
    const float BeforeFront = 0.02f;                                      // before a low unit's front

    const float WallScale = 1.3f;                                         // times as large: a wall unit is read from farther away
    const float LeanDegrees = 32;                                         // degrees: a low unit is read from above

    static readonly Color tagCream = new(1, 0.98f, 0.93f), tagRim = new(0.93f, 0.72f, 0.33f);
    static readonly Color tagInk = new(0.28f, 0.22f, 0.25f), soldOutInk = new(0.85f, 0.35f, 0.3f);

    WorldText? priceText, countText;
    Node? priceTag, countTag;
    SpriteRenderer? priceBack, priceRim, countBack, priceBadge;
    /// <summary>
    /// The offset last given to Lift. It outlives Forget, so that plates built later start in the
    /// right place.
    /// </summary>
    Vector3 lift;
    float size = 1;

    /// <summary>
    /// A wall unit has larger tags that hang lower, a low unit leans them back and brings them
    /// forward, and a lane does neither.
    /// </summary>
    bool AtWall => section is { IsLane: false, Unit.InMiddle: false };
    bool OnLowUnit => !AtWall && !section.IsLane;
    Quaternion Facing => OnLowUnit ? UnitParts.Turn(x: LeanDegrees) : Quaternion.Identity;
    float FrontGap => OnLowUnit ? LayerGap + BeforeFront : LayerGap;
    float LipWidth => FloorMarks.LipWidth(section);
    ProductDefinition? Product => section.Product;
    WorldText? Label => section.Label;

    /// <summary>
    /// The shop's price goes before the product's own; 0 if neither gives one.
    /// </summary>
    int Price => section.Prices?.Price(Product) ?? Product?.Price ?? 0;

    /// <summary>Writes price and count, in the close-up only: nobody reads them from afar.</summary>
    public void Show()
    {
        if (!section.Focused || !Label.Alive) return;
        if (!priceTag.Alive) Build();
        if (priceTag.Alive) Write();
        else WriteLabel();
    }

    void Build()
    {
        // With no plate made, Show finds `priceTag` not alive and writes the label instead. The
        // next Show tries again.
        if (ShopCatalog.Shared?.Rounded is not { Alive: true } rounded) return;
        // The plates are children of the label's node, so it must stay alive, but its own text
        // would show along with them.
        Label!.Text = "";
        size = AtWall ? WallScale : 1;
        var place = new Vector3(-AsideOf(LipWidth), AtWall ? -BelowBoard : -0.008f, -FrontGap) + lift;
        priceTag = new("PriceTag", Label.Node) { LocalPosition = place, LocalRotation = Facing, Scale = new(size) };
        // A larger z lies farther back: rim 0.0015, cream plate 0.001, text 0. The draw orders 3,
        // 4 and 5 follow the same sequence.
        priceRim = Plate(priceTag, tagRim, new(0.17f, 0.074f), RimRadius, 3, 0.0015f);
        priceBack = Plate(priceTag, tagCream, new(0.16f, PriceHeight), PriceRadius, 4, LayerGap);
        priceText = FloorMarks.Text("Text", priceTag, default, 0.6f, tagInk, 5);
        priceBadge = new Node("Badge", priceTag).Add(new SpriteRenderer { Order = 5 });
        // Only a first place: Write moves the count once it knows how wide both texts are.
        countTag = new("CountTag", Label.Node) { LocalPosition = lift, LocalRotation = Facing, Scale = new(size) };
        countBack = Plate(countTag, FloorMarks.GaugeFull, new(0.1f, CountHeight), CountRadius, 4, LayerGap);
        countText = FloorMarks.Text("Text", countTag, default, 0.4f, Color.White, 5);

        SpriteRenderer Plate(Node tag, Color color, Vector2 size, float radius, int order, float z)
        {
            var plate = WorldPill.AddBack(tag, rounded, color, size, radius, order);
            plate.Node.LocalPosition = new(0, 0, z);
            return plate;
        }
    }

    // How far left of the middle the price hangs, so that there is room for the count.
    static float AsideOf(float lip) => Math.Min(0.12f * lip, 0.05f);

    public void Forget()
    {
        if (section.Focused) return;
        priceTag.IfAlive?.Destroy();
        countTag.IfAlive?.Destroy();
        (priceTag, countTag, priceText, countText, priceRim, priceBack, countBack, priceBadge) =
            (null, null, null, null, null, null, null, null);
    }

    void Write()
    {
        // A compartment that has run out but keeps its product still shows its tags; without a
        // product both are hidden.
        priceTag!.Active = Product != null;
        countTag!.Active = Product != null && !section.IsLane;
        if (Product == null) return;
        if (section.Lane is { } lane)
        {
            WriteLane(lane);
            return;
        }
        var price = Money.Format(Price);
        priceText!.Text = price;
        var wide = priceText.Preferred(price).X;
        var picture = Product.Icon;
        priceBadge!.Node.Active = picture.Alive;
        var width = wide + 0.045f;
        if (picture.Alive)
        {
            // Room for the picture at the left and a margin of 0.0225 at the right. A text 0.1
            // wide gives a plate of 0.1855, with the picture's middle at -0.05975 and the text's
            // at 0.02025.
            width = wide + 0.063f + 0.0225f;
            var left = -width / 2 + 0.009f;
            FloorMarks.Show(priceBadge, picture, IconSize);
            priceBadge.Node.LocalPosition = new(left + 0.024f, 0, -0.0005f);
            priceText.Node.LocalPosition = new(left + 0.054f + wide / 2, 0, 0);
        }
        else priceText.Node.LocalPosition = default;
        SizePrice(width);

        var note = section.IsFresh && section.Visible > 0 ? $"<size=72%> · {PercentFresh}</size>" : "";
        var count = $"{section.Count}/{section.Capacity}{note}";
        countText!.Text = count;
        // Never narrower than it is high, so a short count still gets a round plate.
        var countWide = Math.Max(countText.Preferred(count).X + 0.035f, CountHeight);
        countBack!.Size = new(countWide, CountHeight);
        var low = FloorMarks.RunsLow(section);
        countText.Color = section.Count > 0 && low ? tagInk : Color.White;
        countBack.Color = CountPaint(low);
        var both = width + Rim + TagGap + countWide;
        // Both tags shrink together when they would reach more than 0.05 beyond the compartment's
        // inner width. A pair 0.5 wide over an inner width of 0.3 gets 0.35 / 0.5 = 0.7.
        size = Math.Min(AtWall ? WallScale : 1, (section.InnerSize.X + ReachBetween) / both);
        priceTag.Scale = countTag.Scale = new(size);
        var end = Math.Max(LipWidth, both * size) / 2;
        // The count ends at `end`, and `room` is the farthest right that the price's middle may
        // stand without eating into the gap. With lip 0.3, size 1, price and rim 0.1975 and count
        // 0.12, the pair is 0.3255 wide: `end` is 0.16275 and `room` -0.064. That lies left of the
        // usual -0.036, so it wins.
        var room = end - size * (both - (width + Rim) / 2);
        priceTag.LocalPosition = priceTag.LocalPosition with { X = Math.Min(-AsideOf(LipWidth), room) };
        countTag.LocalPosition = new(end - size * countWide / 2, lift.Y + (AtWall ? -BelowBoard : -0.006f), lift.Z - FrontGap);
    }

    Color CountPaint(bool low)
    {
        // An empty compartment has two colours: one if the shop has sold out, another if it has
        // not.
        if (section.Count > 0) return low ? FloorMarks.GaugeLow : FloorMarks.GaugeFull;
        return section.SoldOutInShop ? FloorMarks.GaugeOut : FloorMarks.GaugeEmpty;
    }

    void SizePrice(float width)
    {
        priceBack!.Size = WorldPill.Fit(new(width, PriceHeight), PriceRadius);
        priceRim!.Size = WorldPill.Fit(new(width + Rim, PriceHeight + Rim), RimRadius);
    }

    // A machine's lane shows its code and price, small enough for its place.
    void WriteLane(VendLane lane)
    {
        priceBadge!.Node.Active = false;
        var text = lane.Code + " · " + Money.Format(Price);
        priceText!.Text = text;
        priceText.Node.LocalPosition = default;
        var width = priceText.Preferred(text).X + 0.04f;
        SizePrice(width);
        // Shrinks the plate to 98% of the lane's width but never enlarges it: a lane of 0.1 and a
        // plate of 0.212 with its rim give about 0.46. The floor of 0.06 keeps very narrow lanes
        // from shrinking it further. `size` stays untouched, as a lane's count is hidden.
        priceTag!.Scale = new(Math.Min(1, Math.Max(0.98f * section.InnerSize.X, 0.06f) / (width + Rim)));
        priceTag.LocalPosition = new(0, lift.Y - 0.008f, lift.Z - LayerGap);
    }

    // Without pictures for tags, the label says it all.
    void WriteLabel()
    {
        var fresh = section.IsFresh && section.Visible > 0 ? $" <size=60%><color={FreshInk}>{PercentFresh}</color></size>" : "";
        Label!.Text = Product == null ? "" : $"<b>{Money.Format(Price)}</b> <size=82%>{section.Count}/{section.Capacity}</size>{fresh}";
        Label.Color = section.Count == 0 && section.SoldOutInShop ? soldOutInk : tagInk;
    }

    string PercentFresh => Tr.F("%{0}", Maths.Round(section.Freshness));
    string FreshInk => section.Freshness < 40 ? "#C9804A" : "#4FA87E";

    /// <summary>
    /// Takes the whole offset, not a step: after 0.02, a call with 0.05 moves the tags by 0.03, and
    /// repeating it moves nothing.
    /// </summary>
    public void Lift(Vector3 by)
    {
        if (priceTag.Alive) priceTag.LocalPosition += by - lift;
        if (countTag.Alive) countTag.LocalPosition += by - lift;
        lift = by;
    }

    public void PopCount()
    {
        if (countTag is not { Alive: true, ActiveInTree: true }) return;
        // A pulse that is still running ends first and the scale is set back, or quick puts would
        // add up and leave the tag at a wrong size.
        countTag.StopTweens(finish: true);
        countTag.Scale = new(size);
        countTag.PunchScale(new(0.25f), 0.16f, 6, 0.5f);
    }

    public bool Hit(Ray ray)
    {
        if (Product == null || Label is not { Alive: true, Node.ActiveInTree: true }) return false;
        // The margins are in the tag's own space, so they shrink and grow with its scale.
        if (priceTag.Alive && priceRim.Alive) return Within(priceTag, priceRim.Size!.Value / 2 + new Vector2(0.02f, 0.012f));
        var half = Label.Preferred(Label.Text) / 2;
        // Half sizes with a lower limit, so that a short text can still be hit.
        return Within(Label.Node, new(Math.Max(half.X + 0.03f, 0.08f), Math.Max(half.Y + 0.015f, 0.035f)));

        bool Within(Node face, Vector2 room) => OnPlane(ray, face, out var at) && Math.Abs(at.X) < room.X && Math.Abs(at.Y) < room.Y;
    }

    static bool OnPlane(Ray ray, Node face, out Vector3 local)
    {
        local = default;
        // Near zero the ray runs along the plane, and the division below would blow up.
        var toward = Vector3.Dot(face.Forward, ray.Along);
        if (Maths.Near(toward, 0)) return false;
        var reach = Vector3.Dot(face.Forward, face.Position - ray.From) / toward;
        // The plane lies behind the ray's start, or right at it.
        if (reach <= 0) return false;
        local = Vector3.Transform(ray.From + ray.Along * reach, face.ToLocal);
        return true;
    }
}
