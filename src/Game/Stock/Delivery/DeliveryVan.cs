namespace Pennyway;

/// <summary>The wholesaler's van drives up, unloads into the shop and drives off.
/// Nothing it does can lose the goods: it lands them exactly once.</summary>
public static partial class DeliveryVan
{
    public const float DriveInSeconds = 2.6f;

    const float ArrivalX = -16;                                           // metres along the shop's front
    const float StopX = -5.6f;                                            // before the crossing, and out of the door's view
    const float GoneX = 24;                                               // metres
    const float LaneZ = 3.2f;                                             // metres from the front
    const float RoadY = StreetLife.RoadTop;                               // metres
    const int MostThrown = 8;
    const float LandWithin = 15;                                          // seconds for the boxes
    const float LeaveWithin = 10;                                         // seconds for the courier's way back
    const float LongestPark = 240;                                        // seconds at the kerb in the morning
    const float LetPassSeconds = 12;                                      // seconds for a rider who wants to pass

    /// <summary>The van, while it is on the road.</summary>
    public static Node? Current { get; private set; }

    /// <summary>Whether the van comes or goes at this moment.</summary>
    public static bool Drives => Current is { Alive: true } van && MathF.Abs(van.Position.X - StopX) > 0.02f;

    static readonly Vector3 backDoor = new(-1.3f, 0.7f, -0.2f);

    public static IEnumerator Run(ShopDirector shop, Vector3 pile, int boxes, Action delivered, bool park)
    {
        var van = Current = Build(shop.Catalog, shop.Node);
        var body = van.Child("Body")!;
        van.Position = new(ArrivalX, RoadY, LaneZ);
        Bob(body);
        yield return van.MoveTo(new(StopX, 0, 0), DriveInSeconds, Axis.X).Ease(Ease.OutCubic);
        Stop(shop, van, body);
        yield return Wait.Seconds(0.51f);

        var landed = false;
        if (SpawnCourier(shop, van, pile, boxes, Land) is { } courier)
        {
            for (var since = Time.Now; !landed && Time.Now < since + LandWithin;) yield return null;
            Land();
            for (var since = Time.Now; courier is { Alive: true, Gone: false } && Time.Now < since + LeaveWithin;) yield return null;
            if (courier.Alive) courier.Node.Destroy();
        }
        else
        {
            for (var i = 0; i < Math.Clamp(boxes, 1, MostThrown); i++)
            {
                Throw(shop, van, pile);
                yield return Wait.Seconds(0.14f);
            }
            yield return Wait.Seconds(0.75f);
            Land();
            yield return Wait.Seconds(0.3f);
        }
        yield return Wait.Seconds(0.3f);
        yield return Leave(shop, van, body, park);

        void Land()
        {
            if (landed) return;
            landed = true;
            try { delivered(); }
            catch (Exception fault) { Device.Log("[Stock] The landing of the van's boxes failed; the van goes on.", fault); }
        }
    }

    static void Stop(ShopDirector shop, Node van, Node body)
    {
        body.StopTweens();
        body.MoveTo(default, 0.1f, Axis.Y);
        body.PunchTurn(new(0, 0, -2.5f), 0.4f, 4, 0.6f);
        shop.Sounds.Street.Horn();
        shop.Haptics?.Play(HapticType.Medium);
        WorldFx.Exhaust(van.Position + new Vector3(-1.45f, 0.15f, -0.3f), -Vector3.UnitX, 1.6f);
        WorldFx.DustShine(van.Position + new Vector3(-1.25f, 0.45f, -0.45f), 0.7f, 0.4f, shine: false, 1.2f);
    }

    // Lets the van bob on its springs, until its tweens are stopped.
    static void Bob(Node body) => body.MoveTo(new(0, 0.025f, 0), 0.18f, Axis.Y).Ease(Ease.InOutSine).Loop(yoyo: true);

    // The courier; null when nobody can come, and the van throws the boxes in itself.
    static Courier? SpawnCourier(ShopDirector shop, Node van, Vector3 pile, int boxes, Action landed)
    {
        Courier? courier = null;
        try
        {
            courier = Courier.Create(shop.People, shop.Catalog, van.Position with { X = van.Position.X + 1.4f, Y = 0, Z = 2.45f });
            courier?.Deliver(shop.People.Layout, pile, boxes, shop.Catalog, shop.Sounds, landed);
            return courier;
        }
        catch (Exception fault)
        {
            Device.Log("[Stock] The courier could not set out; the van unloads by itself.", fault);
            if (courier.Alive) courier.Node.Destroy();
            return null;
        }
    }

    static void Throw(ShopDirector shop, Node van, Vector3 pile)
    {
        var box = GoodsBox.Stand("DeliveredBox", shop.Node, shop.Catalog);
        box.Position = van.Position + backDoor;
        var flight = new Sequence();
        flight.Append(box.JumpTo(new(ShopDoor.DoorX, 0.4f, 0.3f), 0.9f, 1, 0.45f).Ease(Ease.Linear));
        flight.Join(box.TurnBy(new(0, 200, 0), 0.45f));
        flight.Append(box.JumpTo(pile + new Vector3(0, 0.6f, 0), 0.5f, 1, 0.35f).Ease(Ease.Linear));
        flight.Join(box.ScaleTo(0.6f, 0.35f));
        flight.With(box).OnDone(box.Destroy);
        shop.Sounds.Pickup();
    }

    // A morning van waits with its hazards on until the shop opens.
    static IEnumerator Leave(ShopDirector shop, Node van, Node body, bool park)
    {
        var hazards = Hazards(body, shop.Catalog);
        for (var since = Time.Now; park && shop.Day.Prepping && !shop.Deliveries.VanOnWay && Time.Now < since + LongestPark;)
        {
            hazards.Active = Time.Now - MathF.Floor(Time.Now) < 0.5f;
            yield return null;
        }
        hazards.Active = false;
        shop.Sounds.Street.Toot();
        yield return Wait.Seconds(0.3f);
        for (var since = Time.Now; shop.Phone.RiderRolls && Time.Now < since + LetPassSeconds;) yield return null;
        Bob(body);
        yield return van.MoveTo(new(GoneX, 0, 0), 3.2f, Axis.X).Ease(Ease.InCubic);
        van.Destroy();
    }
}
