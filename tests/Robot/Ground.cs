namespace Pennyway.Robot;

/// <summary>What one can stand on: the upper sides of all things that don't live,
/// also of counters that are left out of a close-up.</summary>
static class Ground
{
    const float Slack = 0.06f;                                            // metres that soles may be over it, or in a cushion

    static readonly List<MeshRenderer> things = [];

    public static bool Under(Vector3 soles)
    {
        things.Clear();
        World.Gather(things, inactive: false);
        return things.Exists(thing =>
            thing.Mesh.Alive && Reaches(thing.Bounds, soles) && thing.Node.Above<Animator>() == null && Carries(thing, soles));
    }

    static bool Reaches(in Bounds around, Vector3 soles)
    {
        var off = Vector3.Abs(soles - around.Center) - around.Size / 2;
        return off.X <= 0 && off.Z <= 0 && off.Y <= Slack;
    }

    static bool Carries(MeshRenderer thing, Vector3 soles)
    {
        var open = thing.Mesh!.Read();
        var place = thing.Node.ToWorld;
        for (var part = 0; part < thing.Mesh.Submeshes; part++)
        {
            var corners = open.Corners(part);
            for (var i = 0; i + 2 < corners.Length; i += 3)
            {
                var (a, b, c) = (Vector3.Transform(open.Positions[corners[i]], place),
                    Vector3.Transform(open.Positions[corners[i + 1]], place), Vector3.Transform(open.Positions[corners[i + 2]], place));
                if (MathF.Abs(HeightAt(a, b, c, soles) - soles.Y) < Slack) return true;
            }
        }
        return false;
    }

    // The triangle's height below a point; not a number beside it.
    static float HeightAt(Vector3 a, Vector3 b, Vector3 c, Vector3 at)
    {
        var whole = Turn(a, b, c);
        float first = Turn(at, b, c) / whole, second = Turn(a, at, c) / whole, third = 1 - first - second;
        return first >= 0 && second >= 0 && third >= 0 ? first * a.Y + second * b.Y + third * c.Y : float.NaN;
    }

    // Twice the triangle's area, seen from above.
    static float Turn(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Z - a.Z) - (b.Z - a.Z) * (c.X - a.X);
}
