using Newtonsoft.Json.Linq;

namespace Tarn;

// The cloud's part in the start, before the save is read:
// a copy that the player chose, or one for a device without a save, is put in its place here.
public sealed partial class CloudSaveService
{
    public int BootOrder => BootStage.Cloud;

    public float TimeoutSeconds => (config?.BootWaitSeconds ?? 6) + 2;

    public async Task BootAsync(CancellationToken cancel)
    {
        if (SaveReset.WelcomeWaiting) SaveResetWelcome.Spawn();

        if ((ApplyPending() ?? OldSaves.BringBack(rule)) is { } applied) restoredAtBoot = rule.Read(applied);
        if (!store.IsAvailable) return;

        var hasLocal = Files.Exists(JsonSaveService.ActiveFileName) || Files.Exists(JsonSaveService.BackupFile);
        var looking = SignInAndLook(AutoSignInAllowed(hasLocal && ReadAsLeft().Level > 1));
        if (!hasLocal)
        {
            await Task.WhenAny(looking, TaskExtensions.DelayRealtime(config?.BootWaitSeconds ?? 1, cancel));
            if (looking.IsCompleted && !save.IsLoaded) Restore((await looking).Copy);
        }
        looking.Forget();
    }

    void Restore(CloudCopy? copy)
    {
        if (copy is not { Sections: { } sections } || rule.Read(sections) is not { IsFresh: false } progress) return;
        Files.Write(JsonSaveService.ActiveFileName, copy.Data);
        Own(copy);
        (Undecided, restoredAtBoot) = (null, progress);
    }

    // Moves the waiting copy into the save's place in one step, so that a crash leaves one of the two and never applies it twice.
    static JObject? ApplyPending()
    {
        if (!Files.Exists(PendingFile)) return null;
        try
        {
            if (Files.Read(PendingFile) is { } data && Inspect(data) is { Sections: { } sections } copy)
            {
                if (Files.Exists(ReplacedFile)) Files.Move(ReplacedFile, OldSaves.FreeName(JsonSaveService.ActiveFileName, Replaced));
                Files.Replace(PendingFile, JsonSaveService.ActiveFileName, ReplacedFile);
                SaveReset.TryDelete(JsonSaveService.BackupFile);
                Own(copy);
                return sections;
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Error("Save", $"The cloud copy could not take the save's place: {fault.Message}");
        }
        SaveReset.TryDelete(PendingFile);                         // later it would be older than what has been played since
        return null;
    }

    CloudProgress ReadAsLeft()
    {
        try
        {
            return rule.Read(asLeft = OnDisk());
        }
        catch (Exception fault)
        {
            TarnLog.Warn("Cloud", $"How far this device is could not be read: {fault.Message}");
            return default;
        }
    }
}
