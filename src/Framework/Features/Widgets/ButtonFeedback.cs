/*
 * Answers presses with a scale tween and clicks with sound and haptics. Press and Release both
 * hand their tween to Squash, which keeps only one running, and both measure from baseScale, which
 * Resize sets or OnCreated takes from the node.
 */
namespace Tarn;

/// <summary>Gives a button its squash, its spring back, its click and its tick.</summary>
public sealed class ButtonFeedback : Component, IPress, IClick
{
    public float PressedScale = 0.92f;
    /// <summary>The button's own sound; none: the stock click.</summary>
    public AudioCue? Sound;
    public bool PlaySound = true, PlayHaptic = true;
    public HapticType Haptic = HapticType.Light;

    [Copied] Vector3 baseScale;
    Button? button;
    Tween? squash;
    IAudioService? audio;
    IHapticService? haptics;

    /// <summary>
    /// Also true when the node has no Button: only one that is there and not interactable blocks.
    /// </summary>
    public bool Interactable => button is not { Interactable: false };

    /// <summary>Makes the button another size, to which it also springs back.</summary>
    public void Resize(float scale) => Node.Scale = baseScale = new(scale);

    void Construct(IAudioService? audioService, IHapticService? hapticService) => (audio, haptics) = (audioService, hapticService);

    protected override void OnCreated()
    {
        button = Node.Get<Button>();
        // A size that Resize has already set is kept.
        if (baseScale == default) baseScale = Node.Scale;
    }

    protected override void OnDisabled()
    {
        squash?.Kill();
        Node.Scale = baseScale;
    }

    public void Press(Touch touch)
    {
        if (Running && Interactable) Squash(Node.ScaleTo(baseScale * PressedScale, 0.08f).Ease(Ease.OutQuad));
    }

    public void Release(Touch touch)
    {
        // Interactable is not asked here, so a button that was locked while held down still
        // springs back.
        if (Running) Squash(Node.ScaleTo(baseScale, 0.22f).Ease(Ease.OutBack, 2.2f));
    }

    public void Click(Touch? touch = null)
    {
        if (!Running || !Interactable) return;
        if (PlaySound) audio?.Play(Sound ?? audio.Config.ButtonClick);
        if (PlayHaptic) haptics?.Play(Haptic);
    }

    void Squash(Tween next)
    {
        squash?.Kill();
        squash = next.Real().With(Node);
    }
}
