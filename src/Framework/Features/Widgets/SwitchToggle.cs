/*
 * Keeps one boolean and makes a knob's position and a track's colour follow it. Click flips it
 * through SetIsOn with notification, then plays sound and haptics; a direct SetIsOn raises Changed
 * only on request. Both end in ShowState, which snaps or runs a single sequence for knob and
 * colour.
 */
namespace Tarn;

/// <summary>An on/off switch with a sliding knob.</summary>
public sealed class SwitchToggle : Component, IClick
{
    public Image? Track;
    public RectNode? Handle;
    public Color OnColor = new(0.16f, 0.85f, 0.58f);
    public Color OffColor = new(0.82f, 0.84f, 0.87f);
    /// <summary>Canvas units that the handle moves to either side.</summary>
    public float HandleTravel = 38;

    [Copied] bool isOn = true;
    Sequence? slide;
    IAudioService? audio;
    IHapticService? haptics;

    public bool IsOn => isOn;
    public event Action<bool>? Changed;

    void Construct(IAudioService? audioService, IHapticService? hapticService) => (audio, haptics) = (audioService, hapticService);

    public void SetIsOn(bool value, bool notify = false, bool animate = true)
    {
        if (value == isOn)
        {
            // Setting the same value raises no event but still snaps the picture to the state,
            // which cuts short a running slide.
            ShowState(false);
            return;
        }
        isOn = value;
        ShowState(animate);
        if (notify) Changed?.Invoke(isOn);
    }

    public void Click(Touch? touch = null)
    {
        SetIsOn(!isOn, notify: true);
        audio?.Play(audio.Config.Toggle ?? audio.Config.ButtonClick);
        haptics?.Play(HapticType.Selection);
    }

    protected override void OnCreated() => ShowState(false);

    void ShowState(bool animate)
    {
        slide?.Kill();
        var x = isOn ? HandleTravel : -HandleTravel;
        var color = isOn ? OnColor : OffColor;
        // A component that is not Running snaps too, even if animation was asked for.
        if (!animate || !Running)
        {
            if (Handle.Alive) Handle.Anchored = new(x, Handle.Anchored.Y);
            if (Track.Alive) Track.Color = color;
            return;
        }
        slide = new Sequence();
        if (Handle.Alive) slide.Append(Handle.SlideTo(new(x, Handle.Anchored.Y), 0.2f).Ease(Ease.OutBack, 1.4f));
        if (Track.Alive) slide.Join(Track.ColorTo(color, 0.2f));
        slide.Real().With(Node);
    }
}
