namespace Pennyway;

/// A unit that stands in the shop.
public partial class Fixture : Component
{
    public IReadOnlyList<Section> Sections { get; set; } = [];

    public FixtureDefinition Definition { get; set; } = null!;
    public int Cell { get; set; }
    public int Floor { get; set; }
    public int TillNumber { get; set; }                                   // 0: not a till
    public bool TillOpen { get; set; }

    public float CenterX => Node.Position.X;
}
