using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How bones hold the corners of a mesh. Few corners are held by several bones, and those share few ways:
/// a view works out a matrix for each of these ways, not for every corner anew.</summary>
sealed class MeshHolds
{
    // The holds already found in the mesh that is being read
    static readonly Dictionary<ulong, ushort> known = [];
    static readonly List<(int Bone, float Share)> sharesRead = [];
    static readonly List<int> endsRead = [];

    readonly (int Bone, float Share)[] shares;
    readonly int[] shareEnds;                            // of each way in `shares`

    /// <summary>For each corner a matrix's number: a bone's or, counted on after the bones, a mixture's.</summary>
    internal ushort[] Of { get; private set; }

    internal MeshHolds(Mesh mesh)
    {
        int corners = mesh.Raw.Positions.Length;
        var (counts, weights) = (mesh.BoneCounts, mesh.Weights);
        Of = Spare.Take<ushort>(corners);
        Array.Clear(Of);
        known.Clear();
        sharesRead.Clear();
        endsRead.Clear();
        for (int i = 0, next = 0; i < corners && i < counts.Length; next += counts[i++])
        {
            if (counts[i] == 0) continue;
            var all = weights.AsSpan(next, counts[i]);
            if (all.Length == 1)
            {
                Of[i] = (ushort)all[0].Bone;
                continue;
            }
            ref var at = ref CollectionsMarshal.GetValueRefOrAddDefault(known, Way(all), out bool there);
            if (!there)
            {
                at = (ushort)(mesh.BindPoses.Length + endsRead.Count);
                float sum = 0;
                foreach (var (_, weight) in all) sum += weight;
                foreach (var (bone, weight) in all) sharesRead.Add((bone, weight / sum));
                endsRead.Add(sharesRead.Count);
            }
            Of[i] = at;
        }
        (shares, shareEnds) = ([.. sharesRead], [.. endsRead]);
    }

    // A number for the bones, each with its share in 255 steps.
    static ulong Way(ReadOnlySpan<(int Bone, float Weight)> all)
    {
        ulong way = 0;
        foreach (var (bone, weight) in all)
        {
            uint share = (uint)(weight * 255 + 0.5f);
            if (share > 0) way = way * 0x9E3779B97F4A7C15 + ((uint)bone << 8 | share);
        }
        return way;
    }

    internal int Count => shareEnds.Length;

    /// <summary>Gives the list of corners back: nobody asks for single ones any more.</summary>
    internal void GiveCorners()
    {
        Spare.Give(Of);
        Of = [];
    }

    /// <summary>Mixes the matrices of bones that hold a corner together.
    /// Three rows each: the bones' own come first, these behind.</summary>
    internal void Blend(Span<Vector4> rows, int bones)
    {
        int next = 0, into = bones * 3;
        foreach (int end in shareEnds)
        {
            Vector4 x = default, y = default, z = default;
            for (; next < end; next++)
            {
                var (bone, share) = shares[next];
                x += rows[bone * 3] * share;
                y += rows[bone * 3 + 1] * share;
                z += rows[bone * 3 + 2] * share;
            }
            (rows[into], rows[into + 1], rows[into + 2]) = (x, y, z);
            into += 3;
        }
    }
}
