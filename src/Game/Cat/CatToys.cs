namespace Pennyway;

/// <summary>What the shop cat can be given, each once the two are close enough.</summary>
public static class CatToys
{
    public const string Post = "post";
    public const string Box = "box";
    public const string Bow = "bow";

    // Prices in cents.
    static readonly (string Id, string Name, string About, int Price, int Level)[] allKeys =
    [
        (Post, "Tırmalama direği", "Tırnaklar bilenir, koltuklar kurtulur.", 4000, 1),
        (Box, "Battaniyeli kutu", "İçine kıvrılır, sadece kulakları görünür.", 9000, 2),
        (Bow, "Mercan fiyonk", "Boynuna takar, havasını atar.", 12000, 3),
    ];

    public static (string Id, string Name, string About, int Price, int Level)[] All =>
        Tr.Rows(allKeys, row => (row.Id, Tr.Get(row.Name), Tr.Get(row.About), row.Price, row.Level))!;
}
