/*
 * Builds the look of a storey that is still locked, as a "Closed" node under the storey. Build
 * makes five draped sheets, then one shared mesh of boxes, ladder and cat, then the banner; this
 * order is the order of the children. Drape and LookingOut model around the origin and the sheet's
 * node is moved afterwards, while boxes and ladder are modelled where they stand. The floor number
 * picks what peeks out of the second sheet and which name the banner shows.
 */
namespace Pennyway.Content;

/// <summary>A storey before it is bought: furniture under dust sheets, boxes, and a banner that promises what will come.</summary>
static class ClosedStorey
{
    const int Sheets = 5;
    static readonly Vector3 bannerAt = new(-1.95f, 1.82f, -0.35f);

    /// <summary>Covers a storey that isn't open yet with dust sheets and a banner.
    /// Each sheet is a child of its own, so that they can fly off one after the other; the banner is the last child.</summary>
    public static Node Build(Node storey, ShopCatalog catalog, int floor)
    {
        var closed = new Node("Closed", storey);
        for (int i = 0; i < Sheets; i++)
        {
            // Fresh layers for each sheet give it a mesh of its own; with shared ones the sheets
            // could not move apart.
            var to = new Layers(catalog);
            var sheet = new Node($"Sheet{i}", closed);
            // Heights repeat 1.4, 1.2, 1.0 while widths alternate between 0.95 and 1.05, so
            // neighbours differ. The index also serves as the seed that turns the folds.
            var high = 1.4f - 0.2f * (i % 3);
            Drape(to, 0.95f + 0.1f * (i % 2), high, 0.62f, i);
            // Gets the same height as the drape, 1.2 here, and goes into the same layers, so these
            // things leave together with their sheet.
            if (i == 1) LookingOut(to.Solid, floor, high);
            to.Bake("Sheet", sheet, 9);
            sheet.LocalPosition = new(1.7f + 2.1f * i, 0, -0.45f);         // baked around the origin
        }
        var boxes = new Layers(catalog);
        Boxes(boxes);
        Ladder(boxes, 2.78f);
        // The cat lies on the fourth box of Boxes: same x and z, and 0.46 is that box's size and
        // so its top. Move or resize both together.
        Props.SleepingCat(boxes.Solid, new(4.7f, 0.46f, -1.5f), 18);
        boxes.Bake("Boxes", closed, 9);
        Banner(new("Banner", closed), catalog, floor);
        return closed;
    }

    // Cloth over something boxy: a soft top, folds that open downwards, a hem on the floor.
    static void Drape(Layers to, float width, float height, float depth, int seed)
    {
        const int sides = 32, folds = 9;
        // Three profiles read side by side, one entry per ring from the top to the hem: share of
        // the height, share of the half width, and depth of the folds. They need equal lengths, as
        // up.Length drives the loops. The first ring has reach 0 and closes the top in a point.
        ReadOnlySpan<float> up = [1, 0.97f, 0.88f, 0.5f, 0.05f, 0.006f];
        ReadOnlySpan<float> open = [0, 0.5f, 0.84f, 0.96f, 1.08f, 1.2f];
        ReadOnlySpan<float> crease = [0, 0, 0.02f, 0.05f, 0.09f, 0.12f];
        Color cloth = Color.Hex("F8F5F2"), shade = Color.Hex("DEDAE3");
        to.OnFloor(0, -0.03f, width * 1.5f, depth * 1.8f, 0.75f);
        // One column more than there are sides, so that the last repeats the first and the quads
        // can use k + 1 without wrapping. The seam meets because the number of folds is whole.
        var rings = new Vector3[up.Length, sides + 1];
        for (int r = 0; r < up.Length; r++)
            for (int k = 0; k <= sides; k++)
            {
                var (sin, cos) = SinCos(k * 2 * PI / sides);
                // At the hem the reach swings between 1.2 * 0.88 = 1.06 and 1.2 * 1.12 = 1.34 of
                // the half width; the two topmost rings have no folds.
                var reach = open[r] * (1 + crease[r] * Cos(folds * k * 2 * PI / sides + seed));
                // The power 0.6 pushes the circle out towards a box with round corners: at 45
                // degrees 0.71 becomes 0.81. Sign and Abs keep negative halves out of Pow, which
                // would give NaN.
                rings[r, k] = new(Sign(cos) * Pow(Abs(cos), 0.6f) * width / 2 * reach, height * up[r],
                    Sign(sin) * Pow(Abs(sin), 0.6f) * depth / 2 * reach);
            }
        for (int r = 0; r + 1 < up.Length; r++)
            for (int k = 0; k < sides; k++)
            {
                Vector3 a = rings[r, k], b = rings[r + 1, k], c = rings[r + 1, k + 1], d = rings[r, k + 1];
                // Points from a spot inside the cloth, at 45 % of its height, to the middle of the
                // quad, which makes it an outward direction on the top as well as on the sides.
                var facing = Vector3.Normalize((a + c) / 2 - V(0, height * 0.45f, 0));
                // The cosine is the one that shaped the folds, taken at the quad's middle and
                // negated, so shade gathers where the cloth goes in. It grows with r, from none at
                // the top to 4/6 at most in the lowest band.
                var inFold = Math.Clamp(0.2f - Cos(folds * (k + 0.5f) * 2 * PI / sides + seed), 0, 1) * r / up.Length;
                to.Solid.Color(Color.Lerp(cloth, shade, inFold)).Poly(facing, [a, b, c, d]);
            }
    }

    // Not all fits under the sheet: balloons, a large plant, the oven's chimney.
    static void LookingOut(Geo g, int floor, float height)
    {
        // Floor 1 gets balloons, floor 2 the plant, any other number the chimney. The parts start
        // a little below the given height, so that their lower ends are hidden in the cloth.
        if (floor == 1)
            foreach (var (x, y, paint) in ((float, float, string)[])
            [
                (-0.2f, 0.5f, "FFD65C"), (0.19f, 0.44f, "7CC4EE"), (0.01f, 0.68f, "F0806C"),
            ])
            {
                g.Color("B9A79C").Tube(new(0, height - 0.05f, 0), new(x, height + y - 0.13f, 0), 0.005f, 3);
                g.Color(paint).Ball(new(x, height + y, 0), new(0.13f, 0.155f, 0.13f), 2);
                g.Lathe(new(x, height + y - 0.175f, 0), [0.024f, 0, 0, 0.03f], 6);
            }
        else if (floor == 2)
            for (int i = 0; i < 9; i++)
            {
                // Steps of 2.4 radians, about 137.5 degrees, keep leaves from lining up above each
                // other. Min holds back those that point to the wall behind, and later leaves are
                // shorter and lie flatter.
                var (sin, cos) = SinCos(i * 2.4f);
                g.Color(Props.DarkGreens[i % 3]);
                g.Leaf(new(0.03f * cos, height - 0.06f, 0.03f * sin), Vector3.Normalize(new(cos, 1.3f - 0.09f * i, Min(sin, 0.3f))),
                    new(0, 0.5f, -1), 0.46f - 0.015f * i, 0.17f, g.Skin!, 0.06f, 0.25f);
            }
        else
        {
            g.Color("D9825A").Lathe(new(0.14f, height - 0.06f, 0),
                [0.07f, 0, 0.07f, 0.2f, 0.082f, 0.21f, 0.082f, 0.25f, 0.07f, 0.26f, 0.07f, 0.42f], 12);
            g.Lathe(new(0.14f, height + 0.36f, 0), [0.15f, 0, 0.15f, 0.02f, 0.05f, 0.1f, 0, 0.1f], 12);
        }
    }

    static void Boxes(Layers to)
    {
        // The third box stands at 0.63, which is 0.13 + 0.5, the top of the first. Only a box with
        // y of exactly 0 touches the floor and gets a patch there.
        foreach (var (x, y, z, size, yaw) in ((float, float, float, float, float)[])
        [
            (-2.95f, 0.13f, -0.75f, 0.5f, 10), (-2.42f, 0.13f, -0.62f, 0.4f, -14),
            (-2.8f, 0.63f, -0.72f, 0.34f, 26), (4.7f, 0, -1.5f, 0.46f, -12),
        ])
        {
            if (y == 0) to.OnFloor(x, z, size * 1.6f, size * 1.5f, 0.7f);
            ShutBox(to.Solid, new(x, y, z), size, yaw);
        }
    }

    static void ShutBox(Geo g, Vector3 foot, float size, float yaw)
    {
        // Puts the origin in the middle of the box until the method ends, so the tape sits at half
        // sizes plus 0.002 to stay clear of the cardboard. With size 0.5 the lid's tape is at
        // 0.252 and the front's at -0.227.
        using var placed = g.Placed(foot + V(0, size / 2, 0), new(0, yaw, 0));
        g.Color("DCA871").Box(0, 0, 0, size, size, size * 0.9f, 0.016f);
        g.Color("F3E2AE").Box(0, size / 2 + 0.002f, 0, size * 0.98f, 0.005f, 0.08f);
        g.Box(0, size / 2 - 0.06f, -size * 0.45f - 0.002f, 0.08f, 0.12f, 0.005f);
    }

    // A step ladder, a pot of paint on top and one at its foot.
    static void Ladder(Layers to, float x)
    {
        const float height = 1.1f, middle = -0.34f;
        to.OnFloor(x, middle, 0.8f, 0.6f, 0.6f);
        var g = to.Solid;
        foreach (float side in Sides)
        {
            g.Color("D9A066").Tube(new(x + 0.25f * side, 0, middle - 0.2f), new(x + 0.16f * side, height, middle - 0.02f), 0.024f, 6);
            g.Color("B97A48").Tube(new(x + 0.23f * side, 0, middle + 0.24f), new(x + 0.16f * side, height, middle + 0.04f), 0.02f, 5);
        }
        // Steps follow the legs: over 0.27 of height the front legs move back by 0.18 * 0.27 / 1.1
        // = 0.044, and they close in by about as much, so the steps get narrower too.
        for (int i = 1; i < 4; i++)
            g.Color("EBC08A").Box(x, 0.27f * i, middle - 0.2f + 0.044f * i, 0.46f - 0.04f * i, 0.035f, 0.11f, 0.006f);
        g.Box(x, height + 0.01f, middle, 0.42f, 0.035f, 0.25f, 0.01f);
        Paint(g, new(x - 0.04f, height + 0.028f, middle), "8ED8B4");
        Paint(g, new(x + 0.36f, 0, middle - 0.12f), "FFC83D");
    }

    static void Paint(Geo g, Vector3 foot, string color)
    {
        g.Color("FFF8EE").Lathe(foot, [0.09f, 0, 0.09f, 0.15f], 12);
        // The coloured band is 0.002 wider than the pot so that it shows, and the paint's surface
        // lies 0.005 below the rim.
        g.Color(color).Lathe(foot, [0.092f, 0.045f, 0.092f, 0.11f], 12);
        g.Lathe(foot, [0.08f, 0.145f, 0, 0.145f], 12);
    }

    static void Banner(Node banner, ShopCatalog catalog, int floor)
    {
        // Baked from its own Geo straight into the banner's node, around the origin, so that
        // cloth, cords and text move as one.
        var g = new Geo { Skin = new(catalog.Toon) };
        g.Color("F0806C").Box(0, 0, 0, 2.7f, 0.5f, 0.03f, 0.02f);
        g.Color("FFF7EC").Box(0, 0, -0.017f, 2.57f, 0.38f, 0.006f, 0.01f);
        g.Color("E9DCC9");
        foreach (float side in Sides) g.Tube(new(side * 1.2f, 0.24f, 0), new(side * 1.28f, 0.7f, 0.2f), 0.008f, 4);
        g.Bake("BannerCloth", banner);
        banner.LocalPosition = bannerAt;
        // Stands in front of the cream panel, whose face is at -0.02. The text may shrink from 2.2
        // to 0.8 but not wrap, so a long floor name gets smaller letters on one line.
        new Node("Text", banner) { LocalPosition = new(0, 0, -0.03f) }.Add(new WorldText
        {
            Text = Tr.F("YAKINDA · {0}", Tr.Uppered(ShopFloors.Name(floor))), Font = catalog.Font, Size = 2.2f, MaxSize = 2.2f,
            MinSize = 0.8f, AutoSize = true, Box = new(2.4f, 0.32f), Bold = true, Wrap = Wrap.None, Color = Color.Hex("9E4D4D"),
        });
    }
}
