using Newtonsoft.Json.Linq;

/// <summary>`report`: the game's numbers as a designer reads them; `report pace licences` only these.
/// `vending`: what the machines hold and took, and whether a save keeps all of it. `goods`: what each aisle sells and earns.
/// `stockers`: what waits for them, and what each would do next. `packs`: the words on them.
/// `oldsave`: whether this shop, saved as it was before there were licences, keeps all its goods when it is opened now.</summary>
static class Report
{
    static readonly (string Name, Action<ShopDirector, Hands> Tell)[] sections =
    [
        ("pace", Pace), ("licences", Prices), ("goods", Goods), ("stockers", Stockers), ("vending", Machines), ("packs", Packs), ("oldsave", OldSave),
    ];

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
            if (only.Length > 0 && !only.Contains(name)) continue;
            Console.WriteLine($"\n{name}");
            tell(robot.Shop, hands);
        }
        return only.All(word => sections.Any(section => section.Name == word)) ? 0 : 1;
    }

    // What a level asks for, and what a sold item counts there.
    static void Pace(ShopDirector shop, Hands hands)
    {
        long sum = 0;
        for (var level = 1; level <= 50; level++)
        {
            var (need, pace) = (ShopProgress.Need(level), LevelPace.Of(level));
            sum += Maths.Round(need * pace);
            if (level is 1 or 2 or 3 || level % 5 == 0) Say($"  level {level,2}: an item counts {1 / pace:0.00}, {need * pace,6:0} to the next level, {sum,8} since the first");
        }
    }

    static void Prices(ShopDirector shop, Hands hands)
    {
        foreach (var license in Licenses.Every)
        {
            var goods = Licenses.Products(license, shop.Catalog);
            var units = goods.Select(product => shop.Catalog.Units.Find(unit => unit.IsHomeOf(product))?.Id ?? "none").Distinct();
            Say($"  level {license.Level,2}  {license.Id,-12} {Money.Whole(license.Cost),9}  {(license.Vend ? "machine" : "storey " + (license.Floor + 1))}  {goods.Count,2} goods on {string.Join(" or ", units)}{(shop.State.OwnsLicense(license) ? "  owned" : shop.Progress.Blocker(license) is { } why ? "  waits: " + why : "")}");
        }
    }

    static void Goods(ShopDirector shop, Hands hands)
    {
        foreach (var aisle in shop.Catalog.Products.GroupBy(static product => product.Aisle))
        {
            var sold = aisle.Where(Ordering.Wholesale).ToArray();
            if (sold.Length == 0) continue;
            float Earns(ProductDefinition product) => product.Price - product.BoxCost / (float)product.BoxSize;
            var (least, most) = (sold.MinBy(Earns)!, sold.MaxBy(Earns)!);
            Say($"  {aisle.Key,-24} {sold.Length,3} goods, levels {sold.Min(static product => product.UnlockLevel)} to {sold.Max(static product => product.UnlockLevel)}; a unit earns {Earns(least) / 100:0.00} ({least.Id}) to {Earns(most) / 100:0.00} ({most.Id})");
        }
        foreach (var wrong in Assortment.Wrong(shop.Catalog)) Say("  WRONG " + wrong);
    }

    static void Stockers(ShopDirector shop, Hands hands)
    {
        foreach (var line in shop.Hiring.Crew!.Errands.Tell()) Say("  " + line);
    }

    // A machine sells, is moved and comes back, and the shop is saved and opened again: nothing of it may get lost on the way.
    static void Machines(ShopDirector shop, Hands hands)
    {
        var first = MachineStand.Put(shop);
        shop.Day.Open();
        hands.Wait(2);
        for (int sent = 0; sent < 3; sent++) shop.Machines.Visitors.Send();
        for (int second = 0; second < 90 && shop.Machines.GoodsToday == 0; second++) hands.Wait(1);
        hands.Wait(1);
        var sold = Tell(shop);
        foreach (var line in sold) Say("  " + line);
        Say($"  today {shop.Kept.Count(ShopDaySave.VendVisitors)} came for them, {shop.Machines.GoodsToday} sold, {Money.Format(shop.Machines.Takings)}; licences {string.Join(", ", shop.State.Data.licenses.Where(static id => Licenses.Find(id) is { Vend: true }))}");

        var free = Enumerable.Range(0, shop.Grid.CellsOn(first.Floor))
            .FirstOrDefault(cell => cell != first.Cell && shop.Grid.Fits(first.Kind, cell, first), -1);
        if (free < 0) Say("  no free place to move a machine to");
        else
        {
            int home = first.Cell;
            shop.Grid.Move(first, free);
            shop.Grid.Move(first, home);
            Judge("moved and back", Tell(shop));
        }
        shop.State.SaveNow();
        World.Load(World.Scene.Name, alone: true);
        hands.Wait(5);
        Judge("saved and opened again", Tell(World.First<ShopDirector>()!));
        foreach (var wrong in World.First<ShopDirector>()!.Machines.Check()) Say("  WRONG " + wrong);

        void Judge(string what, string[] now) =>
            Say($"  {what}: {(now.SequenceEqual(sold) ? "OK" : "WRONG, " + string.Join("; ", now.Except(sold)))}");

        static string[] Tell(ShopDirector shop) => [.. shop.Grid.Shelves.Where(static unit => unit.Vend.Alive).Select(unit =>
        {
            var (sold, cents) = shop.Machines.Today(unit);
            return $"{unit.Kind.Id} storey {unit.Floor + 1} cell {unit.Cell}: {unit.Sections.Count(static lane => lane.Count > 0)} of {unit.Sections.Count} lanes stocked, {unit.Vend!.Goods}/{unit.Vend.Spec.Capacity} units{(unit.Mine ? ", the player's own" : "")}, today {sold} sold {Money.Format(cents)}";
        })];
    }

    // What stands on them, in the language that was asked for.
    static void Packs(ShopDirector shop, Hands hands) =>
        Say("  " + string.Join(", ", shop.Catalog.Products.Where(static product => PackWords.WordFor(product.Id) != null).Select(static product => $"{product.DisplayName}: {PackWords.WordFor(product.Id)}")));

    // Last of all, for it opens another shop. Aisles came by level then, and nothing was bought.
    static void OldSave(ShopDirector shop, Hands hands)
    {
        shop.State.SaveNow();
        var file = JObject.Parse(Files.ReadText("save.json")!);
        var (sections, data) = ((JObject)file["sections"]!, (JObject)file["sections"]!["market"]!);
        foreach (var later in new[] { ShopState.UpgradesKey, ShopDaySave.Key, SaveTally.Key }) sections.Remove(later);
        (data["licensed"], data["licenses"]) = (false, new JArray());
        Files.WriteText("save.json", file.ToString());
        World.Load(AppReboot.FirstScene, alone: true);
        hands.Wait(5);
        shop = World.First<ShopDirector>()!;
        var (state, progress) = (shop.State, shop.Progress);
        ProductDefinition[] goods = [.. shop.Catalog.Products.Where(product => ShopFloors.Of(product) < shop.OpenFloors)];
        var (before, now) = (Array.FindAll(goods, product => LicenseKeep.OldRule(product, state.Data)),
            Array.FindAll(goods, progress.IsUnlocked));
        Say($"  level {progress.Level}, {shop.OpenFloors} storeys, licences {string.Join(' ', state.Data.licenses)}: {now.Length} goods, {before.Length} by level, {goods.Count(progress.Kept)} kept without a licence");
        foreach (var lost in before.Except(now)) Say($"  WRONG {lost.Id} was open before, and isn't now");
        Say($"  came on top: {string.Join(' ', now.Except(before).Select(static product => product.Id))}");
    }

    static void Say(string line) => Console.WriteLine(line);
}
