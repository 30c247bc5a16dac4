namespace Tarn;

/// Pays rewards out and shows what they are.
public interface IRewardService
{
    void Grant(Reward? reward, string source);
    Sprite? IconOf(Reward? reward);
    string LabelOf(Reward? reward);
    CurrencyDefinition? CurrencyOf(Reward reward);
}
