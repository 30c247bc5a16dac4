/*
 * Tests the plan that shortens a storey by moving units towards its start, and the reasons for
 * which it gives up. A plan is worked out from the grid first and changes nothing until the grid
 * is told to carry it out. Open sets up two floors with wide toy units upstairs, in the cells a
 * test names.
 */
namespace Pennyway.Tests.InShop;

/// <summary>The shop gets shorter again: which units move, and what keeps it long.</summary>
public class ShortenTests
{
    [Theory]
    [InlineData("1 5 21", "21>7", 13)]                                    // moving the last one alone is enough
    [InlineData("1 11 21", "11>3 21>5", 13)]
    [InlineData("1", "", 13)]
    public void The_fewest_units_move_up(string cells, string moves, int after)
    {
        using var shop = Open(cells);
        var grid = shop.Director.Grid;
        var plan = new ShorterRoom(grid, 1, null);
        Assert.Equal(moves, string.Join(' ', plan.Moves.Select(move => $"{move.Unit.Cell}>{move.Cell}")));
        Assert.Equal(after, plan.CellsAfter);
        grid.Shorten(plan);
        Assert.Equal(after, grid.CellsOn(1));
        // A second plan must find nothing more to gain, so shortening is finished in one go.
        Assert.Equal(0, new ShorterRoom(grid, 1, null).Gain);
    }

    [Fact]
    public void A_busy_unit_stays_and_the_reason_is_told()
    {
        using var shop = Open("1 20");
        // The last argument tells which units may not be moved. The unit in cell 20 holds the far
        // end, so nothing is gained at all.
        var plan = new ShorterRoom(shop.Director.Grid, 1, unit => unit.Cell == 20);
        Assert.Equal((0, true), (plan.Gain, plan.KeptByUnits));
        Assert.Equal(Tr.Get("Kasada müşteri var: sıra bitince yeniden dene"), Shortening.Why(plan));

        var ground = new ShorterRoom(shop.Director.Grid, 0, null);
        Assert.Equal((0, 1), (ground.Gain, ground.KeptByFloor));          // never the shorter one
    }

    static LiveShop Open(string cells)
    {
        var units = string.Join(',', cells.Split(' ').Select(cell =>
            $$"""{"fixture":"toy_wide","cell":{{cell}},"floor":1,"atWall":true}"""));
        var shop = new LiveShop(LiveShop.SaveOf(40, $$""","level":15,"floors":2,"fixtures":[{{units}}]"""));
        shop.Play();
        return shop;
    }
}
