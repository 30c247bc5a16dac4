namespace Pennyway;

/// <summary>Who works in the shop, what they cost, and how they get better at it.
/// `tills`: there is a place for a cashier at each.</summary>
public sealed partial class Staff(ShopState state, ShopCatalog catalog, Tills? tills = null)
{
    public event Action<StaffSave>? Hired;
    public event Action<StaffSave>? Fired;
    public event Action<StaffSave>? LeveledUp;
    public event Action<StaffSave, bool>? PauseChanged;

    /// <summary>All who work here, in the order of hiring.</summary>
    public List<StaffSave> Members => state.Data.staff;

    public StaffSave? Of(StaffRole role)
    {
        foreach (var member in Members) if (member.role == role) return member;
        return null;
    }

    public bool Employs(StaffRole role) => Of(role) != null;

    public int Count(StaffRole role)
    {
        var count = 0;
        foreach (var member in Members) if (member.role == role) count++;
        return count;
    }

    // Never 0, not even for a job that is still locked.
    int SlotsNow(StaffRole role) => role switch
    {
        StaffRole.Stocker => Math.Max(1, StaffRoles.Slots(role, state.Data.level)),
        StaffRole.Cashier => Math.Max(1, tills?.All.Count ?? 1),
        _ => 1,
    };

    public bool HasRoomFor(StaffRole role) => Count(role) < SlotsNow(role);

    /// <summary>How many of the same job were hired earlier.</summary>
    public int SlotOf(StaffSave member)
    {
        var before = 0;
        foreach (var other in Members)
        {
            if (other == member) return before;
            if (other.role == member.role) before++;
        }
        return 0;
    }

    public void Hire(StaffSave? candidate)
    {
        if (candidate == null || Members.Contains(candidate)) return;
        if (!StaffRoles.Offered.Contains(candidate.role) || !HasRoomFor(candidate.role)) return;
        candidate.wage = HireWage(candidate);
        state.Data.candidates.Remove(candidate);
        Members.Add(candidate);
        state.MarkDirty();
        Hired?.Invoke(candidate);
    }

    public void Fire(StaffSave? member)
    {
        if (member == null || !Members.Remove(member)) return;
        state.MarkDirty();
        if (More.Drop(member)) state.MarkStaffMore();
        Fired?.Invoke(member);
    }

    /// <summary>Takes a job off the roster that the shop no longer has; answers who had it.</summary>
    public StaffSave? RetireCleaner()
    {
        var retired = Of(StaffRole.Cleaner);
        if (retired != null) Members.Remove(retired);
        if (state.Data.candidates.RemoveAll(candidate => candidate.role == StaffRole.Cleaner) > 0 || retired != null) state.MarkDirty();
        return retired;
    }

    // Wages and breaks ---------------------------------------------------------------------------------------------------

    StaffMoreSave More => state.StaffMore;

    public int Wages => Members.Sum(member => member.wage);

    /// <summary>The wages for a day, in cents; whoever rested the whole day is not paid for it.</summary>
    public int WagesDue(int day)
    {
        var due = 0;
        foreach (var member in Members) if (!PausedAllDay(member, day)) due += member.wage;
        return due;
    }

    public bool CanPause => More.Live;
    public bool IsPaused(StaffSave? member) => More.RowOf(member) is { paused: true };
    public bool PausedAllDay(StaffSave? member, int day) => day > 0 && More.RowOf(member)?.pausedFullDay == day;
    public int PausedAllDayCount(int day) => Members.Count(member => PausedAllDay(member, day));

    public bool SetPaused(StaffSave? member, bool on, bool keepDayMark = false)
    {
        if (member == null || !Members.Contains(member) || !More.Live || IsPaused(member) == on) return false;
        var row = More.Row(member)!;
        row.paused = on;
        if (!on && !keepDayMark) row.pausedFullDay = 0;
        state.MarkStaffMore();
        PauseChanged?.Invoke(member, on);
        return true;
    }

    /// <summary>Notes a whole day off: the break began before the shop opened, and they have done nothing today.</summary>
    public void MarkPausedFullDay(StaffSave? member, int day)
    {
        if (!IsPaused(member) || member!.workedDay == day || PausedAllDay(member, day) || !More.Live) return;
        More.Row(member)!.pausedFullDay = day;
        state.MarkStaffMore();
    }

    /// <summary>Notes that somebody has worked today and is paid for it, whether they rest later or have rested until now.</summary>
    public void NoteWorkday(StaffSave member)
    {
        if (member.workedDay == state.Day) return;
        member.workedDay = state.Day;
        state.MarkDirty();
        if (!PausedAllDay(member, state.Day)) return;
        More.Row(member)!.pausedFullDay = 0;
        state.MarkStaffMore();
        Device.Log($"[Break] {member.Shown} ({StaffRoles.Name(member.role)}) worked on day {state.Day} after being called back: the day's wage is due");
    }

    /// <summary>Clears days off that are over, of people who work again; answers how many there were.</summary>
    public int ClearPastDayMarks(int today)
    {
        if (!More.Live) return 0;
        var cleared = 0;
        foreach (var member in Members)
        {
            if (More.RowOf(member) is not { paused: false } row || row.pausedFullDay == 0 || row.pausedFullDay >= today) continue;
            row.pausedFullDay = 0;
            cleared++;
        }
        if (cleared > 0) state.MarkStaffMore();
        return cleared;
    }

    // Learning -----------------------------------------------------------------------------------------------------------

    static int SkillSum(StaffSave member) => member.speed + member.care + member.smile;

    static int RoomToLearn(StaffSave member) => 3 * StaffRoles.MostSkill - SkillSum(member);

    public static bool KnowsAll(StaffSave member) => RoomToLearn(member) == 0;

    /// <summary>How many training points still find a skill to go into.</summary>
    public static int Spendable(StaffSave? member) => member == null ? 0 : Math.Clamp(member.points, 0, RoomToLearn(member));

    /// <summary>Adds experience; whoever learns something has worked.</summary>
    public void AddXp(StaffSave? member, int xp)
    {
        if (member == null || xp <= 0) return;
        NoteWorkday(member);
        member.xp += xp;
        while (member.xp >= StaffRoles.XpToNext(member.level))
        {
            member.xp -= StaffRoles.XpToNext(member.level);
            member.level++;
            if (member.points < RoomToLearn(member)) member.points++;
            member.wage += StaffRoles.RaiseEachLevel(member.role);
            LeveledUp?.Invoke(member);
        }
        state.MarkDirty();
    }

    static ref int Skill(StaffSave member, int skill)
    {
        if (skill == 0) return ref member.speed;
        if (skill == 1) return ref member.care;
        return ref member.smile;
    }

    /// <summary>Raises a skill by a training point: 0 speed, 1 care, 2 smile. False: it can't be raised.</summary>
    public bool Raise(StaffSave? member, int skill)
    {
        if (member is not { points: > 0 }) return false;
        ref var value = ref Skill(member, skill);
        if (value >= StaffRoles.MostSkill) return false;
        value++;
        member.points--;
        state.MarkDirty();
        return true;
    }
}
