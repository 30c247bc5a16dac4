namespace Pennyway;

/// <summary>Turns at a door that lets one through at a time: everybody goes in the order in which they came.</summary>
public sealed class DoorTurns
{
    const float ComeSeconds = 8;                                          // seconds that the first one may take to the door
    const float PassSeconds = 30;                                         // seconds through the door: then something went wrong

    readonly List<Node> line = [];
    float shutUntil;                                                      // until then nobody's turn comes
    float since;                                                          // when it became the first one's turn, or they came for it

    /// <summary>Takes the turn; false while it is somebody else's.
    /// `open`: the first one stands in the door already, and nobody walks into them.</summary>
    public bool TakeTurn(Node who, bool open)
    {
        if (!line.Contains(who)) line.Add(who);
        while (line[0] != who && !(line[0].Alive && Time.Now - since < (open ? PassSeconds : ComeSeconds))) End(line[0]);
        if (line[0] != who || Time.Now < shutUntil) return false;
        since = Time.Now;
        return true;
    }

    /// <summary>Keeps the door shut for so many seconds: nobody gets a turn.</summary>
    public void KeepShut(float seconds) => shutUntil = Time.Now + seconds;

    public void End(Node who)
    {
        if (line.IndexOf(who) == 0) since = Time.Now;
        line.Remove(who);
    }
}
