/*
 * Makes the fixed hint pills of the layers and runs one shared speech bubble. ShowHint builds the
 * bubble on first use, fits the text, places it and lets it pop in; TickHint then places it anew,
 * or sends it away when its time is over, a card opens or the free view is gone. The anchor
 * function is asked at each placing, so the bubble follows a moving target. Leaving is a short
 * shrink, during which the bubble is still active but no longer counts as showing.
 */
namespace Pennyway;

/// Hints: a fixed line over a layer, and a speech bubble that follows what it speaks of.
partial class MarketHud
{
    const float HintPop = 0.3f, HintLeave = 0.14f, HintBob = 8, HintEdge = 20;
    const float HintWidth = 520, HintRim = 6, HintInset = 18, EvenStep = 16;

    static readonly Color HintColour = new(1, 0.97f, 0.92f, 0.94f);

    Label? shelfHint, tillHint, buildHint = null;
    RectNode? hintBubble, hintTail;
    Label? hintText;
    Func<Vector2?>? hintAnchor;
    float hintUntil, hintLift;
    /// <summary>
    /// True while the bubble shrinks away. HintShowing is false from then on, so TickHint stops
    /// placing it and a second HideHint does not start the shrink again.
    /// </summary>
    bool hintLeaves;

    public static string ShelfHintText => Tr.Get("Alttaki kutuya dokun: kapağı açılır · Bölmeye basılı tut: dizilir");

    public bool HintShowing => hintBubble is { Alive: true, Active: true } && !hintLeaves;

    /// The line at a layer's top that says what can be done there.
    public static Label Hint(Node layer, string text)
    {
        var pill = UIBuild.Panel("Hint", layer, HintColour, raycast: false);
        // With a skin the picture brings its own colours, so the tint turns white; without one the
        // plain panel gets a rim and shadow.
        if (UIKit.Skin(pill, "hint")) pill.Color = White;
        else UIKit.Lift(pill, UIKit.CreamRim, 3.5f, 6, 0.18f);
        UIBuild.Anchor(pill.Rect, new(0.5f, 1), new(0, -28), new(980, 80));
        var label = UIBuild.Text("Text", pill.Node, text, 36, Palette.Ink);
        UIBuild.Stretch(label.Rect, 34, 34);
        return label;
    }

    /// `anchor` is asked each frame for the screen point that the bubble points at; when it has none, the bubble goes.
    public void ShowHint(string text, Func<Vector2?> anchor, float seconds, float lift)
    {
        if (!hintBubble.Alive) BuildHint();
        (hintAnchor, hintUntil, hintLift) = (anchor, Time.Real + seconds, lift);
        hintText!.Text = text;
        // The room for text is 520 - 2 * (6 + 18) = 472. Half of what the text can spare goes to
        // each side, which keeps it centred.
        float inset = HintInset + Spare(hintText, HintWidth - 2 * (HintRim + HintInset)) / 2;
        UIBuild.Stretch(hintText.Rect, inset, inset, 8, 8);
        hintBubble!.Active = true;
        UIBuild.ToFront(hintBubble);
        PlaceHint();
        // PlaceHint switches the bubble off when the anchor has no point; then there is nothing to
        // pop in or to sound for.
        if (!hintBubble.Active) return;
        Juice.PopIn(hintBubble, HintPop);
        Voice?.Click();
    }

    /// How much narrower a text may be set so that its lines come out about equally long, with no lonely word on the last.
    static float Spare(Label label, float room)
    {
        var (wide, high) = (label.Preferred(label.Text).X, label.Preferred(label.Text, room).Y);
        // A text that fits on one line keeps the full room.
        if (wide <= room) return 0;
        // Starts at the width of perfectly equal lines and widens by 16 until the text is no
        // higher than at full room. A text 600 wide in 472 starts at 300; if it first fits at 332,
        // 140 is spare.
        float even = wide / MathF.Ceiling(wide / room);
        while (even < room && label.Preferred(label.Text, even).Y > high) even += EvenStep;
        // The last step can go past the room, which must not give a negative inset.
        return MathF.Max(0, room - even);
    }

    public void HideHint()
    {
        if (HintShowing) LeaveHint(hintBubble!);
        hintAnchor = null;
    }

    void LeaveHint(RectNode bubble)
    {
        hintLeaves = true;
        bubble.StopTweens();
        // The flag is cleared in OnKill rather than OnDone, so that a shrink that is cut short
        // does not leave it set.
        bubble.ScaleTo(0, HintLeave).Ease(Ease.InBack).Real().With(bubble).OnDone(() => bubble.Active = false).OnKill(() => hintLeaves = false);
    }

    void TickHint()
    {
        if (!HintShowing) return;
        if (Time.Real > hintUntil || ModalOpen || !roam.Alive || !roam.ActiveInTree) HideHint();
        else PlaceHint();
    }

    void PlaceHint()
    {
        var bubble = hintBubble!;
        // No target, or one that cannot be mapped into the root, hides the bubble at once, without
        // the shrink.
        if (hintAnchor?.Invoke() is not { } point || !root.FromScreen(point, out var local))
        {
            bubble.Active = false;
            return;
        }
        var (area, size) = (root.Area, bubble.Area);
        float half = size.Width / 2, aim = local.X - area.X;
        // Keeps the whole bubble 20 inside the area. In one 1920 wide the centre stays within 280
        // and 1640; a target at 100 gives 280, and the tail moves by -180 to keep pointing at it.
        float x = MathF.Max(half + HintEdge, MathF.Min(aim, area.Width - half - HintEdge));
        // The height is that of the bubble's lower edge, as its pivot is there. It sways by 8 up
        // and down, but not past the top margin.
        float y = MathF.Min(local.Y - area.Y + hintLift + HintBob * MathF.Sin(3 * Time.Real), area.Height - size.Height - HintEdge);
        bubble.Anchored = new(x, y);
        // The tail stops 30 short of either end, so it does not slide off the bubble.
        MoveTail(hintTail!, Math.Clamp(aim - x, 30 - half, half - 30));
    }

    static void MoveTail(RectNode tail, float x)
    {
        var place = tail.Anchored with { X = x };
        // Writes the position only when it has really changed.
        if (Apart(tail.Anchored, place)) tail.Anchored = place;
    }

    void BuildHint()
    {
        hintBubble = UIBuild.Anchor(UIBuild.Rect("Hint", root), default, default, new(HintWidth, 120));
        // PlaceHint counts on this pivot, and the bubble also grows and shrinks from its lower
        // middle.
        hintBubble.Pivot = new(0.5f, 0);
        var tail = Square("Tail", hintBubble, Palette.Coral);
        hintTail = UIBuild.Anchor(tail.Rect, new(0.5f, 0), new(0, -14), new(30));
        hintTail.Pivot = Middle;
        var edge = UIBuild.Panel("Edge", hintBubble, Palette.Coral, raycast: false);
        UIBuild.Stretch(edge.Rect);
        var face = UIBuild.Panel("Face", hintBubble, Palette.Cream, raycast: false);
        UIBuild.Stretch(face.Rect, HintRim, HintRim, HintRim, HintRim);
        // Both pictures are needed; if either is missing, the plain square tail is turned by 45
        // degrees to show a corner.
        if (UIKit.Skin(edge, "bubble") && UIKit.Skin(tail, "bubble_tail"))
        {
            (edge.Color, tail.Color, face.Color) = (White, White, Clear);
            (hintTail.Pivot, hintTail.SizeDelta, hintTail.Anchored) = (new(0.2f, 1), new(40, 36), new(0, 6));
            // The tail was made before the edge and face and lies behind them; the picture tail
            // has to lie on top.
            UIBuild.ToFront(hintTail);
        }
        else hintTail.LocalRotation = Maths.Euler(0, 0, 45);

        hintText = UIBuild.Text("Text", face.Node, "", 32, Palette.Ink);
        hintText.Wrap = Wrap.Normal;
        (hintText.MinSize, hintText.MaxSize, hintText.AutoSize) = (24, 32, true);
        // The bubble takes no clicks, so it does not block what it covers.
        UIBuild.OwnCanvas(hintBubble, clicks: false);
        hintBubble.Active = false;
    }
}
