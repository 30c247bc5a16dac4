namespace Engine;

/// Joins many placed pieces into one mesh.
static class MeshCombiner
{
    [ThreadStatic] static int[]? renumbered;

    internal static void Combine(Mesh into, IReadOnlyList<IReadOnlyList<MeshPiece>> groups)
    {
        Join(into, groups, far: false);
        float tallest = 0;
        foreach (var group in groups)
            foreach (var piece in group)
                if (piece.Mesh.Far.Alive) tallest = MathF.Max(tallest, piece.Mesh.TwinHeight * MathF.Cbrt(MathF.Abs(piece.Matrix.GetDeterminant())));
        if (tallest == 0)
        {
            into.Far = null;
            return;
        }
        into.TwinHeight = tallest;
        Join(into.Far = into.Far.IfAlive ?? new Mesh(into.Name + " far"), groups, far: true);
    }

    static void Join(Mesh into, IReadOnlyList<IReadOnlyList<MeshPiece>> groups, bool far)
    {
        int vertices = 0;
        bool normals = false, tangents = false, colors = false, uvs = false;
        foreach (var group in groups)
            foreach (var piece in group)
            {
                var source = Source(piece, far).Raw;
                int count = source.Positions.Length;
                vertices += count;
                normals |= source.Normals.Length == count;
                tangents |= source.Tangents.Length == count;
                colors |= source.Colors.Length == count;
                uvs |= source.Uvs.Length == count;
            }
        var before = into.Raw;
        var target = new Target(vertices, Fits(before.Positions, vertices) ? before : default, normals, tangents, colors, uvs);
        var triangles = new int[groups.Count][];
        for (int i = 0; i < groups.Count; i++)
        {
            int corners = 0;
            foreach (var piece in groups[i]) corners += Source(piece, far).Raw.Triangles[piece.Submesh].Length;
            triangles[i] = i < before.Triangles.Length && Fits(before.Triangles[i], corners) ? before.Triangles[i] : new int[corners];
            int at = 0;
            foreach (var piece in groups[i]) at += target.Add(Source(piece, far), piece, triangles[i].AsSpan(at));
            triangles[i].AsSpan(at).Clear();
        }
        target.Finish(into, triangles);
    }

    static Mesh Source(MeshPiece piece, bool far) => far && piece.Mesh.Far.Alive ? piece.Mesh.Far : piece.Mesh;

    /// A mesh that is joined again and again, like a shelf that empties, keeps its arrays. What they are too long by
    /// is filled with triangles without area.
    static bool Fits<T>(T[]? old, int count) => old != null && count > 0 && old.Length >= count && old.Length <= count * 2;

    struct Target(int vertices, (Vector3[] Positions, Vector3[] Normals, Vector4[] Tangents, Color[] Colors, Vector2[] Uvs, int[][] Triangles) before, bool normals, bool tangents, bool colors, bool uvs)
    {
        readonly bool again = before.Positions != null;
        readonly Vector3[] positions = before.Positions ?? new Vector3[vertices];
        readonly Vector3[] normal = Take(before.Normals, before.Positions?.Length ?? vertices, normals);
        readonly Vector4[] tangent = Take(before.Tangents, before.Positions?.Length ?? vertices, tangents);
        readonly Color[] color = Take(before.Colors, before.Positions?.Length ?? vertices, colors);
        readonly Vector2[] uv = Take(before.Uvs, before.Positions?.Length ?? vertices, uvs);
        int count;

        static T[] Take<T>(T[]? old, int count, bool wanted) => !wanted ? [] : old?.Length == count ? old : new T[count];

        /// Copies the vertices the piece uses, each once, in order of first use.
        internal int Add(Mesh mesh, MeshPiece piece, Span<int> corners)
        {
            var from = mesh.Raw;
            var source = from.Triangles[piece.Submesh];
            var m = piece.Matrix;
            bool mirrored = m.GetDeterminant() < 0;
            var turn = Matrix4x4.Invert(m, out var inverse) ? Matrix4x4.Transpose(inverse) : m;
            int size = from.Positions.Length;
            if (renumbered == null || renumbered.Length < size) renumbered = new int[Math.Max(size, 1024)];
            var numbers = renumbered.AsSpan(0, size);
            numbers.Clear();

            for (int i = 0; i < source.Length; i++)
            {
                int old = source[i];
                if (numbers[old] == 0)
                {
                    positions[count] = Vector3.Transform(from.Positions[old], m);
                    if (normal.Length > 0) normal[count] = from.Normals.Length == size ? Unit(Vector3.TransformNormal(from.Normals[old], turn)) : Vector3.UnitY;
                    if (tangent.Length > 0) tangent[count] = Tangent(from.Tangents, old, size, m, mirrored);
                    if (color.Length > 0) color[count] = from.Colors.Length == size ? from.Colors[old] : new(1, 1, 1, 0);
                    if (uv.Length > 0) uv[count] = from.Uvs.Length == size ? from.Uvs[old] : default;
                    numbers[old] = ++count;
                }
                corners[i] = numbers[old] - 1;
            }
            if (mirrored) for (int i = 0; i + 2 < source.Length; i += 3) (corners[i + 1], corners[i + 2]) = (corners[i + 2], corners[i + 1]);
            return source.Length;
        }

        internal readonly void Finish(Mesh into, int[][] triangles)
        {
            if (again) positions.AsSpan(count).Fill(positions[0]);
            into.Triangles = [];
            into.Positions = Cut(positions);
            into.Normals = Cut(normal);
            into.Tangents = Cut(tangent);
            into.Colors = Cut(color);
            into.Uvs = Cut(uv);
            into.Triangles = triangles;
        }

        readonly T[] Cut<T>(T[] all) => again || all.Length <= count ? all : all[..count];

        static Vector4 Tangent(Vector4[] all, int old, int size, in Matrix4x4 m, bool mirrored)
        {
            if (all.Length != size) return new(1, 0, 0, 1);
            var t = all[old];
            return new(Unit(Vector3.TransformNormal(new(t.X, t.Y, t.Z), m)), mirrored ? -t.W : t.W);
        }

        static Vector3 Unit(Vector3 v)
        {
            float length = v.Length();
            return length > 1e-12f ? v / length : default;
        }
    }
}
