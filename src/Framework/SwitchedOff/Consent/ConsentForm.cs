namespace Tarn;

/// <summary>The consent form and where its answer is kept, in the form that adverts read it.
/// A computer shows it on the game's own overlay.</summary>
public sealed class ConsentForm
{
    public const string GdprKey = "IABTCF_gdprApplies";
    public const string PurposesKey = "IABTCF_PurposeConsents";

    const string AllPurposes = "11111111111";
    const string NoPurposes = "00000000000";

    const string Question = "GDPR CONSENT\n<size=45%>Simulated consent form.\nThe real one is set up in the ad network's privacy and messaging settings.</size>";

    public bool PrivacyOptionsRequired { get; private set; }

    /// <summary>Asks whether the form is needed here; answers null, or what went wrong.</summary>
    public Task<string?> RequestInfoUpdate(bool insideEea)
    {
        PrivacyOptionsRequired = insideEea;
        Prefs.Set(GdprKey, insideEea ? 1 : 0);
        return Task.FromResult<string?>(null);
    }

    public Task ShowFormIfRequired() => PrivacyOptionsRequired && !Prefs.Has(PurposesKey) ? ShowPrivacyOptionsForm() : Task.CompletedTask;

    public async Task ShowPrivacyOptionsForm()
    {
        var agreed = await SimulatedOverlay.Show(Question, "CONSENT", "DO NOT CONSENT");
        Prefs.Set(PurposesKey, agreed ? AllPurposes : NoPurposes);
        Prefs.Save();
    }

    public void Reset()
    {
        Prefs.Delete(GdprKey);
        Prefs.Delete(PurposesKey);
        Prefs.Save();
    }
}
