namespace Tarn;

/// How near the next chest is.
public interface IProgressChestService : IFeature
{
    int Progress { get; }
    int Required { get; }
    bool IsReady { get; }
    Reward? Open();
}
