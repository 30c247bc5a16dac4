using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>Saves that lie beside the one in use, because it could not be read when the game needed it, or was damaged.</summary>
public static class OldSaves
{
    public const string Damaged = "damaged";
    public const string Unread = "unread";

    const string Older = "older";

    /// <summary>Whether there are old saves, whose pictures must stay.</summary>
    public static bool Any => Files.In("").Any(static file =>
        file.StartsWith(JsonSaveService.ActiveFileName, StringComparison.Ordinal)
        && (file.Contains("." + Damaged) || file.Contains("." + Unread) || file.Contains("." + Older)));

    /// <summary>A name for a copy of the file that overwrites nothing.</summary>
    internal static string FreeName(string file, string why)
    {
        var number = 1;
        while (Files.Exists($"{file}.{why}{number}") || Files.IsFolder($"{file}.{why}{number}")) number++;
        return $"{file}.{why}{number}";
    }

    /// <summary>Brings back a save that could not be read once, and now can, if it has come further;
    /// called before the save is read. The other stays beside.</summary>
    internal static JObject? BringBack(ICloudProgressRule rule)
    {
        const string active = JsonSaveService.ActiveFileName;
        JObject? back = null;
        var unread = Files.In("").Where(file => file.StartsWith(active, StringComparison.Ordinal) && file.Contains("." + Unread));
        foreach (var file in unread.OrderBy(file => file.StartsWith(JsonSaveService.BackupFile, StringComparison.Ordinal)))
        {
            try
            {
                var sections = CloudSaveFile.Sections(Files.Read(file));
                var goesOn = sections != null && rule.Read(sections).IsAheadOf(rule.Read(CloudSaveFile.Sections(Files.Read(active))));
                var replaces = goesOn && Files.Exists(active);
                if (replaces) Files.Move(active, FreeName(active, Older));
                Files.Move(file, goesOn ? active : FreeName(active, sections == null ? Damaged : Older));
                if (replaces) Files.Delete(JsonSaveService.BackupFile);   // of that other game: it must not fill this one's gaps
                if (goesOn) back = sections;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                TarnLog.Error("Save", $"{file} can't be read yet: {fault.Message}");
            }
        }
        return back;
    }
}
