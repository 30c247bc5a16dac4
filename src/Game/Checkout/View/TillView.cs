namespace Pennyway;

/// <summary>The player behind a counter: the close-up, its height, and the looks into the drawer and at the card reader.</summary>
public sealed partial class TillView(ShopDirector shop) : PlayMode(shop)
{
    const string HeightKey = "till_view_height";
    const string HeightHintKey = "till_view_hint";
    const int HeightHintDay = 4;
    const float UsualHeight = 0.4f;                                       // of the whole way
    const float FullHeightDrag = 0.3f;                                    // of the screen's height, for the whole way
    const float OwnLineGap = 0.5f;                                        // metres
    const float OtherTillGap = 0.25f;                                     // metres
    const float OtherCashierGap = 0.7f;                                   // metres

    const float VeilMost = 0.12f;                                         // share
    const float VeilSeconds = 0.5f;
    const float VeilBehindHead = 0.3f;                                    // metres
    const float LookEvery = 0.4f;                                         // seconds
    const float TillDetail = 1.4f;                                        // few things are in this picture, and goods are near

    public override ShopMode Mode => ShopMode.Till;
    public override IShopTouch? TouchHandler => Shop.Till.IfAlive?.Fingers;
    /// <summary>Whether toasts hang high: with the drawer open, faces are above, and bare wood below.</summary>
    public override bool ToastsHigh => Hud.CoachBubble.ShownBubble != null || DrawerOpen;
    bool DrawerOpen => Shop.Till is { Alive: true, Payment.Step: PayStep.Change };
    public override float ReturnX => Shop.Till.IfAlive?.Node.Position.X ?? Camera.X;

    public TillLayer Layer => field ??= new(Shop);

    public override RectNode? Face(bool show)
    {
        Layer.Face.Active = show;
        return show ? Layer.Face : null;
    }

    float height = -1, nextLook;
    Unit? shelfBeforeTill;

    public Unit? ShelfToReturnTo
    {
        get => shelfBeforeTill is { Alive: true, Node.ActiveInTree: true } unit ? unit : null;
        set => shelfBeforeTill = value;
    }

    public override void Start()
    {
        Camera.FocusRiseAllowed = () => HeightFree;
        Camera.FocusRose += Rose;
        Camera.FocusRiseEnded += SaveHeight;
    }

    /// <summary>Lets the room step back a little behind the shopper who is served: the eye stays with the person.</summary>
    public override void Step()
    {
        var served = Shop.Mode == ShopMode.Till && Shop.Till.Alive;
        var veil = served ? VeilMost * (1 - 0.5f * Lighting.Night) : 0;
        Lighting.Veil = Maths.Towards(Lighting.Veil, veil, VeilMost / VeilSeconds * Time.Delta);
        if (Shop.Cat.Alive) Shop.Cat.Duck(served && Shop.Till == Shop.MainTill && InTheWay(Shop.Cat));
        if (Camera.View.Alive && !Shop.InMenu) Camera.View.Detail = served ? TillDetail : 1;
        if (!served)
        {
            behind.Clear();
            return;
        }
        Layer.TakeKeys();
        Layer.Step();
        RefineNext();
        if (!Camera.View.Alive) return;
        var head = Shop.Till.Counter.FirstPlace + Grown.FaceAt;
        Lighting.VeilStart = Vector3.Distance(Camera.View.Node.Position, head) + VeilBehindHead;
    }

    public override void End() => Lighting.Veil = 0;

    // Who is served is seen from close by, and soon who comes next; one at a time.
    void RefineNext()
    {
        if (Time.Real < nextLook) return;
        nextLook = Time.Real + LookEvery;
        var line = Shop.Till.Line.Shoppers;
        for (var i = 0; i < line.Count && i < 2; i++)
            if (line[i].Alive && (Outfit.Refine(line[i].Node) || Outfit.Refine(line[i].Companion))) return;
    }

    public void Enter() => Enter(Shop.Tills.ForPlayer(), fromShelf: false);

    public void Enter(Checkout? which, bool fromShelf)
    {
        if (!Shop.Day.Underway || !which.Alive) return;
        if (!fromShelf) shelfBeforeTill = null;
        if (Shop.Till.Alive) Shop.Till.Active = false;
        Shop.Till = which;
        if (FloorOf(which) != Shop.ViewFloor) Camera.GoToFloor(FloorOf(which), instant: true);
        Frame();
        Shop.Modes.Set(ShopMode.Till);
        which.Active = true;
        Layer.ShowStep(which.Payment.Step);
        Sounds.Click();
        if (Shop.Day.Prepping && !Shop.Guided) Hud.Toast(Tr.Get("Kasalar dükkân açılınca çalışır"));
    }

    public override void Leave(ShopMode next)
    {
        if (Shop.Till.Alive) Shop.Till.Active = false;
        Shop.Till = Shop.MainTill;
    }

    public int FloorOf(Checkout? till) => till.Alive ? ShopFloors.At(till.Node.Position.Y) : 0;

    // As the payment's step asks, else as the player likes it.
    void Frame()
    {
        var (position, rotation) = Shop.Till.Eye.StepPose ?? Shop.Till.Eye.Pose(Height);
        Camera.Focus(position, rotation, Shop.Till.Eye.OverDrawer ? TillEye.DrawerFov : TillEye.LensFov);
    }

    public void OnPayStep(PayStep step)
    {
        if (Shop.Mode != ShopMode.Till) return;
        TeachPayment(step);
        Layer.ShowStep(step);
        Frame();
    }

    // The height ---------------------------------------------------------------------------------------------------------

    public float Height
    {
        get
        {
            if (height >= 0) return height;
            var stored = Prefs.Get(HeightKey, UsualHeight);
            return height = float.IsNaN(stored) ? UsualHeight : Math.Clamp(stored, 0, 1);
        }
    }

    /// <summary>Whether the player takes a payment: its figures stay free of everything that can wait.</summary>
    public bool Paying => Shop.Mode == ShopMode.Till && Shop.Till is { Alive: true, Eye.StepPose: not null };

    /// <summary>Whether somebody stands before the player, or thanks them.</summary>
    public bool Attending => Shop.Mode == ShopMode.Till && Shop.Till is { Alive: true, Thanks.Shopper.Alive: true };
    public override bool Speaks => Attending;

    // A drag up or down moves the view now.
    bool HeightFree => Shop.Mode == ShopMode.Till && Shop.Till is { Alive: true, Eye.StepPose: null } && !Hud.ModalOpen;

    // `share`: of the screen's height, upwards.
    void Rose(float share)
    {
        if (!HeightFree) return;
        var next = Math.Clamp(Height + share / FullHeightDrag, 0, 1);
        if (Maths.Near(next, height)) return;
        height = next;
        var (position, rotation) = Shop.Till.Eye.Pose(next);
        Camera.Reframe(position, rotation);
    }

    void SaveHeight()
    {
        if (height < 0) return;
        if (Prefs.Get(HeightHintKey, 0) == 0) Prefs.Set(HeightHintKey, 1);
        if (Maths.Near(height, Prefs.Get(HeightKey, UsualHeight))) return;
        Prefs.Set(HeightKey, height);
        Prefs.Save();
    }

    /// <summary>Tells once that one can look around from the till, to whoever stands there with nothing to do.</summary>
    public bool HintHeight()
    {
        if (State.Day < HeightHintDay || Prefs.Get(HeightHintKey, 0) != 0) return false;
        Prefs.Set(HeightHintKey, 1);
        Prefs.Save();
        Hud.Toast(Tr.Get("Boş bir yerden yukarı ya da aşağı sürükle, kasadan çevrene bak"));
        return true;
    }

    /// <summary>How well a cashier could stand there while the player works: 0 free, 1 crowded, 2 not at all.</summary>
    public int AsideCost(Checkout till, Vector3 spot)
    {
        var floor = FloorOf(till);
        var wall = floor == 0 ? -6.15f : -3.35f;
        if (spot.X < wall || spot.X > Grid.RoomEndOn(floor) - 0.25f || spot.Z is > -0.25f or < -6.25f) return 2;
        if (FloorBlocks.Blocked(spot, 0.25f)) return 2;
        var cost = till.Line.Near(spot, OwnLineGap) || Shop.QuickTill.Counter?.Line.Near(spot, OwnLineGap) == true ? 1 : 0;
        foreach (var other in Shop.Tills.All)
        {
            if (!other.Alive || other == till || FloorOf(other) != floor) continue;
            var counter = other.Counter.Bounds;
            var away = Vector3.Abs(spot - counter.Center) - counter.Size / 2;
            if (away.X < OtherTillGap && away.Z < OtherTillGap) return 2;
            if (Crowd.Flat(spot - other.Counter.CashierSpot).Length() < OtherCashierGap || other.Line.Near(spot, OwnLineGap)) cost = 1;
        }
        return cost;
    }
}
