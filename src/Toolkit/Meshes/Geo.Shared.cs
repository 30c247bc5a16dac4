namespace Pennyway;

// Models that are built once for many places.
partial class Geo
{
    const int WorthATwin = 60;                                            // triangles from which a model gets a coarse twin
    const int KeptEvenings = 3;                                           // evenings without being asked for

    static readonly Dictionary<string, SharedMesh> shared = new(StringComparer.Ordinal);
    static int evenings;                                                  // since the game began

    static Geo() => Host.Begins += shared.Clear;

    /// <summary>Takes away a round thing's coarse twin: low things count as far away, but round ones must stay round.</summary>
    public static void KeepRound(Node made) { if (made.Find<MeshRenderer>()?.Mesh is { Alive: true } mesh) mesh.FarMesh = null; }

    /// <summary>A shared piece of a model that moves by itself, or is built once for many.</summary>
    public static Node Shared(string key, Node parent, Vector3 at, Surface skin, Action<Geo> build)
    {
        var part = Shared(key, parent, g =>
        {
            g.Skin = skin;
            build(g);
        });
        part.LocalPosition = at;
        return part;
    }

    /// <summary>A mesh built once per key, around the new child's own origin: for props that stand in many places.</summary>
    public static Node Shared(string key, Node parent, Action<Geo> build)
    {
        if (!shared.TryGetValue(key, out var made) || made.Mesh is not { } mesh)
        {
            mesh = Model(key, build, out var materials);
            shared[key] = made = new SharedMesh(mesh, materials);
        }
        (made.Kept, made.Asked) = (mesh, evenings);
        return Holder(key, parent, mesh, made.Materials);
    }

    /// <summary>Forgets models once a day: what nobody has asked for lately lasts only as long as somebody shows it.</summary>
    public static void ForgetOld()
    {
        evenings++;
        foreach (var made in shared.Values) if (evenings - made.Asked > KeptEvenings) made.Kept = null;
    }

    /// <summary>A mesh in the recipe's own coordinates;
    /// a detailed one also gets its coarse twin from the same recipe, which therefore runs twice.
    /// `front`: the twin only ever shows its front and top, like goods on a shelf.</summary>
    public static Mesh Model(string name, Action<Geo> build, out Material[] materials, bool front = false)
    {
        var fine = new Geo();
        build(fine);
        int count = fine.TriangleCount;
        if (count <= WorthATwin) return fine.BakeMesh(name, out materials);

        var coarse = new Geo { Coarse = true };
        foreach (var surface in fine.surfaces) coarse.Submesh(surface);   // both list their materials in one order
        build(coarse);
        if (front) coarse.KeepFront();
        var mesh = fine.BakeMesh(name, out materials);
        if (coarse.surfaces.Count == materials.Length && coarse.TriangleCount < count * 3 / 4)
            mesh.FarMesh = coarse.BakeMesh(name + " far", out _);
        return mesh;
    }

    // `Kept` holds the mesh while it is asked for; after that only who shows it does.
    sealed class SharedMesh(Mesh mesh, Material[] materials)
    {
        readonly WeakReference<Mesh> made = new(mesh);
        public Mesh? Kept = mesh;
        public int Asked = evenings;

        public Material[] Materials => materials;
        public Mesh? Mesh => made.TryGetTarget(out var mesh) && mesh.Alive ? mesh : null;
    }
}
