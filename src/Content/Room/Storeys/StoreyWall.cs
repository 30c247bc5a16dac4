/*
 * Furnishes an upper storey's walls with pieces put together from simple shapes. Build turns a
 * cell number into one of five turns and a print, hands both to the floor's chooser (Toys, Treats
 * or Home), and bakes the result onto a node at the cell's x. The choosers pair something on the
 * wall with something on the floor, and the piece methods draw into the Layers they are given,
 * around the x they are given. Beside reuses two of these pieces on the left wall by turning the
 * layers' transforms, and afterwards sets them to identity.
 */
namespace Pennyway.Content;

/// <summary>What stands and hangs along an upper storey's back wall where there is no unit yet:
/// toys to climb into, somebody's good furniture, a piano for the café.</summary>
static class StoreyWall
{
    /// <summary>
    /// The back wall is near z = 0 and the room lies towards -z, so a smaller z is closer to the
    /// viewer throughout.
    /// </summary>
    const float StandZ = -0.34f;                                          // z of what stands on the floor
    const float Half = ShopGrid.WallCell / 2;
    /// <summary>
    /// Lies outside the 0 to 3 that cell % 4 gives, so it can't collide with an ordinary turn.
    /// </summary>
    const int OtherTurn = 4;

    /// <summary>Dresses one cell of the wall around x;
    /// the row repeats, but its largest piece makes way for another every other time.</summary>
    public static Node Build(Node storey, ShopCatalog catalog, RoomSheet sheet, int floor, int cell, float x)
    {
        var to = new Layers(catalog);
        // Cells 0, 8 and 16 get OtherTurn, cells 4 and 12 get turn 0, and the rest repeat 1, 2, 3
        // between them. The cell must not be negative: -3 would give the print index -1 below.
        var turn = cell % 8 == 0 ? OtherTurn : cell % 4;
        // The print's index grows by one every two cells: cells 1 and 2 give 1, cells 3 and 4 give
        // 2, and cell 9 starts again at 0. The choosers don't hang the print in every turn, so a
        // new turn that uses it has to be checked against its neighbours.
        Print[] prints = floor switch
        {
            1 => [sheet.Sea, sheet.Cookie, sheet.Milk, sheet.Tomato, sheet.Tea],
            _ when floor == Cafe.Floor => [sheet.Tea, sheet.Cake, sheet.Coffee, sheet.Simit, sheet.Cookie],
            _ => [sheet.Tomato, sheet.Sea, sheet.Tea, sheet.Milk, sheet.Cookie],
        };
        // of two neighbours each has its own, and none hangs twice in one view
        var art = prints[(cell + 1) / 2 % prints.Length];
        if (floor == 1) Toys(to, sheet, art, turn, x);
        else if (floor == Cafe.Floor) Treats(to, art, turn, x);
        else Home(to, sheet, art, turn, x);
        // The pieces above were already drawn around x, in the storey's coordinates, and the node
        // stands at that same x. Change one and the other must follow.
        var piece = new Node("Wall", storey) { LocalPosition = new(x, 0, 0) };
        to.Bake("Piece", piece, 100);
        return piece;
    }

    /// <summary>What stands along the long left wall, so that it isn't bare; the café has its ledge there.</summary>
    public static void Beside(Layers to, int floor)
    {
        if (floor == Cafe.Floor) return;
        // Turns first and moves second. The turn sends (x, z) to (-z, x), so a piece at z = -0.34
        // before the back wall ends up 0.34 to the right of LeftX, and its x runs along the left
        // wall. In the reverse order the move would be turned as well.
        to.Solid.At = to.Shade.At = to.Lamp.At =
            Matrix4x4.CreateRotationY(-PI / 2) * Matrix4x4.CreateTranslation(StoreyModel.LeftX, 0, StoreyRoom.LeftWallZ);
        if (floor == 1) Books(to, 0);
        else
        {
            Sideboard(to, 0);
            // Two wider lights are added to the one that Sideboard makes itself, one upright by
            // the wall and one lying on the floor. Their -0.24 is the lamp's offset in Sideboard,
            // so they have to move with it.
            to.Glow(new(-0.24f, 1.25f, -0.025f), new(1.1f, 0, 0), new(0, 1.1f, 0), Ahead, "FFBE68", 0.34f);
            to.Glow(new(-0.24f, LayerDepth.FloorLight, -0.75f), new(0.95f, 0, 0), new(0, 0, 0.75f), Up, "FFD794", 0.3f);
        }
        // The layers belong to the caller, so what is drawn next must not stay turned to the left
        // wall. This sets identity and does not restore an earlier transform, so a caller with its
        // own has to set it again.
        to.Solid.At = to.Shade.At = to.Lamp.At = Matrix4x4.Identity;
    }

    static void Toys(Layers to, RoomSheet sheet, Print art, int turn, float x)
    {
        // Every toy cell has its bunting, which stops 0.03 short of both edges of the cell.
        Props.Bunting(to.Solid, x - Half + 0.03f, x + Half - 0.03f, 2.3f, 0.09f, -0.03f);
        // The tent and the puppet theatre are tall, so these turns hang no picture and leave the
        // print unused.
        if (turn is 0 or OtherTurn)
        {
            if (turn == 0) Tent(to, x);
            else Puppets(to, x);
            return;
        }
        if (turn == 1)
        {
            Props.Frame(to, x, 1.66f, 0.6f, 0.5f, art, "7CC4EE", 2);
            ToyBox(to, x);
        }
        else if (turn == 2)
        {
            // Two small pictures hang here instead of the cell's print, tilted against each other
            // and at different heights.
            Props.Frame(to, x - 0.17f, 1.78f, 0.36f, 0.36f, sheet.Coin, "F0806C", -3);
            Props.Frame(to, x + 0.19f, 1.5f, 0.36f, 0.36f, sheet.Tile, "FFD65C", 3);
            Rings(to, x);
        }
        else
        {
            Props.Frame(to, x, 1.66f, 0.56f, 0.5f, art, "B39AE6", -2);
            Books(to, x);
        }
    }

    static void Home(Layers to, RoomSheet sheet, Print art, int turn, float x)
    {
        if (turn == 0)
        {
            Mirror(to, x);
            Sideboard(to, x);
        }
        else if (turn == OtherTurn)
        {
            Props.Frame(to, x, 1.66f, 0.5f, 0.5f, sheet.Tile, "3F9C9A", -2);
            HomeProps.Chest(to, x);
        }
        else if (turn == 1)
        {
            HomeProps.Plates(to, x);
            HomeProps.Amphoras(to, x);
        }
        else if (turn == 2)
        {
            HomeProps.Kilim(to, x);
            HomeProps.Sofa(to, x);
        }
        else
        {
            Props.Frame(to, x, 1.68f, 0.62f, 0.54f, art, "5F86C4", 1.5f);
            HomeProps.LemonTree(to, x);
        }
    }

    static void Treats(Layers to, Print art, int turn, float x)
    {
        // The lights start at the cell's left edge, not at its middle as the other pieces do.
        HomeProps.Lights(to, x - Half);
        if (turn == 0)
        {
            Props.Frame(to, x, 1.76f, 0.5f, 0.44f, art, "D9A066", -2);
            Piano(to, x);
        }
        else if (turn == OtherTurn)
        {
            Props.Frame(to, x, 1.7f, 0.6f, 0.5f, art, "F0806C", 2);
            HomeProps.TeaTable(to, x);
        }
        else if (turn == 1)
        {
            Props.Frame(to, x, 1.68f, 0.56f, 0.5f, art, "3F9C9A", 2);
            Beans(to, x);
        }
        else if (turn == 2)
        {
            HomeProps.Jars(to, x);
            HomeProps.BreadBasket(to, x);
        }
        else
        {
            HomeProps.Plates(to, x);
            HomeProps.LemonTree(to, x);
        }
    }

    // Striped canvas on three poles, with a cushion inside.
    static void Tent(Layers to, float x)
    {
        // With its axis 0.46 before the wall and a radius of 0.43, the canvas just clears the
        // wall. A wider tent needs a smaller z.
        const float width = 0.43f, high = 1.32f, z = -0.46f;
        to.OnFloor(x, z, 1.1f, 0.95f, 0.7f);
        var g = to.Solid;
        string[] cloth = ["FFF3DC", "F0806C", "FFF3DC", "7CC4EE", "FFF3DC", "F0806C"];
        for (int i = 0; i < cloth.Length; i++)
        {
            // Each stripe is a ring of the cone between two sixths of its height. The first
            // narrows from 0.43 at the floor to 0.43 * 0.85 = 0.366 at 0.22, and the last ends at
            // a tenth of the width, 0.043, at the full 1.32. The 6 has to match the number of
            // cloths, or the rings would not end at the tip.
            float low = i / 6f, top = (i + 1) / 6f;
            g.Color(cloth[i]).Lathe(new(x, 0, z), [width * (1 - 0.9f * low), high * low, width * (1 - 0.9f * top), high * top], 8);
        }
        // The poles change sides at the top: the one that starts left of the middle ends right of
        // it, so they cross where they leave the canvas.
        foreach (int side in (int[])[-1, 0, 1])
            g.Color("B97A48").Tube(new(x - side * 0.03f, high - 0.04f, z), new(x + side * 0.09f, high + 0.2f, z - 0.02f), 0.014f, 5);
        g.Color("FFC83D").Upright(z, [x + 0.01f, high + 0.2f, x + 0.01f, high + 0.34f, x + 0.24f, high + 0.27f]);

        // The opening is a flat dark triangle that follows the front slope. At the peak's height
        // of 0.86 the cone's radius is about 0.178, and the peak lies 0.172 before the axis.
        // Change the width or height of the tent and these points must be fitted again.
        Vector3 left = new(x - 0.2f, 0.01f, z - width * 0.96f), right = left with { X = x + 0.2f }, peak = new(x, 0.86f, z - width * 0.4f);
        g.Color("8A5F7C").Poly(Ahead, [left, peak, right]);
        foreach (float side in Sides)
        {
            g.Color("F7A3B5");
            // The flaps start 0.01 before the dark triangle's peak, so that the two surfaces don't
            // fight for the same depth.
            g.Poly(Ahead,
            [
                new(x + side * 0.07f, 0.4f, z - 0.36f), peak + V(0, 0, -0.01f),
                new(x + side * 0.24f, 0.01f, z - 0.44f), new(x + side * 0.2f, 0.2f, z - 0.43f),
            ]);
        }
        g.Color("FFD65C").Ball(new(x, 0.07f, z - 0.42f), new(0.15f, 0.07f, 0.1f), 2);
    }

    // The curtain is up: the bear has met the king.
    static void Puppets(Layers to, float x)
    {
        // The front is the face of the lower box, which is 0.36 deep around StandZ. Between sill
        // and top lies the open stage, and curtains, posts and backdrop are all measured from
        // these values.
        const float front = StandZ - 0.18f, sill = 0.58f, top = 1.2f;
        to.OnFloor(x, StandZ, 1, 0.6f, 0.7f);
        var g = to.Solid;
        g.Color("F0806C").Box(x, sill / 2, StandZ, 0.78f, sill, 0.36f, 0.012f);
        g.Color("FFF3DC");
        for (int i = -1; i <= 1; i++) g.Box(x + 0.26f * i, sill / 2, front - 0.001f, 0.11f, sill - 0.02f, 0.006f);
        g.Color("7CC4EE").Box(x, (sill + top) / 2, StandZ + 0.16f, 0.76f, top - sill, 0.02f);
        g.Color("8ED8B4").Ball(new(x + 0.2f, sill + 0.04f, StandZ + 0.14f), new(0.24f, 0.14f, 0.02f), 2);
        foreach (float side in Sides)
        {
            g.Color("FFC83D").Box(x + 0.37f * side, (sill + top) / 2, StandZ, 0.05f, top - sill, 0.36f, 0.01f);
            g.Color("D8455A");
            // The numbers after the two depths are x and y pairs. Multiplying the x offsets by
            // side mirrors the curtain, gathered at its outer edge and open in the middle.
            g.Prism(front + 0.01f, front + 0.03f,
                x + 0.35f * side, top, x + 0.06f * side, top, x + 0.27f * side, 0.9f, x + 0.35f * side, 0.72f);
        }
        g.Color("FFC83D").Box(x, sill + 0.01f, front - 0.02f, 0.84f, 0.045f, 0.1f, 0.012f);
        g.Box(x, top + 0.05f, StandZ, 0.86f, 0.12f, 0.42f, 0.016f);
        g.Color("FFF7EC");
        for (int i = -2; i <= 2; i++) g.Ball(new(x + 0.16f * i, top + 0.05f, front - 0.035f), new(0.028f, 0.028f, 0.008f), 1);

        // These are the middles of the heads. The bodies start at the sill and end 0.17 higher, at
        // 0.75, while the bear's head reaches down to 0.72, so no neck shows. Lower the sill and
        // the heads must come down with it.
        Vector3 bear = new(x - 0.12f, 0.8f, StandZ - 0.06f), king = new(x + 0.13f, 0.79f, StandZ - 0.06f);
        g.Color("7CC4EE").Lathe(bear with { Y = sill }, [0.1f, 0, 0.05f, 0.17f], 10);
        g.Color("C98E5A").Ball(bear, new(0.088f, 0.08f, 0.075f), 2);
        g.Color("F6DDB8").Ball(bear + V(0, -0.02f, -0.06f), new(0.038f, 0.028f, 0.025f), 1);
        g.Color("B39AE6").Lathe(king with { Y = sill }, [0.1f, 0, 0.05f, 0.17f], 10);
        g.Color("F7C9A4").Ball(king, new(0.08f, 0.082f, 0.075f), 2);
        g.Color("FFC83D").Lathe(king + V(0, 0.05f, 0), [0.062f, 0, 0.08f, 0.07f], 8);
        foreach (float side in Sides)
        {
            g.Color("C98E5A").Ball(bear + V(0.065f * side, 0.07f, 0), new(0.03f, 0.03f, 0.02f), 1);
            // This colour also serves the king's eyes in the next statement.
            g.Color("4A3038").Ball(bear + V(0.032f * side, 0.015f, -0.072f), new(0.011f), 1);
            g.Ball(king + V(0.028f * side, 0.005f, -0.072f), new(0.011f), 1);
        }
    }

    // Open, and too full to close.
    static void ToyBox(Layers to, float x)
    {
        to.OnFloor(x, StandZ, 0.95f, 0.56f, 0.7f);
        var g = to.Solid;
        g.Color("B39AE6").Box(x, 0.19f, StandZ, 0.74f, 0.36f, 0.36f, 0.014f);
        g.Color("FFF7EC").Box(x, 0.19f, StandZ - 0.184f, 0.6f, 0.22f, 0.006f, 0.01f);
        g.Color("FFD65C").Box(x, 0.36f, StandZ, 0.78f, 0.045f, 0.4f, 0.012f);
        // The open lid stands at the back edge and leans by 10 degrees. It takes its colour from
        // the rim above.
        g.Box(new(x, 0.56f, StandZ + 0.2f), new(0.78f, 0.38f, 0.035f), 0.012f, Maths.Euler(10, 0, 0));
        foreach (var (dx, paint) in ((float, string)[])[(-0.2f, "F0637A"), (0, "7CC4EE"), (0.2f, "8ED8B4")])
            g.Color(paint).Ball(new(x + dx, 0.19f, StandZ - 0.19f), new(0.06f, 0.06f, 0.008f), 1);
        // The box is solid, so the toys are balls sunk partly into it: the first reaches down to
        // 0.32, below the rim's upper side at 0.38, and looks as if it lay inside.
        foreach (var (dx, y, dz, size, paint) in ((float, float, float, float, string)[])
        [
            (-0.24f, 0.43f, 0, 0.11f, "F0806C"), (-0.02f, 0.42f, 0.03f, 0.1f, "8ED8B4"),
            (0.24f, 0.44f, -0.02f, 0.12f, "7CC4EE"), (0.1f, 0.44f, -0.1f, 0.07f, "FFFDF7"),
        ])
            g.Color(paint).Ball(new(x + dx, y, StandZ + dz), new(size), 2);
        g.Color("D69A66").Ball(new(x - 0.1f, 0.52f, StandZ + 0.06f), new(0.08f, 0.08f, 0.07f), 2);
        foreach (float side in Sides) g.Ball(new(x - 0.1f + side * 0.065f, 0.59f, StandZ + 0.06f), new(0.03f, 0.03f, 0.02f), 1);
    }

    // A tower of rings as tall as those who build it.
    static void Rings(Layers to, float x)
    {
        to.OnFloor(x, StandZ, 0.85f, 0.66f, 0.7f);
        var g = to.Solid;
        // The number of paints is the number of rings. More than seven would bring the width,
        // 0.285 - 0.04 * i, close to zero.
        string[] paints = ["F0806C", "FFC83D", "8ED8B4", "7CC4EE", "B39AE6"];
        float y = 0.05f;
        g.Color("FFF3DC").Lathe(new(x, 0, StandZ), [0.31f, 0, 0.31f, 0.04f, 0, 0.05f], 16);
        for (int i = 0; i < paints.Length; i++)
        {
            float width = 0.285f - 0.04f * i, height = 0.15f - 0.012f * i;
            // The profile runs from 0 to 1 and is scaled to the ring's width and height. The x
            // offset is -0.008 for even rings and +0.008 for odd ones, so the tower looks stacked
            // by hand.
            g.Color(paints[i]).Lathe(new(x + 0.008f * (i % 2 * 2 - 1), y, StandZ), width, height,
                [0.8f, 0, 1, 0.3f, 1, 0.7f, 0.8f, 1, 0, 1], 16);
            // Each ring starts where the last one ended: the heights add up to 0.63, so the ball
            // on top is placed from y = 0.68.
            y += height;
        }
        g.Color("F0637A").Ball(new(x, y + 0.06f, StandZ), new(0.075f), 2);
    }

    // Picture books, a globe and a pot of flowers.
    static void Books(Layers to, float x)
    {
        const float height = 0.62f, front = StandZ - 0.15f;
        to.OnFloor(x, StandZ, 0.95f, 0.52f, 0.7f);
        var g = to.Solid;
        g.Color("8ED8B4").Box(x, height / 2, StandZ + 0.03f, 0.8f, height, 0.28f, 0.012f);
        g.Color("FFF7EC");
        foreach (float y in (float[])[0.17f, 0.45f]) g.Box(x, y, front + 0.034f, 0.72f, 0.24f, 0.02f);
        string[] spines = ["F0806C", "FFD65C", "7CC4EE", "F7A3B5", "3F9C9A", "B39AE6", "F2A65A"];
        for (int i = 0; i < 16; i++)
        {
            // The first eight books stand on the lower shelf, the other eight on the upper. Widths
            // repeat 0.05, 0.07, 0.09, and heights repeat 0.15, 0.19, 0.17, so the two don't grow
            // together. The tallest ends at 0.25 or 0.53, inside openings that end at 0.29 and
            // 0.57.
            float width = 0.05f + 0.02f * (i % 3), tall = 0.15f + 0.02f * (i * 5 % 3), y = i < 8 ? 0.06f : 0.34f;
            // Steps of 3 through seven colours reach all of them before one repeats, and
            // neighbours always differ.
            g.Color(spines[i * 3 % spines.Length]).Box(x - 0.3f + i % 8 * 0.086f, y + tall / 2, front + 0.01f, width, tall, 0.05f, 0.004f);
        }
        g.Color("D9A066").Lathe(new(x + 0.22f, height, StandZ), [0.09f, 0, 0.08f, 0.02f, 0.015f, 0.04f, 0.015f, 0.08f], 12);
        g.Color("7CC4EE").Ball(new(x + 0.22f, height + 0.2f, StandZ), new(0.125f), 2);
        foreach (var (dx, y) in ((float, float)[])[(-0.05f, 0.24f), (0.05f, 0.17f), (-0.01f, 0.13f)])
            g.Color("8CC66C").Ball(new(x + 0.22f + dx, height + y, StandZ - 0.1f), new(0.045f, 0.04f, 0.03f), 1);
        Props.Pot(g, new(x - 0.2f, height, StandZ), 0.95f, "F0637A", "FFF3DC");
    }

    static void Mirror(Layers to, float x)
    {
        const float y = 1.78f, width = 0.3f;
        to.OnWall(x + 0.03f, y - 0.04f, width * 2.5f, width * 2.5f, 0.5f);
        var g = to.Solid;
        // A lathe turns around the upright axis, so the placement tips it by -90 degrees and its
        // height points into the room. The glass then lies at z = -0.034, and the gleam drawn
        // afterwards at -0.037 is just before it. The gleam uses room coordinates and has to stay
        // outside this block.
        using (g.Placed(new(x, y, -0.004f), new(-90, 0, 0)))
        {
            g.Color("E0AE4A").Lathe(width, 1, [1, 0, 1, 0.03f, 0.86f, 0.036f], 24);
            g.Color("DCEFF5").Lathe(width, 1, [0.87f, 0.03f, 0, 0.03f], 24);
        }
        g.Color("FFFFFF");
        g.Upright(-0.037f, [x - 0.17f, y - 0.02f, x - 0.02f, y + 0.19f, x + 0.05f, y + 0.19f, x - 0.14f, y - 0.08f]);
    }

    // Grandmother's best wood, with the lamp that is always on.
    static void Sideboard(Layers to, float x)
    {
        // The front is the face of the cabinet, half of its 0.34 depth before StandZ. Doors and
        // knobs are measured from it.
        const float top = 0.66f, front = StandZ - 0.17f;
        to.OnFloor(x, StandZ, 0.98f, 0.52f, 0.7f);
        var g = to.Solid;
        g.Color("8C5A3C");
        foreach (var (side, back) in Corners)
            g.Tube(new(x + side * 0.34f, 0, StandZ + back * 0.11f), new(x + side * 0.32f, 0.16f, StandZ + back * 0.11f), 0.018f, 5, 0.026f);
        g.Color("5F86C4").Box(x, 0.39f, StandZ, 0.8f, 0.48f, 0.34f, 0.016f);
        g.Color("D9A066").Box(x, top - 0.02f, StandZ, 0.85f, 0.045f, 0.38f, 0.014f);
        foreach (float side in Sides) foreach (float y in (float[])[0.28f, 0.5f])
        {
            g.Color("8FB8E8").Box(x + side * 0.195f, y, front, 0.35f, 0.18f, 0.012f, 0.004f);
            g.Color("FFD98A").Ball(new(x + side * 0.195f, y, front - 0.014f), new(0.022f), 1);
        }
        // Foot, shade and glow all start from this point, but the wider lights in Beside repeat
        // its -0.24 as a number.
        Vector3 lamp = new(x - 0.24f, top, StandZ);
        g.Color("F0A08C").Lathe(lamp, [0.055f, 0, 0.075f, 0.05f, 0.03f, 0.13f, 0.015f, 0.15f], 12);
        g.Shining("FFE9BE", 0.85f, shade => shade.Lathe(lamp + V(0, 0.15f, 0), [0.13f, 0, 0.08f, 0.17f, 0, 0.172f], 14));
        to.Glow(lamp + V(0, 0.22f, -0.08f), new(0.46f, 0, 0), new(0, 0.46f, 0), Ahead, "FFBE68", 0.3f, 12);
        Props.Pot(g, new(x + 0.26f, top, StandZ), 0.9f, "FFD65C", "FFF3DC");
        g.Color("E4574A").Box(x + 0.03f, top + 0.02f, StandZ, 0.2f, 0.035f, 0.15f, 0.004f);
        g.Color("FFF3DC").Box(x + 0.02f, top + 0.052f, StandZ, 0.18f, 0.03f, 0.14f, 0.004f);
    }

    // An old one from the school, painted over twice. On Saturdays somebody plays.
    static void Piano(Layers to, float x)
    {
        const string coat = "4E9C96", dark = "3F827E";
        const float front = StandZ - 0.14f;
        // The shadow lies further forward and is deeper than under the other pieces, because the
        // stool stands before the piano.
        to.OnFloor(x, StandZ - 0.08f, 1.02f, 0.8f, 0.75f);
        var g = to.Solid;
        g.Color(coat).Box(x, 0.5f, StandZ + 0.06f, 0.82f, 1, 0.26f, 0.016f);
        g.Color("D9A066").Box(x, 1.01f, StandZ + 0.05f, 0.87f, 0.04f, 0.31f, 0.012f);
        g.Color(dark).Box(x, 0.26f, front + 0.066f, 0.68f, 0.36f, 0.014f, 0.006f);
        g.Color(coat).Box(x, 0.54f, front - 0.02f, 0.82f, 0.08f, 0.2f, 0.012f);
        foreach (float side in Sides)
            g.Tube(new(x + side * 0.36f, 0, front - 0.08f), new(x + side * 0.36f, 0.52f, front - 0.08f), 0.028f, 6);
        g.Color("FFFDF7").Box(x, 0.59f, front - 0.04f, 0.7f, 0.025f, 0.13f, 0.004f);
        g.Color("4A3A46");
        // Leaving out 2 and 6 of every seven gives the black keys their groups of two and three.
        // Of twelve places, 2, 6 and 9 stay empty, which leaves nine keys.
        for (int i = 0; i < 12; i++) if (i % 7 is not (2 or 6)) g.Box(x - 0.31f + i * 0.056f, 0.607f, front - 0.015f, 0.026f, 0.02f, 0.08f);
        g.Color("FFF7EC").Box(new(x, 0.8f, front + 0.035f), new(0.32f, 0.22f, 0.01f), 0, Maths.Euler(12, 0, 0));
        g.Color("8A6B7C");
        // The sheet leans back by 12 degrees, so each line that is 0.045 higher also lies 0.01
        // further back. Without that the upper lines would float before the paper.
        for (int i = 0; i < 4; i++)
            g.Box(new(x, 0.73f + 0.045f * i, front + 0.018f + 0.01f * i), new(0.26f, 0.008f, 0.004f), 0, Maths.Euler(12, 0, 0));
        Props.Pot(g, new(x + 0.27f, 1.03f, StandZ + 0.05f), 0.85f, "F0637A", "FFF3DC");
        g.Color("F0806C").Lathe(new(x, 0, front - 0.36f),
            [0.13f, 0, 0.04f, 0.03f, 0.03f, 0.27f, 0.15f, 0.29f, 0.16f, 0.33f, 0, 0.345f], 14);
    }

    // Green coffee, waiting for its roast.
    static void Beans(Layers to, float x)
    {
        to.OnFloor(x, -0.36f, 1, 0.6f, 0.7f);
        var g = to.Solid;
        foreach (var (dx, size, paint) in ((float, float, string)[])[(-0.2f, 1, "7A4A2E"), (0.22f, 0.8f, "A9703F")])
        {
            g.Color("D9B48A");
            g.Lathe(new(x + dx, 0, -0.36f), size, size, [0.15f, 0, 0.2f, 0.12f, 0.19f, 0.3f, 0.21f, 0.36f, 0.17f, 0.37f], 12);
            // The heap starts at 0.33 of the sack's scaled height, below the rim at 0.37, so its
            // edge is hidden inside the sack at both sizes.
            g.Color(paint).Lathe(new(x + dx, 0.33f * size, -0.36f), size, size, [0.185f, 0, 0.1f, 0.06f, 0, 0.075f], 12);
        }
    }
}
