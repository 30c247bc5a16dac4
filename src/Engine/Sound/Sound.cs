namespace Engine;

public static class Sound
{
    public static bool Paused { get; set; } = default!;
    public static bool Live => throw new NotImplementedException();
    public static int Rate => throw new NotImplementedException();
    public static Action? DeviceChanged { get; set; } = default!;
    public static void Mix(Span<float> stereo) => throw new NotImplementedException();
}
