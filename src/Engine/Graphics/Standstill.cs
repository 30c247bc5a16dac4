/*
 * Folds all that the cameras and the interface draw into one number per frame, to tell whether the
 * picture has stopped changing. While time stands, `Look` adds each camera's lists; `EndFrame`
 * then adds the interface, compares with the frame before and starts anew. `Now` turns true after
 * 20 equal frames.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// Whether all stands still behind an open card: then the same picture need not be drawn sixty times a second.
static class Standstill
{
    const int Sure = 20;                                                  // frames alike

    static ulong sum, last;
    static int alike;

    internal static bool Now => alike >= Sure && Time.Scale == 0;

    /// What one camera sees.
    internal static void Look(Camera camera, DrawList list)
    {
        if (Time.Scale != 0) return;
        // Only the filled part of each array counts.
        Add(MemoryMarshal.AsBytes<Instance>(list.Instances.AsSpan(0, list.InstanceCount)));
        Add(MemoryMarshal.AsBytes<Vector4>(list.Bones.AsSpan(0, list.BoneRows)));
        Add(MemoryMarshal.AsBytes<QuadVertex>(list.Quads.Vertices.AsSpan(0, list.Quads.Count)));
        var view = camera.View * camera.Projection;
        Add(MemoryMarshal.AsBytes(new ReadOnlySpan<Matrix4x4>(in view)));
    }

    internal static void EndFrame()
    {
        Add(MemoryMarshal.AsBytes([UiDrawList.Now.Version, UiDrawList.Now.IndexCount]));
        // A held pointer or running time sets the count back to 0.
        alike = Time.Scale == 0 && sum == last && !Pointer.Down ? alike + 1 : 0;
        (last, sum) = (sum, 0);
    }

    static void Add(ReadOnlySpan<byte> bytes)
    {
        // The rotation makes order matter: the same parts swapped give another sum.
        foreach (ulong part in MemoryMarshal.Cast<byte, ulong>(bytes)) sum = BitOperations.RotateLeft((sum ^ part) * 0xD6E8FEB86659FD93ul, 29);
    }

    internal static void Reset() => (sum, last, alike) = (0, 0, 0);
}
