/*
 * Checks Tr, which looks up texts by their Turkish wording and then bends them to the language,
 * the number, the value or the cat's name put into them. Speak binds a small Table in place of the
 * real translations; tests that pass the language as an argument don't need it. xUnit makes a new
 * instance of the class for each case, so each has its own host, and Dispose ends it.
 */
namespace Pennyway.Tests.InDisplay;

public class TrTests : IDisposable
{
    // The player's language is one column of this table.
    sealed class Table(string language) : ILocalization
    {
        /// <summary>
        /// The key of the two-line text holds a backslash and an n, while the test asks with a real
        /// line break, so Tr has to convert before it looks. "{0} adet" has a translation that asks
        /// for a second value, which nobody passes. Rows is open so that a test can add its own.
        /// </summary>
        public readonly Dictionary<string, (string English, string Turkish)> Rows = new()
        {
            ["Dükkânı aç"] = ("Open the shop", ""),
            ["Masa|kafe"] = ("Café table", ""),
            ["İlk satır\\nson satır"] = ("First line\nlast line", ""),
            ["{0} adet"] = ("{1} pieces", ""),
            ["Ruvev acıktı"] = ("{cat} is hungry", "{cat} acıktı"),
        };

        public string Language { get; set; } = language;
        public IReadOnlyList<string> Languages => ["en", "tr"];
        /// <summary>
        /// A key without a row comes back as it is. Any language but "tr" reads the English column,
        /// so a case in "ru" or "pt" can put its pattern there.
        /// </summary>
        public string Get(string key)
        {
            if (!Rows.TryGetValue(key, out var row)) return key;
            if (Language != "tr") return row.English;
            return row.Turkish != "" ? row.Turkish : key;
        }
        public string GetIn(string key, string language) => Get(key);
        /// <summary>
        /// Leaves the places unfilled, so the values in the results below must have been put in by
        /// Tr itself.
        /// </summary>
        public string Format(string key, params object?[] args) => Get(key);
        public bool Has(string? key) => Rows.ContainsKey(key ?? "");
        public void SetLanguage(string code) => Language = code;
        /// <summary>
        /// Drops its subscribers. A change of language can therefore be noticed just by asking for
        /// Language again.
        /// </summary>
        public event Action? LanguageChanged { add { } remove { } }
    }

    readonly HeadlessHost host = new();

    /// <summary>
    /// Returns the table it has bound, so a test can add rows or switch the language later.
    /// </summary>
    static Table Speak(string language)
    {
        var table = new Table(language);
        Loc.Bind(table);
        return table;
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Spaces and line breaks around a text aren't part of the key and are put back around the
    /// translation. A note after a bar helps to choose the row, but a bar at the very start is
    /// plain text.
    /// </summary>
    [Theory]
    [InlineData("Dükkânı aç", "Open the shop")]
    [InlineData("  Dükkânı aç\n", "  Open the shop\n")]
    [InlineData("Masa|kafe", "Café table")]
    [InlineData("Masa|okul", "Masa")]                                  // no such row: never show the note
    [InlineData("|Masa", "|Masa")]
    [InlineData("İlk satır\nson satır", "First line\nlast line")]
    [InlineData("Yeni metin", "Yeni metin")]
    [InlineData("Ruvev acıktı", "Ruvev is hungry")]
    [InlineData("  ", "  ")]
    public void A_text_is_its_own_key(string turkish, string english)
    {
        Speak("en");
        Assert.Equal(english, Tr.Get(turkish));
    }

    [Fact]
    public void A_translation_with_wrong_places_falls_back_to_the_turkish_text()
    {
        Speak("en");
        // The English "{1} pieces" can't be filled with one value, so the Turkish pattern is used.
        Assert.Equal("3 adet", Tr.F("{0} adet", 3));
        // Here the Turkish pattern can't be filled either, and it is shown as it stands instead of
        // throwing.
        Assert.Equal("{2} kaldı", Tr.F("{2} kaldı", 3));
    }

    /// <summary>
    /// None of these patterns has a row, so the language decides nothing but the first letter. It
    /// is small inside a sentence and stays large after an opening "¿" or a "?". German keeps it
    /// large everywhere, since it is a noun.
    /// </summary>
    [Theory]
    [InlineData("es", "No encontré {0}.", "No encontré aceitunas verdes.")]
    [InlineData("es", "¿{0} a ese precio? Paso.", "¿Aceitunas verdes a ese precio? Paso.")]
    [InlineData("fr", "Plus rien ? {0}, tant pis…", "Plus rien ? Aceitunas verdes, tant pis…")]
    [InlineData("de", "Ohne {0}?", "Ohne Aceitunas verdes?")]
    public void A_product_begins_small_within_a_sentence(string language, string pattern, string said)
    {
        Speak(language);
        Assert.Equal(said, Tr.F(pattern, new ProductDefinition { NameKey = "Aceitunas verdes" }));
    }

    /// <summary>
    /// The form in brackets follows {0}, even where {1} stands nearer or the number is shown in one
    /// form alone. English 21 is plural. Russian goes by the last digits: 23 takes the second form,
    /// 112 the third because it ends in 12. French counts 0 as singular. A number already written
    /// out, like "1,001", is read as a whole and not by its last digit.
    /// </summary>
    [Theory]
    [InlineData("en", "{0} [box|boxes] by the door", 1, "1 box by the door")]
    [InlineData("en", "{0} [box|boxes] by the door", 21, "21 boxes by the door")]
    [InlineData("en", "[Somebody is|{0} people are] waiting: add a {1}", 1, "Somebody is waiting: add a till")]
    [InlineData("en", "<b>{1}</b>, asked for [once|{0} times]", 3, "<b>till</b>, asked for 3 times")]
    [InlineData("en", "Total {0} [sale|sales]", "1,001", "Total 1,001 sales")]
    [InlineData("pt", "[Falta|Faltam] {0} [dia|dias]", 1, "Falta 1 dia")]
    [InlineData("fr", "{0} [carton|cartons]", 0, "0 carton")]
    [InlineData("ru", "{0} [коробка|коробки|коробок]", 1, "1 коробка")]
    [InlineData("ru", "{0} [коробка|коробки|коробок]", 23, "23 коробки")]
    [InlineData("ru", "{0} [коробка|коробки|коробок]", 112, "112 коробок")]
    public void Words_bend_with_their_number(string language, string pattern, object count, string said)
    {
        Speak(language).Rows["Sayı"] = (pattern, "");
        Assert.Equal(said, Tr.F("Sayı", count, "till"));
    }

    [Fact]
    public void A_static_table_is_translated_once_for_each_language_and_name_of_the_cat()
    {
        var table = Speak("en");
        string[] master = ["Dükkânı aç", "Ruvev acıktı"];
        var english = Tr.All(master)!;
        // Asking again must hand back the same array, not an equal one.
        Assert.Same(english, Tr.All(master));
        Tr.SetCat("Minnoş");
        Assert.Equal(["Open the shop", "Minnoş is hungry"], Tr.All(master)!);
        // The language and the cat's name both belong to what is remembered; a change in either
        // must give a new array. The master array itself is never written to.
        table.SetLanguage("tr");
        Assert.Equal(["Dükkânı aç", "Minnoş acıktı"], Tr.All(master)!);
        Assert.Equal("Dükkânı aç", master[0]);

        List<string> growing = ["Dükkânı aç"];
        Tr.All((IReadOnlyList<string>)growing);
        // The same list object has grown since it was translated, so knowing the object isn't
        // enough to reuse the old result.
        growing.Add("Yeni");
        Assert.Equal(2, Tr.All((IReadOnlyList<string>)growing)!.Count);
    }

    [Fact]
    public void Capitals_follow_the_language()
    {
        Speak("tr");
        Assert.Equal(("ısı", "İZMİR"), (Tr.Lowered("ISI"), Tr.Uppered("izmir")));
        Speak("en");
        Assert.Equal(("isi", "IZMIR"), (Tr.Lowered("ISI"), Tr.Uppered("izmir")));
        Speak("de");
        // German nouns keep their capital, and ß becomes SS, which .NET's own upper-casing leaves
        // as ß.
        Assert.Equal(("Brot", "SOSSEN"), (Tr.Lowered("Brot"), Tr.Uppered("Soßen")));
    }

    /// <summary>
    /// "Türk" and "Turkish" stay large. In "Bol d’Iznik" the first word goes small, but the place
    /// name inside keeps its capital.
    /// </summary>
    [Theory]
    [InlineData("tr", "Türk kahvesi", "Türk kahvesi")]
    [InlineData("en", "Turkish coffee", "Turkish coffee")]
    [InlineData("fr", "Bol d’Iznik", "bol d’Iznik")]
    public void Proper_names_keep_their_capitals(string language, string name, string lowered) =>
        Assert.Equal(lowered, Tr.LoweredIn(name, language));

    [Theory]
    [InlineData("ko", "{0}을 샀어요", "우유", "우유를 샀어요")]
    [InlineData("ko", "{0}를 샀어요", "빵", "빵을 샀어요")]
    [InlineData("ko", "‘<b>{0}</b>’로 가요", "서울", "‘<b>서울</b>’로 가요")]
    [InlineData("ko", "<b>{0}</b>로 가요", "시장", "<b>시장</b>으로 가요")]
    [InlineData("ko", "{0}이 됐어요", 3, "3이 됐어요")]
    [InlineData("ko", "{0}은행", "우유", "우유은행")]                           // a longer word
    [InlineData("tr", "{0}'nin siparişi", "Gül Hanım", "Gül Hanım'ın siparişi")]
    [InlineData("tr", "<b>{0}</b>'ye yolla", "Mert", "<b>Mert</b>'e yolla")]
    [InlineData("tr", "{0}'ü kaldı", 10, "10'u kaldı")]
    [InlineData("tr", "{0}'ü kaldı", 3, "3'ü kaldı")]
    [InlineData("tr", "{0} da al, {0} dana", "bisküvi", "bisküvi de al, bisküvi dana")]
    [InlineData("tr", "{0} de bahşiş", "$12.50", "$12.50 de bahşiş")]                                     // fifty cents
    [InlineData("tr", "{0} de bahşiş", "$12", "$12 da bahşiş")]                                           // dollars
    public void Endings_follow_the_value_before_them(string language, string pattern, object value, string said)
    {
        Speak(language);
        Assert.Equal(said, Tr.F(pattern, value));
    }

    /// <summary>
    /// Both {cat} and the written "Ruvev" stand for the name, but "Ruvevlar" is another word. Sound
    /// decides again: "Barış" ends voiceless and takes 'ta, while "Minnoş 2" is read "iki" and
    /// takes 'yi. French shortens "de" before a vowel, though not the end of "monde".
    /// </summary>
    [Theory]
    [InlineData("tr", "Minni", "{cat}'un köşesi", "Minni'nin köşesi")]
    [InlineData("tr", "Minni", "Ruvev'in köşesi", "Minni'nin köşesi")]
    [InlineData("tr", "Barış", "{cat}'da süt var", "Barış'ta süt var")]
    [InlineData("tr", "Lucky", "{cat}'in köşesi", "Lucky'nin köşesi")]                                     // as it is said
    [InlineData("tr", "Minnoş 2", "{cat}'i sev", "Minnoş 2'yi sev")]
    [InlineData("tr", "Hilal", "{cat}'e mama", "Hilal'e mama")]                                            // a thin l
    [InlineData("tr", "Minni", "Ruvev da geldi", "Minni de geldi")]
    [InlineData("tr", "Minni", "Ruvevlar, Ruvev'cuk", "Ruvevlar, Minni'cuk")]
    [InlineData("fr", "Aslan", "le panier de {cat}, le monde {cat}", "le panier d’Aslan, le monde Aslan")]
    [InlineData("fr", "Boncuk", "le panier de {cat}", "le panier de Boncuk")]
    [InlineData("de", "Fritz", "{cat:gen} Korb", "Fritz’ Korb")]
    [InlineData("en", "Fritz", "{cat:gen} basket, {cats}", "Fritz’s basket, {cats}")]
    [InlineData("ko", "나비", "{cat}이에요 {cat}으로", "나비예요 나비로")]
    [InlineData("ko", "Paul", "{cat}로 {cat}은", "Paul로 Paul은")]
    public void The_cats_name_bends_the_words_around_it(string language, string name, string text, string expected) =>
        Assert.Equal(expected, Tr.CatIn(text, language, name));

    /// <summary>
    /// Angle brackets and bars are dropped, and runs of spaces become one. If nothing usable is
    /// left, the name is "Ruvev". The limit is 14 characters as seen: 13 letters and an emoji fit,
    /// although the emoji takes two chars, and it must not be split.
    /// </summary>
    [Theory]
    [InlineData("  Kara   <b>Kedi</b> ", "Kara bKedi/b")]
    [InlineData("ПАМУК", "Ruvev")]
    [InlineData("|||", "Ruvev")]
    [InlineData(null, "Ruvev")]
    [InlineData("abcdefghijklmno", "abcdefghijklmn")]
    [InlineData("abcdefghijklm😺z", "abcdefghijklm😺")]
    public void A_typed_name_is_always_usable(string? typed, string name) => Assert.Equal(name, Tr.CleanCatName(typed));

    [Theory]
    [InlineData("en", "4,120 4.6")]
    [InlineData("ja", "4,120 4.6")]
    [InlineData("tr", "4.120 4,6")]
    [InlineData("fr", "4\u00A0120 4,6")]
    public void Numbers_are_written_as_the_players_language_does(string language, string written)
    {
        Speak(language);
        Assert.Equal(written, $"{Numbers.Grouped(4120)} {Tr.F("{0:0.0}", 4.6f)}");
        // The amount is in cents, so 123450 is $1,234.50.
        Assert.Equal("$1,234.50", Money.Format(123450));                  // money reads the same everywhere
    }
}
