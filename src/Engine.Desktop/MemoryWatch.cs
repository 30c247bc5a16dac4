namespace Engine.Desktop;

/// <summary>Looks from time to time whether memory runs out, because desktops don't tell a program.</summary>
sealed class MemoryWatch
{
    const double Every = 10;                    // seconds between two looks
    const double Again = 60;                    // seconds after a look that found too little memory
    const double Full = 0.95;                   // of all there is

    double next = Every;

    internal void Look(double now)
    {
        if (now < next) return;

        var seen = GC.GetGCMemoryInfo(GCKind.Any);
        bool low = seen.MemoryLoadBytes > Full * seen.TotalAvailableMemoryBytes;
        next = now + (low ? Again : Every);
        if (low) Device.LowMemory?.Invoke();
    }
}
