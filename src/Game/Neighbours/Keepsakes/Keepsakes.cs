namespace Pennyway;

/// What each regular leaves with a letter: three small things a person.
public static class Keepsakes
{
    public const int Each = 3;

    static readonly Dictionary<string, string[]> names = new(StringComparer.Ordinal)
    {
        ["ayse"] = ["Börek tarifi kartı", "Börek tepsisi", "Dantel örtü"],
        ["mert"] = ["Yurt duyurusu", "Mama kutusu", "Ruvev'a mama çuvalı"],
        ["selin"] = ["Koşu fotoğrafı", "Madalya", "Çerçeveli forma"],
        ["hasan"] = ["Fırtına hikâyesi", "Tekne maketi", "Pirinç gemi çanı"],
        ["elif"] = ["Kahvaltı fotoğrafı", "Kızının kartpostalı", "Süt şişesi vazo"],
        ["can"] = ["Cuma puding notu", "Tatlı adam kupası", "Puding kâsesi"],
        ["zeynep"] = ["Erişte tarifi", "Annesinin notu", "Örgü kavanoz örtüsü"],
        ["ali"] = ["Fide fotoğrafı", "Okul fotoğrafı", "Bahçe makası"],
        ["deniz"] = ["Salon broşürü", "Üçüncülük kupası", "Ter bandı"],
        ["nur"] = ["Pasta fotoğrafı", "Komşu tatlısı tabağı", "Pasta kalıbı"],
        ["kerem"] = ["Kar fotoğrafı", "Film bileti", "Kar küresi"],
        ["melek"] = ["Limonata tarifi", "Limonata sürahisi", "Dantel mendil"],
        ["kemal"] = ["Vapur fotoğrafı", "Dürbün", "Gemi feneri"],
        ["yuki"] = ["Pirinç kâğıdı Ruvev", "Suşi davetiyesi", "Origami turna"],
        ["berk"] = ["Kupa fotoğrafı", "Takım flaması", "İmzalı top"],
        ["gul"] = ["Kompozisyon sayfası", "Kitap", "Kitap ayracı"],
        ["murat"] = ["Menü kartı", "Gazete kupürü", "Şef önlüğü"],
        ["leyla"] = ["Dergi kapağı", "Sergi davetiyesi", "Küçük tablo"],
    };

    public static int Total => names.Count * Each;

    public static string Name(RegularDefinition? regular, int letter) =>
        Tr.Get(regular != null && names.TryGetValue(regular.Id, out var row) && letter >= 0 && letter < Each ? row[letter] : "Hatıra");

    /// One for every letter that was read.
    public static int Read(Regulars regulars, RegularDefinition regular) => Math.Max(regulars.Letters(regular) - regulars.UnreadOf(regular), 0);
}
