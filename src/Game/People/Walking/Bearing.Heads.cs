namespace Pennyway;

// Bends heads out of each other's way where two would meet: they are wider than shoulders.
partial class Bearing
{
    const float WidestHeads = 1;                                          // metres from one middle to the other: none need more
    const float BetweenHeads = 0.04f;                                     // metres between two heads
    const float MostBent = 0.16f;                                         // metres that a head gives way
    const float BendTime = 0.11f;                                         // seconds
    const float LevelShare = 0.7f;                                        // of the bend the face stays as it was

    /// <summary>The head as it was a frame ago, until all else is posed.</summary>
    internal Skull Skull { get; } = new();

    Vector3 bend, bendSpeed;
    Vector3? uprightHead;                                                 // its middle a frame ago, if it didn't bend
    Vector3 shownBefore;                                                  // where the body showed a frame ago

    /// <summary>Notes where the head is, after all else has posed the body.</summary>
    internal void NoteHead()
    {
        Skull.Note(who.Node, who.FindRig() ? who.HeadBone : null);
        uprightHead = Skull.Middle - bend;
        shownBefore = ShownPosition;
    }

    Vector3 ShownPosition => who.Node.Position + ShownOffset;

    // Its middle by now, if it didn't bend: two who meet come closer by a hand's width a frame.
    Vector3? Upright => uprightHead + Crowd.Flat(ShownPosition - shownBefore);

    // Metres that two heads need from middle to middle.
    float BothHeads(Walker other, Vector3 off) => Skull.Reach(off) + other.Bearing.Skull.Reach(-off) + BetweenHeads;

    /// <summary>How far the head may bow ahead before it is in somebody else's, from 0 to 1.</summary>
    internal float RoomToBow
    {
        get
        {
            const float hairAhead = 0.35f;                                // metres that hair comes ahead
            var (room, ahead) = (1f, who.Node.Forward);
            foreach (ref readonly var body in Crowd.Bodies)
            {
                if (!Close(body, WidestHeads, out var off)) continue;
                off -= ShownOffset - body.Walker!.Bearing.ShownOffset;
                var (far, toward) = (off.Length(), Vector3.Dot(off, ahead));
                if (toward > 0) room = MathF.Min(room, MathF.Max(0, far - BothHeads(body.Walker, off)) * far / (hairAhead * toward));
            }
            return room;
        }
    }

    void Bend(float delta)
    {
        var wanted = who.Posed || Upright is not { } now ? default : OffHeads(now);
        if (wanted == default && bend == default) return;
        bend = Sprung(bend, wanted, ref bendSpeed, BendTime, delta);
        if (Upright is { } here && !who.Posed) ComeApart(here, delta);
        if (wanted == default && Ended(bend, bendSpeed)) bend = bendSpeed = default;
        if (bend == default || who is not { SpineBone: { Alive: true } spine, HeadBone: { Alive: true } neck }) return;
        var back = Vector3.Distance(neck.Position, spine.Position);
        if (back == 0) return;                                            // shrunk to nothing
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, bend)), bend.Length() / back);
        spine.Turn(turn);
        neck.Turn(Quaternion.Slerp(Quaternion.Identity, Quaternion.Conjugate(turn), LevelShare));
    }

    // Where two are in each other all the same, each gives way by half of it at once.
    void ComeApart(Vector3 here, float delta)
    {
        var before = bend;
        bend += OffChildren(here + bend);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!Close(body, WidestHeads, out _) || body.Walker!.Bearing is not { Upright: { } there } other) continue;
            var off = Crowd.Flat(there + other.bend - here - bend);
            var missing = BothHeads(body.Walker, off) - off.Length();
            if (missing > 0 && off.Length() > 0.01f) bend -= (body.Walker.Posed ? missing : missing / 2) * Vector3.Normalize(off);
        }
        bend = Bent(bend);
        bendSpeed += (bend - before) / delta;
    }

    static Vector3 Bent(Vector3 aside) => aside.Length() is > MostBent and var far ? aside * (MostBent / far) : aside;

    // Half of what will be missing where they come closest in the next moment; all of it where the other can't bend.
    Vector3 OffHeads(Vector3 here)
    {
        var aside = OffChildren(here);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!Close(body, WidestHeads, out _) || body.Walker!.Bearing is not { Upright: { } there } other) continue;
            Vector3 off = Crowd.Flat(there - here), comes = other.travel - travel;
            if (Walking(comes)) off += comes * Math.Clamp(-Vector3.Dot(off, comes) / comes.LengthSquared(), 0, SecondsAhead);
            var missing = BothHeads(body.Walker, off) - off.Length();
            if (missing > 0 && off.Length() > 0.01f) aside -= (body.Walker.Posed ? missing : missing / 2) * Vector3.Normalize(off);
        }
        return Bent(aside);
    }

    // A chin comes into no child's hair: all that is missing, as a child doesn't bend.
    Vector3 OffChildren(Vector3 here)
    {
        const float overChild = 0.48f;                                    // metres: from so high up a head is over a child's
        var aside = Vector3.Zero;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not Shopper { Companion: { Alive: true } child }) continue;
            if (Crowd.Apart(child.Position, here) > WidestHeads || child.Get<Tagalong>()?.Head is not { Middle: { } there } small) continue;
            var (off, high) = (Crowd.Flat(there - here), (here.Y - there.Y) / overChild);
            if (MathF.Abs(high) >= 1 || off.Length() < 0.01f) continue;
            var missing = (Skull.Reach(off) + small.Reach(-off)) * MathF.Sqrt(1 - high * high) + BetweenHeads - off.Length();
            if (missing > 0) aside -= missing * Vector3.Normalize(off);
        }
        return aside;
    }
}
