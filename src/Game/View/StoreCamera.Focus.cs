namespace Pennyway;

/// A fixed pose: the title's view of the front, a shelf, a till.
partial class StoreCamera
{
    const float BlendSeconds = 0.5f, LongestBlend = 1.1f, BlendPerMetre = 0.04f;

    float roamFov;
    Tween? blend;

    public void Focus(Vector3 position, Quaternion rotation, float fov, bool instant = false)
    {
        var eye = View.Node;
        if (!Focused) roamFov = View.Fov;
        Focused = true;
        blend?.Kill();
        if (instant)
        {
            (eye.Position, eye.Rotation, View.Fov) = (position, rotation, fov);
            return;
        }
        var (fromAt, fromTurn, fromFov) = (eye.Position, eye.Rotation, View.Fov);
        float seconds = MathF.Min(BlendSeconds + BlendPerMetre * MathF.Abs(position.X - fromAt.X), LongestBlend);
        blend = Tween.Value(0, 1, seconds, t =>
        {
            (eye.Position, eye.Rotation) = (Vector3.Lerp(fromAt, position, t), Quaternion.Slerp(fromTurn, rotation, t));
            View.Fov = fromFov + (fov - fromFov) * t;
        }).Ease(Ease.InOutCubic).Real().With(eye);
    }

    void Unfocus()
    {
        if (!Focused) return;
        Focused = false;
        blend?.Kill();
        View.Fov = roamFov;
    }
}
