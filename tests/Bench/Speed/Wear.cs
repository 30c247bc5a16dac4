using System.Diagnostics;

/// <summary>What a long run costs: the evenings' questions, the time of its last days and its memory,
/// beside those of a fresh process that plays the same last days.</summary>
sealed class Wear
{
    public const string Word = "fresh";

    const int FewestDays = 18;                                            // days until anything can be said
    const int LastDays = 3;                                               // days that count
    const int DaysBeforeQuestions = 10;                                   // days until the questions count
    const double MostSlower = 1.5;                                        // times as long as after a fresh start
    const double MostMemory = 1.1;                                        // times the memory after a fresh start
    const double Questions = 0.2;                                         // of a day

    readonly List<double> days = [];
    readonly Queue<string> mornings = [];                                 // the saves that the last days began with
    double before = Processor, asked;

    static double Processor => Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds;

    public void DayDone()
    {
        var now = Processor;
        days.Add(now - before);
        before = now;
        mornings.Enqueue(Files.ReadText("save.json") ?? throw new InvalidOperationException("Nothing was saved."));
        if (mornings.Count > LastDays + 1) mornings.Dequeue();
    }

    /// <summary>Whether everything in the shop can be true takes its time too.</summary>
    public List<string> Ask(DayLedger ledger)
    {
        var from = Processor;
        var wrong = ledger.Check();
        asked += Processor - from;
        return wrong;
    }

    /// <summary>What is beyond its limit; the sums go to the console.</summary>
    public IEnumerable<string> Check()
    {
        if (days.Count < DaysBeforeQuestions) yield break;
        var share = asked / (days.Sum() - asked);
        Console.WriteLine($"the evenings' questions make the days {100 * share:0.0} % longer");
        if (share > Questions) yield return "the questions take too long";
        if (days.Count < FewestDays) yield break;
        var save = Path.GetTempFileName();
        File.WriteAllText(save, mornings.Peek());
        var (seconds, kept) = (days.TakeLast(LastDays).Average(), Kept());
        var fresh = Array.ConvertAll(Again.Tell(Again.Start(Word, save)).Split(' '),
            word => double.Parse(word, CultureInfo.InvariantCulture));
        File.Delete(save);
        Console.WriteLine($"a day takes {seconds:0.0} s of the processor, {fresh[0]:0.0} after a fresh start; {kept:0.0} MB kept, {fresh[1]:0.0} after a fresh start");
        if (seconds > MostSlower * fresh[0]) yield return "days take too long by now";
        if (kept > MostMemory * fresh[1]) yield return "memory is not given back";
    }

    public static int Run(string save)
    {
        using var host = new HeadlessHost();
        var robot = new ShopRobot(new Hands(host), save: File.ReadAllText(save));
        robot.Begin();
        var wear = new Wear();
        for (var day = 0; day < LastDays; day++)
        {
            robot.PlayDay();
            wear.DayDone();
        }
        host.Faults.Clear();                                              // the long run tells its own
        Console.WriteLine($"{wear.days[^1]} {wear.Kept()}");
        return 0;
    }

    double Kept()
    {
        mornings.Clear();
        return GC.GetTotalMemory(forceFullCollection: true) / 1024.0 / 1024;
    }
}
