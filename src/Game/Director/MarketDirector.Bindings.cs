namespace Pennyway;

/// What the director listens to: orders, shoppers, prices, album, friendships and levels.
partial class MarketDirector
{
    partial void InitHud()
    {
        Hud.Init(this, Catalog);
        TemplateDress.Adopt(this, services, economy?.Soft);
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
        Grid.SectionChanged += _ => trayDirty = true;
        if (economy != null) economy.Changed += OnWalletChanged;
    }

    /// The wallet outlives the shop.
    void OnWalletChanged(CurrencyChangedEvent change)
    {
        trayDirty = true;
        Book.CountMoney(change);
    }

    partial void HookProductQuestions()
    {
        Customers.Unlocked = ProductOpen;
        Customers.Wish = WishFor;
    }

    partial void InitPrices() => Prices = new(State, Catalog, Album, Progress);

    partial void BindPrices() => Prices.Changed += _ =>
    {
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections) section.Relabel();
    };

    /// The shop was open for business at this moment.
    public void Seen()
    {
        State.Data.lastSeen = Time.Utc().Ticks;
        State.MarkDirty();
        Kept.Seen();
    }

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
            BigDay = true;
            Levels.Reached(level, products, units);
        };
        ShowLevel();

        void ShowLevel() => Hud.SetLevel(Progress.Level, Progress.Fill);
    }

    partial void StartCamera() => Camera.Roam(Grid.StartX + 2.4f, instant: true);

    partial void ShowStartNumbers()
    {
        Hud.SetQueue(0);
        Hud.SetRating(Rating);
    }
}
