using System.Diagnostics;

/// <summary>`kills 1000`: a shop's books trade and write without a pause, in a process of its own that is killed at any moment;
/// the next one must find the last save, whole.</summary>
static class Kills
{
    public const string Keeper = "keeper";

    const int ShopsAtATime = 6;                                           // shops at a time
    const int LongestLife = 120;                                          // milliseconds after its first word
    const long StartWorth = 1_000_000_000;                                // coins and goods together, whatever is traded
    const int MostBoxes = 400;
    const int FewerBoxes = 200;
    const string TheEnd = ".";                                            // of a line that was said whole

    sealed class DiskHost : Host;

    // Which write of a shop it was, and what the shop was worth then.
    readonly record struct Books(int Write, long Worth)
    {
        public static Books? Saved(string text)
        {
            if (CloudSaveFile.Sections(text) is not { } sections) return null;
            var goods = sections["market"]!["boxes"]!.Sum(box => (long)box["units"]!);
            return new((int)sections["market"]!["servedEver"]!, (long)sections["economy"]!["balances"]!["coin"]! + goods);
        }

        public static Books? Heard(string? line) => line?.Split(' ') is [var write, var worth, TheEnd]
            ? new(Words.Number(write), long.Parse(worth, CultureInfo.InvariantCulture))
            : null;

        public string Said => $"{Write} {Worth} {TheEnd}";
    }

    public static int Count(int times, int seed)
    {
        var root = Directory.CreateTempSubdirectory("kills-").FullName;
        int left = times, wrong = 0, cut = 0;
        Parallel.For(0, ShopsAtATime, new() { MaxDegreeOfParallelism = ShopsAtATime }, lane =>
        {
            var dice = new Random(seed + lane);
            var home = Directory.CreateDirectory(Path.Combine(root, $"{lane}")).FullName;
            while (Interlocked.Decrement(ref left) >= 0)
            {
                var told = LastWords(home, dice);
                if (Directory.GetFiles(home, "*.tmp*").Length > 0) Interlocked.Increment(ref cut);
                var save = Path.Combine(home, JsonSaveService.ActiveFileName);
                var found = Books.Saved(File.ReadAllText(File.Exists(save) ? save : Path.Combine(home, JsonSaveService.BackupFile)));
                if (IsLast(told, found)) continue;
                Interlocked.Increment(ref wrong);
                Console.WriteLine($"told \"{told}\", found \"{found}\"");
            }
        });
        Directory.Delete(root, recursive: true);
        var outcome = wrong == 0 ? "nothing lost" : $"{wrong} times something was lost";
        Console.WriteLine($"{times} kills, {cut} of them in the middle of a write: {outcome}");
        return wrong == 0 && cut > 0 ? 0 : 1;
    }

    // A shop lives for a moment; answers the last save that it told of.
    static Books? LastWords(string home, Random dice)
    {
        var start = Again.Start(Keeper, $"{dice.Next()}");
        start.Environment["PENNYWAY_DATA"] = home;
        (start.RedirectStandardError, start.RedirectStandardInput) = (true, true);
        using var game = Process.Start(start)!;
        game.BeginErrorReadLine();
        var told = Books.Heard(game.StandardOutput.ReadLine());
        Thread.Sleep(dice.Next(LongestLife));
        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line) told = Books.Heard(line) ?? told;
        game.WaitForExit();
        return told;
    }

    // Whether a found save is the last one told of, or the one that was being written just then.
    static bool IsLast(Books? told, Books? found) => found is { Worth: StartWorth } && found.Value.Write - told?.Write is 0 or 1;

    /// <summary>Buys and stores boxes for ever, and says each state once it lies on the disk.</summary>
    public static int Keep(int seed)
    {
        EndWithStarter();
        using var host = new DiskHost();
        Contents.Register();
        var (save, catalog, dice) = (new JsonSaveService(), CatalogBuilder.Build(), new Random(seed));
        var state = new ShopState(save, catalog);
        var coins = save.Get<EconomySave>("economy").balances;
        coins.TryAdd("coin", StartWorth);
        while (true)
        {
            var count = dice.Next(1, 20);
            coins["coin"] -= count;
            state.Add(catalog.Products[dice.Next(catalog.Products.Count)], count);
            if (state.Pile.Count > MostBoxes) SellOff();
            state.Data.servedEver++;
            save.MarkDirty();
            if (dice.Next(2) == 0) save.SaveNow();
            else
            {
                save.SaveSoon();
                save.Flush();
            }
            Console.WriteLine(Books.Saved(save.Text(latest: false)!)!.Value.Said);
        }

        void SellOff()
        {
            while (state.Pile.Count > FewerBoxes)
            {
                state.TryTake(catalog.Product(state.Pile[^1].product));
                coins["coin"]++;
            }
        }
    }

    // Nobody else would kill it.
    static void EndWithStarter() => new Thread(static () =>
    {
        Console.OpenStandardInput().ReadByte();
        Environment.Exit(1);
    }) { IsBackground = true }.Start();
}
