/*
 * Puts a counter together in the unit's own space, where the floor is y = 0, the back z = 0 and
 * the front z = -depth. Build draws the solid parts into one Geo, has Stand bake them into a mesh,
 * and then gives the unit its glass and two sections per column. CrushedIce draws in whatever
 * frame geo.At holds, so it has to run while a tray's frame is set. TilePanels and Flower take no
 * unit, so another counter can use them for its own front.
 */
using static Pennyway.ShelfTrim;

namespace Pennyway;

/// <summary>The delicatessen's counter: trays of ice behind glass.</summary>
static class Vitrine
{
    const float GoodsHeight = 0.1f;                                       // metres: a finger over them means the tray behind
    const float TrayTilt = -18;                                           // degrees: the room looks onto what lies there
    const float PaneEdge = 0.82f;                                         // metres: where the front's upper pane begins to lean
    const float RailHeight = 0.985f;                                      // metres: the rail above the goods

    static readonly Color ice = Color.Hex("BFE0EC"), iceShade = Color.Hex("8CC3DA"), iceLight = Color.Hex("C4E4F0");
    static readonly Color parsley = Color.Hex("5FA35B"), leaf = Color.Hex("8CC66C"), teal = Color.Hex("3F9C9A");

    public static void Build(Unit unit)
    {
        var (kind, cell, color) = (unit.Kind, unit.CellWidth, unit.Color);
        // The body ends 3 cm short of its cells on either side; ice and sections are still centred
        // by the cell.
        float depth = kind.Depth, body = kind.Width * cell - 0.06f;
        var (geo, stone) = (UnitParts.Start(unit.Catalog), new Color(0.97f, 0.97f, 0.95f));
        geo.Color(color.Towards(UnitParts.Violet, 0.45f));
        geo.Box(new(0, 0.035f, -depth / 2 + 0.02f), new(body - 0.06f, 0.07f, depth - 0.06f), 0.015f);
        geo.Color(color).Box(new(0, 0.35f, -depth / 2), new(body, 0.58f, depth), 0.02f);
        geo.Color(ClothCream).Box(new(0, 0.397f, -0.004f - depth), new(body - 0.06f, 0.1f, 0.012f), 0.004f);
        TilePanels(geo, kind.Width * 2, body, 0.07f, 0.33f, -depth);

        geo.Color(stone);
        geo.Box(new(0, 0.652f, -depth / 2), new(body - 0.04f, 0.024f, depth - 0.04f), 0.006f);
        geo.Box(new(0, 0.715f, -0.24f * depth), new(body - 0.08f, 0.13f, 0.4f * depth), 0.01f);
        // A tray is 0.42 of the depth long, about 0.4 once tilted. The low one so covers -0.92 to
        // -0.52 of the depth, the high one -0.44 to -0.04, just over the stone step; the garnish
        // at -0.5 fills the gap.
        Vector3 low = new(0, 0.72f, -0.72f * depth), high = new(0, 0.85f, -0.24f * depth);
        var tilt = UnitParts.Turn(x: TrayTilt);
        foreach (var tray in (ReadOnlySpan<Vector3>)[low, high])
        {
            // Turn first, then move: the other way round the tray would swing about the unit's
            // origin instead of its own middle.
            geo.At = Matrix4x4.CreateFromQuaternion(tilt) * Matrix4x4.CreateTranslation(tray);
            // The slab's top lies at y = 0 of the tray's frame, which the ice counts on.
            geo.Color(stone).Box(new(0, -0.012f, 0), new(body - 0.08f, 0.024f, 0.42f * depth), 0.006f);
            for (var column = 0; column < kind.Width; column++)
                CrushedIce(geo, (column + 0.5f - kind.Width / 2f) * cell, cell - 0.12f, 0.37f * depth);
        }
        // Without this the ice edge, the garnish and the rails would be drawn in the high tray's
        // tilted frame.
        geo.At = Matrix4x4.Identity;
        geo.Color(ice).Box(new(0, 0.77f, -0.44f * depth - 0.004f), new(body - 0.08f, 0.05f, 0.008f), 0.002f);
        Garnish(geo, body - 0.14f, new(0, 0.746f, -0.5f * depth));

        geo.Color(UnitParts.Steel);
        // The rail lies 30 cm behind the front, so the upper pane leans back 28 cm while it rises
        // 16.5 cm.
        var (x, back) = (body / 2 - 0.02f, 0.3f - depth);
        for (var side = -1; side <= 1; side += 2)
        {
            geo.Tube(new(side * x, 0.64f, 0.02f - depth), new(side * x, PaneEdge, 0.02f - depth), 0.011f, 6);
            geo.Tube(new(side * x, PaneEdge, 0.02f - depth), new(side * x, RailHeight, back), 0.011f, 6);
            geo.Tube(new(side * x, RailHeight, back), new(side * x, 0.88f, -0.05f), 0.011f, 6);
        }
        geo.Tube(new(-x, RailHeight, back), new(x, RailHeight, back), 0.013f, 6);
        Lit(geo, new(1, 0.96f, 0.84f), 0.9f, new(0, RailHeight - 0.018f, back + 0.012f), new(body - 0.1f, 0.012f, 0.024f), 0.003f);
        // The mesh is baked here, so whatever is to be part of it must be drawn before.
        geo.Stand("Mesh", unit.Body);
        // Each pane runs between two points of height and depth. Both use the one at PaneEdge, so
        // they meet without a gap, along the bend of the steel tubes.
        unit.Pane(body - 0.05f, new(0.665f, 0.018f - depth), new(PaneEdge, 0.018f - depth));
        unit.Pane(body - 0.05f, new(PaneEdge, 0.018f - depth), new(RailHeight, back));

        for (var column = 0; column < kind.Width; column++)
        {
            var middle = (column + 0.5f - kind.Width / 2f) * cell;
            // The offset is written in level axes: 0.3968 - low.Y and -0.28 of the depth lead from
            // the low tray to the middle of the cream band, 2 mm before its face. Move the tray's
            // depth or the band and this has to follow.
            unit.AddSection(0, column, low with { X = middle }, tilt, new(cell - 0.18f, 0.16f, 0.4f * depth),
                OnTray(new(0, 0.3968f - low.Y, -0.28f * depth - 0.012f)), new(cell - 0.14f, GoodsHeight, 0.44f * depth));
            unit.AddSection(1, column, high with { X = middle }, tilt, new(cell - 0.18f, 0.14f, 0.34f * depth),
                OnTray(new(0, -0.022f, -0.2f * depth - 0.012f)), new(cell - 0.14f, GoodsHeight, 0.4f * depth));
        }
        unit.FinishLow(0.81f, body);

        // Turns a level offset into the tray's axes, so that the tilt, applied again, brings it
        // back as written.
        Vector3 OnTray(Vector3 place) => Vector3.Transform(place, Quaternion.Inverse(tilt));
    }

    // Goods stand out on it; without any the place looks ready, not poor.
    static void CrushedIce(Geo geo, float middle, float width, float depth)
    {
        const int across = 12, rows = 4;
        for (var i = 0; i < across; i++)
            for (var row = 0; row < rows; row++)
            {
                float a = middle + width * ((float)i / across - 0.5f), b = a + width / across;
                float near = depth * ((float)row / rows - 0.5f), far = near + depth / rows;
                // The shade comes from the tile's number and the column's middle; the factor 7
                // shifts the pattern from row to row.
                geo.Color(Color.Lerp(iceShade, iceLight, Geo.Hash(i + 7 * row, middle)));
                // Lies 2 mm over the stone, as two faces at one height would flicker.
                geo.Poly(Vector3.UnitY, [new(a, 0.002f, near), new(a, 0.002f, far), new(b, 0.002f, far), new(b, 0.002f, near)]);
            }
    }

    // A row of parsley between the two trays.
    static void Garnish(Geo geo, float width, Vector3 middle)
    {
        // The spacing is stretched to fit a whole number: a width of 1 m gives 13 sprigs, 7.7 cm
        // apart.
        var count = Maths.Round(width / 0.075f);
        for (var i = 0; i < count; i++)
        {
            // Three heights and two depths take turns, so the pattern repeats after six sprigs.
            var at = middle + new Vector3((i + 0.5f) * width / count - width / 2, 0.012f + 0.004f * (i % 3), 0.006f * (i % 2));
            geo.Color(i % 2 == 0 ? parsley : leaf).Sphere(at, new(0.044f, 0.026f, 0.03f), geo.Skin!, 1, 0.3f, i);
        }
    }

    /// <summary>Lays cream tiles with a flower each, side by side over a counter's front.</summary>
    public static void TilePanels(Geo geo, int count, float body, float low, float high, float front)
    {
        const float flower = 0.1f;                                        // hidden where the unit's sign hangs
        var width = (body - 0.04f) / count;
        for (var i = 0; i < count; i++)
        {
            // The tile's back sinks 2 mm into the front and its face stands 10 mm before it. The
            // flower, 7.5 mm from the tile's middle, clears that face by 1.5 mm.
            var middle = new Vector3(0.02f - body / 2 + width * (i + 0.5f), (low + high) / 2, front - 0.004f);
            geo.Color(ClothCream).Box(middle, new(width - 0.03f, high - low, 0.012f), 0.01f);
            Flower(geo, middle - new Vector3(0, 0, 0.0075f), flower, DeliRed);
        }
    }

    /// <summary>Draws the shop's tile flower: eight petals around a heart.</summary>
    public static void Flower(Geo geo, Vector3 at, float size, Color red)
    {
        const int petals = 8;
        for (var i = 0; i < petals; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / petals);
            Vector3 along = new(sin, cos, 0), aside = new(cos, -sin, 0);
            // A petal is a kite from 0.22 of the size to its full length, widest at 0.62; size is
            // therefore the flower's radius.
            Vector3 waist = at + along * (0.62f * size), half = aside * (0.2f * size);
            geo.Color(i % 2 == 0 ? red : teal);
            geo.Poly(-Vector3.UnitZ, [at + along * (0.22f * size), waist - half, at + along * size, waist + half]);
        }
        Span<Vector3> heart = stackalloc Vector3[6];
        for (var i = 0; i < heart.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / heart.Length);
            // One millimetre nearer to the viewer than the petals, so the heart covers their inner
            // ends.
            heart[i] = at + new Vector3(sin * 0.24f * size, cos * 0.24f * size, -0.001f);
        }
        geo.Color(Cabinet.Gold).Poly(-Vector3.UnitZ, heart);
    }
}
