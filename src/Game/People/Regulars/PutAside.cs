namespace Pennyway;

/// <summary>Regulars who ask the shop to put something aside, and come back for it.
/// Whatever the shop has of it that day is kept for them, from the morning on.</summary>
public sealed class PutAside(MarketDirector shop) : Feature(shop)
{
    const float AskChance = 0.4f;
    const float ThanksShare = 0.3f;                                       // of the shelf price, on top
    const int KeptPoints = 3;                                             // of friendship
    const float LookEvery = 3;                                            // seconds: something may have been delivered

    readonly KeptBag?[] bags = new KeptBag?[GroundFloor.Kept.Length];
    float lookAt;

    /// <summary>How many units lie in the bags behind the counter, each with a name on it.</summary>
    public int GoodsKept => Shop.Regulars.Known.Sum(row => row.requestKept);

    /// <summary>How many units regulars fetched since the game started.</summary>
    public int Fetched { get; private set; }

    public override void Morning()
    {
        foreach (var regular in Shop.Regulars.All)
        {
            var (product, count, due) = Shop.Regulars.RequestOf(regular);
            if (product == null) continue;
            if (due < State.Day)
            {
                if (Shop.Regulars.Of(regular)!.requestKept is > 0 and var kept)
                    Shop.TodayNote.Tell("book", Tr.F("{0} uğrayamadı: {1} yine satışta", regular.Name, StockWords.Some(kept, product)));
                GiveUp(regular, product);
            }
            else if (due == State.Day)
            {
                Keep(regular, product, count);
                Shop.TodayNote.Tell("book", Line(regular, product, count, tomorrow: false));
            }
        }
        HangBags();
    }

    public override void Step()
    {
        if (Time.Now < lookAt) return;
        lookAt = Time.Now + LookEvery;
        foreach (var row in Shop.Regulars.Known)
        {
            if (row.requestDay != State.Day || row.requestKept >= row.requestCount) continue;
            if (Shop.Regulars.Find(row.id) is { } regular && Catalog.Product(row.request) is { } product)
                Keep(regular, product, row.requestCount);
        }
        HangBags();
    }

    // Hangs up a bag for each regular who has something waiting.
    void HangBags()
    {
        for (var i = 0; i < bags.Length; i++)
            if (bags[i] is { Sold: true } sold)
            {
                if (!sold.Node.Alive) bags[i] = null;
            }
            else if (bags[i] is { } bag && Shop.Regulars.Of(bag.For)?.requestKept != bag.Count)
            {
                bag.Remove();
                bags[i] = null;
            }
        foreach (var row in Shop.Regulars.Known)
        {
            if (row.requestKept <= 0 || Array.Exists(bags, bag => bag?.For.Id == row.id)) continue;
            if (Array.IndexOf(bags, null) is not (>= 0 and var hook)) return;
            if (Shop.Regulars.Find(row.id) is { } regular && Catalog.Product(row.request) is { } product)
                bags[hook] = new(Shop, regular, product, row.requestKept, GroundFloor.Kept[hook]);
        }
    }

    public override bool Tap(Vector2 at)
    {
        if (Shop.ViewFloor != 0 || Hud.ModalOpen) return false;
        if (Array.Find(bags, bag => bag is { Sold: false } && bag.IsUnder(at)) is not { } bag) return false;
        bag.Node.PunchScale(new(0.08f, -0.08f, 0.08f), 0.3f, 5);
        Sounds.Bag();
        Hud.ToastNow(Shop.Visits.Shops(bag.For)
            ? Tr.F("{0} kasada alacak: {1}", bag.For.Name, StockWords.Some(bag.Count, bag.Product))
            : Line(bag.For, bag.Product, bag.Count, tomorrow: false));
        return true;
    }

    // From the storeroom first, then from the shelves.
    void Keep(RegularDefinition regular, ProductDefinition product, int count)
    {
        var row = Shop.Regulars.Of(regular)!;
        var wanted = Math.Min(count - row.requestKept, Grid.InShop(product));
        if (wanted < 1) return;
        var stored = 0;
        while (stored < wanted && State.TryTake(product)) stored++;       // what the player carries stays in their hands
        row.requestKept += stored + TakeOffShelves(product, wanted - stored);
        State.MarkDirty();
        Grid.Save();                                                      // shelves and what is kept are written together
    }

    // Nobody came for it: it is for everybody again.
    void GiveUp(RegularDefinition regular, ProductDefinition product)
    {
        var row = Shop.Regulars.Of(regular)!;
        if (row.requestKept > 0) State.Add(product, row.requestKept);
        row.requestKept = 0;
        Shop.Regulars.ClearRequest(regular);
    }

    /// <summary>Serves a regular who has paid: they collect what was put aside, or ask for something for tomorrow.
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
        Keep(regular, product, count);
        var kept = Shop.Regulars.Of(regular)!.requestKept;
        if (kept < 1 || kept + shopper.Bought.Count(good => good == product) < count)
        {
            GiveUp(regular, product);
            SayLater(shopper, Tr.F("{0} ayıramadın mı? Olsun...", product), 1.2f, 2);
            Hud.Toast(Tr.F("{0} için {1} {2} ayıramadık", regular.Name, count, product));
            return;
        }

        HangBags();
        var ready = Array.Find(bags, bag => bag is { Sold: false } && bag.For == regular) ?? new(Shop, regular, product, kept, hook: null);
        Shop.Run(ready.GoWith(shopper));
        Shop.Regulars.Of(regular)!.requestKept = 0;
        Shop.Regulars.ClearRequest(regular);
        Fetched += kept;
        shopper.Fetched = product;
        Shop.Regulars.AddPoints(regular, KeptPoints);
        var hearts = shopper.Node.Position + HeadSigns.AboveHead;
        WorldFx.Hearts(hearts, Catalog.Heart, 6);
        Sounds.Goal();
        SayLater(shopper, Tr.F(regular.GotKey, product), 1.2f, 2.6f);
        var price = kept * Shop.Prices.Price(product);
        var amount = price + (int)MathF.Ceiling(price * ThanksShare);
        Hud.Toast(Tr.F("{0} ayırttıklarını aldı: +{1}", regular.Name, Money.Format(amount)));
        Shop.Purse.Earn(amount, MoneyReason.Request, hearts);
        Shop.Report(Deeds.Request);
    }

    // Nobody asks for what has no shelf here.
    void AskForTomorrow(Shopper shopper, RegularDefinition regular)
    {
        var goods = regular.Favourites.FindAll(good => Shop.ProductOpen(good) && !Vending.IsVend(good) && HasShelf(good));
        if (goods.Count == 0) return;
        var product = goods[Dice.Free.Range(0, goods.Count)];
        var count = Dice.Free.Range(2, 5);
        Shop.Regulars.SetRequest(regular, product, count, State.Day + 1);
        SayLater(shopper, Tr.F(regular.KeepKey, count, product), 0.9f, 2.6f);
        Hud.ToastLater(Line(regular, product, count, tomorrow: true));
    }

    bool HasShelf(ProductDefinition good) => Grid.Units.Any(unit => unit.Kind.Keeps(good));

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
        var kept = Shop.Regulars.Of(regular)?.requestKept ?? 0;
        var line = !tomorrow && kept >= count ? "{0} bugün geliyor: {1} ayrıldı" : (tomorrow, Grid.InShop(product) + kept >= count) switch
        {
            (true, true) => "{0} yarın geliyor: {1} alacak",
            (true, false) => "{0} yarın geliyor: {1} bulundur",
            (false, true) => "{0} bugün geliyor: {1} alacak",
            _ => "{0} bugün geliyor: {1} bulundur",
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

    public override IEnumerable<Finding> Check()
    {
        foreach (var row in Shop.Regulars.Known)
            if (row.requestKept > 0 && (row.request == null || row.requestKept > row.requestCount))
                yield return $"{row.requestKept} of {row.requestCount} {row.request} lie ready for {row.id}";
    }
}
