namespace Pennyway;

/// <summary>How far the free view slides on each storey, and where it likes to stand: before the units.</summary>
public sealed class ViewRange(ShopDirector shop) : Feature(shop)
{
    const float UpperLeft = -1.1f;
    const float TillShownAt = 0.27f;                                      // share of the screen's width
    const float EndAirWithLift = 1.3f;                                    // metres
    const float EndAir = 2.2f;                                            // metres
    const float AspectSlack = 0.01f;
    const float OverlookTilt = 0.75f;                                     // metres of tilt towards low units, to see people there whole
    const float TiltFrom = 3.8f;                                          // metres aside to the nearest low unit, where the tilt begins
    const float FullTiltFrom = 1.3f;                                      // metres aside to it, where the tilt is whole

    const float RangeSlack = 0.01f;

    readonly List<float> standPoints = [];
    readonly List<(float From, float To)> lowUnits = [];                  // in front, on this storey; the café is seen from above anyhow
    float aspect;

    public override void Step()
    {
        if (View.Alive && MathF.Abs(View.Aspect - aspect) > AspectSlack) Refresh();
        (Camera.Overlook, Camera.OverlookAtRest) = (OverlookAt(Camera.X), OverlookAt(Camera.RestX));
    }

    float OverlookAt(float x) =>
        OverlookTilt * Maths.Smooth(Math.Clamp((TiltFrom - DistanceToLowUnit(x)) / (TiltFrom - FullTiltFrom), 0, 1));

    // Metres aside to the nearest low unit.
    float DistanceToLowUnit(float x)
    {
        var least = TiltFrom;
        foreach (var (from, to) in lowUnits) least = MathF.Min(least, MathF.Max(0, MathF.Max(from - x, x - to)));
        return least;
    }

    /// <summary>For developers: tells when the view rests beyond the storey's ends,
    /// as after a glide that a change of storeys cut short.</summary>
    public override IEnumerable<Finding> Check()
    {
        var (left, right) = SlideRange(Shop.ViewFloor);
        if (Shop.Mode == ShopMode.Roam && !Camera.FloorMoving && (Camera.RestX < left - RangeSlack || Camera.RestX > right + RangeSlack))
            yield return $"The view rests at {Camera.RestX:0.0}, outside {left:0.0} to {right:0.0}";
    }

    public void Refresh()
    {
        aspect = View.Alive ? View.Aspect : 0;
        var floor = Shop.ViewFloor;
        var (left, right) = SlideRange(floor);
        standPoints.Clear();
        standPoints.Add(left);
        lowUnits.Clear();
        foreach (var unit in Grid.Units)
        {
            if (unit.Floor != floor) continue;
            standPoints.Add(unit.CenterX);
            if (!unit.InMiddle || unit.IsTill || floor == Cafe.Floor) continue;
            lowUnits.Add((unit.CenterX - unit.Width / 2, unit.CenterX + unit.Width / 2));
        }
        Camera.SetSnaps(standPoints);
        Camera.SetRange(left, right);
    }

    (float Left, float Right) SlideRange(int floor)
    {
        var left = floor > 0 ? UpperLeft : GroundLeft();
        return (left, MathF.Max(left, Grid.EndXOn(floor) - (ShopLift.All.Count > 0 ? EndAirWithLift : EndAir)));
    }

    // The till's counter just shows at the left edge.
    float GroundLeft()
    {
        if (!Shop.MainTill.Alive) return UpperLeft;
        var counter = Shop.MainTill.Counter.Bounds;
        return Camera.RoamXShowing(counter.Center + new Vector3(-counter.Size.X, counter.Size.Y, counter.Size.Z) / 2, TillShownAt, 0);
    }
}
