/*
 * Plays the cat's corner through LiveShop: buying toys, spraying greens near her, choosing her
 * coat and name. Each test loads a save, enters the morning with Play, then acts through the
 * director's CatCare or by tapping. Results are read from the purse, the scene and her rig.
 */
namespace Pennyway.Tests;

public class CatCornerTests
{
    [Fact]
    public void A_toy_is_bought_once_for_a_close_cat_and_stays()
    {
        string later;
        using (var shop = new LiveShop(LiveShop.SaveOf(9, ""","cat":{"points":12,"met":true}""")))
        {
            shop.Play();
            var director = shop.Director;
            long coins = director.Purse.Coins;
            director.CatCare.BuyToy(CatToys.Box);                              // not that close yet
            Assert.Equal(coins, director.Purse.Coins);
            director.CatCare.BuyToy(CatToys.Post);
            // The second purchase must do nothing: one price of 4000 leaves the purse and the list
            // holds one toy.
            director.CatCare.BuyToy(CatToys.Post);
            Assert.Equal(coins - 4000, director.Purse.Coins);
            Assert.Equal([CatToys.Post], director.CatCare.Toys);
            shop.Service<ISaveService>().SaveNow();
            later = shop.OnDisk;
        }
        using var again = new LiveShop(later);
        again.Play();
        Assert.True(World.Find("ScratchPost")!.ActiveInTree);
        Assert.Equal(GroundFloor.ScratchPost, again.Director.Cat!.Walks.PostSpot);
        Assert.Null(again.Director.Cat.Walks.BoxSpot);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(8, false)]
    public void She_sneezes_when_the_greens_beside_her_are_sprayed(float metres, bool sneezes)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Play();
        var cat = shop.Director.Cat!;
        // Twenty puffs at 1 m must make her sneeze, while twenty at 8 m must not.
        for (var spray = 0; spray < 20; spray++) shop.Director.CatCare.SmellMist(cat.Node.Position + new Vector3(metres, 0, 0));
        shop.Wait(1);
        Assert.Equal(sneezes, cat.Rig!.Mouth > 0);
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
        // The tap dresses the rig for show; the chosen coat stays 0 until CatOk.
        Assert.Equal(0, director.CatCare.Coat);
        var worn = director.Cat!.Rig!.Body!.Materials[0];
        director.Hud.Back();                                              // the card's cross
        Assert.NotNull(World.Find("Toy0"));
        // The material taken while coat 4 was tried on must be gone again after the cross.
        Assert.NotEqual(worn, director.Cat.Rig.Body.Materials[0]);

        director.CatCare.OpenLook();
        shop.Tap("Coat4");
        shop.Tap("Name0");
        shop.Tap("CatOk");
        shop.Wait(0.5f);
        Assert.Equal((4, "Kömür"), (director.CatCare.Coat, director.CatCare.Data.name));
        // The default name inside a text gives way to the chosen one, and the Turkish ending
        // follows its vowels: -in becomes -ün.
        Assert.Equal("Kömür’ün köşesi", Tr.Get("Ruvev'in köşesi"));
        List<Label> labels = [];
        World.Gather(labels);
        Assert.DoesNotContain(labels, label => label.Text.Contains(Tr.DefaultCat, StringComparison.Ordinal));
    }
}
