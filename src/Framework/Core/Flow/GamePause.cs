/*
 * Keeps the set of objects that want a pause and stops time while the set is not empty. The first
 * holder sets the scale to 0, and the last one to leave sets it to 1.
 */
namespace Tarn;

/// <summary>Holds game time still for as long as anybody asks for a pause.</summary>
public sealed class GamePause : IDisposable
{
    readonly HashSet<object> holders = [];

    public event Action<bool>? Changed;

    public void Pause(object? holder)
    {
        // Adding the same holder twice counts once, so one Resume is enough for it.
        if (holder == null || !holders.Add(holder) || holders.Count > 1) return;
        Time.Scale = 0;
        Changed?.Invoke(true);
    }

    public void Resume(object? holder)
    {
        if (holder != null && holders.Remove(holder) && holders.Count == 0) Go();
    }

    public void ResumeAll()
    {
        if (holders.Count == 0) return;
        holders.Clear();
        Go();
    }

    public void Dispose()
    {
        // Time runs again, but Changed is not raised.
        holders.Clear();
        Time.Scale = 1;
    }

    void Go()
    {
        Time.Scale = 1;
        Changed?.Invoke(false);
    }
}
