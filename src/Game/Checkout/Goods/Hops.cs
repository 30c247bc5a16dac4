namespace Pennyway;

/// <summary>What flies through the air at a till, one flight a thing: a new one ends the last.</summary>
public sealed class Hops
{
    readonly Dictionary<Node, (Sequence Flight, Vector3 Scale)> flying = [];

    public bool Has(Node thing) => flying.ContainsKey(thing);

    public Sequence Start(Node thing, Node parent, Vector3? endScale, Vector3 to, Quaternion turn, float seconds, float height)
    {
        Stop(thing, finish: false);
        var flight = Juice.HopTo(thing, parent, to, turn, seconds, height, endScale);
        flying[thing] = (flight, endScale ?? thing.Scale);                // as its new parent sees it
        flight.OnKill(() =>
        {
            if (flying.TryGetValue(thing, out var now) && now.Flight == flight) flying.Remove(thing);
        });
        return flight;
    }

    public void Stop(Node? thing, bool finish)
    {
        if (thing is null || !flying.Remove(thing, out var running) || !running.Flight.Running) return;
        if (finish)
        {
            running.Flight.Finish();
            return;
        }
        running.Flight.Kill();
        if (thing.Alive) thing.Scale = running.Scale;
    }

    /// <summary>Lets a thing shrink until it is gone.</summary>
    public static void Vanish(Node? thing)
    {
        if (!thing.Alive) return;
        thing.StopTweens();
        thing.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(thing.Destroy);
    }
}
