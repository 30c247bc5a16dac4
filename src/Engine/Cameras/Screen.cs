namespace Engine;

public static class Screen
{
    public static int Width => throw new NotImplementedException();
    public static int Height => throw new NotImplementedException();
    public static Area Safe => throw new NotImplementedException();
    public static float Dpi => throw new NotImplementedException();
    public static bool Live => throw new NotImplementedException();
    public static bool VSync { get; set; } = default!;
    public static int Quality { get; set; } = default!;
    public static float RenderScale { get; set; } = default!;
    public static int Samples { get; set; } = default!;
    public static FrameTiming? Timing => throw new NotImplementedException();
}
