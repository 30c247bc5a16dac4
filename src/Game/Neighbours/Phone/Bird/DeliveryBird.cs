namespace Pennyway;

/// <summary>A budgie that helps with phone orders: the player buys it, names it, and sends it to its cage when it should rest.</summary>
public sealed partial class DeliveryBird(ShopDirector shop) : Feature(shop)
{
    public const int Cost = 250_000;                                      // cents
    public const int FromLevel = 12;

    const int FirstDay = 2;                                               // the shop's
    const float LookEvery = 2;                                            // seconds
    const float HintRest = 60;                                            // seconds
    const string DefaultName = "Limon|kuş";
    const string OfferedOnce = "bird_offer_16";

    Node? perch;
    float lookAt;

    PhoneMoreSave Data => Shop.Phone.Book.Data;
    BirdCard Card => field ??= new(this);

    public bool Owned => Data.bird;
    public bool SwitchedOn => Data.birdOn;
    public int Trips => Data.birdTrips;
    public string Name => Data.birdName.Length > 0 ? Data.birdName : Tr.Get(DefaultName);

    /// <summary>Whether it helps: it is owned, switched on, and this isn't the calm first day.</summary>
    public bool Helps => Owned && SwitchedOn && MayShow;

    public bool OnlineOn => Data.onlineOn;

    /// <summary>Whether orders come in until closing, as many as there are: with its help they do.</summary>
    public bool TakesOnline => OnlineOn && Helps;

    // Whether the bird may show: not on the first day, nor while the guide speaks.
    bool MayShow => State.Day >= FirstDay && !Shop.Guided;

    // Whether the perch shows: it hangs there before the bird is bought.
    bool PerchShown => Owned || Progress.Level >= FromLevel && MayShow;

    /// <summary>Whether it is spoken of: that begins before its level, so that one knows what is to come.</summary>
    public bool Announced => Owned || Progress.Level >= PhoneOrders.FromLevel && MayShow;

    public bool MayBuy => !Owned && !Shop.Phone.Book.Broken && Progress.Level >= FromLevel && MayShow;

    public string Status
    {
        get
        {
            if (!SwitchedOn) return Tr.F("{0} kafesinde dinleniyor", Name);
            return Tr.F(Working ? "{0} siparişi topluyor" : "{0} tünekte bekliyor", Name);
        }
    }

    public override void Start() => Shop.Commands.Add("Shop: neighbours", "Give the delivery bird", () =>
    {
        Data.bird = Data.birdOn = true;
        (sickDay, lookAt) = (-1, 0);
        Shop.Phone.Book.Mark();
    });

    public override void Step()
    {
        if (Time.Now < lookAt) return;
        lookAt = Time.Now + LookEvery;
        if (PerchShown && !perch.Alive) perch = BirdPerch.Build(Shop.Node, Catalog);
        perch?.Active = PerchShown;
        if (Owned && !body.Alive && sickDay != State.Day) Settle(Home, BirdPerch.Looks);
    }

    // Buying, switching, naming ------------------------------------------------------------------------------------------------

    public void Open()
    {
        Sounds.Click();
        Card.Show();
    }

    public void Buy()
    {
        if (Owned || !Reached(FromLevel) || !MayBuy) return;
        if (!Shop.Purse.Spend(Cost, MoneyReason.Bird)) return;
        Data.bird = Data.birdOn = true;
        Shop.Phone.Book.Mark();
        State.SaveNow();
        Hud.CloseModal(quiet: true);
        WorldFx.Ribbons(BirdPerch.Middle, 12);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.F("{0} artık dükkânda! Telefon siparişlerini o da toplayacak", Name));
        sickDay = -1;
        lookAt = 0;
        Settle(People.Layout.Inside + new Vector3(0, 2, 0), -Vector3.UnitX);         // it comes in by the door
    }

    public void Toggle()
    {
        if (!Owned)
        {
            Open();
            return;
        }
        Data.birdOn = !SwitchedOn;
        Shop.Phone.Book.Mark();
        Sounds.Click();
        Hud.ToastNow(Tr.F(SwitchedOn ? "{0} siparişlere yardım ediyor" : "{0} kafesinde dinleniyor", Name));
        Wake();
        Card.Refresh();
    }

    public void ToggleOnline()
    {
        if (!Owned) return;
        Data.onlineOn = !OnlineOn;
        Shop.Phone.Book.Mark();
        Sounds.Click();
        var works = Helps ? "İnternet siparişleri açık: kapanışa kadar sipariş gelir" : "İnternet siparişini kuşsuz yetiştiremeyiz: kuş yardımını aç";
        Hud.ToastNow(Tr.Get(OnlineOn ? works : "İnternet siparişleri kapalı"));
        Card.Refresh();
    }

    public void OpenName()
    {
        if (Owned) Card.AskName(Data.birdName, Tr.Get(DefaultName));
    }

    public void Rename(string typed)
    {
        var name = ShelfSigns.CleanName(typed);
        if (name == Data.birdName) return;
        Data.birdName = name;
        Shop.Phone.Book.Mark();
        Sounds.Click();
    }

    // Where the player meets it ------------------------------------------------------------------------------------------------

    /// <summary>Tells of the bird on sale, once in a shop's life.</summary>
    public override bool Hint()
    {
        if (Owned || !MayBuy || Shop.ViewFloor != 0 || State.Seen(OfferedOnce) || Perch() == null) return false;
        State.Once(OfferedOnce);
        var told = Tr.Get("Muhabbet kuşu sipariş de toplar: tüneğine dokun");
        Shop.Hints.Tell(OfferedOnce, HintRest, told, Perch, button: false);
        return true;

        Vector2? Perch() => Shop.ScreenPoint(BirdPerch.Middle);
    }

    /// <summary>Answers a tap: the bird tells how far it is; its perch opens its card.</summary>
    public override bool Tap(Vector2 at)
    {
        if (!Shop.Roaming || !PerchShown || Camera.FloorMoving) return false;
        float reach = OrderMarks.Reach;
        if (body.IfAlive is { Perched: false } flying && Meant(flying.Node.Position))
        {
            Sounds.Animals.Budgie();
            Hud.ShowHint(Says, () => flying.Alive ? Hud.OnScreen(flying.Node.Position + new Vector3(0, 0.35f, 0)) : null, 3, 30);
            return true;
        }
        if (Shop.ViewFloor != 0 || !Near(BirdPerch.Middle, reach) && !Near(BirdPerch.InCage, reach)) return false;
        Open();
        return true;

        bool Near(Vector3 place, float within) => Shop.ScreenPoint(place) is { } point && Vector2.Distance(point, at) < within;
        bool Meant(Vector3 bird) => ShopFloors.At(bird.Y) == Shop.ViewFloor && Near(bird, reach * 0.7f) && !Hidden(at, bird);
    }

    // Its name, and how far the order is.
    string Says => Shop.Phone.Order is { } order
        ? $"{Name}  {order.Packed}/{order.Units}"
        : Name;

    // Whether a unit stands between the finger and the bird.
    bool Hidden(Vector2 at, Vector3 bird)
    {
        Shop.FreeView.NearestUnit(View.RayAt(at), out float nearest);
        return nearest < Vector3.Distance(View.Node.Position, bird);
    }
}
