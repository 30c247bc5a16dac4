namespace Pennyway;

/// <summary>A neighbour's cat, asleep in the window: ginger, or grey while the shop's own wears such a warm coat,
/// so that nobody takes one for the other.</summary>
public sealed class NeighboursCat : Component
{
    public ShopCatalog Catalog = null!;
    public Node Ginger = null!, Grey = null!;

    protected override void Step()
    {
        var alike = CatCoats.All[CatCoats.Clamp(Catalog.CatCoat)].Warm;
        if (Grey.Active != alike) (Ginger.Active, Grey.Active) = (!alike, alike);
    }
}
