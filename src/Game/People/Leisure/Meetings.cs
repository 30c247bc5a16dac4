namespace Pennyway;

/// <summary>Finds places where neighbours may meet: at most two pairs a storey, in front of the shelves where the player sees them,
/// and by the front door only while they stand before nobody who waits to pay.</summary>
public sealed class Meetings(People shop)
{
    const int MostMeetings = 2;
    const float BusyRush = 2.4f;
    const int NoLine = 1;                                                 // people at the till: only the one who pays
    const float MeetingsApart = 1.4f;                                     // metres
    const float ComesWithin = 5.5f;                                       // metres that somebody comes over
    const float ByDoorX = 0;                                              // x: there the line and the way to the door lie behind
    const float InsideZ = -0.3f;
    const float DoorClearance = 1.2f;                                     // metres to each side: nobody talks in the doorway
    const float CalmFactor = 1.8f;                                        // times as likely while few are in the shop

    readonly List<Meeting> open = [];

    /// <summary>How many of those who have paid meet a neighbour, from 0 to 1.</summary>
    public float Chance { get; set; } = 0.55f;

    public IReadOnlyList<Meeting> All => open;

    /// <summary>Whether two who chat around that point are in nobody's way, and hide nobody.</summary>
    public bool Suits(Vector3 middle)
    {
        if (middle.Y > Crowd.SameStorey) return true;
        if (MathF.Abs(middle.X - shop.Layout.Door.X) <= DoorClearance) return false;
        return middle.X > ByDoorX || shop.Rush <= BusyRush && shop.Till.Line.Count <= NoLine;
    }

    /// <summary>Lets two talk already when the player comes.</summary>
    public Meeting Arrange(Vector3 middle, Shopper host, Shopper guest)
    {
        var meeting = new Meeting(middle, host);
        meeting.Join(guest);
        open.Add(meeting);
        return meeting;
    }

    /// <summary>Ends talks outside the picture: nobody talks where the player can't see it.</summary>
    public void EndUnseen(in Picture picture)
    {
        foreach (var meeting in open) if (!picture.Shows(meeting.Middle, MeetingsApart)) meeting.End();
    }

    /// <summary>Whether two talk in that picture, or are about to.</summary>
    public bool Any(in Picture picture)
    {
        foreach (var meeting in open) if (!meeting.Over && meeting.Guest != null && picture.Shows(meeting.Middle, 0)) return true;
        return false;
    }

    /// <summary>A shopper's appointment, if there is one. Nobody rides to another storey for it.</summary>
    public Meeting? Of(Shopper guest)
    {
        foreach (var meeting in open) if (!meeting.Over && meeting.Includes(guest) && OnStorey(meeting.Middle, guest)) return meeting;
        return null;
    }

    /// <summary>A meeting that a shopper could join: somebody stands there alone, not too far away.</summary>
    public Meeting? For(Shopper guest)
    {
        foreach (var meeting in open)
        {
            if (!meeting.AwaitsGuest || meeting.Host == guest || !Suits(meeting.Middle) || !OnStorey(meeting.Middle, guest)) continue;
            if ((meeting.Middle - guest.Node.Position).Length() < ComesWithin) return meeting;
        }
        return null;
    }

    /// <summary>Begins to wait for somebody at a good place; null: not now.</summary>
    public Meeting? Begin(Shopper host)
    {
        if (shop is not { Open: true, Closed: false }) return null;
        if (Dice.Free.Value() >= (shop.Calm ? CalmFactor : 1) * Chance || !Company(host)) return null;
        var here = host.Node.Position;
        if (PlaceFor(host, host, here, shop.FreeFloor.PictureAt(here), null) is not { } place) return null;
        var meeting = new Meeting(place, host);
        open.Add(meeting);
        return meeting;
    }

    /// <summary>Where a guest who comes `from` there can stand with the host, in that picture.</summary>
    public Vector3? PlaceFor(Shopper host, Shopper guest, Vector3 from, in Picture picture, Picture? unseen)
    {
        open.RemoveAll(static meeting => meeting.Over || !meeting.Host.Alive);
        var most = MostMeetings;
        foreach (var other in open) if (MathF.Abs(other.Middle.Y - from.Y) < Crowd.SameStorey) most--;
        if (most <= 0 || shop.FreeFloor.PlaceFor(host, picture, from, guest, unseen) is not { } middle || !Suits(middle)) return null;
        return open.Exists(other => (other.Middle - middle).Length() < MeetingsApart) ? null : middle;
    }

    static bool OnStorey(Vector3 place, Shopper guest) => MathF.Abs(place.Y - guest.Node.Position.Y) < Crowd.SameStorey;

    // Somebody is about who could come over.
    bool Company(Shopper host)
    {
        foreach (var other in shop.Shoppers)
        {
            if (!other.Alive || other == host || !other.Chat.Possible) continue;
            if (OnStorey(host.Node.Position, other) && other.Node.Position.Z < InsideZ) return true;
        }
        return false;
    }
}
