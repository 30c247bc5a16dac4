namespace Pennyway;

/// <summary>Decorations for the shop and the pavement before it: whoever likes one that stands there on trial buys it.</summary>
public sealed class Decorating(ShopDirector shop) : Feature(shop)
{
    const float BadgeEvery = 1;                                           // seconds of real time
    const float StreetFrom = 0.1f;                                        // z where the pavement begins
    const float StreetEyeHeight = 2.9f;                                   // metres over the pavement
    const float StreetDistance = 4.4f;                                    // metres from what is looked at
    const float StreetFov = 36;                                           // degrees
    const float GreetChance = 0.35f;                                      // share of those who come in on a holiday
    const float AdmireChance = 0.2f;                                      // share of those who come in

    DecorCard? card;
    Vector3 outside;
    float nextBadge;

    DecorCard Card => card ??= new(this);
    public DecorTrial Trial => field ??= new(this);

    /// <summary>Whether the card of a piece on trial is open.</summary>
    public bool Previews => card?.PreviewOpen == true;

    /// <summary>Something kind for somebody who comes in to say; null: nothing.</summary>
    public string? Compliment()
    {
        if (Year.Holiday(State.Day) && Dice.Free.Value() < GreetChance)
            return Tr.Get(Dice.Free.Value() < 0.5f ? "İyi bayramlar!" : "Bayramınız kutlu olsun!");
        var owned = State.Data.decor;
        if (owned.Count == 0 || Dice.Free.Value() >= AdmireChance) return null;
        return Shop.Sayings.Shared([.. owned.Select(DecorCatalog.Find).OfType<DecorItem>().Select(static item => item.ComplimentKey)]);
    }

    public override void Start()
    {
        if (Shop.Decor.Alive) Shop.Decor.Apply(State.Data.decor);
        if (Catalog.Puff.Alive) DustMotes.Create(Catalog.Puff, View, Shop.Node);
    }

    /// <summary>Marks the way to the card when a new level brings new pieces.</summary>
    public override void Step()
    {
        if (Time.Real < nextBadge) return;
        nextBadge = Time.Real + BadgeEvery;
        var waiting = 0;
        foreach (var item in DecorCatalog.All) if (item.Level <= Progress.Level && !Owns(item)) waiting++;
        Hud.Tell(NewsAt.Edit, waiting);
        Hud.Tell(NewsAt.Decor, waiting);
    }

    public int Owned => State.Data.decor.Count;
    public bool Owns(DecorItem item) => State.Data.decor.Contains(item.Id);

    /// <summary>Opens the decorate card. `tried`: a piece that stands in the shop at once.</summary>
    public void Open(DecorItem? tried = null)
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        if (tried == null) Card.Show();
        else Card.Preview(tried, Hud.CloseModal);
    }

    public void Buy(DecorItem item)
    {
        if (Owns(item)) return;
        if (!Reached(item.Level)) return;
        if (!Shop.Purse.Spend(item.Price, MoneyReason.Decor)) return;

        Trial.OnBought(item);
        State.Data.decor.Add(item.Id);
        State.MarkDirty();
        var at = GoTo(item);
        if (Shop.Decor.Alive) Shop.Decor.Reveal(item.Id);
        Sounds.Purchase();
        WorldFx.DustShine(at, 0.9f, 1);
        Hud.Toast(Tr.F("{0} dükkânda!", item));
        Shop.Reputation.Add(1);
        Shop.Demand.Apply();
    }

    /// <summary>Leads from a piece's card to where it stands in the shop; answers where that is.</summary>
    public Vector3 GoTo(DecorItem item)
    {
        Hud.CloseModal();
        if (Shop.Mode == ShopMode.Build) Shop.Modes.Set(Shop.Day.Underway ? ShopMode.Roam : ShopMode.Idle);
        var at = Shop.Decor.Alive ? Shop.Decor.PlaceOf(item.Id) : default;
        LookAtFloor(ShopFloors.At(at.Y));
        if (LookAt(at, 0.5f)) Card.Admire(() => Camera.Roam(at.X, instant: true));
        return at;
    }

    public void LookAtFloor(int floor)
    {
        if (floor != Shop.ViewFloor) Camera.GoToFloor(floor);
    }

    /// <summary>The piece that the player looks at from over the road; nobody walks through the picture. Null: none.</summary>
    public Vector3? FromStreet => Previews && Camera.InFocus ? outside : null;

    /// <summary>Looks at a piece. `viewX`: where on the screen it comes to stand, from left to right.
    /// True: it stands before the shop, where nobody sees it from within, and is looked at from over the road.
    /// The picture changes there and back, for a flight through the window would turn it upside down.</summary>
    public bool LookAt(Vector3 at, float viewX)
    {
        if (at.Z <= StreetFrom)
        {
            LookAtFloor(ShopFloors.At(at.Y));
            Camera.Roam(Camera.RoamXShowing(at, viewX));
            return false;
        }
        outside = at;
        var away = new Vector3(0, StreetEyeHeight - at.Y, StreetDistance);
        float half = away.Length() * MathF.Tan(StreetFov * MathF.PI / 360) * MathF.Max(Camera.View.Aspect, 16 / 9f);
        var eye = at + away + new Vector3((2 * viewX - 1) * half, 0, 0);
        Camera.Focus(eye, Maths.Look(-away, Vector3.UnitY), StreetFov, instant: !Camera.InFocus);
        return true;
    }
}
