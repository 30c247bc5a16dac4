namespace Pennyway;

/// <summary>One placed unit with what stands on it.</summary>
public sealed class UnitSave
{
    public string? fixture;
    public int cell;
    public int paint;
    public int tier;
    public int floor;                                                     // storey, 0 = ground
    public bool atWall;
    public List<SectionSave> sections = [];
    public int till;                                                      // till number, 0 = no till
    public bool open;
    public string category = "";                                          // chosen by the player
    public string name = "";
}

/// <summary>One compartment of a unit.</summary>
public sealed class SectionSave
{
    /// <summary>How goods are kept that have wilted through: 0 stands for fresh ones.</summary>
    public const float Wilted = 0.01f;

    public string? product;
    public int count;
    public float freshness;                                               // 0 = not tracked
    public bool mine;                                                     // the player stocks it; staff keep off
}

/// <summary>Units put away in storage.</summary>
public sealed class MarketStoredSave
{
    public int rev = 1;
    public List<UnitSave> units = [];
}
