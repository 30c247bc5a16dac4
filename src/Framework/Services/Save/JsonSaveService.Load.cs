/*
 * Loads the save on first need. EnsureLoaded tries the active file, then the backup, and if
 * neither reads whole it falls back on the sections TryRead could salvage from them. A file that
 * can't be read is moved aside through KeepFirst; a move that fails stays in beforeWriting, and
 * KeepWhatIsOwed has to empty that queue before a write. Trouble tells how it went.
 */
using Newtonsoft.Json;

namespace Tarn;

public sealed partial class JsonSaveService
{
    // What has to be put out of the way first: no write may touch the save before it is.
    readonly Queue<Action> beforeWriting = [];

    void EnsureLoaded()
    {
        if (IsLoaded) return;
        var hasSave = Files.Exists(ActiveFileName) || Files.IsFolder(ActiveFileName);
        // Hidden files mean that a save exists out of reach: this is then no first session, and
        // the trouble is Unread.
        var hidden = !hasSave && (Files.Hidden(ActiveFileName) || Files.Hidden(BackupFile));
        IsFirstSession = !hasSave && !hidden && !Files.Exists(BackupFile) && !Files.IsFolder(BackupFile);
        // Set before reading, so a load that goes wrong isn't repeated by the next call.
        IsLoaded = true;

        var rest = new List<(string Key, string Text)>();
        var begun = new List<(string Key, string Text)>();
        var unread = hidden;
        // A first session has no file to read, which counts as success and leaves the sections
        // empty.
        var read = TryRead(ActiveFileName, rest, begun, ref unread) || IsFirstSession;
        if (!read && TryRead(BackupFile, rest, begun, ref unread))
        {
            if (hasSave) Trouble = SaveTrouble.Recovered;
            read = true;
        }
        else if (read && Trouble == SaveTrouble.None) olderText = Older();
        Remember();
        if (read) return;

        // The first text for a key wins: whole sections before those cut short, and within each
        // the active file before the backup.
        foreach (var (key, text) in rest.Concat(begun)) if (!byKey.ContainsKey(key)) Add(key, text);
        Trouble = unread ? SaveTrouble.Unread : SaveTrouble.Damaged;
        // Anything salvaged outranks Unread and Damaged.
        if (rest.Count + begun.Count > 0) Trouble = SaveTrouble.Partly;
    }

    // What is good in a file that is not goes to the rest, and what has lost its end to what was begun.
    bool TryRead(string file, List<(string, string)> rest, List<(string, string)> begun, ref bool unread)
    {
        try
        {
            // A missing file is no fault: nothing is logged or moved.
            if (Files.ReadText(file) is not { } document) return false;
            var sections = SaveDocument.Read(document, out var version, out var fault, begun);
            if (fault != null)
            {
                rest.AddRange(sections);
                // Thrown to share the handling below, after the good sections were put by.
                throw new JsonException(fault);
            }
            foreach (var (key, text) in sections) Add(key, text);
            if (version > SaveDocument.FormatVersion) KeepNewer(document, version);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            TarnLog.Error(Tag, $"Could not read {file}: {fault.Message}");
            // A file that couldn't be opened may still be good, so it gets another name than one
            // with broken content.
            var closed = fault is not JsonException;
            unread |= closed;
            KeepFirst(() => Files.Move(file, OldSaves.FreeName(file, closed ? OldSaves.Unread : OldSaves.Damaged)));
            return false;
        }
    }

    /// <summary>
    /// The backup is only a bonus here, so failing to read it raises no trouble.
    /// </summary>
    static string? Older()
    {
        try { return Files.ReadText(BackupFile); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return null; }
    }

    // This game writes its own format back, which a newer one may have outgrown: the newer file stays beside it.
    void KeepNewer(string document, int version)
    {
        Trouble = SaveTrouble.OtherVersion;
        TarnLog.Error(Tag, $"The save has version {version}, this game writes {SaveDocument.FormatVersion}: it is read as far as it goes.");
        var copy = $"{ActiveFileName}.v{version}";
        // A copy kept earlier for the same version is left as it is.
        if (!Files.Exists(copy)) KeepFirst(() => Files.WriteText(copy, document));
    }

    // Now, or before the next write.
    void KeepFirst(Action keep)
    {
        // Queued before it is tried, so a failure leaves it owed.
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
        // Removed only once it has succeeded: a step that throws stays at the head, and those
        // behind it wait their turn.
        while (beforeWriting.TryPeek(out var keep))
        {
            keep();
            beforeWriting.Dequeue();
        }
    }
}
