namespace Tarn;

[Flags]
public enum CloudFault { None, SignIn = 1, Load = 2, Save = 4, Delete = 8 }

/// A computer's cloud: a folder beside the save, which the player may let any cloud drive carry on. Signing in makes it.
public sealed class SavedGamesStore(string savedGameName) : ICloudStore
{
    readonly string folder = Path.Combine(Device.DataFolder, "cloud");
    string SavedGame => Path.Combine(folder, savedGameName);

    /// What is to go wrong, for tests and developers.
    public static CloudFault Faults { get; set; }

    public bool IsAvailable => true;
    public bool IsSignedIn { get; private set; }

    public Task<bool> SignIn(bool silent) => Try(CloudFault.SignIn, false, () =>
    {
        if (!silent) Directory.CreateDirectory(folder);
        return IsSignedIn = Directory.Exists(folder);
    });

    public Task<CloudRead> Load() => Try(CloudFault.Load, CloudRead.Failed, () =>
    {
        if (!IsSignedIn || !Directory.Exists(folder)) return CloudRead.Failed;
        var file = new FileInfo(SavedGame);
        if (!file.Exists || file.Length == 0) return CloudRead.Nothing;
        return file.Length > CloudSaveFile.LargestSave ? CloudRead.Failed : new CloudRead(CloudAnswer.Data, File.ReadAllBytes(SavedGame));
    });

    public Task<bool> Save(byte[] data, string description, TimeSpan played) => Try(CloudFault.Save, false, () =>
    {
        if (!IsSignedIn) return false;
        SafeFile.Write(SavedGame, data);
        return true;
    });

    /// The marker goes first: where the file itself can't be removed, it tells that nothing is left in it.
    public Task<bool> Delete() => Try(CloudFault.Delete, false, () =>
    {
        if (!IsSignedIn) return false;
        SafeFile.Write(SavedGame, CloudSaveFile.ResetMarker(Time.Utc()));
        SaveReset.TryDelete(SavedGame);
        return true;
    });

    static Task<T> Try<T>(CloudFault step, T failed, Func<T> work)
    {
        if (Faults.HasFlag(step)) return Task.FromResult(failed);
        try
        {
            return Task.FromResult(work());
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Warn("Cloud", $"{step}: {fault.Message}");
            return Task.FromResult(failed);
        }
    }
}
