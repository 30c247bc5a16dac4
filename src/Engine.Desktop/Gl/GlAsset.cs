using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// Device memory of a texture or a mesh. Where nobody destroyed that but only forgot it, the collector tells,
/// and the device gets its memory back all the same.
abstract class GlAsset(GL gl)
{
    static readonly ConcurrentQueue<GlAsset> lost = [];

    /// Assets may outlive a device; what another one made is useless.
    internal GL Gl { get; } = gl;

    internal void Delete()
    {
        GC.SuppressFinalize(this);
        Free();
    }

    /// False: there was nothing.
    internal static bool FreeLost(GL gl)
    {
        if (lost.IsEmpty) return false;
        while (lost.TryDequeue(out var one)) if (one.Gl == gl) one.Free();
        return true;
    }

    protected abstract void Free();

    ~GlAsset() => lost.Enqueue(this);
}
