namespace Pennyway;

/// Shopping trolleys for long lists, one out at a time. The shop comes without them: `Built.Trolleys` puts them up.
public sealed class Trolleys(MarketDirector shop) : Feature(shop)
{
    const int FirstDay = 3, FromLevel = 5, LongList = 5, ShortLine = 3;
    const string Seen = "trolleys";
    const float LookEvery = 0.5f, Ahead = 1.5f;                           // seconds, metres

    Corral? corral;
    Customer? user;
    int bay;
    float next;
    bool askedCat, askedShopper;

    /// Taken since the game started.
    public int Taken { get; private set; }
    public int Waiting => corral?.Waiting ?? 0;
    public Customer? User => user.IfAlive;

    public override void Start()
    {
        if (!Built.Trolleys) return;
        corral = new(Shop.Node, Catalog);
        Customers.Trolleys = this;
    }

    /// However a visit ended, its trolley stands in its bay again.
    public override void Step()
    {
        if (corral == null || Time.Now < next) return;
        next = Time.Now + LookEvery;
        if (user is { Alive: false }) Back(user);
        else if (user is { Trolley.CartUser: true, Trolley.Moving: true }) AskWay(user);
    }

    /// Once a trip each: the cat in the way, or another shopper.
    void AskWay(Customer who)
    {
        if (!askedCat && Shop.Cat is { Alive: true, Node.Active: true } cat && InWay(who, cat.Node.Position))
        {
            askedCat = true;
            Customers.Say(who, Tr.Get("{cat}, biraz yer açar mısın?"), 2);
            return;
        }
        if (askedShopper) return;
        foreach (var other in Customers.Shoppers)
        {
            if (other == who || !other.Alive || !InWay(who, other.Node.Position)) continue;
            askedShopper = true;
            if (Dice.Free.Value() < 0.5f) Customers.Say(who, Tr.Get("Pardon, geçebilir miyim?"), 1.8f);
            return;
        }
    }

    static bool InWay(Customer who, Vector3 place)
    {
        var way = place - who.Node.Position;
        return MathF.Abs(way.Y) < 0.5f && way.LengthSquared() < Ahead * Ahead && Vector3.Dot(Vector3.Normalize(way), who.Node.Forward) > 0.85f;
    }

    /// For somebody who buys a lot downstairs, while the line is short; null: a basket will do.
    public int? Offer(Customer who)
    {
        if (corral == null || user != null || Shop.Guided || State.Day < FirstDay || Progress.Level < FromLevel || !Customers.DoorsOpen || corral.Ready < 0) return null;
        if (who.Wants.Count < LongList || who.Vip || who.Wants.Any(static product => ShopFloors.Of(product) > 0) || Shop.MainTill.Line.Load > ShortLine) return null;
        (user, askedCat, askedShopper) = (who, false, false);
        return bay = corral.Ready;
    }

    public Node Take(int from)
    {
        Taken++;
        if (!State.Data.seen.Contains(Seen)) Hud.ToastLater(Tr.Get("Market arabaları geldi! Büyük alışverişe arabayla gelen müşteriler var."));
        Shop.Once(Seen);
        return corral!.Take(from);
    }

    public void Back(Customer who)
    {
        if (user != who) return;
        user = null;
        corral!.Fill(bay);
    }
}
