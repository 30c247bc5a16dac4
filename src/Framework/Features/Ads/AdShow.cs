namespace Tarn;

/// <summary>One full-screen advert from its call to its end, and what is known about it meanwhile.</summary>
public sealed class AdShow(bool rewarded, string? placement)
{
    static int lastId;

    static AdShow() => Host.Begins += static () => lastId = 0;

    public int Id { get; } = ++lastId;
    public bool Rewarded { get; } = rewarded;
    public string Placement { get; } = placement ?? "";
    public TaskCompletionSource<bool> Source { get; } = new();

    public bool Displayed, Earned, Closed, Finished;
    /// <summary>Whether it came up after its own show was let go: nobody waits for it.</summary>
    public bool Orphan;
    public bool BeenAway, Touched;
    /// <summary>Seconds that the game has been in front since the last sign of the advert.</summary>
    public float FrontSeconds;
    /// <summary>Seconds of frames since the advert was called for, and since it came on the screen.</summary>
    public float RunningSeconds, ShownSeconds;

    public string Format => Rewarded ? "rewarded" : "interstitial";
    public string Name => $"{Format}#{Id} '{Placement}'";

    public string Told(bool result) => (Rewarded, result) switch
    {
        (true, true) => "reward",
        (true, false) => "no reward",
        (false, true) => "shown",
        (false, false) => "not shown",
    };
}
