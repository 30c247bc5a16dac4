namespace Tarn;

/// Free coins, a few times a day.
public interface ICoinShopService : IFeature
{
    long FreeCoins { get; }
    int FreeCoinsLeft { get; }
    Task<bool> ClaimFreeCoins();
}
