namespace Pennyway;

// Finds free spots, where such a piece usually stands.
partial class Flat
{
    static readonly (string Id, int X, int Z)[] firstPieces =
        [("sofa_starter", 4, 7), ("rug_round", 4, 4), ("table_small", 7, 6), ("lamp_floor", 7, 8), ("plant_pot", 3, 8)];

    /// <summary>Whether a piece came with the flat and still stands where it stood then.</summary>
    public bool Untouched(HomePlaced at) => at.room == RoomAt(HomeRooms.Living).Id && Array.IndexOf(firstPieces, (at.id, at.x, at.z)) >= 0;

    /// <summary>Whether somebody has put a piece into a room, or moved one.</summary>
    public bool Furnished(int room)
    {
        var id = RoomAt(room).Id;
        foreach (var placed in save.placed) if (placed.room == id && !Untouched(placed)) return true;
        return false;
    }

    /// <summary>Notes that a heap of what was brought along made way to furniture; it doesn't come back when that is moved.</summary>
    public void Unpack(HomeRoom room, string heap)
    {
        if (!Unpacked(room, heap)) save.unpacked!.Add(Key(room, heap));
    }

    public bool Unpacked(HomeRoom room, string heap) => save.unpacked!.Contains(room.Id) || save.unpacked.Contains(Key(room, heap));

    static string Key(HomeRoom room, string heap) => $"{room.Id} {heap}";

    /// <summary>Furnishes the flat for the first visit: what comes with it stands ready under the living room's window.</summary>
    public void Furnish()
    {
        foreach (var item in catalog.Furniture) if (item.CostsNothing && Owned(item) == 0) Give(item);
        var room = RoomAt(HomeRooms.Living).Id;
        foreach (var (id, x, z) in firstPieces)
        {
            var at = new HomePlaced { id = id, room = room, x = x, z = z };
            if (catalog.Piece(id) is { } item && Spare(item) > 0 && MayStay(at)) save.placed.Add(at);
        }
    }

    /// <summary>A flat like this on its first day.</summary>
    public Flat AsItComes()
    {
        var fresh = new Flat(new(), catalog);
        fresh.Furnish();
        return fresh;
    }

    /// <summary>The room where one more piece would go; null: furniture leaves no room for it.</summary>
    public int? RoomFor(HomeItem item)
    {
        for (int room = 0; room < HomeRooms.Count; room++)
            if (Open(room) && !IsFull(room) && Offers(room, item) && FindSpot(room, item) != null) return room;
        return null;
    }

    /// <summary>A place for one more piece in a room, or none.
    /// Small things go on a table when the floor is full, and a table lamp at once.</summary>
    public HomePlaced? FindSpot(int index, HomeItem item)
    {
        if (!Open(index) || !Takes(index, item)) return null;
        var room = RoomAt(index);
        var at = new HomePlaced { id = item.Id, room = room.Id, onWall = item.OnWall };
        if (item.OnWall) return FindHook(room, item, at);
        if (item is { StandsOnTops: true, Kind: HomeKind.Lamp } && FindTop(at) is { } top) return top;
        // what one makes do with leaves its place to the piece it waits for, and to others only when nothing else is free
        var makeshift = Makeshift.In(room) is { } thing && Count(index, thing.Until) == 0 ? thing : (Makeshift?)null;
        bool replaces = makeshift?.Until == item.Kind;
        var spared = makeshift is { } needed && !replaces && !item.IsRug ? needed.Cells(room) : default;
        var middle = replaces ? makeshift!.Value.At : default;
        var spots = Spots(room, item, Count(index, item.Kind), middle).Concat(Everywhere(room));
        var beside = spots.Where(spot => !Cells(item, spot.X, spot.Z, spot.Turn).Meets(spared));
        return Free(beside) ?? Free(spots) ?? (item.StandsOnTops ? FindTop(at) : null);

        HomePlaced? Free(IEnumerable<(int X, int Z, int Turn)> wanted)
        {
            HomePlaced? makesDo = null;
            foreach (var spot in wanted)
            {
                (at.x, at.z, at.turn) = spot;
                if (!MayStay(at)) continue;
                if (!StandsBefore(at, item)) return at;
                makesDo ??= at.Copy();
            }
            return makesDo;
        }
    }

    // Whether a piece would stand right before another, such as a fire or a seat, or with its back to one.
    // Only a table or a rug belongs there.
    bool StandsBefore(HomePlaced at, HomeItem item)
    {
        var cells = Cells(item, at);
        var behind = cells.Ahead(Quarters(at.turn + 2));
        return !Low(item) && save.placed.Exists(other => other.room == at.room && !other.onWall && other.on == null
            && Item(other) is { } its && !Low(its)
            && (Cells(its, other).Ahead(other.turn).Meets(cells) || Cells(its, other).Meets(behind)));

        static bool Low(HomeItem item) => item.Kind is HomeKind.Table or HomeKind.Rug;
    }

    // A place at eye level on any wall, else wherever the piece fits, such as over a door.
    HomePlaced? FindHook(HomeRoom room, HomeItem item, HomePlaced at)
    {
        HomeWall[] sides = [.. Enum.GetValues<HomeWall>().Where(side => Hangable(room, side))];
        var atEyeLevel = sides.Select(side => (side, HangAt(room, item, side)));
        var anywhere = sides.SelectMany(side => Steps(side).Select(step => (side, step)));
        foreach (var (side, step) in atEyeLevel.Concat(anywhere))
        {
            (at.wallSide, at.z) = ((int)side, step);
            foreach (int offset in FromMiddle(room.WallCells(side) - item.Columns + 1))
            {
                at.offset = offset;
                if (MayStay(at)) return at;
            }
        }
        return null;

        IEnumerable<int> Steps(HomeWall side)
        {
            var (low, high) = HangSteps(room, item, side);
            return Enumerable.Range(low, high - low + 1).Reverse();
        }
    }

    HomePlaced? FindTop(HomePlaced at)
    {
        var surfaces = save.placed.Where(placed => placed.room == at.room && Item(placed) is { HasTop: true });
        foreach (var surface in surfaces.OrderBy(placed => Item(placed)!.Kind != HomeKind.Table))
        {
            var cells = Cells(surface);
            at.on = surface;
            for (at.turn = 0; at.turn < 2; at.turn++)
                for (at.z = cells.Z; at.z < cells.Z + cells.Deep; at.z++)
                    for (at.x = cells.X; at.x < cells.X + cells.Wide; at.x++)
                        if (MayStay(at)) return at;
        }
        at.on = null;
        return null;
    }

    // Corner cell and turn of likely spots, the best first; `middle`: where a table or a first bed belongs, from the middle of the
    // floor. A back looks to a wall: no turn for the one behind, 3 for the left, 1 for the right.
    static IEnumerable<(int X, int Z, int Turn)> Spots(HomeRoom room, HomeItem item, int already, Vector3 middle)
    {
        int width = item.Columns, depth = item.Rows, lastX = room.Columns - width, lastZ = room.Rows - depth;
        return item.Kind switch
        {
            HomeKind.Seating when already == 0 => [.. Back(), .. Facing(), .. Right(), .. Left()],
            HomeKind.Seating => [.. Facing(), .. Back(), .. Right(), .. Left()],
            // before a seat a long one would hide who sits there
            HomeKind.Table when width > 2 * depth => [.. BackFromLeft(), .. Right(), .. Left()],
            HomeKind.Table or HomeKind.Rug => Middle(),
            HomeKind.Storage when already > 0 || room.OpenAir => [.. Right(), .. Left(), .. BackFromLeft()],
            HomeKind.Bed when already == 0 => BackFromLeft()
                .OrderBy(spot => MathF.Abs(spot.Item1 - FirstCell(middle.X, room.Width, width))),
            HomeKind.Bed or HomeKind.Storage or HomeKind.Kitchen => [.. BackFromLeft(), .. Right(), .. Left()],
            _ => [.. Corners(), .. Middle()],
        };

        // The first cell of a piece that stands over a place.
        static float FirstCell(float at, float all, int cells) => (at + all / 2) / HomeRoom.CellSize - cells / 2f;

        IEnumerable<(int, int, int)> Back() => FromMiddle(lastX + 1).Select(x => (x, lastZ, 0));
        IEnumerable<(int, int, int)> BackFromLeft() => Enumerable.Range(0, Math.Max(0, lastX + 1)).Select(x => (x, lastZ, 0));
        IEnumerable<(int, int, int)> Left() => FromBack().Select(z => (0, z, 3));
        IEnumerable<(int, int, int)> Right() => FromBack().Select(z => (room.Columns - depth, z, 1));
        IEnumerable<int> FromBack() => Enumerable.Range(0, Math.Max(0, room.Rows - width + 1)).Select(step => room.Rows - width - step);

        // Two seats that look at each other across the middle.
        IEnumerable<(int, int, int)> Facing()
        {
            int z = Math.Max(0, (room.Rows - width) / 2);
            int middle = room.Columns / 2;
            return [.. Enumerable.Range(2, middle).SelectMany(away => Pair(middle - depth - away, middle + away, z))];
        }

        static IEnumerable<(int, int, int)> Pair(int left, int right, int z) => [(left, z, 3), (right, z, 1)];

        IEnumerable<(int, int, int)> Middle()
        {
            int x = (int)FirstCell(middle.X, room.Width, width), z = Math.Max(0, (int)FirstCell(middle.Z, room.Depth, depth));
            for (int ring = 0; ring <= Math.Max(room.Columns, room.Rows); ring++)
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
            for (int z = room.Rows - 1; z >= 0; z--)
                for (int x = 0; x < room.Columns; x++) yield return (x, z, turn);
    }

    // 0 to count - 1, from the middle outward: 1, 2, 0, 3 for four.
    static IEnumerable<int> FromMiddle(int count) =>
        Enumerable.Range(0, Math.Max(0, count)).OrderBy(at => Math.Abs(at - (count - 1) / 2 - 0.1f));
}
