using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The hands that help a player who stopped at a shelf or a till.</summary>
public sealed class IdleHands(ShopDirector shop) : HudPart(shop)
{
    IdleHand? shelfHand, tillHand;

    /// <summary>Brings the helping hand at the till at once.</summary>
    public void HelpAtTill() => tillHand?.ShowNow();

    /// <summary>Sets how long the hand lets somebody think at the till, in seconds.</summary>
    public void WaitAtTill(float seconds)
    {
        if (tillHand != null) tillHand.Delay = seconds;
    }

    public void TickShelfHand()
    {
        if (Shop.Mode != ShopMode.Shelf || Shop.ShelfView.Fingers is not { } stocking)
        {
            shelfHand?.Hide();
            return;
        }
        Shop.ShelfView.Layer.Hint.Node.Parent!.Active = Hud.Toasts.ShownLine == null && (stocking.HintWanted || stocking.TakingBack);
        shelfHand ??= new(Hud.Root, "ShelfHand");
        if (!stocking.Unit.Alive || !MayGuide() || Shop.Camera is not { Alive: true, Busy: false } || Hud.Coaching)
        {
            shelfHand.Reset();
            return;
        }
        bool holding = stocking.Selected != null;
        var task = holding ? "stock" : "open";
        if (!shelfHand.Ready(stocking.TakingBack ? null : task)) return;
        if (holding && stocking.WantedAt is { } wanted) shelfHand.Drag(wanted, wanted);
        else shelfHand.Point(stocking.FirstBoxAt);                        // also while no place is left for what is in hand
    }

    public void TickTillHand()
    {
        if (!Shop.Alive) return;
        tillHand ??= new(Hud.Root, "TillHand");
        if (Shop.Mode != ShopMode.Till || !MayGuide() || Shop.Till is not { Alive: true, AutoServe: false } serving)
        {
            tillHand.Reset();
            return;
        }
        if (!tillHand.Ready(TillTask(serving))) return;
        if (serving.Payment.Step == PayStep.Swipe)
            tillHand.Drag(Hud.OnScreen(serving.Payment.HeldOut), Hud.OnScreen(serving.Reader.SwipeEndPoint));
        else if (serving.Payment.Step == PayStep.Keypad)
            tillHand.Point(NextKey(serving) is { } key ? HandMotion.CornerOf(ScreenRect(key)) : null, HandSide.Corner);
        else
            tillHand.Point(TillTarget(serving));
    }

    // Whether the hands may help: no card is open, and neither the first day's guide nor its hand is at work.
    bool MayGuide() => !Hud.ModalOpen && Shop.Guide.FirstDay is not { Active: true } && !Hud.Hand.Shows;

    static string? TillTask(Checkout serving) => serving.Payment.Step switch
    {
        PayStep.Offer => "offer",
        PayStep.Change => "change",
        PayStep.Swipe => "swipe",
        PayStep.Keypad => "keypad",
        _ => serving.Serving.Alive && serving.Belt.First.Alive ? "scan" : null,
    };

    Vector2? TillTarget(Checkout serving) => serving.Payment.Step switch
    {
        PayStep.Offer => Hud.OnScreen(serving.Payment.HeldOut),
        PayStep.Change when serving.Cash.Due < serving.Cash.Tray => Hud.OnScreen(serving.Cash.DishAt),
        PayStep.Change when serving.Cash.Due == serving.Cash.Tray => ShownMiddle(Shop.TillView.Layer.GiveButton),
        PayStep.Change => Hud.OnScreen(serving.Cash.NextCoinAt),
        _ => Hud.OnScreen(Shop.Sales.NextToScan()),
    };

    RectNode? NextKey(Checkout serving)
    {
        var key = FirstDayGuide.NextKey(serving.Sale.Total, serving.Reader.Typed);
        return Shop.TillView.Layer.Keypad.IfAlive?.Child(key) as RectNode;
    }
}
