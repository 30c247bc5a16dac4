/*
 * Takes an alpha from its value at the first step to `to`, by the eased share.
 */
namespace Engine;

sealed class FadeTween(IFaded it, float to, float seconds) : Tween(it as Thing, seconds)
{
    float from;

    private protected override void Begin() => from = it.Alpha;

    private protected override void Apply(float share) => it.Alpha = from + (to - from) * share;
}
