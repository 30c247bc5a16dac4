/*
 * Plays the cat's corner of a running shop from the outside: toys, sneezing, the storeroom's
 * boxes, her look, the first meeting and the first meal. A test loads a LiveShop, mostly from a
 * save with just the fields it needs, calls Play or goes through the menu, then taps, waits and
 * reads the state through the Director. Waiting comes before reading, because cards, walks and
 * diary pages need game time to follow a tap. The toy test saves and loads again to see what
 * lasts.
 */
namespace Pennyway.Tests.InCat;

public class CatCornerTests
{
    [Fact]
    public void A_toy_is_bought_once_for_a_close_cat_and_stays()
    {
        string later;
        // The block closes the first shop before the second is opened from its save.
        using (var shop = new LiveShop(LiveShop.SaveOf(9, ""","cat":{"points":12,"met":true}""")))
        {
            shop.Play();
            var director = shop.Director;
            long coins = director.Purse.Coins;
            director.CatCare.BuyToy(CatToys.Box);                              // not that close yet
            Assert.Equal(coins, director.Purse.Coins);
            director.CatCare.BuyToy(CatToys.Post);
            // The second purchase is refused without taking money, so the price of 4000 is paid
            // once.
            director.CatCare.BuyToy(CatToys.Post);
            Assert.Equal(coins - 4000, director.Purse.Coins);
            Assert.Equal([CatToys.Post], director.CatCare.Toys);
            shop.Service<ISaveService>().SaveNow();
            later = shop.OnDisk;
        }
        using var again = new LiveShop(later);
        again.Play();
        Assert.True(World.Find("ScratchPost")!.ActiveInTree);
        Assert.Equal(GroundFloor.ScratchPost, again.Director.Cat!.Walks.ScratchingPostSpot);
        Assert.Null(again.Director.Cat.Walks.BoxSpot);
    }

    /// <summary>Wherever the stand is; once, not at every spray.</summary>
    [Fact]
    public void She_sneezes_when_the_player_sprays_the_greens()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ""","fixtures":[{"fixture":"produce_stand","cell":9,"atWall":false}]"""));
        shop.Play();
        var (cat, stand) = (shop.Director.Cat!, shop.Director.Grid.Shelves[0]);
        int sneezes = 0;
        for (var spray = 0; spray < 12; spray++)
        {
            cat.GetUp();                                                  // she sleeps through it else
            Assert.True(stand.Mister!.Spray(byHand: true));
            var mouth = 0f;
            // 105 steps of 0.1 seconds give her 10.5 seconds after each spray to react.
            for (var waited = 0; waited < 105; waited++)
            {
                shop.Wait(0.1f);
                // Counts the samples in which her mouth is wider open than in the one before, so a
                // sneeze has to show as a single rise.
                if (cat.Rig!.Mouth > mouth) sneezes++;
                mouth = cat.Rig.Mouth;
            }
        }
        Assert.Equal(1, sneezes);
    }

    [Fact]
    public void On_the_boxes_she_goes_down_with_them_as_they_are_emptied()
    {
        var names = "pasta rice flour pasta rice flour pasta rice flour".Split(' ');
        var boxes = string.Join(',', names.Select(product => $$"""{"product":"{{product}}","units":12}"""));
        using var shop = new LiveShop(LiveShop.SaveOf(9, $$""","boxes":[{{boxes}}]"""));
        shop.Play();
        var (cat, state, pile) = (shop.Director.Cat!, shop.Director.State, shop.Director.Storeroom.PileOn(0)!);
        // She picks her own resting place, so she is sent out again whenever she is home, until
        // she lies higher than 0.3 above the floor, which here means on the boxes.
        shop.Until(() =>
        {
            if (cat.AtHome) cat.Walks.Wander();
            return cat.Told is "out, Loaf" or "out, Sleep" && cat.Node.Position.Y > 0.3f;
        }, 1800, "the cat on the boxes");
        var high = cat.Node.Position.Y;
        // Three of the nine boxes go. The top of the pile sinks by more than 0.1, and she has to
        // end within 0.05 of it instead of hanging in the air.
        Empty("flour");
        shop.Wait(1);
        Assert.True(pile.Top!.Value.Y < high - 0.1f);
        Assert.InRange(Vector3.Distance(pile.Top.Value, cat.Node.Position), 0, 0.05f);
        Empty("rice");
        Empty("pasta");
        shop.Until(() => cat.Node.Position.Y < 0.05f, 0.7f, "the cat on the floor");

        void Empty(string product)
        {
            // The loop ends when TryTake finds none of the product left.
            while (state.TryTake(shop.Director.Catalog.Product(product)!)) { }
        }
    }

    [Fact]
    public void A_coat_is_only_tried_on_until_the_card_says_so()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ""","cat":{"points":12,"met":true}"""));
        shop.Play();
        var director = shop.Director;
        director.CatCare.OpenLook();
        shop.Tap("Coat4");
        shop.Wait(0.5f);
        // The tap has dressed the body but not touched the stored coat, which is still 0.
        Assert.Equal(0, director.CatCare.Coat);
        var worn = director.Cat!.Rig!.Body!.Materials[0];
        director.Hud.AnswerBackKey();                                     // the card's cross
        Assert.NotNull(World.Find("Toy0"));
        Assert.NotEqual(worn, director.Cat.Rig.Body.Materials[0]);

        director.CatCare.OpenLook();
        shop.Tap("Coat4");
        shop.Tap("Name0");
        shop.Tap("CatOk");
        shop.Wait(0.5f);
        Assert.Equal((4, "Kömür"), (director.CatCare.Coat, director.CatCare.Data.name));
        // The lookup puts her new name into the text and bends the Turkish ending to its vowel:
        // 'in becomes ’ün after Kömür.
        Assert.Equal("Kömür’ün köşesi", Tr.Get("Ruvev'in köşesi"));
        List<Label> labels = [];
        World.Gather(labels);
        Assert.DoesNotContain(labels, label => label.Text.Contains(Tr.DefaultCat, StringComparison.Ordinal));

        director.CatCare.OpenLook();
        shop.Tap("Coat6");
        // A name left empty is not stored as such: confirming puts Boncuk in its place, while the
        // coat is taken as chosen.
        director.Hud.OpenCard!.Find<TextField>()!.Text = "";
        shop.Tap("CatOk");
        Assert.Equal((6, "Boncuk"), (director.CatCare.Coat, director.CatCare.Data.name));
    }

    [Fact]
    public void Who_types_her_name_goes_on_after_choosing_a_coat()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ""","cat":{"points":12,"met":true}"""));
        shop.Play();
        shop.Director.CatCare.OpenLook();
        shop.Tap("Coat4");
        shop.Host.Type("Pam");
        // Choosing a coat must leave the text field its focus and its text, so that Pam and uk
        // join to Pamuk.
        shop.Tap("Coat6");
        shop.Host.Type("uk");
        shop.Tap("CatOk");
        Assert.Equal("Pamuk", shop.Director.CatCare.Data.name);
    }

    [Fact]
    public void The_cat_is_met_in_the_shop_and_not_on_the_way_in()
    {
        using var shop = new LiveShop();
        shop.Menu();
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
        // Stops at whichever comes first, the page or her paws near the floor. If the page came
        // first, the next check fails, as she cannot have eaten yet.
        shop.Until(() => Written() || director.Cat!.Node.Position.Y < 0.1f, 20, "the way to the bowl");
        Assert.False(Written());
        shop.Until(Written, 30, "the page");
    }
}
