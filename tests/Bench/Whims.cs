/// <summary>`whims 5`, with `--grown` or `--from saves/30.json`: somebody keeps shop for so many days as people do.
/// Now and then they tap twice, forget a card, buy a shelf and sell it again, close early, or quit in the middle of the day and come back.
/// 0 when no goods and no money came or went by it, and nothing failed.</summary>
sealed class Whims
{
    const int Width = 1280;                                               // pixels
    const int Height = 720;
    const double Soonest = 10;                                            // seconds from one whim to the next, at least
    const double Latest = 45;                                             // seconds from one whim to the next, at most
    const double Forgets = 40;                                            // seconds that a card stays open
    const double Settles = 1.5;                                           // seconds
    const double Reopens = 30;                                            // seconds at most
    const double DayLasts = 1500;                                         // seconds at most
    const float SameHour = 0.03f;                                         // of the opening hours

    readonly Random dice;
    readonly (string Name, Func<bool> Do)[] all;
    readonly SortedDictionary<string, int> done = new(StringComparer.Ordinal);

    HeadlessHost host;
    Hands hands;
    ShopRobot robot;
    DayLedger ledger;
    int wrong;
    string last = "nothing yet";

    ShopDirector Shop => robot.Shop;

    Whims(int seed, GrownShop? grown, string from)
    {
        dice = new(seed);
        all =
        [
            ("a double tap", TapTwice), ("a forgotten card", ForgetCard), ("a shelf bought and sold", BuyAndSell),
            ("an early closing", CloseEarly), ("a game left and taken up again", QuitAndReturn), ("another language", ChangeLanguage),
        ];
        host = new(seed, Width, Height);
        hands = new(host);
        robot = new(hands, grown, from.Length > 0 ? File.ReadAllText(from) : null);
        robot.Begin();
        ledger = new(Shop);
    }

    public static int Play(int days, int seed, GrownShop? grown, string from)
    {
        var keeper = new Whims(seed, grown, from);
        for (; days > 0; days--) keeper.PlayDay();
        keeper.host.Faults.Clear();
        keeper.host.Dispose();
        Console.WriteLine(string.Join(", ", keeper.done.Select(static whim => $"{whim.Value} × {whim.Key}")));
        Console.WriteLine(keeper.wrong == 0 ? "in balance" : $"{keeper.wrong} faults");
        return keeper.wrong == 0 ? 0 : 1;
    }

    void PlayDay()
    {
        var day = Shop.State.Day;
        for (var end = Time.ExactReal + DayLasts; Shop.State.Day == day;)
        {
            var next = Time.ExactReal + Soonest + (Latest - Soonest) * dice.NextDouble();
            robot.Until(() => Time.ExactReal > next || Shop.State.Day > day, Latest);
            if (Shop.State.Day > day || Shop.Guided) continue;
            if (Time.ExactReal > end)
            {
                Tell($"the day doesn't end: {robot.Situation}");
                break;
            }
            var (name, act) = all[dice.Next(all.Length)];
            var before = last;
            last = name;
            if (!act())
            {
                last = before;
                continue;
            }
            done[name] = done.GetValueOrDefault(name) + 1;
        }
        Console.WriteLine($"day {day,3}  level {Shop.Progress.Level,2}  purse {Shop.Purse.Coins / 100.0,10:0.00}");
        Check();
    }

    // What the day's books say, and new ones.
    void Check()
    {
        ledger.Check().ForEach(Tell);
        ledger.Dispose();
        ledger = new(Shop);
    }

    void Tell(string fault)
    {
        wrong++;
        Console.WriteLine($"         {fault} (day {Shop.State.Day}, after {last})");
    }

    // Whatever shows, as fast as a finger can.
    bool TapTwice()
    {
        List<Button> buttons = [];
        World.Gather(buttons);
        var places = buttons.FindAll(Tempts).ConvertAll(Middle).FindAll(static at => at is { X: > 0 and < Width, Y: > 0 and < Height });
        if (places.Count == 0) return false;
        var at = places[dice.Next(places.Count)];
        hands.Tap(at);
        hands.Tap(at);
        return true;
    }

    // All but what ends the game.
    static bool Tempts(Button button) =>
        button is { Interactable: true, Node.ActiveInTree: true } && button.Node.Name is not ("Quit" or "Exit" or "Part");

    // Somebody is called away.
    bool ForgetCard()
    {
        if (!Free || !Tap(dice.Next(3) switch { 0 => "Notebook", 1 => "Staff", _ => "Order" })) return false;
        hands.Wait(Forgets);
        return true;
    }

    bool BuyAndSell()
    {
        if (!Free || Shop.Catalog.Units.Find(Affordable) is not { } kind) return false;
        var (before, paid) = (Shop.Grid.Units.ToHashSet(), 0L);
        EventBus.Subscribe<CurrencyChangedEvent>(Note);
        Shop.NextGoal.LeadTo(kind);
        hands.Wait(Settles);
        if (Shop.Hud.HandShows is var (from, to)) hands.Drag(from, to);
        hands.Wait(Settles);
        if (Shop.Grid.Units.FirstOrDefault(unit => !before.Contains(unit)) is { } bought)
        {
            Sell(bought);
            if (bought.Alive) Tell($"a new {kind.Id} can't be sold");
            else if (paid != 0) Tell($"a {kind.Id} bought and sold again brings {paid} cents");      // as new it is worth what it cost
        }
        EventBus.Unsubscribe<CurrencyChangedEvent>(Note);
        Tap("Done");
        hands.Wait(Settles);
        return true;

        void Note(CurrencyChangedEvent change)
        {
            if (change.Source == "sell_fixture" || change.Source == "fixture_" + kind.Id) paid += change.Delta;
        }
    }

    // Whether the purse holds twice its price, and there is a place for it in view.
    bool Affordable(UnitKind kind) =>
        ShopFloors.Of(kind.Storage) == Shop.ViewFloor && Shop.Progress.IsUnlocked(kind) && Shop.Purse.Coins > 2 * kind.Price
        && Shop.Grid.FirstFree(kind, Shop.ViewFloor) >= 0;

    void Sell(Unit unit)
    {
        Shop.Editing.OpenUnitCard(unit);
        hands.Wait(Settles);
        Tap("Sell");
        hands.Wait(Settles);
        Tap("SellNow");
        hands.Wait(Settles);
    }

    bool CloseEarly()
    {
        if (!Free || !Shop.Day.Trading || Shop.Day.Fraction < 0.5f || !Tap("Close")) return false;
        hands.Wait(Settles);
        return Tap("Close");
    }

    // What must be the same when the shop comes back; `Told` says how it was left.
    readonly record struct Standing(int Day, long Goods, long Coins, string Told);

    Standing Leave(string told)
    {
        var left = new Standing(Shop.State.Day, ledger.GoodsOwned, Shop.Purse.Coins, told);
        // some are in baskets
        ledger.Check().FindAll(static fault => !fault.StartsWith("goods", StringComparison.Ordinal)).ForEach(Tell);
        ledger.Dispose();
        return left;
    }

    void ComeBackTo(Standing left)
    {
        ledger = new(Shop);
        var found = new Standing(Shop.State.Day, DayLedger.GoodsOf(Shop), Shop.Purse.Coins, left.Told);
        if (found == left) return;
        Tell($"day {left.Day} with {left.Goods} goods and {left.Coins} cents "
            + $"became day {found.Day} with {found.Goods} and {found.Coins}; {left.Told}");
    }

    // Another run of the game finds what the last one left.
    bool QuitAndReturn()
    {
        if (Shop.InMenu) return false;
        GameLifetimeScope.Current!.Resolve<ISaveService>()!.SaveNow();
        var files = Files.In("").ToDictionary(static name => name, static name => Files.Read(name)!);
        var (phase, hour, clock) = (Shop.Day.Phase, Shop.Day.Fraction, Time.Utc());
        var left = Leave($"left in {phase}: {robot.Situation}");
        host.Faults.Clear();
        host.Dispose();
        host = new(dice.Next(), Width, Height);
        Time.Utc = () => clock;
        foreach (var (name, bytes) in files) Files.Write(name, bytes);
        hands = new(host);
        robot = new(hands);
        robot.Begin();
        ComeBackTo(left);
        // the first day begins again; an evening comes back as a full day's
        var anew = left.Day == 1 || phase is DayPhase.Closing or DayPhase.AfterHours;
        if (!anew && MathF.Abs(Shop.Day.Fraction - hour) > SameHour)
            Tell($"{phase} at {hour:0.00} of the day became {Shop.Day.Phase} at {Shop.Day.Fraction:0.00}");
        return true;
    }

    // The shop is built anew around the player, and what was in hand until then stays.
    bool ChangeLanguage()
    {
        if (!Free) return false;
        var (old, texts) = (Shop, GameLifetimeScope.Current!.Resolve<ILocalization>()!);
        Standing? left = null;
        World.Leaving += Note;
        string[] others = [.. texts.Languages.Where(code => code != texts.Language)];
        texts.SetLanguage(others[dice.Next(others.Length)]);
        if (!hands.Until(() => !old.Alive && Shop is { Alive: true, InMenu: false }, Reopens))
            Tell("the shop doesn't come back in another language");
        World.Leaving -= Note;
        if (left is not { } standing) return false;
        ComeBackTo(standing);
        return true;

        void Note() => left = Leave(robot.Situation);
    }

    bool Free => Shop is { Mode: ShopMode.Roam, Hud.ModalOpen: false };

    bool Tap(string control)
    {
        if ((Shop.Hud.ScreenOf(control) ?? Elsewhere(control)) is not { } at) return false;
        hands.Tap(at);
        return true;
    }

    static Vector2? Elsewhere(string control) =>
        World.Find(control) is RectNode { ActiveInTree: true } shown ? CardKit.ScreenRect(shown).Center : null;

    static Vector2 Middle(Button button) => CardKit.ScreenRect((RectNode)button.Node).Center;
}
