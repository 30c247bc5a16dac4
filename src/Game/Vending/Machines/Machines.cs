/*
 * Runs the shop's vending machines as one feature: visitors, money, lights, hints and the rule of
 * who fills them. Start creates the books and the visitors and ties the events, so it has to come
 * before everything that uses them. From then on Step drives the visitors, the onlooking child and
 * the look of the machines, while each sale arrives through OnSold and goes to the purse, the
 * day's counts and the books. What the player reads about machines, from toasts to hints, is
 * chosen here too.
 */
namespace Pennyway;

/// <summary>The shop's vending machines: they sell by themselves, and their money comes at once.</summary>
public sealed partial class Machines(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 2;                                            // seconds
    const float HintsApart = 60;                                          // seconds
    const float ShinesFromDusk = 0.12f;                                   // of dusk
    const float MirrorsAnewAfter = 1;                                     // hours after which the panes mirror the street anew
    const string LeftAlone = "Reyoncular otomata karışmaz. İstersen dokun, \"Reyoncuya bırak\"ı seç";

    /// <summary>
    /// Step tells it which machine is being filled, and VendMachine.Fed when one is full.
    /// </summary>
    readonly MachineFriend friend = new(shop);
    /// <summary>
    /// Emptied by the first sold-out lane of a new day, not at the day's start.
    /// </summary>
    readonly HashSet<Section> toldEmpty = [];                             // today
    MachineBooks books = null!;
    float nextLook;                                                       // game time
    /// <summary>
    /// Minus one is at least an hour away from any hour of the day, so the first look always
    /// mirrors.
    /// </summary>
    float mirrored = -1;                                                  // hour of the day
    int toldDay;
    bool shining;                                                         // at dusk and in the rain

    public MachineVisitors Visitors { get; private set; } = null!;

    // They sell from the second day on, while the shop does.
    bool Open => State.Day >= Vending.FromDay && !Shop.Guided && Shop.Day.Trading;

    /// <summary>
    /// In cents, from the day's kept counts. While it is 0, the goods and the figures of each
    /// machine read as nothing too, whatever the books hold.
    /// </summary>
    public override int Takings => Shop.Kept.Count(ShopDaySave.VendTakings);
    public int GoodsToday => Takings > 0 ? books.GoodsToday : 0;

    /// <summary>What a machine sold today.</summary>
    public (int Goods, int Cents) Today(Unit machine) => Takings > 0 ? books.Today(machine) : default;

    public override void Start()
    {
        // The books come first, as the handlers tied below write to them.
        books = new(Shop.Optional<ISaveService>(), State, Grid);
        _ = books.Data;                                                   // licences are united before anybody asks for them
        // Once for the machines that stand now, then after each change of the grid.
        books.MoveRecords();
        Grid.Changed += books.MoveRecords;
        Visitors = People.Machines = new(People);
        Visitors.Sold += OnSold;
        Visitors.CameIn += () => Shop.Kept.AddCount(ShopDaySave.VendVisitors, 1);
        // These two events belong to the type, not to one machine, so they report every machine,
        // and End has to untie them.
        VendMachine.SoldOut += TellSoldOut;
        VendMachine.Fed += friend.OnFull;
        AddCommands();
    }

    public override void End()
    {
        // Static events would otherwise go on calling this feature after its end.
        VendMachine.SoldOut -= TellSoldOut;
        VendMachine.Fed -= friend.OnFull;
    }

    public override void Step()
    {
        // Set before the visitors' step, so that they act on this frame's state and not on the
        // last one's.
        Visitors.Open = Open;
        Visitors.Step();
        // Anything but a live machine open in the shelf view, in a trading shop, becomes null,
        // which sends the child home.
        var filled = Shop.Mode == ShopMode.Shelf ? Shop.ShelfView.Unit : null;
        friend.Step(Shop.Day.Trading && filled is { Vend.Alive: true } ? filled : null);
        var dark = Shop.Lamps.Dusk > ShinesFromDusk || People.Wet.On;
        // Done each frame, since the light changes gradually; the costlier round over the shelves
        // waits below.
        if (dark && Shop.Light.Alive) MachineBody.Temper(Shop.Light.Dim);
        // The round comes every two seconds, or at once when dusk or rain begins or ends.
        if (Time.Now < nextLook && dark == shining) return;
        (nextLook, shining) = (Time.Now + LookEvery, dark);
        Unit? first = null;
        for (var i = 0; i < Grid.Shelves.Count; i++)
        {
            var unit = Grid.Shelves[i];
            if (!unit.Vend.Alive) continue;
            first ??= unit;
            unit.Vend.Reword();
            unit.Vend.Shine(dark);
        }
        // The hour is compared by its distance, so the jump from 23 to 0 at midnight also counts
        // as a change. Without a machine or a light the old hour stays, and the next round tries
        // again.
        if (first == null || Shop.Light is not { Alive: true } light || MathF.Abs(light.Hour - mirrored) < MirrorsAnewAfter) return;
        mirrored = light.Hour;
        VendGlass.Reflect(first.CenterX);
    }

    void OnSold(Shopper? buyer, Unit machine, ProductDefinition product)
    {
        // Asked once, so that purse, takings, sales and books all get the same sum.
        var price = Shop.Prices.Price(product);
        // Must be read before AddCount below raises the takings, or no sale would ever be the
        // day's first.
        var first = Takings < 1;
        Shop.Purse.Give(price, MoneyReason.Vending);
        // Only the flying coins depend on the slot being in view; the money is given already.
        if (Shop.Purse.Seen(machine.Vend!.CoinSlot) is { } slot) Shop.Purse.FlyCoins(price, slot, 1);
        Shop.Kept.AddCount(ShopDaySave.VendTakings, price);
        Shop.Sales.BookItem(product, price);
        Shop.Report(Deeds.Takings, price);
        Shop.Report(Deeds.Sell);
        Progress.Add(Vending.XpPerSale);
        books.Record(machine, price, first);
    }

    public void LicenseBought(License license) => books.NoteLicense(license);

    // What the player is told ------------------------------------------------------------------------------------

    /// <summary>Says that stockers, who fill every other new unit, leave this one alone:
    /// else it stands empty while its goods lie in the storeroom.</summary>
    public void Bought(Unit machine) => Hud.ToastLater(() =>
        machine is { Alive: true, Mine: true } && Shop.Staff.Employs(StaffRole.Stocker) ? Tr.Get(LeftAlone) : null);

    // Tells that a lane is sold out, once a day for each.
    void TellSoldOut(VendMachine machine, Section lane)
    {
        // Returns before the lane is noted, so one that sells out unseen can still be told later
        // that day.
        if (!Open || Hud.ModalOpen) return;
        if (toldDay != State.Day) toldEmpty.Clear();
        toldDay = State.Day;
        // Add returns false for a lane that was told today.
        if (toldEmpty.Add(lane)) Hud.Toast(Tr.F("{0}: {1} bitti", Tr.Get(machine.Spec.NameKey), lane.Product));
    }

    /// <summary>Says why a lane doesn't take a product, and which one does.</summary>
    public void Refuse(Section section, ProductDefinition product) =>
        Refuse(Tr.F("{0} bu bölmeye sığmaz · {1}", product, PlaceFor(section, product)));

    /// <summary>
    /// Looks from near to far and takes the first fit: another lane of this machine, then another
    /// kind of machine, then the place the shelf view names. A narrow lane's product may thus be
    /// sent to a wider lane beside it.
    /// </summary>
    string PlaceFor(Section section, ProductDefinition product)
    {
        foreach (var other in section.Unit.Sections)
            if (other != section && other.Fits(product)) return Tr.Get(other.Lane!.Column ? "sütuna koy" : "geniş sarmala koy");
        foreach (var spec in Vending.Machines)
        {
            // This machine's own lanes were tried above.
            if (spec.Kind != product.Storage || spec.Id == section.Unit.Kind.Id) continue;
            if (Array.Exists(spec.Lanes, free => Vending.Fits(free, product))) return Tr.Get(spec.NameKey);
        }
        return Shop.ShelfView.HomeOf(product);
    }

    /// <summary>Decides who fills a machine: the stockers, or the player alone.</summary>
    public void LeaveToStockers(Unit machine, bool on)
    {
        // Mine means that the player alone fills it, hence the opposite of the switch.
        machine.Mine = !on;
        Grid.Commit();
        Sounds.Click();
        Hud.ToastNow(WhoFills(on));
    }

    /// <summary>
    /// Without a stocker employed, the text adds that one has to be hired first.
    /// </summary>
    string WhoFills(bool stockers)
    {
        if (!stockers) return Tr.Get("Bu otomat sende");
        if (Shop.Staff.Employs(StaffRole.Stocker)) return Tr.Get("Reyoncu doldurur, malını sen ısmarlarsın");
        return Tr.Get("Otomatı reyoncu doldurur (birini işe alınca)");
    }

    public void ShowToday(RectNode head, Unit machine) => new MachineCard(this).Today(head, machine);
    public Button ShowFilling(RectNode rows, Unit machine, Action fill) => new MachineCard(this).ShowFilling(rows, machine, fill);

    /// <summary>Tells each hint about machines once in a shop's life.</summary>
    public override bool Hint()
    {
        // Tells at most one hint a call and returns whether it did; the empty machine goes first,
        // then the buyers, then the stockers.
        if (!Open) return false;
        Unit? seen = null, empty = null;
        foreach (var unit in Grid.Shelves)
        {
            // A hint points at its machine, so only those on the viewed floor with a point on the
            // screen count.
            if (!unit.Vend.Alive || unit.Floor != Shop.ViewFloor || PointOf(unit) == null) continue;
            seen ??= unit;
            // An empty machine left to the stockers is not the player's task.
            if (unit.Mine && unit.Vend.Goods == 0) empty ??= unit;
        }
        if (seen == null) return false;
        if (empty != null && Once("vend_fill", "Otomata dokun, içini doldur", empty)) return true;
        if (Takings > 0 && Once("vend_buyers", "Otomattan alanlar kasaya gitmez: parası hemen gelir", seen)) return true;
        return seen.Mine && Shop.Staff.Employs(StaffRole.Stocker)
            && Once("vend_stockers", LeftAlone, seen);

        bool Once(string id, string text, Unit about)
        {
            // Noted as shown only once Tell has taken it; a hint that was turned down stays due.
            // The point is worked out anew at each asking, so it can follow the view.
            if (!books.HintDue(id) || !Shop.Hints.Tell(id, HintsApart, Tr.Get(text), () => PointOf(about), button: false)) return false;
            books.HintShown(id);
            return true;
        }
    }

    Vector2? PointOf(Unit unit)
    {
        if (!unit.Alive) return null;
        // A point on the front at 72 % of the height, so 1.44 m up on a machine 2 m tall.
        return Shop.ScreenPoint(unit.Node.Position + new Vector3(0, 0.72f * unit.Kind.Height, -unit.Kind.Depth));
    }

    public override IEnumerable<Finding> Check()
    {
        // Runs lazily, as the caller takes the findings one by one.
        foreach (var wrong in books.Check(Takings).Concat(Visitors.Check())) yield return wrong;
        foreach (var unit in Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                var place = section.Node.Position;
                // On ordinary shelves the only thing to find is a product that is for machines
                // alone.
                if (section is not LaneSection lane)
                {
                    if (section.Product is { Vended: true, Id: var id })
                        yield return new($"{unit.Kind.Id} keeps {id}, which only machines sell", place);
                    continue;
                }
                var name = $"lane {lane.Lane.Code} of {unit.Kind.Id}";
                if (!unit.Vend.Alive) yield return new($"{unit.Kind.Id} has a lane, but is no machine", place);
                // An empty lane has no fit or amount to check.
                if (lane.Product is not { } product) continue;
                if (!lane.Fits(product)) yield return new($"{product.Id} doesn't fit {name}", place);
                var held = lane.Stocked;
                if (held > lane.Capacity) yield return new($"{name} holds {held} of {lane.Capacity}", place);
            }
    }

    void AddCommands()
    {
        Shop.Commands.Add("Shop: people", "Send somebody to a vending machine", () => Visitors.Send());
        // Each lane is filled with the product it has, or else with one from the catalogue that it
        // accepts; where none is found, it is passed over.
        Shop.Commands.Add("Shop: units, goods, storeys", "Fill the vending machines", () =>
        {
            foreach (var unit in Grid.Shelves)
                foreach (var section in unit.Vend.Alive ? unit.Sections : [])
                    if ((section.Product ?? Catalog.Products.Find(section.Accepts)) is { } product) section.Restore(product, int.MaxValue);
        });
    }
}
