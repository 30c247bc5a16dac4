/*
 * Describes the crowds that can rush the shop, namely school children, bus travellers and football
 * fans, each with its texts, wanted aisles and arrival sound. The themes are fixed data in one
 * table, and nothing here keeps state between calls. A caller can take a theme from the table,
 * pick an announcement by day with Voice, and ask Wants whether a product suits the crowd.
 */
using static Pennyway.Aisles;

namespace Pennyway;

/// <summary>Who comes all at once, and what they are after.</summary>
public sealed record RushTheme(string Title, string Icon, string[] Aisles, string[] Eves, string[] Mornings, string Starts,
    Occasion Occasion, Action<ShopSounds> Arrival)
{
    /// <summary>
    /// Each theme needs at least two aisles, since Named slices off the first two and throws on a
    /// shorter array. Their order matters too: the morning lines speak of those two, so Bread,
    /// third for the bus, stays out of the hints.
    /// </summary>
    public static readonly RushTheme[] All =
    [
        new("Okul çıkışı!", "book", [Candy, Snacks],
            ["Okul çıkışı çocuklar şeker almaya koşacak",
                "Okul dağılınca harçlıklar buraya gelecek"],
            ["Bugün okul çıkışı kalabalık olacak: şekerleme ve atıştırmalık hazır olsun",
                "Zil çaldı mı çocuklar burada: şekerlemeyi, atıştırmalığı bol tut",
                "Kumbaralar açılmış: okul çıkışı şekerleme ve atıştırmalık kapışılacak"],
            "Okul çıkışı: çocuklar şekerleme ve atıştırmalık peşinde", Occasion.School, static sounds => sounds.Ding()),
        new("Otobüs geldi!", "clock", [Drinks, Breakfast, Bread],
            ["Bir otobüs dolusu yolcu mola verecek",
                "Gezi otobüsü kapının önünde duracak"],
            ["Bugün bir otobüs dolusu aç insan inecek: içecek ve kahvaltılık hazır olsun",
                "Gezi otobüsü bugün kapıda duracak: içecek ve kahvaltılık bol olsun",
                "Uzun yoldan gelenler bugün burada soluklanacak: içecek ve kahvaltılık arayacaklar"],
            "Otobüs geldi: yolcular içecek ve kahvaltılık alacak", Occasion.Journey, static sounds => sounds.Street.Horn()),
        new("Devre arası!", "star", [Drinks, Snacks],
            ["Devre arasında taraftarlar uğrayacak",
                "Mahallenin takımı oynuyor: devre arasında herkes burada"],
            ["Bugün maç var: devre arasında herkes içecek ve atıştırmalık soracak",
                "Mahallenin takımı bugün sahada: devre arasına içecek ve atıştırmalık yetişsin",
                "Bağıran taraftar acıkır: devre arasına içecek ve atıştırmalık bol olsun"],
            "Devre arası: taraftarlar içecek ve atıştırmalık istiyor", Occasion.Match, static sounds => sounds.Street.Toot()),
    ];

    /// <summary>A line for a day out of a theme's own, another one than the day before.</summary>
    public static string Voice(string[] lines, int day) => Tr.Get(lines[day % lines.Length]);

    /// <summary>Aisles that its lines tell the shop to have ready.</summary>
    public string[] Named => Aisles[..2];

    /// <summary>
    /// Looks through the whole list, not just Named, so bread counts for the bus crowd too. Without
    /// a product the answer is false.
    /// </summary>
    public bool Wants(ProductDefinition? product) => product != null && Array.IndexOf(Aisles, product.Aisle) >= 0;
}
