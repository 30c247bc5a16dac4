/*
 * Plays whole shops without a screen to check the staff: their work over many days, what the
 * morning note says of them, and how one is renamed. The long run goes through a robot that leaves
 * the work to the crew, while watchers look on through a callback. The others start from a small
 * save with one staff member and read the note or the name afterwards.
 */
namespace Pennyway.Tests.InStaff;

/// <summary>A shop with a full crew runs itself: the player only opens the door and ends the day.</summary>
public class CrewTests
{
    const int Days = 10;
    const int Tight = 2;

    [Fact]
    public void For_ten_days_a_crew_keeps_the_shelves_full_and_says_truly_what_it_does()
    {
        using var host = new HeadlessHost(seed: 7);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, new GrownShop { Cells = 18 }) { HandsOff = true };
        robot.Begin();
        var shop = robot.Shop;
        // The floor watch and the opening purse outlive the loop, so faults add up over all ten
        // days against one limit of Tight, while each day gets its own crew watch.
        var (floor, purse) = (new FloorWatch(), shop.Purse.Coins);
        for (var day = 0; day < Days; day++)
        {
            var crew = new CrewWatch(shop);
            hands.Looked = () =>
            {
                crew.Look();
                floor.Look();
            };
            robot.PlayDay();
            Assert.Empty(crew.Untrue);
            Assert.True(crew.Emptiest > 0.8f, $"Day {day}: {crew}");
        }
        Assert.True(shop.Purse.Coins > purse, "Ten days ended with a loss.");
        Assert.True(floor.Faults.Count <= Tight, string.Join('\n', floor.Faults));
    }

    [Fact]
    public void Empty_shelves_that_no_stocker_will_fill_are_told_in_the_morning()
    {
        // The staff text starts with a comma because it is joined on to the shelves' JSON.
        using var live = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves + ""","staff":[{"role":0,"name":"Can","wage":2000}]"""));
        live.Play();
        var shop = live.Director;
        var section = shop.Grid.Units.SelectMany(unit => unit.Sections).First(one => one is { Product: not null, StockedByPlayer: false });
        while (section.Take() is { } item) item.DestroyNow();
        // Stock is added after the shelf is emptied, so there is something to fill it with and
        // only the pause differs between the two mornings.
        shop.State.Add(section.Product!, 12);
        shop.Hiring.Morning();
        Assert.False(Told());
        shop.Staff.SetPaused(shop.Staff.Members[0], true);
        shop.Hiring.Morning();
        Assert.True(Told());

        bool Told() => shop.TodayNote.Lines.Any(row => row.Line.Contains("dolduracak kimse yok", StringComparison.Ordinal));
    }

    [Fact]
    public void A_morning_that_begins_again_speaks_no_more_of_a_break_that_is_over()
    {
        var disk = LiveShop.SaveOf(5, LiveShop.Shelves + ""","staff":[{"role":0,"name":"Can","wage":2000}]""");
        for (var launch = 0; launch < 3; launch++)
        {
            using var live = new LiveShop(disk);
            live.Play();
            var shop = live.Director;
            // Launch 0 saves a break, so launch 1 must mention it; launch 1 ends the break and
            // saves, so launch 2 must be silent.
            Assert.Equal(launch == 1, shop.TodayNote.Lines.Any(static row => row.Line.Contains("hâlâ molada", StringComparison.Ordinal)));
            shop.Hiring.SetStaffPaused(shop.Staff.Members[0], launch == 0);
            shop.Book.BookPurchase(1200);                                 // the morning has something to keep
            live.Wait(1);
            live.Service<ISaveService>().SaveNow();
            disk = live.OnDisk;
        }
    }

    [Fact]
    public void A_name_can_be_typed_as_soon_as_its_card_is_open()
    {
        using var live = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves + ""","staff":[{"role":0,"name":"Can","wage":2000}]"""));
        live.Play();
        var cashier = live.Director.Staff.Members[0];
        live.Director.Hiring.OpenName(cashier);
        live.Wait(1);
        // Nothing taps the field first, so the keys reach it only if opening the card has given it
        // the focus.
        live.Host.Type("Cano");
        live.Host.Press(Key.Enter);
        Assert.Equal("Cano", cashier.Shown);
    }
}
