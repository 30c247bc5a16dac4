/*
 * Shows the prize wheel and plays one spin at a time. Spin gets a slice from the service, Rotate
 * turns the wheel until that slice is at the top, Collect pays it, and coins fly from its label.
 * The field spinning covers that whole path: it blocks a second spin, disables the buttons and
 * pauses the look at the timer. Angles of slices count clockwise from the top, while the wheel's
 * own angle shrinks as it turns clockwise.
 */
namespace Tarn;

/// <summary>The prize wheel. The prize is decided and saved before it turns.</summary>
public sealed partial class SpinWheelPopup : UIPopup
{
    const float LookEvery = 1;                                    // seconds
    const float StopJitter = 0.3f;                                // of a slice, to either side of its middle

    public RectNode Wheel = null!;
    /// <summary>The slice that is copied: filled radially, from the top, clockwise.</summary>
    public Image? SliceTemplate;
    public RectNode? LabelTemplate;
    /// <summary>Canvas units from the wheel's middle to a slice's label.</summary>
    public float LabelRadius = 250;
    public Button SpinButton = null!;
    public Button? AdSpinButton;
    public Label? AdSpinLabel, TimerLabel;
    public RectNode? Pointer;

    /// <summary>
    /// In slice order, so a slice's number finds its label; empty without a label template.
    /// </summary>
    readonly List<RectNode> labels = [];
    ISpinWheelService spin = null!;
    IRewardService rewards = null!;
    CoinFly? coinFly;
    IAudioService? audio;
    IHapticService? haptics;
    Quaternion pointerRest;
    float angle;                                                  // of the wheel, degrees
    float nextTimerUpdate;
    bool spinning;

    void Construct(
        ISpinWheelService spinWheel, IRewardService rewardService, CoinFly? coins, IAudioService? sounds, IHapticService? buzzes) =>
        (spin, rewards, coinFly, audio, haptics) = (spinWheel, rewardService, coins, sounds, buzzes);

    protected override void OnInitialize()
    {
        SpinButton.Clicked += () => Spin(withAd: false).Forget();
        if (AdSpinButton.Alive) AdSpinButton.Clicked += () => Spin(withAd: true).Forget();
        if (Pointer.Alive) pointerRest = Pointer.LocalRotation;
        BuildWheel();
    }

    protected override void OnShowing()
    {
        spinning = false;
        RefreshButtons();
    }

    protected override void Step()
    {
        // This look brings the free button back when the wait ends with the popup open. Spin
        // refreshes the buttons itself, so it is skipped meanwhile.
        if (!IsVisible || spinning || Time.Real < nextTimerUpdate) return;
        nextTimerUpdate = Time.Real + LookEvery;
        RefreshButtons();
    }

    void BuildWheel()
    {
        // Without slices the service refuses to spin, so Rotate never divides by a count of zero
        // either.
        if (spin.Slices.Count == 0 || !SliceTemplate.Alive) return;
        SliceTemplate.Node.Active = false;
        if (LabelTemplate.Alive) LabelTemplate.Active = false;
        var step = 360f / spin.Slices.Count;
        for (var i = 0; i < spin.Slices.Count; i++)
        {
            var piece = SliceTemplate.Node.Copy(SliceTemplate.Node.Parent).Get<Image>()!;
            piece.Node.Name = $"Slice {i}";
            piece.Node.Active = true;
            (piece.Amount, piece.Color) = (1f / spin.Slices.Count, spin.Slices[i].Color);
            // Negative turns clockwise. With 8 slices the step is 45, so slice 2 begins at -90,
            // pointing right, and covers 90 to 135.
            piece.Node.LocalRotation = Maths.Euler(0, 0, -i * step);
            // Keeps the slices in order behind their template and ahead of the labels among the
            // wheel's children.
            piece.Node.Index = SliceTemplate.Node.Index + i + 1;
            if (LabelTemplate.Alive) labels.Add(NewLabel(LabelTemplate, i, (i + 0.5f) * step));
        }
    }

    // Reads outwards along the middle of its slice; the angle runs clockwise from the top.
    RectNode NewLabel(RectNode template, int slice, float degrees)
    {
        var label = (RectNode)template.Copy(template.Parent);
        label.Name = $"Label {slice}";
        label.Active = true;
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // Sine gives x and cosine y because the angle starts at the top: with a radius of 185, 0
        // degrees is (0, 185) and 90 degrees is (185, 0).
        label.Anchored = LabelRadius * new Vector2(sin, cos);
        label.LocalRotation = Maths.Euler(0, 0, -degrees);

        var reward = spin.Slices[slice].Reward;
        rewards.Picture(label.Find<Image>(), reward);
        if (label.Find<Label>() is { } text)
            text.Text = reward.Kind == RewardKind.Currency ? NumberFormat.Short(reward.Amount) : rewards.LabelOf(reward);
        return label;
    }

    void RefreshButtons()
    {
        var (free, left) = (spin.HasFreeSpin, spin.AdSpinsLeft);
        (SpinButton.Node.Active, SpinButton.Interactable) = (free, !spinning);
        // Takes the free button's place once that spin is used, so the two are not shown together.
        if (AdSpinButton.Alive) (AdSpinButton.Node.Active, AdSpinButton.Interactable) = (!free && left > 0, !spinning);
        if (AdSpinLabel.Alive) AdSpinLabel.Text = Loc.Format("spin.ad", left);
        if (!TimerLabel.Alive) return;
        TimerLabel.Node.Active = !free;
        TimerLabel.Text = Loc.Format("spin.next", NumberFormat.Duration(spin.TimeUntilFreeSpin.TotalSeconds));
    }

    async Task Spin(bool withAd)
    {
        if (spinning) return;
        spinning = true;
        RefreshButtons();
        // Below 0 means no spin was granted; with an advert that includes one that was not watched
        // to its reward.
        var slice = withAd ? await spin.SpinWithAd() : spin.SpinFree();
        if (slice < 0)
        {
            if (withAd) UI?.ShowToast(Loc.Get("toast.ad_unavailable"));
            spinning = false;
            RefreshButtons();
            return;
        }
        await Rotate(slice);
        // Null unless this slice is still the pending one, so coins fly just for a prize paid
        // here.
        var reward = spin.Collect(slice);
        haptics?.Play(HapticType.Success);
        audio?.Play(audio.Config.Reward);
        if (reward != null && slice < labels.Count) await coinFly.Fly(rewards, reward, labels[slice]);
        spinning = false;
        RefreshButtons();
    }

    // Whole turns clockwise, slower and slower, until the slice stands at the top.
    Task Rotate(int slice)
    {
        var step = 360f / spin.Slices.Count;
        // The last spin left a negative angle; wrapped, the wheel looks the same and the numbers
        // do not grow.
        var start = Wrap(angle);
        // Stops between 0.2 and 0.8 of the slice, clear of its edges.
        var rest = (slice + 0.5f + Dice.Free.Range(-StopJitter, StopJitter)) * step;
        // Ends at rest, less whole turns. With 8 slices, start 0, slice 2, no jitter and 5 turns:
        // rest is 112.5, Wrap(-112.5) is 247.5, and the end is -1800 - 247.5 = -2047.5, which
        // looks like 112.5.
        var end = start - spin.ExtraTurns * 360 - Wrap(start - rest);
        var tick = (int)MathF.Floor(start / step);
        return Tween.Value(start, end, spin.SpinDuration, now =>
        {
            Turn(now);
            // The number changes when an edge passes the pointer. Floor matters below zero: at a
            // step of 45, going from 1 to -1 gives 0 and then -1, where a bare cast gives 0 twice.
            // Several edges in one update make one click.
            var at = (int)MathF.Floor(now / step);
            if (at == tick) return;
            tick = at;
            Tick();
        }).Ease(Ease.OutQuart).Real().With(this).AsTask();
    }

    void Turn(float to)
    {
        angle = to;
        Wheel.LocalRotation = Maths.Euler(0, 0, to);
    }

    void Tick()
    {
        audio?.Play(audio.Config.Toggle);
        if (!Pointer.Alive) return;
        Pointer.StopTweens();
        // Back to rest first, or a punch cut short would leave its tilt to the next one.
        Pointer.LocalRotation = pointerRest;
        Pointer.PunchTurn(new(0, 0, 12), 0.12f, 6, 1).Real().With(Pointer);
    }

    /// <summary>
    /// Brings an angle into 0 to 360: -112.5 becomes -112.5 + 360 = 247.5. The clamp holds back
    /// rounding at the ends.
    /// </summary>
    static float Wrap(float degrees) => Math.Clamp(degrees - MathF.Floor(degrees / 360) * 360, 0, 360);
}
