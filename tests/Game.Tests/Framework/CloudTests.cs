/*
 * Tests what becomes of a save when the cloud folder holds a copy too: which one is taken, when
 * the player must be asked, what is kept aside and what a reset wipes. Play writes the save of
 * this device, and InTheCloud or Another puts a copy into the folder. Boot then replaces both
 * services over the same files and Prefs, as a new start of the app would. An open question shows
 * as Undecided, and until LoadFromCloud or KeepThisPhone answers it, even a forced upload must
 * leave the copy alone.
 */
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InFramework;

public sealed class CloudTests : IDisposable
{
    const string Save = "save.json";
    const string InCloud = "cloud/save.json";

    /// <summary>
    /// Of these files only "photos" is a plain name within the game's folder, and a reset must not
    /// follow the others out of it or wipe the folder whole. "home" carries a whole section over,
    /// "market.day" a single value of one, and "market.none" names a value that isn't there and
    /// must leave no trace.
    /// </summary>
    static readonly GameConfig config = new() { CloudSave = new() { ResetFiles = ["photos", "../photos", "/etc", ""], ResetCarry = ["home", "market.day", "market.none"], ResetPrefs = ["hint"] } };

    readonly HeadlessHost host = new();
    readonly AppLifecycle lifecycle = new Node("App").Add(new AppLifecycle());
    JsonSaveService save = new();
    CloudSaveService cloud;

    // A folder in which something happens just before or after a copy is written there.
    sealed class Watched(Action? before = null, Action? after = null) : ICloudStore
    {
        readonly BackupFolder folder = new("save");

        public bool IsAvailable => true;
        public bool IsSignedIn => folder.IsSignedIn;
        public string Place => folder.Place;
        public Task<bool> SignIn(bool silent) => folder.SignIn(silent);
        public Task<CloudRead> Load() => folder.Load();
        public Task<bool> Delete(byte[] seen) => folder.Delete(seen);
        public Task<bool> SetAside(byte[] seen) => folder.SetAside(seen);

        /// <summary>
        /// `before` runs when the service has already decided to write, and `after` when the copy
        /// is in place but the service hasn't heard of it yet. The folder is given `seen`, the copy
        /// the service last looked at, and must refuse if another has taken its place meanwhile.
        /// </summary>
        public async Task<bool> Save(byte[] data, byte[]? seen)
        {
            before?.Invoke();
            var saved = await folder.Save(data, seen);
            after?.Invoke();
            return saved;
        }
    }

    public CloudTests() => cloud = new(config, save, lifecycle, [], null);

    public void Dispose()
    {
        // The faults and the folder dialog are static, so they are put back here, or the next test
        // would start with them.
        BackupFolder.Faults = CloudFault.None;
        Device.FolderAsked = null;
        cloud.Dispose();
        host.Dispose();
    }

    /// <summary>
    /// Starts the app again over what the files and Prefs hold. Both services are new afterwards,
    /// so anything fetched from the old ones is out of date. With no store given, the plain folder
    /// is used.
    /// </summary>
    void Boot(ICloudStore? store = null, params ICloudProgressRule[] rules)
    {
        cloud.Dispose();
        save.Dispose();
        save = new();
        cloud = new(store ?? new BackupFolder("save"), config, save, lifecycle, rules, null);
        // The cloud comes first and is waited for, so that a copy to be taken over is in place
        // when the save is read.
        Done(cloud.BootAsync(default));
        save.BootAsync(default);
    }

    void Done(Task task)
    {
        host.Until(() => task.IsCompleted, 60);
        // Throws the task's own exception if it failed, where Wait would wrap it in another.
        task.GetAwaiter().GetResult();
    }

    T Done<T>(Task<T> task)
    {
        Done((Task)task);
        return task.Result;
    }

    /// <summary>
    /// Stands for a stretch of play. Wins are kept one below the level, as in Document, and the
    /// save is written at once, so the file can be read or copied straight after.
    /// </summary>
    void Play(int level)
    {
        host.Step(1);
        var progress = save.Get<LevelProgressSave>(LevelProgress.SaveKey);
        (progress.level, progress.wins) = (level, level - 1);
        save.MarkDirty();
        save.SaveNow();
    }

    /// <summary>
    /// Notes the folder in Prefs directly, so the next Boot finds it already chosen. Choose instead
    /// goes through the dialog of the running service, which looks at the folder there and then.
    /// </summary>
    static void InTheCloud(int level, string savedAt = "2026-12-18T09:00:00.0000000Z")
    {
        Prefs.Set(BackupFolder.FolderKey, "cloud");
        Files.WriteText(InCloud, Document(level, savedAt));
    }

    CloudTap Choose(string folder)
    {
        Device.FolderAsked = _ => Task.FromResult<string?>(folder);
        return Done(cloud.ChoosePlace());
    }

    void StartOver()
    {
        Done(cloud.ResetProgress());
        Boot();
    }

    /// <summary>
    /// The places to fill are in capitals and Replace minds the case, so "savedAt" and "level" stay
    /// as they are. Document(5) holds level 5 with 4 wins.
    /// </summary>
    static string Document(int level, string savedAt = "2026-12-18T09:00:00.0000000Z") =>
        """{"version":1,"savedAt":"AT","sections":{"levels":{"level":LEVEL,"wins":WINS}}}""".Replace("AT", savedAt)
            .Replace("LEVEL", $"{level}").Replace("WINS", $"{level - 1}");

    static int Level(string file) => (int)JObject.Parse(Files.ReadText(file)!)["sections"]!["levels"]!["level"]!;

    [Fact]
    public void A_new_device_starts_with_the_cloud_copy()
    {
        Prefs.Set("Tarn.Cloud.SignedInOnce", 1);
        InTheCloud(5);
        Boot();
        Assert.Equal(5, save.Get<LevelProgressSave>(LevelProgress.SaveKey).level);
        Assert.Equal(new CloudProgress(5, 4), cloud.TakeRestored());
        // The news of a restored copy is given once; asking takes it away.
        Assert.Null(cloud.TakeRestored());
    }

    [Fact]
    public void What_could_not_be_looked_at_is_never_written_over()
    {
        Play(3);
        InTheCloud(9);
        BackupFolder.Faults = CloudFault.Load;
        Boot();
        Assert.True(cloud.IsSignedIn);
        Assert.False(cloud.CloudChecked);
        // Not even a forced upload may go out while nobody knows what lies in the folder.
        Assert.False(Done(cloud.UploadNow(force: true)));
        Assert.Equal(CloudTap.NotSaved, Done(cloud.SignInOrSave()));
        Assert.Equal(9, Level(InCloud));

        BackupFolder.Faults = CloudFault.None;
        // The folder can be read again, so this tap looks first. It finds a shop that is further
        // on and opens the question instead of saving over it.
        Assert.Equal(CloudTap.NotSaved, Done(cloud.SignInOrSave()));
        Assert.Equal(9, cloud.Undecided?.Level);
    }

    [Fact]
    public void The_player_may_take_the_cloud_copy_and_the_old_save_is_kept()
    {
        Play(3);
        InTheCloud(9);
        Boot();
        Assert.Equal(9, cloud.Undecided?.Level);
        Assert.False(Done(cloud.UploadNow(force: true)));

        cloud.LoadFromCloud();
        // Taking the cloud's copy doesn't touch the running save; the exchange is made at the next
        // boot.
        Assert.Equal(3, Level(Save));
        Boot();

        Assert.Equal(9, save.Get<LevelProgressSave>(LevelProgress.SaveKey).level);
        Assert.Equal(3, Level("save.json.beforecloud"));
        // Neither the old shop's backup nor the copy that was waiting to be taken may stay behind.
        Assert.False(Files.Exists("save.json.bak"));
        Assert.False(Files.Exists("save.json.cloud"));
        Assert.Equal(9, cloud.TakeRestored()?.Level);
    }

    [Fact]
    public void Each_shop_that_made_way_for_the_clouds_is_kept()
    {
        Play(3);
        // The level serves as the day of saving too, so the second copy is the later one. The shop
        // replaced last lies in ".beforecloud", and the one before it has moved on to
        // ".beforecloud1".
        foreach (var level in (int[])[9, 12])
        {
            InTheCloud(level, $"2026-12-{level}T09:00:00.0000000Z");
            Boot();
            cloud.LoadFromCloud();
        }
        Boot();
        Assert.Equal((12, 9, 3), (Level(Save), Level("save.json.beforecloud"), Level("save.json.beforecloud1")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_crash_around_the_write_makes_no_stranger_of_the_own_copy(bool written)
    {
        Play(3);
        Choose("cloud");
        var (settings, copy) = ("", "");
        // Doesn't stop anything: it only notes what Prefs and the folder held at that moment.
        // Writing both back later gives the state a crash would have left, while the save itself
        // has gone on to level 5.
        void Crash() => (settings, copy) = (Files.ReadText("prefs.json")!, Files.ReadText(InCloud)!);
        Boot(written ? new Watched(after: Crash) : new Watched(before: Crash));
        Play(4);
        Done(cloud.UploadNow(force: true));
        Play(5);                                                  // saved while the folder took its time
        Files.WriteText(InCloud, copy);
        Files.WriteText("prefs.json", settings);
        // Prefs are held in memory as well, so the file that was put back counts only after it is
        // read again.
        Prefs.Load();

        Boot();
        // The folder holds 4 if the write got through and 3 if not. Either must be known as this
        // shop's own, although Prefs never heard how the write ended.
        Assert.Equal((written ? 4 : 3, null), (Level(InCloud), cloud.Undecided));
        Assert.True(Done(cloud.UploadNow(force: true)));
        Assert.Equal(5, Level(InCloud));
    }

    [Fact]
    public void The_player_may_keep_this_device_and_write_over_the_cloud()
    {
        Play(3);
        InTheCloud(9);
        Boot();
        cloud.KeepThisPhone();
        Assert.Equal(3, Level(InCloud));

        // Uploads that aren't forced keep their distance: 30 s after the last one nothing goes.
        // With 31 s more and the second that Play adds it is 62 s, and there is something new to
        // save.
        host.Step(30);
        Assert.False(Done(cloud.UploadNow(force: false)));
        host.Step(31);
        Play(4);
        Assert.True(Done(cloud.UploadNow(force: false)));
        Assert.Equal(4, Level(InCloud));
    }

    /// <summary>
    /// The folder is noted in Prefs, but Choose was never called, and the copy is one level behind.
    /// That needs no question, unlike a copy found in a folder the player has just chosen, which is
    /// asked about even when it is behind.
    /// </summary>
    [Fact]
    public void The_last_copy_that_an_older_version_made_is_renewed_without_a_question()
    {
        Play(4);
        InTheCloud(3);
        Boot();
        Assert.True(Done(cloud.UploadNow(force: false)));
        Assert.Equal(4, Level(InCloud));
    }

    /// <summary>
    /// No JSON, a save without sections, one cut off before its last brace, and two that are well
    /// formed but too deep or too large. Each is tried both as a copy waiting to be taken over and
    /// as the one in the folder.
    /// </summary>
    [Theory]
    [InlineData("no save at all")]
    [InlineData("""{"version":1}""")]
    [InlineData("""{"version":1,"sections":{"levels":{"level":9}}""")]
    [InlineData("deep")]
    [InlineData("large")]
    public void What_comes_from_outside_and_is_no_save_changes_nothing(string text)
    {
        if (text == "deep") text = """{"version":1,"sections":{"levels":""" + new string('[', 500) + new string(']', 500) + "}}";
        // The padding goes in as one more section of a good save at level 9, so nothing but its
        // size can rule it out.
        if (text == "large") text = Document(9).Replace("}}}", "},\"x\":\"" + new string('x', CloudSaveFile.LargestSave) + "\"}}");
        Play(3);
        Files.WriteText("save.json.cloud", text);
        InTheCloud(9);
        Files.WriteText(InCloud, text);
        Boot();

        Assert.Equal(3, save.Get<LevelProgressSave>(LevelProgress.SaveKey).level);
        Assert.False(Files.Exists("save.json.cloud"));
        Assert.Null(cloud.Undecided);

        Assert.True(Done(cloud.UploadNow(force: true)));
        // The unreadable copy isn't simply written over: it is set aside under its own name first,
        // to the letter.
        Assert.Equal((3, text), (Level(InCloud), Files.ReadText(InCloud + ".damaged1")));
        Boot();
        Assert.Equal((true, false), (cloud.TakeKept(), cloud.TakeKept()));
    }

    [Fact]
    public void The_player_chooses_the_folder_and_may_choose_another()
    {
        Play(3);
        Boot();
        Assert.Equal(CloudTap.SignInFailed, Done(cloud.SignInOrSave()));      // the window was closed again
        Device.FolderAsked = static _ => Task.FromException<string?>(new IOException("no dialog"));
        Assert.Equal(CloudTap.NotAsked, Done(cloud.SignInOrSave()));          // and now it didn't even open

        Assert.Equal(CloudTap.SignedIn, Choose("/stick/shops"));
        Assert.Equal(("shops", 3), (cloud.Place, Level("/stick/shops/save.json")));

        Files.WriteText("/old/save.json", Document(9));
        // Answers only when the dialog is opened at the folder in use, which checks that the
        // service passes that place on.
        Device.FolderAsked = from => Task.FromResult<string?>(from == "/stick/shops" ? "/old" : null);
        Assert.Equal(CloudTap.SignedIn, Done(cloud.ChoosePlace()));
        // The copy in the newly chosen folder belongs to a shop further on, so choosing the place
        // opens the question and writes nothing.
        Assert.Equal((9, 9), (cloud.Undecided?.Level, Level("/old/save.json")));

        Boot();
        Assert.Equal("old", cloud.Place);
        Play(10);
        cloud.KeepThisPhone();
        // The folder that was left keeps its last copy, because uploads go only to the place
        // chosen now.
        Assert.Equal((10, 3), (Level("/old/save.json"), Level("/stick/shops/save.json")));
    }

    [Fact]
    public void Under_an_advert_nothing_is_uploaded()
    {
        Play(3);
        InTheCloud(1);
        Boot();
        // A full-screen advert pauses the app just as leaving it does. Between Begin and End a
        // pause must not upload; the plain one afterwards must.
        AdTrail.Begin();
        host.Pause(true);
        host.Pause(false);
        AdTrail.End();
        Assert.Equal(1, Level(InCloud));
        host.Pause(true);
        Assert.Equal(3, Level(InCloud));
    }

    [Fact]
    public void A_reset_keeps_settings_and_what_the_game_carries_and_wipes_the_rest()
    {
        Play(7);
        Files.WriteText(Save, """{"version":1,"savedAt":"","sections":{"levels":{"level":7},"settings":{"music":false},"home":{"sofa":1},"market":{"day":4,"cash":9}}}""");
        Files.WriteText("photos/p1.jpg", "");
        Files.WriteText("save.json.damaged1", "");
        Prefs.Set("hint", 1);
        Boot();
        Choose("cloud");
        Assert.True(Files.Exists(InCloud));

        Done(cloud.ResetProgress());

        // The level and the cash are gone, while the settings, the home and the market's day are
        // carried over unchanged.
        Assert.Equal("""{"settings":{"music":false},"home":{"sofa":1},"market":{"day":4}}""",
            JObject.Parse(Files.ReadText(Save)!)["sections"]!.ToString(Newtonsoft.Json.Formatting.None));
        // Nothing but the save and Prefs is left, so damaged copies and backups have gone with the
        // rest.
        Assert.Equal([Save], Files.In("").Where(name => name != "prefs.json"));
        Assert.Equal((0, 0, false), (Files.In("photos").Count, Prefs.Get("hint", 0), SaveReset.CloudPending));
        Assert.False(Files.Exists(InCloud));
        Assert.True(SaveReset.TakeWelcome());
    }

    [Fact]
    public void A_wipe_that_failed_is_owed_and_the_old_copy_no_longer_counts()
    {
        Play(7);
        Choose("cloud");
        // The folder can't be read during the reset, so the copy stays there and the wipe is noted
        // as owed for a later boot.
        BackupFolder.Faults = CloudFault.Load;                                // as while the stick is out
        Boot();
        Done(cloud.ResetProgress());
        Assert.True(SaveReset.CloudPending);

        // Now the copy can be read but not deleted. It must not be offered to the player, as it is
        // the very shop that was given up.
        BackupFolder.Faults = CloudFault.Delete;
        Boot();
        Assert.Null(cloud.Undecided);
        Assert.Equal(7, Level(InCloud));

        BackupFolder.Faults = CloudFault.None;
        Boot();
        Assert.False(Files.Exists(InCloud));
        Assert.False(SaveReset.CloudPending);
    }

    // Each ends with a shop at level 9 in the folder, which isn't the one that is played here. It was saved by a clock far behind.
    static readonly Dictionary<string, Action<CloudTests>> dangers = new()
    {
        ["chosen, and not as far as this shop"] = one => { one.Play(12); Another(); one.Choose("cloud"); },
        ["chosen, and just as far as this shop"] = one => { one.Play(9); Another(); one.Choose("cloud"); },
        ["chosen, and overtaken without an answer"] = one => { one.Play(3); Another(); one.Choose("cloud"); one.Play(12); one.Boot(); },
        ["chosen after starting over"] = one => { one.Play(3); one.StartOver(); Another(); one.Choose("cloud"); },
        ["not decided about when starting over"] = one => { one.Play(3); Another(); one.Choose("cloud"); one.StartOver(); },
        ["there before the copy could be wiped"] = one =>
        {
            one.Play(3);
            one.Choose("cloud");
            // Neither reading nor deleting works, so the wipe is owed. By the time the folder
            // answers again another shop lies there, and the owed wipe must not take that one.
            BackupFolder.Faults = CloudFault.Load | CloudFault.Delete;
            one.Done(one.cloud.ResetProgress());
            BackupFolder.Faults = CloudFault.None;
            Another();
            one.Boot();
        },
        ["saved by another computer while this game runs"] = one => { one.Play(3); one.Choose("cloud"); Another(); },
        ["saved by another computer at the same moment"] = one =>
        {
            one.Play(3);
            one.Choose("cloud");
            // The other computer writes after this service has looked and before its own copy
            // lands, so only the folder's comparison can notice it.
            one.Boot(new Watched(before: Another));
            one.Play(4);
            one.Done(one.cloud.UploadNow(force: true));
        },
        ["an older day of this one, put back by hand"] = one => PutBack(one, () =>
        {
            one.Play(12);
            one.Done(one.cloud.UploadNow(force: true));
        }),
        ["given up here, and put back by hand"] = one => PutBack(one, one.StartOver),
        ["the copy of one that was lost here"] = one =>
        {
            one.Play(9);
            one.Choose("cloud");
            // Puts a beginner's save where the shop at level 9 was. The folder then has the only
            // good copy, and starting over must not wipe it along with the beginner's.
            Files.WriteText(Save, Document(1));
            one.Boot();
            one.StartOver();
        },
    };

    /// <summary>
    /// Only the names go to the test runner; the test looks its action up by name and runs it on
    /// its own instance.
    /// </summary>
    public static TheoryData<string> Dangers => [.. dangers.Keys];

    /// <summary>
    /// Puts the shop's own copy back after the shop has moved on. The player must be asked about it
    /// too: it was written here, but it isn't the last one written.
    /// </summary>
    static void PutBack(CloudTests one, Action after)
    {
        one.Play(9);
        one.Choose("cloud");
        var old = Files.ReadText(InCloud)!;
        after();
        Files.WriteText(InCloud, old);
    }

    /// <summary>
    /// The time of saving lies far in the past, so whoever goes by the later time would take this
    /// shop for an old one and write over it.
    /// </summary>
    static void Another() => Files.WriteText(InCloud, Document(9, "2001-01-01T09:00:00.0000000Z"));

    [Theory]
    [MemberData(nameof(Dangers))]
    public void Another_shop_stays_in_the_folder_until_the_player_has_decided(string found)
    {
        dangers[found](this);
        // Gets past the wait between uploads, so that a refusal can only come from the open
        // question.
        host.Step(61);
        Assert.False(Done(cloud.UploadNow(force: false)));
        Assert.Equal((9, 9), (Level(InCloud), cloud.Undecided?.Level));
    }

    // Day 6 with 741.48 in the till, as the other computer left it.
    [Theory]
    [InlineData(true, """{"day":6,"level":3,"lastSeen":900}""", """{"day":6,"dayTime":12.5,"seen":900}""")]
    [InlineData(false, """{"day":6,"level":3,"lastSeen":900,"boxes":["rice"]}""", """{"day":6,"dayTime":12.5,"seen":900}""")]
    [InlineData(false, """{"day":6,"level":3,"lastSeen":900}""", """{"day":6,"dayTime":80.5,"seen":900}""")]
    public void A_shop_that_was_merely_opened_on_another_computer_is_still_this_one(bool own, string market, string day)
    {
        // First the other computer writes while the game is closed and a boot finds the copy; then
        // it writes while the game runs, and only the upload can find it. Changed times of last
        // being seen leave the shop this one, but a new box or a day time of 80.5 instead of 12.5
        // makes it another.
        foreach (var running in (bool[])[false, true])
        {
            Files.WriteText(Save, Shop("""{"day":6,"level":3,"lastSeen":500}""", """{"day":6,"dayTime":12.5,"seen":500}""", 18));
            Boot(null, new ShopCloudProgress());
            // Empties the folder, so that the second round doesn't start with the first one's
            // copy.
            Files.Delete(InCloud);
            Choose("cloud");
            var there = Shop(market, day, running ? 20 : 19);
            Files.WriteText(InCloud, there);
            if (!running) Boot(null, new ShopCloudProgress());
            Assert.Equal((own, own), (Done(cloud.UploadNow(force: true)), cloud.Undecided == null));
            Assert.Equal(own, Files.ReadText(InCloud) != there);
        }
    }

    // Both computers were away for a night; the other one was opened first.
    [Theory]
    [InlineData(500, true)]
    [InlineData(499, false)]                                      // there more waits to be fetched than here
    public void What_the_shop_earned_by_itself_makes_no_other_shop_of_it(int here, bool own)
    {
        var left = Shop("""{"day":6,"level":3,"lastSeen":500}""", "{}", 18).Replace("\"economy\"", "\"market_ads\":{\"awayOwed\":0},\"economy\"");
        Files.WriteText(Save, left);
        Boot(null, new ShopCloudProgress());
        Choose("cloud");
        Files.WriteText(InCloud, left.Replace("12-18", "12-19").Replace("\"awayOwed\":0", "\"awayOwed\":500"));
        Boot(null, new ShopCloudProgress());
        // With this rule the level of a copy is its day: 6, and not the 3 that the market calls
        // its level.
        Assert.Equal(6, cloud.Undecided?.Level);

        // Changed in memory only, so the service has to be told to compare again. With 500 owed
        // here as there, nothing would be lost by writing over the copy; with 499 one would be,
        // and the question stays.
        save.Get<Dictionary<string, int>>("market_ads")["awayOwed"] = here;
        cloud.CompareAgain();
        Assert.Equal((own, own), (cloud.Undecided == null, Done(cloud.UploadNow(force: true))));
    }

    /// <summary>The game notes the time as soon as it is opened; that makes its shop no newer than the backup's.</summary>
    [Fact]
    public void The_question_tells_when_this_shop_was_last_played()
    {
        var left = new DateTime(2026, 12, 18, 9, 0, 0, DateTimeKind.Utc).Ticks;
        Files.WriteText(Save, Shop($$"""{"day":6,"level":3,"lastSeen":{{left}}}""", """{"dayTime":12}""", 18));
        Boot(null, new ShopCloudProgress());
        var told = cloud.Summary(ofCloud: false);
        // A day later on the clock but nothing played, so the summary must read the same. The day
        // time below moves only with play and must change it.
        save.Get<Dictionary<string, long>>("market")["lastSeen"] = left + TimeSpan.TicksPerDay;
        Assert.Equal(told, cloud.Summary(ofCloud: false));
        save.Get<Dictionary<string, long>>("market_day")["dayTime"] = 80;
        Assert.NotEqual(told, cloud.Summary(ofCloud: false));
    }

    /// <summary>
    /// `savedOn` goes in before the two sections do, so the text of those is never searched for it.
    /// </summary>
    static string Shop(string market, string day, int savedOn) =>
        """{"version":1,"savedAt":"2026-12-ONT09:00:00.0000000Z","sections":{"market":SHOP,"market_day":DAY,"economy":{"balances":{"coin":74148}}}}"""
            .Replace("ON", $"{savedOn}").Replace("SHOP", market).Replace("DAY", day);
}
