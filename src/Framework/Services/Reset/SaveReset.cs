using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// What a progress reset keeps, what it deletes, and what has to be remembered across the restart that follows.
public static class SaveReset
{
    public const string Tag = "Reset";
    public const string AnalyticsEvent = "save_reset";

    const string AtKey = "Tarn.SaveReset.At";
    const string CloudPendingKey = "Tarn.SaveReset.CloudPending";
    const string WelcomeKey = "Tarn.SaveReset.Welcome";

    static readonly string[] KeptSections = ["settings", "notifications", "store_review"];
    static readonly string[] SaveSideFiles = [".tmp", ".bak", ".cloud", ".beforecloud"];

    public static DateTime? ResetAt =>
        DateTime.TryParse(Prefs.Get(AtKey, ""), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var at) ? at.ToUniversalTime() : null;

    public static bool CloudPending => Prefs.Get(CloudPendingKey, 0) == 1;
    public static bool WelcomeWaiting => Prefs.Get(WelcomeKey, 0) == 1;

    public static void Mark(DateTime at, bool cloudPending)
    {
        Prefs.Set(AtKey, at.ToUniversalTime().ToString("o", CultureInfo.InvariantCulture));
        Prefs.Set(CloudPendingKey, cloudPending ? 1 : 0);
        Prefs.Save();
    }

    public static void OweWelcome()
    {
        Prefs.Set(WelcomeKey, 1);
        Prefs.Save();
    }

    public static void SetCloudPending(bool pending)
    {
        if (pending == CloudPending) return;
        Prefs.Set(CloudPendingKey, pending ? 1 : 0);
        Prefs.Save();
    }

    public static bool TakeWelcome()
    {
        if (!WelcomeWaiting) return false;
        Prefs.Delete(WelcomeKey);
        Prefs.Save();
        return true;
    }

    /// The sections that survive: the player's settings, and what the game carries over, "section" or "section.member".
    public static JObject Fresh(JObject? old, CloudSaveConfig? config)
    {
        var fresh = new JObject();
        if (old == null) return fresh;
        foreach (var key in KeptSections) Carry(old, fresh, key);
        foreach (var entry in config?.ResetCarry ?? [])
        {
            if (string.IsNullOrWhiteSpace(entry)) continue;
            var path = entry.Trim().Split('.', 2);
            if (path.Length == 1) Carry(old, fresh, path[0]);
            else if (old[path[0]] is JObject section && section.ContainsKey(path[1]))
            {
                if (fresh[path[0]] is not JObject) fresh[path[0]] = new JObject();
                Carry(section, (JObject)fresh[path[0]]!, path[1]);
            }
        }
        return fresh;
    }

    static void Carry(JObject from, JObject to, string key)
    {
        if (from.TryGetValue(key, StringComparison.Ordinal, out var value)) to[key] = value.DeepClone();
    }

    /// Only once the fresh save is written.
    public static List<string> DeleteFiles(CloudSaveConfig? config)
    {
        var deleted = new List<string>();
        var save = JsonSaveService.SaveFilePath;
        foreach (var suffix in SaveSideFiles)
            if (TryDelete(save + suffix)) deleted.Add(Path.GetFileName(save) + suffix);
        foreach (var kept in Directory.EnumerateFiles(Device.DataFolder, JsonSaveService.ActiveFileName + ".*").ToArray())
            if (TryDelete(kept)) deleted.Add(Path.GetFileName(kept));

        foreach (var path in GameFiles(config))
        {
            var folder = Directory.Exists(path);
            if (TryDelete(path)) deleted.Add(Path.GetFileName(path) + (folder ? "/" : ""));
        }
        return deleted;
    }

    /// Only what lies inside the data folder.
    public static IEnumerable<string> GameFiles(CloudSaveConfig? config)
    {
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(Device.DataFolder)) + Path.DirectorySeparatorChar;
        foreach (var entry in config?.ResetFiles ?? [])
        {
            if (string.IsNullOrWhiteSpace(entry)) continue;
            var full = Path.TrimEndingDirectorySeparator(Path.GetFullPath(Path.Combine(root, entry.Trim())));
            if (full.Length > root.Length && full.StartsWith(root, StringComparison.Ordinal)) yield return full;
        }
    }

    public static int DeletePrefs(CloudSaveConfig? config)
    {
        var deleted = 0;
        foreach (var key in config?.ResetPrefs ?? [])
        {
            if (string.IsNullOrEmpty(key) || !Prefs.Has(key)) continue;
            Prefs.Delete(key);
            deleted++;
        }
        if (deleted > 0) Prefs.Save();
        return deleted;
    }

    public static bool TryDelete(string path)
    {
        try
        {
            if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
            else if (File.Exists(path)) File.Delete(path);
            else return false;
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
