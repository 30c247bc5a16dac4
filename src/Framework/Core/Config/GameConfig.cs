namespace Tarn;

/// <summary>Everything that a game sets on the framework. Authored once, read by everybody, written by nobody.</summary>
public sealed class GameConfig
{
    public const string ResourcePath = "GameConfig";

    readonly int rewardedMultiplier = 3;
    readonly IReadOnlyList<float>? starThresholds = [0.33f, 0.66f, 1];

    // App
    public int TargetFrameRate { get; init; } = 60;
    public bool AutoQuality { get; init; } = true;
    /// <summary>Seconds that a task may take at the start; a slower one is left behind, so that the game always starts.</summary>
    public float BootTaskTimeout { get; init; } = 6;
    /// <summary>Seconds that the loading screen stays at least, so that the logo can be read.</summary>
    public float MinLoadingTime { get; init; } = 1.2f;
    public string GameSceneName { get; init; } = "Game";

    // Content
    public LevelCatalog? Levels { get; init; }
    public CurrencyDefinition? SoftCurrency { get; init; }
    public IReadOnlyList<CurrencyDefinition> Currencies { get; init; } = [];

    // Level flow
    public bool ShowMenuBetweenLevels { get; init; } = true;
    /// <summary>Whether a screen tells how a level went; off: the game itself tells, and asks for the next.</summary>
    public bool ShowLevelEnd { get; init; } = true;
    /// <summary>Seconds from a won level to its screen.</summary>
    public float WinScreenDelay { get; init; } = 1;
    /// <summary>Seconds from a lost level to its screen.</summary>
    public float LoseScreenDelay { get; init; } = 0.8f;
    public int MaxRevivesPerLevel { get; init; } = 1;
    public bool AllowSkipLevel { get; init; } = true;

    // Rewards
    public int LevelReward { private get; init; } = 25;
    public int LevelRewardStep { private get; init; }
    /// <summary>The most that a level pays; 0: no cap.</summary>
    public int LevelRewardMax { private get; init; }
    public int RewardedMultiplier { get => Math.Max(1, rewardedMultiplier); init => rewardedMultiplier = value; }
    public float NoThanksDelay { get; init; } = 1.5f;             // seconds

    /// <summary>Level progress, 0 to 1, at which each star is earned.</summary>
    public IReadOnlyList<float> StarThresholds { get => starThresholds ?? []; init => starThresholds = value; }

    // Juice, tutorial, links
    public float CameraShake { get; init; } = 1;
    public bool PointAtPlay { get; init; } = true;
    public string PrivacyPolicyUrl { get; init; } = "";
    public string TermsOfUseUrl { get; init; } = "";

    // Services
    public AudioConfig? Audio { get; init; }
    public HapticConfig? Haptics { get; init; }
    public AdsConfig? Ads { get; init; }
    public NotificationConfig? Notifications { get; init; }
    public StoreReviewConfig? AppStoreReview { get; init; }
    public CloudSaveConfig? CloudSave { get; init; }
    public FxCatalog? Fx { get; init; }

    public TextTables? Localization { get; init; }

    // Features; one left out is off
    public DailyRewardConfig? DailyReward { get; init; }
    public ProgressChestConfig? ProgressChest { get; init; }
    public SkinShopConfig? SkinShop { get; init; }
    public SpinWheelConfig? SpinWheel { get; init; }
    public CoinShopConfig? CoinShop { get; init; }
    public DailyMissionsConfig? DailyMissions { get; init; }

    /// <summary>What the game adds to the root scope; empty places are skipped.</summary>
    public IReadOnlyList<Installer?> ProjectInstallers { get; init; } = [];

    public long GetLevelReward(int levelNumber)
    {
        var reward = LevelReward + (long)LevelRewardStep * Math.Max(0, levelNumber - 1L);
        return LevelRewardMax > 0 ? Math.Min(reward, LevelRewardMax) : reward;
    }

    public static GameConfig Load()
    {
        if (Assets.Get<GameConfig>(ResourcePath) is { } config) return config;
        TarnLog.Error("Config", "There is no GameConfig: before a scene opens, Assets.Add(GameConfig.ResourcePath, …) must say how to make one.");
        return new GameConfig();
    }
}
