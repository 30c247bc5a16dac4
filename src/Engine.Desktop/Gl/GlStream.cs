using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// Numbers that are new every frame. A few buffers take turns, so that none is written while it is drawn from, and none is ever made anew:
/// drivers that get fresh memory each frame grow without end.
sealed unsafe class GlStream
{
    const int Turns = 4, Smallest = 1024;

    readonly GL gl;
    readonly BufferTargetARB target;
    readonly uint[] buffers = new uint[Turns];
    readonly nuint[] sizes = new nuint[Turns];
    int turn;

    internal GlStream(GL gl, BufferTargetARB target)
    {
        (this.gl, this.target) = (gl, target);
        for (int i = 0; i < Turns; i++) buffers[i] = gl.GenBuffer();
    }

    /// The buffer with what was sent last.
    internal uint Buffer => buffers[turn];

    /// Leaves it bound.
    internal void Send<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        turn = (turn + 1) % Turns;
        nuint size = (nuint)(data.Length * sizeof(T));
        gl.BindBuffer(target, Buffer);
        if (size > sizes[turn] || sizes[turn] == 0)
        {
            sizes[turn] = (nuint)BitOperations.RoundUpToPowerOf2(Math.Max(size, Smallest));
            gl.BufferData(target, sizes[turn], null, BufferUsageARB.DynamicDraw);
        }
        if (size > 0) fixed (T* first = data) gl.BufferSubData(target, 0, size, first);
    }
}
