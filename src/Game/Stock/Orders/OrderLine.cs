namespace Pennyway;

/// <summary>One product on the wholesaler's sheet, or at the end of a list the licence that would bring more.</summary>
sealed class OrderLine(ProductDefinition? product, string? group, License? teaser = null)
{
    public readonly ProductDefinition? Product = product;
    public readonly string? Group = group;
    public readonly License? Teaser = teaser;

    public OrderCard? Card;
}
