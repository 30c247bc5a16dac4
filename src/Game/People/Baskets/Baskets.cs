namespace Pennyway;

/// <summary>The shop's own baskets: shoppers take one off the stack as they come in and toss it into the crate as they go.
/// Nothing of it is saved: every morning all are clean.</summary>
public sealed class Baskets(ShopDirector shop) : Feature(shop)
{
    const int FirstDay = 2;
    const int LowStack = 3;                                               // baskets: a stack so low is filled up when nobody looks
    const float LookEvery = 1;                                            // seconds
    const float WordEvery = 45;                                           // seconds
    const float TossSeconds = 0.4f;
    const float TossHeight = 0.3f;                                        // metres
    const string Seen = "rack_16";
    const string UsedToday = "baskets_used";

    readonly HashSet<Shopper> holders = [];
    readonly List<Node> flying = [];
    BasketRack? rack;
    Node? tins;                                                           // in the window behind it, until it comes
    Shopper? golden;
    Node? goldFlies;
    int stacked = BasketRack.MostBaskets;
    float nextLook, nextWord;
    bool poleAside;                                                       // the golden one and its pole, while the player works beside them

    /// <summary>How many used baskets lie in the crate.</summary>
    public int Used { get; private set; }
    public int Stacked => stacked;
    public int Lent => holders.Count + flying.Count;
    /// <summary>How many baskets were taken since the game started.</summary>
    public int Taken { get; private set; }

    /// <summary>Whether the golden basket is off its hook.</summary>
    internal bool GoldOut => golden != null;

    /// <summary>Uses every basket up, as late on a busy day, for a developer.</summary>
    internal void UseAll()
    {
        (stacked, Used) = (0, stacked + Used);
        Redraw();
    }

    public bool There => rack is { Out: true };
    public Vector3 PassBy => rack!.PassBy;

    public override void Start()
    {
        rack = new(Shop.Node, Catalog);
        tins = World.Find(Names.WindowTins);
        People.Baskets = this;
        People.Node.Add(new Jostle(People));
        Renew();
    }

    public override void Morning()
    {
        Renew();
        if (rack!.Out && State.Day == FirstDay && State.Once(Seen)) Shop.TodayNote.Tell("basket", Tr.Get("Kapının yanına sepetler geldi!"));
    }

    void Renew()
    {
        (stacked, Used) = (BasketRack.MostBaskets - Lent, 0);
        rack!.Out = State.Day >= FirstDay && !Shop.Guided;
        tins?.Active = !rack.Out;
        Redraw();
    }

    public override void Keep(ShopDaySave day) => day.SetCount(UsedToday, Used + Lent);

    /// <summary>Puts the baskets of a day that goes on into the crate: whoever had one when the game was left is gone.</summary>
    public override void Resume(ShopDaySave day)
    {
        Used = Math.Clamp(day.Count(UsedToday), 0, BasketRack.MostBaskets);
        stacked = BasketRack.MostBaskets - Used;
        Redraw();
    }

    public override void Step()
    {
        if (rack == null || Time.Now < nextLook) return;
        nextLook = Time.Now + LookEvery;
        if (!rack.Out && State.Day >= FirstDay && !Shop.Guided) Morning();
        int gone = holders.RemoveWhere(static shopper => !shopper.Alive) + flying.RemoveAll(static basket => !basket.Alive);
        if (golden is { Alive: false } && !goldFlies.Alive) golden = null;
        Used += gone;
        if (stacked < LowStack && Used > 0 && Shop.Day.Trading && flying.Count == 0 && !InView) (stacked, Used) = (stacked + Used, 0);
        Redraw();
    }

    bool InView =>
        Shop.ViewFloor == 0 && View.Alive && View.ToView(rack!.Middle) is { Z: > 0, X: > -0.1f and < 1.1f, Y: > -0.1f and < 1.1f };

    void Redraw() => rack!.Show(stacked, Used, golden == null && !poleAside, poleAside);

    // Shoppers -----------------------------------------------------------------------------------------------------------

    /// <summary>Where the basket is that the hand goes out for; null: none is left.</summary>
    public Vector3? Offer(bool gold)
    {
        if (!There) return null;
        if (gold) return golden == null ? rack!.Golden.Position + new Vector3(0, BasketModel.GripHeight, 0) : null;
        return NextInRack() is { } basket ? basket.Position + rim : null;
    }

    // The next clean basket; whoever finds the stack empty takes a used one.
    Node? NextInRack()
    {
        if (stacked > 0) return rack!.Stacked(stacked - 1);
        return Used > 0 ? rack!.Used(Used - 1) : null;
    }

    static readonly Vector3 rim = new(0.14f, 0.12f, -0.05f);

    /// <summary>A shopper takes a basket; answers where it was.</summary>
    public Node? Take(Shopper who, bool gold)
    {
        if (Offer(gold) == null || holders.Contains(who)) return null;
        var place = gold ? rack!.Golden : NextInRack();
        if (gold) golden = who;
        else
        {
            if (stacked > 0) stacked--;
            else Used--;
            holders.Add(who);
        }
        Taken++;
        Redraw();
        Juice.Squash(rack!.Root, 0.015f, 0.2f);
        return place;
    }

    public bool Holds(Shopper who) => golden == who || holders.Contains(who);

    /// <summary>Whether somebody says now that no basket is left: whoever finds none does so now and then.</summary>
    public bool MissedWord()
    {
        if (!There || stacked > 0 || Used > 0 || Time.Now < nextWord || Dice.Free.Value() >= 0.3f) return false;
        nextWord = Time.Now + WordEvery;
        return true;
    }

    /// <summary>How far it is to the crate for used baskets, as seen from above.</summary>
    public float CrateDistance(Vector3 from) => Crowd.Flat(from - rack!.Crated).Length();

    /// <summary>Throws a basket back: it flies into the crate, or onto its hook.</summary>
    public void Throw(Shopper who, Node basket)
    {
        bool gold = golden == who;
        if (gold) goldFlies = basket;
        else
        {
            if (!holders.Remove(who)) SpareOne();
            flying.Add(basket);
        }
        var place = gold ? rack!.Golden : rack!.Used(Used + flying.Count - 1);
        Juice.HopTo(basket, rack.Root, place.LocalPosition, place.LocalRotation, TossSeconds, TossHeight, place.Scale).OnDone(() =>
        {
            if (gold) golden = null;
            else if (flying.Remove(basket)) Used++;
            Sounds.Pickup();
            basket.Destroy();
            Redraw();
        });
    }

    // For one that somebody had brought along: there are never more than the rack holds.
    void SpareOne()
    {
        if (stacked > 0) stacked--;
        else if (holders.Count > 0) holders.Remove(holders.First());
        else Used--;
    }

    /// <summary>Counts somebody's basket back into the crate, however the visit ends.</summary>
    public void CountBack(Shopper who)
    {
        if (holders.Remove(who)) Used++;
        else if (golden != who || goldFlies.Alive) return;
        else golden = null;
        Redraw();
    }

    // The evening's tidying ------------------------------------------------------------------------------------------------

    /// <summary>Whether some baskets lie on the floor, for whoever tidies up.</summary>
    public bool Strewn => rack!.Strewn.Count > 0;

    /// <summary>The used baskets that a hand can take: those on the floor, then the topmost in the crate.</summary>
    internal IEnumerable<Node> InReach
    {
        get
        {
            var crated = Used - rack!.Strewn.Count;
            return crated > 0 ? rack.Strewn.Append(rack.Used(crated - 1)) : rack.Strewn;
        }
    }

    internal Vector3 Crate => rack!.Used(0).Position;

    /// <summary>Takes the golden basket and its pole out of the way while the player works close by.</summary>
    public void KeepClear(bool on)
    {
        poleAside = on;
        if (rack != null) Redraw();
    }

    /// <summary>Raised when a basket lies on the stack again, with how many those are now.</summary>
    internal event Action<int>? Landed;
    internal Node Top => rack!.Stacked(stacked - 1);
    internal Node Rack => rack!.Root;
    /// <summary>Sways the whole tower aside, by so many degrees.</summary>
    internal void Lean(float degrees) => rack!.Lean(degrees);

    /// <summary>Lays the used baskets about on the floor, or clears them away.</summary>
    public void Strew(bool on)
    {
        if (on) rack!.Strew(Used);
        else rack!.Gather();
        Redraw();
    }

    /// <summary>Lets a used basket hop back onto the stack.</summary>
    public void Tidy(Node used)
    {
        var to = rack!.Stacked(stacked + flying.Count);
        var basket = new Node("Basket", rack.Root)
        {
            LocalPosition = used.LocalPosition, LocalRotation = used.LocalRotation, Scale = used.Scale,
        };
        rack.PickUp(used);
        Shop.Kept.SetCount(UsedToday, --Used);
        BasketModel.Piled(basket, Catalog, top: true);
        flying.Add(basket);
        Redraw();
        Juice.HopTo(basket, rack.Root, to.LocalPosition, to.LocalRotation, 0.3f, 0.32f, to.Scale).OnDone(() =>
        {
            if (flying.Remove(basket)) stacked++;
            basket.Destroy();
            Sounds.Place(PlaceSound.Soft, stacked);
            Redraw();
            Landed?.Invoke(stacked);
        });
    }

    public override IEnumerable<Finding> Check()
    {
        if (rack == null) yield break;
        if (stacked + Used + Lent != BasketRack.MostBaskets)
            yield return new($"{stacked} stacked, {Used} used and {Lent} carried baskets are not {BasketRack.MostBaskets}", rack.Middle);
        if (There && FloorBlocks.Blocked(PassBy, Walker.Shoulder))
            yield return new("something stands where people pass the baskets", PassBy);
        if (!There) yield break;
        foreach (var shopper in People.Shoppers)
            if (shopper is { Alive: true, ExitedShop: true, Trolley.HasTrolley: false, Goods.Basket.Alive: true })
                yield return new($"{shopper.Name} carries a basket out of the shop", shopper.Node.Position);
    }
}
