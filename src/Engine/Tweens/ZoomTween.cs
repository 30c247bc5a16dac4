/*
 * Blends a canvas's zoom linearly from the value read in Begin to the target.
 */
namespace Engine;

sealed class ZoomTween(Canvas canvas, float to, float seconds) : Tween(canvas, seconds)
{
    float from;

    private protected override void Begin() => from = canvas.Zoom;

    private protected override void Apply(float share) => canvas.Zoom = from + (to - from) * share;
}
