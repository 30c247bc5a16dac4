/*
 * Lists the changes of an update on a modal card, for a player whom WhatsNew finds due. Show takes
 * either all rows or just the later ones, sizes the card by their number and places them through
 * its local function Row. Nothing is kept between calls: WhatsNew marks the news as seen before it
 * calls Show.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// "Yenilikler": two columns of what is new, and below that nothing was lost.
sealed class WhatsNewCard(MarketDirector shop) : HudPart(shop)
{
    const float RowStep = 76, ColumnStep = 820;                           // canvas units
    static readonly Color kept = new(0.62f, 0.88f, 0.74f, 0.75f);

    /// <summary>
    /// Source texts: Row hands them to Tr.Get when the card is built, so rewording one here also
    /// changes what is looked up.
    /// </summary>
    static readonly (string Icon, string Text)[] first =
    [
        ("home", "Evim: dükkânın üstündeki evini döşe, konforu bonus getirsin"),
        ("cellar", "Depo artık bir kiler: her ürün kendi gözünde, bir bakışta"),
        ("hanger", "Gardırop: şapka, üst, önlük, ayakkabı; parça parça giydir"),
        ("hand", "İki, üç stokçu: kolileri kucaklayıp raflara taşıyor"),
        ("plan", "Raflarına ad ver, dükkan planında hepsini gör"),
        ("sun", "Sabah ve akşam küçük rutinler: istersen yap, ödülünü al"),
        ("crate", "Yeni ürünler: Kişisel Bakım ve dünyaca bilinen adlar"),
    ];

    static readonly (string Icon, string Text)[] later =
    [
        ("staff", "Temizlikçi ve güvenlik görevlisi: döküntüyü siler, hırsızı kapıda yakalar"),
        ("clipboard", "Sipariş ayarları: hangi stokta ve kaç kutu sipariş verileceğini sen seç"),
        ("sun", "Işıklar açıkken her kat aydınlık; dondurucu camından ürünler görünür"),
        ("paint", "Duvarın tamamını boya: alt duvar, yeni duvar kâğıtları ve zeminler"),
    ];

    public void Show(bool laterOnly)
    {
        (string Icon, string Text)[] rows = laterOnly ? later : [.. first, .. later];
        // Rounded up, so an odd row goes to the left column: all 11 rows give 6 and 5, the 4 later
        // ones 2 and 2.
        var perColumn = (rows.Length + 1) / 2;
        // The 442 is for heading, closing row, note and button. Change it together with the 186
        // and 266 below, which build on the same row height. 11 rows make the card 898 high, 4
        // make it 594.
        var face = Hud.OpenModal(new(1720, RowStep * perColumn + 442));
        Header(face, "gift", Tr.Get("Yenilikler"), Palette.Lilac);
        Hud.Close(face);
        Words(face, "Lead", Tr.Get("Dükkânında yeni neler var?"), 30, Faded, Align.Center, TopMiddle, new(0, -128), new(1000, 44));
        for (var i = 0; i < rows.Length; i++)
            Row("News" + Number(i), rows[i].Icon, rows[i].Text, White.With(0.55f), new((i / perColumn - 0.5f) * ColumnStep, -(182 + RowStep * (i % perColumn))), new(800, 64), 30, i);
        Row("NewsKept", "star", "Açık olan ürünlerin, seviyen ve depon aynen duruyor", kept, new(0, -(RowStep * perColumn + 186)), new(1630, 72), 34, rows.Length);
        Fitted(Words(face, "Licences", Tr.Get(laterOnly ? "Yeni çalışanlar Personel kartında, sipariş ayarları müdür ve depo görevlisinde" : "Yeni ürünler artık lisansla açılıyor: Lisanslar kartına göz at"),
            28, Faded, Align.Center, TopMiddle, new(0, -(RowStep * perColumn + 266)), new(1600, 40)), 20);
        UIBuild.Anchor(UIBuild.Button("NewsOk", face, Tr.Get("Harika!"), Palette.Coral, 46, Hud.CloseModal).Rect, new(0.5f, 0), new(0, 22), new(400, 100));
        Voice?.Register();

        void Row(string name, string icon, string text, Color tint, Vector2 at, Vector2 size, float largest, int order)
        {
            var row = UIBuild.Anchor(UIBuild.Panel(name, face, tint, raycast: false).Rect, TopMiddle, at, size);
            Picture("Icon", row, Catalog.Icon(icon), LeftMiddle, new(46, 0), 56);
            var words = UIBuild.Text("Text", row, Tr.Get(text), largest, Palette.Ink, Align.Left);
            UIBuild.Anchor(words.Rect, LeftMiddle, new(92, 0), new(size.X - 108, 62));
            Wrapped(words, 20, largest, -16);
            // Rises with `order`, from 0.12 to 0.67 for the closing row after 11 others.
            Juice.PopIn(row, 0.12f + 0.05f * order);
        }
    }
}
