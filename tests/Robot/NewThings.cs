namespace Pennyway.Robot;

/// <summary>Watches that there is always something to show that the player never had:
/// a kind of unit or a taller one, a licence, decoration, wall or floor, a town project, a helper, a uniform, a toy for the cat,
/// a cup on the shelf, a guest, what a neighbour's letter left in the cabinet,
/// a storey, a room, a larger flat or a piece of furniture.</summary>
public sealed class NewThings
{
    const int LongestWait = 3;                                            // days

    readonly HashSet<string> had = new(StringComparer.Ordinal);
    int last;

    /// <summary>Names what the day brought; `dull` when it was the third without anything.</summary>
    public string Look(ShopDirector shop, int day, out bool dull)
    {
        var came = Owned(shop).Where(had.Add).ToList();
        if (came.Count > 0) last = day;
        dull = day - last >= LongestWait;
        return string.Join(" ", came);
    }

    static IEnumerable<string> Owned(ShopDirector shop)
    {
        var (data, flat, regulars) = (shop.State.Data, shop.Home.Flat, shop.Regulars);
        return
        [
            .. data.licenses, .. data.decor, .. data.projects, .. shop.Staff.Members.Select(member => member.role.ToString()),
            .. shop.Grid.Shelves.Select(unit => unit.Kind.Id), .. shop.Grid.Shelves.Where(unit => unit.Tier > 0)
                .Select(unit => $"{unit.Kind.Id}_{unit.Tier}"),
            .. ShopStyle.WallsKeys.Where((_, wall) => shop.Finishes.OwnsWall(wall)).Select(wall => wall.Name),
            .. ShopStyle.FloorsKeys.Where((_, tiles) => shop.Finishes.OwnsTiles(tiles)).Select(tiles => tiles.Name),
            .. ShopStyle.LowersKeys.Where((_, lower) => shop.Finishes.OwnsLower(lower)).Select(lower => lower.Name),
            .. shop.State.WardrobeData.owned, .. shop.CatCare.Toys.Select(toy => "cats_" + toy), .. Enum.GetValues<StorageKind>()
                .Where(shop.Album.SetComplete).Select(kind => $"cup_{kind}"),
            .. regulars.All.Where(regulars.Met).Select(regular => regular.Id), .. regulars.All.SelectMany(regular => Enumerable.Range(1, Keepsakes.Read(regulars, regular)).Select(letter => $"{regular.Id}s_keepsake_{letter}")),
            .. shop.Catalog.Furniture.Where(piece => flat.Spare(piece) > 0 || flat.Placed.Any(placed => placed.id == piece.Id))
                .Select(piece => "flats_" + piece.Id),                    // the shop has a wall_shelf, too
            .. Enumerable.Range(1, shop.OpenFloors).Select(floor => $"storey_{floor}"), .. Enumerable.Range(1, flat.Step)
                .Select(step => $"larger_flat_{step}"), .. Enumerable.Range(0, HomeRooms.Count).Where(flat.Open)
                    .Select(room => "room_" + flat.RoomAt(room).Id),
        ];
    }
}
