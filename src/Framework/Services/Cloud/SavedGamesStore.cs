namespace Tarn;

[Flags]
public enum CloudFault { None, SignIn = 1, Load = 2, Save = 4, Delete = 8 }

/// A computer's cloud: a folder beside the save, which the player may let any cloud drive carry on.
public sealed class SavedGamesStore(string savedGameName) : ICloudStore
{
    const string Account = "cloud/account";                       // there since the player signed in

    readonly string savedGame = "cloud/" + savedGameName;

    /// What is to go wrong, for tests and developers.
    public static CloudFault Faults { get; set; }

    public bool IsAvailable => true;
    public bool IsSignedIn { get; private set; }

    public Task<bool> SignIn(bool silent) => Try(CloudFault.SignIn, false, () =>
    {
        if (!silent) Files.WriteText(Account, "");
        return IsSignedIn = Files.Exists(Account);
    });

    public Task<CloudRead> Load() => Try(CloudFault.Load, CloudRead.Failed, () =>
    {
        if (!IsSignedIn) return CloudRead.Failed;
        return Files.Read(savedGame) is { Length: > 0 } data ? new CloudRead(CloudAnswer.Data, data) : CloudRead.Nothing;
    });

    public Task<bool> Save(byte[] data, string description, TimeSpan played) => Try(CloudFault.Save, false, () =>
    {
        if (!IsSignedIn) return false;
        Files.Write(savedGame, data);
        return true;
    });

    /// The marker goes first: where the file itself can't be removed, it tells that nothing is left in it.
    public Task<bool> Delete() => Try(CloudFault.Delete, false, () =>
    {
        if (!IsSignedIn) return false;
        Files.Write(savedGame, CloudSaveFile.ResetMarker(Time.Utc()));
        Files.Delete(savedGame);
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
