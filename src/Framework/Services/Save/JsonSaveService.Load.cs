using Newtonsoft.Json;

namespace Tarn;

public sealed partial class JsonSaveService
{
    // What has to be put out of the way first: no write may touch the save before it is.
    readonly Queue<Action> beforeWriting = [];

    void EnsureLoaded()
    {
        if (IsLoaded) return;
        var hasSave = Files.Exists(ActiveFileName);
        IsFirstSession = !hasSave && !Files.Exists(BackupFile);
        IsLoaded = true;

        var rest = new List<(string Key, string Text)>();
        if (TryRead(ActiveFileName, rest) || IsFirstSession) return;
        var recovered = TryRead(BackupFile, rest);
        if (hasSave && recovered) Trouble = SaveTrouble.Recovered;
        if (recovered) return;

        foreach (var (key, text) in rest) if (!byKey.ContainsKey(key)) Add(key, text);
        Trouble = rest.Count > 0 ? SaveTrouble.Partly : SaveTrouble.Damaged;
    }

    /// What is good in a file that is not goes to the rest.
    bool TryRead(string file, List<(string, string)> rest)
    {
        try
        {
            if (Files.ReadText(file) is not { } document) return false;
            var sections = SaveDocument.Read(document, out var version, out var fault);
            if (fault != null)
            {
                rest.AddRange(sections);
                throw new JsonException(fault);
            }
            foreach (var (key, text) in sections) Add(key, text);
            if (version > SaveDocument.FormatVersion) KeepNewer(document, version);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            TarnLog.Error(Tag, $"Could not read {file}: {fault.Message}");
            KeepFirst(() => Files.Move(file, FreeName(file)));
            return false;
        }
    }

    /// This game writes its own format back, which a newer one may have outgrown: the newer file stays beside it.
    void KeepNewer(string document, int version)
    {
        Trouble = SaveTrouble.OtherVersion;
        TarnLog.Error(Tag, $"The save has version {version}, this game writes {SaveDocument.FormatVersion}: it is read as far as it goes.");
        var copy = $"{ActiveFileName}.v{version}";
        if (!Files.Exists(copy)) KeepFirst(() => Files.WriteText(copy, document));
    }

    /// Now, or before the next write.
    void KeepFirst(Action keep)
    {
        beforeWriting.Enqueue(keep);
        try
        {
            KeepWhatIsOwed();
        }
        catch (Exception locked) when (locked is IOException or UnauthorizedAccessException)
        {
            TarnLog.Error(Tag, $"The old file could not be kept yet: {locked.Message}");
        }
    }

    void KeepWhatIsOwed()
    {
        while (beforeWriting.TryPeek(out var keep))
        {
            keep();
            beforeWriting.Dequeue();
        }
    }

    /// A name that overwrites nothing.
    static string FreeName(string file)
    {
        var number = 1;
        while (Files.Exists($"{file}.damaged{number}")) number++;
        return $"{file}.damaged{number}";
    }
}
