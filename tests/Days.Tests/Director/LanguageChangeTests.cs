/*
 * Changes the language while the player stands on an upper floor and checks that the rebuilt shop
 * shows the same floor, camera place and sky.
 */
namespace Pennyway.Tests.InDirector;

public sealed class LanguageChangeTests
{
    [Fact]
    public void Another_language_leaves_the_player_where_they_stand()
    {
        using var shop = new LiveShop();
        shop.Play(new GrownShop { Floors = 3 });
        // Kept because shop.Director gives another director after the change; the old one must be
        // dead before the new one is compared.
        var old = shop.Director;
        old.Camera.GoToFloor(2, instant: true);
        old.Camera.Roam(old.Camera.MaxX, instant: true);
        var stood = old.Camera.X;
        var sky = World.Find(Names.SkyHorizon)!.Position;
        shop.Service<ILocalization>().SetLanguage("en");
        shop.Until(() => !old.Alive && shop.Director is { Mode: ShopMode.Roam, InMenu: false }, 20, "the shop in another language");
        shop.Wait(1);
        Assert.Equal((2, stood), (shop.Director.ViewFloor, shop.Director.Camera.X));
        Assert.Equal(sky, World.Find(Names.SkyHorizon)!.Position);        // behind the town, or it would hide that
        Assert.Empty(shop.Director.Range.Check());
    }
}
