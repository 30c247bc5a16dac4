namespace Pennyway;

/// The café's drinks are made by the machine: no shelf ever holds them.
partial class CafeBar
{
    public static readonly string[] Drinks = ["latte", "cappuccino", "tea_glass", "cocoa", "espresso", "iced_coffee"];

    /// The oven's pastries.
    public static bool IsBaked(ProductDefinition? product) => product is { Storage: StorageKind.Cafe } && !IsDrink(product);

    public static bool IsDrink(ProductDefinition? product) => product != null && Array.IndexOf(Drinks, product.Id) >= 0;
}
