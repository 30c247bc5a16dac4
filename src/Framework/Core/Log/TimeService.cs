namespace Tarn;

public sealed class TimeService : ITimeService
{
    public DateTime UtcNow => Time.Utc() + DebugOffset;
    public DateTime LocalNow => Time.Utc().ToLocalTime() + DebugOffset;
    public TimeSpan DebugOffset { get; set; }
}
