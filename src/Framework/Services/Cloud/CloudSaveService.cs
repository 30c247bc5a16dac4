using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>Keeps one copy of the save in the cloud, brings it to a new device,
/// and never writes over another shop's without a question.</summary>
public sealed partial class CloudSaveService : ICloudSaveService, IBootTask, IBootTaskTimeout, IDisposable
{
    const string PendingFile = JsonSaveService.ActiveFileName + ".cloud";
    const string Replaced = "beforecloud";
    const string ReplacedFile = JsonSaveService.ActiveFileName + "." + Replaced;
    const string SignedInOnceKey = "Tarn.Cloud.SignedInOnce";
    const string OwnKey = "Tarn.Cloud.Own";                       // when the copy was saved that this shop may write over, or each of two
    const string OwnsNone = "none";
    const string KeptKey = "Tarn.Cloud.Kept";
    const string QuietUntilKey = "Tarn.Cloud.QuietUntil";
    const double QuietHours = 20;                                 // without automatic sign-ins after a failed one
    const float AnswerSeconds = 10;                               // then a copy counts as not saved, until it is after all

    // A readable or unreadable document from the cloud.
    sealed record CloudCopy(byte[] Data, JObject? Sections, bool IsReset, DateTime? SavedAt);

    // What a visit to the cloud came to; known is false when it failed.
    readonly record struct Visit(bool Known, byte[]? Seen = null, CloudCopy? Copy = null, bool Saved = false);

    readonly CloudSaveConfig? config;
    readonly ICloudStore store;
    readonly ISaveService save;
    readonly AppLifecycle lifecycle;
    readonly ICloudProgressRule rule;
    readonly IAnalyticsService? analytics;

    CloudCopy? inCloud;                                           // the last known copy, and how far it is
    CloudProgress cloudProgress;
    CloudProgress? restoredAtBoot;
    JObject? asLeft;                                              // this device's save before the game was opened
    volatile bool leaving, resetting;
    volatile string? newest;                                      // the save that the next visit leaves there
    SemaphoreSlim turn = new(1);                                  // one visit after the other
    Task visiting = Task.CompletedTask;
    int visits, under, taken;                                     // begun, still under way, the newest that was taken in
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
        lifecycle.Quitting += OnQuitting;
        EventBus.Subscribe<LevelWonEvent>(OnLevelWon);
        EventBus.Subscribe<GameStateChangedEvent>(OnGameState);
    }

    public void Dispose()
    {
        lifecycle.Paused -= OnPaused;
        lifecycle.Quitting -= OnQuitting;
        EventBus.Unsubscribe<LevelWonEvent>(OnLevelWon);
        EventBus.Unsubscribe<GameStateChangedEvent>(OnGameState);
    }

    public event Action? Changed;

    public bool IsAvailable => store.IsAvailable;
    public bool IsSignedIn => store is { IsAvailable: true, IsSignedIn: true };
    public string Place => store.Place;
    public bool CloudChecked { get; private set; }
    public bool IsResetting => resetting;
    public bool Busy => under > 0;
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
            if (!ofCloud && LocalSections() is { } local)
                return rule.Detail(asLeft != null && rule.Holds(local, asLeft) ? asLeft : local, WrittenAt());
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

    public bool TakeKept()
    {
        if (!Prefs.Has(KeptKey)) return false;
        Prefs.Delete(KeptKey);
        Prefs.Save();
        return true;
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
        (turn, taken) = (new(1), visits + 1);
        await UploadNow(force: true);
        return CloudTap.SignedIn;
    }

    public void CompareAgain()
    {
        if (Undecided == null || inCloud is not { Sections: { } there } || !rule.Holds(LocalSections(), there)) return;
        Own(inCloud);
        Undecided = null;
        Changed?.Invoke();
    }

    /// <summary>Goes on with the cloud's copy: it takes the save's place at the next start, which comes at once.</summary>
    public void LoadFromCloud()
    {
        if (inCloud == null || resetting || leaving) return;
        Files.Write(PendingFile, inCloud.Data);
        Undecided = null;
        leaving = true;
        Changed?.Invoke();
        AppReboot.Restart();
    }

    public Task<bool> KeepThisPhone()
    {
        if (inCloud != null) Own(inCloud);
        Undecided = null;
        Changed?.Invoke();
        return UploadNow(force: true);
    }

    public async Task<bool> UploadNow(bool force)
    {
        if (!IsSignedIn || resetting || leaving) return false;
        if (!force && Time.Real - lastUpload < (config?.UploadGapSeconds ?? 0)) return false;

        if (force) save.SaveNow();
        newest = save.Text(latest: false);
        var copying = Upload();
        if (!copying.IsCompleted) await Task.WhenAny(copying, TaskExtensions.DelayRealtime(AnswerSeconds));
        if (copying.IsCompleted) return await copying;

        NotSaved = true;
        Changed?.Invoke();
        return false;
    }

    async Task<bool> Upload()
    {
        var place = turn;
        var visit = await Go(Renew);
        if (place != turn) return visit.Saved;                    // the player has chosen another since
        if (visit.Saved) (lastUpload, LastUpload) = (Time.Real, visit.Copy?.SavedAt?.ToLocalTime());
        NotSaved = !visit.Saved;
        Changed?.Invoke();
        return visit.Saved;
    }

    // Each visit goes beside the frames from beginning to end: while the window is hidden none comes, and a folder may be slow.
    async Task<Visit> Go(Func<bool, Task<Visit>> work)
    {
        var (number, first, place) = (++visits, !CloudChecked, turn);
        under++;
        Changed?.Invoke();
        var going = Main.Beside(() => InTurn(place, () => work(first)));
        visiting = going;
        var visit = await going;
        under--;
        if (number >= taken && IsSignedIn && !resetting && !leaving) Take(visit, number);
        Changed?.Invoke();
        return visit;
    }

    static async Task<Visit> InTurn(SemaphoreSlim place, Func<Task<Visit>> work)
    {
        await place.WaitAsync();
        try
        {
            return await work();
        }
        catch (Exception fault)
        {
            TarnLog.Warn("Cloud", $"Visit: {fault.Message}");
            return default;
        }
        finally { place.Release(); }
    }

    void Take(Visit visit, int number)
    {
        (taken, CloudChecked) = (number, visit.Known);
        if (!visit.Known) return;
        Know(visit.Copy, rule.Read(visit.Copy?.Sections));
        Undecided = IsAnothers(visit.Copy) ? cloudProgress : null;
    }

    // Leaves the newest save there, if what lies there is this shop's own or nothing.
    async Task<Visit> Renew(bool first)
    {
        var mine = newest is { Length: > 0 } text ? Inspect(SaveDocument.Utf8.GetBytes(text)) : null;
        var visit = await Look(first, mine?.Sections);
        if (!visit.Known || mine == null || IsAnothers(visit.Copy) || resetting || leaving) return visit;
        if (visit.Seen.AsSpan().SequenceEqual(mine.Data)) return visit with { Saved = true };

        if (visit.Copy is { Sections: null, Data: var unread })
        {
            if (!await store.SetAside(unread)) return visit;
            Prefs.Set(KeptKey, 1);
            visit = new(true);
        }
        Own(mine, visit.Copy);                                    // before it is there: a crash leaves one of the two
        if (!await store.Save(mine.Data, visit.Seen)) return visit;
        Own(mine);
        return new(true, mine.Data, mine, Saved: true);
    }

    Task<Visit> Look(bool first) => Look(first, local: null);

    async Task<Visit> Look(bool first, JObject? local)
    {
        var read = await store.Load();
        if (read.Answer == CloudAnswer.Failed) return default;
        var seen = read.Data;
        var copy = seen != null ? Inspect(seen) : null;
        if (copy is { IsReset: true }) copy = null;
        if (SaveReset.CloudPending)
        {
            // A reset wipes the copy of the shop that it ended, wherever that lies now, and no other.
            if (copy != null && IsOwn(copy))
            {
                if (!await store.Delete(copy.Data)) return default;
                (seen, copy) = (null, null);
            }
            Own(null);
            SaveReset.SetCloudPending(false);
        }
        if (copy is { Sections: not null }) Recognise(copy, local ?? OnDisk(), first);
        return new(true, seen, copy);
    }

    // One that holds no more than this shop is its own, whoever saved it: nothing could be lost.
    // At the first look, one further on than this shop may never be written over unasked, although it was its own once;
    // one that is less far is its own if an older version made it, which noted none.
    void Recognise(CloudCopy copy, JObject? local, bool first)
    {
        if (first && rule.Read(copy.Sections).IsAheadOf(rule.Read(local))) Own(null);
        else if (first && !Prefs.Has(OwnKey) || !IsOwn(copy) && rule.Holds(local, copy.Sections)) Own(copy);
    }

    static JObject? OnDisk() =>
        CloudSaveFile.Sections(Files.Read(JsonSaveService.ActiveFileName)) ?? CloudSaveFile.Sections(Files.Read(JsonSaveService.BackupFile));

    async Task<Visit> SignInAndLook(bool mayAsk)
    {
        if (!IsSignedIn)
        {
            if (!mayAsk) return default;
            var signedIn = await SignIn(silent: true) == true;
            NoteSignIn(signedIn);
            if (!signedIn) return default;
        }
        return await Go(Look);
    }

    static CloudCopy Inspect(byte[] data) => new(data, CloudSaveFile.Inspect(data, out var reset, out var savedAt), reset, savedAt);

    // A new game counts as nothing.
    bool IsAnothers(CloudCopy? copy) => copy is { Sections: { } sections } && !rule.Read(sections).IsFresh && !IsOwn(copy);

    static bool IsOwn(CloudCopy copy) => Prefs.Get(OwnKey, OwnsNone).Split(' ').Contains($"{copy.SavedAt:o}");

    static void Own(CloudCopy? copy, CloudCopy? or = null)
    {
        Prefs.Set(OwnKey, copy == null ? OwnsNone : or == null ? $"{copy.SavedAt:o}" : $"{copy.SavedAt:o} {or.SavedAt:o}");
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
