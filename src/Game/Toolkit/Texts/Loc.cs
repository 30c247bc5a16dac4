namespace Pennyway;

/// Stands in until the framework's translation table is bound.
static class Loc
{
    public static bool IsReady => false;
    public static string Language => "en";
    public static string Get(string key) => key;
    public static IReadOnlyList<string> Languages => [];
    public static IReadOnlyDictionary<string, string[]>? Table => null;
}
