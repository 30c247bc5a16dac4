namespace Engine.Desktop;

/// <summary>Draws without a display: fixed frames, so that a picture repeats.</summary>
public sealed class PictureHost : Host
{
    internal const double Frame = 1 / 60.0;

    readonly GlWindow window;
    readonly GlPainter painter;
    RenderTexture screen;

    public PictureHost(int width, int height, int seed = 1) : base(seed)
    {
        window = new("pictures", 64, 64, offscreen: true);
        Screen.Resize(width, height);
        screen = new(width, height);
        Painter.Now = painter = new(window.Gl, Screen.Samples, screen, window.Software);
        Screen.Live = true;
    }

    /// <summary>Does what the script says; shots go into the folder. Answers 0, or the number of the line that failed.</summary>
    public int Run(string script, string folder) => new PictureScript(this, folder).Run(script);

    internal void Resize(int width, int height)
    {
        if (screen.Width == width && screen.Height == height) return;
        painter.Forget(screen);
        painter.Output = screen = new(width, height);
        Screen.Resize(width, height);
    }

    /// <summary>Waits until the device has drawn everything.</summary>
    internal void Finish() => window.Gl.Finish();

    /// <summary>Waits until the frame is drawn: nothing shows it, so nothing else would ever ask the driver to get done with it.</summary>
    internal override void Present() => Finish();

    /// <summary>The last frame, row 0 at the bottom.</summary>
    internal Color32[] Shot() => screen.Read().Result!;

    internal void Save(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, ImageCodec.Png(Shot(), screen.Width, screen.Height));
    }

    public override void Dispose()
    {
        base.Dispose();
        Painter.Now = null;
        Screen.Live = false;
        window.Dispose();
    }
}
