using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pennyway;

/// <summary>The placed units of kinds that older versions do not know.</summary>
public sealed class UnitMoreSave
{
    static readonly HashSet<string> keptIds =
    [
        "freezer_wide", "freezer_big", "drinks_big", "bread_wide", "vend_drink_mini", "vend_drink", "vend_drink_big", "vend_snack_mini", "vend_snack", "vend_snack_big",
        "vend_japan_mini", "vend_japan", "vend_japan_big", "cafe_bistro", "cafe_table4", "cafe_sofa", "cart_corral",
    ];

    public int version = 1;
    public List<UnitSave> rows = [];

    [JsonIgnore] public ShopSave? shopSave;
    /// <summary>Whether this run has read the section; else the main record keeps every row.</summary>
    [JsonIgnore] public bool live;
    /// <summary>The rows of a later version, written back as they were read.</summary>
    [JsonIgnore] public List<UnitSave> passThrough = [];

    public static bool Kept(string? id) => id != null && keptIds.Contains(id);

    public static bool Holds(List<UnitSave> list, UnitSave row) =>
        list.Exists(other => other != null && other.fixture == row.fixture && other.floor == row.floor && other.cell == row.cell);

    [OnSerializing]
    void Gather(StreamingContext context)
    {
        if (shopSave == null || !live) return;
        shopSave.writing?.Invoke();
        rows = [.. shopSave.fixtures.Where(row => row != null && Kept(row.fixture)), .. passThrough.Where(row => row != null)];
    }
}

/// <summary>The placed units as the main record keeps them. While the newer kinds have a section of their own they are left out here,
/// so that older versions still read the rest.</summary>
public sealed class UnitRows(List<UnitSave> rows, bool newerApart) : List<UnitSave>(rows)
{
    public bool NewerApart => newerApart;
}

public sealed class UnitRowsFilter : RowsFilter<UnitSave>
{
    protected override bool LeftOut(List<UnitSave> rows, UnitSave row) =>
        rows is UnitRows { NewerApart: true } && UnitMoreSave.Kept(row.fixture);
}
