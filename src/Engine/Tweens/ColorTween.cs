/*
 * Blends a colour from what it is at the first step towards `to`.
 */
namespace Engine;

sealed class ColorTween(IColored it, Color to, float seconds) : Tween(it as Thing, seconds)
{
    Color from;

    private protected override void Begin() => from = it.Color;

    private protected override void Apply(float share) => it.Color = Color.Lerp(from, to, share);
}
