/*
 * Turns level and currency events from the event bus into named analytics events and passes them
 * to each provider in turn. It listens from construction on, but Track queues events until
 * BootAsync has tried to start all providers; the queue is then sent in order and later events go
 * straight through. An exception from one provider is logged and doesn't keep the others from
 * their turn. Dispose ends the listening.
 */
namespace Tarn;

/// <summary>Hands the game's events to every analytics provider.</summary>
public interface IAnalyticsService
{
    void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null);
    void SetUserProperty(string name, string value);
}

/// <summary>One place that events go to.</summary>
public interface IAnalyticsProvider
{
    Task InitializeAsync(CancellationToken cancel);
    void Track(string name, IReadOnlyDictionary<string, object?>? parameters);
    void SetUserProperty(string name, string value);
}

/// <summary>Hands every event to every provider; what comes before they have started waits for them.</summary>
public sealed class AnalyticsService : IAnalyticsService, IBootTask, IDisposable
{
    const string Tag = "Analytics";
    /// <summary>
    /// Compared with the Source of a currency change; a match is not tracked.
    /// </summary>
    const string OpeningGrant = "start";                          // money that the player neither earned nor spent

    readonly IReadOnlyList<IAnalyticsProvider> providers;
    /// <summary>
    /// Holds the caller's dictionary itself, not a copy, so it must not be changed after Track.
    /// </summary>
    readonly List<(string Name, IReadOnlyDictionary<string, object?>? Parameters)> queued = [];
    bool initialized;

    public AnalyticsService(IEnumerable<IAnalyticsProvider> providers)
    {
        // Copied into a list, so that the providers started at boot are the same objects that get
        // the events later, even if the sequence is lazy.
        this.providers = [.. providers];
        EventBus.Subscribe<LevelStartedEvent>(OnStarted);
        EventBus.Subscribe<LevelWonEvent>(OnWon);
        EventBus.Subscribe<LevelLostEvent>(OnLost);
        EventBus.Subscribe<LevelRevivedEvent>(OnRevived);
        EventBus.Subscribe<CurrencyChangedEvent>(OnCurrency);
    }

    /// <summary>
    /// Mirrors the constructor: an event subscribed there needs its line here, or the bus goes on
    /// calling this object after its end.
    /// </summary>
    public void Dispose()
    {
        EventBus.Unsubscribe<LevelStartedEvent>(OnStarted);
        EventBus.Unsubscribe<LevelWonEvent>(OnWon);
        EventBus.Unsubscribe<LevelLostEvent>(OnLost);
        EventBus.Unsubscribe<LevelRevivedEvent>(OnRevived);
        EventBus.Unsubscribe<CurrencyChangedEvent>(OnCurrency);
    }

    public int BootOrder => BootStage.Analytics;

    public async Task BootAsync(CancellationToken cancel)
    {
        // Providers start one after another, so a slow one holds back the next and the queue. One
        // that fails stays in the list and is still offered events.
        foreach (var provider in providers)
        {
            try
            {
                await provider.InitializeAsync(cancel);
            }
            catch (Exception fault)
            {
                TarnLog.Error(Tag, $"{provider.GetType().Name} failed to start: {fault.Message}");
            }
        }
        // Set before the queue is sent: an event tracked by a provider meanwhile goes straight
        // out, where adding it to the queue would break the loop over it.
        initialized = true;
        foreach (var (name, parameters) in queued) Send(name, parameters);
        queued.Clear();
    }

    public void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null)
    {
        if (initialized) Send(name, parameters);
        else queued.Add((name, parameters));
    }

    public void SetUserProperty(string name, string value)
    {
        foreach (var provider in providers)
        {
            try
            {
                provider.SetUserProperty(name, value);
            }
            catch (Exception fault)
            {
                TarnLog.Error(Tag, fault.Message);
            }
        }
    }

    void Send(string name, IReadOnlyDictionary<string, object?>? parameters)
    {
        foreach (var provider in providers)
        {
            try
            {
                provider.Track(name, parameters);
            }
            catch (Exception fault)
            {
                TarnLog.Error(Tag, $"{provider.GetType().Name}: {fault.Message}");
            }
        }
    }

    void OnStarted(LevelStartedEvent started) => Track(AnalyticsEvents.LevelStart, new Dictionary<string, object?>
    {
        ["level"] = started.LevelNumber,
        ["attempt"] = started.Attempt,
    });

    /// <summary>
    /// The cast cuts the duration and doesn't round it: 12.9 is sent as 12.
    /// </summary>
    void OnWon(LevelWonEvent won) => Track(AnalyticsEvents.LevelComplete, new Dictionary<string, object?>
    {
        ["level"] = won.LevelNumber,
        ["duration"] = (int)won.Duration,
        ["stars"] = won.Stars,
    });

    /// <summary>
    /// A missing reason is sent as an empty text, so the parameter is there in each such event.
    /// </summary>
    void OnLost(LevelLostEvent lost) => Track(AnalyticsEvents.LevelFail, new Dictionary<string, object?>
    {
        ["level"] = lost.LevelNumber,
        ["duration"] = (int)lost.Duration,
        ["reason"] = lost.Reason ?? "",
    });

    void OnRevived(LevelRevivedEvent revived) => Track(AnalyticsEvents.LevelRevive, new Dictionary<string, object?>
    {
        ["level"] = revived.LevelNumber,
        ["count"] = revived.ReviveCount,
    });

    /// <summary>
    /// The sign picks the event and the amount is sent without it: a Delta of -30 becomes
    /// currency_spend with amount 30. Changes of zero, without a currency or from the opening grant
    /// are left out.
    /// </summary>
    void OnCurrency(CurrencyChangedEvent change)
    {
        if (change.Delta == 0 || change.Currency == null || change.Source == OpeningGrant) return;
        Track(change.Delta > 0 ? AnalyticsEvents.CurrencyEarn : AnalyticsEvents.CurrencySpend, new Dictionary<string, object?>
        {
            ["currency"] = change.Currency.Id,
            ["amount"] = Math.Abs(change.Delta),
            ["source"] = change.Source ?? "",
        });
    }
}
