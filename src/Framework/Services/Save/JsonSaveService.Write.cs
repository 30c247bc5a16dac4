/*
 * Turns the sections into a snapshot of texts and puts it on disk, either at once or on a worker.
 * Write takes the snapshot, then calls WriteFile and Finish directly or queues it with Enqueue;
 * the worker's results wait in finished until LateTick or Flush calls Report, which passes them to
 * Finish. queueLock guards pending and finished, while the static fileLock guards the files,
 * writtenSequence and the remembered beginnings for all services of the process. A failed write
 * sets dirty again, so a later tick or flush tries once more.
 */
using Newtonsoft.Json;

namespace Tarn;

// How the save is written. Snapshots are taken on the main thread;
// only finished texts reach the worker, and an older one never overwrites a newer one.
public sealed partial class JsonSaveService
{
    const int WorkerWaitMs = 3000;
    const int AdWaitMs = 200;
    const float PerfLogSeconds = 60;
    const float LearnAfter = 3;                                   // the start is over, and no write is due yet

    /// <summary>
    /// Keys and texts are immutable strings in arrays of its own, so the worker can compose the
    /// document while the sections change.
    /// </summary>
    sealed class Snapshot(string reason, string savedAt, string[] keys, string[] texts, int length)
    {
        public readonly long Sequence = Interlocked.Increment(ref lastSequence);
        public readonly string Reason = reason;
        /// <summary>How long the text is, about.</summary>
        public readonly int Length = length;

        public long Bytes;
        public double MainMs, WorkerMs;
        public bool Written, FoundOther;
        public Exception? Error;

        public void Write(TextWriter into) => SaveDocument.Write(into, savedAt, keys, texts);
    }

    // Shared by every service of the process: after a restart inside the game, the old one's writes must not win.
    static readonly object fileLock = new();
    static long lastSequence, writtenSequence;
    static byte[]? knownSave, knownBackup;                        // how the files read or written here begin: no two saves begin alike

    static readonly MemoryStream written = new();                 // the last save as bytes; kept, for it is long

    /// <summary>
    /// The text before the moment takes 24 bytes and a round-trip time at most 33, so it ends by
    /// byte 57.
    /// </summary>
    const int BeginningBytes = 64;                                // bytes, with the moment of writing among them

    readonly object queueLock = new();
    /// <summary>
    /// Set only while no worker runs and nothing is pending; both change under queueLock.
    /// </summary>
    readonly ManualResetEventSlim workerIdle = new(initialState: true);
    readonly List<Snapshot> finished = [];
    Snapshot? pending, last;
    float lastPerfLog = float.NegativeInfinity;
    volatile bool hasFinished;
    bool learnt;

    public void SaveNow() => Write("now", everything: false, onWorker: false);
    public void SaveSoon() => Write("soon", everything: false, onWorker: true);
    public void Flush() => Flush("flush");

    public void LateTick()
    {
        if (hasFinished) Report();
        if (!learnt && Time.Real > LearnAfter) Learn();
        if (dirty && Time.Real - lastWrite >= AutosaveSeconds) Write("autosave", everything: false, onWorker: true);
    }

    void Learn()
    {
        learnt = true;
        var records = order.Select(section => section.Live?.GetType()).OfType<Type>().ToArray();
        Task.Run(() => SaveJson.Learn(records));
    }

    void Flush(string reason, bool everything = true)
    {
        if (!IsLoaded || disposed) return;

        // Under a full-screen ad the wait is 200 ms instead of 3 seconds, except on quit or
        // dispose, when this is the last chance to write.
        var underAd = AdTrail.FullScreen && reason is not ("quit" or "dispose");
        var idle = workerIdle.Wait(underAd ? AdWaitMs : WorkerWaitMs);
        if (hasFinished) Report();
        // Asked only after the wait and the report, since a failed worker write makes the save
        // dirty again.
        if (!dirty) return;

        // If the worker is still busy, the snapshot is queued, for writing here could block on
        // fileLock.
        if (underAd) Write(reason + "-ad", everything: false, onWorker: !idle);
        else Write(reason, everything, onWorker: false);
    }

    void Write(string reason, bool everything, bool onWorker)
    {
        if (!IsLoaded || disposed) return;
        // Set before the attempt, so a failing save is retried after AutosaveSeconds and not on
        // each tick.
        lastWrite = Time.Real;

        var start = Time.Ms;
        Snapshot snapshot;
        try
        {
            snapshot = last = Take(reason, everything);
            // Cleared once the texts are taken, so a change made during a worker's write counts
            // for the next one; Finish sets it again on failure.
            dirty = false;
        }
        catch (Exception fault)
        {
            TarnLog.Error(Tag, "Write failed", fault);
            dirty = true;
            return;
        }

        snapshot.MainMs = Time.Ms - start;
        if (onWorker)
        {
            Enqueue(snapshot);
            return;
        }

        WriteFile(snapshot);
        snapshot.MainMs = Time.Ms - start;
        Finish(snapshot);
    }

    /// <summary>
    /// Refreshes live sections that are stale, without text or an ISummary, and reuses the other
    /// texts. It clears stale marks but not dirty, so a call from Text leaves the next write due.
    /// </summary>
    Snapshot Take(string reason, bool everything)
    {
        everything |= allStale;
        var keys = new List<string>(order.Count);
        var texts = new List<string>(order.Count);
        var length = 0;
        foreach (var section in order)
        {
            bool old = everything || section.Stale || section.Text == null || section.Live is ISummary;
            if (section.Live != null && old) Serialize(section);
            if (section.Text == null) continue;
            keys.Add(section.Key);
            texts.Add(section.Text);
            // The 4 covers two quotes, a colon and a comma: key shop with text {"a":1} adds 4 + 7
            // + 4 = 15.
            length += section.Key.Length + section.Text.Length + 4;
        }
        allStale = false;
        var savedAt = $"{Time.Utc():o}";
        return new Snapshot(reason, savedAt, [.. keys], [.. texts], length);
    }

    // A record that can't be written keeps its last text: one broken feature must not stop the whole shop from being saved.
    void Serialize(Section section)
    {
        try
        {
            sectionText.Clear();
            SaveJson.Write(section.Live!, sectionText);
            if (!sectionText.Equals(section.Text.AsSpan())) section.Text = sectionText.ToString();
            section.Stale = false;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or NullReferenceException or ArgumentException)
        {
            TarnLog.Error(Tag, $"Section '{section.Key}' could not be written and stays as it was", fault);
        }
    }

    void Enqueue(Snapshot snapshot)
    {
        lock (queueLock)
        {
            // Replaces a snapshot not yet begun: each holds the whole save, so only the newest
            // matters.
            pending = snapshot;
            // A running worker looks at pending under this lock before it stops, so it will take
            // this one.
            if (!workerIdle.IsSet) return;
            workerIdle.Reset();
        }
        Main.Aside(WriteWaiting);
    }

    void WriteWaiting()
    {
        while (true)
        {
            Snapshot snapshot;
            lock (queueLock)
            {
                if (pending == null)
                {
                    workerIdle.Set();
                    return;
                }
                snapshot = pending;
                pending = null;
            }

            var start = Time.Ms;
            WriteFile(snapshot);
            snapshot.WorkerMs = Time.Ms - start;
            lock (queueLock) finished.Add(snapshot);
            // Set after the add, so whoever sees the flag finds the snapshot; should Report empty
            // the list in between, the next one merely finds nothing.
            hasFinished = true;
        }
    }

    void WriteFile(Snapshot snapshot)
    {
        lock (fileLock)
        {
            if (snapshot.Sequence <= writtenSequence) return;     // a newer one went first
            try
            {
                KeepWhatIsOwed();
                foreach (var file in (ReadOnlySpan<string>)[TemporaryFile, ActiveFileName, BackupFile])
                    if (Files.IsFolder(file)) Files.Move(file, OldSaves.FreeName(file, OldSaves.Damaged));
                // A single | so that the backup is checked even when the save itself was moved.
                snapshot.FoundOther = Spare(ActiveFileName, knownSave) | Spare(BackupFile, knownBackup);
                snapshot.Bytes = Replace(snapshot);
                snapshot.Written = true;
                writtenSequence = snapshot.Sequence;
            }
            catch (Exception fault)
            {
                snapshot.Error = fault;
            }
        }
    }

    // A save that came while the game went on without it, as from a disk that was late, goes beside and is never written over.
    static bool Spare(string file, byte[]? known)
    {
        // Null leaves nothing to move. An empty beginning doesn't count as known, even if known is
        // empty too, since two failed reads don't show that the file is the same.
        if (Begins(file) is not { } there || there.Length > 0 && there.AsSpan().SequenceEqual(known)) return false;
        Files.Move(file, OldSaves.FreeName(file, OldSaves.Unread));
        return true;
    }

    static void Remember()
    {
        // Read anew after each replacement, as both files have changed by then. The thread that
        // holds the lock in WriteFile may take it again here.
        lock (fileLock) (knownSave, knownBackup) = (Begins(ActiveFileName), Begins(BackupFile));
    }

    // Empty: it can't be read now.
    static byte[]? Begins(string file)
    {
        try { return Files.Start(file, BeginningBytes); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return []; }
    }

    static long Replace(Snapshot snapshot)
    {
        written.SetLength(0);
        using (var text = new StreamWriter(written, SaveDocument.Utf8, leaveOpen: true)) snapshot.Write(text);
        // The buffer can be longer than the text and end in bytes of an earlier save, so only
        // Length bytes are passed.
        Files.Write(TemporaryFile, written.GetBuffer().AsSpan(0, (int)written.Length));
        Files.Replace(TemporaryFile, ActiveFileName, BackupFile);
        Remember();
        return written.Length;
    }

    void Report()
    {
        Snapshot[] reports;
        lock (queueLock)
        {
            reports = [.. finished];
            finished.Clear();
            hasFinished = false;
        }
        foreach (var snapshot in reports) Finish(snapshot);
    }

    void Finish(Snapshot snapshot)
    {
        if (snapshot.Error != null)
        {
            dirty = true;
            // Unread outlasts a failed write, and a later success that found no other file clears
            // only NotWritten.
            if (Trouble != SaveTrouble.Unread) Trouble = SaveTrouble.NotWritten;
            TarnLog.Error(Tag, $"Write failed ({snapshot.Reason})", snapshot.Error);
            return;
        }
        if (snapshot.FoundOther) Trouble = SaveTrouble.Found;
        else if (Trouble == SaveTrouble.NotWritten) Trouble = SaveTrouble.None;

        if (snapshot.Reason != "autosave" || Time.Real - lastPerfLog < PerfLogSeconds) return;
        lastPerfLog = Time.Real;
        TarnLog.Info("Perf", $"save: {snapshot.Bytes} bytes, {snapshot.MainMs:0.00} ms here, {snapshot.WorkerMs:0.00} ms beside");
    }

    void DeleteFiles()
    {
        // Waits for a write in progress, whose files are then deleted with the rest. If snapshot 7
        // is still queued, the deletion takes 8, and WriteFile turns 7 away.
        lock (fileLock)
        {
            writtenSequence = Interlocked.Increment(ref lastSequence);   // what still waits for the worker must not bring the file back
            TryDelete(ActiveFileName);
            TryDelete(TemporaryFile);
            TryDelete(BackupFile);
        }
    }

    void DeleteBackups()
    {
        lock (fileLock)
        {
            TryDelete(BackupFile);
            TryDelete(TemporaryFile);
        }
    }

    static void TryDelete(string file)
    {
        try
        {
            Files.Delete(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Error(Tag, $"Could not delete {file}: {fault.Message}");
        }
    }
}
