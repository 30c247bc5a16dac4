namespace Pennyway;

/// <summary>The wholesaler's catalogue:
/// a rail for each storey and one for the vending machines, and on large rails the departments.</summary>
public static class Departments
{
    public const string VendRail = "vend";
    public const string OtherKey = "Diğer";
    const string SnacksAndDrinks = "Atıştırmalık ve İçecek";
    const string FreshAndChilled = "Taze ve Soğuk";

    static readonly string[] floors = ["f0", "f1", "f2", "f3", "f4", "f5"];

    // What stands behind the bar in a name only tells it from another use of the word.
    static readonly Dept[] market =
    [
        new("Temel Gıda|reyon", [Aisles.Basics, Aisles.Breakfast, Aisles.Sauces, Aisles.ReadyMeals]),
        new("Atıştırmalık", [Aisles.Snacks, Aisles.Candy]),
        new("İçecekler", [Aisles.Drinks]),
        new("Manav ve Fırın", [Aisles.Produce, Aisles.Bread]),
        new("Soğuk ve Dondurulmuş", [Aisles.Dairy, Aisles.Deli, Aisles.Sushi, Aisles.Frozen]),
        new("Temizlik ve Bakım", [Aisles.Cleaning, Aisles.Care, Aisles.Pets]),
    ];

    static readonly Dept[] vending =
    [
        new("İçecekler", [], StorageKind.VendDrink),
        new("Atıştırmalık", [], StorageKind.VendSnack),
        new("Japon lezzetleri", [], StorageKind.VendJapan),
    ];

    /// <summary>A department: goods by their aisles, or in the vending machines by what these keep.</summary>
    public sealed record Dept(string Key, string[] Aisles, StorageKind? Kind = null)
    {
        public bool Holds(ProductDefinition product) =>
            Kind == null ? product.Aisle.Length > 0 && Aisles.Contains(product.Aisle) : product.Storage == Kind;
    }

    public static string FloorRail(int floor) => floors[Math.Clamp(floor, 0, floors.Length - 1)];

    /// <summary>The storey of a rail's key; −1: it is no storey's.</summary>
    public static int FloorOf(string? rail) => Array.IndexOf(floors, rail);

    public static string RailName(string? rail) => rail == VendRail ? Tr.Get("Otomatlar") : ShopFloors.Name(Math.Max(0, FloorOf(rail)));

    public static string RailOf(ProductDefinition? product) => product is { Vended: true } ? VendRail : FloorRail(ShopFloors.Of(product));

    public static IReadOnlyList<Dept> Of(string? rail)
    {
        if (rail == floors[0]) return market;
        return rail == VendRail ? vending : [];
    }

    /// <summary>The key of a product's department; null on a rail without any.</summary>
    public static string? DeptOf(ProductDefinition? product)
    {
        if (product == null || Of(RailOf(product)) is not { Count: > 0 } departments) return null;
        foreach (var one in departments) if (one.Holds(product)) return one.Key;
        return OtherKey;
    }

    /// <summary>Where a product stands among the aisles: all goods of one licence together, in the licences' order;
    /// what no licence covers comes last, by storey.</summary>
    public static int AisleRank(ProductDefinition product) =>
        Licenses.Of(product) is { } license ? Array.IndexOf(Licenses.All, license) : Licenses.All.Length + ShopFloors.Of(product);

    public static string DeptName(string key) => Tr.Get(key);

    static readonly string[] groups =
        ["Temel Gıda|reyon", SnacksAndDrinks, FreshAndChilled, "Temizlik ve Bakım", OtherKey, .. floors[1..], VendRail];

    /// <summary>The group in which somebody who orders looks for a product:
    /// market goods by what one does with them, each other storey and the vending machines as a whole.</summary>
    public static string GroupOf(ProductDefinition product)
    {
        var rail = RailOf(product);
        if (rail != floors[0]) return rail;
        return DeptOf(product) switch
        {
            "Atıştırmalık" or "İçecekler" => SnacksAndDrinks,
            "Manav ve Fırın" or "Soğuk ve Dondurulmuş" => FreshAndChilled,
            var department => department!,
        };
    }

    public static int GroupRank(string group) => Array.IndexOf(groups, group);

    public static string GroupName(string group) => group == VendRail || FloorOf(group) >= 0 ? RailName(group) : DeptName(group);
}
