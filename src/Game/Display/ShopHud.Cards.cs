using static Pennyway.CardKit;

namespace Pennyway;

// One card at a time stands over a dimmed shop and swallows all touches; opening another closes it without a sound.
partial class ShopHud
{
    const float CardPopSeconds = 0.35f;
    const float CloseSeconds = 0.18f;
    const float OpenScale = 0.6f;                                         // of its size, from which a card pops up
    const float CloseScale = 0.9f;                                        // of its size, to which a card shrinks as it goes
    const float LeastTurn = 0.85f;                                        // of its size, at least, as it takes another card's place
    const float MostTurn = 1.1f;                                          // of its size, at most, as it takes another card's place
    const float CardRim = 6;                                              // canvas units, of a card without the kit's panel
    const float CardLipHeight = 16;                                       // canvas units, at the foot of a card without the kit's panel

    public static readonly Color DimColor = new(0.24f, 0.18f, 0.22f, 0.45f);

    CardKeys keys = null!;
    RectNode? modal;
    RectNode?[] unseen = [];                                              // of the display, while a card is about the shop's looks
    Action? viewEnds;                                                     // leads back from the shop's looks
    (RectNode? Card, int Frame) left;                                     // closed last: what opens in the same frame takes its place
    (Vector2 Size, bool Left) replaced;                                   // the card that the newest took the place of
    readonly List<Button> pressable = [];
    readonly List<Action> trail = [];                                     // show the cards that led to the open one, the last first

    public bool ModalOpen => modal.Alive;
    public bool ReceiptOpen => director.Book.Card.IsOpen;
    public RectNode? OpenCard => modal.IfAlive;

    /// <summary>The display's whole sheet, with what the safe area leaves out.</summary>
    public RectNode Board => screen;

    /// <summary>Canvas units that the screen's rounded corners or cameras take at the left and right.</summary>
    public (float Left, float Right) SideInsets =>
        (root.AnchorMin.X * screen.Area.Width, (1 - root.AnchorMax.X) * screen.Area.Width);

    /// <summary>Opens a card in the middle and answers its face, for the caller to fill.</summary>
    public RectNode OpenModal(Vector2 size)
    {
        var card = NewCard(OpenDim());
        if (UIKit.Skin(card, "panel"))
        {
            UIBuild.Anchor(card.Rect, Middle, new(0, -6), size + new Vector2(12, 24));
            PopCard(card.Rect);
            return KitFace(card);
        }
        card.Color = CardLip;
        UIBuild.Anchor(card.Rect, Middle, new(0, -8), size + new Vector2(0, CardLipHeight));
        UIKit.Lift(card, default, 0, 16, 0.28f);
        var face = UIBuild.Panel("Face", card.Node, Palette.Cream);
        UIKit.Gradient(face, 1.04f, 0.97f);
        PopCard(card.Rect);
        return UIBuild.Stretch(face.Rect, CardRim, CardRim, CardLipHeight, CardRim);
    }

    /// <summary>Puts a further card on a dim.</summary>
    public RectNode CardAt(RectNode dim, Vector2 anchor, Vector2 position, Vector2 size)
    {
        var card = NewCard(dim);
        UIBuild.Anchor(card.Rect, anchor, position, size);
        PopCard(card.Rect);
        if (UIKit.Skin(card, "panel")) return KitFace(card);
        card.Color = CardLip;
        return UIBuild.Stretch(UIBuild.Panel("Face", card.Node, Palette.Cream).Rect, bottom: CardLipHeight);
    }

    // One built anew doesn't pop up again, and one that follows another grows or shrinks out of it.
    void PopCard(RectNode card)
    {
        var (size, grows) = (card.SizeDelta, Apart(card.SizeDelta, replaced.Size));
        if (grows || replaced.Left) Deaf(card);
        if (!grows) return;
        var sheet = UIBuild.OwnCanvas(card, clicks: true)!;
        sheet.Zoom = replaced.Size == default ? OpenScale : Math.Clamp(replaced.Size.Length() / size.Length(), LeastTurn, MostTurn);
        sheet.ZoomTo(1, CardPopSeconds).Ease(Ease.OutBack).Real();
    }

    public RectNode OpenDim() => OpenDim(DimColor);

    public RectNode OpenDim(Color shade)
    {
        var leaves = !modal.Alive && left.Frame == Time.Frame;
        var before = leaves ? left.Card.IfAlive : modal.IfAlive;
        replaced = (before is { Children: [RectNode old, ..] } ? old.SizeDelta : default, leaves);
        CloseModal(quiet: true);
        before?.Destroy();
        Voice?.ModalOpen();
        Coach(null);
        Point(null);
        var dim = UIBuild.Stretch(UIBuild.Rect("Modal", screen));
        var veil = dim.Add(new Image { Color = before == null ? shade.With(0) : shade });
        if (before == null) veil.FadeTo(shade.A, CloseSeconds).Real().With(dim);
        UIBuild.OwnCanvas(dim, clicks: true);
        dim.Add(new BesideCard { Pressed = LeaveBeside });
        return modal = dim;
    }

    /// <summary>Opens a card about how the shop looks: nothing dims that, and nothing of the display lies over it.
    /// `ends`: leads back from what it looks at, in the frame in which the display comes back.</summary>
    public RectNode OpenView(Action? ends = null)
    {
        var dim = OpenDim(Clear);
        viewEnds = ends;
        unseen = [Layer, World.First<GameplayScreen>()?.PauseButton?.Rect];
        Fade(0);
        return dim;
    }

    /// <summary>Opens a dim for a card at the lower edge, over which what it is about stays in sight.
    /// Of the buttons there none peeks out beside it.</summary>
    public RectNode OpenDim(Color shade, RectNode buttons)
    {
        var dim = OpenDim(shade);
        unseen = [buttons];
        Fade(0);
        return dim;
    }

    void Fade(float alpha)
    {
        foreach (var part in unseen)
            if (part.Alive) (part.Get<CanvasGroup>() ?? part.Add(new CanvasGroup())).Alpha = alpha;
    }

    public void CloseModal() => CloseModal(quiet: false);

    public void CloseModal(bool quiet)
    {
        if (modal.IfAlive is not { } dim) return;
        if (!quiet) Voice?.ModalClose();
        if (Pointer.Released) director.Modes.Touches.IfAlive?.Settle();   // a quick second tap isn't meant for the shop below
        Fade(1);
        (modal, left) = (null, (dim, Time.Frame));
        dim.StopTweens();
        dim.Scale = Vector3.One;
        var group = dim.Get<CanvasGroup>() ?? dim.Add(new CanvasGroup());
        (group.BlocksTouches, group.Interactable) = (!quiet, false);
        if (dim.Children.Count > 0)
        {
            var card = dim.Children[0];
            card.StopTweens();
            var sheet = UIBuild.OwnCanvas(card, clicks: true)!;
            sheet.StopTweens();
            sheet.ZoomTo(CloseScale, CloseSeconds).Ease(Ease.InBack).Real();
        }
        group.FadeTo(0, CloseSeconds).Real().With(dim).OnDone(dim.Destroy);
        var ends = viewEnds;
        viewEnds = null;
        ends?.Invoke();
    }

    /// <summary>Closes the card because what it asked for is done: a tap that still comes there means nothing behind its button.</summary>
    public void CloseDone()
    {
        CloseModal();
        SpentPlace.CoverFinger(root);
    }

    /// <summary>Hides the display while the framework's popups or its menu show:
    /// popups come before everything that the shop shows, also what comes up only now.</summary>
    public void StepAside(bool popup, bool menu) => (screen.Active, root.Active) = (!popup, !menu);

    /// <summary>Leads from the open card to another one, whose cross leads back here; at once if there is none to open.</summary>
    public void Lead(Action to, Action back)
    {
        CloseModal(quiet: true);
        trail.Add(back);
        to();
        if (!ModalOpen) StepBack();
    }

    /// <summary>Goes one step back: to the card that led here, or into the shop.</summary>
    public void StepBack()
    {
        CloseModal();
        if (trail.Count == 0) return;
        var back = trail[^1];
        trail.RemoveAt(trail.Count - 1);
        back();
    }

    // Buttons by which a card is left, the way back to another first, then the cross. None of them refuses, pays or spends.
    static readonly string[] waysOut = ["Back", "Close", "Cancel", "Ok", "Pin", "NameOk", "Quick"];

    /// <summary>Answers the back key: it presses the open card's cross or what stands for it.
    /// True also when there is none: the card keeps the key to itself.</summary>
    public bool AnswerBackKey()
    {
        if (!modal.Alive) return false;
        WayOut(waysOut)?.Click();
        return true;
    }

    // A tap that only ends the writing doesn't lose what was written.
    void LeaveBeside()
    {
        if (modal?.Find<TextField>() == null) WayOut(["Close"])?.Click();
    }

    // The first of these that the open card has.
    Button? WayOut(string[] names)
    {
        modal.IfAlive?.Gather(pressable, inactive: false);
        var way = names.Select(Pressable).FirstOrDefault(static button => button != null);
        pressable.Clear();
        return way;

        Button? Pressable(string name) => pressable.Find(button => button.Node.Name == name && button.Interactable);
    }

    /// <summary>Puts the cross on a card by which it is left: one step back, or on to `then`.</summary>
    public void AddCross(RectNode card, Action? then = null)
    {
        Action pressed = then == null ? StepBack : CloseModal + then;
        if (UIKit.Kit?.Get("close") != null)
        {
            UIBuild.Anchor(UIKit.CloseButton(card, pressed).Rect, Vector2.One, new(34), new(100));
            return;
        }
        var cross = UIBuild.Button("Close", card, "X", CloseRed, 50, pressed);
        UIBuild.Anchor(cross.Rect, Vector2.One, new(34), new(104));
        UIKit.Lift(cross.Node.Get<Image>(), Color.White, 4, 6, 0.3f);
    }

    static Image NewCard(RectNode dim) => UIBuild.Panel("Card", dim, Color.White);

    static RectNode KitFace(Image card) => UIBuild.Stretch(UIBuild.Rect("Face", card.Node), 12, 12, 18, 12);
}
