using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Device memory of a texture or a mesh. Where nobody destroyed that but only forgot it, the collector tells,
/// and the device gets its memory back all the same.</summary>
abstract class GlAsset(GL gl)
{
    static readonly ConcurrentQueue<GlAsset> lost = [];

    /// <summary>The device that holds it. Assets may outlive a device; what another one made is useless.</summary>
    internal GL Gl { get; } = gl;

    internal void Delete()
    {
        GC.SuppressFinalize(this);
        Free();
    }

    /// <summary>Gives back the memory of assets that were forgotten; false: there was nothing.</summary>
    internal static bool FreeLost(GL gl)
    {
        if (lost.IsEmpty) return false;
        while (lost.TryDequeue(out var one)) if (one.Gl == gl) one.Free();
        return true;
    }

    protected abstract void Free();

    ~GlAsset() => lost.Enqueue(this);
}
