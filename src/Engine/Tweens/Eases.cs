/*
 * Turns the plain share of a tween's time into an eased one. `Tween` passes its share through `At`
 * before `Apply`, and `HopTween` calls it for single phases of its flight. A new name in `Ease`
 * needs its own case there, or it runs linear.
 */
namespace Engine;

public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    OutQuart,
    InSine, OutSine, InOutSine,
    InBack, OutBack,
    OutBounce,
}

/// <summary>The curves behind `Ease`: from 0 to 1, some past it on the way.</summary>
static class Eases
{
    internal static float At(Ease ease, float t, float overshoot = 1.70158f)
    {
        // Hits both ends exactly, whatever a curve's rounding, and takes shares outside 0 to 1, as
        // `HopTween` passes them.
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        switch (ease)
        {
            case Ease.Linear: return t;
            case Ease.InQuad: return t * t;
            case Ease.OutQuad: return t * (2 - t);
            case Ease.InOutQuad: return t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
            case Ease.InCubic: return t * t * t;
            case Ease.OutCubic: return 1 - (1 - t) * (1 - t) * (1 - t);
            case Ease.InOutCubic: return t < 0.5f ? 4 * t * t * t : 1 - 4 * (1 - t) * (1 - t) * (1 - t);
            case Ease.OutQuart: return 1 - (1 - t) * (1 - t) * (1 - t) * (1 - t);
            case Ease.InSine: return 1 - MathF.Cos(t * MathF.PI / 2);
            case Ease.OutSine: return MathF.Sin(t * MathF.PI / 2);
            case Ease.InOutSine: return (1 - MathF.Cos(t * MathF.PI)) / 2;
            case Ease.InBack: return t * t * ((overshoot + 1) * t - overshoot);
            // Passes the goal and comes back: with the default overshoot, t = 0.5 gives 1 + 0.25 *
            // 0.351, about 1.088.
            case Ease.OutBack: return 1 + (t - 1) * (t - 1) * ((overshoot + 1) * (t - 1) + overshoot);
            case Ease.OutBounce: return Bounce(t);
            default: return t;
        }
    }

    // Falls once and bounces three times, each a quarter as high.
    static float Bounce(float t)
    {
        // 2.75 squared, so that the first fall reaches just 1 at t = 1 / 2.75.
        const float steep = 7.5625f;
        if (t < 1 / 2.75f) return steep * t * t;
        if (t < 2 / 2.75f) { t -= 1.5f / 2.75f; return steep * t * t + 0.75f; }
        if (t < 2.5f / 2.75f) { t -= 2.25f / 2.75f; return steep * t * t + 0.9375f; }
        t -= 2.625f / 2.75f;
        return steep * t * t + 0.984375f;
    }
}
