/*
 * Checks which changes of the settings are told, and that they come back from save.json through a
 * second JsonSaveService.
 */
namespace Pennyway.Tests.InFramework;

public sealed class SettingsTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly JsonSaveService save = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_change_is_told_once_and_survives_a_restart()
    {
        var told = new List<string>();
        var settings = new UserSettings(save);
        settings.Changed += () => told.Add("handler");
        EventBus.Subscribe<UserSettingsChangedEvent>(_ => told.Add("bus"));

        // The value it already has, an empty language and null all change nothing. Turning music
        // off does, and the object's own handler hears of it before the bus.
        settings.Music = true;
        settings.Language = "";
        settings.Language = null!;
        Assert.Empty(told);
        settings.Music = false;
        Assert.Equal(["handler", "bus"], told);

        // Closed first, as at a restart, before a second service reads the file.
        save.Dispose();
        var again = new UserSettings(new JsonSaveService());
        Assert.Equal((true, false, true, true, ""), (again.Sound, again.Music, again.Haptics, again.Notifications, again.Language));
        Assert.Contains("""{"sound":true,"music":false,"haptics":true,"notifications":true,"language":""}""", Files.ReadText("save.json"));
    }
}
