using static Pennyway.CardKit;

namespace Pennyway;

/// A speech bubble that follows what it speaks of.
public sealed partial class HintBubble(MarketDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f, LeaveSeconds = 0.14f, Bob = 8, Edge = 20;
    const float Width = 450, Narrow = 200, Low = 98, Rim = 6, Inset = 16, TextSize = 28;
    const float LookEvery = 0.5f, Patience = 4, SlideSeconds = 0.12f;     // between two looks for faces, of waiting for them, to slide
    const float Squeeze = 40;                                             // canvas units that it may come closer at the screen's top
    const float Foot = 30, Floor = 190, TailAside = 8;                    // room for the tail; above the controls
    const float StripEdge = 130, PastStrip = 92;                          // canvas units: the buttons along the screen's sides, and how far it stands from their middle
    const float BodyFaces = 2.6f;                                         // half faces from a face's middle down to the knees: nobody is cut in two

    readonly FacesInView faces = new(shop);
    RectNode? bubble, tail;
    Label? label;
    Func<Vector2?>? aim;
    float tailRest, tailTurn;                                             // its place and turn below the bubble
    float until, above, lookAt, aside, asideTo, asideSpeed;
    float waitsUntil;
    bool waits;                                                           // out of sight
    Side stands;
    bool leaves;

    /// Where it stands from what it speaks of.
    enum Side { Above, Below, Right, Left }

    public bool Showing => bubble is { Alive: true, Active: true } && !leaves;

    /// `anchor` is asked each frame for the screen point that the bubble points at; when it has none, the bubble goes.
    public void Show(string text, Func<Vector2?> anchor, float seconds, float lift)
    {
        if (!bubble.Alive) Build();
        (aim, until, above) = (anchor, Time.Real + seconds, lift);
        label!.Text = text;
        label.Size = TextSize;
        const float Room = Width - 2 * (Rim + Inset);
        float wide = MathF.Min(Room - Loose(label, Room), label.Preferred(text).X + 2);
        bubble!.SizeDelta = new(MathF.Max(Narrow, wide + 2 * (Rim + Inset)), MathF.Max(Low, label.Preferred(text, wide).Y + 2 * (Rim + 10)));
        UIBuild.Stretch(label.Rect, Inset, Inset, 8, 8);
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
        if (foot > Floor && (x < StripEdge || x > area.Width - StripEdge))
        {
            Stand(x < StripEdge ? Side.Right : Side.Left);
            Hold(false);
            float centre = x < StripEdge ? x + PastStrip + half : x - PastStrip - half, level = Math.Clamp(foot - size.Height / 2, Edge, area.Height - size.Height - Edge), slid = 0;
            foreach (float share in slides)
            {
                if (OverControls(new(centre - half, level + share * size.Height, size.Width, size.Height), point)) continue;
                slid = share * size.Height;
                break;
            }
            bubble.Anchored = new(centre, level + slid + Bob * MathF.Sin(3 * Time.Real));
            tail!.Anchored = tail.Anchored with { Y = (x < StripEdge ? TailAside : -TailAside) - slid };
            return;
        }
        float high = MathF.Min(foot + above, area.Height - size.Height - Edge), low = foot - above - Foot - size.Height;
        bool atTop = foot + above > area.Height - size.Height - Edge + Squeeze;                  // over it the bubble would cover it
        if (Time.Real >= lookAt)
        {
            bool fresh = lookAt == 0;
            lookAt = Time.Real + LookEvery;
            if (fresh) (aside, asideSpeed) = (0, 0);
            if (fresh || waits || stands > Side.Below || Taken(asideTo, stands)) FindFreePlace();
            if (fresh) aside = asideTo;
        }
        aside = Maths.Damp(aside, asideTo, ref asideSpeed, SlideSeconds, Time.RealDelta);
        float middle = MiddleAt(aside);
        bubble.Anchored = new(middle, (stands == Side.Below ? low : high) + Bob * MathF.Sin(3 * Time.Real));
        MoveTail(tail!, Math.Clamp(x - middle, 30 - half, half - 30));

        float MiddleAt(float share) => MathF.Max(half + Edge, MathF.Min(x + share * (half - 2 * Edge), area.Width - half - Edge));

        bool Taken(float share, Side side, bool wholeBodies = false) => InTheWay(Box(share, side), wholeBodies) || OverControls(Box(share, side), point);

        Area Box(float share, Side side) => new(MiddleAt(share) - half, side == Side.Below ? low : high, size.Width, size.Height);

        void FindFreePlace()
        {
            if (FindPlace(wholeBodies: true) || FindPlace(wholeBodies: false)) return;
            asideTo = 0;
            Stand(atTop ? Side.Below : Side.Above);
            Hold(Time.Real < waitsUntil);
        }

        bool FindPlace(bool wholeBodies)
        {
            foreach (var (share, side) in places)
            {
                if ((side == Side.Below ? low < Floor : atTop) || Taken(share, side, wholeBodies)) continue;
                asideTo = share;
                Stand(side);
                Hold(false);
                return true;
            }
            return false;
        }
    }

    /// Beside a strip: how far up or down other controls push it, in its own heights.
    static readonly float[] slides = [0, -0.3f, 0.3f];

    /// Over or under what it speaks of, the best place first, and how far aside.
    static readonly (float Aside, Side Side)[] places = [(0, Side.Above), (-1, Side.Above), (1, Side.Above), (0, Side.Below), (-1, Side.Below), (1, Side.Below)];

    /// With its tail towards what it speaks of.
    void Stand(Side side)
    {
        if (side == stands) return;
        stands = side;
        tail!.AnchorMin = tail.AnchorMax = side switch { Side.Above => new(0.5f, 0), Side.Below => new(0.5f, 1), Side.Right => new(0, 0.5f), _ => new(1, 0.5f) };
        tail.Anchored = side switch { Side.Above => new(0, tailRest), Side.Below => new(0, -tailRest), Side.Right => new(tailRest, TailAside), _ => new(-tailRest, -TailAside) };
        tail.Scale = new(1, side == Side.Below ? -1 : 1, 1);
        tail.LocalRotation = Maths.Euler(0, 0, tailTurn + side switch { Side.Right => -90, Side.Left => 90, _ => 0 });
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

    /// Somebody, or the café's machine while somebody waits for it. `box`: from the lower left corner of the safe area.
    bool InTheWay(Area box, bool wholeBodies = false)
    {
        var corner = new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y);
        if (Shop.Cafe is { Bar: { Alive: true, Waiting: not null } bar } && Shop.ScreenPoint(bar.MachineTop - new Vector3(0, FacesInView.Half, 0)) is { } machine && Hud.Root.FromScreen(machine, out var there) && box.Contains(there - corner)) return true;
        return faces.In(box, wholeBodies ? BodyFaces : 1);
    }

    /// Buttons, but for the one that it speaks of. `box`: from the lower left corner of the safe area.
    bool OverControls(Area box, Vector2 about)
    {
        if (Hud.Layer is not { } layer) return false;
        var corner = new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y);
        foreach (var child in layer.Children)
        {
            if (child is not RectNode { Active: true } piece || ScreenRect(piece) is var there && (there.Contains(about) || there.Width > Screen.Width / 2)) continue;
            if (!Hud.Root.FromScreen(there.Min, out var low) || !Hud.Root.FromScreen(there.Max, out var high)) continue;
            if (box.X < high.X - corner.X && box.Max.X > low.X - corner.X && box.Y < high.Y - corner.Y && box.Max.Y > low.Y - corner.Y) return true;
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
            (edge.Color, point.Color, face.Color) = (Color.White, Color.White, Clear);
            (tail.Pivot, tail.SizeDelta, tail.Anchored) = (new(0.2f, 1), new(40, 36), new(0, 6));
            UIBuild.ToFront(tail);
        }
        else tail.LocalRotation = Maths.Euler(0, 0, tailTurn = 45);
        (stands, tailRest) = (Side.Above, tail.Anchored.Y);

        label = UIBuild.Text("Text", face.Node, "", TextSize, Palette.Ink);
        label.Wrap = Wrap.Normal;
        UIBuild.OwnCanvas(bubble, clicks: false);
        bubble.Active = false;
    }
}
