/*
 * Manages the frames that are drawn into and copies pictures between them. Scene decides whether
 * the cameras need a frame of their own, Target gives a RenderTexture its device side on first
 * use, and the Blit methods copy or scale, resolving samples where needed. Copy, CopyScreen and
 * Read build on these, and Forget breaks the tie between an asset and the device. Many of these
 * calls leave other framebuffers bound, so whoever draws next must bind its own.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop;

// What is drawn into, and where it goes from there.
unsafe partial class GlPainter
{
    RenderTexture? scene;
    /// <summary>
    /// Tells Present that there is a world to show; Present clears it again.
    /// </summary>
    bool sceneDrawn;

    // The frame the screen's cameras share; null: they draw into the window itself.
    RenderTexture? Scene()
    {
        if (samples <= 1 && Screen.RenderScale >= 1 && (Output != null || still == null))
        {
            if (scene != null) Forget(scene);
            scene = null;       // else its last picture would be laid over every frame to come
            return Output;
        }

        // Several samples, a scale below 1, or a still without an Output need a frame of their
        // own, made anew when its size changes.
        int width = Scaled(Screen.Width), height = Scaled(Screen.Height);
        if (scene.Alive && scene.Width == width && scene.Height == height) return scene;

        if (scene != null) Forget(scene);
        return scene = new(width, height, samples);
    }

    /// <summary>
    /// Rounds to the nearest pixel, 101 at half scale giving 51, and never gives a frame without
    /// size.
    /// </summary>
    static int Scaled(int pixels) => Math.Max(1, (int)(pixels * Screen.RenderScale + 0.5f));

    GlTexture Target(RenderTexture texture)
    {
        if (texture.OnDevice is GlTexture made && made.Gl == gl) return made;

        var device = new GlTexture(gl);
        texture.OnDevice = device;
        // Making a target can happen in the middle of drawing, so the caller's draw frame is bound
        // again afterwards. That binds it for reading too. The noted map is dropped, as the
        // texture binding may have changed.
        uint bound = (uint)gl.GetInteger(GetPName.DrawFramebufferBinding);
        device.MakeTarget(texture);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, bound);
        boundMap = 0;
        return device;
    }

    void Resolve(GlTexture from, int width, int height) => Blit(from.Frame, width, height, from.Resolved, width, height);

    void Blit(GlTexture from, RenderTexture size, uint into, int width, int height)
    {
        uint frame = from.Frame;
        // A frame with several samples can't be scaled by a blit, so it is first resolved at its
        // own size and then scaled. At equal size one blit does both.
        if (size.Samples > 1 && (size.Width != width || size.Height != height))
        {
            Resolve(from, size.Width, size.Height);
            frame = from.Resolved;
        }
        if (frame != into) Blit(frame, size.Width, size.Height, into, width, height);
    }

    void Blit(uint from, int fromWidth, int fromHeight, uint into, int width, int height)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, into);
        gl.BlitFramebuffer(0, 0, fromWidth, fromHeight, 0, 0, width, height,
            ClearBufferMask.ColorBufferBit, Filter(fromWidth == width && fromHeight == height));
    }

    // A driver without a GPU copies what stays as large as it is; for the rest it needs a program.
    static BlitFramebufferFilter Filter(bool same) => same ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear;

    internal override void Copy(RenderTexture from, RenderTexture to)
    {
        to.Drawn++;
        Blit(Target(from).Resolved, from.Width, from.Height, Target(to).Resolved, to.Width, to.Height);
    }

    internal override void CopyScreen(RenderTexture to)
    {
        to.Drawn++;
        var from = Scene();
        int width = from?.Width ?? Screen.Width, height = from?.Height ?? Screen.Height;
        if (from is { Samples: > 1 }) Resolve(Target(from), width, height);
        // The largest centred part with the shape of the goal: from 1920 x 1080 to 256 x 256,
        // finer is 4.21875, the part 1080 x 1080, left 420 and low 0.
        float finer = MathF.Min(width / (float)to.Width, height / (float)to.Height);
        int wide = (int)(to.Width * finer), high = (int)(to.Height * finer);
        int left = (width - wide) / 2, low = (height - high) / 2;
        // Fetched before the two frames are bound, because Target may rebind both.
        uint into = Target(to).Resolved;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from == null ? 0 : Target(from).Resolved);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, into);
        gl.BlitFramebuffer(left, low, left + wide, low + high, 0, 0, to.Width, to.Height,
            ClearBufferMask.ColorBufferBit, Filter(wide == to.Width && high == to.Height));
    }

    internal override Task<Color32[]?> Read(RenderTexture from, Color32[]? into)
    {
        // An array of another length is not filled, so callers must use the one returned.
        // ReadPixels waits for the device, hence the finished task.
        var pixels = into?.Length == from.Width * from.Height ? into : new Color32[from.Width * from.Height];
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Target(from).Resolved);
        gl.ReadPixels(0, 0, (uint)from.Width, (uint)from.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.AsSpan());
        for (int i = 0; i < pixels.Length; i++) pixels[i] = pixels[i].Unmultiplied();
        return Task.FromResult<Color32[]?>(pixels);
    }

    internal override void Forget(Thing asset)
    {
        if (asset is Texture { OnDevice: GlTexture texture } picture)
        {
            // Only the context that made a texture may delete its name; the tie is cut either way.
            // A deleted name can be given out again, so boundMap must not keep it.
            if (texture.Gl == gl) texture.Delete();
            picture.OnDevice = null;
            boundMap = 0;
        }
        if (asset is Mesh { OnDevice: GlMesh mesh } shape)
        {
            if (mesh.Gl == gl) mesh.Delete();
            (shape.OnDevice, shape.Sent) = (null, 0);
        }
    }
}
