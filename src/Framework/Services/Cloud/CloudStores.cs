namespace Tarn;

/// <summary>Picks the store for the save's cloud copy.</summary>
public static class CloudStores
{
    public static ICloudStore Create(CloudSaveConfig? config) =>
        config is { Enabled: true } ? new BackupFolder(config.SavedGameName) : new NoCloudStore();
}

/// <summary>Stands in for a store while cloud saving is switched off.</summary>
public sealed class NoCloudStore : ICloudStore
{
    public bool IsAvailable => false;
    public bool IsSignedIn => false;
    public string Place => "";
    public Task<bool> SignIn(bool silent) => Task.FromResult(false);
    public Task<CloudRead> Load() => Task.FromResult(CloudRead.Nothing);
    public Task<bool> Save(byte[] data, byte[]? seen) => Task.FromResult(false);
    public Task<bool> Delete(byte[] seen) => Task.FromResult(true);
    public Task<bool> SetAside(byte[] seen) => Task.FromResult(false);
}
