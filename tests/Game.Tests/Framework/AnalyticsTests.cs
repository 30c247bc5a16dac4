/*
 * Checks that the analytics service gives two providers the same calls in the same order, though
 * one of them fails its start and throws from each Track. Events are raised on the event bus
 * before and after the boot, and both logs are held against one list.
 */
namespace Pennyway.Tests.InFramework;

public sealed class AnalyticsTests : IDisposable
{
    sealed class Listener(bool broken = false) : IAnalyticsProvider
    {
        public readonly List<string> Heard = [];

        public Task InitializeAsync(CancellationToken cancel)
        {
            Heard.Add("begin");
            return broken ? Task.FromException(new IOException("no line")) : Task.CompletedTask;
        }

        public void Track(string name, IReadOnlyDictionary<string, object?>? parameters)
        {
            // Noted before the throw, so the broken listener's log is complete too. Missing
            // parameters would show up as a "none" entry.
            Heard.Add(DebugAnalyticsProvider.Line(name, parameters ?? new Dictionary<string, object?> { ["none"] = 0 }));
            if (broken) throw new IOException("no line");
        }

        public void SetUserProperty(string name, string value) => Heard.Add(name + "=" + value);
    }

    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_provider_hears_every_event_in_order_whatever_the_others_do()
    {
        var (broken, sound) = (new Listener(broken: true), new Listener());
        using var analytics = new AnalyticsService([broken, sound]);
        var coin = new CurrencyDefinition();

        analytics.SetUserProperty("town", "Ayvalık");
        EventBus.Raise(new LevelWonEvent(3, 61.9f, 2));
        EventBus.Raise(new CurrencyChangedEvent(coin, 50, 50, "start"));
        EventBus.Raise(new CurrencyChangedEvent(coin, 20, -30, "wages"));
        analytics.BootAsync(default);
        EventBus.Raise(new LevelLostEvent(3, null!, 5));

        // Events from before the boot are held until the providers have begun, while the user
        // property goes straight through. The 61.9 s are cut to 61, the gain of 50 isn't reported,
        // and -30 becomes a spend of 30.
        string[] expected =
        [
            "town=Ayvalık", "begin",
            "level_complete { level=3, duration=61, stars=2 }",
            "currency_spend { currency=coin, amount=30, source=wages }",
            "level_fail { level=3, duration=5, reason= }",
        ];
        Assert.Equal(expected, sound.Heard);
        Assert.Equal(expected, broken.Heard);
    }
}
