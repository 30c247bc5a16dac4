/*
 * Settles an aisle's colour from its name: a fixed table answers first, and a name it doesn't hold
 * goes on to ShelfSigns.ColourOf. A separate check tells the three vending aisles from the rest.
 */
namespace Pennyway;

/// The fixed colours of the aisles that everybody knows.
public static class Aisles
{
    const string VendDrinks = Vending.AisleDrinks, VendSnacks = Vending.AisleSnacks, VendJapan = Vending.AisleJapan;

    /// <summary>
    /// Names must match to the letter, as the comparer is ordinal. Should two keys be equal, the
    /// later entry silently wins.
    /// </summary>
    static readonly Dictionary<string, Color> Known = new(StringComparer.Ordinal)
    {
        ["İçecekler"] = new(0.33f, 0.58f, 0.88f),
        [VendSnacks] = new(0.3f, 0.66f, 0.68f),
        [VendDrinks] = new(0.95f, 0.5f, 0.45f),
        ["Atıştırmalık"] = new(0.97f, 0.6f, 0.29f),
        ["Fırın"] = new(0.78f, 0.56f, 0.35f),
        ["Temel Gıda"] = new(0.9f, 0.74f, 0.33f),
        ["Kahvaltılık"] = new(0.95f, 0.58f, 0.48f),
        [VendJapan] = new(0.88f, 0.32f, 0.36f),
        ["Soslar"] = new(0.87f, 0.36f, 0.33f),
        ["Süt Ürünleri"] = new(0.42f, 0.78f, 0.78f),
        ["Hazır Yemek"] = new(0.66f, 0.55f, 0.86f),
        ["Suşi"] = new(0.36f, 0.42f, 0.64f),
        ["Şarküteri"] = new(0.9f, 0.47f, 0.52f),
        ["Manav"] = new(0.47f, 0.74f, 0.42f),
        ["Şekerleme"] = new(0.96f, 0.55f, 0.76f),
        ["Dondurulmuş"] = new(0.56f, 0.78f, 0.98f),
    };

    public static bool IsVendAisle(string? aisle) => aisle is VendDrinks or VendSnacks or VendJapan;
    /// <summary>
    /// A null name skips the table, where TryGetValue would throw, and goes straight to ColourOf.
    /// </summary>
    public static Color Colour(string? aisle) => aisle != null && Known.TryGetValue(aisle, out var colour) ? colour : ShelfSigns.ColourOf(aisle);
}
