/// <summary>`days 60 --sheet FILE`: what each day was like for whoever kept the shop, a line of tabs a day:
/// what the till and everything else brought, the great things it paid for, bare compartments,
/// how long two things wanted the player's hands at once, how much was told, and after how many seconds somebody had paid.</summary>
sealed class DaySheet : IDisposable
{
    const float Frame = 1 / 30f;                                          // seconds
    const int LongLine = 5;                                               // shoppers
    const int FirstMinute = 60;                                           // seconds

    static readonly string[] head =
    [
        "day", "level", "purse", "till", "goods", "other", "great", "empty", "together",
        "hand_tasks", "hints_first_minute", "messages", "idle", "first_paid", "pill", "pairs",
    ];
    static readonly HashSet<string> byHand = ["routine", "activity", "spill", "cat", "water", "harvest", "pack", "combo"];

    readonly ShopDirector shop;
    readonly string file;
    readonly int day, greatBefore;
    readonly Dictionary<string, float> pill = new(StringComparer.Ordinal);
    readonly List<string> now = [], pairs = [];
    long till, goods, other;
    float open, together, idle;                                           // the last: with nobody at a till, of all open hours
    float firstPaid;                                                      // seconds after opening
    int hints, messages, taken;
    bool hint, clash;
    string? toast;

    public DaySheet(ShopDirector shop, string file)
    {
        (this.shop, this.file, day) = (shop, file, shop.State.Day);
        greatBefore = Great;
        EventBus.Subscribe<CurrencyChangedEvent>(OnMoney);
    }

    // Storeys, rooms and town projects that the shop has paid for.
    int Great => shop.OpenFloors - 1 + shop.State.Flat.Save.rooms.Count + shop.State.Flat.Step + shop.State.Data.projects.Count;

    void OnMoney(CurrencyChangedEvent change)
    {
        if (change.Source is "sale" or "vending" or "drink") till += change.Delta;
        else if (change.Source is "order" or "clerk_order" or "manager_order" or "bake") goods += change.Delta;
        else if (change.Delta > 0) other += change.Delta;
    }

    public void Look()
    {
        if (!shop.Alive || shop.InMenu || shop.State.Day != day) return;
        if (shop.Quests.Book is { } book && book.taskDay == day) taken = book.tasks.Count(task => task.Done && byHand.Contains(task.kind));
        if (shop.Mode == ShopMode.Roam && !shop.Hud.ModalOpen && !shop.Guided && Time.Frame % 30 == 0
            && ShopGoals.Next(shop).Id is var goal)
            pill[goal] = pill.GetValueOrDefault(goal) + 1;
        if (!shop.Day.ShoppersIn) return;
        open += Frame;
        if (firstPaid == 0 && shop.Sales.ServedNow > 0) firstPaid = shop.Day.Seconds;
        if (shop.Day.Trading && shop.Tills.WaitingForPlayer(arrived: false) == 0 && !shop.Till.Serving.Alive) idle += Frame;
        Listen();
        Gather();
        var two = now.Count > 1;
        if (two) together += Frame;
        if (two && !clash) pairs.Add(string.Join('+', now));
        clash = two;
    }

    // What wants the player's hands at this moment; with a cashier nobody is alone.
    void Gather()
    {
        now.Clear();
        if (!shop.Workload.Alone) return;
        if (shop.Rush.On) now.Add("rush");
        else if (shop.ThemeDays.WantsHands) now.Add("class");
        else if (shop.Tills.WaitingForPlayer(arrived: true) >= LongLine) now.Add("line");
        if (shop.Phone.Ringing || shop.Phone is { Working: true, Order.Complete: false } && !shop.Bird.Helps) now.Add("phone");
        if (shop.Thieves.Current is { Entered: true, OutOfShop: false } && shop.Thieves.WantsHands) now.Add("thief");
        if (shop.People.Shoppers.Any(one => one is { Alive: true, Vip: true, Paid: false })) now.Add("guest");
        if (shop.Spills.Field.Spills.Count > 0 && !shop.Staff.Works(StaffRole.Janitor)) now.Add("spill");
    }

    void Listen()
    {
        var (bubble, said) = (shop.Hud.HintShowing, shop.Hud.Toasts.ShownLine?.Find<Label>()?.Text);
        if (bubble && !hint && open < FirstMinute) hints++;
        if (said != null && said != toast) messages++;
        (hint, toast) = (bubble, said);
    }

    // Compartments without goods, but for those of machines.
    int Empty => shop.Grid.Units.Sum(unit => unit.Kind.IsMachine ? 0 : unit.Sections.Count(section => section.IsEmpty));

    public void Write()
    {
        if (!File.Exists(file)) File.WriteAllText(file, string.Join('\t', head) + "\n");
        object[] row =
        [
            day, shop.Progress.Level, shop.Purse.Coins / 100, till / 100, goods / 100, other / 100, Great - greatBefore, Empty,
            MathF.Round(together), taken, hints, messages, MathF.Round(100 * idle / MathF.Max(open, 1)),
            MathF.Round(firstPaid),
            string.Join(' ', pill.OrderByDescending(one => one.Value).Take(3).Select(one => one.Key)),
            string.Join(' ', pairs),
        ];
        File.AppendAllText(file, string.Join('\t', row.Select(cell => Convert.ToString(cell, CultureInfo.InvariantCulture))) + "\n");
    }

    public void Dispose() => EventBus.Unsubscribe<CurrencyChangedEvent>(OnMoney);
}
