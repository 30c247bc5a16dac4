using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The interface as a picture of its own: only what changed is drawn into it, and the picture is laid over the world.
/// Panels, pictures and letters lie many deep, so this costs a fraction of drawing them again.</summary>
sealed unsafe class GlOverlay
{
    readonly GL gl;
    readonly GlProgram program;
    readonly GlStream corners;
    readonly UiAreas areas = new();
    readonly Func<RenderTexture, GlTexture> target;
    readonly Action<Thing> forget;
    readonly Action<UiAreas.Area> draw;

    RenderTexture? picture;
    bool holdsAll;                                       // the picture shows all of the interface
    int laid = -1;

    /// <summary>Begins the picture of the interface.
    /// `target` makes its frame, `draw` draws what the interface has in an area into the one that is bound.</summary>
    internal GlOverlay(GL gl, Func<RenderTexture, GlTexture> target, Action<Thing> forget, Action<UiAreas.Area> draw)
    {
        (this.gl, this.target, this.forget, this.draw) = (gl, target, forget, draw);
        program = new(gl, Shaders.Overlay);
        corners = new(gl, BufferTargetARB.ArrayBuffer);
    }

    /// <summary>Draws what changed into the picture; false: it changes too much for that now, so it is drawn as it is.</summary>
    internal bool Refresh(UiDrawList list)
    {
        if (!areas.Look(list))
        {
            holdsAll = false;
            return false;
        }
        if (holdsAll && areas.Changed.Count == 0) return true;
        if (picture == null || picture.Width != Screen.Width || picture.Height != Screen.Height)
        {
            if (picture != null) forget(picture);
            (picture, holdsAll) = (new(Screen.Width, Screen.Height), false);
        }

        Redraw(picture, holdsAll ? areas.Changed : [new(0, 0, Screen.Width, Screen.Height)]);
        holdsAll = true;
        return true;
    }

    /// <summary>Draws some areas anew in a picture as large as the screen.</summary>
    internal void Redraw(RenderTexture picture, List<UiAreas.Area> changed)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target(picture).Frame);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        gl.ClearColor(0, 0, 0, 0);
        gl.Enable(EnableCap.ScissorTest);
        foreach (var area in changed)
        {
            gl.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            draw(area);
        }
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Lays the interface over what is drawn already, where there is any of it.</summary>
    internal void Lay(UiDrawList list)
    {
        gl.UseProgram(program.Id);
        gl.BindTexture(TextureTarget.Texture2D, target(picture!).Id);
        if (laid != list.Version)
        {
            laid = list.Version;
            SendCorners();
        }
        else corners.BindArray();
        gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)areas.Covered.Count * 6);
    }

    void SendCorners()
    {
        var all = GlScratch.Take<Vector2>(areas.Covered.Count * 6);
        Vector2 size = new(2f / Screen.Width, 2f / Screen.Height);
        for (int i = 0; i < areas.Covered.Count; i++)
        {
            var area = areas.Covered[i];
            Vector2 low = new Vector2(area.X, area.Y) * size - Vector2.One, high = low + new Vector2(area.Width, area.Height) * size;
            (all[i * 6], all[i * 6 + 1], all[i * 6 + 2]) = (low, new(low.X, high.Y), high);
            (all[i * 6 + 3], all[i * 6 + 4], all[i * 6 + 5]) = (low, high, new(high.X, low.Y));
        }
        corners.Send<Vector2>(all);
        if (!corners.BindArray()) return;
        gl.EnableVertexAttribArray(0);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Vector2), null);
    }
}
