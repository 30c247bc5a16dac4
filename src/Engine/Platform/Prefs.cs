using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small settings of this machine, for any thread. Written on `Save`, on pause and when the game closes.</summary>
public static class Prefs
{
    const string FileName = "prefs.json";

    static readonly Lock gate = new(), writing = new();                    // the second is held for longer: while the file is written
    static readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    static bool changed, found;                                            // found: what the file holds is known

    public static bool Has(string key)
    {
        lock (gate) return values.ContainsKey(key);
    }

    public static int Get(string key, int other) =>
        int.TryParse(Get(key, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : other;

    public static float Get(string key, float other) =>
        float.TryParse(Get(key, ""), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : other;

    public static string Get(string key, string other)
    {
        lock (gate) return values.GetValueOrDefault(key, other);
    }

    public static void Set(string key, int value) => Set(key, $"{value}");
    public static void Set(string key, float value) => Set(key, $"{value:R}");

    public static void Set(string key, string value)
    {
        lock (gate)
        {
            if (values.TryGetValue(key, out var old) && old == value) return;
            values[key] = value;
            changed = true;
        }
    }

    public static void Delete(string key)
    {
        lock (gate) changed |= values.Remove(key);
    }

    public static void Save()
    {
        lock (writing)
        {
            if (!changed) return;
            try
            {
                if (!found) Read();                                       // they were out of reach before
                Files.WriteText(FileName, Written());
                found = true;
            }
            catch (Exception error) when (Foreseen(error))
            {
                changed = true;
                Device.Log("Settings could not be written.", error);
            }
        }
    }

    static string Written()
    {
        lock (gate)
        {
            changed = false;
            return JsonSerializer.Serialize(values);
        }
    }

    /// <summary>Reads the settings. A broken file counts as none: settings are small, a game that does not start is not.</summary>
    internal static void Load()
    {
        lock (gate)
        {
            values.Clear();
            changed = found = false;
        }
        try { Read(); }
        catch (Exception error) when (Foreseen(error)) { Device.Log("Settings could not be read.", error); }
    }

    static bool Foreseen(Exception error) => error is IOException or UnauthorizedAccessException or JsonException;

    static void Read()
    {
        if (Files.ReadText(FileName) is not { } text) return;
        found = true;
        var read = JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? [];
        lock (gate) foreach (var (key, value) in read) values.TryAdd(key, value);
    }
}
