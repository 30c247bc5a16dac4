/*
 * Reads the platform's time on each call and adds DebugOffset, so a new offset moves UtcNow and
 * LocalNow at once.
 */
namespace Tarn;

/// <summary>The calendar's clock, which developer commands may move.</summary>
public interface ITimeService
{
    DateTime UtcNow { get; }
    DateTime LocalNow { get; }
    TimeSpan DebugOffset { get; set; }
}

public sealed class TimeService : ITimeService
{
    public DateTime UtcNow => Time.Utc() + DebugOffset;
    public DateTime LocalNow => Time.Utc().ToLocalTime() + DebugOffset;
    public TimeSpan DebugOffset { get; set; }
}
