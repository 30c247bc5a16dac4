/*
 * Plays the opening of a progress chest and shows what was in it. OnShowing puts everything back
 * to a closed, breathing chest, so one popup can be shown repeatedly. The single button drives
 * Act: the first press shakes the chest, opens it through the service and reveals the reward, and
 * the next one closes the popup. Construct must have supplied the services before the button is
 * pressed.
 */
namespace Tarn;

/// <summary>A chest that breathes until it is tapped, shakes, springs open and lets its reward out.</summary>
public sealed partial class ChestPopup : UIPopup
{
    /// <summary>
    /// The axis that points out of the screen, so the shake tilts the chest within the picture
    /// plane.
    /// </summary>
    static readonly Vector3 facing = new(0, 0, 1);

    public RectNode Chest = null!;
    public Image? ChestGlyph;
    public Sprite? ClosedSprite, OpenSprite;
    public Node? Rays, RewardGroup;
    public Image? RewardIcon;
    public Label? RewardLabel, ActionLabel;
    public Button ActionButton = null!;

    IProgressChestService chestService = null!;
    IRewardService rewards = null!;
    CoinFly? coinFly;
    IAudioService? audio;
    IHapticService? haptics;
    /// <summary>
    /// A press is ignored while working is set; once opened is set, it closes the popup instead of
    /// opening a chest.
    /// </summary>
    bool opened, working;

    void Construct(
        IProgressChestService chestFeature, IRewardService rewardService, CoinFly? coins, IAudioService? sounds, IHapticService? buzzes) =>
        (chestService, rewards, coinFly, audio, haptics) = (chestFeature, rewardService, coins, sounds, buzzes);

    protected override void OnInitialize() => ActionButton.Clicked += () => Act().Forget();

    protected override void OnShowing()
    {
        opened = working = false;
        ActionButton.Interactable = true;
        if (ChestGlyph.Alive && ClosedSprite.Alive) ChestGlyph.Sprite = ClosedSprite;
        if (Rays.Alive) Rays.Active = false;
        if (RewardGroup.Alive) RewardGroup.Active = false;
        if (ActionLabel.Alive) ActionLabel.Text = Loc.Get("chest.open");
        if (!Chest.Alive) return;
        // Ends tweens left from an earlier showing before rotation and scale are reset, or they
        // would go on changing them.
        Chest.StopTweens();
        Chest.LocalRotation = Quaternion.Identity;
        Chest.Scale = Vector3.One;
        Chest.ScaleTo(1.06f, 0.6f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(Chest);
    }

    protected override void OnHiding()
    {
        if (Chest.Alive) Chest.StopTweens();
    }

    async Task Act()
    {
        if (working) return;
        if (opened)
        {
            Close().Forget();
            return;
        }
        working = true;
        ActionButton.Interactable = false;
        await Shake();
        // The reward is granted here, after the shake and before the reveal, so the animation that
        // follows only displays it. A null means the chest was not ready: it still springs open,
        // but no reward panel appears.
        var reward = chestService.Open();
        opened = true;
        Spring();
        if (reward != null && RewardGroup.Alive) await Reveal(reward, RewardGroup);
        if (ActionLabel.Alive) ActionLabel.Text = Loc.Get("common.ok");
        ActionButton.Interactable = true;
        working = false;
    }

    Task Shake()
    {
        // The breathing loop would otherwise keep scaling the chest during the shake, and its
        // current size would remain.
        Chest.StopTweens();
        Chest.Scale = Vector3.One;
        haptics?.Play(HapticType.Medium);
        return Chest.Shake(14 * facing, 0.6f, 18, 90, turn: true).Real().With(Chest).AsTask();
    }

    void Spring()
    {
        haptics?.Play(HapticType.Success);
        audio?.Play(audio.Config.Reward);
        if (ChestGlyph.Alive && OpenSprite.Alive) ChestGlyph.Sprite = OpenSprite;
        if (Rays.Alive) Rays.Active = true;
        // Starts a little small, so the overshooting ease makes the chest pop as the open picture
        // appears.
        Chest.Scale = new(0.85f);
        Chest.ScaleTo(1, 0.35f).Ease(Ease.OutBack, 2.5f).Real().With(Chest);
    }

    async Task Reveal(Reward reward, Node group)
    {
        group.Active = true;
        rewards.Picture(RewardIcon, reward);
        if (RewardLabel.Alive) RewardLabel.Text = rewards.LabelOf(reward);
        // Set to zero before the tween, so the panel grows from nothing; the coins wait until it
        // has reached full size.
        group.Scale = Vector3.Zero;
        await group.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Real().With(group).AsTask();
        if (RewardIcon.Alive) await coinFly.Fly(rewards, reward, RewardIcon.Rect);
    }
}
