namespace Pennyway;

/// For what is larger than a prop: rooms, fronts, streets, and the soft light and shade painted on them.
partial class Geo
{
    /// What all soft shadows are painted in. Never grey.
    public static readonly Color SoftShade = Engine.Color.Hex("#8A7A9E");

    /// One flat polygon with its own colour at every corner.
    public void Shaded(Vector3 outward, Span<Vector3> points, ReadOnlySpan<Color> paints, Surface? surface = null)
    {
        var start = points[0];
        int first = vertices.Count;
        Poly(points, surface ?? Own, outward);
        if (vertices.Count == first) return;

        bool turned = points[0] != start;
        for (int i = 0; i < paints.Length; i++) colors[first + i] = paints[turned ? paints.Length - 1 - i : i].Linear();
    }

    /// Darkens what lies behind, from the line a–b towards `to`.
    public void Dim(Vector3 a, Vector3 b, Vector3 to, Vector3 facing, float strength)
    {
        Color white = Engine.Color.White, dark = Engine.Color.Lerp(white, SoftShade, strength), middle = Engine.Color.Lerp(white, dark, 0.35f);
        Shaded(facing, [a, b, b + to * 0.4f, a + to * 0.4f], [dark, dark, middle, middle]);
        Shaded(facing, [a + to * 0.4f, b + to * 0.4f, b + to, a + to], [middle, middle, white, white]);
    }

    /// A patch of light or shade that fades out on all four sides. `x` and `z`: where it begins, is full, is full still, and ends; `at` lays them out.
    public void Patch(Vector3 facing, ReadOnlySpan<float> x, ReadOnlySpan<float> z, Color full, Color none, Func<float, float, Vector3> at)
    {
        for (int i = 0; i < 3; i++) for (int j = 0; j < 3; j++)
        {
            bool turned = i == j && i != 1;                               // the fold runs from the full corner to the empty one
            Vector3 a = at(x[i], z[j]), b = at(x[i + 1], z[j]), c = at(x[i + 1], z[j + 1]), d = at(x[i], z[j + 1]);
            Color pa = Tone(i, j), pb = Tone(i + 1, j), pc = Tone(i + 1, j + 1), pd = Tone(i, j + 1);
            if (turned) Shaded(facing, [a, b, c, d], [pa, pb, pc, pd]);
            else Shaded(facing, [b, c, d, a], [pb, pc, pd, pa]);
        }

        Color Tone(int i, int j) => i is 1 or 2 && j is 1 or 2 ? full : none;
    }

    /// Light that is bright in the middle and gone at the rim, between two half sizes. Four rings, or the rim shows on dark glass.
    public void Halo(Vector3 middle, Vector3 u, Vector3 v, Vector3 facing, Color paint, float strength, int sides = 16)
    {
        ReadOnlySpan<float> at = [0, 0.35f, 0.6f, 0.8f, 1], bright = [1, 0.77f, 0.41f, 0.13f, 0.05f];
        for (int i = 0; i < sides; i++) for (int j = 0; j < 4; j++)
        {
            Color near = paint with { A = bright[j] * strength }, far = (j == 3 ? new(0, 0, 0) : paint) with { A = bright[j + 1] * strength };
            if (j == 0) Shaded(facing, [middle, Rim(i, at[1]), Rim(i + 1, at[1])], [near, far, far]);
            else Shaded(facing, [Rim(i, at[j]), Rim(i, at[j + 1]), Rim(i + 1, at[j + 1]), Rim(i + 1, at[j])], [near, far, far, near]);
        }

        Vector3 Rim(int i, float part)
        {
            var (y, x) = MathF.SinCos(i * MathF.Tau / sides);
            return middle + (u * x + v * y) * part;
        }
    }

    /// Changes the colour of every corner by where it is.
    public void Tinge(Func<Vector3, Color, Color> paint)
    {
        for (int i = 0; i < colors.Count; i++) colors[i] = paint(vertices[i], colors[i]);
    }

    /// …and by the way it faces.
    public void Tinge(Func<Vector3, Vector3, Color, Color> paint)
    {
        for (int i = 0; i < colors.Count; i++) colors[i] = paint(vertices[i], normals[i], colors[i]);
    }

    /// Draws the last faces first: where coats lie on one another, only the top one costs time.
    public void TopFirst()
    {
        foreach (var list in triangles)
        {
            list.Reverse();
            for (int i = 0; i < list.Count; i += 3) (list[i], list[i + 2]) = (list[i + 2], list[i]);
        }
    }

    /// Forgets the triangles that nobody can see; the test gets a triangle's middle, the way it faces and its reach.
    public void Keep(Func<Vector3, Vector3, float, bool> seen)
    {
        Sift((list, i) =>
        {
            var (middle, facing, reach) = Measure(list, i);
            return seen(middle, facing, reach);
        });
        DropUnused();
    }

    /// Bakes in pieces of some metres along x, so that a view only draws what stands in it.
    public Node BakeParts(string name, Node parent, float length)
    {
        var holder = new Node(name, parent);
        foreach (int _ in BakeParts(holder, length)) { }
        return holder;
    }

    /// …one piece a step.
    public IEnumerable<int> BakeParts(Node holder, float length)
    {
        int[][] parts = [.. triangles.Select(list => PartOf(list, length))];
        var places = new int[vertices.Count];                             // in the part's own list, counted from 1
        foreach (int at in parts.SelectMany(static list => list).Distinct().Order().ToArray())
        {
            Geo part = new();
            Array.Clear(places);
            for (int s = 0; s < surfaces.Count; s++) if (Array.IndexOf(parts[s], at) is >= 0 and var first) Copy(part, surfaces[s], triangles[s], parts[s], first, places);
            part.Bake($"{holder.Name}{at}", holder);
            yield return at;
        }
        Clear();
    }

    int[] PartOf(List<int> list, float length)
    {
        var parts = new int[list.Count / 3];
        for (int i = 0; i < parts.Length; i++) parts[i] = (int)MathF.Floor(Measure(list, 3 * i).Middle.X / length);
        return parts;
    }

    /// Gives a part all triangles that are in the same one as the first.
    void Copy(Geo part, Surface surface, List<int> list, int[] parts, int first, int[] places)
    {
        var into = part.triangles[part.Submesh(surface)];
        for (int i = first; i < parts.Length; i++)
        {
            if (parts[i] != parts[first]) continue;
            for (int k = 0; k < 3; k++)
            {
                int corner = list[3 * i + k];
                if (places[corner] == 0)
                {
                    part.vertices.Add(vertices[corner]);
                    part.normals.Add(normals[corner]);
                    part.colors.Add(colors[corner]);
                    part.uvs.Add(uvs[corner]);
                    places[corner] = part.vertices.Count;
                }
                into.Add(places[corner] - 1);
            }
        }
    }

    (Vector3 Middle, Vector3 Facing, float Reach) Measure(List<int> list, int i)
    {
        Vector3 a = vertices[list[i]], b = vertices[list[i + 1]], c = vertices[list[i + 2]], middle = (a + b + c) / 3;
        return (middle, Vector3.Cross(b - a, c - a), MathF.Sqrt(MathF.Max((a - middle).LengthSquared(), MathF.Max((b - middle).LengthSquared(), (c - middle).LengthSquared()))));
    }
}
