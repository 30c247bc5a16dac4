namespace Pennyway;

/// <summary>Leads hands, and what they hold, round other people instead of through them.</summary>
static class HandsOff
{
    const float WithinReach = 1.1f;                                       // metres: nobody farther away is in reach
    const float HalfFist = 0.05f;                                         // metres, half of it

    // Metres, half of a grown-up's…
    const float HalfTrunk = 0.16f;
    const float HalfHead = Grown.HalfHead - 0.02f;                        // hands may touch hair

    // Metres over a grown-up's feet
    const float ChinHeight = 0.7f;                                        // of whoever stoops on the way
    const float CrownHeight = 1.2f;
    const float Slope = 0.1f;                                             // from neck to cheeks, and over the crown

    const float Inwards = 0.05f;                                          // metres: from somebody's very middle a hand comes back

    /// <summary>Whether a waving hand is before somebody's face or hair in the picture, or behind it, or will be in a moment.
    /// `swings`: metres, with half the hand.</summary>
    public static bool Covers(Walker who, Vector3 hand, float swings)
    {
        const float mattersWithin = 1.6f;                                 // metres: whoever is farther away is small beside it
        const float secondsAhead = 0.5f;                                  // seconds: until it is out of the way
        if (Camera.Main is not { } eye) return false;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other) continue;
            var comes = secondsAhead * (other.Bearing.Travel - who.Bearing.Travel);
            if (other != who && Meets(other.Bearing.Skull)) return true;
            var child = other is Shopper { Companion: { Alive: true } follows } ? follows.Get<Tagalong>() : null;
            if (child != null && Meets(child.Head)) return true;

            bool Meets(Skull head) =>
                head.Middle is { } middle && (middle - hand).LengthSquared() < mattersWithin * mattersWithin
                && head.MeetsSeen(hand, eye.Node.Position, comes, swings);
        }
        return false;
    }

    /// <summary>The nearest place to a hand's own in which it is in nobody.</summary>
    public static Vector3 Past(Walker who, Vector3 hand)
    {
        var own = who.Node.Position + who.Bearing.ShownOffset;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == who.Holds || other.Holds == who) continue;
            var there = other.Node.Position + other.Bearing.ShownOffset;
            if (other != who && Close(there)) hand = Beside(hand, there, own, size: 1, HalfHead, CrownHeight);
            if (other is Shopper { Companion: { Alive: true } child } && Close(child.Position) && child.Get<Tagalong>() is { } little)
                hand = BesideChild(hand, little.Head, own);
        }
        return hand;

        bool Close(Vector3 there) =>
            MathF.Abs(there.X - own.X) <= WithinReach && MathF.Abs(there.Z - own.Z) <= WithinReach && MathF.Abs(there.Y - own.Y) <= 0.4f;
    }

    // Its head is as high as hands are, and never still.
    static Vector3 BesideChild(Vector3 hand, Skull head, Vector3 own)
    {
        const float size = Tagalong.Size;
        if (head.Middle is not { } middle) return hand;
        var under = middle - size * Grown.FaceAt;
        hand = Beside(hand, under, own, size, head.Reach(hand - middle), ChinHeight + Tagalong.HeadSize * (CrownHeight - ChinHeight));
        if (head.Top is not var (top, wide)) return hand;                 // a bun sits where a hand waves
        return Beside(hand, under with { X = top.X, Z = top.Z }, own, size, wide, (top.Y - under.Y) / size);
    }

    // `headHalfWidth`: metres, half of it; `crownHeight`: of a body of that size.
    static Vector3 Beside(Vector3 hand, Vector3 feet, Vector3 own, float size, float headHalfWidth, float crownHeight)
    {
        var high = (hand.Y - feet.Y) / size;
        var half = float.Lerp(size * HalfTrunk, headHalfWidth, Maths.Smooth((high - ChinHeight) / Slope));
        var room = (half + HalfFist) * (1 - Maths.Smooth((high - crownHeight) / Slope));
        var off = Crowd.Flat(hand - feet);
        var far = off.Length();
        if (far >= room) return hand;
        var back = Vector3.Normalize(Crowd.Flat(own - feet));
        var aside = off + back * (Inwards * (1 - far / room) - MathF.Min(0, Vector3.Dot(off, back)));      // never out on their far side
        return hand - off + Vector3.Normalize(aside) * room;
    }
}
