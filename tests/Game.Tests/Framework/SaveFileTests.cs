/*
 * Runs JsonSaveService on the files of a headless host and checks what it reads, what it writes,
 * and which copies it keeps of files it could not fully use. The service is built before a test
 * writes its files and reads them only when first asked, so a test can lay out save.json and its
 * backup and then call Get, Has or SaveNow. Sections are plain objects that the service hands out
 * and later writes from their current values. Disposing the service and building another stands
 * for the next start of the game.
 */
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InFramework;

public sealed class SaveFileTests : IDisposable
{
    /// <summary>
    /// A section that can refuse to be written: read-only values go into the JSON too, so writing
    /// calls Broken. With no stamps its index throws; with one stamp "tea" it gives false and the
    /// section is written.
    /// </summary>
    sealed class Purse
    {
        public int coins;
        public List<string> stamps = [];
        public bool Broken => stamps[0].Length > 99 && coins > 0;   // throws while there are no stamps
    }

    sealed class Shelf
    {
        public int milk = 2;
        public float rating = 3.5f;
    }

    const string Save = "save.json";
    const string Backup = "save.json.bak";

    /// <summary>
    /// Field initializers run from top to bottom, so the host is there before the App node and the
    /// lifecycle are made.
    /// </summary>
    readonly HeadlessHost host = new();
    readonly List<string> log = [];
    readonly AppLifecycle lifecycle = new Node("App").Add(new AppLifecycle());
    JsonSaveService save;

    public SaveFileTests()
    {
        // The hook is static: it is set before the service is built, to catch its messages, and
        // taken back in Dispose.
        Device.Logged = log.Add;
        save = new(lifecycle);
    }

    public void Dispose()
    {
        // Disposing can still write a changed section, so it comes before the host goes.
        save.Dispose();
        Device.Logged = null;
        host.Faults.Clear();                                              // told in the log, which the tests read
        host.Dispose();
    }

    void Restart()
    {
        // The old service goes first, so that its last write is done before the new one reads.
        save.Dispose();
        save = new(lifecycle);
    }

    /// <summary>
    /// Builds a save without a sum, which the service accepts as written by hand. The version goes
    /// in as raw JSON, so a test can pass an object or a quoted word as well as a number.
    /// </summary>
    static string Document(string sections, string version = "1") =>
        $$"""{"version":{{version}},"savedAt":"2026-12-18T09:01:45.1234567Z","sections":{{sections}}}""";

    // The last write without its sum.
    static string Written() => System.Text.RegularExpressions.Regex.Replace(Files.ReadText(Save)!, "\"sum\":[0-9]+,", "");

    static JObject Sections() => (JObject)JObject.Parse(Files.ReadText(Save)!)["sections"]!;

    [Fact]
    public void A_first_game_writes_what_was_asked_for_in_that_order()
    {
        // A tick is 100 nanoseconds, so 1234567 ticks are the .1234567 seconds that end savedAt in
        // Document.
        Time.Utc = () => new DateTime(2026, 12, 18, 9, 1, 45, DateTimeKind.Utc).AddTicks(1234567);
        save.Get<Shelf>("shelf").milk = 5;
        // The key holds a letter outside ASCII, which must stay as it is, and a quote, which must
        // be escaped.
        save.Get<Shelf>("ağ\"").milk = 1;
        Assert.True(save.IsFirstSession);
        save.SaveNow();

        Assert.Equal(Document("""{"shelf":{"milk":5,"rating":3.5},"ağ\"":{"milk":1,"rating":3.5}}"""), Written());
    }

    // One digit more would be money for nothing. Who writes a save by hand leaves the sum out.
    [Theory]
    [InlineData("\"coins\":5,", "\"coins\":55,", false, 5, SaveTrouble.Recovered)]
    [InlineData("\"coins\":5,", "\"coins\":55,", true, 55, SaveTrouble.Partly)]
    [InlineData("\"sum\":", "\"sum\":1", true, 5, SaveTrouble.Partly)]
    [InlineData("\"sum\":", "\"was\":", true, 5, SaveTrouble.None)]
    [InlineData(",\"sections\"", " ,\r\n  \"sections\"", true, 5, SaveTrouble.None)]
    public void A_file_that_is_not_as_it_was_written_is_damaged(string part, string now, bool alone, int coins, SaveTrouble trouble)
    {
        save.Get<Purse>("purse").coins = 5;
        // Without a stamp the purse could not be written at all.
        save.Get<Purse>("purse").stamps.Add("tea");
        save.SaveNow();
        // The second write moves the first into the backup, so both files hold 5 coins before one
        // is hurt.
        save.SaveNow();
        save.Dispose();
        // The hurt text is still good JSON; only the sum can tell. 55 coins no longer fit it, and
        // a 1 put before its digits spoils the sum itself. Renaming the key leaves no sum to
        // check, and white space between the members does not count.
        var hurt = Files.ReadText(Save)!.Replace(part, now, StringComparison.Ordinal);
        Files.WriteText(Save, hurt);
        // With the backup gone the hurt file is all there is, so its 55 coins are taken and the
        // trouble is Partly, not Recovered.
        if (alone) Files.Delete(Backup);

        save = new(lifecycle);
        // A tuple is evaluated from left to right, so Trouble is asked for after Get has read the
        // file.
        Assert.Equal((coins, trouble), (save.Get<Purse>("purse").coins, save.Trouble));
        Assert.Equal(trouble == SaveTrouble.None ? null : hurt, Files.ReadText("save.json.damaged1"));
    }

    [Fact]
    public void Sections_that_nobody_asks_for_stay_the_text_they_were()
    {
        // Values that a parse and rewrite could change: 1.50 would lose its zero, the twenty-digit
        // number is too big for a long, and "}\"]" has brackets inside a string.
        const string sections = """{"old":{"x":1.50,"list":[1,{"a":"}\"]"}],"big":12345678901234567890,"when":"2026-01-01T00:00:00"},"flag":true,"text":"a, b","shelf":{"milk":3},"none":null,"n":-1e+20}""";
        Files.WriteText(Save, Document(sections));

        Assert.Equal(3, save.Get<Shelf>("shelf").milk);
        save.SaveNow();

        // Only shelf was asked for, so only shelf is written anew, and the rating it lacked
        // appears with its default 3.5.
        Assert.Contains(sections.Replace("""{"milk":3}""", """{"milk":3,"rating":3.5}"""), Files.ReadText(Save));
        Assert.Equal(Document(sections), Files.ReadText(Backup));
        Assert.Empty(log);
    }

    [Fact]
    public void A_file_that_somebody_reformatted_reads_the_same()
    {
        Files.WriteText(Save, JObject.Parse(Document("""{"shelf":{"milk":3,"rating":4.0}}""")).ToString().ReplaceLineEndings("\r\n"));
        save.MarkDirty();
        // Has makes the service read the file but turns no section into an object, so the shelf is
        // written from its text, now without the added white space.
        save.Has("shelf");
        save.SaveNow();
        Assert.Contains("""{"shelf":{"milk":3,"rating":4.0}}""", Files.ReadText(Save));
    }

    [Fact]
    public void Changes_are_written_in_the_next_frame_and_then_every_25_seconds()
    {
        // One frame: time moves on, LateTick may start a write, and Flush sees it onto the disk
        // before the test reads the file.
        void Frame(float seconds)
        {
            host.Step(seconds);
            save.LateTick();
            save.Flush();
        }

        var shelf = save.Get<Shelf>("shelf");
        save.MarkDirty("shelf");
        Frame(0.1f);
        Assert.Equal(2, (int)Sections()["shelf"]!["milk"]!);

        // The first write came at 0.1 seconds. After 24 more the new value must still wait;
        // another 1.1 make 25.1, and it is written.
        shelf.milk = 9;
        save.MarkDirty("shelf");
        host.Step(24);
        save.LateTick();
        Assert.Equal(2, (int)Sections()["shelf"]!["milk"]!);
        Frame(1.1f);
        Assert.Equal(9, (int)Sections()["shelf"]!["milk"]!);
    }

    [Theory]
    [InlineData("pause")]
    [InlineData("quit")]
    [InlineData("focus")]
    [InlineData("dispose")]
    public void Leaving_writes_what_changed(string way)
    {
        // Nothing here calls SaveNow or LateTick: the lifecycle event, or Dispose itself, has to
        // bring the write about. In the last case the class disposes the service a second time,
        // which must do no harm.
        save.Get<Shelf>("shelf").milk = 7;
        save.MarkDirty("shelf");
        switch (way)
        {
            case "pause": host.Pause(true); break;
            case "quit": host.Quit(); break;
            case "focus": host.Focus(false); break;
            default: save.Dispose(); break;
        }
        Assert.Equal(7, (int)Sections()["shelf"]!["milk"]!);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("""{"version":1,"sections":{"shelf":{"milk":8}""")]
    [InlineData("""{"version":1,"sections":{"shelf":{"milk":8}}""")]
    public void A_damaged_file_gives_way_to_its_backup_and_is_kept(string damaged)
    {
        // The last row lacks just its final brace and its shelf with 8 milk is whole, yet the 6 of
        // the backup count: a whole backup goes before the remains of a broken file.
        Files.WriteText(Save, damaged);
        Files.WriteText(Backup, Document("""{"shelf":{"milk":6}}"""));

        Assert.Equal(6, save.Get<Shelf>("shelf").milk);
        Assert.Equal((false, SaveTrouble.Recovered), (save.IsFirstSession, save.Trouble));
        save.SaveNow();

        Assert.Equal(damaged, Files.ReadText("save.json.damaged1"));
        Assert.Contains("save.json", Assert.Single(log));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("\"new\"")]
    [InlineData("99999999999999999999")]
    public void A_version_that_is_no_number_costs_nothing(string version)
    {
        // An object, a word, and a number too big for a long. None of them counts as another
        // version, whereas a plain 2 does.
        Files.WriteText(Save, Document("""{"shelf":{"milk":8}}""", version));
        Assert.Equal((8, SaveTrouble.None), (save.Get<Shelf>("shelf").milk, save.Trouble));
    }

    [Fact]
    public void An_editors_byte_order_mark_is_no_damage()
    {
        // GetBytes never puts a mark in front, so its three bytes are added by hand.
        Files.Write(Save, [0xEF, 0xBB, 0xBF, .. SaveDocument.Utf8.GetBytes(Document("""{"shelf":{"milk":8}}"""))]);
        Assert.Equal((8, SaveTrouble.None), (save.Get<Shelf>("shelf").milk, save.Trouble));
    }

    [Theory]
    [InlineData("")]
    [InlineData("\n")]
    public void One_field_nested_without_end_costs_only_itself(string space)
    {
        // Ten thousand characters, 5000 levels deep: too deep for a reader that calls itself for
        // each level without a limit.
        var deep = new string('[', 5000) + new string(']', 5000);
        Files.WriteText(Save, Document($$$"""{"purse":{"coins":3,"stamps":{{{deep}}}},{{{space}}}"odd":{{{deep}}},"shelf":{"milk":8}}"""));

        Assert.Equal((3, 8, SaveTrouble.None), (save.Get<Purse>("purse").coins, save.Get<Shelf>("shelf").milk, save.Trouble));
        // The stamps were lost in reading, and an empty list would keep the purse from being
        // written. After the save, the deep text can only come from "odd", which nobody asked for.
        save.Get<Purse>("purse").stamps.Add("tea");
        save.SaveNow();
        Assert.Contains(deep, Files.ReadText(Save));
    }

    // Where the file breaks off or is broken; with no whole backup, all the rest goes on.
    [Theory]
    [InlineData("""{"version":1,"sections":{"shelf":{"milk":8},"purse":{"coins":7},"album":{"milk":""", 8, 7)]
    [InlineData("""{"version":1,"sections":{"shelf":{"milk":8},"purse":{"coins":7,"stamps":["te""", 8, 7)]
    [InlineData("""{"version":1,"sections":{"shelf":{"milk":8},"purse":{"coins":7,"stamps":[[]""", 8, 7)]
    [InlineData("{\"version\":1,\n\"sections\":{\"shelf\":{\"milk\":8},\n\"purse\":{\"coins\":7,\"stamps\":[[]", 8, 7)]
    [InlineData("""{"version":1,"sections":{"shelf":{"milk":8}#"purse":{"coins":7}}}""", 8, 7)]
    [InlineData("""{"version":1,"sections":{"album":{"milk":1,"rating":4},"odd":{"a":{"b":#}},"shelf":{"milk":8},"purse":{"coins":7}}}""", 8, 7)]
    [InlineData("""{"version":1,"sections":{"purse":{"coins":7,"stamps":["tea","ca"e"],"more":{"x":1}},"shelf":{"milk":8}}}""", 8, 7)]
    [InlineData("""{"version":1,"sections":{"album":{"stamps":["te"a"],"more":{"x":1}},"odd":{"light":{"v":1},"shelf":{"milk":8},"purse":{"coins":7}}}""", 8, 7)]
    public void What_is_whole_in_a_cut_file_goes_on(string cut, int milk, int coins)
    {
        // A cut section keeps the members before the cut, so the purse has its 7 coins though its
        // stamps break off. A stray # costs at most the section it stands in. In the last row
        // "odd" is never closed, so shelf and purse seem to lie inside it and must still be found.
        Files.WriteText(Save, cut);
        Assert.Equal((milk, coins, SaveTrouble.Partly), (save.Get<Shelf>("shelf").milk, save.Get<Purse>("purse").coins, save.Trouble));
        save.SaveNow();
        Assert.Equal(cut, Files.ReadText("save.json.damaged1"));
    }

    // What the file has lost without being broken: a section, or a number in it.
    [Theory]
    [InlineData("""{"shelf":{"milk":8},"puree":{"coins":7}}""", SaveTrouble.Recovered)]
    [InlineData("""{"shelf":{"milk":8},"purse":{"coins":{}}}""", SaveTrouble.Recovered)]
    [InlineData("""{"shelf":{"milk":8},"purse":[]}""", SaveTrouble.Recovered)]
    [InlineData("""{"shelf":{"milk":8},"purse":{"coins":6}}""", SaveTrouble.None)]
    public void The_backup_helps_out_where_a_section_has_a_gap(string sections, SaveTrouble trouble)
    {
        Files.WriteText(Save, Document(sections));
        Files.WriteText(Backup, Document("""{"shelf":{"milk":5},"purse":{"coins":6}}"""));
        // Just the gap is filled: the shelf keeps its 8 though the backup says 5, and the purse
        // takes 6 from there. In the last row the save has 6 itself, so there is no trouble.
        Assert.Equal((8, 6, trouble), (save.Get<Shelf>("shelf").milk, save.Get<Purse>("purse").coins, save.Trouble));
    }

    /// <summary>As from a home on a network, or on a disk that is connected late.</summary>
    [Fact]
    public void A_save_that_comes_late_is_never_written_over_and_goes_on_at_the_next_start()
    {
        // No file is there yet, so a new game begins and is written. The two older files then take
        // its place, as if their disk had just been connected.
        Assert.Equal(2, save.Get<Shelf>("shelf").milk);
        save.SaveNow();
        var (old, older) = (Document("""{"levels":{"level":9}}""").Replace("2026", "2025"),
            Document("""{"levels":{"level":8}}""").Replace("2026", "2024"));
        Files.WriteText(Save, old);
        Files.WriteText(Backup, older);

        // The first of these saves has to put the strange files aside; the other two must leave
        // those copies as they are.
        for (var i = 0; i < 3; i++) save.SaveNow();
        Assert.Equal(SaveTrouble.Found, save.Trouble);
        Assert.Equal((old, older), (Files.ReadText("save.json.unread1"), Files.ReadText("save.json.bak.unread1")));

        // Disposed first, so that the old service cannot write after the cloud service has booted.
        // Only then is a save built and read, and it finds the older game back in its place.
        save.Dispose();
        new CloudSaveService(new GameConfig(), save, lifecycle, [], null).BootAsync(default);
        save = new(lifecycle);
        Assert.True(save.Has("levels"));
        Assert.Equal(old, Files.ReadText(Save));
        Assert.False(Files.Exists("save.json.unread1"));
        Assert.Equal((2, SaveTrouble.None), (save.Get<Shelf>("shelf").milk, save.Trouble));     // nothing of the game in between
    }

    [Fact]
    public void Two_damaged_files_start_a_new_game_and_neither_is_lost()
    {
        Files.WriteText(Save, "one");
        Files.WriteText(Backup, "two");
        // The name damaged1 is taken by an earlier mishap, so the save goes to damaged2. The
        // backup counts its own copies and starts at 1.
        Files.WriteText("save.json.damaged1", "older");

        Assert.Equal(2, save.Get<Shelf>("shelf").milk);
        // Nothing could be read, but a damaged file still shows that somebody has played, so it is
        // no first session.
        Assert.Equal((false, SaveTrouble.Damaged), (save.IsFirstSession, save.Trouble));
        save.SaveNow();
        save.SaveNow();

        Assert.Equal(("older", "one", "two"),
            (Files.ReadText("save.json.damaged1"), Files.ReadText("save.json.damaged2"), Files.ReadText("save.json.bak.damaged1")));
    }

    [Fact]
    public void A_newer_games_file_is_read_as_far_as_it_goes_and_kept()
    {
        var newer = Document("""{"shelf":{"milk":4,"rating":"splendid"}}""", "2");
        Files.WriteText(Save, newer);

        Assert.Equal((4, 3.5f), (save.Get<Shelf>("shelf").milk, save.Get<Shelf>("shelf").rating));
        Assert.Equal(SaveTrouble.OtherVersion, save.Trouble);
        // One save moves the newer text into the backup and a second pushes it out of there as
        // well, so only the v2 copy still holds it.
        save.SaveNow();
        save.SaveNow();

        Assert.Equal(newer, Files.ReadText("save.json.v2"));
    }

    [Fact]
    public void What_a_section_loses_lies_beside_the_save_before_it_is_written_over()
    {
        const string text = """{"milk":"lots","rating":4.5}""";
        Files.WriteText(Save, Document($$"""{"shelf":{{text}},"purse":[1,2]}"""));

        Assert.Equal((2, 4.5f), (save.Get<Shelf>("shelf").milk, save.Get<Shelf>("shelf").rating));
        // An array cannot be a Shelf, so the whole section falls back to its defaults, with milk
        // at 2.
        Assert.Equal(0, save.Get<Shelf>("purse").milk - 2);

        // No save has been asked for yet: the lost texts are put aside while the sections are
        // read.
        Assert.Equal((text, "[1,2]"), (Files.ReadText("save.json.shelf.damaged1"), Files.ReadText("save.json.purse.damaged1")));
        Assert.Contains(log, line => line.Contains("milk"));
    }

    [Fact]
    public void Trying_keeps_what_it_cannot_read()
    {
        Files.WriteText(Save, Document("""{"shelf":[1]}"""));
        // Unlike Get, TryGet gives no defaults for a section it cannot read; it returns false and
        // leaves the text to be written back as [1]. A section that is missing counts as success.
        Assert.False(save.TryGet<Shelf>("shelf", out _));
        Assert.True(save.TryGet<Shelf>("other", out _));
        save.SaveNow();
        Assert.Equal("[1]", Sections()["shelf"]!.ToString(Newtonsoft.Json.Formatting.None));
    }

    [Fact]
    public void A_section_has_one_type()
    {
        save.Get<Shelf>("shelf");
        // The first Get fixes the type of a section. Asking for another type makes Get throw,
        // while TryGet just returns false.
        Assert.Throws<InvalidOperationException>(() => save.Get<Purse>("shelf"));
        Assert.False(save.TryGet<Purse>("shelf", out _));
    }

    [Fact]
    public void One_record_that_cannot_be_written_stops_no_other()
    {
        // With coins but no stamps the getter Broken throws, so this purse cannot be written. The
        // shelf has to reach the disk all the same, and the purse follows once it has a stamp.
        save.Get<Purse>("purse").coins = 5;
        save.Get<Shelf>("shelf").milk = 8;
        save.MarkDirty();
        save.SaveNow();
        Assert.Equal(8, (int)Sections()["shelf"]!["milk"]!);

        save.Get<Purse>("purse").stamps.Add("tea");
        save.SaveNow();
        Assert.Equal(5, (int)Sections()["purse"]!["coins"]!);
    }

    [Fact]
    public void The_text_of_the_last_write_stays_until_the_next()
    {
        var shelf = save.Get<Shelf>("shelf");
        save.SaveNow();
        var written = save.Text(latest: false);
        shelf.milk = 11;
        save.MarkDirty("shelf");

        // The latest text is made from the objects as they are now. Asking for it must neither
        // write the file nor replace the remembered text of the last write.
        Assert.Contains("\"milk\":11", save.Text(latest: true));
        Assert.Equal(written, save.Text(latest: false));
        Assert.Equal(written, Files.ReadText(Save));
    }

    [Fact]
    public void The_newest_of_many_writes_wins()
    {
        var shelf = save.Get<Shelf>("shelf");
        for (var i = 0; i < 50; i++)
        {
            shelf.milk = i;
            save.MarkDirty("shelf");
            // SaveNow comes at 0, 7, 14 and so on up to 49, so the last write is a direct one. The
            // SaveSoon calls of 43 to 48 before it must not land on top of it.
            if (i % 7 == 0) save.SaveNow();
            else save.SaveSoon();
        }
        save.Flush();
        Assert.Equal(49, (int)Sections()["shelf"]!["milk"]!);
    }

    [Fact]
    public void A_deleted_save_does_not_come_back()
    {
        save.Get<Shelf>("shelf");
        save.SaveNow();
        // Leaves a write under way when DeleteAll comes; Flush then gives it every chance to bring
        // the file back.
        save.SaveSoon();
        save.DeleteAll();
        save.Flush();

        Assert.True(save.IsFirstSession);
        Assert.Empty(Files.In(""));
    }

    [Fact]
    public void A_reset_leaves_only_the_new_sections_and_no_backup()
    {
        save.Get<Shelf>("shelf").milk = 20;
        save.SaveNow();
        // The second save makes a backup, so that the reset has one to remove.
        save.SaveNow();
        save.ResetTo(new JObject { ["settings"] = new JObject { ["music"] = false } });

        Assert.Equal([Save], Files.In(""));
        // Restart disposes the old service, which must not write the 20 milk back over the reset.
        Restart();
        Assert.Equal((2, true), (save.Get<Shelf>("shelf").milk, save.Has("settings")));
    }
}
