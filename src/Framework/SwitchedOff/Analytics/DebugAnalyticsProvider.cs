/*
 * Writes tracked events that carry parameters as one log line each; it needs no start and ignores
 * user properties.
 */
using System.Globalization;
using System.Text;

namespace Tarn;

/// <summary>Writes the events into the log of development builds.</summary>
public sealed class DebugAnalyticsProvider : IAnalyticsProvider
{
    public Task InitializeAsync(CancellationToken cancel) => Task.CompletedTask;

    public void SetUserProperty(string name, string value) { }

    public void Track(string name, IReadOnlyDictionary<string, object?>? parameters)
    {
        if (parameters is { Count: > 0 }) TarnLog.Info("Analytics", Line(name, parameters));
    }

    /// <summary>
    /// Needs at least one parameter, since the last character is cut as a surplus comma. With level
    /// 3 and attempt 1, level_start gives "level_start { level=3, attempt=1 }".
    /// </summary>
    internal static string Line(string name, IReadOnlyDictionary<string, object?> parameters)
    {
        var line = new StringBuilder(name).Append(" {");
        foreach (var (key, value) in parameters) line.Append(CultureInfo.InvariantCulture, $" {key}={value},");
        line.Length--;
        return line.Append(" }").ToString();
    }
}
