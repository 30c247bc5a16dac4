/*
 * Draws the HUD that stands over the cellar and the dark veil for the trip between storeys. Show
 * builds the controls when there are none alive and forgets what was last drawn; from then on Step
 * refreshes them through Count, which touches the plate only when one of its five numbers has
 * changed. RoomText and Parts read those stored numbers, so Count has to run before them, as it
 * does in OfferBay. The veil hangs from the HUD's root, not from the layer, so Hide leaves it
 * alone and Dim sets it from the camera's progress.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What stands over the cellar: how full it is, the list, the ways back up, and the card that sells the next bay.</summary>
sealed class CellarLayer(Cellar cellar) : HudPart(cellar.Shop)
{
    const float DarkestVeil = 0.92f;                                      // the veil's alpha
    const float DarkAfter = 0.27f;                                        // share of the way down
    public const float DarkSeconds = DarkAfter * ShopCamera.FloorTime;
    const float LightFrom = 0.5f;                                         // share of the way down

    static readonly Color dark = new(0.38f, 0.25f, 0.2f);

    const float PlateWidth = 860;                                         // the plate, with what is where
    const float AloneWidth = 462;                                         // without it

    RectNode? layer;
    RectNode plate = null!;
    Label count = null!, parts = null!;
    Image fill = null!;
    Image? veil;
    Button till = null!;
    (int Used, int Capacity, int Pile, int Held, int Coming) shown;
    int waitingShown;
    Unhurried buttonDelay;

    /// <summary>
    /// Clearing `shown` makes Count draw the plate afresh, and its capacity of 0 keeps bays added
    /// since the last visit from counting as growth. The -1 is no possible number of waiting
    /// customers, so the till's label is written anew too.
    /// </summary>
    public RectNode Show()
    {
        if (!layer.Alive) Build();
        layer!.Active = true;
        (shown, waitingShown, buttonDelay, till.Node.Active) = (default, -1, default, false);
        Count();
        return layer;
    }

    public void Hide()
    {
        if (layer.Alive) layer.Active = false;
    }

    /// <summary>
    /// Replaces every control at once. Captions are translated here and stay as they are until the
    /// next build; only the two texts on the plate and the till's label are written again later.
    /// </summary>
    void Build()
    {
        layer = UIBuild.Stretch(UIBuild.Rect("Cellar", Hud.Root));
        var back = UIBuild.Button("CellarBack", layer, Tr.Get("Geri"), Palette.Cream, 44, cellar.AnswerBackKey);
        var list = UIBuild.Button("List", layer, Tr.Get("Liste"), Palette.Mustard, 44, () => Shop.Storeroom.Open());
        UIBuild.Anchor(back.Rect, default, new(40, 40), new(220, 110));
        UIBuild.Anchor(list.Rect, new(1, 0), new(-40, 40), new(220, 110));

        var panel = UIBuild.Panel("Room", layer, Palette.Cream, raycast: false);
        Chip(panel, 3.5f, 7);
        plate = UIBuild.Anchor(panel.Rect, new(0.5f, 1), new(0, -22), new(PlateWidth, 96));
        UIBuild.OwnCanvas(plate, clicks: false);
        Icon(plate, "box", new(0, 0.5f), new(18, 2), 74);
        count = Fitted(Words(plate, "Count", "", 40, Palette.Ink, Align.Left, TopLeft, new(106, -8), new(330, 48)));
        UIBuild.Anchor(UIKit.Bar(plate, Palette.Mint, out fill), default, new(106, 14), new(330, 26));
        parts = Words(plate, "Parts", "", 28, Faded, Align.Right, new(1, 0.5f), new(-28, 0), new(392, 76));
        WrapText(parts, 20, 26, -16);

        Floors();
        till = UIBuild.Button("ToTill", layer, Tr.Get("Kasa"), Palette.Coral, 40, cellar.ToTill);
        UIBuild.Anchor(till.Rect, new(0.5f, 1), new(-590, -22), new(250, 92));
        UIBuild.OwnCanvas(till.Node, clicks: true);
    }

    // At the lower right, as the storeys' switch is upstairs; all of it leads back up.
    void Floors()
    {
        var sign = UIBuild.Anchor(SideStrip("Floors", layer), new(1, 0), new(-282, 32), new(216, Pegs.RowHeight));
        var up = UIBuild.Button("FloorUp", sign, "", Palette.Cream, 10, cellar.AnswerBackKey);
        UIBuild.Anchor(up.Rect, TopLeft, new(64, -4), new(88, 78));
        Picture("Arrow", UIBuild.Face(up), Catalog.Icon("arrow"), Middle, default, 58);
        sign.Add(new Button { Tinted = false, Clicked = cellar.AnswerBackKey });
        var name = Words(sign, "Name", Tr.Get("Dükkân"), 33, Palette.Ink, Align.Center, new(0.5f, 0), new(0, 4), new(196, 42));
        name.Bold = true;
        Fitted(name, 20);
    }

    public void Step()
    {
        Count();
        var waiting = Shop.Tills.WaitingAlone;
        // The modal is asked about twice: once as input to the delay, and once after it, so that
        // an open modal hides the button whatever the delay answers.
        var show = buttonDelay.Shows(waiting > 0 && !Hud.ModalOpen, till.Node.Active) && !Hud.ModalOpen;
        if (show != till.Node.Active)
        {
            till.Node.Active = show;
            if (show)
            {
                Juice.PopIn(till.Node, 0.3f);
                Voice?.Click();
            }
        }
        // If the delay keeps the button up while nobody waits, its last label stays rather than
        // showing 0.
        if (!show || waiting < 1) return;
        if (waiting != waitingShown) UIBuild.SetLabel(till, Tr.F("Kasa · {0}", waitingShown = waiting));
        // A running tween, such as the pop-in, has the scale to itself; the pulse takes over once
        // it is done.
        if (!till.Node.Tweening()) till.Node.Scale = new(ShortWay.PulseScale(waiting, 0.07f));
    }

    void Count()
    {
        var held = Shop.State.HeldBox == null ? 0 : 1;
        var now = (Shop.Storeroom.Used, Shop.Storeroom.Capacity, Shop.State.Pile.Count, held, Shop.Orders.PendingBoxes);
        if (now == shown) return;
        // Has to be worked out before `shown` is overwritten. A stored capacity of 0 means nothing
        // was drawn yet, which is no growth.
        var grew = shown.Capacity > 0 && now.Capacity > shown.Capacity;
        shown = now;
        count.Text = RoomText();
        parts.Text = Parts();
        plate.SizeDelta = new(parts.Text.Length > 0 ? PlateWidth : AloneWidth, plate.SizeDelta.Y);
        // The divisor is at least 1, so a storeroom without capacity gives an empty or full bar
        // and no division by zero; more boxes than room still fill it just once.
        var share = Math.Clamp(shown.Used / (float)Math.Max(shown.Capacity, 1), 0, 1);
        UIKit.SetBar(fill, share);
        fill.Color = Storeroom.Color(shown.Used, shown.Capacity, Palette.Mint);
        if (grew) Juice.Squash(count.Node, 0.12f, 0.3f);
    }

    // What is where, unless all of it is here; no number stands alone on a second line.
    string Parts()
    {
        // One flag for each part of the sentence below, in its order. With 12 in the pile, 1 in
        // hand and none coming the flags are true, true, false, which leaves the first two parts;
        // with only a pile all are false and the text is empty, so Count narrows the plate.
        bool[] told = [shown.Held + shown.Coming > 0, shown.Held > 0, shown.Coming > 0];
        // A translation has to keep three parts, in this order and with this exact separator, or
        // the flags no longer match them.
        var all = Tr.F("Depoda {0} · Elde {1} · Yolda {2}", shown.Pile, shown.Held, shown.Coming).Split(" · ");
        // The one ordinary space left is the one after the dot, so a line can break only between
        // parts.
        return string.Join("\u00A0· ", all.Where((_, i) => told[i]).Select(static part => part.Replace(' ', '\u00A0')));
    }

    string RoomText() =>
        Tr.F("<b>{0}</b> / {1} koli", shown.Used >= shown.Capacity ? $"<color=#E86255>{shown.Used}</color>" : shown.Used, shown.Capacity);

    /// <summary>Lowers a veil over the way between the storeys, however slowly its pictures come.</summary>
    public void Veil()
    {
        if (veil == null)
        {
            veil = UIBuild.Panel("CellarVeil", Hud.Root, dark, raycast: false);
            veil.Node.Add(new Frames { Each = Dim });
        }
        // Stretched and brought to the front on each call, since other nodes may have joined the
        // root since the last trip.
        UIBuild.Stretch(veil.Rect);
        UIBuild.ToFront(veil.Node);
        veil.Node.Active = true;
        // Sets the alpha right away; the panel is made with the plain dark colour, which would
        // otherwise show until the first frame callback.
        Dim();
    }

    /// <summary>
    /// Depth rises to 1 over the first 0.27 of the way, holds until 0.5 and falls back to 0 at the
    /// end. The curve d(2 - d) softens the approach to full dark: at 0.75 of the way depth is 0.5,
    /// the curve gives 0.75 and the alpha is 0.69. At the end the node switches itself off, until
    /// Veil wakes it.
    /// </summary>
    void Dim()
    {
        float way = Shop.Camera.FloorWay, depth = Math.Clamp(MathF.Min(way / DarkAfter, (1 - way) / (1 - LightFrom)), 0, 1);
        veil!.Color = dark.With(DarkestVeil * depth * (2 - depth));
        if (way >= 1) veil.Node.Active = false;
    }

    /// <summary>Offers another bay, at the lower edge so that it stays in sight.</summary>
    public void OfferBay()
    {
        // The card quotes `shown`, which may be behind the storeroom by now. The layer must have
        // been built, as the card's dim hangs from it.
        Count();
        var card = Hud.CardAt(Hud.OpenDim(LightDim, layer!), new(0.5f, 0), new(0, 30), new(1180, 330));
        Hud.AddCross(card);
        bool open = Shop.Storeroom.MayGrow;
        Picture("Icon", card, Catalog.Icon("bay", "box"), LeftMiddle, new(130, 6), 200);
        var title = $"<b>{Tr.Get("Yeni göz")}</b>  ·  {Tr.F("{0} koli daha sığar", RackPlan.BoxesPerBay)}";
        var room = $"{RoomText()}  →  <b>{shown.Capacity + RackPlan.BoxesPerBay}</b>";
        // The price after this one, hence Steps + 1; the button below bears the price of the bay
        // on offer.
        var next = open ? Tr.F("Bir sonraki {0}", Money.Whole(Storeroom.PriceOf(Shop.Storeroom.Steps + 1)))
            : Tr.F("Ustalık {0} olunca depoyu büyütürsün", Storeroom.RoomFromLevel);
        Fitted(Words(card, "Title", title, 50, Palette.Ink, Align.Left, TopLeft, new(250, -30), new(800, 70)), 30);
        Fitted(Words(card, "Room", room, 36, Palette.Ink, Align.Left, TopLeft, new(250, -112), new(450, 54)));
        Fitted(Words(card, "Next", next, 28, Faded, Align.Left, default, new(250, 44), new(450, 50)), 18);
        // Declared ahead of its value because the click handler refers to the button itself.
        Button buy = null!;
        var way = open ? Tr.F("Aç · {0}", Money.Whole(Shop.Storeroom.Price)) : Tr.F("Ustalık {0}", Storeroom.RoomFromLevel);
        buy = UIBuild.Button("Buy", card, way, Palette.Disabled, 44, () =>
        {
            // BuyBay decides at the moment of the click; a refusal leaves the card open and only
            // shakes the button.
            if (cellar.BuyBay()) Hud.CloseModal();
            else Juice.Squash(buy.Node, 0.08f, 0.2f);
        });
        UIBuild.Anchor(buy.Rect, new(1, 0), new(-40, 44), new(380, 130));
        if (open) Priced(buy, Shop.Storeroom.Price);
    }
}
