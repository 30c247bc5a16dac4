namespace Tarn;

/// Hands the game's events to every analytics provider.
public interface IAnalyticsService
{
    void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null);
    void SetUserProperty(string name, string value);
}
