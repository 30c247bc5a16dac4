/*
 * Decides each tick whether an idle hand should help at the shelf or the till, and where it
 * points. Both ticks first rule out moments when help would disturb, then pass the name of the
 * present task to the hand's Ready and draw only if that agrees. The till's task and target both
 * follow from the payment step, so TillTask and TillTarget have to be changed together. Targets in
 * the shop become screen points through OnScreen.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The hands that help a player who stopped at a shelf or a till.
partial class MarketHud
{
    IdleHand? shelfHand, tillHand;

    void TickShelfHand()
    {
        if (!shelf.Active || !director.Alive || director.Stocking.Shelf is not { } stocking)
        {
            shelfHand?.Hide();
            return;
        }
        // Comes before the checks below, so the hint line is kept up to date even while the hand
        // itself is held back.
        Turn(director.Stocking.Layer.Hint.Node.Parent!, stocking.HintWanted || stocking.TakingBack);
        shelfHand ??= new(root, "ShelfHand");
        if (mode != MarketMode.Shelf || !stocking.Fixture.Alive || !MayGuide() || director.Camera is not { Alive: true, Busy: false } || coach is { Alive: true, Active: true })
        {
            shelfHand.Reset();
            return;
        }
        bool holding = stocking.Selected != null;
        if (!shelfHand.Ready(stocking.TakingBack ? null : holding ? "stock" : "open")) return;
        if (!holding) shelfHand.Point(stocking.FirstCartonAt);
        else if (stocking.WantedAt is { } wanted) shelfHand.Drag(wanted, wanted);
        else shelfHand.Hide();
    }

    void TickTillHand()
    {
        if (!director.Alive) return;
        tillHand ??= new(root, "TillHand");
        if (mode != MarketMode.Till || !MayGuide() || director.Till is not { Alive: true, AutoServe: false } serving)
        {
            tillHand.Reset();
            return;
        }
        if (!tillHand.Ready(TillTask(serving))) return;
        if (serving.PayStep == PayStep.Swipe) tillHand.Drag(OnScreen(serving.HeldOut), OnScreen(serving.SwipeEndPoint));
        else tillHand.Point(TillTarget(serving));
    }

    /// No card is open, and neither the first day's guide nor its hand is at work.
    bool MayGuide() => !ModalOpen && director.Guide.Tutorial is not { Active: true } && hand is not { Alive: true, Active: true };

    /// <summary>
    /// With no payment step under way there is a task only if both a customer and a first item on
    /// the belt exist.
    /// </summary>
    static string? TillTask(Checkout serving) => serving.PayStep switch
    {
        PayStep.Offer => "offer",
        PayStep.Change => "change",
        PayStep.Swipe => "swipe",
        PayStep.Keypad => "keypad",
        _ => serving.Serving.Alive && serving.FirstOnBelt.Alive ? "scan" : null,
    };

    /// <summary>
    /// The order of the change cases matters. With 3 due and 5 on the tray it points at the dish,
    /// with 5 and 5 at the give button, and with 5 due and 3 laid out at the next coin.
    /// </summary>
    Vector2? TillTarget(Checkout serving) => serving.PayStep switch
    {
        PayStep.Offer => OnScreen(serving.HeldOut),
        PayStep.Change when serving.ChangeDue < serving.Tray => OnScreen(serving.DishAt),
        PayStep.Change when serving.ChangeDue == serving.Tray => ShownMiddle(giveButton),
        PayStep.Change => OnScreen(serving.NextCoinAt),
        PayStep.Keypad => ShownMiddle(NextKey(serving)),
        _ => OnScreen(director.Sales.NextToScan()),
    };

    /// <summary>
    /// Null when the keypad is gone or has no such child, so the result of MarketTutorial.NextKey
    /// must match the way the keypad's children are looked up.
    /// </summary>
    RectNode? NextKey(Checkout serving) => keypad.IfAlive?.Child(MarketTutorial.NextKey(serving.Total, serving.Typed)) as RectNode;

    Vector2? OnScreen(Node? thing) => thing.Alive ? OnScreen(thing.Position) : null;

    /// Null: behind the camera.
    Vector2? OnScreen(Vector3? place)
    {
        if (place is not { } world || !director.Camera.Alive || !director.View.Alive) return null;
        var at = director.View.ToScreen(world);
        // A point behind the camera still yields X and Y, but they would send the hand to a false
        // spot.
        return at.Z > 0 ? new(at.X, at.Y) : null;
    }
}
