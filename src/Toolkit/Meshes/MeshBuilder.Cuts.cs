namespace Pennyway;

// Changes what is there already: colours, the order of drawing, and what nobody sees.
partial class MeshBuilder
{
    /// <summary>Mixes shade into the colours of all corners from `first` on, by where they stand and how they face:
    /// 0 leaves them, 1 is all shade. What glows stays.</summary>
    public void Shade(int first, Color shade, Func<Vector3, Vector3, float> amount)
    {
        shade = shade.Linear();
        for (int i = first; i < vertices.Count; i++)
        {
            var paint = colors[i];
            if (paint.A > 0) continue;
            float part = amount(vertices[i], normals[i]);
            colors[i] = new(Mixed(paint.R, shade.R), Mixed(paint.G, shade.G), Mixed(paint.B, shade.B), 0);

            float Mixed(float own, float dark) => own + (own * dark - own) * part;
        }
    }

    /// <summary>Changes the colour of every corner by where it is.</summary>
    public void Tinge(Func<Vector3, Color, Color> paint)
    {
        for (int i = 0; i < colors.Count; i++) colors[i] = paint(vertices[i], colors[i]);
    }

    /// <summary>Changes the colour of every corner by where it is and the way it faces.</summary>
    public void Tinge(Func<Vector3, Vector3, Color, Color> paint)
    {
        for (int i = 0; i < colors.Count; i++) colors[i] = paint(vertices[i], normals[i], colors[i]);
    }

    /// <summary>Draws the last faces first: where coats lie on one another, only the top one costs time.</summary>
    public void TopFirst()
    {
        foreach (var list in triangles)
        {
            list.Reverse();
            for (int i = 0; i < list.Count; i += 3) (list[i], list[i + 2]) = (list[i + 2], list[i]);
        }
    }

    /// <summary>Forgets the triangles that nobody can see; the test gets a triangle's middle, the way it faces and its reach.</summary>
    public void Keep(Func<Vector3, Vector3, float, bool> seen)
    {
        Sift((list, i) =>
        {
            var (middle, facing, reach) = Measure(list, i);
            return seen(middle, facing, reach);
        });
        DropUnused();
    }

    /// <summary>Bakes in pieces of some metres along x, so that a view only draws what stands in it.</summary>
    public Node BakeParts(string name, Node parent, float length)
    {
        var holder = new Node(name, parent);
        foreach (int _ in BakeParts(holder, length)) { }
        return holder;
    }

    /// <summary>Bakes in pieces of some metres along x, under a node that is there already, one a step.</summary>
    public IEnumerable<int> BakeParts(Node holder, float length)
    {
        int[][] parts = [.. triangles.Select(list => PartOf(list, length))];
        var places = new int[vertices.Count];                             // in the part's own list, counted from 1
        foreach (int at in parts.SelectMany(static list => list).Distinct().Order().ToArray())
        {
            MeshBuilder part = new();
            Array.Clear(places);
            for (int s = 0; s < surfaces.Count; s++)
                if (Array.IndexOf(parts[s], at) is >= 0 and var first) Copy(part, surfaces[s], triangles[s], parts[s], first, places);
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

    // Gives a part all triangles that are in the same one as the first.
    void Copy(MeshBuilder part, Surface surface, List<int> list, int[] parts, int first, int[] places)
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
        Vector3 a = vertices[list[i]];
        Vector3 b = vertices[list[i + 1]];
        Vector3 c = vertices[list[i + 2]];
        Vector3 middle = (a + b + c) / 3;
        float reach = MathF.Max(Away(a), MathF.Max(Away(b), Away(c)));
        return (middle, Vector3.Cross(b - a, c - a), MathF.Sqrt(reach));

        float Away(Vector3 corner) => (corner - middle).LengthSquared();
    }
}
