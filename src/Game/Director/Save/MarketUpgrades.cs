namespace Pennyway;

/// <summary>What the save has settled for good: how older ones were taken over, the sets won, and products that stay open.</summary>
public sealed class MarketUpgrades
{
    public bool middleFromLeft;
    public bool setsKept;                                                 // sets won under the old catalogue were carried over
    public List<string> setsWon = [];
    public bool licencePacks;                                             // the goods of the old level rules were looked through
    public List<string> keptProducts = [];
    public int storeroomSteps;
}
