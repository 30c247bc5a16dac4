namespace Pennyway;

// A close-up: a still pose before a shelf, a till or the shop's front. A finger only nudges it.
partial class ShopCamera
{
    const float EnterTime = 0.5f;                                         // seconds
    const float LeaveTime = 0.42f;                                        // seconds
    const float TravelPerMetre = 0.04f;                                   // seconds more for each metre
    const float LongestTravel = 1.1f;                                     // seconds
    const float BusyShare = 0.8f;                                         // of a blend: then touches count again
    const float MostNudge = 0.12f;                                        // metres
    const float NudgeTime = 0.12f;                                        // seconds
    const float NudgeCountsFrom = 0.3f;                                   // of the screen's width
    const float PanTime = 0.07f;                                          // seconds

    Pose focus, from;
    float blendTime, blendLength;
    bool blendGentle;                                                     // starts as softly as it ends
    int blendFrame = -1;
    float nudge, nudgeRaw, nudgeSpeed, dragPixels;
    bool nudged;
    Vector3 pan, panSpeed;

    /// <summary>Raised when the player dragged a close-up aside: 1 to the unit on the right, -1 to the left.</summary>
    public event Action<int>? Nudged;

    /// <summary>Whether an upright drag in a close-up means something to the feature that framed it;
    /// then what it drags, in screen heights.</summary>
    public Func<bool>? FocusRiseAllowed { get; set; }
    public event Action<float>? FocusRose;
    public event Action? FocusRiseEnded;

    public bool InFocus { get; private set; }
    public bool Busy => blendTime < BusyShare * blendLength;
    public bool CanFocusRise => InFocus && FocusRiseAllowed?.Invoke() == true;

    /// <summary>How far the view is beside the close-up's pose, in metres; it follows softly.</summary>
    public Vector3 Pan { get; set; }

    /// <summary>Holds the view still before one thing. `fov` is for a 16:9 screen; 0 takes the free view's.</summary>
    public void Focus(Vector3 position, Quaternion rotation, float fov, bool instant = false)
    {
        bool wasClose = InFocus;
        float way = MathF.Abs(position.X - shown.Position.X);
        Stop();
        focus = new(position, rotation, fov);
        InFocus = true;
        x = rawX = position.X;
        if (instant) Snap();
        else if (wasClose) Blend(MathF.Min(0.45f + TravelPerMetre * way, LongestTravel), gentle: true);
        else Blend(way < 2 ? EnterTime : MathF.Min(EnterTime + TravelPerMetre * way, LongestTravel), gentle: false);
        Apply();
    }

    /// <summary>Changes the close-up's pose under the player's finger.</summary>
    public void Reframe(Vector3 position, Quaternion rotation)
    {
        if (!InFocus) return;
        focus = focus with { Position = position, Rotation = rotation };
        Apply();
    }

    Pose FocusTarget() => focus with
    {
        Position = focus.Position + Vector3.Transform(Vector3.UnitX, focus.Rotation) * nudge + pan,
        Fov = Widened(focus.Fov > 0 ? focus.Fov : Fov),
    };

    void Stop()
    {
        (motion, Dragging) = (Motion.None, false);
        velocity = nudge = nudgeRaw = nudgeSpeed = 0;
        Pan = pan = panSpeed = default;
    }

    // From one view to the next ----------------------------------------------------------------------------------

    void Snap() => blendTime = blendLength = 0;

    void Blend(float seconds, bool gentle)
    {
        if (blendFrame == Time.Frame && blendTime < blendLength)          // a second wish in one frame goes on from where the first began
        {
            blendLength = MathF.Max(seconds, blendLength);
            return;
        }
        (blendTime, blendLength, from, blendGentle, blendFrame) = (0, MathF.Max(seconds, 0.01f), shown, gentle, Time.Frame);
    }

    // The eye travels straight, and so does the point it looks at: turns stay calm.
    Pose Blended(in Pose target)
    {
        float share = blendTime / blendLength;
        share = blendGentle ? EaseInOut(share) : EaseOut(share);
        var position = Vector3.Lerp(from.Position, target.Position, share);
        var along = Vector3.Lerp(LookPoint(from), LookPoint(target), share) - position;
        var rotation = along.LengthSquared() > 1e-6f ? Maths.Look(along, Vector3.UnitY)
            : Quaternion.Slerp(from.Rotation, target.Rotation, share);
        return new(position, rotation, from.Fov + (target.Fov - from.Fov) * share);
    }

    // On the back wall, or at counter height when the view looks steeply down.
    static Vector3 LookPoint(in Pose pose)
    {
        const float far = 5, nearest = 0.1f, steep = -0.34f, counter = 0.9f;
        var ahead = Ahead(pose.Rotation);
        var reach = far;
        if (ahead.Y < steep) reach = (counter - pose.Position.Y) / ahead.Y;
        else if (ahead.Z > 0.05f) reach = -pose.Position.Z / ahead.Z;
        return pose.Position + ahead * (reach > nearest ? reach : far);
    }

    // Within a close-up --------------------------------------------------------------------------------------------

    void CatchNudge()
    {
        nudged = false;
        if (MathF.Abs(nudge) < 0.999f * MostNudge) nudgeRaw = MathF.Atanh(nudge / MostNudge) / 2;
    }

    void NudgeBy(float metres)
    {
        nudgeRaw -= metres;
        nudge = MostNudge * MathF.Tanh(2 * nudgeRaw);
        if (nudged || MathF.Abs(dragPixels) <= NudgeCountsFrom * View.PixelWidth) return;
        nudged = true;
        Nudged?.Invoke(dragPixels < 0 ? 1 : -1);
    }

    void StepCloseUp(float seconds)
    {
        if (!Dragging && nudge != 0)
        {
            nudge = Maths.Damp(nudge, 0, ref nudgeSpeed, NudgeTime, seconds);
            if (MathF.Abs(nudge) < 0.0005f) nudge = nudgeSpeed = 0;
        }
        if (pan == Pan) return;
        for (int i = 0; i < 3; i++)
        {
            float speed = panSpeed[i];
            pan[i] = Maths.Damp(pan[i], Pan[i], ref speed, PanTime, seconds);
            panSpeed[i] = speed;
        }
        if (Vector3.DistanceSquared(pan, Pan) < 1e-8f && panSpeed.LengthSquared() < 1e-6f) (pan, panSpeed) = (Pan, default);
    }
}
