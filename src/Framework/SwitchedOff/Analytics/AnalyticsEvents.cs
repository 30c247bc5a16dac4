/*
 * Fixes the spelling of event names in one place; AnalyticsService sends the level and currency
 * ones, and a provider can match on the same constants.
 */
namespace Tarn;

/// <summary>Names of events that senders and providers share.</summary>
public static class AnalyticsEvents
{
    public const string LevelStart = "level_start";
    public const string LevelComplete = "level_complete";
    public const string LevelFail = "level_fail";
    public const string LevelRevive = "level_revive";
    public const string CurrencyEarn = "currency_earn";
    public const string CurrencySpend = "currency_spend";
    public const string RewardedShown = "ad_rewarded";
    public const string InterstitialShown = "ad_interstitial";
}
