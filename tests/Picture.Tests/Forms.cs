/*
 * Makes simple coloured meshes of unit size: a cube, a ball and a flat square. Each shape method
 * feeds quads to a Builder, which fixes their winding, gathers vertices and indices in lists, and
 * turns them into a Mesh in Done. Corners are not shared, so each quad brings four vertices of its
 * own.
 */
namespace Pennyway.Pictures;

/// <summary>Plain meshes for pictures.</summary>
static class Forms
{
    internal static readonly Material Paint = new("Paint", Look.Toon);

    internal static Mesh Box(Color color, float bevel = 0.06f)
    {
        var mesh = new Builder(color);
        // The two other axes follow by modulo: for axis 2, along is x and up is y. Quad turns the
        // winding for the negative sides.
        for (int axis = 0; axis < 3; axis++)
            for (int side = -1; side <= 1; side += 2)
            {
                Vector3 out_ = default, along = default, up = default;
                out_[axis] = side;
                along[(axis + 1) % 3] = 0.5f;
                up[(axis + 2) % 3] = 0.5f;
                mesh.Quad(out_ * 0.5f - along - up, out_ * 0.5f + along - up, out_ * 0.5f + along + up, out_ * 0.5f - along + up, out_);
            }
        return mesh.Done("Box");
    }

    internal static Mesh Ball(Color color, int rings = 16)
    {
        var mesh = new Builder(color);
        Vector3 At(int ring, int step)
        {
            // Dividing both angles by rings makes rings * 2 steps a full turn.
            float down = MathF.PI * ring / rings, round = MathF.PI * step / rings;
            return new Vector3(MathF.Sin(down) * MathF.Cos(round), MathF.Cos(down), MathF.Sin(down) * MathF.Sin(round)) / 2;
        }
        for (int i = 0; i < rings; i++)
            for (int j = 0; j < rings * 2; j++) mesh.Smooth(At(i, j), At(i, j + 1), At(i + 1, j + 1), At(i + 1, j));
        return mesh.Done("Ball");
    }

    /// <summary>An upright square that faces −z and claims another direction.</summary>
    internal static Mesh Patch(Color color, Vector3 normal)
    {
        var mesh = new Builder(color);
        mesh.Quad(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0), -Vector3.UnitZ, normal);
        return mesh.Done("Patch");
    }

    internal sealed class Builder(Color color)
    {
        readonly List<Vector3> positions = [], normals = [];
        readonly List<Vector2> uvs = [];
        readonly List<Color> colors = [];
        readonly List<int> triangles = [];

        internal void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 outward, Vector3? normal = null)
        {
            // Swapping b and d reverses the winding when the cross product points inward; a given
            // normal changes only the shading, not this test.
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), outward) < 0) (b, d) = (d, b);
            var n = normal ?? outward;
            Add([a, b, c, d], [n, n, n, n]);
        }

        internal void Smooth(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            // Uses the diagonals, since at the top pole a and b coincide and that edge would give
            // a zero cross product. The corner sum points outward only for shapes around the
            // origin.
            if (Vector3.Dot(Vector3.Cross(c - a, d - b), a + b + c + d) < 0) (b, d) = (d, b);
            Add([a, b, c, d], [Vector3.Normalize(a), Vector3.Normalize(b), Vector3.Normalize(c), Vector3.Normalize(d)]);
        }

        void Add(Vector3[] corners, Vector3[] facing)
        {
            // Taken before the corners go in: the second quad gets 4, 5, 6 and 4, 6, 7.
            int first = positions.Count;
            positions.AddRange(corners);
            normals.AddRange(facing);
            uvs.AddRange([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
            for (int i = 0; i < 4; i++) colors.Add(color.Linear().With(0));
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        internal Mesh Done(string name) => new(name)
        {
            Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Colors = [.. colors], Triangles = [[.. triangles]],
        };
    }
}
