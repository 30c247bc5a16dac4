namespace Tarn;

/// How far the start has come.
public interface IAppState
{
    bool IsReady { get; }
    float BootProgress { get; }                                   // 0 to 1
    Task WhenReady { get; }
}
