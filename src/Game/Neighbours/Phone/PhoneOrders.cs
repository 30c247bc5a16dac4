namespace Pennyway;

/// <summary>The shop's phone: neighbours ring with a small order,
/// the player picks it from the shelves, and a rider fetches the crate and pays.</summary>
public sealed partial class PhoneOrders(ShopDirector shop) : Feature(shop)
{
    public const int FromLevel = 7;

    const float LookEvery = 0.5f;                                         // seconds
    const float ThumbShare = 0.07f;                                       // share of the screen's height

    readonly Dictionary<string, int> stranded = new(StringComparer.Ordinal);       // wanted, but on no shelf: items in the storeroom
    readonly HashSet<string> strandedTold = new(StringComparer.Ordinal);
    readonly List<Section> shelves = [];
    PhoneSlip? slip;
    CounterPhone? counterPhone;
    PhoneOrderCard? orderCard;
    float lookAt;
    string? heldWords;                                                    // told once the player looks round the shop

    public PhoneBook Book { get; private set; } = null!;

    /// <summary>The order that a neighbour waits for; there is never a second one.</summary>
    public PhoneOrderSave? Order => State.Data.phoneOrder is { Active: true } order ? order : null;
    public bool Ringing { get; private set; }
    public override bool WantsHands => Ringing || Talking || Picking;
    public override bool Speaks => Ringing;

    bool Talking => offer != null && Hud.ModalOpen;
    bool Picking => Working && Order is { Complete: false } && !Shop.Bird.Helps;

    /// <summary>How many items left the shop with a rider since the game started.</summary>
    public int Sent { get; private set; }

    /// <summary>Whether goods may be picked and fetched: people come in, or the last ones are still served.</summary>
    public bool Working => Shop.Day.ShoppersIn;

    /// <summary>Orders that may be taken today.</summary>
    public int Cap => Shop.Bird.TakesOnline ? int.MaxValue : PhoneBook.Cap(Progress.Level);

    float Clock => Math.Clamp(Shop.Day.Fraction, 0, 1);

    public override bool Offers(string task) =>
        task is Deeds.DeliverOrder or Deeds.PackByHand && Progress.Level >= FromLevel && !Shop.Guided;

    public override bool Tap(Vector2 at)
    {
        if (!OnPhone(at)) return marks.Tap(at);
        if (Ringing) Answer();
        else
        {
            counterPhone!.Nudge();
            Sounds.Tap();
            if (!State.Seen(RangOnce)) Hud.ToastNow(Tr.Get(WhatFor));
        }
        return true;
    }

    public override bool Covers(Vector2 at) => OnPhone(at) || Working && marks.SectionUnder(at) != null;

    // Whether a finger is on the phone; from afar a silent one is part of the counter.
    bool OnPhone(Vector2 at) => (Ringing || Shop.Mode == ShopMode.Till) && Touches(counterPhone, at);

    // Whether a finger touches the phone, also from behind the till, where the receiver is wider than a thumb.
    bool Touches(CounterPhone? phone, Vector2 at)
    {
        if (Shop.Mode is not (ShopMode.Roam or ShopMode.Till) || Hud.ModalOpen || Shop.ViewFloor != 0 || !phone.Alive) return false;
        if (Shop.ScreenPoint(phone.Middle) is not { } there || Shop.ScreenPoint(phone.ReceiverEnd) is not { } end) return false;
        var height = ThumbShare * Screen.Height;
        var width = MathF.Max(height, Vector2.Distance(there, end));
        return ((at - there) / new Vector2(width, height)).Length() < 1;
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
        if (heldWords != null && Shop.Quiet && !Shop.Day.Over)
        {
            Hud.Toast(heldWords);
            heldWords = null;
        }
        if (Working && !Shop.Day.Closed && Progress.Level >= FromLevel && !Shop.Guided) Listen();
        else if (Ringing || !Hud.ModalOpen) Hush();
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

    /// <summary>Ends an order of an earlier day, which has waited long enough.</summary>
    public override void Evening(DayReport slip)
    {
        if (Order is not { Complete: false } order || order.day >= State.Day) return;
        heldWords = Tr.F(order.Packed > 0
            ? "{0} vazgeçti, canı sağ olsun; topladıkların depoda"
            : "{0} vazgeçti, canı sağ olsun", Caller(order));
        Drop(order);
    }

    /// <summary>The stocked compartments from which orders are picked, on every open storey.
    /// The list is filled anew by each call.</summary>
    public List<Section> Shelves()
    {
        shelves.Clear();
        foreach (var unit in Grid.Shelves)
        {
            if (!unit.Alive || unit.Floor >= Shop.OpenFloors || unit.Kind.IsMachine) continue;
            foreach (var section in unit.Sections)
                if (section is { Product.Vended: false, Count: > 0 }) shelves.Add(section);
        }
        return shelves;
    }

    bool OnShelves(ProductDefinition product)
    {
        foreach (var section in Shelves()) if (section.Product == product) return true;
        return false;
    }

    // How an order ends before it is fetched -------------------------------------------------------------------------------

    public void Cancel()
    {
        Hud.CloseModal(quiet: true);
        if (Order is not { Complete: false } order) return;                 // the bird has just brought the last thing
        Drop(order);
        Hud.Toast(Tr.F(order.Packed > 0
            ? "{0} siparişini bıraktık; topladıkların depoda"
            : "{0} siparişini bıraktık", Caller(order)));
    }

    // What was picked goes back to the storeroom.
    void Drop(PhoneOrderSave order)
    {
        foreach (var line in order.lines)
            if (line.have > 0 && Catalog.Product(line.product) is { } product) State.Add(product, line.have);
        if (order.day == State.Day) Shop.Stock.UncountPicked(order);
        State.Data.phoneOrder = new();
        State.MarkDirty();
        Forget();
        marks.Clear();
        stool.Clear(puff: true);
        Shop.Bird.OnOrderGone();
        nextCall = Clock + AfterCallingOff;
    }

    void Forget()
    {
        Hush();
        stranded.Clear();
        strandedTold.Clear();
        waiting = false;
    }

    /// <summary>Sends the order out with what is in the crate.</summary>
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

    /// <summary>The neighbour who gets an order.</summary>
    public RegularDefinition Friend(PhoneOrderSave order) => Shop.Regulars.Find(order.caller) ?? Callers.Neighbour(order.name);
    public Sprite? Portrait(PhoneOrderSave order) => Friend(order).Portrait;

    public IReadOnlyDictionary<string, int> Stranded => stranded;

    public void Crate(RectNode face, PhoneOrderSave order, bool pale) => OfferCard.Crate(face, order, pale);

    /// <summary>Opens the order's card, or leads to the rider who waits.</summary>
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

    /// <summary>The compartments that have a mark.</summary>
    public IReadOnlyCollection<Section> Marked => marks.Marked;

    /// <summary>Why nothing can be picked just now.</summary>
    public string? Waits => Working ? null : Tr.Get("Dükkân açılınca topla");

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
        { Complete: true } when RiderComes => "Hazır! Kurye geliyor",
        _ when !Working => "Sipariş: dükkân açılınca",
        _ => null,
    };

    // Goods that the order still wants and that no shelf shows any more: told once each.
    void FindStranded(PhoneOrderSave order)
    {
        stranded.Clear();
        foreach (var line in order.lines)
        {
            if (line.have >= line.want) continue;
            var product = Catalog.Product(line.product);
            if (product != null && OnShelves(product)) continue;
            int left = State.GoodsOf(product);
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
            else if (product.Vended) yield return $"{line.product} is ordered and belongs to a machine";
            if (line.have > line.want) yield return $"{line.have} of {line.want} {line.product} are in the crate";
        }
        if (stool.Packed && Order is not { Complete: true })
            yield return new("A crate is packed that nobody waits for", GroundFloor.OrderStool);
        foreach (var astray in marks.Astray()) yield return astray;
    }
}
