/*
 * Lets a shopper near the camera ask for gift wrapping and pays the player a tip for it. Step
 * keeps at most one open request in who, drops it when it lapses and now and then opens another.
 * Tap takes the request over, draws the goods, adds up their price and shows both on the
 * PackBoard. The board answers later through OnWrapped, which gets the shopper and the price from
 * the callback and not from who, since Tap has already emptied that field.
 */
namespace Pennyway;

/// <summary>A present that a shopper among the toys asks to have wrapped, now and then.</summary>
sealed class GiftWrapping(Activities all) : Activity(all, "toy_gift", "gift", 1, 2)
{
    const float AskEvery = 20;                                            // seconds
    const float AskChance = 0.4f;                                         // chance
    const float WaitSeconds = 25;
    const float AsksWithin = 8;                                           // metres
    const int MostToys = 3;
    const int LeastTip = 100;                                             // cents
    const float TipShare = 0.15f;                                         // of the goods' price
    const float TidyTipFactor = 1.5f;                                     // times the tip

    readonly List<ProductDefinition> toys = [];
    Shopper? who;
    PackBoard? board;
    float until, nextAsk;

    public override Vector3? Spot => who is { Alive: true } ? who.Node.Position + new Vector3(0, 1.75f, 0) : null;
    public override float Lift => 0.05f;
    public override void Morning() => who = null;

    public override void Step()
    {
        if (who != null && (!who.Alive || Time.Now >= until || who.AtTill || who.Paid)) who = null;
        if (who != null || Time.Now < nextAsk || !Shop.Day.Trading) return;
        // Set before the checks below, so a failed roll or an empty shelf also costs the full 20
        // seconds until the next try.
        nextAsk = Time.Now + AskEvery;
        if (!MayAsk || Dice.Free.Value() > AskChance || !FindToys()) return;
        who = All.Nearest(At(new(Shop.Camera.X, 0, -1.1f)), Floor, AsksWithin);
        if (who == null) return;
        until = Time.Now + WaitSeconds;
        Shop.People.Say(who, Tr.Get("Hediye paketi yapar mısın?"), 2.2f);
    }

    bool MayAsk => Shop.ViewFloor == Floor && Shop.Mode == ShopMode.Roam && All.AnyOn(Floor) && All.LeftToday(this);

    bool FindToys()
    {
        toys.Clear();
        toys.AddRange(Goods(StorageKind.Toys));
        return toys.Count > 0;
    }

    public override void Tap()
    {
        var shopper = who;
        who = null;
        if (!FindToys()) return;
        List<PackItem> items = [];
        var price = 0;
        // One to three goods, as Range leaves out its upper bound. The same toy may be drawn twice
        // and is then packed and priced twice.
        for (var left = Dice.Free.Range(1, MostToys + 1); left > 0; left--)
        {
            var toy = toys[Dice.Free.Range(0, toys.Count)];
            items.Add(new(toy, 1));
            price += Shop.Prices.Price(toy);
        }
        Shop.Sounds.Bag();
        (board ??= new(Shop)).Show(Tr.Get("Hediye paketi"), items, result => OnWrapped(shopper, price, result), gift: true);
    }

    public static int TipFor(int price, PackResult how)
    {
        // A price of 400 gives 60 cents, raised to 100. A price of 2000 gives 300, or 450 for a
        // tidy parcel, before rounding to Tips.Step.
        var tip = Math.Max(LeastTip, Money.Rounded(price * TipShare, Tips.Step));
        return how == PackResult.Tidy ? Money.Rounded(tip * TidyTipFactor, Tips.Step) : tip;
    }

    void OnWrapped(Shopper? shopper, int price, PackResult how)
    {
        // The shopper may be gone by the time the board answers. The tip is paid all the same, and
        // its place is then taken from the camera.
        var there = shopper is { Alive: true, Node.ActiveInTree: true };
        var at = there ? shopper!.Node.Position + Walker.Crown : At(new(Shop.Camera.X, 1, -1));
        if (how != PackResult.Quick) All.Tally.giftsWrapped++;
        if (how == PackResult.Tidy) All.Tally.packsTidy++;
        if (there)
        {
            Shop.People.Say(shopper, Tr.Get(how == PackResult.Tidy ? "Paketi hediyeden güzel!" : "Açmaya kıyamayacak!"), 2);
            WorldFx.Hearts(at, Shop.Catalog.Heart, how == PackResult.Tidy ? 4 : 2);
        }
        Shop.Sounds.Register();
        All.Complete(this, 0, at);
        All.Pay(TipFor(price, how), at);
    }
}
