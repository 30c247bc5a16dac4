/*
 * Keeps each section as text until somebody asks for it, then as a live record that callers change
 * in place. Get and TryGet read the text, turn to the backup for what is broken or missing, and
 * register the record through Claim. MarkDirty tells LateTick that a write is due and which texts
 * are out of date; pausing, quitting, losing focus and disposal flush without waiting for the
 * interval. byKey and order must list the same sections, and order decides their sequence in the
 * file.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>Owns the save file:
/// keeps its sections, and writes what changed at most every 25 seconds and whenever the player leaves.</summary>
public sealed partial class JsonSaveService : ISaveService, IBootTask, ILateTick, IDisposable
{
    public const string ActiveFileName = "save.json";
    public const string TemporaryFile = ActiveFileName + ".tmp";
    public const string BackupFile = ActiveFileName + ".bak";
    public const float DefaultAutosaveSeconds = 25;

    const string Tag = "Save";

    /// <summary>
    /// With Text alone it hasn't been asked for; with Live alone it is new and not yet turned into
    /// text.
    /// </summary>
    sealed class Section(string key)
    {
        public readonly string Key = key;
        /// <summary>The record in use, once somebody asked for it.</summary>
        public object? Live;
        /// <summary>The record's text as read, or as last written.</summary>
        public string? Text;
        /// <summary>Whether the record changed since its text was written.</summary>
        public bool Stale;
    }

    readonly AppLifecycle? lifecycle;
    readonly StringBuilder sectionText = new(4096);
    Dictionary<string, Section> byKey = new(StringComparer.Ordinal);
    List<Section> order = [];
    string? olderText;                                            // the backup's text, where the save itself is in use
    Dictionary<string, string>? inBackup;
    /// <summary>
    /// dirty says that a write is due, allStale that every live section must be turned into text
    /// again.
    /// </summary>
    bool dirty, allStale, disposed;
    float lastWrite = float.NegativeInfinity;

    public float AutosaveSeconds { get; set; } = DefaultAutosaveSeconds;
    public bool IsLoaded { get; private set; }
    public bool IsFirstSession { get; private set; }
    public SaveTrouble Trouble { get; private set; }
    public int BootOrder => BootStage.Save;

    public JsonSaveService(AppLifecycle? lifecycle = null)
    {
        this.lifecycle = lifecycle;
        if (lifecycle == null) return;
        lifecycle.Paused += OnPaused;
        lifecycle.Quitting += OnQuitting;
        lifecycle.FocusLost += OnFocusLost;
    }

    public Task BootAsync(CancellationToken cancel)
    {
        EnsureLoaded();
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        if (lifecycle is not null)
        {
            lifecycle.Paused -= OnPaused;
            lifecycle.Quitting -= OnQuitting;
            lifecycle.FocusLost -= OnFocusLost;
        }
        // Before disposed is set, since Flush does nothing afterwards.
        Flush("dispose");
        disposed = true;
    }

    void OnPaused(bool paused)
    {
        if (paused) Flush("pause");
    }

    /// <summary>
    /// If the save is dirty, this turns all live records into text, even those not marked stale;
    /// losing focus asks for no such full pass.
    /// </summary>
    void OnQuitting() => Flush("quit");

    void OnFocusLost() => Flush("focus", everything: false);

    /// <summary>
    /// Gives the live record itself, not a copy: callers change it in place and then call
    /// MarkDirty. A live record of another type throws.
    /// </summary>
    public T Get<T>(string key) where T : class, new()
    {
        EnsureLoaded();
        var section = byKey.GetValueOrDefault(key);
        if (section?.Live is { } live)
            return live as T ?? throw new InvalidOperationException($"Save section '{key}' is a {live.GetType().Name}, not a {typeof(T).Name}.");
        if (section?.Text == null) return Claim(key, InBackup<T>(key) ?? new T());

        try
        {
            return Claim(key, Read<T>(section));
        }
        catch (Exception fault) when (Unreadable(fault))
        {
            KeepOldText(section);
            TarnLog.Error(Tag, $"Section '{key}' could not be read as {typeof(T).Name}, starting it fresh. {fault.Message}");
            return Claim(key, new T());
        }
    }

    /// <summary>
    /// Unlike Get it leaves an unreadable section unclaimed: Live stays null, so writes go on
    /// carrying the old text. It also gives false for a live record of another type.
    /// </summary>
    public bool TryGet<T>(string key, [NotNullWhen(true)] out T? record) where T : class, new()
    {
        EnsureLoaded();
        var section = byKey.GetValueOrDefault(key);
        if (section?.Live is { } live)
        {
            record = live as T;
            return record != null;
        }

        try
        {
            record = Claim(key, section?.Text == null ? InBackup<T>(key) ?? new T() : Read<T>(section));
            return true;
        }
        catch (Exception fault) when (Unreadable(fault))
        {
            TarnLog.Error(Tag, $"Section '{key}' could not be read as {typeof(T).Name}; it is kept as it was. {fault.Message}");
            record = null;
            return false;
        }
    }

    T Read<T>(Section section) where T : class, new()
    {
        var lost = new List<string>();
        T? record = null;
        // If the read fails outright, a whole copy in the backup takes over; without one the fault
        // goes on to the caller, which decides between a fresh record and none.
        try { record = SaveJson.Read<T>(section.Text!, lost); }
        catch (Exception fault) when (Unreadable(fault) && InBackup<T>(section.Key) is { } whole)
        {
            lost.Add(fault.Message);
            record = whole;
        }
        if (lost.Count == 0) return record;

        KeepOldText(section);
        TarnLog.Error(Tag, $"Section '{section.Key}' lost what could not be read: {string.Join(", ", lost)}.");
        return InBackup<T>(section.Key) ?? record;
    }

    // The backup is one write older, but what it holds whole is better than a section with gaps, or than none.
    T? InBackup<T>(string key) where T : class, new()
    {
        // The result is null unless the backup holds the section without a gap. While olderText is
        // null, as after DeleteAll, inBackup isn't looked at even if it was filled before.
        if (olderText == null) return null;
        inBackup ??= SaveDocument.Read(olderText, out _, out _).ToDictionary(section => section.Key, section => section.Text);
        if (!inBackup.TryGetValue(key, out var text)) return null;
        try
        {
            var lost = new List<string>();
            if (SaveJson.Read<T>(text, lost) is not { } record || lost.Count > 0) return null;
            // Only while no snapshot was taken: after a write the active file is no longer the
            // damaged one.
            if (Trouble == SaveTrouble.None && last == null) KeepFirst(CopyDamaged);
            Trouble = SaveTrouble.Recovered;
            return record;
        }
        catch (Exception fault) when (Unreadable(fault)) { return null; }
    }

    static void CopyDamaged() => Files.Copy(ActiveFileName, OldSaves.FreeName(ActiveFileName, OldSaves.Damaged));

    static bool Unreadable(Exception fault) => fault is JsonException or InvalidCastException or FormatException or ArgumentException;

    // The next write drops what could not be read, so the text it came from is put beside the save first.
    void KeepOldText(Section section)
    {
        try
        {
            // Section shop goes to save.json.shop.damaged1, or to the next free number.
            Files.WriteText(OldSaves.FreeName(ActiveFileName + "." + section.Key, OldSaves.Damaged), section.Text!);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Error(Tag, $"The old text of section '{section.Key}' could not be kept: {fault.Message}");
        }
    }

    /// <summary>
    /// Marks the section stale but not the save dirty: asking for a record causes no write by
    /// itself, yet the next one includes it.
    /// </summary>
    T Claim<T>(string key, T record) where T : class
    {
        var section = byKey.GetValueOrDefault(key) ?? Add(key);
        section.Live = record;
        section.Stale = true;
        return record;
    }

    /// <summary>
    /// The key must not be there yet, or order would hold two sections for it.
    /// </summary>
    Section Add(string key, string? text = null)
    {
        var section = new Section(key) { Text = text };
        byKey[key] = section;
        order.Add(section);
        return section;
    }

    public bool Has(string key)
    {
        EnsureLoaded();
        return byKey.ContainsKey(key);
    }

    public void Remove(string key)
    {
        EnsureLoaded();
        if (byKey.Remove(key, out var section)) order.Remove(section);
        dirty = true;
    }

    public void MarkDirty()
    {
        dirty = true;
        allStale = true;
    }

    public void MarkDirty(string? key)
    {
        dirty = true;
        // A null or unknown key marks everything, as what changed can't be told.
        if (key != null && byKey.TryGetValue(key, out var section)) section.Stale = true;
        else allStale = true;
    }

    public string? Text(bool latest)
    {
        EnsureLoaded();
        try
        {
            // A snapshot taken here isn't put into last and doesn't reach the disk.
            var snapshot = latest || last == null ? Take("text", everything: false) : last;
            // Length counts only the sections; version, time, sum and brackets take at most 90
            // letters more.
            var text = new StringBuilder(snapshot.Length + 96);
            using var writer = new StringWriter(text, CultureInfo.InvariantCulture);
            snapshot.Write(writer);
            return text.ToString();
        }
        catch (Exception fault)
        {
            TarnLog.Error(Tag, $"The save's text could not be made: {fault}");
            return null;
        }
    }

    public void DeleteAll()
    {
        EnsureLoaded();
        order = [];
        byKey = new(StringComparer.Ordinal);
        last = null;
        olderText = null;
        // Otherwise the next autosave would put a file back.
        dirty = allStale = false;
        DeleteFiles();
        IsFirstSession = true;
    }

    /// <summary>
    /// Puts the given sections in place of all others and writes at once; null gives an empty save.
    /// If the write fails, the old lists return, with allStale set because the mark was cleared
    /// meanwhile, and the caller gets an IOException.
    /// </summary>
    public void ResetTo(JObject? sections)
    {
        EnsureLoaded();
        if (disposed) return;

        var (oldKeys, oldOrder, oldDirty) = (byKey, order, dirty);
        byKey = new(StringComparer.Ordinal);
        order = [];
        allStale = false;
        foreach (var member in sections?.Properties() ?? []) Add(member.Name, member.Value.ToString(Formatting.None));

        // Written here and not by the worker, so the outcome is known before the old progress is
        // deleted.
        Write("reset", everything: false, onWorker: false);
        if (last is { Written: true })
        {
            // Only now: the old progress must not come back from the backup, but neither may it be lost to a full disk.
            DeleteBackups();
            // Otherwise InBackup would fill missing sections of the new save from the old
            // progress.
            olderText = null;
            return;
        }

        (byKey, order, dirty, allStale) = (oldKeys, oldOrder, oldDirty, true);
        throw new IOException("The new save could not be written, so nothing was reset. " + last?.Error?.Message, last?.Error);
    }
}
