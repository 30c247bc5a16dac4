/*
 * Holds the catalogue of machine models and answers which product fits into which lane. A lookup
 * goes from a unit's id to its spec and on to a lane by tray and index. For the fitting, a product
 * is reduced to a form by its look, and the lane decides whether it takes that form. Columns and
 * Trays build the lane arrays while the table is initialised, and nothing here changes it
 * afterwards.
 */
namespace Pennyway;

/// <summary>The vending machines on offer and what fits into them.</summary>
public static class Vending
{
    const string DrinksLicense = "vend_drinks";
    const string SnacksLicense = "vend_snacks";
    const string JapanLicense = "vend_japanese";
    public const int XpPerSale = 2;
    /// <summary>The first shop day on which the machines sell.</summary>
    public const int FromDay = 2;

    const VendLaneKind Wide = VendLaneKind.CoilWide;
    const VendLaneKind Narrow = VendLaneKind.CoilNarrow;

    /// <summary>
    /// Prices are split before the cents: 350_00 is 35000 cents. Each tray entry gives lane kind,
    /// lanes and pockets per lane, so vend_snack has 3 + 3 + 3 + 4 + 4 = 17 lanes with 54 + 56 =
    /// 110 pockets. Its first entry is row 0, labelled E1 to E3, and its last is row 4, labelled A1
    /// to A4.
    /// </summary>
    static readonly VendMachineSpec[] table =
    [
        new("vend_drink_mini", "Mini içecek otomatı", "İÇECEK", StorageKind.VendDrink, Cells: 1, Price: 350_00, Level: 6,
            Height: 1.45f, Depth: 0.56f, Paint: new(0.95f, 0.5f, 0.45f), DrinksLicense, Mini: true,
            Columns(3, pockets: 10, reserve: 0)),
        new("vend_drink", "İçecek otomatı", "İÇECEK", StorageKind.VendDrink, Cells: 1, Price: 650_00, Level: 9,
            Height: 1.85f, Depth: 0.62f, Paint: new(0.9f, 0.34f, 0.32f), DrinksLicense, Mini: false,
            Columns(4, pockets: 12, reserve: 12)),
        new("vend_snack_mini", "Mini atıştırmalık otomatı", "ATIŞTIRMALIK", StorageKind.VendSnack, Cells: 1, Price: 400_00, Level: 8,
            Height: 1.45f, Depth: 0.56f, Paint: new(0.4f, 0.74f, 0.72f), SnacksLicense, Mini: true,
            Trays((Wide, 3, 6), (Wide, 3, 6), (Wide, 3, 6))),
        new("vend_snack", "Atıştırmalık otomatı", "ATIŞTIRMALIK", StorageKind.VendSnack, Cells: 1, Price: 750_00, Level: 10,
            Height: 1.85f, Depth: 0.62f, Paint: new(0.3f, 0.6f, 0.78f), SnacksLicense, Mini: false,
            Trays((Wide, 3, 6), (Wide, 3, 6), (Wide, 3, 6), (Narrow, 4, 7), (Narrow, 4, 7))),
        new("vend_japan_mini", "Ramune standı", "RAMUNE", StorageKind.VendJapan, Cells: 1, Price: 500_00, Level: 12,
            Height: 1.4f, Depth: 0.56f, Paint: new(0.55f, 0.8f, 0.95f), JapanLicense, Mini: true,
            Columns(3, pockets: 8, reserve: 0)),
        new("vend_japan", "Japon otomatı", "JAPON", StorageKind.VendJapan, Cells: 1, Price: 900_00, Level: 13,
            Height: 1.85f, Depth: 0.62f, Paint: new(0.97f, 0.95f, 0.92f), JapanLicense, Mini: false,
            Trays((Wide, 3, 8), (Wide, 3, 8), (Narrow, 4, 8))),
    ];

    public static IReadOnlyList<VendMachineSpec> Machines => table;

    /// <summary>
    /// A null or unknown id finds nothing, and the two methods below pass that null on, so a caller
    /// may start from a missing unit.
    /// </summary>
    public static VendMachineSpec? Spec(string? unitId) => Array.Find(table, spec => spec.Id == unitId);
    public static VendMachineSpec? Spec(UnitKind? unit) => Spec(unit?.Id);
    public static VendLane? LaneOf(UnitKind? unit, int tray, int index) => Spec(unit)?.Lane(tray, index);

    /// <summary>
    /// A null product and a family not listed here both end up as Bag, so a caller that cares must
    /// test for null itself, as Fits does.
    /// </summary>
    public static VendForm FormOf(ProductDefinition? product) => product?.Look.Family switch
    {
        "can" => VendForm.Can,
        "bottle" => VendForm.Bottle,
        "bar" => VendForm.Bar,
        "box" => VendForm.Box,
        _ => VendForm.Bag,
    };

    /// <summary>
    /// Stricter than CanHold: the product must also be marked as Vended, and a null lane or product
    /// never fits.
    /// </summary>
    public static bool Fits(VendLane? lane, ProductDefinition? product) =>
        lane != null && product is { Vended: true } && lane.Takes(FormOf(product));

    /// <summary>Whether a unit can hold a product; one that is no machine holds everything of its kind.</summary>
    public static bool CanHold(UnitKind? unit, ProductDefinition? product)
    {
        // A null unit has no spec either and therefore counts as holding everything.
        if (Spec(unit) is not { } spec) return true;
        var form = FormOf(product);
        foreach (var lane in spec.Lanes) if (lane.Takes(form)) return true;
        return false;
    }

    public static string? AisleOf(StorageKind kind) => kind switch
    {
        StorageKind.VendDrink => "Otomat İçecekleri",
        StorageKind.VendSnack => "Otomat Atıştırmalıkları",
        StorageKind.VendJapan => "Japon Ürünleri",
        _ => null,
    };

    /// <summary>
    /// A column machine has one tray, number 0, so its labels run A1, A2, A3 and only the index
    /// tells its lanes apart.
    /// </summary>
    static VendLane[] Columns(int count, int pockets, int reserve) =>
        [.. Enumerable.Range(0, count).Select(i => new VendLane(VendLaneKind.Column, 0, i, pockets, reserve, $"A{i + 1}"))];

    // The last tray is "A", as buyers read from the bottom up.
    static VendLane[] Trays(params (VendLaneKind Kind, int Count, int Pockets)[] trays) =>
        [.. trays.SelectMany((tray, row) => Enumerable.Range(0, tray.Count)
            .Select(i => new VendLane(tray.Kind, row, i, tray.Pockets, 0, $"{(char)('A' + trays.Length - 1 - row)}{i + 1}")))];
}
