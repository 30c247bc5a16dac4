/*
 * Decides which sign category goods and units belong to, and tidies the names that players type.
 * The static constructor indexes the category table by key, and Find serves the other lookups from
 * it. Of gives a product its main category, on which Holds, the counting in Most and the choice of
 * a picture rest. Suggest turns the labels of units into a category, while Picture finds an icon
 * for one and remembers it. CleanName works on its own, on text alone.
 */
using System.Globalization;
using System.Text;

namespace Pennyway;

/// <summary>What a unit's sign may say: the categories of goods, which products belong to them, and names that players type.</summary>
public static partial class ShelfSigns
{
    public const int LongestName = 16;                                    // letters

    /// <summary>
    /// CleanName skips these without leaving a gap: "a&lt;b" becomes "ab".
    /// </summary>
    public const string DroppedLetters = "<>[\\]{|}";

    static readonly Dictionary<string, Category> byKey = new(StringComparer.Ordinal);
    /// <summary>
    /// An entry counts only while its sprite is alive; otherwise Picture looks again and replaces
    /// it.
    /// </summary>
    static readonly Dictionary<Category, Sprite> pictures = [];

    /// <summary>
    /// A static constructor runs after the field initialisers, so the table and the dictionary both
    /// exist by now. The order of initialisers across the files of a partial class is not defined.
    /// </summary>
    static ShelfSigns()
    {
        foreach (var category in all) byKey[category.Key] = category;
    }

    public static Category? Find(string? key) => string.IsNullOrEmpty(key) ? null : byKey.GetValueOrDefault(key);

    /// <summary>The closer word for goods of that aisle and family; null: there is none.</summary>
    public static Category? Closer(string aisle, string family) =>
        Array.Find(all, category => category.Within == aisle && category.Families.Contains(family));

    public static Category? Of(ProductDefinition? product)
    {
        if (product == null) return null;
        // A product's own sign counts only if that category lies within no aisle. "Konserve"
        // stands for itself, while goods signed "Peluşlar" fall back to their aisle.
        return Find(product.Sign) is { Within: null } own ? own : Find(product.Aisle);
    }

    /// <summary>
    /// The second test lets a closer word hold its goods too: a toy signed "Peluşlar" suits both
    /// that sign and its aisle's.
    /// </summary>
    public static bool Holds(Category? category, ProductDefinition? product) =>
        category != null && product != null && (Of(product) == category || product.Sign == category.Key);

    /// <summary>The category that most of the unit's labels say; the first of two.</summary>
    public static Category? Suggest(Unit? unit) => unit.Alive ? Most([unit], out _) : null;

    /// <summary>The category that most labels of several neighbours say, and how well it suits them.</summary>
    public static Category? Suggest(ReadOnlySpan<Unit> units, out float suits)
    {
        const float memberWorth = 0.5f;
        const float strangerCost = 2;                                     // what another aisle's goods cost
        var labels = 0;
        foreach (var unit in units) foreach (var section in unit.Sections) if (section.Product != null) labels++;
        suits = labels;                                                   // under the player's own word everything suits
        // The first unit speaks for the group, so the span must not be empty.
        if (Find(units[0].Sign.CategoryKey) is { } chosen) return chosen;
        var best = Most(units, out var most);
        // Five of six labels alike give 2.5 - 2 = 0.5, four of six give 2 - 4 = -2: one stranger
        // outweighs up to three members and cancels four. A typed name keeps the full score.
        if (units[0].Sign.Name.Length == 0) suits = memberWorth * most - strangerCost * (labels - most);
        return best;
    }

    static Category? Most(ReadOnlySpan<Unit> units, out int most)
    {
        (var best, most) = (default(Category), 0);
        foreach (var unit in units)
        {
            foreach (var section in unit.Sections)
            {
                if (Of(section.Product) is not { } category || category == best) continue;
                var count = 0;
                foreach (var other in units) foreach (var one in other.Sections) if (Of(one.Product) == category) count++;
                // Strictly more is needed, so in a tie the category met first stays. Without any
                // categorised goods the result is null and 0.
                if (count > most) (best, most) = (category, count);
            }
        }
        return best;
    }

    /// <summary>The colour of the product's aisle.</summary>
    public static Color ColorOf(ProductDefinition product) => Find(product.Aisle)?.Color ?? new(0.75f, 0.72f, 0.7f);

    public static Sprite? Picture(Category? category, ShopCatalog? catalog)
    {
        if (category == null || catalog == null) return null;
        if (pictures.TryGetValue(category, out var known) && known.Alive) return known;

        var picture = Drawn(category, catalog) ?? catalog.Icon(category.Fallback, "shelf");
        // A failed search is not remembered, so the next call tries again.
        if (picture.Alive) pictures[category] = picture;
        return picture;
    }

    static Sprite? Drawn(Category category, ShopCatalog catalog)
    {
        foreach (var id in category.Pictures) if (catalog.Product(id)?.Icon is { Alive: true } icon) return icon;
        ProductDefinition? first = null;
        foreach (var product in catalog.Products)
        {
            // Among equal unlock levels the first in the catalog stays.
            var earlier = first == null || product.UnlockLevel < first.UnlockLevel;
            if (earlier && Of(product) == category && product.Icon.Alive) first = product;
        }
        return first?.Icon;
    }

    /// <summary>A typed name made safe for a sign.</summary>
    public static string CleanName(string? raw, int longest = LongestName)
    {
        if (string.IsNullOrWhiteSpace(raw)) return "";
        var kept = new StringBuilder();
        // A space is only noted here and written before the next kept letter, so runs shrink to
        // one and none is left at the end.
        var gap = false;
        for (var i = 0; i < raw.Length; i++)
        {
            var c = raw[i];
            if (DroppedLetters.Contains(c)) continue;
            if (char.IsWhiteSpace(c) || char.IsControl(c))
            {
                gap = kept.Length > 0;
                continue;
            }
            var pair = char.IsHighSurrogate(c) && i + 1 < raw.Length && char.IsLowSurrogate(raw[i + 1]);
            // Half a surrogate pair and invisible format characters are dropped; a whole pair is
            // kept, and its second half is taken below by moving i on.
            if (!pair && (char.IsSurrogate(c) || char.GetUnicodeCategory(c) == UnicodeCategory.Format)) continue;

            if (gap) kept.Append(' ');
            gap = false;
            kept.Append(c);
            if (pair) kept.Append(raw[++i]);
        }
        var text = new StringInfo(kept.ToString());
        // Counting text elements keeps a letter together with its combining marks; the cut may
        // fall just after a space, hence the trim.
        return text.LengthInTextElements <= longest ? text.String : text.SubstringByTextElements(0, longest).TrimEnd();
    }
}
