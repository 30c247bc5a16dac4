namespace Pennyway;

// The big thing that the shop saves for.
// There is nearly always one, and it stays until it has come true, unless only a level is missing and there is another.
partial class MarketGoals
{
    const string GrowthPrefix = "grow_";                                  // of the flat
    const int SmallShare = 5;                                             // what costs a fifth of a dream hardly delays it
    const int HelpIsWorth = 100000;                                       // cents: after the first room, before anything dearer

    /// <summary>The big thing to save for: of those that the level allows the cheapest;
    /// if there is none, the one that a level brings next.</summary>
    public static Goal Dream(IShopView shop)
    {
        var dreams = Dreams(shop).ToList();
        var larger = dreams.Find(dream => Grows(dream.Goal));
        if (dreams.Exists(other => !Grows(other.Goal) && ComesFirst(shop, other.Goal, larger.Goal))) dreams.Remove(larger);
        if (dreams.FindAll(dream => !WaitsForLevel(shop, dream.Goal)) is { Count: > 0 } open) dreams = open;
        if (dreams.Find(dream => dream.Goal.Id == shop.State.Data.dream) is { Goal.Kind: not GoalKind.None } kept) return kept.Goal;
        return dreams.Count == 0 ? Goal.None : dreams.MinBy(Order).Goal;

        (int, int) Order((Goal Goal, int From) dream) => (Math.Max(dream.From, shop.Progress.Level), Worth(dream.Goal));
    }

    static int Worth(Goal dream) => dream.Kind == GoalKind.Helper ? HelpIsWorth : dream.Cost;

    // Nobody needs a larger flat while the rooms have space, even if all else still waits for a level.
    static bool ComesFirst(IShopView shop, Goal other, Goal larger) =>
        !shop.State.Flat.Crowded || other.Level <= shop.Progress.Level && other.Cost < larger.Cost;

    static bool Grows(Goal dream) => dream.Id.StartsWith(GrowthPrefix, StringComparison.Ordinal);

    // Whether the dream only waits for a level, with its money there: meanwhile one may save for something else.
    static bool WaitsForLevel(IShopView shop, Goal dream) =>
        dream.Cost > 0 && dream.Level > shop.Progress.Level && shop.CanAfford(dream.Cost);

    /// <summary>What has to stand before money brings the dream: a storey opens above a full wall.</summary>
    public static Goal FirstStep(IShopView shop, Goal dream) =>
        dream.Kind == GoalKind.Floor && ForStoreyBelow(shop) is { } shelf ? shelf : dream;

    // Whether the dream is one good day away: half of what the till takes is left in the evening.
    static bool IsNear(IShopView shop, Goal dream) =>
        dream.Cost > 0 && shop.Progress.Level >= dream.Level && shop.CanAfford(dream.Cost - shop.State.UsualTakings / 2);

    // The next of each kind, with the level from which it is talked about.
    static IEnumerable<(Goal Goal, int From)> Dreams(IShopView shop)
    {
        var level = shop.Progress.Level;
        if (!StaffRoles.Unlocked(StaffRole.Cashier, level)) yield return (ToHire(shop, StaffRole.Cashier), Upstairs.OpensAtLevel);
        if (NextRoom(shop) is { } room) yield return room;
        var floor = shop.OpenFloors;
        if (floor < ShopFloors.Count)
        {
            var storey = ShopFloors.AllKeys[floor];
            var why = Tr.Get("Yeni bir kat: kendi ürünleri ve müşterileri");
            var (name, picture) = (ShopFloors.Name(floor), FloorPicture(shop, floor));
            yield return (new(GoalKind.Floor, $"floor_{floor}", name, why, storey.Price, picture, Level: storey.Level), storey.Level - 1);
        }
        if (Array.Find(TownProject.All, one => !shop.OwnsProject(one.Id)) is { } project)
        {
            var (why, picture) = (Tr.Get("Mahalle projesi · müşteri getirir"), shop.Catalog.Icon(project.Icon));
            var goal = new Goal(GoalKind.Project, "project_" + project.Id, project.Name, why, project.Cost, picture, Level: project.Level);
            yield return (goal, project.Level);
        }
    }

    // The next room of the flat above the shop; once all are open, a larger flat.
    static (Goal Goal, int From)? NextRoom(IShopView shop)
    {
        var (flat, home, from) = (shop.State.Flat, shop.Catalog.Icon("home"), Upstairs.OpensAtLevel);
        for (var room = HomeRooms.Living + 1; room < HomeRooms.Count; room++)
        {
            if (flat.Open(room)) continue;
            var next = flat.RoomAt(room);
            var (name, picture) = shop.Progress.Level >= from ? (next.Name, FinestPiece(shop, room) ?? home) : (Tr.Get("Evim"), home);
            return (new(GoalKind.Room, "room_" + next.Id, name, "", next.Price, picture, Level: from), from);
        }
        if (flat.Step == HomeRooms.LastGrowthStep) return null;
        var (price, _, level) = HomeRooms.Steps[flat.Step];
        var larger = new Goal(GoalKind.Room, $"{GrowthPrefix}{flat.Step + 1}", Tr.Get("Evi genişlet"), "", price, home, Level: level);
        return (larger, Math.Max(level, from));
    }

    // The picture of the finest piece that only this room has.
    static Sprite? FinestPiece(IShopView shop, int room) =>
        shop.Catalog.Furniture.Where(piece => piece.OneRoom && piece.Price > 0 && Flat.Offers(room, piece))
            .MaxBy(piece => piece.Price)?.Icon;
}
