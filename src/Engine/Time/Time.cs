namespace Engine;

public static class Time
{
    public static float Now => throw new NotImplementedException();
    public static float Delta => throw new NotImplementedException();
    public static float Real => throw new NotImplementedException();
    public static float RealDelta => throw new NotImplementedException();
    public static double Ms => throw new NotImplementedException();
    public static int Frame => throw new NotImplementedException();
    public static float Scale { get; set; } = default!;
    public static int TargetFps { get; set; } = default!;
    public static Func<DateTime> Utc { get; set; } = default!;
}
