namespace Pennyway;

/// Nobody hurries through the shop: a shopper stops on the free floor, looks round and greets, and stays among the shelves while the line is long.
public sealed class LookAround(Customer guest)
{
    const int LongLine = 4, Guided = 2;                                   // people at the till; in a shop that is still being explained
    const int LonelyStops = 4, QuietStops = 2, BusyStops = 1, UpstairsStops = 5;        // before paying: with nobody else in the shop, while others could come in, while it is full, and before the lift
    const float LongestStroll = 50;                                       // seconds that a long line is put off
    const float GreetsChance = 0.35f, ComesChance = 0.75f, ReadsChance = 0.75f;          // of others than regulars; that somebody who came in looks round first; and looks at a good again
    const float Far = 2.2f, Reach = 7;                                    // metres: to the next place; that somebody comes over to where the player looks
    const float Room = 0.66f, FromLine = 0.72f, FromThings = 0.34f;       // metres kept from others, the line, and what stands there
    const float HalfView = 1.7f, UpperLeft = -1.8f, GroundLeft = -1.5f, RugLeft = -2.9f;      // metres: between the buttons at the sides; right of the corner; right of the till's first places, and on the rug while nobody queues
    const float Head = 0.5f;                                              // metres from one head to the next
    const float Back = -1.7f, Front = -2.4f;                              // z: before those who stand at the shelves
    const float BeforeLow = 0.62f, FarBeforeLow = 0.9f;                   // metres before low units, which would hide who stands behind them
    const int Tries = 14;

    public StaffWord Word { get; } = new(guest);

    CustomerDirector Shop => guest.Shop;
    bool InTime => Shop is { Open: true, Closed: false, DayFraction: < CustomerDirector.LastCall };

    /// Has all it wants, and looks round upstairs or lets a long line grow shorter.
    public bool Strolls { get; private set; }

    /// Has all it wants, and takes a last look round.
    public bool Done { get; private set; }

    /// Stands and looks round.
    public bool Lingers { get; private set; }

    float nextLook;

    /// Just inside, before the first shelf.
    public IEnumerator ComeIn()
    {
        if (!InTime || guest.Vip || guest.Trolley.CartUser || guest.Regular == null && !Shop.Calm && Dice.Free.Value() >= ComesChance) yield break;
        yield return Word.Have();
        if (Word.Had) yield break;
        yield return Stop(greets: guest.Regular != null || Dice.Free.Value() < GreetsChance);
    }

    /// A last look round, more of them while the shop is quiet, and for who would be the fifth in line. A player who waits at the till isn't kept waiting.
    public IEnumerator BeforePaying()
    {
        var until = Time.Now + LongestStroll;
        Done = true;
        for (var stops = guest.SkipsLook() ? 1 : 0; Time.Now < until && InTime && !guest.Vip && !guest.Trolley.CartUser && !guest.InAnyLine(); stops++)
        {
            var (till, upstairs) = (Shop.PickTill(guest), guest.Node.Position.Y > 1);
            var longLine = till is not { Line.Count: < LongLine };
            Strolls = upstairs || longLine;
            if (!longLine && (till!.Active || stops >= (upstairs ? UpstairsStops : Shop.Crowd >= Shop.MaxCustomers ? BusyStops : Alone ? LonelyStops : QuietStops) || Shop.MaxCustomers <= Guided)) break;
            yield return guest.Chat.WithNeighbour(begins: true);
            yield return Stop(greets: false);
        }
        Strolls = Done = false;
    }

    /// Nobody else would be left to look at.
    bool Alone
    {
        get
        {
            foreach (var other in Shop.Shoppers) if (other != guest && other is { Alive: true, Paid: false, Node.Position.Z: < 0 }) return false;
            return true;
        }
    }

    /// No till is open: back to the shelves for a moment.
    public IEnumerator AtShelves()
    {
        var floor = ShopFloors.At(guest.Node.Position.Y);
        if (Shop.NearShelf(guest.Node.Position, floor) is { } unit)
        {
            yield return guest.WalkTo(guest.FreeSpot(new(unit.CenterX + Dice.Free.Range(-0.3f, 0.3f), ShopFloors.Base(floor), unit.StandZ(Shop.Layout.CorridorZ)), Customer.TakenAside));
            if (unit.Alive) yield return guest.Face(unit.Facing);
        }
        if (Dice.Free.Value() < 0.5f) guest.Fidget();
        yield return Wait.Seconds(Dice.Free.Range(2.5f, 4.5f));
    }

    /// With the face to the player, who sees it from head to foot; `near`: there, wherever the player looks, and on that storey.
    public IEnumerator Stand(Vector3? near = null)
    {
        if (FindPlace(near) is { } place) yield return guest.Stroll(place);
        yield return guest.Face(ToRoom());
    }

    /// In each frame of a wait.
    public void PassTheTime()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + Dice.Free.Range(2f, 4.5f);
        if (Dice.Free.Value() < 0.4f) guest.Fidget();
        else guest.LookTo(Company(), Dice.Free.Range(1.4f, 2));
    }

    public static Vector3 ToRoom() => new(Dice.Free.Range(0.35f, 0.8f) * (Dice.Free.Value() < 0.5f ? -1 : 1), 0, -1);

    public IEnumerator Stop(bool greets)
    {
        yield return Stand();
        Lingers = true;
        yield return Look(greets);
        Lingers = false;
    }

    IEnumerator Look(bool greets)
    {
        if (greets)
        {
            guest.LookTo(null, 2);
            guest.Play(Walker.WaveState);
            if (guest.Regular != null) Shop.Say(guest, Tr.Get("Merhaba!"), 1.7f);
            yield return Wait.Seconds(Dice.Free.Range(1.5f, 2));
            yield break;
        }
        if (Dice.Free.Value() < ReadsChance) yield return guest.Admired.LookAgain();
        for (var looks = Dice.Free.Range(1, guest.BasketCount > 0 ? 2 : 3); looks > 0; looks--)
        {
            guest.LookTo(Company(), Dice.Free.Range(1.4f, 2));
            if (Dice.Free.Value() < 0.5f) guest.Fidget();
            yield return Wait.Seconds(Dice.Free.Range(1.7f, 2.6f));
        }
    }

    /// Somebody near, or (null) the player.
    Vector3? Company()
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } other && other != guest && (other.Node.Position - guest.Node.Position).LengthSquared() < Far * Far && Dice.Free.Value() < 0.4f) return other.Node.Position;
        return null;
    }

    Vector3? FindPlace(Vector3? near)
    {
        var here = near ?? guest.Node.Position;
        var floor = ShopFloors.At(here.Y);
        var middle = here.X;
        if (near == null && Shop.View is { Alive: true } eyes)
        {
            var view = floor > 0 ? MathF.Max(eyes.Node.Position.X, UpperLeft) : eyes.Node.Position.X;         // it comes to a storey right above where it was
            if (MathF.Abs(view - here.X) < Reach + HalfView) middle = Math.Clamp(here.X, view - HalfView, view + HalfView);
        }
        for (var i = 0; i < Tries; i++)
            if (PlaceAt(middle + Dice.Free.Range(-Far, Far), floor) is { } place) return place;
        return near is { } crowded ? guest.FreeSpot(crowded, Customer.TakenAside) : null;
    }

    /// Somewhere there, where the shopper is seen from head to foot; null: no room.
    public Vector3? PlaceAt(float x, int floor)
    {
        var z = Shop.Grid.LowFront(x, FromThings, floor) is { } low ? low - Dice.Free.Range(BeforeLow, FarBeforeLow) : Dice.Free.Range(Front, Back);
        var place = new Vector3(x, ShopFloors.Base(floor), z);
        return Free(place, floor) ? place : null;
    }

    /// Somebody stands before or behind it, as the player sees it.
    bool InRow(Vector3 place)
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } other && other != guest && MathF.Abs(other.Node.Position.Y - place.Y) < Crowd.SameStorey && MathF.Abs((other.Claim ?? other.Node.Position).X - place.X) < Head) return true;
        return false;
    }

    bool Free(Vector3 place, int floor)
    {
        if (place.X < (floor > 0 ? UpperLeft : Shop.Till.Line.Count > 1 ? GroundLeft : RugLeft) || place.X > Shop.Grid.RoomEndOn(floor) - Room || FloorBlocks.Blocked(place, FromThings)) return false;
        foreach (var till in Shop.EveryTill()) if (till.Line.Count > 1 && till.Line.Near(place, FromLine)) return false;
        return !Crowd.Taken(place, guest.Node, Room) && !InRow(place);
    }
}
