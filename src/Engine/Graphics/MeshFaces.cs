using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>The triangles of a submesh with their planes. Without a GPU each of them costs time even when it looks away
/// or lies beside the view, so a view picks those that it may see.</summary>
sealed class MeshFaces
{
    const float Slack = 0.001f;                          // metres; the device rounds too
    const float TurnedAway = 0.15f;                      // what bends has turned away when it looks so far past the eye, by all its bones
    const int MostBones = 3;                             // bones of one triangle
    const int BlockSize = 32;                            // triangles that are looked at together
    const int MostWalls = 4;

    /// <summary>Where a view looks from (w = 0: from afar, in that direction), and its four sides, whose normals look in.</summary>
    internal readonly record struct Sight(Vector4 Eye, Vector4 Left, Vector4 Right, Vector4 Low, Vector4 High);

    // Triangles up to `End` that the same bones hold.
    // A byte of `Bones` is one bone's number, counted from 1; 0: there are more than three.
    readonly record struct Stretch(int End, int Bones);

    static int[] bones = [];                             // of the corners of one that is being read
    static long[] held = [];                             // its triangles by their bones
    static readonly List<Stretch> found = [];

    // Lent by `Spare`, so they may be longer.
    readonly ushort[] corners;                           // and one more: three are copied as four
    readonly float[] planes;                             // whose normals look out: all x, then all y, z and w, each with eight more
    readonly int row;
    readonly Stretch[] stretches = [];
    readonly Bounds[] blocks = [];                       // of so many triangles each; what bends has none
    readonly Bounds around;

    MeshFaces(Mesh mesh, ushort[] corners, int count, int printed)
    {
        this.corners = corners;
        if (mesh.Skinned) stretches = Sort(mesh, corners, count, printed);
        row = count + 8;
        planes = Spare.Take<float>(4 * row);
        var positions = mesh.Raw.Positions;
        for (int i = 0; i < count; i++)
        {
            var plane = PlaneOf(positions, corners.AsSpan(i * 3, 3));
            (planes[i], planes[row + i], planes[2 * row + i], planes[3 * row + i]) = (plane.X, plane.Y, plane.Z, plane.W);
        }
        if (mesh.Skinned) return;

        blocks = Spare.Take<Bounds>((count + BlockSize - 1) / BlockSize);
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        for (int i = 0; i * BlockSize < count; i++)
        {
            var (low, high) = Ends(positions, corners.AsSpan(i * BlockSize * 3, Math.Min(BlockSize, count - i * BlockSize) * 3));
            blocks[i] = Bounds.Between(low, high);
            (least, most) = (Vector3.Min(least, low), Vector3.Max(most, high));
        }
        around = Bounds.Between(least, most);
    }

    // The plane's normal looks out. A triangle without area has none, and is never seen.
    static Vector4 PlaneOf(Vector3[] positions, ReadOnlySpan<ushort> corners)
    {
        var from = positions[corners[0]];
        var normal = Vector3.Normalize(Vector3.Cross(positions[corners[1]] - from, positions[corners[2]] - from));
        return float.IsFinite(normal.X) ? new(normal, Slack - Vector3.Dot(normal, from)) : default;
    }

    static (Vector3 Low, Vector3 High) Ends(Vector3[] positions, ReadOnlySpan<ushort> corners)
    {
        Vector3 low = positions[corners[0]], high = low;
        foreach (var corner in corners) (low, high) = (Vector3.Min(low, positions[corner]), Vector3.Max(high, positions[corner]));
        return (low, high);
    }

    /// <summary>The faces to pick from, in the device's order:
    /// what carries a picture comes first. Null: there is nothing to pick from.</summary>
    internal static MeshFaces? Of(Mesh mesh, int submesh, int count)
    {
        var (positions, _, _, _, uvs, triangles) = mesh.Raw;
        var list = triangles[submesh];
        if (count == 0 || list.Length < count || positions.Length > ushort.MaxValue) return null;

        var corners = Spare.Take<ushort>(count + 1);
        int at = 0;
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i + 2 < list.Length; i += 3)
            {
                if (MeshSection.Folded(list, i) || MeshSection.IsPrinted(uvs, list[i]) != (pass == 0)) continue;
                (corners[at], corners[at + 1], corners[at + 2]) = ((ushort)list[i], (ushort)list[i + 1], (ushort)list[i + 2]);
                at += 3;
            }
        return new(mesh, corners, count / 3, mesh.Sections[submesh].Printed / 3);
    }

    /// <summary>Gives its arrays back: nobody asks any more.</summary>
    internal void Give()
    {
        Spare.Give(corners);
        Spare.Give(planes);
        Spare.Give(blocks);
    }

    // Brings together what the same bones hold; what carries a picture stays in front.
    static Stretch[] Sort(Mesh mesh, ushort[] corners, int count, int printed)
    {
        int vertices = mesh.Raw.Positions.Length;
        var (counts, weights) = (mesh.BoneCounts, mesh.Weights);
        if (bones.Length < vertices) bones = new int[vertices * 2];
        for (int i = 0, next = 0; i < vertices; i++)
        {
            bones[i] = 0;
            for (int last = next + (i < counts.Length ? counts[i] : 0); next < last; next++)
                if (weights[next].Weight > 0.002f) bones[i] = With(bones[i], weights[next].Bone + 1);
        }
        if (held.Length < count) held = new long[count * 2];
        for (int i = 0; i < count; i++)
        {
            int all = Join(Join(bones[corners[i * 3]], bones[corners[i * 3 + 1]]), bones[corners[i * 3 + 2]]);
            held[i] = (i < printed ? 0L : 1L << 60) | (long)(all < 0 ? 0 : all) << 24 | (uint)i;
        }
        held.AsSpan(0, count).Sort();
        var sorted = Spare.Take<ushort>(count * 3);
        found.Clear();
        for (int i = 0; i < count; i++)
        {
            int from = (int)(held[i] & 0xFFFFFF), all = (int)(held[i] >> 24);
            corners.AsSpan(from * 3, 3).CopyTo(sorted.AsSpan(i * 3));
            if (found.Count > 0 && found[^1].Bones == all) found[^1] = new(i + 1, all);
            else found.Add(new(i + 1, all));
        }
        sorted.AsSpan(0, count * 3).CopyTo(corners);
        Spare.Give(sorted);
        return [.. found];
    }

    static int Join(int all, int more)
    {
        if (more < 0) return -1;
        for (; more != 0; more >>= 8) all = With(all, more & 255);
        return all;
    }

    // The set with one more bone, in order; -1: too many.
    static int With(int all, int bone)
    {
        if (all < 0 || bone > 255) return -1;
        int at = 0;
        while ((all >> at & 255) is > 0 and var own && own < bone) at += 8;
        if ((all >> at & 255) == bone) return all;
        return all >> 16 != 0 ? -1 : all & (1 << at) - 1 | bone << at | all >> at << at + 8;
    }

    /// <summary>Writes the corners of what may be seen and tells how many there are.
    /// `rows`: the three of the thing's matrix, or of each bone's.</summary>
    internal int Pick(int from, int to, in Sight sight, ReadOnlySpan<Vector4> rows, Span<ushort> into)
    {
        if (stretches.Length > 0) return PickSkin(from, to, sight.Eye, rows, into);
        if (!See(sight.Eye, rows, out var eye)) return Copy(from, to, into);

        Vector4 left = Turn(sight.Left, rows), right = Turn(sight.Right, rows), low = Turn(sight.Low, rows), high = Turn(sight.High, rows);
        Span<Vector4> walls = stackalloc Vector4[MostWalls * 5];
        walls = walls[..Before(walls, rows)];
        int written = 0;
        for (int next; from < to; from = next)
        {
            ref var block = ref blocks[from / BlockSize];
            next = Math.Min((from / BlockSize + 1) * BlockSize, to);
            bool inView = Reaches(block, left) && Reaches(block, right) && Reaches(block, low) && Reaches(block, high);
            if (inView && !Covered(block, walls)) written += Pick(from, next, eye, into[written..]);
        }
        return written;
    }

    // The walls that stand before the whole thing, as the mesh sees them; tells the number of planes.
    int Before(Span<Vector4> walls, ReadOnlySpan<Vector4> rows)
    {
        int count = 0;
        var all = Stage.Walls;
        for (int i = 0; i < all.Length && count < walls.Length; i += 5)
        {
            var wall = Turn(all[i].AsVector4(), rows);
            if (!Beyond(around, wall)) continue;
            walls[count++] = wall;
            for (int side = 1; side < 5; side++) walls[count++] = Turn(all[i + side].AsVector4(), rows);
        }
        return count;
    }

    static bool Covered(in Bounds block, ReadOnlySpan<Vector4> walls)
    {
        for (int wall = 0; wall < walls.Length; wall += 5)
        {
            int side = 1;
            while (side < 5 && Beyond(block, walls[wall + side])) side++;
            if (side == 5) return true;
        }
        return false;
    }

    int PickSkin(int from, int to, Vector4 eye, ReadOnlySpan<Vector4> rows, Span<ushort> into)
    {
        int written = 0;
        foreach (var (end, bones) in stretches)
        {
            if (end <= from) continue;
            int next = Math.Min(end, to);
            if (bones is 0 or > 255 || !Shrunk(rows[(bones * 3 - 3)..])) written += PickSkin(from, next, bones, eye, rows, into[written..]);
            from = next;
            if (from == to) break;
        }
        return written;
    }

    int PickSkin(int from, int to, int bones, Vector4 eye, ReadOnlySpan<Vector4> rows, Span<ushort> into)
    {
        Span<Vector4> eyes = stackalloc Vector4[MostBones];
        int count = 0;
        for (int left = bones; left != 0 && See(eye, rows[((left & 255) * 3 - 3)..], out eyes[count]); left >>= 8) count++;
        if (bones == 0 || bones >> count * 8 != 0) return Copy(from, to, into);
        return count == 1 ? Pick(from, to, eyes[0], into) : PickBent(from, to, eyes[..count], into);
    }

    // To less than a hundredth in every direction: that is how people hide lids and eyes.
    static bool Shrunk(ReadOnlySpan<Vector4> rows)
    {
        var (x, y, z) = (rows[0].AsVector3(), rows[1].AsVector3(), rows[2].AsVector3());
        return x.LengthSquared() + y.LengthSquared() + z.LengthSquared() < 1e-4f;
    }

    int Copy(int from, int to, Span<ushort> into)
    {
        corners.AsSpan(from * 3, (to - from) * 3).CopyTo(into);
        return (to - from) * 3;
    }

    int Pick(int from, int to, Vector4 eye, Span<ushort> into)
    {
        int written = 0;
        for (int i = from; i < to; i += 8) written = Write(i, to, Sides(i, eye, 0), into, written);
        return written;
    }

    int PickBent(int from, int to, ReadOnlySpan<Vector4> eyes, Span<ushort> into)
    {
        int written = 0;
        for (int i = from; i < to; i += 8)
        {
            uint seen = 0;
            foreach (var eye in eyes) seen |= Sides(i, eye, TurnedAway * (eye.W > 0 ? eye.AsVector3().Length() : 1));
            written = Write(i, to, seen, into, written);
        }
        return written;
    }

    // Which of eight triangles the eye has before them.
    uint Sides(int i, Vector4 eye, float slack)
    {
        var side = Vector256.Create(planes, i) * eye.X
            + Vector256.Create(planes, row + i) * eye.Y
            + Vector256.Create(planes, 2 * row + i) * eye.Z
            + Vector256.Create(planes, 3 * row + i) * eye.W;
        return Vector256.GreaterThan(side, Vector256.Create(-slack)).ExtractMostSignificantBits();
    }

    int Write(int from, int to, uint seen, Span<ushort> into, int written)
    {
        ref var first = ref MemoryMarshal.GetReference(into);
        ref var corner = ref MemoryMarshal.GetArrayDataReference(corners);
        if (to - from < 8) seen &= (1u << (to - from)) - 1;
        for (; seen != 0; seen &= seen - 1, written += 3)
        {
            int triangle = from + BitOperations.TrailingZeroCount(seen);
            ulong three = Unsafe.ReadUnaligned<ulong>(ref Unsafe.As<ushort, byte>(ref Unsafe.Add(ref corner, triangle * 3)));
            Unsafe.WriteUnaligned(ref Unsafe.As<ushort, byte>(ref Unsafe.Add(ref first, written)), three);
        }
        return written;
    }

    // The eye as the mesh sees it. False: the thing is pressed flat.
    static bool See(Vector4 eye, ReadOnlySpan<Vector4> rows, out Vector4 local)
    {
        Vector3 a = rows[0].AsVector3(), b = rows[1].AsVector3(), c = rows[2].AsVector3(), bc = Vector3.Cross(b, c);
        float size = Vector3.Dot(a, bc);
        var p = eye.AsVector3() - eye.W * new Vector3(rows[0].W, rows[1].W, rows[2].W);
        local = new((bc * p.X + Vector3.Cross(c, a) * p.Y + Vector3.Cross(a, b) * p.Z) / size, eye.W);
        return MathF.Abs(size) > 1e-12f;
    }

    // A plane as the mesh sees it.
    static Vector4 Turn(Vector4 plane, ReadOnlySpan<Vector4> rows) =>
        rows[0] * plane.X + rows[1] * plane.Y + rows[2] * plane.Z + new Vector4(0, 0, 0, plane.W);

    // All of it lies where the plane's normal points.
    static bool Beyond(in Bounds block, Vector4 plane)
    {
        var normal = plane.AsVector3();
        return Vector3.Dot(normal, block.Center) + plane.W >= Vector3.Dot(Vector3.Abs(normal), block.Size) / 2;
    }

    static bool Reaches(in Bounds block, Vector4 plane)
    {
        var normal = plane.AsVector3();
        return Vector3.Dot(normal, block.Center) + Vector3.Dot(Vector3.Abs(normal), block.Size) / 2 + plane.W >= 0;
    }
}
