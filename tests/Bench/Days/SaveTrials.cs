using System.Diagnostics;
using Newtonsoft.Json.Linq;

/// `kills 1000`: a shop's books trade and write without a pause, in a process of its own that is killed at any moment;
/// the next one must find the last save, whole.
/// `damaged 20000`: saves of a new and of a grown shop are hurt in every way a disk or a hand can, and read again.
/// Nothing that the file or its backup still holds whole may be lost, nor the old file itself,
/// and neither money nor goods may come out of it.
static class SaveTrials
{
    public const string Keeper = "keeper";

    const int Lanes = 6;
    const int LongestLife = 120;                                          // milliseconds after its first word
    const int Told = 20;
    const string Save = JsonSaveService.ActiveFileName;
    const string Backup = JsonSaveService.BackupFile;

    sealed class DiskHost : Host;

    // Kills ------------------------------------------------------------------------------------------------------------

    public static int Kill(int times, int seed)
    {
        var root = Directory.CreateTempSubdirectory("kills-").FullName;
        int left = times, wrong = 0, cut = 0;
        Parallel.For(0, Lanes, new() { MaxDegreeOfParallelism = Lanes }, lane =>
        {
            var dice = new Random(seed + lane);
            var folder = Directory.CreateDirectory(Path.Combine(root, $"{lane}")).FullName;
            while (Interlocked.Decrement(ref left) >= 0)
            {
                var start = Again.Start(Keeper, $"{dice.Next()}");
                start.Environment["XDG_DATA_HOME"] = folder;
                (start.RedirectStandardError, start.RedirectStandardInput) = (true, true);
                using var game = Process.Start(start)!;
                game.BeginErrorReadLine();
                var said = game.StandardOutput.ReadLine();
                Thread.Sleep(dice.Next(LongestLife));
                game.Kill();
                while (game.StandardOutput.ReadLine() is { } line) if (line.EndsWith('.')) said = line;
                game.WaitForExit();
                if (Directory.GetFiles(Path.Combine(folder, "Pennyway"), "*.tmp*").Length > 0) Interlocked.Increment(ref cut);
                // The one that was being written may have come first.
                var (found, promised) = (Sum(File.ReadAllText(Path.Combine(folder, "Pennyway", Save))), said?.Split(' '));
                if (promised is [var write, var sum, ..] && found.Split(' ') is [var foundWrite, var foundSum, var kept] && foundSum == kept
                    && int.Parse(foundWrite, CultureInfo.InvariantCulture) - int.Parse(write, CultureInfo.InvariantCulture) is 0 or 1 && (foundWrite != write || foundSum == sum)) continue;
                Interlocked.Increment(ref wrong);
                Console.WriteLine($"told \"{said}\", found \"{found}\"");
            }
        });
        Directory.Delete(root, recursive: true);
        Console.WriteLine($"{times} kills, {cut} of them in the middle of a write: {(wrong == 0 ? "nothing lost" : $"{wrong} times something was lost")}");
        return wrong == 0 && cut > 0 ? 0 : 1;
    }

    /// Buys and stores cartons for ever, and says each state once it lies on the disk: which write it was, and what the shop is worth.
    /// It ends with whoever started it, too: nobody else would kill it.
    public static int Keep(int seed)
    {
        new Thread(static () =>
        {
            Console.OpenStandardInput().ReadByte();
            Environment.Exit(1);
        }) { IsBackground = true }.Start();
        using var host = new DiskHost();
        Contents.Register();
        var (save, catalog, dice) = (new JsonSaveService(), CatalogBuilder.Build(), new Random(seed));
        var state = new MarketState(save, catalog);
        var purse = save.Get<EconomySave>("economy");
        purse.balances.TryAdd("coin", 1_000_000_000);
        while (true)
        {
            var product = catalog.Products[dice.Next(catalog.Products.Count)];
            var units = dice.Next(1, 20);
            purse.balances["coin"] -= units;
            state.Add(product, units);
            if (state.Pile.Count > 400) while (state.Pile.Count > 200) (purse.balances["coin"], _) = (purse.balances["coin"] + 1, state.TryTake(catalog.Product(state.Pile[^1].product)));
            state.Data.servedEver++;
            save.MarkDirty();
            if (dice.Next(2) == 0) save.SaveNow();
            else
            {
                save.SaveSoon();
                save.Flush();
            }
            Console.WriteLine(Sum(save.Text(latest: false)!) + " .");
        }
    }

    /// Which write it is, money and goods together, and what they must be.
    static string Sum(string text)
    {
        if (CloudSaveFile.Sections(text) is not { } sections) return "nothing whole";
        var goods = sections["market"]!["boxes"]!.Sum(box => (long)box["units"]!);
        return $"{sections["market"]!["servedEver"]} {(long)sections["economy"]!["balances"]!["coin"]! + goods} 1000000000";
    }

    // Damage -----------------------------------------------------------------------------------------------------------

    static readonly (string Name, Func<Random, byte[], byte[]> Do)[] hurts =
    [
        ("cut", static (dice, file) => file[..dice.Next(file.Length)]),
        ("zeros", static (dice, file) => Span(dice, file, static part => part.Clear())),
        ("noise", static (dice, file) => Span(dice, file, dice.NextBytes)),
        ("one byte", static (dice, file) => Part(dice, file, 1, part => part[0] = (byte)dice.Next(256))),
        ("hole", static (dice, file) => Piece(dice, file) is var (at, length) ? [.. file[..at], .. file[(at + length)..]] : file),
        ("twice", static (dice, file) => Piece(dice, file) is var (at, length) ? [.. file[..(at + length)], .. file[at..]] : file),
        ("moved", static (dice, file) => Piece(dice, file) is var (at, length) && dice.Next(file.Length) is var to ? Part(dice, file, 0, _ => { }) is var copy && Copied(copy, at, length, to) ? copy : file : file),
        ("number", static (dice, file) => Number(dice, file)),
        ("empty", static (_, _) => []),
    ];

    static (int At, int Length) Piece(Random dice, byte[] file) => dice.Next(file.Length) is var at ? (at, Math.Min(file.Length - at, 1 << dice.Next(14))) : default;

    static byte[] Span(Random dice, byte[] file, SpanAction hurt) => Part(dice, file, 1 << dice.Next(14), hurt);

    delegate void SpanAction(Span<byte> part);

    static byte[] Part(Random dice, byte[] file, int length, SpanAction hurt)
    {
        var copy = (byte[])file.Clone();
        var at = dice.Next(copy.Length);
        hurt(copy.AsSpan(at, Math.Min(length, copy.Length - at)));
        return copy;
    }

    static bool Copied(byte[] file, int at, int length, int to)
    {
        length = Math.Min(length, file.Length - to);
        file.AsSpan(at, length).ToArray().CopyTo(file, to);
        return true;
    }

    /// One number becomes what no shop could have.
    static byte[] Number(Random dice, byte[] file)
    {
        string[] odd = ["2147483647", "-2147483648", "99999999999999999999", "1e300", "-1", "null", "\"NaN\"", "[]", "{}"];
        var at = dice.Next(file.Length);
        while (at < file.Length && !(file[at - 1] == ':' && char.IsAsciiDigit((char)file[at]))) at++;
        var end = at;
        while (end < file.Length && char.IsAsciiDigit((char)file[end])) end++;
        return [.. file[..at], .. System.Text.Encoding.ASCII.GetBytes(odd[dice.Next(odd.Length)]), .. file[end..]];
    }

    public static int Damage(int times, int seed)
    {
        var (whole, older) = Saves(seed);
        var tally = new SortedDictionary<string, int>(StringComparer.Ordinal);
        var (dice, wrong) = (new Random(seed), 0);
        using var host = new HeadlessHost(seed);
        Contents.Register();
        var catalog = CatalogBuilder.Build();
        var clock = Stopwatch.StartNew();
        for (var time = 0; time < times; time++)
        {
            var shop = dice.Next(whole.Length);
            var (name, hurt) = hurts[dice.Next(hurts.Length)];
            var backup = dice.Next(3);                                    // whole, none, hurt as well
            var file = hurt(dice, whole[shop]);
            var spare = backup switch { 0 => older[shop], 1 => null, _ => hurt(dice, older[shop]) };
            Device.Logged = null;
            var trial = new Trial(catalog, file, spare, whole[shop], older[shop]);
            var faults = trial.Read();
            tally[trial.Outcome] = tally.GetValueOrDefault(trial.Outcome) + 1;
            if (faults.Count == 0) continue;
            if (wrong++ < Told) Console.WriteLine($"{time}: shop {shop}, {name}, backup {(backup == 0 ? "whole" : backup == 1 ? "none" : "hurt too")}, {trial.Outcome}: {string.Join("; ", faults)}");
        }
        host.Faults.Clear();
        foreach (var (outcome, count) in tally) Console.WriteLine($"{count,7} {outcome}");
        Console.WriteLine($"{times} damaged saves in {clock.Elapsed.TotalSeconds:0} s: {(wrong == 0 ? "nothing lost, nothing made" : $"{wrong} wrong")}");
        return wrong == 0 ? 0 : 1;
    }

    /// Of a first day and of a grown shop, with the backup that each has.
    static (byte[][] Whole, byte[][] Older) Saves(int seed)
    {
        List<byte[]> whole = [], older = [];
        foreach (var grown in (GrownShop?[])[null, new GrownShop { Floors = 4 }])
        {
            using var host = new HeadlessHost(seed, 1280, 720);
            var robot = new ShopRobot(new Hands(host), grown);
            robot.Begin();
            robot.PlayDay();
            GameLifetimeScope.Current!.Resolve<ISaveService>()!.SaveNow();
            whole.Add(Files.Read(Save)!);
            older.Add(Files.Read(Backup)!);
            host.Faults.Clear();
        }
        return ([.. whole], [.. older]);
    }

    sealed class Trial(MarketCatalog catalog, byte[] file, byte[]? spare, byte[] whole, byte[] older)
    {
        public string Outcome { get; private set; } = "";

        public List<string> Read()
        {
            foreach (var old in Files.In("")) Files.Delete(old);
            Files.Write(Save, file);
            if (spare != null) Files.Write(Backup, spare);
            List<string> faults = [];
            try
            {
                using (var save = new JsonSaveService()) Check(save, faults);
                Kept(faults);
            }
            catch (Exception error) { faults.Add(error.ToString()); }
            return faults;
        }

        void Check(JsonSaveService save, List<string> faults)
        {
            var state = new MarketState(save, catalog);
            var (goods, money) = (Goods(state), Money(save));             // the shop looks over its purse when it is first asked for goods
            Outcome = save.Trouble.ToString();
            save.MarkDirty();
            save.SaveNow();
            save.SaveNow();

            var (most, mostGoods) = (Math.Max(Money(whole), Money(older)), Math.Max(Units(whole), Units(older)));
            if (money > Math.Max(most, Settings.StartMoney) && money > Math.Max(Money(file), Money(spare))) faults.Add($"{money} in the purse in place of {most}");
            if (goods > Math.Max(mostGoods, Units(file)) + SaveHealer.MostOnShelf) faults.Add($"{goods} units in place of {mostGoods}");
            Lost(save, faults);
        }

        /// Sections that stand whole in the file, or in a backup that is whole itself, must have come through.
        void Lost(JsonSaveService save, List<string> faults)
        {
            if (save.Trouble is SaveTrouble.None or SaveTrouble.OtherVersion) return;
            if (spare == older)
            {
                if (save.Trouble != SaveTrouble.Recovered) faults.Add("the whole backup was not taken");
                return;
            }
            if (save.Trouble == SaveTrouble.Recovered) return;
            string text = Latin(whole), hurt = Latin(file);
            int wound = 0, after = 0;                                     // letters that are as they were before and behind it
            while (wound < Math.Min(text.Length, hurt.Length) && text[wound] == hurt[wound]) wound++;
            while (after < Math.Min(text.Length, hurt.Length) - wound && text[^(after + 1)] == hurt[^(after + 1)]) after++;
            foreach (var (key, section) in SaveDocument.Read(text, out _, out _))
                if (text.IndexOf($"\"{key}\":{section}", StringComparison.Ordinal) is var at
                    && (at + key.Length + section.Length + 4 <= wound || at > text.Length - after) && !save.Has(key))
                    faults.Add($"{key} was lost");
        }

        static string Latin(byte[] bytes) => System.Text.Encoding.Latin1.GetString(bytes);

        void Kept(List<string> faults)
        {
            if (Outcome is nameof(SaveTrouble.None) or nameof(SaveTrouble.OtherVersion)) return;
            if (!Files.In("").Any(name => Files.Read(name).AsSpan().SequenceEqual(file))) faults.Add("the old file is gone");
        }

        static long Money(JsonSaveService save) => save.Get<EconomySave>("economy").balances.GetValueOrDefault("coin");
        static long Money(byte[]? save) => CloudSaveFile.Sections(save)?["economy"]?["balances"]?["coin"] is JValue { Value: long coins } ? coins : 0;

        static long Goods(MarketState state) => state.Data.boxes.Sum(box => (long)box.units) + (state.Held?.units ?? 0) + state.Data.fixtures.Concat(state.Stored.units).SelectMany(unit => unit.sections).Where(section => section.product != null).Sum(section => Math.Min((long)section.count, SaveHealer.MostOnShelf));      // what is beyond finds no place on its shelf

        /// As far as the file says it in so many rows: a copied row can't be told from a real one.
        static long Units(byte[] save)
        {
            if (CloudSaveFile.Sections(save) is not { } sections || sections["market"] is not JObject market) return 0;
            JToken?[] units = [market["fixtures"], sections[MarketState.UnitsMoreKey]?["rows"], sections[MarketState.StoredKey]?["units"]];
            var shelves = units.OfType<JArray>().SelectMany(static rows => rows.OfType<JObject>()).SelectMany(static unit => unit["sections"] as JArray ?? []);
            return Sum(market["boxes"], "units") + Sum(new JArray(shelves), "count") + Sum(new JArray(market["held"] ?? new JObject()), "units");
        }

        static long Sum(JToken? rows, string field) =>
            rows is not JArray all ? 0 : all.OfType<JObject>().Sum(row => row[field] is JValue { Value: long count } ? Math.Clamp(count, 0, SaveHealer.MostOnShelf) : 0);
    }
}
