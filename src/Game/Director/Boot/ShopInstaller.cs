using Autofac;

namespace Pennyway;

/// <summary>What the shop scene's scope holds: the catalogue, the shop's memory and rules, and the director with its whole tree.</summary>
public sealed partial class ShopInstaller(ShopCatalog catalog) : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Existing(catalog);
        builder.Single<ShopState>();
        builder.Single<ShopProgress>();
        builder.Single<OrderBook>();
        builder.Single<ProductAlbum>();
        builder.Single<Regulars>();

        if (World.First<ShopDirector>() is not { Alive: true } director)
        {
            Device.Log("[Shop] The Game scene holds no ShopDirector: whoever builds the scene must put one in.");
            return;
        }
        builder.Existing(director);
        builder.Tree(director.Node);
    }
}
