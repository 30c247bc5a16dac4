namespace Tarn;

/// One place that events go to.
public interface IAnalyticsProvider
{
    Task InitializeAsync(CancellationToken cancel);
    void Track(string name, IReadOnlyDictionary<string, object?>? parameters);
    void SetUserProperty(string name, string value);
}
