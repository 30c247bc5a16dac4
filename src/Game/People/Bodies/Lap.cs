namespace Pennyway;

/// <summary>How skirts, dresses and long coats lie on somebody who sits: round the hips they end on the seat,
/// in front they go over the thighs and hang from the knees. All of that keeps to the hips.
/// `Seat`: metres from the floor to what one sits on; `Back`: what it has behind one; `LegsOut`: the legs lie on it;
/// `Share`: less than 1 on the way there.
/// The rest is measured on a body that stands in a T and isn't scaled yet.</summary>
readonly record struct Lap(float Seat, SeatBack Back, bool LegsOut = false, float Share = 1)
{
    // Heights
    public const float WaistY = 0.49f;                                    // from here down cloth lies in the lap
    const float ShinsY = 0.12f;                                           // from here down legs show
    const float ShinsOut = 0.18f;                                         // from here down they show if they lie on the seat
    const float HemOnSeat = 0.365f;                                       // of the hem, round the hips
    const float HemAtKnees = 0.33f;                                       // of the hem, in front
    const float ShortHem = 0.24f;                                         // what ends lower than such a skirt hangs deeper from the knees
    const float HangShare = 0.4f;                                         // share of what it is longer, by which it hangs deeper

    // Half of the hips, and how square they are, seen from above
    const float HalfWidth = 0.20f;
    const float HalfDepth = 0.15f;
    const float Boxy = 3;

    // From the hips' middle
    const float PastKnees = 0.315f;                                       // to before the knees
    const float PastKneesOut = 0.25f;                                     // the same, with the legs out
    const float KneeAside = 0.09f;                                        // aside to a knee's middle
    const float KneeAhead = 0.19f;                                        // ahead to it

    const float ShirtBack = 0.12f;                                        // to a shirt's back, where bags begin
    const float PressedShare = 0.27f;                                     // share of a bag that is left before an armchair's back
    const float OverRail = 0.105f;                                        // by which a bag hangs further off, behind a chair's rails
    const float PastRails = 0.7f;                                         // of the way there: from here on they are behind the rails
    const float SlipsOff = 0.2f;                                          // of the way there: by then their straps are off the shoulders

    // Of a chair's upper rail, as somebody on the chair has it behind them
    const float RailHeight = 0.84f;                                       // its upper edge, over the floor, on somebody who stands
    const float AtRail = 0.2f;                                            // from the hips' middle to it
    const float InBag = 0.26f;                                            // from the hips' middle into a bag that hangs there

    const float SinkDepth = 0.025f;                                       // how deep cloth sinks between the knees
    const float SwingShare = 0.12f;                                       // the share that is left of a skirt's swing

    /// <summary>The height from which up nobody sees what lies below; `standing`: the same on somebody who stands.</summary>
    public float Hides(float standing) => float.Lerp(MathF.Min(standing, WaistY), MathF.Min(standing, LegsOut ? ShinsOut : ShinsY), Share);

    /// <summary>What a bone's share of the cloth becomes on somebody who sits.</summary>
    public float Holds(int bone, float share) => share * (1 - Share) + (bone == (int)Bone.Hips ? Share : 0);

    /// <summary>Whether a bag hangs on the chair, and doesn't bend with the back any more.</summary>
    public bool BagOff => Back == SeatBack.Rails;

    /// <summary>Where a bag is on somebody who sits, from how it is worn with and without clothes under it.
    /// Its straps slip off first: they go to the chair behind it, not through the rails.</summary>
    public Vector3 Bag(Vector3 worn, Vector3 bare) => Back switch
    {
        SeatBack.None => worn,
        SeatBack.Soft => worn with { Z = worn.Z + MathF.Max(-worn.Z - ShirtBack, 0) * (1 - PressedShare) * Share },
        _ when bare.Z < -ShirtBack => Vector3.Lerp(worn, OnChair(bare), BehindRails),
        _ => Vector3.Lerp(worn, OnChair(bare) + new Vector3(0, 0, OverRail * (1 - BehindRails)), Maths.Smooth(Share / SlipsOff)),
    };

    // How much of its distance from the back a bag has: all of it before it gets to the chair.
    float BehindRails => MathF.Min(1, Share / PastRails);

    // By its straps, which end on the rail: what went round the shoulders and under the arms is pushed in behind it.
    static Vector3 OnChair(Vector3 p)
    {
        var high = MathF.Min(p.Y, RailHeight);
        if (p.Z < -ShirtBack) return new(p.X, high, p.Z - OverRail);
        return new(p.X / 2, high, p.Y > RailHeight ? -AtRail : -InBag);
    }

    /// <summary>Where a point of the cloth comes to lie, and how it faces. `hem`: where the cloth ends on somebody who stands.</summary>
    public (Vector3 Point, Vector3 Facing) Lay(Vector3 p, Vector3 facing, float hem)
    {
        var (lies, faces) = Laid(p, facing, hem);
        return (Vector3.Lerp(p, lies, Share), Vector3.Normalize(Vector3.Lerp(facing, faces, Share)));
    }

    (Vector3 Point, Vector3 Facing) Laid(Vector3 p, Vector3 facing, float hem)
    {
        var way = new Vector2(p.X / HalfWidth, p.Z / HalfDepth);
        float off = way.Length(), down = MathF.Min((WaistY - p.Y) / (WaistY - hem), 1);
        if (off > 0.01f) way /= off;
        if (off > 1) off = 1 + SwingShare * (off - 1);
        off *= MathF.Pow(MathF.Pow(MathF.Abs(way.X), Boxy) + MathF.Pow(MathF.Abs(way.Y), Boxy), -1 / Boxy);

        float front = Maths.Smooth((way.Y - 0.1f) / 0.7f), forward = 1 - MathF.Pow(1 - down, 6);
        var knees = LegsOut ? PastKneesOut : PastKnees;
        var deep = way.Y > 0 ? float.Lerp(HalfDepth, knees, forward) : HalfDepth;
        float x = way.X * HalfWidth * off, z = way.Y * off * deep;
        z -= SinkDepth * front * forward * MathF.Max(0, 1 - MathF.Abs(x) / KneeAside);
        float higher = (CafeLayout.SeatHeight - Seat) / Grown.Scale;                // the lower the seat, the higher the knees
        var hangs = HemAtKnees - HangShare * MathF.Max(0, ShortHem - hem);
        var beside = float.Lerp(WaistY, HemOnSeat, down);
        var before = float.Lerp(WaistY, hangs, MathF.Pow(down, 1.6f)) + higher * forward;
        var at = new Vector3(x, float.Lerp(beside, before, front), z);

        var outward = new Vector3(way.X, 0, way.Y);
        if (Vector3.Dot(outward, facing) < 0.5f) return (at, facing);        // a lining
        var knee = Vector3.Normalize(new(x - MathF.CopySign(KneeAside, x), 0, MathF.Max(z - KneeAhead, 0.03f)));
        var (steep, flat) = MathF.SinCos(down * MathF.PI / 2);
        var aside = Vector3.Lerp(outward, knee, front * forward) * float.Lerp(1, steep, front);
        return (at, Vector3.Normalize(aside + Vector3.UnitY * float.Lerp(0.3f, flat, front)));
    }
}

/// <summary>What is behind somebody who sits.</summary>
public enum SeatBack { None, Soft, Rails }
