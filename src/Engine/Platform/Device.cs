namespace Engine;

public static class Device
{
    public static string DataFolder => throw new NotImplementedException();
    public static string Language => throw new NotImplementedException();
    public static string Version => throw new NotImplementedException();
    public static int Cores => throw new NotImplementedException();
    public static int MemoryMb => throw new NotImplementedException();
    public static void Open(string address) => throw new NotImplementedException();
    public static void Log(string line, Exception? error = null) => throw new NotImplementedException();
    public static Action<string>? Logged { get; set; } = default!;
    public static Action? LowMemory { get; set; } = default!;
}
