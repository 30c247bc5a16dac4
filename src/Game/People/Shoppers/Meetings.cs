namespace Pennyway;

/// Where neighbours may meet: at most two pairs a storey, in front of the shelves where the player sees them, and by the front door only while they stand before nobody who waits to pay.
public sealed class Meetings(CustomerDirector shop)
{
    const int Most = 2;
    const float BusyRush = 2.4f;
    const int NoLine = 1;                                                 // people at the till: only the one who pays
    const float FromLine = 0.72f, Room = 0.62f, Between = 1.4f;           // metres
    const float BeforeLow = 0.75f;                                        // metres: people behind low units would be half hidden
    const float Near = 5.5f;                                              // metres that somebody comes over
    const float ByDoor = 0;                                               // x: there the line and the way to the door lie behind
    const float Left = 0.12f, Right = 0.72f;                              // of the screen's width: between them no buttons lie

    /// Between what stands in the storeys' middle.
    static readonly Vector3[] upstairs = [new(2.75f, 0, -2.35f), new(7.05f, 0, -2.35f), new(11.35f, 0, -2.35f), new(15.65f, 0, -2.35f)];

    readonly List<Meeting> open = [];

    const float Calmer = 1.8f;                                            // times as likely while few are in the shop

    /// Of those who have paid.
    public static float Chance { get; set; } = 0.55f;

    public IReadOnlyList<Meeting> All => open;

    /// Two who chat there are in nobody's way, and hide nobody.
    public bool Suits(Vector3 middle) => middle.X > ByDoor || shop.Rush <= BusyRush && shop.Till.Line.Count <= NoLine;

    /// Two who talk already when the player comes.
    public Meeting Arrange(Vector3 middle, Customer host, Customer guest)
    {
        var meeting = new Meeting(middle, host);
        meeting.Join(guest);
        open.Add(meeting);
        return meeting;
    }

    /// Somebody stands there alone, not too far away, or has an appointment.
    public Meeting? For(Customer guest)
    {
        foreach (var meeting in open) if (!meeting.Over && meeting.With(guest)) return meeting;
        foreach (var meeting in open) if (meeting.Open && meeting.Host != guest && Suits(meeting.Middle) && (meeting.Middle - guest.Node.Position).Length() < Near && OnStorey(meeting.Middle, guest)) return meeting;
        return null;
    }

    /// A place to wait for somebody; null: not now.
    public Meeting? Begin(Customer host)
    {
        if (shop is not { Open: true, Closed: false } || Dice.Free.Value() >= (shop.Calm ? Calmer : 1) * Chance || !Company(host) || PlaceFor(host) is not { } place) return null;
        var meeting = new Meeting(place, host);
        open.Add(meeting);
        return meeting;
    }

    /// Where the player sees it, if he looks at that storey.
    public Vector3? PlaceFor(Customer host)
    {
        open.RemoveAll(static meeting => meeting.Over || !meeting.Host.Alive);
        var floor = ShopFloors.At(host.Node.Position.Y);
        var most = Most;
        foreach (var other in open) if (OnStorey(other.Middle, host)) most--;
        if (most < 1) return null;
        var (found, least) = (default(Vector3?), float.MaxValue);
        foreach (var place in floor == 0 ? GroundFloor.Meetings : upstairs)
        {
            var middle = new Vector3(place.X, ShopFloors.Base(floor), shop.Grid.LowFront(place.X, Room, floor) - BeforeLow ?? place.Z);
            var aside = shop.View.Alive ? MathF.Abs(middle.X - shop.View.Node.Position.X) : 0;
            if (aside >= least || !host.Paid && Crowd.Flat(middle - host.Node.Position).Length() > Near || !Free(middle, host)) continue;
            (found, least) = (middle, aside);
        }
        return found;
    }

    bool Free(Vector3 middle, Customer host) =>
        middle.X + Room < shop.Grid.RoomEndOn(ShopFloors.At(middle.Y)) && Seen(middle) && Suits(middle)
        && !FloorBlocks.Blocked(middle, Room) && !shop.Till.Line.Near(middle, FromLine) && !Crowd.Taken(middle, host.Node, Room)
        && !open.Exists(other => OnStorey(other.Middle, host) && MathF.Abs(other.Middle.X - middle.X) < Between);

    static bool OnStorey(Vector3 place, Customer guest) => MathF.Abs(place.Y - guest.Node.Position.Y) < Crowd.SameStorey;

    bool Seen(Vector3 middle) => !OnStoreyInView(middle) || InPicture(middle);

    /// The player looks at it.
    public bool Watched(Vector3 place) => OnStoreyInView(place) && InPicture(place);

    bool OnStoreyInView(Vector3 place) => shop.View.Alive && shop.FloorInView?.Invoke() == ShopFloors.At(place.Y);

    bool InPicture(Vector3 place)
    {
        var at = shop.View!.ToScreen(place);
        return at.Z > 0 && at.X > Left * Screen.Width && at.X < Right * Screen.Width;
    }

    /// Somebody is about who could come over.
    bool Company(Customer host)
    {
        foreach (var other in shop.Shoppers) if (other.Alive && other != host && other.Chat.Possible && OnStorey(host.Node.Position, other) && other.Node.Position.Z < -0.3f) return true;
        return false;
    }
}
