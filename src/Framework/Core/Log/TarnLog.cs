using System.Diagnostics;

namespace Tarn;

/// Tagged log lines. Information and warnings exist only in development builds and cost nothing elsewhere.
public static class TarnLog
{
    [Conditional("DEBUG"), Conditional("TARN_LOGS")]
    public static void Info(string tag, string message) => Write(tag, message);

    [Conditional("DEBUG"), Conditional("TARN_LOGS")]
    public static void Warn(string tag, string message) => Write(tag, message);

    public static void Error(string tag, string message) => Write(tag, message);

    static void Write(string tag, string message) => Device.Log($"<b>[{tag}]</b> {message}");
}
