namespace Engine;

/// Most meshes are read once, when the device takes them or others are joined from them, and then lie about for days.
/// Whenever memory is given back, those that nobody has read for a while are made small: their corners share few places, directions and colours.
static class MeshShelf
{
    const int Idle = 300;                                // frames until a mesh that nobody reads is put away

    static readonly Lock gate = new();
    static readonly List<WeakReference<Mesh>> all = [];

    /// From any thread.
    internal static void Add(Mesh mesh)
    {
        lock (gate) all.Add(new(mesh));
    }

    internal static async Task PutAway()
    {
        var idle = FindIdle();
        var read = idle.ConvertAll(static mesh => mesh.ReadIn);
        var small = await Main.Aside(() => idle.ConvertAll(static mesh => mesh.Small()));
        for (int i = 0; i < idle.Count; i++) if (idle[i].ReadIn == read[i]) idle[i].PutAway(small[i]);
    }

    static List<Mesh> FindIdle()
    {
        List<Mesh> idle = [];
        lock (gate)
        {
            all.RemoveAll(static one => !one.TryGetTarget(out var mesh) || mesh.Dead);
            foreach (var one in all) if (one.TryGetTarget(out var mesh) && mesh.Spread > 0 && Time.Frame - mesh.ReadIn >= Idle) idle.Add(mesh);
        }
        return idle;
    }
}

/// The arrays of a mesh, as `MeshShelf` keeps them.
sealed record SmallMesh(Few<Vector3> Positions, Few<Vector3> Normals, Few<Vector4> Tangents, Few<Color> Colors, Few<Vector2> Uvs, ushort[][] Triangles);

/// An array as the values in it, each once, and which stands where.
readonly struct Few<T> where T : unmanaged
{
    readonly T[] values;
    readonly ushort[] wide = [];
    readonly byte[] narrow = [];

    internal Few(T[] all)
    {
        Dictionary<T, ushort> numbers = [];
        var places = new ushort[all.Length];
        for (int i = 0; i < all.Length; i++)
        {
            if (!numbers.TryGetValue(all[i], out ushort number)) numbers[all[i]] = number = (ushort)numbers.Count;
            places[i] = number;
        }
        values = new T[numbers.Count];
        foreach (var (value, number) in numbers) values[number] = value;
        if (values.Length > 256) wide = places;
        else narrow = Array.ConvertAll(places, static place => (byte)place);
    }

    internal T[] All()
    {
        var all = new T[wide.Length + narrow.Length];
        for (int i = 0; i < wide.Length; i++) all[i] = values[wide[i]];
        for (int i = 0; i < narrow.Length; i++) all[i] = values[narrow[i]];
        return all;
    }
}
