/// `whims 5`, with `--grown` or `--from saves/30.json`: somebody keeps shop for so many days as people do.
/// Now and then they tap twice, forget a card, buy a shelf and sell it again, close early, or quit in the middle of the day and come back.
/// 0 when no goods and no money came or went by it, and nothing failed.
sealed class Whims
{
    const int Width = 1280, Height = 720;
    const double Soonest = 10;                                            // seconds from one whim to the next…
    const double Latest = 45;                                             // … at most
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

    MarketDirector Shop => robot.Shop;

    Whims(int seed, GrownShop? grown, string from)
    {
        dice = new(seed);
        all = [("a double tap", TapTwice), ("a forgotten card", ForgetCard), ("a shelf bought and sold", BuyAndSell), ("an early closing", CloseEarly), ("a game left and taken up again", QuitAndReturn), ("another language", ChangeLanguage)];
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

    /// What the day's books say, and new ones.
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

    /// Whatever shows, as fast as a finger can.
    bool TapTwice()
    {
        List<Button> buttons = [];
        World.Gather(buttons);
        buttons.RemoveAll(static button => !button.Node.ActiveInTree || !button.Interactable || Middle(button) is not { X: > 0 and < Width, Y: > 0 and < Height } || button.Node.Name is "Quit" or "Exit" or "Part");
        if (buttons.Count == 0) return false;
        var at = Middle(buttons[dice.Next(buttons.Count)]);
        hands.Tap(at);
        hands.Tap(at);
        return true;
    }

    /// Somebody is called away.
    bool ForgetCard()
    {
        if (!Free || !Tap(dice.Next(3) switch { 0 => "Notebook", 1 => "Staff", _ => "Order" })) return false;
        hands.Wait(Forgets);
        return true;
    }

    /// As new it is worth what it cost.
    bool BuyAndSell()
    {
        if (!Free) return false;
        var coins = Shop.Purse.Coins;
        if (Shop.Catalog.Units.Find(kind => ShopFloors.Of(kind.Storage) == Shop.ViewFloor && Shop.Progress.IsUnlocked(kind) && coins > 2 * kind.Price && Shop.Grid.FirstFree(kind, Shop.ViewFloor) >= 0) is not { } kind) return false;
        var (before, paid) = (Shop.Grid.Units.ToHashSet(), 0L);
        EventBus.Subscribe<CurrencyChangedEvent>(Note);
        Shop.NextGoal.LeadTo(kind);
        hands.Wait(Settles);
        if (Shop.Hud.HandShows is var (from, to)) hands.Drag(from, to);
        hands.Wait(Settles);
        if (Shop.Grid.Units.FirstOrDefault(unit => !before.Contains(unit)) is { } bought)
        {
            Shop.Editing.OpenUnitCard(bought);
            hands.Wait(Settles);
            Tap("Sell");
            hands.Wait(Settles);
            Tap("SellNow");
            hands.Wait(Settles);
            if (bought.Alive) Tell($"a new {kind.Id} can't be sold");
            else if (paid != 0) Tell($"a {kind.Id} bought and sold again brings {paid} cents");
        }
        EventBus.Unsubscribe<CurrencyChangedEvent>(Note);
        Tap("Done");
        hands.Wait(Settles);
        return true;

        void Note(CurrencyChangedEvent change) => paid += change.Source is "sell_fixture" || change.Source == "fixture_" + kind.Id ? change.Delta : 0;
    }

    bool CloseEarly()
    {
        if (!Free || !Shop.Day.Trading || Shop.Day.Fraction < 0.5f || !Tap("Close")) return false;
        hands.Wait(Settles);
        return Tap("Close");
    }

    /// Another run of the game finds what the last one left.
    bool QuitAndReturn()
    {
        if (Shop.InMenu) return false;
        GameLifetimeScope.Current!.Resolve<ISaveService>()!.SaveNow();
        var (day, goods, coins, phase, hour, files) = (Shop.State.Day, ledger.GoodsOwned, Shop.Purse.Coins, Shop.Day.Phase, Shop.Day.Fraction, Files.In("").ToDictionary(static name => name, static name => Files.Read(name)!));
        var (left, clock) = (robot.Situation, Time.Utc());
        ledger.Check().FindAll(static fault => !fault.StartsWith("goods", StringComparison.Ordinal)).ForEach(Tell);      // some are in baskets
        ledger.Dispose();
        host.Faults.Clear();
        host.Dispose();
        host = new(dice.Next(), Width, Height);
        Time.Utc = () => clock;
        foreach (var (name, bytes) in files) Files.Write(name, bytes);
        hands = new(host);
        robot = new(hands);
        robot.Begin();
        Compare(day, goods, coins, $"left in {phase}: {left}");
        if (phase is not (DayPhase.Closing or DayPhase.AfterHours) && day > 1 && MathF.Abs(Shop.Day.Fraction - hour) > SameHour) Tell($"{phase} at {hour:0.00} of the day became {Shop.Day.Phase} at {Shop.Day.Fraction:0.00}");   // the first one begins anew, and an evening comes back as a full day's
        return true;
    }

    /// The shop is built anew around the player, and what was in hand until then stays.
    bool ChangeLanguage()
    {
        if (!Free) return false;
        var (old, texts) = (Shop, GameLifetimeScope.Current!.Resolve<ILocalization>()!);
        var (day, goods, coins, left) = (0, 0L, 0L, "");
        World.Leaving += Note;
        string[] others = [.. texts.Languages.Where(code => code != texts.Language)];
        texts.SetLanguage(others[dice.Next(others.Length)]);
        if (!hands.Until(() => !old.Alive && Shop is { Alive: true, InMenu: false }, Reopens)) Tell("the shop doesn't come back in another language");
        World.Leaving -= Note;
        if (left.Length > 0) Compare(day, goods, coins, left);
        return left.Length > 0;

        void Note()
        {
            (day, goods, coins, left) = (old.State.Day, ledger.GoodsOwned, old.Purse.Coins, robot.Situation);
            ledger.Check().FindAll(static fault => !fault.StartsWith("goods", StringComparison.Ordinal)).ForEach(Tell);
            ledger.Dispose();
        }
    }

    /// With what was there before.
    void Compare(int day, long goods, long coins, string left)
    {
        ledger = new(Shop);
        if ((day, goods, coins) != (Shop.State.Day, DayLedger.GoodsOf(Shop), Shop.Purse.Coins))
            Tell($"day {day} with {goods} goods and {coins} cents became day {Shop.State.Day} with {DayLedger.GoodsOf(Shop)} and {Shop.Purse.Coins}; {left}");
    }

    bool Free => Shop is { Mode: MarketMode.Roam, Hud.ModalOpen: false };

    bool Tap(string control)
    {
        if ((Shop.Hud.ScreenOf(control) ?? (World.Find(control) is RectNode { ActiveInTree: true } other ? CardKit.ScreenRect(other).Center : null as Vector2?)) is not { } at) return false;
        hands.Tap(at);
        return true;
    }

    static Vector2 Middle(Button button) => CardKit.ScreenRect((RectNode)button.Node).Center;
}
