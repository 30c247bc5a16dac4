/*
 * Dresses the walls and floor of the shop's room with fixed things, modelled in code and baked
 * into nodes under the room. Build is the way in and runs the parts one after another. LongShelf
 * and Pegs only draw into the Layers they are handed, so that shelf, teapot and pegs end in one
 * bake, while the clock and the garden picture fill and bake Layers of their own. Placed moves the
 * origin for whatever is drawn until its scope ends; on these walls a smaller z stands further out
 * into the room.
 */
namespace Pennyway.Content;

/// <summary>What makes the empty room a place: the tea shelf with its clock,
/// something on every stretch of wall, and what can be bought to dress it.</summary>
sealed partial class WallDecor(ScenePlot plot) : ScenePart(plot)
{
    public void Build()
    {
        // Shared by LongShelf and Pegs, and baked once below: what is to belong to the tea corner
        // must be drawn before that.
        var wall = new Layers(catalog);
        LongShelf(wall, GroundFloor.ShelfFrom, GroundFloor.ShelfTo, GroundFloor.ShelfHeight);
        Pegs(wall, GroundFloor.Pegs);
        var corner = new Node("TeaCorner", room);
        wall.Bake("TeaCorner", corner, 100);
        corner.Add(new StreetSide { Indoors = true });
        BuildClock(GroundFloor.Clock, 0.21f);
        BuildGardenPicture();
        BuildSideWall();
        new StaffDoorway(Plot).Build();
        BuildEndWall();
        BuildGift();
        BuildRug();
        BuildCells();
    }

    // Stands where the window garden will be, beside the pots that wait for it.
    void BuildGardenPicture()
    {
        var picture = new Layers(catalog);
        var g = picture.Solid;
        using var place = g.Placed(GroundFloor.Garden + V(0, 0.015f, 0));
        g.Color("3F7FC8").Box(-0.12f, 0.145f, 0.04f, 0.29f, 0.29f, 0.03f, 0.01f);
        g.Picture(-0.12f, 0.145f, 0.024f, 0.24f, 0.24f, sheet.Tile);
        // The pots stand in one another: each is 0.118 high but only 0.05 above the last, so its
        // foot, at 0.05, sinks below the lower one's inner floor at 0.07, and only the upper part
        // shows.
        for (int i = 0; i < 3; i++)
            g.Color(i == 1 ? "FBEFD9" : "D9825A").Lathe(new(0.2f, 0.05f * i, 0),
                [0.056f, 0, 0.074f, 0.088f, 0.083f, 0.09f, 0.083f, 0.118f, 0.071f, 0.118f, 0.066f, 0.07f, 0, 0.07f], 20);
        picture.Bake(Names.GardenPicture, new(Names.GardenPicture, room), 100);
    }

    // Behind whoever pays, on the wall's rail: a straw bag, an apron and a braid of garlic.
    static void Pegs(Layers to, Vector3 at)
    {
        var g = to.Solid;
        // Adds the position itself, because the rail's placement begins only on the next line;
        // from there on all is measured from the rail.
        to.OnWall(at.X, at.Y - 0.18f, 0.9f, 0.46f, 0.3f);
        using var rail = g.Placed(at);
        g.Color("D9A066");
        // Bag, apron and garlic hang at these same three x values, written out again below; a peg
        // that moves must take its load along.
        foreach (float x in (float[])[-0.38f, -0.02f, 0.25f]) g.Tube(new(x, 0, -0.02f), new(x, 0.012f, -0.09f), 0.016f, 8);

        // a straw bag with bread and leeks
        g.Path(0.008f, 6, new(-0.5f, -0.2f, -0.06f), new(-0.46f, -0.07f, -0.06f), new(-0.38f, 0, -0.06f),
            new(-0.3f, -0.07f, -0.06f), new(-0.26f, -0.2f, -0.06f));
        // They begin at -0.24, under the bag's closed top at about -0.2, so their lower ends stay
        // hidden.
        foreach (var (x, lean, paint) in ((float, float, string)[])
        [
            (-0.43f, -0.02f, "D98E4A"), (-0.385f, 0.005f, "E5A55C"), (-0.335f, 0.025f, "5FB36B"), (-0.31f, 0.05f, "8CCB6E"),
        ])
            g.Color(paint).Tube(new(x, -0.24f, -0.06f), new(x + lean, -0.11f, -0.06f), 0.021f, 8);
        g.Color("EBC584").Lathe(new(-0.38f, -0.4f, -0.06f), [0.095f, 0, 0.135f, 0.2f, 0.12f, 0.2f, 0, 0.18f], 16, 1, 0.42f);
        // The band lies 0.003 outside the straw: at 0.08 above its foot the bag is 0.111 wide, the
        // band 0.114. At equal widths the two surfaces would coincide.
        g.Color("3F9C9A").Lathe(new(-0.38f, -0.32f, -0.06f), [0.114f, 0, 0.122f, 0.04f], 16, 1, 0.43f);

        // an apron on its loop
        g.Color("FFF3DC").Path(0.007f, 6, new(-0.08f, -0.09f, -0.045f), new(-0.02f, 0.01f, -0.06f), new(0.04f, -0.09f, -0.045f));
        g.Color("F2BE5C").Box(-0.02f, -0.13f, -0.04f, 0.14f, 0.12f, 0.02f, 0.008f);
        g.Box(-0.02f, -0.29f, -0.04f, 0.25f, 0.24f, 0.022f, 0.01f);
        g.Color("FFF3DC").Box(-0.02f, -0.27f, -0.053f, 0.13f, 0.1f, 0.012f, 0.005f);

        // garlic
        g.Color("D8C39A").Tube(new(0.25f, 0, -0.05f), new(0.25f, -0.36f, -0.05f), 0.01f, 6);
        // Even bulbs go left and odd ones right of the cord, from -0.09 down to -0.342, just above
        // its end at -0.36. Bulbs 1 and 4 are pink.
        for (int i = 0; i < 7; i++)
            g.Color(i % 3 == 1 ? "F3DFE6" : "FFF8EA").Ball(0.25f + (i % 2 * 2 - 1) * 0.032f, -0.09f - i * 0.042f, -0.055f, 0.036f, 2);
    }

    // Tea at its left end, the radio at its right one, the window garden between them.
    void LongShelf(Layers to, float a, float b, float y)
    {
        var g = to.Solid;
        // The board is 0.04 thick and y is its middle, so things stand 0.02 higher.
        float middle = (a + b) / 2, top = y + 0.02f;
        to.OnWall(middle, y - 0.07f, b - a + 0.14f, 0.2f, 0.42f);
        g.Color("D9A066").Box(middle, y, -0.13f, b - a, 0.04f, 0.26f, 0.012f);
        g.Color("B97A48");
        foreach (float x in (float[])[a + 0.34f, middle, b - 0.2f])
        {
            g.Box(x, y - 0.09f, -0.05f, 0.04f, 0.15f, 0.08f, 0.01f);
            g.Box(new(x, y - 0.08f, -0.12f), new(0.03f, 0.03f, 0.2f), 0, Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.7f));
        }
        Teapot(g, new(a + 0.22f, top, -0.14f));
        for (int i = 0; i < 2; i++) Props.TeaGlass(g, new(a + 0.44f + i * 0.12f, top, -0.16f + i % 2 * 0.03f));
    }

    // Two storeys, as tea is made here.
    static void Teapot(Geo g, Vector3 at)
    {
        using var pot = g.Placed(at, new(0, 35, 0));                      // its spout passes before the glasses
        // A setting of the shared Geo, not of the pot: it is put back at the end, or the glasses
        // and pegs drawn afterwards would be smoothed too.
        g.Smoothed = true;
        g.Color("E4574A").Lathe([0.09f, 0, 0.115f, 0.03f, 0.105f, 0.12f, 0.07f, 0.15f, 0.065f, 0.16f], 20);
        g.Color("FBEFD9").Lathe(new(0, 0.16f, 0), [0.05f, 0, 0.075f, 0.03f, 0.07f, 0.08f, 0.04f, 0.1f, 0.02f, 0.11f, 0, 0.112f], 20);
        g.Color("E0AE4A").Ball(0, 0.285f, 0, 0.014f);
        g.Bent(0.016f, 6, 0.009f, new(0.1f, 0.05f, 0), new(0.16f, 0.08f, 0), new(0.18f, 0.14f, 0));
        g.Bent(0.011f, 5, 0.011f, new(-0.1f, 0.11f, 0), new(-0.16f, 0.1f, 0), new(-0.15f, 0.04f, 0), new(-0.11f, 0.04f, 0));
        g.Tube(new(0.06f, 0.2f, 0), new(0.11f, 0.25f, 0), 0.012f, 6, 0.008f);
        g.Smoothed = false;
    }

    /// <summary>
    /// The dial is drawn around the full position, the hands are set relative to the node that
    /// stands there, so both follow the one argument.
    /// </summary>
    void BuildClock(Vector3 at, float radius)
    {
        var node = new Node("WallClock", room) { Position = at };
        var dial = new Layers(catalog);
        dial.OnWall(at.X + 0.03f, at.Y - 0.05f, radius * 2.5f, radius * 2.5f, 0.55f);
        var g = dial.Solid;
        // Tips the lathe's upright axis towards the room, so profile heights become distances from
        // the wall. They are in metres, while the widths are shares of the radius.
        using (g.Placed(at, new(-90, 0, 0)))
        {
            g.Color("3F9C9A").Lathe(radius, 1, [1, 0, 1, 0.035f, 0.84f, 0.05f, 0.84f, 0.03f], 44);
            // Reaches 0.86, a little under the rim's inner edge at 0.84, so no gap shows. Face at
            // 0.031, marks at 0.036 and hands at 0.042 must keep this order, or one hides another.
            g.Color("FFFDF7").Lathe(radius, 1, [0.86f, 0.03f, 0, 0.031f], 44);
        }
        g.Color("5A4650");
        // Twelve is at 90 and each hour takes off 30, so three is at 0. Every third mark is
        // larger.
        for (int hour = 0; hour < 12; hour++)
            g.Ball(at + Dial(90 - 30 * hour, 0.68f * radius, z: -0.036f), V(1, 1, 0.3f) * (hour % 3 == 0 ? 0.011f : 0.006f), 0);
        dial.Bake("Dial", node, 100);
        Props.ClockHands(new Node("Hands", node) { LocalPosition = new(0, 0, -0.042f) }, catalog, radius * 0.45f, radius * 0.64f);
    }
}
