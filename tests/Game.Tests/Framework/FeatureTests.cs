/*
 * Tests the services behind the features directly, without a running game or any popups. They
 * share one save, one economy and one clock, so coins from any service add up in Coins and Day
 * moves all of them together. The clock stands at local noon and changes only through Day. Chest
 * and missions listen to the static event bus, so tests feed them by raising events and dispose
 * them at the end. Adverts answer with whatever task a test puts into Rewarded.
 */
namespace Pennyway.Tests.InFramework;

public sealed class FeatureTests : IDisposable
{
    static readonly SkinDefinition plain = new() { Id = "plain", Unlock = SkinUnlock.Default },
        other = new() { Id = "other", Unlock = SkinUnlock.Default };
    static readonly SkinDefinition red = new() { Id = "red", Price = 500 }, blue = new() { Id = "blue", Unlock = SkinUnlock.RewardedAds };

    readonly HeadlessHost host = new();
    readonly JsonSaveService save = new();
    readonly TimeService time = new();
    readonly Adverts adverts = new();
    readonly AnalyticsService analytics = new([]);
    readonly GameConfig config = new()
    {
        SoftCurrency = new(),
        CoinShop = new(),
        DailyReward = new(),
        ProgressChest = new() { Rewards = [new() { Kind = RewardKind.Skin, Skin = red }, new() { Kind = RewardKind.Skin, Skin = plain }] },
        SkinShop = new() { Skins = [plain, other, red, blue] },
        SpinWheel = new() { Slices = [Slice(1, 10), Slice(0, 20), Slice(3, 30), Slice(-2, 40)] },
        DailyMissions = new(),
    };
    readonly LevelProgress progress;
    readonly EconomyService economy;
    readonly SkinService skins;
    readonly RewardService rewards;

    public FeatureTests()
    {
        // Noon leaves twelve hours on either side of midnight, and building it as local time keeps
        // the day borders the same in every time zone.
        Time.Utc = () => new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();
        progress = new(save, config);
        economy = new(save, config);
        skins = new(config, progress, save, economy, adverts, analytics);
        rewards = new(economy, new LocalizationService(new UserSettings(save), config), skins);
        skins.BootAsync(default);
    }

    public void Dispose() => host.Dispose();

    static SpinWheelConfig.Slice Slice(float weight, long coins) => new() { Weight = weight, Reward = Reward.Coins(coins) };

    long Coins => economy.Get(economy.Soft);

    void Day(double day) => time.DebugOffset = TimeSpan.FromDays(day);

    [Fact]
    public void The_start_money_is_paid_once_even_if_the_note_of_it_got_lost()
    {
        var purse = new CurrencyDefinition { Id = "gold", StartAmount = 250 };
        var money = new EconomyService(save, new() { SoftCurrency = purse });
        money.BootAsync(default);
        Assert.True(money.TrySpend(purse, 200, "order"));

        save.Get<EconomySave>("economy").started.Clear();
        money.BootAsync(default);
        // 250 paid and 200 spent leave 50; a second payment would show 300.
        Assert.Equal(50, money.Get(purse));
    }

    [Fact]
    public void Free_coins_come_five_times_a_day_for_adverts_watched_to_the_end()
    {
        var shop = new CoinShopService(config, progress, save, time, economy, adverts);
        adverts.Rewarded = Task.FromResult(false);
        Assert.False(shop.ClaimFreeCoins().Result);
        // An advert left early pays nothing and uses up none of the five.
        Assert.Equal((5, 0), (shop.FreeCoinsLeft, Coins));

        adverts.Rewarded = Task.FromResult(true);
        for (var i = 0; i < 7; i++) Assert.Equal(i < 5, shop.ClaimFreeCoins().Result);
        // Six adverts: the one left early and five paid ones at 50 coins. The last two claims are
        // refused without showing any.
        Assert.Equal((0, 250, 6), (shop.FreeCoinsLeft, Coins, adverts.Shown.Count));
        // Half a day after noon is midnight, where the new day's five begin.
        Day(0.5);
        Assert.Equal(5, shop.FreeCoinsLeft);
    }

    [Fact]
    public void The_calendar_walks_on_from_day_to_day_and_starts_over_after_a_missed_one()
    {
        var daily = new DailyRewardService(config, progress, save, time, rewards, adverts, analytics);
        var paid = new List<long>();
        foreach (var day in (double[])[0, 0, 1, 2, 1, 4, 5])
        {
            Day(day);
            paid.Add(daily.Claim()?.Amount ?? 0);
        }
        // The second claim on day 0 pays nothing, and neither does turning the clock back from day
        // 2 to day 1. Day 3 is missed, so day 4 starts over at 50 and day 5 goes on with 75.
        Assert.Equal([50, 0, 75, 100, 0, 50, 75], paid);
        Assert.Equal((false, 2, TimeSpan.FromHours(12)), (daily.CanClaim, daily.ClaimedCount, daily.TimeUntilNext));

        Day(6);
        // Day 6 is the third in a row and worth 100, doubled to 200.
        Assert.Equal(200, daily.ClaimDoubled().Result?.Amount);
        Assert.Equal(350 + 200, Coins);
    }

    [Fact]
    public void A_chest_takes_five_wins_and_never_pays_a_skin_twice()
    {
        using var chest = new ProgressChestService(config, progress, save, rewards, skins, analytics);
        for (var i = 0; i < 7; i++) EventBus.Raise(new LevelWonEvent(i, 1, 1));
        // Progress stops at five, so wins six and seven are not saved up for the next chest.
        Assert.Equal((5, true), (chest.Progress, chest.IsReady));
        Assert.Same(red, chest.Open()!.Skin);
        Assert.Null(chest.Open());

        for (var i = 0; i < 5; i++) EventBus.Raise(new LevelWonEvent(i, 1, 1));
        chest.Open();
        // Both skins are owned by now, plain from the start and red from the first chest, so this
        // one pays 100 coins instead.
        Assert.Equal(100, Coins);
    }

    [Fact]
    public void Skins_are_bought_earned_and_worn()
    {
        Assert.Equal(plain, skins.Equipped("default"));
        economy.Add(economy.Soft, 499, "sale");
        Assert.Equal(SkinPurchase.NotEnoughCurrency, skins.TryBuy(red));
        economy.Add(economy.Soft, 1, "sale");
        Assert.True(skins.HasNotification);
        // The calls run from left to right: the first takes the 500 coins, the second finds red
        // owned, and blue can be had only for adverts.
        Assert.Equal([SkinPurchase.Success, SkinPurchase.AlreadyOwned, SkinPurchase.NotForSale],
            [skins.TryBuy(red), skins.TryBuy(red), skins.TryBuy(blue)]);
        Assert.Equal((0, red), (Coins, skins.Equipped("default")));

        Assert.False(skins.Equip(blue));
        for (var i = 1; i <= 3; i++)
        {
            Assert.Equal(i - 1, skins.AdsWatched(blue));
            Assert.True(skins.WatchAdFor(blue).Result);
        }
        // The third advert unlocks blue, puts it on and sets the count back to zero; after that
        // there is nothing left to watch for.
        Assert.Equal((0, blue), (skins.AdsWatched(blue), skins.Equipped("default")));
        Assert.False(skins.WatchAdFor(blue).Result);
    }

    [Fact]
    public void The_wheel_follows_its_weights_and_pays_what_nobody_fetched()
    {
        var wheel = new SpinWheelService(config, progress, save, time, rewards, adverts, analytics);
        // 0.99 days after noon is already the next date, yet there is no free spin: the wait is a
        // full day from the last one, not until midnight.
        Assert.Equal(SpinWheelService.NoSlice, Spun(wheel, 0.99));

        var hits = new int[4];
        for (var day = 1; day <= 400; day++) hits[Spun(wheel, day)]++;
        Assert.Equal((0, 0), (hits[1], hits[3]));
        // Weights of zero and below never win, which leaves 1 against 3. Slice 2 should get three
        // quarters of 400 spins, about 300, with room for chance.
        Assert.InRange(hits[2], 260, 340);
        // Each spin first pays the prize still pending from the one before. The last prize is
        // therefore not in Coins yet, and the very first, which hits does not count, is taken off.
        Assert.Equal(hits[0] * 10 + hits[2] * 30 - wheel.Slices[save.Get<SpinWheelSave>("spin_wheel").pendingSlice].Reward.Amount,
            Coins - first);

        var left = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            left.Add(wheel.AdSpinsLeft);
            Assert.Equal(i == 3, wheel.SpinWithAd().Result == SpinWheelService.NoSlice);
        }
        Assert.Equal([3, 2, 1, 0], left);
    }

    /// <summary>
    /// Prize of the spin made before the counted ones; Spun sets it when called with a day below 1.
    /// </summary>
    long first;

    int Spun(SpinWheelService wheel, double day)
    {
        if (day < 1) first = wheel.Slices[wheel.SpinFree()].Reward.Amount;
        Day(day);
        return wheel.SpinFree();
    }

    [Fact]
    public void Missions_are_three_kinds_a_day_and_their_bonus_comes_last()
    {
        // This wheel has no configuration, so a mission to spin it could not be done and must not
        // be drawn.
        var wheel = new SpinWheelService(new GameConfig(), progress, save, time, rewards, adverts, analytics);
        using var missions = new DailyMissionsService(config, progress, save, time, rewards, economy, wheel);
        for (var day = 0; day < 60; day++)
        {
            Day(day);
            var kinds = missions.Missions.Select(mission => mission.Definition.Type).ToList();
            Assert.Equal(3, kinds.Distinct().Count());
            Assert.DoesNotContain(MissionType.SpinWheel, kinds);
        }

        missions.DebugCompleteAll();
        Assert.True(missions.HasNotification);
        var paid = missions.Missions.Sum(mission => mission.Reward.Amount);
        // Finished missions are not enough: the bonus waits until all three rewards are taken, and
        // then pays once.
        Assert.Null(missions.ClaimBonus());
        for (var i = 0; i < 3; i++) Assert.NotNull(missions.Claim(i));
        Assert.Null(missions.Claim(0));
        Assert.Equal(200, missions.ClaimBonus()?.Amount);
        Assert.Null(missions.ClaimBonus());
        Assert.Equal(paid + 200, Coins);
    }

    [Theory]
    [InlineData("SpendCoins", 300, 300)]
    [InlineData("EarnCoins", 500, 120)]
    [InlineData("WinLevels", 5, 1)]
    [InlineData("EarnStars", 9, 3)]
    [InlineData("PlayLevels", 5, 1)]
    [InlineData("Custom", 5, 2)]
    public void Each_mission_counts_its_own_events(string type, int target, int counted)
    {
        var kind = Enum.Parse<MissionType>(type);
        var only = new GameConfig { SoftCurrency = config.SoftCurrency, DailyMissions = new() { Pool = [new() { Type = kind, Target = target, CustomKey = "cat" }] } };
        using var missions = new DailyMissionsService(only, progress, save, time, rewards, economy,
            new SpinWheelService(only, progress, save, time, rewards, adverts, analytics));

        EventBus.Raise(new LevelStartedEvent(1, 1));
        EventBus.Raise(new LevelWonEvent(1, 1, 3));
        // Only the first gain counts as earned; coins from a mission bonus or a cheat do not. The
        // 500 spent below stop at the mission's target of 300.
        EventBus.Raise(new CurrencyChangedEvent(only.SoftCurrency!, 0, 120, "sale"));
        EventBus.Raise(new CurrencyChangedEvent(only.SoftCurrency!, 0, 120, "mission_bonus"));
        EventBus.Raise(new CurrencyChangedEvent(only.SoftCurrency!, 0, 120, "cheat"));
        EventBus.Raise(new CurrencyChangedEvent(only.SoftCurrency!, 0, -500, "wages"));
        missions.Report("cat", 2);
        missions.Report("dog", 2);
        missions.Report("");

        Assert.Equal(counted, Assert.Single(missions.Missions).Progress);
        // Progress must reach the save as well, or it would be lost on the next start.
        Assert.Equal(counted, save.Get<DailyMissionsSave>("daily_missions").missions[0].progress);
    }
}
