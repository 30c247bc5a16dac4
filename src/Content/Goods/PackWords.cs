namespace Pennyway.Content;

/// <summary>The one word on a pack: the word of the product's name that says what it is,
/// or in Turkish the sign painter's own choice.</summary>
static class PackWords
{
    const int MostLetters = 9;                                            // letters that a pack has room for

    // Languages that name the thing first, then its kind: oil of olives.
    static readonly HashSet<string> thingFirst = ["es", "fr", "id", "it", "pt"];
    // Written with other letters than the painter's: their packs are English.
    static readonly HashSet<string> foreign = ["ja", "ko", "ru", "vi", "zh"];

    // Say how it is packed, not what it is; and the small words beside them.
    static readonly HashSet<string> passedOver =
    [
        "DE", "D", "DI", "DU", "DA", "DEL", "DES", "MINI", "SEI", "CAN", "BOTTLE", "JAR", "PACK", "BOX", "SET",
        "CANETTE", "BOUTEILLE", "LATA", "BOTELLA", "GARRAFA", "LATTINA", "BOTTIGLIA", "KALENG", "BOTOL", "DOSE", "FLASCHE",
    ];

    static readonly Lazy<Dictionary<string, string>> english = new(static () =>
        CatalogBuilder.Texts.DistinctBy(static text => text.Turkish).ToDictionary(static text => text.Turkish,
            static text => text.English));

    static Dictionary<string, string?> printed = [];                      // workers read it while they paint

    /// <summary>The word on a product's pack in the player's language; none: its picture says enough.</summary>
    public static string? WordFor(string product) => printed.GetValueOrDefault(product);

    public static void Choose(ShopCatalog catalog) =>
        printed = catalog.Products.Where(static product => Labels.HasLabel(product.Look.Family))
            .ToDictionary(static product => product.Id, Of);

    static string? Of(ProductDefinition product)
    {
        if (product.PackWord is "") return null;
        if (product.PackWord != null && Tr.Turkish) return product.PackWord;
        var name = foreign.Contains(Tr.Language) ? english.Value.GetValueOrDefault(product.NameKey, "") : product.DisplayName;
        string[] said = [.. Tr.Uppered(name).Split([' ', '’', '\'', '('], StringSplitOptions.RemoveEmptyEntries)];
        if (!thingFirst.Contains(Tr.Language)) Array.Reverse(said);
        var thing = Array.Find(said, static word => !passedOver.Contains(word));
        return thing?.Length <= MostLetters && Lettering.Knows(thing) ? thing : null;
    }
}
