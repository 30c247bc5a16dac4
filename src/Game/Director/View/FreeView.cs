namespace Pennyway;

/// <summary>A finger on the free view: what stands under it answers in a fixed order, and the bare floor calls the view there.</summary>
public sealed class FreeView(ShopDirector shop) : Feature(shop), IShopTouch
{
    const float TapReach = 40;                                            // metres
    const float TillSignSlack = 0.3f;                                     // metres behind a unit, where a till's sign still wins
    const float ShopSignSlack = 0.5f;                                     // metres, for the sign at the door
    const float SignThumb = 0.085f;                                       // of the screen's height
    const float SignPad = 0.008f;                                         // of the screen's height
    const float NameReach = 0.35f;                                        // metres behind a unit
    const float LeastMove = 0.35f;                                        // metres beside the view's own place
    const float BellThumb = 0.06f;                                        // share of the screen's height around the till's bell
    const float DoorHalfWidth = 0.75f;                                    // metres from its middle to the frame
    const float GlimmerDistance = 1.2f;                                   // metres before the eye
    const float TillFoot = 0.62f;                                         // of the screen's height: taps at the till below it mean nothing

    IShopTouch? pressed;                                                  // what kept the finger

    public override IEnumerable<Finding> Check() => Hud.Check();

    bool IShopTouch.Press(Vector2 at)
    {
        pressed = null;
        if (Shop.Mode != ShopMode.Roam || !View.Alive) return false;
        return (pressed = Shop.Features.Press(at)) != null;
    }

    void IShopTouch.Hold(Vector2 at) => pressed?.Hold(at);
    void IShopTouch.Release(Vector2 at) => pressed?.Release(at);

    void IShopTouch.Tap(Vector2 at)
    {
        if (!View.Alive) return;
        var ray = View.RayAt(at);
        if (TapHands(at) || TapPile(ray)) return;

        var unit = NearestUnit(ray, out var nearest);
        var toTill = Shop.ViewFloor == 0 && Meets(Shop.MainTill.IfAlive?.Counter.Hit, ray, ref nearest);
        if (TapNameSign(at, nearest) || TapExtraTill(ray, nearest)) return;
        if (SignHit(ray, nearest + ShopSignSlack))
        {
            Shop.Day.Button();
            return;
        }
        if (Calling(ray, nearest) is { } till)
        {
            Shop.TillView.Enter(till, fromShelf: false);
            return;
        }
        if (Shop.Talk.Begin(ray, nearest, toTill)) return;
        if (toTill) Shop.TillView.Enter(Shop.MainTill, fromShelf: false);
        else if (unit.Alive) Shop.ShelfView.EnterShelf(unit);
        else
        {
            if (!TapDoor(ray)) Glimmer(ray);
            TapToMove(ray);
        }
    }

    // Answers a touch on a door; nobody is sent out.
    bool TapDoor(Ray ray)
    {
        if (Shop.ViewFloor != 0 || ray.Along.Z <= 0) return false;
        var at = ray.From - ray.Along * (ray.From.Z / ray.Along.Z);       // on the front wall
        if (at.Y < 0 || at.Y > ShopEntrance.Height) return false;
        if (MathF.Abs(at.X - ShopDoor.DoorX) < DoorHalfWidth)
        {
            Shop.Sign?.Push(ShopEntrance.SignSwingSpeed);
            Sounds.Tap();
            return true;
        }
        if (ShopEntrance.Nearest(at.X) is not { } door || MathF.Abs(at.X - door.X) > ShopEntrance.HalfWidth) return false;
        door.Rattle();
        return true;
    }

    // Where nothing else answers a finger, it leaves a little light.
    void Glimmer(Ray ray)
    {
        Sounds.Tap();
        WorldFx.Twinkle(ray.From + Vector3.Normalize(ray.Along) * GlimmerDistance, WorldFx.Cream, 2, 0.3f);
    }

    // The till at which somebody under the finger waits for the player's hands.
    Checkout? Calling(Ray ray, float before)
    {
        foreach (var till in Shop.Tills.All)
            if (till is { Alive: true, AutoServe: false, Serving: { Alive: true } shopper } && Shop.TillView.FloorOf(till) == Shop.ViewFloor
                && shopper.Meets(ray, out var away) && away < before && !Shop.Talk.StandsBefore(ray, away)) return till;
        return null;
    }

    bool TapHands(Vector2 at)
    {
        if (Shop.ShelfView.Hands.IfAlive?.Covers(at) != true) return false;
        Shop.ShelfView.PutBoxBack();
        return true;
    }

    // Answers a tap on the pile: a box comes into the hands, and the room tag leads down, unless the door's sign hangs before it.
    bool TapPile(Ray ray)
    {
        if (Shop.Storeroom.PileOn(Shop.ViewFloor) is not { } stock) return false;
        if (stock.TagHit(ray) && !SignHit(ray, TapReach) && Shop.Cellar.Enter()) return true;
        var index = stock.BoxAt(ray, out _);
        var product = index >= 0 && index < State.Pile.Count ? Catalog.Product(State.Pile[index].product) : null;
        if (product == null || !Shop.ShelfView.TakeBox(product, index)) return TapHatch(stock, ray);
        Shop.Modes.Touches.IfAlive?.Settle();                             // the next box lies under the finger now
        return true;
    }

    // People walk over its front leaf, and what stands in the middle of the floor can hide it: then those are meant.
    bool TapHatch(StockPile stock, Ray ray)
    {
        if (!stock.HatchHit(ray, out var away) || Shop.Talk.StandsBefore(ray, away)) return false;
        NearestUnit(ray, out var nearest);
        return away < nearest && Shop.Cellar.Enter();
    }

    public Unit? NearestUnit(Ray ray, out float nearest)
    {
        Unit? found = null;
        nearest = float.MaxValue;
        foreach (var unit in Grid.Shelves) if (unit.Floor == Shop.ViewFloor && Meets(unit.Hit, ray, ref nearest)) found = unit;
        return found;
    }

    // Whether the ray meets the box, and nothing nearer.
    static bool Meets(BoxCollider? box, Ray ray, ref float nearest)
    {
        if (box is not { Alive: true, Enabled: true } || !box.Hit(ray, TapReach, out var hit) || hit.Distance >= nearest) return false;
        nearest = hit.Distance;
        return true;
    }

    // The door's sign, which opens the shop in the morning.
    bool SignHit(Ray ray, float before) =>
        Shop.Day.Prepping && Shop.ViewFloor == 0 && Shop.Sign.Alive && Meets(Shop.Sign.Hit, ray, ref before);

    // The sign of a unit or the plate of a till opens the card that names it.
    // Signs are small: a near miss counts where no other lies closer.
    bool TapNameSign(Vector2 at, float nearest)
    {
        if (!Shop.Roaming || !Shop.Signs.NamesOpen) return false;
        var view = new TapView(View);
        var (found, best, least) = (default(Unit), NameTap.Off, float.MaxValue);
        foreach (var unit in Grid.Units)
        {
            if (unit.Floor != Shop.ViewFloor || unit.IsTill) continue;
            var touch = unit.Sign.MeetFinger(view, at, SignThumb, SignPad, out var distance);
            if (touch > best || touch == best && touch != NameTap.Off && distance < least) (found, best, least) = (unit, touch, distance);
        }
        Checkout? till = null;
        foreach (var other in Shop.Tills.All)
        {
            if (!other.Alive || Shop.TillView.FloorOf(other) != Shop.ViewFloor || Shop.TillNames.PlateOf(other) is not { } plate) continue;
            var touch = plate.Touch(view, at, SignThumb, SignPad, out var distance);
            if (touch > best || touch == best && touch != NameTap.Off && distance < least) (till, best, least) = (other, touch, distance);
        }
        var ray = View.RayAt(at);
        if (best == NameTap.Off || least > nearest + NameReach) return false;
        if (Shop.Talk.StandsBefore(ray, least) || SignHit(ray, least + ShopSignSlack)) return false;
        if (till.Alive)
        {
            Shop.TillNames.Open(till);
            return true;
        }
        found!.Sign.Pop();
        Shop.Signs.OpenName(found, null);
        return true;
    }

    bool TapExtraTill(Ray ray, float nearest)
    {
        Unit? sign = null, body = null;
        foreach (var unit in Grid.Tills)
        {
            if (unit.Floor != Shop.ViewFloor || !unit.Till.Alive) continue;
            var toSign = nearest + TillSignSlack;
            if (Meets(unit.Counter?.Sign.IfAlive?.Hit, ray, ref toSign)) (sign, body, nearest) = (unit, null, toSign);
            else if (Meets(unit.Hit, ray, ref nearest)) (sign, body) = (null, unit);
        }
        if (sign.Alive) Shop.Tills.Toggle(sign);
        else if (!body.Alive) return false;
        else if (Shop.Day.Underway) Shop.TillView.Enter(body.Till, fromShelf: false);
        else Refuse(Tr.Get("Kasalar dükkân açılınca çalışır"));
        return true;
    }

    void TapToMove(Ray ray)
    {
        if (Shop.Mode is not (ShopMode.Idle or ShopMode.Roam) || Hud.ModalOpen || Shop.Guided || Camera.InFocus || Camera.Busy) return;
        if (PointedX(ray) is { } x && MathF.Abs(x - Camera.X) >= LeastMove) Camera.MoveTo(x);
    }

    // Where the finger points at the floor, or else at the back wall.
    float? PointedX(Ray ray)
    {
        if (ray.Along.Y < -0.01f)
        {
            var point = ray.From + ray.Along * ((ShopFloors.Base(Shop.ViewFloor) - ray.From.Y) / ray.Along.Y);
            if (point.Z <= 0) return point.X;
        }
        return ray.Along.Z > 0.01f ? ray.From.X - ray.Along.X * ray.From.Z / ray.Along.Z : null;
    }

    // At the till --------------------------------------------------------------------------------------------------------

    /// <summary>Answers a tap at the till that hit nothing a sale needs: the till's little board, its bell, or the way out.</summary>
    public void TillTappedNothing(Vector2 at)
    {
        if (Shop.Mode != ShopMode.Till) return;
        Shop.Till.Thanks.Hurry();
        if (TapOwnSign(at) || RingBell(at)) return;
        Glimmer(View.RayAt(at));
        if (at.Y < TillFoot * Screen.Height) return;
        if (!Shop.Till.Serving.Alive && Shop.Till is { Line.Count: 0, Payment.Step: PayStep.None }) Shop.Modes.Leave();
    }

    // Rings the till's bell: people there are pleased, and the cat looks up.
    bool RingBell(Vector2 at)
    {
        if (Shop.Till.Counter.Bell is not { Alive: true, Position: var bell } || Shop.ScreenPoint(bell) is not { } seen) return false;
        if (Vector2.Distance(seen, at) > BellThumb * Screen.Height) return false;
        Sounds.Ding();
        Shop.Haptics?.Play(HapticType.Light);
        WorldFx.Twinkle(bell + new Vector3(0, 0.08f, 0), WorldFx.Gold, 3, 0.6f);
        CounterPhone.ShowRing(Shop.Node, Shop.Catalog, bell);
        Shop.Cat?.Notice(bell, 1.6f);
        if (Shop.Till.Serving is { Alive: true } served) served.Head.Smile(1.2f);
        return true;
    }

    bool TapOwnSign(Vector2 at)
    {
        var reach = TapReach;
        if (Shop.Tills.UnitOf(Shop.Till) is not { } unit) return false;
        if (!Meets(unit.Counter?.Sign.IfAlive?.Hit, View.RayAt(at), ref reach)) return false;
        Shop.Tills.Toggle(unit);
        return true;
    }
}
