namespace Pennyway;

/// <summary>What a sale means for the shop: its report, its regulars, its diary and its good name.</summary>
public sealed partial class Sales(ShopDirector shop) : Feature(shop)
{
    /// <summary>Cents that each item of the week's theme brings on top.</summary>
    public const int ThemeBonusCents = 25;
    const float RatingInertia = 25;                                       // visits that weigh as much as the new one
    const float WishChance = 0.5f;
    const int WishesPerDay = 3;
    const float DemandEvery = 5;                                          // seconds
    static readonly Vector3 beforeDoor = new(0, 1.65f, -0.6f);            // from whoever is just outside: nothing that hangs there hides it
    static readonly Color tipInk = new(0.18f, 0.545f, 0.341f);            // gold is lost before the sunny street
    static readonly int[] servedMilestones = [100, 500, 1000, 5000];

    // A regular whose favourite wasn't there.
    static readonly string[] without =
    [
        "{0} yoktu bugün...", "{0} için gelmiştim. Kısmet, başka zamana!", "{0} olmadan da idare ederim. Bir gün!", "Bugün {0} kısmet değilmiş.",
        "Gözüm {0} aradı, bulamadı.",
    ];

    readonly List<ProductDefinition> wishable = [];
    float nextDemandRefresh;
    int tipToldOn;                                                        // the day on which the player last read where tips come from

    public override void Start() => People.Exited += TipForFiveStars;

    /// <summary>Books one item that is paid for: `price` in cents.</summary>
    public void BookItem(ProductDefinition product, int price)
    {
        if (Shop.Book.Today != null)
        {
            DayReport.Count(Shop.Book.Today.Sold, product);
            Shop.Kept.AddCount(ShopDaySave.PaidFor + product.Id, price);
            if (Shop.Prices.InTheme(product)) Shop.Book.Today.ThemeBonus += ThemeBonusCents;
        }
        Shop.Album.Record(product, 1);
        Shop.Quests.OnSold(product);
    }

    /// <summary>Passes a sale on to whom it concerns: diary, tips, regulars.
    /// `earned` is what the shopper paid, in cents; no till for sales elsewhere.</summary>
    public void BookPayment(Checkout? at, Shopper? shopper, int earned)
    {
        DiaryPaid(shopper);
        ShowServed();
        if (at.Alive && shopper.Alive) Shop.Hiring.CashierSmiles(at, shopper);
        if (at == Shop.MainTill && shopper.Alive) Shop.Garden.Offer(shopper);
        if (shopper is { Alive: true, Vip: true }) Shop.VipDays.CountPaid(shopper, earned);
        if (!shopper.Alive || shopper.Regular is not { } regular) return;

        Shop.Report(Deeds.ServeRegular);
        var speaks = Shop.PutAside.Served(shopper, regular);
        var tip = Maths.Round(earned * (float)Shop.Regulars.TipPercent(regular) / 100);
        Shop.Regulars.Visit(regular, shopper.GotFavourite, State.Day);
        var hearts = shopper.Node.Position + HeadSigns.AboveHead;
        WorldFx.Hearts(hearts, Catalog.Heart, shopper.GotFavourite ? 5 : 3);
        if (!speaks && !shopper.GotFavourite && regular.Favourites.Count > 0)
            People.Say(shopper, Shop.Sayings.Shared(without, regular.Favourites[0]), 1.8f);
        if (tip < 1) return;
        Shop.Purse.Earn(tip, MoneyReason.Tip, hearts);
        Shop.Report(Deeds.GetTip);
        Shop.Book.Chips.ShowEarned($"{regular.Name}: {Tr.F("+{0} bahşiş", Money.Format(tip))}");
    }

    void DiaryPaid(Shopper? shopper)
    {
        var where = shopper.IfAlive?.Node;
        var first = Shop.Diary.Write("first_sale", Tr.Get("İlk satış! Kasanın sesi kulağıma pek hoş geldi."), "till", at: where?.Position);
        if (first != null) Shop.Joy.FirstSale();
        if (shopper is { Regular: { } regular })
            Shop.Diary.Write("first_regular", Tr.F("{0} ilk müdavimimiz olacak. İçime doğdu.", regular.Name), "staff", at: PhotoSubject.Of(shopper.Node));
        var served = ++State.Data.servedEver;
        if (Array.IndexOf(servedMilestones, served) < 0) return;
        Shop.Diary.Write($"customers_{served}", Tr.F("{0}. müşterimizi ağırladık! Ben uyuyordum, sonradan duydum.", served), "star", at: PhotoSubject.Of(where));
    }

    /// <summary>Greets the next shopper of a till at which the player stands.</summary>
    public void Serving(Shopper? shopper)
    {
        if (Shop.Mode == ShopMode.Till) Shop.TillView.Layer.ShowStep(Shop.Till.Payment.Step);
        Shop.TillView.Layer.Say(null);
        if (shopper.Alive) People.Say(shopper, Shop.Sayings.Next(shopper), 3.2f);
    }

    /// <summary>The next item on the player's till's belt; null when it is empty.</summary>
    public Node? NextToScan()
    {
        if (!Shop.Till.Alive) return null;
        foreach (var (_, item) in Shop.Till.Belt) if (item.Alive) return item;
        return null;
    }

    /// <summary>A product that a shopper asks for although the shop has no licence yet.</summary>
    public ProductDefinition? WishFor()
    {
        wishable.Clear();
        if (Licenses.NextFor(State) is not { } license || Progress.Level < license.Level || Dice.Free.Value() > WishChance) return null;
        if (Shop.Book.Today != null && Shop.Book.Today.Wished.Values.Sum() >= WishesPerDay) return null;
        foreach (var product in Catalog.Products)
            if (license.Covers(product) && !Progress.IsUnlocked(product)) wishable.Add(product);
        return wishable.Count == 0 ? null : wishable[Dice.Free.Range(0, wishable.Count)];
    }

    // A judged visit moves the shop's rating a little.
    void Rate(Shopper shopper)
    {
        if (!shopper.Alive || shopper.Stars < 1) return;
        Shop.Reviews.TakeReview(shopper);
        State.Data.rating = Math.Clamp(Rating + (shopper.Stars - Rating) / RatingInertia, 1, 5);
        State.MarkDirty();
        Hud.Bar.SetRating(Rating);
        if (Shop.Book.Today != null) Shop.Book.Today.Rating = Rating;
        if (Time.Now < nextDemandRefresh) return;
        nextDemandRefresh = Time.Now + DemandEvery;
        Shop.Demand.Apply();
    }

    // In the door, where the tip is seen over the shopper who leaves.
    void TipForFiveStars(Shopper shopper)
    {
        if (shopper is not { Paid: true, Stars: > 4, Vip: false }) return;
        var feet = shopper.Node.Position;
        var hand = feet + new Vector3(0, 1.6f, 0);
        var tip = State.Perks.Tip(Tips.Step * Dice.Free.Range(Tips.Fewest, Tips.Most + 1), ServedNow - 1);
        Shop.Purse.Earn(tip, MoneyReason.Tip, hand);
        Shop.Report(Deeds.GetTip);
        if (Shop.Joy.Posing) return;                                      // nothing flies over faces in a photograph
        var sum = Money.Format(tip);
        WorldFx.Float(Tr.F("+{0} bahşiş", sum), feet + beforeDoor, tipInk, Catalog.Font, 0.8f);
        CoinFx.Pop(feet + new Vector3(0, 1.7f, 0) + View.Node.Right * 0.24f);
        var doorInView = Shop.Mode == ShopMode.Roam;
        if (doorInView) return;
        Shop.Book.Chips.ShowEarned(tipToldOn == State.Day ? Tr.F("+{0} bahşiş", sum) : Tr.F("Çıkarken bahşiş: +{0}", sum));
        tipToldOn = State.Day;
    }
}
