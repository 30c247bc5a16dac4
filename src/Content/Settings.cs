namespace Pennyway.Content;

/// What the game sets on its framework. All money is in cents.
public static class Settings
{
    public const long StartMoney = 25000;                                 // a shelf, five cartons, and soon the second licence

    public static GameConfig Build() => new()
    {
        SoftCurrency = new() { StartAmount = StartMoney, Icon = Pictures.Named("coin"), SpinSheet = SpinningCoin.Sheet() },
        Levels = new() { Levels = [new() { Name = "Shop day", Template = node => node.Add(new MarketLevel()) }] },
        ShowMenuBetweenLevels = false,
        Localization = Translations.Tables,
        Audio = Jukebox.Config(),
        Fx = Bursts.Catalogue(),
        Haptics = new(),
        Ads = new() { AppKey = "house", RewardedId = "house" },             // the house has no adverts that come unasked
        Notifications = new() { Enabled = false },                          // nothing reminds a computer's player while the game is closed
        StoreReview = new(),
        CloudSave = new() { SavedGameName = "Pennyway", ResetFiles = ["photos"] },
        DailyReward = new() { UnlockLevel = 2, OfferDouble = false, Days = [.. new[] { 1000, 1500, 2000, 3000, 4000, 6000, 10000 }.Select(cents => Reward.Coins(cents))] },
        ProjectInstallers = [new MarketAppInstaller()],
    };
}
