namespace Pennyway;

/// What weeks, months and a long life of the shop are worth. In cents.
partial class MarketDirector
{
    static readonly string[] SeasonNamesKeys = ["Kar", "Sahlep", "Cemre", "Lale", "Hıdrellez", "Kiraz", "Karpuz", "Deniz|mevsim", "Okul", "Hasat", "Kestane", "Yılbaşı"];
    static readonly string[] MonthNamesKeys = ["Ocak", "Şubat", "Mart", "Nisan", "Mayıs", "Haziran", "Temmuz", "Ağustos", "Eylül", "Ekim", "Kasım", "Aralık"];

    /// By month, January first.
    public static string[] SeasonNames => Tr.All(SeasonNamesKeys)!;
    public static string[] MonthNames => Tr.All(MonthNamesKeys)!;
}
