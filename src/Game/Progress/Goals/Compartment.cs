namespace Pennyway;

/// A place for goods as the shop's advisors see it: what it is labelled with, and whether anything is there.
public readonly record struct Compartment(FixtureDefinition Unit, ProductDefinition? Product, bool Empty, Section? Section = null)
{
    /// Fits, and is welcome under the unit's sign.
    public bool Takes(ProductDefinition product) => Section == null ? Unit.Keeps(product)
        : Section.Accepts(product) && (ShelfSigns.CategoryOf(Section.Fixture) is not { } sign || ShelfSigns.Holds(sign, product));
}
