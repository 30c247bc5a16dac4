namespace Tarn;

/// <summary>Whether an advert between levels, or the banner, may show now. What the player asks for is never paced.</summary>
public sealed class AdFrequencyPolicy(GameConfig game, ILevelProgress progress)
{
    /// <summary>When the last interstitial showed, in real seconds since launch.</summary>
    internal float lastInterstitialTime = float.NegativeInfinity;
    internal float lastRewardedTime = float.NegativeInfinity;

    public AdsConfig Config { get; } = game.Ads ?? new AdsConfig();

    /// <summary>The game's own pacing, asked last; none: no veto.</summary>
    public static Func<string, bool>? GameGate { get; set; }

    public bool CanShowBanner => Config.BannerEnabled && progress.CurrentLevel >= Config.FirstBannerLevel;

    public void NotifyInterstitialShown() => lastInterstitialTime = Time.Real;
    public void NotifyRewardedShown() => lastRewardedTime = Time.Real;

    public bool CanShowInterstitial(string placement, out string reason)
    {
        reason = Refusal(placement, Time.Real) ?? "";
        return reason.Length == 0;
    }

    string? Refusal(string placement, float now)
    {
        if (placement == AdPlacement.LevelComplete && !Config.InterstitialOnLevelComplete) return "disabled on level complete";
        if (placement == AdPlacement.LevelRetry && !Config.InterstitialOnRetry) return "disabled on retry";
        if (progress.CurrentLevel < Config.FirstInterstitialLevel)
            return $"level {progress.CurrentLevel} < {Config.FirstInterstitialLevel}";
        if (now < Config.SessionGracePeriod) return "session grace period";
        if (now - lastInterstitialTime < Config.InterstitialCooldown) return "interstitial cooldown";
        if (now - lastRewardedTime < Config.CooldownAfterRewarded) return "rewarded cooldown";
        return GameGate?.Invoke(placement) == false ? "game's pacing" : null;
    }
}
