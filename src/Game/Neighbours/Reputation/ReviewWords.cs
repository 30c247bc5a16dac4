/*
 * Puts words to a shopper's note when it is shown, since a note holds only its reason, product,
 * writer and day, not the sentence itself. Written reads the writer's kind from the note, has
 * Fitting pick the lines of the table that suit, and hands them on in an order worked out from
 * writer and day, each filled in by Filled. Reviews.Latest takes the first of them that no other
 * note on the card has used. Lines added to the table or moved within it can therefore change what
 * notes already saved say.
 */
using static Pennyway.ReviewReasons;

namespace Pennyway;

/// <summary>What shoppers say about their visit: several lines to each reason, some of which only one kind of shopper would say.</summary>
public static class ReviewWords
{
    // `{0}` is the product that it is about.
    static readonly (int Reason, ArchetypeKind? Only, string Text)[] lines =
    [
        (Missing, null, "{0} bulamadım."), (Missing, null, "{0} için gelmiştim, yoktu."), (Missing, null, "{0} yine bitmiş."), (Missing, null, "Aradığımı bulamadım."),
        (Missing, ArchetypeKind.Family, "Çocuklar {0} istedi, yokmuş."), (Missing, ArchetypeKind.Retiree, "{0} için ta buraya yürüdüm."),
        (Missing, ArchetypeKind.Student, "Canım {0} çekti, rafta yok."),
        (LongWait, null, "Kasada beklerken ağaç oldum."), (LongWait, null, "Sıra bir türlü ilerlemedi."), (LongWait, null, "Sırada listemi ezberledim."),
        (LongWait, ArchetypeKind.Retiree, "Sırada dizlerim tutuldu."), (LongWait, ArchetypeKind.Athlete, "Sırada esneme hareketi yaptım."),
        (LongWait, ArchetypeKind.Student, "Sıra uzundu, dersi kaçırdım."),
        (TooDear, null, "{0} el yakıyor."), (TooDear, null, "{0} bütçemi aştı."), (TooDear, null, "{0} alacaktım, etiketi gördüm."), (TooDear, null, "Fiyatlar biraz tuzlu."),
        (TooDear, ArchetypeKind.Student, "{0} öğrenciye göre değil."),
        (Wilted, null, "{0} boynunu bükmüş."), (Wilted, null, "{0} dünden kalmış gibiydi."), (Wilted, null, "{0} daha taze olabilirdi."), (Wilted, null, "Sebze meyve pek taze değildi."),
        (Dark, null, "İçeride göz gözü görmüyor."), (Dark, null, "Etiketleri zor okudum."), (Dark, null, "Bir lamba yaksan ya."), (Dark, ArchetypeKind.Retiree, "Gözlüğümle bile göremedim."),
        (NoCoffee, null, "{0} hiç gelmedi."), (NoCoffee, null, "{0} gelmeden kalktım."), (NoCoffee, null, "{0} yolda kaldı galiba."), (NoCoffee, null, "İçeceğim hiç gelmedi."),
        (FoundAll, null, "Ne aradıysam buldum!"), (FoundAll, null, "Listemde ne varsa aldım!"), (FoundAll, null, "Bir kuş sütü eksik!"), (FoundAll, null, "Başka dükkâna adım atmadım!"),
        (FoundAll, null, "Bir eksiğim kalmadı!"), (FoundAll, null, "Listeyi yırtıp atabilirim!"), (FoundAll, null, "Başka yere bakmama gerek kalmadı."), (FoundAll, null, "Çantam ağır, içim hafif!"),
        (FoundAll, ArchetypeKind.Student, "Yurda dolu çantayla döndüm!"), (FoundAll, ArchetypeKind.Family, "Evin bütün eksiği tamam!"),
        (FoundAll, ArchetypeKind.Retiree, "Torunlara da bir şey buldum!"),
        (FoundAll, ArchetypeKind.Athlete, "Koşudan sonra ilk durağım!"), (FoundAll, ArchetypeKind.NightOwl, "Gece atıştırmalığım da hazır!"),
        (Bargain, null, "Hesabı duyunca gülümsedim!"), (Bargain, null, "Cüzdanımın yüzü güldü!"), (Bargain, null, "İndirimi kaçırmadım!"),
        (Bargain, ArchetypeKind.Student, "Harçlığım yetti de arttı!"), (Bargain, ArchetypeKind.Retiree, "Emekli maaşına uygun!"),
        (ReviewReasons.QuickTill, null, "Kasada cüzdanı zor yetiştirdim!"), (ReviewReasons.QuickTill, null, "Girdim, aldım, çıktım!"),
        (ReviewReasons.QuickTill, null, "Sırada hiç beklemedim!"), (ReviewReasons.QuickTill, ArchetypeKind.Athlete, "Kasa benden hızlı!"),
        (Favourite, null, "En sevdiğim {0} vardı!"), (Favourite, null, "{0} için yine gelirim!"), (Favourite, null, "{0} varsa ben de varım!"), (Favourite, null, "En sevdiğim ürün vardı!"),
        (ReviewReasons.Cat, null, "{cat} kalbimi çaldı!"), (ReviewReasons.Cat, null, "{cat} bana göz kırptı!"), (ReviewReasons.Cat, null, "Biraz da {cat} için geliyorum!"),
        (ReviewReasons.Cat, ArchetypeKind.Family, "Çocuklar {cat}'le tanıştı!"),
        (Decor, null, "Dükkân bayram yeri gibi!"), (Decor, null, "Gelin evi gibi olmuş!"), (Decor, null, "Süslere bakmaya doyamadım!"),
    ];

    /// <summary>All that the writer of a note might have put, what it most likely did first: the same whenever it is read.</summary>
    public static IEnumerable<string> Written(ReviewNote note, ProductDefinition? product)
    {
        var who = note.who ?? "";
        // The part before the colon, as in "Student:", names the kind. If it doesn't parse, the
        // kind is null and just the lines for everybody fit.
        var fitting = Fitting(note.reason, product, Enum.TryParse<ArchetypeKind>(who.Split(':')[0], out var kind) ? kind : null);
        // The letters' codes and the day add up to a fixed number, so the same note starts at the
        // same line each time without a saved choice, while writers and days differ.
        var first = who.Sum(static letter => letter) + note.day;
        // Goes once round the fitting lines from that start: with a sum of 1069 and four lines the
        // order is 1, 2, 3, 0. If nothing fits, the result is empty and the remainder is never
        // taken, so there is no division by zero.
        return fitting.Select((_, i) => Filled(fitting[(first + i) % fitting.Length], product));
    }

    public static string[] Fitting(int reason, ProductDefinition? product, ArchetypeKind? who)
    {
        // Splits the lines by whether they name a product. "{cat}" doesn't count as one, so those
        // lines are among the plain ones.
        var said = lines.Where(line => line.Reason == reason && (line.Only == null || line.Only == who))
            .Select(static line => line.Text).ToLookup(static text => text.Contains("{0}", StringComparison.Ordinal));
        // A known product prefers lines that name it; a reason without such lines, like LongWait,
        // falls back to the plain ones. Without a product only plain lines are left: for Missing
        // that is one of the seven. A reason thus needs a plain line, or its notes without a
        // product have no words and Latest leaves them out.
        return [.. said[product != null && said.Contains(true)]];
    }

    /// <summary>
    /// Without a product, Fitting has let through no line with "{0}", so there is nothing to fill
    /// in.
    /// </summary>
    static string Filled(string text, ProductDefinition? product) => product == null ? Tr.Get(text) : Tr.F(text, product);
}
