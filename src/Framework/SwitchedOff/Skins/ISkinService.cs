/*
 * Sets out what the skin shop can ask about looks: which exist, are owned or worn, how one is
 * bought or earned, and an event that tells listeners which skin was put on.
 */
namespace Tarn;

public enum SkinPurchase { Success, AlreadyOwned, NotEnoughCurrency, NotForSale }

/// Looks: owned, worn, bought.
public interface ISkinService
{
    IReadOnlyList<SkinDefinition> All { get; }
    CurrencyDefinition? Currency { get; }
    bool IsOwned(SkinDefinition? skin);
    SkinDefinition? Equipped(string? category);
    bool IsEquipped(SkinDefinition? skin);
    bool Equip(SkinDefinition? skin);
    SkinPurchase TryBuy(SkinDefinition? skin);
    int AdsWatched(SkinDefinition? skin);
    Task<bool> WatchAdFor(SkinDefinition? skin);
    void Unlock(SkinDefinition? skin, string source);
    event Action<SkinDefinition>? SkinEquipped;
}
