namespace Pennyway;

/// Every letter that is read leaves something in the cabinet: three small things from each regular.
public sealed class Keepsakes(MarketDirector shop) : Feature(shop)
{
    public const int Each = 3;
    public const string Photo = "photo", Note = "keepsake_note";
    const float ToastAfter = 0.6f;                                        // seconds after the letter is closed

    KeepsakeShelf? cabinet;
    KeepsakeCard? card;

    public override void Start()
    {
        cabinet = KeepsakeShelf.Create(Shop.Node, Catalog, View);
        cabinet?.Show(Owned(), animate: false);
        Shop.Notebook.LetterRead += Arrived;
    }

    public override bool Tap(Vector2 at)
    {
        if (!cabinet.Alive || Shop.ViewFloor != 0 || !cabinet.IsUnder(at)) return false;
        Open();
        return true;
    }

    public void Open()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        (card ??= new(Shop)).Show();
    }

    /// A letter of theirs was read.
    void Arrived(RegularDefinition regular)
    {
        cabinet?.Show(Owned(), animate: true);
        var count = Read(Shop.Regulars, regular);
        if (count < 1) return;
        var name = Name(regular, count - 1);
        Shop.Later(ToastAfter, () => Hud.Toast(Tr.F("{0}: {1} hatıra dolabına kondu", regular.Name, name)));
        Shop.Diary.Write("first_keepsake", Tr.F("İlk hatıra: {0} bize {1} bıraktı.", regular.Name, Tr.Lowered(name)), "book");
    }

    /// Everybody's first keepsake, then the second ones, then the third.
    List<(RegularDefinition Regular, int Letter, int Index)> Owned()
    {
        List<(RegularDefinition, int, int)> owned = [];
        var regulars = Shop.Regulars;
        for (var letter = 0; letter < Each; letter++)
            for (var i = 0; i < regulars.All.Count; i++)
                if (Read(regulars, regulars.All[i]) > letter) owned.Add((regulars.All[i], letter, i));
        return owned;
    }

    /// What each of them leaves, and the picture of it: a product, an icon, a photograph or a written note.
    static readonly Dictionary<string, (string Name, string Picture)[]> things = new(StringComparer.Ordinal)
    {
        ["ayse"] = [("Börek tarifi kartı", Note), ("Börek tepsisi", "keepsake_tray"), ("Dantel örtü", "keepsake_lace")],
        ["mert"] = [("Yurt duyurusu", Note), ("Mama kutusu", "pet_bowl"), ("Ruvev'e mama çuvalı", "cat_food")],
        ["selin"] = [("Koşu fotoğrafı", Photo), ("Madalya", "keepsake_medal"), ("Çerçeveli forma", "keepsake_jersey")],
        ["hasan"] = [("Fırtına hikâyesi", Note), ("Tekne maketi", "toy_boat"), ("Pirinç gemi çanı", "keepsake_bell")],
        ["elif"] = [("Kahvaltı fotoğrafı", Photo), ("Kızının kartpostalı", "letter"), ("Süt şişesi vazo", "vase")],
        ["can"] = [("Cuma puding notu", Note), ("Tatlı adam kupası", "mug"), ("Puding kâsesi", "iznik_bowl")],
        ["zeynep"] = [("Erişte tarifi", Note), ("Annesinin notu", Note), ("Örgü kavanoz örtüsü", "storage_jar")],
        ["ali"] = [("Fide fotoğrafı", Photo), ("Okul fotoğrafı", Photo), ("Bahçe makası", "garden_tools")],
        ["deniz"] = [("Salon broşürü", Note), ("Üçüncülük kupası", "keepsake_cup"), ("Ter bandı", "keepsake_sweatband")],
        ["nur"] = [("Pasta fotoğrafı", Photo), ("Komşu tatlısı tabağı", "baklava"), ("Pasta kalıbı", "keepsake_tray")],
        ["kerem"] = [("Kar fotoğrafı", Photo), ("Film bileti", "ticket_express"), ("Kar küresi", "keepsake_snow_globe")],
        ["melek"] = [("Limonata tarifi", Note), ("Limonata sürahisi", "pitcher"), ("Dantel mendil", "keepsake_lace")],
        ["kemal"] = [("Vapur fotoğrafı", Photo), ("Dürbün", "keepsake_binoculars"), ("Gemi feneri", "lantern")],
        ["yuki"] = [("Pirinç kâğıdı Ruvev", "keepsake_cat_drawing"), ("Suşi davetiyesi", "letter"), ("Origami turna", "keepsake_crane")],
        ["berk"] = [("Kupa fotoğrafı", Photo), ("Takım flaması", "keepsake_pennant"), ("İmzalı top", "ball")],
        ["gul"] = [("Kompozisyon sayfası", Note), ("Kitap", "book"), ("Kitap ayracı", "keepsake_bookmark")],
        ["murat"] = [("Menü kartı", Note), ("Gazete kupürü", Note), ("Şef önlüğü", "apron")],
        ["leyla"] = [("Dergi kapağı", Photo), ("Sergi davetiyesi", "letter"), ("Küçük tablo", "photo_frame")],
    };

    /// What a written note is about, stuck onto it.
    static readonly Dictionary<string, string> stickers = new(StringComparer.Ordinal)
    {
        ["Börek tarifi kartı"] = "keepsake_tray", ["Yurt duyurusu"] = "home", ["Fırtına hikâyesi"] = "rain", ["Cuma puding notu"] = "pudding", ["Erişte tarifi"] = "noodles", ["Annesinin notu"] = "flower",
        ["Salon broşürü"] = "keepsake_medal", ["Limonata tarifi"] = "lemonade", ["Kompozisyon sayfası"] = "book", ["Menü kartı"] = "soup", ["Gazete kupürü"] = "star",
    };

    public static string? Sticker(RegularDefinition? regular, int letter) => stickers.GetValueOrDefault(Thing(regular, letter).Name);

    public static int Total => things.Count * Each;

    public static string Name(RegularDefinition? regular, int letter) => Tr.Get(Thing(regular, letter).Name);

    public static string Picture(RegularDefinition? regular, int letter) => Thing(regular, letter).Picture;

    static (string Name, string Picture) Thing(RegularDefinition? regular, int letter) =>
        regular != null && things.TryGetValue(regular.Id, out var row) && letter >= 0 && letter < Each ? row[letter] : ("Hatıra", Note);

    /// One for every letter that was read.
    public static int Read(Regulars regulars, RegularDefinition regular) => Math.Max(regulars.Letters(regular) - regulars.UnreadOf(regular), 0);
}
