using Silk.NET.OpenGL;

namespace Engine.Desktop;

// What the device is set to, so that nothing is told twice.
unsafe partial class GlPainter
{
    const int TidyEvery = 256;                            // frames between two looks at packed pictures
    const int UnseenFrames = 1200;                        // frames until a packed picture that nobody sees is let go

    enum Mix { None, Over, Multiply, Add, Warm }

    GlProgram? program;
    Mix mix;
    bool depthWrite, depthTest, twoSided, mirrored;
    uint boundMap;
    readonly List<Texture> packed = [];     // those in device memory
    int tidyAt;                             // the frame of the next look at them

    internal override void Prepare(Texture texture)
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
        device.LastShownFrame = Time.Frame;
        if (boundMap == device.Id) return;
        boundMap = device.Id;
        gl.BindTexture(TextureTarget.Texture2D, device.Id);
    }

    // What a card showed a while ago is packed anyway; the interface's picture of itself may hold on to some.
    void Tidy()
    {
        if (GlAsset.FreeLost(gl)) boundMap = 0;
        if (packed.Count == 0 || Time.Frame < tidyAt) return;
        tidyAt = Time.Frame + TidyEvery;
        foreach (var run in uiRuns) if (run.Texture is { Alive: true, OnDevice: GlTexture shown }) shown.LastShownFrame = Time.Frame;
        for (int i = packed.Count - 1; i >= 0; i--)
        {
            var texture = packed[i];
            if (texture.OnDevice is GlTexture device && device.Gl == gl && Time.Frame - device.LastShownFrame < UnseenFrames) continue;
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

    // What follows is drawn over everything that is there, like the interface.
    void LayFlat() => Mode(Mix.Over, depthWrite: false, depthTest: false, twoSided: true, mirrored: false);

    void Mode(Mix mix, bool depthWrite, bool depthTest, bool twoSided, bool mirrored)
    {
        if (this.mix != mix)
        {
            if (this.mix == Mix.None) gl.Enable(EnableCap.Blend);
            this.mix = mix;
            switch (mix)
            {
                case Mix.None: gl.Disable(EnableCap.Blend); break;
                case Mix.Over: gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha); break;
                case Mix.Multiply: gl.BlendFunc(BlendingFactor.DstColor, BlendingFactor.Zero); break;
                case Mix.Add: gl.BlendFunc(BlendingFactor.One, BlendingFactor.One); break;
                case Mix.Warm: gl.BlendFunc(BlendingFactor.DstColor, BlendingFactor.One); break;
            }
        }
        if (this.depthWrite != depthWrite) gl.DepthMask(this.depthWrite = depthWrite);
        if (this.depthTest != depthTest) Switch(EnableCap.DepthTest, this.depthTest = depthTest);
        if (this.twoSided != twoSided) Switch(EnableCap.CullFace, !(this.twoSided = twoSided));
        if (this.mirrored != mirrored) gl.FrontFace((this.mirrored = mirrored) ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
    }

    // Back to a known state, whoever drew before.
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
