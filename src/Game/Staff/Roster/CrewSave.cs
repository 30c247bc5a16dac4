using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pennyway;

/// <summary>The janitors and guards, and today's spills.</summary>
public sealed class CrewSave
{
    public const float QuickWipe = 30;                                    // seconds

    public List<StaffSave> members = [];
    public List<StaffSave> candidates = [];
    public int candidatesDay;
    public int spillDay;
    public int spillsFell;
    public int spillsQuick;
    public int cleanDay;

    [JsonIgnore] public ShopSave? shopSave;

    public static bool IsKeptHere(StaffRole role) => role is StaffRole.Janitor or StaffRole.Guard;

    public static bool Holds(List<StaffSave> list, StaffSave row) =>
        list.Exists(other => other != null && other.role == row.role && other.name == row.name && other.look == row.look);

    [OnSerializing]
    void Gather(StreamingContext context)
    {
        if (shopSave == null) return;
        members = shopSave.staff.FindAll(row => row != null && IsKeptHere(row.role));
        candidates = shopSave.candidates.FindAll(row => row != null && IsKeptHere(row.role));
        candidatesDay = shopSave.candidatesDay;
    }
}

/// <summary>Leaves janitors and guards out of the main record: they live in the crew's section while that one can be written.</summary>
public sealed class CrewRowsFilter : RowsFilter<StaffSave>
{
    protected override bool LeftOut(List<StaffSave> rows, StaffSave row) => row.apart;
}
