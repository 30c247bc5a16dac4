namespace Pennyway;

/// <summary>Which routines are due, done and skipped.</summary>
public sealed class RoutinesSave
{
    const int MostIds = 64;

    public int version = 1;
    public int morningDay;
    public List<int> morning = [];
    public int eveningDay;
    public List<int> evening = [];
    /// <summary>The day to which `done`, `skipped` and `earnedToday` belong.</summary>
    public int stateDay;
    public List<int> done = [];
    public List<int> skipped = [];
    public List<int> lastMorning = [];
    public List<int> lastEvening = [];
    /// <summary>How often each routine was done, by its id.</summary>
    public List<int> counts = [];
    public int total;
    public bool shutterDown;
    public string boxProduct = "";
    public int boxUnits;
    public int earnedToday;                                               // cents
    public int firstDay;

    public int Count(int id) => id >= 0 && id < counts.Count ? counts[id] : 0;

    public void Bump(int id)
    {
        if (id is < 0 or > MostIds) return;
        while (counts.Count <= id) counts.Add(0);
        counts[id]++;
        total++;
    }

    public void Heal()
    {
        morning ??= [];
        evening ??= [];
        done ??= [];
        skipped ??= [];
        lastMorning ??= [];
        lastEvening ??= [];
        counts ??= [];
        boxProduct ??= "";
    }
}
