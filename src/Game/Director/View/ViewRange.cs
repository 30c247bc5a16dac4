namespace Pennyway;

/// How far the free view slides on each storey, and where it likes to stand: before the units.
public sealed class ViewRange(MarketDirector shop) : Feature(shop)
{
    const float UpperLeft = -1.7f;
    const float TillShownAt = 0.27f;                                      // share of the screen's width
    const float EndAirWithLift = 1.3f, EndAir = 2.2f;                     // metres
    const float AspectSlack = 0.01f;

    readonly List<float> standPoints = [];
    float aspect;

    public override void Step()
    {
        if (View.Alive && MathF.Abs(View.Aspect - aspect) > AspectSlack) Refresh();
    }

    public void Refresh()
    {
        aspect = View.Alive ? View.Aspect : 0;
        var floor = Shop.ViewFloor;
        var left = floor > 0 ? UpperLeft : GroundLeft();
        standPoints.Clear();
        standPoints.Add(left);
        foreach (var unit in Grid.Units) if (unit.Floor == floor) standPoints.Add(unit.CenterX);
        Camera.SetSnaps(standPoints);
        Camera.SetRange(left, MathF.Max(left, Grid.EndXOn(floor) - (ShopLift.All.Count > 0 ? EndAirWithLift : EndAir)));
    }

    /// The till's counter just shows at the left edge.
    float GroundLeft()
    {
        if (!Shop.MainTill.Alive) return UpperLeft;
        var counter = Shop.MainTill.Counter.Bounds;
        return Camera.RoamXShowing(counter.Center + new Vector3(-counter.Size.X, counter.Size.Y, counter.Size.Z) / 2, TillShownAt, 0);
    }
}
