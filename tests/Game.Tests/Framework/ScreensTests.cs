/*
 * Plays the game's screens on a headless host and looks at popups, toasts, flying coins, camera
 * shake and pooled effects. The constructor runs a whole small game as far as the menu, so a test
 * starts there with a game of its own, and Dispose ends it. Tests open popups through Ui, press
 * keys and tap nodes by name through game.Host, and let game time pass with Wait before they look.
 * Time.Scale and the hooks in Device, AppLifecycle and LanguagePopup are static, so a test that
 * sets one puts it back before it ends.
 */
namespace Pennyway.Tests.InFramework;

public sealed class ScreensTests : IDisposable
{
    readonly SmallGame game = new();

    public ScreensTests()
    {
        game.RunUntil(GameState.Menu);
        game.Wait(0.5f);
    }

    public void Dispose() => game.Dispose();

    IUIService Ui => game.Ui;

    /// <summary>
    /// The half second after the key gives a popup time to finish closing before the caller looks.
    /// </summary>
    void Back()
    {
        game.Host.Press(Key.Escape);
        game.Wait(0.5f);
    }

    [Fact]
    public void Settings_stop_a_day_but_not_the_street_behind_the_title()
    {
        Ui.OpenPopup<SettingsPopup>(popup => popup.Setup(false));
        Assert.Equal((1, false), (Time.Scale, Screen.Rests));
        Back();
        game.Flow.Play();
        // Opened with true during play, the popup takes Time.Scale to 0 and lets the screen rest;
        // closing it must undo both.
        Ui.OpenPopup<SettingsPopup>(popup => popup.Setup(true));
        Assert.Equal((0, true), (Time.Scale, Screen.Rests));
        Back();
        Assert.Equal((1, false), (Time.Scale, Screen.Rests));
    }

    [Fact]
    public void The_full_screen_switch_follows_the_key_that_turns_it_too()
    {
        var full = false;
        // The pair reads and writes the local variable, so the test can turn the state without
        // touching the popup's toggle.
        Device.FullScreen = (() => full, on => full = on);
        try
        {
            var settings = Ui.OpenPopup<SettingsPopup>(popup => popup.Setup(false));
            game.Wait(0.5f);
            // The variable changes first and the call comes second, as with the key: the toggle
            // has to read the new state when it is told.
            full = true;
            Device.FullScreenTurned!();
            Assert.True(settings.ScreenToggle!.IsOn);
            Back();
            // The closed popup must have taken its callback back, or a later turn of the screen
            // would still reach it.
            Assert.Null(Device.FullScreenTurned);
        }
        finally
        {
            Device.FullScreen = null;
        }
    }

    [Fact]
    public void The_game_is_left_from_the_title_screens_settings_after_a_question()
    {
        var left = false;
        AppLifecycle.Close = () => left = true;
        try
        {
            var settings = Ui.OpenPopup<SettingsPopup>(popup => popup.Setup(false));
            game.Wait(0.5f);
            game.Host.Tap("QuitButton");
            game.Wait(0.5f);
            // Tapping Quit only opens the question; Close may not run before Yes is tapped.
            Assert.True(!left && Ui.TopPopup is ConfirmPopup);
            game.Host.Tap("YesButton");
            Assert.True(left);
        }
        finally
        {
            AppLifecycle.Close = null;
        }
    }

    [Fact]
    public void The_back_key_closes_the_top_popup_then_asks_the_game_then_the_screen()
    {
        var asked = new List<string>();
        // Handlers are asked from the newest to the oldest until one returns true: Newer declines,
        // so Older is asked too and ends the round.
        bool Older() { asked.Add("older"); return true; }
        bool Newer() { asked.Add("newer"); return false; }

        var settings = Ui.OpenPopup<SettingsPopup>(popup => popup.Setup(false));
        var languages = Ui.OpenPopup<LanguagePopup>();
        // no card looks out from behind another
        Assert.Equal((false, true), (settings.Content!.ActiveInTree, languages.Content!.ActiveInTree));
        // Opening a popup that is already open brings it to the top, which makes its node the last
        // child of its parent.
        Ui.OpenPopup(settings);
        Assert.Same(settings, Ui.TopPopup);
        Assert.Equal(settings.Node.Parent!.Children.Count - 1, settings.Node.Index);
        game.Wait(0.5f);

        // While input is blocked the key does nothing, so settings must still be on top
        // afterwards.
        Ui.BlockInput(this);
        Back();
        Assert.Same(settings, Ui.TopPopup);
        Ui.UnblockInput(this);

        Ui.AddBackHandler(Older);
        Ui.AddBackHandler(Newer);
        // The first two presses close settings and then languages without asking a handler; only
        // the third finds no popup and goes to the handlers.
        Back();
        Assert.Same(languages, Ui.TopPopup);
        Assert.True(languages.Content!.ActiveInTree);
        Back();
        Assert.Empty(asked);
        Back();
        Assert.Equal(["newer", "older"], asked);

        // With Older gone only Newer is left, and its false passes the key on to the screen.
        Ui.RemoveBackHandler(Older);
        Back();
        Assert.IsType<ConfirmPopup>(Ui.TopPopup);                 // the menu's own: leave the game?
    }

    // Yes, unless the question is a careful one.
    [Theory]
    [InlineData(false, "yes"), InlineData(true, "no")]
    public void Enter_answers_a_question(bool careful, string answer)
    {
        var answers = new List<string>();
        var popup = Ui.OpenPopup<ConfirmPopup>(popup => popup.Setup("", "", () => answers.Add("yes"), () => answers.Add("no")));
        game.Wait(0.6f);
        // Careful is called on the open popup and turns Enter from yes to no; in both cases one
        // answer is given and the popup closes.
        if (careful) popup.Careful();
        game.Host.Press(Key.Enter);
        game.Wait(0.5f);
        Assert.Equal([answer], answers);
        Assert.Null(Ui.TopPopup);
    }

    [Fact]
    public void A_view_cut_short_by_the_next_move_never_tells_that_it_stands()
    {
        var view = Ui.Get<ConfirmPopup>();
        var shown = view.Show();
        game.Wait(0.1f);
        Assert.False(shown.IsCompleted);
        view.Hide();
        // Hide completes the task of Show at once, with no time passing. A completed task
        // therefore doesn't prove that the view is open; Interactable does.
        Assert.True(shown.IsCompleted);
        Assert.False(view.Node.Get<CanvasGroup>()!.Interactable);
        game.Wait(0.5f);
        Assert.False(view.Node.Active);

        Time.Scale = 0;                                           // a paused game still opens its cards
        view.Show();
        game.Wait(0.5f);
        Assert.True(view.Node.Get<CanvasGroup>()!.Interactable);
        Time.Scale = 1;
    }

    [Fact]
    public void Settings_are_written_by_the_player_not_by_opening_them()
    {
        var settings = game.Service<IUserSettings>();
        // Set before the handler is added, so that this change isn't counted.
        settings.Music = false;
        var changes = 0;
        settings.Changed += () => changes++;

        game.Host.Tap("SettingsButton");
        game.Wait(0.5f);
        // Opening the popup fills its toggles from the settings and mustn't write them back; the
        // one tap that follows makes exactly one change.
        Assert.Equal(0, changes);
        game.Host.Tap("musicRow/Toggle");
        Assert.True(settings.Music);
        Assert.Equal(1, changes);

        game.Host.Tap("LanguageRow");
        game.Wait(0.5f);
        game.Host.Tap("Language_en");
        game.Wait(0.5f);
        Assert.Equal("en", settings.Language);
        Assert.Equal("English", World.Find("LanguageRow/Value")!.Get<Label>()!.Text);
        Assert.Equal("Level 1", World.Find("LevelPill/LevelLabel")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_game_may_put_its_own_question_before_another_language()
    {
        var texts = game.Service<ILocalization>();
        Action? later = null;
        // Returning true takes the change over: the language stays as it was until the apply
        // action is called.
        LanguagePopup.BeforeChange = (_, apply) => { later = apply; return true; };
        try
        {
            LanguagePopup.Change(texts, "en");
            Assert.Equal("tr", texts.Language);
            later!();
            Assert.Equal("en", texts.Language);
        }
        finally { LanguagePopup.BeforeChange = null; }
    }

    [Fact]
    public void Toasts_wait_their_turn_and_hurry_when_others_wait()
    {
        var label = World.First<Toast>()!.Label!;
        // Eight calls give five toasts. The second 2 and the second 1 are dropped as repeats, and
        // 6 finds no room behind 1 on show and 2, 3, 4 and 5 waiting.
        foreach (var text in new[] { "1", "2", "2", "1", "3", "4", "5", "6" }) Ui.ShowToast(text);
        var seen = new List<string>();
        game.Host.Until(() =>
        {
            if (seen.Count == 0 || seen[^1] != label.Text) seen.Add(label.Text);
            // The toast's node goes inactive once the queue is empty, which ends the watch.
            return !World.First<Toast>()!.Node.Active;
        }, 30);
        Assert.Equal(["1", "2", "3", "4", "5"], seen);
    }

    [Fact]
    public void Coins_bring_the_display_to_the_balance_also_when_money_is_spent_meanwhile()
    {
        var (wallet, coins) = (game.Service<IEconomyService>(), game.Service<CoinFly>());
        var amount = World.Find("CoinPill/Amount")!.Get<Label>()!;
        wallet.Add(SmallGame.Coin, 100, "test");
        var flight = coins.Play(SmallGame.Coin, 100, new Vector2(400, 300));
        game.Wait(1);
        // The wallet already holds 1,100, but the display leaves out the 100 still in flight.
        Assert.Equal("1,000", amount.Text);

        wallet.TrySpend(SmallGame.Coin, 300, "test");
        // 1,100 - 300 leaves 800 in the wallet, and less the 100 in flight the display shows 700.
        // Spending is seen at once, and the landing coins bring it to 800.
        Assert.Equal("700", amount.Text);
        Assert.True(game.Host.Until(() => flight.IsCompleted, 3));
        game.Wait(0.6f);
        Assert.Equal("800", amount.Text);
        // With nothing to fly the task is complete straight away, so a caller can await it in any
        // case.
        Assert.True(coins.Play(SmallGame.Coin, 0, new Vector2(400, 300)).IsCompleted);
    }

    [Fact]
    public void The_camera_shakes_only_while_it_draws()
    {
        var camera = new Node("Camera").Add(new Camera { IsMain = true }).Node;
        var shake = game.Service<ICameraShake>();
        shake.Shake(ShakeStrength.Heavy);
        shake.Shake(ShakeStrength.Heavy);

        // Before moves the camera for the drawing and After puts it back, so code that reads its
        // position between frames finds it unmoved.
        Camera.Before?.Invoke(camera.Get<Camera>()!);
        Assert.NotEqual(Vector3.Zero, camera.LocalPosition);
        Camera.After?.Invoke(camera.Get<Camera>()!);
        Assert.Equal(Vector3.Zero, camera.LocalPosition);

        // After 0.7 seconds both shakes are over, and Before leaves the camera where it is.
        game.Wait(0.7f);
        Camera.Before?.Invoke(camera.Get<Camera>()!);
        Assert.Equal(Vector3.Zero, camera.LocalPosition);
    }

    [Fact]
    public void Effects_are_taken_from_their_pool_again()
    {
        var fx = game.Service<IFxService>();
        Template pop = node => node.Add(new Particles { Life = 0.3f });
        var first = fx.Play(pop, Vector3.One, scale: 2);
        var second = fx.Play(pop, Vector3.Zero);
        Assert.NotSame(first, second);
        // The particles live 0.3 seconds, so after one second both nodes are inactive and the next
        // Play must hand out one of them, not a third.
        game.Wait(1);
        Assert.False(first!.Active);
        Assert.Contains(fx.Play(pop, Vector3.Zero), new[] { first, second });
        Assert.Null(fx.Play("nothing", Vector3.Zero));
    }
}
