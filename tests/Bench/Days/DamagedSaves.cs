/*
 * Tries how the game reads saves that were damaged at random. `Saves` plays a day in a new and in
 * a grown shop and keeps the file and backup of each as bytes. For each trial `Read` hurts copies
 * of them and hands them to a `Trial`, which writes them as the game's own files, lets the game
 * load and save, and compares the outcome with the undamaged bytes. One `Random` makes the choices
 * in turn, so a draw added anywhere changes the trials that follow.
 */
using System.Diagnostics;
using System.Text;
using Newtonsoft.Json.Linq;

/// <summary>`damaged 20000`: saves of a new and of a grown shop are hurt in every way a disk or a hand can, and read again.
/// Nothing that the file or its backup still holds whole may be lost, nor the old file itself,
/// and neither money nor goods may come out of it.</summary>
static class DamagedSaves
{
    const int MostTold = 20;                                              // faults

    /// <summary>
    /// `Read` casts a number from 0 to 2 to this, so a further value needs a wider throw there.
    /// </summary>
    enum Backup { Whole, Missing, Hurt }

    /// <summary>
    /// Each of these returns a new array and leaves its input alone; the undamaged bytes serve
    /// again in later trials and as the measure of this one.
    /// </summary>
    static readonly (string Name, Func<Random, byte[], byte[]> Do)[] hurts =
    [
        ("cut", static (dice, file) => file[..dice.Next(file.Length)]), ("zeros", Zeros), ("noise", Noise), ("one byte", OneByte),
        ("hole", Hole), ("twice", Twice), ("moved", Moved), ("number", OddNumber), ("empty", static (_, _) => []),
    ];

    public static int Read(int times, int seed)
    {
        // Played before the host below is made, since each shop opens and closes a host of its
        // own.
        var shops = Saves(seed);
        var tally = new SortedDictionary<string, int>(StringComparer.Ordinal);
        var (dice, wrong) = (new Random(seed), 0);
        using var host = new HeadlessHost(seed);
        Contents.Register();
        var catalog = CatalogBuilder.Build();
        var clock = Stopwatch.StartNew();
        for (var time = 0; time < times; time++)
        {
            var shop = dice.Next(shops.Length);
            var (whole, older) = shops[shop];
            var (name, hurt) = hurts[dice.Next(hurts.Length)];
            var backup = (Backup)dice.Next(3);
            var file = hurt(dice, whole);
            // A whole backup is the very array `older`, not a copy; `Lost` recognises it by that
            // reference.
            var spare = backup switch { Backup.Whole => older, Backup.Missing => null, _ => hurt(dice, older) };
            Device.Logged = null;
            var trial = new Trial(catalog, file, spare, whole, older);
            var faults = trial.Read();
            tally[trial.Outcome] = tally.GetValueOrDefault(trial.Outcome) + 1;
            // `wrong` goes up only for a trial with faults, and is compared before it does: the
            // first 20 are printed, later ones only counted.
            if (faults.Count > 0 && wrong++ < MostTold)
                Console.WriteLine($"{time}: shop {shop}, {name}, backup {backup}, {trial.Outcome}: {string.Join("; ", faults)}");
        }
        host.Faults.Clear();
        foreach (var (outcome, count) in tally) Console.WriteLine($"{count,7} {outcome}");
        var verdict = wrong == 0 ? "nothing lost, nothing made" : $"{wrong} wrong";
        Console.WriteLine($"{times} damaged saves in {clock.Elapsed.TotalSeconds:0} s: {verdict}");
        return wrong == 0 ? 0 : 1;
    }

    // The saves of a first day and of a grown shop, with the backup that each has.
    static (byte[] Whole, byte[] Older)[] Saves(int seed)
    {
        return [Played(null), Played(new GrownShop { Floors = 4 })];

        (byte[], byte[]) Played(GrownShop? grown)
        {
            using var host = new HeadlessHost(seed, 1280, 720);
            var robot = new ShopRobot(new Hands(host), grown);
            robot.Begin();
            robot.PlayDay();
            // The files are read right after this save, while the host is still open.
            GameLifetimeScope.Current!.Resolve<ISaveService>()!.SaveNow();
            host.Faults.Clear();
            return (Files.Read(JsonSaveService.ActiveFileName)!, Files.Read(JsonSaveService.BackupFile)!);
        }
    }

    // What happens to a file ---------------------------------------------------------------------------------------------

    // A part of a file up to 8 kilobytes long; short ones come as often as long ones.
    static Range AnyPart(Random dice, byte[] file)
    {
        var at = dice.Next(file.Length);
        // The length is a power of two from 1 to 8192, cut at the end of the file: from 990 in a
        // file of 1000, a length of 32 gives 990 to 1000.
        return at..Math.Min(file.Length, at + (1 << dice.Next(14)));
    }

    static byte[] Zeros(Random dice, byte[] file)
    {
        var copy = file.ToArray();
        copy.AsSpan(AnyPart(dice, file)).Clear();
        return copy;
    }

    static byte[] Noise(Random dice, byte[] file)
    {
        var copy = file.ToArray();
        dice.NextBytes(copy.AsSpan(AnyPart(dice, file)));
        return copy;
    }

    static byte[] OneByte(Random dice, byte[] file)
    {
        var copy = file.ToArray();
        // The new byte can equal the old one, and then the file stays as it was.
        copy[dice.Next(copy.Length)] = (byte)dice.Next(256);
        return copy;
    }

    static byte[] Hole(Random dice, byte[] file)
    {
        var part = AnyPart(dice, file);
        return [.. file[..part.Start], .. file[part.End..]];
    }

    static byte[] Twice(Random dice, byte[] file)
    {
        var part = AnyPart(dice, file);
        // The second piece starts where the part starts, not where it ends: ABCDE with the part BC
        // becomes ABCBCDE.
        return [.. file[..part.End], .. file[part.Start..]];
    }

    // A part lies over another one.
    static byte[] Moved(Random dice, byte[] file)
    {
        var (part, to, copy) = (file[AnyPart(dice, file)], dice.Next(file.Length), file.ToArray());
        // What would reach past the end is cut, so the length stays the same: 20 bytes moved to 90
        // in a file of 100 leave 10.
        part.AsSpan(0, Math.Min(part.Length, copy.Length - to)).CopyTo(copy.AsSpan(to));
        return copy;
    }

    // One number becomes what no shop could have.
    static byte[] OddNumber(Random dice, byte[] file)
    {
        string[] odd = ["2147483647", "-2147483648", "99999999999999999999", "1e300", "-1", "null", "\"NaN\"", "[]", "{}"];
        // Starts at 1 because the search looks at the byte before. It stops at the next digit
        // right behind a colon; if there is none, `at` reaches the end and the odd value is
        // appended.
        var at = dice.Next(1, file.Length);
        while (at < file.Length && !(file[at - 1] == ':' && char.IsAsciiDigit((char)file[at]))) at++;
        var end = at;
        while (end < file.Length && char.IsAsciiDigit((char)file[end])) end++;
        // Only the run of digits is replaced: in `:12.5` the 12 goes and `.5` stays.
        return [.. file[..at], .. Encoding.ASCII.GetBytes(odd[dice.Next(odd.Length)]), .. file[end..]];
    }

    // What the game makes of it ------------------------------------------------------------------------------------------

    sealed class Trial(ShopCatalog catalog, byte[] file, byte[]? spare, byte[] whole, byte[] older)
    {
        public string Outcome { get; private set; } = "";

        public List<string> Read()
        {
            // Files left by the trial before would otherwise pass for a backup or for the old file
            // kept.
            foreach (var old in Files.In("")) Files.Delete(old);
            Files.Write(JsonSaveService.ActiveFileName, file);
            if (spare != null) Files.Write(JsonSaveService.BackupFile, spare);
            List<string> faults = [];
            try
            {
                // The service is disposed before `Kept` looks through the files. An exception from
                // either counts as a fault of this trial and doesn't end the run.
                using (var save = new JsonSaveService()) Check(save, faults);
                Kept(faults);
            }
            catch (Exception error) { faults.Add(error.ToString()); }
            return faults;
        }

        void Check(JsonSaveService save, List<string> faults)
        {
            var state = new ShopState(save, catalog);
            var (goods, money) = (Goods(state), Money(save));             // the shop looks over its purse when it is first asked for goods
            Outcome = save.Trouble.ToString();
            save.MarkDirty();
            // After these two saves the game has had its chance to write over the damaged file,
            // which `Kept` then looks for.
            save.SaveNow();
            save.SaveNow();

            var (mostMoney, mostGoods) = (Math.Max(Money(whole), Money(older)), Math.Max(Goods(whole), Goods(older)));
            // A fault only if the purse exceeds both what an undamaged save or a new shop has and
            // what the damaged files themselves say. A number changed to 2147483647 in the file
            // can't be told from real money.
            if (money > Math.Max(mostMoney, Settings.StartMoney) && money > Math.Max(Money(file), Money(spare)))
                faults.Add($"{money} in the purse in place of {mostMoney}");
            // One full shelf above the larger count is let pass.
            if (goods > Math.Max(mostGoods, Goods(file)) + SaveHealer.MostOnShelf) faults.Add($"{goods} items in place of {mostGoods}");
            Lost(save, faults);
        }

        // Sections that stand whole in the file, or in a backup that is whole itself, must have come through.
        void Lost(JsonSaveService save, List<string> faults)
        {
            if (save.Trouble is SaveTrouble.None or SaveTrouble.OtherVersion) return;
            // Compares references: a hurt backup is another array even if its bytes happen to be
            // equal. With a whole backup, any trouble with the file must end in `Recovered`.
            if (spare == older)
            {
                if (save.Trouble != SaveTrouble.Recovered) faults.Add("the whole backup was not taken");
                return;
            }
            if (save.Trouble == SaveTrouble.Recovered) return;
            // Latin-1 makes one letter of each byte, so damaged bytes can't shift the places that
            // are compared.
            string text = Encoding.Latin1.GetString(whole), hurt = Encoding.Latin1.GetString(file);
            // `behind` stops at `shorter - before`, so no letter is counted on both sides when a
            // repeated or missing part makes the two ends overlap.
            int shorter = Math.Min(text.Length, hurt.Length), before = 0, behind = 0;      // letters around the wound that are as they were
            while (before < shorter && text[before] == hurt[before]) before++;
            while (behind < shorter - before && text[^(behind + 1)] == hurt[^(behind + 1)]) behind++;
            foreach (var (key, section) in SaveDocument.Read(text, out _, out _))
            {
                var row = $"\"{key}\":{section}";
                var at = text.IndexOf(row, StringComparison.Ordinal);
                // Strict on both sides, so the letter next to the row must be unhurt too. With 100
                // letters, 40 `before` and 30 `behind`, a row from 10 to 30 counts and so does one
                // from 75; one from 35 to 55 doesn't.
                var unhurt = at + row.Length < before || at > text.Length - behind;
                if (unhurt && !save.Has(key)) faults.Add($"{key} was lost");
            }
        }

        void Kept(List<string> faults)
        {
            if (Outcome is nameof(SaveTrouble.None) or nameof(SaveTrouble.OtherVersion)) return;
            // Looks for the same bytes under any name, so it doesn't matter where the game puts
            // the old file.
            if (!Files.In("").Any(name => Files.Read(name).AsSpan().SequenceEqual(file))) faults.Add("the old file is gone");
        }

        static long Money(JsonSaveService save) => save.Get<EconomySave>("economy").balances.GetValueOrDefault("coin");

        /// <summary>
        /// Anything but a whole number that fits a `long` counts as 0, as does a missing file or
        /// section.
        /// </summary>
        static long Money(byte[]? save) =>
            CloudSaveFile.Sections(save)?["economy"]?["balances"]?["coin"] is JValue { Value: long coins } ? coins : 0;

        // What a shelf has no room for doesn't count.
        static long Goods(ShopState state)
        {
            var shelves = state.Data.fixtures.Concat(state.Stored.units).SelectMany(unit => unit.sections)
                .Where(section => section.product != null);
            // Cast to `long` before adding, because odd numbers near the limit of `int` would
            // overflow the sum.
            return state.Data.boxes.Sum(box => (long)box.units) + (state.HeldBox?.units ?? 0)
                + shelves.Sum(section => Math.Min((long)section.count, SaveHealer.MostOnShelf));
        }

        // As far as the file says it in so many rows: a copied row can't be told from a real one.
        static long Goods(byte[] save)
        {
            if (CloudSaveFile.Sections(save) is not { } sections || sections["market"] is not JObject market) return 0;
            // Units can lie in three places; one that is missing or no array is dropped by
            // `OfType`.
            JToken?[] units = [market["fixtures"], sections[ShopState.UnitsMoreKey]?["rows"], sections[ShopState.StoredKey]?["units"]];
            var shelves = units.OfType<JArray>().SelectMany(static rows => rows.OfType<JObject>())
                .SelectMany(static unit => unit["sections"] as JArray ?? []);
            // The box in hand is a single object, so it is wrapped in an array for `Sum`; without
            // one, an empty object adds 0.
            return Sum(market["boxes"], "units") + Sum(new JArray(shelves), "count")
                + Sum(new JArray(market["held"] ?? new JObject()), "units");
        }

        static long Sum(JToken? rows, string field) =>
            rows is JArray all ? all.OfType<JObject>().Sum(row => InReason(row[field])) : 0;

        /// <summary>
        /// Held between 0 and `MostOnShelf`: -1 counts as 0, 2147483647 as one full shelf, and text
        /// or `1e300` as 0.
        /// </summary>
        static long InReason(JToken? count) => count is JValue { Value: long goods } ? Math.Clamp(goods, 0, SaveHealer.MostOnShelf) : 0;
    }
}
