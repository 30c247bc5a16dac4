namespace Pennyway;

/// The open shelves wear their aisle's colour, so that an aisle is known from afar and neighbours are told apart.
static class AisleTones
{
    static readonly Color mint = Color.Hex("8FD4B5"), honey = Color.Hex("FAC773"), blue = Color.Hex("9EC7F0"), salmon = Color.Hex("F29E85"), lilac = Color.Hex("BDADE6"), pink = Color.Hex("F7AFC0");

    static readonly Dictionary<string, Color> byAisle = new(StringComparer.Ordinal)
    {
        ["Temel Gıda"] = honey, ["Atıştırmalık"] = salmon, ["İçecekler"] = blue, ["Kahvaltılık"] = pink, ["Hazır Yemek"] = lilac, ["Soslar"] = mint,
        ["Konserve"] = mint, ["Baharatlar"] = salmon, ["Temizlik"] = blue, ["Kişisel Bakım"] = lilac, ["Şekerleme"] = pink, ["Evcil Hayvan"] = mint, ["Kırtasiye|reyon"] = honey,
        ["Oyuncak"] = lilac, ["Peluşlar"] = pink, ["Oyun ve Yapboz"] = blue, ["Ev ve mutfak"] = blue, ["Mutfak"] = salmon, ["Dekorasyon"] = lilac,
        ["Bahçe"] = mint, ["Kafe"] = mint, ["Pastane"] = honey, ["Tatlılar"] = pink,
    };

    /// The toy tables in the middle: each in another colour.
    public static Color Toys(int place) => (place % 3) switch { 0 => blue, 1 or -2 => honey, _ => pink };

    public static Color? Of(ShelfSigns.Category? aisle) => aisle != null && byAisle.TryGetValue(aisle.Key, out var tone) ? tone : null;
}
