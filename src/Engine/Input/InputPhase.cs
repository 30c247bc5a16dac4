namespace Engine;

/// Phase 1: hosts post what the hands did, the frame turns it into the state of `Pointer` and `Keys`.
static class InputPhase
{
    /// Filled by the hosts between frames, in order.
    internal static readonly List<DeviceEvent> Posted = [];

    /// Once a frame, before anything reads `Pointer` or `Keys`.
    internal static void Take()
    {
        Keys.Begin();
        Pointer.Take(Posted);
    }

    /// A new host begins: nothing is pressed.
    internal static void Reset()
    {
        Posted.Clear();
        Keys.Reset();
        Pointer.Reset();
    }
}
