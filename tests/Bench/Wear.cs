using System.Diagnostics;
using System.Globalization;
using Pennyway.Robot;

/// What a long run costs: the time of its last days beside its first, and its memory beside that of a fresh process that has played a day from the same save.
sealed class Wear
{
    public const string Word = "fresh";

    const int Warm = 8, Span = 5;                                         // days from which and over which times are compared
    const float Slower = 3, Fatter = 1.1f;

    readonly List<double> days = [];
    double before = Processor;

    static double Processor => Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds;

    public void DayDone()
    {
        var now = Processor;
        days.Add(now - before);
        before = now;
    }

    /// What is beyond its limit; the sums go to the console.
    public IEnumerable<string> Check()
    {
        if (days.Count < Warm + 2 * Span) yield break;
        double early = days.Skip(Warm).Take(Span).Average(), late = days.TakeLast(Span).Average();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"a day took {early:0.0} s of the processor, now {late:0.0}"));
        if (late > Slower * early) yield return "days take too long by now";

        var mine = Kept();
        var save = Path.GetTempFileName();
        File.WriteAllText(save, Files.ReadText("save.json") ?? throw new InvalidOperationException("Nothing was saved."));
        var program = Environment.ProcessPath!;
        string[] words = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(Wear).Assembly.Location, Word, save] : [Word, save];
        using var other = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true })!;
        var fresh = double.Parse(other.StandardOutput.ReadToEnd().TrimEnd().Split('\n')[^1], CultureInfo.InvariantCulture);
        File.Delete(save);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{mine:0.0} MB kept, {fresh:0.0} after a fresh start"));
        if (mine > Fatter * fresh) yield return "memory is not given back";
    }

    public static int Run(string save)
    {
        using var host = new HeadlessHost();
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, save: File.ReadAllText(save));
        robot.Begin();
        robot.PlayDay();                                                   // the long run's shop has all its people and wares made too
        Console.WriteLine(Kept().ToString(CultureInfo.InvariantCulture));
        return 0;
    }

    static double Kept() => GC.GetTotalMemory(forceFullCollection: true) / 1024.0 / 1024;
}
