namespace Pennyway;

/// <summary>The café's storey: its counter, the drinks sold there, and what it took today.</summary>
public sealed class Cafe(ShopDirector shop) : Feature(shop)
{
    public static readonly int Floor = ShopFloors.Of(StorageKind.Cafe);

    const float ViewRise = 0.8f;                                          // metres
    const float SameHeightWithin = 0.4f;                                  // metres
    const float TipsIfServedWithin = 6;                                   // seconds at the counter
    const float TipShare = 0.15f;                                         // of the price
    const int DrinkXp = 6;
    const float HandBrewSeconds = 2.4f;
    const float CoinsFlyAfter = 0.9f;                                     // seconds: earlier they would cover what the guest says

    CafeBar? counter;
    int takings;                                                          // cents

    /// <summary>Raised when the player makes somebody's drink.</summary>
    public event Action<Shopper>? Making;

    /// <summary>Raised when somebody has their drink in hand.</summary>
    public event Action<Shopper, ProductDefinition>? Served;

    /// <summary>The café's counter, once the storey is the shop's.</summary>
    public CafeBar? Bar => counter is { Alive: true, Open: true } ? counter : null;

    public override int Takings => takings;

    public override void Morning()
    {
        takings = 0;
        WriteMenu();
    }

    public override void Keep(ShopDaySave day) => day.cafeTakings = takings;
    public override void Resume(ShopDaySave day) => takings = Math.Max(0, day.cafeTakings);

    public override bool Offers(string task) => task == Deeds.MakeDrink && Bar.Alive;

    public override void Start()
    {
        Follow();
        Camera.FloorChanged += Overlook;
        Shop.Prices.Changed += product => { if (product.Brewed) WriteMenu(); };
    }

    public override void End() => Camera.FloorChanged -= Overlook;

    public Vector2? OvenOnScreen => Bar is { } bar ? Shop.ScreenPoint(bar.OvenTop) : null;

    /// <summary>Tells what can be tapped here, as long as nobody has done it yet and no barista does it.</summary>
    public override bool Hint()
    {
        if (Shop.ViewFloor != Floor || Shop.Staff.Employs(StaffRole.Barista)) return false;
        return Shop.Hints.Once("oven", "Fırına dokun: kruvasan, çörek, kurabiye pişir", EmptyOven)
            || Shop.Hints.Once("barhint", "Tezgâhta içecek bekleyen var: kahve makinesine dokun", IdleMachine);
    }

    Vector2? EmptyOven() => Bar?.Oven.Baking == null ? OvenOnScreen : null;
    Vector2? IdleMachine() => Bar is { Brewing: false, Waiting: not null } bar ? Shop.ScreenPoint(bar.MachineTop) : null;

    // From a little higher the tables are seen whole. A finger that slid sideways has hardly moved the height:
    // that isn't the player's choice.
    void Overlook(int floor)
    {
        if (floor == Floor && ViewIsNear(0)) Camera.Zoom(ViewRise - Camera.Rise, eased: true);
        else if (floor != Floor && ViewIsNear(ViewRise)) Camera.Lower();

        bool ViewIsNear(float height) => MathF.Abs(Camera.Rise - height) < SameHeightWithin;
    }

    public override void Step()
    {
        if (!Bar.Alive) Follow();
    }

    // The counter stands there as soon as the storey can be looked at, and serves once it is the shop's.
    void Follow()
    {
        if (!counter.Alive)
        {
            if (!ShopFloors.InSight(Floor, Shop.OpenFloors, Progress.Level)) return;
            counter = CafeBar.Create(Shop.Node, Catalog, Sounds, ShopFloors.Base(Floor));
            counter.Served += Serve;
            People.Bar = counter;
        }
        if (Shop.OpenFloors <= Floor) return;
        counter.Open = true;
        Shop.Bakery.Light(counter.Oven);
        WriteMenu();
    }

    public void WriteMenu()
    {
        if (Bar is { } bar) CafeMenu.Write(bar.Node, Catalog, Drinks, Shop.Prices.Price, Shop.Activities.Special);
    }

    /// <summary>Adds what a guest paid for goods that were eaten here.</summary>
    public void AddTakings(int cents) => takings += cents;

    // Whose licence the shop has.
    IEnumerable<ProductDefinition> Drinks => Catalog.Products.Where(product => product.Brewed && Progress.IsUnlocked(product));

    /// <summary>What somebody who comes fancies; null: nothing, or there is no counter.</summary>
    public ProductDefinition? AnyDrink()
    {
        if (!Bar.Alive) return null;
        var (drink, found) = (default(ProductDefinition), 0);
        foreach (var one in Drinks)
            if (Dice.Free.Value() < Appetite(one) && Dice.Free.Range(0, ++found) == 0) drink = one;
        return drink;
    }

    // As with goods on a shelf: half of the people take a dear one, nobody one that is too dear.
    float Appetite(ProductDefinition drink) => Shop.Prices.MoodOf(drink) switch { < 2 => 1, 2 => 0.5f, _ => 0 };

    void Serve(Shopper guest, ProductDefinition drink)
    {
        var price = Shop.Prices.Price(drink);
        var tip = guest.Order.BarWait < TipsIfServedWithin ? Money.Rounded(price * TipShare, Tips.Step) : 0;
        tip += Shop.Activities.TipForCup(guest, drink);
        var at = guest.Node.Position + Walker.Crown;
        takings += price + tip;
        Shop.Purse.Earn(price + tip, MoneyReason.Drink, at);
        Sounds.Register();
        Shop.Sales.BookItem(drink, price);
        Shop.Kept.AddCount(ShopDaySave.DrinkTips, tip);
        Progress.Add(DrinkXp);
        if (tip > 0)
        {
            var aside = at + new Vector3(-0.72f, 0.05f, -0.25f);          // before the oven: above hangs the menu
            WorldFx.Float(Tr.F("+{0} bahşiş", Money.Format(tip)), aside, new(0.95f, 0.7f, 0.25f), Catalog.Font, 0.8f);
        }
        Served?.Invoke(guest, drink);
        if (Dice.Free.Value() >= 0.35f) return;
        Tween.After(CoinsFlyAfter, () => People.Say(guest, Shop.Sayings.Shared(["Mis gibi!", "Canıma değsin!"]), 1.6f), guest);
    }

    // The player's hand ----------------------------------------------------------------------------------------------

    public override bool Tap(Vector2 at)
    {
        if (!Bar.Alive || !Shop.Roaming || Shop.ViewFloor != Floor) return false;
        if (Ordered(at)) TapMachine();
        else if (OnOven(at)) Shop.Bakery.TapOven();
        else if (OnMachine(at)) TapMachine();
        else return false;
        return true;
    }

    bool OnOven(Vector2 at) =>
        Under(at, Bar!.Oven.Sign, Oven.SignReach) || Meets(at, new(CafeBarModel.OvenX, 0.95f), new(0.5f, 0.75f));

    bool OnMachine(Vector2 at) => Meets(at, new(-0.59f, 1.05f), new(0.45f, 0.5f));

    /// <summary>Whether the drink that somebody at the counter waits for hangs under the finger.</summary>
    public bool Ordered(Vector2 at) => Under(at, Bar?.Order, CafeBar.OrderWidth / 2);

    /// <summary>How many pixels it is to the coffee machine, while somebody waits for it.</summary>
    public float PixelsAway(Vector2 at) =>
        Bar is { Brewing: false, Waiting: not null } bar && View.OnScreen(bar.Machine) is { } on
            ? Vector2.Distance(on, at)
            : float.MaxValue;

    // `reach`: metres from the sign's middle.
    bool Under(Vector2 at, Vector3? sign, float reach)
    {
        if (sign is not { } hangs || View.ToScreen(hangs) is not { Z: > 0 } middle) return false;
        var rim = View.ToScreen(hangs + new Vector3(0, reach, 0));
        return Vector2.Distance(at, new(middle.X, middle.Y)) <= rim.Y - middle.Y;
    }

    // Whether a finger is on a machine of the counter, whose middle and half size are told in metres.
    bool Meets(Vector2 at, Vector2 middle, Vector2 half)
    {
        const float leastReach = 50;                                      // pixels: no finger is finer
        const float machinesZ = -0.3f;
        var foot = ShopFloors.Base(Floor);
        if (View.ToScreen(new(middle.X, foot + middle.Y, machinesZ)) is not { Z: > 0 } center) return false;
        var corner = View.ToScreen(new(middle.X + half.X, foot + middle.Y + half.Y, machinesZ));
        var halfWidth = MathF.Max(leastReach, MathF.Abs(corner.X - center.X));
        var halfHeight = MathF.Max(leastReach, MathF.Abs(corner.Y - center.Y));
        return MathF.Abs(at.X - center.X) <= halfWidth && MathF.Abs(at.Y - center.Y) <= halfHeight;
    }

    void TapMachine()
    {
        var guest = Bar!.Waiting;
        if (Bar.Brewing) return;
        if (Bar.Brew(HandBrewSeconds))
        {
            Making?.Invoke(guest!);
            return;
        }
        Sounds.Click();
        Hud.ToastNow(Tr.Get(Bar.LineLength > 0 ? "Sıradaki misafir daha sipariş vermedi" : "Tezgâhta bekleyen yok"));
    }
}
