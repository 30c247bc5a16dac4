/*
 * Checks two translations: the market section of a cloud copy into a progress that can be compared
 * and a line that can be read, and analytics events into calls on an IAnalyticsSdk. The progress
 * tests hand JSON straight to ShopCloudProgress. The event test puts a recording Sdk behind
 * SdkAnalyticsProvider, where each money, day or design call leaves one line in Sent, so a single
 * comparison covers what was sent, in which order, and what was dropped.
 */
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InDirector;

/// <summary>What leaves the shop: the line about a cloud copy, and the events of the analytics.</summary>
public class ReportTests
{
    [Fact]
    public void The_later_day_wins_then_the_level_then_the_experience()
    {
        var rule = new ShopCloudProgress();
        CloudProgress Read(string market) => rule.Read(JObject.Parse($$"""{"market":{{market}}}"""));
        // The score is the level in millions plus the experience: 3 * 1,000,000 + 500. The day
        // stays a value of its own.
        Assert.Equal(new(12, 3_000_500), Read("""{"day":12,"level":3,"xp":500}"""));
        Assert.True(Read("""{"day":12,"level":3}""").IsAheadOf(Read("""{"day":11,"level":9}""")));
        Assert.True(Read("{}").IsFresh);
        // Experience stops at 999,999, so 2,000,000 of it cannot pass for another level: 1,000,000
        // + 999,999.
        Assert.Equal(1_999_999, Read("""{"day":1,"level":1,"xp":2000000}""").Score);
    }

    [Fact]
    public void A_copy_is_told_by_day_level_money_and_time()
    {
        using var host = new HeadlessHost();
        var rule = new ShopCloudProgress();
        var told = rule.Detail(JObject.Parse("""{"market":{"day":12,"level":3,"lastSeen":638000000000000000},"economy":{"balances":{"coin":150000}}}"""), null);
        Assert.StartsWith($"12. gün · Ustalık 3 · {Money.Whole(150_000)} · ", told, StringComparison.Ordinal);
        // Without lastSeen, and with a text where the balances should be an object, both parts
        // vanish together with their separators.
        Assert.Equal("12. gün · Ustalık 3", rule.Detail(JObject.Parse("""{"market":{"day":12,"level":3},"economy":{"balances":"?"}}"""), null));
    }

    sealed class Sdk : IAnalyticsSdk
    {
        public readonly List<string> Sent = [];
        public bool Open;

        public bool Start() => true;
        public void Submitting(bool on) => Open = on;
        public void Fields(IReadOnlyDictionary<string, object> everyEvent) => Sent.Add("fields " + string.Join(',', everyEvent.Keys));
        public void Day(DayStatus status, string day, int? stars) => Sent.Add($"{status} {day} {stars}");
        public void Ad(bool rewarded, bool rewardedKind, string network, string placement) => Sent.Add($"ad {rewarded} {placement}");
        public void Resource(bool earned, string currency, float amount, string type, string id) =>
            Sent.Add($"{(earned ? "+" : "-")}{amount:0} {type} {id}");
        /// <summary>
        /// Only the names of the fields are noted, not their values. A null value prints as
        /// nothing, which leaves two spaces in the last expected line.
        /// </summary>
        public void Design(string id, float? value, IReadOnlyDictionary<string, object> fields) =>
            Sent.Add($"{id} {value:0.0} {string.Join(',', fields.Keys)}");
    }

    [Fact]
    public async Task Events_become_days_money_and_notes()
    {
        var sdk = new Sdk();
        using var provider = new SdkAnalyticsProvider(null, sdk);
        // Sent before InitializeAsync, so it is dropped, not kept for later: no line for level 1
        // is expected.
        provider.Track("level_start", new Dictionary<string, object?> { ["level"] = 1 });
        await provider.InitializeAsync(default);
        provider.Track("level_complete", new Dictionary<string, object?> { ["level"] = 12, ["stars"] = 2.5f });
        provider.Track("currency_spend", new Dictionary<string, object?> { ["amount"] = 0L, ["source"] = "order" });
        provider.Track("currency_earn", new Dictionary<string, object?> { ["amount"] = 50L, ["source"] = "license_cafe" });
        provider.Track("goal_done", new Dictionary<string, object?> { ["value"] = "3.5", ["goal"] = "x" });
        // The space becomes an underscore, and the id ends after five parts between colons, so "d"
        // is lost.
        provider.Track("shop:new day!:a:b:c:d", null);
        Assert.True(sdk.Open);
        // Level 12 is padded to 012 and 2.5 stars become 2. Spending 0 leaves no line. The text
        // "3.5" is read as a number and no longer listed among the fields.
        Assert.Equal(["Complete 012 2", "+50 Beside license_cafe", "goal_done 3.5 goal", "shop:new_day!:a:b:c  "], sdk.Sent);
    }
}
