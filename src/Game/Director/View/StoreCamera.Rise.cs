namespace Pennyway;

/// Up and back: the view lifts and tilts down on the shop, further out it only steps back, and the other way it steps in.
partial class StoreCamera
{
    const float FullTilt = 1.8f;                                          // rise at which the view looks down as far as it goes
    const float ZoomIn = 1.6f, ZoomOut = 2.6f, LowestRise = -ZoomIn, HighestRise = ZoomOut + FullTilt;
    const float EyeLift = 0.556f;                                         // metres for each metre of tilt
    const float LookDrop = 0.839f;                                        // metres for each metre of tilt
    const float StepBack = 0.85f;                                         // for each metre that it overlooks
    const float RiseShare = 0.35f;                                        // of the screen's height: a finger's way for the full tilt
    const float RiseTime = 0.2f;                                          // seconds
    const float PullTime = 0.25f;                                         // seconds
    const float RiseCoast = 0.12f;                                        // seconds that a swipe carries on
    const float Arrived = 0.004f;                                         // metres: less than half a pixel
    const float RaisedFrom = 0.45f;

    float rise, riseTarget, riseSmooth, riseSpeed, pull, pullTarget, pullSmooth, over, overSmooth;
    bool rising;                                                          // a finger holds it

    /// The edit mode: the finger neither raises nor zooms the view.
    public bool FloorLocked { get; set; }

    /// Metres that the free view steps back, looking down.
    public float PullBack { get => pullTarget; set => pullTarget = MathF.Max(0, value); }

    public float Rise => riseTarget;
    public float RiseTop => InCellar ? 0 : HighestRise;
    public bool Raised => riseTarget > RaisedFrom;
    public bool CanRise => !InFocus && CanZoom;
    public float Tip => MathF.Max(pull, Tilt + Overlooked);
    float Tilt => Math.Clamp(rise, 0, FullTilt);

    /// Metres of tilt that the view takes by itself, a step back included; the finger raises it from there to the same height.
    public float Overlook { get; set; }
    public float OverlookAtRest { get; set; }
    float Overlooked => over * (1 - Down) * (1 - Tilt / FullTilt);

    float Free => 1 - Math.Clamp(pull / FullTilt, 0, 1);
    float Level => (MathF.Min(rise, 0) + MathF.Max(rise - FullTilt, 0)) * Free;
    float Back => Tip + Level + StepBack * Overlooked * Free + CellarBack * Down;

    bool CanZoom => !FloorLocked && pullTarget <= 0.001f;

    /// In a close-up the drag is the feature's.
    public void RiseDrag(float pixels)
    {
        float height = Math.Max(1, View.PixelHeight);
        if (InFocus)
        {
            FocusRose?.Invoke(pixels / height);
            return;
        }
        rising = true;
        float next = Math.Clamp(rise + pixels / (RiseShare * height) * FullTilt, LowestRise, RiseTop);
        riseSpeed += ((next - rise) / MathF.Max(Time.RealDelta, 0.001f) - riseSpeed) * 0.5f;
        rise = riseTarget = next;
    }

    public void EndRise()
    {
        if (InFocus && !rising)
        {
            FocusRiseEnded?.Invoke();
            return;
        }
        riseTarget = Math.Clamp(rise + riseSpeed * RiseCoast, LowestRise, RiseTop);
        DropRise();
    }

    void DropRise() => (rising, riseSpeed) = (false, 0);

    /// Metres back, or closer below 0.
    public void Zoom(float metres, bool eased)
    {
        if (!CanRise) return;
        riseTarget = Math.Clamp(riseTarget + metres, LowestRise, RiseTop);
        if (!eased) (rise, riseSmooth) = (riseTarget, 0);
    }

    public void Lower(bool instant = false)
    {
        riseTarget = 0;
        if (instant) rise = riseSmooth = 0;
    }

    void StepRise(float seconds)
    {
        pull = Toward(pull, pullTarget, ref pullSmooth, PullTime, seconds);
        over = Toward(over, Overlook, ref overSmooth, PullTime, seconds);
        if (!rising) rise = Toward(rise, riseTarget, ref riseSmooth, RiseTime, seconds);
    }

    static float Toward(float from, float to, ref float speed, float smooth, float seconds)
    {
        if (from == to) return to;
        float next = Maths.Damp(from, to, ref speed, smooth, seconds);
        if (MathF.Abs(next - to) >= Arrived) return next;
        speed = 0;
        return to;
    }
}
