/*
 * Runs a LiveShop from a save or a fresh start and checks what a new player sees and is told, from
 * the loading picture to the evening's receipt. A test reaches its moment with Menu, Play and
 * taps, then sets up the rest directly through the director's purse, grid, day or hud. Until and
 * Wait let game time pass, so a check with neither before it tests what happened in that same
 * moment.
 */
namespace Pennyway.Tests;

/// What a player who knows nothing must be told, or could not know.
public class NewcomerTests
{
    /// <summary>
    /// Begins with a comma because it is appended to the fields SaveOf has already written.
    /// </summary>
    const string Shelf = ",\"fixtures\":[{\"fixture\":\"wall_shelf\",\"cell\":0,\"atWall\":true}]";

    [Fact]
    public void The_title_names_the_shops_day()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Menu();
        Assert.Contains("9", World.First<MenuScreen>()!.LevelLabel!.Text);
    }

    /// Before the save is read as a whole.
    [Theory]
    [InlineData(",\"cat\":{\"points\":3,\"coat\":11,\"met\":true}", 11)]
    [InlineData("", 0)]
    public void The_loading_picture_shows_the_players_own_cat(string fields, int coat)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, fields));
        shop.Until(() => World.Find("MarketLogo") != null, 1, "the loading picture");
        Assert.Same(GameLogo.Picture(coat), World.Find("MarketLogo")!.Get<Image>()!.Sprite);
        // The picture is checked by now; going on to the menu lets a fault in the rest of the
        // loading show up, as LiveShop asserts on Dispose that there were none.
        shop.Menu();
    }

    /// On wide and on narrow screens.
    [Fact]
    public void The_shopkeeper_and_the_cat_welcome_the_player_clear_of_all_buttons()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Menu();
        var cat = shop.Director.Cat!.Node;
        var keeper = World.First<Doorkeeper>()!.Node;
        // These are 16:9, 20:9 and 4:3, all at the same height.
        foreach (var (width, height) in new[] { (1280, 720), (1600, 720), (960, 720) })
        {
            Screen.Resize(width, height);
            shop.Wait(0.5f);
            // Three points stand for the two figures: the cat, the keeper's feet and a spot 1.4
            // above them. A button over another part of a body would go unnoticed.
            foreach (var at in new[] { cat.Position, keeper.Position, keeper.Position + new Vector3(0, 1.4f, 0) })
            {
                var seen = Camera.Main!.ToScreen(at);
                Assert.True(seen.X > 0 && seen.X < width && seen.Y > 0 && seen.Y < height);
                foreach (string cover in new[] { "PlayButton", "LevelPill", "CoinPill", "MarketLogo", "DailyButton" })
                    Assert.False(CardKit.ScreenRect((RectNode)World.Find(cover)!).Contains(new(seen.X, seen.Y)), $"{cover} at {width} × {height}");
            }
        }
        shop.Play();
        shop.Wait(2);
        Assert.True(cat.Position is { Y: > 0.5f, Z: < 0 });               // back on her counter
        Assert.False(keeper.ActiveInTree);
    }

    /// Who saves for something must not see it grow dearer, also while the goods for it are still missing.
    [Fact]
    public void The_price_of_the_next_goal_stays_as_it_is_while_the_purse_fills()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, Shelf));
        shop.Play();
        var director = shop.Director;
        // Puts a different product into each section, one piece apiece, until either list runs
        // out, so that the shelves are neither unassigned nor full.
        foreach (var (section, good) in director.Grid.Units.SelectMany(unit => unit.Sections).Zip(director.Catalog.Products)) section.Restore(good, 1);
        // Brings the purse to exactly 5,000; the loop below then adds 1,000 a round until it
        // reaches 40,000.
        director.Purse.Spend((int)director.Purse.Coins - 5_000, MoneyReason.Cheat);
        // A set of pairs, so the same goal at the same price is kept once, however many rounds it
        // lasts.
        HashSet<(string Goal, string Price)> told = [];
        for (; director.Purse.Coins < 40_000; director.Purse.Earn(1_000, MoneyReason.Cheat))
        {
            shop.Wait(5.5f);                        // the goal is chosen anew every few seconds
            var next = MarketGoals.Next(director.NextGoal.Seen);
            if (next.Cost == 0) continue;           // until it is in reach there is something for the hands
            List<Label> labels = [];
            World.Find("Aim")!.Gather(labels, inactive: false);
            // The label reads like "have / price"; the part after the last slash is the price.
            told.Add((next.Id, labels.Find(label => label.Node.Name == "Value")!.Text.Split(" / ")[^1]));
        }
        Assert.NotEmpty(told);
        // A goal whose price had moved would be in the set twice, once with each price, and fail
        // here.
        Assert.Distinct(told.Select(one => one.Goal));
    }

    [Fact]
    public void The_cat_is_met_in_the_shop_and_not_on_the_way_in()
    {
        using var shop = new LiveShop();
        shop.Menu();
        // Taps by hand instead of calling Play, which waits for the morning to be free for
        // roaming; here the cat's card comes first.
        shop.Host.Tap("PlayButton");
        shop.Until(() => shop.Director.Hud.ModalOpen, 10, "the cat's card");
        Assert.False(shop.Director.Camera.InFocus);
    }

    [Fact]
    public void The_cat_has_eaten_when_the_diary_says_so()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var director = shop.Director;
        director.CatCare.FeedFromCard();
        bool Written() => director.State.Data.diary.Exists(page => page.key == "first_feed");
        // Ends at whichever comes first, the diary page or the cat down on the floor. The next
        // check then fails if the page was written while she was still up.
        shop.Until(() => Written() || director.Cat!.Node.Position.Y < 0.1f, 20, "the way to the bowl");
        Assert.False(Written());
        shop.Until(Written, 30, "the page");
    }

    /// However much other news waits for its turn.
    [Fact]
    public void What_cannot_be_done_is_explained_at_once()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf));
        shop.Play();
        var (director, build) = (shop.Director, shop.Director.Editing.Build);
        director.Editing.EnterBuild();
        shop.Wait(1);
        // Fills the queue of messages, so that the refusal below has three others before it.
        foreach (var news in new[] { "A", "B", "C" }) director.Hud.Toast(news);
        var shelf = director.Grid.Units.First(unit => !unit.IsTill);
        // Aims at the place where a shelf already stands, so the new one is dropped on taken
        // ground.
        var seen = director.View.ToScreen(shelf.Node.Position);
        build.BeginNew(shelf.Kind, new(seen.X, seen.Y));
        build.EndNew(new(seen.X, seen.Y));
        // No time passes between the drop and this check: a refusal that waited behind A, B and C
        // would fail.
        Assert.Equal("Burası dolu: yeşil bir yere bırak", shop.Toast);
    }

    [Fact]
    public void The_evening_begins_when_the_last_shopper_is_out_of_the_door_and_each_counts_once()
    {
        const string goods = ",\"fixtures\":[{\"fixture\":\"wall_shelf\",\"cell\":0,\"atWall\":true,\"sections\":[{\"product\":\"pasta\",\"count\":20},{\"product\":\"rice\",\"count\":20}]}]";
        using var shop = new LiveShop(LiveShop.SaveOf(3, goods));
        shop.Play();
        var director = shop.Director;
        // Nobody plays the cashier here, so the tills have to serve by themselves for a sale to
        // happen.
        director.Tills.Auto = true;
        shop.Tap("Close");
        shop.Until(() => director.People.Shoppers.Any(shopper => shopper.Paid), 120, "a sale");
        director.Day.Close();
        // A copy, so those who leave the shop can still be looked at after the director has
        // dropped them from its own list.
        var last = director.People.Shoppers.ToList();
        shop.Until(() => director.Day.AfterHours, 90, "the evening");
        // The evening may not wait until the shopper's walk outside is over: at least one of them
        // is still alive and under way.
        Assert.Contains(last, shopper => shopper is { Alive: true, Running: true });          // still walks off
        var served = director.Sales.ServedNow;
        Assert.True(served > 0);
        shop.Wait(25);
        // Those still walking off during these 25 seconds must not be counted a second time.
        Assert.Equal(served, director.Sales.ServedNow);
    }

    [Fact]
    public void Who_stands_at_the_till_after_the_last_shopper_can_end_the_day_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        // The player is at the till before the day closes and stays there, so the end has to be
        // offered in that view.
        director.TillView.Enter();
        shop.CloseDay(60);
        director.Book.Chips.Earned("+$2.75 bahşiş");                      // of the last shopper, who is out of the door
        shop.Wait(0.5f);
        Area news = CardKit.ScreenRect((RectNode)World.Find("SpendChip")!), line = CardKit.ScreenRect((RectNode)director.TillView.Layer.Hint!.Node.Parent!);
        // The chip passes if it lies wholly to the right of the hint's box or wholly below it in
        // Y.
        Assert.True(news.Min.X > line.Max.X || news.Max.Y < line.Min.Y, $"{news} covers {line}");
        shop.Tap("EndAtTill");
        shop.Until(() => World.Find("Receipt") is { ActiveInTree: true }, 10, "the receipt");
    }

    /// A shelf has four compartments: the fifth and the sixth product have no place.
    [Fact]
    public void The_order_sheet_says_when_the_shelves_are_spoken_for()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(1, Shelf));
        shop.Play();
        var hud = shop.Director.Hud;
        // Five products go into the cart, one more than the shelf has compartments, and without
        // toasts.
        foreach (var product in shop.Director.Catalog.Products.Where(shop.Director.Progress.IsUnlocked).Take(5)) shop.Director.Ordering.Sheet.AddToCart(product, 1, toast: false);
        shop.Director.Ordering.Sheet.Show();
        shop.Wait(1);
        List<Label> infos = [];
        hud.OpenCard!.Gather(infos, inactive: false);
        infos.RemoveAll(label => label.Node.Name != "Info");
        // Compares the whole list, so exactly two visible Info labels must exist and both must
        // carry the warning.
        Assert.Equal([true, true], infos.Select(label => label.Text.Contains("Yer kalmadı: ahşap raf ekle", StringComparison.Ordinal)));
    }

    /// Tips reach the purse past the till; without their line the receipt would not add up.
    [Fact]
    public void Tips_are_on_the_receipt()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        director.Purse.Earn(250, MoneyReason.Tip);
        // Money for another reason must stay out of the extras: 250 + 500 reach the purse, but 250
        // is what the book shows.
        director.Purse.Earn(500, MoneyReason.Cheat);
        shop.CloseDay(60);
        shop.Tap("Close");
        shop.Until(() => World.Find("Receipt") is { ActiveInTree: true }, 10, "the receipt");
        Assert.Equal(250, director.Book.Today!.Extras);
        // With nothing else on the slip, the tips alone make the profit.
        Assert.Equal(250, ReportCard.SlipProfit(new() { Extras = 250 }, 0, 0));
    }

    [Fact]
    public void Who_opens_before_the_first_goods_came_loses_none_of_the_day()
    {
        using var shop = new LiveShop();
        shop.Menu();
        shop.Host.Tap("PlayButton");
        // On a fresh start the cat's card and then the naming card stand in the way; roaming
        // begins after both are closed.
        shop.Tap("CatOk");
        shop.Tap("NameOk");
        shop.Until(() => shop.Director.Roaming && !shop.Director.Hud.ModalOpen, 10, "the shop");
        shop.Tap("Close");
        shop.Wait(5);
        Assert.True(shop.Director.Day.Trading);
        // The shop is open, yet after five seconds its clock still stands at zero.
        Assert.Equal(0, shop.Director.Day.Seconds);
    }

    /// Flowers for the window can wait.
    [Fact]
    public void In_the_morning_goods_that_lie_ready_go_on_their_bare_shelf_first()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, Shelf));
        shop.Play();
        var director = shop.Director;
        var pasta = director.Catalog.Product("pasta")!;
        // A count of 0 gives the section its product but no goods, which makes the shelf bare
        // rather than unassigned.
        foreach (var section in director.Grid.Units.SelectMany(unit => unit.Sections)) section.Restore(pasta, 0);
        Assert.NotEqual("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);
        // One box in stock is the sole change between the two checks, so it alone must turn the
        // goal to filling the shelf.
        director.State.Add(pasta, pasta.BoxSize);
        Assert.Equal("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);
    }

    /// As long as their aisle has no shelf of its own.
    [Fact]
    public void New_goods_go_on_a_free_place_also_under_another_sign()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf));
        shop.Play();
        var director = shop.Director;
        var shelf = director.Grid.Units.First(unit => !unit.IsTill);
        // Zip stops after two names, so two sections get goods and the others stay free for the
        // chips.
        foreach (var (section, good) in shelf.Sections.Zip(["pasta", "rice"])) section.Restore(director.Catalog.Product(good)!, 10);
        director.State.Add(director.Catalog.Product("chips")!, 9);
        Assert.Equal("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);

        var kind = director.Catalog.Unit("wall_shelf")!;
        var snacks = director.Grid.Place(kind, director.Grid.FirstFree(kind, 0))!;
        // Now a second shelf holds four snacks and has no free section. The chips are still in
        // stock and the first shelf still has room, but that must no longer be the goal.
        foreach (var (section, good) in snacks.Sections.Zip(["crackers", "cookies", "nuts", "popcorn"])) section.Restore(director.Catalog.Product(good)!, 10);
        Assert.NotEqual("fill_wall_shelf", MarketGoals.Next(director.NextGoal.Seen).Id);         // they belong beside their like
    }
}
