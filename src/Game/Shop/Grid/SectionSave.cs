namespace Pennyway;

/// One compartment of a unit.
public sealed class SectionSave
{
    public string? product;
    public int count;
    public float freshness;                                               // 0 = not tracked
    public bool mine;                                                     // the player stocks it; staff keep off
}
