/*
 * Builds the shop's container from its real installers and resolves services from it, then checks
 * that the cat's name is loaded at boot. PaperShop supplies the catalog and the save without a
 * running game.
 */
using Autofac;

namespace Pennyway.Tests.InDirector;

public class InstallerTests
{
    sealed class ShopScope : Scope
    {
        /// <summary>
        /// Configure takes no further arguments, so the test hands over its registrations here,
        /// before it creates the scope.
        /// </summary>
        public static Action<ContainerBuilder> Adds = _ => { };

        protected override void Configure(ContainerBuilder builder)
        {
            builder.Single<JsonSaveService>();
            Adds(builder);
        }
    }

    /// <summary>Wrong constructors show only here, not when it compiles.</summary>
    [Fact]
    public void Every_service_of_the_shop_can_be_made_and_all_share_one_memory()
    {
        using var shop = new PaperShop();
        Contents.Register();                                              // the director knows what people wear
        new Node("Director").Add(new ShopDirector());
        ShopScope.Adds = builder =>
        {
            new ShopInstaller(PaperShop.Catalog).Install(builder);
            new ShopAppInstaller().Install(builder);
        };
        var scope = new Node("Scope").Add(new ShopScope());
        Assert.Same(PaperShop.Catalog, scope.Resolve<ShopCatalog>());
        // Four services each write one thing, and all four must appear in the one ShopState. A
        // service with a state of its own would leave its entry missing.
        scope.Resolve<OrderBook>()!.Add(PaperShop.Good("pasta"), 2, 100);
        scope.Resolve<ProductAlbum>()!.Record(PaperShop.Good("pasta"), 1);
        scope.Resolve<ShopProgress>()!.Add(5);
        scope.Resolve<Regulars>()!.AddPoints(PaperShop.Catalog.Regulars[0], 1);
        Assert.True(scope.Resolve<ShopState>()!.Data is { orders.Count: 1, sold.Count: 1, xp: 5, regulars.Count: 1 });
        Assert.True(scope.Resolve<ShopDirector>().Alive);
        Assert.NotNull(scope.Resolve<IAnalyticsProvider>());
        Assert.IsType<ShopCloudProgress>(scope.Resolve<ICloudProgressRule>());
        // Tasks of order 0 are left out. The comparison also checks the sequence, so -90 must come
        // before 160.
        Assert.Equal([-90, 160], scope.Resolve<IEnumerable<IBootTask>>()!.Select(task => task.BootOrder).Where(order => order != 0));
    }

    [Fact]
    public async Task The_cat_is_known_by_name_before_the_first_screen()
    {
        using var shop = new PaperShop(("market", """{"cat":{"name":"Mia"}}"""));
        await new CatNameBoot(shop.Save).BootAsync(default);
        Assert.Equal("Mia", Tr.CatName);

        // A save without sections must leave the default name, and reading it must not create a
        // "market" section.
        Files.WriteText("save.json", """{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{}}""");
        var fresh = new JsonSaveService();
        await new CatNameBoot(fresh).BootAsync(default);
        Assert.True(Tr.CatIsDefault && !fresh.Has("market"));
    }
}
