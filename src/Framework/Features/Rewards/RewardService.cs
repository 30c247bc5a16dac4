/*
 * Turns a reward into a payment, a picture or a label. A skin goes to the optional skin service;
 * all else is money for the economy.
 */
namespace Tarn;

/// <summary>Pays rewards out and shows what they are.</summary>
public interface IRewardService
{
    void Grant(Reward? reward, string source);
    Sprite? IconOf(Reward? reward);
    string LabelOf(Reward? reward);
    CurrencyDefinition? CurrencyOf(Reward reward);
}

public sealed class RewardService(IEconomyService economy, ILocalization texts, ISkinService? skins = null) : IRewardService
{
    const long DuplicateSkinFallback = 100;

    public void Grant(Reward? reward, string source)
    {
        if (reward == null) return;
        // A Skin reward that names no skin, or comes while there is no skin service, is paid as
        // money from its Amount.
        if (reward is not { Kind: RewardKind.Skin, Skin: { } skin } || skins == null)
        {
            economy.Add(CurrencyOf(reward), reward.Amount, source);
            return;
        }
        // An owned skin pays its price in soft currency instead, or 100 when the price is below 1.
        if (!skins.IsOwned(skin)) skins.Unlock(skin, source);
        else economy.Add(economy.Soft, skin.Price < 1 ? DuplicateSkinFallback : skin.Price, source + "_duplicate");
    }

    public Sprite? IconOf(Reward? reward) => reward switch
    {
        null => null,
        { Kind: RewardKind.Skin, Skin: { } skin } => skin.Icon,
        _ => CurrencyOf(reward)?.Icon,
    };

    public string LabelOf(Reward? reward) => reward switch
    {
        null => "",
        { Kind: RewardKind.Skin, Skin: { } skin } => texts.Get(skin.NameKey),
        _ => "+" + NumberFormat.Cash(reward.Amount),
    };

    /// <summary>
    /// A reward without a currency of its own counts as the soft one.
    /// </summary>
    public CurrencyDefinition? CurrencyOf(Reward reward) => reward.Currency ?? economy.Soft;
}
