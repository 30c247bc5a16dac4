namespace Pennyway;

/// Finds free spots, where such a piece usually stands.
partial class Flat
{
    static readonly (string Id, int X, int Z)[] firstPieces = [("sofa_starter", 4, 7), ("rug_round", 4, 4), ("table_small", 7, 6), ("lamp_floor", 7, 8), ("plant_pot", 3, 8)];

    /// It came with the flat and still stands where it stood then.
    public bool Untouched(HomePlaced at) => at.room == Room(HomeRooms.Living).Id && Array.IndexOf(firstPieces, (at.id, at.x, at.z)) >= 0;

    /// Somebody has put a piece there, or moved one.
    public bool Furnished(int room)
    {
        var id = Room(room).Id;
        foreach (var placed in save.placed) if (placed.room == id && !Untouched(placed)) return true;
        return false;
    }

    /// The first visit: what comes with the flat stands ready under the living room's window.
    public void Furnish()
    {
        foreach (var item in catalog.Furniture) if (item.Free && Owned(item) == 0) Give(item);
        var room = Room(HomeRooms.Living).Id;
        foreach (var (id, x, z) in firstPieces)
            if (catalog.Piece(id) is { } item && Spare(item) > 0 && new HomePlaced { id = id, room = room, x = x, z = z } is var at && MayStay(at)) save.placed.Add(at);
    }

    /// Where one more piece would go; null: furniture leaves no room for it.
    public int? RoomFor(HomeItem item) => Enumerable.Range(0, HomeRooms.Count).Cast<int?>().FirstOrDefault(room => Open(room!.Value) && !IsFull(room.Value) && Offers(room.Value, item) && FindSpot(room.Value, item) != null);

    /// A place for one more piece in a room, or none. Small things go on a table when the floor is full.
    public HomePlaced? FindSpot(int index, HomeItem item)
    {
        if (!Open(index) || !Takes(index, item)) return null;
        var room = Room(index);
        var at = new HomePlaced { id = item.Id, room = room.Id, onWall = item.OnWall };
        if (item.OnWall) return FindHook(room, item, at);
        foreach (var (x, z, turn) in Spots(room, item, Count(index, item.Kind)).Concat(Everywhere(room)))
        {
            (at.x, at.z, at.turn) = (x, z, turn);
            if (MayStay(at)) return at;
        }
        return item.Small ? FindTop(at) : null;
    }

    /// At eye level on any wall, else wherever it fits, such as over a door.
    HomePlaced? FindHook(HomeRoom room, HomeItem item, HomePlaced at)
    {
        HomeWall[] sides = [.. Enum.GetValues<HomeWall>().Where(side => Hangable(room, side))];
        foreach (var (side, step) in sides.Select(side => (side, HangAt(room, item, side))).Concat(sides.SelectMany(side => Steps(side).Select(step => (side, step)))))
        {
            (at.wallSide, at.z) = ((int)side, step);
            foreach (int offset in FromMiddle(room.WallCells(side) - item.Wide + 1))
            {
                at.offset = offset;
                if (MayStay(at)) return at;
            }
        }
        return null;

        IEnumerable<int> Steps(HomeWall side) => HangSteps(room, item, side) is var (low, high) ? Enumerable.Range(low, high - low + 1).Reverse() : [];
    }

    HomePlaced? FindTop(HomePlaced at)
    {
        foreach (var surface in save.placed.Where(placed => placed.room == at.room && Item(placed) is { Surface: true }).OrderBy(placed => Item(placed)!.Kind != HomeKind.Table))
        {
            var cells = Cells(surface);
            at.on = surface;
            for (at.turn = 0; at.turn < 2; at.turn++)
                for (at.z = cells.Z; at.z < cells.Z + cells.Deep; at.z++)
                    for (at.x = cells.X; at.x < cells.X + cells.Wide; at.x++)
                        if (MayStay(at)) return at;
        }
        return null;
    }

    /// Corner cell and turn of likely spots, the best first. A back looks to a wall: no turn for the one behind, 3 for the left, 1 for the right.
    static IEnumerable<(int X, int Z, int Turn)> Spots(HomeRoom room, HomeItem item, int already)
    {
        int wide = item.Wide, deep = item.Deep, lastX = room.Wide - wide, lastZ = room.Deep - deep;
        return item.Kind switch
        {
            HomeKind.Seating when already == 0 => [.. Back(), .. Facing(), .. Right(), .. Left()],
            HomeKind.Seating => [.. Facing(), .. Back(), .. Right(), .. Left()],
            HomeKind.Table when wide > 2 * deep => [.. BackFromLeft(), .. Right(), .. Left()],      // before a seat it would hide who sits there
            HomeKind.Table or HomeKind.Rug => Middle(),
            HomeKind.Storage when already > 0 || room.OpenAir => [.. Right(), .. Left(), .. BackFromLeft()],
            HomeKind.Bed or HomeKind.Storage or HomeKind.Kitchen => [.. BackFromLeft(), .. Right(), .. Left()],
            _ => [.. Corners(), .. Middle()],
        };

        IEnumerable<(int, int, int)> Back() => FromMiddle(lastX + 1).Select(x => (x, lastZ, 0));
        IEnumerable<(int, int, int)> BackFromLeft() => Enumerable.Range(0, Math.Max(0, lastX + 1)).Select(x => (x, lastZ, 0));
        IEnumerable<(int, int, int)> Left() => FromBack().Select(z => (0, z, 3));
        IEnumerable<(int, int, int)> Right() => FromBack().Select(z => (room.Wide - deep, z, 1));
        IEnumerable<int> FromBack() => Enumerable.Range(0, Math.Max(0, room.Deep - wide + 1)).Select(step => room.Deep - wide - step);

        // Two seats that look at each other across the middle.
        IEnumerable<(int, int, int)> Facing()
        {
            int z = Math.Max(0, (room.Deep - wide) / 2);
            return [.. Enumerable.Range(2, room.Wide / 2).SelectMany(away => (IEnumerable<(int, int, int)>)[(room.Wide / 2 - deep - away, z, 3), (room.Wide / 2 + away, z, 1)])];
        }

        IEnumerable<(int, int, int)> Middle()
        {
            int x = lastX / 2, z = Math.Max(0, lastZ / 2);
            for (int ring = 0; ring <= Math.Max(room.Wide, room.Deep); ring++)
                for (int j = -ring; j <= ring; j++)
                    for (int i = -ring; i <= ring; i++)
                        if (Math.Max(Math.Abs(i), Math.Abs(j)) == ring) yield return (x + i, z + j, 0);
        }

        IEnumerable<(int, int, int)> Corners()
        {
            for (int inward = 0; inward <= lastX / 2; inward++)
            {
                yield return (inward, lastZ, 0);
                yield return (lastX - inward, lastZ, 0);
            }
            for (int z = lastZ - 1; z >= 0; z--)
            {
                yield return (lastX, z, 0);
                yield return (0, z, 0);
            }
        }
    }

    static IEnumerable<(int X, int Z, int Turn)> Everywhere(HomeRoom room)
    {
        for (int turn = 0; turn < 4; turn++)
            for (int z = room.Deep - 1; z >= 0; z--)
                for (int x = 0; x < room.Wide; x++) yield return (x, z, turn);
    }

    /// 0 to count - 1, from the middle outward: 1, 2, 0, 3 for four.
    static IEnumerable<int> FromMiddle(int count) => Enumerable.Range(0, Math.Max(0, count)).OrderBy(at => Math.Abs(at - (count - 1) / 2 - 0.1f));
}
