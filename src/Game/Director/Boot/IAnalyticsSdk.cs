namespace Pennyway;

/// <summary>The analytics platform of a store build. Where there is none, events end here.</summary>
public interface IAnalyticsSdk
{
    /// <summary>Starts the platform; false without keys for this one.</summary>
    bool Start();
    void Submitting(bool on);
    void Fields(IReadOnlyDictionary<string, object> everyEvent);
    void Day(DayStatus status, string day, int? stars);
    void Ad(bool rewarded, bool rewardedKind, string network, string placement);
    void Resource(bool earned, string currency, float amount, string type, string id);
    void Design(string id, float? value, IReadOnlyDictionary<string, object> fields);
}
