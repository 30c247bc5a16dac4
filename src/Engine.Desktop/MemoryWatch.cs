namespace Engine.Desktop;

/// <summary>Looks from time to time whether memory runs out, because desktops don't tell a program.</summary>
sealed class MemoryWatch
{
    const double LookEvery = 10;                // seconds between two looks
    const double AgainAfter = 60;               // seconds after a look that found too little memory
    const double FullShare = 0.95;              // of all there is

    double next = LookEvery;

    internal void Look(double now)
    {
        if (now < next) return;

        var seen = GC.GetGCMemoryInfo(GCKind.Any);
        bool low = seen.MemoryLoadBytes > FullShare * seen.TotalAvailableMemoryBytes;
        next = now + (low ? AgainAfter : LookEvery);
        if (low) Device.LowMemory?.Invoke();
    }
}
