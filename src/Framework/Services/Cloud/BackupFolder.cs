namespace Tarn;

[Flags]
public enum CloudFault { None, SignIn = 1, Load = 2, Save = 4, Delete = 8 }

/// <summary>The save's copy in a folder of the player's choice: on another disk, or one that a cloud drive carries on.
/// The folder may be away for a while, as a memory stick is; then every answer is a failure and nothing is lost.</summary>
public sealed class BackupFolder(string savedGameName) : ICloudStore
{
    /// <summary>The setting for the backup's folder. It is this machine's: no save may bring along another one's path.</summary>
    public const string FolderKey = "Tarn.Backup.Folder";

    const float AnswerSeconds = 1;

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

    public async Task<bool> SignIn(bool silent)
    {
        if (Faults.HasFlag(CloudFault.SignIn)) return false;
        if (!silent)
        {
            if (await Device.AskFolder(await LastChosen()) is not { Length: > 0 } chosen) return false;
            Prefs.Set(FolderKey, chosen);
            Prefs.Save();
        }
        folder = Prefs.Get(FolderKey, "") is { Length: > 0 } kept ? kept : null;
        return IsSignedIn;
    }

    // Where the system's window begins; "" when that folder doesn't answer, for the window would wait for it.
    static async Task<string> LastChosen()
    {
        var last = Prefs.Get(FolderKey, "");
        var there = Main.Aside(() => Files.HasFolder(last));
        await Task.WhenAny(there, TaskExtensions.DelayRealtime(AnswerSeconds));
        return there is { IsCompletedSuccessfully: true, Result: true } ? last : "";
    }

    public Task<CloudRead> Load() => Try(CloudFault.Load, CloudRead.Failed, file =>
        Read(file) is { } data ? new CloudRead(CloudAnswer.Data, data) : CloudRead.Nothing);

    public Task<bool> Save(byte[] data, byte[]? seen) => Try(CloudFault.Save, false, file =>
    {
        if (!Holds(file, seen)) return false;
        Files.Write(file, data);
        return true;
    });

    /// <summary>Deletes the copy. The marker goes first:
    /// where the file itself can't be removed, it tells that nothing is left in it.</summary>
    public Task<bool> Delete(byte[] seen) => Try(CloudFault.Delete, false, file =>
    {
        if (!Holds(file, seen)) return false;
        Files.Write(file, CloudSaveFile.ResetMarker(Time.Utc()));
        Files.Delete(file);
        return true;
    });

    public Task<bool> SetAside(byte[] seen) => Try(CloudFault.Save, false, file =>
    {
        if (!Holds(file, seen)) return false;
        Files.Move(file, OldSaves.FreeName(file, OldSaves.Damaged));
        return true;
    });

    static bool Holds(string file, byte[]? seen) => Read(file).AsSpan().SequenceEqual(seen);

    static byte[]? Read(string file) => Files.Read(file) is { Length: > 0 } data ? data : null;

    // A slow disk must not hold up a frame.
    async Task<T> Try<T>(CloudFault step, T failed, Func<string, T> work)
    {
        if (folder is not { } here || Faults.HasFlag(step)) return failed;
        try
        {
            return await Main.Aside(() => Files.HasFolder(here) ? work($"{here}/{savedGameName}.json") : failed);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Warn("Backup", $"{step}: {fault.Message}");
            return failed;
        }
    }
}
