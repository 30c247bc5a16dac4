using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small settings of this machine. Written on `Save`, on pause and when the game closes.</summary>
public static class Prefs
{
    const string FileName = "prefs.json";

    static readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    static bool changed, found;                                            // found: what the file holds is known

    public static bool Has(string key) => values.ContainsKey(key);

    public static int Get(string key, int other) =>
        int.TryParse(Get(key, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : other;

    public static float Get(string key, float other) =>
        float.TryParse(Get(key, ""), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : other;

    public static string Get(string key, string other) => values.GetValueOrDefault(key, other);

    public static void Set(string key, int value) => Set(key, $"{value}");
    public static void Set(string key, float value) => Set(key, $"{value:R}");

    public static void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        changed = true;
    }

    public static void Delete(string key) => changed |= values.Remove(key);

    public static void Save()
    {
        if (!changed) return;
        try
        {
            if (!found) Read();                                           // they were out of reach before
            Files.WriteText(FileName, JsonSerializer.Serialize(values));
            (changed, found) = (false, true);
        }
        catch (Exception error) when (Foreseen(error)) { Device.Log("Settings could not be written.", error); }
    }

    /// <summary>Reads the settings. A broken file counts as none: settings are small, a game that does not start is not.</summary>
    internal static void Load()
    {
        values.Clear();
        changed = found = false;
        try { Read(); }
        catch (Exception error) when (Foreseen(error)) { Device.Log("Settings could not be read.", error); }
    }

    static bool Foreseen(Exception error) => error is IOException or UnauthorizedAccessException or JsonException;

    static void Read()
    {
        if (Files.ReadText(FileName) is not { } text) return;
        found = true;
        foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? []) values.TryAdd(key, value);
    }
}
