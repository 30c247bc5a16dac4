namespace Pennyway;

/// <summary>Catches the shop in states from which touch finds no way out, and leads it back.</summary>
public sealed partial class SafetyNet(ShopDirector shop) : Feature(shop)
{
    const float NetSeconds = 1.5f;                                        // seconds that a bad state must last before it is mended

    float flowIdleSince = -1, strandedSince = -1;
    bool flowWarned;

    public void Tick(bool inMenu)
    {
        if (Rescue(inMenu)) return;
        if (!IsStuck(inMenu))
        {
            flowIdleSince = -1;
            return;
        }
        if (flowIdleSince < 0) flowIdleSince = Time.Real;
        if (Time.Real - flowIdleSince < NetSeconds) return;

        flowIdleSince = -1;
        if (!flowWarned) Device.Log($"[Flow] recovered from Idle ({(Shop.Day.Underway ? "the roam view given back" : "the day started here")}) · {Shop.FlowState()}");
        flowWarned = true;
        if (Shop.Day.Underway) Shop.Modes.Set(ShopMode.Roam);
        else Shop.Day.Begin(null);
    }

    // Out of a play by hand without its close-up, and out of a flat that isn't shown.
    bool Rescue(bool inMenu)
    {
        if (inMenu || !IsStranded())
        {
            strandedSince = -1;
            return false;
        }
        if (strandedSince < 0) strandedSince = Time.Real;
        if (Time.Real - strandedSince < NetSeconds) return false;
        strandedSince = -1;
        Device.Log($"[Flow] recovered from a stranded {Shop.Mode} view · {Shop.FlowState()}");
        Shop.Modes.LeaveUnasked();
        return true;
    }

    bool IsStranded() => Shop.Mode switch
    {
        ShopMode.Routine => !Camera.InFocus && !Camera.Busy || !Shop.Day.Underway,
        ShopMode.Home => !Shop.Home.Stage.Showing || !Shop.Day.Underway,
        _ => false,
    };

    // A day is under way, or a level waits for its morning, but the player sees neither shop nor card.
    bool IsStuck(bool inMenu)
    {
        if (inMenu || Shop.Mode != ShopMode.Idle || Flow is { State: not GameState.Playing }) return false;
        if (Shop.Day.Over || Shop.Book.Due || nightWaiting || Shop.Naming.Greeting) return false;
        var levelWaiting = !Shop.Day.Underway && Flow is { State: GameState.Playing } && DayLevel.Current.Alive;
        var card = Hud.ModalOpen || Shop.UI?.IsAnyPopupOpen == true;
        return (Shop.Day.Underway || levelWaiting) && !card && !Camera.Busy && !Camera.FloorMoving;
    }

    public override void Start() => Flow = Shop.Optional<GameFlow>();
}
