/*
 * Furnishes the pavement before the shop. What stays for good and stands still is gathered in one
 * Layers, which Build bakes last; the left-hand pots and the bicycle are baked on nodes of their
 * own, so that each can be hidden alone. Gulls, the tree's crown and the leaf shade move, and so
 * have their own nodes too. The drawing methods share one Geo, whose placing and colour carry over
 * from call to call.
 */
namespace Pennyway.Content;

/// <summary>What the neighbourhood has left before the shop: geraniums, crates, a bicycle, gulls, a tree, a hopscotch in chalk.</summary>
sealed class Forecourt(ScenePlot plot) : ScenePart(plot)
{
    /// <summary>
    /// Looked up anew at each use. The street and its near side have to exist before Build, or this
    /// throws.
    /// </summary>
    Node Near => room.Child(Names.Street)!.Child(Names.NearSide)!;

    // left of the door, until flower buckets and a bench stand there
    public Node? Geraniums { get; private set; }
    public Node? Bicycle { get; private set; }

    /// <summary>
    /// Whatever is drawn into outside has to come before its Bake at the end. Crates goes first,
    /// because it calls Against halfway through, while the Geo holds nothing but fruit.
    /// </summary>
    public void Build()
    {
        var outside = new Layers(catalog);
        var g = outside.Solid;
        Crates(outside);
        Pots(outside, (0.12f, 0.42f, 1.5f, "FFC83D"), (0.55f, 0.5f, 1.15f, "F7A3B5"));
        var left = new Layers(catalog);
        Pots(left, (-3.95f, 0.42f, 1.5f, "F0637A"), (-4.4f, 0.48f, 1.1f, "FFFDF7"));
        // The node is made, kept in the property and handed to Bake in one expression.
        left.Bake("Geraniums", Geraniums = new("Geraniums", Near), 100);
        var leaning = new Layers(catalog);
        Leaning(leaning, -5.35f, 0.42f);
        leaning.Bake("Bicycle", Bicycle = new("Bicycle", Near), 100);
        LeafShade();
        foreach (var (at, yaw) in ((Vector3, float)[])
        [
            (new(0.85f, 0, 2.15f), 40), (new(2.9f, 0, 2.1f), -70), (new(-4.55f, 0, 2.1f), -110),
        ])
            Gull(at, yaw);
        Tree(outside, 4.15f, 1.55f);
        // The pivot is the upper end of Tree's trunk, 4.15 - 0.03 = 4.12 across and 2.4 up, so the
        // crown rocks where it is held. If the tree moves, change all three calls' numbers
        // together.
        Alive(Names.Crown, new(4.12f, 2.4f, 1.55f), new Sways { Degrees = new(0.7f, 0, 0.9f), Seconds = 6 },
            tree => Crown(tree, 4.15f, 1.55f), Near);
        Hopscotch(g);
        ChalkPictures(g);
        g.Against(Ahead, 0.8f);
        g.Against(-Up, 0.8f);
        outside.Bake("Pavement", Near, 6);
    }

    /// <summary>
    /// Size scales shade and pot alike, and also picks the pot's paint: above 1.2 red, as for the
    /// two of 1.5, otherwise teal.
    /// </summary>
    static void Pots(Layers to, params ReadOnlySpan<(float X, float Z, float Size, string Bloom)> pots)
    {
        foreach (var (x, z, size, bloom) in pots)
        {
            to.OnFloor(x, z, 0.55f * size, 0.5f * size, 0.6f);
            Props.Pot(to.Solid, new(x, 0, z), size, bloom, size > 1.2f ? "E4574A" : "3F9C9A", close: true);
        }
    }

    // Fruit heaped on slanted stands, with a price on a stick.
    static void Crates(Layers to)
    {
        const float every = 0.65f;
        var g = to.Solid;
        // Row vectors turn first and move afterwards, so each crate leans about its own middle. At
        // 0.35 radians the edge towards the street drops to about 0.42 and the back one rises to
        // about 0.58, which is what the legs below are cut to.
        static Matrix4x4 LeanAt(int i) => Matrix4x4.CreateRotationX(0.35f) * Matrix4x4.CreateTranslation(1.1f + every * i, 0.5f, 0.55f);
        (string One, string Two, Vector3 Radii, Action<Geo, Vector3> Top)[] kinds =
        [
            ("E4473A", "F0705A", new(0.071f, 0.062f, 0.071f), Calyx),
            ("FFD23F", "FFE27A", new(0.08f, 0.059f, 0.062f), static (_, _) => { }), ("8CC653", "B5DB66", new(0.07f), Stalk),
        ];
        // All the fruit is drawn before any wood, in a loop of its own, so that the Against that
        // follows meets no boards.
        for (int i = 0; i < kinds.Length; i++)
        {
            g.At = LeanAt(i);
            for (int k = 0; k < 18; k++)
            {
                bool heaped = k >= 12;
                // Twelve fruits lie in three rows of four, and six more on top in two rows of
                // three. The sixteenth to be drawn, k = 15, is heaped: row 1, place 0.
                int row = heaped ? (k - 12) / 3 : k / 4, place = heaped ? (k - 12) % 3 : k % 4;
                float chance = Hash(k, i);
                // Taking off half the count centres both layers, which sets the upper fruits over
                // the gaps of the lower: k = 16 comes to x 0, z 0.07, between lower ones at x
                // ±0.0685 and z 0 and 0.14.
                float x = (place - (heaped ? 1 : 1.5f)) * 0.137f, z = (row - (heaped ? 0.5f : 1)) * 0.14f;
                Vector3 at = new(x + 0.012f * (chance - 0.5f), heaped ? 0.155f : 0.075f, z + 0.01f * chance);
                g.Color(k % 4 == 1 ? kinds[i].Two : kinds[i].One);
                g.Ball(at, kinds[i].Radii, 2, 0, Maths.Euler(0, 60 * (chance - 0.5f), 12 * (chance - 0.5f)));
                kinds[i].Top(g, at + V(0, kinds[i].Radii.Y, 0));
            }
        }
        g.Against(-Up, 0.5f);                                  // what lies in a crate is seen from above
        for (int i = 0; i < kinds.Length; i++)
        {
            float x = 1.1f + every * i;
            to.OnFloor(x, 0.62f, 0.8f, 0.8f, 0.6f);
            g.At = LeanAt(i);
            g.Color("B97A48").Box(0, 0, 0, 0.58f, 0.03f, 0.46f);
            g.Color("D9A066");
            foreach (float side in Sides) g.Box(0, 0.05f, -0.23f * side, 0.6f, 0.13f, 0.03f, 0.006f);
            foreach (float side in Sides) g.Box(0.29f * side, 0.05f, 0, 0.03f, 0.13f, 0.46f);
            Price(g, new(0.16f - 0.05f * i, 0.3f, -0.2f), kinds[i].One);
            // Legs stand upright, so the lean is taken off first. The last round also leaves the
            // Geo unturned for all that Build draws after the crates.
            g.At = Matrix4x4.Identity;
            g.Color("8C5A3C");
            foreach (float side in Sides)
            {
                g.Box(x + side * 0.25f, 0.2f, 0.75f, 0.04f, 0.42f, 0.04f);
                g.Box(x + side * 0.25f, 0.28f, 0.36f, 0.04f, 0.56f, 0.04f);
            }
        }

        static void Calyx(Geo g, Vector3 at)
        {
            g.Color("5F9E4A");
            for (int i = 0; i < 5; i++)
            {
                // The fruit's own x turns its leaves, so that neighbours don't look alike.
                var (sin, cos) = SinCos(i * Tau / 5 + at.X * 30);
                g.Poly(Up,
                [
                    at + V(-sin * 0.01f, 0.003f, cos * 0.01f), at + V(cos * 0.036f, -0.001f, sin * 0.036f),
                    at + V(sin * 0.01f, 0.003f, -cos * 0.01f),
                ]);
            }
        }

        static void Stalk(Geo g, Vector3 at) =>
            g.Color("7A5444").Tube(at - V(0, 0.006f, 0), at + V(0.008f, 0.028f, 0), 0.006f, 3);

        static void Price(Geo g, Vector3 at, string paint)
        {
            g.Color("8C5A3C").Tube(at - V(0, 0.24f, 0), at - V(0, 0.05f, 0), 0.007f, 4);
            g.Color("FFFDF7").Box(at, new(0.17f, 0.11f, 0.012f), 0.004f);
            // A little wider than the card, 0.174 against 0.17, and 0.002 above its top edge, so
            // it covers the card's rim.
            g.Color(paint).Box(at + V(0, 0.036f, 0.004f), new(0.174f, 0.042f, 0.012f), 0.004f);      // folded over the card
            g.Color("5A4650").Box(at + V(0, -0.02f, 0.006f), new(0.1f, 0.022f, 0.006f));
        }
    }

    // The tree's shade while the sun shines: loose heaps of soft little leaves on boards and pavement, with sun between them.
    void LeafShade()
    {
        foreach (var (x, y, wide, high, leaves) in ((float, float, float, float, int)[])
        [
            (3.75f, 2f, 0.62f, 0.34f, 24), (2.75f, 2.15f, 0.4f, 0.16f, 11), (3.95f, 1.2f, 0.4f, 0.24f, 10),
        ])
            Heap(new(x, y, 0.1345f), new(wide, 0, 0), new(0, high, 0), Vector3.UnitZ, leaves, new(0, 0, 1.1f));
        foreach (var (x, z, wide, deep, leaves) in ((float, float, float, float, int)[])
        [
            (3.5f, 1.55f, 0.8f, 0.34f, 26), (2.45f, 1.75f, 0.45f, 0.2f, 11),
        ])
            Heap(new(x, 0.006f, z), new(wide, 0, 0), new(0, 0, -deep), Up, leaves, new(0, 1.1f, 0));
    }

    // Leaves over one another, densest in the middle; all of them stir together.
    void Heap(Vector3 middle, Vector3 u, Vector3 v, Vector3 facing, int leaves, Vector3 swing)
    {
        var to = new Layers(catalog);
        Color white = Color.White, dark = Color.Lerp(white, Color.Hex("A08FB0"), 0.45f);
        Vector3 right = Vector3.Normalize(u), up = Vector3.Normalize(v);
        for (int i = 0; i < leaves; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // The distance stays below 1, so a leaf's middle never leaves the oval: of 24 leaves
            // the first is at 0.14 and the last at 0.99.
            float reach = Sqrt((i + 0.5f) / leaves), turn = Hash(i, leaves) * PI, size = 0.1f + 0.05f * Hash(i, 3);
            var at = middle + u * (cos * reach) + v * (sin * reach);
            // Built on the unit vectors, not on u and v, so a wide, low heap doesn't stretch its
            // leaves.
            var along = (right * Cos(turn) + up * Sin(turn)) * size;
            var across = (up * Cos(turn) - right * Sin(turn)) * (size * 0.55f);
            var rim = Ellipse(6, at, along, across);
            // Six triangles around the middle, dark there and white at the rim, give each leaf a
            // soft edge; the remainder closes the ring.
            for (int k = 0; k < 6; k++) to.Shade.AddShaded(facing, [at, rim[k], rim[(k + 1) % 6]], [dark, white, white]);
        }
        // The node stands at the heap's middle, so that the swaying turns it on the spot.
        var node = new Node("LeafShade", Near) { Position = middle };
        to.Shade.BakeOn(node);
        node.Add(new Sways { Degrees = swing, Seconds = 5.5f });
        node.Add(new ShinesBy { Source = ShinesBy.Kind.Sun, From = 0.1f });
    }

    void Gull(Vector3 at, float yaw)
    {
        var gull = new Node("Gull", Near) { Position = at, Rotation = Maths.Euler(0, yaw, 0) };
        var body = new Node("Body", gull);
        // The shape goes by its name, so nothing that differs from gull to gull belongs in the
        // drawing; place and turn are on the nodes.
        Geo.Shared("GullBody", body, GullBody);
        gull.Add(new Gull
        {
            Body = body, Left = Wing("GullWingL", -1), Right = Wing("GullWingR", 1),
            Shade = catalog.Shadow(gull, new(0, 0.008f, 0), new(0.3f, 0.34f), round: true, 0.6f),
        });

        Node Wing(string name, int side)
        {
            // The node is the shoulder: feathers are drawn outwards from x = 0, so turning it
            // beats the wing. Left and right need different names, because side is part of the
            // shape.
            var wing = new Node(name, body) { LocalPosition = new(side * 0.05f, 0.19f, 0) };
            Geo.Shared(name, wing, g =>
            {
                g.Skin = toon;
                Feathers("C3CBD6", [(0, -0.05f), (0.12f, -0.085f), (0.12f, 0.045f), (0, 0.075f)]);
                // Neighbouring patches share their edge points, here (0.12, -0.085) and (0.12,
                // 0.045) with the patch before; move a point in both or the wing gapes.
                Feathers("AEB8C6", [(0.12f, -0.085f), (0.22f, -0.055f), (0.215f, 0.045f), (0.12f, 0.045f)]);
                Feathers("4A4250", [(0.22f, -0.055f), (0.31f, 0.04f), (0.215f, 0.045f)]);

                void Feathers(string paint, (float X, float Z)[] rim)
                {
                    g.Color(paint);
                    // One face up and one down, 0.008 apart, so the wing can be seen from above
                    // and from below.
                    foreach (float up in Sides) g.Poly(Up * up, [.. rim.Select(at => V(side * at.X, up * 0.004f, at.Z))]);
                }
            });
            return wing;
        }
    }

    /// <summary>
    /// The feet are at y 0 and the beak points to negative z, which is the way a gull faces at yaw
    /// 0.
    /// </summary>
    void GullBody(Geo g)
    {
        g.Skin = toon;
        g.Color("FFFDF7").Ball(new(0, 0.15f, 0), new(0.075f, 0.07f, 0.125f), 2);
        g.Ball(new(0, 0.26f, -0.09f), new(0.05f, 0.052f, 0.055f));
        g.Tube(new(0, 0.17f, -0.07f), new(0, 0.25f, -0.09f), 0.04f);
        g.Color("AEB8C6");
        foreach (float side in Sides) g.Ball(new(side * 0.055f, 0.17f, 0.04f), new(0.03f, 0.05f, 0.13f));
        g.Color("4A4250").Ball(new(0, 0.17f, 0.16f), new(0.03f, 0.012f, 0.05f));
        foreach (float side in Sides) g.Ball(new(side * 0.042f, 0.27f, -0.115f), new(0.008f, 0.011f, 0.008f), 0);
        g.Color("F79646").Tube(new(0, 0.255f, -0.13f), new(0, 0.245f, -0.19f), 0.018f, 5, 0.004f);
        foreach (float side in Sides) g.Tube(new(side * 0.03f, 0, 0), new(side * 0.03f, 0.1f, 0), 0.008f, 4);
    }

    static void Leaning(Layers to, float x, float z)
    {
        to.OnFloor(x, z, 1.7f, 0.5f, 0.5f);
        // Wheels of 0.31 and a tyre of 0.019 reach 0.329 below the hubs, so 0.34 sets them just
        // above the ground. The placing ends with this statement; the flowers after it are given
        // in scene coordinates, over the basket, whose top is at 0.34 + 0.6 = 0.94.
        using (to.Solid.Placed(new(x, 0.34f, z))) Bike(to.Solid);
        Props.Flowers(to.Solid, x + 0.5f, x + 0.7f, 0.97f, z, 3, 0.9f, 1, close: true);
    }

    // Around the middle between its hubs, with a basket in front.
    static void Bike(Geo g)
    {
        Vector3 back = new(-0.52f, 0, 0), front = new(0.52f, 0, 0), pedals = new(-0.12f, 0.02f, 0), saddle = new(-0.24f, 0.44f, 0);
        foreach (var hub in (Vector3[])[back, front])
        {
            var rim = Ellipse(22, hub, new(0.31f, 0, 0), new(0, 0.31f, 0));
            // The first point is added again at the end, as a path doesn't close by itself.
            g.Color("57505E").Path(0.019f, 5, [.. rim, rim[0]]);
            g.Color("D9DEE6");
            // Each tube runs right through the hub, so four of them make eight spokes.
            for (int i = 0; i < 4; i++) g.Tube(hub + Dial(45 * i, -0.3f), hub + Dial(45 * i, 0.3f), 0.005f, 3);
        }
        g.Color("3F9C9A").Path(0.022f, 6, back, pedals, new(0.36f, 0.46f, 0), saddle, back);
        // On its way up this post passes the frame's joint at saddle, so the two meet without a
        // point in common.
        g.Path(0.022f, 6, pedals, new(-0.27f, 0.56f, 0));
        g.Path(0.02f, 6, front, new(0.34f, 0.64f, 0), new(0.22f, 0.68f, 0));
        g.Color("8C5A3C").Ball(new(-0.29f, 0.6f, 0), new(0.13f, 0.04f, 0.07f));
        g.Color("D6A56A").Box(0.6f, 0.5f, 0, 0.28f, 0.2f, 0.26f, 0.02f);
    }

    static void Tree(Layers to, float x, float z)
    {
        to.OnFloor(x, z, 1.3f, 1.1f, 0.6f);
        var g = to.Solid;
        g.Color("9C6B45").Path(0.08f, 8, new(x, 0, z), new(x + 0.05f, 1.2f, z), new(x - 0.03f, 2.4f, z));
        g.Tube(new(x, 1.8f, z), new(x + 0.5f, 2.7f, z), 0.05f);
    }

    static void Crown(Geo g, float x, float z)
    {
        Vector3 size = new(0.46f, 0.38f, 0.44f);
        var balls = new Vector3[14];
        for (int i = 0; i < balls.Length; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // Balls wind outwards from 0.2 to about 1.0, and z is flattened to 0.7 of that.
            float reach = 0.2f + 0.062f * i;
            g.Color(new Color(0.44f + Hash(i, 2) * 0.16f, 0.76f + Hash(i, 5) * 0.08f, 0.46f));
            g.Ball(balls[i] = new(x + cos * reach, 3 + Hash(i, 1) * 0.8f, z + sin * reach * 0.7f), size, 2, 0.12f);
        }
        // Only once all balls are drawn can each be tested against the others. A point 0.23 to the
        // side of a middle gives 0.23 / 0.46 = 0.5 and counts as buried; a ball's own skin is at
        // about 1, and the limit has to stay well below that.
        foreach (var ball in balls) g.Bury(at => ((at - ball) / size).Length() < 0.85f);
        g.Against(Ahead, 0.5f);
    }

    // A sun, a heart and a flower, as children draw them.
    static void ChalkPictures(Geo g)
    {
        const float y = LayerDepth.Chalk, line = 0.026f;
        Vector3 sun = new(-0.42f, y, 1.42f), heart = new(-0.98f, y, 1.62f), flower = new(0.12f, y, 1.66f);
        g.Color("FFD65C");
        Round(sun, 14, static turn => 0.13f * Way(turn));
        // The rays start at 0.18, clear of the disc's rim at 0.13.
        for (int i = 0; i < 9; i++) OwnStreet.Stroke(g, sun, line, 0.18f * Way(i / 9f), 0.27f * Way(i / 9f));
        OwnStreet.Stroke(g, sun, line, new(-0.045f, 0.02f), new(-0.045f, 0.05f));
        OwnStreet.Stroke(g, sun, line, new(0.045f, 0.02f), new(0.045f, 0.05f));
        OwnStreet.Stroke(g, sun, line, new(-0.05f, -0.04f), new(0, -0.06f));
        OwnStreet.Stroke(g, sun, line, new(0, -0.06f), new(0.05f, -0.04f));
        g.Color("F7A3B5");
        Round(heart, 18, static turn =>
        {
            var (sin, cos) = SinCos(turn * Tau);
            // At turn 0 this gives the notch, 0.125 - 0.05 - 0.02 = 0.055 up; at a half turn the
            // tip, 0.155 down; at a quarter the full width of 0.15.
            return new(0.15f * sin * sin * sin, 0.125f * cos - 0.05f * Cos(2 * turn * Tau) - 0.02f * Cos(3 * turn * Tau));
        });
        g.Color("7CC4EE");
        // The radius swings between 0.055 and 0.145 five times. Thirty parts make six to a petal,
        // so strokes meet exactly at each tip and each dip; keep the count a multiple of ten.
        Round(flower, 30, static turn => (0.1f + 0.045f * Cos(5 * turn * Tau)) * Way(turn));
        g.Color("FFD65C");
        Round(flower, 6, static turn => 0.025f * Way(turn));

        // Turns are fractions of a circle: 0 gives (0, 1) and 0.25 gives (1, 0).
        static Vector2 Way(float turn) => new(Sin(turn * Tau), Cos(turn * Tau));

        void Round(Vector3 at, int parts, Func<float, Vector2> rim)
        {
            for (int i = 0; i < parts; i++) OwnStreet.Stroke(g, at, line, rim(i / (float)parts), rim((i + 1) / (float)parts));
        }
    }

    static void Hopscotch(Geo g)
    {
        string[] chalk = ["F7A3B5", "7CC4EE", "FFD65C"];
        int[] cells = [1, 1, 2, 1, 2, 1];
        for (int i = 0; i < cells.Length; i++) for (int k = 0; k < cells[i]; k++)
        {
            // Columns step to the left from -3, and a pair sits 0.17 to either side of the line
            // that single cells are centred on.
            float x = -3 - i * 0.34f, z = 1.28f + (cells[i] == 2 ? (k - 0.5f) * 0.34f : 0);
            foreach (var (dx, dz, wide, deep) in ((float, float, float, float)[])
            [
                (0, 0.16f, 0.33f, 0.025f), (0, -0.16f, 0.33f, 0.025f), (0.16f, 0, 0.025f, 0.33f), (-0.16f, 0, 0.025f, 0.33f),
            ])
                OwnStreet.Flat(g, Color.Hex(chalk[(i + k) % 3]), z + dz - deep / 2, z + dz + deep / 2,
                    LayerDepth.Chalk + 0.0004f * ((i + k) % 3), x + dx - wide / 2, x + dx + wide / 2);
        }
    }
}
