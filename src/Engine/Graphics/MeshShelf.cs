namespace Engine;

/// Most meshes are read once, when the device takes them or others are joined from them, and then lie about for days.
/// Those that nobody has read for a while are kept small: their corners share few places, directions and colours.
static class MeshShelf
{
    const int Every = 64, Idle = 1800;                   // frames between two looks; until a mesh that nobody reads is put away
    const int Share = 30_000;                            // vertices a look
    const int Worth = 150_000;                           // vertices put away that are worth a collection: 7 MB

    static readonly Lock gate = new();
    static readonly List<WeakReference<Mesh>> all = [];
    static int next, gained;

    /// From any thread.
    internal static void Add(Mesh mesh)
    {
        lock (gate) all.Add(new(mesh));
    }

    /// Once a frame.
    internal static void Tidy()
    {
        if (Time.Frame % Every != 0) return;

        List<Mesh>? idle = null;
        lock (gate)
        {
            int vertices = 0;
            for (int looked = all.Count; looked > 0 && vertices < Share; looked--)
            {
                if (next >= all.Count) next = 0;
                if (!all[next].TryGetTarget(out var mesh) || mesh.Dead)
                {
                    all[next] = all[^1];
                    all.RemoveAt(all.Count - 1);
                    continue;
                }
                next++;
                if (Time.Frame - mesh.ReadIn < Idle || mesh.Spread == 0) continue;
                vertices += mesh.Spread;
                (idle ??= []).Add(mesh);
            }
        }
        if (idle != null) PutAway(idle);
    }

    static async void PutAway(List<Mesh> idle)
    {
        var read = idle.ConvertAll(static mesh => mesh.ReadIn);
        var small = await Main.Aside(() => idle.ConvertAll(static mesh => mesh.Small()));
        for (int i = 0; i < idle.Count; i++)
        {
            if (idle[i].ReadIn != read[i]) continue;
            gained += idle[i].Spread;
            idle[i].PutAway(small[i]);
        }
        if (gained < Worth) return;
        gained = 0;
        Device.Collect();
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
