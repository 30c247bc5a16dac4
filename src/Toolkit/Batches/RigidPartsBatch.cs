/*
 * Joins the meshes of many moving nodes into one mesh and keeps it in step with them. Adopt copies
 * a renderer's vertices into shared lists, notes their range as a Part and switches the renderer
 * off, while its node goes on moving. LateStep then lays out new arrays if something was adopted,
 * rewrites the pieces whose matrix has changed, flattens those that are gone and sets the bounds.
 * The dirty flag links the two: an adopted piece reaches the mesh at the next LateStep outside
 * lite mode.
 */
namespace Pennyway;

/// <summary>Draws many small moving pieces of one prop with a single mesh: street life, butterflies, the vending machine's insides.
/// The pieces move by their own nodes and never learn of it. In lite mode the prop isn't drawn at all.</summary>
[Order(Late = 200)]                                                        // once its pieces have moved
public sealed class RigidPartsBatch : Component
{
    /// <summary>
    /// One adopted piece: its vertices in its own space, and where its range starts in the joined
    /// arrays. Placed is the matrix last written and counts only while Written is true.
    /// </summary>
    sealed class Part(Node node, Vector3[] positions, Vector3[] normals, int start, float radius)
    {
        public readonly Node Node = node;
        public readonly Vector3[] Positions = positions, Normals = normals;
        public readonly int Start = start;
        public readonly float Radius = radius;
        public Matrix4x4 Placed;
        public bool Written;
    }

    readonly List<Part> parts = [];
    readonly List<Material> materials = [];
    readonly List<List<int>> indices = [];
    readonly List<Color> colors = [];
    readonly List<Vector2> uvs = [];
    Vector3[] vertices = [], normals = [];
    Mesh mesh = null!;
    MeshRenderer view = null!;
    int vertexCount;
    bool dirty;

    public static RigidPartsBatch Create(string name, Node parent)
    {
        var node = new Node(name, parent) { Layer = parent.Layer };
        var mesh = new Mesh(name) { Written = true };
        var view = node.Add(new MeshRenderer { Mesh = mesh, Enabled = false });
        return node.Add(new RigidPartsBatch { mesh = mesh, view = view });
    }

    /// <summary>Takes over every enabled renderer under `root` and draws it from now on.</summary>
    public void Adopt(Node root)
    {
        List<MeshRenderer> under = [];
        root.Gather(under);
        // A renderer taken over is disabled, so a second call on the same root doesn't add it
        // twice.
        foreach (var renderer in under) if (renderer.Enabled) Adopt(renderer);
    }

    // False: it cannot be joined and goes on drawing by itself.
    bool Adopt(MeshRenderer? renderer)
    {
        if (!renderer.Alive || renderer == view || renderer.Node.Get<WorldText>() != null) return false;
        if (renderer.Mesh is not { } source || !MeshStreams.Readable(source)) return false;
        if (!MeshStreams.Dressed(renderer, source) || MeshStreams.Tinted(renderer, source)) return false;

        var positions = source.Positions;
        int count = positions.Length;
        float radius = 0;
        // The farthest vertex from the piece's own origin, not from its middle: a ball of this
        // radius holds the piece however it turns.
        foreach (var point in positions) radius = MathF.Max(radius, point.Length());
        if (parts.Count == 0) Node.Layer = renderer.Node.Layer;
        Vector3[] facing = MeshStreams.Full(source.Normals, count) ? [.. source.Normals] : new Vector3[count];
        parts.Add(new(renderer.Node, [.. positions], facing, vertexCount, radius));
        bool colored = MeshStreams.Full(source.Colors, count), mapped = MeshStreams.Full(source.Uvs, count);
        for (int i = 0; i < count; i++)
        {
            colors.Add(colored ? source.Colors[i] : new(1, 1, 1, 0));
            uvs.Add(mapped ? source.Uvs[i] : default);
        }
        for (int s = 0; s < source.Triangles.Length; s++)
        {
            int slot = materials.IndexOf(renderer.Materials[s]);
            if (slot < 0)
            {
                slot = materials.Count;
                materials.Add(renderer.Materials[s]);
                indices.Add([]);
            }
            // Corners count from the piece's own first vertex: with 24 vertices already joined,
            // corner 3 becomes 27. So vertexCount may grow only after this loop.
            foreach (int corner in source.Triangles[s]) indices[slot].Add(corner + vertexCount);
        }
        vertexCount += count;
        renderer.Enabled = false;
        dirty = true;
        return true;
    }

    protected override void LateStep()
    {
        if (parts.Count == 0) return;
        if (FrameBudget.Lite)
        {
            if (view.Enabled) view.Enabled = false;
            return;
        }
        // Out of view, moved pieces aren't rewritten. They catch up once seen, because their
        // matrix then differs from Placed. A rebuild leaves the arrays empty, so it rules this
        // shortcut out.
        bool unseen = view.Enabled && !view.Seen && !dirty;               // its bounds still follow the pieces, or it stays away
        if (dirty) Rebuild();

        var toBatch = Node.ToLocal;
        Vector3 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
        bool any = false, changed = false;
        foreach (var part in parts)
        {
            if (!part.Node.Alive || !part.Node.ActiveInTree)
            {
                changed |= Collapse(part);
                continue;
            }
            any = true;
            var place = part.Node.ToWorld * toBatch;
            var scale = Scale(place);
            // The largest scale stretches the ball: radius 0.1 under scale (1, 2, 1) reaches 0.2
            // along each axis. That gives bounds without going through the vertices.
            var reach = new Vector3(MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) * part.Radius);
            low = Vector3.Min(low, place.Translation - reach);
            high = Vector3.Max(high, place.Translation + reach);
            if (unseen || part.Written && place == part.Placed) continue;
            Write(part, place, scale);
            changed = true;
        }
        view.Enabled = any;
        // With no live piece, low and high are still infinite and make no bounds.
        if (!any) return;

        if (changed) mesh.Changed();
        mesh.Bounds = Bounds.Between(low, high);
    }

    protected override void OnDestroyed()
    {
        if (mesh.Alive) mesh.Destroy();
    }

    /// <summary>
    /// Puts zeroed arrays in place, so Written must be false everywhere: LateStep then writes each
    /// live piece in the same pass, and pieces that are gone are already flat.
    /// </summary>
    void Rebuild()
    {
        dirty = false;
        vertices = new Vector3[vertexCount];
        normals = new Vector3[vertexCount];
        mesh.Triangles = [];
        mesh.Positions = vertices;
        mesh.Normals = normals;
        mesh.Colors = [.. colors];
        mesh.Uvs = [.. uvs];
        mesh.Triangles = [.. indices.Select(list => list.ToArray())];
        view.Materials = [.. materials];
        foreach (var part in parts) part.Written = false;
    }

    void Write(Part part, in Matrix4x4 place, Vector3 scale)
    {
        Matrix4x4.Invert(place, out var inverse);
        var turn = Matrix4x4.Transpose(inverse);
        bool even = MathF.Abs(scale.Y - scale.X) < 1e-4f && MathF.Abs(scale.Z - scale.X) < 1e-4f;
        for (int i = 0; i < part.Positions.Length; i++)
        {
            vertices[part.Start + i] = Vector3.Transform(part.Positions[i], place);
            var normal = Vector3.TransformNormal(part.Normals[i], turn);
            // An even scale of 2 turns a unit normal into one of length 0.5, which is 1 / scale.X,
            // so no root is needed. An uneven scale has to be measured.
            float length = even ? 1 / scale.X : normal.Length();
            normals[part.Start + i] = length > 1e-5f ? normal / length : default;
        }
        part.Placed = place;
        part.Written = true;
    }

    /// <summary>
    /// Moves the whole range to one point, so its triangles have no area and the index lists can
    /// stay. With Written cleared, the change is reported once and the piece is written afresh if
    /// its node comes back.
    /// </summary>
    bool Collapse(Part part)
    {
        if (!part.Written) return false;
        Array.Clear(vertices, part.Start, part.Positions.Length);
        part.Written = false;
        return true;
    }

    static Vector3 Scale(in Matrix4x4 place)
    {
        var right = new Vector3(place.M11, place.M12, place.M13);
        var up = new Vector3(place.M21, place.M22, place.M23);
        var ahead = new Vector3(place.M31, place.M32, place.M33);
        return new(right.Length(), up.Length(), ahead.Length());
    }
}
