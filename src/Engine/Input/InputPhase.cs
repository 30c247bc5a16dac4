namespace Engine;

/// <summary>Phase 1: hosts post what the hands did, the frame turns it into the state of `Pointer` and `Keys`.</summary>
static class InputPhase
{
    /// <summary>What hands did since the last frame, in order; the hosts fill it.</summary>
    internal static readonly List<DeviceEvent> Posted = [];

    /// <summary>Takes in what hands did, once a frame, before anything reads `Pointer` or `Keys`.</summary>
    internal static void TakeInput()
    {
        Keys.Begin();
        Pointer.TakeEvents(Posted);
    }

    /// <summary>Forgets all that was pressed, because a new host begins.</summary>
    internal static void Reset()
    {
        Posted.Clear();
        Keys.Reset();
        Pointer.Reset();
    }
}
