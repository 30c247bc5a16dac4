using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A speech bubble that follows what it speaks of. A tap puts it away, and means nothing to what lies behind it.</summary>
public sealed class HintBubble(ShopDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f;
    const float LeaveSeconds = 0.14f;
    const float BobHeight = 8;                                            // canvas units, up and down
    const float ScreenMargin = 20;                                        // canvas units from the screen's edge
    const float Width = 490;                                              // canvas units
    const float LeastWidth = 200;                                         // canvas units, at least
    const float LeastHeight = 98;                                         // canvas units high, at least
    const float Rim = 6;                                                  // canvas units
    const float Inset = 16;                                               // canvas units between rim and text
    const float TextSize = 31;
    const float LookEvery = 0.5f;                                         // seconds between two looks for a better place
    const float Patience = 4;                                             // seconds that it waits for faces to move on
    const float SlideSeconds = 0.12f;
    const float TailRoom = 30;                                            // canvas units, room for the tail
    const float TailAside = 8;                                            // canvas units
    const float NodEvery = 2;                                             // seconds, of the button that it speaks of
    const float ThingReach = 50;                                          // canvas units that a thing reaches down from the place named
    const float HandRoom = 80;                                            // canvas units to each side of the pointing hand's way
    const float UnderRow = 240;                                           // canvas units from the top: what hangs there is told from below
    const float StripEdge = 130;                                          // canvas units from the screen's sides: buttons stand there
    const float PastStrip = 92;                                           // canvas units from a side button's middle to the bubble
    const float WorthMoving = 0.3f;                                       // of a face: less is no reason to move
    const float NewsWeight = 10;                                          // faces, that other news and the pointing hand weigh as much as
    const float ButtonWeight = 100;                                       // faces: none is ever covered

    // Where it stands from what it speaks of.
    enum Side { Above, Below, Right, Left }

    // From the best on: the side, and how far aside along it in half widths or heights.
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
    float below;                                                          // canvas units from the place named to a bubble under it
    int spot;
    string? nodding;                                                      // the button that it speaks of
    float nodAt, waitsUntil;
    bool outOfSight;                                                      // whether what it speaks of is out of sight
    bool crowded;                                                         // buttons all around: there is no place for it
    Side stands;
    bool leaves;
    ShopMode mode;                                                        // in which it was told

    public bool Showing => bubble is { Alive: true, Active: true } && !leaves;

    /// <summary>Shows a text in the bubble. `anchor` is asked each frame for the screen point that it points at;
    /// when it has none, the bubble goes. `nods`: a button that does so meanwhile.
    /// False: it isn't said, for there is none, or only buttons around it.</summary>
    public bool Show(string text, Func<Vector2?> anchor, float seconds, float lift, string? nods = null)
    {
        if (!bubble.Alive) Build();
        (aim, until, above, mode) = (anchor, Time.Real + seconds, lift, Shop.Mode);
        (nodding, nodAt) = (nods, Time.Real + NodEvery / 4);
        label!.Text = text;
        label.Size = TextSize;
        const float room = Width - 2 * (Rim + Inset);
        var width = MathF.Min(room - Loose(label, room), label.Preferred(text).X + 2);
        var height = label.Preferred(text, width).Y;
        bubble!.SizeDelta = new(MathF.Max(LeastWidth, width + 2 * (Rim + Inset)), MathF.Max(LeastHeight, height + 2 * (Rim + 10)));
        UIBuild.Stretch(label.Rect, Inset, Inset, 8, 8);
        bubble.Active = true;
        UIBuild.ToFront(bubble);
        (lookAt, outOfSight, crowded, waitsUntil) = (0, false, false, Time.Real + Patience);
        Place();
        if (crowded) bubble.Active = false;
        if (!bubble.Active) return false;
        if (outOfSight) return true;
        Juice.PopIn(bubble, PopSeconds);
        Hud.Voice?.Click();
        return true;
    }

    public void Hide()
    {
        if (Showing) Leave(bubble!);
        aim = null;
    }

    void PutAway()
    {
        Hide();
        Shop.Modes.Touches.IfAlive?.Settle();                             // a double tap ends here too
    }

    void Leave(RectNode bubble)
    {
        leaves = true;
        bubble.StopTweens();
        bubble.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack).Real().With(bubble)
            .OnDone(() => bubble.Active = false)
            .OnKill(() => leaves = false);
    }

    public void Step()
    {
        if (!Showing) return;
        if (Time.Real > until || crowded || Hud.ModalOpen || Shop.Mode != mode || !Hud.Root.ActiveInTree)
        {
            Hide();
            return;
        }
        Place();
        if (nodding == null || Time.Real < nodAt) return;
        nodAt = Time.Real + NodEvery;
        Juice.Squash(Hud.ShownControl(nodding), 0.08f, 0.3f);
    }

    void Place()
    {
        if (aim?.Invoke() is not { } point || !Hud.Root.FromScreen(point, out var local))
        {
            bubble!.Active = false;
            return;
        }
        var about = local - Hud.Root.Area.Min;
        if (Time.Real >= lookAt) FindSpot(about, point, fresh: lookAt == 0);
        aside = Maths.Damp(aside, spots[spot].Aside, ref asideSpeed, SlideSeconds, Time.RealDelta);
        var box = AreaAt(spots[spot].Side, aside, about);
        bubble!.Anchored = new(box.Center.X, box.Y + BobHeight * MathF.Sin(3 * Time.Real));
        var half = box.Size / 2 - new Vector2(30);
        if (stands <= Side.Below)
        {
            MoveTail(tail!, Math.Clamp(about.X - box.Center.X, -half.X, half.X));
            return;
        }
        var up = Math.Clamp(about.Y - box.Center.Y, -half.Y, half.Y);
        tail!.Anchored = tail.Anchored with { Y = up + (stands == Side.Right ? TailAside : -TailAside) };
    }

    // The bubble's place at a side of what it speaks of, inside the screen as far as that goes; from the safe area's lower left corner.
    Area AreaAt(Side side, float along, Vector2 about)
    {
        var (area, size) = (Hud.Root.Area, bubble!.Area.Size);
        var beside = MathF.Min(above + TailRoom / 2, PastStrip);
        var across = about.X + along * (size.X / 2 - 2 * ScreenMargin) - size.X / 2;
        var up = about.Y + (along - 1) * size.Y / 2;
        var corner = side switch
        {
            Side.Above => new Vector2(across, about.Y + above),
            Side.Below => new Vector2(across, about.Y - below - size.Y),
            Side.Right => new Vector2(about.X + beside, up),
            _ => new Vector2(about.X - beside - size.X, up),
        };
        var most = Vector2.Max(new(ScreenMargin), area.Size - size - new Vector2(ScreenMargin));
        corner = Vector2.Clamp(corner, new(ScreenMargin), most);
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    // The place that hides least: no button, nor what it speaks of, and nobody's face.
    void FindSpot(Vector2 about, Vector2 point, bool fresh)
    {
        lookAt = Time.Real + LookEvery;
        below = TailRoom + (above < PastStrip ? above + ThingReach : HalfButton(point));
        faces.Look();
        bool sideways = about.X < StripEdge || about.X > Hud.Root.Area.Width - StripEdge;
        bool atStrip = sideways && about.Y < Hud.Root.Area.Height - UnderRow;
        int best = 0;
        float least = float.MaxValue, here = float.MaxValue;
        for (int i = 0; i < spots.Length; i++)
        {
            var hides = Hides(i, about, point, atStrip);
            if (i == spot) here = hides;
            if (hides >= least) continue;
            (best, least) = (i, hides);
        }
        if (fresh || here > least + WorthMoving) spot = best;
        if (fresh) (aside, asideSpeed) = (spots[spot].Aside, 0);
        StandAt(spots[spot].Side);
        crowded = least >= ButtonWeight;
        Hold(!crowded && least >= 1 && Time.Real < waitsUntil);
    }

    // How much a place would hide; further down the list each has to be a little better.
    float Hides(int place, Vector2 about, Vector2 point, bool atStrip)
    {
        var box = AreaAt(spots[place].Side, spots[place].Aside, about);
        var hides = 0.02f * place;
        if (atStrip && spots[place].Side <= Side.Below) hides += 0.5f;
        if (box.Contains(about) || OverButtons(box, point)) return hides + ButtonWeight;
        if (OverNews(box) || OverHand(box)) hides += NewsWeight;
        return hides + faces.HiddenUnder(box) + (OverOrder(box) ? 1 : 0);
    }

    // Puts the bubble there, with its tail towards what it speaks of.
    void StandAt(Side side)
    {
        if (side == stands) return;
        stands = side;
        var (anchor, place, turn) = side switch
        {
            Side.Above => (BottomMiddle, new Vector2(0, tailRest), 0),
            Side.Below => (TopMiddle, new(0, -tailRest), 0),
            Side.Right => (LeftMiddle, new(tailRest, TailAside), -90),
            _ => (RightMiddle, new(-tailRest, -TailAside), 90),
        };
        tail!.AnchorMin = tail.AnchorMax = anchor;
        tail.Anchored = place;
        tail.Scale = new(1, side == Side.Below ? -1 : 1, 1);
        tail.LocalRotation = Maths.Euler(0, 0, tailTurn + turn);
        Juice.PopIn(bubble!, PopSeconds);
    }

    // Faces all around: it waits a moment for one to move on.
    void Hold(bool longer)
    {
        if (longer) until += LookEvery;
        if (longer == outOfSight) return;
        outOfSight = longer;
        bubble!.StopTweens();
        if (outOfSight) bubble!.Scale = default;
        else Juice.PopIn(bubble!, PopSeconds);
    }

    // Whether the bubble would lie over the café's machine while somebody waits for it, or over the picture of what they wait for.
    bool OverOrder(Area box)
    {
        if (Shop.Cafe is not { Bar: { Alive: true, Waiting: not null } bar }) return false;
        var reach = new Area(box.X - ThingReach, box.Y - ThingReach, box.Width + 2 * ThingReach, box.Height + 2 * ThingReach);
        return Over(bar.MachineTop - new Vector3(0, Grown.HalfHead, 0)) || bar.Order is { } order && Over(order);

        bool Over(Vector3 thing)
        {
            if (Shop.ScreenPoint(thing) is not { } screen || !Hud.Root.FromScreen(screen, out var there)) return false;
            return reach.Contains(there - Hud.Root.Area.Min);
        }
    }

    // Whether the bubble would lie over other news: what is said meanwhile, somebody of the staff who is spoken to, or the purse.
    bool OverNews(Area box) =>
        Hud.Toasts.ShownLine is { } toast && Meets(box, ScreenRect(toast))
        || Hud.Root.Child(StaffBubble.Name) is RectNode { Active: true } staff && Meets(box, ScreenRect(staff))
        || Shop.Tills?.Purse?.Rect is { Alive: true } purse && Meets(box, ScreenRect(purse));

    // Whether the bubble would lie on the way on which the hand shows a drag.
    bool OverHand(Area box)
    {
        if (Hud.HandShows is not var (from, to) || from == to) return false;
        if (!Hud.Root.FromScreen(Vector2.Min(from, to), out var low)) return false;
        if (!Hud.Root.FromScreen(Vector2.Max(from, to), out var high)) return false;
        low -= Hud.Root.Area.Min + new Vector2(HandRoom, HandMotion.Size);
        high += new Vector2(HandRoom, 0) - Hud.Root.Area.Min;
        return box.X < high.X && box.Max.X > low.X && box.Y < high.Y && box.Max.Y > low.Y;
    }

    // Canvas units from the middle of the button that it speaks of down to its edge: what hangs lower seems to be meant else.
    float HalfButton(Vector2 middle)
    {
        if (Hud.Layer is not { } layer || !Hud.Root.FromScreen(middle, out var at)) return above;
        foreach (var child in layer.Children)
        {
            if (child is not RectNode { Active: true } piece) continue;
            var there = ScreenRect(piece);
            if (!there.Contains(middle) || there.Width > Screen.Width / 2) continue;
            if (Hud.Root.FromScreen(there.Min, out var low)) return at.Y - low.Y;
        }
        return above;
    }

    // Whether the bubble would lie over a button, but for the one that it speaks of.
    bool OverButtons(Area box, Vector2 about)
    {
        if (Hud.Layer is not { } layer) return false;
        foreach (var child in layer.Children)
        {
            if (child is not RectNode { Active: true } piece) continue;
            var there = ScreenRect(piece);
            if (!there.Contains(about) && there.Width <= Screen.Width / 2 && Meets(box, there)) return true;
        }
        return false;
    }

    // `box` counts from the lower left corner of the safe area, `there` is on screen.
    bool Meets(Area box, Area there)
    {
        if (!Hud.Root.FromScreen(there.Min, out var low) || !Hud.Root.FromScreen(there.Max, out var high)) return false;
        var corner = Hud.Root.Area.Min;
        return box.X < high.X - corner.X && box.Max.X > low.X - corner.X && box.Y < high.Y - corner.Y && box.Max.Y > low.Y - corner.Y;
    }

    void Build()
    {
        bubble = UIBuild.Anchor(UIBuild.Rect("Hint", Hud.Root), default, default, new(Width, LeastHeight));
        bubble.Pivot = new(0.5f, 0);
        var point = Square("Tail", bubble, Palette.Coral);
        tail = UIBuild.Anchor(point.Rect, new(0.5f, 0), new(0, -14), new(30));
        tail.Pivot = Middle;
        var edge = UIBuild.Panel("Edge", bubble, Palette.Coral);
        UIBuild.Stretch(edge.Rect);
        edge.Node.Add(new Button { Target = edge, Tinted = false, Clicked = PutAway });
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
        UIBuild.OwnCanvas(bubble, clicks: true);
        bubble.Active = false;
    }
}
