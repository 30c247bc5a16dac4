namespace Tarn;

/// A step of the start, behind the loading bar.
public interface IBootTask
{
    /// Lower runs earlier.
    int BootOrder { get; }

    Task BootAsync(CancellationToken cancel);
}

/// A boot task that may take another time than the configured one.
public interface IBootTaskTimeout
{
    float TimeoutSeconds { get; }
}
