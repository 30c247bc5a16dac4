namespace Pennyway.Robot;

/// Watches that there is always something the player never had: a kind of unit, licence, decoration, helper, storey, room, larger flat, piece of furniture or guest.
public sealed class NewThings
{
    const int LongestWait = 3;                                            // days

    readonly HashSet<string> had = new(StringComparer.Ordinal);
    int last;

    /// Names what the day brought; `dull` when it was the third without anything.
    public string Look(MarketDirector shop, int day, out bool dull)
    {
        var came = Owned(shop).Where(had.Add).ToList();
        if (came.Count > 0) last = day;
        dull = day - last >= LongestWait;
        return string.Join(" ", came);
    }

    static IEnumerable<string> Owned(MarketDirector shop)
    {
        var (data, flat) = (shop.State.Data, shop.Home.Flat);
        return [.. data.licenses, .. data.decor, .. data.projects, .. shop.Grid.Fixtures.Select(unit => unit.Definition.Id), .. shop.Staff.Members.Select(member => member.role.ToString()),
            .. shop.Regulars.All.Where(shop.Regulars.Met).Select(regular => regular.Id), .. flat.Placed.Select(piece => piece.id), .. shop.Catalog.Furniture.Where(piece => flat.Spare(piece) > 0).Select(piece => piece.Id), .. shop.State.WardrobeData.owned,
            .. Enumerable.Range(1, shop.OpenFloors).Select(floor => $"storey_{floor}"), .. Enumerable.Range(1, flat.Step).Select(step => $"larger_flat_{step}"), .. Enumerable.Range(0, HomeRooms.Count).Where(flat.Open).Select(room => "room_" + flat.Room(room).Id)];
    }
}
