using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A texture in device memory, premultiplied, row 0 at the bottom. One that cameras draw into has frames as well.</summary>
sealed class GlTexture : GlAsset
{
    const InternalFormat Depth = InternalFormat.DepthComponent32f;        // read and written again, each stays what it was

    readonly GL gl;

    internal readonly uint Id;
    internal int Version;
    /// <summary>The frame in which it was last shown.</summary>
    internal int LastShownFrame;
    /// <summary>Frame to draw into, and the one to read from when the first has several samples a pixel.</summary>
    internal uint Frame, Resolved;
    uint colors, depth;

    internal GlTexture(GL gl) : base(gl)
    {
        this.gl = gl;
        Id = gl.GenTexture();
    }

    internal void Send(Texture texture)
    {
        Version = texture.Version;
        gl.BindTexture(TextureTarget.Texture2D, Id);
        if (texture.Blank)
        {
            Send(0, (1, 1), [default]);                   // as good as any number of clear pixels
            Dress(texture, mipmaps: false);
            return;
        }
        using var made = texture.Make();
        for (int level = 0; level < (texture.Smooth ? made.Levels : 1); level++) Send(level, made.Size(level), made.Level(level));
        Dress(texture, texture.Smooth);
    }

    void Send(int level, (int Width, int Height) size, ReadOnlySpan<Color32> all) =>
        gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)size.Width, (uint)size.Height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, all);

    void Dress(Texture texture, bool mipmaps)
    {
        var filter = texture.Smooth ? GLEnum.Linear : GLEnum.Nearest;
        var beyond = texture.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge;
        // one size only, the sharper of the two at hand: half the work of blending both
        if (mipmaps) gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.4f);
        Sample(gl, beyond, larger: filter, smaller: mipmaps ? GLEnum.LinearMipmapNearest : filter);
    }

    /// <summary>Sets how the bound texture goes on beyond its rim, and is read where it is shown larger or smaller than it is.</summary>
    internal static void Sample(GL gl, GLEnum beyond, GLEnum larger, GLEnum smaller)
    {
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)beyond);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)beyond);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)larger);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)smaller);
    }

    /// <summary>Makes it something to draw into.</summary>
    internal unsafe void MakeTarget(RenderTexture texture)
    {
        Version = texture.Version;
        uint width = (uint)texture.Width, height = (uint)texture.Height;
        gl.BindTexture(TextureTarget.Texture2D, Id);
        Dress(texture, mipmaps: false);                   // first: drivers make room for smaller copies unless they know better
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);

        Resolved = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Resolved);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Id, 0);
        Frame = Resolved;
        if (texture.Samples > 1)
        {
            Frame = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, Frame);
            colors = Buffer(InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0, width, height, texture.Samples);
        }
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>Gives it room for depths, for cameras; pictures of pictures need none. Its frame must be bound.</summary>
    internal void Deepen(RenderTexture texture)
    {
        if (depth != 0) return;
        depth = Buffer(Depth, FramebufferAttachment.DepthAttachment, (uint)texture.Width, (uint)texture.Height, texture.Samples);
    }

    uint Buffer(InternalFormat format, FramebufferAttachment place, uint width, uint height, int samples)
    {
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples > 1 ? (uint)samples : 0, format, width, height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    protected override void Free()
    {
        gl.DeleteTexture(Id);
        if (Resolved != 0) gl.DeleteFramebuffer(Resolved);
        if (Frame != Resolved) gl.DeleteFramebuffer(Frame);
        if (colors != 0) gl.DeleteRenderbuffer(colors);
        if (depth != 0) gl.DeleteRenderbuffer(depth);
    }
}
