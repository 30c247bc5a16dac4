using Newtonsoft.Json.Linq;

namespace Tarn;

// The progress reset: this device first, then the cloud, then a fresh start.
public sealed partial class CloudSaveService
{
    const float WipeSignInWait = 5;                               // seconds
    const float WipeWait = 10;
    const float RestartDelay = 0.35f;

    public async Task ResetProgress()
    {
        if (IsResetting) return;
        IsResetting = true;

        var (sections, before) = LastProgress();
        try
        {
            // Whatever can't be taken back waits until the new save lies on the disk: a failed reset must not cost the cloud copy either.
            save.ResetTo(SaveReset.Fresh(sections, config));
            resetAt = Time.Utc();
            wipePending = store.IsAvailable;
            SaveReset.Mark(resetAt.Value, wipePending);
            SaveReset.DeleteFiles(config);
            SaveReset.DeletePrefs(config);
            SaveReset.OweWelcome();
        }
        catch (Exception fault)
        {
            TarnLog.Error(SaveReset.Tag, $"Local: the reset failed: {fault}");
            IsResetting = false;
            throw;
        }

        Know(null, default);
        CloudAhead = declined = restoredAtBoot = null;
        Changed?.Invoke();

        var result = await WipeCloud();
        OweWipe(result == "pending");
        Report(before, result);
        await TaskExtensions.DelayRealtime(RestartDelay);
        AppReboot.Restart();
    }

    (JObject?, CloudProgress) LastProgress()
    {
        try
        {
            save.SaveNow();
            var sections = CloudSaveFile.Sections(save.Text(latest: false));
            return (sections, sections == null ? default : rule.Read(sections));
        }
        catch (Exception fault)
        {
            TarnLog.Warn(SaveReset.Tag, $"The old progress could not be read: {fault.Message}");
            return (null, default);
        }
    }

    void Report(CloudProgress before, string result)
    {
        try
        {
            analytics?.Track(SaveReset.AnalyticsEvent, new Dictionary<string, object?>
            {
                ["value"] = before.Level,
                ["score"] = before.Score,
                ["cloud"] = result,
            });
        }
        catch (Exception fault)
        {
            TarnLog.Warn(SaveReset.Tag, $"The reset was not counted: {fault.Message}");
        }
    }

    // "none": no cloud here; "pending": it has to be tried again.
    async Task<string> WipeCloud()
    {
        if (!store.IsAvailable) return "none";
        try
        {
            if (!IsSignedIn && !await SignInToWipe()) return "pending";
            var wipe = store.Delete();
            await Task.WhenAny(wipe, TaskExtensions.DelayRealtime(WipeWait));
            return wipe.IsCompleted && await wipe ? "deleted" : "pending";
        }
        catch (Exception fault)
        {
            TarnLog.Warn(SaveReset.Tag, $"Cloud: {fault.Message}");
            return "pending";
        }
    }

    async Task<bool> SignInToWipe()
    {
        if (!AutoSignInAllowed(pastFirstDay: false)) return false;
        var signIn = store.SignIn(silent: true);
        await Task.WhenAny(signIn, TaskExtensions.DelayRealtime(WipeSignInWait));
        if (!signIn.IsCompleted) return false;
        var signedIn = await signIn;
        NoteSignIn(signedIn);
        return signedIn;
    }

    async Task RetryWipe()
    {
        try
        {
            if (await store.Delete()) OweWipe(false);
        }
        catch (Exception fault)
        {
            TarnLog.Warn(SaveReset.Tag, $"Cloud: {fault.Message}");
        }
    }

    void OweWipe(bool owed)
    {
        wipePending = owed;
        SaveReset.SetCloudPending(owed);
    }
}
