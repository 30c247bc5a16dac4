/*
 * Plays a small game through its popups and checks which texts and buttons the player gets when
 * the save or its backup in a folder needs attention. A test writes the local and the cloud save
 * after the game is built and before it runs to the menu, where they are compared. The text table
 * holds just two keys, so other messages show up as their key, such as cloud.waits. Taps need a
 * short wait before them, while popups open or close.
 */
namespace Pennyway.Tests.InFramework;

/// <summary>What the player sees of the save: the cloud's question, the reset row, and that something is wrong.</summary>
public sealed class SaveScreensTests : IDisposable
{
    /// <summary>
    /// The fault is static and would go on into the next test.
    /// </summary>
    public void Dispose() => BackupFolder.Faults = CloudFault.None;

    /// <summary>
    /// Without an argument CloudSave stays null, for the tests that need no backup folder.
    /// </summary>
    static GameConfig Config(CloudSaveConfig? cloud = null) => new()
    {
        SoftCurrency = SmallGame.Coin, Levels = new() { Levels = [new() { Name = "one", Template = node => node.Add(new TestLevel()) }] },
        Localization = TextTables.Of("key,en\nmenu.level,Level {0}\nsave.recovered.text,Recovered\n"), Audio = new(), CloudSave = cloud,
    };

    /// <summary>
    /// Two documents with the same level are the same text, time included, so a test alters the
    /// date or the level to make another save of it.
    /// </summary>
    static string Document(int level) =>
        """{"version":1,"savedAt":"2026-12-18T09:00:00.0000000Z","sections":{"levels":{"level":LEVEL,"wins":1}}}""".Replace("LEVEL",
            $"{level}");

    static string Toast => World.First<Toast>()!.Label!.Text;

    [Fact]
    public void Whoever_plays_at_once_is_told_of_the_clouds_shop_and_takes_it_after_being_asked_twice()
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(2));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        Files.WriteText("cloud/save.json", Document(9));
        game.RunUntil(GameState.Menu);
        // Starts playing before the question can open, so the player gets a toast instead and
        // finds the question behind the cloud button in the settings.
        game.Flow.Play();
        Assert.True(game.Host.Until(() => Toast == "cloud.waits", 3));
        game.Ui.OpenPopup<SettingsPopup>();
        game.Wait(0.5f);
        game.Host.Tap("CloudButton");
        game.Wait(0.5f);
        Assert.StartsWith("Level 9\n", game.Ui.Get<CloudConflictPopup>().CloudLabel!.Text, StringComparison.Ordinal);
        Assert.StartsWith("Level 2\n", game.Ui.Get<CloudConflictPopup>().LocalLabel!.Text, StringComparison.Ordinal);

        game.Host.Tap("LoadButton");
        game.Wait(0.5f);
        // No leads back to the question with nothing loaded; only the second round, with Yes,
        // restarts the game.
        game.Host.Tap("NoButton");
        game.Wait(0.5f);
        Assert.IsType<CloudConflictPopup>(game.Ui.TopPopup);

        game.Host.Tap("LoadButton");
        game.Wait(0.5f);
        game.Host.Tap("YesButton");
        // Waits for the restart to begin and then to end, as Running is false before it too.
        Assert.True(game.Host.Until(() => AppReboot.Running, 5));
        Assert.True(game.Host.Until(() => !AppReboot.Running, 15));
        game.RunUntil(GameState.Menu);
        Assert.Equal(9, game.Flow.LevelNumber);
    }

    [Fact]
    public void The_settings_tell_that_the_folder_is_back_and_what_lies_there_and_ask_nothing()
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(2));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        Files.WriteText("cloud/save.json", Document(2));
        // While the folder cannot be read, the status can only say that it is signed in. Once it
        // can, the level found there is shown, and when that is another shop, the second line
        // changes from cloud.auto to the conflict title.
        BackupFolder.Faults = CloudFault.Load;
        game.RunUntil(GameState.Menu);
        Assert.Equal("cloud: cloud.signed_in", Status());

        BackupFolder.Faults = CloudFault.None;
        Assert.Equal("cloud: Level 2\ncloud.auto", Status());
        Files.WriteText("cloud/save.json", Document(9).Replace("12-18", "12-19"));
        Assert.Equal("cloud: Level 9\ncloud.conflict.title", Status());

        string Status()
        {
            game.Ui.OpenPopup<SettingsPopup>();
            // Gives the popup time to ask the folder; the label is read from the same popup after
            // it has closed.
            game.Wait(2);
            var settings = Assert.IsType<SettingsPopup>(game.Ui.TopPopup);
            settings.Close().Forget();
            game.Wait(0.5f);
            return settings.CloudStatusLabel!.Text;
        }
    }

    [Fact]
    public void Whoever_saves_and_is_asked_which_shop_to_play_reads_why()
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(2));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        game.RunUntil(GameState.Menu);
        game.Ui.OpenPopup<SettingsPopup>();
        game.Wait(0.5f);
        // The other shop appears while the settings are already open, so it is the tap that comes
        // upon it. The question opens, and the toast gives the reason.
        Files.WriteText("cloud/save.json", Document(9).Replace("12-18", "12-19"));
        game.Host.Tap("CloudButton");
        game.Wait(0.5f);
        Assert.IsType<CloudConflictPopup>(game.Ui.TopPopup);
        Assert.Equal("cloud.another", Toast);
    }

    [Fact]
    public void During_play_each_thing_that_keeps_the_backup_from_being_made_is_told_once()
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(2));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        game.RunUntil(GameState.Menu);
        game.Flow.Play();
        game.Wait(1);
        BackupFolder.Faults = CloudFault.Save;
        Assert.Equal("cloud.not_saved", Told());
        // The same fault a second time is not told again. The other shop after it is a new reason,
        // and is told once as well.
        Assert.Equal("", Told());
        BackupFolder.Faults = CloudFault.None;
        Files.WriteText("cloud/save.json", Document(9));
        Assert.Equal("cloud.waits", Told());
        Assert.Equal("", Told());

        string Told()
        {
            // Empties the toast first, so that an empty result means this upload said nothing.
            game.Ui.ShowToast("");
            game.Service<ICloudSaveService>().UploadNow(force: true).Forget();
            game.Wait(5);
            return Toast;
        }
    }

    [Fact]
    public void Two_shops_that_are_just_as_far_are_told_apart()
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(4));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        Prefs.Set("Tarn.Cloud.Own", "none");
        // Both shops have level 4 and one win. The cloud's is a year older and has an empty
        // section "home" beside "levels", so the labels have to differ by something other than the
        // level.
        Files.WriteText("cloud/save.json", Document(4).Replace("2026", "2025").Replace("}}}", "},\"home\":{}}}"));
        game.RunUntil(GameState.Menu);
        Assert.True(game.Host.Until(() => game.Ui.TopPopup is CloudConflictPopup, 3));
        var question = game.Ui.Get<CloudConflictPopup>();
        Assert.NotEqual(question.CloudLabel!.Text, question.LocalLabel!.Text);
    }

    [Theory]
    [InlineData("cloud.saved")]
    [InlineData("cloud.not_saved")]
    [InlineData("cloud.changed")]
    public void Whoever_keeps_their_shop_is_told_what_became_of_the_backup(string told)
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(2));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        Files.WriteText("cloud/save.json", Document(9));
        game.RunUntil(GameState.Menu);
        Assert.True(game.Host.Until(() => game.Ui.TopPopup is CloudConflictPopup, 3));
        game.Wait(0.5f);
        game.Host.Tap("KeepButton");
        game.Wait(0.5f);

        // The fault or the changed file comes between the question and the last Yes, so the answer
        // meets a folder that is no longer as it was when the player was asked.
        if (told == "cloud.not_saved") BackupFolder.Faults = CloudFault.Save;
        if (told == "cloud.changed") Files.WriteText("cloud/save.json", Document(9).Replace("12-18", "12-19"));
        game.Host.Tap("YesButton");
        Assert.True(game.Host.Until(() => Toast == told, 3));
    }

    [Fact]
    public void Whoever_comes_back_is_told_once_that_the_old_backup_was_unreadable()
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(2));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        Files.WriteText("cloud/save.json", "half of a sh");
        game.RunUntil(GameState.Menu);
        game.Host.Pause(true);
        game.Host.Pause(false);
        Assert.True(game.Host.Until(() => Toast == "cloud.kept", 3));
        // Another text takes the toast's place, so that a second telling would show.
        game.Ui.ShowToast("something else");
        game.Host.Pause(true);
        game.Host.Pause(false);
        game.Wait(10);
        Assert.Equal("something else", Toast);
    }

    [Fact]
    public void Five_taps_in_a_row_erase_everything_and_a_pause_starts_over()
    {
        using var game = new SmallGame(Config());
        game.RunUntil(GameState.Menu);
        game.Service<IEconomyService>().Add(SmallGame.Coin, 500, "test");
        game.Service<IUserSettings>().Music = false;
        game.Wait(0.5f);
        game.Ui.OpenPopup<SettingsPopup>();
        game.Wait(0.5f);

        var button = World.First<SaveResetButton>()!;
        // Three taps 0.7 seconds apart all count. After 2.2 seconds without a tap the count is
        // back at 0.
        Tap(3, apart: 0.7f);
        Assert.Equal(3, button.Taps);
        game.Wait(2.2f);
        Assert.Equal(0, button.Taps);

        // Of twelve taps 0.1 seconds apart only the first counts. After a pause four slower ones
        // make it five, and the reset begins.
        Tap(12, apart: 0.1f);                                     // nobody reads a warning so fast
        Assert.Equal((1, false), (button.Taps, button.Busy));
        Assert.Contains("Acele etme!", World.Find("ResetHint")!.Get<Label>()!.Text, StringComparison.Ordinal);
        game.Wait(0.7f);
        Tap(4, apart: 0.7f);
        Assert.True(button.Busy);
        Assert.True(game.Host.Until(() => AppReboot.Running, 5));
        Assert.True(game.Host.Until(() => !AppReboot.Running, 15));
        game.RunUntil(GameState.Menu);

        // The 500 added coins are gone, while the music stays off: that setting outlives the
        // reset.
        Assert.Equal((1000, false), (game.Service<IEconomyService>().Get(SmallGame.Coin), game.Service<IUserSettings>().Music));
        Assert.True(game.Host.Until(() => Toast == "Yeni bir başlangıç", 3));

        void Tap(int times, float apart)
        {
            for (var i = 0; i < times; i++)
            {
                // Waits between the taps and not after the last, so a test can look at the count
                // at once.
                if (i > 0) game.Wait(apart);
                game.Host.Tap("ResetButton");
            }
        }
    }

    [Theory]
    [InlineData(2, true)]                                         // it holds this shop
    [InlineData(9, false)]                                        // and here another
    public void The_last_warning_tells_when_the_backup_goes_too(int level, bool told)
    {
        using var game = new SmallGame(Config(new()));
        Files.WriteText("save.json", Document(2));
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        Files.WriteText("cloud/save.json", Document(level));
        game.RunUntil(GameState.Menu);
        game.Ui.OpenPopup<SettingsPopup>();
        // Four taps are one short of the reset, so the last warning is on the screen and nothing
        // has been erased.
        for (var tap = 0; tap < 4; tap++)
        {
            game.Wait(0.7f);
            game.Host.Tap("ResetButton");
        }
        Assert.Equal(told, World.Find("ResetHint")!.Get<Label>()!.Text.Contains("yedek de", StringComparison.Ordinal));
    }

    [Fact]
    public void A_damaged_save_is_told_once_and_the_game_goes_on()
    {
        using var game = new SmallGame(Config());
        Files.WriteText("save.json", "{");
        // The backup is whole, so the game goes on at level 4 and the card has only good news to
        // tell.
        Files.WriteText("save.json.bak", Document(4));
        game.RunUntil(GameState.Menu);
        Assert.True(game.Host.Until(() => game.Ui.TopPopup is ConfirmPopup, 3));
        var card = game.Ui.Get<ConfirmPopup>();
        // There is nothing to decide, so the card hides its No button.
        Assert.Equal(("Recovered", false), (card.MessageLabel!.Text, card.NoButton.Node.Active));
        game.Wait(0.5f);
        game.Host.Tap("YesButton");
        game.Wait(6);
        // The card is used for other questions too, so its No button must be back after closing.
        // No popup may have opened again in the six seconds.
        Assert.Equal((4, false, true), (game.Flow.LevelNumber, game.Ui.IsAnyPopupOpen, card.NoButton.Node.Active));
    }
}
