/// <summary>`views out/ cost`: how long each card takes to open, the first time and again; `cost prices oven` only these.
/// `views out/ wait`: how soon the staff card is whole after a start.</summary>
static class CardCost
{
    const int Frames = 200;                                               // watched after each opening

    /// <summary>
    /// Opens the cards listed in Cards one at a time and prints one line for each: the working time
    /// of the opening frame, the share of it spent in the opener itself, and the worst and the
    /// middle time of the frames after it. Times come from Worked, so they're processor time of
    /// this thread, not time on the wall.
    /// </summary>
    public static int Measure(int seed, string language, GrownShop grown, string[] only)
    {
        QuickStart.Begin();                                               // measured as players get it, in a window that no GPU draws
        Screen.Samples = 1;
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed) { Repeats = false };
        Device.Language = language;
        var shop = host.Play(grown, out var hands).Shop;
        hands.Wait(4);
        shop.Hud.CloseModal(quiet: true);
        hands.Wait(1);
        DrawPhase.Unwatched = false;
        hands.Wait(2);                                                    // the shop itself has been drawn before
        // The turn is the outer loop, so every chosen card is opened once before any is opened
        // again. The second round then shows what a card still costs when whatever it loads only
        // once is already there.
        foreach (var turn in (string[])["first", "again"])
            foreach (var (card, open) in Cards(shop))
            {
                // Only the last word of a card's name counts: "order settings" is asked for as
                // `settings`, "walls and floor" as `floor`. Two cards ending in the same word
                // would be measured together.
                if (only.Length > 0 && !only.Contains(card.Split(' ')[^1])) continue;
                var (frames, built) = (new double[Frames], 0.0);
                for (var i = 0; i < Frames; i++)
                {
                    // Read before the opener runs, so frame 0 holds building and the first step
                    // together, while `built` is the building alone. In later frames only the step
                    // lies between the two readings.
                    var before = Worked();
                    if (i == 0)
                    {
                        open();
                        built = Worked() - before;
                    }
                    host.Step(1 / 60.0);
                    frames[i] = Worked() - before;
                }
                // The opening frame is left out here, as it has its own figure. The usual value is
                // the element at 100 of the 200 sorted times, so a few slow frames don't move it.
                var worst = frames.Skip(1).Max();
                Console.WriteLine($"{turn} {card}: opens in {frames[0]:0} ms ({built:0} to build), worst after {worst:0} ms (frame {Array.IndexOf(frames, worst)}), usual {frames.Order().ElementAt(Frames / 2):0} ms");
                shop.Hud.CloseModal(quiet: true);
                hands.Wait(1);
            }
        return 0;
    }

    /// <summary>
    /// Each name is both what is printed and, by its last word, what can be asked for. Cards that
    /// need an argument or a new object are wrapped, so nothing is built before the measured call.
    /// </summary>
    static (string Name, Action Open)[] Cards(ShopDirector shop) =>
    [
        ("prices", shop.Pricing.Open), ("order settings", shop.Hiring.OpenOrderRules), ("order sheet", shop.Ordering.OpenOrders), ("storeroom", shop.Storeroom.OpenFromOrders), ("town projects", shop.Projects.OpenCard),
        ("shop stars", shop.Reputation.Open), ("keepsakes", shop.Keepsakes.Open), ("oven", () => new BakeCard(shop.Bakery).Show()), ("home bonuses", () => new HomePerksCard(shop.Home).Show()), ("tasks", shop.Quests.OpenQuests),
        ("licences", shop.Licensing.Card.Show), ("notebook", shop.Notebook.Open), ("season", shop.SeasonStamps.Show), ("calendar", shop.Calendar.OpenCard), ("mailbox", shop.Mail.Open), ("reviews", shop.Reviews.Show),
        ("walls and floor", () => shop.Finishes.Open()), ("gifts", shop.FreeGifts.OpenCard), ("staff", () => shop.Hiring.Open()), ("wardrobe", () => shop.Dressing.Open(static () => { })),
        ("job board", () => shop.Hiring.ShowBoard(StaffRole.Stocker)), ("cat", shop.CatCare.OpenCorner), ("receipt", () => shop.Book.Card.Show(Report(shop), static () => { })),
    ];

    static DayReport Report(ShopDirector shop)
    {
        var report = new DayReport { Day = shop.State.Day, StockStart = 100, Takings = 31240, Purchases = 5000, Wages = 800, Electricity = 300, GardenCents = 300, Rating = 4.6f, Reputation = 3, Stars = 3, Bonus = 3124 };
        foreach (var good in shop.Catalog.Products.Take(4)) (report.Sold[good], report.Missed[good]) = (3, 1);
        return report;
    }

    // Of this thread alone, in milliseconds: neither other work on the machine counts nor the compiler,
    // which a published game has behind it.
    static double Worked() =>
        double.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0],
            CultureInfo.InvariantCulture) / 1e6 - System.Runtime.JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds;

    /// <summary>
    /// Counts frames from opening the staff card until no enabled InTurn is left on it. The check
    /// comes before the step, so a card that is whole at once gives 0; the loop gives up at 600
    /// steps, ten seconds of play.
    /// </summary>
    public static int Wait(int seed, string language, GrownShop grown)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var shop = host.Play(grown, out var hands).Shop;
        DrawPhase.Unwatched = false;
        shop.Hud.CloseModal(quiet: true);
        hands.Wait(0.5);
        shop.Hiring.Open();
        List<InTurn> waiting = [];
        var frames = 0;
        for (; frames < 600; frames++)
        {
            // One list serves all the frames, so it is emptied first and the check sees only what
            // waits now.
            waiting.Clear();
            shop.Hud.OpenCard!.Gather(waiting, inactive: false);
            if (!waiting.Exists(static one => one.Enabled)) break;
            host.Step(1 / 60.0);
        }
        Console.WriteLine($"the staff card right after the start: all {shop.Staff.Members.Count} portraits show after {frames} frames");
        return 0;
    }
}
