namespace Tarn;

/// What the player allows adverts and analytics to know.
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
