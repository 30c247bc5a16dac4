namespace Engine;

/// <summary>Phase 1: hosts post what the hands did, the frame turns it into the state of `Pointer` and `Keys`.</summary>
static class InputPhase
{
    /// <summary>Filled by the hosts between frames, in order.</summary>
    internal static readonly List<DeviceEvent> Posted = [];

    /// <summary>Takes in what hands did, once a frame, before anything reads `Pointer` or `Keys`.</summary>
    internal static void Take()
    {
        Keys.Begin();
        Pointer.Take(Posted);
    }

    /// <summary>A new host begins: nothing is pressed.</summary>
    internal static void Reset()
    {
        Posted.Clear();
        Keys.Reset();
        Pointer.Reset();
    }
}
