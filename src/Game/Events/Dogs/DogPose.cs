namespace Pennyway;

/// How a dog holds itself: shares from 0 to 1, and degrees.
readonly record struct DogPose
{
    public float Sit { get; init; }
    public float Lie { get; init; }
    public float Bow { get; init; }                                       // its front goes down
    public float Paw { get; init; }                                       // one is raised
    public float Kick { get; init; }                                      // a hind leg comes up to the ear
    public float Up { get; init; }                                        // metres off the floor
    public float Gape { get; init; }                                      // the mouth opens wide
    public float Roll { get; init; }                                      // degrees, to the side
    public float Step { get; init; }                                      // degrees that the legs swing
    public float Nod { get; init; }
    public float Turn { get; init; }
    public float Tilt { get; init; }
    public float TailUp { get; init; }
    public float TailSide { get; init; }

    /// `stride`: 1 for two steps; `share`: how much of a walk it is, standing at 0.
    public static DogPose Walk(float stride, float share) => new()
    {
        Step = 30 * share * MathF.Sin(stride * MathF.Tau), Nod = -4 * share, TailUp = 14 + 8 * share, TailSide = (28 - 10 * share) * MathF.Sin(stride * 2 * MathF.Tau + Time.Now * 14 * (1 - share)),
    };

    /// Waits, and looks where its person went.
    public static DogPose Wait(float turn) => new() { Sit = 1, Nod = -10, Turn = turn, Tilt = 5 * MathF.Sin(Time.Now * 0.9f), TailSide = 14 * MathF.Sin(Time.Now * 3) };

    /// Its head goes to one side, then to the other: where does she stay so long?
    public static DogPose Wonder => new() { Sit = 1, Nod = -12, Tilt = 26 * MathF.Sign(MathF.Sin(Time.Now * 2.6f)), TailSide = 10 * MathF.Sin(Time.Now * 5) };

    /// Sees something good in its mind.
    public static DogPose Dream => new() { Sit = 1, Nod = -26 + 3 * MathF.Sin(Time.Now * 16), Tilt = 8, TailSide = 38 * MathF.Sin(Time.Now * 13) };

    /// The head sinks onto the paws, and only the tail still hopes.
    public static DogPose Bored => new() { Lie = 1, Nod = 22, Tilt = 6, TailUp = -10, TailSide = 16 * MathF.Max(0, MathF.Sin(Time.Now * 2)) * MathF.Sin(Time.Now * 12) };

    /// Up at its person, and the tail sweeps the floor.
    public static DogPose Beam(float turn) => new() { Sit = 1, Nod = -24, Turn = turn, TailSide = 44 * MathF.Sin(Time.Now * 15) };

    public static DogPose Yawn => new() { Sit = 1, Nod = -34, Tilt = 6, Gape = 1 };

    public static DogPose Scratch => new() { Sit = 1, Nod = 8, Tilt = -24, Kick = 0.75f + 0.25f * MathF.Sin(Time.Now * 34) };

    /// Wet from the nose to the tail; not for long.
    public static DogPose Shake => new() { Roll = 22 * MathF.Sin(Time.Now * 46), Tilt = -26 * MathF.Sin(Time.Now * 46 - 0.9f), Nod = 10, TailSide = 50 * MathF.Sin(Time.Now * 46 + 1.2f) };

    /// Its person is back: it can't keep its feet on the floor.
    public static DogPose Joy => new()
    {
        Up = 0.13f * MathF.Abs(MathF.Sin(Time.Now * 9)), Bow = 0.4f * MathF.Max(0, MathF.Sin(Time.Now * 18)), Nod = -18, TailUp = 34, TailSide = 50 * MathF.Sin(Time.Now * 24), Step = 16 * MathF.Sin(Time.Now * 18),
    };

    /// Sees its person pay: soon!
    public static DogPose Hope(float turn) => new() { Nod = -12, Turn = turn, TailUp = 26, TailSide = 42 * MathF.Sin(Time.Now * 17), Step = 5 * MathF.Sin(Time.Now * 10) };

    public static DogPose Beg => new() { Sit = 1, Paw = 1, Nod = -16, Tilt = 14, TailSide = 34 * MathF.Sin(Time.Now * 12) };

    /// The nose goes down to what it wants to know: a cat, mostly.
    public static DogPose Sniff => new() { Bow = 1, Nod = 16 + 4 * MathF.Sin(Time.Now * 26), TailUp = 34, TailSide = 40 * MathF.Sin(Time.Now * 18) };

    public static DogPose Lerp(in DogPose a, in DogPose b, float t)
    {
        return new()
        {
            Sit = To(a.Sit, b.Sit), Lie = To(a.Lie, b.Lie), Bow = To(a.Bow, b.Bow), Paw = To(a.Paw, b.Paw), Kick = To(a.Kick, b.Kick), Up = To(a.Up, b.Up), Gape = To(a.Gape, b.Gape), Roll = To(a.Roll, b.Roll), Step = To(a.Step, b.Step), Nod = To(a.Nod, b.Nod),
            Turn = To(a.Turn, b.Turn), Tilt = To(a.Tilt, b.Tilt), TailUp = To(a.TailUp, b.TailUp), TailSide = To(a.TailSide, b.TailSide),
        };

        float To(float from, float to) => from + (to - from) * t;
    }
}
