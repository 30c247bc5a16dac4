/*
 * Registers a stock set of commands in Start and takes them out again in Dispose. The private Add
 * passes each one to the registry and notes the result in added, which is the list Dispose walks.
 * The actions work on the injected services and run only when a command is executed.
 */
namespace Tarn;

/// <summary>The framework's own developer commands, there as long as the game's scene.</summary>
public sealed class DefaultCheats(
    ICheatRegistry registry, GameFlow flow, ILevelProgress progress, IEconomyService economy, ITimeService time,
    IConsentService consent, ISaveService save, IFloatingText floatingText, ICameraShake shake, IStoreReviewService review,
    INotificationService notifications, IDailyMissionsService missions, ICloudSaveService cloud) : IStart, IDisposable
{
    readonly List<CheatCommand> added = [];

    public void Start()
    {
        Add("Economy", "+1K coins", () => economy.Add(economy.Soft, 1000, "cheat"));
        Add("Economy", "+100K coins", () => economy.Add(economy.Soft, 100_000, "cheat"));
        Add("Level", "Win level", () => flow.Session.Win());
        Add("Level", "Lose level", () => flow.Session.Lose("cheat"));
        Add("Level", "Level +1", () => JumpLevel(1));
        Add("Level", "Level -1", () => JumpLevel(-1));
        Add("Level", "Level +10", () => JumpLevel(10));
        // Presses add up: two of them shift the clock by two days, until "Reset time" sets the
        // offset to zero.
        Add("Time", "+1 day", () => time.DebugOffset += TimeSpan.FromDays(1));
        Add("Time", "+1 hour", () => time.DebugOffset += TimeSpan.FromHours(1));
        Add("Time", "Reset time", () => time.DebugOffset = TimeSpan.Zero);
        // Any scale that is not close to 1 goes back to 1, so this also undoes other speeds.
        Add("Time", "Speed x1 / x3", () => Time.Scale = Maths.Near(Time.Scale, 1) ? 3 : 1);
        // The upper bound is exclusive, as in AudioCue.PickClip, so tiers 0 to 3 come up.
        Add("Juice", "Praise (random)", () => floatingText.Praise((PraiseTier)Dice.Free.Range(0, 4)));
        Add("Juice", "Camera shake", () => shake.Shake(ShakeStrength.Heavy));
        Add("Ads", "Simulated / the game's own (next launch)", () =>
        {
            // Flips the stored value between 0 and 1, counting a missing one as 0, so the first
            // press stores 1.
            Prefs.Set(SimulatedAdsService.WantedKey, 1 - Prefs.Get(SimulatedAdsService.WantedKey, 0));
            Prefs.Save();
        });
        Add("Ads", "Reset GDPR consent (next launch)", consent.ResetConsent);
        Add("Engagement", "Store review prompt", () => review.Ask().Forget());
        Add("Engagement", "Complete daily missions", missions.DebugCompleteAll);
        Add("Engagement", "Notification 10 s after leaving the app", () => notifications.SendTest(10));
        Add("Save", "Upload to the cloud now", () => cloud.UploadNow(force: true).Forget());
        Add("Save", "Delete save + quit", () =>
        {
            save.DeleteAll();
            // Close may be null, in which case the save is deleted and the app stays open.
            AppLifecycle.Close?.Invoke();
        });
    }

    public void Dispose()
    {
        foreach (var command in added) registry.Remove(command);
        // Emptied so that a second Dispose has nothing left to remove.
        added.Clear();
    }

    void Add(string group, string label, Action execute) => added.Add(registry.Add(group, label, execute));

    void JumpLevel(int by)
    {
        // Levels start at 1, so a step back from level 1 stays there.
        progress.SetLevel(Math.Max(1, progress.CurrentLevel + by));
        // In the menu the level is reloaded in place; from any other state the flow goes home
        // first.
        if (flow.State == GameState.Menu) flow.ReloadMenuLevel();
        else flow.GoHome();
    }
}
