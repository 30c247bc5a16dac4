using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>Reads save documents that come from outside.
/// What it can't read, or what is too large or too deep to be a save, is no save.</summary>
public static class CloudSaveFile
{
    public const string ResetField = "reset";
    /// <summary>The largest save that is taken, in bytes; a full shop takes about one hundredth.</summary>
    public const int LargestSave = 16 * 1024 * 1024;

    public static JObject? Sections(byte[]? bytes) => Inspect(bytes, out _, out _);

    public static JObject? Sections(string? text) => string.IsNullOrEmpty(text) ? null : Inspect(text, out _, out _);

    public static JObject? Inspect(byte[]? bytes, out bool reset, out DateTime? savedAt)
    {
        (reset, savedAt) = (false, null);
        return bytes is { Length: > 0 and <= LargestSave } ? Inspect(SaveDocument.Utf8.GetString(bytes), out reset, out savedAt) : null;
    }

    static JObject? Inspect(string text, out bool reset, out DateTime? savedAt)
    {
        (reset, savedAt) = (false, null);
        if (SaveDocument.AsWritten(text) == false) return null;
        using var reader = SaveJson.Reader(text.TrimStart('\uFEFF'));
        if (Root(reader) is not { } root) return null;

        reset = root.ContainsKey(ResetField);
        savedAt = Stamp(root["savedAt"]);
        return EndsHere(reader) ? root["sections"] as JObject : null;
    }

    public static DateTime? Stamp(JToken? token) => Stamp((token as JValue)?.Value as string);

    public static DateTime? Stamp(string? text)
    {
        bool known = DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time);
        return known ? time.ToUniversalTime() : null;
    }

    /// <summary>An empty save that takes the place of a copy that was wiped.</summary>
    public static byte[] ResetMarker(DateTime at)
    {
        var stamp = $"{at.ToUniversalTime():o}";
        var version = SaveDocument.FormatVersion;
        return SaveDocument.Utf8.GetBytes($$$"""{"version":{{{version}}},"savedAt":"{{{stamp}}}","reset":"{{{stamp}}}","sections":{}}""");
    }

    static JObject? Root(JsonTextReader reader)
    {
        try
        {
            return JObject.Load(reader);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    // Stray text after the document means that it was garbled on its way.
    static bool EndsHere(JsonTextReader reader)
    {
        try
        {
            while (reader.Read()) { }
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
