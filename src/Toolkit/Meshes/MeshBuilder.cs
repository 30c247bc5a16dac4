using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>Collects coloured faces and makes meshes of them; what is there already can be tinted, sifted and cut.</summary>
public partial class MeshBuilder
{
    static readonly Vector2 unprinted = new(-1, -1);                      // faces without a picture are drawn without reading the map

    protected List<Vector3> vertices = Rack<Vector3>.TakeList();
    List<Vector3> normals = Rack<Vector3>.TakeList();
    List<Color> colors = Rack<Color>.TakeList();
    List<Vector2> uvs = Rack<Vector2>.TakeList();
    protected readonly List<Surface> surfaces = [];
    protected readonly List<List<int>> triangles = [];

    /// <summary>Colour of all that is added from now on.</summary>
    public Color Paint = Engine.Color.White;

    /// <summary>How much of its own light a face gives (lamps, lit signs); it may exceed 1.</summary>
    public float Glow;

    /// <summary>Whether what is added now blooms: it is gone in winter if it stands outside.</summary>
    public bool Blooming;

    /// <summary>What shapes are painted with when no surface is named.</summary>
    public Surface? Skin;

    protected Surface Own => Skin ?? throw new InvalidOperationException("Set Skin, or name a surface.");

    protected Matrix4x4 at = Matrix4x4.Identity;
    bool placed, mirrored;

    /// <summary>Where shapes go: set it to build a prop around the origin and stand it somewhere else.</summary>
    public Matrix4x4 At
    {
        get => at;
        set
        {
            at = value;
            placed = !value.IsIdentity;
            mirrored = value.GetDeterminant() < 0;
        }
    }

    public int VertexCount => vertices.Count;

    public int TriangleCount
    {
        get
        {
            int count = 0;
            foreach (var list in triangles) count += list.Count / 3;
            return count;
        }
    }

    /// <summary>Adds a flat convex polygon that is seen from the side `outward` points to.
    /// Arrays that wind the other way are reversed in place.</summary>
    public void Poly(Span<Vector3> points, Surface surface, Vector3 outward, Span<Vector3> smooth = default, Span<Vector2> ownUv = default)
    {
        var normal = Vector3.Cross(points[1] - points[0], points[2] - points[0]);
        if (normal.LengthSquared() < 1e-12f && points.Length > 3) normal = Vector3.Cross(points[2] - points[0], points[3] - points[0]);
        if (normal.LengthSquared() < 1e-12f) return;

        normal /= normal.Length();                                        // exact also for a millimetre, or small bevels turn black
        if (Vector3.Dot(normal, outward) < 0)
        {
            points.Reverse();
            smooth.Reverse();
            ownUv.Reverse();
            normal = -normal;
        }

        var list = triangles[Submesh(surface)];
        float tile = MathF.Max(surface.Tile, 0.01f);
        int first = vertices.Count;
        var flat = placed ? Turned(normal) : normal;
        var shade = Plain(surface.Tint);                                  // one colour a face
        Span<Vector3> at = Grow(vertices, points.Length), facing = Grow(normals, points.Length);
        var color = Grow(colors, points.Length);
        var uv = Grow(uvs, points.Length);
        for (int i = 0; i < points.Length; i++)
        {
            at[i] = placed ? Vector3.Transform(points[i], this.at) : points[i];
            if (smooth.IsEmpty) facing[i] = flat;
            else facing[i] = placed ? Turned(smooth[i]) : smooth[i];
            color[i] = shade;
            if (!ownUv.IsEmpty) uv[i] = ownUv[i];
            else uv[i] = surface.Sheet ? unprinted : BoxUv(at[i], flat, tile);
        }
        for (int i = 0; i < points.Length - 2; i++) Triangle(list, first, first + i + 1, first + i + 2);
    }

    /// <summary>One flat polygon with its own colour at every corner.</summary>
    public void AddShaded(Vector3 outward, Span<Vector3> points, ReadOnlySpan<Color> paints, Surface? surface = null)
    {
        var start = points[0];
        int first = vertices.Count;
        Poly(points, surface ?? Own, outward);
        if (vertices.Count == first) return;

        bool turned = points[0] != start;
        for (int i = 0; i < paints.Length; i++) colors[first + i] = paints[turned ? paints.Length - 1 - i : i].Linear();
    }

    /// <summary>An upright face that looks to the front, from one colour at its foot to another at its top,
    /// with how much light each gives of its own.</summary>
    public void Fade(float x, float bottom, float top, float z, float width, Color low, Color high, float lowGlow = 0, float highGlow = 0)
    {
        var (paint, glow) = (Paint, Glow);
        (Paint, Glow) = (low, lowGlow);
        int first = vertices.Count;
        var (left, right) = (x - width / 2, x + width / 2);
        Poly([new(left, bottom, z), new(left, top, z), new(right, top, z), new(right, bottom, z)], Own, -Vector3.UnitZ);
        (Paint, Glow) = (high, highGlow);
        var upper = Plain(Own.Tint);
        colors[first + 1] = colors[first + 2] = upper;                    // the top corners, whichever way round the face goes
        (Paint, Glow) = (paint, glow);
    }

    /// <summary>Leaves out all faces so far that look towards a wall they stand before, or nearly so: 1 = straight at it.</summary>
    public void Against(Vector3 wall, float sideways = 0.3f) => Sift((a, b, c) =>
    {
        var normal = Vector3.Cross(b - a, c - a);
        return Vector3.Dot(normal, wall) <= sideways * normal.Length();
    });

    /// <summary>Leaves out all faces so far that lie within something else: nobody sees them. `within` must be convex.</summary>
    public void Bury(Func<Vector3, bool> within) => Sift((a, b, c) => !(within(a) && within(b) && within(c)));

    /// <summary>Leaves out all petals so far.</summary>
    public void Wither() => Sift((list, i) => !Bloom.Is(colors[list[i]]));

    // Keeps the triangles whose corners pass a test.
    void Sift(Func<Vector3, Vector3, Vector3, bool> stays) =>
        Sift((list, i) => stays(vertices[list[i]], vertices[list[i + 1]], vertices[list[i + 2]]));

    // Keeps the triangles that pass a test, which gets a list of corners and the triangle's place in it.
    void Sift(Func<List<int>, int, bool> stays)
    {
        foreach (var list in triangles)
        {
            int kept = 0;
            for (int i = 0; i < list.Count; i += 3)
            {
                if (!stays(list, i)) continue;
                (list[kept], list[kept + 1], list[kept + 2]) = (list[i], list[i + 1], list[i + 2]);
                kept += 3;
            }
            list.RemoveRange(kept, list.Count - kept);
        }
    }

    static Span<T> Grow<T>(List<T> list, int count)
    {
        int first = list.Count;
        CollectionsMarshal.SetCount(list, first + count);
        return CollectionsMarshal.AsSpan(list)[first..];
    }

    /// <summary>Index of the submesh for the surface's material, made on first use.</summary>
    protected int Submesh(Surface surface)
    {
        for (int i = 0; i < surfaces.Count; i++) if (Same(surfaces[i].Material, surface.Material)) return i;

        surfaces.Add(surface);
        triangles.Add(Rack<int>.TakeList());
        return surfaces.Count - 1;
    }

    Color lastPaint, lastTint, lastPlain;
    float lastGlow = float.NaN;
    bool lastBlooming;

    // A face's colour: linear, its alpha is the glow. Mostly all of a prop share it, so the curve is worked out once.
    Color Plain(Color tint)
    {
        if (Paint == lastPaint && tint == lastTint && Glow == lastGlow && Blooming == lastBlooming) return lastPlain;

        (lastPaint, lastTint, lastGlow, lastBlooming) = (Paint, tint, Glow, Blooming);
        return lastPlain = new Color(Paint.R * tint.R, Paint.G * tint.G, Paint.B * tint.B, Blooming ? Bloom.Traced(Glow) : Glow).Linear();
    }

    // Texture coordinates in metres over the tile, seen along the normal's strongest axis.
    static Vector2 BoxUv(Vector3 point, Vector3 normal, float tile)
    {
        var size = Vector3.Abs(normal);
        if (size.X >= size.Y && size.X >= size.Z) return new Vector2(normal.X < 0 ? point.Z : -point.Z, point.Y) / tile;
        if (size.Y >= size.Z) return new Vector2(point.X, point.Z) / tile;
        return new Vector2(normal.Z < 0 ? point.X : -point.X, point.Y) / tile;
    }

    /// <summary>Makes the mesh and empties the builder; paint and settings stay.</summary>
    public Mesh BuildMesh(string name, Matrix4x4 toLocal, out Material[] materials)
    {
        if (!toLocal.IsIdentity)
        {
            var points = CollectionsMarshal.AsSpan(vertices);
            var facing = CollectionsMarshal.AsSpan(normals);
            for (int i = 0; i < points.Length; i++)
            {
                points[i] = Vector3.Transform(points[i], toLocal);
                facing[i] = Unit(Vector3.TransformNormal(facing[i], toLocal));
            }
        }
        var mesh = new Mesh(name)
        {
            Positions = [.. vertices],
            Normals = [.. normals],
            Colors = [.. colors],
            Uvs = [.. uvs],
            Triangles = [.. triangles.Select(list => list.ToArray())],
            Bounds = Around(CollectionsMarshal.AsSpan(vertices)),
        };
        materials = [.. surfaces.Select(surface => surface.Material!)];
        Clear();
        return mesh;
    }

    /// <summary>The finished prop as a new child of `parent`:
    /// it shows where its faces were given and moves with the parent afterwards.</summary>
    public Node Bake(string name, Node parent)
    {
        var mesh = BuildMesh(name, parent.ToLocal, out var materials);
        var holder = Holder(name, parent, mesh, materials);
        holder.Add(new MeshOwner { Mesh = mesh });
        return holder;
    }

    /// <summary>Bakes everything into one mesh, on a node that is there already.</summary>
    public MeshRenderer BakeOn(Node node)
    {
        var mesh = BuildMesh(node.Name, node.ToLocal, out var materials);
        return node.Add(new MeshRenderer { Mesh = mesh, Materials = materials });
    }

    /// <summary>A bare mesh in the builder's own coordinates; the caller owns it.</summary>
    public Mesh BakeMesh(string name, out Material[] materials) => BuildMesh(name, Matrix4x4.Identity, out materials);

    /// <summary>The object that shows a mesh.</summary>
    public static Node Holder(string name, Node parent, Mesh mesh, Material[] materials)
    {
        var node = new Node(name, parent);
        node.Add(new MeshRenderer { Mesh = mesh, Materials = materials });
        return node;
    }

    /// <summary>Drops every face that looks back or down; `under` keeps the ones that look down.</summary>
    public void KeepFront(bool under = false)
    {
        Sift((a, b, c) =>
        {
            var facing = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            return !(facing.Z > 0.3f || facing.Y < -0.3f && !under);
        });
        DropUnused();
    }

    /// <summary>Adds what another builder holds, moved by `to` and darkened by `shade`; the other one keeps it.</summary>
    public void Add(MeshBuilder other, Matrix4x4 to, float shade = 1)
    {
        if (placed) to *= at;
        int first = vertices.Count;
        bool flip = to.GetDeterminant() < 0;
        for (int i = 0; i < other.vertices.Count; i++)
        {
            vertices.Add(Vector3.Transform(other.vertices[i], to));
            normals.Add(Unit(Vector3.TransformNormal(other.normals[i], to)));
            var color = other.colors[i];
            colors.Add(new(color.R * shade, color.G * shade, color.B * shade, color.A));
            uvs.Add(other.uvs[i]);
        }
        for (int s = 0; s < other.surfaces.Count; s++)
        {
            var from = other.triangles[s];
            var list = triangles[Submesh(other.surfaces[s])];
            for (int i = 0; i < from.Count; i += 3)
            {
                list.Add(first + from[i]);
                list.Add(first + from[flip ? i + 2 : i + 1]);
                list.Add(first + from[flip ? i + 1 : i + 2]);
            }
        }
    }

    // A corner that neighbouring triangles share.
    protected void Round(Vector3 point, Vector3 normal, Surface surface, float tile)
    {
        if (placed) (point, normal) = (Vector3.Transform(point, at), Turned(normal));
        Corner(point, normal, surface, surface.Sheet ? unprinted : BoxUv(point, normal, tile));
    }

    // Winds a triangle so that it is seen from the side its normals point to.
    protected void Facing(List<int> list, int a, int b, int c)
    {
        var across = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
        bool keep = Vector3.Dot(across, normals[a] + normals[b] + normals[c]) >= 0;
        list.Add(a);
        list.Add(keep ? b : c);
        list.Add(keep ? c : b);
    }

    void Corner(Vector3 point, Vector3 normal, Surface surface, Vector2 uv)
    {
        vertices.Add(point);
        normals.Add(normal);
        colors.Add(Plain(surface.Tint));
        uvs.Add(uv);
    }

    // A mirrored place would turn everything inside out.
    void Triangle(List<int> list, int a, int b, int c)
    {
        list.Add(a);
        list.Add(mirrored ? c : b);
        list.Add(mirrored ? b : c);
    }

    Vector3 Turned(Vector3 normal) => Unit(Vector3.TransformNormal(normal, at));

    void DropUnused()
    {
        var places = new int[vertices.Count];
        foreach (var list in triangles) foreach (int index in list) places[index] = 1;
        int kept = 0;
        for (int i = 0; i < places.Length; i++)
        {
            if (places[i] == 0) continue;
            (vertices[kept], normals[kept], colors[kept], uvs[kept]) = (vertices[i], normals[i], colors[i], uvs[i]);
            places[i] = kept++;
        }
        int gone = places.Length - kept;
        vertices.RemoveRange(kept, gone);
        normals.RemoveRange(kept, gone);
        colors.RemoveRange(kept, gone);
        uvs.RemoveRange(kept, gone);
        foreach (var list in triangles) for (int i = 0; i < list.Count; i++) list[i] = places[list[i]];
    }

    void Clear()
    {
        Rack<Vector3>.Hang(ref vertices);
        Rack<Vector3>.Hang(ref normals);
        Rack<Color>.Hang(ref colors);
        Rack<Vector2>.Hang(ref uvs);
        foreach (ref var list in CollectionsMarshal.AsSpan(triangles)) Rack<int>.Hang(ref list);
        surfaces.Clear();
        triangles.Clear();
    }

    // A finished prop's lists serve the next one: thousands are built one after the other, and each list would have to grow anew.
    static class Rack<T>
    {
        const int MostLists = 8;
        const int LongestKept = 1 << 16;

        [ThreadStatic] static List<List<T>>? lists;                       // the longest last

        internal static List<T> TakeList()
        {
            if (lists is not { Count: > 0 }) return [];
            var longest = lists[^1];
            lists.RemoveAt(lists.Count - 1);
            return longest;
        }

        internal static void Hang(ref List<T> list)
        {
            lists ??= [];
            if (list.Capacity is > 0 and <= LongestKept)
            {
                list.Clear();
                int place = lists.Count;
                while (place > 0 && lists[place - 1].Capacity > list.Capacity) place--;
                lists.Insert(place, list);
                if (lists.Count > MostLists) lists.RemoveAt(0);
            }
            list = [];
        }
    }

    static bool Same(Material? a, Material? b) => ReferenceEquals(a, b) || !a.Alive && !b.Alive;

    protected static Vector3 Unit(Vector3 vector)
    {
        float length = vector.Length();
        return length > 1e-5f ? vector / length : Vector3.Zero;
    }

    static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty) return default;
        Vector3 low = points[0], high = points[0];
        foreach (var point in points)
        {
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        return Bounds.Between(low, high);
    }
}
