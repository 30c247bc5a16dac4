using static Pennyway.CardKit;

namespace Pennyway;

/// A speech bubble that follows what it speaks of.
public sealed partial class HintBubble(MarketDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f, LeaveSeconds = 0.14f, Bob = 8, Edge = 20;
    const float Width = 490, Narrow = 200, Low = 98, Rim = 6, Inset = 16, TextSize = 31;
    const float LookEvery = 0.5f, Patience = 4, SlideSeconds = 0.12f;     // between two looks for a better place, of waiting for faces to move on, to slide
    const float Foot = 30, TailAside = 8;                                 // room for the tail
    const float Thing = 50;                                               // canvas units that a thing in the shop reaches down from the place that was named
    const float UnderRow = 240;                                           // canvas units from the top: what hangs there is spoken of from below
    const float StripEdge = 130, PastStrip = 92;                          // canvas units: the buttons along the screen's sides, and how far it stands from their middle
    const float Worth = 0.3f;                                             // of a face: less is no reason to move

    /// Where it stands from what it speaks of.
    enum Side { Above, Below, Right, Left }

    /// From the best on: the side, and how far aside along it in half widths or heights.
    static readonly (Side Side, float Aside)[] spots =
    [
        (Side.Above, 0), (Side.Above, -1), (Side.Above, 1), (Side.Below, 0), (Side.Below, -1), (Side.Below, 1),
        (Side.Right, 0), (Side.Left, 0), (Side.Right, -0.6f), (Side.Left, -0.6f), (Side.Right, 0.6f), (Side.Left, 0.6f),
    ];

    readonly FacesInView faces = new(shop);
    RectNode? bubble, tail;
    Label? label;
    Func<Vector2?>? aim;
    float tailRest, tailTurn;                                             // its place and turn below the bubble
    float until, above, lookAt, aside, asideSpeed;
    int spot;
    float waitsUntil;
    bool waits;                                                           // out of sight
    Side stands;
    bool leaves;
    MarketMode mode;                                                      // in which it was told

    public bool Showing => bubble is { Alive: true, Active: true } && !leaves;

    /// `anchor` is asked each frame for the screen point that the bubble points at; when it has none, the bubble goes.
    public void Show(string text, Func<Vector2?> anchor, float seconds, float lift)
    {
        if (!bubble.Alive) Build();
        (aim, until, above, mode) = (anchor, Time.Real + seconds, lift, Shop.Mode);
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
        if (Time.Real > until || Hud.ModalOpen || Shop.Mode != mode || !Hud.Root.ActiveInTree) Hide();
        else Place();
    }

    void Place()
    {
        if (aim?.Invoke() is not { } point || !Hud.Root.FromScreen(point, out var local))
        {
            bubble!.Active = false;
            return;
        }
        var about = local - new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y);
        if (Time.Real >= lookAt) FindSpot(about, point, fresh: lookAt == 0);
        aside = Maths.Damp(aside, spots[spot].Aside, ref asideSpeed, SlideSeconds, Time.RealDelta);
        var box = At(spots[spot].Side, aside, about);
        bubble!.Anchored = new(box.Center.X, box.Y + Bob * MathF.Sin(3 * Time.Real));
        var half = box.Size / 2 - new Vector2(30);
        if (stands <= Side.Below) MoveTail(tail!, Math.Clamp(about.X - box.Center.X, -half.X, half.X));
        else tail!.Anchored = tail.Anchored with { Y = Math.Clamp(about.Y - box.Center.Y, -half.Y, half.Y) + (stands == Side.Right ? TailAside : -TailAside) };
    }

    /// Inside the screen as far as it goes. From the lower left corner of the safe area.
    Area At(Side side, float along, Vector2 about)
    {
        var (area, size) = (Hud.Root.Area, bubble!.Area.Size);
        float beside = MathF.Min(above + Foot / 2, PastStrip);
        var corner = side switch
        {
            Side.Above => new Vector2(about.X + along * (size.X / 2 - 2 * Edge) - size.X / 2, about.Y + above),
            Side.Below => new Vector2(about.X + along * (size.X / 2 - 2 * Edge) - size.X / 2, about.Y - above - Foot - (above < PastStrip ? Thing : 0) - size.Y),
            Side.Right => new Vector2(about.X + beside, about.Y + (along - 1) * size.Y / 2),
            _ => new Vector2(about.X - beside - size.X, about.Y + (along - 1) * size.Y / 2),
        };
        var most = Vector2.Max(new(Edge), area.Size - size - new Vector2(Edge));
        corner = Vector2.Clamp(corner, new(Edge), most);
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    /// The place that hides least: no button, nor what it speaks of, and nobody's face.
    void FindSpot(Vector2 about, Vector2 point, bool fresh)
    {
        lookAt = Time.Real + LookEvery;
        faces.Look();
        bool atStrip = about.Y < Hud.Root.Area.Height - UnderRow && (about.X < StripEdge || about.X > Hud.Root.Area.Width - StripEdge);
        int best = 0;
        float least = float.MaxValue, here = float.MaxValue;
        for (int i = 0; i < spots.Length; i++)
        {
            var box = At(spots[i].Side, spots[i].Aside, about);
            float hides = 0.02f * i + (atStrip && spots[i].Side <= Side.Below ? 0.5f : 0) + (box.Contains(about) || OverControls(box, point) ? 100 : faces.Under(box) + (OverOrder(box) ? 1 : 0));
            if (i == spot) here = hides;
            if (hides >= least) continue;
            (best, least) = (i, hides);
        }
        if (fresh || here > least + Worth) spot = best;
        if (fresh) (aside, asideSpeed) = (spots[spot].Aside, 0);
        Stand(spots[spot].Side);
        Hold(least >= 1 && Time.Real < waitsUntil);
    }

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

    /// The café's machine while somebody waits for it, or the picture of what they wait for.
    bool OverOrder(Area box)
    {
        return Shop.Cafe is { Bar: { Alive: true, Waiting: not null } bar } && (Over(bar.MachineTop - new Vector3(0, FacesInView.Half, 0)) || bar.Order is { } order && Over(order));

        bool Over(Vector3 thing) => Shop.ScreenPoint(thing) is { } screen && Hud.Root.FromScreen(screen, out var there)
            && new Area(box.X - Thing, box.Y - Thing, box.Width + 2 * Thing, box.Height + 2 * Thing).Contains(there - new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y));
    }

    /// Buttons, but for the one that it speaks of, and what is said meanwhile. `box`: from the lower left corner of the safe area.
    bool OverControls(Area box, Vector2 about)
    {
        if (Hud.Toasts.Shown is { } toast && Over(ScreenRect(toast)) || Shop.Tills?.Purse?.Rect is { Alive: true } purse && Over(ScreenRect(purse))) return true;
        if (Hud.Layer is not { } layer) return false;
        foreach (var child in layer.Children)
            if (child is RectNode { Active: true } piece && ScreenRect(piece) is var there && !there.Contains(about) && there.Width <= Screen.Width / 2 && Over(there)) return true;
        return false;

        bool Over(Area there)
        {
            if (!Hud.Root.FromScreen(there.Min, out var low) || !Hud.Root.FromScreen(there.Max, out var high)) return false;
            var corner = new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y);
            return box.X < high.X - corner.X && box.Max.X > low.X - corner.X && box.Y < high.Y - corner.Y && box.Max.Y > low.Y - corner.Y;
        }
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
