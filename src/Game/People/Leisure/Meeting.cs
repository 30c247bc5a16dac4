namespace Pennyway;

/// <summary>Two neighbours who run into each other on the free floor:
/// one waits a moment, the other comes over, both greet, chat and part.</summary>
public sealed class Meeting(Vector3 middle, Shopper host)
{
    /// <summary>Metres that each stands from the middle between them.</summary>
    public const float FromMiddle = 0.3f;
    const float HostBehind = 0.08f;                                       // so much further back stands the one on the left
    const float LongestAlone = 11;                                        // seconds
    const float LongestMeeting = 15;                                      // seconds

    readonly float since = Time.Now;
    float began = -1;
    bool hostThere, guestThere;

    public Vector3 Middle => middle;
    public Shopper Host => host;
    public Shopper? Guest { get; private set; }
    public bool Over { get; private set; }

    /// <summary>The key of what the host begins with.</summary>
    public string? Topic { get; set; }

    /// <summary>Whether the host stands there and looks round for company.</summary>
    public bool AwaitsGuest => !Over && host.Alive && Guest == null && hostThere && Time.Now - since < LongestAlone;

    /// <summary>How many seconds both have stood there; below 0 before.</summary>
    public float Clock => began < 0 ? -1 : Time.Now - began;

    /// <summary>Whether nobody comes any more.</summary>
    public bool InVain => Time.Now - since > (Guest == null ? LongestAlone : LongestMeeting);

    // From the middle to the one who stands on the right.
    static readonly Vector3 aside = new(FromMiddle, 0, 0);

    public Vector3 PlaceOf(Shopper who) => middle + (who == host ? new Vector3(0, 0, HostBehind) - aside : aside);
    public Shopper? Other(Shopper who) => who == host ? Guest : host;

    public bool Includes(Shopper who) => who == host || who == Guest;

    public void Join(Shopper guest)
    {
        if (guest != host) Guest = guest;
    }

    public void OnArrived(Shopper who)
    {
        if (who == host) hostThere = true;
        else guestThere = true;
        if (hostThere && guestThere && began < 0) began = Time.Now;
    }

    public void End() => Over = true;
}
