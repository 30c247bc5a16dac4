namespace Pennyway;

/// <summary>The wholesaler's van: called after an order, one at the kerb at a time. What it should have brought never gets lost.</summary>
public sealed class Deliveries(ShopDirector shop) : Feature(shop)
{
    const float FirstDelay = 5;                                           // seconds until the very first van sets out
    const float ClosedDelay = 3;                                          // while the shop is closed
    const float OpenDelay = 16;                                           // while shoppers are in
    const float PullUpLate = 25;                                          // seconds on the road: later, something went wrong
    const float LandLate = 45;                                            // seconds while boxes come in: later, something went wrong
    const float LongestAtKerb = 330;                                      // seconds at the kerb: later, something went wrong
    const float HurryFrom = 6;                                            // seconds it takes at least
    const float LaneFreeIn = 14;
    const float LaneWaitSeconds = 20;
    const float ForenoonEnds = 0.25f;                                     // of a day; one that goes on later has its van come by day
    const int MostNamed = 3;

    VanPill? pill;
    float eta, landingSince = -1, kerbSince = -1;
    bool hurries;                                                         // ends its wait at once
    int generations;                                                      // an old van must not clear a newer one's flag

    public bool AtKerb { get; private set; }

    /// <summary>Whether the van was called, and its boxes are not in yet.</summary>
    public bool VanOnWay { get; private set; }

    /// <summary>Whether the player ordered some of what the van brings.</summary>
    public bool PlayerOrdered { get; private set; }

    /// <summary>Whether the van needs the lane before the shop: nobody else may turn into it.</summary>
    public bool NeedsLane => AtKerb || VanOnWay && VanSecondsLeft < LaneFreeIn;

    public float VanSecondsLeft => Math.Max(0, eta - Time.Now);

    float PileViewX => Shop.Storeroom.Pile.Alive ? Shop.Storeroom.Pile.Node.Position.X - 0.3f : Camera.MinX;

    /// <summary>How many vans ever came.</summary>
    public int Came => State.Data.deliveries;

    /// <summary>How many express tickets there are: each brings the van at once.</summary>
    public int Tickets => State.Data.expressTickets;

    public void AddTicket()
    {
        State.Data.expressTickets++;
        State.MarkDirty();
    }

    public bool MayHurry
    {
        get
        {
            if (Shop.Guided || !VanOnWay || AtKerb || hurries || !(VanSecondsLeft > HurryFrom)) return false;
            return Tickets > 0 || Shop.Favours.Ready(Favours.Express);
        }
    }

    public override void Start() => pill = new(this);

    public override void Step() => pill!.Show(VanOnWay ? VanSecondsLeft : null);

    /// <summary>Brings the van at once, for an express ticket or else as a favour.</summary>
    public void Hurry()
    {
        if (!MayHurry) return;
        if (Tickets < 1)
        {
            Shop.Favours.Ask(Favours.Express, () => Come(Tr.Get("Kamyonet kestirmeden geliyor!")));
            return;
        }
        State.Data.expressTickets--;
        State.MarkDirty();
        Come(Tr.F("Ekspres bilet: kamyonet geliyor ({0} bilet kaldı)", Tickets));

        void Come(string told)
        {
            hurries = true;
            Sounds.Click();
            Hud.Toast(told);
        }
    }

    public override void Morning()
    {
        if (Shop.Orders.PendingBoxes == 0) return;
        if (State.Data.closedDay == State.Day) return;                    // an evening that comes back: its receipt expects them tomorrow
        if (Shop.ViewFloor != 0) Camera.GoToFloor(0, instant: true);
        Camera.Roam(PileViewX, instant: !MenuDressing.Outside);           // while it is dark; out of the menu one walks in
        SendVan(morning: true);
    }

    /// <summary>Sends the van after an order of the player's own.</summary>
    public void SendOrdered()
    {
        PlayerOrdered = true;
        SendVan(morning: false);
    }

    public void SendVan(bool morning)
    {
        if (VanOnWay || Shop.Orders.PendingBoxes == 0 || !Shop.Storeroom.Pile.Alive) return;
        VanOnWay = true;
        var delay = Shop.Day.ShoppersIn ? OpenDelay : ClosedDelay;
        if (Came == 0) delay = FirstDelay;
        if (morning) delay = 0;
        Shop.Run(Van(delay, morning, ++generations));
    }

    IEnumerator Van(float delay, bool morning, int generation)
    {
        hurries = false;
        eta = Time.Now + delay + DeliveryVan.DriveInSeconds;
        for (var until = Time.Now + delay; Time.Now < until && !hurries;) yield return null;
        while (AtKerb)
        {
            eta = Math.Max(eta, Time.Now + DeliveryVan.DriveInSeconds);
            yield return null;
        }
        var street = World.First<StreetLife>();
        for (var until = Time.Now + LaneWaitSeconds; LaneBusy() && Time.Now < until;)
        {
            eta = Math.Max(eta, Time.Now + DeliveryVan.DriveInSeconds);
            yield return null;
        }
        if (hurries) eta = Time.Now + DeliveryVan.DriveInSeconds;
        hurries = false;
        if (Shop.Orders.PendingBoxes == 0)
        {
            if (generation == generations) VanOnWay = false;
            yield break;
        }

        AtKerb = true;
        landingSince = Time.Now;
        var pile = Shop.Storeroom.Pile!.Node.Position;
        yield return DeliveryVan.Run(Shop, pile, Shop.Orders.PendingBoxes, () => OnDelivered(morning, generation), park: morning);
        AtKerb = false;
        landingSince = -1;
        if (Shop.Orders.PendingBoxes > 0) SendVan(morning: false);

        bool LaneBusy() => street is { Alive: true, Road.LaneBusy: true } || Shop.Phone.RiderRolls;
    }

    // Everything on order lands, also what was bought while the van was under way.
    void OnDelivered(bool morning, int generation)
    {
        landingSince = -1;
        if (generation == generations) VanOnWay = false;
        if (Land() is not { Count: > 0 } came) return;
        if (Shop.Guided && Shop.Mode == ShopMode.Roam) Camera.Roam(PileViewX);
        var early = morning && Shop.Day.Fraction < ForenoonEnds;
        // what the clerk orders by day comes several times, and nobody waits for it
        if (!early && !PlayerOrdered && Shop.Staff.Employs(StaffRole.Stocker)) return;
        PlayerOrdered = false;
        if (!Shop.Guided) Hud.ToastLater(Tr.F(early ? "Sabahın kolileri geldi: {0} · {1}" : "Toptancı geldi: {0} koli · {1}", BoxesIn(came), Arrived(came)));
        SayUpstairs(came);
    }

    List<(ProductDefinition Product, int Boxes)> Land()
    {
        var came = Shop.Orders.Deliver();
        if (came.Count > 0)
        {
            State.Data.deliveries++;
            State.MarkDirty();
        }
        return came;
    }

    // Lands what is on order without a van: the boxes stand by the door.
    void LandOrdersNow()
    {
        VanOnWay = false;
        var came = Land();
        Device.Log($"[Stock] The van did not land its boxes in time: {BoxesIn(came)} box(es) set down by the door.");
        if (came.Count == 0) return;
        Sounds.Place(PlaceSound.Box, 0);
        Hud.ToastLater(Tr.F("Toptancı {0} koliyi kapının yanına bıraktı · {1}", BoxesIn(came), Arrived(came)));
        SayUpstairs(came);
    }

    /// <summary>Helps a van that is overdue or stuck, once a second, and frees a kerb that is held too long.</summary>
    public void Watch()
    {
        if (!AtKerb) kerbSince = -1;
        else if (kerbSince < 0) kerbSince = Time.Now;
        if (VanOnWay)
        {
            var overdue = !AtKerb && Time.Now > eta + PullUpLate;
            if (Shop.Orders.PendingBoxes == 0) VanOnWay &= !overdue;
            else if (overdue || landingSince >= 0 && Time.Now > landingSince + LandLate) LandOrdersNow();
        }
        if (kerbSince < 0 || Time.Now <= kerbSince + LongestAtKerb) return;
        Device.Log("[Stock] The kerb was held past any van's stay; let go of.");
        AtKerb = false;
        kerbSince = -1;
        SendVan(morning: false);
    }

    /// <summary>For developers: tells when what was paid for isn't on its way, or more than once.</summary>
    public override IEnumerable<Finding> Check()
    {
        foreach (var order in Shop.Orders.Rows)
        {
            if (order.units < 1) yield return $"{order.units} boxes of {order.product} on order";
            if (Shop.Orders.Rows.Count(other => other.product == order.product) > 1) yield return $"{order.product} is on order twice";
        }
        if (Shop.Day.ShoppersIn && Shop.Orders.PendingBoxes > 0 && !VanOnWay && !AtKerb)
            yield return $"{Shop.Orders.PendingBoxes} boxes on order, and no van was called";
    }

    static int BoxesIn(List<(ProductDefinition Product, int Boxes)> came)
    {
        var boxes = 0;
        foreach (var line in came) boxes += line.Boxes;
        return boxes;
    }

    // The first few names, and how many more came.
    static string Arrived(List<(ProductDefinition Product, int Boxes)> came) =>
        Tr.Listed([.. came.Select(line => line.Product.DisplayName)], MostNamed);

    // Says what came for the upper storeys, in one message with a line for each.
    void SayUpstairs(List<(ProductDefinition Product, int Boxes)> came)
    {
        List<string> told = [];
        for (var floor = 1; floor < ShopFloors.Count; floor++)
        {
            var boxes = BoxesIn(came.FindAll(line => ShopFloors.Of(line.Product) == floor));
            if (boxes > 0) told.Add(Tr.F("{0} koli {1}. kata ayrıldı: {2}", boxes, ShopFloors.Number(floor), ShopFloors.Name(floor)));
        }
        if (told.Count > 0) Hud.ToastLater(string.Join("\n", told));
    }
}
