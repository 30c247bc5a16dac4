namespace Pennyway;

// Takes the view up and back: it lifts and tilts down on the shop, further out it only steps back, and the other way it steps in.
partial class ShopCamera
{
    const float FullTilt = 1.8f;                                          // rise at which the view looks down as far as it goes
    const float ZoomIn = 1.6f;                                            // metres
    const float ZoomOut = 2.6f;                                           // metres
    const float LowestRise = -ZoomIn;
    const float HighestRise = ZoomOut + FullTilt;
    const float EyeLift = 0.556f;                                         // metres for each metre of tilt
    const float LookDrop = 0.839f;                                        // metres for each metre of tilt
    const float StepBack = 0.85f;                                         // for each metre that it overlooks
    const float RiseShare = 0.35f;                                        // of the screen's height: a finger's way for the full tilt
    const float RiseTime = 0.2f;                                          // seconds
    const float PullTime = 0.25f;                                         // seconds
    const float RiseCoast = 0.12f;                                        // seconds that a swipe carries on
    const float Arrived = 0.004f;                                         // metres: less than half a pixel
    const float RaisedFrom = 0.45f;
    const float RiseStep = 0.1f;                                          // metres from one try to the next
    const float WorkRoom = 0.4f;                                          // metres to each side of what a finger works at

    Eased rise;
    Eased pull;
    Eased over;
    bool rising;                                                          // a finger holds the view's height
    float riseSpeed;                                                      // metres a second, by that finger

    /// <summary>Whether the finger neither raises nor zooms the view, as in the edit mode.</summary>
    public bool FloorLocked { get; set; }

    /// <summary>How many metres the free view steps back, looking down.</summary>
    public float PullBack { get => pull.To; set => pull.To = MathF.Max(0, value); }

    public float Rise => rise.To;
    /// <summary>How many metres the view may rise here.</summary>
    public float RiseTop => InCellar ? 0 : HighestRise;
    public bool Raised => rise.To > RaisedFrom;
    public bool CanRise => !InFocus && CanZoom;
    public float WholeTilt => MathF.Max(pull.Now, Tilt + Overlooked);
    float Tilt => Math.Clamp(rise.Now, 0, FullTilt);

    /// <summary>How far the view tilts down by itself, in metres, a step back included;
    /// the finger raises it from there to the same height.</summary>
    public float Overlook { get => over.To; set => over.To = value; }
    public float OverlookAtRest { get; set; }
    float Overlooked => over.Now * (1 - CellarShare) * (1 - Tilt / FullTilt);

    float RiseWeight => 1 - Math.Clamp(pull.Now / FullTilt, 0, 1);
    float StraightMetres => (MathF.Min(rise.Now, 0) + MathF.Max(rise.Now - FullTilt, 0)) * RiseWeight;
    float MetresBack => WholeTilt + StraightMetres + StepBack * Overlooked * RiseWeight + CellarBack * CellarShare;

    bool CanZoom => !FloorLocked && pull.To <= 0.001f;

    /// <summary>Raises or lowers the view by a drag; in a close-up the drag is the feature's.</summary>
    public void RiseDrag(float pixels)
    {
        float height = Math.Max(1, View.PixelHeight);
        if (InFocus)
        {
            FocusRose?.Invoke(pixels / height);
            return;
        }
        rising = true;
        float next = Math.Clamp(rise.Now + pixels / (RiseShare * height) * FullTilt, LowestRise, RiseTop);
        if (Time.RealDelta > 0) riseSpeed += ((next - rise.Now) / Time.RealDelta - riseSpeed) * 0.5f;
        rise.Now = rise.To = next;
    }

    public void EndRise()
    {
        if (InFocus && !rising)
        {
            FocusRiseEnded?.Invoke();
            return;
        }
        rise.To = Math.Clamp(rise.Now + riseSpeed * RiseCoast, LowestRise, RiseTop);
        DropRise();
    }

    void DropRise() => (rising, riseSpeed) = (false, 0);

    /// <summary>Takes the view so many metres back, or closer below 0.</summary>
    public void Zoom(float metres, bool eased)
    {
        if (!CanRise) return;
        rise.To = Math.Clamp(rise.To + metres, LowestRise, RiseTop);
        if (!eased) rise.Be(rise.To);
    }

    /// <summary>Brings a raised view down again.</summary>
    public void Lower(bool instant = false)
    {
        rise.To = 0;
        if (instant) rise.Be(0);
    }

    /// <summary>Goes to a place in the shop, and up, down or closer only as far as it takes to see it between the buttons.</summary>
    public void Show(Vector3 place) =>
        Show(place, Heights.OrderBy(height => MathF.Abs(height - rise.To)).Prepend(rise.To), picture => picture.BetweenButtons(place));

    /// <summary>Goes to a place on the floor where a finger has work to do, as close as the wheel can bring it.</summary>
    public void ShowWork(Vector3 place) => Show(place, Heights, picture => picture.InReach(place, WorkRoom));

    // At the first of these heights at which it is well seen.
    void Show(Vector3 place, IEnumerable<float> heights, Func<Picture, bool> seen)
    {
        var floor = ShopFloors.At(place.Y);
        if (InCellar || floor != Floor) GoToFloor(floor, at: place.X);
        else Roam(place.X);
        if (CanRise) rise.To = heights.FirstOrDefault(IsFree, rise.To);

        bool IsFree(float height)
        {
            var now = rise.Now;
            rise.Now = height;
            var free = seen(AtRest);
            rise.Now = now;
            return free;
        }
    }

    IEnumerable<float> Heights =>
        Enumerable.Range(0, (int)((RiseTop - LowestRise) / RiseStep) + 1).Select(static step => LowestRise + step * RiseStep);

    void StepRise(float seconds)
    {
        pull.Step(PullTime, seconds, Arrived);
        over.Step(PullTime, seconds, Arrived);
        if (!rising) rise.Step(RiseTime, seconds, Arrived);
    }
}
