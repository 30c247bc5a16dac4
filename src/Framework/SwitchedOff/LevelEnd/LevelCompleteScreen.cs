/*
 * Runs the screen after a won level, from the star flights to the step into the next level.
 * OnShowing resets texts and buttons, then ShowStars starts FlyStars, which sends out one FlyStar
 * after another; a flight that finishes in the same showing ends in Land, and the last landing
 * sets off the confetti. Both buttons lead to TakeAndGoOn, the multiply button by way of the
 * flow's offer. Two fields guard the asynchronous work: working lets one button action run at a
 * time, and showCount tells flights of an earlier showing from the present ones.
 */
namespace Tarn;

/// <summary>Celebrates a won level: stars fly in, the reward is taken, perhaps multiplied, and the next level follows.</summary>
public sealed class LevelCompleteScreen : UIScreen
{
    const float ContinueFade = 0.3f;                              // seconds

    public Label? TitleLabel;
    public StarView?[] StarSlots = [];
    /// <summary>The star that is copied for each flight.</summary>
    public SpriteSheetPlayer? FlyingStar;
    public float StarDelay = 0.1f, StarFlightTime = 0.75f, StarStagger = 0.3f;   // seconds
    public int StarSpins = 2;
    public Particles? ConfettiBurst, ConfettiRain;
    public Node RewardGroup = null!;
    public Label RewardLabel = null!;
    public RectNode? RewardIcon;
    public Button MultiplyButton = null!, ContinueButton = null!;
    public Label MultiplyLabel = null!, ContinueLabel = null!;
    public ChestProgressView? ChestProgress;

    readonly List<SpriteSheetPlayer> flyingStars = [];
    Tween? continueTween;
    bool working;
    int showCount;                                                // a star lands only in the showing that it took off in
    /// <summary>
    /// How many stars this showing expects; Land compares LandedStars with it to know the last one.
    /// </summary>
    int starCount;

    GameFlow flow = null!;
    IEconomyService economy = null!;
    IUIService ui = null!;
    CoinFly? coinFly;
    GameConfig config = null!;
    IProgressChestService? chest;
    IAudioService? audio;
    IHapticService? haptics;

    public int LandedStars { get; private set; }

    void Construct(GameFlow gameFlow, IEconomyService economyService, IUIService uiService, CoinFly? coins, GameConfig gameConfig,
        IProgressChestService? chestService, IAudioService? audioService, IHapticService? hapticService) =>
        (flow, economy, ui, coinFly, config, chest, audio, haptics) =
            (gameFlow, economyService, uiService, coins, gameConfig, chestService, audioService, hapticService);

    protected override void OnInitialize()
    {
        // The template stays hidden; FlyStar switches its copies on.
        if (FlyingStar.Alive) FlyingStar.Node.Active = false;
        MultiplyButton.Clicked += () => MultiplyAndContinue().Forget();
        ContinueButton.Clicked += () => ClaimAndContinue().Forget();
    }

    protected override void OnShowing()
    {
        working = false;
        var pending = flow.PendingReward;
        var hasReward = pending >= 1;
        if (TitleLabel.Alive) TitleLabel.Text = Loc.Get("win.title");
        RewardGroup.Active = hasReward;
        RewardLabel.Text = "+" + NumberFormat.Cash(pending);
        MultiplyButton.Node.Active = hasReward;
        MultiplyLabel.Text = Loc.Format("win.claim_x", flow.RewardedMultiplier);
        ContinueLabel.Text = Loc.Get(hasReward ? "win.no_thanks" : "win.continue");
        SetButtons(true);
        continueTween?.Kill();
        // With a reward on offer the button waits for NoThanksDelay; without one it starts its
        // fade at once, as it is the one way on.
        continueTween = FadeIn(ContinueButton, hasReward ? config.NoThanksDelay : 0);
        ShowChest();
        ShowStars();
    }

    protected override void OnHiding()
    {
        continueTween?.Kill();
        // Raising the count stops FlyStars at its next check and keeps a flight that still
        // finishes from landing.
        showCount++;
        foreach (var star in flyingStars)
            if (star.Alive) star.Node.Destroy();
        flyingStars.Clear();
        StopConfetti();
    }

    /// <summary>Fades a button in after a while; it takes touches only from then on.</summary>
    internal static Tween FadeIn(Button button, float delay)
    {
        // The group is reused on later showings. Touches come on when the wait ends, before the
        // fade of 0.3 seconds, so the button can be pressed while it is still faint.
        var group = button.Node.Get<CanvasGroup>() ?? button.Node.Add(new CanvasGroup());
        group.Alpha = 0;
        group.BlocksTouches = false;
        var sequence = new Sequence().Wait(delay).Call(() => group.BlocksTouches = true).Append(group.FadeTo(1, ContinueFade));
        return sequence.Real().With(button.Node);
    }

    void ShowChest()
    {
        if (!ChestProgress.Alive) return;
        // The view is given the step below the present progress and the progress itself: 2 and 3
        // at progress 3, but 0 and 0 at progress 0.
        if (chest is not { IsUnlocked: true }) ChestProgress.Hide();
        else ChestProgress.Show(Math.Max(0, chest.Progress - 1), chest.Progress, chest.Required, chest.IsReady);
    }

    void ShowStars()
    {
        var show = ++showCount;
        LandedStars = 0;
        foreach (var slot in StarSlots) slot.IfAlive?.SetOn(false);
        StopConfetti();
        // Stars beyond the slots are cut off: 5 stars with 3 slots give 3. With no star there is
        // no landing to set off the confetti, so it plays at once.
        starCount = Math.Min(flow.Session.Stars, StarSlots.Length);
        if (starCount < 1) PlayConfetti();
        else FlyStars(starCount, show).Forget();
    }

    async Task FlyStars(int count, int show)
    {
        var hud = ui.Get<GameplayScreen>();
        await TaskExtensions.DelayRealtime(StarDelay);
        // By default stars take off 0.3 seconds apart and fly for 0.75, so several are in the air
        // together. The count is compared before each start, since the screen may have been hidden
        // or shown anew during a wait.
        for (var i = 0; i < count && showCount == show; i++)
        {
            FlyStar(i, hud, show);
            if (i < count - 1) await TaskExtensions.DelayRealtime(StarStagger);
        }
    }

    void FlyStar(int index, GameplayScreen hud, int show)
    {
        if (StarSlots[index].IfAlive is not { } slot) return;
        // With no star to copy or no gold rect to aim at, the star lands at once, without a
        // flight.
        if (!FlyingStar.Alive || slot.GoldRect is not { } gold)
        {
            Land(slot, index);
            return;
        }

        // Start and width are measured in this screen's space before ReleaseStar is called on the
        // HUD. Without a source the flight begins 200 below the top edge, which is 340 for a
        // height of 1080, and the star is 72 wide.
        var source = hud.StarRect(index);
        var from = source != null ? UIFlight.LocalCenter(Rect, source) : new(0, Rect.Area.Height * 0.5f - 200);
        var fromSize = source != null ? UIFlight.LocalWidth(Rect, source) : 72;
        hud.ReleaseStar(index);

        var star = FlyingStar.Node.Copy(Node).Get<SpriteSheetPlayer>()!;
        flyingStars.Add(star);
        star.Node.Active = true;
        star.Node.Index = Node.Children.Count - 1;
        star.Rect.AnchorMin = star.Rect.AnchorMax = new(0.5f);
        // left stars bend one way, right ones the other
        var bend = Dice.Free.Range(-40f, 40f) + (index - (StarSlots.Length - 1) / 2f) * 170;

        Tween.Value(0, 1, StarFlightTime, t =>
        {
            // The target is measured anew at each step, so the star still meets a slot that moves
            // during the flight; the start stays fixed.
            var (to, pull) = (UIFlight.LocalCenter(Rect, gold), UIFlight.Pull(t));
            star.Rect.Anchored = UIFlight.Bezier(from, UIFlight.Control(from, to, bend), to, pull);
            // The width grows fastest at the beginning: at t 0.5 the factor is already 0.75, so a
            // star going from 72 to 160 is 138 wide.
            star.Rect.SizeDelta = new(float.Lerp(fromSize, UIFlight.LocalWidth(Rect, gold), 1 - (1 - t) * (1 - t)));
            // The slot's rotation is turned into this screen's space, because the star is a child
            // of the screen.
            star.Node.LocalRotation = Quaternion.Slerp(Quaternion.Identity, Quaternion.Inverse(Node.Rotation) * gold.Rotation, pull);
            // One spin is a whole FrameCount, so with 2 spins a pull of 0.5 has moved on by one
            // full set of frames.
            star.ShowFrame(Maths.Round(pull * StarSpins * star.FrameCount));
        }).Ease(Ease.Linear).Real().With(star.Node).OnDone(() =>
        {
            // The star leaves the list before it is destroyed, so that OnHiding has just the
            // flights still under way to clear.
            flyingStars.Remove(star);
            star.Node.Destroy();
            if (showCount == show) Land(slot, index);
        });
    }

    void Land(StarView slot, int index)
    {
        slot.Land();
        LandedStars++;
        // The last argument rises with the slot: 1, 1.12, 1.24. The third star also gets the
        // stronger buzz.
        audio?.Play(audio.Config.StarLand, 1, 1 + 0.12f * index);
        haptics?.Play(index < 2 ? HapticType.Light : HapticType.Medium);
        if (LandedStars == starCount) PlayConfetti();
    }

    void PlayConfetti()
    {
        if (ConfettiBurst.Alive) ConfettiBurst.Restart();
        if (ConfettiRain.Alive) ConfettiRain.Restart();
    }

    void StopConfetti()
    {
        if (ConfettiBurst.Alive) ConfettiBurst.StopAll();
        if (ConfettiRain.Alive) ConfettiRain.StopAll();
    }

    async Task MultiplyAndContinue()
    {
        if (working) return;
        working = true;
        SetButtons(false);
        if (await flow.TryMultiplyReward())
        {
            await TakeAndGoOn();
            return;
        }
        // A failed offer leaves the reward unclaimed, so both buttons come back and the player may
        // try again or go on without it.
        ui.ShowToast(Loc.Get("toast.ad_unavailable"));
        SetButtons(true);
        working = false;
    }

    async Task ClaimAndContinue()
    {
        if (working) return;
        working = true;
        SetButtons(false);
        await TakeAndGoOn();
    }

    async Task TakeAndGoOn()
    {
        // The reward is claimed before the coins fly, and the flight shows the amount that was
        // claimed. A ready chest opens after that, and the next level waits until its popup is
        // closed.
        var amount = flow.ClaimReward();
        if (amount > 0 && coinFly.Alive) await coinFly.Play(economy.Soft, amount, RewardIcon);
        await TaskExtensions.DelayRealtime(0.25f);
        if (chest is { IsReady: true }) await ui.OpenPopup<ChestPopup>().WaitClosed;
        try { await flow.NextLevel(); }
        finally
        {
            // If the game is still in the won state with this screen up, NextLevel did not lead
            // on, or it threw; the buttons are given back so that the player can try again.
            // Otherwise they stay locked until the next OnShowing.
            if (this.Alive && IsVisible && flow.State == GameState.Won)
            {
                working = false;
                SetButtons(true);
            }
        }
    }

    void SetButtons(bool on) => MultiplyButton.Interactable = ContinueButton.Interactable = on;

    public static LevelCompleteScreen Create(Node parent)
    {
        var root = ScreenKit.Box("LevelCompleteScreen", parent).Fill();
        root.Add(new CanvasGroup());
        ScreenKit.Box("Dim", root).Add(new Image { Color = ScreenKit.Dim, TakesTouches = true }).Fill();
        StockWidgets.Pill(root).Pin(new(1, 1), new(-40, -30), new(280, 80));
        var title = ScreenKit.Text("Title", root, 96, Color.White).Pin(new(0.5f), new(0, 330), new(1200, 130));
        title.Bold = true;

        // The middle star is larger and higher: 190 at (0, 150), against 160 at (-210, 120) and
        // (210, 120).
        var stars = new StarView?[3];
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i] = StockStar.Create(root, i == 1 ? 190 : 160);
            stars[i]!.Rect.Anchored = new((i - 1) * 210, i == 1 ? 150 : 120);
        }
        var chest = ChestProgressView.Create(root);
        chest.Rect.Pin(new(0.5f, 0), new(0, 30), new(560, 84));
        var reward = ScreenKit.Panel("Reward", root, Palette.Cream).Pin(new(0.5f), new(0, -70), new(420, 110));
        var icon = ScreenKit.Icon(reward.Node, ScreenIcons.Coin, ScreenKit.Sun, 76).Pin(new(0, 0.5f), new(28, 0), new(76));
        var amount = ScreenKit.Text("Amount", reward.Node, 60, Palette.Ink).Fill(110, 24);
        // No text key is given for the two buttons, since OnShowing writes their texts from the
        // multiplier and from whether there is a reward.
        var multiply = ScreenKit.Button("MultiplyButton", root, ScreenKit.Mint, null, 52);
        multiply.Rect.Pin(new(0.5f), new(0, -230), new(520, 120));
        var next = ScreenKit.Button("ContinueButton", root, ScreenKit.Sky);
        next.Rect.Pin(new(0.5f), new(0, -370), new(420, 96));

        return root.Add(new LevelCompleteScreen
        {
            TitleLabel = title, StarSlots = stars, FlyingStar = StockStar.Book(root, "FlyingStar", StockStar.Gold, 72),
            ConfettiBurst = StockWidgets.Confetti(root, "ConfettiBurst", new(0.5f, 0.5f), 180, 1300),
            ConfettiRain = StockWidgets.Confetti(root, "ConfettiRain", new(0.5f, 1), 90, 700),
            RewardGroup = reward.Node, RewardLabel = amount, RewardIcon = icon.Rect,
            MultiplyButton = multiply, MultiplyLabel = multiply.Node.Find<Label>()!,
            ContinueButton = next, ContinueLabel = next.Node.Find<Label>()!,
            ChestProgress = chest,
        });
    }
}
