using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Makes meshes small that nobody has read for a while, whenever memory is given back: their corners share few places,
/// directions and colours.
/// Most are read once, when the device takes them or others are joined from them, and then lie about for days.</summary>
static class MeshShelf
{
    const int IdleFrames = 300;                          // frames until a mesh that nobody reads is put away

    static readonly Lock gate = new();
    static readonly List<WeakReference<Mesh>> all = [];

    /// <summary>Puts a mesh on the shelf, from any thread.</summary>
    internal static void Add(Mesh mesh)
    {
        lock (gate) all.Add(new(mesh));
    }

    internal static async Task PutAway()
    {
        var idle = FindIdle();
        var read = idle.ConvertAll(static mesh => mesh.ReadIn);
        var small = await Main.Aside(() =>
        {
            var alike = new Alike();
            return idle.ConvertAll(mesh => mesh.Small(alike));
        });
        for (int i = 0; i < idle.Count; i++) if (idle[i].ReadIn == read[i]) idle[i].PutAway(small[i]);
    }

    static List<Mesh> FindIdle()
    {
        List<Mesh> idle = [];
        lock (gate)
        {
            all.RemoveAll(static one => !one.TryGetTarget(out var mesh) || mesh.Dead);
            foreach (var one in all)
                if (one.TryGetTarget(out var mesh) && mesh.Spread > 0 && Time.Frame - mesh.ReadIn >= IdleFrames) idle.Add(mesh);
        }
        return idle;
    }
}

/// <summary>The arrays of a mesh, as `MeshShelf` keeps them.</summary>
sealed record SmallMesh(
    Few<Vector3> Positions, Few<Vector3> Normals, Few<Vector4> Tangents, Few<Color> Colors, Few<Vector2> Uvs,
    Few<byte> BoneCounts, Few<(int, float)> Weights, FewSteps[] Triangles);

/// <summary>Lets meshes share equal lists: coarse twins, dyed clothes and things of one build have many in common.</summary>
sealed class Alike
{
    readonly Dictionary<int, Array> known = [];

    /// <summary>One array for all who have the same in it.</summary>
    internal T[] Share<T>(T[] array) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(array.AsSpan());
        var hash = new HashCode();
        hash.AddBytes(bytes);
        ref var first = ref CollectionsMarshal.GetValueRefOrAddDefault(known, hash.ToHashCode(), out _);
        if (first is T[] same && MemoryMarshal.AsBytes(same.AsSpan()).SequenceEqual(bytes)) return same;
        first = array;
        return array;
    }
}

/// <summary>An array as the values in it, each once, and which stands where.</summary>
readonly struct Few<T> where T : unmanaged
{
    readonly T[] values;
    readonly ushort[] wide = [];
    readonly byte[] narrow = [];

    internal Few(T[] all, Alike alike)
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
        values = alike.Share(values);
        if (values.Length > 256) wide = alike.Share(places);
        else narrow = alike.Share(Array.ConvertAll(places, static place => (byte)place));
    }

    internal int Count => wide.Length + narrow.Length;

    internal T[] All()
    {
        var all = new T[Count];
        Lay(all);
        return all;
    }

    internal void Lay(Span<T> all)
    {
        for (int i = 0; i < wide.Length; i++) all[i] = values[wide[i]];
        for (int i = 0; i < narrow.Length; i++) all[i] = values[narrow[i]];
    }
}

/// <summary>The corners of triangles, each as how far it lies behind the first one that is still to come:
/// nearly always a single byte.</summary>
readonly struct FewSteps
{
    const byte FarStep = 255;                            // the corner itself follows, in two bytes

    readonly byte[] steps;

    internal FewSteps(int[] corners, Alike alike)
    {
        List<byte> steps = new(corners.Length);
        int next = 0;
        foreach (int corner in corners)
        {
            if (next - corner is >= 0 and < FarStep and var step) steps.Add((byte)step);
            else steps.AddRange([FarStep, (byte)corner, (byte)(corner >> 8)]);
            next = Math.Max(next, corner + 1);
        }
        (this.steps, Count) = (alike.Share(steps.ToArray()), corners.Length);
    }

    internal int Count { get; }

    internal int[] All()
    {
        var all = new int[Count];
        Lay(all);
        return all;
    }

    internal void Lay(Span<int> corners)
    {
        for (int i = 0, at = 0, next = 0; i < Count; i++)
        {
            int step = steps[at++], corner = next - step;
            if (step == FarStep) corner = steps[at++] | steps[at++] << 8;
            corners[i] = corner;
            next = Math.Max(next, corner + 1);
        }
    }
}
