namespace Pennyway;

// How the flat grows: walls move outward, and what stands against them moves along.
partial class Flat
{
    /// <summary>Makes every room larger by a step. Answers how many pieces lost their place and wait in the tray.</summary>
    public int Grow()
    {
        if (Step == HomeRooms.LastGrowthStep) return 0;
        for (int room = 0; room < HomeRooms.Count; room++) Shift(HomeRooms.At(room, Step), HomeRooms.At(room, Step + 1));
        save.expand++;
        var lost = 0;
        for (int room = 0; room < HomeRooms.Count; room++) lost += Settle(room);
        return lost;
    }

    void Shift(HomeRoom from, HomeRoom to)
    {
        int width = to.Columns - from.Columns, depth = to.Rows - from.Rows;
        List<HomePlaced> floor =
            [.. save.placed.Where(placed => placed.room == from.Id && !placed.onWall && placed.on == null && Item(placed) != null)];
        List<(HomePlaced Piece, int By)> moves = [.. floor.Select(piece => (piece, By(Heaviest(piece))))];
        foreach (var piece in save.placed)
        {
            if (piece.room != from.Id || !piece.onWall || Item(piece) is not { } item) continue;
            if (piece.wallSide == (int)HomeWall.Back) piece.offset += Outward(piece.offset, item.Columns);
            else piece.offset += depth;
        }
        foreach (var (piece, by) in moves)
        {
            foreach (var small in On(piece)) (small.x, small.z) = (small.x + by, small.z + depth);
            (piece.x, piece.z) = (piece.x + by, piece.z + depth);
        }

        int By(HomePlaced piece)
        {
            var cells = Cells(piece);
            return Outward(cells.X, cells.Wide);
        }

        // Cells count from the left: what keeps its place gets a new number when the left wall moves, what leans on the right wall when
        // that one does.
        int Outward(int x, int covers)
        {
            bool counts = from.MovingSide == HomeWall.Left ? x > 0 : x + covers == from.Columns;
            return counts ? width : 0;
        }

        // A rug stays under the largest thing on it.
        HomePlaced Heaviest(HomePlaced piece)
        {
            if (!Item(piece)!.IsRug) return piece;
            var cells = Cells(piece);
            var above = floor.Where(other => !Item(other)!.IsRug && cells.Meets(Cells(other)));
            return above.MaxBy(other => Cells(other).Wide * Cells(other).Deep) ?? piece;
        }
    }

    // Sends to the tray what may not stay where it is.
    int Settle(int room)
    {
        var id = RoomAt(room).Id;
        var lost = 0;
        foreach (var piece in save.placed.Where(placed => placed.room == id && Item(placed) != null).ToList())
        {
            if (!save.placed.Contains(piece) || MayStay(piece)) continue;
            lost += 1 + Remove(piece);
            Device.Log($"[Home] \"{piece.id}\" had no place in the {id}: it waits in the tray");
        }
        return lost;
    }
}
