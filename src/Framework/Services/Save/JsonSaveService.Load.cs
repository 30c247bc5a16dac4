using Newtonsoft.Json;

namespace Tarn;

public sealed partial class JsonSaveService
{
    // Found damaged and not yet out of the way: no write may touch the save before they are.
    readonly List<string> unreadable = [];

    void EnsureLoaded()
    {
        if (IsLoaded) return;
        path = SaveFilePath;
        var backup = path + BackupSuffix;
        var (hasSave, hasBackup) = (File.Exists(path), File.Exists(backup));
        IsFirstSession = !hasSave && !hasBackup;
        IsLoaded = true;

        if (TryRead(path) || IsFirstSession) return;
        var recovered = TryRead(backup);
        if (hasSave || !recovered) Trouble = recovered ? SaveTrouble.Recovered : SaveTrouble.Damaged;
    }

    bool TryRead(string file)
    {
        if (!File.Exists(file)) return false;
        try
        {
            var sections = SaveDocument.Read(File.ReadAllText(file), out var version);
            foreach (var (key, text) in sections) Add(key, text);
            if (version > SaveDocument.FormatVersion) KeepNewer(file, version);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException or FormatException or OverflowException or InvalidCastException)
        {
            TarnLog.Error(Tag, $"Could not read {Path.GetFileName(file)}: {fault.Message}");
            unreadable.Add(file);
            try
            {
                PutUnreadableAside();
            }
            catch (Exception locked) when (locked is IOException or UnauthorizedAccessException)
            {
                TarnLog.Error(Tag, $"{Path.GetFileName(file)} could not be put aside yet: {locked.Message}");
            }
            return false;
        }
    }

    void PutUnreadableAside()
    {
        while (unreadable.Count > 0)
        {
            if (File.Exists(unreadable[0])) SafeFile.PutAside(unreadable[0]);
            unreadable.RemoveAt(0);
        }
    }

    /// This game writes its own format back, which a newer one may have outgrown: the newer file stays beside it.
    void KeepNewer(string file, int version)
    {
        Trouble = SaveTrouble.OtherVersion;
        TarnLog.Error(Tag, $"{Path.GetFileName(file)} has version {version}, this game writes {SaveDocument.FormatVersion}: read as far as it goes.");
        var copy = $"{path}.v{version}";
        if (!File.Exists(copy)) File.Copy(file, copy);
    }
}
