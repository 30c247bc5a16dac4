/*
 * Dresses the end wall and the corner beside it, as the wall stands at ShopTail.BaseRoomEnd.
 * BuildEndWall draws nearly everything into one Geo and bakes it into the end node, then adds
 * shadow, light and the string of lamps beneath that node. Moving the node therefore carries the
 * lot. Hang turns the drawing space so that pieces for this wall can be drawn as if for the street
 * wall, with x along the wall and negative z into the room.
 */
namespace Pennyway.Content;

// The wall at the room's end moves away as the shop grows, with all that hangs on it.
partial class WallDecor
{
    /// <summary>
    /// Shared by the plant and its shadow, so that they stay together.
    /// </summary>
    const float CornerPlantZ = -0.62f;

    // The far wall, wherever it stands: what the neighbours have pinned up, a mirror of tiles, a tree in a pot.
    void BuildEndWall()
    {
        var g = new Geo { Skin = toon };
        Hang(-1.9f, () =>
        {
            g.Color("B97A48").Box(0, 1.72f, -0.025f, 1.5f, 0.95f, 0.04f, 0.014f);
            g.Color("E0B586").Box(0, 1.72f, -0.047f, 1.38f, 0.83f, 0.006f);
            // The cork's face is at -0.05, the prints at -0.053 and the pins at -0.058. Each pin
            // sits 0.02 below its print's top: the calendar's is at 1.84 + 0.17 - 0.02 = 1.99.
            foreach (var (x, y, wide, high, art) in ((float, float, float, float, Print)[])
            [
                (-0.46f, 1.84f, 0.26f, 0.34f, sheet.Calendar),
                (-0.12f, 1.86f, 0.32f, 0.285f, sheet.Cookie), (0.3f, 1.82f, 0.42f, 0.315f, sheet.Sea),
                (-0.42f, 1.5f, 0.3f, 0.267f, sheet.Tomato), (0.42f, 1.46f, 0.2f, 0.2f, sheet.Coin),
            ])
            {
                g.Picture(x, y, -0.053f, wide, high, art);
                g.Color("E4574A").Ball(new(x, y + high / 2 - 0.02f, -0.058f), new(0.016f, 0.016f, 0.012f), 0);
            }
            g.Color("FFFDF7").Box(new(0, 1.48f, -0.052f), new(0.34f, 0.24f, 0.004f), 0, Maths.Euler(0, 0, 4));
            g.Color("7CC4EE");
            // Four written lines on the note. The last is shorter and moved by -0.05, so it still
            // begins at -0.13 like the others.
            for (int i = 0; i < 4; i++)
                g.Box(new(i == 3 ? -0.05f : 0, 1.55f - i * 0.045f, -0.056f),
                    new(i == 3 ? 0.16f : 0.26f, 0.014f, 0.002f), 0, Maths.Euler(0, 0, 4));
        });
        Hang(-4.35f, () => FlowerTiles(g, "F0806C", "3F9C9A"));
        // Not hung: the plant and the drawings take scene coordinates. The drawings are on the
        // street wall, but being baked here they go along with the end wall.
        RubberPlant(g, new(ShopTail.BaseRoomEnd - 0.36f, 0, CornerPlantZ));
        Drawings(g, ShopTail.BaseRoomEnd - 1.02f);
        Hang(GroundFloor.SeatZ, () => Seat(g));
        var end = g.Bake(Names.EndDecor, room);
        catalog.Shadow(end, new(ShopTail.BaseRoomEnd - 0.34f, LayerDepth.Shade, CornerPlantZ), new(0.66f, 0.66f), round: true, 0.8f);
        var light = new Layers(catalog);
        light.OnSideWall(ShopTail.BaseRoomEnd, -Vector3.UnitX);
        light.Bake("EndLight", end, 100);
        AlongEndWall(end);
        end.Add(new StreetSide { Indoors = true });

        void Hang(float z, Action make)
        {
            // The turned space lasts until this method returns, so make has to draw at once and
            // not keep work for later.
            using var here = g.Placed(new(ShopTail.BaseRoomEnd, 0, z), new(0, 90, 0));
            make();
        }
    }

    // What the neighbours' children have drawn of the shop, pegged to a string: a house in the sun, the cat, a heart. A lift hides it all.
    static void Drawings(Geo g, float x)
    {
        const float width = 0.25f, height = 0.31f, apart = 0.31f, top = 1.95f, z = -0.03f;
        const float half = 0.45f;                                         // metres of the string
        // Runs on through all three papers without going back: 14 strokes at 0.0008 reach -0.0112,
        // just behind the front of the clips at -0.012.
        float near = 0;                                                   // each stroke lies on those before
        g.Color("8C5A3C");
        g.Path(0.005f, 3, new(x - half, top + 0.05f, z), new(x - 0.2f, top, z), new(x + 0.2f, top, z), new(x + half, top + 0.05f, z));
        foreach (float side in Sides) g.Ball(new(x + half * side, top + 0.05f, z), new(0.018f), 1);
        for (int i = 0; i < 3; i++)
        {
            // The outer papers hang 0.012 higher, as the string rises towards its ends. The tilts
            // are 4.01, 1.145 and -1.72 degrees.
            using var paper = g.Placed(new(x + (i - 1) * apart, top - 0.01f - height / 2 + (i == 1 ? 0 : 0.012f), z),
                new(0, 0, 4.01f - 2.865f * i));
            g.Color(i == 1 ? "FFF1C9" : "FFFDF7").Box(0, 0, 0.006f, width, height, 0.004f);
            g.Color("F2B441").Box(0, height / 2, -0.006f, 0.02f, 0.05f, 0.012f);
            if (i == 0)
            {
                Flat("F0806C", -0.07f, -0.11f, 0.07f, -0.11f, 0.07f, 0, -0.07f, 0);
                Flat("3F9C9A", -0.095f, 0, 0.095f, 0, 0, 0.07f);
                Flat("FFF3DC", -0.02f, -0.11f, 0.02f, -0.11f, 0.02f, -0.04f, -0.02f, -0.04f);
                Disc("FFC83D", 0.075f, 0.1f, 0.028f);
            }
            else if (i == 1)
            {
                foreach (float side in Sides) Flat("F0A04B", side * 0.075f, 0.01f, side * 0.068f, 0.1f, side * 0.015f, 0.055f);
                Disc("F0A04B", 0, -0.01f, 0.08f);
                foreach (float side in Sides) Disc("5A4650", side * 0.03f, 0.005f, 0.01f);
                Disc("E0607A", 0, -0.022f, 0.009f);
            }
            else
            {
                // Two discs make the heart's lobes and a triangle its point.
                foreach (float side in Sides) Disc("E4574A", side * 0.036f, 0.03f, 0.042f);
                Flat("E4574A", -0.075f, 0.015f, 0, -0.085f, 0.075f, 0.015f);
                Flat("5FA35B", -0.1f, -0.125f, 0.1f, -0.125f, 0.1f, -0.11f, -0.1f, -0.11f);
            }
        }

        void Flat(string paint, params ReadOnlySpan<float> pairs)
        {
            // Stepped before drawing, so even the first stroke lies clear of the paper, and a
            // later stroke covers an earlier one.
            near -= 0.0008f;
            g.Color(paint).Upright(near, pairs);
        }

        void Disc(string paint, float x, float y, float radius)
        {
            near -= 0.0008f;
            g.Color(paint).Poly(Ahead, Ellipse(10, new(x, y, near), new(radius, 0, 0), new(0, radius, 0)));
        }
    }

    // Hung with the same things as the street wall, and turned to it: x runs from the corner towards the viewer.
    void AlongEndWall(Node end)
    {
        // Left at the origin, unturned, while the things are drawn and baked as if along the
        // street wall. Only afterwards is the node turned onto the end wall, which swings the
        // finished meshes with it.
        var wall = new Node("AlongEnd", end) { Position = default };
        var to = new Layers(catalog);
        // Six lengths, starting at 0.2, 1.1 and so on to 4.7.
        for (var x = 0.2f; x < 5; x += 0.9f) HomeProps.Lights(to, x, height: 2.55f);
        HomeProps.Kilim(to, 3.2f);
        to.Bake("AlongEnd", wall, 100);
        (wall.Position, wall.Rotation) = (new(ShopTail.BaseRoomEnd, 0, 0), Maths.Euler(0, 90, 0));
    }

    // Two places under the board.
    static void Seat(Geo g)
    {
        g.Color("D9A066").Box(0, 0.4f, -0.24f, 1.3f, 0.045f, 0.36f, 0.014f);
        g.Color("B97A48");
        foreach (float side in Sides) g.Box(side * 0.56f, 0.19f, -0.24f, 0.05f, 0.38f, 0.3f, 0.01f);
        // Cushions 0.56 wide at 0.32 either side leave 0.08 between them, and sink slightly into
        // the plank.
        foreach (var (x, paint) in ((float, string)[])[(-0.32f, "F0806C"), (0.32f, "6DC6A4")])
            g.Color(paint).Box(x, 0.445f, -0.24f, 0.56f, 0.06f, 0.33f, 0.028f);
    }
}
