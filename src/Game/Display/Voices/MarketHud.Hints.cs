/*
 * Makes the fixed hint lines of the layers and runs one shared speech bubble that follows a moving
 * point and avoids customers' faces. ShowHint fills the bubble and places it, TickHint then moves
 * it until its time is up, a card opens or the roam view goes away. Twice a second PlaceHint
 * checks for faces; if one is in the way, it tries the spots of hintPlaces in order, and if none
 * is free the bubble waits unseen for a while. Positions are counted from the lower left corner of
 * the root's area, and times are in real seconds.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// Hints: a fixed line over a layer, and a speech bubble that follows what it speaks of.
partial class MarketHud
{
    const float HintPop = 0.3f, HintLeave = 0.14f, HintBob = 8, HintEdge = 20;
    const float HintWidth = 520, HintRim = 6, HintInset = 18, EvenStep = 16;

    const float HintLook = 0.5f, HintPatience = 4, HintSlide = 0.12f, HintFoot = 30, HintFloor = 190;          // seconds: between two looks for faces, of waiting for them, to slide; room for the tail; above the controls
    const float FaceHeight = 1, FaceHalf = 0.27f, FaceIndoors = -0.2f;    // metres

    static readonly Color HintColour = new(1, 0.97f, 0.92f, 0.94f);

    Label? tillHint;
    RectNode? hintBubble, hintTail;
    Label? hintText;
    Func<Vector2?>? hintAnchor;
    /// <summary>
    /// hintAside is the present shift to the side and hintAsideTo the one it slides towards, both
    /// from -1 to 1. A hintLookAt of 0 marks a bubble that was not placed yet.
    /// </summary>
    float hintUntil, hintLift, hintLookAt, hintAside, hintAsideTo, hintAsideSpeed;
    float hintWaitsUntil;
    bool hintWaits;                                                       // out of sight
    bool hintUnder;                                                       // hangs below what it speaks of
    bool hintLeaves;

    public static string ShelfHintText => Tr.Get("Alttaki kutuya dokun: kapağı açılır · Bölmeye basılı tut: dizilir");

    public bool HintShowing => hintBubble is { Alive: true, Active: true } && !hintLeaves;

    /// The line at a layer's top that says what can be done there.
    public static Label Hint(Node layer, string text)
    {
        // Callers reach this pill as the parent of the returned label to hide or fade it, so the
        // label must stay its direct child.
        var pill = UIBuild.Panel("Hint", layer, HintColour, raycast: false);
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
        // The text has 520 - 2 * (6 + 18) = 472 units. If Spare gives 156, each side gets 18 + 78
        // = 96, which keeps the text in the middle.
        float inset = HintInset + Spare(hintText, HintWidth - 2 * (HintRim + HintInset)) / 2;
        UIBuild.Stretch(hintText.Rect, inset, inset, 8, 8);
        hintBubble!.Active = true;
        UIBuild.ToFront(hintBubble);
        (hintLookAt, hintWaits, hintWaitsUntil) = (0, false, Time.Real + HintPatience);
        // Placing may switch the bubble off for want of a point, or set it waiting; the pop and
        // the click are then left out.
        PlaceHint();
        if (!hintBubble.Active || hintWaits) return;
        Juice.PopIn(hintBubble, HintPop);
        Voice?.Click();
    }

    /// How much narrower a text may be set so that its lines come out about equally long, with no lonely word on the last.
    static float Spare(Label label, float room)
    {
        var (wide, high) = (label.Preferred(label.Text).X, label.Preferred(label.Text, room).Y);
        if (wide <= room) return 0;
        // Starts from equal lines and widens by 16 until the text is no higher than at full width.
        // A text 600 wide in a room of 472 needs two lines, so it starts at 300; if 316 is enough,
        // 156 are spare.
        float even = wide / MathF.Ceiling(wide / room);
        while (even < room && label.Preferred(label.Text, even).Y > high) even += EvenStep;
        // The last step can pass the room, hence the floor of 0.
        return MathF.Max(0, room - even);
    }

    public void HideHint()
    {
        if (HintShowing) LeaveHint(hintBubble!);
        hintAnchor = null;
    }

    void LeaveHint(RectNode bubble)
    {
        // Makes HintShowing false at once, so the shrinking bubble is neither moved nor told to
        // leave again.
        hintLeaves = true;
        bubble.StopTweens();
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
        if (hintAnchor?.Invoke() is not { } point || !root.FromScreen(point, out var local))
        {
            // Once switched off here it is no longer ticked, so it does not come back with its
            // point; ShowHint has to be called again.
            bubble.Active = false;
            return;
        }
        var (area, size) = (root.Area, bubble.Area);
        float half = size.Width / 2, aim = local.X - area.X, foot = local.Y - area.Y;
        // Both are heights of the bubble's lower edge. With foot 600, lift 40, size 120 and an
        // area 1080 high, above is 640 and under is 410.
        float above = MathF.Min(foot + hintLift, area.Height - size.Height - HintEdge), under = foot - hintLift - HintFoot - size.Height;
        if (Time.Real >= hintLookAt)
        {
            bool fresh = hintLookAt == 0;
            hintLookAt = Time.Real + HintLook;
            if (fresh) (hintAside, hintAsideSpeed) = (0, 0);
            // A place that is still free is kept even when a better one opens up, so the bubble
            // does not hop about.
            if (fresh || hintWaits || OnFace(Box(hintAsideTo, hintUnder))) FindFreePlace();
            // A new bubble starts at its place; only later changes slide.
            if (fresh) hintAside = hintAsideTo;
        }
        hintAside = Maths.Damp(hintAside, hintAsideTo, ref hintAsideSpeed, HintSlide, Time.RealDelta);
        float x = MiddleAt(hintAside);
        bubble.Anchored = new(x, (hintUnder ? under : above) + HintBob * MathF.Sin(3 * Time.Real));
        // The tail makes up for the shift, so it still points at the aim unless the bubble is held
        // too far off by the screen's edge.
        MoveTail(hintTail!, Math.Clamp(aim - x, 30 - half, half - 30));

        // With half = 260 a full shift is 220, just inside the 230 that the tail can travel.
        float MiddleAt(float aside) => MathF.Max(half + HintEdge, MathF.Min(aim + aside * (half - 2 * HintEdge), area.Width - half - HintEdge));

        Area Box(float aside, bool hangs) => new(MiddleAt(aside) - half, hangs ? under : above, size.Width, size.Height);

        void FindFreePlace()
        {
            foreach (var (aside, hangs) in hintPlaces)
            {
                if (hangs && under < HintFloor || OnFace(Box(aside, hangs))) continue;
                hintAsideTo = aside;
                HangHint(hangs);
                HoldHint(false);
                return;
            }
            hintAsideTo = 0;
            HangHint(false);
            // After four seconds without a free place it shows above its point anyway, in front of
            // the faces.
            HoldHint(Time.Real < hintWaitsUntil);
        }
    }

    /// Where it may stand, the best first: how far to the side, and whether it hangs below.
    static readonly (float Aside, bool Hangs)[] hintPlaces = [(0, false), (-1, false), (1, false), (0, true), (-1, true), (1, true)];

    /// Under what it speaks of, with its tail up, when a face is in the way above.
    void HangHint(bool hangs)
    {
        // Needed for more than speed: the tail's offset is negated below, so a second run for the
        // same side would turn it wrong.
        if (hangs == hintUnder) return;
        hintUnder = hangs;
        var tail = hintTail!;
        tail.AnchorMin = tail.AnchorMax = new(0.5f, hangs ? 1 : 0);
        tail.Anchored = tail.Anchored with { Y = -tail.Anchored.Y };
        tail.Scale = new(1, hangs ? -1 : 1, 1);
        Juice.PopIn(hintBubble!, HintPop);
    }

    /// Faces all around: it waits a moment for one to move on.
    void HoldHint(bool waits)
    {
        // One look's length is added per look, so waiting does not use up the time for reading.
        if (waits) hintUntil += HintLook;
        if (waits == hintWaits) return;
        hintWaits = waits;
        hintBubble!.StopTweens();
        // Shrunk to nothing but left active, since TickHint passes over an inactive bubble and the
        // wait would never end.
        if (waits) hintBubble!.Scale = default;
        else Juice.PopIn(hintBubble!, HintPop);
    }

    /// `box`: from the lower left corner of the safe area.
    bool OnFace(Area box)
    {
        var corner = new Vector2(root.Area.X, root.Area.Y);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Walker.Alive || body.Node.Position.Z > FaceIndoors) continue;
            var face = body.Node.Position + new Vector3(0, FaceHeight, 0);
            if (director.ScreenPoint(face) is not { } middle || director.ScreenPoint(face + new Vector3(0, FaceHalf, 0)) is not { } top) continue;
            if (!root.FromScreen(middle, out var at) || !root.FromScreen(top, out var rim)) continue;
            // The distance on screen from the middle of the face to its top serves as half the
            // side of a square, so nearer people block more room.
            float reach = rim.Y - at.Y;
            at -= corner;
            if (at.X + reach > box.X && at.X - reach < box.Max.X && at.Y + reach > box.Y && at.Y - reach < box.Max.Y) return true;
        }
        return false;
    }

    static void MoveTail(RectNode tail, float x)
    {
        var place = tail.Anchored with { X = x };
        if (Apart(tail.Anchored, place)) tail.Anchored = place;
    }

    void BuildHint()
    {
        hintBubble = UIBuild.Anchor(UIBuild.Rect("Hint", root), default, default, new(HintWidth, 120));
        hintBubble.Pivot = new(0.5f, 0);
        var tail = Square("Tail", hintBubble, Palette.Coral);
        hintTail = UIBuild.Anchor(tail.Rect, new(0.5f, 0), new(0, -14), new(30));
        hintTail.Pivot = Middle;
        var edge = UIBuild.Panel("Edge", hintBubble, Palette.Coral, raycast: false);
        UIBuild.Stretch(edge.Rect);
        var face = UIBuild.Panel("Face", hintBubble, Palette.Cream, raycast: false);
        UIBuild.Stretch(face.Rect, HintRim, HintRim, HintRim, HintRim);
        if (UIKit.Skin(edge, "bubble") && UIKit.Skin(tail, "bubble_tail"))
        {
            (edge.Color, tail.Color, face.Color) = (White, White, Clear);
            (hintTail.Pivot, hintTail.SizeDelta, hintTail.Anchored) = (new(0.2f, 1), new(40, 36), new(0, 6));
            // The drawn tail has to lie over the bubble's edge; the plain one stays behind it as a
            // square turned by 45 degrees.
            UIBuild.ToFront(hintTail);
        }
        else hintTail.LocalRotation = Maths.Euler(0, 0, 45);

        hintText = UIBuild.Text("Text", face.Node, "", 32, Palette.Ink);
        hintText.Wrap = Wrap.Normal;
        (hintText.MinSize, hintText.MaxSize, hintText.AutoSize) = (24, 32, true);
        UIBuild.OwnCanvas(hintBubble, clicks: false);
        hintBubble.Active = false;
    }
}
