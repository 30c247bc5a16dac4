/*
 * Checks TrReverse.Line, which takes a finished sentence in one language, finds the wording it was
 * made from, and writes it anew in another. The values found in the wording's places are
 * translated as well, then set into the places of the new wording. Where no wording fits, or the
 * language has no column, the text comes back untouched. The tests hand in their own small table,
 * whose columns follow the languages array.
 */
namespace Pennyway.Tests.InDisplay;

/// <summary>Old diary pages, read in another language.</summary>
public class TrReverseTests
{
    static readonly string[] languages = ["tr", "en", "ru", "de"];

    /// <summary>
    /// Keys are the Turkish texts, and the four columns stand in the order of languages. Places may
    /// change order between languages: the keepsake row has {0} first in the key but {1} first in
    /// English.
    /// </summary>
    static readonly Dictionary<string, string[]> table = new()
    {
        ["İlk hatıra: {0} bize {1} bıraktı."] = ["", "The first keepsake: {1}, from {0}.", "Первый подарок: {1} ({0}).", "Erstes Andenken: {1} von {0}."],
        ["KIRMIZI FENER"] = ["", "RED LANTERN", "КРАСНЫЙ ФОНАРЬ", "ROTE LATERNE"],      // on a sign
        ["Kırmızı fener"] = ["", "Red lantern", "Красный фонарь", "Rote Laterne"],
        ["Hasan Usta"] = ["", "Old Tom", "Дед Степан", "Meister Klaus"],
        ["Ruvev'in yeni yatağı geldi."] = ["", "{cat:gen} new bed is here.", "У {cat} новая лежанка.", "Das neue Bett von {cat} ist da."],
        ["{0} aramıza katıldı. Artık bir ekibiz."] = ["", "{0} joined us. We are a team now.", "{0} теперь с нами. Мы команда.", "{0} ist dabei. Jetzt sind wir ein Team."],
        ["Bugün {0} müşteri geldi, {0} kez güldük."] = ["", "{0} shoppers came and we laughed {0} times.", "", ""],
        ["Bahçeden ilk {0}! Kokusunu herkesten önce ben aldım."] = ["Bahçeden ilk {0}! Kokusunu herkesten önce ben aldım.", "The first {0} from the garden! The whole shop smells of it.", "", ""],
        ["İlk ruhsatımız: {0}. Raflar şenlendi."] = ["İlk ruhsatımız: {0}.", "First licence: {0}. More variety on the shelves.", "", "Erste Lizenz: {0}. Mehr Auswahl im Regal."],
        ["Not: {0}"] = ["", "A note says: {0}", "Записка: {0}", "Notiz: {0}"],
        ["{0}: {1}"] = ["", "{0}: {1}", "{0}: {1}", "{0}: {1}"],
    };

    /// <summary>
    /// Forgets what earlier cases left in TrReverse's statics, so that no case depends on the one
    /// before.
    /// </summary>
    static string Read(string text, string from, string to)
    {
        TrReverse.ResetStatics();
        return TrReverse.Line(text, from, to, table, languages);
    }

    /// <summary>
    /// In the first case {0} is "Old Tom" and {1} is "Red lantern". They become "Hasan Usta" and
    /// "kırmızı fener", the latter small because it stands inside the sentence. The table has no
    /// English row worded like that page, so TrReverse must know the older wording by itself. A
    /// place used twice must hold the same value both times, which is why 7 and 8 leave the text as
    /// it was.
    /// </summary>
    [Theory]
    // A wording and a name of earlier times.
    [InlineData("First keepsake: Old Tom left us Red lantern.", "en", "tr", "İlk hatıra: Hasan Usta bize kırmızı fener bıraktı.")]
    // Whatever its case.
    [InlineData("First keepsake: Old Tom left us red LANTERN.", "en", "de", "Erstes Andenken: Rote Laterne von Meister Klaus.")]
    [InlineData("Red lantern", "en", "ru", "Красный фонарь")]
    // No such wording, but the cat's old name.
    [InlineData("Пушок's new bed is here.", "en", "de", "Das neue Bett von Ruvev ist da.")]
    [InlineData("Jack joined us. We are a team now.", "en", "tr", "Ahmet aramıza katıldı. Artık bir ekibiz.")]
    [InlineData("7 shoppers came and we laughed 7 times.", "en", "tr", "Bugün 7 müşteri geldi, 7 kez güldük.")]
    // One place, two values.
    [InlineData("7 shoppers came and we laughed 8 times.", "en", "tr", "7 shoppers came and we laughed 8 times.")]
    // A sentence in a sentence.
    [InlineData("A note says: Jack joined us. We are a team now.", "en", "de", "Notiz: Jack ist dabei. Jetzt sind wir ein Team.")]
    [InlineData("Bahçeden ilk kekik! Kokusu bütün dükkanı sardı.", "tr", "en", "The first kekik from the garden! The whole shop smells of it.")] // spelt as it was then
    [InlineData("First license: Red lantern. More variety on the shelves.", "en", "de", "Erste Lizenz: Rote Laterne. Mehr Auswahl im Regal.")]
    // A key is how it was worded first.
    [InlineData("İlk lisans: Kırmızı fener. Raflar çeşitlendi.", "tr", "tr", "İlk ruhsatımız: Kırmızı fener.")]
    [InlineData("Nobody knows this text: 12", "en", "de", "Nobody knows this text: 12")]
    [InlineData("Red lantern", "en", "fr", "Red lantern")]                                                                                 // no such column
    public void An_old_page_is_read_in_todays_words(string text, string from, string to, string expected)
    {
        // People are named in the player's language, which is Turkish here.
        if (to == "de") expected = expected.Replace("Jack", "Ahmet", StringComparison.Ordinal);
        Assert.Equal(expected, Read(text, from, to));
    }

    [Fact]
    public void A_renamed_cat_is_found_under_her_new_name()
    {
        Assert.Equal("Das neue Bett von Ruvev ist da.", Read("Ruvev's new bed is here.", "en", "de"));
        // The next lines call TrReverse.Line directly, because Read would clear its statics. The
        // new name has to be noticed without that help.
        Tr.SetCat("Mırnav");
        Assert.Equal("Das neue Bett von Mırnav ist da.", TrReverse.Line("Mırnav's new bed is here.", "en", "de", table, languages));
        // The earlier name is still recognised, but the answer uses today's.
        Assert.Equal("Das neue Bett von Mırnav ist da.", TrReverse.Line("Ruvev's new bed is here.", "en", "de", table, languages));
        // The cat's name is static and would otherwise stay for whichever test runs next.
        Tr.ResetStatics();
    }

    /// <summary>Many places side by side can be filled in endless ways; a page like that must not hold the game.</summary>
    [Fact]
    public void A_page_that_takes_too_long_stays_as_it_was_written()
    {
        TrReverse.ResetStatics();
        // Gives "{0}a{1}a" and so on up to "{8}a": nine places with a single letter between them.
        var many = string.Concat(Enumerable.Range(0, 9).Select(i => $"{{{i}}}a"));
        Dictionary<string, string[]> hard = new()
        {
            ["abcd" + many + "!?"] = ["", "", "", ""],
            ["abcd" + many + "!!"] = ["", "abcd" + many + "!?{0}!", "", ""],
        };
        // The second row's English wording nearly fits. Its last {0} would have to be "-", but its
        // first {0} lies among the letters a, so no split works. The 2000 letters can be shared
        // out among nine places in a vast number of ways, and a plain search would try them one
        // after another.
        var text = "abcd" + new string('a', 2000) + "!?-!";
        var start = Environment.CpuUsage.TotalTime;                       // the machine may be busy with other things
        Assert.Equal(text, TrReverse.Line(text, "en", "de", hard, languages));
        // Finding no match and giving up both return the text, so this limit is what shows that
        // the search was cut short.
        Assert.True(Environment.CpuUsage.TotalTime - start < TimeSpan.FromSeconds(2));
    }
}
