/// <summary>Runs the benchmarks, each on one core unless it wants all of them, and prints name, value, target.</summary>
static class SpeedTable
{
    /// <summary>`names`: only classes whose names contain one of these.
    /// 1 when a count is wrong or a time is far beyond its target; with `strict`, when any line misses.</summary>
    public static int Print(string[] names, bool strict)
    {
        AllCores.StayOnOne();
        var (run, failed) = (0, false);
        foreach (var type in typeof(Benchmark).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract).OrderBy(type => type.Name, StringComparer.Ordinal))
        {
            if (names.Length > 0 && !names.Any(part => type.Name.Contains(part, StringComparison.OrdinalIgnoreCase))) continue;
            try
            {
                var benchmark = (Benchmark)Activator.CreateInstance(type)!;
                if (benchmark.TakesLong && names.Length == 0 && !strict) continue;
                run++;
                foreach (var line in benchmark.Measure())
                {
                    Console.WriteLine(line);
                    failed |= strict ? !line.Holds : line.Fails;
                }
            }
            catch (Exception error)
            {
                Console.WriteLine($"{type.Name,-62} broke: {error}");
                failed = true;
            }
        }
        if (run == 0) Console.WriteLine($"There is no benchmark or command {string.Join(' ', names)}.");
        return failed || run == 0 ? 1 : 0;
    }
}
