using System.Globalization;

namespace Pennyway;

/// Catches the shop in states from which touch finds no way out, and leads it back.
partial class MarketDirector
{
    const float NetSeconds = 1.5f;                                        // a bad state must last so long

    float flowIdleSince = -1;
    bool flowWarned;

    partial void TickFlowNet(bool inMenu)
    {
        if (!IsStuck(inMenu))
        {
            flowIdleSince = -1;
            return;
        }
        if (flowIdleSince < 0) flowIdleSince = Time.Real;
        if (Time.Real - flowIdleSince < NetSeconds) return;

        flowIdleSince = -1;
        if (!flowWarned) Device.Log($"[Flow] recovered from Idle ({(open ? "the roam view given back" : "the day started here")}) · {FlowState()}");
        flowWarned = true;
        if (open) SetMode(MarketMode.Roam);
        else OnDayStarted(null);
    }

    /// A day is under way, or a level waits for its morning, but the player sees neither shop nor card.
    bool IsStuck(bool inMenu)
    {
        if (inMenu || mode != MarketMode.Idle || dayOver || reporting || nightWaiting || Naming.Greeting || flow is { State: not GameState.Playing }) return false;
        var levelWaiting = !open && flow is { State: GameState.Playing } && MarketLevel.Current.Alive;
        return (open || levelWaiting) && !Hud.ModalOpen && UI?.IsAnyPopupOpen != true && !Camera.Busy && !Camera.FloorMoving;
    }

    /// Everything that decides what the player sees, for the log.
    public string FlowState() => string.Create(CultureInfo.InvariantCulture,
        $"mode {mode} · day {State.Day} · open {open} · prepping {prepping} · closing {closing} · afterHours {afterHours} · dayOver {dayOver} · reporting {reporting} · pausedInMenu {pausedInMenu} · wasInMenu {wasInMenu} · menu {InMenu} · modal {Hud.ModalOpen} · autoCard {autoCard} · popup {UI?.IsAnyPopupOpen} · hud {Hud.Root.Active} · flow {flow?.State} busy {flow?.IsBusy} · night waiting {nightWaiting} · level ups {levelUps.Count} · tutorial {Guided} · greeting {Naming.Greeting} · camera busy {Camera.Busy} · time scale {Time.Scale:0.##} · level {MarketLevel.Current.Alive} · for {Time.Real - modeSince:0.0} s · before: {(modeTrail.Count > 0 ? string.Join(" | ", modeTrail) : "none")}");
}
