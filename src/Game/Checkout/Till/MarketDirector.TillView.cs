/*
 * Puts the player behind a till and aims the camera there. EnterTill sets Till, goes to its floor,
 * aims the view and then switches the mode; from then on OnPayStep aims again at each payment
 * step. The step's own pose comes first, and without one the view uses the height that the player
 * dragged, from 0 to 1, kept in tillHeight and stored by SaveTillHeight. AsideCost is separate: it
 * rates where a cashier could stand meanwhile.
 */
namespace Pennyway;

/// The player behind a counter: the close-up, its height, and the looks into the drawer and at the card reader.
partial class MarketDirector
{
    const string TillHeightKey = "till_view_height", TillHeightHintKey = "till_view_hint";
    const float TillHeightDefault = 0.4f, TillHeightDrag = 0.3f;          // of the screen's height, for the whole way
    const float OwnTillRoom = 0.5f, OtherTillRoom = 0.25f, OtherClerkRoom = 0.7f;

    /// <summary>
    /// Below 0 means not yet read from Prefs; TillHeight fills it on first use.
    /// </summary>
    float tillHeight = -1;
    Fixture? shelfBeforeTill;

    public Fixture? ShelfToReturnTo
    {
        // A shelf that has gone or been hidden since then reads as null.
        get => shelfBeforeTill is { Alive: true, Node.ActiveInTree: true } unit ? unit : null;
        set => shelfBeforeTill = value;
    }

    public void EnterTill() => EnterTill(TillForPlayer(), fromShelf: false);

    public void EnterTill(Checkout? which, bool fromShelf)
    {
        if (!open || !which.Alive) return;
        if (!fromShelf) shelfBeforeTill = null;
        // Going from one till straight to another, the old one must be switched off before Till is
        // overwritten.
        if (mode == MarketMode.Till && Till != which) Till.Active = false;
        Till = which;
        if (FloorOfTill(which) != ViewFloor) Camera.GoToFloor(FloorOfTill(which), instant: true);
        TillView();
        SetMode(MarketMode.Till);
        which.Active = true;
        Sounds.Click();
        HintTillHeight();
    }

    public int FloorOfTill(Checkout? till) => till.Alive ? ShopFloors.At(till.Node.Position.Y) : 0;

    /// As the payment's step asks, else as the player likes it.
    void TillView()
    {
        var (position, rotation) = Till.StepPose ?? Till.ViewPose(TillHeight);
        // The pattern groups as "Swipe or Keypad", so both steps count only at the main till.
        if (Cat.Alive) Cat.Duck(Till == MainTill && Till.PayStep is PayStep.Swipe or PayStep.Keypad);
        Camera.Focus(position, rotation, Checkout.LensFov);
    }

    void OnPayStep(PayStep step)
    {
        if (mode != MarketMode.Till) return;
        TeachPayment(step);
        Hud.ShowStep(step);
        TillView();
    }

    // The height ---------------------------------------------------------------------------------------------------------

    public float TillHeight
    {
        get
        {
            if (tillHeight >= 0) return tillHeight;
            var stored = Prefs.Get(TillHeightKey, TillHeightDefault);
            // Clamp lets NaN through, so a stored NaN is replaced by the default first.
            return tillHeight = float.IsNaN(stored) ? TillHeightDefault : Math.Clamp(stored, 0, 1);
        }
    }

    /// A drag up or down moves the view now.
    public bool TillHeightFree => mode == MarketMode.Till && Till is { Alive: true, StepPose: null } && !Hud.ModalOpen;

    /// `share`: of the screen's height, upwards.
    public void OnTillRose(float share)
    {
        if (!TillHeightFree) return;
        // Dragging over 0.3 of the screen's height covers the whole way: a share of 0.15 adds 0.5.
        var next = Math.Clamp(TillHeight + share / TillHeightDrag, 0, 1);
        // Reading TillHeight above has filled tillHeight, so this compares real heights; at either
        // end the clamp makes them equal and the camera rests.
        if (Maths.Near(next, tillHeight)) return;
        tillHeight = next;
        var (position, rotation) = Till.ViewPose(next);
        Camera.Reframe(position, rotation);
    }

    public void SaveTillHeight()
    {
        if (tillHeight < 0) return;
        if (Prefs.Get(TillHeightHintKey, 0) == 0) Prefs.Set(TillHeightHintKey, 1);
        if (Maths.Near(tillHeight, Prefs.Get(TillHeightKey, TillHeightDefault))) return;
        Prefs.Set(TillHeightKey, tillHeight);
        Prefs.Save();
    }

    void HintTillHeight()
    {
        if (State.Day < 2 || Guided || Prefs.Get(TillHeightHintKey, 0) != 0) return;
        Prefs.Set(TillHeightHintKey, 1);
        Prefs.Save();
        Hud.Toast(Tr.Get("Kasa bakışı: boş yerde yukarı ya da aşağı sürükle"));
    }

    /// How well a cashier could stand there while the player works: 0 free, 1 crowded, 2 not at all.
    int AsideCost(Checkout till, Vector3 spot)
    {
        var floor = FloorOfTill(till);
        if (spot.X < (floor == 0 ? -6.15f : -3.35f) || spot.X > Grid.RoomEndOn(floor) - 0.25f || spot.Z is > -0.25f or < -6.25f || FloorBlocks.Blocked(spot, 0.25f)) return 2;
        var cost = till.NearLine(spot, OwnTillRoom) ? 1 : 0;
        foreach (var other in tills)
        {
            if (!other.Alive || other == till || FloorOfTill(other) != floor) continue;
            var counter = other.CounterBounds;
            // Distance from the counter's sides on each axis, negative within them. With a counter
            // 2 wide, a spot 1.2 from its centre is 0.2 away; if Z is as close, the spot is ruled
            // out.
            var away = Vector3.Abs(spot - counter.Center) - counter.Size / 2;
            if (away.X < OtherTillRoom && away.Z < OtherTillRoom) return 2;
            // Crowding isn't added up. The loop goes on, as a later counter can still rule the
            // spot out.
            if (Crowd.Flat(spot - other.ClerkSpot).Length() < OtherClerkRoom || other.NearLine(spot, OwnTillRoom)) cost = 1;
        }
        return cost;
    }
}
