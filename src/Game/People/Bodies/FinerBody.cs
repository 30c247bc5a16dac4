namespace Pennyway;

/// Twice as many corners for somebody who fills the picture: each triangle becomes four, and the new corners bulge out to where the roundness between the old ones lies.
/// Legs stay as they are: a counter hides them.
static class FinerBody
{
    const float Bulge = 0.5f;                                             // of the way to the tangent planes: exact on a ball
    const float Together = 20000;                                         // corners nearer than half a tenth of a millimetre are one place
    const float Waist = 0.5f, Cheek = 1.12f;                                   // metres

    static readonly Dictionary<(int, int, int), int> places = [];
    static readonly Dictionary<(int, int), int> middles = [];
    static readonly HashSet<(int, int)> kept = [];                        // edges that stay straight: to parts that stay as they are, and where cloth ends under other cloth
    static readonly List<Vector3> outwards = [];
    static readonly List<int> placeOf = [], firstWeight = [], finer = [];
    static readonly List<(int Bone, float Weight)> shared = [];

    public static void Round(List<Vector3> positions, List<Vector3> normals, List<Color> colors, List<byte> counts, List<(int Bone, float Weight)> weights, List<List<int>> corners)
    {
        if (normals.Count != positions.Count || colors.Count != positions.Count) return;
        FindPlaces(positions, counts);
        foreach (var list in corners) Look(list, positions);
        for (var i = 0; i < outwards.Count; i++) if (outwards[i].LengthSquared() > 1e-16f) outwards[i] = Vector3.Normalize(outwards[i]);
        foreach (var list in corners)
        {
            for (var i = 0; i + 2 < list.Count; i += 3)
            {
                var (a, b, c) = (list[i], list[i + 1], list[i + 2]);
                if (Low(positions, a, b, c))
                {
                    finer.AddRange([a, b, c]);
                    continue;
                }
                var (ab, bc, ca) = (Between(a, b), Between(b, c), Between(c, a));
                finer.AddRange([a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca]);
            }
            list.Clear();
            list.AddRange(finer);
            finer.Clear();
        }
        Forget();

        int Between(int a, int b)
        {
            if (middles.TryGetValue((Math.Min(a, b), Math.Max(a, b)), out var known)) return known;
            var straight = (positions[a] + positions[b]) / 2;
            var at = straight;
            if (!kept.Contains(Edge(a, b)))
            {
                Vector3 one = outwards[placeOf[a]], other = outwards[placeOf[b]];
                at -= Bulge / 2 * (Vector3.Dot(straight - positions[a], one) * one + Vector3.Dot(straight - positions[b], other) * other);
            }
            positions.Add(at);
            normals.Add(Vector3.Normalize(normals[a] + normals[b]));
            colors.Add(Color.Lerp(colors[a], colors[b], 0.5f));
            Share(a);
            Share(b);
            counts.Add((byte)shared.Count);
            weights.AddRange(shared);
            shared.Clear();
            return middles[(Math.Min(a, b), Math.Max(a, b))] = positions.Count - 1;
        }

        // half of what holds one end
        void Share(int end)
        {
            for (var i = firstWeight[end]; i < firstWeight[end] + counts[end]; i++)
            {
                var (bone, weight) = weights[i];
                var there = shared.FindIndex(one => one.Bone == bone);
                if (there < 0) shared.Add((bone, weight / 2));
                else shared[there] = (bone, shared[there].Weight + weight / 2);
            }
        }
    }

    /// Corners that meet are one place, whatever their colours.
    static void FindPlaces(List<Vector3> positions, List<byte> counts)
    {
        for (int i = 0, weight = 0; i < positions.Count; weight += counts[i++])
        {
            var p = positions[i] * Together;
            var key = ((int)MathF.Round(p.X), (int)MathF.Round(p.Y), (int)MathF.Round(p.Z));
            if (!places.TryGetValue(key, out var place))
            {
                places[key] = place = outwards.Count;
                outwards.Add(default);
            }
            placeOf.Add(place);
            firstWeight.Add(weight);
        }
    }

    /// For the next day: a single close look needs more room than all others together.
    public static void Tidy()
    {
        places.TrimExcess();
        middles.TrimExcess();
        kept.TrimExcess();
        outwards.TrimExcess();
        placeOf.TrimExcess();
        firstWeight.TrimExcess();
        finer.TrimExcess();
    }

    static void Forget()
    {
        places.Clear();
        middles.Clear();
        kept.Clear();
        outwards.Clear();
        placeOf.Clear();
        firstWeight.Clear();
    }

    /// Where each place looks, and which edges border on something that stays.
    static void Look(List<int> list, List<Vector3> positions)
    {
        for (var i = 0; i + 2 < list.Count; i += 3)
        {
            var (a, b, c) = (list[i], list[i + 1], list[i + 2]);
            if (Low(positions, a, b, c)) continue;
            foreach (var (one, other) in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)])
                if (MathF.Max(positions[one].Y, positions[other].Y) < Cheek && !kept.Add(Edge(one, other))) kept.Remove(Edge(one, other));      // it has a face on both sides
            var outward = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c]) outwards[placeOf[corner]] += outward;
        }
    }

    static bool Low(List<Vector3> positions, int a, int b, int c) => MathF.Max(positions[a].Y, MathF.Max(positions[b].Y, positions[c].Y)) < Waist;

    static (int, int) Edge(int a, int b) => (Math.Min(placeOf[a], placeOf[b]), Math.Max(placeOf[a], placeOf[b]));
}
