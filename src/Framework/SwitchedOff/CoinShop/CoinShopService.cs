/*
 * Pays free coins for a rewarded advert, up to a daily limit from the config. FreeCoinsLeft works
 * out what today still allows; ClaimFreeCoins checks it before the advert and pays after it. The
 * save holds the day of the last claim and its count.
 */
namespace Tarn;

/// <summary>Free coins, a few times a day.</summary>
public interface ICoinShopService : IFeature
{
    long FreeCoins { get; }
    int FreeCoinsLeft { get; }
    Task<bool> ClaimFreeCoins();
}

/// <summary>What is saved about free coins.</summary>
public sealed class CoinShopSave
{
    public string freeDate = "";
    /// <summary>How many free packs were taken on `freeDate`.</summary>
    public int freeUsed;
}

public sealed class CoinShopService(
    GameConfig config, ILevelProgress progress, ISaveService save, ITimeService time, IEconomyService economy, IAdsService ads)
    : Feature<CoinShopConfig>(config.CoinShop, progress), ICoinShopService
{
    const string SaveKey = "coin_shop";

    CoinShopSave Data => save.Get<CoinShopSave>(SaveKey);

    public long FreeCoins => Config?.FreeCoins ?? 0;

    public int FreeCoinsLeft
    {
        get
        {
            if (FreeCoins < 1) return 0;
            // A count from another day reads as 0 here and stays in the save until the next claim.
            var used = Data.freeDate == time.Today() ? Data.freeUsed : 0;
            return Math.Max(0, Config!.FreeCoinsPerDay - used);
        }
    }

    public async Task<bool> ClaimFreeCoins()
    {
        if (!IsUnlocked || FreeCoinsLeft < 1) return false;
        if (!await ads.ShowRewarded(AdPlacement.FreeCoins)) return false;

        // The day is looked at again after the advert, as midnight may have passed meanwhile; the
        // count then starts from 0 and becomes 1 on the next line.
        if (Data.freeDate != time.Today()) (Data.freeDate, Data.freeUsed) = (time.Today(), 0);
        Data.freeUsed++;
        economy.Add(economy.Soft, FreeCoins, "free_coins");
        save.MarkDirty();
        NotifyChanged();
        return true;
    }

    protected override bool ComputeNotification() => false;
}
