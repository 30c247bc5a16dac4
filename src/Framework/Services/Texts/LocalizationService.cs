using System.Globalization;

namespace Tarn;

/// <summary>The translation table: one text per key and language.</summary>
public interface ILocalization
{
    string Language { get; }
    IReadOnlyList<string> Languages { get; }
    string Get(string key);
    string GetIn(string key, string language);
    string Format(string key, params object?[] args);
    bool Has(string? key);
    void SetLanguage(string code);
    event Action? LanguageChanged;
}

/// <summary>The texts of the player's language. Another language is another table, nothing else.</summary>
public sealed class LocalizationService : ILocalization, IBootTask
{
    const string Fallback = "en";

    // The device languages that a table may hold; every other one counts as English.
    static readonly HashSet<string> known =
        ["ar", "zh", "nl", "en", "fr", "de", "id", "it", "ja", "ko", "pl", "pt", "ru", "es", "tr", "vi"];
    static readonly string[] traditionalChinese = ["hant", "tw", "hk", "mo"];

    readonly IUserSettings settings;
    readonly TextTables tables;
    readonly List<string> languages;
    Dictionary<string, string>? texts, spare;
    int languageIndex;

    public LocalizationService(IUserSettings settings, GameConfig config)
    {
        this.settings = settings;
        tables = config.Localization ?? TextTables.Of(null);
        languages = tables.Languages.Count > 0 ? [.. tables.Languages] : [Fallback];
    }

    public event Action? LanguageChanged;

    public string Language => languages[languageIndex];
    public IReadOnlyList<string> Languages => languages;
    public int BootOrder => BootStage.Localization;

    /// <summary>All texts of the player's language by key; no other language is read before it is needed.</summary>
    internal Dictionary<string, string> Texts => texts ??= All(Language);

    Dictionary<string, string> Spare => spare ??= languageIndex == 0 ? Texts : All(languages[0]);

    public Task BootAsync(CancellationToken cancel)
    {
        SelectLanguage(settings.Language);
        Loc.Bind(this);
        return Task.CompletedTask;
    }

    public string Get(string? key)
    {
        if (string.IsNullOrEmpty(key)) return "";
        if (Texts.TryGetValue(key, out var text) && text.Length > 0) return text;
        return Spare.TryGetValue(key, out text) && text.Length > 0 ? text : key;
    }

    /// <summary>A text in another language. It looks through that one's whole table, so it is for a word now and then.</summary>
    public string GetIn(string? key, string language)
    {
        if (language != Language && languages.Contains(language))
            foreach (var (name, text) in Read(language))
                if (name == key && text.Length > 0) return text;
        return Get(key);
    }

    /// <summary>A text in the system's language, for words before the game begins.</summary>
    public string GetForDevice(string key) => GetIn(key, DeviceLanguageCode(Device.Language));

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

    public bool Has(string? key) => !string.IsNullOrEmpty(key) && (Texts.ContainsKey(key) || Spare.ContainsKey(key));

    internal IEnumerable<(string Key, string Text)> Read(string language) => tables.Read(language);

    public void SetLanguage(string? code)
    {
        settings.Language = code ?? "";
        if (!SelectLanguage(settings.Language)) return;
        LanguageChanged?.Invoke();
        Loc.NotifyChanged();
        EventBus.Raise(new LanguageChangedEvent(Language));
    }

    Dictionary<string, string> All(string language)
    {
        var all = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var (key, text) in tables.Read(language)) all[key] = text;
        return all;
    }

    bool SelectLanguage(string preferred)
    {
        var before = languageIndex;
        var index = preferred.Length == 0 ? -1 : languages.IndexOf(preferred);
        if (index < 0) index = languages.IndexOf(DeviceLanguageCode(Device.Language));
        languageIndex = Math.Max(0, index);
        FontFallbackOrder.Apply(Language);
        if (languageIndex == before) return false;

        texts = null;
        return true;
    }

    /// <summary>The language to play in, by a system's name of it such as "tr-TR" or "zh_Hant_TW".</summary>
    internal static string DeviceLanguageCode(string device)
    {
        var parts = device.ToLowerInvariant().Split('-', '_', '.');
        if (parts[0] == "zh" && parts.Any(traditionalChinese.Contains)) return Fallback;
        return known.Contains(parts[0]) ? parts[0] : Fallback;
    }
}
