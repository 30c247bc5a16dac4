/*
 * Checks the CSV reader, the choice of language and the labels that follow it. Table sets the
 * device's language, builds a LocalizationService from CSV text and boots it. Service and test
 * share one save, so a language written there before the call counts as the player's choice, and
 * one set later can be read from it.
 */
namespace Pennyway.Tests.InFramework;

public sealed class TextsTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly JsonSaveService save = new();

    public void Dispose()
    {
        // Device.Language is static and Table changes it, so it goes back to en.
        Device.Language = "en";
        host.Dispose();
    }

    LocalizationService Table(string csv, string device = "en")
    {
        Device.Language = device;
        var texts = new LocalizationService(new UserSettings(save), new GameConfig { Localization = TextTables.Of(csv) });
        texts.BootAsync(default);
        return texts;
    }

    /// <summary>
    /// In the expected text a bar parts cells and a slash parts rows. A quote opened in the middle
    /// of a cell protects commas too, an empty line stays a row, and a line break at the end adds
    /// none.
    /// </summary>
    [Theory]
    [InlineData("a,\"b, c\",d\r\n", "a|b, c|d")]
    [InlineData("\"say \"\"hi\"\"\"", "say \"hi\"")]
    [InlineData("ab\"c,d\"e", "abc,de")]
    [InlineData("\"two\r\nlines\",x\n\ny", "two\r\nlines|x /  / y")]
    [InlineData("a,\n", "a|")]
    [InlineData("\"open, to the end\n", "open, to the end\n")]
    [InlineData("", "")]
    public void Cells_keep_what_stands_in_quotes(string text, string rows) =>
        Assert.Equal(rows, string.Join(" / ", CsvReader.Read(text).Select(row => string.Join("|", row))));

    [Fact]
    public void A_text_falls_back_to_the_first_language_and_then_to_its_key()
    {
        var texts = Table("""
            key, EN ,Tr
            # note,x,y
            hello,Hello,Merhaba
            shop,Shop
             only ,,
            lines,one\ntwo {0},{0
            """, "tr");

        // Headings lose their spaces and capitals, so EN and Tr become en and tr.
        Assert.Equal(["en", "tr"], texts.Languages);
        Assert.Equal(("Merhaba", "Shop", "only", "unknown", ""),
            (texts.Get("hello"), texts.Get("shop"), texts.Get("only"), texts.Get("unknown"), texts.Get("")));
        // xx isn't in the table, so GetIn answers in the current language, tr.
        Assert.Equal(("Hello", "Merhaba"), (texts.GetIn("hello", "en"), texts.GetIn("hello", "xx")));
        // The Turkish cell isn't a valid format, so it comes back as it is instead of throwing.
        Assert.Equal("{0", texts.Format("lines", 5));
        Assert.False(texts.Has("# note"));
        texts.SetLanguage("en");
        // The backslash and n are two characters in the table and become a line break when read.
        Assert.Equal("one\ntwo 5", texts.Format("lines", 5));
    }

    [Theory]
    [InlineData("tr", "", "tr")]
    [InlineData("tr-TR", "", "tr")]
    [InlineData("de", "", "en")]       // known, but not in this table: its first column
    [InlineData("zh_Hant_TW", "", "en")]
    [InlineData("tr", "en", "en")]
    [InlineData("tr", "fr", "tr")]
    public void The_players_choice_goes_before_the_device(string device, string chosen, string language)
    {
        // Has to be written before Table builds the service, which picks its language while it
        // boots. A choice the table lacks, such as fr, gives way to the device's tr.
        save.Get<UserSettingsSave>(UserSettings.SaveKey).language = chosen;
        Assert.Equal(language, Table("key,en,tr\na,A,B", device).Language);
    }

    [Fact]
    public void Only_a_new_language_is_told_and_labels_follow_it()
    {
        var told = new List<string>();
        EventBus.Subscribe<LanguageChangedEvent>(change => told.Add(change.Language));
        var node = new Node("Sign");
        var label = node.Add(new WorldText());
        node.Add(new LocalizedText { Key = "hello" });
        // The label is made before there is a table and stays empty; booting the service fills it.
        Assert.Equal("", label.Text);

        var texts = Table("key,en,tr\nhello,Hello,Merhaba");
        Assert.Equal("Hello", label.Text);
        texts.SetLanguage("en");
        texts.SetLanguage("tr");
        texts.SetLanguage("tr");

        Assert.Equal("Merhaba", label.Text);
        // Neither the boot, nor en while en is current, nor the second tr is told.
        Assert.Equal(["tr"], told);
        Assert.Equal("tr", save.Get<UserSettingsSave>(UserSettings.SaveKey).language);
    }

    [Fact]
    public void Without_a_table_a_key_is_its_own_text()
    {
        Assert.Equal("hello", Loc.Get("hello"));
        var texts = Table("");
        Assert.Equal(("hello", "en"), (texts.Get("hello"), texts.Language));
    }
}
