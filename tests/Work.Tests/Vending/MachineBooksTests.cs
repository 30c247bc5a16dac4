/*
 * Tests the sales records that MachineBooks keeps for each vending machine, as goods and cents of
 * the day. A Floor supplies the shop, its save and the grid; Open builds the books on these and
 * ties them to the grid's changes, so that records follow machines as they move. Tests that
 * restart the floor must open new books, since the old ones belong to the state before it.
 */
namespace Pennyway.Tests.InVending;

/// <summary>The machines' sales of the day: kept with their machine, whatever the player does with it.</summary>
public sealed class MachineBooksTests : IDisposable
{
    readonly Floor floor = new();
    /// <summary>
    /// Not readonly, because a restart of the floor calls for new books.
    /// </summary>
    MachineBooks books;

    public MachineBooksTests() => books = Open();

    public void Dispose() => floor.Dispose();

    MachineBooks Open()
    {
        var opened = new MachineBooks(floor.Shop.Save, floor.Shop.State, floor.Grid);
        // Run once for the grid as it stands, then again on each change, so a record is matched to
        // its machine before a test asks for it.
        opened.MoveRecords();
        floor.Grid.Changed += opened.MoveRecords;
        return opened;
    }

    Unit Sold(int cell, int price, string kind = "vend_drink")
    {
        var machine = floor.Put(kind, cell);
        books.Record(machine, price, first: false);
        return machine;
    }

    [Fact]
    public void Nothing_is_written_until_a_machine_sells()
    {
        Assert.Null(books.Data);
        var machine = floor.Put("vend_drink", 2);
        // Asking for a machine without sales gives zeros and must not create a record: the save
        // still lacks the key afterwards.
        Assert.Equal((0, 0), books.Today(machine));
        Assert.False(floor.Shop.Save.Has(VendSave.Key));
        books.Record(machine, 300, first: true);
        Assert.Equal((1, 300), books.Today(machine));
    }

    [Fact]
    public void Sales_go_with_a_machine_that_moves_trades_places_or_gets_new_paint()
    {
        Unit first = Sold(2, 300), second = Sold(4, 500);
        floor.Grid.Move(first, 6);
        Assert.Equal(((1, 300), (1, 500)), (books.Today(first), books.Today(second)));
        floor.Grid.Swap(first, second);
        Assert.Equal(((1, 300), (1, 500)), (books.Today(first), books.Today(second)));
        // Rebuild hands back the unit that now stands there, so the variable is replaced before
        // its sales are read.
        first = floor.Grid.Rebuild(first, 3, 0);
        Assert.Equal((1, 300), books.Today(first));
    }

    [Fact]
    public void A_stored_machine_gets_its_sales_back_and_a_sold_one_takes_them_along()
    {
        var row = floor.Grid.Stored.Store(Sold(2, 300))!;
        // A new machine in the cell that was just emptied starts at zero: the sales went into
        // storage with the old one, not with the place.
        Assert.Equal((0, 0), books.Today(floor.Put("vend_drink", 2)));
        var back = floor.Grid.Stored.Place(row, 6)!;
        Assert.Equal((1, 300), books.Today(back));

        floor.Grid.Remove(back);
        Assert.Equal((0, 0), books.Today(floor.Put("vend_drink", 6)));
        Assert.Equal(1, books.GoodsToday);                                // the day's receipt still counts it
    }

    [Fact]
    public void Sales_survive_a_restart_and_a_day_begun_again_drops_them()
    {
        Sold(2, 300);
        // The grid is saved first, so that the machine is there to be found after the restart.
        floor.Grid.Save();
        floor.Restart();
        books = Open();
        var machine = floor.Grid.Shelves[0];
        Assert.Equal((1, 300), books.Today(machine));
        books.Record(machine, 500, first: true);
        // With first set, the machine's day starts over: 500 replaces the earlier 300 and is not
        // added to it. The lifetime count goes on, 1 + 1 = 2.
        Assert.Equal((1, 500, 2), (books.Today(machine).Goods, books.Today(machine).Cents, books.Data!.soldEver));
        floor.Shop.State.NextDay();
        Assert.Equal((0, 0), books.Today(machine));
    }

    [Fact]
    public void Machine_licenses_missing_from_one_record_come_back_from_the_other()
    {
        var shop = floor.Shop.State.Data.licenses;
        shop.Add("vend_drinks");
        books.Record(floor.Put("vend_drink", 2), 300, first: true);
        // This licence is put into the books only, so finding it in the shop's list after the
        // restart shows that it was carried across.
        books.Data!.licences.Add("vend_snacks");
        floor.Restart();
        Assert.Contains("vend_snacks", Open().Data!.licences);
        var machines = floor.Shop.State.Data.licenses.Where(id => id.StartsWith("vend", StringComparison.Ordinal));
        Assert.Equal(["vend_drinks", "vend_snacks"], machines);
    }

    [Fact]
    public void A_record_that_cannot_be_read_is_left_as_it_is()
    {
        // Valid JSON, but a list where the books keep an object with fields.
        using var broken = new Floor((VendSave.Key, "[1, 2]"));
        var fresh = new MachineBooks(broken.Shop.Save, broken.Shop.State, broken.Grid);
        var machine = broken.Put("vend_drink", 2);
        fresh.Record(machine, 300, first: true);
        Assert.Equal((1, 300), fresh.Today(machine));
        Assert.False(fresh.HintDue("vend_fill"));
        // Sales were counted in memory, yet the flushed file must still hold the old list. Blanks
        // and line breaks are stripped, so its layout does not matter.
        broken.Shop.Save.Flush();
        Assert.Contains("[1,2]", Files.ReadText("save.json")!.Replace(" ", "").Replace("\n", ""));
    }
}
