namespace Tarn;

/// A wheel of rewards: one free spin a day, more for adverts.
public interface ISpinWheelService : IFeature
{
    IReadOnlyList<SpinWheelConfig.Slice> Slices { get; }
    float SpinDuration { get; }
    int ExtraTurns { get; }
    bool HasFreeSpin { get; }
    TimeSpan TimeUntilFreeSpin { get; }
    int AdSpinsLeft { get; }

    /// The slice it will stop on, or -1.
    int SpinFree();
    Task<int> SpinWithAd();
    Reward? Collect(int slice);

    /// The prize of a turn during which the game was closed.
    Reward? CollectWaiting();
}
