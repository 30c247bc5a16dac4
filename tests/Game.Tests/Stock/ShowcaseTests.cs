/*
 * Plays the storeroom's platform through in a live shop: wishes are staged, boxes are carried off,
 * and the platform is put away. The save holds eight boxes, and pasta has two of them, the last
 * with just 2 units.
 */
namespace Pennyway.Tests.InStock;

public class ShowcaseTests
{
    const string Boxes = ""","boxes":[{"product":"pasta","units":9},{"product":"rice","units":9},{"product":"flour","units":9},{"product":"sugar","units":9},{"product":"salt","units":9},{"product":"beans","units":9},{"product":"lentils","units":9},{"product":"pasta","units":2}]""";

    [Fact]
    public void The_platform_presents_six_products_and_gives_the_least_full_box()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(1, Boxes));
        shop.Play();
        var (director, pile) = (shop.Director, shop.Director.Storeroom.Pile!);
        Assert.Equal(8, pile.ShownCount);
        pile.Stage(["rice", "pasta", "rice", "", "flour", "sugar", "salt", "beans", "lentils"], show: true, animate: true);
        pile.Stage(null, show: false, animate: true);
        // Three wishes come before the first has finished moving. Only this one may be left when
        // Staging ends.
        pile.Stage(["pasta", "rice"], show: true, animate: true);                               // the latest wish counts
        Assert.True(pile.Staging);
        shop.Wait(1);
        shop.Until(() => !pile.Staging, 5, "the platform");
        Assert.Equal(["pasta", "rice"], pile.Staged);

        var place = pile.SlotWorld(0);
        // A ray from two metres in front of slot 0 meets box 7, the pasta box with 2 units, not
        // box 0 with 9.
        Assert.Equal(7, pile.BoxAt(new(place - new Vector3(0, 0, 2), Vector3.UnitZ), out _));
        foreach (var id in (string[])["pasta", "pasta", "rice"])
        {
            Assert.False(pile.StageEmpty);
            Assert.True(director.ShelfView.TakeBox(director.Catalog.Product(id)!));
            // Drops the box out of the game, so the hands are free for the next one and nothing
            // returns to the pile.
            director.State.Data.held = new();
        }
        director.State.PutDown();
        pile.Refresh(animate: false);
        Assert.True(pile.StageEmpty);
        pile.Stage(null, show: false, animate: false);
        // Eight boxes less the three taken. A platform that is put away doesn't count as empty.
        Assert.Equal((5, false), (pile.ShownCount, pile.StageEmpty));
    }
}
