/*
 * Holds the camera in a fixed pose and gives the free view back afterwards. Focus blends the eye
 * to the pose, StepPan glides an offset on top of it, and Roam ends it through Unfocus. While
 * Focused is set, Place leaves the eye alone, so focusAt plus pan decides where it stands.
 */
namespace Pennyway;

/// A fixed pose: the title's view of the front, a shelf, a till.
partial class StoreCamera
{
    const float BlendSeconds = 0.5f, LongestBlend = 1.1f, BlendPerMetre = 0.04f;
    const float PanFollow = 0.07f;                                        // seconds
    const float Widescreen = 1.7777778f;

    float roamFov;
    Tween? blend;
    Vector3 focusAt, pan, panSpeed;

    /// Metres aside from the pose; the eye glides there.
    public Vector3 Pan { get; set; }

    /// A lens for 16:9, widened so that narrower screens see as much from side to side.
    public static float FieldOfView(float aspect, float fov) =>
        aspect is <= 0 or >= Widescreen ? fov : 2 * MathF.Atan(MathF.Tan(fov * MathF.PI / 360) * Widescreen / aspect) * 180 / MathF.PI;

    public void Focus(Vector3 position, Quaternion rotation, float fov, bool instant = false)
    {
        var eye = View.Node;
        // Only the first of several poses in a row saves the lens, or a close-up's would become
        // the free view's.
        if (!Focused) roamFov = View.Fov;
        Focused = true;
        blend?.Kill();
        Pan = pan = panSpeed = default;
        // Start and goal of the slide are made equal, so Step has nothing left to slide.
        x = to = Math.Clamp(position.X, MinX, MaxX);
        if (instant)
        {
            (focusAt, eye.Position, eye.Rotation, View.Fov) = (position, position, rotation, fov);
            return;
        }
        var (fromAt, fromTurn, fromFov) = (eye.Position, eye.Rotation, View.Fov);
        focusAt = fromAt;
        // 4 m aside takes 0.5 + 0.04 * 4 = 0.66 s; from 15 m on it stays at 1.1 s.
        float seconds = MathF.Min(BlendSeconds + BlendPerMetre * MathF.Abs(position.X - fromAt.X), LongestBlend);
        blend = Tween.Value(0, 1, seconds, t =>
        {
            focusAt = Vector3.Lerp(fromAt, position, t);
            (eye.Position, eye.Rotation) = (focusAt + pan, Quaternion.Slerp(fromTurn, rotation, t));
            View.Fov = fromFov + (fov - fromFov) * t;
        }).Ease(Ease.InOutCubic).Real().With(eye);
    }

    void StepPan(float seconds)
    {
        if (!Focused || pan == Pan) return;
        for (var i = 0; i < 3; i++)
        {
            var speed = panSpeed[i];
            pan[i] = Maths.Damp(pan[i], Pan[i], ref speed, PanFollow, seconds);
            panSpeed[i] = speed;
        }
        // Within 0.1 mm it snaps, so that the early return above can take over.
        if (Vector3.DistanceSquared(pan, Pan) < 1e-8f) (pan, panSpeed) = (Pan, default);
        View.Node.Position = focusAt + pan;
    }

    void Unfocus()
    {
        if (!Focused) return;
        Focused = false;
        blend?.Kill();
        View.Fov = roamFov;
    }
}
