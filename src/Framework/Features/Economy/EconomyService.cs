/*
 * Keeps a balance for each currency id and reports each change. Add, TrySpend and the start grant
 * check their input and then go through Apply, which limits the balance, marks the save dirty and
 * raises the events. BootAsync loads the record and grants start amounts, once per currency.
 */
namespace Tarn;

/// <summary>The wallet: the only place where balances change.</summary>
public interface IEconomyService
{
    CurrencyDefinition? Soft { get; }
    long Get(CurrencyDefinition? currency);
    bool CanAfford(CurrencyDefinition? currency, long amount);
    void Add(CurrencyDefinition? currency, long amount, string source);
    bool TrySpend(CurrencyDefinition? currency, long amount, string sink);
    event Action<CurrencyChangedEvent>? Changed;
}

/// <summary>What is saved about money.</summary>
public sealed class EconomySave
{
    public Dictionary<string, long> balances = [];
    /// <summary>Currencies whose start amount was granted.</summary>
    public List<string> started = [];
}

public sealed class EconomyService(ISaveService save, GameConfig config) : IEconomyService, IBootTask
{
    const string SaveKey = "economy";

    EconomySave? record;

    /// <summary>
    /// Loads on first use, so balances can be read even before BootAsync has run.
    /// </summary>
    EconomySave Data => record ??= save.Get<EconomySave>(SaveKey);

    public event Action<CurrencyChangedEvent>? Changed;

    public CurrencyDefinition? Soft => config.SoftCurrency;

    public int BootOrder => BootStage.Economy;

    public Task BootAsync(CancellationToken cancel)
    {
        record = save.Get<EconomySave>(SaveKey);
        GrantStartAmount(Soft);
        // The soft currency may be in this list too; the started list makes a second grant do
        // nothing.
        foreach (var currency in config.Currencies) GrantStartAmount(currency);
        return Task.CompletedTask;
    }

    public long Get(CurrencyDefinition? currency) => currency == null ? 0 : Data.balances.GetValueOrDefault(currency.Id);

    /// <summary>
    /// An amount of zero or less is affordable even without a currency, whereas TrySpend refuses a
    /// null currency first.
    /// </summary>
    public bool CanAfford(CurrencyDefinition? currency, long amount) => amount <= 0 || Get(currency) >= amount;

    public void Add(CurrencyDefinition? currency, long amount, string source)
    {
        if (currency != null && amount > 0) Apply(currency, amount, source);
    }

    public bool TrySpend(CurrencyDefinition? currency, long amount, string sink)
    {
        if (currency == null) return false;
        // Something free succeeds without a change of balance and without an event.
        if (amount <= 0) return true;
        if (Get(currency) < amount) return false;
        Apply(currency, -amount, sink);
        return true;
    }

    void GrantStartAmount(CurrencyDefinition? currency)
    {
        if (currency == null || Data.started.Contains(currency.Id)) return;
        Data.started.Add(currency.Id);
        // A balance that already exists is kept, even at 0, and the currency only counts as
        // started.
        if (currency.StartAmount < 1 || Data.balances.ContainsKey(currency.Id)) save.MarkDirty(SaveKey);
        else Apply(currency, currency.StartAmount, "start");
    }

    void Apply(CurrencyDefinition currency, long delta, string tag)
    {
        var balance = Get(currency);
        // Adding 10 to a balance 5 below the largest long would overflow, so it stops at the
        // maximum. The lower bound keeps a balance from going negative.
        balance = delta > 0 && balance > long.MaxValue - delta ? long.MaxValue : Math.Max(0, balance + delta);
        Data.balances[currency.Id] = balance;
        save.MarkDirty(SaveKey);

        // Raised after the balance is stored, so listeners that call Get see the new value. The
        // delta is the amount asked for, even where the maximum cut it short.
        var change = new CurrencyChangedEvent(currency, balance, delta, tag);
        Changed?.Invoke(change);
        EventBus.Raise(change);
    }
}
