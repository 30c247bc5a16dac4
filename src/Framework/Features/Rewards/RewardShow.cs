namespace Tarn;

/// <summary>How every popup shows a reward and sends it to the wallet's pill.</summary>
static class RewardShow
{
    /// <summary>Shows a reward's picture. The old one stays when the reward has none.</summary>
    public static void Picture(this IRewardService rewards, Image? image, Reward? reward)
    {
        if (!image.Alive || rewards.IconOf(reward) is not { } icon) return;
        image.Sprite = icon;
        image.Color = reward is { Kind: RewardKind.Skin, Skin: { } skin } ? skin.IconTint : Color.White;
    }

    /// <summary>Lets coins fly for a reward of money; for any other nothing does.</summary>
    public static Task Fly(this CoinFly? coins, IRewardService rewards, Reward reward, RectNode? from)
    {
        if (!coins.Alive || reward.Kind != RewardKind.Currency) return Task.CompletedTask;
        return coins.Play(rewards.CurrencyOf(reward), reward.Amount, from);
    }
}
