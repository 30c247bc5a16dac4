namespace Pennyway;

// The packed crate, the rider who fetches it, and what he pays: the worth that was agreed on the phone, and a tip.
partial class PhoneOrders
{
    const float SendAfter = 1.2f;                                         // seconds after it was packed
    const float SendAgain = 3;                                            // seconds until the next try
    const int XpForEachItem = 6;
    const int LittleXpForEachItem = 3;                                    // once the day's full rewards are given
    const int SeasonPoints = 25;
    const int ReputationPoints = 1;
    const float PickAloneEvery = 1.2f;                                    // seconds
    const string FirstPage = "phone_first";                               // of the diary

    OrderStool stool = null!;
    OrderPacking packing = null!;
    OrderMarks marks = null!;
    PhoneOrderSave? helped;                                               // by the bird
    DeliveryRider? rider;                                                 // until he has the crate
    float packedAt, pickAt;
    bool waiting;                                                         // he stands at the counter, and nobody looks

    public bool CrateReady => stool.Packed;

    /// <summary>Whether a complete order is fetched today: after closing only by a rider who is on his way.</summary>
    public bool RiderComes => Working || rider.Alive;

    bool StoolInView => Shop.ViewFloor == 0 && !Camera.FloorMoving && Shop.ScreenPoint(OrderStool.Opening) != null;

    /// <summary>Whether the rider is on the road: cyclists keep off the near kerb.</summary>
    public bool RiderOnRoad => World.First<DeliveryRider>() is { OnRoad: true };

    /// <summary>Whether the rider rides this moment: the van waits.</summary>
    public bool RiderRolls => World.First<DeliveryRider>() is { Rolls: true };

    public void PutOut(PhoneOrderSave order)
    {
        if (stool.Packed || Order != order) return;
        marks.Clear();
        Sounds.Ding();
        Hud.Toast(Tr.Get("Sipariş hazır! Kurye geliyor"));
        stool.Pack(order);
        packedAt = Time.Now + SendAfter - SendAgain;
    }

    void SendRider()
    {
        if (Order is not { Complete: true } order || stool.Crate is not { } crate || rider.Alive) return;
        packedAt = Time.Now;
        if (People.Alive && Catalog.Shoppers.Count > 0)
        {
            var body = People.Body(Catalog.Shoppers[0], "Rider", dress: false, null, null);
            rider = body.Add(new DeliveryRider(this));
            rider.Collect(People.Layout, crate, GroundFloor.RiderWaits);
        }
        else Deliver(order, null);
    }

    /// <summary>Hears from the rider that he stands at the counter: he says what he came for.</summary>
    internal void OnRiderArrived(DeliveryRider who)
    {
        People.Say(who, Tr.Get("Siparişi almaya geldim!"), 2);
        if (State.Data.phoneOrders == 0) Shop.Photos.TakeAhead(FirstPage, PhotoSubject.Of(who.Node));
        waiting = !StoolInView;
    }

    /// <summary>Whether the rider waits: he does until somebody looks.</summary>
    internal bool HoldsRider => waiting &= !StoolInView;

    /// <summary>Ends the order as the rider has the crate, or gave up: either way it is paid.</summary>
    internal void OnFetched(Node? crate)
    {
        if (Order is { Complete: true } order) Deliver(order, crate);
        waiting = false;
        rider = null;
    }

    void ShowRider()
    {
        if (Shop.Mode != ShopMode.Roam) return;
        Camera.Show(GroundFloor.OrderStool);
    }

    void Deliver(PhoneOrderSave order, Node? crate)
    {
        int worth = 0, count = 0;
        foreach (var line in order.lines)
        {
            Sent += line.have;
            if (Catalog.Product(line.product) is not { } product) continue;
            worth += line.want * (line.price > 0 ? line.price : Shop.Prices.Price(product));
            count += line.want;
        }
        int tip = packing.Bonus(PhoneOffer.Tip(worth, order.tip, order.partial));
        State.Data.phoneOrder = new();
        State.Data.phoneOrders++;
        State.MarkDirty();
        Book.Roll();
        Book.Data.deliveredToday++;
        bool full = Book.Data.deliveredToday <= PhoneBook.FullRewardsADay;
        Book.Mark();

        Shop.Purse.Earn(worth + tip, MoneyReason.Phone, crate.Alive ? crate.Position : OrderStool.Opening);
        Shop.Report(Deeds.DeliverOrder);
        Progress.Add(count * (full ? XpForEachItem : LittleXpForEachItem));
        if (full)
        {
            Shop.Reputation.Add(ReputationPoints);
            Shop.SeasonStamps.Add(SeasonPoints);
        }
        Sounds.Register();
        if (Shop.Regulars.Find(order.caller) is { } regular) Shop.Regulars.Visit(regular, favourite: false, State.Day);
        Hud.Toast(Tr.F("{0} siparişini aldı: {1} + {2} bahşiş", Caller(order), Money.Format(worth), Money.Format(tip)));
        WriteDiary(order);
        helped = null;
        Forget();
        stool.OnFetched();
        float pause = Shop.Bird.TakesOnline ? OnlinePause : Pause;
        nextCall = CallWithin(Clock, pause, 2 * pause);
    }

    void WriteDiary(PhoneOrderSave order)
    {
        if (State.Data.phoneOrders == 1)
            Shop.Diary.Write(FirstPage, Tr.F("İlk telefon siparişimizi {0} verdi. Kurye kapıdan çıkarken el salladı.", Caller(order)),
                "box");
        if (helped != order) return;
        var bird = new PhotoSubject(BirdPerch.Middle + new Vector3(0.08f, -0.09f, 0), Size: PhotoSubject.SmallSize / 2);
        Shop.Diary.Write("bird_first", Tr.F("{0} ilk siparişini topladı. Ben sadece baktım, vallahi.", Shop.Bird.Name), "budgie", at: bird);
    }

    /// <summary>Notes that the bird dropped something into the crate.</summary>
    public void OnBirdHelped(PhoneOrderSave order)
    {
        helped = order;
        slip!.Pulse();
    }

    // Picking --------------------------------------------------------------------------------------------------------------

    /// <summary>Takes one item from its compartment into the order;
    /// whoever takes it has the item. Null: it isn't wanted, or gone.</summary>
    public Node? TakeForOrder(Section section, PhoneOrderSave order)
    {
        if (Order != order || order.Wants(section.Product) is not { } line || section.Take() is not { } item) return null;
        line.have++;
        Shop.Stock.CountPicked(section.Product!);
        State.MarkDirty();                                                // shelf and order are written together
        marks.Refresh();
        return item;
    }

    /// <summary>Takes an item for the order at a tap: it flies to the order's slip.</summary>
    public void Pick(Section section)
    {
        if (Order is not { } order || section.Product is not { } product || TakeForOrder(section, order) is not { } item) return;
        Sounds.Pickup();
        Sounds.Place(product.Sound, Math.Min(order.Packed, 5));
        Haptics?.Play(HapticType.Selection);
        var (from, size) = (item.Position, item.Scale);
        item.StopTweens();
        var target = slip!.WorldPoint(View);
        var flight = new Sequence();
        flight.Append(item.JumpTo(from + new Vector3(0, 0.25f, -0.25f), 0.2f, 1, 0.22f));
        flight.Append(item.MoveToWorld(target, 0.32f).Ease(Ease.InCubic));
        flight.Join(item.ScaleTo(size * 0.35f, 0.32f));
        flight.With(item);
        flight.OnDone(() =>
        {
            item.Destroy();
            slip.Pulse();
        });
    }

    // Picks the order by itself when the shop is tried out without a player.
    void PickAlone(PhoneOrderSave order)
    {
        if (Time.Now < pickAt) return;
        pickAt = Time.Now + PickAloneEvery;
        foreach (var section in Shelves())
        {
            if (order.Wants(section.Product) == null) continue;
            Pick(section);
            return;
        }
    }

    // Developer commands -----------------------------------------------------------------------------------------------------

    void AddCommands()
    {
        Shop.Commands.Add("Shop: neighbours", "Let the phone ring", () => { if (Order == null) Ring(); });
        Shop.Commands.Add("Shop: neighbours", "Fill the phone order's crate", () =>
        {
            if (Order is not { Complete: false } order) return;
            foreach (var section in Shelves().ToArray()) while (TakeForOrder(section, order) is { } item) item.Destroy();
        });
    }
}
