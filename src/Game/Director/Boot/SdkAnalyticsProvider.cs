/*
 * Maps named events with loose parameter dictionaries onto the typed calls of an analytics
 * platform. InitializeAsync has to run first: it sets the field that Track and SetUserProperty
 * check, and until the platform has started both drop what they are given. Track picks the
 * platform call by event name, and the small helpers below it read parameters tolerantly and trim
 * ids to a restricted alphabet and length. Consent is applied once at the start and again whenever
 * it changes, until Dispose unsubscribes.
 */
using System.Globalization;

namespace Pennyway;

/// <summary>Turns the framework's events into what the analytics platform records:
/// shop days, adverts, money, and everything else.</summary>
public sealed class SdkAnalyticsProvider(IConsentService? consent, IAnalyticsSdk? sdk) : IAnalyticsProvider, IDisposable
{
    const string Currency = "coins";                                      // amounts are cents
    const string AdNetwork = "house";
    const int LongestItem = 32;                                           // letters
    const int LongestPart = 64;                                           // letters
    const int MostParts = 5;

    readonly Dictionary<string, object> userFields = [];
    IAnalyticsSdk? on;

    public Task InitializeAsync(CancellationToken cancel)
    {
        // A missing platform and one that returns false end alike: the field stays null, consent
        // is not watched, and boot goes on.
        if (sdk?.Start() != true) return Task.CompletedTask;
        on = sdk;
        ApplyConsent();
        if (consent != null) consent.Changed += ApplyConsent;
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        if (consent != null) consent.Changed -= ApplyConsent;
    }

    /// <summary>
    /// Submitting is held back only where GDPR applies and ad consent is not given; without a
    /// consent service it is on.
    /// </summary>
    void ApplyConsent() => on?.Submitting(consent is not { GdprApplies: true } || consent.AdConsent);

    public void SetUserProperty(string name, string value)
    {
        if (on == null || string.IsNullOrEmpty(name)) return;
        userFields[name] = value ?? "";
        // Hands over the whole set gathered so far, as a copy, so later changes here don't alter a
        // dictionary the platform may still hold.
        on.Fields(new Dictionary<string, object>(userFields));
    }

    public void Track(string name, IReadOnlyDictionary<string, object?>? parameters)
    {
        if (on == null || string.IsNullOrEmpty(name)) return;
        switch (name)
        {
            case "level_start": on.Day(DayStatus.Start, DayOf(parameters), null); break;
            case "level_complete": on.Day(DayStatus.Complete, DayOf(parameters), Number(parameters, "stars")); break;
            case "level_fail": on.Day(DayStatus.Fail, DayOf(parameters), null); break;
            case "ad_interstitial":
                on.Ad(rewarded: false, rewardedKind: false, AdNetwork, Text(parameters, "placement", "interstitial")); break;
            case "ad_rewarded":
                // Only a real boolean true counts as rewarded; the text "true" does not.
                on.Ad(Value(parameters, "rewarded") is true, rewardedKind: true, AdNetwork, Text(parameters, "placement", "rewarded"));
                break;
            case "currency_earn" or "currency_spend": Resource(on, name == "currency_earn", parameters); break;
            default: Design(on, name, parameters); break;
        }
    }

    static void Resource(IAnalyticsSdk sdk, bool earned, IReadOnlyDictionary<string, object?>? parameters)
    {
        var amount = ToFloat(Value(parameters, "amount"));
        if (amount <= 0) return;
        var source = Text(parameters, "source", "");
        sdk.Resource(earned, Currency, amount, MoneyReason.LineOf(source).ToString(), ItemId(source));
    }

    static void Design(IAnalyticsSdk sdk, string name, IReadOnlyDictionary<string, object?>? parameters)
    {
        // "value" wins over "amount" when both are present. With neither, the event goes out
        // without a number rather than with 0.
        var worth = Array.Find(["value", "amount"], key => parameters?.ContainsKey(key) == true);
        var fields = new Dictionary<string, object>();
        foreach (var (key, value) in parameters ?? new Dictionary<string, object?>())
        {
            // "value" never becomes a field, but "amount" stays one even when it also served as
            // the number.
            if (key == "value" || value == null) continue;
            fields[key] = value is bool or string or int or float or long or double ? value : Written(value);
        }
        sdk.Design(DesignId(name), worth == null ? null : ToFloat(Value(parameters, worth)), fields);
    }

    static object? Value(IReadOnlyDictionary<string, object?>? parameters, string key) => parameters?.GetValueOrDefault(key);
    static int Number(IReadOnlyDictionary<string, object?>? parameters, string key) => Maths.Round(ToFloat(Value(parameters, key)));
    /// <summary>
    /// Pads to three digits, so level 7 gives "007"; a missing level gives "000".
    /// </summary>
    static string DayOf(IReadOnlyDictionary<string, object?>? parameters) =>
        Number(parameters, "level").ToString("000", CultureInfo.InvariantCulture);

    static string Text(IReadOnlyDictionary<string, object?>? parameters, string key, string other) =>
        Value(parameters, key) is { } value && Written(value) is { Length: > 0 } text ? text : other;

    static string Written(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Other types go through their invariant text, so "2.5" reads as 2.5 in any locale, and what
    /// doesn't parse counts as 0.
    /// </summary>
    static float ToFloat(object? value) => value switch
    {
        null => 0,
        float number => number,
        int number => number,
        long number => number,
        double number => (float)number,
        _ => float.TryParse(Written(value), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0,
    };

    static string ItemId(string? source) => Cut(Clean(string.IsNullOrEmpty(source) ? "unknown" : source, "_.-"), LongestItem);

    /// <summary>
    /// Cleans each part between colons on its own, so the colons survive: "shop::big sale" becomes
    /// "shop:_:big_sale". Parts after the fifth are dropped.
    /// </summary>
    static string DesignId(string? id) => string.Join(':', (string.IsNullOrEmpty(id) ? "unknown" : id).Split(':').Take(MostParts)
        .Select(part => part.Length == 0 ? "_" : Cut(Clean(part, "-_.,()!?"), LongestPart)));

    static string Clean(string text, string allowed) =>
        string.Concat(text.Select(letter => char.IsAsciiLetterOrDigit(letter) || allowed.Contains(letter) ? letter : '_'));
    static string Cut(string text, int length) => text.Length > length ? text[..length] : text;
}
