namespace Pennyway;

/// One compartment of a unit.
public sealed class SectionSave
{
    /// What has wilted through is kept as this: 0 stands for fresh goods.
    public const float Wilted = 0.01f;

    public string? product;
    public int count;
    public float freshness;                                               // 0 = not tracked
    public bool mine;                                                     // the player stocks it; staff keep off
}
