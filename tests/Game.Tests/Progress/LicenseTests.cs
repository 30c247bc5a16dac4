/*
 * Checks which goods a shop may sell and what stands between it and the next licence. `Licenses`
 * holds the static chains, `shop.Progress` answers for one shop what is open, blocked or for sale,
 * and `shop.State` grants. Most tests change level, storeys or licences in `shop.Data` and ask
 * again at once. The binding of products to licences is shared by the whole process, so the last
 * test has to put it back.
 */
namespace Pennyway.Tests.InProgress;

public class LicenseTests
{
    static License Pack(string id) => Licenses.Find(id)!;

    [Fact]
    public void Chains_lead_storey_by_storey_and_say_what_is_in_the_way()
    {
        using var shop = new PaperShop();
        Assert.Equal(["snacks", "pets", "vend_drinks"], Licenses.Upcoming(shop.State, 1).Select(license => license.Id));
        Assert.Empty(Licenses.Upcoming(shop.State, 0));
        // Only the link directly before is named: `toys6` asks for `toys5`, not for the start of
        // its chain.
        Assert.Equal("pets", Licenses.NeededFirst(Pack("pets2"))?.Id);
        Assert.Null(Licenses.NeededFirst(Pack("pets")));
        Assert.Equal("toys5", Licenses.NeededFirst(Pack("toys6"))?.Id);

        // Each line meets another obstacle: the level, the licence before, a closed storey, and a
        // licence that comes with its storey and is not sold alone.
        Assert.Equal("Ustalık 2 ister", shop.Progress.Blocker(Pack("snacks")));
        Assert.Equal("Önce Atıştırmalık ruhsatı", shop.Progress.Blocker(Pack("drinks")));
        Assert.Equal("Oyuncakçı katını aç", shop.Progress.Blocker(Pack("toys2")));
        Assert.Equal("Oyuncakçı katıyla gelir", shop.Progress.Blocker(Pack("toys")));
        shop.Data.level = 2;
        Assert.True(shop.Progress.CanBuy(Pack("snacks")));
        shop.State.GrantLicense(Pack("snacks"));
        Assert.True(shop.Progress.IsUnlocked(PaperShop.Good("chips")));
        // No toy licence is granted here; opening the storey is enough.
        shop.Data.floors = 2;
        Assert.True(shop.Progress.IsUnlocked(PaperShop.Good("teddy")));
    }

    [Fact]
    public void An_update_is_paid_apart_and_a_new_license_brings_it_along()
    {
        using var shop = new PaperShop();
        // Written straight into the data, the licence comes without a note of its goods.
        // `GrantLicense` would have opened them all, as `deli` shows below.
        shop.Data.licenses.Add("bakery");                                 // owned before pita and ciabatta came
        Assert.Equal(["pita", "ciabatta"], shop.Progress.UpdateIn(Pack("bakery")).Select(product => product.Id));
        Assert.False(shop.Progress.IsUnlocked(PaperShop.Good("pita")));
        Assert.Equal(8500, shop.Progress.UpdatePrice(Pack("bakery")));    // 2 of 7 goods, at half price
        shop.State.GrantUpdate(Pack("bakery"));
        Assert.True(shop.Progress.IsUnlocked(PaperShop.Good("pita")));
        shop.State.GrantLicense(Pack("deli"));
        Assert.False(shop.Progress.HasUpdate(Pack("deli")));
    }

    [Fact]
    public void An_old_shop_loses_no_goods()
    {
        // Shampoo has a count of 0 and the teddy 0 units: being named on a shelf or in the sack is
        // enough to count as held.
        using var shop = new PaperShop(
            ("market", """
            {"seeded":true,"licensed":true,"dollars":true,"level":9,"licenses":["dairy"],"boxes":[{"product":"pita","units":4}],
            "fixtures":[{"fixture":"wall_shelf","sections":[{"product":"shampoo","count":0}]}],"thiefSack":[{"product":"teddy","units":0}]}
            """));
        bool Open(string id) => shop.Progress.IsUnlocked(PaperShop.Good(id));
        Assert.True(Open("whipped_cream"));                               // its aisle was open at this level
        Assert.True(Open("pita") && Open("shampoo") && Open("teddy"));    // the shop still holds them
        // Goods are kept one by one: pita stays open, while ciabatta from the same licence does
        // not.
        Assert.False(Open("cat_food") || Open("ciabatta") || Open("soap_bar"));
        Assert.Contains("dairy2", shop.Data.licenses);                    // all its goods are open anyway
        // A second run reports no change, so repeating it alters nothing.
        Assert.False(LicenseKeep.Run(shop.State, PaperShop.Catalog));
        shop.Data.level = 13;
        // One of eight goods is open already, so seven are paid: 7 / 8 of 180000 is 157500, which
        // is already a multiple of 500.
        Assert.Equal(shop.Progress.Price(Pack("care")), 500 * (int)MathF.Round(7 / 8f * 180000 / 500));
    }

    [Fact]
    public void The_panel_offers_what_is_near_and_sorts_what_can_be_bought_first()
    {
        using var shop = new PaperShop();
        var shelf = new LicenseShelf(shop.State, shop.Progress);
        shop.Progress.Ready();
        Assert.Equal([0], shelf.Chains(1, guideOn: false));
        (shop.Data.level, shop.Data.day) = (9, 2);
        Assert.Equal([0, 4], shelf.Chains(1, guideOn: false));
        Assert.Equal([0], shelf.Chains(1, guideOn: true));
        // The chain of storey 1 is offered from level 10; at 9 it was still missing.
        shop.Data.level = 10;
        Assert.Equal([0, 1, 4], shelf.Chains(1, guideOn: false));

        shop.Data.licenses.AddRange(["snacks", "candy2"]);
        var (next, later, owned) = shelf.Sort(0);
        // The owned list does not follow the save: `candy2` leads although `snacks` was added
        // before it.
        Assert.Equal(("drinks", "produce", "candy2"), (next!.Id, later[0].Id, owned[0].Id));
        // The lambda stands in for the purse, so prices below 10000 cents count as payable
        // whatever the shop owns.
        Assert.True(shelf.OnlyLevelMissing(Pack("vend_drinks")) == false && shelf.Calls(0, cents => cents < 10000));
    }

    // A product that no licence lists must still end up behind the right one, or nobody could ever buy it.
    [Theory]
    [InlineData(StorageKind.Fresh, "Manav", 0, "Manav"), InlineData(StorageKind.Toys, "Oyuncak", 1, "Oyuncak")]
    [InlineData(StorageKind.Dry, "Ay taşı", null, null)]
    [InlineData(StorageKind.Toys, "Ay taşı", 1, null), InlineData(StorageKind.VendDrink, "?", 4, null)]
    public void New_goods_join_a_license_by_aisle_or_storey(StorageKind kind, string aisle, int? storey, string? licensed)
    {
        // A known aisle picks the licence. Otherwise the storage kind leads to a storey, and dry
        // goods under an unknown sign find neither.
        var catalog = new ShopCatalog();
        catalog.Products.Add(new() { Id = $"new_{kind}_{aisle}", Storage = kind, Aisle = aisle });
        try
        {
            Licenses.Bind(catalog);
            var license = Licenses.Of(catalog.Products[0]);
            Assert.Equal(storey, license?.Floor);
            if (licensed != null) Assert.Equal(licensed, license!.Aisle);
        }
        finally
        {
            // Runs also when an assertion fails; else every later test in this process would ask a
            // catalog with a single product.
            Licenses.Bind(PaperShop.Catalog);
        }
    }
}
