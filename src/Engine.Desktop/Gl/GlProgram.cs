/*
 * Compiles two shaders and links them into one program on construction, throwing with the driver's
 * log if a step fails. The program is created first because Compile attaches each shader to it.
 * Uniform places are looked up by name on first use and then remembered.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A compiled pair of shaders and where its uniforms lie.</summary>
sealed class GlProgram
{
    readonly GL gl;
    readonly Dictionary<string, int> places = [];

    internal readonly uint Id;

    internal GlProgram(GL gl, (string Vertex, string Fragment) source)
    {
        this.gl = gl;
        Id = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, source.Vertex), fragment = Compile(ShaderType.FragmentShader, source.Fragment);
        NativeHeap.Spread(() => gl.LinkProgram(Id));
        if (gl.GetProgram(Id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException("A shader does not link: " + gl.GetProgramInfoLog(Id));
        // Only after linking: the linked program has its own code and needs the shaders no more.
        foreach (uint shader in (ReadOnlySpan<uint>)[vertex, fragment])
        {
            gl.DetachShader(Id, shader);                                  // a program holds on to what is attached
            gl.DeleteShader(shader);
        }
    }

    internal int this[string uniform]
    {
        get
        {
            // A name the program doesn't have gives -1, which is remembered too; OpenGL ignores
            // values set at -1.
            if (!places.TryGetValue(uniform, out int place)) places[uniform] = place = gl.GetUniformLocation(Id, uniform);
            return place;
        }
    }

    uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"A {type} does not compile: {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(Id, shader);
        return shader;
    }
}
