namespace Tarn;

/// The calendar's clock, which developer commands may move.
public interface ITimeService
{
    DateTime UtcNow { get; }
    DateTime LocalNow { get; }
    TimeSpan DebugOffset { get; set; }
}
