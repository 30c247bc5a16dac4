namespace Pennyway;

/// <summary>One placed unit with what stands on it.</summary>
public sealed class UnitSave
{
    public string? fixture;
    public int cell;
    public int paint;
    public int tier;
    /// <summary>Storey, 0 = ground.</summary>
    public int floor;
    public bool atWall;
    public List<SectionSave> sections = [];
    /// <summary>Till number, 0 = no till.</summary>
    public int till;
    public bool open;
    /// <summary>The sign's category, if the player chose one.</summary>
    public string category = "";
    public string name = "";
}

/// <summary>One compartment of a unit.</summary>
public sealed class SectionSave
{
    /// <summary>How goods are kept that have wilted through: 0 stands for fresh ones.</summary>
    public const float Wilted = 0.01f;

    public string? product;
    public int count;
    /// <summary>How fresh the goods are, from 0 to 100; 0 = not tracked.</summary>
    public float freshness;
    /// <summary>Whether the player stocks the compartment; staff keep off.</summary>
    public bool mine;
}

/// <summary>Units put away in storage.</summary>
public sealed class StoredSave
{
    public int rev = 1;
    public List<UnitSave> units = [];
}
