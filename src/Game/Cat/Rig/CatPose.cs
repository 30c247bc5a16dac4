namespace Pennyway;

/// <summary>How the cat holds herself: angles in degrees, lengths in metres.</summary>
public readonly record struct CatPose
{
    /// <summary>Metres by which the body is lowered.</summary>
    public float Sink { get; init; }
    /// <summary>Metres by which the body is moved forward.</summary>
    public float ForwardBy { get; init; }
    public float Hips { get; init; }
    public float Spine { get; init; }
    public float Neck { get; init; }
    public float Head { get; init; }
    public float HeadRoll { get; init; }
    /// <summary>Degrees by which the front legs are turned against the body: below 0 forwards, above 0 backwards.</summary>
    public float FrontLegs { get; init; }
    public float BackLegs { get; init; }
    public float FrontPaws { get; init; }
    public float BackPaws { get; init; }
    /// <summary>The length of the front legs; 1 as she stands.</summary>
    public float ReachF { get; init; }
    public float ReachB { get; init; }
    public float TailLift { get; init; }
    public float TailCurl { get; init; }
    /// <summary>Degrees that the tail lies round the body.</summary>
    public float TailWrap { get; init; }
    public float Ears { get; init; }
    /// <summary>How far the eyes are open: 0 shut, 1 open.</summary>
    public float Eyes { get; init; }
    public float Mouth { get; init; }
    /// <summary>Degrees by which the right front leg is raised.</summary>
    public float RaisedLeg { get; init; }
    /// <summary>Metres by which the back legs are spread.</summary>
    public float BackSpread { get; init; }
    /// <summary>Degrees that she has rolled onto her side or back.</summary>
    public float Roll { get; init; }

    public static CatPose Lerp(in CatPose a, in CatPose b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new()
        {
            Sink = a.Sink + (b.Sink - a.Sink) * t, ForwardBy = a.ForwardBy + (b.ForwardBy - a.ForwardBy) * t,
            Hips = a.Hips + (b.Hips - a.Hips) * t, Spine = a.Spine + (b.Spine - a.Spine) * t,
            Neck = a.Neck + (b.Neck - a.Neck) * t, Head = a.Head + (b.Head - a.Head) * t,
            HeadRoll = a.HeadRoll + (b.HeadRoll - a.HeadRoll) * t, FrontLegs = a.FrontLegs + (b.FrontLegs - a.FrontLegs) * t,
            BackLegs = a.BackLegs + (b.BackLegs - a.BackLegs) * t, FrontPaws = a.FrontPaws + (b.FrontPaws - a.FrontPaws) * t,
            BackPaws = a.BackPaws + (b.BackPaws - a.BackPaws) * t, ReachF = a.ReachF + (b.ReachF - a.ReachF) * t,
            ReachB = a.ReachB + (b.ReachB - a.ReachB) * t, TailLift = a.TailLift + (b.TailLift - a.TailLift) * t,
            TailCurl = a.TailCurl + (b.TailCurl - a.TailCurl) * t, TailWrap = a.TailWrap + (b.TailWrap - a.TailWrap) * t,
            Ears = a.Ears + (b.Ears - a.Ears) * t, Eyes = a.Eyes + (b.Eyes - a.Eyes) * t,
            Mouth = a.Mouth + (b.Mouth - a.Mouth) * t, RaisedLeg = a.RaisedLeg + (b.RaisedLeg - a.RaisedLeg) * t,
            BackSpread = a.BackSpread + (b.BackSpread - a.BackSpread) * t, Roll = a.Roll + (b.Roll - a.Roll) * t,
        };
    }

    public static readonly CatPose Stand = new() { ReachF = 1, ReachB = 1, TailLift = 52, TailCurl = 9, Eyes = 1 };

    public static readonly CatPose Sit = new()
    {
        Sink = 0.058f, ForwardBy = 0.01f, Hips = -34, Spine = -6, Neck = 19, Head = 21,
        FrontLegs = 40, BackLegs = -36, BackPaws = 70, ReachF = 1.22f, ReachB = 0.95f, BackSpread = 0.008f,
        TailLift = 12, TailCurl = -15, TailWrap = 40, Eyes = 1,
    };

    // On her belly and both haunches.
    static readonly CatPose lying = new()
    {
        Sink = 0.086f, Hips = -9, Spine = 9,
        FrontLegs = -86, BackLegs = -79, FrontPaws = 86, BackPaws = 88, ReachF = 0.62f, ReachB = 1, BackSpread = -0.014f,
        TailLift = -18, TailCurl = -2, TailWrap = 46, Eyes = 1,
    };

    public static readonly CatPose Loaf = lying with { Neck = -4, Head = 4 };
    public static readonly CatPose Lie = lying with { Spine = 7, Neck = -16, Head = 10, ReachF = 0.8f };

    public static readonly CatPose Eat = new()
    {
        Sink = 0.03f, Hips = 12, Spine = 4, Neck = 50, Head = -16,
        FrontLegs = 16, BackLegs = -22, FrontPaws = -16, BackPaws = 22, ReachF = 0.8f, ReachB = 0.95f,
        TailLift = 4, TailCurl = 3, TailWrap = 10, Ears = -4, Eyes = 0.55f,
    };

    public static readonly CatPose Sleep = lying with { Neck = 14, Head = 10, HeadRoll = 10, Ears = -8, Eyes = 0 };

    public static readonly CatPose Stretch = new()
    {
        Sink = 0.02f, ForwardBy = -0.03f, Hips = 16, Spine = 8, Neck = -18, Head = -14,
        FrontLegs = -66, BackLegs = -16, FrontPaws = 50, ReachF = 1.3f, ReachB = 1,
        TailLift = 62, TailCurl = 6, Ears = -6, Eyes = 0,
    };

    public static readonly CatPose Crouch = new()
    {
        Sink = 0.047f, Neck = -14, Head = -6,
        FrontLegs = 48, BackLegs = -48, FrontPaws = -48, BackPaws = 48, ReachF = 0.79f, ReachB = 0.7f,
        TailLift = -6, TailCurl = 3, Ears = 5, Eyes = 1,
    };

    /// <summary>How she gathers herself before a leap. Her tail stays up as she stands: behind her may be a screen or a glass.</summary>
    public static readonly CatPose Gather = Crouch with { TailLift = Stand.TailLift, TailCurl = Stand.TailCurl };

    public static readonly CatPose LeapUp = new()
    {
        Hips = -30, Neck = -8, Head = -2,
        FrontLegs = -48, BackLegs = 46, FrontPaws = 30, BackPaws = -20, ReachF = 1.12f, ReachB = 1.08f,
        TailLift = 26, TailCurl = 2, Ears = -10, Eyes = 1,
    };

    public static readonly CatPose LeapOver = new()
    {
        Hips = -6, Neck = -10, Head = 4,
        FrontLegs = -74, BackLegs = 76, FrontPaws = 22, BackPaws = -24, ReachF = 1.2f, ReachB = 1.2f,
        TailLift = 10, TailCurl = 4, Ears = -12, Eyes = 1,
    };

    public static readonly CatPose LeapDown = new()
    {
        Hips = 24, Neck = -26, Head = -4,
        FrontLegs = -52, BackLegs = 58, FrontPaws = 30, BackPaws = -24, ReachF = 1.2f, ReachB = 1.12f,
        TailLift = 30, TailCurl = 3, Ears = -10, Eyes = 1,
    };

    public static readonly CatPose LieLow = lying with { Neck = 18, Head = 2, Ears = 2 };

    public static readonly CatPose InBox = new()
    {
        Sink = 0.125f, Neck = -12, Head = 8,
        FrontLegs = 88, BackLegs = -88, FrontPaws = -88, BackPaws = 88, ReachF = 0.62f, ReachB = 0.45f, BackSpread = -0.014f,
        TailLift = -18, TailCurl = -2, TailWrap = 46, Ears = 4, Eyes = 1,
    };

    /// <summary>How she holds herself on the way down into a box.</summary>
    public static readonly CatPose IntoBox = InBox with { Sink = 0.06f };

    public static readonly CatPose Groom = new()
    {
        Sink = 0.058f, ForwardBy = 0.01f, Hips = -34, Spine = -6, Neck = 29, Head = 27, HeadRoll = 14,
        FrontLegs = 40, BackLegs = -36, BackPaws = 70, ReachF = 1.22f, ReachB = 0.95f, RaisedLeg = -112, BackSpread = 0.008f,
        TailLift = 12, TailCurl = -15, TailWrap = 40, Eyes = 0,
    };

    public static readonly CatPose LieStretch = lying with
    {
        ForwardBy = 0.01f, Neck = 4, Head = -8, FrontLegs = -78, FrontPaws = 70, ReachF = 1.15f, TailWrap = 40, Ears = -8, Eyes = 0,
    };
}
