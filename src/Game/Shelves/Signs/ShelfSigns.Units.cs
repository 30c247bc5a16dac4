using System.Text;

namespace Pennyway;

// How a unit's sign steers what is offered for it.
partial class ShelfSigns
{
    static readonly Dictionary<(UnitKind Unit, Category Category), bool> keepsAny = [];

    /// <summary>The category of what staff may put there: what the player chose, else what most labels say.</summary>
    public static Category? CategoryOf(Unit? unit) => unit.Alive ? Find(unit.Sign.CategoryKey) ?? Suggest(unit) : null;

    /// <summary>The category that a unit is kept for: only what the player chose narrows the choice.</summary>
    public static Category? FilterOf(Unit? unit) => unit.Alive ? Find(unit.Sign.CategoryKey) : null;

    /// <summary>Whether a product suits what stands on a unit; one without goods or sign suits all.</summary>
    public static bool Suits(Unit unit, ProductDefinition product) => CategoryOf(unit) is not { } category || Holds(category, product);

    public static bool OnUnit(Unit? unit, ProductDefinition? product)
    {
        if (!unit.Alive || product == null) return false;
        foreach (var section in unit.Sections) if (section.Product == product) return true;
        return false;
    }

    /// <summary>Whether a unit's category filters its goods. One of which this kind of unit can hold nothing filters nothing.</summary>
    public static bool Filters(Unit? unit, ShopCatalog? catalog)
    {
        if (FilterOf(unit) is not { } category || catalog == null) return false;
        var kind = unit!.Kind;
        if (keepsAny.TryGetValue((kind, category), out var known)) return known;
        return keepsAny[(kind, category)] = catalog.Products.Exists(product => kind.Keeps(product) && Holds(category, product));
    }

    public static bool Shows(Unit? unit, ProductDefinition? product, ShopCatalog? catalog)
    {
        if (!unit.Alive || product == null) return false;
        return FilterOf(unit) is not { } category || Holds(category, product) || OnUnit(unit, product) || !Filters(unit, catalog);
    }

    public static List<Category> ForFloor(int floor) => [.. all.Where(category => category.Floor == floor)];

    /// <summary>A name without the letters that the font lacks.</summary>
    public static string Drawable(string? name, Font? font, out bool dropped)
    {
        dropped = false;
        if (string.IsNullOrEmpty(name)) return "";
        if (!font.Alive) return name;

        var kept = new StringBuilder(name.Length);
        foreach (var letter in name.EnumerateRunes())
        {
            if (font.Draws(letter.Value)) kept.Append(letter);
            else dropped = true;
        }
        return dropped ? CleanName(kept.ToString()) : name;
    }
}
