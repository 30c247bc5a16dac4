namespace Pennyway;

/// <summary>Quick scans in a row are a run, and runs are praised.</summary>
public sealed class ScanStreak(Checkout till)
{
    const float RunsOnWithin = 1.1f;                                      // seconds from scan to scan within a run
    const int ShownFromForTask = 2;                                       // scans in a row, while a task asks for a run
    const int ShownFrom = 3;                                              // scans until it shows
    const int PaysFrom = 5;                                               // scans until it pays

    static readonly string[] praises = ["Harika!", "Maşallah!", "Şimşek gibisin!"];

    int run;
    bool shown;
    float lastScan = -10;

    /// <summary>How many quick scans there were before the last one.</summary>
    public int Combo { get; private set; }

    /// <summary>Raised when a run of scans has ended, with the number of scans and the place.</summary>
    public event Action<int, Vector3>? Ended;

    // The shop whose display shows the run: the player works here.
    ShopDirector? Watching => till.Active ? till.Shop : null;

    /// <summary>Counts an item that was taken off the belt.</summary>
    public void CountTaken()
    {
        Combo = Time.Now - lastScan < RunsOnWithin ? Combo + 1 : 0;
        lastScan = Time.Now;
    }

    public void Count()
    {
        run = Combo + 1;
        var asked = Watching?.Quests.Asking(Deeds.ScanRun) != null;
        if (run < (asked ? ShownFromForTask : ShownFrom) || till.AutoServe || !till.Counter.Scanner.Alive) return;
        shown = true;
        Watching?.Hud.Combo.ShowRun(run, asked && run < PaysFrom ? PaysFrom : 0);
    }

    public void Praise()
    {
        if (Combo == 0) return;
        if (Combo % 5 == 4 && !till.AutoServe)
        {
            var word = praises[Math.Min(Combo / 5, praises.Length - 1)];
            if (Watching is { } shop) Unfailing.Do(till, () => shop.Hud.Combo.ShowPraise(Tr.Get(word)));
            till.Haptics?.Play(HapticType.Success);
        }
        if (Combo < 2 || !till.Counter.Scanner.Alive) return;
        var over = till.Counter.Scanner.Position + new Vector3(0, 0.08f, 0);
        WorldFx.Twinkle(over, Combo % 2 == 1 ? WorldFx.Cream : WorldFx.Mint, Math.Min(Combo / 2 + 1, 4), 0.45f);
    }

    public void Step()
    {
        if (run == 0 || Time.Now - lastScan <= RunsOnWithin) return;
        var length = run;
        run = 0;
        if (shown)
        {
            shown = false;
            till.Shop?.Hud.Combo.ShowRun(0);                              // also if the player has just left the till
        }
        if (length < PaysFrom || till.AutoServe || !till.Counter.Scanner.Alive) return;
        Ended?.Invoke(length, till.Counter.Scanner.Position + new Vector3(0, 0.4f, 0));
    }
}
