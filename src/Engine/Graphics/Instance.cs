using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One placed thing as the device reads it: the rows of its matrix and its tint.
/// Bodies that bend have no matrix; the first number says where their bones begin.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Instance
{
    internal Vector4 X, Y, Z, Tint;

    internal void Set(in Matrix4x4 m)
    {
        X = new(m.M11, m.M21, m.M31, m.M41);
        Y = new(m.M12, m.M22, m.M32, m.M42);
        Z = new(m.M13, m.M23, m.M33, m.M43);
    }
}
