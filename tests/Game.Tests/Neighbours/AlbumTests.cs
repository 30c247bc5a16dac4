/*
 * Sells the whole candy set through the album and checks when the set counts as won, that this is
 * told once and that it outlasts a restart.
 */
namespace Pennyway.Tests.InNeighbours;

/// <summary>Medals for what has been sold often.</summary>
public class AlbumTests
{
    [Fact]
    public void A_set_is_won_when_its_last_product_earns_a_medal()
    {
        using var shop = new PaperShop();
        shop.Album.KeepWonSets();
        var won = new List<StorageKind>();
        shop.Album.SetCompleted += won.Add;
        var sweets = PaperShop.Catalog.Products.FindAll(product => product.Storage == StorageKind.Candy);
        // With 49 sold no product has its medal; the 50th sale gives it, so the set is complete at
        // the last product of the second loop.
        foreach (var product in sweets) shop.Album.Record(product, 49);
        foreach (var product in sweets) shop.Album.Record(product, 1);
        Assert.Equal([StorageKind.Candy], won);
        shop.Restart();
        Assert.True(shop.Album.Won(StorageKind.Candy));
        Assert.Equal((50, 250), (ProductAlbum.NextAt(0), ProductAlbum.NextAt(50)));
    }
}
