/*
 * Furnishes the middle of the ground floor on a rug, with a flower cart for an even number and a
 * tea place for an odd one. Build lays the rug and its floor patch, then calls Cart or Tea. Nearly
 * everything goes into the shared solid geometry; the two tea glasses are nodes of their own under
 * the nook, since they get taken away. The seats are placed from Nooks.Seat, mirrored for the left
 * side.
 */
namespace Pennyway.Content;

/// <summary>What stands on a rug in the free middle of the ground floor:
/// the florist's cart and a place for tea by turns. Each has room for two.</summary>
static class GroundCorner
{
    public static void Build(Layers to, Node nook, ShopCatalog catalog, int number)
    {
        StoreyFloor.RugUnder(to.Solid, 0, new(0, 0.006f, 0.1f));           // it hides the runner along the shelves, if one lies there
        to.OnFloor(0, 0, 1.6f, 0.75f, 0.6f, LayerDepth.OnNookRug);
        if (number % 2 == 0) Cart(to.Solid);
        else Tea(to.Solid, nook, catalog);
    }

    // Flowers on the left, what is left of the oranges on the right.
    static void Cart(Geo g)
    {
        // The cart's measures: half its length, the height of the deck, the wheels' radius, the
        // rug's thickness that lifts the wheels, and the x where flowers end and oranges begin.
        const float half = 0.62f, deck = 0.26f, wheel = 0.15f, rug = 0.026f, between = 0.26f;
        foreach (float side in Sides)
        {
            // Front wheels are built up in thin layers towards the viewer, at smaller z: rim, disc
            // 0.004 ahead, spokes, then the hub cap at 0.022. The disc is 0.026 smaller, which
            // leaves the yellow rim visible.
            var hub = V(0.4f * side, wheel + rug, -0.235f);
            g.Color("FFC83D").Tube(hub, hub + V(0, 0, 0.03f), wheel, 22);
            g.Color("3F9C9A").Tube(hub - V(0, 0, 0.004f), hub, wheel - 0.026f, 20);
            g.Color("FFC83D");
            // Each bar runs right through the hub, so three of them at 0, 60 and 120 degrees show
            // six spokes.
            for (int i = 0; i < 3; i++)
                g.Box(hub - V(0, 0, 0.008f), new(0.026f, 2 * wheel - 0.03f, 0.012f), 0, Maths.Euler(0, 0, 60 * i));
            g.Color("E4574A").Tube(hub - V(0, 0, 0.022f), hub, 0.036f, 10);
            g.Color("5A4650").Tube(new(0.4f * side, wheel + rug, 0.2f), new(0.4f * side, wheel + rug, 0.23f), wheel, 12);
        }
        g.Color("F0A08C").Box(0, deck + 0.06f, 0, 2 * half, 0.17f, 0.44f, 0.02f);
        g.Color("FFF3DC").Box(0, deck + 0.145f, 0, 2 * half + 0.04f, 0.028f, 0.47f, 0.01f);
        g.Color("FFF3DC");
        for (int i = 0; i < 9; i++)                                        // a scalloped cloth under the rim
        {
            const float width = half / 9, slim = half / 11, top = deck + 0.135f, low = deck + 0.085f;
            // Here width is half a scallop, so steps of 2 * width line nine of them up from -0.62
            // to 0.62 without gaps. The lower corners use the smaller slim, and the middle hangs
            // down to a point.
            float x = (i - 4) * 2 * width;
            g.Prism(-0.23f, -0.222f, x - width, top, x + width, top, x + slim, low, x, deck + 0.065f, x - slim, low);
        }
        // Rows of 3, 4 and 5 flowers, each 0.05 higher and 0.12 further back, so that the front
        // doesn't hide the rest.
        for (int row = 0; row < 3; row++)
            Props.Flowers(g, -half + 0.06f, between - 0.07f, deck + 0.2f + 0.05f * row, -0.14f + 0.12f * row, 3 + row, 1.25f, close: true);

        g.Color("D9A066").Box(between + 0.17f, deck + 0.2f, -0.19f, 0.36f, 0.1f, 0.02f, 0.005f);
        foreach (float side in Sides) g.Box(between + 0.17f + 0.17f * side, deck + 0.2f, 0, 0.02f, 0.1f, 0.38f, 0.005f);
        for (int i = 0; i < 12; i++)
        {
            // Lighter fruit are 1, 4, 7 and 10. With four in a row that falls into a different
            // column each time.
            g.Color(i % 3 == 1 ? "FFB052" : "F79646");
            // Integer division gives the row and the remainder the column: orange 6 is column 2,
            // row 1, at x 0.469, y 0.53, z -0.01.
            g.Ball(new(between + 0.055f + i % 4 * 0.077f, deck + 0.24f + 0.03f * (i / 4), -0.11f + i / 4 * 0.1f), new(0.054f), 1);
        }
        g.Color("5FA35B");
        foreach (var (x, z) in ((float, float)[])[(0.09f, -0.06f), (0.24f, 0.04f)])
            g.Leaf(new(between + x, deck + 0.31f, z), Vector3.Normalize(new(0.6f, 0.6f, -0.6f)), Up, 0.09f, 0.045f, g.Skin!, 0.2f);
    }

    // A samovar on its brass tray, and a soft seat on either side of it.
    static void Tea(Geo g, Node nook, ShopCatalog catalog)
    {
        AddCushioned(g, -1, "6DC6A4", "F0A08C");
        AddCushioned(g, 1, "F0A08C", "FFD98A");
        Vector3 tray = new(0, 0.25f, -0.02f), urn = tray + V(0.02f, 0.015f, 0.07f);
        g.Color("8C5A3C");
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = SinCos(i * 2.094f + 0.5f);
            // Foot and top lie on opposite sides of the axis, so the three legs, 120 degrees
            // apart, cross under the tray.
            g.Tube(new(tray.X + cos * 0.2f, 0, tray.Z + sin * 0.2f), new(tray.X - cos * 0.12f, tray.Y, tray.Z - sin * 0.12f), 0.016f, 5);
        }
        g.Color("E0AE4A").Lathe(tray, [0, 0, 0.27f, 0, 0.3f, 0.035f, 0.285f, 0.035f, 0.26f, 0.012f, 0, 0.012f], 20);

        // Smoothed stays on until it is set back, so it has to be off again before the parts that
        // should keep their edges.
        g.Smoothed = true;
        g.Color("D98F3E");
        g.Lathe(urn,
        [
            0.075f, 0, 0.075f, 0.02f, 0.04f, 0.035f, 0.045f, 0.06f, 0.095f, 0.11f, 0.105f, 0.2f,
            0.085f, 0.29f, 0.055f, 0.31f, 0.06f, 0.335f, 0, 0.335f,
        ], 18);
        g.Color("FFD98A").Lathe(urn + V(0, 0.185f, 0), [0.106f, 0, 0.109f, 0.012f, 0.105f, 0.026f], 18);
        g.Color("E4574A").Lathe(urn + V(0, 0.335f, 0), [0.045f, 0, 0.062f, 0.03f, 0.055f, 0.07f, 0.03f, 0.09f, 0, 0.095f], 14);
        g.Smoothed = false;
        g.Color("FFD98A").Ball(urn + V(0, 0.437f, 0), new(0.013f), 1);
        foreach (float side in Sides)
            g.Path(0.01f, 5, urn + V(0.095f * side, 0.15f, 0), urn + V(0.145f * side, 0.17f, 0),
                urn + V(0.145f * side, 0.23f, 0), urn + V(0.095f * side, 0.25f, 0));
        foreach (float side in Sides)
        {
            var saucer = tray + V(0.01f + 0.16f * side, 0.013f, -0.09f + 0.01f * side);
            Props.Saucer(g, saucer);
            var tap = saucer + V(0, 0.175f, 0);                           // right over the glass
            // The pipe starts 35 % of the way from the urn's axis to the tap, at the tap's height.
            // That is 0.07 to 0.08 from the axis where the urn is about 0.10 wide, so its open end
            // is hidden inside.
            var from = Vector3.Lerp(urn with { Y = tap.Y }, tap, 0.35f);
            g.Color("B9702E").Path(0.01f, 6, from, Vector3.Lerp(from, tap, 0.85f) + V(0, 0.012f, 0), tap, tap - V(0, 0.022f, 0));
            g.Tube(tap + V(0, 0.005f, 0), tap + V(0, 0.035f, 0), 0.008f, 5);
            // Not part of the baked mesh, as it must be able to leave. The name made from the
            // side, -1 or 1, tells the two glasses apart, so it has to match what Nooks.Glass
            // gives elsewhere.
            var glass = Bundle.Tea(nook, catalog);                        // whoever sits there takes it
            (glass.Name, glass.LocalPosition, glass.Scale) = (Nooks.Glass((int)side), saucer + V(0, 0.01f, 0), Vector3.One);
        }
        // This profile never reaches the axis, its smallest radius is 0.028, so it turns into a
        // ring with a hole.
        g.Color("DD9146").Lathe(tray + V(0.01f, 0.014f, -0.19f),
            [0.028f, 0.01f, 0.045f, 0, 0.062f, 0.012f, 0.045f, 0.028f, 0.028f, 0.016f], 12);
    }

    static void AddCushioned(Geo g, int side, string seat, string back)
    {
        // Multiplying x by the side mirrors the seat; -1 is the left one. The tilt of the back
        // cushion takes the same sign, so that the pair is symmetrical.
        var at = Nooks.Seat * V(side, 1, 1);
        g.Color("D9A066").Box(at + V(0, 0.03f, 0), new(0.52f, 0.06f, 0.4f), 0.012f);
        g.Box(at + V(0, 0.2f, 0.19f), new(0.52f, 0.32f, 0.035f), 0.014f);
        g.Smoothed = true;
        g.Color(seat).Box(at + V(0, 0.095f, 0), new(0.49f, 0.09f, 0.38f), 0.04f);
        g.Color(back).Box(at + V(0, 0.25f, 0.1f), new(0.42f, 0.25f, 0.1f), 0.045f, Maths.Euler(14, 0, 5 * side));
        g.Smoothed = false;
    }
}
