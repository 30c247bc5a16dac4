using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// Draws with OpenGL 3.3: the world into its own frame when it has several samples or another size than the window, then the interface over it.
sealed unsafe class GlPainter : Painter
{
    const int PoseUnit = 1, LettersUnit = 2;
    const float UsualLens = 0.3153f;                      // tangent of half the free view's 35 degrees
    const int ManyBones = 1 << 16;                        // bytes: a driver prepares the bodies' programs once more when their bones outgrow this
    const float Unseeable = 0.001f;                       // light that changes no pixel
    const int Handful = 14_000;                           // triangles: so many a processor begins to draw while it is told the next
    const int Rarely = 256;                               // frames between two looks at packed pictures
    const int Unseen = 1200;                              // frames until a packed picture that nobody sees is let go

    /// As the shaders' `View` lies in memory.
    [StructLayout(LayoutKind.Sequential)]
    struct View
    {
        internal Matrix4x4 ViewProjection;
        internal Vector4 Eye, Sun, Sky, Equator, Ground, Key;
        internal Vector4 Street, SunLight, FogColor, Fog, Lamps;
    }

    /// Neighbouring triangles of the interface that one program draws.
    readonly record struct UiRun(Texture? Texture, UiKind Kind, int Start, int Count, Vector2 Low, Vector2 High)
    {
        internal bool In(UiAreas.Area area) =>
            Low.X < area.X + area.Width && High.X > area.X &&
            Low.Y < area.Y + area.Height && High.Y > area.Y;

        internal bool Meets(in UiRun other) => Low.X < other.High.X && High.X > other.Low.X && Low.Y < other.High.Y && High.Y > other.Low.Y;
        internal bool DrawnAs(in UiRun other) => Kind == other.Kind && (Kind != UiKind.Pictures || Texture == other.Texture);
    }

    enum UiKind { Letters, Pictures, Colours }

    enum Mix { None, Over, Multiply, Add }

    readonly GL gl;
    internal RenderTexture? Output;     // null: the window
    readonly int samples;
    readonly GlProgram?[] worldPrograms = new GlProgram?[512];
    readonly Dictionary<string, GlProgram> alike = [];      // by their features: each takes a driver a megabyte
    readonly GlProgram quadProgram;
    readonly GlProgram[] uiPrograms;        // by UiKind
    readonly List<UiRun> uiRuns = [];
    readonly List<Texture> packed = [];     // those in device memory
    readonly GlOverlay overlay;
    readonly GlStill? still;                // without a GPU only
    readonly GlCopy? copy;                  // its way into the frame; several samples a pixel can only be blitted
    readonly GlStream view, instances, bones, quadVertices, uiVertices, uiCorners, picked;
    readonly uint pose, letters, quadCorners;
    readonly bool based;                    // a draw may say where its instances begin
    int told;                               // triangles since drawing last began
    int quadsIndexed, uiVersion = -1, tidyAt;
    int letterRows;                         // of the atlas, as the device has it

    RenderTexture? scene;
    bool sceneDrawn;

    // What the device is set to now.
    GlProgram? program;
    Mix mix;
    bool depthWrite, depthTest, twoSided, mirrored;
    uint boundMap;

    internal GlPainter(GL gl, int samples, RenderTexture? output, bool software)
    {
        if (software) still = new();
        if (software && samples <= 1) copy = new(gl);
        (this.gl, this.samples, Output) = (gl, samples, output);
        view = new(gl, BufferTargetARB.UniformBuffer);
        based = gl.IsExtensionPresent("GL_ARB_base_instance");
        instances = new(gl, BufferTargetARB.ArrayBuffer, whole: based);
        bones = new(gl, BufferTargetARB.TextureBuffer, smallest: ManyBones);
        quadVertices = new(gl, BufferTargetARB.ArrayBuffer);
        uiVertices = new(gl, BufferTargetARB.ArrayBuffer);
        uiCorners = new(gl, BufferTargetARB.ElementArrayBuffer);
        picked = new(gl, BufferTargetARB.ArrayBuffer);           // bound to a mesh when that is drawn
        (pose, letters, quadCorners) = (gl.GenTexture(), gl.GenTexture(), gl.GenBuffer());
        quadProgram = new(gl, Shaders.Quads("INKS"));
        uiPrograms = [new(gl, Shaders.Quads("LETTERS")), new(gl, Shaders.Quads("PICTURES")), new(gl, Shaders.Quads("COLOURS"))];
        foreach (var made in (ReadOnlySpan<GlProgram>)[quadProgram, uiPrograms[(int)UiKind.Letters]])
        {
            gl.UseProgram(made.Id);
            gl.Uniform1(made["letters"], LettersUnit);
        }
        overlay = new(gl, Target, Forget, DrawRuns);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    internal override bool Counts => still != null;

    /// Place, colour and place in the picture, from the buffer that is bound.
    void Layout(int size, uint stride)
    {
        for (uint i = 0; i < 3; i++) gl.EnableVertexAttribArray(i);
        gl.VertexAttribPointer(0, size, VertexAttribPointerType.Float, false, stride, null);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)(size * 4));
        gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, stride, (void*)(size * 4 + 4));
    }

    // The world ---------------------------------------------------------------------------------------------------

    internal override void Draw(Camera camera, DrawList list)
    {
        var target = camera.Target.IfAlive;
        var frame = target ?? Scene();
        Face(frame);
        sceneDrawn |= target == null;
        Forget();
        var toScreen = camera.View * camera.Projection * Matrix4x4.CreateScale(1, 1, 2) * Matrix4x4.CreateTranslation(0, 0, -1);
        var view = SendView(camera, toScreen);
        Send(list);
        bool rests = target == null && frame != null && still != null && still.Look(list, Numbers(in view), frame);
        if (target == null) Rests = rests;
        for (int i = 0; i < list.CallCount; i++)
            if (!rests || still!.Draws(list, i)) PictureOf(list.Calls[i])?.UnpackAhead();
        if (rests)
        {
            KeepStill(camera, list, frame!);
            LayStill(Target(frame!).Frame);
        }
        else Clear(camera);
        for (int i = 0, deep = 0; i < list.CallCount; i++)
        {
            ref var call = ref list.Calls[i];
            if (i >= deep && Sheer(call)) deep = Deepen(list, i);
            if (call.Mesh == null) DrawQuads(call, list.Quads.Vertices, toScreen);
            else if (!rests) DrawMesh(call);
            else DrawPart(list, i, GlStill.Part.Anew);
        }
        if (target != null) target.Drawn++;
        else if (still != null) Begin();
        if (target is { Samples: > 1 }) Resolve(Target(target), target.Width, target.Height);
    }

    /// Draws into a frame from now on, or into the window.
    void Face(RenderTexture? frame)
    {
        if (frame == null) gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else Open(frame);
        gl.Viewport(0, 0, (uint)(frame?.Width ?? Screen.Width), (uint)(frame?.Height ?? Screen.Height));
    }

    void Send(DrawList list)
    {
        instances.Send<Instance>(list.Instances.AsSpan(0, list.InstanceCount));
        if (list.BoneRows > 0) SendBones(list);
        if (list.Quads.Count > 0) SendQuads(list.Quads);
        if (list.CornerCount > 0) picked.Send<ushort>(list.Corners.AsSpan(0, list.CornerCount));
    }

    static ReadOnlySpan<float> Numbers(in View view) => MemoryMarshal.Cast<View, float>(new ReadOnlySpan<View>(in view));

    static bool Sheer(in DrawCall call) => call is { Mesh: not null, Pass: Pass.Blended, Material.DepthWrite: true };

    /// Of what is see-through from here on only the nearest skin shows: its depths come before its colours. Returns where it ends.
    int Deepen(DrawList list, int from)
    {
        gl.ColorMask(false, false, false, false);
        for (; from < list.CallCount && Sheer(list.Calls[from]); from++) DrawMesh(list.Calls[from]);
        gl.ColorMask(true, true, true, true);
        return from;
    }

    internal override void Expect(DrawList list)
    {
        var calls = list.Calls.AsSpan(0, list.CallCount);
        foreach (ref var call in calls) PictureOf(call)?.UnpackAhead();
        foreach (ref var call in calls) if (call.Mesh != null) Bind(call.Mesh);
        foreach (ref var call in calls) if (PictureOf(call) is { } picture) Take(picture);
    }

    static Texture? PictureOf(in DrawCall call)
    {
        if (call.Mesh == null) return call.Picture.IfAlive;
        return call.Printed ? call.Material!.Map.IfAlive : null;
    }

    void Open(RenderTexture frame)
    {
        var device = Target(frame);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, device.Frame);
        device.Deepen(frame);
    }

    void Clear(Camera camera)
    {
        gl.DepthMask(depthWrite = true);
        var clear = camera.Clear;
        float alpha = camera.Target.Alive ? clear.A : 1;
        gl.ClearColor(clear.R * alpha, clear.G * alpha, clear.B * alpha, alpha);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    void KeepStill(Camera camera, DrawList list, RenderTexture frame)
    {
        if (still!.Picture is not { } picture || picture.Width != frame.Width || picture.Height != frame.Height)
        {
            if (still.Picture != null) Forget(still.Picture);
            still.Picture = picture = new(frame.Width, frame.Height, frame.Samples);
            if (copy != null) Target(picture).DeepenOpenly(picture);
            boundMap = 0;
        }
        Open(picture);
        foreach (var hole in still.Holes)
        {
            gl.Enable(EnableCap.ScissorTest);
            gl.Scissor(hole.Left, hole.Low, (uint)(hole.Right - hole.Left), (uint)(hole.High - hole.Low));
            Clear(camera);
            for (int i = 0; i < list.CallCount; i++) DrawPart(list, i, GlStill.Part.Kept, hole);
        }
        gl.Disable(EnableCap.ScissorTest);
        for (int i = 0; i < list.CallCount; i++) DrawPart(list, i, GlStill.Part.Enters);
    }

    void DrawPart(DrawList list, int call, GlStill.Part part, GlStill.Box? hole = null)
    {
        for (int at = 0; still!.Next(list, call, part, ref at, out var some, hole);) DrawMesh(some);
    }

    void LayStill(uint into)
    {
        if (copy != null)
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, into);
            Forget();
            copy.Draw(Target(still!.Picture!));
            Begin();
            return;
        }
        var (from, width, height) = (Target(still!.Picture!).Frame, still.Picture!.Width, still.Picture.Height);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, into);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height,
            ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, into);
    }

    void DrawMesh(in DrawCall call)
    {
        var (mesh, material) = (call.Mesh!, call.Material!);
        if (material.Look == Look.Glow && Dark(mesh.Sections[call.Submesh])) return;
        var device = Bind(mesh);
        bool blended = call.Pass == Pass.Blended;
        Use(Program(call, material, blended));
        if (call.Printed)
        {
            Show(material.Map!);
            gl.Uniform2(program!["tiling"], material.Tiling.X, material.Tiling.Y);
        }
        Mode(!blended ? Mix.None : material.Look switch { Look.Shade => Mix.Multiply, Look.Glow => Mix.Add, _ => Mix.Over },
            !blended || material.DepthWrite, !material.OnTop, material.TwoSided, call.Mirrored);
        device.Aim(instances.Buffer, based ? 0 : call.Instance);
        device.Take(call.Picked ? picked.Buffer : 0);
        var type = call.Picked ? DrawElementsType.UnsignedShort : device.Type;
        var first = (void*)(call.Picked ? call.First * sizeof(ushort) : (device.Starts[call.Submesh] + call.First) * device.CornerSize);
        var (corners, times) = ((uint)call.Count, (uint)call.Instances);
        if (based) gl.DrawElementsInstancedBaseInstance(PrimitiveType.Triangles, corners, type, first, times, BaseOf(call));
        else gl.DrawElementsInstanced(PrimitiveType.Triangles, corners, type, first, times);
        if (still != null && (told += call.Count / 3 * call.Instances) > Handful) Begin();
    }

    uint BaseOf(in DrawCall call) => (uint)call.Instance + (uint)instances.Start / (uint)sizeof(Instance);

    /// Otherwise drawing would wait until all is told.
    void Begin()
    {
        told = 0;
        gl.Flush();
    }

    GlMesh Bind(Mesh mesh)
    {
        if (mesh.OnDevice is not GlMesh device || device.Gl != gl)
        {
            mesh.OnDevice = device = new(gl, mesh);
            return device;
        }
        gl.BindVertexArray(device.Array);
        if (mesh.Sent != mesh.Version) device.Send(mesh);
        return device;
    }

    /// Light that nobody can see costs as much as light that is there.
    static bool Dark(MeshSection section) => section.Glows ? !Lamps : !SunLight;

    static bool Lamps => Lighting.Night + Lighting.ShopNight >= Unseeable;

    static bool SunLight => Lighting.SunLight.R + Lighting.SunLight.G + Lighting.SunLight.B >= Unseeable;

    GlProgram Program(in DrawCall call, Material material, bool blended)
    {
        bool skinned = call.Mesh!.Skinned;
        bool day = call.Fine && !Lamps;                   // walls and floors fill the picture
        int index = (int)material.Look
            | Bit(3, skinned) | Bit(4, call.Printed) | Bit(5, call.Fine)
            | Bit(6, blended) | Bit(7, call.Mirrored) | Bit(8, day);
        if (worldPrograms[index] is { } made) return made;

        string features = $"#define {(material.Look == Look.Glass ? Look.Toon : material.Look).ToString().ToUpperInvariant()}\n";
        if (skinned) features += "#define SKIN\n";
        if (call.Printed) features += "#define PRINTED\n";
        if (call.Fine) features += "#define FINE\n";
        if (day) features += "#define DAY\n";
        if (call.Mirrored && material.Look is Look.Toon or Look.Glass) features += "#define MIRRORED\n";
        if (material.Look == Look.Toon && !blended && (call.Printed || call.Fine)) features += "#define DEEP\n";
        bool known = alike.TryGetValue(features, out var program);
        worldPrograms[index] = program ??= alike[features] = new(gl, Shaders.World(features));
        if (known) return program;

        gl.UniformBlockBinding(program.Id, gl.GetUniformBlockIndex(program.Id, "View"), 0);
        this.program = program;
        gl.UseProgram(program.Id);
        if (skinned) gl.Uniform1(program["pose"], PoseUnit);
        return program;
    }

    static int Bit(int place, bool on) => on ? 1 << place : 0;

    View SendView(Camera camera, in Matrix4x4 toScreen)
    {
        var sun = Lighting.Sun.IfAlive;
        var street = Calm(Lighting.StreetTint, 0.45f + 0.55f * Lighting.Night);
        if (Lighting.Night < 0.5f) street /= MathF.Max(street.X, 0.01f);        // the day's tint never darkens
        var (fog, ahead) = (Lighting.FogColor.Linear(), camera.Node.Forward);
        float depth = MathF.Max(ahead.Z, 0.3f);
        var data = new View
        {
            ViewProjection = toScreen,
            Eye = new(camera.Node.Position, camera.HalfHeight > 0 ? 1 : UsualLens / MathF.Tan(camera.Fov * MathF.PI / 360)),
            Sun = new(sun == null ? default : Calm(sun.Color) * sun.Intensity * Lighting.SunTone, 0),
            Sky = new(Calm(Lighting.Sky) * Lighting.AirTone, 0),
            Equator = new(Calm(Lighting.Equator) * Lighting.AirTone, 0),
            Ground = new(Calm(Lighting.Ground) * Lighting.AirTone, 0),
            Key = new(Vector3.Normalize(new(-0.34f, 0.78f, -0.52f)), 0),        // the same at every hour, which changes colours only
            Street = new(street * Lighting.StreetTone, 0),
            SunLight = new(Deep(Lighting.SunLight), 0),
            FogColor = new(fog.R, fog.G, fog.B, 0),
            Fog = Lighting.Fog ? Fog() : default,
            Lamps = new(MathF.Min(Lighting.ShopNight * Lighting.LampTone, 1), Lighting.Night, ahead.X / depth, ahead.Y / depth),
        };
        view.Send(new ReadOnlySpan<View>(in data));
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, view.Buffer);
        return data;
    }

    static Vector4 Fog()
    {
        float length = MathF.Max(Lighting.FogEnd - Lighting.FogStart, 0.01f);
        return new(Lighting.FogStart, 1 / length, Lighting.VeilStart, Lighting.Veil);
    }

    void SendBones(DrawList list)
    {
        bones.Send<Vector4>(list.Bones.AsSpan(0, list.BoneRows));
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindTexture(TextureTarget.TextureBuffer, pose);
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, bones.Buffer);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    /// Coloured light is drawn back towards its grey, so that paint keeps its own colour.
    static Vector3 Calm(Color color, float keep = 0.38f)
    {
        var c = color.Linear();
        var light = new Vector3(c.R, c.G, c.B);
        var grey = new Vector3(Vector3.Dot(light, new(0.2126f, 0.7152f, 0.0722f)));
        return grey + keep * (light - grey);
    }

    /// Light laid on light floors turns white; a deeper hue survives it.
    static Vector3 Deep(Color color)
    {
        const float by = 1.8f;
        var light = new Vector3(color.R, color.G, color.B);
        var grey = new Vector3((color.R + color.G + color.B) / 3);
        return Vector3.Max(grey + by * (light - grey), default);
    }

    // Quads and the interface ----------------------------------------------------------------------------------------

    void SendQuads(Quads quads)
    {
        quadVertices.Send<QuadVertex>(quads.Vertices.AsSpan(0, quads.Count));
        if (quadVertices.BindArray())
        {
            Layout(3, (uint)sizeof(QuadVertex));
            gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, quadCorners);
        }
        if (quads.Count / 4 <= quadsIndexed) return;

        quadsIndexed = Math.Max(256, BitOperations.RoundUpToPowerOf2((uint)quads.Count / 4) is var size ? (int)size : 0);
        var corners = GlScratch.Take<uint>(quadsIndexed * 6);
        for (uint i = 0, at = 0; i < quadsIndexed; i++)
            foreach (uint corner in (ReadOnlySpan<uint>)[0, 1, 2, 0, 2, 3]) corners[(int)at++] = i * 4 + corner;
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, quadCorners);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
    }

    /// Pictures apart from letters and plain colour: each has a program that does nothing else.
    void DrawQuads(in DrawCall call, QuadVertex[] vertices, in Matrix4x4 toScreen)
    {
        quadVertices.BindArray();
        Mode(Mix.Over, call.Material is { DepthWrite: true }, call.Material is not { OnTop: true }, true, false);
        var picture = call.Picture.IfAlive;
        for (int from = call.First, next, end = from + call.Count; from < end; from = next)
        {
            bool pictured = picture != null && Pictured(vertices[from * 4]);
            next = from + 1;
            while (next < end && (picture != null && Pictured(vertices[next * 4])) == pictured) next++;
            StartQuads(pictured ? uiPrograms[(int)UiKind.Pictures] : quadProgram, toScreen);
            if (pictured) Show(picture!);
            else gl.BindTexture(TextureTarget.Texture2D, boundMap = 0);       // whichever was there last, a driver would prepare the program for it
            gl.DrawElements(PrimitiveType.Triangles, (uint)(next - from) * 6, DrawElementsType.UnsignedInt, (void*)(from * 24));
        }
    }

    static bool Pictured(in QuadVertex corner) => corner.Uv.X is >= 0 and < GlyphAtlas.Mark;

    void StartQuads(GlProgram wanted, in Matrix4x4 toScreen)
    {
        if (program == wanted) return;
        Use(wanted);
        fixed (Matrix4x4* matrix = &toScreen) gl.UniformMatrix4(wanted["toScreen"], 1, false, (float*)matrix);
        if (wanted != quadProgram && wanted != uiPrograms[(int)UiKind.Letters]) return;
        SendLetters();
        gl.Uniform1(wanted["taller"], GlyphAtlas.Side / (float)letterRows);
    }

    void SendLetters()
    {
        var atlas = GlyphAtlas.Shared;
        bool changed = atlas.Paint(out int first, out int rows);
        if (!changed && letterRows != 0) return;

        gl.ActiveTexture(TextureUnit.Texture2);
        gl.BindTexture(TextureTarget.Texture2D, letters);
        if (atlas.Field.Length == letterRows * GlyphAtlas.Side) SendLetterRows(atlas, first, rows);
        else SendAllLetters(atlas);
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
        bool kept = overlay.Refresh(list);
        Present();
        if (!kept)
        {
            DrawRuns(new(0, 0, Screen.Width, Screen.Height));
            return;
        }
        Forget();
        Mode(Mix.Over, false, false, true, false);
        overlay.Lay(list);
    }

    internal override void Draw(UiDrawList list, RenderTexture film, List<UiAreas.Area> areas)
    {
        Take(list);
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
        Mode(Mix.Over, false, false, true, false);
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

    /// Right after the last one with the same program and picture, if nothing behind that lies under it: each change costs a device time and memory.
    void AddRun(in UiRun run)
    {
        int at = uiRuns.Count;
        while (at > 0 && !uiRuns[at - 1].DrawnAs(run)) at = uiRuns[at - 1].Meets(run) ? 0 : at - 1;
        uiRuns.Insert(at > 0 ? at : uiRuns.Count, run);
    }

    static UiKind KindAt(UiDrawList list, int corner)
    {
        float place = list.Vertices[list.Indices[corner]].Uv.X;
        if (place >= GlyphAtlas.Mark) return UiKind.Letters;
        return place < 0 ? UiKind.Colours : UiKind.Pictures;
    }

    /// Brings the world's frame to the output; what follows is drawn over it.
    void Present()
    {
        uint into = Output == null ? 0 : Target(Output).Frame;
        if (sceneDrawn && scene.Alive) Blit(Target(scene), scene, into, Screen.Width, Screen.Height);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, into);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        if (!sceneDrawn)
        {
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        sceneDrawn = false;
    }

    // Frames and textures ----------------------------------------------------------------------------------------

    /// The frame the screen's cameras share; null: they draw into the window itself.
    RenderTexture? Scene()
    {
        if (samples <= 1 && Screen.RenderScale >= 1 && (Output != null || still == null))
        {
            if (scene != null) Forget(scene);
            scene = null;       // else its last picture would be laid over every frame to come
            return Output;
        }

        int width = Scaled(Screen.Width), height = Scaled(Screen.Height);
        if (scene.Alive && scene.Width == width && scene.Height == height) return scene;

        if (scene != null) Forget(scene);
        return scene = new(width, height, samples);
    }

    static int Scaled(int pixels) => Math.Max(1, (int)(pixels * Screen.RenderScale + 0.5f));

    GlTexture Target(RenderTexture texture)
    {
        if (texture.OnDevice is GlTexture made && made.Gl == gl) return made;

        var device = new GlTexture(gl);
        texture.OnDevice = device;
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

    /// A driver without a GPU copies what stays as large as it is; for the rest it needs a program.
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
        float finer = MathF.Min(width / (float)to.Width, height / (float)to.Height);
        int wide = (int)(to.Width * finer), high = (int)(to.Height * finer);
        int left = (width - wide) / 2, low = (height - high) / 2;
        uint into = Target(to).Resolved;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from == null ? 0 : Target(from).Resolved);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, into);
        gl.BlitFramebuffer(left, low, left + wide, low + high, 0, 0, to.Width, to.Height,
            ClearBufferMask.ColorBufferBit, Filter(wide == to.Width && high == to.Height));
    }

    internal override Task<Color32[]?> Read(RenderTexture from, Color32[]? into)
    {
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

    // The device's state ----------------------------------------------------------------------------------------

    internal override void Take(Texture texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0);
        Show(texture);
    }

    void Show(Texture texture)
    {
        GlTexture device;
        if (texture is RenderTexture target) device = Target(target);
        else if (texture.OnDevice is GlTexture made && made.Gl == gl) device = made;
        else texture.OnDevice = device = new(gl);
        if (device.Version != texture.Version)
        {
            device.Send(texture);
            boundMap = device.Id;
            if (texture.Packed) packed.Add(texture);
        }
        device.Shown = Time.Frame;
        if (boundMap == device.Id) return;
        boundMap = device.Id;
        gl.BindTexture(TextureTarget.Texture2D, device.Id);
    }

    /// What a card showed a while ago is packed anyway; the interface's picture of itself may hold on to some.
    void Tidy()
    {
        if (GlAsset.FreeLost(gl)) boundMap = 0;
        if (packed.Count == 0 || Time.Frame < tidyAt) return;
        tidyAt = Time.Frame + Rarely;
        foreach (var run in uiRuns) if (run.Texture is { Alive: true, OnDevice: GlTexture shown }) shown.Shown = Time.Frame;
        for (int i = packed.Count - 1; i >= 0; i--)
        {
            var texture = packed[i];
            if (texture.OnDevice is GlTexture device && device.Gl == gl && Time.Frame - device.Shown < Unseen) continue;
            if (texture.Packed) Forget(texture);
            packed.RemoveAt(i);
        }
    }

    void Use(GlProgram wanted)
    {
        if (program == wanted) return;
        program = wanted;
        gl.UseProgram(wanted.Id);
    }

    void Mode(Mix mix, bool depthWrite, bool depthTest, bool twoSided, bool mirrored)
    {
        if (this.mix != mix)
        {
            if (this.mix == Mix.None) gl.Enable(EnableCap.Blend);
            this.mix = mix;
            if (mix == Mix.None) gl.Disable(EnableCap.Blend);
            else if (mix == Mix.Multiply) gl.BlendFunc(BlendingFactor.DstColor, BlendingFactor.Zero);
            else gl.BlendFunc(BlendingFactor.One, mix == Mix.Add ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha);
        }
        if (this.depthWrite != depthWrite) gl.DepthMask(this.depthWrite = depthWrite);
        if (this.depthTest != depthTest) Switch(EnableCap.DepthTest, this.depthTest = depthTest);
        if (this.twoSided != twoSided) Switch(EnableCap.CullFace, !(this.twoSided = twoSided));
        if (this.mirrored != mirrored) gl.FrontFace((this.mirrored = mirrored) ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
    }

    /// Back to a known state, whoever drew before.
    void Forget()
    {
        (program, boundMap, mix, depthWrite, depthTest, twoSided, mirrored) = (null, 0, Mix.None, true, true, false, false);
        gl.Disable(EnableCap.Blend);
        gl.DepthMask(true);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(FrontFaceDirection.CW);
    }

    void Switch(EnableCap what, bool on)
    {
        if (on) gl.Enable(what);
        else gl.Disable(what);
    }
}
