using static System.MathF;

namespace Pennyway;

// Where a model's parts stand: at both sides, at the corners, in a row, in a circle.
partial class Geo
{
    public static readonly Vector3 Up = Vector3.UnitY;

    /// <summary>The direction in which fronts look.</summary>
    public static readonly Vector3 Ahead = -Vector3.UnitZ;

    /// <summary>Left and right: multiply x by it.</summary>
    public static readonly float[] Sides = [-1, 1];

    /// <summary>All four corners of something: multiply x and z by these.</summary>
    public static readonly (float X, float Z)[] Corners = [(-1, -1), (-1, 1), (1, -1), (1, 1)];

    /// <summary>So many places side by side, the same distance apart.</summary>
    public static float[] Row(int count, float apart, float middle = 0) =>
        [.. Enumerable.Range(0, count).Select(i => middle + apart * (i - (count - 1) / 2f))];

    /// <summary>A place on a lying circle: 0 degrees are at the right, 90 behind.</summary>
    public static Vector3 Circle(float degrees, float radius = 1, float y = 0)
    {
        var (sin, cos) = SinCos(degrees * PI / 180);
        return new(radius * cos, y, radius * sin);
    }

    /// <summary>A place on an upright circle that looks to the front: 90 degrees are above.</summary>
    public static Vector3 Dial(float degrees, float radius, float x = 0, float y = 0, float z = 0)
    {
        var (sin, cos) = SinCos(degrees * PI / 180);
        return new(x + radius * cos, y + radius * sin, z);
    }

    /// <summary>Moves what the rest of the block builds around the origin to a place, turned by degrees.</summary>
    public Place Placed(Vector3 at, Vector3 degrees = default, float scale = 1)
    {
        var before = new Place(this, At);
        var turn = Matrix4x4.CreateFromQuaternion(Maths.Euler(degrees.X, degrees.Y, degrees.Z));
        At = Matrix4x4.CreateScale(scale) * turn * Matrix4x4.CreateTranslation(at) * At;
        return before;
    }

    public readonly struct Place(Geo geo, Matrix4x4 before) : IDisposable
    {
        public void Dispose() => geo.At = before;
    }

    /// <summary>An oval's corners from `right` over `up`, which are half its axes.</summary>
    public static Vector3[] Ellipse(int corners, Vector3 middle, Vector3 right, Vector3 up)
    {
        var rim = new Vector3[corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = SinCos(i * Tau / corners);
            rim[i] = middle + right * cos + up * sin;
        }
        return rim;
    }
}
