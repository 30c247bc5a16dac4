/*
 * Runs the window garden in a live shop, from its unlocking through sowing, watering, picking and
 * sale to rain and the morning note. Every test starts from a save of a chosen day, most of them
 * with garden rows that fix seed, growth and last watering. Pots watered the day before grow on
 * loading, so such a row is one step further when play begins. Pots are found by node name, from
 * Pot0 on, and touched at their screen point.
 */
namespace Pennyway.Tests.InShop;

/// <summary>The window garden in the running shop, by taps.</summary>
public class GardenTests
{
    [Fact]
    public void The_first_pots_are_shown_where_they_hang_once_their_level_was_celebrated()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, ",\"level\":2,\"seen\":[\"rise_done\"]"));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        // Keeps shoppers away during the test, so that the progress added next is what raises the
        // level.
        director.People.HoldSpawns(3600);
        director.Progress.AddStored(ShopProgress.Need(2));
        var celebrated = false;
        shop.Until(() =>
        {
            // Latched at every poll, because the pennants may be gone by the time the hint
            // appears.
            celebrated |= director.Joy.Pennants;
            return director.Hud.HintShowing && director.Hud.Root.Child("Hint")?.Find<Label>()?.Text == "Pencere bahçesi açıldı: boş saksıya dokun, tohum ek";
        }, 60, "the word about them");
        Assert.True(celebrated);
    }

    [Fact]
    public void Mint_is_sown_watered_picked_and_sold_at_the_till()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(12, ",\"level\":4,\"seen\":[\"rise_done\"],\"garden\":[{\"seed\":\"mint\",\"grown\":1,\"wateredDay\":11}]"));
        shop.Play();
        shop.Wait(2);
        var (director, data) = (shop.Director, shop.Director.State.Data);
        director.Hud.CloseModal(quiet: true);
        director.Camera.Roam(-3.35f, instant: true);
        shop.Wait(1);
        // Saved as grown 1 and watered on day 11; day 12 adds the second step, which makes mint
        // ripe.
        Assert.Equal(Pots.RipeStage, Pots.Stage(data.garden[0]));         // it grew over night

        Assert.Empty(director.Garden.Check());
        // A board half a unit before the second pot must be reported. Node names count from 0 and
        // the findings from 1, so Pot1 is pot 2.
        var board = new Node("Board") { Position = World.Find("Pot1")!.Position + new Vector3(0, 0, -0.5f) };
        var triangle = new Mesh("Board")
        {
            Positions = [new(-0.3f, -0.5f, 0), new(0, 0.9f, 0), new(0.3f, -0.5f, 0)],
            Triangles = [[0, 1, 2]],
        };
        board.Add(new MeshRenderer { Mesh = triangle, Materials = [new("Wood", Look.Toon)] });
        Assert.Contains(director.Garden.Check(), finding => finding.What.StartsWith("Board hides pot 2", StringComparison.Ordinal));
        board.DestroyNow();

        Touch(0);
        shop.Wait(3);
        // One pot of mint gives 5 and is empty afterwards; the basket's number and its list must
        // agree.
        Assert.Equal((5, "", true), (data.basket, data.garden[0].seed, director.State.Cozy.sprigs is [{ product: "mint", units: 5 }]));

        Touch(1);
        shop.Tap("Seed_parsley");
        // Sowing leaves the pot dry; the next touch waters it and notes the present day, 12.
        Assert.Equal(("parsley", 0), (data.garden[1].seed, data.garden[1].wateredDay));
        shop.Wait(2);
        Touch(1);
        Assert.Equal(12, data.garden[1].wateredDay);

        var shelf = director.Catalog.Unit("wide_shelf")!;
        var filled = director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0))!;
        foreach (var section in filled.Sections) section.Restore(director.Catalog.Product("pasta"), 20);
        director.Day.Open();
        shop.Until(() => director.People.Shoppers.Count > 0, 60, "a shopper");
        var shopper = director.People.Shoppers[0];
        // Put straight at the till's first place, so the offers need not wait for the shopper to
        // walk there.
        shopper.Node.Position = director.MainTill.Counter.FirstPlace;
        for (var i = 0; i < 20; i++) director.Garden.Offer(shopper);
        Assert.InRange(director.State.Cozy.gardenUnits, 3, 5);
        // What was sold and what is left must together make the 5 that were picked.
        Assert.Equal(5 - director.State.Cozy.gardenUnits, data.basket);

        void Touch(int pot)
        {
            var at = director.ScreenPoint(World.Find($"Pot{pot}")!.Position + new Vector3(0, 0.08f, 0))!.Value;
            shop.Host.Tap(at.X, at.Y);
        }
    }

    [Fact]
    public void The_baskets_number_waits_until_the_player_has_come_in()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(12, ",\"level\":4,\"seen\":[\"rise_done\"],\"basket\":5"));
        shop.Menu();
        shop.Host.Tap("PlayButton");
        var tag = World.First<GardenBasket>()!.Node.Child("Tag")!;
        var walked = 0;
        for (; MenuDressing.Outside; walked++)
        {
            Assert.False(tag.Active);
            shop.Wait(1 / 30f);
        }
        // Guards the loop above: had it not run, the hidden tag would never have been checked.
        Assert.True(walked > 5);
        shop.Until(() => tag.Active, 1, "the number");
    }

    [Fact]
    public void A_finger_along_the_pots_picks_them_all_and_sows_them_all()
    {
        const string ripe = "{\"seed\":\"mint\",\"grown\":2,\"wateredDay\":0}";
        using var shop = new LiveShop(LiveShop.SaveOf(12, $",\"level\":4,\"seen\":[\"rise_done\"],\"garden\":[{ripe},{ripe}]"));
        shop.Play();
        shop.Wait(2);
        var (director, data) = (shop.Director, shop.Director.State.Data);
        director.Hud.CloseModal(quiet: true);
        director.Camera.Roam(-3.35f, instant: true);
        shop.Wait(1);

        Sweep();
        Assert.Equal((10, "", ""), (data.basket, data.garden[0].seed, data.garden[1].seed));
        shop.Wait(3);
        // The first pot is sown in the data, past the choice of seeds. A sweep that starts on it
        // sows the empty neighbor alike and picks nothing, so the basket stays at 10.
        data.garden[0].seed = "basil";
        Sweep();
        Assert.Equal(("basil", "basil", 10), (data.garden[0].seed, data.garden[1].seed, data.basket));

        void Sweep()
        {
            Vector2 from = At(0), to = At(1);
            shop.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
        }

        Vector2 At(int pot) => director.ScreenPoint(World.Find($"Pot{pot}")!.Position + new Vector3(0, 0.08f, 0))!.Value;
    }

    [Fact]
    public void Who_picks_basil_on_top_of_mint_hears_how_much_basil_there_is_at_its_price()
    {
        // Basil at grown 9 is far along and can be picked like the mint.
        const string pots = """{"seed":"mint","grown":2,"wateredDay":0},{"seed":"basil","grown":9,"wateredDay":0}""";
        using var shop = new LiveShop(LiveShop.SaveOf(12, $",\"level\":4,\"seen\":[\"rise_done\"],\"garden\":[{pots}]"));
        shop.Play();
        shop.Wait(2);
        var director = shop.Director;
        director.Hud.CloseModal(quiet: true);
        director.Camera.Roam(-3.35f, instant: true);
        shop.Wait(1);
        for (var pot = 0; pot < 2; pot++)
        {
            Assert.True(director.Features.Tap(director.ScreenPoint(World.Find($"Pot{pot}")!.Position + new Vector3(0, 0.08f, 0))!.Value));
            shop.Wait(1);
        }
        var basil = Seed.Of("basil")!;
        // The line must give basil's own bunches, not the sum with the mint already in the basket.
        Assert.Equal(Tr.F("{0} toplandı: {1} avuç sepette · avucu {2}", basil, basil.Bunches, Money.Format(basil.Cents)),
            director.Hud.Toasts.ShownLine!.Find<Label>()!.Text);
    }

    [Fact]
    public void The_morning_counts_every_ripe_pot_also_one_that_waits_since_yesterday()
    {
        // The first pot was ripe before, the second ripens over night, so the note must say 1 + 1
        // = 2.
        const string pots = """{"seed":"mint","grown":2,"wateredDay":9},{"seed":"mint","grown":1,"wateredDay":11}""";
        using var shop = new LiveShop(LiveShop.SaveOf(12, $",\"level\":4,\"seen\":[\"rise_done\"],\"garden\":[{pots}]"));
        shop.Play();
        shop.Wait(2);
        Assert.Contains(shop.Director.TodayNote.Lines, row =>
            row.Line == Tr.F("Kasanın arkasındaki duvarda {0} saksı toplanmayı bekliyor", 2));
    }

    [Fact]
    public void A_pot_tapped_while_the_can_returns_gets_its_water_too()
    {
        const string dry = "{\"seed\":\"basil\",\"grown\":0,\"wateredDay\":0}";
        using var shop = new LiveShop(LiveShop.SaveOf(12, $",\"level\":20,\"seen\":[\"rise_done\"],\"garden\":[{dry},{dry},{dry}]"));
        shop.Play();
        shop.Wait(2);
        var garden = shop.Director.Garden;
        var from = Time.Real;
        garden.Water([0]);
        // Measures one full round of the can, so that the wait below follows its real length.
        shop.Until(() => !garden.Pouring, 10, "the can to be back");
        var round = Time.Real - from;

        garden.Water([1]);
        // With 0.3 seconds of the round left the can is on its way back, and a request made now
        // must still be carried out, not dropped.
        shop.Wait(round - 0.3f);
        garden.Water([2]);
        shop.Wait(round + 1);
        Assert.True(World.Find("Pot2")!.Child("GardenDamp")!.Active);
    }

    // Day 16 is the first rainy one after a dry one, day 17 is dry again.
    [Theory]
    [InlineData(16, true)]
    [InlineData(17, false)]
    public void Rain_waters_the_pots_of_its_own_day(int day, bool watered)
    {
        // Watered the day before, so the pot is thirsty again on the new day unless rain has
        // watered it.
        using var shop = new LiveShop(LiveShop.SaveOf(day, $",\"level\":4,\"seen\":[\"rise_done\"],\"garden\":[{{\"seed\":\"basil\",\"grown\":0,\"wateredDay\":{day - 1}}}]"));
        shop.Play();
        shop.Wait(2);
        Assert.Equal(!watered, shop.Director.Garden.Thirsty.Any());
    }
}
