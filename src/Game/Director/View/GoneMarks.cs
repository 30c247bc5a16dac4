namespace Pennyway;

/// <summary>Where marks hung over the shop a moment ago: a finger that was on its way to one doesn't mean what stands behind it.</summary>
sealed class GoneMarks
{
    const float CalmSeconds = 1.5f;                                       // a calm hand taps again within them
    const float SameWithin = 0.06f;                                       // share of the screen's height

    readonly List<(Vector2 At, float Reach, float Until)> spots = [];

    /// <summary>Adds a place that had a mark. `reach`: around it, as a share of the screen's height.</summary>
    public void Add(Vector2 at, float reach = SameWithin)
    {
        spots.RemoveAll(static spot => Time.Real >= spot.Until);
        spots.Add((at, reach, Time.Real + CalmSeconds));
    }

    public bool WasUnder(Vector2 finger) =>
        spots.Exists(spot => Time.Real < spot.Until && Vector2.Distance(finger, spot.At) < spot.Reach * Screen.Height);
}
