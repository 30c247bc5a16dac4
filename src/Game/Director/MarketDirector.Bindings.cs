namespace Pennyway;

/// What the director listens to: orders, shoppers, prices, album, friendships and levels.
partial class MarketDirector
{
    const long LongestAway = TimeSpan.TicksPerDay * 366;

    float awayHours;                                                      // since the shop was last seen running

    partial void InitHud()
    {
        Hud.Init(this, Catalog);
        Hud.AdoptTemplate(services, economy?.Soft);
    }

    partial void InitMainTill() => Till = MainTill;

    partial void InitSpawner()
    {
        Customers.Init(Catalog, Grid, Till, Sounds, View);
        if (Till.Node.Get<BoxCollider>() is { } counter) FloorBlocks.Add(Till, counter.Bounds, wallBehind: false);
        Customers.FloorInView = () => ViewFloor;
        Customers.TillOpen = TillOpen;
        Customers.TillFloor = till => UnitOf(till)?.Floor ?? 0;
        Customers.CatSpot = () => Cat.IfAlive?.FloorSpot;
        Customers.CatPetted = seconds => Cat.IfAlive?.Petted(seconds);
        Customer.UnitsBack = (product, units) => State.Add(product, units);
    }

    partial void BindOrders()
    {
        Orders.Shelves = ShelfRoom;
        Orders.Refunded += (_, boxes, cents) =>
        {
            Earn(cents, "order_refund");
            Hud.Toast(cents < 1 ? Tr.F("Toptancı {0} kutuyu getiremedi", boxes) : Tr.F("Toptancı {0} kutuyu getiremedi: {1} iade edildi", boxes, Money.Format(cents)));
        };
        Orders.Changed += ShowOrders;
        ShowOrders();

        void ShowOrders() => Hud.SetPendingOrders(Orders.PendingBoxes);
    }

    /// Room for a product on the shelves, and the units that stand there or are on their way.
    (int Room, int Units) ShelfRoom(ProductDefinition product)
    {
        var (room, units) = (0, 0);
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
            {
                if (section.Product != product) continue;
                room += section.Capacity;
                units += section.Count + section.Incoming;
            }
        return (room, units);
    }

    partial void BindShopperLeft() => Customers.Left += ShopperLeft;

    void ShopperLeft(Customer shopper)
    {
        Rate(shopper);
        if (!shopper.Paid) return;
        servedToday++;
        Report(MissionKeys.Serve);
        Hud.SetGoal(DayServedNow, dayGoal);
    }

    partial void BindTray()
    {
        State.StockChanged += (_, _) => trayDirty = true;
        Grid.Changed += () => layoutChanges++;
        Grid.SectionChanged += _ =>
        {
            trayDirty = true;
            layoutChanges++;
        };
        if (economy != null) economy.Changed += OnWalletChanged;
    }

    /// The wallet outlives the shop.
    void OnWalletChanged(CurrencyChangedEvent change)
    {
        trayDirty = true;
        CountMoney(change);
    }

    partial void HookProductQuestions()
    {
        Customers.Unlocked = ProductOpen;
        Customers.Wish = WishFor;
        Customers.Missed += product => { if (report != null) DayReport.Count(report.Missed, product); };
        Customers.Wished += product =>
        {
            State.Ask(Licenses.Of(product));
            if (report != null) DayReport.Count(report.Wished, product);
        };
    }

    partial void InitPrices() => Prices = new(State, Catalog, Album, Progress);

    partial void BindPrices() => Prices.Changed += _ =>
    {
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections) section.Relabel();
    };

    partial void ReadAwayHours()
    {
        var away = Time.Utc().Ticks - State.Data.lastSeen;
        if (State.Data.lastSeen > 0) awayHours = (float)TimeSpan.FromTicks(Math.Clamp(away, 0, LongestAway)).TotalHours;
    }

    /// The shop was open for business at this moment.
    public void Seen()
    {
        State.Data.lastSeen = Time.Utc().Ticks;
        State.MarkDirty();
        DaySaveSeen();
    }

    partial void DaySaveSeen();

    protected override void OnPause(bool paused)
    {
        if (paused && started) Seen();
    }

    protected override void OnQuit()
    {
        if (started) Seen();
    }

    partial void BindProgress()
    {
        Progress.XpChanged += () =>
        {
            ApplyDemand();
            ShowLevel();
        };
        Progress.LeveledUp += (level, products, units) =>
        {
            levelUps.Enqueue((level, products, units));
            BigDay = true;
            Sounds.Full();
            Hud.PunchLevel();
        };
        ShowLevel();

        void ShowLevel() => Hud.SetLevel(Progress.Level, Progress.Fill);
    }

    partial void StartCamera() => Camera.Roam(Grid.StartX + 2.4f, instant: true);

    /// The player's own hour shines into the menu, as far as the shop's day goes.
    partial void StartLight()
    {
        var now = Time.Utc().ToLocalTime();
        LightTo(Math.Clamp(now.Hour + now.Minute / 60f, 7.5f, NightHour), 0);
    }

    partial void ShowStartNumbers()
    {
        Hud.SetQueue(0);
        Hud.SetRating(Rating);
    }
}
