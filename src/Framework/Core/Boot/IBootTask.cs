namespace Tarn;

/// <summary>One step of the start-up; lower orders run earlier, one after the other.</summary>
public interface IBootTask
{
    int BootOrder { get; }
    Task BootAsync(CancellationToken cancel);
}

/// <summary>A boot task that may take longer, or less long, than the others.</summary>
public interface IBootTaskTimeout
{
    float TimeoutSeconds { get; }
}
