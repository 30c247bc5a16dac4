using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pennyway;

/// <summary>Breaks and outfits of the staff. Rows are tied to the staff's own records once, when the section is read.</summary>
public sealed class StaffMoreSave
{
    public int version = 1;
    public List<StaffMoreRow> rows = [];
    /// <summary>Unused, but older versions still read their own value.</summary>
    public int roomLevel;

    [JsonIgnore] public ShopSave? shopSave;
    [JsonIgnore] public bool live;
    readonly Dictionary<StaffSave, StaffMoreRow> byMember = new(ReferenceEqualityComparer.Instance);
    readonly List<StaffMoreRow> passThrough = [];                         // of a later version, written back as read
    bool gatherFault;

    public bool Live => live;
    public int PassThrough => passThrough.Count;

    public StaffMoreRow? RowOf(StaffSave? member) => member == null ? null : byMember.GetValueOrDefault(member);

    /// <summary>The member's row, made when missing.</summary>
    public StaffMoreRow? Row(StaffSave? member)
    {
        if (member == null) return null;
        if (byMember.TryGetValue(member, out var row)) return row;
        return byMember[member] = new() { role = (int)member.role, name = member.name, look = member.look };
    }

    /// <summary>Drops a member who leaves; true when something was lost with them.</summary>
    public bool Drop(StaffSave? member) => member != null && byMember.Remove(member, out var row) && row.Holds();

    public IEnumerable<(StaffSave Member, StaffMoreRow Row)> Members() => byMember.Select(pair => (pair.Key, pair.Value));

    /// <summary>Ties the rows to the staff. A row whose name no longer exists finds its member by role and look,
    /// when the name would have been replaced for that face.</summary>
    public int Bind(ShopSave record, Func<int, bool>? womanLook, out int renamed)
    {
        (shopSave, renamed) = (record, 0);
        var staff = record.staff;
        byMember.Clear();
        passThrough.Clear();
        rows ??= [];

        var waiting = new List<StaffMoreRow>();
        foreach (var row in rows)
        {
            if (row == null) continue;
            if (!Enum.IsDefined((StaffRole)row.role)) passThrough.Add(row);
            else if (Match(staff, row) is { } member) byMember[member] = row;
            else waiting.Add(row);
        }

        foreach (var row in waiting)
        {
            if (Refitted(staff, row, womanLook) is { } member)
            {
                byMember[member] = row;
                renamed++;
            }
            else if (CrewSave.IsKeptHere((StaffRole)row.role) && !record.crewApart) passThrough.Add(row);
        }
        return byMember.Count;
    }

    StaffSave? Match(List<StaffSave> staff, StaffMoreRow row) => staff.Find(member => Fits(member, row) && member.name == row.name);

    StaffSave? Refitted(List<StaffSave> staff, StaffMoreRow row, Func<int, bool>? womanLook)
    {
        if (womanLook == null || PeopleNames.Fitting(row.name, womanLook(row.look), null) == null) return null;
        return staff.Find(member => Fits(member, row) && member.name != row.name && string.IsNullOrEmpty(member.nick));
    }

    bool Fits(StaffSave? member, StaffMoreRow row) =>
        member != null && (int)member.role == row.role && member.look == row.look && !byMember.ContainsKey(member);

    [OnSerializing]
    void Gather(StreamingContext context)
    {
        if (!live || shopSave == null) return;
        try
        {
            var gathered = new List<StaffMoreRow>();
            foreach (var member in shopSave.staff)
            {
                if (RowOf(member) is not { } row || !row.Holds()) continue;
                (row.role, row.name, row.look) = ((int)member.role, member.name, member.look);
                gathered.Add(row);
            }
            gathered.AddRange(passThrough);
            rows = gathered;
        }
        catch (Exception fault)
        {
            if (gatherFault) return;
            gatherFault = true;
            Device.Log($"[StaffMore] The staff's rows could not be gathered for the save (last rows kept): {fault.Message}", fault);
        }
    }
}

/// <summary>A break or an outfit of one member of staff, who is known by role, name and look.</summary>
public sealed class StaffMoreRow
{
    public int role;
    public string? name;
    public int look;
    public bool paused;
    /// <summary>The shop day that the member has off all day; 0: none.</summary>
    public int pausedFullDay;
    public OutfitSave? outfit;

    public bool Holds() => paused || pausedFullDay != 0 || outfit != null;
}
