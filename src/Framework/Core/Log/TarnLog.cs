using System.Diagnostics;

namespace Tarn;

/// <summary>The framework's tagged log lines. Information and warnings cost a release build nothing: their calls vanish there.</summary>
public static class TarnLog
{
    [Conditional("DEBUG"), Conditional("TARN_LOGS")]
    public static void Info(string tag, string message) => Device.Log(Line(tag, message));

    [Conditional("DEBUG"), Conditional("TARN_LOGS")]
    public static void Warn(string tag, string message) => Device.Log(Line(tag, message));

    public static void Error(string tag, string message, Exception? fault = null) => Device.Log(Line(tag, message), fault);

    static string Line(string tag, string message) => $"<b>[{tag}]</b> {message}";
}
