/// `report`: the game's numbers as a designer reads them; `report pace licences` only these. `goods`: what each aisle sells and earns. `stockers`: what waits for them, and what each would do next. `packs`: the words on them.
static class Report
{
    /// <summary>
    /// The names are the words that Print accepts, and the order here is the order of printing,
    /// whatever order the words came in.
    /// </summary>
    static readonly (string Name, Action<MarketDirector, Hands> Tell)[] sections = [("pace", Pace), ("licences", Licences), ("goods", Goods), ("stockers", Stockers), ("packs", Packs)];

    /// <summary>
    /// Plays a robot's opening of the grown shop so that the sections have a live shop to read. An
    /// unknown word gives 1, but only at the end: `report pace foo` still prints the pace.
    /// </summary>
    public static int Print(string[] only, int seed, string language, GrownShop grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        Device.Language = language;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown);
        robot.Begin();
        hands.Wait(2);
        robot.Shop.Hud.CloseModal(quiet: true);
        foreach (var (name, tell) in sections)
        {
            // No words at all means every section.
            if (only.Length > 0 && !only.Contains(name)) continue;
            Console.WriteLine($"\n{name}");
            tell(robot.Shop, hands);
        }
        return only.All(word => sections.Any(section => section.Name == word)) ? 0 : 1;
    }

    /// What a level asks for, and what a sold unit counts there.
    static void Pace(MarketDirector shop, Hands hands)
    {
        long sum = 0;
        for (var level = 1; level <= 50; level++)
        {
            var (need, pace) = (MarketProgress.Need(level), MarketPace.Of(level));
            // Added for every level, also those that print no line, so that the sum in a printed
            // line includes its own level and all before it.
            sum += Maths.Round(need * pace);
            // The pace stretches the need: with a need of 100 and a pace of 1.5, a unit counts
            // 0.67 and 150 units lead to the next level.
            if (level is 1 or 2 or 3 || level % 5 == 0) Say($"  level {level,2}: a unit counts {1 / pace:0.00}, {need * pace,6:0} to the next level, {sum,8} since the first");
        }
    }

    /// <summary>
    /// One line for each licence: level, cost, where its goods go, and whether the shop owns it or
    /// what still blocks it.
    /// </summary>
    static void Licences(MarketDirector shop, Hands hands)
    {
        foreach (var license in Licenses.Every)
        {
            var goods = Licenses.Products(license, shop.Catalog);
            // Goods that share a unit name it once, and those for which no unit is found show as
            // "none".
            var units = goods.Select(product => MarketGoals.UnitToBuy(product, shop.Catalog, null)?.Id ?? "none").Distinct();
            // Floors count from 0, so floor 1 prints as storey 2. Owned goes before any blocker,
            // and a licence with neither gets no ending.
            Say($"  level {license.Level,2}  {license.Id,-12} {Money.Whole(license.Cost),9}  {(license.Vend ? "machine" : "storey " + (license.Floor + 1))}  {goods.Count,2} goods on {string.Join(" or ", units)}{(shop.State.OwnsLicense(license) ? "  owned" : shop.Progress.Blocker(license) is { } why ? "  waits: " + why : "")}");
        }
    }

    static void Goods(MarketDirector shop, Hands hands)
    {
        foreach (var aisle in shop.Catalog.Products.GroupBy(static product => product.Aisle))
        {
            // Only goods that pass the wholesale test count; an aisle without any is left out,
            // which also keeps MinBy and MaxBy below from an empty array.
            var sold = aisle.Where(Ordering.Wholesale).ToArray();
            if (sold.Length == 0) continue;
            // Price less the share of the box, in hundredths: 250 for a unit from a box of 8 that
            // costs 1200 leaves 250 - 150 = 100, printed as 1.00. The cast keeps the fraction of
            // the share.
            float Earns(ProductDefinition product) => product.Price - product.BoxCost / (float)product.BoxSize;
            var (least, most) = (sold.MinBy(Earns)!, sold.MaxBy(Earns)!);
            Say($"  {aisle.Key,-24} {sold.Length,3} goods, levels {sold.Min(static product => product.UnlockLevel)} to {sold.Max(static product => product.UnlockLevel)}; a unit earns {Earns(least) / 100:0.00} ({least.Id}) to {Earns(most) / 100:0.00} ({most.Id})");
        }
        // These lines only inform: they don't change what Print returns.
        foreach (var wrong in Assortment.Wrong(shop.Catalog)) Say("  WRONG " + wrong);
    }

    /// <summary>
    /// Needs a shop that has its crew, which is why the robot begins before any section runs.
    /// </summary>
    static void Stockers(MarketDirector shop, Hands hands)
    {
        foreach (var line in shop.Hiring.Crew!.Errands.Tell()) Say("  " + line);
    }

    /// What stands on them, in the language that was asked for.
    static void Packs(MarketDirector shop, Hands hands) =>
        Say("  " + string.Join(", ", shop.Catalog.Products.Where(static product => PackWords.On(product.Id) != null).Select(static product => $"{product.DisplayName}: {PackWords.On(product.Id)}")));

    static void Say(FormattableString line) => Console.WriteLine(FormattableString.Invariant(line));
    static void Say(string line) => Console.WriteLine(line);
}
