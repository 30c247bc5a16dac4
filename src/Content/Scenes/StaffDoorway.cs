/*
 * Builds the staff door in the left wall: frame, rail, sign, sliding leaf and the small room seen
 * through the opening. Build draws the room and the frame at their places in the scene, but the
 * leaf in its own node's space, so that StaffDoor can be given that one node. Beside leaves the
 * gap in the wall, and its edges From and To are also what the frame and the wall's thickness are
 * measured from.
 */
namespace Pennyway.Content;

/// <summary>The opening in the left wall, the sliding door before it, and what can be seen of the staff room behind:
/// lockers, a bench, somebody's tea.</summary>
sealed class StaffDoorway(ScenePlot plot) : ScenePart(plot)
{
    /// <summary>
    /// The opening's edges along z, half a width either side of its middle. From is the edge nearer
    /// the shop front.
    /// </summary>
    public const float From = GroundFloor.StaffDoorZ - GroundFloor.StaffDoorWidth / 2;
    public const float To = GroundFloor.StaffDoorZ + GroundFloor.StaffDoorWidth / 2;
    public const float DoorHeight = GroundFloor.StaffDoorHeight;

    /// <summary>Builds the left wall's two parts beside the opening.</summary>
    public static void Beside(Action<float, float> build)
    {
        // The two stretches run from FrontZ to From and from To to 0, so the callback is called
        // twice and never for the opening itself.
        build(FrontZ, From);
        build(To, 0);
    }

    public void Build()
    {
        var place = new Node("StaffDoor", room);
        StaffRoomBehind(place);

        const float rail = DoorHeight + 0.1f, middle = GroundFloor.StaffDoorZ, width = GroundFloor.StaffDoorWidth;
        var g = new Geo { Skin = toon, Glow = 0.25f };
        g.Color("F4C27A");
        // Each post is 0.07 wide and set 0.035 outside the edge, so its inner face is flush with
        // the opening. The lintel adds 0.14 to the width to cover both posts.
        foreach (float z in (float[])[From - 0.035f, To + 0.035f])
            g.Box(LeftX + 0.015f, DoorHeight / 2, z, 0.07f, DoorHeight, 0.07f, 0.01f);
        g.Box(LeftX + 0.015f, DoorHeight + 0.035f, middle, 0.07f, 0.07f, width + 0.14f, 0.01f);
        // The rail runs on past From by a whole door width and 0.04 more. A leaf slid aside by one
        // width ends at From - width - 0.02, so it still hangs on the rail.
        g.Color("5A4650").Tube(new(LeftX + 0.1f, rail, To + 0.06f), new(LeftX + 0.1f, rail, From - width - 0.04f), 0.016f, 6);
        foreach (float z in (float[])[To, From - 0.1f, From - width + 0.06f]) g.Box(LeftX + 0.05f, rail, z, 0.1f, 0.03f, 0.03f, 0.006f);
        // The sign is built up in layers towards the room: the faces lie 0.045, 0.05 and 0.0505
        // before the wall, and the text 0.056. Keep that order, or one layer hides or flickers
        // through the next.
        g.Color("FFD98E").Box(LeftX + 0.03f, DoorHeight + 0.24f, middle, 0.03f, 0.19f, 0.74f, 0.012f);
        g.Color("FFFDF7").Box(LeftX + 0.044f, DoorHeight + 0.24f, middle, 0.012f, 0.145f, 0.69f, 0.006f);
        SideWall(g.Color("FFFDF7"), LeftX + 0.0505f, DoorHeight + 0.17f, DoorHeight + 0.31f, middle - 0.34f, middle + 0.34f);
        g.Bake("Frame", place);
        new Node("Sign", place) { Position = new(LeftX + 0.056f, DoorHeight + 0.24f, middle), Rotation = Maths.Euler(0, -90, 0) }
            .Add(new WorldText
            {
                Text = "Personel", Font = catalog.Painted, Size = 1.3f, AutoSize = true, MinSize = 0.5f, MaxSize = 1.3f,
                Box = new(0.64f, 0.13f), Bold = true, Wrap = Wrap.None, Color = Color.Hex("3F7F7C"),
            });

        // Placed before the leaf is drawn, because StaffDoorLeaf reads the node's ToWorld at once.
        // Its x is the rail's own, 0.1 before the wall.
        var leaf = new Node("Leaf", place) { Position = new(LeftX + 0.1f, 0, middle) };
        StaffDoorLeaf(leaf);
        place.Add(new StaffDoor { Leaf = leaf });
    }

    // On two wheels. The wall it hangs on faces away from the light, so it shines a little by itself.
    void StaffDoorLeaf(Node leaf)
    {
        // Wider than the opening by 0.04, so the closed leaf laps 0.02 over each edge.
        const float width = GroundFloor.StaffDoorWidth + 0.04f;
        var g = new Geo { Skin = toon, Glow = 0.2f, At = leaf.ToWorld };
        g.Color("5A4650");
        foreach (float z in (float[])[-0.27f, 0.27f])
        {
            // The straps reach from 0.035 below the leaf's top to 0.135 above it, past the rail at
            // 0.1, and carry the wheels there.
            g.Box(0.024f, DoorHeight + 0.05f, z, 0.012f, 0.17f, 0.035f);
            g.Ball(V(0.026f, DoorHeight + 0.11f, z), V(0.014f, 0.038f, 0.038f), 1);
        }
        // The panel's top is at DoorHeight and its foot 0.01 above the floor, which keeps it clear
        // when it slides.
        g.Color("7CC9C4").Box(0, DoorHeight / 2 + 0.005f, 0, 0.04f, DoorHeight - 0.01f, width, 0.012f);
        // The panel's face is at x 0.02. The flat sheets on it lie at 0.0205, 0.0215 and 0.0225,
        // each before the last, so that none shares a plane with another.
        Lit("7CC9C4", 0.0205f, 0.015f, DoorHeight - 0.01f, width - 0.02f);
        Lit("67B6B1", 0.0215f, 0.25f, 0.85f, 0.66f);
        Lit("67B6B1", 0.0215f, 0.96f, 1.76f, 0.66f);
        Lit("FAD873", 0.0225f, 0.03f, 0.19f, width - 0.05f);
        g.Color("FAD873");
        g.Tube(new(0.06f, 0.93f, 0.35f), new(0.06f, 1.15f, 0.35f), 0.015f, 6);
        foreach (float y in (float[])[0.95f, 1.13f]) g.Tube(new(0.02f, y, 0.35f), new(0.06f, y, 0.35f), 0.01f, 5);
        g.Color("FFF7EA").Tube(new(0.02f, 1.46f, 0), new(0.034f, 1.46f, 0), 0.17f, 20);
        // Raised only now, for the window pane alone; a piece drawn after this line would glow as
        // strongly.
        g.Glow = 0.8f;
        g.Color("FFE2A6").Tube(new(0.03f, 1.46f, 0), new(0.037f, 1.46f, 0), 0.135f, 20);
        g.Bake("LeafMesh", leaf);

        void Lit(string paint, float x, float low, float high, float broad) =>
            SideWall(g.Color(paint), x, low, high, -broad / 2, broad / 2);
    }

    // Lit at every hour: somebody is always having tea there.
    void StaffRoomBehind(Node place)
    {
        // near and far are z, deep is x: the room reaches 1.75 behind the wall. Its walls and
        // ceiling are single sheets facing inwards, meant to be seen from the shop.
        const float near = -4, far = -1.42f, deep = LeftX - 1.75f, high = 2.3f, thick = 0.12f;
        var g = new Geo { Skin = toon, Glow = 0.5f };
        g.Color("F3D9B4").Poly(Vector3.UnitX, [new(deep, 0, near), new(deep, high, near), new(deep, high, far), new(deep, 0, far)]);
        g.Color("FBE6C4").Pane(deep, LeftX, 0, high, far);
        g.Poly(Vector3.UnitZ, [new(deep, 0, near), new(deep, high, near), new(LeftX, high, near), new(LeftX, 0, near)]);
        g.Color("FFF3DC").Poly(-Up, [new(deep, high, near), new(deep, high, far), new(LeftX, high, far), new(LeftX, high, near)]);
        for (int i = 0; i < 6; i++)
        {
            // Six boards share the depth of 1.75, so each is about 0.29 wide.
            float x = deep + i * (LeftX - deep) / 6;
            g.Color(i % 2 == 0 ? "D9A878" : "CF9B69").Tile(x, x + (LeftX - deep) / 6, near, far, 0.002f);
        }
        g.Color("EBCB9C");                                                 // the wall's thickness round the opening
        // The linings sit just outside From and To and under no part of the gap, so the opening
        // keeps its full width.
        g.Box(LeftX - thick / 2, DoorHeight / 2, From - 0.02f, thick, DoorHeight, 0.04f);
        g.Box(LeftX - thick / 2, DoorHeight / 2, To + 0.02f, thick, DoorHeight, 0.04f);
        g.Box(LeftX - thick / 2, DoorHeight + 0.02f, GroundFloor.StaffDoorZ, thick, 0.04f, GroundFloor.StaffDoorWidth);
        g.Color("C98B56").Box(LeftX - thick / 2, 0.006f, GroundFloor.StaffDoorZ, thick, 0.012f, GroundFloor.StaffDoorWidth);

        string[] paints = ["5FB3AE", "F2B441", "EE7F6B", "7E9FD6"];
        for (int i = 0; i < paints.Length; i++)
        {
            // Lockers are 0.35 wide at steps of 0.37, which leaves a gap of 0.02. The fourth ends
            // 1.625 behind the wall, inside the room's 1.75; a fifth would not fit.
            float x = LeftX - 0.34f - i * 0.37f;
            g.Color(paints[i]).Box(x, 0.93f, far - 0.16f, 0.35f, 1.66f, 0.3f, 0.014f);
            // Door, slits, handle and label each stand a little further out than the one behind,
            // towards smaller z.
            g.Color(Color.Lerp(Color.Hex(paints[i]), Color.White, 0.25f)).Box(x, 0.93f, far - 0.314f, 0.3f, 1.58f, 0.012f, 0.006f);
            g.Color("5A4650");
            for (int slit = 0; slit < 3; slit++) g.Box(x, 1.5f + slit * 0.05f, far - 0.322f, 0.15f, 0.014f, 0.004f);
            g.Color("FFF3DC").Box(x + 0.1f, 0.95f, far - 0.326f, 0.022f, 0.11f, 0.016f, 0.004f);
            g.Color("FFFDF7").Box(x, 1.32f, far - 0.322f, 0.14f, 0.07f, 0.004f);
        }
        g.Color("D9A066").Box(deep + 0.24f, 0.44f, -2.75f, 0.36f, 0.05f, 1.5f, 0.014f);
        g.Color("B97A48");
        foreach (float z in (float[])[-3.35f, -2.15f]) g.Box(deep + 0.24f, 0.21f, z, 0.3f, 0.42f, 0.06f, 0.01f);
        g.Color("EE7F6B").Box(deep + 0.24f, 0.5f, -2.95f, 0.33f, 0.07f, 0.5f, 0.03f);
        // The profile is pairs of radius and height: up the outside, in over the rim, then down to
        // the middle at 0.05, which closes the cup with its filling. It stands at 0.465, the top
        // of the bench.
        g.Color("FFFDF7").Lathe(new(deep + 0.26f, 0.465f, -2.4f), [0.03f, 0, 0.036f, 0.07f, 0.03f, 0.07f, 0, 0.05f], 10);
        g.Color("B97A48").Box(deep + 0.02f, 1.55f, -2.75f, 0.03f, 0.08f, 1.3f, 0.008f);
        foreach (var (z, paint) in ((float, string)[])[(-3.2f, "3F9C9A"), (-2.75f, "F0637A"), (-2.3f, "FFC83D")])
        {
            g.Color("5A4650").Ball(V(deep + 0.07f, 1.53f, z), V(0.03f, 0.02f, 0.02f), 1);
            g.Color(paint).Box(deep + 0.07f, 1.21f, z, 0.07f, 0.6f, 0.26f, 0.03f);
        }
        g.Bake("Behind", place);
    }
}
