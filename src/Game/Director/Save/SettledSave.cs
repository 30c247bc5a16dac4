namespace Pennyway;

/// <summary>What the save has settled for good: how older ones were taken over, the sets won, and products that stay open.</summary>
public sealed class SettledSave
{
    public bool middleFromLeft;
    /// <summary>Sets won under the old catalogue were carried over.</summary>
    public bool setsKept;
    public List<string> setsWon = [];
    /// <summary>Whether the goods of the old level rules were looked through.</summary>
    public bool licencePacks;
    public List<string> keptProducts = [];
    public int storeroomSteps;
}
