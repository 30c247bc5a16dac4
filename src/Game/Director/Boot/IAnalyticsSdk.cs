namespace Pennyway;

/// The analytics platform of a store build. Where there is none, events end here.
public interface IAnalyticsSdk
{
    /// False without keys for this platform.
    bool Start();
    void Submitting(bool on);
    void Fields(IReadOnlyDictionary<string, object> everyEvent);
    void Day(DayStatus status, string day, int? stars);
    void Ad(bool rewarded, bool rewardedKind, string network, string placement);
    void Resource(bool earned, string currency, float amount, string type, string id);
    void Design(string id, float? value, IReadOnlyDictionary<string, object> fields);
}
