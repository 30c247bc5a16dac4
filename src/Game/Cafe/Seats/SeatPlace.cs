namespace Pennyway;

/// <summary>One place at a café table: where its guest steps in, sits, and has plate and cup.</summary>
public sealed class SeatPlace(CafeTable table, int index)
{
    /// <summary>Seconds that goods take from the basket to the plate: a hand keeps up.</summary>
    public const float ServeSeconds = 0.6f;
    const float ArcHeight = 0.12f;                                        // metres: under the shoulder, over the table's edge
    /// <summary>Metres behind the unit at which somebody can stand.</summary>
    public const float StandsBehind = Unit.FreeBehind + Walker.Radius + WayThrough.Slack;
    const float PastBasket = 0.35f;                                       // metres that one goes on before it is put down: it stays behind
    const float FlySeconds = 0.42f;
    /// <summary>Seconds in which a hand has put one guest's dishes into the tub.</summary>
    public const float TakenIn = 0.8f;
    const float CupHeight = 0.135f;                                       // metres
    const float CakeWidth = 0.15f;                                        // metres
    const float ElbowsApart = 1;                                          // metres between two seats whose guests meet over the table
    const float MostEnlarged = 1.6f;                                      // times its size on the shelf

    static readonly Vector3 plateTop = new(0, 0.012f, 0);

    Node? setting, plate, mess;
    Sequence? going;                                                      // the last guest's dishes

    CafeSpot Spot => table.Layout.Spots[index];
    public CafeTable Table => table;
    public SeatState State { get; private set; }
    public Shopper? Guest { get; private set; }
    public int Bill { get; set; }                                         // cents

    public Vector3 Seat => World(new(Spot.X, 0, Spot.Z));
    public Vector3 Facing => Vector3.TransformNormal(Spot.Facing, table.Unit.Node.ToWorld);
    public float Height => CafeLayout.SeatHeight - Spot.LowerBy;

    public SeatBack Backrest => Spot.Type switch
    {
        CafeSeatType.BistroChair or CafeSeatType.Chair => SeatBack.Rails,
        CafeSeatType.Armchair => SeatBack.Soft,
        _ => SeatBack.None,
    };

    /// <summary>A post of the chair's back, on either side; null: this seat has none.</summary>
    public Vector3? BackPost(float side)
    {
        const float basketAside = 0.12f;                                  // metres
        const float basketBehind = 0.135f;                                // metres
        if (Backrest != SeatBack.Rails) return null;
        var facing = Facing;
        return Seat - basketBehind * facing + side * basketAside * new Vector3(facing.Z, 0, -facing.X);
    }

    /// <summary>Where a guest comes from: behind the seats, so that nobody who comes or goes hides those who sit.</summary>
    public Vector3 Approach => World(new(Spot.Enter.X, 0, StandsBehind));
    /// <summary>Where a guest stands before sitting down.</summary>
    public Vector3 Enter => World(new(Spot.Enter.X, 0, Spot.Enter.Y));
    /// <summary>Where a guest stops on the way there, with the basket's place at hand.</summary>
    public Vector3 AtBasket => World(new(Spot.Enter.X, 0, MathF.Max(Spot.Enter.Y, Spot.Basket.Y - PastBasket)));
    public Vector3 Plate => World(table.Layout.PlatePlace(index, table.Unit.Tier));
    public Vector3 Basket => World(new(Spot.Basket.X, 0.01f, Spot.Basket.Y));

    /// <summary>Whether the guest may stay: nobody moved or sold the table.</summary>
    public bool Keeps(Shopper guest) =>
        Guest == guest && table.Alive && table.Unit.Alive && Crowd.Flat(Seat - guest.Node.Position).Length() < 0.1f;

    public void SeatGuest(Shopper guest) => (State, Guest) = (SeatState.Taken, guest);

    /// <summary>Somebody else who sits at the table.</summary>
    public Shopper? Company
    {
        get
        {
            foreach (var other in table.Places)
                if (other != this && other.Guest is { Alive: true } guest && other.Keeps(guest)) return guest;
            return null;
        }
    }

    /// <summary>Whether a neighbour has something in hand: two cups would meet over the table, or two heads.</summary>
    public bool Crossed
    {
        get
        {
            foreach (var other in table.Places)
            {
                var reachSeconds = other != this && other.Guest is { Alive: true, Meal.Reaches: true };
                if (reachSeconds && Crowd.Apart(other.Seat, Seat) < ElbowsApart) return true;
            }
            return false;
        }
    }

    /// <summary>Puts something of the guest's before it: on the plate, or beside it for a drink.</summary>
    public void Serve(Node thing, ProductDefinition product)
    {
        var catalog = table.Catalog;
        going?.Finish();
        if (!setting.Alive)
        {
            setting = new Node("Setting", table.Unit.Node)
            {
                LocalPosition = table.Layout.PlatePlace(index, table.Unit.Tier),
                LocalRotation = Maths.Look(Spot.Facing, Vector3.UnitY),
                Scale = new(Tableware.PlateScale),
            };
            plate = Tableware.Plate(setting, catalog);
            mess = Tableware.Mess(setting, catalog);
            setting.Active = false;
        }
        var drink = product.Brewed;
        plate!.Active = !drink || setting.Active && plate.Active;         // for a drink alone there is none
        mess!.Active = false;
        setting.Active = true;

        var largest = MathF.Max(product.Size.X, MathF.Max(product.Size.Y, product.Size.Z));
        var size = MathF.Min(MostEnlarged, (drink ? CupHeight : CakeWidth) / MathF.Max(largest, 0.01f));
        var upright = Quaternion.Inverse(setting.LocalRotation);          // as seen from the front, whichever way the guest looks
        var place = drink ? Vector3.Transform(Cup, upright) / Tableware.PlateScale : plateTop;
        var turn = upright * Maths.Euler(0, Dice.Free.Range(-20f, 20f), 0);
        var (lies, foot) = Laid(thing, product);
        Juice.HopTo(thing, setting, place - Vector3.Transform(foot, turn) * size, turn * lies, ServeSeconds, ArcHeight, new Vector3(size));
    }

    // How it is turned to lie on its back, and where its foot is then, from its origin.
    static (Quaternion Turn, Vector3 Foot) Laid(Node thing, ProductDefinition product)
    {
        if (product.Leans == 0 || thing.Find<MeshRenderer>()?.Mesh is not { Alive: true, Positions: { Length: > 0 } corners } mesh)
            return (Quaternion.Identity, default);
        var turn = Maths.Euler(product.Leans, 0, 0);
        var low = corners.Min(corner => Vector3.Transform(corner, turn).Y);
        return (turn, Vector3.Transform(mesh.Bounds.Center, turn) with { Y = low });
    }

    // From the plate's middle, where no other guest has a cup: on a round table behind the plates, on a long one towards its middle.
    Vector3 Cup
    {
        get
        {
            var side = MathF.Sign(Spot.X);
            if (!table.Layout.Round) return new(-0.145f * side, 0, -0.01f);
            return Spot.Facing.Z < -0.9f ? new(0, 0, -0.13f) : new(-0.05f * side, 0, 0.115f);
        }
    }

    /// <summary>Gives the place up after the guest has gone; with a mess it must be cleared first.</summary>
    public void Leave(bool messy)
    {
        Guest = null;
        State = messy && setting.Alive ? SeatState.Dirty : SeatState.Free;
        if (State == SeatState.Dirty) mess!.Active = true;
        else Clear();
        table.Tell();
    }

    /// <summary>Takes the dishes away. `to`: somebody watches how they fly there.</summary>
    public void Clear(Vector3? to = null, float after = 0)
    {
        if (!FreeSeat() || to is not { } away || !setting.Alive)
        {
            Empty();
            return;
        }
        var flight = new Sequence().Wait(after);
        flight.Append(Go(away, 0.16f).Ease(Ease.InQuad));
        flight.Join(setting.ScaleTo(setting.Scale * 0.05f, FlySeconds).Ease(Ease.InQuad));
        EmptyAfter(flight);
    }

    /// <summary>Has a hand take the dishes and put them into the tub.</summary>
    public void Clear(Vector3 tub, Worker by, float after)
    {
        const float reaches = 0.25f;                                      // seconds
        const float sinkSeconds = 0.1f;
        if (!FreeSeat() || setting is not { } dishes)
        {
            Empty();
            return;
        }
        var flight = new Sequence().Wait(after);
        flight.Call(() => by.Arms.HandTo(dishes.Position, reaches + FlySeconds));
        flight.Wait(reaches);
        flight.Call(() => by.Arms.Bring(dishes, FlySeconds));
        flight.Append(Go(tub, 0.08f).Ease(Ease.InOutSine));
        flight.Append(dishes.ScaleTo(dishes.Scale * 0.05f, sinkSeconds).Ease(Ease.InQuad));
        EmptyAfter(flight);
    }

    // Whether dishes stood there that can be seen to go.
    bool FreeSeat()
    {
        (State, Guest) = (SeatState.Free, null);
        return setting is { Alive: true, Active: true };
    }

    Tween Go(Vector3 to, float over) => setting!.JumpTo(Vector3.Transform(to, table.Unit.Node.ToLocal), over, 1, FlySeconds);

    void EmptyAfter(Sequence flight)
    {
        var (at, size) = (setting!.LocalPosition, setting.Scale);
        going = flight;
        flight.With(setting).OnDone(() =>
        {
            going = null;
            (setting.LocalPosition, setting.Scale) = (at, size);
            Empty();
        });
    }

    void Empty()
    {
        if (!setting.Alive) return;
        for (var i = setting.Children.Count - 1; i >= 2; i--) setting.Children[i].Destroy();     // plate and crumbs stay
        setting.Active = false;
    }

    // On its storey, also while the table makes way for a look at the shelf behind it.
    Vector3 World(Vector3 local) => Vector3.Transform(local, table.Unit.Node.ToWorld) with { Y = table.Unit.FootY + local.Y };
}

/// <summary>What a place at a café table is just now.</summary>
public enum SeatState
{
    Free, Taken, Dirty,
}
