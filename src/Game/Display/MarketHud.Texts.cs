/*
 * Holds fixed Turkish word lists in static arrays, built once for the whole program. No lookup
 * happens here: the entries are raw source texts, so a change of language needs no rebuild, but a
 * reworded entry no longer matches a translation keyed by its old wording.
 */
namespace Pennyway;

/// Lists of texts that several panels draw from; they are translated when read.
partial class MarketHud
{
    /// <summary>
    /// Nineteen names, none of them twice; readonly guards only the array itself, so a write to an
    /// entry would last for the rest of the run.
    /// </summary>
    static readonly string[] CatNameRows =
    [
        "Ruvev", "Tekir", "Boncuk", "Minnoş", "Duman", "Zeytin", "Fıstık", "Karamel", "Sarman", "Lokum",
        "Paşa", "Kömür", "Fındık", "Tarçın", "Pofuduk", "Mırmır", "Benek", "Kurabiye", "Bal",
    ];

    static readonly string[] WardrobeTabs = ["Takımlar", "Şapka", "Üst", "Alt", "Ayakkabı", "Önlük"];

    /// <summary>
    /// Each row names two pictures; they differ in the first three rows and the plan row, and are
    /// the same in the others.
    /// </summary>
    static readonly (string Icon, string Fallback, string Text)[] NewsRows =
    [
        ("home", "flower", "Evim: dükkânın üstündeki evini döşe, konforu bonus getirsin"),
        ("cellar", "box", "Depo artık bir kiler: her ürün kendi gözünde, bir bakışta"),
        ("hanger", "staff", "Gardırop: şapka, üst, önlük, ayakkabı; parça parça giydir"),
        ("hand", "hand", "İki, üç stokçu: kolileri kucaklayıp raflara taşıyor"),
        ("plan", "shelf", "Raflarına ad ver, dükkan planında hepsini gör"),
        ("sun", "sun", "Sabah ve akşam küçük rutinler: istersen yap, ödülünü al"),
        ("crate", "crate", "Yeni ürünler: Kişisel Bakım ve dünyaca bilinen adlar"),
    ];

    /// Shown to everybody, whichever news they have seen.
    static readonly (string Icon, string Fallback, string Text)[] NewsRowsLater =
    [
        ("staff", "staff", "Temizlikçi ve güvenlik görevlisi: döküntüyü siler, hırsızı kapıda yakalar"),
        ("clipboard", "clipboard", "Sipariş ayarları: hangi stokta ve kaç kutu sipariş verileceğini sen seç"),
        ("sun", "sun", "Işıklar açıkken her kat aydınlık; dondurucu camından ürünler görünür"),
        ("paint", "hammer", "Duvarın tamamını boya: alt duvar, yeni duvar kâğıtları ve zeminler"),
    ];
}
