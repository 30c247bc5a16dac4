using System.Diagnostics;

namespace Engine;

/// Owns the clock and the devices. `Step` is the only way time passes.
public abstract class Host : IDisposable
{
    public static Host Now { get; private set; } = null!;

    readonly Stopwatch clock = Stopwatch.StartNew();

    public void Step(double seconds) => throw new NotImplementedException();

    public virtual void Dispose() { }

    /// Milliseconds since the host began; a manual clock adds 0.05 with each read.
    internal virtual double ReadMs() => clock.Elapsed.TotalMilliseconds;

    /// After the draw phase: the device shows the finished frame.
    internal virtual void Present() { }
}
