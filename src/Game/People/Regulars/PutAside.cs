namespace Pennyway;

/// <summary>Regulars who ask the shop to keep something for them, and take it along when they pay on the day after.</summary>
public sealed class PutAside(ShopDirector shop) : Feature(shop)
{
    const float AskChance = 0.4f;
    const float ThanksShare = 0.3f;                                       // of the shelf price, on top
    const int KeptPoints = 3;                                             // of friendship

    /// <summary>How many items regulars fetched since the game started.</summary>
    public int Fetched { get; private set; }

    // What lay ready in an older save goes back to the storeroom.
    public override void Start()
    {
        foreach (var row in Shop.Regulars.Known)
        {
            State.Add(Catalog.Product(row.request), row.requestKept);
            row.requestKept = 0;
        }
    }

    public override void Morning()
    {
        foreach (var regular in Shop.Regulars.All)
        {
            var (product, count, due) = Shop.Regulars.RequestOf(regular);
            if (product == null) continue;
            if (due < State.Day) Shop.Regulars.ClearRequest(regular);
            else if (due == State.Day) Shop.TodayNote.Tell("book", Line(regular, product, count, tomorrow: false));
        }
    }

    /// <summary>What a regular asked for and gets today: the till's sign says so before they pay. Null: nothing.</summary>
    public string? ComesFor(RegularDefinition regular)
    {
        var (product, count, due) = Shop.Regulars.RequestOf(regular);
        return product != null && due <= State.Day ? $"{product.DisplayName} ×{count}" : null;
    }

    /// <summary>Serves a regular who has paid: they take what they asked for, or ask for something for tomorrow.
    /// True: they have got or asked for something, and say so.</summary>
    public bool Served(Shopper shopper, RegularDefinition regular)
    {
        var (product, count, due) = Shop.Regulars.RequestOf(regular);
        if (product != null && due <= State.Day) HandOver(shopper, regular, product, count);
        else if (product == null && Shop.Regulars.Level(regular) >= 1 && Dice.Free.Value() <= AskChance) AskForTomorrow(shopper, regular);
        else return false;
        return true;
    }

    // What is already in the regular's own basket counts.
    void HandOver(Shopper shopper, RegularDefinition regular, ProductDefinition product, int count)
    {
        Shop.Regulars.ClearRequest(regular);
        var there = Math.Min(count, ToTake(product));
        if (there + shopper.Bought.Count(good => good == product) < count)
        {
            SayLater(shopper, Tr.F("{0} ayıramadın mı? Olsun...", product), 1.2f, 2);
            Hud.Toast(Tr.F("{0}'ye {1} {2} ayıramadık", regular.Name, count, product));
            return;
        }

        var taken = 0;
        while (taken < there && State.TryTake(product)) taken++;
        taken += TakeOffShelves(product, there - taken);
        Fetched += taken;
        shopper.Fetched = product;
        shopper.Queue.PaidAt?.Bag.AddKept(product, taken);
        Shop.Regulars.AddPoints(regular, KeptPoints);
        var hearts = shopper.Node.Position + HeadSigns.AboveHead;
        WorldFx.Hearts(hearts, Catalog.Heart, 6);
        Sounds.Goal();
        SayLater(shopper, Tr.F(regular.GotKey, product), 1.2f, 2.6f);
        var price = Shop.Prices.Price(product);
        var amount = taken * price + (int)MathF.Ceiling(count * price * ThanksShare);
        Hud.Toast(Tr.F("{0} ayırttıklarını aldı: +{1}", regular.Name, Money.Format(amount)));
        Shop.Purse.Earn(amount, MoneyReason.Request, hearts);
        Shop.Report(Deeds.Request);
    }

    // On shelves and in the storeroom; what the player carries stays in their hands.
    int ToTake(ProductDefinition product) =>
        Grid.InShop(product) - (State.HeldProduct == product ? State.HeldBox!.units : 0);

    void AskForTomorrow(Shopper shopper, RegularDefinition regular)
    {
        var goods = regular.Favourites.FindAll(good => Shop.ProductOpen(good) && !good.Vended);
        if (goods.Count == 0) return;
        var product = goods[Dice.Free.Range(0, goods.Count)];
        var count = Dice.Free.Range(2, 5);
        Shop.Regulars.SetRequest(regular, product, count, State.Day + 1);
        SayLater(shopper, Tr.F(regular.KeepKey, count, product), 0.9f, 2.6f);
        Hud.ToastLater(Line(regular, product, count, tomorrow: true));
    }

    /// <summary>Notes what a regular comes for tomorrow: best something that the shop has.</summary>
    public void Promise(RegularDefinition regular)
    {
        ProductDefinition[] open = [.. Catalog.Products.Where(Progress.IsUnlocked)];
        var product = regular.Favourites.Find(good => Progress.IsUnlocked(good) && HasTwo(good)) ?? Array.Find(open, HasTwo) ?? open[0];
        Shop.Regulars.SetRequest(regular, product, Grid.InShop(product) > 2 ? 3 : 2, State.Day + 1);
    }

    bool HasTwo(ProductDefinition good) => Grid.InShop(good) >= 2;

    /// <summary>Says in words whether the shop holds enough of what the regular will want.</summary>
    public string Line(RegularDefinition regular, ProductDefinition product, int count, bool tomorrow)
    {
        var line = (tomorrow, Grid.InShop(product) >= count) switch
        {
            (true, true) => "{0} yarın geliyor: {1} alacak",
            (true, false) => "{0} yarın geliyor: {1} hazır olsun",
            (false, true) => "{0} bugün geliyor: {1} alacak",
            _ => "{0} bugün geliyor: {1} hazır olsun",
        };
        return Tr.F(line, regular.Name, StockWords.Some(count, product));
    }

    void SayLater(Shopper speaker, string line, float after, float seconds) =>
        Shop.Later(after, () => { if (speaker.Alive) People.Say(speaker, line, seconds); });

    // Takes goods off the shelves; answers how many it found.
    int TakeOffShelves(ProductDefinition product, int count)
    {
        var taken = 0;
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
                while (taken < count && section.Product == product && section.Take() is { } item)
                {
                    taken++;
                    item.StopTweens();
                    var leave = new Sequence();
                    leave.Append(item.JumpTo(item.LocalPosition + new Vector3(0, 0.2f, -0.2f), 0.2f, 1, 0.3f));
                    leave.Join(item.ScaleTo(0, 0.3f).Ease(Ease.InCubic));
                    leave.With(item).OnDone(item.Destroy);
                }
        return taken;
    }
}
