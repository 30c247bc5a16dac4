namespace Pennyway;

/// Regulars who ask the shop to put something aside, and come back for it.
public sealed class PutAside(MarketDirector shop) : Feature(shop)
{
    const float AskChance = 0.4f, ThanksShare = 0.3f;                     // of the shelf price on top
    const int KeptPoints = 3;                                             // of friendship

    public override void Morning()
    {
        foreach (var regular in Shop.Regulars.All)
        {
            var (product, count, due) = Shop.Regulars.RequestOf(regular);
            if (product == null) continue;
            if (due < State.Day) Shop.Regulars.ClearRequest(regular);
            else if (due == State.Day) Shop.TodayLine("book", Line(regular, product, count, tomorrow: false));
        }
    }

    /// A regular has paid: collects what was put aside, or asks for something for tomorrow.
    public void Served(Customer customer, RegularDefinition regular)
    {
        var (product, count, due) = Shop.Regulars.RequestOf(regular);
        if (product != null && due <= State.Day) HandOver(customer, regular, product, count);
        else if (product == null && Shop.Regulars.Level(regular) >= 1 && Dice.Free.Value() <= AskChance) AskForTomorrow(customer, regular);
    }

    void HandOver(Customer customer, RegularDefinition regular, ProductDefinition product, int count)
    {
        Shop.Regulars.ClearRequest(regular);
        if (Grid.InShop(product) < count)
        {
            SayLater(customer, Tr.F("{0} ayıramadın mı? Olsun...", product), 1.2f, 2);
            Hud.Toast(Tr.F("{0} için {1} {2} ayrılamadı", regular.Name, count, product));
            return;
        }

        var stored = Math.Min(count, State.Units(product));
        State.Add(product, -stored);
        TakeOffShelves(product, count - stored);
        Shop.Regulars.AddPoints(regular, KeptPoints);
        var hearts = customer.Node.Position + CustomerDirector.AboveHead;
        WorldFx.Hearts(hearts, Catalog.Heart, 6);
        Sounds.Goal();
        SayLater(customer, Tr.Get("Ayırmışsın, çok sağ ol!"), 1.2f, 2);
        var price = count * Shop.Prices.Price(product);
        var amount = price + (int)MathF.Ceiling(price * ThanksShare);
        Hud.Toast(Tr.F("{0} ayrılanları aldı: +{1}", regular.Name, Money.Format(amount)));
        Shop.Earn(amount, "request", hearts);
    }

    void AskForTomorrow(Customer customer, RegularDefinition regular)
    {
        var wishes = regular.Favourites.FindAll(good => Progress.IsUnlocked(good) && !Vending.IsVend(good));
        if (wishes.Count == 0) return;
        var product = wishes[Dice.Free.Range(0, wishes.Count)];
        var count = Dice.Free.Range(2, 5);
        Shop.Regulars.SetRequest(regular, product, count, State.Day + 1);
        SayLater(customer, Tr.F("Yarın bana {0} {1} ayırır mısın?", count, product), 1.4f, 2.6f);
        Hud.ToastLater(Line(regular, product, count, tomorrow: true));
    }

    /// Tells whether the shop holds enough of what the regular will want.
    public string Line(RegularDefinition regular, ProductDefinition product, int count, bool tomorrow)
    {
        var enough = Grid.InShop(product) >= count;
        var line = tomorrow
            ? enough ? "{0} yarın geliyor: {1} alacak" : "{0} yarın geliyor: {1} bulundur"
            : enough ? "{0} bugün geliyor: {1} alacak" : "{0} bugün geliyor: {1} bulundur";
        return Tr.F(line, regular.Name, product);
    }

    void SayLater(Customer speaker, string line, float after, float seconds) =>
        Shop.Later(after, () => { if (speaker.Alive) Customers.Say(speaker, line, seconds); });

    void TakeOffShelves(ProductDefinition product, int count)
    {
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
                while (count > 0 && section.Product == product && section.Take() is { } item)
                {
                    count--;
                    item.StopTweens();
                    var leave = new Sequence();
                    leave.Append(item.JumpTo(item.LocalPosition + new Vector3(0, 0.2f, -0.2f), 0.2f, 1, 0.3f));
                    leave.Join(item.ScaleTo(0, 0.3f).Ease(Ease.InCubic));
                    leave.With(item).OnDone(item.Destroy);
                }
    }
}
