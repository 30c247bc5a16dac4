namespace Pennyway.Robot;

// What it does with money that the goal pill has no use for: taller units, other walls and floors, another till, a table in the café.
partial class ShopRobot
{
    enum Luxury { Unit, Walls, Till, Table }

    const int LuxuryEvery = 2;                                            // days
    const int LuxuryTouches = 24;                                         // taps and drags on one

    int luxuryDay, luxuryTouches;
    int paintedDay;                                                       // on which it chose a colour
    Luxury luxury;

    // Goes to buy a luxury before the door opens.
    bool Indulge(ShopDirector shop)
    {
        if (!Grows || luxuryDay == shop.State.Day || shop.State.Day % LuxuryEvery != 0 || shop.Purse.Coins < DeepPocket) return false;
        luxury = WantsTill(shop) ? Luxury.Till : WantsTable(shop) ? Luxury.Table
            : shop.State.Day / LuxuryEvery % 2 == 0 ? Luxury.Unit : Luxury.Walls;
        if (luxury == Luxury.Table && shop.ViewFloor < Cafe.Floor) return Tap("FloorUp");
        luxuryDay = shop.State.Day;
        (luxuryTouches, wish, hiring) = (1, Goal.None, false);
        return Tap("Edit");
    }

    // Goes on in the edit mode; false when it has what it came for.
    bool Refine(ShopDirector shop)
    {
        if (luxuryDay != shop.State.Day || luxuryTouches == 0 || ++luxuryTouches > LuxuryTouches) return false;
        switch (luxury)
        {
            case Luxury.Unit when shop.Grid.Units.Where(unit => unit.Floor == shop.ViewFloor && CanRise(shop, unit))
                .MinBy(shop.Editing.UpgradeCost) is { } unit:
                if (Before(unit.Node.Position + new Vector3(0, UnitMiddle * unit.Kind.Height, UnitFront)) is { } at) hands.Tap(at);
                return true;
            case Luxury.Walls: return Tap("Decor");
            case Luxury.Till when WantsTill(shop): return SetUp(shop, UnitKind.Till);
            case Luxury.Table when shop.ViewFloor == Cafe.Floor && WantsTable(shop):
                (stepsThere, comesDown) = (0, true);
                return SetUp(shop, UnitKind.Seating[0]);
            default: return false;
        }
    }

    static bool WantsTill(ShopDirector shop) =>
        shop.Grid.Tills.Count == 0 && 2 * shop.Purse.Coins > 3 * UnitKind.TillPrice && shop.Progress.IsUnlocked(UnitKind.Till);

    static bool WantsTable(ShopDirector shop) =>
        shop.OpenFloors > Cafe.Floor && CafeTable.All.Count == 0 && shop.Progress.IsUnlocked(UnitKind.Seating[0]);

    // Buys a unit for the first free place in view; false: there is none.
    bool SetUp(ShopDirector shop, UnitKind kind)
    {
        if (shop.NextGoal.FreeSpot(kind) is not { } spot) return false;
        if (Before(spot) is not { } place || Find("Unit_" + kind.Id, "UnitRow") is not { } card) return true;
        hands.Drag(card, place);
        luxuryTouches = LuxuryTouches;
        return true;
    }

    static bool CanRise(ShopDirector shop, Unit unit) =>
        !unit.IsTill && shop.Editing.UpgradeCost(unit) is >= 0 and var cost && cost < shop.Purse.Coins / 2
        && shop.Progress.Level >= unit.Kind.TierLevels[unit.Tier];

    // The button that buys a luxury on the cards that it opens for that.
    Button? Luxurious(ShopDirector shop, List<Button> buttons)
    {
        if (luxuryDay != shop.State.Day || luxuryTouches is 0 or > LuxuryTouches) return null;
        if (luxury == Luxury.Unit && buttons.Named("Upgrade") is { Interactable: true } rise)
        {
            luxuryTouches = LuxuryTouches;
            return rise;
        }
        if (luxury != Luxury.Walls) return null;
        if (buttons.Named("Style") is { } style) return style;
        if (buttons.Named("Cancel") is not { } || buttons.Named("Buy") is not { } buy) return null;
        if (paintedDay == shop.State.Day)
        {
            luxuryTouches = LuxuryTouches;
            return buy;
        }
        var colors = buttons.FindAll(button => button.Interactable && CardKit.ScreenRect((RectNode)button.Node).Center.X is > 40 and < 550 && New(button.Node.Name));
        paintedDay = shop.State.Day;
        return colors.Count == 0 ? buy : colors[shop.State.Day % colors.Count];

        bool New(string swatch) =>
            ShopStyle.Walls.Select((paper, index) =>
                "Swatch_" + paper.Name == swatch && paper.Level <= shop.Progress.Level && !shop.Finishes.OwnsWall(index)).Any(wanted => wanted);
    }

    // Wipes what lies on the floor in view.
    bool Mop(ShopDirector shop)
    {
        var spills = shop.Spills.Field;
        if (shop.Mode != ShopMode.Roam || !shop.Day.Trading
            || spills.Spills.FirstOrDefault(spill => spill.Floor == shop.ViewFloor) is not { } mess || Before(mess.Center) is not { } at)
            return false;
        for (var stroke = 0; stroke < 12 && !mess.IsWiped; stroke++) hands.Drag(at - new Vector2(50, 0), at + new Vector2(50, 0));
        return true;
    }
}
