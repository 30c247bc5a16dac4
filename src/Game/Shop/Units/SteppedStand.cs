/*
 * Builds low stands whose tiers rise towards the back, and gives each cell of each tier a section
 * for goods. BuildCandy does it all in one call: mesh, sections, then the finish. Toy stands split
 * this work: SetUpToys adds the sections and finishes the unit, while DressToys makes only the
 * mesh and can be called again to repaint it. Both kinds take their measures from TierTop and
 * TierFront, so the painted tiers and the goods on them stay aligned.
 */
namespace Pennyway;

/// <summary>Stands for sweets and toys: painted tiers that step up towards the back.</summary>
static class SteppedStand
{
    /// <summary>
    /// Each tier is this much narrower per side than the one before it, so that overlapping tiers
    /// never share a side face, which would flicker.
    /// </summary>
    const float StepInset = 0.004f;
    const float BehindGoods = -0.018f;                                    // where a pole hides none of them

    static readonly Color standMint = new(0.62f, 0.86f, 0.76f), standCoral = new(0.95f, 0.55f, 0.5f);
    static readonly Color[] blades = [standCoral, new(0.98f, 0.82f, 0.4f), new(0.6f, 0.85f, 0.7f), new(0.6f, 0.75f, 0.96f)];

    public static void BuildCandy(Unit unit)
    {
        var kind = unit.Kind;
        float height = kind.Height, body = unit.Width - 0.1f;
        var geo = UnitParts.Start(unit.Catalog);
        Tiers(geo, unit, body, new(0.4f, 0.28f, 0.36f));
        geo.Color(standMint);
        // Edge paints with the colour that is current, so it has to be set after Tiers, which
        // leaves its own behind.
        for (var row = 0; row < kind.Rows; row++)
            Edge(geo, kind, row, body);
        Apron(geo, kind, body, standCoral, standMint);

        var pole = new Vector3(body / 2 - 0.06f, 0, BehindGoods);
        StripedPole(geo, pole, 0.3f, height + 0.12f, 0.014f, unit.Color);
        var lolly = pole + new Vector3(0, height + 0.21f, 0);
        geo.Color(unit.Color).Ball(lolly, new(0.1f, 0.1f, 0.025f), 2);
        geo.Color(UnitParts.Cream).Ball(lolly - new Vector3(0, 0, 0.02f), new(0.068f, 0.068f, 0.01f), 2);
        geo.Color(standMint).Ball(lolly - new Vector3(0, 0, 0.028f), new(0.035f, 0.035f, 0.006f), 2);
        geo.Stand("Mesh", unit.Body);
        AddSections(unit, 0.2f);
        unit.FinishLow(height, body);
    }

    public static void SetUpToys(Unit unit)
    {
        AddSections(unit, 0.24f);
        unit.FinishLow(unit.Kind.Height, Body(unit));
    }

    /// <summary>
    /// Mesh and finish are made by separate methods for toys and must agree on this width.
    /// </summary>
    static float Body(Unit unit) => unit.Width - 0.1f;

    /// <summary>Puts up a toy table in its colour, in place of what stands there.</summary>
    public static void DressToys(Unit unit)
    {
        // The old mesh has to go at once, before the new one is put up under the same name. The
        // sections are not touched.
        unit.Body.Child("Mesh")?.DestroyNow();
        var kind = unit.Kind;
        float height = kind.Height, body = Body(unit);
        var geo = UnitParts.Start(unit.Catalog);
        Tiers(geo, unit, body, new(0.3f, 0.32f, 0.45f));
        for (var row = 0; row < kind.Rows; row++)
            Edge(geo.Color(row % 2 == 0 ? standCoral : blades[1]), kind, row, body);
        Apron(geo, kind, body, blades[1], standCoral);

        var pole = new Vector3(body / 2 - 0.06f, 0, BehindGoods);
        StripedPole(geo, pole, 0.3f, height + 0.13f, 0.013f, standCoral);
        var hub = new Vector3(body / 2 - 0.06f, height + 0.13f, BehindGoods - 0.02f);
        for (var i = 0; i < blades.Length; i++)
        {
            // Each blade lies 0.0015 further forward than the last, so they overlap without
            // flicker. Steps of 90 degrees suit just four blades; a fifth would cover the first.
            var offset = Vector3.Transform(new(0.045f, 0.02f, -0.0015f * i), UnitParts.Turn(z: 90 * i + 20));
            geo.Color(blades[i]).Box(hub + offset, new(0.09f, 0.045f, 0.006f), 0, UnitParts.Turn(z: 90 * i + 45));
        }
        geo.Color(UnitParts.Cream).Ball(hub - new Vector3(0, 0, 0.006f), new(0.016f));
        geo.Stand("Mesh", unit.Body);
    }

    // A painted strip along a tier's upper edge.
    static void Edge(Geo geo, UnitKind kind, int row, float body)
    {
        var place = new Vector3(0, TierTop(kind, row) - 0.025f, TierFront(kind, row) - 0.004f);
        geo.Box(place, new(body - 2 * StepInset * row + 0.004f, 0.03f, 0.012f), 0.006f);
    }

    // A cream panel with a row of woven diamonds below the lowest tier.
    static void Apron(Geo geo, UnitKind kind, float body, Color first, Color second)
    {
        const float foot = 0.085f;
        // The lowest tier's top is at 0.3, so the panel runs from 0.085 to 0.24 and the diamonds
        // reach 0.0595 from their middle. Panel and diamonds are each set a little forward of what
        // lies behind.
        float top = TierTop(kind, 0) - 0.06f, front = TierFront(kind, 0) - 0.003f, width = body / 2 - 0.04f;
        float middle = (foot + top) / 2, half = (top - foot) / 2 - 0.018f;
        geo.Color(UnitParts.Cream);
        geo.Poly(-Vector3.UnitZ, [new(-width, foot, front), new(-width, top, front), new(width, top, front), new(width, foot, front)]);
        int marks = 3 * kind.Width;
        for (var i = 0; i < marks; i++)
        {
            // Spreads the marks evenly about the middle: with six, the first is at -5/6 of the
            // half width and the last at 5/6.
            float x = width * (2 * i + 1 - marks) / marks, z = front - 0.002f;
            Vector3 left = new(x - half, middle, z), right = new(x + half, middle, z);
            geo.Color(i % 2 == 0 ? first : second);
            geo.Poly(-Vector3.UnitZ, [left, new(x, middle + half, z), right, new(x, middle - half, z)]);
        }
    }

    /// <summary>
    /// The lowest tier is at 0.3 and the highest three quarters of the way from there to the full
    /// height: 1.2 with three rows gives 0.3, 0.6375 and 0.975. The Max keeps a single row from
    /// dividing zero by zero.
    /// </summary>
    static float TierTop(UnitKind kind, int row) => 0.3f + (kind.Height - 0.3f) * 0.75f * row / Math.Max(kind.Rows - 1, 1);
    /// <summary>
    /// Row 0 starts at the very front, and z 0 is the back: a depth of 0.9 with three rows gives
    /// -0.9, -0.6 and -0.3.
    /// </summary>
    public static float TierFront(UnitKind kind, int row) => kind.Depth / kind.Rows * row - kind.Depth;

    static void Tiers(Geo geo, Unit unit, float body, Color dark)
    {
        var (kind, color) = (unit.Kind, unit.Color);
        geo.Color(color.Towards(dark, 0.3f)).Box(new(0, 0.03f, -kind.Depth / 2), new(body - 0.02f, 0.06f, kind.Depth - 0.02f), 0.015f);
        for (var row = 0; row < kind.Rows; row++)
        {
            float top = TierTop(kind, row), front = TierFront(kind, row), inset = StepInset * row;
            geo.Color(row % 2 == 0 ? color : color.Towards(UnitParts.Cream, 0.55f));
            // Each tier is a block from the plinth up and from its front nearly to the back, so
            // the higher ones stand inside the lower ones and no gap can show.
            geo.Box(new(0, (top + 0.06f) / 2, (front - inset) / 2), new(body - 2 * inset, top - 0.06f, -front - inset), 0.02f);
        }
    }

    static void StripedPole(Geo geo, Vector3 foot, float from, float to, float radius, Color color)
    {
        var step = (to - from) / 6;
        for (var i = 0; i < 6; i++)
        {
            geo.Color(i % 2 == 0 ? UnitParts.Cream : color);
            geo.Tube(foot + new Vector3(0, from + i * step, 0), foot + new Vector3(0, from + (i + 1) * step, 0), radius, 8);
        }
    }

    static void AddSections(Unit unit, float height)
    {
        var (kind, cell) = (unit.Kind, unit.CellWidth);
        var step = kind.Depth / kind.Rows;
        for (var row = 0; row < kind.Rows; row++)
            for (var column = 0; column < kind.Width; column++)
            {
                var x = (column + 0.5f - kind.Width / 2f) * cell;
                // The section sits in the middle of its step. The second offset leads from there
                // to 0.012 before the tier's front and 0.07 below its top.
                unit.AddOnStep(row, column, new(x, TierTop(kind, row), TierFront(kind, row) + step / 2),
                    new(cell - 0.18f, height, step - 0.05f), new(0, -0.07f, -0.012f - step / 2),
                    new(cell - 0.14f, height + 0.06f, step + 0.04f));
            }
    }
}
