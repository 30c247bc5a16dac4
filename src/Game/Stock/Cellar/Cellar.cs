namespace Pennyway;

/// <summary>The cellar below the shop: every box stands there on a rack, and more room is for sale. The day goes on meanwhile.</summary>
public sealed partial class Cellar : PlayMode, IShopTouch
{
    const float UsualLiftX = -0.72f;                                      // metres; below the pile of boxes, if there is one
    const float RightOfLift = 1.75f;                                      // metres right of the lift, where the view comes down
    const float RightOfZone = 1.6f;                                       // right of an upper storey's first goods
    const float LeftOfPile = 0.3f;                                        // left of the pile, where it comes up
    const float RightOfUpperPile = 1.2f;                                  // right of an upper storey's pile
    const float LeftOfNewBay = 1.2f;                                      // left of the bay that was just bought
    const float WallShown = 0.02f;                                        // share of the screen's width
    const float HideAfter = 1.1f;                                         // seconds of real time, until the view is up again
    const float LeastMove = 0.35f;                                        // metres
    const float CatThumb = 0.09f;                                         // share of the screen's height

    static readonly StaffRole[] atWork = [StaffRole.Stocker, StaffRole.Clerk];

    readonly BoxPlatforms platforms;
    CellarStore? room;
    readonly Node?[] hands = new Node?[atWork.Length];
    readonly (StaffSave? Who, UniformSet? Wears)[] handIs = new (StaffSave?, UniformSet?)[atWork.Length];
    CellarLayer? layer;
    ShopLight? light;
    int from, price = -1;
    bool mayGrow;
    float hideAt = -1;

    public Cellar(ShopDirector shop) : base(shop) => platforms = new(this);

    public override ShopMode Mode => ShopMode.Cellar;
    public override IShopTouch TouchHandler => this;
    /// <summary>Whether toasts hang at the upper edge: they do, because boxes stand below.</summary>
    public override bool ToastsHigh => true;

    /// <summary>Whether boxes that have no room by the door are below, and the player may go down.</summary>
    public bool InUse => Shop.FirstLooks.Came(FirstLooks.Cellar) && !Shop.Guided;

    int Bays => Shop.Storeroom.Capacity / RackPlan.BoxesPerBay;
    bool Inside => Shop.Mode == ShopMode.Cellar;

    public override void Start()
    {
        light = World.First<ShopLight>();
        platforms.Step();                                                 // at once, so that no wall of boxes fills the title's window
    }

    /// <summary>Takes the player down; before the cellar opens, the storeroom's card says what there is.</summary>
    public bool Enter()
    {
        if (!InUse) return Shop.Storeroom.Open();
        if (!Shop.Roaming || Camera.FloorMoving || Shop.InMenu) return false;

        room ??= StoreBelow();
        (from, hideAt) = (Shop.ViewFloor, -1);
        room.Show(true);
        Arrange(grew: false);
        room.Lay(drop: false);
        CallHands();
        Screen.Stay();                                                    // building the room takes this frame's time
        Hud.HideHint();
        if (from > 0) Camera.GoToFloor(0);
        Hud.Waits = CellarLayer.DarkSeconds;
        Shop.Modes.Set(ShopMode.Cellar);
        Camera.GoToCellar(true);
        Span();
        Camera.Roam(Camera.Snapped(from > 0 ? room.ZoneX(from) + RightOfZone : room.LiftX + RightOfLift));
        layer!.Veil();
        Sounds.Slide();
        State.Once(Visited);
        State.Once(FirstLooks.Cellar);
        return true;
    }

    // Shows the staff on duty at work below too, in the clothes that they wear today.
    void CallHands()
    {
        for (var i = 0; i < atWork.Length; i++)
        {
            var member = Shop.Staff.Members.Find(one => one.role == atWork[i] && !Shop.Staff.IsPaused(one) && IsUnseenAbove(one));
            var wears = member == null ? null : Shop.Dressing.Worn;
            if (handIs[i] == (member, wears)) continue;
            handIs[i] = (member, wears);
            hands[i].IfAlive?.Destroy();
            if (member == null || Catalog.Look(member.look)?.Model is not { } model) continue;
            var hand = hands[i] = Shop.People.Body(model, "CellarHand", dress: false, null, null);
            Uniforms.Dress(hand, wears);
            hand.Attach(room!.Node, keepWorld: true);
            if (atWork[i] == StaffRole.Clerk) hand.Add(new Stocktaker { Room = room, Catalog = Catalog });
            else hand.Add(new Storehand { Room = room, Catalog = Catalog });
        }
    }

    // Whoever is at work where the player came from would be in two places within a second.
    bool IsUnseenAbove(StaffSave member) =>
        Shop.Hiring.Crew?.WorkerOf(member) is { } worker && (worker.Inside || ShopFloors.At(worker.Node.Position.Y) != from);

    CellarStore StoreBelow() => CellarStore.Create(this, Shop.Storeroom.Pile.IfAlive?.Node.Position.X ?? UsualLiftX);

    /// <summary>Takes the player up to where they came from.</summary>
    public override void AnswerBackKey()
    {
        Rise();
        if (from > 0 && Shop.Storeys.Allowed(from) && Shop.Storeroom.PileOn(from) is { Alive: true } upstairs)
        {
            Camera.GoToFloor(from);
            Camera.Roam(upstairs.Node.Position.X + RightOfUpperPile);
        }
        else if (Shop.Storeroom.Pile is { Alive: true } pile) Camera.Roam(pile.Node.Position.X - LeftOfPile);
        Sounds.Click();
    }

    void Rise() => Shop.Modes.Set(Shop.Day.Underway ? ShopMode.Roam : ShopMode.Idle);

    public override void Leave(ShopMode next)
    {
        Camera.GoToCellar(false);
        Hud.Waits = CellarLayer.DarkSeconds;
        Shop.Range.Refresh();
        layer?.Veil();
        hideAt = Time.Real + HideAfter;
        platforms.Restage();
    }

    public override RectNode? Face(bool show)
    {
        if (!show) layer?.Hide();
        return show ? (layer ??= new(this)).Show() : null;
    }

    public override void Step()
    {
        platforms.Step();
        if (light.Alive) light.Cellar = Camera.CellarShare;
        if (InUse && View is { Alive: true, Covered: true }) (room ??= StoreBelow()).Build(Bays);     // nobody sees how long it takes
        else if (InUse && Shop.Quiet && !Camera.Busy) (room ??= StoreBelow()).Prepare(Bays);
        if (!room.Alive) return;
        if (Inside)
        {
            if (!Camera.InCellar || Camera.InFocus)                       // something else took the view
            {
                Rise();
                return;
            }
            if (price != Price || mayGrow != Shop.Storeroom.MayGrow || room.Bays != Bays)
            {
                var grew = Bays > room.Bays;
                var laid = room.Bays != Bays;
                Arrange(grew);
                if (laid) room.Lay(drop: true);
            }
            Span();
            room.Follow();
            layer!.Step();
        }
        else if (hideAt >= 0 && Time.Real >= hideAt && !Camera.FloorMoving)
        {
            hideAt = -1;
            room.Show(false);
        }
    }

    int Price => Shop.Storeroom.Price;

    void Arrange(bool grew)
    {
        (price, mayGrow) = (Price, Shop.Storeroom.MayGrow);
        room!.SetBays(Bays, mayGrow ? price : null, Storeroom.RoomFromLevel, grew);
    }

    // The view ends where the room does, and likes to stand where no column is cut in two.
    void Span()
    {
        var left = Camera.RoamXShowing(new(CellarStore.LeftWall, CellarStore.FloorY, 0), WallShown);
        var right = Camera.RoamXShowing(new(room!.RightWall, CellarStore.FloorY, 0), 1 - WallShown);
        if (left > right) left = right = (CellarStore.LeftWall + room.RightWall) / 2;
        if (Maths.Near(left, Camera.MinX) && Maths.Near(right, Camera.MaxX)) return;
        List<float> snaps = [left, right];
        for (var column = 0; room.ColumnX(column) < room.RightWall; column++)
            snaps.Add(Camera.RoamXShowing(new(room.ColumnX(column) + CellarStore.Pitch / 2, CellarStore.FloorY, CellarStore.BoardZ), 1));
        Camera.SetSnaps(snaps);
        Camera.SetRange(left, right);
    }

    /// <summary>How a product is marked. 1: it runs low on its shelves, 2: it is sold out there.</summary>
    public int ShortageOf(ProductDefinition product) => Shop.Stock.Of(product) switch
    {
        { ShelfRoom: < 1 } => 0,
        { OnShelf: 0 } => 2,
        var stock => stock.OnShelf < OrderBook.RunningLow * stock.ShelfRoom ? 1 : 0,
    };

    // Touches ----------------------------------------------------------------------------------------------------------

    bool IShopTouch.Press(Vector2 at) => false;
    void IShopTouch.Hold(Vector2 at) { }
    void IShopTouch.Release(Vector2 at) { }

    void IShopTouch.Tap(Vector2 at)
    {
        if (!room.Alive || Hud.ModalOpen || !View.Alive) return;
        if (StrokeCat(at)) return;
        var ray = View.RayAt(at);
        switch (room.Hit(ray, out var product))
        {
            case CellarTarget.Stack:
                Sounds.Click();
                Shop.Storeroom.ShowGood(product);
                break;
            case CellarTarget.NextBay:
                Sounds.Click();
                layer!.OfferBay();
                break;
            case CellarTarget.Loose:
                Sounds.Click();
                Hud.Toast(Tr.F("Depo taştı: {0} koli göze sığmadı. Yeni bir göz aç ya da rafları doldur", room.Loose));
                Camera.MoveTo(room.NextBay.X - LeftOfNewBay);
                break;
            case CellarTarget.Lift:
                AnswerBackKey();
                break;
            default:
                if (Camera.Busy || ray.Along.Z <= 0.01f) break;
                var x = ray.From.X - ray.From.Z / ray.Along.Z * ray.Along.X;
                if (MathF.Abs(x - Camera.X) > LeastMove) Camera.MoveTo(x);
                break;
        }
    }

    // Strokes the cat that sleeps down here: she goes on sleeping, but likes it.
    bool StrokeCat(Vector2 at)
    {
        if (room!.Cat is not { Alive: true, ActiveInTree: true } cat) return false;
        if (Shop.ScreenPoint(cat.Position + new Vector3(0, 0.1f, 0)) is not { } seen) return false;
        if (Vector2.Distance(seen, at) > CatThumb * Screen.Height) return false;
        Sounds.Animals.Trill();
        Haptics?.Play(HapticType.Light);
        Juice.Squash(cat, 0.06f, 0.5f);
        WorldFx.Hearts(cat.Position + new Vector3(0, 0.3f, -0.1f), Catalog.Heart, 3, 0.1f);
        return true;
    }

    /// <summary>Buys a bay, which stands at once, with dust and a shine. False: it can't be bought.</summary>
    public bool BuyBay()
    {
        if (!Shop.Storeroom.Grow()) return false;
        if (!Inside) return true;
        var at = room!.NextBay;
        Arrange(grew: true);
        room.Lay(drop: true);
        WorldFx.DustShine(at with { Z = -0.6f }, 1.1f, 2, shine: true);
        return true;
    }

    /// <summary>Takes the player up to a till, because somebody waits at one that they serve.</summary>
    public void ToTill()
    {
        if (!Shop.Day.Underway) return;
        AnswerBackKey();
        Shop.TillView.Enter();
    }
}
