/*
 * Listens to the flow's state changes and answers each with screens, sound, haptics and a banner.
 * Menu and Playing show their screen at once, while Won and Lost start a wait that nobody awaits
 * and that shows the end screen later. Start subscribes and Dispose unsubscribes, so the presenter
 * reacts only between those two calls.
 */
namespace Tarn;

/// <summary>Gives each state of the flow its screen, its music, its cue and its pulse.</summary>
public sealed class GameFlowPresenter(
    GameFlow flow, IUIService ui, IAudioService? audio, IHapticService? haptics, IAdsService? ads, GameConfig config) : IStart, IDisposable
{
    const float LookEvery = 0.25f;                                // seconds

    public void Start()
    {
        flow.StateChanged += OnStateChanged;
        // The flow may have left None before this subscription, and that change would be missed.
        // Replaying it with None as the previous state also makes the menu appear instantly.
        if (flow.State != GameState.None) OnStateChanged(GameState.None, flow.State);
    }

    public void Dispose() => flow.StateChanged -= OnStateChanged;

    void OnStateChanged(GameState previous, GameState current)
    {
        switch (current)
        {
            case GameState.Menu:
                ui.CloseAllPopups();
                ui.ShowScreen<MenuScreen>(instant: previous == GameState.None);
                audio?.PlayMusic(audio.Config.MenuMusic);
                ads?.ShowBanner();
                break;
            case GameState.Playing:
                ui.CloseAllPopups();
                ui.ShowScreen<GameplayScreen>();
                // Coming back from Lost, the level start cue stays silent; only the music is asked
                // for again.
                if (previous != GameState.Lost) audio?.Play(audio.Config.LevelStart);
                audio?.PlayMusic(audio.Config.GameplayMusic ?? audio.Config.MenuMusic);
                ads?.ShowBanner();
                break;
            case GameState.Won:
                haptics?.Play(HapticType.Success);
                audio?.Play(audio.Config.LevelWin);
                ShowAfterDelay<LevelCompleteScreen>(config.WinScreenDelay, GameState.Won).Forget();
                break;
            case GameState.Lost:
                haptics?.Play(HapticType.Failure);
                audio?.Play(audio.Config.LevelLose);
                ShowAfterDelay<LevelFailedScreen>(config.LoseScreenDelay, GameState.Lost).Forget();
                break;
        }
    }

    // Never over an advert or another command, never when the flow has moved on.
    async Task ShowAfterDelay<T>(float delay, GameState expected) where T : UIScreen
    {
        if (!config.ShowLevelEnd) return;
        ui.BlockInput(this);
        // Input is blocked for this delay only, and the finally gives it back even if the wait
        // fails.
        try { await TaskExtensions.DelayRealtime(delay); }
        finally { ui.UnblockInput(this); }

        // Looks at the state again after each wait, so a flow that left Won or Lost meanwhile gets
        // no end screen. While the flow is busy it tries again every 0.25 s.
        while (flow.State == expected)
        {
            if (!flow.IsBusy)
            {
                ui.ShowScreen<T>();
                return;
            }
            await TaskExtensions.DelayRealtime(LookEvery);
        }
    }
}
