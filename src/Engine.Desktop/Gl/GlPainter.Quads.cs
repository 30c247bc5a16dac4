/*
 * Draws quads in the world and the interface on top of it. Take sends a UiDrawList to the device
 * and FindRuns cuts it into runs that one program can draw, which DrawRuns then draws for an area.
 * Draw first lets the overlay refresh its picture, then has Present bring the world to the output,
 * and lays the interface over it. World quads go through SendQuads and DrawQuads; both ways share
 * StartQuads and the letter atlas, which is sent when it has changed.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop;

// Sprites, letters and the interface.
unsafe partial class GlPainter
{
    // Neighbouring triangles of the interface that one program draws.
    readonly record struct UiRun(Texture? Texture, UiKind Kind, int Start, int Count, Vector2 Low, Vector2 High)
    {
        /// <summary>
        /// Strict on all sides, so touching edges don't count: a run that ends at x 20 is not in an
        /// area that begins there.
        /// </summary>
        internal bool In(UiAreas.Area area) =>
            Low.X < area.X + area.Width && High.X > area.X &&
            Low.Y < area.Y + area.Height && High.Y > area.Y;

        internal bool Meets(in UiRun other) => Low.X < other.High.X && High.X > other.Low.X && Low.Y < other.High.Y && High.Y > other.Low.Y;
        /// <summary>
        /// The texture matters for pictures only; letters and plain colours join whatever their
        /// batch carries.
        /// </summary>
        internal bool DrawnAs(in UiRun other) => Kind == other.Kind && (Kind != UiKind.Pictures || Texture == other.Texture);
    }

    enum UiKind { Letters, Pictures, Colors }

    readonly GlProgram quadProgram;
    readonly GlProgram[] uiPrograms;        // by UiKind
    readonly List<UiRun> uiRuns = [];
    readonly GlOverlay overlay;
    int letterRows;                         // of the atlas, as the device has it
    /// <summary>
    /// Quads that the corner buffer covers, and the version of the list in the buffers, -1 when it
    /// must be taken again.
    /// </summary>
    int quadsIndexed, uiVersion = -1;

    void SendQuads(Quads quads)
    {
        quadVertices.Send<QuadVertex>(quads.Vertices.AsSpan(0, quads.Count));
        if (quadVertices.BindArray())
        {
            Layout(3, (uint)sizeof(QuadVertex));
            gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, quadCorners);
        }
        // The corners follow the same pattern for any quads, so they are written again only when
        // there are more than ever before.
        if (quads.Count / 4 <= quadsIndexed) return;

        // Grows in powers of two to stay rare: 1200 vertices are 300 quads, which makes room for
        // 512.
        quadsIndexed = Math.Max(256, (int)BitOperations.RoundUpToPowerOf2((uint)quads.Count / 4));
        var corners = GlScratch.Take<uint>(quadsIndexed * 6);
        // Two triangles for four vertices: quad 1 gets 4, 5, 6 and 4, 6, 7.
        for (uint i = 0, at = 0; i < quadsIndexed; i++)
            foreach (uint corner in (ReadOnlySpan<uint>)[0, 1, 2, 0, 2, 3]) corners[(int)at++] = i * 4 + corner;
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, quadCorners);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
    }

    // Pictures apart from letters and plain colour: each has a program that does nothing else.
    void DrawQuads(in DrawCall call, QuadVertex[] vertices, in Matrix4x4 toScreen)
    {
        quadVertices.BindArray();
        // A call without a material tests depth but doesn't write it.
        Mode(Mix.Over, call.Material is { DepthWrite: true }, call.Material is not { OnTop: true }, twoSided: true, mirrored: false);
        var picture = call.Picture.IfAlive;
        for (int from = call.First, next, end = from + call.Count; from < end; from = next)
        {
            // The first corner speaks for its quad. Neighbours of the same sort share one draw and
            // their order stays, since they blend over each other.
            bool pictured = picture != null && Pictured(vertices[from * 4]);
            next = from + 1;
            while (next < end && (picture != null && Pictured(vertices[next * 4])) == pictured) next++;
            StartQuads(pictured ? uiPrograms[(int)UiKind.Pictures] : quadProgram, toScreen);
            if (pictured) Show(picture!);
            else gl.BindTexture(TextureTarget.Texture2D, boundMap = 0);       // or a driver prepares the program for the one before
            // A quad has six corners of four bytes, hence 24 bytes each.
            gl.DrawElements(PrimitiveType.Triangles, (uint)(next - from) * 6, DrawElementsType.UnsignedInt, (void*)(from * 24));
        }
    }

    static bool Pictured(in QuadVertex corner) => corner.Uv.X is >= 0 and < GlyphAtlas.Mark;

    void StartQuads(GlProgram wanted, in Matrix4x4 toScreen)
    {
        // The matrix is sent only when the program changes, so draws in a row with one program
        // must share it. After the parameterless Forget it is sent again.
        if (program == wanted) return;
        Use(wanted);
        fixed (Matrix4x4* matrix = &toScreen) gl.UniformMatrix4(wanted["toScreen"], 1, false, (float*)matrix);
        if (wanted != quadProgram && wanted != uiPrograms[(int)UiKind.Letters]) return;
        SendLetters();
        // Must follow SendLetters, which may change letterRows. An atlas with half as many rows as
        // it is wide gives 2.
        gl.Uniform1(wanted["taller"], GlyphAtlas.Side / (float)letterRows);
    }

    void SendLetters()
    {
        var atlas = GlyphAtlas.Shared;
        bool changed = atlas.Paint(out int first, out int rows);
        // With letterRows at 0 the device has no atlas yet, so it is sent even if nothing was
        // painted.
        if (!changed && letterRows != 0) return;

        gl.ActiveTexture(TextureUnit.Texture2);
        gl.BindTexture(TextureTarget.Texture2D, letters);
        // With an unchanged size only the painted rows are sent; otherwise the texture is made
        // anew.
        if (atlas.Field.Length == letterRows * GlyphAtlas.Side) SendLetterRows(atlas, first, rows);
        else SendAllLetters(atlas);
        // Show and boundMap reckon with unit 0, so it must be the active one again.
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    void SendLetterRows(GlyphAtlas atlas, int first, int rows)
    {
        const int side = GlyphAtlas.Side;
        var field = atlas.Field.AsSpan(first * side);
        gl.TexSubImage2D<byte>(TextureTarget.Texture2D, 0, 0, first, side, (uint)rows, PixelFormat.Red, PixelType.UnsignedByte, field);
    }

    void SendAllLetters(GlyphAtlas atlas)
    {
        const int side = GlyphAtlas.Side;
        letterRows = atlas.Field.Length / side;
        gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.R8, side, (uint)letterRows, 0,
            PixelFormat.Red, PixelType.UnsignedByte, atlas.Field);
        GlTexture.Sample(gl, GLEnum.ClampToEdge, larger: GLEnum.Linear, smaller: GLEnum.Linear);
    }

    internal override void Draw(UiDrawList list)
    {
        Tidy();
        if (list.Batches.Count == 0)
        {
            Present();
            return;
        }
        if (uiVersion != list.Version) Take(list);
        uiVersion = list.Version;
        // This may bind the overlay's own frame, so Present, which binds the output, comes after
        // it. Take comes before, so that buffers and runs match the list.
        bool kept = overlay.Refresh(list);
        Present();
        if (!kept)
        {
            DrawRuns(new(0, 0, Screen.Width, Screen.Height));
            return;
        }
        // Lay binds its program and picture without noting them here. With the notes emptied
        // first, the next Use and Show bind their own again.
        Forget();
        LayFlat();
        overlay.Lay(list);
    }

    internal override void Draw(UiDrawList list, RenderTexture film, List<UiAreas.Area> areas)
    {
        Take(list);
        // The buffers now hold the film's list, so the next Draw to the screen must take its own
        // again.
        uiVersion = -1;
        overlay.Redraw(film, areas);
        film.Drawn++;
        if (still != null) Begin();
    }

    void Take(UiDrawList list)
    {
        SendLetters();                                                    // even when none is drawn: the full atlas starts anew then
        uiVertices.Send<UiVertex>(list.Vertices.AsSpan(0, list.VertexCount));
        if (uiVertices.BindArray()) Layout(2, (uint)sizeof(UiVertex));
        uiCorners.Send<int>(list.Indices.AsSpan(0, list.IndexCount));
        FindRuns(list);
    }

    void DrawRuns(UiAreas.Area area)
    {
        Forget();
        uiVertices.BindArray();
        LayFlat();
        // Pixels to the range -1 to 1: on a screen 1920 wide, x 0 becomes -1, 960 becomes 0 and
        // 1920 becomes 1.
        var toScreen = Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 1) * Matrix4x4.CreateTranslation(-1, -1, 0);
        foreach (var run in uiRuns)
        {
            if (!run.In(area)) continue;
            StartQuads(uiPrograms[(int)run.Kind], toScreen);
            if (run.Kind == UiKind.Pictures && run.Texture.Alive) Show(run.Texture);
            gl.DrawElements(PrimitiveType.Triangles, (uint)run.Count, DrawElementsType.UnsignedInt, (void*)(run.Start * 4));
        }
    }

    void FindRuns(UiDrawList list)
    {
        uiRuns.Clear();
        foreach (var batch in list.Batches) batch.Texture?.UnpackAhead();
        foreach (var batch in list.Batches)
            for (int start = batch.Start, end = batch.Start + batch.Count; start < end;)
            {
                var kind = KindAt(list, start);
                int next = start;
                Vector2 low = new(float.MaxValue), high = new(float.MinValue);
                // Takes whole triangles while the kind stays the same and widens the bounds by
                // each corner. A batch must hold a multiple of three corners, or next would run
                // past its end.
                do
                {
                    for (int corner = 0; corner < 3; corner++, next++)
                    {
                        var at = list.Vertices[list.Indices[next]].At;
                        (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
                    }
                }
                while (next < end && KindAt(list, next) == kind);
                AddRun(new(batch.Texture, kind, start, next - start, low, high));
                start = next;
            }
    }

    // Right after the last one with the same program and picture, if nothing behind that lies under it:
    // each change costs a device time and memory.
    void AddRun(in UiRun run)
    {
        // Walks back to the last run drawn alike. With letters A and picture P there, new letters
        // B go between them if they don't meet P; if they do, at becomes 0 and B goes to the end,
        // staying above P.
        int at = uiRuns.Count;
        while (at > 0 && !uiRuns[at - 1].DrawnAs(run)) at = uiRuns[at - 1].Meets(run) ? 0 : at - 1;
        uiRuns.Insert(at > 0 ? at : uiRuns.Count, run);
    }

    static UiKind KindAt(UiDrawList list, int corner)
    {
        // Uv.X carries the kind: below 0 plain colour, from Mark on letters, between them a real
        // place in a picture. One corner speaks for its triangle.
        float place = list.Vertices[list.Indices[corner]].Uv.X;
        if (place >= GlyphAtlas.Mark) return UiKind.Letters;
        return place < 0 ? UiKind.Colors : UiKind.Pictures;
    }

    // Brings the world's frame to the output; what follows is drawn over it.
    void Present()
    {
        uint into = Output == null ? 0 : Target(Output).Frame;
        if (sceneDrawn && scene.Alive) Blit(Target(scene), scene, into, Screen.Width, Screen.Height);
        // The blit left reading and drawing bound apart; this binds both to the output.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, into);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        // Without a drawn world the output still holds something older. With one it must not be
        // cleared, even when no blit was needed.
        if (!sceneDrawn)
        {
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        sceneDrawn = false;
    }

    // Place, colour and place in the picture, from the buffer that is bound.
    void Layout(int size, uint stride)
    {
        // With size 2 the parts begin at bytes 0, 8 and 12, with size 3 at 0, 12 and 16. Colour
        // bytes arrive as 0 to 1.
        for (uint i = 0; i < 3; i++) gl.EnableVertexAttribArray(i);
        gl.VertexAttribPointer(0, size, VertexAttribPointerType.Float, false, stride, null);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)(size * 4));
        gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, stride, (void*)(size * 4 + 4));
    }
}
