/*
 * Fills in the partial method AddCoinShop by registering CoinShopService with the container.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddCoinShop(ContainerBuilder builder) => builder.Single<CoinShopService>();
}
