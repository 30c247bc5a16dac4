using System.Runtime.CompilerServices;

namespace Pennyway.Content.People;

/// <summary>Takes corners out of a modelled surface where nobody sees them go: on flat places, and where light and paint run evenly.
/// Seams, hems and whatever bends at a joint keep all of theirs.</summary>
sealed class Whittler(int count)
{
    // What a change of light or of paint weighs against one of form, in metres.
    const float LightWeight = 0.012f;
    const float PaintWeight = 0.03f;

    public readonly Vector3[] Points = new Vector3[count], Normals = new Vector3[count];
    public readonly float[] Shades = new float[count];
    public readonly Hold[] Holds = new Hold[count];

    readonly float[] wear = new float[count];
    readonly bool[] locked = new bool[count], judged = new bool[count];
    readonly int[] mergesInto = new int[count];                           // where a corner is missed least, and by how much
    readonly float[] least = new float[count];
    readonly List<int>[] around = new List<int>[count];
    readonly List<int> near = [], other = [];
    int[] corners = [];
    int left;

    // The corners that are left when the surface may move by `slack` metres, or as soon as no more than `most` triangles are.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public int[] Cut(int[] from, float slack, int most = 0)
    {
        corners = from;
        left = corners.Length / 3;
        for (int i = 0; i < around.Length; i++) around[i] = new(8);
        for (int i = 0; i < corners.Length; i++) around[corners[i]].Add(i / 3);
        Lock();
        // what is missed least goes first
        for (float limit = slack * 0.25f; limit <= slack * 1.01f && left > most; limit *= 2)
            for (int i = 0; i < around.Length && left > most; i++)
            {
                if (locked[i] || around[i].Count < 3) continue;
                if (!judged[i]) Judge(i, slack);
                if (mergesInto[i] >= 0 && wear[i] + least[i] < limit) Take(i, mergesInto[i]);
            }
        return [.. corners.Where((_, i) => corners[i / 3 * 3] >= 0)];
    }

    // An edge with a face on one side only is a rim or a seam.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Lock()
    {
        for (int i = 0; i < corners.Length; i++)
        {
            int a = corners[i], b = corners[i % 3 == 2 ? i - 2 : i + 1], same = 0, back = 0;
            foreach (int face in around[a])
                for (int j = 0; j < 3; j++)
                {
                    int p = corners[face * 3 + j], q = corners[face * 3 + (j + 1) % 3];
                    if (p == a && q == b) same++;
                    else if (p == b && q == a) back++;
                }
            if (same != 1 || back != 1) locked[a] = locked[b] = true;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Judge(int corner, float slack)
    {
        judged[corner] = true;
        mergesInto[corner] = -1;
        Neighbours(corner, near);
        foreach (int next in near) if (Holds[next] != Holds[corner]) return;
        least[corner] = slack - wear[corner];
        foreach (int next in near)
        {
            float miss = Miss(corner, next, least[corner]);
            if (miss < least[corner]) (mergesInto[corner], least[corner]) = (next, miss);
            if (least[corner] < slack * 0.25f) return;                    // near enough to nothing
        }
    }

    // Draws a corner into its neighbour.
    void Take(int corner, int best)
    {
        Neighbours(corner, near);
        foreach (int next in near) judged[next] = false;
        foreach (int face in around[corner])
        {
            if (Has(face, best))
            {
                for (int i = 0; i < 3; i++) if (corners[face * 3 + i] != corner) around[corners[face * 3 + i]].Remove(face);
                corners[face * 3] = -1;
                left--;
                continue;
            }
            for (int i = 0; i < 3; i++) if (corners[face * 3 + i] == corner) corners[face * 3 + i] = best;
            around[best].Add(face);
        }
        around[corner].Clear();
        wear[best] = Max(wear[best], wear[corner] + least[corner]);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float Miss(int corner, int into, float limit)
    {
        Neighbours(into, other);
        int shared = 0;
        foreach (int next in near) if (other.Contains(next)) shared++;
        if (shared != 2) return 9;

        var (at, up) = (Points[corner], Normals[corner]);
        float inside = -9, miss = 9;
        foreach (int face in around[corner])
        {
            if (Has(face, into)) continue;
            int first = face * 3, turn = 0;
            while (corners[first + turn] != corner) turn++;
            int b = corners[first + (turn + 1) % 3], c = corners[first + (turn + 2) % 3];
            Vector3 p = Points[into], q = Points[b], r = Points[c], was = Vector3.Cross(q - at, r - at), now = Vector3.Cross(q - p, r - p);
            float width = now.Length();
            if (width < 1e-6f || Vector3.Dot(was, now) < 0.8f * was.Length() * width) return 9;

            // where the corner's line of sight meets the new face
            float slope = Vector3.Dot(now, up);
            if (slope < 0.3f * width) return 9;
            var hit = at + up * (Vector3.Dot(p - at, now) / slope);
            float x = Vector3.Dot(Vector3.Cross(r - q, hit - q), now) / (width * width);
            float y = Vector3.Dot(Vector3.Cross(p - r, hit - r), now) / (width * width), z = 1 - x - y;
            float within = Min(x, Min(y, z));
            if (within <= inside) continue;
            inside = within;
            float turned = (Normals[into] * x + Normals[b] * y + Normals[c] * z - up).Length();
            float faded = Abs(Shades[into] * x + Shades[b] * y + Shades[c] * z - Shades[corner]);
            miss = Vector3.Distance(hit, at) + LightWeight * turned + PaintWeight * faded;
            if (inside >= 0 && miss >= limit) return 9;
        }
        return inside < -0.01f ? 9 : miss;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Neighbours(int corner, List<int> into)
    {
        into.Clear();
        foreach (int face in around[corner])
            for (int i = 0; i < 3; i++)
                if (corners[face * 3 + i] is var next && next != corner && !into.Contains(next)) into.Add(next);
    }

    bool Has(int face, int corner) => corners[face * 3] == corner || corners[face * 3 + 1] == corner || corners[face * 3 + 2] == corner;
}
