/*
 * Shows the player's settings, writes changes straight back to the services, and pauses the game
 * while it is open during play. OnInitialize attaches the handlers once; each OnShowing then loads
 * the current values, hides what the platform or config doesn't offer, and subscribes to cloud,
 * language and full-screen changes. OnHiding undoes those subscriptions and the pause, so the two
 * must be kept in step. The cloud handlers wait for the service and then redraw through
 * RefreshCloud, which also runs when the service reports a change.
 */
namespace Tarn;

/// <summary>Sound, language, cloud and privacy; during play also the pause menu.</summary>
public sealed partial class SettingsPopup : UIPopup
{
    public SwitchToggle SoundToggle = null!, MusicToggle = null!, HapticsToggle = null!;
    /// <summary>
    /// These controls may be absent from a layout, so they are used only behind an Alive check.
    /// </summary>
    public SwitchToggle? NotificationsToggle, ScreenToggle;
    public Button? LanguageButton;
    public Label? LanguageLabel;
    public Node? CloudRow;
    public Label? CloudStatusLabel, CloudButtonLabel;
    public Button? CloudButton, FolderButton, PrivacyOptionsButton, PrivacyButton, TermsButton;
    public Label? VersionLabel;
    public Node? InGameRow, MenuRow;
    public Button? HomeButton, RestartButton, QuitButton;

    IUserSettings settings = null!;
    ISaveService save = null!;
    ILocalization localization = null!;
    /// <summary>
    /// When consent, haptics, notifications or cloud is null, OnShowing hides the matching row or
    /// button.
    /// </summary>
    IConsentService? consent;
    IHapticService? haptics;
    INotificationService? notifications;
    ICloudSaveService? cloud;
    GameFlow flow = null!;
    GamePause pause = null!;
    GameConfig config = null!;
    SaveResetButton? reset;
    /// <summary>
    /// Read in OnShowing, so Setup has to run before the popup shows; without it the popup behaves
    /// as if opened outside play.
    /// </summary>
    bool inGame;

    void Construct(
        IUserSettings userSettings, ISaveService saveService, ILocalization texts, GameFlow gameFlow, GamePause gamePause,
        GameConfig gameConfig, IConsentService? consentService, IHapticService? hapticService,
        INotificationService? notificationService, ICloudSaveService? cloudService)
    {
        (settings, save, localization, consent, haptics) = (userSettings, saveService, texts, consentService, hapticService);
        (notifications, cloud, flow, pause, config) = (notificationService, cloudService, gameFlow, gamePause, gameConfig);
    }

    /// <summary>Tells whether it was opened in the game, as the pause menu.</summary>
    public void Setup(bool inGame) => this.inGame = inGame;

    protected override void OnInitialize()
    {
        SoundToggle.Changed += on => settings.Sound = on;
        MusicToggle.Changed += on => settings.Music = on;
        HapticsToggle.Changed += on =>
        {
            settings.Haptics = on;
            if (on) haptics?.Play(HapticType.Medium);             // a sample
        };
        if (NotificationsToggle.Alive) NotificationsToggle.Changed += on => SetNotifications(on).Forget();
        if (ScreenToggle.Alive) ScreenToggle.Changed += static on => Device.FullScreen?.Turn(on);
        OnClick(LanguageButton, OpenLanguages);
        OnClick(CloudButton, () => TapCloud(other: false).Forget());
        OnClick(FolderButton, () => TapCloud(other: true).Forget());
        OnClick(PrivacyOptionsButton, () => ShowPrivacyOptions().Forget());
        OnClick(PrivacyButton, () => Device.Open(config.PrivacyPolicyUrl));
        OnClick(TermsButton, () => Device.Open(config.TermsOfUseUrl));
        OnClick(HomeButton, GoHome);
        OnClick(RestartButton, Restart);
        OnClick(QuitButton, () => MenuScreen.AskToQuit(UI!, save));
        // ResetWipesCopy is passed as a function, so it is read when SaveResetButton asks and not
        // fixed at this moment.
        reset = SaveResetButton.Attach(CloudRow, VersionLabel, haptics, () => cloud is { ResetWipesCopy: true }, ResetProgress);
    }

    protected override void OnShowing()
    {
        // The switches are filled with notify: false, so that showing a stored value doesn't run
        // the Changed handlers, which would write it back, play the haptic sample or ask for
        // permission.
        SoundToggle.SetIsOn(settings.Sound, notify: false, animate: false);
        MusicToggle.SetIsOn(settings.Music, notify: false, animate: false);
        HapticsToggle.SetIsOn(settings.Haptics, notify: false, animate: false);
        RowOf(HapticsToggle).Active = haptics is { IsSupported: true };
        if (NotificationsToggle.Alive)
        {
            NotificationsToggle.SetIsOn(notifications is { Enabled: true }, notify: false, animate: false);
            RowOf(NotificationsToggle).Active = notifications is { IsAvailable: true };
        }

        if (ScreenToggle.Alive)
        {
            RowOf(ScreenToggle).Active = Device.FullScreen != null;
            // A static slot that holds this popup until OnHiding clears it; left set, a key press
            // would still reach the hidden popup.
            Device.FullScreenTurned = ShowScreen;                 // a key turns it, too
            ShowScreen();
        }

        Show(LanguageButton, localization.Languages.Count > 1);
        if (CloudRow.Alive) CloudRow.Active = cloud is { IsAvailable: true };
        RefreshTexts();
        if (cloud != null)
        {
            // Removing first leaves a single subscription even if one was there already; removing
            // an absent handler does nothing. LookAgain comes after, so that a change it reports
            // reaches RefreshCloud.
            cloud.Changed -= RefreshCloud;
            cloud.Changed += RefreshCloud;
            cloud.LookAgain();                                    // the folder may be back, or gone
        }
        if (reset.Alive) reset.Refresh();

        Show(PrivacyOptionsButton, consent is { PrivacyOptionsRequired: true });
        Show(PrivacyButton, config.PrivacyPolicyUrl != "");
        Show(TermsButton, config.TermsOfUseUrl != "");

        // Setup(true) alone is not enough: if the flow is in any state but Playing, nothing is
        // paused and the in-game row stays hidden.
        var playing = inGame && flow.State == GameState.Playing;
        if (InGameRow.Alive) InGameRow.Active = playing;
        if (MenuRow.Alive) MenuRow.Active = !playing && AppLifecycle.Close != null;
        if (playing) pause.Pause(this);
        Screen.Rests = playing;                                   // behind the title the street goes on
        // Some texts here are put together in code, so a language change while the popup is open
        // has to rebuild them.
        Loc.Changed += RefreshTexts;
    }

    void ShowScreen() => ScreenToggle!.SetIsOn(Device.FullScreen?.On() == true, notify: false, animate: false);

    protected override void OnHiding()
    {
        Device.FullScreenTurned = null;
        Loc.Changed -= RefreshTexts;
        if (cloud != null) cloud.Changed -= RefreshCloud;
        pause.Resume(this);
        Screen.Rests = false;
    }

    protected override void OnDestroyed()
    {
        // A popup destroyed while visible still holds the pause and its subscriptions, so the
        // hiding steps run here.
        if (IsVisible) OnHiding();
        base.OnDestroyed();
    }

    public void RefreshLanguage()
    {
        if (LanguageLabel.Alive) LanguageLabel.Text = Loc.Get("language.name");
    }

    public void RefreshCloud()
    {
        if (!CloudRow.Alive || cloud is not { IsAvailable: true }) return;
        if (CloudStatusLabel.Alive) CloudStatusLabel.Text = cloud.IsSignedIn ? CloudStatus(cloud) : Loc.Get("cloud.signed_out");
        // Signed in with an undecided conflict, the button shows the sign-in text instead of the
        // save text: a tap then can lead to CloudConflictPopup.
        var maySave = cloud is { IsSignedIn: true, Undecided: null };
        if (CloudButtonLabel.Alive) CloudButtonLabel.Text = Loc.Get(maySave ? "cloud.save" : "cloud.sign_in");
        Show(FolderButton, cloud.IsSignedIn);
        if (reset.Alive) reset.Place();
    }

    void RefreshTexts()
    {
        RefreshLanguage();
        RefreshCloud();
        if (VersionLabel.Alive) VersionLabel.Text = Loc.Format("settings.version", Device.Version);
    }

    static string CloudStatus(ICloudSaveService cloud)
    {
        // Being busy gives the short text, unless the last save failed: then the checks below go
        // on, so that the failure can stay on the screen.
        if (cloud is { Busy: true, NotSaved: false }) return cloud.Place + ": " + Loc.Get("cloud.busy");
        if (!cloud.CloudChecked) return cloud.Place + ": " + Loc.Get("cloud.signed_in");
        var copy = cloud.InCloud is { } progress ? cloud.Describe(progress) : Loc.Get("cloud.empty");
        // The first match wins. With Undecided set and NotSaved true, only the conflict is named;
        // with neither, an upload at five past two in the afternoon gives "14:05", and no upload
        // at all gives the automatic text.
        var upload = cloud switch
        {
            { Undecided: not null } => Loc.Get("cloud.conflict.title"),
            { NotSaved: true } => Loc.Get("cloud.not_saved"),
            { LastUpload: { } time } => Loc.Format("cloud.saved_at", $"{time:HH:mm}"),
            _ => Loc.Get("cloud.auto"),
        };
        return $"{cloud.Place}: {copy}\n{upload}";
    }

    void OpenLanguages()
    {
        // If the popup can't be opened, a tap steps to the next language instead.
        try { UI!.OpenPopup<LanguagePopup>(); }
        catch (InvalidOperationException) { NextLanguage(); }
    }

    void NextLanguage()
    {
        var codes = localization.Languages.ToList();
        // An unknown language gives -1, raised to 0, so the step goes to the second code. With
        // three codes, the last one at index 2 wraps round: (2 + 1) % 3 is 0.
        var at = Math.Max(0, codes.IndexOf(localization.Language));
        // RefreshLanguage is passed along, not called here, because BeforeChange may delay the
        // change or drop it.
        LanguagePopup.Change(localization, codes[(at + 1) % codes.Count], RefreshLanguage);
    }

    async Task SetNotifications(bool on)
    {
        if (notifications == null) return;
        notifications.Enabled = on;
        if (on && !notifications.PermissionGranted && !await notifications.RequestPermission()) UI?.ShowToast(Loc.Get("notif.denied"));
    }

    // Other: in another folder than before.
    async Task TapCloud(bool other)
    {
        if (cloud == null) return;
        // Unavailable matches no case below, so that result ends without a message.
        var tap = CloudTap.Unavailable;
        // Noted before the wait, since the call may itself find a conflict; it tells a new one
        // from one already known.
        var asked = cloud.Undecided != null;
        if (!other && cloud.IsSignedIn) tap = await cloud.SignInOrSave();     // the folder may be slow: nobody waits for it
        else await Blocked(async () => tap = await (other ? cloud.ChoosePlace() : cloud.SignInOrSave()));
        RefreshCloud();
        switch (tap)
        {
            case CloudTap.NotAsked: UI?.ShowToast(Loc.Get("cloud.not_asked")); break;
            // Must stand before the general case: failing to choose another folder stays silent,
            // while a failed sign-in gets a toast.
            case CloudTap.SignInFailed when other: break;
            case CloudTap.SignInFailed: UI?.ShowToast(Loc.Get("cloud.sign_in_failed")); break;
            // The condition covers both results. TopPopup is checked because the player may have
            // closed this popup or opened another during the wait; then SignedIn says nothing and
            // NotSaved falls to its own toast below.
            case CloudTap.SignedIn or CloudTap.NotSaved when cloud.Undecided != null && UI?.TopPopup == this:
                UI.OpenPopup<CloudConflictPopup>();
                if (tap == CloudTap.NotSaved && !asked) UI.ShowToast(Loc.Get("cloud.another"));     // why a tap on "Save now" asks
                break;
            case CloudTap.Saved: UI?.ShowToast(Loc.Get("cloud.saved")); break;
            case CloudTap.NotSaved: UI?.ShowToast(Loc.Get("cloud.not_saved")); break;
        }
    }

    Task ShowPrivacyOptions() => consent == null ? Task.CompletedTask : Blocked(consent.ShowPrivacyOptions);

    // Restarts the game when it succeeds, so touches stay blocked then.
    async Task ResetProgress()
    {
        if (cloud == null) return;
        UI?.BlockInput(this);
        try { await cloud.ResetProgress(); }
        catch
        {
            UI?.UnblockInput(this);
            throw;
        }
    }

    void GoHome()
    {
        // The closing is started but not awaited, so going home doesn't wait for the hide
        // transition.
        Close().Forget();
        flow.GoHome();
    }

    void Restart()
    {
        Close().Forget();
        flow.Retry().Forget();
    }

    /// <summary>
    /// Gives touches back even when the work throws, unlike ResetProgress, which does so only on
    /// failure.
    /// </summary>
    async Task Blocked(Func<Task> work)
    {
        UI?.BlockInput(this);
        try { await work(); }
        finally { UI?.UnblockInput(this); }
    }

    /// <summary>
    /// Normally the row around the toggle. If the toggle hangs directly under the popup's own node,
    /// or has no parent, the toggle itself is returned; otherwise hiding one setting would switch
    /// off the whole popup.
    /// </summary>
    Node RowOf(SwitchToggle toggle) => toggle.Node.Parent is { } row && row != Node ? row : toggle.Node;

    static void OnClick(Button? button, Action action)
    {
        if (button.Alive) button.Clicked += action;
    }

    static void Show(Button? button, bool on)
    {
        if (button.Alive) button.Node.Active = on;
    }
}
