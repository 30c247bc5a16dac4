using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>How long the device works on a frame, told a few frames later so that nobody waits for it.</summary>
sealed class GlTimer
{
    const int QueryCount = 4;

    readonly GL gl;
    readonly uint[] queries = new uint[QueryCount];
    int begun;
    bool running;

    internal GlTimer(GL gl)
    {
        this.gl = gl;
        for (int i = 0; i < QueryCount; i++) queries[i] = gl.GenQuery();
    }

    /// <summary>Milliseconds that the device took; 0 until the first answer.</summary>
    internal float Ms { get; private set; }

    internal void Begin()
    {
        if (running) return;
        uint query = queries[begun % QueryCount];
        if (begun >= QueryCount)
        {
            gl.GetQueryObject(query, QueryObjectParameterName.Result, out ulong nanoseconds);
            Ms = nanoseconds / 1e6f;
        }
        begun++;
        gl.BeginQuery(QueryTarget.TimeElapsed, query);
        running = true;
    }

    internal void End()
    {
        if (!running) return;
        gl.EndQuery(QueryTarget.TimeElapsed);
        running = false;
    }
}
