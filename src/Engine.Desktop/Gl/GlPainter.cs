/*
 * Draws one camera's list per call to Draw: it binds a frame, sends the list's numbers to streams,
 * then walks the calls in order. DrawMesh binds a mesh, picks a program by the call's features and
 * sets the blending before it draws; calls without a mesh go to DrawQuads. Without a GPU, GlStill
 * sorts instances into kept, entering and new ones, and a resting view starts from the kept
 * picture. Sending must come before drawing, because draws read the stream's latest turn. The
 * fields `program` and `depthWrite` have to agree with the device's state.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws with OpenGL 3.3: the world into its own frame when it has several samples or another size than the
/// window, then the interface over it.</summary>
sealed unsafe partial class GlPainter : Painter
{
    const int PoseUnit = 1;
    const int LettersUnit = 2;
    const int BoneBytes = 1 << 16;                        // bytes: a driver prepares the bodies' programs again when bones outgrow this
    const float LeastLight = 0.001f;                      // light that changes no pixel
    const int BeginAfter = 14_000;                        // triangles: so many a processor begins to draw while it is told the next

    readonly GL gl;
    /// <summary>The picture that is drawn into; null: the window.</summary>
    internal RenderTexture? Output;
    readonly int samples;
    /// <summary>
    /// Nine bits of index make 512 slots: the look in bits 0 to 2, six flags in bits 3 to 8. A look
    /// of 8 or more would run into the flags.
    /// </summary>
    readonly GlProgram?[] worldPrograms = new GlProgram?[512];
    readonly Dictionary<string, GlProgram> alike = [];      // by their features: each takes a driver a megabyte
    readonly GlStill? still;                // without a GPU only
    readonly GlStream view, instances, bones, quadVertices, uiVertices, uiCorners, picked;
    readonly uint pose, letters, quadCorners;
    readonly bool knowsBaseInstance;        // a draw may say where its instances begin
    int toldTriangles;                      // triangles since drawing last began

    internal GlPainter(GL gl, int samples, RenderTexture? output, bool software)
    {
        if (software) still = new();
        (this.gl, this.samples, Output) = (gl, samples, output);
        view = new(gl, BufferTargetARB.UniformBuffer);
        knowsBaseInstance = gl.IsExtensionPresent("GL_ARB_base_instance");
        // With base instances the turns share one buffer, so a mesh's array can stay aimed at its
        // beginning while BaseOf supplies the offset.
        instances = new(gl, BufferTargetARB.ArrayBuffer, whole: knowsBaseInstance);
        bones = new(gl, BufferTargetARB.TextureBuffer, smallest: BoneBytes);
        quadVertices = new(gl, BufferTargetARB.ArrayBuffer);
        uiVertices = new(gl, BufferTargetARB.ArrayBuffer);
        uiCorners = new(gl, BufferTargetARB.ElementArrayBuffer);
        picked = new(gl, BufferTargetARB.ArrayBuffer);           // bound to a mesh when that is drawn
        (pose, letters, quadCorners) = (gl.GenTexture(), gl.GenTexture(), gl.GenBuffer());
        quadProgram = new(gl, Shaders.Quads("INKS"));
        uiPrograms = [new(gl, Shaders.Quads("LETTERS")), new(gl, Shaders.Quads("PICTURES")), new(gl, Shaders.Quads("COLOURS"))];
        // A program remembers its sampler's unit, so telling it once is enough; it must be in use
        // when it is told.
        foreach (var made in (ReadOnlySpan<GlProgram>)[quadProgram, uiPrograms[(int)UiKind.Letters]])
        {
            gl.UseProgram(made.Id);
            gl.Uniform1(made["letters"], LettersUnit);
        }
        overlay = new(gl, Target, Forget, DrawRuns);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.FrontFace(FrontFaceDirection.CW);
        // Equal depths must pass: Deepen lays down depths first, then the same triangles come
        // again with their colours at the same depth.
        gl.DepthFunc(DepthFunction.Lequal);
        // Rows lie without gaps. With the default alignment of 4, a row of 5 bytes would be taken
        // for 8.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    internal override bool Counts => still != null;

    internal override void Draw(Camera camera, DrawList list)
    {
        var target = camera.Target.IfAlive;
        var frame = target ?? Scene();
        Face(frame);
        sceneDrawn |= target == null;
        Forget();
        // Depth goes from 0..1 to OpenGL's -1..1: z becomes 2z - w, so after the division 0 gives
        // -1, 0.5 gives 0 and 1 gives 1.
        var toScreen = camera.View * camera.Projection * Matrix4x4.CreateScale(1, 1, 2) * Matrix4x4.CreateTranslation(0, 0, -1);
        var view = SendView(camera, toScreen);
        Send(list);
        // The still picture serves only the scene's own frame, never a camera's target or the
        // window itself. FindKept also ages its marks, so it should run once a frame.
        bool rests = target == null && frame != null && still != null && still.FindKept(list, Numbers(in view), frame);
        if (target == null) Rests = rests;
        // In a resting view, calls that are wholly kept and touch no hole are passed over, since
        // nothing of them is drawn.
        for (int i = 0; i < list.CallCount; i++)
            if (!rests || still!.Draws(list, i)) PictureOf(list.Calls[i])?.UnpackAhead();
        if (rests)
        {
            // KeepStill leaves its own picture bound; LayStill then copies it and binds the frame
            // again for the draws below.
            KeepStill(camera, list, frame!);
            LayStill(Target(frame!).Frame);
        }
        else Clear(camera);
        for (int i = 0, deep = 0; i < list.CallCount; i++)
        {
            ref var call = ref list.Calls[i];
            // `deep` is where the last run of depths ended. If calls 4 to 6 are sheer, Deepen
            // returns 7 at call 4, and calls 5 and 6 don't start it again.
            if (i >= deep && Sheer(call)) deep = Deepen(list, i);
            if (call.Mesh == null) DrawQuads(call, list.Quads.Vertices, toScreen);
            else if (!rests) DrawMesh(call);
            else DrawPart(list, i, GlStill.Fate.Anew);
        }
        if (target != null) target.Drawn++;
        else if (still != null) Begin();
        // With several samples the colours lie in a renderbuffer and not in the texture, so they
        // are brought over once all is drawn.
        if (target is { Samples: > 1 }) Resolve(Target(target), target.Width, target.Height);
    }

    // Draws into a frame from now on, or into the window.
    void Face(RenderTexture? frame)
    {
        if (frame == null) gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else Open(frame);
        gl.Viewport(0, 0, (uint)(frame?.Width ?? Screen.Width), (uint)(frame?.Height ?? Screen.Height));
    }

    /// <summary>
    /// Runs once for each list, before its draws: every Send moves a stream on to another turn.
    /// Instances go even when there are none, the others only when there are some.
    /// </summary>
    void Send(DrawList list)
    {
        instances.Send<Instance>(list.Instances.AsSpan(0, list.InstanceCount));
        if (list.BoneRows > 0) SendBones(list);
        if (list.Quads.Count > 0) SendQuads(list.Quads);
        if (list.CornerCount > 0) picked.Send<ushort>(list.Corners.AsSpan(0, list.CornerCount));
    }

    /// <summary>
    /// The same memory seen as floats, without a copy. GlStill reads it by position, so the order
    /// of View's fields matters to it.
    /// </summary>
    static ReadOnlySpan<float> Numbers(in View view) => MemoryMarshal.Cast<View, float>(new ReadOnlySpan<View>(in view));

    static bool Sheer(in DrawCall call) => call is { Mesh: not null, Pass: Pass.Blended, Material.DepthWrite: true };

    // Of what is see-through from here on only the nearest skin shows: its depths come before its colours. Returns where it ends.
    int Deepen(DrawList list, int from)
    {
        gl.ColorMask(false, false, false, false);
        // DrawMesh still writes depths here, because Sheer asks for a material with DepthWrite.
        for (; from < list.CallCount && Sheer(list.Calls[from]); from++) DrawMesh(list.Calls[from]);
        gl.ColorMask(true, true, true, true);
        return from;
    }

    /// <summary>
    /// Does the costly work for a list without drawing it. Every picture is asked to unpack before
    /// the first one is prepared.
    /// </summary>
    internal override void Expect(DrawList list)
    {
        var calls = list.Calls.AsSpan(0, list.CallCount);
        foreach (ref var call in calls) PictureOf(call)?.UnpackAhead();
        foreach (ref var call in calls) if (call.Mesh != null) Bind(call.Mesh);
        foreach (ref var call in calls) if (PictureOf(call) is { } picture) Prepare(picture);
    }

    static Texture? PictureOf(in DrawCall call)
    {
        if (call.Mesh == null) return call.Picture.IfAlive;
        // A mesh's map counts only for printed calls; for plain ones it need not be unpacked.
        return call.Printed ? call.Material!.Map.IfAlive : null;
    }

    void Open(RenderTexture frame)
    {
        var device = Target(frame);
        // Bound first, because Deepen attaches the depths to whichever frame is bound.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, device.Frame);
        device.Deepen(frame);
    }

    void Clear(Camera camera)
    {
        // Clearing obeys the depth mask: were it off, the old depths would stay.
        gl.DepthMask(depthWrite = true);
        var clear = camera.Clear;
        // Targets are premultiplied: red 0.8 with alpha 0.5 is cleared to 0.4. Without a target
        // the picture is opaque, and 0.8 stays.
        float alpha = camera.Target.Alive ? clear.A : 1;
        gl.ClearColor(clear.R * alpha, clear.G * alpha, clear.B * alpha, alpha);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    void KeepStill(Camera camera, DrawList list, RenderTexture frame)
    {
        // When the size differs, FindKept has already begun an empty picture with one hole over
        // all of it, so the new one is wiped and filled below.
        if (still!.Picture is not { } picture || picture.Width != frame.Width || picture.Height != frame.Height)
        {
            if (still.Picture != null) Forget(still.Picture);
            still.Picture = picture = new(frame.Width, frame.Height, frame.Samples);
        }
        Open(picture);
        foreach (var hole in still.Holes)
        {
            // The scissor bounds the wiping as well as the drawing, so what lies around the hole
            // stays. A hole from 10 to 30 is 20 pixels wide.
            gl.Enable(EnableCap.ScissorTest);
            gl.Scissor(hole.Left, hole.Low, (uint)(hole.Right - hole.Left), (uint)(hole.High - hole.Low));
            Clear(camera);
            for (int i = 0; i < list.CallCount; i++) DrawPart(list, i, GlStill.Fate.Kept, hole);
        }
        gl.Disable(EnableCap.ScissorTest);
        // Newcomers come last and unscissored: wiping a hole after them could erase them, and they
        // may reach beyond the holes.
        for (int i = 0; i < list.CallCount; i++) DrawPart(list, i, GlStill.Fate.Enters);
    }

    /// <summary>
    /// Draws a call's instances of one fate, run by run. For Kept, Anew, Kept, Kept, the kept ones
    /// take two draws: instance 0, then 2 and 3. Calls without a mesh are always Anew, so KeepStill
    /// never brings them to DrawMesh.
    /// </summary>
    void DrawPart(DrawList list, int call, GlStill.Fate part, GlStill.Box? hole = null)
    {
        for (int at = 0; still!.Next(list, call, part, ref at, out var some, hole);) DrawMesh(some);
    }

    void LayStill(uint into)
    {
        var (from, width, height) = (Target(still!.Picture!).Frame, still.Picture!.Width, still.Picture.Height);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, into);
        // Depths come along so that kept things can hide what is drawn next. OpenGL copies depths
        // only with Nearest, and between equal sample counts, which KeepStill provides.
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
        // Comes before the tiling below, as a uniform goes to the program in use.
        Use(Program(call, material, blended));
        if (call.Printed)
        {
            Show(material.Map!);
            gl.Uniform2(program!["tiling"], material.Tiling.X, material.Tiling.Y);
        }
        Mode(blended ? MixOf(material) : Mix.None, depthWrite: !blended || material.DepthWrite, depthTest: !material.OnTop,
            material.TwoSided, call.Mirrored);
        // Without base instances the array itself is aimed at the call's first instance before
        // each draw.
        device.Aim(instances.Buffer, knowsBaseInstance ? 0 : call.Instance);
        device.UseCorners(call.Picked ? picked.Buffer : 0);
        var type = call.Picked ? DrawElementsType.UnsignedShort : device.Type;
        // A byte offset into the bound corner buffer, not an address. Picked corners from 300
        // begin at byte 600; otherwise a start of 900 plus 30, at 4 bytes a corner, gives 3720.
        var first = (void*)(call.Picked ? call.First * sizeof(ushort) : (device.Starts[call.Submesh] + call.First) * device.CornerSize);
        var (corners, times) = ((uint)call.Count, (uint)call.Instances);
        if (knowsBaseInstance) gl.DrawElementsInstancedBaseInstance(PrimitiveType.Triangles, corners, type, first, times, BaseOf(call));
        else gl.DrawElementsInstanced(PrimitiveType.Triangles, corners, type, first, times);
        // 300 corners are 100 triangles; 50 instances make 5,000, so the third such draw passes
        // the limit and begins.
        if (still != null && (toldTriangles += call.Count / 3 * call.Instances) > BeginAfter) Begin();
    }

    /// <summary>
    /// The stream's start is in bytes and is counted here in instances. It must fall on a whole
    /// instance, since the division drops any rest.
    /// </summary>
    uint BaseOf(in DrawCall call) => (uint)call.Instance + (uint)instances.Start / (uint)sizeof(Instance);

    static Mix MixOf(Material material) => material.Look switch
    {
        Look.Shade => Mix.Multiply,
        Look.Glow => material.Warms ? Mix.Warm : Mix.Add,
        _ => Mix.Over,
    };

    // Has the device begin at once: otherwise it would wait for the frame's last command.
    void Begin()
    {
        toldTriangles = 0;
        gl.Flush();
    }

    GlMesh Bind(Mesh mesh)
    {
        // A mesh made for another GL is made anew here. The new one is returned at once, so its
        // constructor must leave it bound and filled.
        if (mesh.OnDevice is not GlMesh device || device.Gl != gl)
        {
            mesh.OnDevice = device = new(gl, mesh);
            return device;
        }
        gl.BindVertexArray(device.Array);
        if (mesh.Sent != mesh.Version) device.Send(mesh);
        return device;
    }

    // Light that nobody can see costs as much as light that is there.
    static bool Dark(MeshSection section) => section.Glows ? !Lamps : !SunLight;

    static bool Lamps => Lighting.Night + Lighting.ShopNight >= LeastLight;

    static bool SunLight => Lighting.SunLight.R + Lighting.SunLight.G + Lighting.SunLight.B >= LeastLight;

    GlProgram Program(in DrawCall call, Material material, bool blended)
    {
        bool skinned = call.Mesh!.Skinned;
        // Follows the lamps, so the same call can change programs between day and night.
        bool day = call.Fine && !Lamps;                   // walls and floors fill the picture
        int index = (int)material.Look
            | Bit(3, skinned) | Bit(4, call.Printed) | Bit(5, call.Fine)
            | Bit(6, blended) | Bit(7, call.Mirrored) | Bit(8, day);
        // Only the first call of each index builds the text below.
        if (worldPrograms[index] is { } made) return made;

        string features = $"#define {(material.Look == Look.Glass ? Look.Toon : material.Look).ToString().ToUpperInvariant()}\n";
        if (skinned) features += "#define SKIN\n";
        if (call.Printed) features += "#define PRINTED\n";
        if (call.Fine) features += "#define FINE\n";
        if (day) features += "#define DAY\n";
        if (call.Mirrored && material.Look is Look.Toon or Look.Glass) features += "#define MIRRORED\n";
        bool deep = material.Look == Look.Toon && !blended && (call.Printed || call.Fine);
        if (deep) features += "#define DEEP\n";
        // Never together with DEEP, and only when the painter has several samples.
        if (samples > 1 && !deep && material.Look is Look.Toon or Look.Glass) features += "#define SMOOTH\n";
        bool known = alike.TryGetValue(features, out var program);
        worldPrograms[index] = program ??= alike[features] = new(gl, Shaders.World(features));
        // A shared program was set up when it was made; only the slot was missing.
        if (known) return program;

        gl.UniformBlockBinding(program.Id, gl.GetUniformBlockIndex(program.Id, "View"), 0);
        // Kept in step with UseProgram, so that the field names the program really in use.
        this.program = program;
        gl.UseProgram(program.Id);
        if (skinned) gl.Uniform1(program["pose"], PoseUnit);
        return program;
    }

    static int Bit(int place, bool on) => on ? 1 << place : 0;

    void SendBones(DrawList list)
    {
        bones.Send<Vector4>(list.Bones.AsSpan(0, list.BoneRows));
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindTexture(TextureTarget.TextureBuffer, pose);
        // Each Send changes the buffer, so the texture must be pointed at the new one.
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, bones.Buffer);
        // Unit 0 is active everywhere else; left on unit 1, later binds would land there.
        gl.ActiveTexture(TextureUnit.Texture0);
    }
}
