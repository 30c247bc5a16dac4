namespace Pennyway;

/// A tap on somebody of the staff: who they are, what they do just now, and a break if they need one.
public sealed class StaffTap(MarketDirector shop) : Feature(shop)
{
    StaffBubble? bubble;

    StaffBubble Bubble => bubble ??= new(this);

    public override bool Tap(Vector2 at)
    {
        if (Shop.Mode != MarketMode.Roam || Hud.ModalOpen || Shop.Guided || !View.Alive) return false;
        if (Under(at) is not { } worker)
        {
            bubble?.Hide();
            return false;
        }
        if (!Bubble.JustClosed(worker.Data)) Bubble.Show(worker, Shop.Talk.Greet(worker));
        return true;
    }

    public override void Step() => bubble?.Step();

    /// The nearest one under the finger before whom nothing else stands.
    Worker? Under(Vector2 at)
    {
        if (Shop.Staffing.Crew is not { } crew || Shop.Stocking.Hands.IfAlive?.Covers(at) == true) return null;
        var ray = View.RayAt(at);
        var (found, nearest) = (default(Worker), float.MaxValue);
        foreach (var worker in crew.Workers)
            if (worker is { Alive: true, Inside: false } && ShopFloors.At(worker.Node.Position.Y) == Shop.ViewFloor && Customers.InSight(worker.Node, inShop: false) && worker.Meets(ray, out var away) && away < nearest) (found, nearest) = (worker, away);
        if (found == null || Rays.First(ray, nearest, out _, triggers: false)) return null;
        foreach (var shopper in Customers.Shoppers) if (shopper.Alive && shopper.Meets(ray, out var before) && before < nearest) return null;
        return found;
    }
}
