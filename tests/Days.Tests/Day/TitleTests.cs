/*
 * Checks what the player sees around the title menu and in the street before it. Each test starts
 * a LiveShop from a save built by SaveOf, brings it to the menu or into the day with Menu or Play,
 * and lets it run with Wait or Until before it looks. Most objects are found through the static
 * World, not through the shop, so they must be looked up while that shop is running.
 */
namespace Pennyway.Tests.InDay;

/// <summary>What greets the player before the shop.</summary>
public class TitleTests
{
    [Fact]
    public void The_title_names_the_shops_day()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Menu();
        Assert.Contains("9", World.First<MenuScreen>()!.LevelLabel!.Text);
    }

    // Before the save is read as a whole.
    [Theory]
    [InlineData(",\"cat\":{\"points\":3,\"coat\":11,\"met\":true}", 11)]
    [InlineData("", 0)]
    public void The_loading_picture_shows_the_players_own_cat(string fields, int coat)
    {
        // The extra fields begin with a comma because they are appended to those of the save. The
        // picture is checked before Menu is called, and a save without a cat must give the picture
        // of coat 0.
        using var shop = new LiveShop(LiveShop.SaveOf(9, fields));
        shop.Until(() => World.Find("ShopLogo") != null, 1, "the loading picture");
        Assert.Same(GameLogo.Picture(coat), World.Find("ShopLogo")!.Get<Image>()!.Sprite);
        shop.Menu();
    }

    [Fact]
    public void The_shops_buttons_wait_until_the_player_has_come_in()
    {
        const float shopFront = 0;                                        // metres; the street lies before it
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Menu();
        shop.Host.Tap("PlayButton");
        // Until returns as soon as the buttons are active, so the camera is measured at that
        // moment and not after it has come to rest.
        shop.Until(() => shop.Director.Hud.Root.ActiveInTree, 3, "the shop's buttons");
        Assert.True(Camera.Main!.Node.Position.Z < shopFront, $"{Camera.Main.Node.Position}");
    }

    /// <summary>On wide and on narrow screens.</summary>
    [Fact]
    public void The_shopkeeper_and_the_cat_welcome_the_player_clear_of_all_buttons()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Menu();
        var cat = shop.Director.Cat!.Node;
        var keeper = World.First<Doorkeeper>()!.Node;
        foreach (var (width, height) in new[] { (1280, 720), (1600, 720), (960, 720) })
        {
            Screen.Resize(width, height);
            shop.Wait(0.5f);
            // The positions are read again for each screen size, after half a second for the view
            // to settle. The keeper counts twice, at the node's own position and 1.4 above it, so
            // that no button hides either end.
            foreach (var at in new[] { cat.Position, keeper.Position, keeper.Position + new Vector3(0, 1.4f, 0) })
            {
                var seen = Camera.Main!.ToScreen(at);
                Assert.True(seen.X > 0 && seen.X < width && seen.Y > 0 && seen.Y < height);
                foreach (string cover in new[] { "PlayButton", "LevelPill", "CoinPill", "ShopLogo", "DailyButton" })
                    Assert.False(CardKit.ScreenRect((RectNode)World.Find(cover)!).Contains(new(seen.X, seen.Y)),
                        $"{cover} at {width} × {height}");
            }
        }
        shop.Play();
        shop.Wait(2);
        Assert.True(cat.Position is { Y: > 0.5f, Z: < 0 });               // back on her counter
        Assert.False(keeper.ActiveInTree);
    }

    [Fact]
    public void Back_from_the_shop_nobody_crosses_before_the_doorkeeper()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, LiveShop.Shelves));
        shop.Play();
        shop.Director.Day.Open();
        List<Passerby> strollers = [];
        // More than 4 means at least five busy strollers; with an empty street the looks below
        // would prove nothing.
        shop.Until(() => Strolling().Count() > 4, 120, "a busy street");
        shop.Flow.GoHome();
        shop.Until(() => World.First<Doorkeeper>() is { Node.ActiveInTree: true }, 5, "the doorkeeper");
        var keeper = World.First<Doorkeeper>()!.Node.Position;
        for (var looks = 0; looks < 40; looks++)
        {
            shop.Wait(0.5f);
            Assert.DoesNotContain(Strolling(), who => who.Node.Position.Z > keeper.Z && StreetLife.Covered(who.Node.Position.X));
        }

        // Every call refills the one shared list, and the filter runs only when the result is
        // read. Use a result up before calling again.
        IEnumerable<Passerby> Strolling()
        {
            strollers.Clear();
            World.Gather(strollers, inactive: false);
            return strollers.Where(static who => who.Busy);
        }
    }

    [Fact]
    public void Strollers_dogs_and_gulls_keep_apart_before_the_title()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Menu();
        List<Gull> gulls = [];
        List<Passerby> strollers = [];
        World.Gather(gulls, inactive: false);
        Dictionary<Passerby, StrollersDog> dogs = [];
        var walks = 0;
        // The condition does the work of the test: each time it is asked, it sends out idle dogs
        // and checks those that are out against the gulls.
        shop.Until(() =>
        {
            strollers.Clear();
            World.Gather(strollers, inactive: false);
            foreach (var person in strollers.Where(static who => who.Busy))
            {
                // One dog is kept for each stroller and walks again once it is back, so walks
                // counts departures and not dogs. The wait ends with the 21st departure at the
                // earliest.
                if (!dogs.TryGetValue(person, out var dog))
                    dogs[person] = dog = StrollersDog.Create(person.Node.Parent!, shop.Director.Catalog, DogKind.All[0]);
                if (dog.Out) continue;
                dog.Follow(person);
                walks++;
            }
            foreach (var dog in dogs.Values.Where(static dog => dog.Out))
                Assert.DoesNotContain(gulls, gull => Crowd.Apart(dog.Node.Position, gull.Node.Position) < 0.25f);
            return walks > 20;
        }, 600, "twenty dogs");
    }
}
