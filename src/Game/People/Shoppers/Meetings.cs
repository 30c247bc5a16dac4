namespace Pennyway;

/// Where neighbours may meet: at most two pairs, in front of the shelves where the player sees them, and not in the worst crowd.
public sealed class Meetings(CustomerDirector shop)
{
    const int Most = 2;
    const float BusyRush = 2.4f;
    const int ShortLine = 3;                                              // people at the till
    const float FromLine = 0.72f, Room = 0.62f, Between = 1.4f;           // metres
    const float Near = 5.5f;                                              // metres that somebody comes over
    const float Left = 0.12f, Right = 0.72f;                              // of the screen's width: between them no buttons lie

    readonly List<Meeting> open = [];

    /// Of those who have paid.
    public static float Chance { get; set; } = 0.55f;

    public IReadOnlyList<Meeting> All => open;

    bool Quiet => shop.Rush <= BusyRush && shop is { Open: true, Closed: false } && shop.Till.Line.Count <= ShortLine;

    /// Somebody stands there alone, not too far away.
    public Meeting? For(Customer guest)
    {
        foreach (var meeting in open) if (meeting.Open && meeting.Host != guest && Crowd.Flat(meeting.Middle - guest.Node.Position).Length() < Near) return meeting;
        return null;
    }

    /// A place to wait for somebody; null: not now.
    public Meeting? Begin(Customer host)
    {
        open.RemoveAll(static meeting => meeting.Over || !meeting.Host.Alive);
        if (open.Count >= Most || !Quiet || Dice.Free.Value() >= Chance || !Company(host)) return null;
        foreach (var middle in GroundFloor.Meetings)
        {
            if (!Free(middle, host)) continue;
            var meeting = new Meeting(middle, host);
            open.Add(meeting);
            return meeting;
        }
        return null;
    }

    bool Free(Vector3 middle, Customer host) =>
        Seen(middle) && !FloorBlocks.Blocked(middle, Room) && !shop.Till.Line.Near(middle, FromLine) && !Crowd.Taken(middle, host.Node, Room)
        && !open.Exists(other => MathF.Abs(other.Middle.X - middle.X) < Between);

    bool Seen(Vector3 middle)
    {
        if (!shop.View.Alive) return true;
        var at = shop.View.ToScreen(middle);
        return at.Z > 0 && at.X > Left * Screen.Width && at.X < Right * Screen.Width;
    }

    /// Somebody is about who could come over.
    bool Company(Customer host)
    {
        foreach (var other in shop.Shoppers) if (other.Alive && other != host && other.Chat.Possible && other.Node.Position.Z < -0.3f) return true;
        return false;
    }
}
