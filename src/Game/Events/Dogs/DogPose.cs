namespace Pennyway;

/// How a dog holds itself: shares from 0 to 1, and degrees.
readonly record struct DogPose
{
    public float Sit { get; init; }
    public float Bow { get; init; }                                       // its front goes down
    public float Paw { get; init; }                                       // one is raised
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

    /// Looks up to whoever may have a biscuit.
    public static DogPose SitUp => new() { Sit = 1, Nod = -16, Tilt = 7 * MathF.Sin(Time.Now * 0.9f), TailSide = 34 * MathF.Sin(Time.Now * 12) };

    public static DogPose Beg => SitUp with { Paw = 1, Tilt = 14 };

    /// The nose goes down to what it wants to know: a cat, mostly.
    public static DogPose Sniff => new() { Bow = 1, Nod = 16 + 4 * MathF.Sin(Time.Now * 26), TailUp = 34, TailSide = 40 * MathF.Sin(Time.Now * 18) };

    public static DogPose Lerp(in DogPose a, in DogPose b, float t)
    {
        return new()
        {
            Sit = To(a.Sit, b.Sit), Bow = To(a.Bow, b.Bow), Paw = To(a.Paw, b.Paw), Step = To(a.Step, b.Step), Nod = To(a.Nod, b.Nod),
            Turn = To(a.Turn, b.Turn), Tilt = To(a.Tilt, b.Tilt), TailUp = To(a.TailUp, b.TailUp), TailSide = To(a.TailSide, b.TailSide),
        };

        float To(float from, float to) => from + (to - from) * t;
    }
}
