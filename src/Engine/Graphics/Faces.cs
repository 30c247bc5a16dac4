using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// The triangles of a submesh with their planes. Without a GPU each of them costs time even when it looks away, so a view picks those that it may see.
sealed class Faces
{
    const float Slack = 0.001f;                          // metres; the device rounds too
    const int Bends = -1;

    /// Triangles up to `End` that one bone holds stiffly; those that bend are always drawn.
    readonly record struct Stretch(int End, int Bone);

    readonly ushort[] corners;                           // and one more: three are copied as four
    readonly float[] x, y, z, w;                         // planes whose normals look out; and eight more
    readonly Stretch[] stretches;

    Faces(ushort[] corners, int count, Stretch[] stretches)
    {
        (this.corners, this.stretches) = (corners, stretches);
        (x, y, z, w) = (new float[count + 8], new float[count + 8], new float[count + 8], new float[count + 8]);
    }

    /// In the device's order: what carries a picture comes first. Null: there is nothing to pick from.
    internal static Faces? Of(Mesh mesh, int submesh, int count)
    {
        var (positions, _, _, _, uvs, triangles) = mesh.Raw;
        var list = triangles[submesh];
        if (count == 0 || list.Length < count || positions.Length > ushort.MaxValue) return null;

        var corners = new ushort[count + 1];
        int at = 0;
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i + 2 < list.Length; i += 3)
            {
                if (MeshSection.Folded(list, i) || MeshSection.IsPrinted(uvs, list[i]) != (pass == 0)) continue;
                (corners[at], corners[at + 1], corners[at + 2]) = ((ushort)list[i], (ushort)list[i + 1], (ushort)list[i + 2]);
                at += 3;
            }
        var faces = new Faces(corners, count / 3, mesh.Skinned ? Stiff(mesh, corners, count / 3) : [new(count / 3, 0)]);
        for (int i = 0; i < count / 3; i++)
        {
            var from = positions[corners[i * 3]];
            var normal = Vector3.Normalize(Vector3.Cross(positions[corners[i * 3 + 1]] - from, positions[corners[i * 3 + 2]] - from));
            if (!float.IsFinite(normal.X)) continue;     // without an area nobody sees it
            (faces.x[i], faces.y[i], faces.z[i], faces.w[i]) = (normal.X, normal.Y, normal.Z, Slack - Vector3.Dot(normal, from));
        }
        return faces;
    }

    static Stretch[] Stiff(Mesh mesh, ushort[] corners, int count)
    {
        var bones = new int[mesh.Raw.Positions.Length];
        for (int i = 0, next = 0; i < bones.Length; i++)
        {
            int own = i < mesh.BoneCounts.Length ? mesh.BoneCounts[i] : 0;
            bones[i] = Bends;
            for (int j = 0; j < own; j++, next++) if (mesh.Weights[next].Weight > 0.998f) bones[i] = mesh.Weights[next].Bone;
        }
        List<Stretch> all = [];
        for (int i = 0; i < count; i++)
        {
            int bone = bones[corners[i * 3]];
            if (bones[corners[i * 3 + 1]] != bone || bones[corners[i * 3 + 2]] != bone) bone = Bends;
            if (all.Count > 0 && all[^1].Bone == bone) all[^1] = new(i + 1, bone);
            else all.Add(new(i + 1, bone));
        }
        return [.. all];
    }

    /// Writes the corners of what may be seen from an eye (w = 0: from afar, in that direction) and tells how many there are. `rows`: the bones of a skin, or the one matrix.
    internal int Pick(int from, int to, Vector4 eye, ReadOnlySpan<Vector4> rows, Span<ushort> into)
    {
        int written = 0;
        foreach (var (end, bone) in stretches)
        {
            if (end <= from) continue;
            int last = Math.Min(end, to);
            if (bone == Bends || !See(eye, rows[(bone * 3)..], out var local))
            {
                corners.AsSpan(from * 3, (last - from) * 3).CopyTo(into[written..]);
                written += (last - from) * 3;
            }
            else written += Pick(from, last, local, into[written..]);
            from = last;
            if (from == to) break;
        }
        return written;
    }

    int Pick(int from, int to, Vector4 eye, Span<ushort> into)
    {
        ref var first = ref MemoryMarshal.GetReference(into);
        ref var corner = ref MemoryMarshal.GetArrayDataReference(corners);
        nint written = 0;
        for (int i = from; i < to; i += 8)
        {
            var side = Vector256.Create(x, i) * eye.X + Vector256.Create(y, i) * eye.Y + Vector256.Create(z, i) * eye.Z + Vector256.Create(w, i) * eye.W;
            uint seen = Vector256.GreaterThan(side, Vector256<float>.Zero).ExtractMostSignificantBits();
            if (to - i < 8) seen &= (1u << (to - i)) - 1;
            for (; seen != 0; seen &= seen - 1, written += 3)
            {
                ulong three = Unsafe.ReadUnaligned<ulong>(ref Unsafe.As<ushort, byte>(ref Unsafe.Add(ref corner, (i + BitOperations.TrailingZeroCount(seen)) * 3)));
                Unsafe.WriteUnaligned(ref Unsafe.As<ushort, byte>(ref Unsafe.Add(ref first, written)), three);
            }
        }
        return (int)written;
    }

    /// The eye as the mesh sees it. False: the thing is pressed flat.
    static bool See(Vector4 eye, ReadOnlySpan<Vector4> rows, out Vector4 local)
    {
        Vector3 a = rows[0].AsVector3(), b = rows[1].AsVector3(), c = rows[2].AsVector3(), bc = Vector3.Cross(b, c);
        float size = Vector3.Dot(a, bc);
        var p = eye.AsVector3() - eye.W * new Vector3(rows[0].W, rows[1].W, rows[2].W);
        local = new((bc * p.X + Vector3.Cross(c, a) * p.Y + Vector3.Cross(a, b) * p.Z) / size, eye.W);
        return MathF.Abs(size) > 1e-12f;
    }
}
