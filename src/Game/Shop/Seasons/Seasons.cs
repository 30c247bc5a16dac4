namespace Pennyway;

/// <summary>The shop dresses for the season, and people want what belongs to it.</summary>
public sealed class Seasons(ShopDirector shop) : Feature(shop)
{
    static readonly string[] arrivals =
    [
        "İlkbahar geldi: herkes taze meyve sebze peşinde", "Yaz geldi: içecekler ve dondurmalar kapış kapış",
        "Sonbahar geldi: fırının kokusu herkesi çeker", "Kış geldi: herkesin canı sıcak kahve, çorba çekiyor",
    ];

    SeasonDress? dress;
    int daysAhead;                                                        // set when a developer wants to see another season

    /// <summary>The season that shop and town are dressed for.</summary>
    public TimeOfYear DressedFor => Year.At(State.Day + daysAhead);

    public override void Start() => Dress();

    public override float Craving(ProductDefinition product) => Year.Appeal(product, State.Day);

    public override void Morning()
    {
        Dress();
        if (Year.Holiday(State.Day))
        {
            Shop.TodayNote.Tell("gift", Tr.Get(Shop.ThemeDays.SellsSweets ? "Bayram geldi! Kapıya çocuklar gelecek: şeker iki kat aranır" : "Bayramınız kutlu olsun!"));
        }
        else if (Year.Begins(State.Day) && Arrival() is { } news)
            Shop.TodayNote.Tell(DressedFor == TimeOfYear.Winter ? "snow" : "flower", news);
    }

    // Of what people want now only that is spoken of which the shop may sell.
    string? Arrival()
    {
        var wanted = Catalog.Products.FindAll(product => Year.Appeal(product, State.Day) > 1)
            .ToLookup(static product => product.Aisle, Shop.ProductOpen);
        string[] sold = [.. wanted.Where(static aisle => aisle.Contains(true)).Select(static aisle => Tr.Get(aisle.Key))];
        if (sold.Length == wanted.Count) return Tr.Get(arrivals[(int)Year.At(State.Day)]);
        return sold.Length == 0 ? null : Tr.F("{0} · şimdi en çok aranan: {1}", Year.Name(State.Day), Tr.Listed(sold));
    }

    /// <summary>Writes of a holiday that was into the diary.</summary>
    public override void Evening(DayReport slip)
    {
        if (Year.Holiday(State.Day) && slip.Sold.Keys.Any(static product => product.Storage == StorageKind.Candy))
            Shop.Diary.Write("first_holiday", Tr.Get("İlk bayramımız! Şekerler çocuklara gitti, kurdeleler bana kaldı."), "gift");
    }

    public override void Step() => dress?.Reach(Grid.RoomEnd);

    public override IEnumerable<Finding> Check()
    {
        if (dress is not { Alive: true } worn || worn.Season != DressedFor)
            yield return $"the shop is dressed for {dress?.Season}, and it is {DressedFor}";
    }

    /// <summary>For developers: dresses the shop for the next season or holiday.</summary>
    public void Skip(bool holiday)
    {
        if (!holiday) daysAhead += ShopCalendar.DaysInWeek;
        else do daysAhead++; while (!Year.Holiday(State.Day + daysAhead));
        Dress();
        Shop.Rain.Turn();
    }

    void Dress()
    {
        var (season, holiday) = (DressedFor, Year.Holiday(State.Day + daysAhead));
        if (People.Pool is { } neighbours) neighbours.Season = season;
        Outside();
        if (dress is { Alive: true } worn && worn.Season == season && worn.Holiday == holiday) return;
        dress?.Node.Destroy();
        dress = SeasonDress.Create(Shop.Node, Catalog, View, season, holiday, Grid.RoomEnd);
    }

    // What stands outside all year, or hangs at the windows, has no flowers in winter.
    // Asked each morning, for the street grows with the shop.
    void Outside()
    {
        var winter = DressedFor == TimeOfYear.Winter;
        Frost.Set(World.Find(Names.Street), winter);
        Frost.Set(World.Find(Names.Crown), winter, roofHeight: 0);
        Frost.Set(Shop.Building.Town.IfAlive?.Node, winter, roofHeight: Neighbourhood.AwningDepth);
        foreach (var piece in Shop.Decor?.Pieces ?? []) Frost.Set(piece.Root, winter);
        List<PaintedView> views = [];
        World.Gather(views);
        foreach (var view in views) if (view.Snows) Frost.ShowPainted(view.Node, winter);
    }
}
