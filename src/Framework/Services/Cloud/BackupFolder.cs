namespace Tarn;

[Flags]
public enum CloudFault { None, SignIn = 1, Load = 2, Save = 4, Delete = 8 }

/// <summary>The save's copy in a folder of the player's choice: on another disk, or one that a cloud drive carries on.
/// The folder may be away for a while, as a memory stick is; then every answer is a failure and nothing is lost.</summary>
public sealed class BackupFolder(string savedGameName) : ICloudStore
{
    /// <summary>The setting for the backup's folder. It is this machine's: no save may bring along another one's path.</summary>
    public const string FolderKey = "Tarn.Backup.Folder";

    string? folder;

    /// <summary>What is to go wrong with the folder, for tests and developers.</summary>
    public static CloudFault Faults { get; set; }

    public bool IsAvailable => true;
    public bool IsSignedIn => folder != null;
    public string Place
    {
        get
        {
            if (folder == null) return "";
            var name = Path.GetFileName(Path.TrimEndingDirectorySeparator(folder));
            return name.Length > 0 ? name : folder;
        }
    }

    string File => $"{folder}/{savedGameName}.json";

    public async Task<bool> SignIn(bool silent)
    {
        if (Faults.HasFlag(CloudFault.SignIn)) return false;
        if (!silent)
        {
            if (await Device.AskFolder(Prefs.Get(FolderKey, "")) is not { Length: > 0 } chosen) return false;
            Prefs.Set(FolderKey, chosen);
            Prefs.Save();
        }
        folder = Prefs.Get(FolderKey, "") is { Length: > 0 } kept ? kept : null;
        return IsSignedIn;
    }

    public Task<CloudRead> Load() => Try(CloudFault.Load, CloudRead.Failed, () =>
        Files.Read(File) is { Length: > 0 } data ? new CloudRead(CloudAnswer.Data, data) : CloudRead.Nothing);

    public Task<bool> Save(byte[] data, string description, TimeSpan played) => Try(CloudFault.Save, false, () =>
    {
        Files.Write(File, data);
        return true;
    });

    /// <summary>Deletes the copy. The marker goes first:
    /// where the file itself can't be removed, it tells that nothing is left in it.</summary>
    public Task<bool> Delete() => Try(CloudFault.Delete, false, () =>
    {
        Files.Write(File, CloudSaveFile.ResetMarker(Time.Utc()));
        Files.Delete(File);
        return true;
    });

    public Task<bool> SetAside() => Try(CloudFault.Save, false, () =>
    {
        Files.Move(File, OldSaves.FreeName(File, OldSaves.Damaged));
        return true;
    });

    // A slow disk must not hold up a frame.
    async Task<T> Try<T>(CloudFault step, T failed, Func<T> work)
    {
        if (folder == null || Faults.HasFlag(step)) return failed;
        try
        {
            return await Main.Aside(() => Files.HasFolder(folder) ? work() : failed);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Warn("Backup", $"{step}: {fault.Message}");
            return failed;
        }
    }
}
