/*
 * Lets callers read, add and spend by currency; TrySpend answers false when the money is not
 * there, instead of throwing.
 */
namespace Tarn;

/// The wallet: the only place where balances change.
public interface IEconomyService
{
    CurrencyDefinition? Soft { get; }
    long Get(CurrencyDefinition? currency);
    bool CanAfford(CurrencyDefinition? currency, long amount);
    void Add(CurrencyDefinition? currency, long amount, string source);
    bool TrySpend(CurrencyDefinition? currency, long amount, string sink);
    event Action<CurrencyChangedEvent>? Changed;
}
