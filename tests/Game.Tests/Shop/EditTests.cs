/*
 * Plays the shop's edit mode from end to end: units are bought, carried, swapped, upgraded,
 * painted, stored and sold, and the tests then compare coins, goods, grid and undo. Most tests
 * start from Open, which loads one fixed save and leaves the shop in build mode with the camera
 * placed. Over turns a unit kind and a cell into a screen point, and Carry drags a unit from its
 * own cell to such a point. The waits between steps matter, because a moved unit lands over time
 * and an undo runs out after some seconds.
 */
namespace Pennyway.Tests.InShop;

/// <summary>Edits the shop as a player does: with a finger on cards and units.</summary>
public class EditTests
{
    /// <summary>
    /// A shelf with 6 pasta in cell 0, a fridge in cell 3 and 100000 coins: the cells, unit counts
    /// and goods expected below rest on these.
    /// </summary>
    const string Save = """
        {"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{"market":{"seeded":true,"licensed":true,"dollars":true,"day":3,"level":9,"tutorial":-1,"shopName":"Deneme","middleFromLeft":true,"fixtures":[
            {"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":6}]},{"fixture":"fridge","cell":3,"atWall":true}]},
         "economy":{"balances":{"coin":100000},"started":["coin"]}}}
        """;

    /// <summary>
    /// Closes any card that greets the player, since it would lie over the shop, and places the
    /// camera at once so that points taken by Over stay valid. The caller owns the shop and must
    /// dispose it.
    /// </summary>
    static LiveShop Open()
    {
        var shop = new LiveShop(Save);
        shop.Play();
        shop.Wait(1.5f);
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Director.Editing.EnterBuild();
        shop.Director.Camera.Roam(2.5f, instant: true);
        shop.Wait(0.6f);
        return shop;
    }

    /// <summary>
    /// Aims at the front of a unit, its depth toward the viewer and 0.8 up, whether or not one
    /// stands in that cell. The point holds only for the present camera, so take it after the
    /// camera has moved.
    /// </summary>
    static Vector2 Over(LiveShop shop, string kind, int cell, float up = 0.8f)
    {
        var (director, definition) = (shop.Director, Floor.Kind(kind));
        var at = director.View.ToScreen(director.Grid.PositionOf(definition, cell) + new Vector3(0, up, -definition.Depth));
        return new(at.X, at.Y);
    }

    static void Carry(LiveShop shop, Unit unit, Vector2 to)
    {
        var from = Over(shop, unit.Kind.Id, unit.Cell);
        shop.Host.Drag(from.X, from.Y, to.X, to.Y, 0.3f);
    }

    [Fact]
    public void What_hangs_where_the_hand_led_to_is_back_once_editing_ends()
    {
        using var shop = new LiveShop();
        shop.Play();
        shop.Wait(1.5f);
        var grid = shop.Director.Grid;
        shop.Director.Editing.EnterBuild();
        shop.Wait(0.5f);
        // In a newcomer's shop the first free cell for a shelf counts as not bare while building,
        // though no unit was bought.
        var place = grid.FirstFree(Floor.Kind("wall_shelf"), 0);
        Assert.False(grid.Bare.IsBare(0, place));
        shop.Director.Modes.Leave();
        Assert.True(grid.Bare.IsBare(0, place));
    }

    [Fact]
    public void A_unit_is_upgraded_while_a_color_is_tried_on_it()
    {
        using var shop = Open();
        var director = shop.Director;
        director.State.Data.level = 40;
        var at = Over(shop, "wall_shelf", 0);
        shop.Host.Tap(at.X, at.Y);
        shop.Tap("Swatch_3");
        shop.Tap("Upgrade");
        var shelf = director.Grid.Units.Single(unit => unit.Kind.Id == "wall_shelf");
        // The color was only tried and not bought, so the upgraded shelf has tier 1 and still
        // paint 0.
        Assert.Equal((1, 0), (shelf.Tier, shelf.Paint));
    }

    [Fact]
    public void A_card_dragged_into_the_shop_is_paid_for_where_it_lands()
    {
        using var shop = Open();
        var (director, grid) = (shop.Director, shop.Director.Grid);
        var coins = director.Purse.Coins;
        var card = director.Hud.ScreenOf("Unit_wall_shelf")!.Value;
        var place = Over(shop, "wall_shelf", 1);
        foreach (var back in new[] { card + new Vector2(0, 40), director.Hud.ScreenOf("Done")!.Value })
        {
            new Hands(shop.Host).Drag(card, back);                        // let go over the tray or the buttons beside it: nothing happens
            Assert.Equal((coins, 2), (director.Purse.Coins, grid.Units.Count));
        }

        shop.Host.Drag(card.X, card.Y, place.X, place.Y, 0.5f);
        var bought = grid.Units[^1];
        Assert.Equal(("wall_shelf", 1, coins - bought.Kind.Price), (bought.Kind.Id, bought.Cell, director.Purse.Coins));

        shop.Wait(0.5f);
        Assert.Equal(bought.Kind.Price, director.Editing.Parting.Refund(bought));
        director.State.Data.level = 40;
        director.Editing.UpgradeUnit(bought);
        // Fetched anew from the end of the list, so the checks hold even when an upgrade replaces
        // the object.
        bought = grid.Units[^1];
        Assert.Equal((1, bought.Kind.Price), (bought.Tier, director.Editing.Parting.Refund(bought)));
        director.Hud.CloseModal(quiet: true);
        // Leaving and entering again ends the visit that bought the unit. Until then it refunds
        // the full price, afterwards 6300, which is also what the saved shelf sells for.
        director.Modes.Leave();
        director.Editing.EnterBuild();
        Assert.Equal(6300, director.Editing.Parting.Refund(bought));
        OnBoards(bought);
    }

    [Fact]
    public void Where_a_carried_shelf_is_sold_stands_what_that_pays()
    {
        using var shop = Open();
        var director = shop.Director;
        var (card, place) = (director.Hud.ScreenOf("Unit_wall_shelf")!.Value, Over(shop, "wall_shelf", 1));
        shop.Host.Drag(card.X, card.Y, place.X, place.Y, 0.5f);
        shop.Wait(0.5f);
        foreach (var cell in new[] { 0, 1 })                              // an old one, and that of this visit
        {
            var coins = director.Purse.Coins;
            Assert.True(director.Editing.Build.Press(Over(shop, "wall_shelf", cell)));
            var offer = World.Find("Sell")!.Find<Label>()!.Text;
            director.Editing.Build.Release(director.Hud.ScreenOf("Sell")!.Value);
            Assert.True(director.Purse.Coins > coins);
            // The leading space stops a longer number from passing: an offer of 16 also ends with
            // 6.
            Assert.EndsWith(" " + Money.Whole(director.Purse.Coins - coins), offer);
        }
    }

    /// <summary>
    /// Each section must sit at its board's height and in the middle of its unit, within 0.001.
    /// Used after an upgrade and after undone moves, when sections could be left hanging off their
    /// shelf.
    /// </summary>
    static void OnBoards(Unit shelf) => Assert.All(shelf.Sections, section =>
    {
        Assert.Equal(shelf.Kind.BoardTop(section.Row), section.Node.Position.Y, 0.001f);
        Assert.Equal(shelf.CenterX, section.Node.Position.X, 0.001f);
    });

    [Fact]
    public void A_tapped_card_shows_the_way_and_buys_nothing()
    {
        using var shop = Open();
        var director = shop.Director;
        var coins = director.Purse.Coins;
        var card = director.Hud.ScreenOf("Unit_wall_shelf")!.Value;
        Assert.True(director.Editing.Layer.Hint!.ActiveInTree);
        shop.Host.Tap(card.X, card.Y);
        shop.Wait(0.1f);
        Assert.Equal(("wall_shelf", coins), (director.NextGoal.Leading?.Id, director.Purse.Coins));
        Assert.False(director.Editing.Layer.Hint.ActiveInTree, "it asks for a drag where a tap is enough");
    }

    /// <summary>A tap on a unit on trial buys it: none may stand there before its level.</summary>
    [Fact]
    public void Nobody_is_led_to_or_sold_a_unit_above_their_level()
    {
        using var shop = Open();
        var (director, kind) = (shop.Director, Floor.Kind("wide_shelf"));
        var (coins, units) = (director.Purse.Coins, director.Grid.Units.Count);
        director.State.Data.level = kind.UnlockLevel - 1;
        director.Ordering.Sheet.Show();
        director.NextGoal.LeadTo(kind);
        // The refusal leads nowhere and leaves the ordering sheet open; the toast names the level
        // that is required.
        Assert.Equal((null, true), (director.NextGoal.Leading, director.Hud.ModalOpen));
        Assert.Equal(Tr.F("Ustalık {0} ister", kind.UnlockLevel), shop.Toast);

        director.Hud.CloseModal(quiet: true);
        var place = Over(shop, kind.Id, director.Grid.FirstFree(kind, 0));
        // This second way skips the sheet and drops the unit straight on a free cell, so the level
        // must hold here too.
        director.Editing.Build.BeginNew(kind, place);
        director.Editing.Build.EndNew(place);
        Assert.Equal((coins, units), (director.Purse.Coins, director.Grid.Units.Count));
    }

    [Fact]
    public void A_finger_held_on_a_shelf_lifts_it_unless_somebody_stands_before_it()
    {
        using var shop = Open();
        var director = shop.Director;
        director.Modes.Leave();
        director.Camera.Roam(2.5f, instant: true);
        shop.Wait(1);
        var (at, shelf) = (Over(shop, "wall_shelf", 0), director.Grid.Shelves[0]);
        var somebody = new Node("Somebody") { Position = shelf.Node.Position - new Vector3(0, 0, 1) };
        somebody.Add(new Walker());
        Assert.False(director.Modes.Touches!.LongPress!(at));

        somebody.DestroyNow();
        Assert.True(director.Modes.Touches.LongPress(at));
        Assert.Equal((ShopMode.Build, shelf), (director.Mode, director.Editing.Build.Carried));
    }

    [Fact]
    public void A_shelf_at_the_pictures_edge_stays_where_it_is_under_a_finger_that_keeps_still()
    {
        using var shop = Open();
        var (director, shelf) = (shop.Director, shop.Director.Grid.Shelves[0]);
        // Brings the shelf near the edge of the picture, where a carried unit could set the camera
        // roaming. The drag then starts and ends on the same point.
        director.Camera.Roam(director.Camera.RoamXShowing(shelf.Node.Position, 0.05f), instant: true);
        shop.Wait(0.5f);
        var (x, at) = (director.Camera.X, Over(shop, "wall_shelf", 0));
        shop.Host.Drag(at.X, at.Y, at.X, at.Y, 0.5f);
        Assert.Equal((0, x), (shelf.Cell, director.Camera.X));
    }

    [Fact]
    public void Units_move_trade_places_and_go_back()
    {
        using var shop = Open();
        var (build, grid) = (shop.Director.Editing.Build, shop.Director.Grid);
        var (shelf, fridge) = (grid.Shelves[0], grid.Shelves[1]);
        Carry(shop, shelf, Over(shop, "wall_shelf", 2));
        Assert.Equal((2, EditUndo.Kind.Move), (shelf.Cell, build.LastChange.What));
        shop.Wait(0.5f);
        Carry(shop, shelf, Over(shop, "wall_shelf", 3));
        // Cell 3 holds the fridge, so the shelf takes its place and the fridge goes to 2, where
        // the shelf came from.
        Assert.Equal((3, 2, EditUndo.Kind.Swap), (shelf.Cell, fridge.Cell, build.LastChange.What));
        shop.Wait(1);
        Assert.True(build.UndoLast());
        Assert.Equal((2, 3), (shelf.Cell, fridge.Cell));
        // Only the latest change can be undone: the earlier move from 0 to 2 stays.
        Assert.False(build.UndoLast());
        shop.Wait(1);
        // After the swap and its undo the sections must be under their own shelf's node, or its
        // next move would leave them behind.
        Assert.All(shelf.Sections, section => Assert.Same(shelf.Node, section.Node.Parent));
        OnBoards(shelf);

        Carry(shop, shelf, Over(shop, "wall_shelf", 5));
        shop.Wait(0.3f);
        Assert.True(build.UndoLast());                                    // while it still lands
        shop.Wait(1);
        OnBoards(shelf);

        Carry(shop, shelf, Over(shop, "wall_shelf", 5));
        // After 6.2 seconds the undo has run out, and the shelf stays in cell 5.
        shop.Wait(6.2f);
        Assert.False(build.UndoLast());
        Assert.Equal(5, shelf.Cell);
    }

    // Somebody was filling the shelf when it went.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_item_in_the_air_goes_with_its_shelf(bool sold)
    {
        using var shop = Open();
        var (director, shelf) = (shop.Director, shop.Director.Grid.Shelves[0]);
        var pasta = director.Catalog.Product("pasta")!;
        // One pasta is on its way to the 6 saved ones. If the shelf goes first, the lost callback
        // gives that one back to the store, so 6 + 1 = 7 must come out.
        shelf.Sections[0].Put(pasta.Spawn(new Node("Hand"))!, null, 0.5f, lost: () => director.State.Add(pasta, 1));
        Assert.Equal(7, director.Stock.Have(pasta));

        Assert.True(sold ? director.Editing.Parting.SellFromCard(shelf) : director.Editing.Parting.StoreFromCard(shelf));
        shop.Wait(1);
        Assert.Equal(7, director.State.GoodsOf(pasta));
    }

    [Fact]
    public void A_stored_unit_comes_back_with_its_goods()
    {
        using var shop = Open();
        var (director, grid, pasta) = (shop.Director, shop.Director.Grid, PaperShop.Good("pasta"));
        var shelf = grid.Shelves[0];
        var goods = shelf.Sections[0].Count;
        var target = CardKit.ScreenRect((RectNode)World.Find("StoreTarget")!).Center;
        Carry(shop, shelf, target);
        Assert.Equal((1, 1, goods), (grid.Units.Count, grid.Stored.All.Count, director.State.GoodsOf(pasta)));
        Assert.True(World.Find("StoredRow") is { ActiveInTree: true });
        Assert.True(director.Editing.Build.UndoLast());
        // Undo puts the unit at the end of the list, so it is read from there and not through the
        // old reference. Its goods leave the store again, or they would count twice.
        Assert.Equal((0, goods, 0), (grid.Units[^1].Cell, grid.Units[^1].Sections[0].Count, director.State.GoodsOf(pasta)));
    }

    [Fact]
    public void A_goal_turns_the_tray_back_from_the_stored_units()
    {
        using var shop = Open();
        var (director, shelf) = (shop.Director, shop.Director.Grid.Shelves[0]);
        // Storing a unit turns the tray to the stored ones, so the card must be brought back
        // before it has a place on the screen.
        Carry(shop, shelf, CardKit.ScreenRect((RectNode)World.Find("StoreTarget")!).Center);
        director.Editing.Layer.ReachUnitCard(shelf.Kind);
        Assert.NotNull(director.Hud.ScreenOf("Unit_" + shelf.Kind.Id));
    }

    [Fact]
    public void A_sold_unit_pays_and_its_goods_return()
    {
        using var shop = Open();
        var (director, grid) = (shop.Director, shop.Director.Grid);
        var (shelf, coins) = (grid.Shelves[0], director.Purse.Coins);
        var goods = shelf.Sections[0].Count;
        Carry(shop, shelf, CardKit.ScreenRect((RectNode)World.Find("Sell")!).Center);
        Assert.Equal((coins + 6300, goods, 1), (director.Purse.Coins, director.State.GoodsOf(PaperShop.Good("pasta")), grid.Units.Count));
    }

    [Theory]
    [InlineData(0.1f), InlineData(0.3f), InlineData(0.5f)]                // seconds
    public void A_double_click_on_sell_leaves_the_question_open(float between)
    {
        using var shop = Open();
        var (director, shelf) = (shop.Director, shop.Director.Grid.Shelves[0]);
        director.Editing.OpenUnitCard(shelf);
        shop.Wait(1);
        // The tray's drop target is named Sell as well, so the button is searched for within the
        // open card. Its point is kept, and the second tap lands there whatever the first has
        // opened.
        List<Button> buttons = [];
        director.Hud.OpenCard!.Gather(buttons);
        var sell = CardKit.ScreenRect((RectNode)buttons.Single(button => button.Node.Name == "Sell").Node).Center;
        shop.Host.Tap(sell.X, sell.Y);
        shop.Wait(between);
        shop.Host.Tap(sell.X, sell.Y);
        shop.Wait(0.5f);
        // The first tap asks, and the second may neither answer nor close the question: SellNow is
        // still there and the shelf is not sold.
        Assert.NotNull(World.Find("SellNow"));
        Assert.True(shelf.Alive);
    }

    /// <summary>It was no gift: only what comes back beyond what was spent today is a refund.</summary>
    [Fact]
    public void What_is_sold_again_comes_off_what_was_bought_today()
    {
        using var shop = Open();
        var (purse, kept) = (shop.Director.Purse, shop.Director.Kept);
        // 18000 spent and 9000 earned back leave 9000 invested and no gift. The next 10000 use up
        // those 9000, and just the last 1000 count as a gift.
        purse.Spend(18000, MoneyReason.Unit.Of("wall_shelf"));
        purse.Earn(9000, MoneyReason.SellUnit);
        Assert.Equal((9000, 0), (kept.Count(ShopDaySave.Invested), kept.Count(ShopDaySave.Gifts)));
        purse.Earn(10000, MoneyReason.HomeSell);
        Assert.Equal((0, 1000), (kept.Count(ShopDaySave.Invested), kept.Count(ShopDaySave.Gifts)));
    }

    [Fact]
    public void A_color_is_paid_for_only_when_it_is_kept()
    {
        using var shop = Open();
        var (director, grid, build) = (shop.Director, shop.Director.Grid, shop.Director.Editing.Build);
        var coins = director.Purse.Coins;
        shop.Host.Tap(Over(shop, "wall_shelf", 0).X, 0);                  // nothing there
        director.Editing.OpenUnitCard(grid.Shelves[0]);
        shop.Wait(1);
        shop.Host.Tap("Swatch_3");
        Assert.True(director.Editing.Paint.IsTrying(grid.Trying));
        // While a color is tried the unit shows it, but the saved row keeps paint 0, so a trial
        // that is dropped leaves no trace in the save.
        Assert.Equal((3, 0), (grid.Trying!.Paint, director.State.Data.fixtures.Find(row => row.fixture == "wall_shelf")!.paint));
        director.Hud.CloseModal();
        shop.Wait(0.2f);
        Assert.All(grid.Shelves, unit => Assert.Equal(0, unit.Paint));

        director.Editing.OpenUnitCard(grid.Shelves[^1]);
        shop.Wait(1);
        shop.Host.Tap("Swatch_2");
        shop.Wait(0.5f);
        shop.Host.Tap("BuyPaint");
        director.Hud.CloseModal();
        shop.Wait(0.2f);
        // One price for two trials: the first color was dropped with its card and cost nothing.
        Assert.Equal(coins - PaintTrial.Cost, director.Purse.Coins);
        Assert.Contains(director.State.Data.fixtures, row => row.paint == 2);
    }

    // Dragged as the guide's hand shows it, or from where it stands on trial, or simply tapped there;
    // also by whoever taps everything twice.
    [Theory]
    [InlineData("card"), InlineData("trial"), InlineData("tap")]
    public void A_newcomer_sets_up_the_first_shelf(string way)
    {
        using var shop = new LiveShop();
        shop.Play();
        shop.Tap("CatOk");
        shop.Tap("NameOk");
        shop.Until(() => shop.Director.Guide.FirstDay is { Step: GuideStep.Welcome }, 10, "the guide");
        shop.Wait(1);
        // The point is kept, since the second tap must land on the same spot even if the button
        // has gone after the first.
        var opener = shop.Director.Hud.ScreenOf("Edit")!.Value;
        for (var taps = 0; taps < 2; taps++)
        {
            shop.Host.Tap(opener.X, opener.Y);
            shop.Wait(0.1f);
        }
        shop.Wait(1);
        var (director, place) = (shop.Director, Over(shop, "wall_shelf", shop.Director.Grid.FirstFree(Floor.Kind("wall_shelf"), 0)));
        var card = director.Hud.ScreenOf("Unit_wall_shelf")!.Value;
        // Noted before buying, because the cell is no longer free afterwards.
        var first = director.Grid.FirstFree(Floor.Kind("wall_shelf"), 0);
        Assert.All(World.First<Unit>()!.Sections, static place => Assert.True(place.IsEmpty));      // the one on trial: as it will be
        if (way == "card") shop.Host.Drag(card.X, card.Y, place.X, place.Y, 0.6f);
        else if (way == "trial") shop.Host.Drag(place.X, place.Y, place.X + 200, place.Y, 0.6f);
        else
        {
            shop.Host.Tap(card.X, card.Y);
            Assert.Empty(director.Grid.Units);
            shop.Host.Tap(place.X, place.Y);
            shop.Wait(0.1f);
            // The same spot again 0.1 seconds later: it must neither buy a second shelf nor open
            // the card of the first.
            shop.Host.Tap(place.X, place.Y);
        }
        Assert.Equal("wall_shelf", Assert.Single(director.Grid.Units).Kind.Id);
        Assert.Equal(way != "trial", director.Grid.Units[0].Cell == first);
        shop.Wait(1);
        Assert.False(director.Hud.ModalOpen);
        shop.Host.Tap("Done");
        shop.Until(() => director.Guide.FirstDay is { Step: GuideStep.Order } && director.Mode == ShopMode.Roam, 5, "the next lesson");
    }

    /// <summary>A refusal comes before all other news that waits for its turn.</summary>
    [Fact]
    public void What_cannot_be_done_is_explained_at_once()
    {
        using var shop = Open();
        var (director, build) = (shop.Director, shop.Director.Editing.Build);
        // Three messages are queued first, so the refusal shows at once only if it passes them.
        foreach (var news in new[] { "A", "B", "C" }) director.Hud.Toast(news);
        var shelf = director.Grid.Units.First(unit => !unit.IsTill);
        var seen = director.View.ToScreen(shelf.Node.Position);
        // A new unit is let go right on one of its kind that already stands there. The text says
        // that the place is full and asks for a green one.
        build.BeginNew(shelf.Kind, new(seen.X, seen.Y));
        build.EndNew(new(seen.X, seen.Y));
        Assert.Equal("Burası dolu: yeşil bir yere bırak", shop.Toast);
    }
}
