/*
 * Compares ShelfPlaces.Without with a slow but simple count, over a hundred random shelf layouts.
 * Each round gives the shelves new signs and goods, asks for up to eight goods that stand nowhere,
 * and works out by trying all groups which of them must go without. The dice have a fixed seed, so
 * a failing round comes back on the next run.
 */
namespace Pennyway.Tests.InStock;

public class ShelfPlacesTests
{
    /// <summary>Who comes first keeps a place, and goods move over for each other. So a good finds none only
    /// where some of those before it, together with it, have fewer places than there are of them.</summary>
    [Fact]
    public void A_good_is_left_without_a_place_only_where_no_other_can_move_over()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ""","level":20,"licenses":["snacks","drinks","dairy"]"""));
        shop.Play();
        var (director, dice) = (shop.Director, new Dice(5));
        foreach (var kind in ((string[])["wall_shelf", "wall_shelf", "fridge"]).Select(director.Catalog.Unit))
            director.Grid.Place(kind!, director.Grid.FirstFree(kind!, 0));
        var (shelves, signs) = (director.Grid.Shelves, ShelfSigns.ForFloor(0));
        var goods = director.Catalog.Products.FindAll(good => director.ProductOpen(good) && shelves.Exists(shelf => shelf.Kind.Keeps(good)));
        for (var round = 0; round < 100; round++)
        {
            foreach (var shelf in shelves) shelf.Sign.SetCategory(dice.Value() < 0.5f ? null : signs[dice.Range(0, signs.Count)].Key, pop: false);
            var places = shelves.SelectMany(static shelf => shelf.Sections).ToList();
            foreach (var place in places) place.Assign(dice.Value() < 0.5f ? null : goods[dice.Range(0, goods.Count)]);
            var free = places.FindAll(static place => place.Product == null);

            List<ProductDefinition> first = [], without = [];
            // ToList fixes the random order once. Both sides must see the same order, since who
            // asks first keeps a place.
            var asked = goods.FindAll(good => !places.Exists(place => place.Product == good)).OrderBy(_ => dice.Value()).Take(8).ToList();
            // A good that is refused does not join first, so it takes nothing from those after it.
            foreach (var good in asked) (HaveEnough([.. first, good]) ? first : without).Add(good);
            Assert.Equal(without, director.ShelfPlaces.Without(asked));

            // Each number from 1 to 2^n - 1 stands for one group, its bits telling who belongs to
            // it; eight goods make 255. If two goods both fit just one free place, group 3 finds 1
            // place for 2 goods, and the later one goes without.
            bool HaveEnough(ProductDefinition[] all) => Enumerable.Range(1, (1 << all.Length) - 1).All(bits =>
            {
                var some = all.Where((_, i) => (bits >> i & 1) == 1).ToArray();
                return free.Count(place => some.Any(good => Takes(place, good))) >= some.Length;
            });
        }

        bool Takes(Section place, ProductDefinition good) => place.Accepts(good) && ShelfSigns.Shows(place.Unit, good, director.Catalog);
    }
}
