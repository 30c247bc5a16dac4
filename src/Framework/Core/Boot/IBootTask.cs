namespace Tarn;

/// One step of the start-up; lower orders run earlier, one after the other.
public interface IBootTask
{
    int BootOrder { get; }
    Task BootAsync(CancellationToken cancel);
}

/// A boot task that may take longer, or less long, than the others.
public interface IBootTaskTimeout
{
    float TimeoutSeconds { get; }
}
