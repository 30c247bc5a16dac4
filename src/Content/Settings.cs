namespace Pennyway.Content;

/// <summary>What the game sets on its framework. All money is in cents.</summary>
public static class Settings
{
    /// <summary>The cents a new shop begins with: enough for a shelf, five boxes, and soon the second licence.</summary>
    public const long StartMoney = 25000;

    public static GameConfig Build() => new()
    {
        SoftCurrency = new() { StartAmount = StartMoney, Icon = Pictures.Named("coin"), SpinSheet = SpinningCoin.Sheet() },
        Levels = new() { Levels = [new() { Name = "Shop day", Template = node => node.Add(new DayLevel()) }] },
        ShowMenuBetweenLevels = false,
        ShowLevelEnd = false,                                             // the receipt does
        PointAtPlay = false,                                              // the title has one large button
        MinLoadingTime = 0.4f,                                            // no need to hold a logo: the title shows it
        Localization = Translations.Tables,
        Audio = Jukebox.Config(),
        Fx = Bursts.Catalog(),
        Haptics = new(),
        Ads = new() { AppKey = "house", RewardedId = "house" },             // our own adverts: none comes unasked
        Notifications = new() { Enabled = false },                          // nothing reminds a computer's player while the game is closed
        AppStoreReview = new(),
        CloudSave = new()
        {
            SavedGameName = "Pennyway", ResetFiles = ["photos"],
            UploadGapSeconds = 0,                                           // who leaves within a minute of the last copy has it renewed
            ResetPrefs = ["till_view_hint", "pw_wardrobe_spin_hint"],       // hints are for beginners
        },
        DailyReward = new()
        {
            UnlockLevel = 2, OfferDouble = false,
            Days = [.. new[] { 1000, 1000, 1500, 1500, 2000, 2500, 4000 }.Select(cents => Reward.Coins(cents))],
        },
        ProjectInstallers = [new ShopAppInstaller()],
    };
}
