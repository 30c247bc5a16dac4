/*
 * Runs a live shop with the camera moved to the radio and taps it as a player would, by screen
 * position. Beside prepares the shop and Tap does the touch; the tests then read the music, the
 * save data, the toast and the hint.
 */
namespace Pennyway.Tests.InSound;

/// <summary>The radio behind the till, in the running shop.</summary>
public class RadioTests
{
    /// <summary>
    /// The save splits the station over two fields. Station 7 is kept in stationExtra with station
    /// at 0, while 6 goes into station and clears stationExtra.
    /// </summary>
    [Theory]
    [InlineData(",\"station\":5", 7, 0, 7)]                                 // from the waltz to the café: one of the later stations
    [InlineData(",\"stationExtra\":10", 6, 6, 0)]                           // the last one before off
    public void A_tap_turns_it_to_the_next_station_which_the_save_keeps(string before, int heard, int station, int extra)
    {
        using var shop = Beside(LiveShop.SaveOf(12, before));
        Tap(shop);
        var data = shop.Director.State.Data;
        Assert.Equal((heard, station, extra), (shop.Director.Sounds.Music.Station, data.station, data.stationExtra));
        Assert.Equal("Radyo: " + Stations.Name(heard), shop.Toast);
    }
    [Fact]
    public void Its_hint_goes_as_soon_as_it_was_tapped()
    {
        using var shop = Beside(LiveShop.SaveOf(5));
        var hud = shop.Director.Hud;
        shop.Director.Day.Open();
        shop.Until(shop.Director.Features.Of<Radio>()[0].Hint, 60, "the hint");
        shop.Wait(0.5f);
        Assert.True(hud.HintShowing);
        Tap(shop);
        shop.Wait(0.1f);
        Assert.False(hud.HintShowing);
    }

    /// <summary>
    /// The camera must stand by the radio before Tap works out its screen position. The caller owns
    /// the shop and disposes of it.
    /// </summary>
    static LiveShop Beside(string save)
    {
        var shop = new LiveShop(save);
        shop.Play();
        shop.Wait(1);
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Director.Camera.Roam(-3.35f, instant: true);
        shop.Wait(0.5f);
        return shop;
    }

    static void Tap(LiveShop shop)
    {
        var at = shop.Director.View.ToScreen(GroundFloor.Radio + new Vector3(0, 0.08f, 0));
        shop.Host.Tap(at.X, at.Y);
    }
}
