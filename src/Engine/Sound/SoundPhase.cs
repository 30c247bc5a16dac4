namespace Engine;

/// Once a frame after the late steps: publishes the sources to the mixer; without a device moves their positions by the clock.
static class SoundPhase
{
    internal static void Tick(double seconds) { }

    internal static void Reset() { }
}
