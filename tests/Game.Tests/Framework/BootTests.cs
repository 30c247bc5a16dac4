/*
 * Runs a whole small game without a screen: from a cold start through menu, level, pause and home,
 * then through a restart inside the process, then with boot tasks that misbehave. SmallGame holds
 * the host and the services; tests tap buttons by name and wait for a state or a screen. Step is a
 * boot task that notes when it ran, and Tasks brings such steps into the game's container.
 */
using Autofac;

namespace Pennyway.Tests.InFramework;

public class BootTests
{
    [Fact]
    public void A_player_taps_from_a_cold_start_into_a_level_through_its_end_and_home()
    {
        using var game = new SmallGame();
        game.RunUntil(GameState.Menu);
        Assert.IsType<MenuScreen>(game.Ui.CurrentScreen);
        game.Wait(1);

        game.Host.Tap("PlayButton");
        Assert.Equal(GameState.Playing, game.Flow.State);
        game.Wait(1);

        TestLevel.Current!.End(won: true);
        Assert.True(game.Host.Until(() => game.Ui.CurrentScreen is LevelCompleteScreen, 3));
        game.Wait(3);
        game.Host.Tap("ContinueButton");
        game.RunUntil(GameState.Playing);
        Assert.Equal(2, game.Flow.LevelNumber);
        // A new player has 1000 coins, so the won level paid 25.
        Assert.Equal(1025, game.Service<IEconomyService>().Get(SmallGame.Coin));
        game.Wait(1);

        game.Host.Tap("PauseButton");
        game.Wait(1);
        Assert.Equal(0, Time.Scale);
        game.Host.Tap("HomeButton");
        game.Wait(1);
        Assert.Equal(GameState.Menu, game.Flow.State);
        Assert.IsType<MenuScreen>(game.Ui.CurrentScreen);
        // Pausing had set the scale to 0, and leaving by the home button must undo that, or the
        // menu would stand still.
        Assert.Equal(1, Time.Scale);
        Assert.False(game.Ui.IsAnyPopupOpen);
        game.Host.Press(Key.Enter);
        Assert.Equal(GameState.Playing, game.Flow.State);
    }

    [Fact]
    public void The_app_starts_over_inside_its_process_with_what_was_saved()
    {
        using var game = new SmallGame();
        game.RunUntil(GameState.Menu);
        var (root, flow, scopes) = (ProjectLifetimeScope.Current, game.Flow, Count<Scope>());
        // The test asks for no save after this, so the coins survive only if the restart sees to
        // it.
        game.Service<IEconomyService>().Add(SmallGame.Coin, 500, "test");

        AppReboot.InApp();
        // A second call while the first is under way must not start another restart.
        AppReboot.InApp();
        Assert.True(game.Host.Until(() => !AppReboot.Running, 15));
        game.RunUntil(GameState.Menu);

        Assert.NotSame(root, ProjectLifetimeScope.Current);
        Assert.NotSame(flow, game.Flow);
        Assert.Equal(1500, game.Service<IEconomyService>().Get(SmallGame.Coin));
        Assert.Null(World.Find("[App Reboot]"));
        // As many scopes as before means that the old game's were taken down and none was built
        // twice.
        Assert.Equal(scopes, Count<Scope>());
    }

    [Fact]
    public void Boot_tasks_run_in_their_order_and_none_can_hold_the_game()
    {
        var log = new List<string>();
        // The second task throws and the third never ends, and the last must run all the same. It
        // starts 1.5 to 1.8 s after the third, which is that one's own timeout and not the 6 s a
        // step has by default.
        var tasks = new Tasks(
            new Step(-5, log),
            new Step(-4, log) { Work = _ => throw new InvalidOperationException("broken") },
            new Step(-3, log) { Work = _ => new TaskCompletionSource().Task, TimeoutSeconds = 1.5f },
            new Step(900, log));
        using var game = new SmallGame(installers: [tasks, null]);
        game.RunUntil(GameState.Menu);

        Assert.Equal(["-5", "-4", "-3", "900"], log);
        Assert.InRange(tasks.Steps[3].At - tasks.Steps[2].At, 1.5f, 1.8f);
        Assert.Contains("broken", Assert.Single(game.Errors));
        // The broken task's error was expected and has been checked, so it is cleared before the
        // game is disposed.
        game.Errors.Clear();
        game.Host.Faults.Clear();
    }

    static int Count<T>() where T : class
    {
        var all = new List<T>();
        World.Gather(all);
        return all.Count;
    }

    sealed class Step(int order, List<string> log) : IBootTask, IBootTaskTimeout
    {
        public Func<CancellationToken, Task> Work = _ => Task.CompletedTask;
        public float At;

        public int BootOrder => order;
        public float TimeoutSeconds { get; init; } = 6;

        public Task BootAsync(CancellationToken cancel)
        {
            // Taken before the work begins, so the gap between two steps includes the whole wait
            // for the first.
            At = Time.Real;
            log.Add($"{order}");
            return Work(cancel);
        }
    }

    sealed class Tasks(params Step[] steps) : Installer
    {
        public readonly Step[] Steps = steps;

        public override void Install(ContainerBuilder builder)
        {
            // Registered only as IBootTask, so the boot learns of a timeout by asking the instance
            // itself whether it has one.
            foreach (var step in Steps) builder.RegisterInstance(step).As<IBootTask>();
        }
    }
}
