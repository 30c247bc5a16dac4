/// <summary>Every face that a camera draws, in the world, but for living bodies and what is drawn over all.</summary>
sealed class SeenFaces
{
    const float OnePlane = 0.0002f;                                       // metres between two faces that fight
    const float Parallel = 0.9995f;                                       // cosine of the angle between them
    const float Before = 0.01f;                                           // metres by which something must stand nearer to hide a thing
    const float Whole = 0.8f;                                             // of a thing's faces in the picture are all of it

    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Mesh? Of, Color32 Paint, bool Solid, bool TwoSided)
    {
        public Vector3 Middle => (A + B + C) / 3;
        public Vector3 Across => Vector3.Cross(B - A, C - A);
    }

    readonly List<Face> faces = [];
    readonly List<(float Away, int Face)> met = [];

    public SeenFaces(Camera camera)
    {
        var list = new DrawList();
        Stage.Gather(camera, list);
        foreach (var call in list.Calls[..list.CallCount])
        {
            if (call.Mesh is { Skinned: true } || call.Material is { OnTop: true } or { Look: Look.Sky }) continue;
            if (call.Mesh == null) Quads(list, call);
            else for (var i = 0; i < call.Instances; i++) Things(call, list.Instances[call.Instance + i]);
        }
    }

    void Quads(DrawList list, DrawCall call)
    {
        var corners = list.Quads.Vertices;
        for (var corner = 4 * call.First; corner < 4 * (call.First + call.Count); corner += 4)
            for (var half = 1; half <= 2; half++)
            {
                var (a, b, c) = (corners[corner], corners[corner + half], corners[corner + half + 1]);
                faces.Add(new(a.At, b.At, c.At, Of: null, a.Color, Solid: false, TwoSided: true));
            }
    }

    // A mesh is drawn in two calls, with and without its picture.
    void Things(DrawCall call, in Instance at)
    {
        var (corners, _, _, colors, uvs, triangles) = call.Mesh!.Raw;
        if (call.Submesh >= triangles.Length) return;
        var (x, y, z) = (at.X, at.Y, at.Z);
        var (list, mapped) = (triangles[call.Submesh], call.Material!.Map.Alive);
        for (var i = 0; i + 2 < list.Length; i += 3)
        {
            var (a, b, c) = (list[i], list[i + 1], list[i + 2]);
            if (a == b || call.Printed != (mapped && a < uvs.Length && uvs[a] != Mesh.Plain)) continue;
            if (call.Mirrored) (b, c) = (c, b);
            var paint = a < colors.Length ? Seen(colors[a]) : default;
            var (solid, twoSided) = (!call.Material.Transparent, call.Material.TwoSided);
            faces.Add(new(Place(corners[a]), Place(corners[b]), Place(corners[c]), call.Mesh, paint, solid, twoSided));
        }

        Vector3 Place(Vector3 corner)
        {
            var from = new Vector4(corner, 1);
            return new(Vector4.Dot(x, from), Vector4.Dot(y, from), Vector4.Dot(z, from));
        }
    }

    // Nearly the colour that stands in the code; only painted shade is still in it.
    static Color32 Seen(Color light)
    {
        return (Color32)new Color(Part(light.R), Part(light.G), Part(light.B));

        static float Part(float light) => MathF.Pow(light, 1 / 2.2f);
    }

    /// <summary>The first solid face that the ray meets and another in its plane; null: it has that to itself.</summary>
    public (string Pair, Vector3 At)? Fighting(Ray ray)
    {
        Meet(ray);
        var first = met.FindIndex(hit => faces[hit.Face].Solid);
        if (first < 0) return null;
        var (away, face) = met[first];
        var own = faces[face];
        var facing = Vector3.Normalize(own.Across);
        var slant = MathF.Abs(Vector3.Dot(facing, ray.Along));
        var second = met.FindIndex(hit => hit.Face != face && MathF.Abs(hit.Away - away) * slant < OnePlane && Fights(faces[hit.Face]));
        return second < 0 ? null : ($"{Name(face)} and {Name(met[second].Face)}", ray.From + ray.Along * away);

        bool Fights(in Face other) =>
            (other.Of != own.Of || other.Paint != own.Paint) && MathF.Abs(Vector3.Dot(facing, Vector3.Normalize(other.Across))) > Parallel;
    }

    string Name(int face)
    {
        var (mesh, paint) = (faces[face].Of, faces[face].Paint);
        return $"{mesh?.Name ?? "a sprite"} {paint.R:X2}{paint.G:X2}{paint.B:X2}";
    }

    /// <summary>The share of a thing that nothing hides, 0 if it isn't even drawn; null: only a part of it is in this picture.</summary>
    public float? ShownShare(Camera camera, Node thing, int samples)
    {
        List<MeshRenderer> parts = [];
        thing.Gather(parts);
        var meshes = parts.SelectMany(static part => new[] { part.Mesh, part.Mesh?.FarMesh }).ToHashSet();
        var eye = camera.Node.Position;
        var own = faces.FindAll(face => face.Of is { } mesh && meshes.Contains(mesh) && Vector3.Dot(face.Across, face.Middle - eye) < 0);
        if (own.Count == 0) return 0;
        var inView = own.FindAll(face => camera.ToView(face.Middle) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 });
        if (inView.Count == 0 || inView.Count < Whole * own.Count) return null;
        int seen = 0, tried = 0;
        for (var i = 0; i < inView.Count; i += Math.Max(1, inView.Count / samples), tried++)
        {
            var way = inView[i].Middle - eye;
            Meet(new(eye, Vector3.Normalize(way)));
            if (!met.Exists(hit => hit.Away < way.Length() - Before && faces[hit.Face].Solid && !meshes.Contains(faces[hit.Face].Of)))
                seen++;
        }
        return (float)seen / tried;
    }

    // What a ray meets, from near to far, without the sides that look away.
    void Meet(Ray ray)
    {
        met.Clear();
        for (var i = 0; i < faces.Count; i++)
        {
            var (a, b, c, _, _, _, twoSided) = faces[i];
            Vector3 ab = b - a, ac = c - a, p = Vector3.Cross(ray.Along, ac);
            var turn = Vector3.Dot(ab, p);
            if (MathF.Abs(turn) < 1e-12f || !twoSided && Vector3.Dot(Vector3.Cross(ab, ac), ray.Along) >= 0) continue;
            var from = ray.From - a;
            var u = Vector3.Dot(from, p) / turn;
            if (u is < 0 or > 1) continue;
            var q = Vector3.Cross(from, ab);
            var v = Vector3.Dot(ray.Along, q) / turn;
            if (v < 0 || u + v > 1) continue;
            if (Vector3.Dot(ac, q) / turn is > 0 and var away) met.Add((away, i));
        }
        met.Sort();
    }
}
