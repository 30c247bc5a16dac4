/*
 * Keeps which skins the player owns, wears and is earning, in one SkinSave fetched by key.
 * BootAsync hands out the default skins; later ones come through TryBuy, WatchAdFor or Unlock,
 * which all add them by way of Grant. Equip changes what is worn, one skin per category, and
 * raises SkinEquipped.
 */
namespace Tarn;

public enum SkinPurchase { Success, AlreadyOwned, NotEnoughCurrency, NotForSale }

/// <summary>Looks: owned, worn, bought.</summary>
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

/// <summary>What is saved about skins.</summary>
public sealed class SkinSave
{
    public List<string> owned = [];
    /// <summary>The skin that is worn, by category.</summary>
    public Dictionary<string, string> equipped = [];
    /// <summary>Adverts watched for skins not yet earned.</summary>
    public Dictionary<string, int> adProgress = [];
}

public sealed class SkinService(
    GameConfig config, ILevelProgress progress, ISaveService save, IEconomyService economy, IAdsService ads, IAnalyticsService analytics)
    : Feature<SkinShopConfig>(config.SkinShop, progress), ISkinService, IBootTask
{
    const string SaveKey = "skins";

    SkinSave Data => save.Get<SkinSave>(SaveKey);

    public event Action<SkinDefinition>? SkinEquipped;

    public int BootOrder => BootStage.Features;

    /// <summary>
    /// Repeating this at a later start changes nothing: a default skin is added when not yet owned,
    /// and TryAdd leaves a category alone where something is worn. With two defaults in one
    /// category both become owned and the first in the list is worn.
    /// </summary>
    public Task BootAsync(CancellationToken cancel)
    {
        var changed = false;
        foreach (var skin in All)
        {
            if (skin.Unlock != SkinUnlock.Default) continue;
            if (!IsOwned(skin))
            {
                Data.owned.Add(skin.Id);
                changed = true;
            }
            changed |= Data.equipped.TryAdd(skin.Category, skin.Id);
        }
        if (changed) save.MarkDirty();
        return Task.CompletedTask;
    }

    public IReadOnlyList<SkinDefinition> All => Config?.Skins ?? [];
    public CurrencyDefinition? Currency => Config?.Currency ?? economy.Soft;
    public bool IsOwned(SkinDefinition? skin) => skin != null && Data.owned.Contains(skin.Id);
    public bool IsEquipped(SkinDefinition? skin) => skin != null && Data.equipped.GetValueOrDefault(skin.Category) == skin.Id;
    public int AdsWatched(SkinDefinition? skin) => skin == null ? 0 : Data.adProgress.GetValueOrDefault(skin.Id);

    public SkinDefinition? Equipped(string? category)
    {
        var id = Data.equipped.GetValueOrDefault(category ?? "");
        // Also null when the saved id matches no skin in the config.
        return id == null ? null : All.FirstOrDefault(skin => skin.Id == id);
    }

    public bool Equip(SkinDefinition? skin)
    {
        if (skin == null || !IsOwned(skin)) return false;
        // A skin already worn counts as success, but nothing is saved and no event is raised.
        if (IsEquipped(skin)) return true;
        Data.equipped[skin.Category] = skin.Id;
        save.MarkDirty();
        SkinEquipped?.Invoke(skin);
        NotifyChanged();
        return true;
    }

    public SkinPurchase TryBuy(SkinDefinition? skin)
    {
        if (skin is not { Unlock: SkinUnlock.Coins }) return SkinPurchase.NotForSale;
        if (IsOwned(skin)) return SkinPurchase.AlreadyOwned;
        // Payment comes after the other checks, so a skin already owned costs nothing.
        if (!economy.TrySpend(Currency, skin.Price, "skin_" + skin.Id)) return SkinPurchase.NotEnoughCurrency;
        Grant(skin, "coins");
        // Must follow Grant, since Equip refuses a skin that is not owned.
        Equip(skin);
        return SkinPurchase.Success;
    }

    public async Task<bool> WatchAdFor(SkinDefinition? skin)
    {
        if (skin is not { Unlock: SkinUnlock.RewardedAds } || IsOwned(skin)) return false;
        if (!await ads.ShowRewarded(AdPlacement.Shop)) return false;

        // A skin without an entry counts as 0. With AdsRequired at 3, the third advert gives 3 >=
        // 3, and the skin is granted and worn.
        var watched = Data.adProgress[skin.Id] = AdsWatched(skin) + 1;
        save.MarkDirty();
        if (watched >= skin.AdsRequired)
        {
            // Removed before Unlock, because Grant saves at once: that save then holds the skin
            // without its old count.
            Data.adProgress.Remove(skin.Id);
            Unlock(skin, "ads");
            Equip(skin);
        }
        NotifyChanged();
        return true;
    }

    public void Unlock(SkinDefinition? skin, string source)
    {
        if (skin != null && !IsOwned(skin)) Grant(skin, source);
    }

    /// <summary>
    /// True when some coin skin not yet owned can be afforded; progress with adverts does not
    /// count.
    /// </summary>
    protected override bool ComputeNotification() =>
        All.Any(skin => skin.Unlock == SkinUnlock.Coins && !IsOwned(skin) && economy.CanAfford(Currency, skin.Price));

    /// <summary>
    /// Does not look whether the skin is owned: the callers do, or its id would enter the list
    /// twice.
    /// </summary>
    void Grant(SkinDefinition skin, string source)
    {
        Data.owned.Add(skin.Id);
        save.MarkDirty();
        // Saved right away, as money or adverts have been spent on it by now; what Equip changes
        // afterwards is just marked.
        save.SaveNow();
        analytics.Track("skin_unlock", new Dictionary<string, object?> { ["skin"] = skin.Id, ["source"] = source });
        NotifyChanged();
    }
}
