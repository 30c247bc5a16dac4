using System.Globalization;

namespace Tarn;

/// The translation table and the language it is read in. Another language is another column, nothing else.
public sealed class LocalizationService : ILocalization, IBootTask
{
    const string Fallback = "en";

    // The device languages that a table may hold; every other one counts as English.
    static readonly HashSet<string> Known = ["ar", "zh", "nl", "en", "fr", "de", "id", "it", "ja", "ko", "pl", "pt", "ru", "es", "tr", "vi"];
    static readonly string[] TraditionalChinese = ["hant", "tw", "hk", "mo"];

    readonly IUserSettings settings;
    readonly Dictionary<string, string[]> entries = new(StringComparer.Ordinal);
    readonly List<string> languages = [];
    int languageIndex;

    public LocalizationService(IUserSettings settings, GameConfig config)
    {
        this.settings = settings;
        Parse(config.Localization);
        if (languages.Count == 0) languages.Add(Fallback);
    }

    public event Action? LanguageChanged;

    public string Language => languages[languageIndex];
    public IReadOnlyList<string> Languages => languages;
    public IReadOnlyDictionary<string, string[]> Table => entries;
    public int BootOrder => BootStage.Localization;

    public Task BootAsync(CancellationToken cancel)
    {
        SelectLanguage(settings.Language);
        Loc.Bind(this);
        return Task.CompletedTask;
    }

    public string Get(string? key)
    {
        if (string.IsNullOrEmpty(key)) return "";
        if (!entries.TryGetValue(key, out var texts)) return key;
        return Text(texts, languageIndex) ?? Text(texts, 0) ?? key;
    }

    public string GetIn(string? key, string language)
    {
        var column = languages.IndexOf(language);
        return column >= 0 && Has(key) && Text(entries[key!], column) is { } text ? text : Get(key);
    }

    public string Format(string? key, params object?[] args)
    {
        var pattern = Get(key);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, pattern, args);
        }
        catch (FormatException)
        {
            return pattern;
        }
    }

    public bool Has(string? key) => !string.IsNullOrEmpty(key) && entries.ContainsKey(key);

    public void SetLanguage(string? code)
    {
        settings.Language = code ?? "";
        if (!SelectLanguage(settings.Language)) return;
        LanguageChanged?.Invoke();
        Loc.NotifyChanged();
        EventBus.Raise(new LanguageChangedEvent(Language));
    }

    static string? Text(string[] texts, int column) => column < texts.Length && texts[column].Length > 0 ? texts[column] : null;

    bool SelectLanguage(string preferred)
    {
        var before = languageIndex;
        var index = preferred.Length == 0 ? -1 : languages.IndexOf(preferred);
        if (index < 0) index = languages.IndexOf(DeviceLanguageCode(Device.Language));
        languageIndex = Math.Max(0, index);
        FontFallbackOrder.Apply(Language);
        return languageIndex != before;
    }

    /// From a system's name of a language, such as "tr-TR" or "zh_Hant_TW".
    internal static string DeviceLanguageCode(string device)
    {
        var parts = device.ToLowerInvariant().Split('-', '_', '.');
        if (parts[0] == "zh" && parts.Any(TraditionalChinese.Contains)) return Fallback;
        return Known.Contains(parts[0]) ? parts[0] : Fallback;
    }

    void Parse(string? table)
    {
        var rows = CsvReader.Read(table);
        if (rows.Count == 0) return;
        foreach (var code in rows[0].Skip(1)) languages.Add(code.Trim().ToLowerInvariant());
        foreach (var row in rows.Skip(1))
        {
            var key = row[0].Trim();
            if (key.Length == 0 || key[0] == '#') continue;
            var texts = new string[languages.Count];
            for (var i = 0; i < texts.Length; i++) texts[i] = i + 1 < row.Count ? row[i + 1].Replace("\\n", "\n", StringComparison.Ordinal) : "";
            entries[key] = texts;
        }
    }
}
