namespace Tarn;

/// <summary>What the player allows adverts and analytics to know.</summary>
public interface IConsentService
{
    bool TrackingAllowed { get; }
    bool GdprApplies { get; }
    bool AdConsent { get; }
    bool PrivacyOptionsRequired { get; }
    event Action? Changed;
    Task ShowPrivacyOptions();
    void ResetConsent();
}

/// <summary>Asks once, where the law wants it, and tells adverts and analytics what they may do.</summary>
public sealed class ConsentService : IConsentService, IBootTask, IBootTaskTimeout
{
    const float UpdateTimeout = 10;                               // seconds
    const float ReadingTime = 600;
    static readonly int[] adPurposes = [1, 3, 4];                 // storing, profiles, personalised adverts

    readonly AdsConfig config;

    public ConsentService(GameConfig game)
    {
        config = game.Ads ?? new AdsConfig();
        if (config.GdprConsent) Form = new ConsentForm();
    }

    internal ConsentForm? Form { get; }

    public event Action? Changed;

    public bool TrackingAllowed => true;
    public bool GdprApplies { get; private set; }
    public bool AdConsent { get; private set; } = true;
    public bool PrivacyOptionsRequired { get; private set; }

    public int BootOrder => BootStage.Consent;
    public float TimeoutSeconds => ReadingTime;

    public async Task BootAsync(CancellationToken cancel)
    {
        if (Form == null) return;
        var update = Form.RequestInfoUpdate(InsideEea);
        await Task.WhenAny(update, TaskExtensions.DelayRealtime(UpdateTimeout));
        if (update.IsCompletedSuccessfully && update.Result == null) await Form.ShowFormIfRequired();
        Refresh();
    }

    public async Task ShowPrivacyOptions()
    {
        if (Form == null) return;
        await Form.ShowPrivacyOptionsForm();
        Refresh();
    }

    public void ResetConsent() => Form?.Reset();

    bool InsideEea =>
#if DEBUG || TARN_LOGS
        config.DebugConsentAsEea;
#else
        false;
#endif

    void Refresh()
    {
        GdprApplies = Prefs.Get(ConsentForm.GdprKey, 0) == 1;
        var purposes = Prefs.Get(ConsentForm.PurposesKey, "");
        AdConsent = !GdprApplies || adPurposes.All(purpose => Granted(purposes, purpose));
        PrivacyOptionsRequired = Form is { PrivacyOptionsRequired: true };
        Changed?.Invoke();
    }

    internal static bool Granted(string? purposes, int number) => purposes?.Length >= number && purposes[number - 1] == '1';
}
