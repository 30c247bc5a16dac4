/*
 * Plays one session through taps, takes the text its save left on disk, and starts a second
 * LiveShop from that text. The second start must show the language, music switch and day of the
 * first. Then the reset is tapped through, and the same shop must come back at day 1.
 */
namespace Pennyway.Tests.InFramework;

/// <summary>The whole game: what a player sets by mouse is there after the next start, and a reset leaves nothing.</summary>
public sealed class RestartTests
{
    static void Reopen(LiveShop shop, string popup)
    {
        shop.Service<IUIService>().CloseAllPopups(instant: true);
        shop.Host.Tap(popup);
        shop.Wait(0.6f);
    }

    [Fact]
    public void Settings_language_and_the_day_survive_a_restart_and_a_reset_starts_over()
    {
        string disk, language;
        using (var shop = new LiveShop(LiveShop.SaveOf(4)))
        {
            shop.Menu();
            Reopen(shop, "SettingsButton");
            shop.Host.Tap("musicRow/Toggle");
            shop.Host.Tap("LanguageRow");
            shop.Wait(0.6f);
            // Picks the language that is not current, so the check after the restart looks for a
            // changed value.
            language = shop.Service<ILocalization>().Language == "en" ? "tr" : "en";
            shop.Host.Tap("Language_" + language);
            shop.Wait(0.6f);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
            Assert.Empty(shop.Faults);
        }

        using var next = new LiveShop(disk);
        next.Menu();
        Assert.Equal((language, false, 4), (next.Service<ILocalization>().Language, next.Service<IUserSettings>().Music, next.Director.State.Day));

        Reopen(next, "SettingsButton");
        for (var tap = 0; tap < 5; tap++) next.Tap("ResetButton");
        // Running is false before the reset as well, so a lone wait for false would end at once;
        // the start has to be seen first.
        next.Until(() => AppReboot.Running, 10, "the reset");
        next.Until(() => !AppReboot.Running, 20, "the new start");
        next.Menu();
        Assert.Equal(1, next.Director.State.Day);
        Assert.Empty(next.Faults);
    }
}
