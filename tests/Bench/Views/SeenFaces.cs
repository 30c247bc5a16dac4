/// Every face that a camera draws, in the world, but for living bodies and what is drawn over all.
sealed class SeenFaces
{
    const float OnePlane = 0.0002f;                                       // metres between two faces that fight
    const float Parallel = 0.9995f;                                       // cosine of the angle between them
    const float Before = 0.01f;                                           // metres by which something must stand nearer to hide a thing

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
        for (var corner = 4 * call.First; corner < 4 * (call.First + call.Count); corner += 4)
            for (var half = 1; half <= 2; half++)
                faces.Add(new(list.Quads.Vertices[corner].At, list.Quads.Vertices[corner + half].At, list.Quads.Vertices[corner + half + 1].At, null, list.Quads.Vertices[corner].Color, Solid: false, TwoSided: true));
    }

    /// A mesh is drawn in two calls, with and without its picture.
    void Things(DrawCall call, in Instance at)
    {
        var (corners, _, _, colours, uvs, triangles) = call.Mesh!.Raw;
        if (call.Submesh >= triangles.Length) return;
        var (x, y, z) = (at.X, at.Y, at.Z);
        var (list, mapped) = (triangles[call.Submesh], call.Material!.Map.Alive);
        for (var i = 0; i + 2 < list.Length; i += 3)
        {
            var (a, b, c) = (list[i], list[i + 1], list[i + 2]);
            if (a == b || call.Printed != (mapped && a < uvs.Length && uvs[a] != Mesh.Plain)) continue;
            if (call.Mirrored) (b, c) = (c, b);
            faces.Add(new(Place(corners[a]), Place(corners[b]), Place(corners[c]), call.Mesh, a < colours.Length ? Seen(colours[a]) : default, !call.Material.Transparent, call.Material.TwoSided));
        }

        Vector3 Place(Vector3 corner) => new(Vector4.Dot(x, new(corner, 1)), Vector4.Dot(y, new(corner, 1)), Vector4.Dot(z, new(corner, 1)));
    }

    /// As it stands in the code, nearly: painted shade is in it.
    static Color32 Seen(Color light) => (Color32)new Color(MathF.Pow(light.R, 1 / 2.2f), MathF.Pow(light.G, 1 / 2.2f), MathF.Pow(light.B, 1 / 2.2f));

    /// The first solid face that the ray meets and another in its plane; null: it has that to itself.
    public (string Pair, Vector3 At)? Fighting(Ray ray)
    {
        Meet(ray);
        var first = met.FindIndex(hit => faces[hit.Face].Solid);
        if (first < 0) return null;
        var (away, face) = met[first];
        var facing = Vector3.Normalize(faces[face].Across);
        var slant = MathF.Abs(Vector3.Dot(facing, ray.Along));
        var other = met.FindIndex(hit => hit.Face != face && MathF.Abs(hit.Away - away) * slant < OnePlane && MathF.Abs(Vector3.Dot(facing, Vector3.Normalize(faces[hit.Face].Across))) > Parallel
            && (faces[hit.Face].Of != faces[face].Of || faces[hit.Face].Paint != faces[face].Paint));
        return other < 0 ? null : ($"{Name(face)} and {Name(met[other].Face)}", ray.From + ray.Along * away);
    }

    string Name(int face) => $"{faces[face].Of?.Name ?? "a sprite"} {faces[face].Paint.R:X2}{faces[face].Paint.G:X2}{faces[face].Paint.B:X2}";

    /// The share of a thing that nothing hides, 0 if it isn't even drawn; null: only a part of it is in this picture.
    public float? Shown(Camera camera, Node thing, int samples)
    {
        List<MeshRenderer> parts = [];
        thing.Gather(parts);
        var meshes = parts.Select(static part => part.Mesh).SelectMany(static mesh => new[] { mesh, mesh?.Far }).ToHashSet();
        var own = Enumerable.Range(0, faces.Count).Where(i => faces[i].Of is { } mesh && meshes.Contains(mesh) && Vector3.Dot(faces[i].Across, faces[i].Middle - camera.Node.Position) < 0).ToArray();
        if (own.Length == 0) return 0;
        var inView = own.Where(i => camera.ToView(faces[i].Middle) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }).ToArray();
        if (inView.Length == 0 || inView.Length < 0.8f * own.Length) return null;
        int seen = 0, tried = 0;
        for (var i = 0; i < inView.Length; i += Math.Max(1, inView.Length / samples), tried++)
        {
            var way = faces[inView[i]].Middle - camera.Node.Position;
            Meet(new(camera.Node.Position, Vector3.Normalize(way)));
            if (!met.Exists(hit => faces[hit.Face].Solid && hit.Away < way.Length() - Before && !meshes.Contains(faces[hit.Face].Of))) seen++;
        }
        return (float)seen / tried;
    }

    /// What a ray meets, from near to far, without the sides that look away.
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
