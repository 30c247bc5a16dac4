namespace Engine;

/// <summary>Authored things by name, such as "Products/Apple". Each is made when it is first asked for.</summary>
public static class Assets
{
    sealed class Entry(string name, Type type, Func<object?> make)
    {
        internal readonly string Name = name;
        internal readonly Type Type = type;
        internal readonly Func<object?> Make = make;
        internal object? Made;
    }

    static readonly Dictionary<string, List<Entry>> byName = [];
    static readonly List<Entry> entries = [];

    /// <summary>Registers how a thing is made. One name may stand for things of several types;
    /// the same name and type again replaces.</summary>
    public static void Add<T>(string name, Func<T> make) where T : class
    {
        if (!byName.TryGetValue(name, out var same)) byName.Add(name, same = []);
        var entry = new Entry(name, typeof(T), make);
        var old = same.FindIndex(other => other.Type == typeof(T));
        if (old < 0)
        {
            same.Add(entry);
            entries.Add(entry);
            return;
        }
        entries[entries.IndexOf(same[old])] = entry;
        same[old] = entry;
    }

    /// <summary>The thing of that name and type; null when missing.</summary>
    public static T? Get<T>(string name) where T : class
    {
        if (!byName.TryGetValue(name, out var same)) return null;
        foreach (var entry in same)
            if (entry.Type.IsAssignableTo(typeof(T))) return (T?)Make(entry);
        return null;
    }

    /// <summary>All things of a type whose name begins with the folder, in order of adding.</summary>
    public static IReadOnlyList<T> All<T>(string folder) where T : class
    {
        var start = folder.Length == 0 ? "" : folder + "/";
        var found = new List<T>();
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (!entry.Type.IsAssignableTo(typeof(T)) || !entry.Name.StartsWith(start, StringComparison.Ordinal)) continue;
            if (Make(entry) is T made) found.Add(made);
        }
        return found;
    }

    // Templates made of nodes wait inactive on the shelf, outside of every scene.
    static object? Make(Entry entry)
    {
        if (entry.Made is not null and not Thing { Dead: true }) return entry.Made;
        var scene = World.Scene;
        World.Scene = World.Shelf;
        try { return entry.Made = entry.Make(); }
        finally { World.Scene = scene; }
    }

    /// <summary>Forgets what was made, because a new world makes its things anew; what is registered stays.</summary>
    internal static void Reset()
    {
        foreach (var entry in entries) entry.Made = null;
    }
}
