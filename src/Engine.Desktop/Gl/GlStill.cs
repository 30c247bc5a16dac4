using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Without a GPU every pixel counts. While the view rests, what stands still is kept as a picture with its depths, and only the rest is drawn into a copy of it.
sealed class GlStill
{
    internal enum Way { All, Rest, Anew }

    const int Settled = 6, Again = 60;                   // frames: until a thing counts as still; until those that came to rest are taken in
    const int Newcomers = 4;
    const int Exact = 20;                                // floats of the view that place things; the others light them
    const float LightSlack = 0.004f;

    readonly HashSet<ulong> kept = [];
    Dictionary<ulong, int> ages = [], before = [];
    ulong[] marks = [];
    float[] view = [], last = [];
    int built;
    bool holds;

    /// By call: the picture has it, or is to have it.
    internal bool[] Has { get; private set; } = [];
    internal RenderTexture? Picture { get; set; }

    /// What to draw of a list: all of it, only what the picture lacks, or the picture first.
    internal Way Look(DrawList list, ReadOnlySpan<float> now, RenderTexture frame)
    {
        holds &= Picture is { } old && old.Width == frame.Width && old.Height == frame.Height;
        built++;
        Mark(list);
        var rests = last.Length == now.Length && now[..Exact].SequenceEqual(last.AsSpan(0, Exact));
        if (!rests) (last, holds) = (last.Length == now.Length ? last : new float[now.Length], false);
        now.CopyTo(last);
        if (!rests) return Way.All;

        if (holds && Lit(now) && Complete(list, out int newcomers) && (newcomers < Newcomers || built < Again)) return Way.Rest;

        kept.Clear();
        for (int i = 0; i < list.CallCount; i++) if (Has[i] = marks[i] != 0 && ages[marks[i]] >= Settled) kept.Add(marks[i]);
        holds = kept.Count > list.CallCount / 4;
        if (!holds) return Way.All;

        built = 0;
        if (view.Length != now.Length) view = new float[now.Length];
        now.CopyTo(view);
        return Way.Anew;
    }

    bool Lit(ReadOnlySpan<float> now)
    {
        for (int i = Exact; i < now.Length; i++) if (MathF.Abs(now[i] - view[i]) > LightSlack) return false;
        return true;
    }

    /// Whether everything in the picture still stands there, and how much else has come to rest.
    bool Complete(DrawList list, out int newcomers)
    {
        int found = newcomers = 0;
        for (int i = 0; i < list.CallCount; i++)
        {
            Has[i] = marks[i] != 0 && kept.Contains(marks[i]);
            if (Has[i]) found++;
            else if (marks[i] != 0 && ages[marks[i]] >= Settled) newcomers++;
        }
        return found == kept.Count;
    }

    /// A number for each solid call that is another one as soon as anything about it changes; 0 for people and all that is seen through.
    void Mark(DrawList list)
    {
        if (marks.Length < list.CallCount) (marks, Has) = (new ulong[list.Calls.Length], new bool[list.Calls.Length]);
        (ages, before) = (before, ages);
        ages.Clear();
        for (int i = 0; i < list.CallCount; i++)
        {
            ref var call = ref list.Calls[i];
            marks[i] = 0;
            if (call.Mesh is not { Skinned: false } mesh || call.Pass == Pass.Blended) continue;
            var sum = 0x9E3779B97F4A7C15ul;
            Add(ref sum, (uint)mesh.GetHashCode() | (ulong)mesh.Version << 32);
            Add(ref sum, (uint)call.Material!.GetHashCode() | (ulong)(call.Material.Map?.Version ?? 0) << 32);
            Add(ref sum, BitConverter.SingleToUInt32Bits(call.Material.Tiling.X) | (ulong)BitConverter.SingleToUInt32Bits(call.Material.Tiling.Y) << 32);
            if (!call.Picked) Add(ref sum, (uint)call.First | (ulong)(uint)call.Count << 32);
            Add(ref sum, (uint)call.Submesh | (call.Printed ? 1ul << 32 : 0) | (call.Fine ? 1ul << 33 : 0) | (call.Mirrored ? 1ul << 34 : 0));
            foreach (var part in MemoryMarshal.Cast<Instance, ulong>(list.Instances.AsSpan(call.Instance, call.Instances))) Add(ref sum, part);
            marks[i] = sum | 1;
            ages[marks[i]] = before.GetValueOrDefault(marks[i]) + 1;
        }
    }

    static void Add(ref ulong sum, ulong part) => sum = BitOperations.RotateLeft((sum ^ part) * 0xD6E8FEB86659FD93ul, 29);
}
