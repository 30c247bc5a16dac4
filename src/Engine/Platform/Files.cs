using System.Collections.Concurrent;

namespace Engine;

/// <summary>Files that matter: written beside, flushed to the disk,
/// then moved over the old one, so that a crash leaves one of the two whole.
/// Names are paths below `Device.DataFolder`, or whole paths to a folder that the player chose, with a "/" before the file
/// on every system; tests keep them in memory.</summary>
public static class Files
{
    const string UnfinishedEnding = ".new";

    // What Windows, Linux and macOS say of a file that another process holds.
    static readonly int[] takenErrors = [unchecked((int)0x80070020), 11, 35];

    static readonly Lock gate = new();
    static readonly ConcurrentDictionary<string, Lock> outside = new();     // by folder
    static Dictionary<string, byte[]>? memory;
    static string? root;

    public static bool Exists(string name)
    {
        lock (GateOf(name)) return memory?.ContainsKey(name) ?? File.Exists(PathOf(name));
    }

    public static bool HasFolder(string name)
    {
        lock (GateOf(name)) return memory is not null || Directory.Exists(PathOf(name));
    }

    /// <summary>Whether the file is there can't be told now: its folder is shut to this player, or its disk doesn't answer.</summary>
    public static bool Hidden(string name)
    {
        lock (GateOf(name))
        {
            if (memory is not null) return false;
            try
            {
                File.GetAttributes(PathOf(name));
                return false;
            }
            catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException) { return false; }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return true; }
        }
    }

    /// <summary>Whether a folder lies where the file belongs.</summary>
    public static bool IsFolder(string name)
    {
        lock (GateOf(name)) return memory is null && Directory.Exists(PathOf(name));
    }

    /// <summary>How the file begins. Null when there is none.</summary>
    public static byte[]? Start(string name, int length)
    {
        lock (GateOf(name))
        {
            if (memory is not null) return memory.TryGetValue(name, out var bytes) ? bytes[..Math.Min(length, bytes.Length)] : null;
            if (!File.Exists(PathOf(name))) return null;
            using var file = File.OpenRead(PathOf(name));
            var start = new byte[Math.Min(length, file.Length)];
            file.ReadExactly(start);
            return start;
        }
    }

    /// <summary>A file's bytes; null when there is none.</summary>
    public static byte[]? Read(string name)
    {
        lock (GateOf(name))
        {
            if (memory is not null) return memory.TryGetValue(name, out var bytes) ? (byte[])bytes.Clone() : null;
            return File.Exists(PathOf(name)) ? File.ReadAllBytes(PathOf(name)) : null;
        }
    }

    /// <summary>A file's text, without the mark that some editors put in front.</summary>
    public static string? ReadText(string name) =>
        Read(name) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    public static void WriteText(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    public static void Write(string name, ReadOnlySpan<byte> bytes)
    {
        lock (GateOf(name))
        {
            if (memory is not null)
            {
                memory[name] = bytes.ToArray();
                return;
            }
            var place = PathOf(name);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            using (var file = new FileStream(place + UnfinishedEnding, FileMode.Create, FileAccess.Write))
            {
                file.Write(bytes);
                file.Flush(true);
            }
            File.Move(place + UnfinishedEnding, place, true);
        }
    }

    /// <summary>Keeps a file to this process alone until it is let go, be it by a crash. Null: another process holds it.</summary>
    public static IDisposable? Hold(string name)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(PathOf(name))!);
            return new FileStream(PathOf(name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (takenErrors.Contains(error.HResult)) { return null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Device.Log($"Nothing can be kept in {name}, so nobody else is kept out.", error);
            return Stream.Null;
        }
    }

    public static void Copy(string from, string to)
    {
        if (Read(from) is { } bytes) Write(to, bytes);
    }

    /// <summary>Moves or renames a file, or a folder.</summary>
    public static void Move(string from, string to)
    {
        lock (GateOf(from))
        {
            if (memory is null && Directory.Exists(PathOf(from))) Directory.Move(PathOf(from), PathOf(to));
            else if (memory is null) File.Move(PathOf(from), PathOf(to), true);
            else if (memory.Remove(from, out var bytes)) memory[to] = bytes;
            else throw new FileNotFoundException(from);
        }
    }

    /// <summary>Puts one file in another's place and keeps the old one as a backup. The place is never empty meanwhile,
    /// but on Windows: who finds nothing there after a crash takes the backup.</summary>
    public static void Replace(string from, string to, string backup)
    {
        lock (GateOf(from))
        {
            if (memory is not null)
            {
                if (!memory.Remove(from, out var bytes)) throw new FileNotFoundException(from);
                if (memory.Remove(to, out var old)) memory[backup] = old;
                memory[to] = bytes;
            }
            else if (File.Exists(PathOf(to))) File.Replace(PathOf(from), PathOf(to), PathOf(backup));
            else File.Move(PathOf(from), PathOf(to));
        }
    }

    public static void Delete(string name)
    {
        lock (GateOf(name))
        {
            if (memory is not null) memory.Remove(name);
            else if (File.Exists(PathOf(name))) File.Delete(PathOf(name));
        }
    }

    /// <summary>The names of the files in a folder, in order of their letters; "" is the data folder itself.</summary>
    public static IReadOnlyList<string> In(string folder)
    {
        lock (GateOf(folder))
        {
            var start = folder.Length == 0 ? "" : folder + "/";
            var names = memory is not null
                ? memory.Keys.Where(name => name.StartsWith(start, StringComparison.Ordinal) && name.IndexOf('/', start.Length) < 0)
                : FinishedIn(PathOf(folder)).Select(name => start + name);
            return names.Order(StringComparer.Ordinal).ToArray();
        }
    }

    static IEnumerable<string> FinishedIn(string place)
    {
        if (!Directory.Exists(place)) return [];
        return Directory.EnumerateFiles(place).Select(path => Path.GetFileName(path))
            .Where(name => !name.EndsWith(UnfinishedEnding, StringComparison.Ordinal));
    }

    internal static void InMemory()
    {
        lock (gate) memory = [];
    }

    /// <summary>Keeps files on the disk; tests name another place than the data folder.</summary>
    internal static void OnDisk(string? elsewhere = null)
    {
        lock (gate) (memory, root) = (null, elsewhere);
    }

    // A folder that the player chose may be slow: whoever waits for it holds up nobody who wants something else.
    static Lock GateOf(string name) =>
        memory is null && Path.IsPathRooted(name) ? outside.GetOrAdd(Path.GetDirectoryName(name) ?? name, static _ => new()) : gate;

    static string PathOf(string name) => Path.Combine(root ?? Device.DataFolder, name);
}
