/*
 * Follows the game flow from a started level through win, loss, adverts and the review question to
 * the next level. Playing brings a small game into its first level, the test ends that level
 * through TestLevel.Current, and then it calls the flow as the popups would. Outside stands in for
 * adverts and the store, and its tasks decide whether an answer is yes, no, late or never. Answers
 * that are already completed let the flow go on within the same call, so many tests check the
 * state without waiting.
 */
using Autofac;

namespace Pennyway.Tests.InFramework;

public class FlowTests
{
    readonly Outside outside = new();

    SmallGame Playing(GameConfig? config = null)
    {
        var game = new SmallGame(config ?? SmallGame.Config([outside]));
        game.RunUntil(GameState.Menu);
        game.Flow.Play();
        return game;
    }

    static long Coins(SmallGame game) => game.Service<IEconomyService>().Get(SmallGame.Coin) - SmallGame.Coin.StartAmount;

    [Fact]
    public async Task A_watched_advert_multiplies_the_reward_once()
    {
        using var game = Playing();
        TestLevel.Current!.End(won: true);
        outside.Adverts.Rewarded = Task.FromResult(true);

        Assert.True(await game.Flow.TryMultiplyReward());
        Assert.False(await game.Flow.TryMultiplyReward());
        // The plain reward of 25 is tripled. Claiming empties it, so a second claim pays nothing.
        Assert.Equal(75, game.Flow.ClaimReward());
        Assert.Equal(0, game.Flow.ClaimReward());
        Assert.Equal(75, Coins(game));
        Assert.Equal(["double_reward"], outside.Adverts.Shown);
    }

    [Theory]
    [InlineData(true, "")]                                        // the review question showed: no advert after it
    [InlineData(false, "level_complete")]
    public void Between_two_levels_comes_a_question_or_an_advert(bool asked, string adverts)
    {
        using var game = Playing();
        TestLevel.Current!.End(won: true);
        outside.Review = Task.FromResult(asked);
        game.Flow.NextLevel();

        Assert.Equal(GameState.Playing, game.Flow.State);
        Assert.Equal(2, game.Flow.LevelNumber);
        // Nobody claimed the reward here; going on to the next level pays it.
        Assert.Equal(25, Coins(game));
        Assert.Equal(adverts, string.Join(' ', outside.Adverts.Shown));
    }

    [Fact]
    public void Something_that_never_answers_holds_the_next_level_for_six_calm_seconds()
    {
        using var game = Playing();
        TestLevel.Current!.End(won: true);
        // A task that nobody completes, like an advert whose closing is never reported.
        outside.Adverts.Interstitial = new TaskCompletionSource<bool>().Task;
        AdTrail.Begin();                                          // an advert covers the game: no calm
        game.Flow.NextLevel();
        game.Wait(20);
        Assert.Equal(GameState.Won, game.Flow.State);

        AdTrail.End();
        game.Wait(5.5f);
        Assert.Equal(GameState.Won, game.Flow.State);
        // 5.5 calm seconds were too few, 6.5 are enough; the 20 seconds under the advert did not
        // count.
        game.Wait(1);
        Assert.Equal(GameState.Playing, game.Flow.State);
        Assert.False(game.Flow.IsBusy);
        Assert.Contains("the interstitial did not come back", AdTrail.Dump());
    }

    [Fact]
    public void Asking_again_after_four_seconds_goes_on_at_once_and_only_once()
    {
        using var game = Playing();
        TestLevel.Current!.End(won: true);
        var late = new TaskCompletionSource<bool>();
        outside.Review = late.Task;
        game.Flow.NextLevel();
        game.Wait(2);
        // Only two seconds have passed, so this call changes nothing. The one after five seconds
        // no longer waits for the answer.
        game.Flow.NextLevel();
        Assert.Equal(GameState.Won, game.Flow.State);

        game.Wait(3);
        game.Flow.NextLevel();
        Assert.Equal(2, game.Flow.LevelNumber);
        // The late answer belongs to a step that is already over. It must not move on to level 3,
        // show an advert or pay again.
        late.SetResult(false);
        game.Wait(2);
        Assert.Equal(2, game.Flow.LevelNumber);
        Assert.Empty(outside.Adverts.Shown);
        Assert.Equal(25, Coins(game));
    }

    [Fact]
    public async Task A_lost_level_can_be_revived_once_skipped_or_tried_again()
    {
        using var game = Playing();
        TestLevel.Current!.End(won: false);
        Assert.False(await game.Flow.Revive());                   // the advert was left early
        outside.Adverts.Rewarded = Task.FromResult(true);
        Assert.True(await game.Flow.Revive());
        Assert.Equal(GameState.Playing, game.Flow.State);

        TestLevel.Current!.End(won: false);
        Assert.False(game.Flow.CanRevive);
        await game.Flow.Retry();
        // Retry counts as a new attempt at the same level; the revive before it did not.
        Assert.Equal((1, 2), (game.Flow.LevelNumber, game.Flow.Session.Attempt));

        TestLevel.Current!.End(won: false);
        Assert.True(await game.Flow.SkipLevel());
        Assert.Equal((2, GameState.Playing), (game.Flow.LevelNumber, game.Flow.State));
        // Neither losing nor skipping pays anything.
        Assert.Equal(0, Coins(game));
    }

    [Theory]
    [InlineData(new float[0], -1, 3)]                             // no progress ever told: all stars
    [InlineData(new[] { 0.5f }, -1, 1)]
    [InlineData(new[] { 0.6595f }, -1, 2)]                        // a hair before the mark counts
    [InlineData(new[] { 0.2f }, -1, 0)]
    [InlineData(new[] { 0.2f }, 5, 3)]
    public void Stars_follow_progress_unless_the_level_says_otherwise(float[] progress, int told, int stars)
    {
        using var game = Playing();
        foreach (var value in progress) TestLevel.Current!.Show(value);
        TestLevel.Current!.End(won: true, told);
        Assert.Equal(stars, game.Flow.Session.Stars);
    }

    [Fact]
    public void Play_time_stands_still_while_paused_and_while_lost()
    {
        using var game = Playing();
        outside.Adverts.Rewarded = Task.FromResult(true);
        game.Wait(2);
        var pause = game.Service<GamePause>();
        pause.Pause(this);
        pause.Pause(game);
        // Two holders paused the game, so it stays paused until the second lets go as well.
        pause.Resume(this);
        game.Wait(3);
        pause.Resume(game);
        game.Wait(1);
        TestLevel.Current!.End(won: false);
        game.Wait(3);
        game.Flow.Revive();
        game.Wait(1);
        // 2 + 1 + 1 seconds of play; the three paused and the three lost seconds are left out.
        Assert.InRange(game.Flow.Session.PlayTime, 3.8f, 4.2f);
        // The level hears one pause and one resume although there were two holders, and nothing
        // about the revive.
        Assert.Equal(["loaded", "started", "paused", "resumed", "lost fail"], TestLevel.Current!.Heard);
    }

    // Adverts and the store's question, answering as the test wants.
    sealed class Outside : Installer, IStoreReviewService
    {
        public readonly Adverts Adverts = new() { Rewarded = Task.FromResult(false), Interstitial = Task.FromResult(true) };
        /// <summary>
        /// Read anew at each question, so a test may replace it while the game runs.
        /// </summary>
        public Task<bool> Review = Task.FromResult(false);

        public override void Install(ContainerBuilder builder)
        {
            builder.RegisterInstance(Adverts).As<IAdsService>();
            builder.RegisterInstance(this).As<IStoreReviewService>();
        }

        /// <summary>
        /// Always willing, so that Review alone decides whether the question showed.
        /// </summary>
        public bool ShouldAskAfterWin(int level) => true;
        public Task<bool> TryAskAfterWin(int level) => Review;
        public Task Ask() => Review;
    }
}
