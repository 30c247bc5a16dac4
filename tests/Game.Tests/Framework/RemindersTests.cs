/*
 * Tests what is asked of or sent to the player outside play: reminders, the permission for them,
 * and store ratings. Service builds a booted notification service on the shared save. Schedules
 * are then either computed directly with BuildSchedule for a given moment, or made by pausing the
 * host as if the player had left.
 */
using System.Globalization;

namespace Pennyway.Tests.InFramework;

public sealed class RemindersTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly JsonSaveService save = new();
    readonly AppLifecycle lifecycle = new Node("App").Add(new AppLifecycle());

    public void Dispose() => host.Dispose();

    NotificationService Service(NotificationConfig config)
    {
        var game = new GameConfig { Notifications = config };
        var service = new NotificationService(game, new UserSettings(save), save, new TimeService(), new LevelProgress(save, game),
            null, null, lifecycle);
        service.BootAsync(default);
        return service;
    }

    [Theory]
    [InlineData("21:00", 22, 9, "21:00")]
    [InlineData("23:30", 22, 9, "+09:30")]
    [InlineData("02:15", 22, 9, "09:15")]
    [InlineData("05:59", 1, 6, "06:59")]
    [InlineData("06:00", 1, 6, "06:00")]
    [InlineData("12:00", 9, 9, "12:00")]
    public void Nobody_is_woken(string due, int from, int until, string moved)
    {
        var day = new DateTime(2026, 5, 4);
        var service = Service(new() { ComebackDays = [1], QuietFrom = from, QuietUntil = until });
        // The comeback reminder comes one day later, so starting a day early makes it due on day
        // at the given time.
        var now = day.AddDays(-1) + TimeSpan.Parse(due, CultureInfo.InvariantCulture);

        var expected = (moved[0] == '+' ? day.AddDays(1) : day) + TimeSpan.Parse(moved.TrimStart('+'), CultureInfo.InvariantCulture);
        Assert.Equal(expected, Assert.Single(service.BuildSchedule(now)).FireTime);
    }

    [Fact]
    public void The_first_of_two_close_reminders_wins_and_a_broken_game_harms_none()
    {
        var now = new DateTime(2026, 5, 4, 12, 0, 0);
        // Only the 3 gives a reminder; zero and negative days are passed over.
        var service = Service(new() { ComebackDays = [3, 0, -1] });
        service.Scheduling += (list, at) =>
        {
            list.Add(new("b", "", at.AddHours(3)));
            // Due earlier than b but added later and too close to it, so it is dropped: the order
            // of adding decides. What was added before the exception still counts.
            list.Add(new("a", "", at.AddHours(1.5)));
            list.Add(new("past", "", at.AddHours(-1)));
            throw new InvalidOperationException("the cat is asleep");
        };
        Assert.Equal(["b", "notif.comeback_title"], service.BuildSchedule(now).Select(reminder => reminder.Title));
        host.Faults.Clear();
    }

    [Fact]
    public void Reminders_wait_only_while_the_player_is_away()
    {
        var service = Service(new());
        service.SendTest(2);
        host.Pause(true);
        Assert.Equal(3, service.Platform.Scheduled.Count);
        host.Pause(false);
        // Coming back clears everything that was waiting, the test reminder included.
        Assert.Empty(service.Platform.Scheduled);
        service.Enabled = false;
        host.Pause(true);
        Assert.Empty(service.Platform.Scheduled);
    }

    [Fact(Skip = DeveloperBuild.Only, SkipUnless = nameof(DeveloperBuild.Here), SkipType = typeof(DeveloperBuild))]
    public void Permission_is_asked_once_and_not_of_beginners()
    {
        var service = Service(new());
        Assert.False(service.ShouldAskPermission);
        // Changes the saved level directly, which the service sees without a new boot.
        save.Get<LevelProgressSave>(LevelProgress.SaveKey).level = 3;
        Assert.True(service.ShouldAskPermission);
        service.SkipPermission();
        Assert.False(service.ShouldAskPermission);
    }

    [Fact]
    public void Ratings_are_asked_for_at_each_threshold_and_two_weeks_apart()
    {
        var asked = 0;
        // Static, so it is set back to null at the end to keep this card out of other tests.
        StoreReviewService.StoreCard = () =>
        {
            asked++;
            return Task.CompletedTask;
        };
        var time = new TimeService();
        var review = new StoreReviewService(new() { AppStoreReview = new() }, save, time);
        bool After(int level, int days)
        {
            time.DebugOffset = TimeSpan.FromDays(days);
            return review.TryAskAfterWin(level).Result;
        }

        // The calls build on each other. Level 5 asks; level 25 a day later is too soon; level 6
        // has no new threshold. Levels 25 and 60 then ask fifteen days apart, and by level 99 no
        // threshold is left.
        Assert.Equal([false, true, false, false, true, true, false],
            [After(4, 0), After(5, 0), After(25, 1), After(6, 15), After(25, 15), After(60, 30), After(99, 99)]);
        Assert.Equal(3, asked);
        StoreReviewService.StoreCard = null;
    }
}
