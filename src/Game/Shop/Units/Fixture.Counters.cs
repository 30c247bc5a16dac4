/*
 * Builds two counters with goods on two levels: row 0 low at the front and row 1 raised behind it.
 * Each method draws its solid parts into one Geo, stands that as a mesh on Body, leans glass over
 * the front edge, and then adds both rows column by column, the tap box and the sign. The front is
 * at z = -depth, and the sections' heights repeat the tops of the boards drawn before, so both
 * must change together.
 */
namespace Pennyway;

/// Counters with a glass front: the delicatessen's vitrine and the café's pastry case.
partial class Fixture
{
    void BuildVitrine(FixtureDefinition kind, float cell, MarketCatalog catalog)
    {
        float depth = kind.Depth, body = kind.Width * cell - 0.06f;
        var (geo, stone) = (UnitParts.Start(catalog), new Color(0.97f, 0.97f, 0.95f));
        geo.Color(new(0.7425f, 0.633f, 0.495f)).Box(new(0, 0.03f, -depth / 2), new(body - 0.04f, 0.06f, depth - 0.04f), 0.015f);
        geo.Color(new(0.9f, 0.78f, 0.6f)).Box(new(0, 0.35f, -depth / 2), new(body, 0.58f, depth), 0.02f);
        geo.Color(Colour).Box(new(0, 0.3968f, -0.004f - depth), new(body - 0.08f, 0.12f, 0.012f), 0.004f);
        geo.Color(stone);
        geo.Box(new(0, 0.652f, -depth / 2), new(body - 0.04f, 0.024f, depth - 0.04f), 0.006f);
        // The step's top is 0.75 + 0.1 = 0.85, where row 1 stands; the slab before it ends at
        // 0.652 + 0.012 = 0.664, the floor of row 0.
        geo.Box(new(0, 0.75f, -0.24f * depth), new(body - 0.08f, 0.2f, 0.4f * depth), 0.01f);
        geo.Color(UnitParts.Steel);
        var x = body / 2 - 0.02f;
        for (var side = -1; side <= 1; side += 2) geo.Tube(new(side * x, 0.64f, 0.03f - depth), new(side * x, 0.79f, 0.1f - depth), 0.01f, 6);
        geo.Tube(new(-x, 0.79f, 0.1f - depth), new(x, 0.79f, 0.1f - depth), 0.01f, 6);
        geo.Stand("Mesh", Body);
        Pane(catalog, body - 0.05f, new(0.67f, 0.03f - depth), new(0.79f, 0.1f - depth));

        for (var column = 0; column < kind.Width; column++)
        {
            // Centres the columns on the unit: three cells of 1 m give -1, 0 and 1. Dividing by 2f
            // keeps the half that integer division would drop.
            var middle = (column + 0.5f - kind.Width / 2f) * cell;
            // The label lands on the coloured band: 0.664 - 0.2672 = 0.3968 is the band's middle,
            // and z = -depth - 0.012 is 2 mm before its face.
            AddSection(0, column, new(middle, 0.664f, -0.72f * depth), Quaternion.Identity, new(cell - 0.18f, 0.16f, 0.4f * depth), new(0, -0.2672f, -0.28f * depth - 0.012f),
                new(cell - 0.14f, 0.24f, 0.44f * depth));
            AddSection(1, column, new(middle, 0.85f, -0.24f * depth), Quaternion.Identity, new(cell - 0.18f, 0.14f, 0.34f * depth), new(0, -0.06f, -0.2f * depth - 0.012f),
                new(cell - 0.14f, 0.22f, 0.4f * depth));
        }
        TapBox(new(0, 0.405f, -depth / 2), new(body, 0.91f, depth + 0.1f));
        PostSign(catalog);
    }

    void BuildPastryCase(FixtureDefinition kind, float cell, MarketCatalog catalog)
    {
        float height = kind.Height, depth = kind.Depth, body = kind.Width * cell - 0.06f;
        var geo = UnitParts.Start(catalog);
        geo.Color(Colour.Towards(UnitParts.Violet, 0.3f)).Box(new(0, 0.03f, -depth / 2), new(body - 0.04f, 0.06f, depth - 0.04f), 0.015f);
        geo.Color(CafeCream).Box(new(0, 0.31f, -depth / 2), new(body, 0.5f, depth), 0.03f);
        geo.Color(CafeCream.Towards(Colour, 0.25f));
        // Two panels to a cell, within a margin of 5 cm at each end; the 0.03 taken off each width
        // is the gap between neighbours.
        var panels = Math.Max(2, 2 * kind.Width);
        var panel = (body - 0.1f) / panels;
        for (var i = 0; i < panels; i++) geo.Box(new(0.05f - body / 2 + panel * (i + 0.5f), 0.252f, -0.004f - depth), new(panel - 0.03f, 0.308f, 0.01f), 0.012f);

        // Fits whole stripes of about 10 cm: a body of 0.94 gives 9, each 0.9 / 9 = 0.1 wide. An
        // odd number starts and ends in mint.
        var stripes = Math.Max(5, Maths.Round(body / 0.1f));
        var stripe = (body - 0.04f) / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var x = 0.02f - body / 2 + stripe * (i + 0.5f);
            geo.Color(i % 2 == 0 ? CafeMint : CafeCream).Box(new(x, 0.52f, -0.006f - depth), new(stripe, 0.05f, 0.012f), 0.004f);
            geo.Scallop(new(x, 0.495f, -0.008f - depth), stripe / 2, 0.022f, 0.008f);
        }
        geo.Color(UnitParts.White);
        geo.Box(new(0, 0.572f, -depth / 2), new(body - 0.04f, 0.024f, depth - 0.04f), 0.006f);
        geo.Box(new(0, 0.76f, -0.3f * depth), new(body - 0.1f, 0.02f, 0.44f * depth), 0.006f);
        geo.Color(new(0.86f, 0.68f, 0.36f));
        for (var side = -1; side <= 1; side += 2)
            geo.Tube(new(side * (body / 2 - 0.06f), 0.56f, -0.3f * depth), new(side * (body / 2 - 0.06f), 0.76f, -0.3f * depth), 0.01f, 6);
        geo.Stand("Mesh", Body);
        // The two panes share the edge at height 0.73, so the glass bends there without a gap:
        // about 24 degrees below it and 58 above.
        Pane(catalog, body - 0.04f, new(0.64f, 0.03f - depth), new(0.73f, 0.07f - depth));
        Pane(catalog, body - 0.04f, new(0.73f, 0.07f - depth), new(0.8f, 0.18f - depth));

        for (var column = 0; column < kind.Width; column++)
        {
            var middle = (column + 0.5f - kind.Width / 2f) * cell;
            AddSection(0, column, new(middle, 0.584f, -0.72f * depth), Quaternion.Identity, new(cell - 0.18f, 0.16f, 0.4f * depth), new(0, -0.064f, -0.28f * depth - 0.026f),
                new(cell - 0.14f, 0.24f, 0.44f * depth));
            // Stands on the upper board, whose top is 0.76 + 0.01. The label hangs 12 mm before
            // that board's front edge, at -0.52 * depth.
            AddSection(1, column, new(middle, 0.77f, -0.3f * depth), Quaternion.Identity, new(cell - 0.18f, 0.14f, 0.4f * depth), new(0, -0.06f, -0.012f - 0.22f * depth),
                new(cell - 0.14f, 0.22f, 0.44f * depth));
        }
        TapBox(new(0, height / 2, -depth / 2), new(body, height + 0.1f, depth + 0.1f));
        PostSign(catalog);
    }
}
