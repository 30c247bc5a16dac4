/*
 * Passes the linear blend of two numbers to a callback.
 */
namespace Engine;

sealed class ValueTween(float from, float to, float seconds, Action<float> step) : Tween(null, seconds)
{
    private protected override void Apply(float share) => step(from + (to - from) * share);
}
