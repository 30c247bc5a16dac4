/*
 * Exercises the shop's baskets in the running game, with its shoppers, camera and basket counts.
 * In each drill Refuses names what stands in the way, or is null when it can start; Play then
 * changes the shop, waits, and hands each result to Expect with the figures behind it. Play leans
 * on what Refuses has checked, such as a rack that is out or a shopper who holds a basket. The
 * shop goes on trading meanwhile, so some results are differences from a count taken beforehand.
 */
namespace Pennyway;

/// <summary>Checks a crowd that comes in at once: everybody takes a basket in passing, and tosses it back in passing.</summary>
sealed class BasketCrowdDrill(ShopDirector shop) : Drill(shop)
{
    const int ManyShoppers = 8;
    const float NearRack = 0.5f;                                          // metres from the stack or the crate
    const float SlowestPace = 0.15f;                                      // a second
    const float LeastApart = 0.3f;                                        // from one to the next
    const float TakeSeconds = 60;
    const float ReturnSeconds = 400;

    readonly Dictionary<Shopper, float> slowest = [];                     // beside the stack
    float closest = float.MaxValue;
    int took, back;

    public override string Name => "a crowd at the baskets";
    protected override string? Refuses => Shop switch
    {
        { Day.Trading: false } => "the shop isn't open",
        { Baskets.There: false } => "there is no rack yet",
        _ => null,
    };

    protected override IEnumerator Play()
    {
        var before = Shop.Baskets.Taken;
        for (var i = 0; i < ManyShoppers; i++) Shop.People.Arrivals.Spawn();
        // Taken counts everybody's baskets since the game started, so the difference includes
        // shoppers who were already on their way in. Running out of time is no failure by itself:
        // one basket satisfies the first check.
        yield return Watch(() => Shop.Baskets.Taken - before >= ManyShoppers, TakeSeconds);
        took = Shop.Baskets.Taken - before;
        Expect("somebody took a basket", took > 0, $"{took} of {ManyShoppers}");
        // All is true for an empty dictionary, so this passes when nobody was measured, and
        // Slowness says so.
        Expect("nobody stops at the stack", slowest.Values.All(static speed => speed >= SlowestPace), Slowness());
        Expect("they keep apart there", closest >= LeastApart, Closeness());
        List<Shopper> holders = [.. Shop.People.Shoppers.Where(Shop.Baskets.Holds)];
        // The condition stores its count in back, so the figure is there even after a timeout. The
        // list of holders is fixed beforehand: whoever takes a basket later doesn't count, and an
        // empty list ends the wait at once.
        yield return Until(() => (back = holders.Count(who => !Shop.Baskets.Holds(who))) == holders.Count, ReturnSeconds);
        Expect("every basket comes back", back == holders.Count, $"{back} of {holders.Count}");
    }

    string Slowness() => slowest.Count == 0
        ? "nobody took one there"
        : $"the slowest walks {slowest.Values.Min():0.00} m/s";

    string Closeness() =>
        closest == float.MaxValue ? "no two at once" : $"the closest pair {closest:0.00} m";

    IEnumerator Watch(Func<bool> done, float seconds)
    {
        for (var end = Time.Now + seconds; Time.Now < end && !done();)
        {
            Look();
            yield return null;
        }
    }

    void Look()
    {
        List<Shopper> there = [.. Shop.People.Shoppers.Where(AtStack)];
        foreach (var (i, who) in there.Index())
        {
            // A newcomer starts from float.MaxValue, so the first speed replaces it. Speeds of
            // 0.9, 0.2 and 0.6 leave 0.2, which still passes SlowestPace.
            slowest[who] = MathF.Min(slowest.GetValueOrDefault(who, float.MaxValue), who.Bearing.Travel.Length());
            // Skipping i + 1 compares each pair once and nobody with himself: three shoppers give
            // 2 + 1 + 0 distances.
            foreach (var other in there.Skip(i + 1)) closest = MathF.Min(closest, Crowd.Apart(who.Node.Position, other.Node.Position));
        }
    }

    bool AtStack(Shopper who) =>
        who is { Alive: true, Paid: false, Lent.Awaited: true } && Crowd.Apart(who.Node.Position, Shop.Baskets.PassBy) < NearRack;
}

/// <summary>Checks a fault in the middle of a visit: the basket comes back all the same.</summary>
sealed class BasketFaultDrill(ShopDirector shop) : Drill(shop)
{
    const float CatchSeconds = 3;
    const float LeaveSeconds = 60;

    public override string Name => "a visit that fails with a basket";
    protected override string? Refuses => Holder is null ? "nobody carries one of the shop's baskets" : null;

    /// <summary>
    /// Searches anew on every read, so Play keeps the shopper it found in a local before it waits.
    /// </summary>
    Shopper? Holder => Shop.People.Shoppers.FirstOrDefault(
        who => who is { Alive: true, Paid: false, AtTill: false } && Shop.Baskets.Holds(who));

    protected override IEnumerator Play()
    {
        var (who, faults) = (Holder!, Shop.People.FaultsCaught);
        Expect("the visit can be disturbed", who.Rescue.Provoke(spins: false), who.Name);
        yield return Until(() => Shop.People.FaultsCaught > faults, CatchSeconds);
        Expect("the fault is caught", Shop.People.FaultsCaught == faults + 1, $"{Shop.People.FaultsCaught - faults} caught");
        yield return Until(() => !Shop.People.Shoppers.Contains(who), LeaveSeconds);
        Expect("the shopper is home", !Shop.People.Shoppers.Contains(who), who.Alive ? who.Rescue.Describe() : "gone");
        var all = $"{Shop.Baskets.Stacked} stacked, {Shop.Baskets.Used} used, {Shop.Baskets.Lent} out";
        // No wait comes before this, so the basket must be counted back by the time its holder has
        // left. The sweep in Baskets.Step looks only once a second.
        Expect("the basket is back", !Shop.Baskets.Holds(who), all);
    }
}

/// <summary>Checks that the stack is filled up from the crate, but never while the player looks.</summary>
sealed class BasketRefillDrill(ShopDirector shop) : Drill(shop)
{
    const float LookSeconds = 2.5f;
    const float FillSeconds = 4;

    public override string Name => "the stack is filled up unseen";
    protected override string? Refuses => Shop switch
    {
        { Day.Trading: false } or { Mode: not ShopMode.Roam } => "the shop isn't looked at while it is open",
        { Baskets.There: false } => "there is no rack yet",
        _ => null,
    };

    protected override IEnumerator Play()
    {
        Shop.Hud.CloseModal(quiet: true);
        Shop.Camera.GoToFloor(0);
        Shop.Camera.Roam(Shop.Camera.RoamXShowing(Shop.Baskets.PassBy, 0.5f), instant: true);
        yield return null;
        // With 9 stacked and 2 used this leaves 0 and 11: low enough for Baskets.Step to refill,
        // so that the view is what holds it back.
        Shop.Baskets.UseAll();
        var stacked = Shop.Baskets.Stacked;
        // Long enough for at least two of the looks that Baskets.Step takes, one a second.
        yield return Wait.Seconds(LookSeconds);
        Expect("nothing moves while the player looks", Shop.Baskets.Stacked <= stacked, $"{Shop.Baskets.Stacked} stacked");
        Shop.Camera.Roam(Shop.Grid.RoomEndOn(0) - 2, instant: true);
        yield return Until(() => Shop.Baskets.Stacked > stacked, FillSeconds);
        Expect("the crate goes back on the stack once the view is away", Shop.Baskets.Stacked > stacked, $"{Shop.Baskets.Stacked} stacked");
    }
}

/// <summary>Checks that a VIP takes the golden basket off its hook, and that it comes back there.</summary>
sealed class GoldenBasketDrill(ShopDirector shop) : Drill(shop)
{
    const float ComeSeconds = 40;
    const float VisitSeconds = 420;
    const float InsideZ = -1.5f;                                          // metres from the front
    const int Budget = 12000;                                             // cents
    const int MostVips = 6;                                               // some of them pass no rack

    readonly HashSet<Shopper> came = [];

    public override string Name => "the golden basket";
    protected override string? Refuses => Shop switch
    {
        { Day.Trading: false } => "the shop isn't open",
        { Baskets.There: false } or { Baskets.GoldOut: true } => "it isn't on its hook",
        _ => null,
    };

    protected override IEnumerator Play()
    {
        var trolleys = Shop.People.Trolleys;
        Shop.People.Trolleys = null;                                      // a guest would rather take one of those
        Shopper? holder = null;
        came.Clear();
        for (var i = 0; i < MostVips && holder == null; i++)
        {
            if (!Shop.People.Vips.SpawnVip(Budget)) break;
            var before = came.Count;
            // The holder is looked for first, and kept by the condition itself; PassedRack is
            // asked only while there is none.
            yield return Until(() => (holder = Shopper(Shop.Baskets.Holds)) != null || Shopper(PassedRack) != null, ComeSeconds);
            var without = came.Count > before ? "passes no rack" : "hasn't come";
            Tell($"guest {i + 1}: {(holder != null ? "takes it in passing" : without)}");
        }
        // Must come before the yield break below, or the shop would stay without trolleys when
        // nobody takes the basket.
        Shop.People.Trolleys = trolleys;
        // Holds is true for an ordinary basket too, so GoldOut is asked as well.
        Expect("a VIP takes it", holder != null && Shop.Baskets.GoldOut, holder?.Name ?? "nobody");
        if (holder == null) yield break;
        // After a throw GoldOut stays true until the flight ends, so the wait covers the way back
        // to the hook.
        yield return Until(() => !Shop.Baskets.GoldOut, VisitSeconds);
        Expect("it hangs on its hook again", !Shop.Baskets.GoldOut, holder.Alive ? holder.Rescue.Describe() : "the guest is gone");
    }

    /// <summary>
    /// Add comes last and is true only the first time, so a guest ends one wait at most, and came
    /// grows only by those who really passed.
    /// </summary>
    bool PassedRack(Shopper who) => who.Node.Position.Z < InsideZ && !who.Lent.Awaited && came.Add(who);

    Shopper? Shopper(Func<Shopper, bool> fits) =>
        Shop.People.Shoppers.FirstOrDefault(who => who is { Alive: true, Vip: true } && fits(who));
}
