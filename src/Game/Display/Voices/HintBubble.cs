using static Pennyway.CardKit;

namespace Pennyway;

/// A speech bubble that follows what it speaks of.
public sealed partial class HintBubble(MarketDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f, LeaveSeconds = 0.14f, Bob = 8, Edge = 20;
    const float Width = 450, Low = 98, Rim = 6, Inset = 16, TextSize = 28;
    const float LookEvery = 0.5f, Patience = 4, SlideSeconds = 0.12f;     // between two looks for faces, of waiting for them, to slide
    const float Squeeze = 40;                                             // canvas units that it may come closer at the screen's top
    const float Foot = 30, Floor = 190;                                   // room for the tail; above the controls
    const float FaceHeight = 1, FaceHalf = 0.27f, FaceIndoors = -0.2f;    // metres

    RectNode? bubble, tail;
    Label? label;
    Func<Vector2?>? aim;
    float until, above, lookAt, aside, asideTo, asideSpeed;
    float waitsUntil;
    bool waits;                                                           // out of sight
    bool hangs;                                                           // below what it speaks of
    bool leaves;

    public bool Showing => bubble is { Alive: true, Active: true } && !leaves;

    /// `anchor` is asked each frame for the screen point that the bubble points at; when it has none, the bubble goes.
    public void Show(string text, Func<Vector2?> anchor, float seconds, float lift)
    {
        if (!bubble.Alive) Build();
        (aim, until, above) = (anchor, Time.Real + seconds, lift);
        label!.Text = text;
        label.Size = TextSize;
        float room = Width - 2 * (Rim + Inset), loose = Loose(label, room), inset = Inset + loose / 2;
        bubble!.SizeDelta = new(Width, MathF.Max(Low, label.Preferred(text, room - loose).Y + 2 * (Rim + 10)));
        UIBuild.Stretch(label.Rect, inset, inset, 8, 8);
        bubble.Active = true;
        UIBuild.ToFront(bubble);
        (lookAt, waits, waitsUntil) = (0, false, Time.Real + Patience);
        Place();
        if (!bubble.Active || waits) return;
        Juice.PopIn(bubble, PopSeconds);
        Hud.Voice?.Click();
    }

    public void Hide()
    {
        if (Showing) Leave(bubble!);
        aim = null;
    }

    void Leave(RectNode bubble)
    {
        leaves = true;
        bubble.StopTweens();
        bubble.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack).Real().With(bubble).OnDone(() => bubble.Active = false).OnKill(() => leaves = false);
    }

    public void Step()
    {
        if (!Showing) return;
        if (Time.Real > until || Hud.ModalOpen || Hud.Mode != MarketMode.Roam || !Hud.Root.ActiveInTree) Hide();
        else Place();
    }

    void Place()
    {
        if (aim?.Invoke() is not { } point || !Hud.Root.FromScreen(point, out var local))
        {
            bubble!.Active = false;
            return;
        }
        var (area, size) = (Hud.Root.Area, bubble!.Area);
        float half = size.Width / 2, x = local.X - area.X, foot = local.Y - area.Y;
        float high = MathF.Min(foot + above, area.Height - size.Height - Edge), low = foot - above - Foot - size.Height;
        bool atTop = foot + above > area.Height - size.Height - Edge + Squeeze;                  // over it the bubble would cover it
        if (Time.Real >= lookAt)
        {
            bool fresh = lookAt == 0;
            lookAt = Time.Real + LookEvery;
            if (fresh) (aside, asideSpeed) = (0, 0);
            if (fresh || waits || OnFace(Box(asideTo, hangs))) FindFreePlace();
            if (fresh) aside = asideTo;
        }
        aside = Maths.Damp(aside, asideTo, ref asideSpeed, SlideSeconds, Time.RealDelta);
        float middle = MiddleAt(aside);
        bubble.Anchored = new(middle, (hangs ? low : high) + Bob * MathF.Sin(3 * Time.Real));
        MoveTail(tail!, Math.Clamp(x - middle, 30 - half, half - 30));

        float MiddleAt(float share) => MathF.Max(half + Edge, MathF.Min(x + share * (half - 2 * Edge), area.Width - half - Edge));

        Area Box(float share, bool below) => new(MiddleAt(share) - half, below ? low : high, size.Width, size.Height);

        void FindFreePlace()
        {
            foreach (var (share, below) in places)
            {
                if ((below ? low < Floor : atTop) || OnFace(Box(share, below))) continue;
                asideTo = share;
                Hang(below);
                Hold(false);
                return;
            }
            asideTo = 0;
            Hang(atTop);
            Hold(Time.Real < waitsUntil);
        }
    }

    /// Where it may stand, the best first: how far to the side, and whether it hangs below.
    static readonly (float Aside, bool Hangs)[] places = [(0, false), (-1, false), (1, false), (0, true), (-1, true), (1, true)];

    /// Under what it speaks of, with its tail up, when a face is in the way above.
    void Hang(bool below)
    {
        if (below == hangs) return;
        hangs = below;
        tail!.AnchorMin = tail.AnchorMax = new(0.5f, hangs ? 1 : 0);
        tail.Anchored = tail.Anchored with { Y = -tail.Anchored.Y };
        tail.Scale = new(1, hangs ? -1 : 1, 1);
        Juice.PopIn(bubble!, PopSeconds);
    }

    /// Faces all around: it waits a moment for one to move on.
    void Hold(bool longer)
    {
        if (longer) until += LookEvery;
        if (longer == waits) return;
        waits = longer;
        bubble!.StopTweens();
        if (waits) bubble!.Scale = default;
        else Juice.PopIn(bubble!, PopSeconds);
    }

    /// `box`: from the lower left corner of the safe area.
    bool OnFace(Area box)
    {
        var corner = new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Walker.Alive || body.Node.Position.Z > FaceIndoors) continue;
            var face = body.Node.Position + new Vector3(0, FaceHeight, 0);
            if (Shop.ScreenPoint(face) is not { } middle || Shop.ScreenPoint(face + new Vector3(0, FaceHalf, 0)) is not { } top) continue;
            if (!Hud.Root.FromScreen(middle, out var at) || !Hud.Root.FromScreen(top, out var rim)) continue;
            float reach = rim.Y - at.Y;
            at -= corner;
            if (at.X + reach > box.X && at.X - reach < box.Max.X && at.Y + reach > box.Y && at.Y - reach < box.Max.Y) return true;
        }
        return false;
    }

    void Build()
    {
        bubble = UIBuild.Anchor(UIBuild.Rect("Hint", Hud.Root), default, default, new(Width, Low));
        bubble.Pivot = new(0.5f, 0);
        var point = Square("Tail", bubble, Palette.Coral);
        tail = UIBuild.Anchor(point.Rect, new(0.5f, 0), new(0, -14), new(30));
        tail.Pivot = Middle;
        var edge = UIBuild.Panel("Edge", bubble, Palette.Coral, raycast: false);
        UIBuild.Stretch(edge.Rect);
        var face = UIBuild.Panel("Face", bubble, Palette.Cream, raycast: false);
        UIBuild.Stretch(face.Rect, Rim, Rim, Rim, Rim);
        if (UIKit.Skin(edge, "bubble") && UIKit.Skin(point, "bubble_tail"))
        {
            (edge.Color, point.Color, face.Color) = (White, White, Clear);
            (tail.Pivot, tail.SizeDelta, tail.Anchored) = (new(0.2f, 1), new(40, 36), new(0, 6));
            UIBuild.ToFront(tail);
        }
        else tail.LocalRotation = Maths.Euler(0, 0, 45);

        label = UIBuild.Text("Text", face.Node, "", TextSize, Palette.Ink);
        label.Wrap = Wrap.Normal;
        UIBuild.OwnCanvas(bubble, clicks: false);
        bubble.Active = false;
    }
}
