/*
 * Works out what survives a progress reset and clears the rest. Fresh builds the new sections from
 * copies of the old ones, while DeleteFiles and DeletePrefs remove what lies outside the save. Two
 * flags in the preferences outlive the restart: one for the cloud's part of the reset, one for the
 * greeting, which SaveResetWelcome takes.
 */
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>What a progress reset keeps, what it deletes, and what has to be remembered across the restart that follows.</summary>
public static class SaveReset
{
    public const string Tag = "Reset";
    public const string AnalyticsEvent = "save_reset";

    const string CloudPendingKey = "Tarn.SaveReset.CloudPending";
    const string WelcomeKey = "Tarn.SaveReset.Welcome";

    static readonly string[] keptSections = ["settings", "notifications", "store_review"];

    public static bool CloudPending => Prefs.Get(CloudPendingKey, 0) == 1;
    public static bool WelcomeWaiting => Prefs.Get(WelcomeKey, 0) == 1;

    public static void OweWelcome()
    {
        Prefs.Set(WelcomeKey, 1);
        Prefs.Save();
    }

    /// <summary>
    /// Writes the preferences only when the flag changes, so repeated calls cost nothing.
    /// </summary>
    public static void SetCloudPending(bool pending)
    {
        if (pending == CloudPending) return;
        Prefs.Set(CloudPendingKey, pending ? 1 : 0);
        Prefs.Save();
    }

    /// <summary>
    /// The flag is deleted and saved before true is returned, so one reset is greeted once at most,
    /// even if the game stops right after.
    /// </summary>
    public static bool TakeWelcome()
    {
        if (!WelcomeWaiting) return false;
        Prefs.Delete(WelcomeKey);
        Prefs.Save();
        return true;
    }

    /// <summary>What is left of the save's sections after a reset:
    /// the player's settings, and what the game carries over, "section" or "section.member".</summary>
    public static JObject Fresh(JObject? old, CloudSaveConfig? config)
    {
        var fresh = new JObject();
        if (old == null) return fresh;
        foreach (var key in keptSections) Carry(old, fresh, key);
        foreach (var entry in config?.ResetCarry ?? [])
        {
            if (string.IsNullOrWhiteSpace(entry)) continue;
            // Splits at the first dot only: "shop.items.gold" means the member "items.gold" of the
            // section "shop".
            var path = entry.Trim().Split('.', 2);
            if (path.Length == 1) Carry(old, fresh, path[0]);
            else if (old[path[0]] is JObject section && section.ContainsKey(path[1]))
            {
                // An object already carried over is added to, not replaced, so "shop.a" and
                // "shop.b" both survive.
                if (fresh[path[0]] is not JObject) fresh[path[0]] = new JObject();
                Carry(section, (JObject)fresh[path[0]]!, path[1]);
            }
        }
        return fresh;
    }

    /// <summary>
    /// A missing key leaves no trace in the target. The value is cloned, so the fresh sections
    /// share nothing with the old ones.
    /// </summary>
    static void Carry(JObject from, JObject to, string key)
    {
        if (from.TryGetValue(key, StringComparison.Ordinal, out var value)) to[key] = value.DeepClone();
    }

    /// <summary>Deletes all that lies beside the save, then what the game names. Only once the fresh save is written.</summary>
    public static List<string> DeleteFiles(CloudSaveConfig? config)
    {
        var deleted = new List<string>();
        foreach (var file in Files.In(""))
            if (file.StartsWith(JsonSaveService.ActiveFileName + ".", StringComparison.Ordinal) && TryDelete(file)) deleted.Add(file);
        // A name may be a file or a folder, so both are tried. A folder is reported once, with a
        // slash at its end, and not file by file.
        foreach (var name in GameFiles(config))
        {
            if (TryDelete(name)) deleted.Add(name);
            var inside = Files.In(name);
            foreach (var file in inside) TryDelete(file);
            if (inside.Count > 0) deleted.Add(name + "/");
        }
        return deleted;
    }

    // Names of files and folders, but only inside the data folder.
    static IEnumerable<string> GameFiles(CloudSaveConfig? config)
    {
        foreach (var entry in config?.ResetFiles ?? [])
        {
            var name = entry.Trim().Replace('\\', '/').TrimEnd('/');
            if (name.Length > 0 && StaysInside(name)) yield return name;
        }
    }

    /// <summary>
    /// Turns away rooted paths, drive letters and empty or dotted steps: "logs/old" passes,
    /// "../old", "C:old" and "logs//old" don't.
    /// </summary>
    static bool StaysInside(string name) =>
        !Path.IsPathRooted(name) && !name.Contains(':') && !name.Split('/').Any(step => step is "." or ".." or "");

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

    /// <summary>
    /// False means that nothing was there or that it couldn't be deleted. One locked file therefore
    /// doesn't stop the others from going.
    /// </summary>
    public static bool TryDelete(string file)
    {
        try
        {
            if (!Files.Exists(file)) return false;
            Files.Delete(file);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
