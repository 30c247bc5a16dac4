/*
 * Covers the quick till, which serves small baskets by itself: first the search for room in the
 * middle lane, then its life in a running shop. QuickTillTests works on a bare floor, where a
 * QuickTillLane reads the same grid that the counters are put into. QuickTillDayTests starts a
 * LiveShop from save text, whose extra fields say whether the till is owned and where it stands.
 * Two of its tests save, end the shop and start another one from what was written, to see what
 * outlasts a restart.
 */
using System.Text.RegularExpressions;

namespace Pennyway.Tests.InCheckout;

/// <summary>The quick till's room between the counters of the middle lane.</summary>
public sealed class QuickTillTests : IDisposable
{
    readonly Floor floor = new();
    /// <summary>
    /// Built on the floor's own grid, so that counters put there later count at the next question.
    /// </summary>
    readonly QuickTillLane lane;

    public QuickTillTests() => lane = new(floor.Grid, -0.36f);

    public void Dispose() => floor.Dispose();

    /// <summary>
    /// Takes the first fitting unit of the catalogue: in the front lane, no till, at most 2 wide
    /// and meant for the ground floor.
    /// </summary>
    static string Counter => PaperShop.Catalog.Units.First(static kind =>
        kind is { Lane: Lane.Front, IsTill: false, Width: <= 2 } && ShopFloors.Of(kind.Storage) == 0).Id;

    [Fact]
    public void It_finds_room_for_itself_and_its_line_beside_a_counter()
    {
        Assert.True(lane.Fits(new(1.2f, Left: false)));
        var counter = floor.Put(Counter, 2);
        Assert.False(lane.Fits(new(1.2f, Left: false)));
        // Nearest gives null when the lane is full; with one counter in it there has to be a
        // place.
        var place = lane.Nearest(1.2f)!.Value;
        Assert.True(lane.Fits(place));
        var (from, to) = lane.Span(place);
        // The whole span lies on one side of the counter. Touching its edge is allowed.
        Assert.True(to <= counter.CenterX - counter.Width / 2 || from >= counter.CenterX + counter.Width / 2);

        List<QuickTillPlace> all = [];
        lane.All(all);
        Assert.NotEmpty(all);
        Assert.All(all, other => Assert.True(lane.Fits(other)));
    }

    [Fact]
    public void A_counter_may_take_one_side_of_its_line_but_not_both()
    {
        // The cabinet stands at X = 4 with its line not on the left, so 3.5 to 5 meets the
        // cabinet, while 5 to 6 meets just the line, which can still turn.
        var till = new QuickTillPlace(4, Left: false);
        bool Refused(float from, float to) => lane.Refuses(till, 0, from, to, null);
        Assert.True(Refused(3.5f, 5));                                    // the cabinet itself
        Assert.False(Refused(5, 6));                                      // the line turns to the left
        // A counter beyond 5.3 forces the line to the left, and so the stretch from 1.5 to 2.5 is
        // refused from then on.
        var cell = Enumerable.Range(0, 20).First(cell => floor.Grid.PositionOf(Floor.Kind(Counter), cell, 0).X is > 5.3f);
        floor.Put(Counter, cell);
        Assert.True(Refused(1.5f, 2.5f), "now its line runs there");
        Assert.False(lane.Refuses(till, 1, 3.5f, 5, null));               // another storey
    }

    [Fact]
    public void A_full_lane_has_no_place_for_it()
    {
        while (floor.Grid.FirstFree(Floor.Kind(Counter), 0) is >= 0 and var cell) floor.Put(Counter, cell);
        Assert.Null(lane.Nearest(1.2f));
    }
}

/// <summary>The quick till in the running shop.</summary>
public class QuickTillDayTests
{
    /// <summary>
    /// Begins with a comma because it is appended to the fields of a save that already has some.
    /// </summary>
    const string Grown = ""","level":12""" + LiveShop.KnownTo;

    /// <summary>
    /// Works on the text: wherever the save says 50000 it then says 500000, the purse from which
    /// the tests count.
    /// </summary>
    static string Rich(string fields = "") => LiveShop.SaveOf(6, Grown + fields).Replace("50000", "500000");

    static void Fill(ShopDirector shop)
    {
        // Needs a free place for the shelf; every section of it gets 20 of the same product, so
        // that shoppers find something to buy.
        var shelf = shop.Grid.Place(shop.Catalog.Unit("wide_shelf")!, shop.Grid.FirstFree(shop.Catalog.Unit("wide_shelf")!, 0))!;
        foreach (var section in shelf.Sections) section.Restore(shop.Catalog.Product("pasta"), 20);
    }

    [Fact]
    public void It_is_bought_serves_small_baskets_by_itself_and_its_money_counts()
    {
        using var shop = new LiveShop(Rich());
        shop.Play();
        var director = shop.Director;
        Fill(director);
        director.QuickTill.Buy();
        // 500000 less the price of 100000 leaves 400000.
        Assert.Equal((true, 400000), (director.QuickTill.Owned, director.Purse.Coins));
        shop.Tap("Close");
        shop.Until(() => director.QuickTill.Served >= 3, 300, "three shoppers at the quick till");
        // What the quick till takes is part of the shop's total and can't exceed it.
        Assert.InRange(director.QuickTill.Takings, 1, director.Features.TotalTakings);
        Assert.Equal(0, director.MainTill.ServedToday);                   // nobody works there
    }

    [Fact]
    public void It_greets_as_the_main_till_does_also_in_the_morning_after()
    {
        using var shop = new LiveShop(Rich(""","kiosk":true"""));
        shop.Play();
        var director = shop.Director;
        var morning = Greeting(director.MainTill);
        Assert.Equal(morning, Greeting(director.QuickTill.Counter!));
        director.Day.Open();
        shop.CloseDay();
        var evening = Greeting(director.MainTill);
        // Were both greetings alike, the comparisons with the quick till would prove nothing.
        Assert.NotEqual(morning, evening);
        Assert.Equal(evening, Greeting(director.QuickTill.Counter!));
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director is { Day.Prepping: true, Mode: ShopMode.Roam }, 20, "the next morning");
        Assert.Equal(morning, Greeting(director.QuickTill.Counter!));
    }

    /// <summary>The clock stands still until the last shopper has left.</summary>
    [Fact]
    public void Who_closes_at_noon_wishes_nobody_a_good_evening_before_it_is_one()
    {
        using var shop = new LiveShop(Rich(""));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        // Closed right after opening, so the greeting must still be the one of the day.
        director.Day.Close();
        Assert.Equal("Merhaba!", Greeting(director.MainTill));
        shop.Until(() => director.Day.AfterHours, 60, "the evening");
        // The display may break the line between the words; the break becomes a space and the
        // pattern takes any number of them.
        Assert.Matches("^İyi *akşamlar!$", Greeting(director.MainTill).ReplaceLineEndings(" "));
    }

    /// <summary>
    /// Cuts the markup out of the display's text. Each tag becomes a space, so words on either side
    /// of one don't run together.
    /// </summary>
    static string Greeting(Checkout till) => Regex.Replace(till.Screens.Display!.Text, "<[^>]*>", " ").Trim();

    [Fact]
    public void It_stands_where_the_player_put_it_after_a_restart_and_pays_back_what_it_should()
    {
        // Carries the saved text out of the block, so that the second shop knows nothing of the
        // first but what was written.
        string disk;
        using (var shop = new LiveShop(Rich(""","kiosk":true,"kioskMoved":true,"kioskX":4.8,"kioskLeft":false""")))
        {
            shop.Play();
            Assert.Equal(4.8f, World.Find(Names.QuickTill)!.Position.X, 0.01f);
            Assert.Equal((true, 70000), (shop.Director.QuickTill.Owned, shop.Director.QuickTill.Refund));
            shop.Director.QuickTill.Sell();
            shop.Wait(1);
            // The refund of 70000 is less than the price, and comes on top of the 500000 in the
            // purse.
            Assert.Equal((false, 570000), (shop.Director.QuickTill.Owned, shop.Director.Purse.Coins));
            shop.Director.State.SaveNow();
            shop.Wait(1);
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.False(again.Director.QuickTill.Owned);
        // The node stays in the world after the sale and is just switched off.
        Assert.False(World.Find(Names.QuickTill)!.Active);
        Assert.True(again.Director.QuickTill.Declined);              // nobody proposes it again
    }

    [Fact]
    public void Counters_push_it_aside_and_without_a_place_it_closes_until_there_is_one()
    {
        string disk;
        int[] cells;
        using (var shop = new LiveShop(Rich(""","kiosk":true""")))
        {
            shop.Play();
            var (grid, kind) = (shop.Director.Grid, shop.Director.Catalog.Unit("candy_stand")!);
            // The -1 means that no cell was refused; without it the default would be 0, which is a
            // cell too.
            Assert.NotEqual(-1, Enumerable.Range(0, 9).FirstOrDefault(cell => !grid.Fits(kind, cell), -1));       // units keep off it
            // Without this the grid would keep the till's room free, and the loop below could not
            // fill the lane.
            grid.QuickTill = null;                                        // as an older save may have it
            while (grid.FirstFree(kind, 0) is >= 0 and var cell) grid.Place(kind, cell);
            Closed(shop.Director);
            shop.Director.Editing.EnterBuild();
            shop.Wait(4);
            Assert.False(shop.Director.Hud.ModalOpen);                    // it asks in a quiet moment only
            shop.Director.Modes.Leave();
            cells = Counters(shop.Director).Select(unit => unit.Cell).ToArray();
            shop.Director.State.SaveNow();
            shop.Wait(1);
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Closed(again.Director);                                           // also after a restart, which moves no counter
        Assert.Equal(cells, Counters(again.Director).Select(unit => unit.Cell));

        // Counters builds a new list, so units can be removed from the grid while it is gone
        // through.
        foreach (var counter in Counters(again.Director)) again.Director.Grid.Remove(counter);
        Assert.False(again.Director.QuickTill.Parked);
        Assert.NotNull(again.Director.People.Tills.QuickTill);

        static Unit[] Counters(ShopDirector director) =>
            [.. director.Grid.Units.Where(unit => unit.Kind.Id == "candy_stand").OrderBy(unit => unit.Cell)];

        static void Closed(ShopDirector director)
        {
            Assert.True(director.QuickTill.Parked);
            // Without a place it can be given back for its full cost, unlike one that stands in
            // the shop.
            Assert.Equal(QuickTill.Cost, director.QuickTill.Refund);
            Assert.Null(director.People.Tills.QuickTill);
        }
    }

    [Fact]
    public void What_stands_in_the_free_middle_makes_way_when_a_counter_turns_its_line()
    {
        using var shop = new LiveShop(Rich(""","kiosk":true,"kioskMoved":true,"kioskX":8.6,"kioskLeft":false"""));
        shop.Play();
        var (grid, kind) = (shop.Director.Grid, shop.Director.Catalog.Unit("candy_stand")!);
        var barrow = shop.Director.Node.Child("Nooks")!.Children[0];
        Assert.True(barrow.Active);
        // The till stands at 8.6 with its line not on the left. A counter beyond 9.6 takes that
        // side, the line turns, and the barrow has to go.
        grid.Place(kind, Enumerable.Range(0, 20).First(cell => grid.PositionOf(kind, cell, 0).X > 9.6f));
        Assert.True(shop.Director.State.Data.kioskLeft);
        Assert.False(barrow.Active);
    }

    [Fact]
    public void The_tea_corner_stays_where_another_till_has_no_line()
    {
        using var shop = new LiveShop(Rich());
        shop.Play();
        var (grid, corners) = (shop.Director.Grid, shop.Director.Node.Child("Nooks")!.Children);
        var before = corners.Count(static corner => corner.Active);
        grid.Place(UnitKind.Till, grid.FirstFree(UnitKind.Till, 0));
        grid.Commit();
        // Some corners go and at least one stays, which takes two active ones to begin with.
        Assert.InRange(corners.Count(static corner => corner.Active), 1, before - 1);
    }

    [Fact]
    public void The_line_of_a_till_beside_it_ends_before_it_and_pushes_nothing()
    {
        using var shop = new LiveShop(Rich(""","kiosk":true,"kioskMoved":true,"kioskX":6,"kioskLeft":false"""));
        shop.Play();
        var (grid, kind, save) = (shop.Director.Grid, UnitKind.Till, shop.Director.State.Data);
        var tried = 0;
        for (var cell = 0; cell < 12; cell++)
        {
            var x = grid.PositionOf(kind, cell, 0).X;
            // Left out are cells where a till, counted 1.2 to either side of its middle, would
            // overlap the quick till, and those the grid refuses.
            if (grid.QuickTill!.Takes(0, x - 1.2f, x + 1.2f) || grid.Place(kind, cell) is not { } till) continue;
            Assert.True((save.kioskX, save.kioskLeft) == (6, false), $"a till at {x} pushes it to {save.kioskX}");
            Assert.True(till.Counter!.Stretch(x).High < grid.RoomEnd);
            // Taken away again, so that the next cell is tried on the same floor.
            grid.Remove(till);
            tried++;
        }
        // At least four cells must have been tried, or the loop could pass by skipping them all.
        Assert.InRange(tried, 4, 12);
    }

    [Fact]
    public void In_the_edit_mode_a_finger_takes_it_and_not_the_shelf_behind_it()
    {
        using var shop = new LiveShop(Rich(""","kiosk":true"""));
        shop.Play();
        var director = shop.Director;
        var till = World.Find(Names.QuickTill)!;
        // Shelves fill the wall until no cell is free, so one stands behind the till wherever the
        // finger lands.
        var wall = director.Catalog.Unit("wide_shelf")!;
        while (director.Grid.FirstFree(wall, 0) is >= 0 and var cell) director.Grid.Place(wall, cell);
        director.Editing.EnterBuild();
        director.Camera.Roam(till.Position.X, instant: true);
        shop.Wait(1);
        shop.Host.Tap("QuickTillTag");                                    // "tap: move · take away"
        shop.Tap("Move");
        shop.Wait(1);
        // Read after the move has begun and before a place is chosen, so the difference is due to
        // the tap on the place.
        var before = till.Position.X;
        shop.Host.Tap("QuickTillPlace");
        shop.Wait(1);
        Assert.NotEqual(before, till.Position.X);
    }
}
