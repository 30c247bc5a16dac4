namespace Tarn;

public enum RewardKind { Currency, Skin }

/// <summary>Something that a feature pays out.</summary>
public sealed class Reward
{
    public RewardKind Kind { get; init; }
    /// <summary>The currency that is paid; none: the soft one.</summary>
    public CurrencyDefinition? Currency { get; init; }
    public long Amount { get; init; } = 100;
    public SkinDefinition? Skin { get; init; }

    public static Reward Coins(long amount) => new() { Amount = amount };

    public Reward Multiplied(int factor) => Kind != RewardKind.Currency
        ? this
        : new() { Kind = Kind, Currency = Currency, Skin = Skin, Amount = Amount * Math.Max(1, factor) };
}
