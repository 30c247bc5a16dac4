/*
 * Pops up short labels that rise and fade, and a banner with a word of praise. Both Show methods
 * turn their place into an offset from this rectangle's centre and pass it to Spawn, which takes
 * labels from a pool, so many can be on show at once. Both Praise methods end in PlayPraise, which
 * has a single banner and a single sequence: a new praise cuts off the one before. The scene parts
 * are optional and checked before use.
 */
namespace Tarn;

public sealed class FloatingText : Component, IFloatingText
{
    static readonly string[] praiseKeys = ["praise.good", "praise.great", "praise.awesome", "praise.perfect"];

    public Label? LabelTemplate;
    /// <summary>Canvas units that the text rises.</summary>
    public float Rise = 150;
    public float Duration = 0.9f;                                 // seconds
    public RectNode? PraiseBanner;
    public Label? PraiseLabel;
    public Image? PraiseRays;
    public Particles? PraiseSparkles;
    public float PraiseHold = 0.6f;                               // seconds

    /// <summary>Top and bottom colour of each tier.</summary>
    public Color[] TierColors =
    [
        new(0.8f, 1, 0.9f), new(0.15f, 0.86f, 0.58f),
        new(0.82f, 0.95f, 1), new(0.33f, 0.6f, 0.95f),
        new(1, 0.85f, 0.93f), new(1, 0.36f, 0.66f),
        new(1, 0.97f, 0.72f), new(1, 0.66f, 0.1f),
    ];

    /// <summary>
    /// Holds hidden labels only: Spawn pops one and the end of its sequence pushes it back.
    /// </summary>
    readonly Stack<Label> pool = new();
    IAudioService? audio;
    IHapticService? haptics;
    Sequence? praise;
    Vector2 praiseHome;

    void Construct(IAudioService? audioService, IHapticService? hapticService) => (audio, haptics) = (audioService, hapticService);

    protected override void OnCreated()
    {
        if (LabelTemplate.Alive) LabelTemplate.Node.Active = false;
        if (!PraiseBanner.Alive) return;
        PraiseBanner.Active = false;
        // Each praise slides the banner up and away, so its resting place is noted once, before
        // the first.
        praiseHome = PraiseBanner.Anchored;
    }

    protected override void OnDisabled()
    {
        praise?.Kill();
        // The killed sequence can no longer be relied on to hide the banner, so it is hidden here.
        if (PraiseBanner.Alive) PraiseBanner.Active = false;
    }

    public void Show(string text, Vector3 worldPosition, Color? color = null, float scale = 1)
    {
        if (Camera.Main is not { } camera) return;
        var screen = camera.ToScreen(worldPosition);
        // A point with negative Z, behind the camera, shows nothing.
        if (screen.Z >= 0 && Rect.FromScreen(new(screen.X, screen.Y), out var local)) Spawn(text, local - Rect.Area.Center, color, scale);
    }

    public void Show(string text, RectNode? uiTarget, Color? color = null, float scale = 1)
    {
        if (uiTarget.Alive) Spawn(text, UIFlight.LocalCenter(Rect, uiTarget), color, scale);
    }

    public void Praise(PraiseTier tier)
    {
        var index = Math.Clamp((int)tier, 0, praiseKeys.Length - 1);
        // Colours lie in pairs, top then bottom: tier 2 reads entries 4 and 5. If the array is too
        // short, the top falls back to white and the bottom to the top's colour.
        var top = TierColors.Length > 2 * index ? TierColors[2 * index] : Color.White;
        var bottom = TierColors.Length > 2 * index + 1 ? TierColors[2 * index + 1] : top;
        PlayPraise(Loc.Get(praiseKeys[index]), top, bottom, index);
    }

    /// <summary>
    /// Free texts count as tier 1, which sets their pitch and haptic.
    /// </summary>
    public void Praise(string text, Color top, Color bottom) => PlayPraise(text, top, bottom, 1);

    void Spawn(string text, Vector2 at, Color? color, float scale)
    {
        if (!LabelTemplate.Alive || !Running) return;
        // The template is copied only when no used label is waiting.
        if (!pool.TryPop(out var label)) label = LabelTemplate.Node.Copy(Node).Get<Label>()!;
        label.Text = text;
        // Full alpha is set again because a pooled label was faded to 0 by its last use.
        label.Color = (color ?? Color.White).With(1);
        label.Rect.Anchored = at;
        label.Node.Scale = Vector3.Zero;
        label.Node.Active = true;
        // Last among its siblings, as a pooled label would otherwise keep its old place in the
        // order.
        label.Node.Index = Node.Children.Count - 1;

        var drift = new Vector2(Dice.Free.Range(-30f, 30f), Rise);
        // With a Duration of 0.9 the pop takes 0.24 seconds, the rise all 0.9, and the fade runs
        // from 0.495 for 0.405, so that it ends together with the rise.
        var sequence = new Sequence()
            .Append(label.Node.ScaleTo(1.18f * scale, 0.14f).Ease(Ease.OutQuad))
            .Append(label.Node.ScaleTo(scale, 0.1f).Ease(Ease.InQuad))
            .Insert(0, label.Rect.SlideTo(at + drift, Duration).Ease(Ease.OutCubic))
            .Insert(Duration * 0.55f, label.FadeTo(0, Duration * 0.45f));
        sequence.Real().With(label.Node).OnKill(() =>
        {
            // A label that was destroyed meanwhile must not enter the pool.
            if (!label.Alive) return;
            label.Node.Active = false;
            pool.Push(label);
        });
    }

    void PlayPraise(string text, Color top, Color bottom, int tier)
    {
        if (!PraiseBanner.Alive || !PraiseLabel.Alive || !Running) return;
        // Must come before the resets below, or the old sequence would go on moving the banner.
        praise?.Kill();
        PraiseBanner.Active = true;
        if (PraiseBanner.Parent is { } parent) PraiseBanner.Index = parent.Children.Count - 1;
        PraiseBanner.Anchored = praiseHome;
        PraiseBanner.Scale = new(0.3f, 0.3f, 0.3f);
        PraiseBanner.LocalRotation = Maths.Euler(0, 0, -14);

        PraiseLabel.Text = text;
        // Brings back the alpha that the last praise faded to 0.
        PraiseLabel.Color = Color.White;
        (PraiseLabel.Node.Get<TwoTone>() ?? PraiseLabel.Node.Add(new TwoTone())).Set(top, bottom);
        if (PraiseRays.Alive) PraiseRays.Color = top.With(0);
        if (PraiseSparkles.Alive) PraiseSparkles.Restart();
        // The pitch climbs from 1 for the lowest tier to 1.18 for the highest.
        audio?.Play(audio.Config.Praise, 1, 1 + 0.06f * tier);
        haptics?.Play(tier < 3 ? HapticType.Medium : HapticType.Success);

        praise = new Sequence()
            .Append(PraiseBanner.ScaleTo(1.12f, 0.22f).Ease(Ease.OutBack, 2))
            .Join(PraiseBanner.TurnTo(Maths.Euler(0, 0, -5), 0.26f).Ease(Ease.OutBack));
        if (PraiseRays.Alive) praise.Join(PraiseRays.FadeTo(0.6f, 0.2f));
        praise.Append(PraiseBanner.ScaleTo(1, 0.12f).Ease(Ease.InOutSine)).Wait(PraiseHold)
            .Append(PraiseBanner.SlideTo(praiseHome + new Vector2(0, 80), 0.26f).Ease(Ease.InCubic)).Join(PraiseLabel.FadeTo(0, 0.26f));
        if (PraiseRays.Alive) praise.Join(PraiseRays.FadeTo(0, 0.2f));
        praise.Real().With(PraiseBanner).OnDone(() => PraiseBanner.Active = false);
    }
}
