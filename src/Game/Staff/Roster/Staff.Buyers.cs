namespace Pennyway;

// The stock clerk's budget, and whether the manager orders without being asked.
partial class Staff
{
    const int UsualBudget = 20000;                                        // cents a day
    static readonly int[] budgets = [5000, 10000, 20000, 40000, 80000, 150000, 300000];           // cents a day

    bool ClerkToday => state.Data.clerkDay == state.Day;

    public int ClerkSpentToday => ClerkToday ? state.Data.clerkSpent : 0;
    public int ClerkBoxesToday => ClerkToday ? state.Data.clerkBoxes : 0;

    public int ClerkBudget
    {
        get => state.Data.clerkCap < 1 ? UsualBudget : state.Data.clerkCap;
        set
        {
            state.Data.clerkCap = Math.Max(value, budgets[0]);
            state.MarkDirty();
        }
    }

    /// <summary>The next step of the budget up or down; an odd one first falls to the step below it.</summary>
    public int ClerkBudgetStep(int way)
    {
        var at = Math.Max(0, Array.FindLastIndex(budgets, step => step <= ClerkBudget));
        return way < 0 && budgets[at] < ClerkBudget ? budgets[at] : budgets[Math.Clamp(at + Math.Sign(way), 0, budgets.Length - 1)];
    }

    public void ClerkSpent(int cents, int boxes)
    {
        var data = state.Data;
        if (!ClerkToday) (data.clerkDay, data.clerkSpent, data.clerkBoxes) = (state.Day, 0, 0);
        data.clerkSpent += Math.Max(cents, 0);
        data.clerkBoxes += Math.Max(boxes, 0);
        state.MarkDirty();
    }

    public bool AutoOrder
    {
        get => state.Data.managerAuto;
        set
        {
            state.Data.managerAuto = value;
            state.MarkDirty();
        }
    }

    /// <summary>Whether somebody of that job isn't on a break. May be asked in every frame.</summary>
    public bool Works(StaffRole role)
    {
        foreach (var member in Members) if (member.role == role && !IsPaused(member)) return true;
        return false;
    }

    /// <summary>The first of that job who isn't on a break.</summary>
    public StaffSave? OfActive(StaffRole role) => Members.Find(member => member.role == role && !IsPaused(member));
}
