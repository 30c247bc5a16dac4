namespace Engine;

/// Named questions about the game, such as "menu", that picture scripts wait for.
public static class Probes
{
    static readonly Dictionary<string, Func<bool>> tests = [];

    public static void Add(string name, Func<bool> test) => tests[name] = test;

    /// Null when nobody registered that name.
    internal static bool? Ask(string name) => tests.TryGetValue(name, out var test) ? test() : null;
}
