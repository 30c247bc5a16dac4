using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>A picture of what stands still, for devices without a GPU, where every pixel counts.
/// While the view rests it is kept with its depths, and only the rest is drawn into a copy of it.
/// Where something leaves the picture it is mended, and whoever comes to rest enters it. Slow light is followed strip by strip.</summary>
sealed class GlStill
{
    /// <summary>A rectangle of pixels from the bottom left; the far ends don't belong to it.</summary>
    internal readonly record struct Box(int Left, int Low, int Right, int High)
    {
        internal long Area => Right <= Left || High <= Low ? 0 : (long)(Right - Left) * (High - Low);
        internal Box With(Box other) =>
            new(Math.Min(Left, other.Left), Math.Min(Low, other.Low), Math.Max(Right, other.Right), Math.Max(High, other.High));

        internal bool Meets(Box other) => Left < other.Right && other.Left < Right && Low < other.High && other.Low < High;
    }

    /// <summary>What becomes of a thing in this frame.</summary>
    internal enum Fate : byte { Anew, Enters, Kept }

    const int SettledFrames = 6;                         // frames until a thing counts as still
    const int PlacingFloats = 20;                        // floats of the view that place things; the others light them
    const int BeamsAt = 44;                              // from here four floats are for beams: what they light is drawn anew in any case
    const int AirAt = 52;                                // from here four floats are for fog and veil
    const float NearestDepth = 0.5f;                     // metres
    const float FarthestDepth = 400;                     // metres
    const float LightSlack = 0.004f;                     // a difference from which strips follow the light
    const float LightJump = 0.01f;                       // a difference from which the whole picture follows it at once
    const int Strips = 10;
    const int MostHoles = 4;                             // in one frame; those near each other become one
    const float LooserFactor = 1.5f;                     // holes become one if that adds at most so many times the new one's area

    readonly Dictionary<ulong, Box> kept = [];           // by mark: where in the picture it is
    readonly List<Box> holes = [];
    Dictionary<ulong, int> ages = [], before = [];
    // By call: where its instances begin in `marks`, `parts` and `places`; the printed and the plain faces of a thing are two calls.
    int[] starts = [];
    ulong[] marks = [];
    Fate[] parts = [];
    Box[] places = [];
    float[] view = [], last = [];
    int nextStrip = Strips;                              // the next one to follow the light
    bool holds;

    /// <summary>The parts of the picture that are wiped and drawn again before anything enters it.</summary>
    internal List<Box> Holes => holes;
    internal RenderTexture? Picture { get; set; }

    /// <summary>Finds what can be kept of the last picture; false: all of the list is to be drawn as it is.</summary>
    internal bool FindKept(DrawList list, ReadOnlySpan<float> now, RenderTexture frame)
    {
        holds &= Picture is { } old && old.Width == frame.Width && old.Height == frame.Height;
        Mark(list);
        var rests = last.Length == now.Length && now[..PlacingFloats].SequenceEqual(last.AsSpan(0, PlacingFloats));
        if (last.Length != now.Length) last = new float[now.Length];
        now.CopyTo(last);
        if (!rests) return holds = false;

        holes.Clear();
        float drift = Drift(now);
        if (!holds || drift > LightJump) Begin(now, frame);
        else if (nextStrip == Strips && drift > LightSlack) Follow(now);
        foreach (var (mark, place) in kept)
            if (!ages.ContainsKey(mark))
            {
                Tear(place);
                kept.Remove(mark);
            }
        if (nextStrip < Strips) holes.Add(new(frame.Width * nextStrip / Strips, 0, frame.Width * ++nextStrip / Strips, frame.Height));
        for (int i = 0; i < list.CallCount; i++) Decide(list, i, frame);
        return holds = kept.Count > list.CallCount / 4;
    }

    void Decide(DrawList list, int index, RenderTexture frame)
    {
        ref var call = ref list.Calls[index];
        for (int k = 0, i = starts[index]; k < call.Instances; k++, i++)
        {
            if (marks[i] == 0) parts[i] = Fate.Anew;
            else if (kept.TryGetValue(marks[i], out places[i])) parts[i] = Fate.Kept;
            else if (ages[marks[i]] < SettledFrames) parts[i] = Fate.Anew;
            else
            {
                kept[marks[i]] = places[i] = Around(list.Instances[call.Instance + k], call.Mesh!.Bounds, frame);
                parts[i] = Fate.Enters;
            }
        }
    }

    /// <summary>Whether anything of a call has to be drawn: not all of it is simply kept.</summary>
    internal bool Draws(DrawList list, int index)
    {
        ref var call = ref list.Calls[index];
        for (int i = starts[index], end = i + call.Instances; i < end; i++)
        {
            if (parts[i] != Fate.Kept) return true;
            foreach (var hole in holes) if (places[i].Meets(hole)) return true;
        }
        return call.Mesh == null;
    }

    /// <summary>The next of a call's instances that belong to a part, from `at` on, as a call of their own:
    /// all, or those in one of the picture's holes.</summary>
    internal bool Next(DrawList list, int index, Fate part, ref int at, out DrawCall some, Box? hole = null)
    {
        ref var call = ref list.Calls[index];
        int start = starts[index], first = at;
        while (first < call.Instances && !Fits(start + first)) first++;
        at = first;
        while (at < call.Instances && Fits(start + at)) at++;
        some = call with { Instance = call.Instance + first, Instances = at - first };
        return at > first;

        bool Fits(int i) => parts[i] == part && (hole is not { } box || places[i].Meets(box));
    }

    // An empty picture.
    void Begin(ReadOnlySpan<float> now, RenderTexture frame)
    {
        kept.Clear();
        holes.Add(new(0, 0, frame.Width, frame.Height));
        if (view.Length != now.Length) view = new float[now.Length];
        Follow(now);
        nextStrip = Strips;
    }

    void Follow(ReadOnlySpan<float> now)
    {
        now.CopyTo(view);
        nextStrip = 0;
    }

    void Tear(Box place)
    {
        if (place.Area == 0) return;
        while (holes.Count > 0)
        {
            var (nearest, least) = (0, long.MaxValue);
            for (int i = 0; i < holes.Count; i++)
                if (place.With(holes[i]).Area - holes[i].Area is var more && more < least) (nearest, least) = (i, more);
            if (least > LooserFactor * place.Area && holes.Count < MostHoles) break;
            place = place.With(holes[nearest]);
            holes.RemoveAt(nearest);
        }
        holes.Add(place);
    }

    // How far the light has gone from the picture's. Fog and veil are told in metres: what they do to things counts.
    float Drift(ReadOnlySpan<float> now)
    {
        if (view.Length == 0) return 0;
        float most = 0;
        for (int i = PlacingFloats; i < view.Length; i++)
        {
            if (i is >= BeamsAt and < BeamsAt + 4 or >= AirAt and < AirAt + 4) continue;
            most = MathF.Max(most, MathF.Abs(now[i] - view[i]));
        }
        for (float away = NearestDepth; away < FarthestDepth; away *= 1.4f)
            most = MathF.Max(most, MathF.Abs(Hazy(now[AirAt..], away) - Hazy(view.AsSpan(AirAt), away)));
        return most;
    }

    // How much haze lies before a thing: the shaders work it out in the same way.
    static float Hazy(ReadOnlySpan<float> air, float away)
    {
        float fog = Math.Clamp((away - air[0]) * air[1], 0, 1);
        float veil = air[3] * Maths.Smooth(Math.Clamp((away - air[2]) / 1.2f, 0, 1));
        return MathF.Max(fog, veil);
    }

    // All that a thing can touch; the view begins with the matrix that leads to the screen.
    Box Around(in Instance place, in Bounds bounds, RenderTexture frame)
    {
        var toScreen = MemoryMarshal.Read<Matrix4x4>(MemoryMarshal.AsBytes(view.AsSpan()));
        var (middle, half) = (bounds.Center, bounds.Size / 2);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue), size = new(frame.Width, frame.Height);
        for (int corner = 0; corner < 8; corner++)
        {
            var at = new Vector4(middle + half * new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1), 1);
            var inWorld = new Vector4(Vector4.Dot(place.X, at), Vector4.Dot(place.Y, at), Vector4.Dot(place.Z, at), 1);
            var seen = Vector4.Transform(inWorld, toScreen);
            if (seen.W < 0.01f) return new(0, 0, frame.Width, frame.Height);      // beside the eye or behind it
            var point = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * size;
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }
        (low, high) = (Vector2.Clamp(low - Vector2.One, default, size), Vector2.Clamp(high + 2 * Vector2.One, default, size));
        return new((int)low.X, (int)low.Y, (int)high.X, (int)high.Y);
    }

    // A number for each solid thing that is another one as soon as anything about it changes; 0 for people and all that is seen through.
    void Mark(DrawList list)
    {
        if (starts.Length < list.CallCount) starts = new int[list.Calls.Length];
        int all = 0;
        for (int i = 0; i < list.CallCount; i++) (starts[i], all) = (all, all + list.Calls[i].Instances);
        if (marks.Length < all) (marks, parts, places) = (new ulong[all * 2], new Fate[all * 2], new Box[all * 2]);
        (ages, before) = (before, ages);
        ages.Clear();
        for (int i = 0; i < list.CallCount; i++)
        {
            ref var call = ref list.Calls[i];
            var own = marks.AsSpan(starts[i], call.Instances);
            own.Clear();
            if (call.Mesh is not { Skinned: false } || call.Pass == Pass.Blended) continue;
            var kind = KindOf(call);
            for (int k = 0; k < own.Length; k++)
            {
                var sum = kind;
                foreach (var part in MemoryMarshal.Cast<Instance, ulong>(list.Instances.AsSpan(call.Instance + k, 1))) Add(ref sum, part);
                own[k] = sum | 1;
                ages[own[k]] = before.GetValueOrDefault(own[k]) + 1;
            }
        }
    }

    // What all instances of a call have in common.
    static ulong KindOf(in DrawCall call)
    {
        var (mesh, material) = (call.Mesh!, call.Material!);
        var kind = 0x9E3779B97F4A7C15ul;
        Add(ref kind, mesh.GetHashCode(), mesh.Version);
        Add(ref kind, material.GetHashCode(), material.Map?.Version ?? 0);
        Add(ref kind, BitConverter.SingleToInt32Bits(material.Tiling.X), BitConverter.SingleToInt32Bits(material.Tiling.Y));
        if (!call.Picked) Add(ref kind, call.First, call.Count);
        Add(ref kind, call.Submesh, (call.Printed ? 1 : 0) | (call.Fine ? 2 : 0) | (call.Mirrored ? 4 : 0));
        return kind;
    }

    static void Add(ref ulong sum, int one, int other) => Add(ref sum, (uint)one | (ulong)(uint)other << 32);

    static void Add(ref ulong sum, ulong part) => sum = BitOperations.RotateLeft((sum ^ part) * 0xD6E8FEB86659FD93ul, 29);
}
