namespace Pennyway.Robot;

// What it does with money that the goal pill has no use for:
// a kind of unit that it doesn't have yet, taller units, other walls and floors, another till, a table in the café, a toy for the cat.
partial class ShopRobot
{
    enum Luxury { Till, Table, Kind, Height, Finish }

    const int LuxuryEvery = 2;                                            // days
    const int LuxuryTouches = 24;                                         // taps and drags on one
    const int ToyEvery = 10;                                              // days

    int luxuryDay, luxuryTouches;
    int paintedDay;                                                       // on which it chose a finish
    Luxury luxury;
    int toyDay;                                                           // on which it last went to give the cat something
    string? toy;                                                          // the button of what she gets

    // Goes to buy a luxury before the door opens.
    bool Indulge(ShopDirector shop)
    {
        if (!Grows || luxuryDay == shop.State.Day || shop.State.Day % LuxuryEvery != 0 || shop.Purse.Coins < DeepPocket) return false;
        luxury = WantsTill(shop) ? Luxury.Till : WantsTable(shop) ? Luxury.Table : InTurn(shop);
        if (luxury == Luxury.Table && shop.ViewFloor < Cafe.Floor) return Tap("FloorUp");
        luxuryDay = shop.State.Day;
        (luxuryTouches, wish, hiring) = (1, Goal.None, false);
        return Tap("Edit");
    }

    // They take turns; what has nothing new to offer is left out.
    static Luxury InTurn(ShopDirector shop)
    {
        List<Luxury> luxuries = [Luxury.Height];
        if (NewFinishes(shop).Any()) luxuries.Add(Luxury.Finish);
        if (NewKind(shop) != null) luxuries.Add(Luxury.Kind);
        return luxuries[shop.State.Day / LuxuryEvery % luxuries.Count];
    }

    // Goes on in the edit mode; false when it has what it came for.
    bool Refine(ShopDirector shop)
    {
        if (luxuryDay != shop.State.Day || luxuryTouches == 0 || ++luxuryTouches > LuxuryTouches) return false;
        switch (luxury)
        {
            case Luxury.Height when Riser(shop) is { } unit:
                if (Before(unit.Node.Position + new Vector3(0, UnitMiddle * unit.Kind.Height, UnitFront)) is { } at) hands.Tap(at);
                return true;
            case Luxury.Finish: return Tap("Decor");
            case Luxury.Kind when NewKind(shop) is { } kind: return SetUp(shop, kind);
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

    // The cheapest that the storey in view has a free place for.
    static UnitKind? NewKind(ShopDirector shop) =>
        shop.Catalog.Units.Where(kind => kind is { IsTill: false, IsSeating: false } && ShopFloors.Of(kind.Storage) == shop.ViewFloor
                && shop.Progress.IsUnlocked(kind) && kind.Price < shop.Purse.Coins / 2
                && shop.Grid.Units.All(unit => unit.Kind != kind) && shop.Grid.FirstFree(kind, shop.ViewFloor) >= 0)
            .MinBy(kind => kind.Price);

    // What can grow to a height that none of its kind has comes first, then what costs least.
    static Unit? Riser(ShopDirector shop) =>
        shop.Grid.Units.Where(unit => unit.Floor == shop.ViewFloor && CanRise(shop, unit))
            .OrderBy(unit => shop.Grid.Units.Any(other => other.Kind == unit.Kind && other.Tier > unit.Tier))
            .ThenBy(shop.Editing.UpgradeCost).FirstOrDefault();

    static bool CanRise(ShopDirector shop, Unit unit) =>
        !unit.IsTill && shop.Editing.UpgradeCost(unit) is >= 0 and var cost && cost < shop.Purse.Coins / 2
        && shop.Progress.Level >= unit.Kind.TierLevels[unit.Tier];

    // The button that buys a luxury on the cards that it opens for that.
    Button? Luxurious(ShopDirector shop, List<Button> buttons)
    {
        if (luxuryDay != shop.State.Day || luxuryTouches is 0 or >= LuxuryTouches) return null;
        if (luxury == Luxury.Height && buttons.Named("Upgrade") is { Interactable: true } rise)
        {
            luxuryTouches = LuxuryTouches;
            return rise;
        }
        if (luxury != Luxury.Finish) return null;
        if (buttons.Named("Style") is { } style) return style;
        if (buttons.Named("Cancel") is not { } || buttons.Named("Buy") is not { } buy) return null;
        List<(string Page, string Name)> finishes = [.. NewFinishes(shop)];
        if (paintedDay == shop.State.Day || finishes.Count == 0)
        {
            luxuryTouches = LuxuryTouches;
            return buy;
        }
        var (page, name) = finishes[shop.State.Day % finishes.Count];
        if (buttons.Named("Swatch_" + name) is not { } finish) return buttons.Named(page);
        paintedDay = shop.State.Day;
        return finish;
    }

    // Paints, lower walls and floors that its level allows and it never had, with the tab that shows them.
    static IEnumerable<(string Page, string Name)> NewFinishes(ShopDirector shop)
    {
        var (level, finishes) = (shop.Progress.Level, shop.Finishes);
        return
        [
            .. ShopStyle.Walls.Where((wall, i) => wall.Level <= level && !finishes.OwnsWall(i)).Select(wall => ("Wall", wall.Name)),
            .. ShopStyle.Lowers.Where((lower, i) => lower.Level <= level && !finishes.OwnsLower(i)).Select(lower => ("Lower", lower.Name)),
            .. ShopStyle.Floors.Where((tiles, i) => tiles.Level <= level && !finishes.OwnsTiles(i)).Select(tiles => ("Floor", tiles.Name)),
        ];
    }

    // Goes to the mailbox, behind which the cat has her corner.
    bool Spoil(ShopDirector shop)
    {
        if (!Grows || shop.State.Day < toyDay + ToyEvery || shop.Purse.Coins < DeepPocket) return false;
        var next = Array.FindIndex(CatToys.All, row => !shop.CatCare.Toys.Contains(row.Id));
        if (next < 0 || CatToys.All[next].Level > shop.CatCare.Bond.Level || !Tap("Mail")) return false;
        (toyDay, toy) = (shop.State.Day, $"Toy{next}");
        return true;
    }

    Button? Present(List<Button> buttons)
    {
        if (toy == null) return null;
        if (buttons.Named(toy) is not { } give) return buttons.Named("Ruvev");
        toy = null;
        return give;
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
