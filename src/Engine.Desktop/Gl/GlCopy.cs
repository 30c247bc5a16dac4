using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// Brings a picture with its depths into a frame by drawing it, which all cores of a processor share; a driver would leave a copy to one.
sealed unsafe class GlCopy
{
    const int DepthsUnit = 3;

    static readonly (string Vertex, string Fragment) shaders =
    (
        """
        #version 330 core
        void main(){ gl_Position = vec4(gl_VertexID == 2 ? 3. : -1., gl_VertexID == 1 ? 3. : -1., 0., 1.); }
        """,
        """
        #version 330 core
        uniform sampler2D map, depths;
        out vec4 result;
        void main(){
          ivec2 at = ivec2(gl_FragCoord.xy);
          result = texelFetch(map, at, 0);
          gl_FragDepth = texelFetch(depths, at, 0).r;
        }
        """
    );

    readonly GL gl;
    readonly GlProgram program;
    readonly uint nothing;                               // corners: the program knows them

    internal GlCopy(GL gl)
    {
        this.gl = gl;
        (program, nothing) = (new(gl, shaders), gl.GenVertexArray());
        gl.UseProgram(program.Id);
        gl.Uniform1(program["depths"], DepthsUnit);
    }

    /// Into the frame that is bound, while neither blending nor culling has changed.
    internal void Draw(GlTexture picture)
    {
        gl.UseProgram(program.Id);
        gl.ActiveTexture(TextureUnit.Texture0 + DepthsUnit);
        gl.BindTexture(TextureTarget.Texture2D, picture.Depths);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, picture.Id);
        gl.BindVertexArray(nothing);
        gl.DepthFunc(DepthFunction.Always);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.DepthFunc(DepthFunction.Lequal);
    }
}
