namespace Tarn;

/// <summary>The translation table from anywhere; without one a key is its own text.</summary>
public static class Loc
{
    static ILocalization? current;

    static Loc() => Host.Begins += static () => (current, Changed) = (null, null);

    public static event Action? Changed;

    public static bool IsReady => current != null;
    public static string Language => current?.Language ?? "en";
    public static IReadOnlyList<string> Languages => current?.Languages ?? [];

    /// <summary>All texts of the player's language by key; null unless the table itself is bound.</summary>
    public static Dictionary<string, string>? Texts => (current as LocalizationService)?.Texts;

    public static string Get(string key) => current?.Get(key) ?? key;
    public static string Format(string key, params object?[] args) => current?.Format(key, args) ?? key;

    /// <summary>All texts of any language, read anew.</summary>
    public static IEnumerable<(string Key, string Text)> Read(string language) => (current as LocalizationService)?.Read(language) ?? [];

    public static void Bind(ILocalization? localization)
    {
        current = localization;
        NotifyChanged();
    }

    public static void NotifyChanged() => Changed?.Invoke();
}
