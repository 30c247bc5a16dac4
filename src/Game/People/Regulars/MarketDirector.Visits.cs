namespace Pennyway;

/// Which of the shop's friends come today, and when.
partial class MarketDirector
{
    const float FirstVisit = 0.06f, LastVisit = 0.65f;                    // shares of the day

    partial void PlanRegulars()
    {
        visits.Clear();
        Regulars.PlanDay(State.Day, Progress.Level, planned);
        foreach (var regular in planned) visits.Add((regular, Dice.Free.Range(FirstVisit, LastVisit)));
        visits.Sort(static (one, other) => one.At.CompareTo(other.At));
    }
}
