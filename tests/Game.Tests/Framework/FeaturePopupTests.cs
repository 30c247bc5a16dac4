/*
 * Drives the feature popups inside a whole small game: tests tap nodes by name, let game time pass
 * and then compare the coins won and what the popups show. The constructor runs the game to its
 * menu, where the daily gift opens by itself within the first second. Tests about other popups
 * wait for it and close it before they tap anything. Adverts are answered at once, so the waits
 * cover only the timing of the game itself.
 */
using Autofac;

namespace Pennyway.Tests.InFramework;

/// <summary>What a player does in the popups of gifts, tasks, wheel, looks and free money, by mouse.</summary>
public sealed class FeaturePopupTests : IDisposable
{
    static readonly SkinDefinition red = new() { Id = "red", Price = 900 }, dear = new() { Id = "dear", Price = 90_000 };

    readonly SmallGame game = new(new()
    {
        SoftCurrency = SmallGame.Coin, Audio = new(),
        Levels = new() { Levels = [new() { Name = "one", Template = node => node.Add(new TestLevel()) }] },
        ShowMenuBetweenLevels = false, PointAtPlay = false, ProjectInstallers = [new Kind()],
        DailyReward = new(), CoinShop = new() { FreeCoinsPerDay = 1 }, SkinShop = new() { Skins = [red, dear], UnlockLevel = 2 },
        DailyMissions = new() { Pool = [MissionDefinition.Of("win", MissionType.WinLevels, 1, "win", 50)], MissionsPerDay = 1 },
        ProgressChest = new() { LevelsPerChest = 1 },
        SpinWheel = new() { SpinDuration = 0.5f, Slices = [.. Enumerable.Range(1, 8).Select(i => new SpinWheelConfig.Slice { Reward = Reward.Coins(i) })] },
    });

    public FeaturePopupTests() => game.RunUntil(GameState.Menu);

    public void Dispose() => game.Dispose();

    // Every advert is watched to its end at once.
    sealed class Kind : Installer
    {
        public override void Install(ContainerBuilder builder) => builder.Single<Adverts>();
    }

    /// <summary>
    /// Start money is taken off, so this is the net gain of the test and drops below zero after a
    /// purchase.
    /// </summary>
    long Won => game.Service<IEconomyService>().Get(SmallGame.Coin) - SmallGame.Coin.StartAmount;

    T Open<T>() where T : UIPopup
    {
        // The gift or an older popup would otherwise still be open beside the new one; the half
        // second gives the opening time before the first tap.
        game.Ui.CloseAllPopups(instant: true);
        var popup = game.Ui.OpenPopup<T>();
        game.Wait(0.5f);
        return popup;
    }

    [Fact]
    public void The_gift_comes_by_itself_once_and_is_taken_once()
    {
        game.Wait(1);
        var popup = Assert.IsType<DailyRewardPopup>(game.Ui.TopPopup);
        game.Host.Tap("DoubleButton");
        Assert.True(game.Host.Until(() => !game.Ui.IsAnyPopupOpen, 5));
        // The first day's gift is 50 coins, doubled by the advert.
        Assert.Equal(100, Won);

        game.Wait(2);
        Assert.False(game.Ui.IsAnyPopupOpen);
        Open<DailyRewardPopup>();
        // popup still holds the instance from the first opening, so these checks rely on the UI
        // showing that same instance again.
        Assert.Equal((false, true), (popup.ClaimButton.Node.Active, popup.TimerLabel!.Node.Active));
        game.Service<TimeService>().DebugOffset = TimeSpan.FromDays(1);   // midnight passes over the open popup
        game.Wait(1.2f);
        Assert.Equal((true, false), (popup.ClaimButton.Node.Active, popup.TimerLabel.Node.Active));
    }

    [Fact]
    public void The_wheel_stops_on_the_slice_it_pays()
    {
        game.Wait(1);
        var popup = Open<SpinWheelPopup>();
        for (var round = 0; round < 4; round++)
        {
            var before = Won;
            game.Host.Tap(round == 0 ? "TurnButton" : "AdTurnButton");
            Assert.True(game.Host.Until(() => Won != before, 5));
            // Turns the quaternion into degrees around Z. Eight slices take 45 degrees each and
            // slice i pays i coins, so 100 degrees gives 100 / 45 = 2, plus 1, and must pay 3. A
            // negative angle is first brought into 0 to 360: -30 becomes 330 and means slice 8.
            var at = 2 * MathF.Atan2(popup.Wheel.LocalRotation.Z, popup.Wheel.LocalRotation.W) * 180 / MathF.PI;
            Assert.Equal(Won - before, (int)((at % 360 + 360) % 360 / 45) + 1);
            game.Wait(3);
        }
        // One free turn and three for adverts use up the day.
        Assert.False(World.Find("AdTurnButton")!.Active);
    }

    [Fact]
    public void A_look_that_is_too_dear_leads_to_free_money()
    {
        game.Wait(1);
        game.Ui.CloseAllPopups(instant: true);
        Assert.True(World.Find("ShopButton/Button/Lock")!.ActiveInTree);            // opens at level 2
        game.Service<ILevelProgress>().SetLevel(2);
        game.Wait(1.5f);
        game.Host.Tap("ShopButton/Button");
        game.Wait(0.5f);

        game.Host.Tap("Item_red");
        Assert.True(game.Service<ISkinService>().IsEquipped(red));
        game.Host.Tap("Item_dear");
        game.Wait(0.5f);
        Assert.IsType<CoinShopPopup>(game.Ui.TopPopup);
        game.Host.Tap("Free/Button");
        game.Host.Tap("Free/Button");
        game.Wait(3);
        game.Host.Tap("Free/Button");                             // once a day
        // The red look cost 900, the dear one was not bought, and three taps on the free coins
        // paid 50 only once.
        Assert.Equal(50 - 900, Won);
    }

    [Fact]
    public void A_won_level_brings_the_chest_before_the_next_level_and_finishes_the_task()
    {
        game.Wait(1);
        game.Ui.CloseAllPopups(instant: true);
        game.Flow.Play();
        TestLevel.Current!.End(won: true);
        game.Wait(3.5f);
        game.Host.Tap("ContinueButton");
        Assert.True(game.Host.Until(() => game.Ui.TopPopup is ChestPopup, 5));
        game.Wait(0.5f);
        game.Host.Tap("ActionButton");
        game.Wait(0.1f);
        game.Host.Tap("ActionButton");                            // a second tap during the shake does nothing
        Assert.True(game.Host.Until(() => World.First<ChestPopup>()!.ActionButton.Interactable, 6));
        // 25 for the win and 250 from the chest. The flow stays in Won until the chest is closed,
        // so the next level cannot start behind it.
        Assert.Equal((25 + 250, GameState.Won), (Won, game.Flow.State));
        game.Host.Tap("ActionButton");
        game.RunUntil(GameState.Playing, 3);

        Open<DailyMissionsPopup>();
        game.Host.Tap("Mission1/TakeButton");
        Assert.True(game.Host.Until(() => World.First<DailyMissionsPopup>()!.BonusButton!.Interactable, 1));
        game.Host.Tap("BonusButton");
        game.Wait(3);
        // The mission adds 50 and the bonus 200; its button becomes usable only after the
        // mission's own reward is taken.
        Assert.Equal(25 + 250 + 50 + 200, Won);
    }
}
