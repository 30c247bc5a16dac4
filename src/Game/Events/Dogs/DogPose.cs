namespace Pennyway;

/// <summary>How a dog holds itself: shares from 0 to 1, and degrees.</summary>
readonly record struct DogPose
{
    public float Sit { get; init; }
    public float Lie { get; init; }
    /// <summary>How far the dog bows with its front.</summary>
    public float Bow { get; init; }
    /// <summary>How far a front paw is raised.</summary>
    public float Paw { get; init; }
    /// <summary>How far a long dog sits up on its haunches, so that it is short.</summary>
    public float Upright { get; init; }
    /// <summary>How far a hind leg comes up to the ear.</summary>
    public float Kick { get; init; }
    /// <summary>Metres that the dog is off the floor.</summary>
    public float HeightOffFloor { get; init; }
    /// <summary>How wide the mouth is open.</summary>
    public float Gape { get; init; }
    /// <summary>Degrees that the dog has rolled to the side.</summary>
    public float Roll { get; init; }
    /// <summary>Degrees that the legs swing.</summary>
    public float Step { get; init; }
    public float Nod { get; init; }
    public float Turn { get; init; }
    public float Tilt { get; init; }
    public float TailUp { get; init; }
    public float TailSide { get; init; }

    /// <summary>How a dog walks. `stride`: 1 for two steps; `share`: how much of a walk it is, standing at 0.</summary>
    public static DogPose Walk(float stride, float share) => new()
    {
        Step = 30 * share * MathF.Sin(stride * MathF.Tau),
        Nod = -4 * share,
        TailUp = 14 + 8 * share,
        TailSide = (28 - 10 * share) * MathF.Sin(stride * 2 * MathF.Tau + Time.Now * 14 * (1 - share)),
    };

    /// <summary>How a dog waits: it looks where its person went.</summary>
    public static DogPose Wait(float turn) => new() { Sit = 1, Nod = -10, Turn = turn, Tilt = Wave(5, 0.9f), TailSide = Wave(14, 3) };

    /// <summary>How a dog waits in a lift: there is no room for all of its length.</summary>
    public static DogPose Ride => Wait(0) with { Upright = 1, Nod = 0, TailUp = 70, TailSide = 0 };

    /// <summary>How a dog wonders: its head goes to one side, then to the other. Where does she stay so long?</summary>
    public static DogPose Wonder => new() { Sit = 1, Nod = -12, Tilt = 26 * MathF.Sign(Wave(1, 2.6f)), TailSide = Wave(10, 5) };

    /// <summary>How a dog dreams: it sees something good in its mind.</summary>
    public static DogPose Dream => new() { Sit = 1, Nod = -26 + Wave(3, 16), Tilt = 8, TailSide = Wave(38, 13) };

    /// <summary>How a dog is bored: the head sinks onto the paws, and only the tail still hopes.</summary>
    public static DogPose Bored => new() { Lie = 1, Nod = 22, Tilt = 6, TailUp = -10, TailSide = MathF.Max(0, Wave(16, 2)) * Wave(1, 12) };

    /// <summary>How a dog beams: up at its person, and the tail sweeps the floor.</summary>
    public static DogPose Beam(float turn) => new() { Sit = 1, Nod = -24, Turn = turn, TailSide = Wave(44, 15) };

    public static DogPose Yawn => new() { Sit = 1, Nod = -34, Tilt = 6, Gape = 1 };

    public static DogPose Scratch => new() { Sit = 1, Nod = 8, Tilt = -24, Kick = 0.75f + Wave(0.25f, 34) };

    /// <summary>How a dog shakes off the rain, wet from the nose to the tail; not for long.</summary>
    public static DogPose Shake => new() { Roll = Wave(22, 46), Tilt = Wave(-26, 46, -0.9f), Nod = 10, TailSide = Wave(50, 46, 1.2f) };

    /// <summary>How a dog is glad: its person is back, and it can't keep its feet on the floor.</summary>
    public static DogPose Joy => new()
    {
        HeightOffFloor = MathF.Abs(Wave(0.13f, 9)),
        Bow = MathF.Max(0, Wave(0.4f, 18)),
        Nod = -18,
        TailUp = 34,
        TailSide = Wave(50, 24),
        Step = Wave(16, 18),
    };

    /// <summary>How a dog hopes: it sees its person pay. Soon!</summary>
    public static DogPose Hope(float turn) => new() { Nod = -12, Turn = turn, TailUp = 26, TailSide = Wave(42, 17), Step = Wave(5, 10) };

    public static DogPose Beg => new() { Sit = 1, Paw = 1, Nod = -16, Tilt = 14, TailSide = Wave(34, 12) };

    /// <summary>How a dog sniffs: the nose goes down to what it wants to know, a cat mostly.</summary>
    public static DogPose Sniff => new() { Bow = 1, Nod = 16 + Wave(4, 26), TailUp = 34, TailSide = Wave(40, 18) };

    // To and fro with time: `haste` in radians a second.
    static float Wave(float size, float haste, float ahead = 0) => size * MathF.Sin(Time.Now * haste + ahead);

    public static DogPose Lerp(in DogPose a, in DogPose b, float t)
    {
        return new()
        {
            Sit = To(a.Sit, b.Sit),
            Lie = To(a.Lie, b.Lie),
            Bow = To(a.Bow, b.Bow),
            Paw = To(a.Paw, b.Paw),
            Upright = To(a.Upright, b.Upright),
            Kick = To(a.Kick, b.Kick),
            HeightOffFloor = To(a.HeightOffFloor, b.HeightOffFloor),
            Gape = To(a.Gape, b.Gape),
            Roll = To(a.Roll, b.Roll),
            Step = To(a.Step, b.Step),
            Nod = To(a.Nod, b.Nod),
            Turn = To(a.Turn, b.Turn),
            Tilt = To(a.Tilt, b.Tilt),
            TailUp = To(a.TailUp, b.TailUp),
            TailSide = To(a.TailSide, b.TailSide),
        };

        float To(float from, float to) => from + (to - from) * t;
    }
}
