namespace Pennyway;

/// <summary>Answers a tap on somebody of the staff: who they are, what they do just now, and a break if they need one.</summary>
public sealed class StaffTap(ShopDirector shop) : Feature(shop)
{
    StaffBubble? bubble;

    StaffBubble Bubble => bubble ??= new(this);

    public override bool Tap(Vector2 at)
    {
        if (!Shop.Roaming || Shop.Guided || Shop.Joy.Celebrating || !View.Alive) return false;
        if (Under(at) is not { } worker)
        {
            bubble?.Hide();
            return Knock(at);
        }
        if (!Bubble.JustClosed(worker.Data)) Bubble.Show(worker, Shop.Talk.Greet(worker));
        return true;
    }

    // At the staff door: who can be hired, or from which level on.
    bool Knock(Vector2 at)
    {
        if (Shop.ViewFloor != 0 || !HitsDoor(View.RayAt(at))) return false;
        Sounds.Click();
        var first = StaffRoles.Offered.Min(StaffRoles.UnlockLevel);
        if (Progress.Level >= first) Shop.Hiring.Open();
        else
        {
            var middle = StaffDoor.Doorway + new Vector3(0, GroundFloor.StaffDoorHeight / 2, 0);
            var from = Tr.F("Ustalık {0} olunca ilk yardımcını tutarsın", first);
            if (!Hud.ShowHint(from, () => Shop.ScreenPoint(middle), HintSeconds, 0)) Hud.ToastNow(from);
        }
        return true;
    }

    const float HintSeconds = 4;
    const float SignAboveDoor = 0.34f;                                    // metres from the door to its sign's upper edge

    static bool HitsDoor(Ray ray)
    {
        var way = (ShopStyle.RoomLeft - ray.From.X) / ray.Along.X;
        if (!(way > 0)) return false;
        var hit = ray.From + way * ray.Along;
        if (hit.Y is < 0 or > GroundFloor.StaffDoorHeight + SignAboveDoor) return false;
        return MathF.Abs(hit.Z - StaffDoor.Doorway.Z) <= GroundFloor.StaffDoorWidth / 2 && !Rays.First(ray, way, out _, triggers: false);
    }

    public override void Step() => bubble?.Step();
    public override bool ClearView() => bubble?.Hide() == true;

    // The nearest one under the finger before whom nothing else stands.
    Worker? Under(Vector2 at)
    {
        if (Shop.Hiring.Crew is not { } crew || Shop.ShelfView.Hands.IfAlive?.Covers(at) == true) return null;
        var ray = View.RayAt(at);
        var (found, nearest) = (default(Worker), float.MaxValue);
        foreach (var worker in crew.Workers)
            if (worker is { Alive: true, Inside: false } && ShopFloors.At(worker.Node.Position.Y) == Shop.ViewFloor
                && People.Sight.Sees(worker.Node, inShop: false) && worker.Meets(ray, out var away) && away < nearest)
                (found, nearest) = (worker, away);
        if (found == null || Rays.First(ray, nearest, out _, triggers: false)) return null;
        foreach (var shopper in People.Shoppers)
            if (shopper.Alive && shopper.Meets(ray, out var before) && before < nearest) return null;
        return found;
    }
}
