/*
 * Plays vending machines through a whole running shop, loaded from save text and driven by
 * simulated time. A test builds a LiveShop from the constant fragments, calls Play, places a
 * machine, then lets seconds pass with Wait or Until before it reads stock, money, toasts or the
 * view. Time has to pass between an action and its check, because stockers, buyers and hints act
 * only as the shop runs. The last test also carries the written save into a second shop.
 */
namespace Pennyway.Tests.InVending;

/// <summary>Vending machines in the running shop.</summary>
public class MachineDayTests
{
    /// <summary>
    /// The fragments are pieces of JSON that start with a comma, so they can be joined in a row
    /// behind other fields; one without its leading comma would break the save.
    /// </summary>
    const string Stocker = ""","staff":[{"role":0,"name":"Can","speed":5,"care":3,"smile":3,"wage":4000}]""";
    /// <summary>
    /// 24 cans are more than one lane of the small machine holds (10), so a full lane leaves 14 in
    /// stock.
    /// </summary>
    const string Cans = ""","boxes":[{"product":"vend_cola","units":24}]""";
    /// <summary>
    /// Has the level, the license and a stocker but no boxes, for tests in which nothing is there
    /// to fill a machine with.
    /// </summary>
    const string NoCans = ""","level":12,"licenses":["vend_drinks"]""" + LiveShop.KnownTo + Stocker;
    const string Fields = NoCans + Cans;

    /// <summary>
    /// Takes the first free spot the grid offers for this kind. The test needs both the license in
    /// the save and room on the floor, since a failed placing gives null here.
    /// </summary>
    static Unit Machine(ShopDirector shop)
    {
        var kind = shop.Catalog.Unit("vend_drink_mini")!;
        return shop.Grid.Place(kind, shop.Grid.FirstFree(kind, 0))!;
    }

    [Fact]
    public void A_stocker_fills_only_a_machine_that_was_left_to_the_stockers()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, Fields));
        shop.Play();
        var machine = Machine(shop.Director);
        // Assigning only names the product of the lane; it stays empty until somebody fills it.
        machine.Sections[0].Assign(PaperShop.Good("vend_cola"));
        Assert.True(machine.Mine, "a new machine is the player's to fill");
        // Stock and a stocker are both at hand, so an empty machine after this time shows that the
        // stocker keeps off, not that goods were lacking.
        shop.Wait(40);
        Assert.Equal(0, machine.Vend!.Goods);

        shop.Director.Machines.LeaveToStockers(machine, on: true);
        // One lane is assigned and holds 10, so the machine counts as full at 10 of its 30.
        shop.Until(() => machine.Vend.Goods == 10, 90, "a full lane");
        Assert.Equal(14, shop.Director.State.GoodsOf(PaperShop.Good("vend_cola")));
    }

    /// <summary>They fill every other new unit unasked.</summary>
    [Theory, InlineData("vend_drink_mini", true), InlineData("wall_shelf", false)]
    public void Whoever_buys_a_machine_hears_that_stockers_leave_it_alone(string unit, bool told)
    {
        using var live = new LiveShop(LiveShop.SaveOf(6, Fields));
        live.Play();
        var (shop, kind) = (live.Director, live.Director.Catalog.Unit(unit)!);
        shop.Editing.EnterBuild();
        live.Wait(1.5f);
        // The spot is turned into screen coordinates only after build mode has had time to come
        // up, because the result depends on where the view stands. Beginning and ending at the
        // same point drops the unit without a drag.
        var place = shop.View.ToScreen(shop.Grid.PositionOf(kind, shop.Grid.FirstFree(kind, 0)));
        // Shows that the purchase really went through; otherwise the shelf case would pass merely
        // because nothing happened.
        var before = shop.Grid.Shelves.Count;
        shop.Editing.Build.BeginNew(kind, new(place.X, place.Y));
        shop.Editing.Build.EndNew(new(place.X, place.Y));
        Assert.Equal(before + 1, shop.Grid.Shelves.Count);
        // Must match the shop's wording to the letter. If the two drift apart, the machine case
        // fails while the shelf case still passes.
        var line = Tr.Get("Reyoncular otomata karışmaz. İstersen dokun, \"Reyoncuya bırak\"ı seç");
        var heard = false;
        // Looks at the toast every half second for four seconds and remembers a match, so a later
        // toast can't hide one already heard.
        for (var i = 0; i < 8; i++)
        {
            live.Wait(0.5f);
            heard |= live.Toast == line;
        }
        Assert.Equal(told, heard);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Only_who_fills_an_empty_machine_is_asked_to_and_who_leaves_it_hears_what_is_left_to_do(bool left)
    {
        using var live = new LiveShop(LiveShop.SaveOf(6, NoCans));
        live.Play();
        var shop = live.Director;
        var machine = Machine(shop);
        // A new machine starts as the player's, so a single toggle hands it to the stockers. The
        // shelf view is left again before the day opens.
        if (left)
        {
            shop.ShelfView.EnterShelf(machine);
            shop.ShelfView.ToggleMine();
            Assert.Equal((false, Tr.Get("Reyoncu doldurur, malını sen ısmarlarsın")), (machine.Mine, live.Toast));
            shop.Modes.Leave();
        }
        shop.Camera.Roam(machine.CenterX, instant: true);
        shop.Day.Open();
        // Until tells whether the hint came within 20 seconds. For a machine left to the stockers
        // the whole time has to run out without it.
        Assert.Equal(!left, live.Host.Until(Asked, 20, 1 / 30f));

        // The condition itself calls Hint on each poll, then compares the text too, so that some
        // other hint on show doesn't count.
        bool Asked()
        {
            shop.Machines.Hint();
            return shop.Hud.HintShowing && shop.Hud.Root.Child("Hint")?.Find<Label>()?.Text == Tr.Get("Otomata dokun, içini doldur");
        }
    }

    [Fact]
    public void A_child_looks_on_at_a_machine_only_while_the_shop_is_open()
    {
        using var live = new LiveShop(LiveShop.SaveOf(6, Fields));
        live.Play();
        var shop = live.Director;
        shop.ShelfView.EnterShelf(Machine(shop));
        // The player already stands at the machine, so only the closed shop can be what keeps the
        // child away.
        live.Wait(6);
        Assert.Null(World.Find("Friend"));

        shop.Day.Open();
        live.Until(() => World.Find("Friend") is { Active: true }, 20, "a child at the machine");
        shop.Day.Close();
        live.Wait(0.1f);
        Assert.Null(World.Find("MachineFriend"));                         // it is on its way home
    }

    [Fact]
    public void The_light_is_on_the_row_of_a_tall_machine_to_which_the_view_goes()
    {
        using var live = new LiveShop(LiveShop.SaveOf(20, ""","level":13,"licenses":["vend_japanese"]"""));
        live.Play();
        var (shop, kind) = (live.Director, live.Director.Catalog.Unit("vend_japan")!);
        var machine = shop.Grid.Place(kind, shop.Grid.FirstFree(kind, 0))!;
        shop.ShelfView.EnterShelf(machine);
        foreach (var (id, row) in new[] { ("vend_rice_crackers", 1), ("vend_onigiri", 2) })         // the top row is too narrow for bags
        {
            var good = shop.Catalog.Product(id)!;
            // One box goes into stock before the product is picked, so there is something to fill
            // in.
            shop.State.Add(good, good.BoxSize);
            shop.ShelfView.Fingers!.Select(good);
            live.Wait(2);
            // Crackers have to lead to row 1 and onigiri to row 2; the two seconds before give the
            // view time to move.
            Assert.Equal(row, shop.ShelfView.Fingers.WantedSection()!.Row);
        }
    }

    /// <summary>The list of missing goods names what a machine has run out of, so the button under it orders that.</summary>
    [Fact]
    public void Missing_goods_of_a_machine_go_into_the_cart_too()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, NoCans));
        shop.Play();
        var cola = shop.Director.Catalog.Product("vend_cola")!;
        Machine(shop.Director).Sections[0].Assign(cola);
        // An assigned but empty lane with nothing in stock is enough to make the cola missing.
        shop.Wait(3);
        Assert.True(StockCount.IsMissing(shop.Director.Stock.StatusOf(cola)));
        Assert.Equal(1, shop.Director.Stock.MissingBoxes(cola));
        shop.Director.State.Add(cola, cola.BoxSize);
        // The box stays in stock, as stockers don't touch a machine that is still the player's.
        // Goods in stock therefore settle the shortage even while the lane is empty.
        shop.Wait(3);
        Assert.Equal(0, shop.Director.Stock.MissingBoxes(cola));
    }

    [Fact]
    public void The_card_of_a_machine_leads_to_filling_it_and_drops_a_color_on_trial()
    {
        using var live = new LiveShop(LiveShop.SaveOf(6, Fields));
        live.Play();
        var shop = live.Director;
        var machine = Machine(shop);
        // Kept because painting rebuilds the unit: from here on the machine is found again by its
        // cell or through the grid, not through the old variable.
        var cell = machine.Cell;
        shop.Modes.Set(ShopMode.Build);
        live.Wait(1);
        shop.Editing.Card.ShowUnitCard(machine);
        live.Wait(1);
        live.Tap("Swatch_1");
        // The color on trial is already on the unit in the grid, so leaving the card has to undo
        // it.
        Assert.Equal(1, shop.Grid.Units.Single(unit => unit.Vend.Alive).Paint);
        live.Tap("FillMachine");
        live.Wait(1);
        Assert.Equal((ShopMode.Shelf, false), (shop.Mode, shop.Hud.ModalOpen));
        // Same place but paint 0 again: the trial color is gone, and the shelf view holds the unit
        // that now stands there.
        Assert.Equal((cell, 0), (shop.ShelfView.Unit!.Cell, shop.ShelfView.Unit.Paint));
        Assert.True(shop.ShelfView.Unit.Vend.Alive);
    }

    [Fact]
    public void What_machines_sell_is_paid_at_once_and_kept_when_the_power_goes()
    {
        // Declared outside the block because the first shop must be disposed before the second one
        // loads what it wrote.
        string disk;
        int sold, cents;
        using (var shop = new LiveShop(LiveShop.SaveOf(6, Fields)))
        {
            shop.Play();
            var director = shop.Director;
            var machine = Machine(director);
            machine.Sections[0].Restore(PaperShop.Good("vend_cola"), 10);
            shop.Tap("Close");
            // Waiting until no sale is running matters: halfway through one, the goods left and
            // the goods sold need not add up to 10.
            shop.Until(() => director.Machines.Today(machine).Goods >= 2 && !machine.Vend!.Selling, 400, "two sales");
            (sold, cents) = director.Machines.Today(machine);
            // With two sold, the takings are twice the price and 8 cans are left.
            Assert.Equal((sold * director.Prices.Price(PaperShop.Good("vend_cola")), 10 - sold), (cents, machine.Vend!.Goods));
            // The purse starts at 50000 and gains just the machine's takings, without a till or
            // the end of the day.
            Assert.Equal((cents, 50000 + cents), (director.Features.TotalTakings, director.Purse.Coins));
            // Marks the state as changed, then writes it; the text on disk is read while the shop
            // still exists.
            director.State.MarkDirty();
            director.State.Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        var unit = again.Director.Grid.Shelves[0];
        Assert.Equal((10 - sold, (sold, cents)), (unit.Vend!.Goods, again.Director.Machines.Today(unit)));
        Assert.Equal(cents, again.Director.Features.TotalTakings);
    }
}
