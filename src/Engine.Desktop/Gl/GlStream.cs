using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Numbers that are new every frame.
/// A few buffers take turns, so that none is written while it is drawn from, and none is ever made anew:
/// drivers that get fresh memory each frame grow without end.</summary>
sealed unsafe class GlStream
{
    const int BufferCount = 4;

    readonly GL gl;
    readonly BufferTargetARB target;
    readonly bool whole;
    readonly int smallest;
    readonly uint[] buffers = new uint[BufferCount], arrays = new uint[BufferCount];
    readonly nuint[] sizes = new nuint[BufferCount];
    int turn;

    /// <summary>A stream into buffers of one kind.
    /// `whole`: the turns lie in one buffer, for those who point at it once and for all.</summary>
    internal GlStream(GL gl, BufferTargetARB target, bool whole = false, int smallest = 1024)
    {
        (this.gl, this.target, this.whole, this.smallest) = (gl, target, whole, smallest);
        for (int i = 0; i < BufferCount; i++) buffers[i] = whole && i > 0 ? buffers[0] : gl.GenBuffer();
    }

    /// <summary>The buffer with what was sent last.</summary>
    internal uint Buffer => buffers[turn];
    /// <summary>Where the last sent numbers begin in `Buffer`, in bytes.</summary>
    internal nuint Start => whole ? (nuint)turn * sizes[turn] : 0;

    /// <summary>Binds a vertex array of this turn. True: it is new, and its layout is still to be told.
    /// A driver prepares a program once more for arrays that are laid out again and again.</summary>
    internal bool BindArray()
    {
        bool made = arrays[turn] != 0;
        if (!made) arrays[turn] = gl.GenVertexArray();
        gl.BindVertexArray(arrays[turn]);
        return !made;
    }

    /// <summary>Sends numbers to the next buffer in turn, and leaves it bound.</summary>
    internal void Send<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        turn = (turn + 1) % BufferCount;
        nuint size = (nuint)(data.Length * sizeof(T));
        gl.BindBuffer(target, Buffer);
        if (size > sizes[turn] || sizes[turn] == 0)
        {
            sizes[turn] = (nuint)BitOperations.RoundUpToPowerOf2(Math.Max(size, (nuint)smallest));
            if (whole) Array.Fill(sizes, sizes[turn]);
            gl.BufferData(target, whole ? sizes[turn] * BufferCount : sizes[turn], null, BufferUsageARB.DynamicDraw);
        }
        if (size > 0) fixed (T* first = data) gl.BufferSubData(target, (nint)Start, size, first);
    }
}
