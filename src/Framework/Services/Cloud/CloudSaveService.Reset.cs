using Newtonsoft.Json.Linq;

namespace Tarn;

// The progress reset: this device first, then the cloud, then a fresh start.
public sealed partial class CloudSaveService
{
    const float WipeWait = 10;                                    // seconds
    const float RestartDelay = 0.35f;

    public bool ResetWipesCopy => IsSignedIn && (CloudChecked ? inCloud != null && IsOwn(inCloud) : OwnsCopy);

    static bool OwnsCopy => Prefs.Get(OwnKey, OwnsNone) != OwnsNone;

    public async Task ResetProgress()
    {
        if (resetting) return;
        resetting = true;

        var (sections, before) = LastProgress();
        try
        {
            // Whatever can't be taken back waits until the new save lies on the disk: a failed reset must not cost the cloud copy either.
            save.ResetTo(SaveReset.Fresh(sections, config));
            SaveReset.SetCloudPending(OwnsCopy);
            SaveReset.DeleteFiles(config);
            SaveReset.DeletePrefs(config);
            SaveReset.OweWelcome();
        }
        catch (Exception fault)
        {
            TarnLog.Error(SaveReset.Tag, $"Local: the reset failed: {fault}");
            resetting = false;
            throw;
        }

        Know(null, default);
        Undecided = restoredAtBoot = null;
        Changed?.Invoke();

        var result = await WipeCloud();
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

    // "none": no copy of this shop; "pending": it has to be tried again.
    async Task<string> WipeCloud()
    {
        if (!SaveReset.CloudPending) return "none";
        await Task.WhenAny(Go(Look), TaskExtensions.DelayRealtime(WipeWait));
        return SaveReset.CloudPending ? "pending" : "deleted";
    }
}
