namespace Engine;

/// <summary>Questions the game answers about itself by name, for scripts that wait for something: `until menu 20`.</summary>
public static class Probes
{
    internal static readonly Dictionary<string, Func<bool>> All = [];

    public static void Add(string name, Func<bool> test) => All[name] = test;
}
