namespace Tarn;

/// <summary>Decides what opens by itself when the menu comes: at most one thing at a time, and never over something else.</summary>
public sealed class FeaturePresenter(
    GameFlow flow, IUIService ui, IDailyRewardService daily, INotificationService notifications, ICloudSaveService cloud)
    : IStart, IDisposable
{
    const float PauseSeconds = 0.6f;                              // seconds to look at the menu first
    const float SettleSeconds = 3;                                // until somebody who has begun to play reads a message

    readonly HashSet<string> toldThisSession = [];                // why no copy is made
    bool cloudAskedThisSession, dailyShownThisSession, deciding, ended;

    public void Start()
    {
        flow.StateChanged += OnStateChanged;
        cloud.Changed += OnCloudChanged;
        if (flow.State == GameState.Menu) OpenOnMenu().Forget();
    }

    public void Dispose()
    {
        ended = true;
        flow.StateChanged -= OnStateChanged;
        cloud.Changed -= OnCloudChanged;
    }

    void OnStateChanged(GameState previous, GameState current)
    {
        if (current == GameState.Menu) OpenOnMenu().Forget();
        else TellInPlay().Forget();
        TellOfKept();
    }

    void OnCloudChanged()
    {
        TellOfKept();
        if (flow.State != GameState.Menu) TellInPlay().Forget();
        else if (!cloudAskedThisSession && cloud.Undecided != null) OpenOnMenu().Forget();
    }

    void TellOfKept()
    {
        if (flow.State is GameState.Menu or GameState.Playing && cloud.TakeKept()) ui.ShowToast(Loc.Get("cloud.kept"));
    }

    // Nobody should play for hours without knowing that no copy is made.
    async Task TellInPlay()
    {
        if (WhyNoCopy is not { } why || flow.State == GameState.None || ui.IsAnyPopupOpen || !toldThisSession.Add(why)) return;
        await TaskExtensions.DelayRealtime(SettleSeconds);
        if (ended) return;
        if (WhyNoCopy == why) ui.ShowToast(Loc.Get(why));
        else toldThisSession.Remove(why);                         // it was over before it was told
    }

    string? WhyNoCopy => cloud switch
    {
        { Undecided: not null } => "cloud.waits",
        { NotSaved: true } => "cloud.not_saved",
        _ => null,
    };

    async Task OpenOnMenu()
    {
        if (deciding) return;
        deciding = true;
        try
        {
            await TaskExtensions.DelayRealtime(PauseSeconds);
            if (ended || flow.State != GameState.Menu) return;
            cloud.CompareAgain();
            if (cloud.TakeRestored() is { } restored) ui.ShowToast(Loc.Format("cloud.restored", cloud.Describe(restored)));
            if (!ui.IsAnyPopupOpen) OpenFirst();
        }
        finally { deciding = false; }
    }

    void OpenFirst()
    {
        if (!cloudAskedThisSession && cloud.Undecided != null && TryOpen<CloudConflictPopup>())
        {
            cloudAskedThisSession = true;
            return;
        }
        if (!dailyShownThisSession && daily is { OpenAutomatically: true, IsUnlocked: true, CanClaim: true })
        {
            dailyShownThisSession = true;
            ui.OpenPopup<DailyRewardPopup>();
            return;
        }
        if (notifications.ShouldAskPermission) AskForReminders();
    }

    // Counts as asked from now on, whatever the answer.
    void AskForReminders()
    {
        notifications.SkipPermission();
        ui.OpenPopup<ConfirmPopup>(question => question.Setup(Loc.Get("notif.ask_title"), Loc.Get("notif.ask_text"),
            () => notifications.RequestPermission().Forget(), null, Loc.Get("notif.allow"), Loc.Get("notif.later")));
    }

    bool TryOpen<T>() where T : UIPopup
    {
        try { ui.OpenPopup<T>(); }
        catch (InvalidOperationException) { return false; }       // a game without this popup
        return true;
    }
}
