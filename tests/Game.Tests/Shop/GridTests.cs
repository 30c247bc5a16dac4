/*
 * Checks how the shop's grid gives cells to units, sizes the room around them and keeps certain
 * cells free. A test builds a Floor, puts units down by kind, cell and storey, and asks the grid
 * for the outcome. Units change places through the grid, because the room's width, the saved data
 * and the units' positions have to follow together. Restart builds the units anew from the save,
 * so a Unit held from before it must be fetched again.
 */
namespace Pennyway.Tests.InShop;

public class GridTests
{
    /// <summary>
    /// The room asked for isn't the cell plus a fixed number: a wall shelf at 12 needs 16, four
    /// more, but at 28 it needs 34, six more.
    /// </summary>
    [Theory]                                                              // kind, storey, cell, the room it asks for
    [InlineData("wide_shelf", 1, 0, 5), InlineData("wide_shelf", 0, 13, 20)]
    [InlineData("wall_shelf", 0, 12, 16), InlineData("wall_shelf", 0, 28, 34)]
    [InlineData("candy_stand", 0, 0, 3), InlineData("candy_stand", 0, 12, 17)]
    public void A_unit_asks_for_air_behind_it(string kind, int floor, int cell, int need)
    {
        using var floors = new Floor();
        Assert.Equal(need, floors.Grid.Need(Floor.Kind(kind), cell, floor));
    }

    [Fact]
    public void The_room_grows_with_its_units_and_shrinks_behind_them()
    {
        using var floors = new Floor();
        var grid = floors.Grid;
        // Thirteen cells is the least the room falls back to below. RoomFor answers -1 for storey
        // 1, as the second storey comes only with SetFloors(2).
        Assert.Equal((13, 12, -1), (grid.RoomCells, grid.RowOf(0).Cells, grid.RoomFor(Floor.Kind("toy_shelf"), 1)));

        // A wide shelf at 10 needs 10 + 5 = 15 cells, so the room grows from 13 to 15. Moved to 0
        // it needs 5, and the room stops shrinking at 13.
        var last = floors.Put("wide_shelf", 10);
        Assert.Equal((15, 15), (grid.RoomCells, floors.Shop.Data.roomCells));
        Assert.True(grid.Move(last, 0));
        Assert.Equal(13, grid.RoomCells);

        grid.SetFloors(2);
        // The storeys share one width: a unit upstairs widens the ground floor too.
        var toys = floors.Put("toy_wide", 10, 1);
        Assert.Equal((15, 15), (grid.CellsOn(1), grid.CellsOn(0)));
        grid.HoldTrim = true;
        grid.Remove(toys);
        Assert.Equal(15, grid.CellsOn(1));                                // nothing shrinks under the player's hands
        grid.HoldTrim = false;
        // Clearing HoldTrim comes first, then Refit takes back the cells that the removal left
        // over.
        grid.Refit();
        Assert.Equal((13, 13), (grid.CellsOn(1), grid.CellsOn(0)));
    }

    /// <summary>Goods that somebody puts onto the old unit in the same frame would be lost.</summary>
    [Fact]
    public void A_unit_that_was_painted_or_put_away_takes_no_more_goods()
    {
        using var floors = new Floor();
        var old = floors.Put("wall_shelf", 0);
        // Rebuild takes paint and tier and returns another unit in place of the old one, so
        // callers must go on with the returned one.
        var painted = floors.Grid.Rebuild(old, 2, 0);
        Assert.False(old.Alive);
        floors.Grid.Remove(painted);
        Assert.False(painted.Alive);
    }

    [Fact]
    public void Doors_and_the_second_lift_keep_their_cells()
    {
        using var floors = new Floor();
        var grid = floors.Grid;
        var (a, b) = (floors.Put("wide_shelf", 0), floors.Put("wall_shelf", 2));
        var told = floors.Told;
        // Both units move one cell to the right, 0 to 1 and 2 to 3, yet listeners are told once
        // for the whole shift.
        grid.MakeRoomForLift();
        Assert.Equal((1, 3, told + 1), (a.Cell, b.Cell, floors.Told));
        // The right-hand unit is listed first: the wide one needs cell 2, which is free only after
        // the other has left it.
        Assert.Equal([b, a], grid.Shifted);
        Assert.False(grid.Fits(Floor.Kind("wall_shelf"), 0));

        // Wide shelves at 5, 7, 9, 11 and 13 fill the wall up to cell 14. At 15 a wide one would
        // reach into 16, while a narrow one still fits.
        for (var cell = 5; cell < 15; cell += 2) floors.Put("wide_shelf", cell);
        Assert.False(grid.Fits(Floor.Kind("wide_shelf"), 15));            // a side entrance at 16
        Assert.False(grid.Fits(Floor.Kind("wall_shelf"), 16));
        Assert.True(grid.Fits(Floor.Kind("wall_shelf"), 15));
    }

    [Fact]
    public void Nothing_stands_before_the_line_to_the_till()
    {
        using var floors = new Floor();
        var (grid, stand) = (floors.Grid, Floor.Kind("candy_stand"));
        var unit = floors.Put("candy_stand", grid.FirstFree(stand, 0));
        // The stand's left edge has to lie beyond the farthest place in the line, and one cell
        // further left is already refused.
        Assert.True(unit.CenterX - unit.Width / 2 > GroundFloor.Line.Max(place => place.X));
        Assert.False(grid.Fits(stand, unit.Cell - 1));
    }

    [Fact]
    public void Units_of_one_size_and_lane_trade_places()
    {
        using var floors = new Floor();
        var grid = floors.Grid;
        Unit shelf = floors.Put("wall_shelf", 0), fridge = floors.Put("fridge", 3), wide = floors.Put("wide_shelf", 5);
        Unit sweets = floors.Put("candy_stand", 2), till = floors.Put("till", 3);
        // A partner must match in size and row: the fridge at 3 does, the wide shelf at 5 doesn't.
        Assert.Same(fridge, grid.SwapPartner(shelf, 3));
        Assert.Null(grid.SwapPartner(shelf, 5));
        Assert.Null(grid.SwapPartner(till, 2));
        Assert.False(grid.Swap(shelf, wide) || grid.Swap(shelf, sweets) || grid.Swap(shelf, shelf));
        Assert.True(grid.Swap(shelf, fridge));
        Assert.Equal((3, 0), (shelf.Cell, fridge.Cell));
        Assert.Equal(grid.PositionOf(shelf.Kind, 3), shelf.Node.Position);
        // After the swap the fridge holds cell 0, so the nearest free cell to 0 is 1. Cell 2 is
        // free for a wall shelf although the sweets stand at 2 in the middle.
        Assert.Equal((2, 1), (grid.NearestFree(shelf.Kind, 2, 0), grid.NearestFree(shelf.Kind, 0, 0)));
    }

    [Fact]
    public void A_wide_unit_may_stand_at_the_end_of_the_middle_row()
    {
        using var floors = new Floor();
        var (grid, kind) = (floors.Grid, Floor.Kind("freezer_big"));
        var row = grid.RowOf(kind, 0);
        Assert.Equal(1, grid.Overhang(kind, row));
        Assert.True(grid.Fits(kind, row.Cells - 2));
        // Taken before the unit is put down, since placing it past the row's end must widen the
        // room.
        var cells = grid.RoomCells;
        floors.Put("freezer_big", row.Cells - 2);
        Assert.True(grid.RoomCells > cells);
    }

    [Fact]
    public void Whatever_moved_on_the_shelves_is_in_the_next_save()
    {
        using var floors = new Floor();
        var unit = floors.Put("wall_shelf", 0);
        // No call to the grid's Save follows, so the counts must reach the written data without
        // one.
        foreach (var section in unit.Sections) section.Restore(PaperShop.Good("pasta"), 4);
        Assert.Contains("""{"product":"pasta","count":4""", SaveJson.Write(floors.Shop.Data), StringComparison.Ordinal);
    }

    [Fact]
    public void What_was_moved_looks_as_it_will_after_a_restart()
    {
        using var floors = new Floor();
        // With all storeys open after the restart, each kind can be put on the storey its storage
        // belongs to.
        floors.Shop.Data.floors = ShopFloors.Count;
        floors.Restart();
        foreach (var kind in PaperShop.Catalog.Units)
        {
            var unit = floors.Put(kind.Id, 4, ShopFloors.Of(kind.Storage));
            Assert.True(floors.Grid.Move(unit, 5));
            var moved = Look(unit);
            floors.Restart();
            unit = Assert.Single(floors.Grid.Units);
            Assert.True(moved.SequenceEqual(Look(unit)), kind.Id);
            // Frees the cells, so that the next kind finds 4 and 5 empty and Assert.Single sees
            // one unit.
            floors.Grid.Remove(unit);
        }

        // Pairs each vertex with its colour in mesh order, so a moved unit and a reloaded one must
        // be built in the same order as well as the same shape.
        static (Vector3, Color)[] Look(Unit unit)
        {
            var mesh = unit.Body.Child("Mesh")?.Get<MeshRenderer>()?.Mesh;
            return mesh == null ? [] : [.. mesh.Positions.Zip(mesh.Colors)];
        }
    }
}
