namespace Pennyway;

/// The shop's phone: neighbours ring with a small order, the player picks it from the shelves, and a rider fetches the crate and pays.
public sealed partial class PhoneOrders(MarketDirector shop) : Feature(shop)
{
    public const int FromLevel = 7;

    const float RingSeconds = 32;                                         // seconds
    const float RingEvery = 3.4f;                                         // seconds
    const float RingFar = 11;                                             // seconds: it doesn't nag whoever is busy elsewhere

    // Calls, in shares of the opening hours.
    const float FirstCall = 0.1f;
    const float Soonest = 0.04f;
    const float Latest = 0.12f;
    const float CallsUntil = 0.8f;
    const float OnlineCallsUntil = 0.9f;
    const float AfterAnswer = 0.06f;
    const float AfterNone = 0.08f;
    const float AfterMissed = 0.14f;
    const float AfterNo = 0.18f;
    const float AfterDrop = 0.2f;
    const float Pause = 0.06f;                                            // between two orders: up to twice that
    const float OnlinePause = 0.04f;

    const int UsualTip = 15;                                              // percent
    const float LookEvery = 0.5f;                                         // seconds
    const float Thumb = 0.07f;                                            // share of the screen's height
    const string RangOnce = "phone";
    const string TookOnce = "phoneorder";

    readonly Dictionary<string, int> stranded = new(StringComparer.Ordinal);       // wanted, but on no shelf: units in the storeroom
    readonly HashSet<string> strandedTold = new(StringComparer.Ordinal);
    readonly List<Section> shelves = [];
    PhoneOrderSave? offer;
    string says = "";                                                      // the key of what its caller says
    PhoneSlip? slip;
    CounterPhone? counterPhone;
    PhoneOrderCard? orderCard;
    float ringLeft, ringAgain, nextCall = -1, lookAt;
    string? held;                                                         // told once the player looks round the shop

    PhoneCard OfferCard => field ??= new(this);
    PhoneCallers Callers => field ??= new(Shop);

    public PhoneBook Book { get; private set; } = null!;

    /// What a neighbour waits for; there is never a second one.
    public PhoneOrderSave? Order => State.Data.phoneOrder is { Active: true } order ? order : null;
    public bool Ringing { get; private set; }
    public override bool WantsHands => Ringing || Talking || Picking;

    bool Talking => offer != null && Hud.ModalOpen;
    bool Picking => Working && Order is { Complete: false } && !Shop.Bird.Helps;

    /// Units that left the shop with a rider since the game started.
    public int Sent { get; private set; }

    /// People come in, or the last ones are still served: goods may be picked and fetched.
    public bool Working => Shop.Day.CustomersIn && !Rests;

    /// An order is no hurry: while a crowd is in and only the player takes money, it waits.
    bool Rests => Shop.Pace.Alone && (Shop.Rush.On || Shop.ThemeDays.WantsHands);

    /// Orders that may be taken today.
    public int Cap => Shop.Bird.TakesOnline ? int.MaxValue : PhoneBook.Cap(Progress.Level);

    float Clock => Math.Clamp(Shop.Day.Fraction, 0, 1);

    public override bool Offers(string task) =>
        task is MissionKeys.Phone or MissionKeys.Pack && Progress.Level >= FromLevel && !Shop.Guided;

    public override bool Tap(Vector2 at)
    {
        if (!Touches(counterPhone, at) || !Ringing && Shop.Mode == MarketMode.Roam) return marks.Tap(at);
        if (Ringing) Answer();
        else
        {
            counterPhone!.Nudge();
            Sounds.Tap();
        }
        return true;
    }

    public override bool Covers(Vector2 at) => Ringing && Touches(counterPhone, at) || Working && marks.Under(at) != null;

    /// Also from behind the till.
    bool Touches(CounterPhone? phone, Vector2 at)
    {
        if (Shop.Mode is not (MarketMode.Roam or MarketMode.Till) || Hud.ModalOpen || Shop.ViewFloor != 0 || !phone.Alive) return false;
        return Shop.ScreenPoint(phone.Middle) is { } there && Vector2.Distance(there, at) < Thumb * Screen.Height;
    }

    public override void Start()
    {
        Book = new(Shop);
        (slip, stool, marks, packing) = (new(this), new(Shop), new(this), new(this));
        if (Order is { } old)
        {
            if (old.day < 1) old.day = State.Day;                         // from before orders knew their day
            old.name = OldWords.People.GetValueOrDefault(old.name, old.name);
        }
        AddCommands();
    }

    public override void Step()
    {
        Roll();
        if (Order is { } order) Mind(order);
        else marks.Clear();
        stool.Show(Order, Shop.Bird.Carries);
        packing.Step();
        if (held != null && Shop.Quiet && !Shop.Day.Over)
        {
            Hud.Toast(held);
            held = null;
        }
        if (Working && !Shop.Day.Closing && Progress.Level >= FromLevel && !Shop.Guided) Listen();
        else if (Ringing) Hush();
        if (!counterPhone.Alive && Progress.Level >= FromLevel) counterPhone = CounterPhone.Create(Shop.Node, Catalog);
        if (counterPhone.Alive) counterPhone.Ringing = Ringing;
        ShowSlip();
    }

    void Roll()
    {
        if (State.Data.phoneDay != State.Day)
        {
            (State.Data.phoneDay, State.Data.phoneToday, nextCall) = (State.Day, 0, -1);
            State.MarkDirty();
        }
        Book.Roll();
    }

    void Mind(PhoneOrderSave order)
    {
        if (Time.Real >= lookAt)
        {
            lookAt = Time.Real + LookEvery;
            FindStranded(order);
        }
        OfferCard.Prepare(order);                                         // for its card, after a restart
        if (!Working) marks.Clear();
        else if (!order.Complete)
        {
            marks.Step(order);
            if (Shop.Tills.Auto) PickAlone(order);
        }
        else
        {
            marks.Clear();
            if (!stool.Packed && !Shop.Bird.Brings(order)) packing.Pack(order);
            else if (stool.Packed && !rider.Alive && Time.Now > packedAt + SendAgain) SendRider();
        }
    }

    /// An order of an earlier day has waited long enough.
    public override void Evening(DayReport slip)
    {
        if (Order is not { Complete: false } order || order.day >= State.Day) return;
        held = Tr.F("{0} siparişini geri çekti, sorun değil; toplananlar depoya kondu", Caller(order));
        Drop(order);
    }

    // A call -------------------------------------------------------------------------------------------------------------

    void Listen()
    {
        if (!Ringing)
        {
            if (Order != null || rider.Alive || stool.Packed || Hud.ModalOpen) return;
            if (nextCall < 0) nextCall = MathF.Max(Clock, FirstCall) + Dice.Free.Range(Soonest, Latest);
            var until = Shop.Bird.TakesOnline ? OnlineCallsUntil : CallsUntil;
            if (nextCall <= Clock && Clock < until && Book.Answered < Cap && !Shop.Pace.HandsFull) Ring();
            return;
        }
        OfferCard.Prepare(offer!);
        ringAgain -= Time.Delta;
        if (ringAgain <= 0)
        {
            ringAgain = Shop.Mode == MarketMode.Roam ? RingEvery : RingFar;
            Sounds.PhoneRing();
        }
        if (Shop.Tills.Auto) Accept(offer!);
        if (!Ringing || !Shop.Roaming) return;        // it waits for the player
        ringLeft -= Time.Delta;
        if (ringLeft <= 0) Miss();
    }

    public void Ring()
    {
        if (Ringing || Order != null) return;
        offer = MakeOffer();
        if (offer == null)
        {
            nextCall = Clock + AfterNone;
            return;
        }
        (Ringing, ringLeft, ringAgain) = (true, RingSeconds, 0);
        Portrait(offer);                                                  // taken while it rings, so that the card opens at once
    }

    public override bool Hint() => Ringing && counterPhone.Alive && Shop.ViewFloor == 0
        && Shop.Hints.Once(RangOnce, "Komşular artık telefonla sipariş verebiliyor", () => Shop.ScreenPoint(counterPhone.Middle));

    PhoneOrderSave? MakeOffer()
    {
        Dictionary<ProductDefinition, int> onShelves = [];
        foreach (var section in Shelves()) onShelves[section.Product!] = onShelves.GetValueOrDefault(section.Product!) + section.Count;
        PhoneOffer.Goods[] goods = [.. onShelves.Select(row => new PhoneOffer.Goods(row.Key, row.Value, State.Units(row.Key)))];
        var lines = PhoneOffer.Lines(goods, Progress.Level, Dice.Free);
        if (lines.Count == 0) return null;
        foreach (var line in lines) line.price = Shop.Prices.Promised(Catalog.Product(line.product));

        (var regular, string name, says) = Callers.Next();
        return new() { caller = regular?.Id ?? "", name = name, tip = UsualTip + Shop.Regulars.TipPercent(regular), lines = lines };
    }

    /// The stocked compartments from which orders are picked, on every open storey. The list is filled anew by each call.
    public List<Section> Shelves()
    {
        shelves.Clear();
        foreach (var unit in Grid.Fixtures)
        {
            if (!unit.Alive || unit.Floor >= Shop.OpenFloors || Vending.IsVend(unit.Definition)) continue;
            foreach (var section in unit.Sections)
                if (section is { Product: not null, Count: > 0 } && !Vending.IsVend(section.Product)) shelves.Add(section);
        }
        return shelves;
    }

    bool OnShelves(ProductDefinition product)
    {
        foreach (var section in Shelves()) if (section.Product == product) return true;
        return false;
    }

    public void Answer()
    {
        if (!Ringing || offer is not { } call) return;
        (Ringing, nextCall) = (false, Clock + AfterAnswer);
        Sounds.Click();
        Hud.CloseModal(quiet: true);
        OfferCard.Show(call, Tr.Get(says));
        Shop.Sayings.Told(says);
    }

    /// From the offer's card to the bird's: the caller rings again meanwhile.
    public void LookAtBird()
    {
        if (!Ringing && offer != null) (Ringing, ringLeft, ringAgain) = (true, RingSeconds, RingEvery);
        Shop.Bird.Open();
    }

    public void Accept(PhoneOrderSave call)
    {
        if (offer != call) return;
        Book.Roll();
        Book.Data.answeredToday++;
        Book.Mark();
        call.day = State.Day;
        State.Data.phoneOrder = call;
        CountCall();
        Forget();
        Hud.CloseModal(quiet: true);
        Sounds.Till.Approved();
        Hud.Toast(State.Once(TookOnce) ? Tr.Get("Raflarda sandık işareti olan ürünlere dokun: siparişe girer") : Tr.F("Sipariş alındı: {0}", Caller(call)));
        Shop.Bird.Wake();
        marks.ShowFirst(call);
    }

    public void Decline(PhoneOrderSave call)
    {
        if (offer != call) return;
        CountCall();
        Hush();
        Hud.CloseModal(quiet: true);
        Hud.Toast(Tr.F("{0}: Sorun değil, başka zaman!", Caller(call)));
        nextCall = Clock + AfterNo;
    }

    void Miss()
    {
        Hud.Toast(Tr.F("Cevapsız arama: {0}", Caller(offer!)));
        CountCall();
        Hush();
        nextCall = Clock + AfterMissed;
    }

    void CountCall()
    {
        State.Data.phoneToday++;
        State.MarkDirty();
    }

    void Hush() => (Ringing, offer) = (false, null);

    // How an order ends before it is fetched -------------------------------------------------------------------------------

    public void Cancel()
    {
        Hud.CloseModal(quiet: true);
        if (Order is not { Complete: false } order) return;                 // the bird has just brought the last thing
        Drop(order);
        Hud.Toast(Tr.F("{0} siparişinden vazgeçildi; toplananlar depoya kondu", Caller(order)));
    }

    /// What was picked goes back to the storeroom.
    void Drop(PhoneOrderSave order)
    {
        foreach (var line in order.lines)
            if (line.have > 0 && Catalog.Product(line.product) is { } product) State.Add(product, line.have);
        if (order.day == State.Day) Shop.Stock.PutBack(order);
        State.Data.phoneOrder = new();
        State.MarkDirty();
        Forget();
        marks.Clear();
        stool.Clear(puff: true);
        Shop.Bird.OrderGone();
        nextCall = Clock + AfterDrop;
    }

    void Forget()
    {
        Hush();
        stranded.Clear();
        strandedTold.Clear();
        waiting = false;
    }

    /// Goes out with what is in the crate.
    public void SendShort()
    {
        Hud.CloseModal(quiet: true);
        if (Order is not { Complete: false, Packed: > 0 } order) return;
        order.lines.RemoveAll(line => line.have < 1);
        foreach (var line in order.lines) line.want = Math.Min(line.want, line.have);
        order.partial = true;
        State.MarkDirty();
        stranded.Clear();
        marks.Clear();
    }

    // What the player sees of it -------------------------------------------------------------------------------------------

    public static string Caller(PhoneOrderSave order) => Tr.Get(order.name);

    /// Who gets it.
    public RegularDefinition Friend(PhoneOrderSave order) => Shop.Regulars.Find(order.caller) ?? Callers.Neighbour(order.name);
    public Sprite? Portrait(PhoneOrderSave order) => Friend(order).Portrait;

    public IReadOnlyDictionary<string, int> Stranded => stranded;

    public void Crate(RectNode face, PhoneOrderSave order, float alpha) => OfferCard.Crate(face, order, alpha);

    /// Opens the order's card, or leads to the rider who waits.
    public void Open()
    {
        if (Order is not { } order) return;
        Sounds.Click();
        if (waiting && !StoolInView)
        {
            ShowRider();
            return;
        }
        Hud.CloseModal(quiet: true);
        (orderCard ??= new(this)).Show(order);
    }

    /// Compartments under a mark.
    public IReadOnlyCollection<Section> Marked => marks.Marked;

    /// Why nothing can be picked just now.
    public string? Waits => Working ? null : Tr.Get(Shop.Day.CustomersIn && Rests ? "Acelesi yok: kalabalık geçince topla" : "Dükkân açılınca topla");

    public void LeadTo(ProductDefinition product)
    {
        if (Waits is { } why) Hud.Refuse(why);
        else marks.LeadTo(product);
    }

    void ShowSlip()
    {
        if (Ringing && offer != null) slip!.Ring(offer);
        else slip!.Count(Order, Note, stranded.Count > 0 && Order is { Complete: false }, waiting);
    }

    string? Note => Order switch
    {
        null => null,
        _ when waiting => "Kurye kasada",
        { Complete: true } => "Hazır! Kurye geliyor",
        _ when Shop.Day.CustomersIn && Rests => "Acelesi yok",
        _ when !Working => "Dükkân açılınca topla",
        _ => null,
    };

    /// Goods that the order still wants and that no shelf shows any more: told once each.
    void FindStranded(PhoneOrderSave order)
    {
        stranded.Clear();
        foreach (var line in order.lines)
        {
            if (line.have >= line.want) continue;
            var product = Catalog.Product(line.product);
            if (product != null && OnShelves(product)) continue;
            int left = State.Units(product);
            stranded[line.product] = left;
            if (!Working || product == null || !strandedTold.Add(line.product)) continue;
            Hud.Toast(Tr.F(left == 0 ? "{0} kalmadı: toptancıdan iste ya da eksik gönder" : "{0} rafta kalmadı: depodan rafa koy", product));
        }
    }

    public override IEnumerable<Finding> Check()
    {
        foreach (var line in (offer?.lines ?? []).Concat(Order?.lines ?? []))
        {
            if (Catalog.Product(line.product) is not { } product) yield return $"{line.product} is ordered and isn't sold";
            else if (Vending.IsVend(product)) yield return $"{line.product} is ordered and belongs to a machine";
            if (line.have > line.want) yield return $"{line.have} of {line.want} {line.product} are in the crate";
        }
        if (stool.Packed && Order is not { Complete: true })
            yield return new("A crate is packed that nobody waits for", GroundFloor.OrderStool);
        foreach (var astray in marks.Astray()) yield return astray;
    }
}
