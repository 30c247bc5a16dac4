using static Pennyway.CardKit;

namespace Pennyway;

// Finds the toast a place clear of the controls at its edge of the screen.
// Below, a block is a control's rectangle in the safe area: x from its middle, y from its lower edge.
partial class Toasts
{
    const float LowFoot = 34;                                             // canvas units to the lower edge
    const float HighFoot = 24;                                            // canvas units to the upper edge when it hangs there
    const float OnCardTop = 2;                                            // canvas units to the upper edge while a card is open
    const float UnderTitle = 296;                                         // canvas units to the upper edge while the title screen shows
    const float ControlGap = 10;                                          // canvas units beyond a control that it moves past
    const float TextPadding = 60;                                         // canvas units beside the text, both together
    const float Narrowest = 460;                                          // canvas units
    const float SideMargin = 24;                                          // canvas units left free at the sides
    const float LineHeight = 56;                                          // canvas units, how high one line is
    const float TwoLinesHeight = 116;                                     // canvas units, how high two lines are
    const float LookEvery = 0.25f;                                        // seconds between two looks at a layout that stays the same
    const int MostPasses = 6;                                             // past controls that it would lie on

    readonly List<Area> blocks = new(48);
    int spotKey;
    float spotAt;
    bool spotFailed;

    void FindSpot(bool now)
    {
        try { FindSpotNow(now); }
        catch (Exception fault)
        {
            if (spotFailed) return;
            spotFailed = true;
            Device.Log($"[Toast] its place could not be worked out, it stays where it is: {fault}", fault);
        }
    }

    void FindSpotNow(bool now)
    {
        if (!label.Alive || !Hud.Root.Alive) return;
        var view = Hud.Layer;
        int key = SpotKey(view);
        if (!now && key == spotKey && Time.Real - spotAt < LookEvery) return;
        (spotKey, spotAt) = (key, Time.Real);

        var area = Hud.Root.Area;
        if (area.Width <= 1 || area.Height <= 1) return;
        if (OverCard())
        {
            Spot(new(BesideCard, 1), -OnCardTop, area.Width - 120, now);  // one line, clear of the largest card
            return;
        }
        if (MenuDressing.Showing || Shop.Mode == ShopMode.Idle && view == null)
        {
            Spot(new(0.5f, 1), -UnderTitle, MathF.Min(area.Width - 200, WidestText), now);
            return;
        }

        var high = HangsHigh;
        Blocks(view, area, high);
        float foot = high ? HighFoot : LowFoot;
        float room = SideRoom(area, PastFaces(foot, Narrowest, LineHeight));
        Spot(new(0.5f, high ? 1 : 0), 0, MathF.Min(room - TextPadding, WidestText), now);

        var size = pill!.Area;
        foot = Math.Clamp(PastFaces(foot, size.Width, size.Height), 8, MathF.Max(8, area.Height - size.Height - 8));
        var place = new Vector2(0, high ? -foot : foot);
        var there = pill.Anchored;
        if (MathF.Abs(there.Y - place.Y) > 1 || MathF.Abs(there.X) > 0.5f) pill.Anchored = place;
    }

    // In the free view people, and what they came for, stand below.
    bool HangsHigh => Shop.Mode == ShopMode.Roam ? !Hud.Coaching : Shop.Modes.ToastsHigh;

    // An open card covers the shop's display, so the pill comes before it: what it says is mostly about the card.
    bool OverCard()
    {
        bool card = Hud.ModalOpen && !Hud.ReceiptOpen && !MenuDressing.Showing; // nothing comes before the receipt
        var parent = card ? Hud.Board : Hud.Root;
        if (pill!.Parent != parent)
        {
            pill.Attach(parent);
            Dress(card);
        }
        if (card) UIBuild.ToFront(pill);
        return card;
    }

    // Over the screen's middle; over the free part beside a card that leaves the shop in sight, whose cross would lie below the pill.
    float BesideCard
    {
        get
        {
            if (Hud.OpenCard is not { } card || ShopHud.Named(card, "Close") is not { } cross) return 0.5f;
            var end = CardKit.ScreenRect(cross).Max.X / Screen.Width;
            return end < 0.6f ? (1 + end) / 2 : 0.5f;
        }
    }

    // How wide the pill may be between the controls at its sides.
    float SideRoom(Area area, float foot)
    {
        float right = area.Width / 2 - SideMargin, left = -right;
        foreach (var block in blocks)
        {
            if (block.Y > foot + TwoLinesHeight || block.Y + block.Height < foot) continue;
            if (block.X + block.Width <= 0) left = MathF.Max(left, block.X + block.Width);
            else if (block.X >= 0) right = MathF.Min(right, block.X);
        }
        float room = 2 * MathF.Min(right, -left) - 2 * SideMargin;
        return room < Narrowest ? area.Width - 4 * SideMargin : room;
    }

    // Moves away from the edge until no control is in the way.
    float PastFaces(float foot, float width, float height)
    {
        for (int pass = 0; pass < MostPasses; pass++)
        {
            bool moved = false;
            foreach (var block in blocks)
            {
                if (block.X + block.Width < -12 - width / 2 || block.X > width / 2 + 12) continue;
                if (block.Y + block.Height <= foot || block.Y >= foot + height) continue;
                foot = block.Y + block.Height + ControlGap;
                moved = true;
            }
            if (!moved) break;
        }
        return foot;
    }

    void Spot(Vector2 anchor, float y, float width, bool now)
    {
        if (Apart(pill!.AnchorMin, anchor) || Apart(pill.AnchorMax, anchor) || Apart(pill.Pivot, anchor))
            pill.AnchorMin = pill.AnchorMax = pill.Pivot = anchor;
        bool wider = fit.Alive && MathF.Abs(fit.MaxWidth - MathF.Max(width, 80)) >= 0.5f;
        if (wider) fit!.SetMaxWidth(width);
        if (now || wider) Layout.Now(pill);
        if (y != 0 && MathF.Abs(pill.Anchored.Y - y) > 0.5f) pill.Anchored = new(0, y);
    }

    // The controls near the pill's edge, measured from that edge.
    void Blocks(RectNode? view, Area area, bool high)
    {
        blocks.Clear();
        if (view.Alive)
            foreach (var child in view.Children)
            {
                if (child is not RectNode piece || !piece.Active || piece.Get<CanvasGroup>() is { Alpha: 0 }) continue;
                var block = InSafeArea(piece, area);
                var away = (Hud.RestOf(piece) - piece.Anchored) * view.Scale.Y;
                block = block with { X = block.X + away.X, Y = block.Y + away.Y };
                if (block.Width >= 2 && block.Height >= 2 && block.Height <= area.Height / 2) AddBlock(block, area.Height, high);
            }
        for (int i = 0; i < Shop.Book.Chips.Count; i++) AddBlock(InSafeArea(Shop.Book.Chips[i], area), area.Height, high);
        if (Hud.CoachBubble.ShownBubble is { } coach) AddBlock(InSafeArea(coach, area), area.Height, high);
    }

    void AddBlock(Area block, float height, bool high)
    {
        float top = block.Y + block.Height;
        if (high ? top < 0.55f * height : block.Y > 0.45f * height) return;
        blocks.Add(high ? block with { Y = height - top } : block);
    }

    Area InSafeArea(RectNode piece, Area area)
    {
        Span<Vector3> four = stackalloc Vector3[4];
        piece.Corners(four);
        Hud.Root.FromScreen(new(four[0].X, four[0].Y), out var a);
        Hud.Root.FromScreen(new(four[2].X, four[2].Y), out var b);
        var (low, high) = (Vector2.Min(a, b), Vector2.Max(a, b));
        return new(low.X - area.Center.X, low.Y - area.Y, high.X - low.X, high.Y - low.Y);
    }

    // Changes with everything the place depends on.
    int SpotKey(RectNode? view)
    {
        var area = Hud.Root.Area;
        var key = new HashCode();
        key.Add((int)Shop.Mode);
        key.Add(MenuDressing.Showing);
        key.Add(Hud.ModalOpen);
        key.Add(Hud.Docks.ButtonsVersion);
        key.Add(Shop.Book.Chips.Count);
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
        if (Hud.CoachBubble.ShownBubble is { } coach)
        {
            key.Add((int)coach.Anchored.Y);
            key.Add((int)coach.SizeDelta.X);
            key.Add(coach.AnchorMin.GetHashCode());
        }
        return key.ToHashCode();
    }
}
