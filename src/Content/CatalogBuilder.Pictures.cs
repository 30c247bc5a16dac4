/*
 * Looks up the catalogue's shared pictures by name in Pictures, while the catalogue is being built
 * rather than on first use.
 */
namespace Pennyway.Content;

// Adds the catalogue's pictures.
static partial class CatalogBuilder
{
    static void AddPictures(ShopCatalog catalog)
    {
        catalog.Rounded = Pictures.Named("rounded");
        catalog.Disc = Pictures.Named("disc");
        catalog.Bar = Pictures.Named("bar");
        catalog.Tail = Pictures.Named("tail");
        catalog.Coin = Pictures.Named("coin");
        catalog.Heart = Pictures.Named("heart");
        catalog.Puff = Pictures.Named("puff");
    }
}
