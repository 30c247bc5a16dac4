using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>Keeps one copy of the save in the cloud, brings it to a new device,
/// and never writes over another shop's without a question.</summary>
public sealed partial class CloudSaveService : ICloudSaveService, IBootTask, IBootTaskTimeout, IDisposable
{
    const string PendingFile = JsonSaveService.ActiveFileName + ".cloud";
    const string ReplacedFile = JsonSaveService.ActiveFileName + ".beforecloud";
    const string SignedInOnceKey = "Tarn.Cloud.SignedInOnce";
    const string OwnKey = "Tarn.Cloud.Own";                       // when the copy was saved that this shop may write over
    const string OwnsNone = "none";
    const string QuietUntilKey = "Tarn.Cloud.QuietUntil";
    const double QuietHours = 20;                                 // without automatic sign-ins after a failed one

    // A readable or unreadable document from the cloud.
    sealed record CloudCopy(byte[] Data, JObject? Sections, bool IsReset, DateTime? SavedAt);

    // What a whole look into the cloud came to; known is false when it failed.
    readonly record struct Look(bool Known, CloudCopy? Copy = null);

    readonly CloudSaveConfig? config;
    readonly ICloudStore store;
    readonly ISaveService save;
    readonly AppLifecycle lifecycle;
    readonly ICloudProgressRule rule;
    readonly IAnalyticsService? analytics;

    CloudCopy? inCloud;                                           // the last known copy, and how far it is
    CloudProgress cloudProgress;
    CloudProgress? restoredAtBoot;
    bool uploading, leaving;
    int looks;                                                    // only the newest counts
    float lastUpload = float.NegativeInfinity;

    public CloudSaveService(
        GameConfig game, ISaveService save, AppLifecycle lifecycle, IEnumerable<ICloudProgressRule> rules, IAnalyticsService? analytics)
        : this(CloudStores.Create(game.CloudSave), game, save, lifecycle, rules, analytics) { }

    internal CloudSaveService(ICloudStore store, GameConfig game, ISaveService save, AppLifecycle lifecycle,
        IEnumerable<ICloudProgressRule> rules, IAnalyticsService? analytics)
    {
        (this.store, config, this.save, this.lifecycle, this.analytics) = (store, game.CloudSave, save, lifecycle, analytics);
        rule = rules.LastOrDefault() ?? new LevelCloudProgress();
        if (!store.IsAvailable) return;
        lifecycle.Paused += OnPaused;
        EventBus.Subscribe<LevelWonEvent>(OnLevelWon);
        EventBus.Subscribe<GameStateChangedEvent>(OnGameState);
    }

    public void Dispose()
    {
        lifecycle.Paused -= OnPaused;
        EventBus.Unsubscribe<LevelWonEvent>(OnLevelWon);
        EventBus.Unsubscribe<GameStateChangedEvent>(OnGameState);
    }

    public event Action? Changed;

    public bool IsAvailable => store.IsAvailable;
    public bool IsSignedIn => store is { IsAvailable: true, IsSignedIn: true };
    public string Place => store.Place;
    public bool CloudChecked { get; private set; }
    public bool IsResetting { get; private set; }
    public CloudProgress? Undecided { get; private set; }
    public CloudProgress? InCloud => inCloud?.Sections != null ? cloudProgress : null;
    public CloudProgress LocalProgress => save.Text(latest: true) is { } text ? rule.Read(CloudSaveFile.Sections(text)) : default;
    public DateTime? LastUpload { get; private set; }
    public bool NotSaved { get; private set; }

    public string Describe(CloudProgress progress) => rule.Describe(progress);

    public string Summary(bool ofCloud)
    {
        try
        {
            if (ofCloud && inCloud?.Sections is { } sections) return rule.Detail(sections, inCloud.SavedAt);
            if (!ofCloud && LocalSections() is { } local) return rule.Detail(local, WrittenAt());
        }
        catch (Exception fault)
        {
            Device.Log("The cloud summary could not be made", fault);
        }
        if (!ofCloud) return Describe(LocalProgress);
        return InCloud is { } progress ? Describe(progress) : "";
    }

    JObject? LocalSections() => save.Text(latest: true) is { } text ? CloudSaveFile.Sections(text) : null;

    DateTime WrittenAt()
    {
        if (save.Text(latest: false) is { } written)
        {
            CloudSaveFile.Inspect(SaveDocument.Utf8.GetBytes(written), out _, out var at);
            if (at != null) return at.Value;
        }
        return Time.Utc();
    }

    public CloudProgress? TakeRestored()
    {
        var restored = restoredAtBoot;
        restoredAtBoot = null;
        return restored;
    }

    public async Task<CloudTap> SignInOrSave()
    {
        if (!store.IsAvailable) return CloudTap.Unavailable;
        if (!IsSignedIn) return await ChoosePlace();
        return await UploadNow(force: true) ? CloudTap.Saved : CloudTap.NotSaved;
    }

    public async Task<CloudTap> ChoosePlace()
    {
        if (!store.IsAvailable) return CloudTap.Unavailable;
        var signedIn = await SignIn(silent: false);
        if (!IsSignedIn) NoteSignIn(false);
        if (signedIn != true) return signedIn == null ? CloudTap.NotAsked : CloudTap.SignInFailed;

        NoteSignIn(true);
        if (!Prefs.Has(OwnKey)) Own(null);
        Know(null, default);                                      // what lay in the last place says nothing about this one
        (Undecided, CloudChecked, LastUpload) = (null, false, null);
        Changed?.Invoke();
        await Compare(LoadCloud());
        await UploadNow(force: true);
        return CloudTap.SignedIn;
    }

    /// <summary>Goes on with the cloud's copy: it takes the save's place at the next start, which comes at once.</summary>
    public void LoadFromCloud()
    {
        if (inCloud == null || IsResetting || leaving) return;
        Files.Write(PendingFile, inCloud.Data);
        Undecided = null;
        leaving = true;
        Changed?.Invoke();
        AppReboot.Restart();
    }

    public void KeepThisPhone()
    {
        if (inCloud != null) Own(inCloud);
        Undecided = null;
        Changed?.Invoke();
        UploadNow(force: true).Forget();
    }

    public async Task<bool> UploadNow(bool force)
    {
        if (!IsSignedIn || uploading || IsResetting || leaving) return false;
        if (!force && Time.Real - lastUpload < (config?.UploadGapSeconds ?? 0)) return false;

        uploading = true;
        var saved = false;
        try
        {
            saved = await Upload(force);
        }
        catch (Exception fault)
        {
            TarnLog.Warn("Cloud", $"Upload: {fault.Message}");
        }
        (uploading, NotSaved) = (false, !saved);
        Changed?.Invoke();
        return saved;
    }

    async Task<bool> Upload(bool force)
    {
        if (force) save.SaveNow();
        // Another computer may have written there since.
        if (!await Compare(LoadCloud()) || Undecided != null) return false;
        var seen = looks;
        if (inCloud is { Sections: null } && !await store.SetAside()) return false;
        if (save.Text(latest: false) is not { Length: > 0 } text) return false;

        var copy = await Main.Aside(() => Inspect(SaveDocument.Utf8.GetBytes(text)));
        var local = rule.Read(copy.Sections);
        if (seen != looks || IsResetting || leaving) return false;        // it may be another folder by now
        lastUpload = Time.Real;
        var played = TimeSpan.FromMinutes(Math.Max(1, local.Level) * 4d + Math.Min(local.Score, 100_000) / 60d);
        if (!await store.Save(copy.Data, Describe(local), played)) return false;

        Know(copy, local);
        SaveReset.SetCloudPending(false);
        Own(copy);
        LastUpload = Time.Utc().ToLocalTime();
        return true;
    }

    // Looks at what lies there, and asks for a choice when that isn't this shop's own copy. False: it can't be told now.
    async Task<bool> Compare(Task<Look> loading)
    {
        var turn = ++looks;
        var look = await Quietly(loading);
        var local = CloudChecked || look.Copy == null ? default : await Written();
        if (turn != looks || !IsSignedIn || IsResetting || leaving) return false;

        if (look.Known)
        {
            Know(look.Copy, rule.Read(look.Copy?.Sections));
            if (!CloudChecked && InCloud is { } known) Recognise(known, local);
            Undecided = InCloud is { IsFresh: false } cloud && !IsOwn(inCloud!) ? cloud : null;
        }
        CloudChecked = look.Known;
        Changed?.Invoke();
        return look.Known;
    }

    // At the first look: a copy as far as this shop is its own, and one further on may never be written over unasked.
    // Older versions didn't note their copy, so one that is less far counts as theirs.
    void Recognise(CloudProgress cloud, CloudProgress local)
    {
        if (cloud.IsAheadOf(local)) Own(null);
        else if (cloud == local || !Prefs.Has(OwnKey)) Own(inCloud);
    }

    async Task<CloudProgress> Written() =>
        save.Text(latest: false) is { } text ? rule.Read(await Main.Aside(() => CloudSaveFile.Sections(text))) : default;

    static async Task<Look> Quietly(Task<Look> loading)
    {
        try
        {
            return await loading;
        }
        catch (Exception fault)
        {
            TarnLog.Warn("Cloud", $"Load: {fault.Message}");
            return default;
        }
    }

    async Task<Look> SignInAndLoad(bool mayAsk)
    {
        if (!IsSignedIn)
        {
            if (!mayAsk) return default;
            var signedIn = await SignIn(silent: true) == true;
            NoteSignIn(signedIn);
            if (!signedIn) return default;
        }
        Changed?.Invoke();
        return await LoadCloud();
    }

    async Task<Look> LoadCloud()
    {
        var read = await store.Load();
        if (read.Answer == CloudAnswer.Failed) return default;
        var copy = read.Data is { Length: > 0 } data ? await Main.Aside(() => Inspect(data)) : null;
        if (copy is { IsReset: true }) copy = null;
        if (!SaveReset.CloudPending) return new(true, copy);

        // A reset wipes the copy of the shop that it ended, wherever that lies now, and no other.
        var left = copy != null && IsOwn(copy);
        SaveReset.SetCloudPending(left && !await store.Delete());
        return new(true, left ? null : copy);
    }

    static CloudCopy Inspect(byte[] data) => new(data, CloudSaveFile.Inspect(data, out var reset, out var savedAt), reset, savedAt);

    static bool IsOwn(CloudCopy copy) => Prefs.Get(OwnKey, OwnsNone) == $"{copy.SavedAt:o}";

    static void Own(CloudCopy? copy)
    {
        Prefs.Set(OwnKey, copy == null ? OwnsNone : $"{copy.SavedAt:o}");
        Prefs.Save();
    }

    void Know(CloudCopy? copy, CloudProgress progress)
    {
        inCloud = copy;
        cloudProgress = progress;
    }

    // Whether the player is signed in; null when a fault came before they were asked.
    async Task<bool?> SignIn(bool silent)
    {
        try
        {
            return await store.SignIn(silent);
        }
        catch (Exception fault)
        {
            TarnLog.Warn("Cloud", $"Sign-in: {fault.Message}");
            return null;
        }
    }

    static void NoteSignIn(bool signedIn)
    {
        if (signedIn)
        {
            Prefs.Set(SignedInOnceKey, 1);
            Prefs.Delete(QuietUntilKey);
        }
        else Prefs.Set(QuietUntilKey, $"{Time.Utc().AddHours(QuietHours).Ticks}");
        Prefs.Save();
    }

    static bool AutoSignInAllowed(bool pastFirstDay)
    {
        bool asked = long.TryParse(Prefs.Get(QuietUntilKey, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var quietUntil);
        if (asked && Time.Utc().Ticks < quietUntil) return false;
        return pastFirstDay || Prefs.Get(SignedInOnceKey, 0) == 1;
    }
}
