/*
 * Makes the cellar's lift sign and the frame that marks the next bay, and keeps signs from being
 * cut by the picture's sides. BuildSigns runs once, when the store is created; ShowNextBay then
 * places and fills the frame each time the bays are set. Follow calls KeepSignsWhole and Beat each
 * frame. The list `written` is shared with the code that lays the boxes, which clears it and
 * enters the signs again, so a sign left out there is not watched.
 */
namespace Pennyway;

// The way back up, on the lift's beam, and the frame of the bay that can be bought next.
// What is written down here is read whole or not at all.
partial class CellarStore
{
    const float UpSignWidth = 0.94f;                                      // metres
    const float PriceWidth = 0.48f;                                       // metres
    const float RimWidth = Pitch - 0.1f;                                  // metres
    const float RimHeight = 0.58f;                                        // metres

    Node up = null!, next = null!, plus = null!, cost = null!;
    Node? locked;
    WorldText price = null!, plusText = null!;
    bool forSale;
    readonly List<(Node Sign, float Half)> written = [];                  // with half its width in metres

    /// <summary>
    /// Makes the nodes only; the frame has no place or price until ShowNextBay. A smaller z is
    /// nearer to the viewer, and higher order numbers draw over lower ones: the white plate is 0.06
    /// m larger than the mint one on it, which leaves a rim of 0.03 m.
    /// </summary>
    void BuildSigns()
    {
        up = new("LiftSign", Node) { LocalPosition = new(lift, 2.56f, -0.99f) };
        WorldPill.AddBack(up, catalog.Rounded, Color.White, new(UpSignWidth, 0.28f), 0.14f, 2);
        WorldPill.AddBack(up, catalog.Rounded, Palette.Mint, new(0.88f, 0.22f), 0.11f, 3);
        Picture(up, "arrow", new(-0.3f, 0.004f, -0.003f), 0.19f);
        Text(up, new(0.1f, 0.002f, -0.003f), 1.35f, new(0.56f, 0.2f), Color.White, 4, least: 0.6f).Text = $"<b>{Tr.Get("Dükkân")}</b>";

        next = new("NextBay", Node);
        Geo.Shared("CellarNextBay", next, Frame);
        plus = new("Plus", next) { LocalPosition = new(-0.3f, RimHeight / 2, -0.02f) };
        WorldPill.AddBack(plus, catalog.Rounded, Color.White, new(0.31f, 0.31f), 0.155f, 2);
        WorldPill.AddBack(plus, catalog.Rounded, Palette.Mint, new(0.26f, 0.26f), 0.13f, 3);
        plusText = Text(plus, new(0, 0.012f, -0.004f), 2.6f, new(0.3f, 0.3f), Color.White, 4);
        locked = Picture(plus, "lock", new(0, 0, -0.004f), 0.17f);
        cost = new("Price", next) { LocalPosition = new(0.14f, RimHeight / 2, -0.022f) };
        WorldPill.AddBack(cost, catalog.Rounded, GoodsBox.Paper, new(PriceWidth, 0.2f), 0.1f, 4);
        price = Text(cost, default, 1.3f, new(0.43f, 0.18f), GoodsBox.Ink, 5, least: 0.5f);
    }

    /// <summary>
    /// A pale sheet set slightly back, with a dashed rim before it. Each upright has four dashes,
    /// centred from 0.07 to 0.505 m, within the height of 0.58; top and bottom have seven, 0.1 m
    /// long with gaps of 0.05.
    /// </summary>
    void Frame(Geo geo)
    {
        geo.Skin = new(catalog.Paint(Color.White));
        geo.Color(Color.Lerp(Palette.Mint, Color.White, 0.55f)).Box(0, RimHeight / 2, 0.04f, RimWidth - 0.05f, RimHeight - 0.05f, 0.004f);
        geo.Color(Palette.Mint);
        for (var i = 0; i < 4; i++)
            foreach (var side in Geo.Sides)
                geo.Box(side * RimWidth / 2, 0.07f + i * 0.145f, 0, 0.032f, 0.095f, 0.03f);
        for (var i = -3; i <= 3; i++) foreach (var y in (ReadOnlySpan<float>)[0, RimHeight]) geo.Box(i * 0.15f, y, 0, 0.1f, 0.032f, 0.03f);
    }

    void ShowNextBay(int? cents, int fromLevel, bool grew)
    {
        forSale = cents != null;
        // Bays count from 0, so the index `Bays` is the first place not yet built; SetBays must
        // store the new number before it calls this. The frame stands 0.04 m before half a box's
        // depth.
        next.LocalPosition = Foot(Bays) - new Vector3(0, 0, GoodsBox.Size.Z / 2 + 0.04f);
        plusText.Text = forSale ? "<b>+</b>" : "";
        // There is no lock when the catalog had no picture for it; the plus sign then just stays
        // blank.
        if (locked.Alive) locked.Active = !forSale;
        price.Text = cents is { } asked ? $"+{RackPlan.BoxesPerBay} · <b>{Money.Whole(asked)}</b>" : Tr.F("Ustalık {0}", fromLevel);
        if (grew) Juice.PopIn(next, 0.35f);
    }

    // The picture's edge cuts no word in two: its sign comes back once there is room for all of it.
    void KeepSignsWhole()
    {
        var eye = cellar.Shop.View;
        foreach (var (sign, half) in written)
        {
            var aside = half * eye.Node.Right;
            // Tests both ends of the sign along the camera's right, where 0 and 1 are the
            // picture's sides. The lift sign, 0.94 m wide, is tested 0.47 m to either side; its
            // height is not looked at.
            var whole = eye.ToView(sign.Position - aside).X > 0 && eye.ToView(sign.Position + aside).X < 1;
            if (whole == sign.Active) continue;
            sign.Active = whole;
            if (whole) Juice.PopIn(sign, 0.25f);
        }
    }

    // What can be bought breathes.
    void Beat() => plus.Scale = new(forSale ? 1 + 0.06f * MathF.Sin(3 * Time.Real) : 1);

    Node? Picture(Node parent, string icon, Vector3 at, float size)
    {
        if (catalog.Icon(icon) is not { Alive: true } picture) return null;
        return new Node("Picture", parent) { LocalPosition = at, Scale = new(picture.Fit(size)) }
            .Add(new SpriteRenderer { Sprite = picture, Order = 4 }).Node;
    }

    /// <summary>
    /// With `least` above 0 the text may shrink from `size` down to it, but never grows; at 0 the
    /// size is fixed. The small step towards the viewer keeps it off its plate.
    /// </summary>
    WorldText Text(Node parent, Vector3 at, float size, Vector2 box, Color color, int order, float least = 0) =>
        new Node("Text", parent) { LocalPosition = at + new Vector3(0, 0.002f, -0.004f) }
            .Add(new WorldText
            {
                Font = catalog.Font, Size = size, AutoSize = least > 0, MinSize = least, MaxSize = size,
                Box = box, Wrap = Wrap.None, Color = color, Order = order,
            });
}
