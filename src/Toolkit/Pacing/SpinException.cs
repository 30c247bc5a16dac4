namespace Pennyway;

/// A coroutine went round and round without ever waiting.
public sealed class SpinException(int steps, int frames)
    : Exception(FormattableString.Invariant($"spin: over {steps} steps a frame without yielding, {frames} frames in a row"));
