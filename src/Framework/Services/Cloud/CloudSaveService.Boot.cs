using Newtonsoft.Json.Linq;

namespace Tarn;

/// Runs before the save is read: a copy that the player chose, or one for a device without a save, is put in its place here.
public sealed partial class CloudSaveService
{
    public int BootOrder => BootStage.Cloud;

    public float TimeoutSeconds => config == null ? 8 : config.BootWait < 1 ? 3 : Math.Min(config.BootWait, 20) + 2;

    public async Task BootAsync(CancellationToken cancel)
    {
        if (SaveReset.WelcomeWaiting) SaveResetWelcome.Spawn();

        var path = JsonSaveService.SaveFilePath;
        if (ApplyPending(path) is { } applied) restoredAtBoot = rule.Read(applied);
        if (!store.IsAvailable) return;

        var hasLocal = File.Exists(path) || File.Exists(path + JsonSaveService.BackupSuffix);
        var loading = SignInAndLoad(AutoSignInAllowed(hasLocal && PastFirstDay(path)));
        if (hasLocal)
        {
            Compare(loading).Forget();
            return;
        }

        await Task.WhenAny(loading, Delay(config?.BootWaitSeconds ?? 1, cancel));
        if (!loading.IsCompleted)
        {
            Compare(loading).Forget();
            return;
        }

        var look = await Quietly(loading);
        CloudChecked = look.Known;
        var cloud = rule.Read(look.Copy?.Sections);
        if (look.Copy is not { Sections: not null } copy || cloud.IsFresh) return;

        Know(copy, cloud);
        if (save.IsLoaded)
        {
            CloudAhead = cloud;
            Changed?.Invoke();
            return;
        }
        SafeFile.Write(path, copy.Data);
        restoredAtBoot = cloud;
    }

    /// Moves the waiting copy into the save's place in one step, so that a crash leaves one of the two and never applies it twice.
    internal static JObject? ApplyPending(string path)
    {
        var pending = path + PendingSuffix;
        if (!File.Exists(pending)) return null;
        try
        {
            var sections = new FileInfo(pending).Length <= CloudSaveFile.LargestSave ? CloudSaveFile.Sections(File.ReadAllBytes(pending)) : null;
            if (sections != null)
            {
                if (File.Exists(path)) File.Replace(pending, path, path + ReplacedSuffix);
                else File.Move(pending, path);
                SaveReset.TryDelete(path + JsonSaveService.BackupSuffix);
                return sections;
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Error("Save", $"The cloud copy could not take the save's place: {fault.Message}");
        }
        SaveReset.TryDelete(pending);                             // later it would be older than what has been played since
        return null;
    }

    bool PastFirstDay(string path)
    {
        try
        {
            var file = File.Exists(path) ? path : path + JsonSaveService.BackupSuffix;
            return rule.Read(CloudSaveFile.Sections(File.ReadAllBytes(file))).Level > 1;
        }
        catch (Exception fault)
        {
            TarnLog.Warn("Cloud", $"How far this device is could not be read: {fault.Message}");
            return false;
        }
    }

    static Task Delay(float seconds, CancellationToken cancel)
    {
        var over = new TaskCompletionSource<bool>();
        cancel.Register(() => over.TrySetResult(true));
        Tween.After(seconds, static () => { }).Real().OnKill(() => over.TrySetResult(true));
        return over.Task;
    }
}
