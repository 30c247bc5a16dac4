using Newtonsoft.Json;

namespace Tarn;

public sealed partial class JsonSaveService
{
    // Found damaged and not yet out of the way: no write may touch the save before they are.
    readonly List<string> unreadable = [];

    void EnsureLoaded()
    {
        if (IsLoaded) return;
        var hasSave = Files.Exists(ActiveFileName);
        IsFirstSession = !hasSave && !Files.Exists(BackupFile);
        IsLoaded = true;

        if (TryRead(ActiveFileName) || IsFirstSession) return;
        var recovered = TryRead(BackupFile);
        if (hasSave || !recovered) Trouble = recovered ? SaveTrouble.Recovered : SaveTrouble.Damaged;
    }

    bool TryRead(string file)
    {
        try
        {
            if (Files.ReadText(file) is not { } document) return false;
            var sections = SaveDocument.Read(document, out var version);
            foreach (var (key, text) in sections) Add(key, text);
            if (version > SaveDocument.FormatVersion) KeepNewer(file, version);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException or FormatException or OverflowException or InvalidCastException)
        {
            TarnLog.Error(Tag, $"Could not read {file}: {fault.Message}");
            unreadable.Add(file);
            try
            {
                PutUnreadableAside();
            }
            catch (Exception locked) when (locked is IOException or UnauthorizedAccessException)
            {
                TarnLog.Error(Tag, $"{file} could not be put aside yet: {locked.Message}");
            }
            return false;
        }
    }

    void PutUnreadableAside()
    {
        while (unreadable.Count > 0)
        {
            if (Files.Exists(unreadable[0])) Files.Move(unreadable[0], FreeName(unreadable[0]));
            unreadable.RemoveAt(0);
        }
    }

    /// This game writes its own format back, which a newer one may have outgrown: the newer file stays beside it.
    void KeepNewer(string file, int version)
    {
        Trouble = SaveTrouble.OtherVersion;
        TarnLog.Error(Tag, $"{file} has version {version}, this game writes {SaveDocument.FormatVersion}: read as far as it goes.");
        var copy = $"{ActiveFileName}.v{version}";
        if (!Files.Exists(copy)) Files.Write(copy, Files.Read(file));
    }

    /// A name that overwrites nothing.
    static string FreeName(string file)
    {
        var number = 1;
        while (Files.Exists($"{file}.damaged{number}")) number++;
        return $"{file}.damaged{number}";
    }
}
