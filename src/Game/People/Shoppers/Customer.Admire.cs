namespace Pennyway;

/// A good that was just taken: the shopper turns to the room with it, looks it over, likes it, and only then puts it into the basket.
partial class Customer
{
    const float AwayFromShelf = 145, Sideways = 125;                      // degrees: before walking on, and when the next good stands at hand
    const float LooksFor = 0.5f, Nods = 0.24f, TakesHold = 0.22f;         // seconds
    const float Sways = 14, LeansBack = 12;                               // degrees that the good is turned about
    const int GuestLooksAt = 3;                                           // whoever buys half the shop looks at every third thing

    static readonly Vector3 BeforeFace = new(0.13f, 0.62f, 0.26f);        // metres: right, up, ahead

    Node? admired;
    Vector3 admiredFrom, admiredMiddle;                                   // from the palm; of the good, above its base
    Quaternion admiredTurn;
    float admiredAt;

    public bool Admiring => admired.Alive;

    /// There is time for it: nobody stands behind and waits for the shelf.
    bool Admires(Fixture unit) => Basket.Alive && (!Vip || Bought.Count % GuestLooksAt == 1) && !Crowd.Standing(Node.Position - unit.Facing * SecondRow, Node, 0.5f, walkersOnly: true);

    /// It is the shopper's from the first moment, whatever becomes of the visit.
    IEnumerator Admire(Section section, ProductDefinition product, Node item)
    {
        var slot = BasketSlot(item, product);
        Carried.Add((product, item));
        item.StopTweens();
        item.Attach(Node, keepWorld: true);
        (admired, admiredFrom, admiredTurn, admiredAt, admiredMiddle) = (item, item.Position - RightFist, item.Rotation, Time.Now, new(0, product.Center.Y, 0));
        HandBefore(BeforeFace);
        yield return Face(ToRoom(section.Fixture.Facing, NextAtHand(section) ? Sideways : AwayFromShelf));
        yield return Wait.Seconds(LooksFor);
        Nod();
        yield return Wait.Seconds(Nods);

        admired = null;
        LetGo();
        if (!item.Alive || !Basket.Alive) yield break;
        Juice.HopTo(item, Basket, slot.At, slot.Turn, 0.32f, 0.16f, slot.Scale);
        Bring(item, 0.3f);
        if (Contents.Alive) Contents.Stir();
        yield return Wait.Seconds(0.2f);
    }

    /// Cut short: it goes into the basket at once.
    void PutAway()
    {
        if (admired is { Alive: true } item && Basket.Alive) Juice.HopTo(item, Basket, new(0, 0.08f, 0), Quaternion.Identity, 0.2f, 0.1f);
        admired = null;
    }

    /// The next thing on the list stands in the same unit.
    bool NextAtHand(Section section)
    {
        var next = wants.IndexOf(section.Product!) + 1;
        if (next <= 0 || next >= wants.Count) return false;
        foreach (var other in section.Fixture.Sections) if (other.Product == wants[next] && other.Count > 0) return true;
        return false;
    }

    /// To the side on which nobody stands in the way.
    Vector3 ToRoom(Vector3 facing, float degrees)
    {
        var rightwards = Vector3.Transform(facing, Maths.Euler(0, degrees, 0));
        return Crowd.Standing(Node.Position + rightwards * 0.6f, Node, 0.35f) ? Vector3.Transform(facing, Maths.Euler(0, -degrees, 0)) : rightwards;
    }

    /// After the pose: between thumb and fingers, its front to the room.
    void CarryAdmired()
    {
        if (!admired.Alive) return;
        float since = Time.Now - admiredAt, held = Maths.Smooth(Math.Clamp(since / TakesHold, 0, 1));
        admired.Position = RightFist + Vector3.Lerp(admiredFrom, Node.Forward * 0.03f - admiredMiddle, held);
        admired.Rotation = Quaternion.Slerp(admiredTurn, Maths.Euler(LeansBack, Sways * MathF.Sin(since * 3.2f), 0), held);
    }
}
