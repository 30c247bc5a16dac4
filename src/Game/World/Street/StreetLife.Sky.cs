/*
 * Moves the birds and butterflies, which are built once and then only shown, hidden and placed.
 * StepFlock waits for nextFlock, lets TakeOff choose a straight route, and drives flockAt from 0
 * to 1 along it before hiding the birds and setting the next wait. StepButterflies computes each
 * position from the clock alone, so nothing has to be caught up after they were hidden.
 */
namespace Pennyway;

/// A flock that crosses the sky from time to time, and butterflies about the flowers by day.
partial class StreetLife
{
    const int FlockSize = 5;

    static readonly Vector3[] FlowerSpots =
    [
        new(-3.6f, 0.62f, 0.42f), new(3.1f, 0.62f, 0.42f), new(-1.1f, 0.7f, 0.55f), new(5.2f, 1.25f, 0.4f), new(8.4f, 1.25f, 0.4f), new(1.4f, 3.4f, 7.3f)
    ];

    [Fresh] readonly List<Winged> birds = [], butterflies = [];
    [Fresh] Vector3 flockFrom, flockTo;
    [Fresh] float nextFlock, flockSpeed, flockAt = -1;                    // -1: no flock in the sky
    /// <summary>
    /// Starts true because butterflies are built visible; with false, a first step that should hide
    /// them would see no change and leave them showing.
    /// </summary>
    [Fresh] bool fluttering = true;

    void StartFlock()
    {
        for (var i = 0; i < FlockSize; i++) birds.Add(StreetModels.Bird(Node, toon));
        nextFlock = Time.Now + Any(6, 12);
    }

    void StepFlock()
    {
        if (flockAt < 0)
        {
            if (Time.Now < nextFlock) return;
            TakeOff();
        }
        // flockSpeed is one over the flight time in seconds, so flockAt is the share of the route
        // already flown.
        flockAt += Time.Delta * flockSpeed;
        if (flockAt >= 1)
        {
            (flockAt, nextFlock) = (-1, Time.Now + Any(14, 26));
            foreach (var bird in birds) bird.Root.Active = false;
            return;
        }
        var along = Vector3.Normalize(flockTo - flockFrom);
        var side = Vector3.Cross(Vector3.UnitY, along);
        var centre = Vector3.Lerp(flockFrom, flockTo, flockAt);
        for (var i = 0; i < birds.Count; i++)                             // in a V
        {
            // Bird 0 leads with row 0, birds 1 and 2 share row 1, and 3 and 4 share row 2. Bird 3
            // thus flies 1.6 m behind the leader and 1.4 m to one side.
            var row = (i + 1) / 2;
            var bird = birds[i];
            bird.Root.Position = centre - 0.8f * row * along + (i % 2 == 0 ? 0.7f : -0.7f) * row * side + new Vector3(0, 0.12f * MathF.Sin(2 * Time.Now + bird.Phase), 0);
            bird.Flap(40 * MathF.Sin(11 * Time.Now + bird.Phase));
        }
    }

    void TakeOff()
    {
        var east = Chance(0.5f);
        float height = Any(4.6f, 6.2f), z = Any(1.2f, 4);
        flockFrom = new(east ? -26 : 30, height, z);
        flockTo = new(east ? 30 : -26, height + Any(-0.6f, 1.2f), z + Any(-1, 1));
        (flockSpeed, flockAt) = (1 / Any(9, 13), 0);
        foreach (var bird in birds)
        {
            // The route is straight, so the birds need turning only once per flight.
            bird.Root.Rotation = Maths.Look(flockTo - flockFrom, Vector3.UnitY);
            bird.Phase = Any(0, 6);
            bird.Root.Active = true;
        }
    }

    void StartButterflies()
    {
        for (var i = 0; i < FlowerSpots.Length; i++)
        {
            var butterfly = StreetModels.Butterfly(Node, toon, i);
            (butterfly.Home, butterfly.Phase, butterfly.Rate) = (FlowerSpots[i], Any(0, 10), Any(0.7f, 1.1f));
            butterflies.Add(butterfly);
        }
    }

    void StepButterflies()
    {
        var show = !FrameBudget.Lite && Lighting.Night < 0.5f && customers is not { Alive: true, Rainy: true };
        // Touches the nodes only when the answer changes, not on every step.
        if (show != fluttering) foreach (var butterfly in butterflies) butterfly.Root.Active = show;
        fluttering = show;
        if (!show) return;
        foreach (var butterfly in butterflies)
        {
            var c = (Time.Now + butterfly.Phase) * butterfly.Rate;
            butterfly.Root.Position = butterfly.Home + new Vector3(0.35f * MathF.Sin(1.3f * c), 0.18f + 0.12f * MathF.Sin(2.1f * c), 0.14f * MathF.Cos(0.9f * c));
            // The two arguments are the slopes of the x and z paths above, 0.35 * 1.3 = 0.455 and
            // 0.14 * 0.9 = 0.126, so the butterfly faces where it is going. Change them together
            // with the position.
            butterfly.Root.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(0.455f * MathF.Cos(1.3f * c), -0.126f * MathF.Sin(0.9f * c)));
            butterfly.Flap(-15 - 55 * MathF.Sin(22 * c));
        }
    }
}
