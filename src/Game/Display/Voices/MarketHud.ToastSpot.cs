namespace Pennyway;

/// Finds the toast a place clear of the controls at its edge of the screen.
/// Below, a block is a control's rectangle in the safe area: x from its middle, y from its lower edge.
partial class MarketHud
{
    const float ToastFoot = 34, ToastHighFoot = 24;                       // to the lower edge, and to the upper one when it hangs there
    const float ToastOnCard = 10;                                         // to the lower edge, over the rim of the largest cards
    const float ToastGap = 14;                                            // beyond a control that it moves past
    const float ToastPadX = 60, ToastNarrowest = 460;
    const float ToastSide = 24, ToastReach = 217.2f;                      // room left at the sides; how far from the edge side controls count
    const float ToastUnderTitle = 296;                                    // from the top, while the title screen shows
    const float ToastEvery = 0.25f;                                       // seconds between two looks at a layout that stays the same
    const int ToastPasses = 6;

    readonly List<Area> toastBlocks = new(48);
    int toastSpotKey;
    float toastSpotAt;
    bool toastSpotFailed;

    public void PlaceToast() => SpotToast(now: false);

    void SpotToast(bool now)
    {
        try { SpotToastNow(now); }
        catch (Exception fault)
        {
            if (toastSpotFailed) return;
            toastSpotFailed = true;
            Device.Log($"[Toast] its place could not be worked out, it stays where it is: {fault}", fault);
        }
    }

    void SpotToastNow(bool now)
    {
        if (!toast.Alive || !root.Alive) return;
        var view = layer is { Alive: true, Active: true } ? layer : null;
        int key = SpotKey(view);
        if (!now && key == toastSpotKey && Time.Real - toastSpotAt < ToastEvery) return;
        (toastSpotKey, toastSpotAt) = (key, Time.Real);

        var area = root.Area;
        if (area.Width <= 1 || area.Height <= 1) return;
        if (OverCard())
        {
            Spot(new(0.5f, 0), ToastOnCard, MathF.Min(area.Width - 200, ToastWidest), now);
            return;
        }
        if (MenuDressing.Showing || mode == MarketMode.Idle && view == null)
        {
            Spot(new(0.5f, 1), -ToastUnderTitle, MathF.Min(area.Width - 200, ToastWidest), now);
            return;
        }

        bool high = mode is MarketMode.Shelf or MarketMode.Till;
        Blocks(view, area, high);
        float foot = high ? ToastHighFoot : ToastFoot;
        float room = SideRoom(area, foot);
        Spot(new(0.5f, high ? 1 : 0), 0, MathF.Min(room - ToastPadX, ToastWidest), now);

        var size = toastBack!.Area;
        foot = Math.Clamp(Past(foot, size.Width, size.Height), 8, MathF.Max(8, area.Height - size.Height - 8));
        var place = new Vector2(0, high ? -foot : foot);
        var there = toastBack.Anchored;
        if (MathF.Abs(there.Y - place.Y) > 1 || MathF.Abs(there.X) > 0.5f) toastBack.Anchored = place;
    }

    /// An open card covers the shop's display, so the pill comes before it: what it says is mostly about the card.
    bool OverCard()
    {
        bool card = modal.Alive && modal != slipSheet && !MenuDressing.Showing;         // nothing comes before the receipt
        var parent = card ? screen : root;
        if (toastBack!.Parent != parent) toastBack.Attach(parent);
        if (card) UIBuild.ToFront(toastBack);
        return card;
    }

    /// How wide the pill may be between the controls at its sides.
    float SideRoom(Area area, float foot)
    {
        float right = area.Width / 2 - ToastSide, left = -right;
        foreach (var block in toastBlocks)
        {
            if (block.Y > ToastReach || block.Y + block.Height < foot) continue;
            if (block.X + block.Width <= 0) left = MathF.Max(left, block.X + block.Width);
            else if (block.X >= 0) right = MathF.Min(right, block.X);
        }
        float room = 2 * MathF.Min(right, -left) - 2 * ToastSide;
        return room < ToastNarrowest ? area.Width - 4 * ToastSide : room;
    }

    /// Moves away from the edge until no control is in the way.
    float Past(float foot, float width, float height)
    {
        for (int pass = 0; pass < ToastPasses; pass++)
        {
            bool moved = false;
            foreach (var block in toastBlocks)
            {
                if (block.X + block.Width < -12 - width / 2 || block.X > width / 2 + 12) continue;
                if (block.Y + block.Height <= foot || block.Y >= foot + height) continue;
                foot = block.Y + block.Height + ToastGap;
                moved = true;
            }
            if (!moved) break;
        }
        return foot;
    }

    void Spot(Vector2 anchor, float y, float width, bool now)
    {
        var pill = toastBack!;
        if (Apart(pill.AnchorMin, anchor) || Apart(pill.AnchorMax, anchor) || Apart(pill.Pivot, anchor)) pill.AnchorMin = pill.AnchorMax = pill.Pivot = anchor;
        bool wider = toastPill.Alive && MathF.Abs(toastPill.MaxWidth - MathF.Max(width, 80)) >= 0.5f;
        if (wider) toastPill!.SetMaxWidth(width);
        if (now || wider) Layout.Now(pill);
        if (y != 0 && MathF.Abs(pill.Anchored.Y - y) > 0.5f) pill.Anchored = new(0, y);
    }

    /// The controls near the pill's edge, measured from that edge.
    void Blocks(RectNode? view, Area area, bool high)
    {
        toastBlocks.Clear();
        if (view.Alive)
            foreach (var child in view.Children)
            {
                if (child is not RectNode piece || !piece.Active || piece.Get<CanvasGroup>() is { Alpha: 0 }) continue;
                var block = InSafeArea(piece, area);
                if (homes.TryGetValue(piece, out var rest))
                {
                    var away = (rest - piece.Anchored) * view.Scale.Y;
                    block = block with { X = block.X + away.X, Y = block.Y + away.Y };
                }
                if (block.Width >= 2 && block.Height >= 2 && block.Height <= area.Height / 2) AddBlock(block, area.Height, high);
            }
        if (coach is { Alive: true, Active: true }) AddBlock(InSafeArea(coach, area), area.Height, high);
    }

    void AddBlock(Area block, float height, bool high)
    {
        float top = block.Y + block.Height;
        if (high ? top < 0.55f * height : block.Y > 0.45f * height) return;
        toastBlocks.Add(high ? block with { Y = height - top } : block);
    }

    Area InSafeArea(RectNode piece, Area area)
    {
        Span<Vector3> four = stackalloc Vector3[4];
        piece.Corners(four);
        root.FromScreen(new(four[0].X, four[0].Y), out var a);
        root.FromScreen(new(four[2].X, four[2].Y), out var b);
        var (low, high) = (Vector2.Min(a, b), Vector2.Max(a, b));
        return new(low.X - area.Center.X, low.Y - area.Y, high.X - low.X, high.Y - low.Y);
    }

    /// Changes with everything the place depends on.
    int SpotKey(RectNode? view)
    {
        var area = root.Area;
        var key = new HashCode();
        key.Add((int)mode);
        key.Add(MenuDressing.Showing);
        key.Add(modal.Alive);
        key.Add(dockShown);
        key.Add((int)area.Width);
        key.Add((int)area.Height);
        if (view.Alive)
        {
            key.Add(view.GetHashCode());
            int i = 0;
            foreach (var child in view.Children)
            {
                i++;
                if (child.Active) key.Add(i);
            }
        }
        if (coach is { Alive: true, Active: true })
        {
            key.Add((int)coach.Anchored.Y);
            key.Add((int)coach.SizeDelta.X);
            key.Add(coach.AnchorMin.GetHashCode());
        }
        return key.ToHashCode();
    }

    static bool Apart(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) >= 1e-10f;
}
