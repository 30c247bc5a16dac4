/*
 * Checks that the shop's layout survives saving and loading, older and damaged saves included.
 * Market and Row write the JSON of a save, Floor loads it, and Restart loads again what was kept.
 * Units without a place go to storage, lost tills are reported for repayment, and unknown goods
 * stay in their rows. Several tests restart twice or compare before and after, because corrections
 * must happen only once.
 */
namespace Pennyway.Tests.InShop;

public class LayoutSaveTests
{
    /// <summary>
    /// Gives the two save entries, the market and its upgrades. The text in more goes before the
    /// fixtures and must end with a comma, and upgrades of {} make the layout count as an old one.
    /// </summary>
    static (string, string)[] Market(string rows, string more = "", string upgrades = """{"middleFromLeft":true}""") =>
        [("market", $$"""{"seeded":true,"licensed":true,"dollars":true,"floors":2,{{more}}"fixtures":[{{rows}}]}"""),
            ("market_upgrades", upgrades)];

    /// <summary>
    /// Here the extra fields come last, so they must begin with a comma.
    /// </summary>
    static string Row(string kind, int cell, string more = "") => $$"""{"fixture":"{{kind}}","cell":{{cell}}{{more}}}""";

    [Fact]
    public void Everything_on_a_unit_comes_back()
    {
        using var floors = new Floor();
        var unit = floors.Put("wide_shelf", 2);
        // Rebuild gives back a new unit with paint 3 and tier 1. The goods and signs below must go
        // onto that one.
        unit = floors.Grid.Rebuild(unit, 3, 1);
        unit.Sections[1].Restore(PaperShop.Good("pasta"), 5);
        unit.Sections[1].StockedByPlayer = true;
        unit.Sections[1].Freshness = 0;
        unit.Sign.SetName("Makarnalar", pop: false);
        unit.Sign.SetCategory("Temel Gıda", pop: false);
        var till = floors.Put("till", 2);
        till.Counter!.Open = true;
        floors.Grid.Save();
        floors.Restart();

        // Both are looked up anew, since the units from before the restart no longer belong to
        // this grid.
        var (back, again) = (floors.Grid.Shelves[0], floors.Grid.Tills[0]);
        Assert.Equal((2, 3, 1, "Makarnalar", "Temel Gıda"), (back.Cell, back.Paint, back.Tier, back.Sign.Name, back.Sign.CategoryKey));
        Assert.Equal(("pasta", 5, true), (back.Sections[1].Product?.Id, back.Sections[1].Count, back.Sections[1].StockedByPlayer));
        Assert.Equal(0, back.Sections[1].Freshness, 0.1f);                // sleeping on it makes nothing fresh
        Assert.Equal((2, true, 1), (again.Cell, again.Counter!.Open, again.Counter!.Number));
    }

    /// <summary>A later version's goods, or ones that were taken out, are nobody's to throw away.</summary>
    [Fact]
    public void Unknown_goods_are_carried_along_until_their_compartment_is_relabelled()
    {
        // Products the catalog doesn't know, so they can be kept only as saved rows, not as real
        // stock.
        const string goods = """{"product":"moon_cheese","count":7,"freshness":40},{"product":"star_jam","count":3}""";
        var rows = Row("wall_shelf", 0, $""","sections":[{goods}]""");
        using var floors = new Floor(Market(rows));
        // The rows have to pass through every way a unit is replaced: repainting, storing, placing
        // again and a restart.
        floors.Grid.Rebuild(floors.Grid.Shelves[0], 2, 0);
        var stored = floors.Grid.Stored.Store(floors.Grid.Shelves[0])!;
        Assert.NotNull(floors.Grid.Stored.Place(stored, 4));
        floors.Restart();

        var unit = floors.Grid.Shelves[0];
        // Labelling compartment 1 gives up its unknown jam, even though the label is taken off
        // again. Compartment 0 wasn't touched and keeps its seven cheeses at freshness 40.
        unit.Sections[1].Assign(PaperShop.Good("pasta"));
        unit.Sections[1].Unassign();
        floors.Grid.Save();
        var saved = floors.Shop.Data.fixtures[0].sections;
        Assert.Equal(("moon_cheese", 7, 40f), (saved[0].product, saved[0].count, saved[0].freshness));
        Assert.Null(saved[1].product);
    }

    [Fact]
    public void Older_layouts_are_brought_up_to_date_once()
    {
        var rows = string.Join(",",
            Row("candy_stand", 3),
            Row("freezer_wide", 4, ""","atWall":true"""),
            Row("wall_shelf", 9, ""","atWall":true"""),
            Row("toy_table", 2, ""","floor":1"""));
        using var floors = new Floor(Market(rows, upgrades: "{}"));
        // Written as kind, storey and cell. The wall shelf goes from 9 to 6, the stand from 3 to
        // 11 and the freezer from 4 to 2, while the toy table upstairs stays at 2.
        string[] expected = ["wall_shelf 0:6", "toy_table 1:2", "candy_stand 0:11", "freezer_wide 0:2"];
        Assert.Equal(expected.Order(), floors.Standing.Order());
        // A second load must not shift the cells again, so the first one has to record that the
        // layout is up to date.
        floors.Restart();
        Assert.Equal(expected.Order(), floors.Standing.Order());
    }

    [Fact]
    public void What_finds_no_place_waits_in_storage_and_its_goods_in_the_storeroom()
    {
        var goods = ""","sections":[{"product":"pasta","count":12}]""";
        // Four cases: a shelf that fits, one in a taken cell that moves on to cell 1, an unknown
        // kind, and a known kind on storey 3 of a shop with two.
        var rows = string.Join(",",
            Row("wall_shelf", 0),
            Row("wall_shelf", 0),
            Row("flying_shelf", 2, goods),
            Row("pastry_shelf", 0, ""","floor":3,"sections":[{"product":"croissant","count":6}]"""));
        using var floors = new Floor(Market(rows));
        Assert.Equal(["wall_shelf 0:0", "wall_shelf 0:1"], floors.Standing);
        // Both misfits are stored, but only the pastry shelf is of a known kind.
        Assert.Equal((2, 1), (floors.Grid.Stored.All.Count, floors.Grid.Stored.Known));
        Assert.Equal(12, floors.Grid.Stored.All.Single(row => row.fixture == "flying_shelf").sections[0].count);
        // The six croissants of the known unit go to the storeroom. The pasta stays in the unknown
        // unit's row, so it isn't counted there as well.
        Assert.Equal((6, 0), (floors.Shop.State.GoodsOf(PaperShop.Good("croissant")), floors.Shop.State.GoodsOf(PaperShop.Good("pasta"))));
    }

    [Fact]
    public void A_till_without_a_place_is_paid_back_once()
    {
        using var floors = new Floor(Market(Row("till", 0, ""","floor":3,"till":2""")));
        // A till is never put into storage. It is listed as lost on this load only, so a second
        // load can't pay for it again.
        Assert.Equal([UnitKind.Till], floors.Grid.LostTills);
        Assert.Empty(floors.Grid.Stored.All);
        floors.Restart();
        Assert.Empty(floors.Grid.LostTills);
    }

    [Fact]
    public void A_stored_unit_gives_back_what_was_not_sold()
    {
        using var floors = new Floor();
        var unit = floors.Put("wall_shelf", 0);
        unit.Sections[2].Restore(PaperShop.Good("pasta"), 6);
        // Read back from the section, so the sum below holds whatever number Restore let in.
        var standing = unit.Sections[2].Count;
        // The list tells how many of each compartment were sold and mustn't come back: with 6
        // standing and 2 sold, 4 go to the storeroom. The label stays on the row with a count of
        // 0.
        var row = floors.Grid.Stored.Store(unit, [0, 0, 2])!;
        Assert.Equal(standing - 2, floors.Shop.State.GoodsOf(PaperShop.Good("pasta")));
        Assert.Equal((0, "pasta"), (row.sections[2].count, row.sections[2].product));
        Assert.Empty(floors.Grid.Units);
        // Tills can't be stored, so Store answers null.
        Assert.Null(floors.Grid.Stored.Store(floors.Put("till", 2)));

        floors.Restart();
        var back = floors.Grid.Stored.Restore(floors.Grid.Stored.All[0], 11);
        Assert.Equal((11, "pasta", 0), (back!.Cell, back.Sections[2].Product?.Id, back.Sections[2].Count));
    }

    [Fact]
    public void A_style_that_no_table_has_becomes_the_nearest_one()
    {
        // Indexes beyond a table's end become its last entry and negative ones become 0, in the
        // lists for each storey too. A list that is null must not stop the load.
        const string walls = """ "wall":99,"floor":-4,"lower":50,"storeyWalls":[0,-1,70],"storeyLowers":null, """;
        using var floors = new Floor(Market("", more: walls));
        var save = floors.Shop.Data;
        Assert.Equal((ShopStyle.Walls.Length - 1, 0, ShopStyle.Lowers.Length - 1), (save.wall, save.floor, save.lower));
        Assert.Equal([0, 0, ShopStyle.Walls.Length - 1], save.storeyWalls);
    }
}
