/*
 * Joins placed pieces into one mesh, where each group becomes the submesh of the same index, and
 * joins them again from their coarse twins when a piece has one. Join measures first, then
 * Target.Add copies and renumbers piece after piece, and Target.Finish moves the result into the
 * mesh. The work arrays belong to the thread and are reused, so one Target must be finished before
 * the next begins there. A mesh that is Passing trades its arrays with Spare, and they may be
 * longer than their content.
 */
namespace Engine;

/// <summary>Part of a mesh, and where it is put.</summary>
public readonly record struct MeshPiece(Mesh Mesh, int Submesh, Matrix4x4 Matrix);

/// <summary>Joins many placed pieces into one mesh.</summary>
static class MeshCombiner
{
    [ThreadStatic] static int[]? renumbered;

    internal static void Combine(Mesh into, List<List<MeshPiece>> groups)
    {
        float tallest = Tallest(groups);
        // The near mesh is left to Owe only when a far one is joined below, so at least one of the
        // two is joined in this call.
        if (tallest > 0 && into is { Late: true, OnDevice: null }) into.Owe(groups);
        else Join(into, groups, far: false);
        if (tallest == 0)
        {
            // A far mesh left by an earlier call would no longer match the pieces.
            into.FarMesh = null;
            return;
        }
        into.TwinHeight = tallest;
        Join(into.FarMesh = into.FarMesh.IfAlive ?? new Mesh(into.Name + " far") { Passing = into.Passing }, groups, far: true);
    }

    // The height of the tallest piece that has a coarse twin; 0: none has.
    static float Tallest(List<List<MeshPiece>> groups)
    {
        float tallest = 0;
        foreach (var group in groups)
            foreach (var (mesh, _, matrix) in group)
            {
                if (!mesh.FarMesh.Alive) continue;
                // The cube root of the volume factor gives one mean scale for an uneven matrix: 1,
                // 1 and 8 give 2. Mirrored pieces have a negative determinant, hence Abs.
                float scale = MathF.Cbrt(MathF.Abs(matrix.GetDeterminant()));
                tallest = MathF.Max(tallest, mesh.TwinHeight * scale);
            }
        return tallest;
    }

    internal static void Join(Mesh into, List<List<MeshPiece>> groups, bool far)
    {
        int vertices = 0;
        bool normals = false, tangents = false, colors = false, uvs = false;
        foreach (var group in groups)
            for (int i = 0; i < group.Count; i++)
            {
                var source = Source(group[i], far).Raw;
                int count = source.Positions.Length;
                // This is an upper bound: it counts all vertices of the source, though the piece
                // may use few of them.
                vertices += count;
                // One source with a full list is enough for the joined mesh to get that list; Add
                // fills in defaults for the others.
                normals |= source.Normals.Length == count;
                tangents |= source.Tangents.Length == count;
                colors |= source.Colors.Length == count;
                uvs |= source.Uvs.Length == count;
            }
        var before = into.Raw;
        var target = new Target(vertices, normals, tangents, colors, uvs);
        var triangles = new int[groups.Count][];
        for (int i = 0; i < groups.Count; i++)
        {
            var group = groups[i];
            int corners = 0, at = 0;
            for (int j = 0; j < group.Count; j++) corners += Source(group[j], far).Raw.Triangles[group[j].Submesh].Length;
            // This may be the old array, overwritten in place while sources are still read, so
            // `into` must not be one of its own pieces.
            triangles[i] = Kept(into, i < before.Triangles.Length ? before.Triangles[i] : [], corners);
            for (int j = 0; j < group.Count; j++) at += target.Add(Source(group[j], far), group[j], triangles[i].AsSpan(at));
            triangles[i].AsSpan(at).Clear();
        }
        // With 2 groups where there were 5 submeshes, arrays 2 to 4 have no further use here.
        if (into.Passing) for (int i = groups.Count; i < before.Triangles.Length; i++) Spare.Give(before.Triangles[i]);
        target.Finish(into, triangles);
    }

    /// <summary>
    /// A piece without a twin stands in with its full mesh, or it would be missing from afar.
    /// Submesh numbers are used unchanged, so a twin must number its submeshes alike.
    /// </summary>
    static Mesh Source(MeshPiece piece, bool far) => far && piece.Mesh.FarMesh.Alive ? piece.Mesh.FarMesh : piece.Mesh;

    // What an array is too long by is filled with triangles without corners.
    static T[] Kept<T>(Mesh into, T[] old, int count)
    {
        // Old content is neither copied nor cleared, so the caller must write every place.
        if (!into.Passing) return old.Length == count ? old : new T[count];
        if (Spare.Serves(old.Length, count)) return old;
        Spare.Give(old);
        return Spare.Take<T>(count);
    }

    // Vertices are gathered on a bench that serves all meshes: how many there will be shows only at the end.
    struct Target(int most, bool normals, bool tangents, bool colors, bool uvs)
    {
        /// <summary>
        /// An empty array marks a list as not wanted. Positions and normals have the same element
        /// type, so they need separate places on the bench.
        /// </summary>
        readonly Vector3[] positions = Bench<Vector3>.TakeArray(0, most, wanted: true), normal = Bench<Vector3>.TakeArray(1, most, normals);
        readonly Vector4[] tangent = Bench<Vector4>.TakeArray(0, most, tangents);
        readonly Color[] color = Bench<Color>.TakeArray(0, most, colors);
        readonly Vector2[] uv = Bench<Vector2>.TakeArray(0, most, uvs);
        int count;

        /// <summary>Copies the vertices the piece uses, each once, in order of first use.</summary>
        internal int Add(Mesh mesh, MeshPiece piece, Span<int> corners)
        {
            var from = mesh.Raw;
            var source = from.Triangles[piece.Submesh];
            var m = piece.Matrix;
            bool mirrored = m.GetDeterminant() < 0;
            // Normals need the inverse transpose to stay upright on unevenly scaled surfaces. A
            // flattening matrix has no inverse and is used itself.
            var turn = Matrix4x4.Invert(m, out var inverse) ? Matrix4x4.Transpose(inverse) : m;
            int size = from.Positions.Length;
            if (renumbered == null || renumbered.Length < size) renumbered = new int[Math.Max(size, 1024)];
            var numbers = renumbered.AsSpan(0, size);
            // The same mesh may be placed twice, and each placement needs vertices of its own.
            numbers.Clear();

            for (int i = 0; i < source.Length; i++)
            {
                int old = source[i];
                // Numbers are stored plus one, so 0 means not copied yet. With count at 10,
                // corners 5, 7, 5 become 10, 11, 10.
                if (numbers[old] == 0)
                {
                    positions[count] = Vector3.Transform(from.Positions[old], m);
                    if (normal.Length > 0) normal[count] = Normal(from.Normals, old, size, turn);
                    if (tangent.Length > 0) tangent[count] = Tangent(from.Tangents, old, size, m, mirrored);
                    if (color.Length > 0) color[count] = from.Colors.Length == size ? from.Colors[old] : new(1, 1, 1, 0);
                    if (uv.Length > 0) uv[count] = from.Uvs.Length == size ? from.Uvs[old] : default;
                    numbers[old] = ++count;
                }
                corners[i] = numbers[old] - 1;
            }
            if (mirrored) TurnOver(corners[..source.Length]);
            return source.Length;
        }

        // Swaps corners of mirrored triangles, which would show their backs otherwise.
        static void TurnOver(Span<int> corners)
        {
            for (int i = 0; i + 2 < corners.Length; i += 3) (corners[i + 1], corners[i + 2]) = (corners[i + 2], corners[i + 1]);
        }

        internal readonly void Finish(Mesh into, int[][] triangles)
        {
            var before = into.Raw;
            // Triangles come off first and return last, so they never point into lists that are
            // half replaced.
            into.Triangles = [];
            var places = Kept(into, before.Positions, count);
            positions.AsSpan(0, count).CopyTo(places);
            // Surplus places repeat a real vertex, so stale positions can't widen a box measured
            // over the whole list.
            places.AsSpan(count).Fill(count > 0 ? positions[0] : default);
            into.Positions = places;
            into.Normals = Cut(into, normal, before.Normals, places.Length);
            into.Tangents = Cut(into, tangent, before.Tangents, places.Length);
            into.Colors = Cut(into, color, before.Colors, places.Length);
            into.Uvs = Cut(into, uv, before.Uvs, places.Length);
            into.Triangles = triangles;
        }

        // All lists of a mesh are equally long.
        readonly T[] Cut<T>(Mesh into, T[] bench, T[] old, int length)
        {
            if (bench.Length == 0) length = 0;
            var kept = old;
            if (old.Length != length)
            {
                if (into.Passing) Spare.Give(old);
                kept = into.Passing ? Spare.TakeLike<T>(length) : new T[length];
            }
            // Places past `count` are not written; Add hands out only numbers below it.
            bench.AsSpan(0, Math.Min(count, bench.Length)).CopyTo(kept);
            return kept;
        }

        static Vector3 Normal(Vector3[] all, int old, int size, in Matrix4x4 turn) =>
            all.Length == size ? Unit(Vector3.TransformNormal(all[old], turn)) : Vector3.UnitY;

        static Vector4 Tangent(Vector4[] all, int old, int size, in Matrix4x4 m, bool mirrored)
        {
            if (all.Length != size) return new(1, 0, 0, 1);
            var t = all[old];
            // Tangents lie in the surface and so follow the matrix itself. Mirroring reverses the
            // handedness kept in W.
            return new(Unit(Vector3.TransformNormal(new(t.X, t.Y, t.Z), m)), mirrored ? -t.W : t.W);
        }

        static Vector3 Unit(Vector3 v)
        {
            float length = v.Length();
            // A direction pressed to nothing becomes zero, since dividing would give NaN.
            return length > 1e-12f ? v / length : default;
        }
    }
    static class Bench<T>
    {
        [ThreadStatic] static T[]?[]? kept;

        internal static T[] TakeArray(int place, int count, bool wanted)
        {
            if (!wanted) return [];
            kept ??= new T[2][];
            // A quarter is added so that slowly growing meshes don't allocate each time: 2000
            // gives 2500. Old content is dropped, as each Target starts from zero.
            if (kept[place] is not { } bench || bench.Length < count) kept[place] = bench = new T[Math.Max(count + count / 4, 1024)];
            return bench;
        }
    }
}
