/*
 * Gives a fixture whose kind has a café layout its seats, table component, tap box and shadow.
 */
namespace Pennyway;

partial class Fixture
{
    /// Of a seating unit.
    public CafeTable? Table { get; private set; }

    void BuildSeating(FixtureDefinition definition, MarketCatalog catalog)
    {
        // A kind without a layout leaves here, with Table not set.
        if (CafeLayout.Of(FixtureDefinition.SeatKind(definition.Id)) is not { } layout) return;

        new SeatShapes(Colour, Tier).Build(this, layout, catalog);
        Table = Node.Add(new CafeTable(this, layout, catalog));
        // Local z runs from 0 at the back to -Depth, so the box's centre lies at half of that.
        TapBox(new(0, definition.Height / 2, -definition.Depth / 2), new(Width - 0.06f, definition.Height + 0.1f, definition.Depth));
        catalog.Shadow(Node, new(layout.Table.X, 0.008f, layout.Table.Y), new(layout.Half.X * 2 + 0.3f, layout.Half.Y * 2 + 0.3f), layout.Round, 0.8f);
    }
}
