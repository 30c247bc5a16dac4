/*
 * Builds a chest freezer: one mesh of walls, well and dividers, then a section for each
 * compartment, and last the lid, which the caller gets back. Build derives the numbers of
 * compartments and panes from the kind; dividers and sections share one start and one width, so
 * they line up. FreezerFront paints the front and both sides into the same mesh before it is stood
 * on the body.
 */
namespace Pennyway;

/// <summary>A chest freezer: goods stand in an open well under glass panes that slide over each other in pairs.</summary>
static class Freezer
{
    const float WellDepth = 0.26f;                                        // metres from the goods' floor to the rim
    const float RimHeight = 0.03f;
    const float GoodsHeight = 0.2f;                                       // what a finger touches

    static readonly Color white = new(0.97f, 0.98f, 0.99f);

    public static FreezerLid Build(Unit unit)
    {
        var (kind, cell, color, catalog) = (unit.Kind, unit.CellWidth, unit.Color, unit.Catalog);
        float height = kind.Height, depth = kind.Depth, width = kind.Width * cell, body = width - 0.06f;
        // Rows counts compartments side by side within a cell here, at least one. Width 2 with 2
        // rows gives 4 compartments and 4 panes; width 1 has 2 panes even with 3 compartments.
        var columns = Math.Max(kind.Rows, 1);
        var count = kind.Width * columns;
        var panes = kind.Width == 1 ? 2 : count;

        var geo = UnitParts.Start(catalog);
        geo.Color(color.Towards(UnitParts.Violet, 0.2f)).Box(new(0, 0.04f, -depth / 2), new(body - 0.04f, 0.08f, depth - 0.04f), 0.02f);
        geo.Color(white);
        geo.Box(new(0, height / 2 + 0.04f, -0.04f), new(body, height - 0.08f, 0.08f), 0.025f);
        geo.Box(new(0, (height + 0.05f) / 2, 0.04f - depth), new(body, height - 0.11f, 0.08f), 0.025f);
        geo.Box(new(0, height - 0.015f, 0.04f - depth), new(body, RimHeight, 0.08f), 0.012f);
        for (var side = -1; side <= 1; side += 2)
            geo.Box(new(side * (body / 2 - 0.04f), height / 2 + 0.04f, -depth / 2), new(0.08f, height - 0.08f, depth), 0.025f);
        geo.Color(new(0.82f, 0.92f, 0.98f));
        // The slab's upper face lies at height - 0.26, the level on which the sections stand.
        geo.Box(new(0, height - WellDepth - 0.01f, -depth / 2), new(body - 0.14f, 0.02f, depth - 0.14f), 0.006f);
        FreezerFront.Paint(geo, color, body, height, -depth);
        for (var side = -1; side <= 1; side += 2)
        {
            // Paint draws a wall that faces -Z. The turn makes it face outwards, the shift then
            // carries it to the side wall, and Identity afterwards keeps later boxes straight.
            geo.At = Matrix4x4.CreateRotationY(-side * MathF.PI / 2) * Matrix4x4.CreateTranslation(side * body / 2, 0, -depth / 2);
            FreezerFront.Paint(geo, color, depth, height, 0);
            geo.At = Matrix4x4.Identity;
        }
        geo.Color(UnitParts.Steel);
        geo.Box(new(0, height + 0.005f, -0.06f), new(body - 0.04f, 0.02f, 0.04f), 0.008f);
        geo.Box(new(0, height + 0.005f, 0.06f - depth), new(body - 0.04f, 0.02f, 0.04f), 0.008f);
        // Bars stand between pairs of panes: 4 panes get one in the middle, 2 need none.
        if (kind.Width > 1 && panes > 2)
            for (var i = 2; i < panes; i += 2)
                geo.Box(new(-body / 2 + i * body / panes, height + 0.005f, -depth / 2), new(0.03f, 0.02f, depth - 0.12f), 0.008f);

        var slim = (cell - 0.18f) / columns;
        var wide = kind.Width == 1 ? slim : (body - 0.16f) / count;
        var start = kind.Width == 1 ? -body / 2 + 0.12f : -(body - 0.16f) / 2;
        geo.Color(white);
        for (var i = 1; i < count; i++)
        {
            var thick = kind.Width > 1 && i % 2 == 0 ? 0.045f : 0.03f;
            geo.Box(new(start + wide * i, height - 0.155f, -depth / 2), new(thick, 0.23f, depth - 0.16f), 0.008f);
        }
        geo.Stand("Mesh", unit.Body);

        for (var i = 0; i < count; i++)
        {
            var place = new Vector3(start + wide * (i + 0.5f), height - WellDepth, -depth / 2);
            unit.AddSection(0, i, place, Quaternion.Identity, new(slim - 0.06f, WellDepth, depth - 0.2f),
                new(0, WellDepth - 0.31f * height, -depth / 2 - 0.012f), new(wide, GoodsHeight, depth - 0.1f));
        }
        var lid = new FreezerLid(unit, body, panes);
        unit.FinishLow(height, body);
        return lid;
    }
}
