namespace Tarn;

/// The translation table: one text per key and language.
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
