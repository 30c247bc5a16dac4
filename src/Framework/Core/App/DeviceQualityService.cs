namespace Tarn;

/// <summary>Picks the quality level from the machine's cores and memory, before anything is drawn.</summary>
public sealed class DeviceQualityService(GameConfig config) : IBootTask
{
    public int BootOrder => BootStage.Quality;

    public Task BootAsync(CancellationToken cancel)
    {
        if (config.AutoQuality) Screen.Quality = PickTier(Device.Cores, Device.MemoryMb);
        return Task.CompletedTask;
    }

    /// <summary>The quality level that suits a machine: 0 low, 1 medium, 2 high.</summary>
    public static int PickTier(int cores, int memoryMb)
    {
        if (cores <= 4 || memoryMb <= 3072) return 0;
        return memoryMb <= 6144 ? 1 : 2;
    }
}
