/*
 * Builds a stand with a front and a back row of tilted crates, reserve crates below and a spray
 * bar above. Build draws everything into one Geo and adds a section for each crate on the way,
 * with the same tilt and centre as the crate. It then creates the Mister, which registers the bar
 * with ProduceMist, and returns it. The caller has to keep it and call its Step, or the stand will
 * not spray by itself.
 */
namespace Pennyway;

/// <summary>The greengrocer's stand: two rows of tilted crates under a bar that sprays them, because fresh goods wilt.</summary>
static class ProduceStand
{
    const float CrateTilt = -14;                                          // degrees
    const float HeapHeight = 0.15f;                                       // metres: a finger over it means the crate behind
    const float CrateBottom = 0.012f;                                     // metres over a crate's middle

    static readonly Color crate = new(0.86f, 0.7f, 0.5f), crateEdge = new(0.7f, 0.55f, 0.4f);
    static readonly Color paper = new(0.72f, 0.88f, 0.55f), paperShade = new(0.6f, 0.8f, 0.46f);

    public static Mister Build(Unit unit)
    {
        var (kind, cell, color) = (unit.Kind, unit.CellWidth, unit.Color);
        float depth = kind.Depth, body = kind.Width * cell - 0.06f, top = Math.Min(kind.Height + 0.2f, 0.88f);
        var geo = UnitParts.Start(unit.Catalog);
        geo.Color(crateEdge);
        for (var side = -1; side <= 1; side += 2)
            foreach (var z in (ReadOnlySpan<float>)[-0.05f, 0.05f - depth])
            {
                var leg = side * (body / 2 - 0.05f);
                geo.Tube(new(leg, 0, z), new(leg, 0.36f, z), 0.028f, geo.Skin!, 8, 0.022f);
            }
        geo.Color(color).Box(new(0, 0.4f, -depth / 2), new(body, 0.1f, depth), 0.02f);
        geo.Color(crate).Box(new(0, 0.46f, -depth / 2), new(body + 0.04f, 0.03f, depth + 0.04f), 0.012f);
        geo.Color(color.Towards(Color.White, 0.25f)).Box(new(0, 0.56f, -0.28f * depth), new(body - 0.04f, 0.17f, 0.5f * depth), 0.02f);

        for (var column = 0; column < kind.Width; column++)
            Reserve(geo, new((column + 0.5f - kind.Width / 2f) * cell, 0, -0.55f * depth), column);

        var tilt = UnitParts.Turn(x: CrateTilt);
        var up = Vector3.Transform(Vector3.UnitY, tilt);
        for (var row = 0; row < 2; row++)
            for (var column = 0; column < kind.Width; column++)
            {
                // Row 0 is the lower one in front. Crates are 0.42 of the depth, so before tilting
                // they cover 0.51 to 0.93 and 0.06 to 0.48 of it, which leaves a gap of 0.03
                // between the rows.
                var (high, back) = row == 0 ? (0.5f, -0.72f) : (0.68f, -0.27f);
                var center = new Vector3((column + 0.5f - kind.Width / 2f) * cell, high, back * depth);
                BuildCrate(geo, center, tilt, cell - 0.1f, 0.42f * depth);
                // The offset runs along the crate's own up direction and not the world's, so goods
                // stay on the tilted floor. That floor's top is 0.01 over the middle, and goods
                // start at 0.012.
                unit.AddSection(row, column, center + CrateBottom * up, tilt, new(cell - 0.16f, 0.22f, 0.42f * depth - 0.05f),
                    new(0, 0.06f, -0.21f * depth - 0.022f), new(cell - 0.1f, HeapHeight, 0.42f * depth + 0.06f));
            }

        geo.Color(UnitParts.Steel);
        var end = body / 2 - 0.03f;
        for (var side = -1; side <= 1; side += 2) geo.Tube(new(side * end, 0.45f, -0.04f), new(side * end, top, -0.04f), 0.014f, 8);
        geo.Tube(new(-end, top, -0.04f), new(end, top, -0.04f), 0.016f, 10);
        // These balls follow the same start, step and end as the nozzles in ProduceMist.Add. The
        // mist leaves from them as long as the Mister gets body as its width and the same height
        // and depth.
        for (var x = -body / 2 + 0.2f; x < body / 2 - 0.1f; x += ProduceMist.NozzleStep) geo.Ball(x, top - 0.02f, -0.06f, 0.016f);
        geo.Stand("Mesh", unit.Body);

        var mister = new Mister(unit, new(0, top, -0.06f), body);
        // The box reaches from just under the ground to 0.925, which takes in the bar at its
        // highest, 0.88.
        unit.TapBox(new(0, 0.45f, -depth / 2), new(body, 0.95f, depth + 0.1f));
        unit.Sign.StandOnPost(unit.Catalog);
        return mister;
    }

    // A crate under the table, with what is sold out first.
    static void Reserve(Geo geo, Vector3 at, int column)
    {
        const float width = 0.58f, depth = 0.4f, height = 0.19f;
        geo.Color(crateEdge).Box(at + new Vector3(0, height / 2 - 0.01f, 0), new(width - 0.03f, height - 0.03f, depth - 0.03f));
        geo.Color(crate);
        // Two slats of 0.075 with their middles 0.095 apart leave a slit of 0.02, through which
        // the darker box shows.
        for (var i = 0; i < 2; i++) geo.Box(at + new Vector3(0, 0.05f + 0.095f * i, -depth / 2), new(width, 0.075f, 0.016f), 0.004f);
        var (fruit, other) = column % 2 == 0 ? (Color.Hex("F79646"), Color.Hex("FFB052")) : (Color.Hex("D9483B"), Color.Hex("8CBF4A"));
        for (var i = 0; i < 5; i++)
        {
            // Five fruits lie 0.108 apart around the middle, from -0.216 to 0.216, with the odd
            // ones slightly higher. The second and the fifth take the other colour.
            var place = at + new Vector3(0.108f * (i - 2), height + 0.012f * (i % 2), -0.13f);
            geo.Color(i % 3 == 1 ? other : fruit).Sphere(place, new(0.06f), geo.Skin!, 1);
        }
    }

    static void BuildCrate(Geo geo, Vector3 center, Quaternion tilt, float width, float depth)
    {
        // With row vectors the left matrix acts first: the crate turns about its own middle and is
        // then moved. The other order would swing it round the stand's origin.
        geo.At = Matrix4x4.CreateFromQuaternion(tilt) * Matrix4x4.CreateTranslation(center);
        geo.Color(crate).Box(default, new(width, 0.02f, depth), 0.006f);
        Straw(geo, width - 0.05f, depth - 0.04f);
        geo.Color(crateEdge);
        for (var side = -1; side <= 1; side += 2)
        {
            geo.Box(new(0, 0.05f, side * depth / 2), new(width, 0.1f, 0.018f), 0.005f);
            geo.Box(new(side * width / 2, 0.05f, 0), new(0.018f, 0.1f, depth), 0.005f);
        }
        // Whatever is drawn next on this Geo would otherwise land in the crate's tilted space.
        geo.At = Matrix4x4.Identity;
    }

    // Leaves and green paper for fruit to lie on: an empty crate looks ready, not poor.
    static void Straw(Geo geo, float width, float depth)
    {
        const int across = 7;
        const float crest = CrateBottom + LayerDepth.Straw;
        float each = width / across, half = depth / 2;
        for (var i = 0; i < across; i++)
        {
            float a = i * each - width / 2, b = a + each;
            // Even strips rise from the bottom to the crest and odd ones fall back, so neighbours
            // share an edge and the paper looks folded. The lowest folds lie level with the
            // section's floor.
            var (color, left, right) = i % 2 == 0 ? (paper, CrateBottom, crest) : (paperShade, crest, CrateBottom);
            geo.Color(color).Poly(Vector3.UnitY, [new(a, left, -half), new(a, left, half), new(b, right, half), new(b, right, -half)]);
        }
    }
}
