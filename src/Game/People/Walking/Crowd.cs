using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>Everybody who takes up room on the floors: people, the cat, the dog, trolleys.</summary>
public static class Crowd
{
    /// <summary>One who takes up room. `Walker`: the person behind the body, if it is one.
    /// `With`: the one it goes along with, who doesn't mind it.</summary>
    public readonly record struct Body(Node Node, float Radius, Walker? Walker, Node? With);

    /// <summary>The difference in height up to which two places are on one storey, in metres.</summary>
    public const float SameStorey = 1.5f;

    static readonly List<Body> bodies = [];

    /// <summary>How many bodies have come since the floors were empty.</summary>
    public static int Came { get; private set; }

    public static ReadOnlySpan<Body> Bodies => CollectionsMarshal.AsSpan(bodies);

    public static void Add(Node node, float radius, Walker? walker, Node? with = null)
    {
        Remove(node);
        if (bodies.Count == 0) Came = 0;
        bodies.Add(new(node, radius, walker, with));
        Came++;
    }

    public static void Remove(Node node)
    {
        for (var i = bodies.Count - 1; i >= 0; i--)
            if (ReferenceEquals(bodies[i].Node, node) || !bodies[i].Node.Alive) bodies.RemoveAt(i);
    }

    /// <summary>Takes somebody off the floors: between two storeys nobody is anywhere. Answers what was taken off.</summary>
    public static Body? Lift(Node node)
    {
        for (var i = bodies.Count - 1; i >= 0; i--)
        {
            if (!ReferenceEquals(bodies[i].Node, node)) continue;
            var body = bodies[i];
            bodies.RemoveAt(i);
            return body;
        }
        return null;
    }

    public static void Set(in Body body)
    {
        Remove(body.Node);
        bodies.Add(body);
    }

    /// <summary>Whether somebody else stands there, or is on the way to that very spot.</summary>
    public static bool Taken(Vector3 point, Node asker, float clearance, bool walkersOnly = false) =>
        AnybodyNear(point, asker, clearance, walkersOnly, claims: true);

    /// <summary>Whether somebody else stands there now.</summary>
    public static bool Standing(Vector3 point, Node asker, float clearance, bool walkersOnly = false) =>
        AnybodyNear(point, asker, clearance, walkersOnly, claims: false);

    static bool AnybodyNear(Vector3 point, Node asker, float clearance, bool walkersOnly, bool claims)
    {
        foreach (ref readonly var body in Bodies)
        {
            if (!body.Node.Alive || ReferenceEquals(body.Node, asker) || ReferenceEquals(body.With, asker)) continue;
            var walker = body.Walker.IfAlive;
            if (walkersOnly && walker is null) continue;
            var at = body.Node.Position;
            if (MathF.Abs(at.Y - point.Y) > SameStorey) continue;
            var room = walker is null ? clearance : clearance + body.Radius - Walker.Radius;      // more for whoever carries a box
            if (Apart(at, point) < room) return true;
            if (claims && walker?.Claim is { } claim && Apart(claim, point) < room) return true;
            if (walker is Shopper { Companion: { Alive: true } child } && Apart(child.Position, point) < clearance) return true;
        }
        return false;
    }

    /// <summary>A way without its height: distances between people are measured on the ground.</summary>
    public static Vector3 Flat(Vector3 vector) => vector with { Y = 0 };

    /// <summary>Metres on the ground from one place to another.</summary>
    public static float Apart(Vector3 one, Vector3 other) => Flat(one - other).Length();
}
