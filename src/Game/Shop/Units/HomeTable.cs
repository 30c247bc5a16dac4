/*
 * Builds a table whose first row lies on the cloth and whose further rows stand on risers behind
 * it. The back is at z = 0 and the front at -depth, so what faces the customer has the lowest z.
 * Build draws legs, top, cloth, risers and chalkboard into one Geo, stands it as a single mesh,
 * and then adds the sections for the goods. Mesh and sections both take their heights from
 * TableTop and their fronts from SteppedStand.TierFront, which keeps goods and risers together.
 */
using static Pennyway.ShelfTrim;

namespace Pennyway;

/// <summary>A wooden table with a checked cloth; its rows stand on risers.</summary>
static class HomeTable
{
    public static void Build(Unit unit)
    {
        var (kind, cell) = (unit.Kind, unit.CellWidth);
        float height = kind.Height, depth = kind.Depth, body = kind.Width * cell - 0.1f;
        var dark = HomeWood.Towards(new(0.35f, 0.28f, 0.3f), 0.28f);
        var geo = UnitParts.Start(unit.Catalog);
        geo.Color(dark);
        for (var side = -1; side <= 1; side += 2)
            foreach (var z in (ReadOnlySpan<float>)[-0.06f, 0.06f - depth])
            {
                var x = side * (body / 2 - 0.06f);
                geo.Tube(new(x, 0, z), new(x, 0.38f, z), 0.028f, geo.Skin!, 8, 0.022f);
                geo.Ball(new(x, 0.189f, z), new(0.036f, 0.03f, 0.036f));
            }
        geo.Color(HomeWood);
        geo.Box(new(0, 0.36f, -depth / 2), new(body - 0.06f, 0.07f, depth - 0.06f), 0.01f);
        geo.Box(new(0, 0.408f, -depth / 2), new(body + 0.02f, 0.03f, depth + 0.02f), 0.01f);
        Cloth(geo, unit.Color, body, depth);
        // Row 0 lies on the table itself, so the risers begin at row 1. Each runs from 0.42, just
        // inside the table top, up to its row's height, which is 0.562 for row 1.
        for (var row = 1; row < kind.Rows; row++)
        {
            float top = TableTop(row), front = SteppedStand.TierFront(kind, row);
            geo.Color(row % 2 == 0 ? HomeWood : HomeWood.Towards(ClothCream, 0.3f));
            geo.Box(new(0, (top + 0.42f) / 2, front / 2), new(0.8f * body, top - 0.42f, -front), 0.01f);
            geo.Color(dark).Box(new(0, top - 0.012f, front - 0.003f), new(0.8f * body, 0.024f, 0.006f), 0.003f);
        }
        Chalkboard(geo, body, height);
        geo.Stand("Mesh", unit.Body);

        // A riser covers 0.8 of the body, so goods get no more than their column's share of that
        // width and do not hang over its ends.
        var (step, wide) = (depth / kind.Rows, Math.Min(cell - 0.14f, 0.8f * body / kind.Width));
        for (var row = 0; row < kind.Rows; row++)
            for (var column = 0; column < kind.Width; column++)
            {
                // Dividing by 2f keeps the half: three columns are centred at -1, 0 and 1 cells,
                // where a whole-number division would shift them by half a cell.
                var x = (column + 0.5f - kind.Width / 2f) * cell;
                unit.AddOnStep(row, column, new(x, TableTop(row), SteppedStand.TierFront(kind, row) + step / 2),
                    new(wide - 0.04f, 0.24f, step - 0.05f), new(0, -0.07f, -0.012f - step / 2), new(wide, 0.3f, step + 0.04f));
            }
        unit.FinishLow(height, body);
    }

    /// <summary>
    /// The cloth's stripes reach up to about 0.4306, so goods of row 0 rest just above them.
    /// </summary>
    static float TableTop(int row) => 0.432f + 0.13f * row;

    static void Cloth(Geo geo, Color color, float body, float depth)
    {
        geo.Color(ClothCream);
        geo.Box(new(0, 0.426f, -depth / 2), new(0.86f * body, 0.006f, depth + 0.04f));
        // The table top ends 0.01 in front of the depth and this drop begins at 0.013, so the
        // cloth hangs clear of the wood.
        geo.Box(new(0, 0.37f, -0.016f - depth), new(0.86f * body, 0.11f, 0.006f));
        geo.Color(color.Towards(ClothCream, 0.25f));
        for (var x = 0.04f - 0.43f * body; x < 0.43f * body; x += 0.08f)
        {
            geo.Box(new(x, 0.4295f, -depth / 2), new(0.035f, 0.002f, depth + 0.04f));
            geo.Box(new(x, 0.37f, -0.0195f - depth), new(0.035f, 0.11f, 0.002f));
        }
        // The cross stripes lie 0.0001 higher than the lengthwise ones, since faces in one plane
        // would flicker where they cross.
        for (var z = -0.03f; z > -depth - 0.02f; z -= 0.08f) geo.Box(new(0, 0.4296f, z), new(0.86f * body, 0.002f, 0.035f));
        geo.Box(new(0, 0.355f, -0.0196f - depth), new(0.86f * body, 0.035f, 0.002f));
    }

    // A small board on a wire easel with a chalk heart.
    static void Chalkboard(Geo geo, float body, float height)
    {
        var x = body / 2 - 0.05f;
        var slate = new Color(0.3f, 0.34f, 0.32f);
        geo.Color(HomeWood);
        geo.Tube(new(x - 0.05f, 0.44f, -0.05f), new(x, height + 0.12f, -0.08f), 0.01f, 6);
        geo.Tube(new(x + 0.05f, 0.44f, -0.05f), new(x, height + 0.12f, -0.08f), 0.01f, 6);
        geo.Color(slate).Box(new(x, height + 0.02f, -0.1f), new(0.18f, 0.14f, 0.011f), 0.004f);
        geo.Color(HomeWood).Box(new(x, height + 0.02f, -0.098f), new(0.2f, 0.16f, 0.008f), 0.004f);
        geo.Color(slate).Box(new(x, height + 0.02f, -0.104f), new(0.17f, 0.13f, 0.004f), 0.002f);
        geo.Disc(new(x - 0.012f, height + 0.03f, -0.107f), 0.016f, 0.001f, -0.001f, ClothCream, 10);
        geo.Disc(new(x + 0.012f, height + 0.03f, -0.107f), 0.016f, 0.001f, -0.001f, ClothCream, 10);
        // A square on its corner under the two discs makes the point of the heart.
        geo.Box(new(x, height + 0.016f, -0.107f), new(0.022f, 0.022f, 0.002f), 0, UnitParts.Turn(z: 45));
    }
}
