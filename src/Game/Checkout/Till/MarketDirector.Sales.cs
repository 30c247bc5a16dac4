namespace Pennyway;

/// What a sale means for the shop: its report, its regulars, its diary and its good name.
partial class MarketDirector
{
    public const int ThemeBonus = 25;                                     // cents a unit of the week's theme
    public const int TipStep = 25, FewestTips = 2, MostTips = 12;                // a tip is so many steps of cents
    const float RatingInertia = 25;                                       // visits that weigh as much as the new one
    const float WishShare = 0.5f;
    const int WishesPerDay = 3;
    const float DemandEvery = 5;                                          // seconds
    static readonly int[] ServedMilestones = [100, 500, 1000, 5000];

    readonly List<ProductDefinition> wishable = [];
    float nextDemandRefresh;

    public void OnScanned(ProductDefinition product)
    {
        if (Book.Today != null)
        {
            DayReport.Count(Book.Today.Sold, product);
            if (Prices.InTheme(product)) Book.Today.ThemeBonus += ThemeBonus;
        }
        Album.Record(product, 1);
        Quests.QuestScanned(product);
    }

    /// `earned` is what the shopper paid, in cents; no till for sales elsewhere.
    public void OnPaid(Checkout? at, Customer? customer, int earned)
    {
        DiaryPaid(customer);
        Hud.SetGoal(DayServedNow, dayGoal);
        if (at.Alive && customer.Alive) Staffing.CashierSmiles(at, customer);
        if (!customer.Alive || customer.Regular is not { } regular) return;

        Report(MissionKeys.Regular);
        PutAside.Served(customer, regular);
        var tip = Maths.Round(earned * (float)Regulars.TipPercent(regular) / 100);
        Regulars.Visit(regular, customer.GotFavourite, State.Day);
        var hearts = customer.Node.Position + CustomerDirector.AboveHead;
        WorldFx.Hearts(hearts, Catalog.Heart, customer.GotFavourite ? 5 : 3);
        if (!customer.GotFavourite && regular.Favourites.Count > 0) Customers.Say(customer, Tr.F("{0} yoktu bugün...", regular.Favourites[0].DisplayName), 1.8f);
        if (tip < 1) return;
        Hud.Toast(Tr.F("{0} bahşiş bıraktı: +{1}", regular.Name, Money.Format(tip)));
        Earn(tip, "tip", ScreenPoint(hearts));
    }

    void DiaryPaid(Customer? customer)
    {
        Note("first_sale", Tr.Get("İlk satış! Kasanın sesi bana da hoş geldi."), "till");
        if (customer is { Regular: { } regular }) Note("first_regular", Tr.F("{0} ilk müdavimimiz oldu.", regular.Name), "staff");
        var served = ++State.Data.servedEver;
        if (Array.IndexOf(ServedMilestones, served) >= 0) Note($"customers_{served}", Tr.F("{0}. müşterimizi ağırladık!", served), "star");
    }

    /// A till turns to its next shopper while the player stands there.
    void OnServing(Customer? customer)
    {
        if (mode == MarketMode.Till) Hud.ShowStep(Till.PayStep);
        if (customer is not { Alive: true, Regular: { Chats: { Count: > 0 } chats } regular })
        {
            Hud.SetTillLine(null);
            return;
        }
        var line = chats[Dice.Free.Range(0, chats.Count)];
        Customers.Say(customer, line, 2.6f);
        Hud.SetTillLine($"<color=#EE7B6A>{regular.Name}:</color> {line}");
    }

    /// The next item on the player's till's belt; null when it is empty.
    public Node? NextToScan()
    {
        if (!Till.Alive) return null;
        foreach (var (_, item) in Till.Belt) if (item.Alive) return item;
        return null;
    }

    /// A product that a shopper asks for although the shop has no licence yet.
    public ProductDefinition? WishFor()
    {
        wishable.Clear();
        if (Licenses.Next(State) is not { } license || Progress.Level < license.Level || Dice.Free.Value() > WishShare) return null;
        if (Book.Today != null && Book.Today.Wished.Values.Sum() >= WishesPerDay) return null;
        foreach (var product in Catalog.Products) if (license.Covers(product) && !Progress.IsUnlocked(product)) wishable.Add(product);
        return wishable.Count == 0 ? null : wishable[Dice.Free.Range(0, wishable.Count)];
    }

    /// A judged visit moves the shop's rating a little.
    void Rate(Customer customer)
    {
        if (!customer.Alive || customer.Stars < 1) return;
        State.Data.rating = Math.Clamp(Rating + (customer.Stars - Rating) / RatingInertia, 1, 5);
        State.MarkDirty();
        Hud.SetRating(Rating);
        if (Book.Today != null) Book.Today.Rating = Rating;
        if (customer is { Paid: true, Stars: > 4, Vip: false }) TipForFiveStars(customer.Node.Position);
        if (Time.Now < nextDemandRefresh) return;
        nextDemandRefresh = Time.Now + DemandEvery;
        ApplyDemand();
    }

    void TipForFiveStars(Vector3 feet)
    {
        var tip = HomePerks.Tip(TipStep * Dice.Free.Range(FewestTips, MostTips + 1), servedToday);
        Earn(tip, "tip", ScreenPoint(feet + new Vector3(0, 1.6f, 0)));
        var words = Tr.F("+{0} bahşiş", Money.Format(tip));
        if (mode != MarketMode.Roam) Hud.Toast(words);                    // from the close-ups nobody sees the door
        WorldFx.Float(words, feet + new Vector3(0, 2, 0), new(0.95f, 0.7f, 0.25f), Catalog.Font, 0.8f);
        WorldFx.CoinPop(feet + new Vector3(0, 1.7f, 0) + View.Node.Right * 0.24f);
    }
}
