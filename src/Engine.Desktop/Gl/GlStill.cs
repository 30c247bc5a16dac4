using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Without a GPU every pixel counts. While the view rests, what stands still is kept as a picture with its depths, and only the rest is drawn into a copy of it.
/// Where something leaves the picture it is mended, and whoever comes to rest enters it. Slow light is followed strip by strip.
sealed class GlStill
{
    /// Pixels from the bottom left; the far ends don't belong to it.
    internal readonly record struct Box(int Left, int Low, int Right, int High)
    {
        internal bool Empty => Right <= Left || High <= Low;
        internal Box With(Box other) => Empty ? other : other.Empty ? this : new(Math.Min(Left, other.Left), Math.Min(Low, other.Low), Math.Max(Right, other.Right), Math.Max(High, other.High));
        internal bool Meets(Box other) => Left < other.Right && other.Left < Right && Low < other.High && other.Low < High;
    }

    const int Settled = 6;                               // frames until a thing counts as still
    const int Exact = 20;                                // floats of the view that place things; the others light them
    const int Air = 52;                                  // the floats that tell the fog
    const float Nearest = 0.5f, Farthest = 400;          // metres
    const float LightSlack = 0.004f, LightJump = 0.01f;  // differences from which strips follow, and the whole picture at once
    const int Strips = 10;

    readonly Dictionary<ulong, Box> kept = [];           // and where in the picture it is
    Dictionary<ulong, int> ages = [], before = [];
    ulong[] marks = [];
    float[] view = [], last = [];
    int strip = Strips;                                  // the next one to follow the light
    bool holds;

    /// By call: the picture has it, once those that enter it now are drawn.
    internal bool[] Has { get; private set; } = [];
    internal bool[] Enters { get; private set; } = [];
    /// What is wiped before they are.
    internal Box Torn { get; private set; }
    internal RenderTexture? Picture { get; set; }

    /// False: all of the list is to be drawn as it is.
    internal bool Look(DrawList list, ReadOnlySpan<float> now, RenderTexture frame)
    {
        holds &= Picture is { } old && old.Width == frame.Width && old.Height == frame.Height;
        Mark(list);
        var rests = last.Length == now.Length && now[..Exact].SequenceEqual(last.AsSpan(0, Exact));
        if (last.Length != now.Length) last = new float[now.Length];
        now.CopyTo(last);
        if (!rests) return holds = false;

        Torn = default;
        float drift = Drift(now);
        if (!holds || drift > LightJump) Begin(now, frame);
        else if (strip == Strips && drift > LightSlack) Follow(now);
        foreach (var (mark, place) in kept)
            if (!ages.ContainsKey(mark))
            {
                Torn = Torn.With(place);
                kept.Remove(mark);
            }
        if (Torn.Empty && strip < Strips) Torn = new(frame.Width * strip / Strips, 0, frame.Width * ++strip / Strips, frame.Height);
        for (int i = 0; i < list.CallCount; i++)
        {
            Has[i] = kept.TryGetValue(marks[i], out var place);
            Enters[i] = Has[i] && place.Meets(Torn);
            if (Has[i] || marks[i] == 0 || ages[marks[i]] < Settled || holds && !Torn.Empty) continue;
            kept[marks[i]] = Around(list, list.Calls[i], frame);
            Has[i] = Enters[i] = true;
        }
        return holds = kept.Count > list.CallCount / 4;
    }

    /// An empty picture.
    void Begin(ReadOnlySpan<float> now, RenderTexture frame)
    {
        kept.Clear();
        holds = false;
        Torn = new(0, 0, frame.Width, frame.Height);
        if (view.Length != now.Length) view = new float[now.Length];
        Follow(now);
        strip = Strips;
    }

    void Follow(ReadOnlySpan<float> now)
    {
        now.CopyTo(view);
        strip = 0;
    }

    /// How far the light has gone from the picture's. Fog and veil are told in metres: what they do to things counts.
    float Drift(ReadOnlySpan<float> now)
    {
        if (view.Length == 0) return 0;
        float most = 0;
        for (int i = Exact; i < view.Length; i++) if (i is < Air or >= Air + 4) most = MathF.Max(most, MathF.Abs(now[i] - view[i]));
        for (float away = Nearest; away < Farthest; away *= 1.4f) most = MathF.Max(most, MathF.Abs(Hazy(now[Air..], away) - Hazy(view.AsSpan(Air), away)));
        return most;
    }

    static float Hazy(ReadOnlySpan<float> air, float away) => MathF.Max(Math.Clamp((away - air[0]) * air[1], 0, 1), air[3] * Maths.Smooth(Math.Clamp((away - air[2]) / 1.2f, 0, 1)));

    /// All that a call can touch; the view begins with the matrix that leads to the screen.
    Box Around(DrawList list, in DrawCall call, RenderTexture frame)
    {
        var toScreen = MemoryMarshal.Read<Matrix4x4>(MemoryMarshal.AsBytes(view.AsSpan()));
        var (middle, half) = (call.Mesh!.Bounds.Center, call.Mesh.Bounds.Size / 2);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue), size = new(frame.Width, frame.Height);
        foreach (ref var place in list.Instances.AsSpan(call.Instance, call.Instances))
            for (int corner = 0; corner < 8; corner++)
            {
                var at = new Vector4(middle + half * new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1), 1);
                var seen = Vector4.Transform(new Vector4(Vector4.Dot(place.X, at), Vector4.Dot(place.Y, at), Vector4.Dot(place.Z, at), 1), toScreen);
                if (seen.W < 0.01f) return new(0, 0, frame.Width, frame.Height);      // beside the eye or behind it
                var point = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * size;
                (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
            }
        (low, high) = (Vector2.Clamp(low - Vector2.One, default, size), Vector2.Clamp(high + 2 * Vector2.One, default, size));
        return new((int)low.X, (int)low.Y, (int)high.X, (int)high.Y);
    }

    /// A number for each solid call that is another one as soon as anything about it changes; 0 for people and all that is seen through.
    void Mark(DrawList list)
    {
        if (marks.Length < list.CallCount) (marks, Has, Enters) = (new ulong[list.Calls.Length], new bool[list.Calls.Length], new bool[list.Calls.Length]);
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
