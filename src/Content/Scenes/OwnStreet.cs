/*
 * Draws the street outside the shop as baked meshes and hangs them under one `street` node.
 * BuildGround has to come first: it makes that node, lays pavement, road and markings, and ends in
 * BuildGlows, which fills `glows`. BuildFacade relies on both; it puts up the front wall, the far
 * side of the room as the street sees it and the upper storey, then the awning and the house next
 * door. The static drawing helpers add shapes to the Geo or Layers they are given, and their
 * caller bakes. x runs along the street, y upwards and z from the shop towards the far pavement.
 */
namespace Pennyway.Content;

/// <summary>Outside: pavement, road and far pavement, the shop's own front, and what stands before it.</summary>
sealed class OwnStreet(ScenePlot plot) : ScenePart(plot)
{
    const float StreetFrom = ShopTail.StreetFrom;
    const float StreetTo = ShopTail.StreetTo;

    /// <summary>
    /// Null until BuildGround has run; the facade, the awning, the boards and the neighbour are
    /// hung under it.
    /// </summary>
    Node street = null!;

    public void BuildGround()
    {
        street = new Node(Names.Street, room);
        var ground = new Geo { Skin = toon };
        // The bed under the slabs lies 4 mm lower than they do, so it shows as dark joints in the
        // 2 cm gaps between them.
        Flat(ground, new(0.7f, 0.66f, 0.64f), 0.1f, 2.3f, -0.004f, StreetFrom, StreetTo);
        // The 0.73 here is slab plus joint and has to change with them. Three rows fill the
        // pavement's depth: the last one starts at z 0.12 + 2 * 0.73 = 1.58 and ends at 2.29, just
        // inside the bed's 2.3.
        for (int i = 0; StreetFrom + i * 0.73f < StreetTo; i++) for (int j = 0; j < 3; j++)
        {
            const float slab = 0.71f, joint = 0.02f;
            // The middle row (j = 1) is shifted by about half a slab, so the joints don't run
            // through.
            float x = StreetFrom + i * (slab + joint) + (j & 1) * 0.36f, z = 0.12f + j * (slab + joint);
            var stone = Color.Lerp(new(0.93f, 0.89f, 0.85f), new(0.84f, 0.8f, 0.8f), Hash(i, j));
            // The last slab is cut at StreetTo. In the shifted row it may even begin beyond that;
            // then x0 isn't less than x1 and Flat draws nothing.
            Flat(ground, stone, z, z + slab, 0, x, Min(x + slab, StreetTo));
        }
        Guide(ground);
        Color kerb = new(0.93f, 0.9f, 0.84f);
        // The kerb reaches from 0.11 below to 0.01 above the pavement, so it also covers the step
        // down to the road at -0.1. In depth it overlaps both surfaces by a centimetre, which
        // leaves no slit.
        ground.Color(kerb).Box(0, -0.05f, 2.37f, StreetTo - StreetFrom, 0.12f, 0.16f);
        Flat(ground, new(0.56f, 0.54f, 0.6f), 2.44f, 5.4f, -0.1f, StreetFrom, StreetTo);
        ground.Color(kerb).Box(0, -0.05f, 5.45f, StreetTo - StreetFrom, 0.12f, 0.16f);
        Flat(ground, new(0.86f, 0.8f, 0.73f), 5.5f, 7.7f, 0, StreetFrom, StreetTo);
        CycleLane(ground);
        Zebra(ground);
        RoadMarks(ground);
        ground.BakeParts(Names.Ground, street, 8.5f);
        // Has to happen before BuildFacade, whose Bulbs take the lantern material from `glows`.
        BuildGlows();
    }

    /// <summary>A flat strip of the street, in short pieces because haze is worked out at the corners.</summary>
    public static void Flat(Geo g, Color paint, float z0, float z1, float y, float x0, float x1)
    {
        const float piece = 4.25f;
        g.Color(paint);
        // The last piece is shortened to end at x1: a strip from 0 to 10 becomes 0 to 4.25, 4.25
        // to 8.5 and 8.5 to 10. Nothing is drawn when x1 isn't greater than x0.
        for (float x = x0; x < x1; x += piece)
        {
            float end = Min(x + piece, x1);
            g.Lying(y, [x, z0, end, z0, end, z1, x, z1]);
        }
    }

    // The ribbed yellow tiles that lead blind people along the pavement.
    static void Guide(Geo g)
    {
        const float z = 1.9f, width = 0.24f;
        Flat(g, Color.Hex("F2D79C"), z, z + width, 0.002f, StreetFrom, StreetTo);
        // Three ribs, 2.5 cm wide and 6 cm apart, a millimetre above the yellow strip, which
        // itself lies 2 mm above the slabs. Surfaces at the same height would flicker through one
        // another.
        for (int i = 0; i < 3; i++)
            Flat(g, Color.Hex("E0BD7C"), z + 0.045f + i * 0.06f, z + 0.07f + i * 0.06f, 0.003f, StreetFrom, StreetTo);
    }

    // Along the near kerb. On both sides of the crossing a bicycle is painted, to be read from the road.
    static void CycleLane(Geo g)
    {
        // The lane lies 1.5 mm above the road at -0.1, and its bicycles and paw prints 1 mm above
        // the lane. It has to stay under -0.096, where RoadMarks puts an iron lid on top of it.
        const float y = -0.0985f, z = 2.62f, line = 0.02f;
        Flat(g, Color.Hex("A9D8C6"), 2.45f, 2.92f, y, StreetFrom, StreetTo);
        Flat(g, Color.Hex("F6F0E4"), 2.92f, 2.96f, y, StreetFrom, StreetTo);
        g.Color("F6F0E4");
        foreach (float x in (float[])[-3.95f, 0.25f])
        {
            // The bicycle's points are metres from its middle, x to the right and y up as the
            // reader on the road sees them; Stroke turns them onto the ground.
            Vector2 back = new(-0.16f, -0.04f), front = new(0.16f, -0.04f);
            Vector2 pedals = new(-0.03f, -0.04f), saddle = new(-0.09f, 0.1f), head = new(0.11f, 0.1f);
            // Each wheel is twelve short strokes between neighbouring points of a circle; point 12
            // falls on point 0 again and closes it.
            foreach (var hub in (Vector2[])[back, front]) for (int i = 0; i < 12; i++) Line(hub + Rim(i), hub + Rim(i + 1));
            foreach (var (from, to) in ((Vector2, Vector2)[])
            [
                (back, pedals), (pedals, saddle), (back, saddle), (saddle, head), (head, pedals), (head, front),
                (head, new(0.05f, 0.15f)), (new(-0.13f, 0.13f), new(-0.05f, 0.13f)),
            ])
                Line(from, to);

            void Line(Vector2 from, Vector2 to) => Stroke(g, new(x, y + 0.001f, z), line, from, to);
        }
        Paws(g, y + 0.001f, z + 0.04f);

        static Vector2 Rim(int i) => new(0.09f * Cos(i * Tau / 12), 0.09f * Sin(i * Tau / 12));
    }

    /// <summary>A stroke on the ground, upright for somebody who looks at the shop.</summary>
    public static void Stroke(Geo g, Vector3 at, float width, Vector2 from, Vector2 to)
    {
        // Half the width, along the stroke. The corners are pushed out by it at both ends too, so
        // strokes that share an end point overlap there instead of leaving a notch. `from` and
        // `to` must differ, because a way of no length can't be normalised.
        var way = Vector2.Normalize(to - from) * width / 2;
        Vector2 aside = new(-way.Y, way.X);
        g.Poly(Up, [At(from - way - aside), At(to + way - aside), At(to + way + aside), At(from - way + aside)]);

        // Half a turn: a mark's right goes to -x and its top to -z, towards the shop. With `at` at
        // x 0.25 and z 2.62, the mark (0.11, 0.1) comes to x 0.14 and z 2.52.
        Vector3 At(Vector2 mark) => new(at.X - mark.X, at.Y, at.Z - mark.Y);
    }

    // The cat was here while the bicycles' paint was wet.
    static void Paws(Geo g, float y, float z)
    {
        const float from = -0.1f, to = -3.7f, step = 0.16f;
        // Walks towards -x, from -0.1 to the last step before -3.7, which is the gap between the
        // two painted bicycles.
        for (int i = 0; from - i * step > to; i++)
        {
            // The sine makes the track wander by 7 cm to either side, and odd and even steps fall
            // 4 cm left and right of it.
            float x = from - i * step, middle = z + 0.07f * Sin(2.6f * x) + (i % 2 == 0 ? 0.04f : -0.04f);
            Pad(x, middle, 0.034f);
            // Three toes lie ahead of the pad, which here means at smaller x. The square of `toe`
            // holds the outer two back by 1.2 cm, so they form an arc.
            for (int toe = -1; toe <= 1; toe++) Pad(x - 0.052f + 0.012f * toe * toe, middle + 0.034f * toe, 0.015f);
        }

        void Pad(float x, float at, float width) => g.Poly(Up, Ellipse(7, new(x, y, at), new(width, 0, 0), new(0, 0, 1.15f * width)));
    }

    static void Zebra(Geo g)
    {
        var paint = Color.Hex("#F6F0E4");
        // Four stripes of 0.32 m with gaps of 0.24 m, from z 2.98, just past the cycle lane's edge
        // line at 2.96, to 4.98.
        for (int i = 0; i < 4; i++) Flat(g, paint, 2.98f + i * 0.56f, 3.3f + i * 0.56f, -0.096f, -2.9f, -1);
        // The dashes along the road's middle are 0.8 m long with equal gaps, and those around the
        // crossing are left out. A dash is judged by its left end, so the bound on that side lies
        // further from the stripes than the one on the right.
        for (float x = StreetFrom; x < StreetTo; x += 1.6f) if (x is < -3.6f or > -0.5f) Flat(g, paint, 3.9f, 3.98f, -0.096f, x, x + 0.8f);
    }

    // Flat, because cars and bicycles use the road: iron lids, and a cat's face that asks drivers to go slowly.
    // It looks at the shop, from where it is seen whole.
    static void RoadMarks(Geo g)
    {
        const float road = -0.096f;
        foreach (var (x, z) in ((float, float)[])[(2.5f, 2.72f), (-7.4f, 3.3f)])
        {
            Round(Color.Hex("8A8494"), x, z, 0.19f, 0.19f, road);
            Round(Color.Hex("6F687B"), x, z, 0.155f, 0.155f, road + 0.001f);
            for (int i = -1; i <= 1; i++)
                Flat(g, Color.Hex("8A8494"), z + i * 0.07f - 0.012f, z + i * 0.07f + 0.012f, road + 0.002f, x - 0.1f, x + 0.1f);
        }
        foreach (float x in (float[])[-3.85f, 5.2f])
        {
            const float z = 4.45f;
            // `dark` is the same grey as the road in BuildGround, so eyes and nose look like
            // places left unpainted. Change both together.
            Color paint = Color.Hex("#F6F0E4"), dark = new(0.56f, 0.54f, 0.6f);
            // The ears point to greater z, away from the shop, so this face is upright for
            // somebody at the shop, the other way round from the bicycles.
            foreach (float side in Sides)
                g.Color(paint).Lying(road, [x + side * 0.3f, z, x + side * 0.25f, z + 0.37f, x + side * 0.04f, z + 0.22f]);
            Round(paint, x, z, 0.32f, 0.27f, road);
            foreach (float side in Sides) Round(dark, x + side * 0.13f, z + 0.02f, 0.035f, 0.055f, road + 0.001f);
            Round(dark, x, z - 0.09f, 0.035f, 0.022f, road + 0.001f);
        }

        void Round(Color paint, float x, float z, float width, float depth, float y) =>
            g.Color(paint).Poly(Up, Ellipse(20, new(x, y, z), new(width, 0, 0), new(0, 0, depth)));
    }

    // Two faint lights that lend their materials to every lit window and lantern of the town.
    void BuildGlows()
    {
        // Full strength over the inner three quarters, then a straight fall to the edge: at x =
        // 0.9 and y = 0 it gives (1 - 0.9) * 4 = 0.4. The clamps also keep the product within 0 to
        // 1, as Glow needs.
        Glow(Names.WindowGlow + "0", (x, y) => Math.Clamp((1 - Abs(x)) * 4, 0, 1) * Math.Clamp((1 - Abs(y)) * 4, 0, 1),
            new(ShopDoor.DoorX, 1.4f, 0.13f), new(0.1f, 0.1f));
        // A round light that fades smoothly and reaches zero on the circle that touches the
        // picture's edges, so no square outline shows: halfway out it is (1 - 0.25) squared, about
        // 0.56. This glow and the next stand at the x of the two lanterns in BuildAwning and have
        // to move with them.
        Glow(Names.LanternGlow + "0", (x, y) => Pow(Max(0, 1 - x * x - y * y), 2), new(FrontFrom - 0.1f, 2.2f, BehindLantern), new(1.6f, 1.6f));
        Glow(Names.LanternGlow + "1", (x, y) => Pow(Max(0, 1 - x * x - y * y), 2), new(FrontTo + 0.1f, 2.2f, BehindLantern), new(1.6f, 1.6f));
    }

    const float BehindLantern = 0.2f;                                     // metres: on its pillar, before which it stands out

    /// <summary>
    /// One material for each kind of glow, under the name without its closing digit. Glow fills it
    /// and Bulbs reads it.
    /// </summary>
    readonly Dictionary<string, Material> glows = [];

    void Glow(string name, Func<float, float, float> shape, Vector3 at, Vector2 size)
    {
        const int pixels = 64;
        // `name` must end in exactly one digit: cutting it off lets the two lantern glows share
        // one material. The picture is painted at the first call for a kind, so the `shape` of a
        // later call isn't looked at.
        string kind = name[..^1];
        if (!glows.TryGetValue(kind, out var material))
        {
            var picture = new Color32[pixels * pixels];
            // Row by row: the remainder is the column and the whole quotient the row. The colour
            // stays white and the shape goes into the alpha, so it has to lie within 0 to 1 to fit
            // a byte.
            for (int i = 0; i < picture.Length; i++)
                picture[i] = new(255, 255, 255, (byte)(255 * shape(Share(i % pixels), Share(i / pixels))));
            glows[kind] = material = new(kind, Look.Glow) { Map = new Texture(pixels, pixels, picture) { Name = kind }, TwoSided = true };
        }
        var g = new Geo { Paint = Color.Hex("#FFA040"), Glow = 0.36f };
        Vector3 right = new(size.X / 2, 0, 0), up = new(0, size.Y / 2, 0);
        g.Quad(at - right - up, at - right + up, at + right + up, at + right - up, new(material), new(0, 0, 1, 1));
        g.Bake(name, street);

        // The pixel's middle on a scale from -1 to 1: pixel 0 gives -0.984 and pixel 63 gives
        // 0.984, so the picture is symmetrical.
        static float Share(int pixel) => (pixel + 0.5f) / pixels * 2 - 1;
    }

    const float TitleEdge = ShopDoor.DoorX + 4.45f;                       // where the title's picture ends
    const float PosterMargin = 0.26f;                                     // so far from there a poster isn't cut

    /// <summary>
    /// Needs `street` and `glows`, so BuildGround goes before it. The same `g` is filled and baked
    /// three times, for facade, far side and table; a shape must therefore be drawn before the bake
    /// it belongs to and after the one before.
    /// </summary>
    public void BuildFacade()
    {
        var near = new Node(Names.NearSide, street);
        var front = new Layers(catalog);
        var g = front.Solid;
        StreetWall.Boards(g, StreetFrom + 20, FrontFrom);
        StreetWall.Boards(g, FrontTo, RightX);
        foreach (float pier in StreetWall.Piers(StreetFrom + 20, RightX))
        {
            if (pier > FrontFrom && pier < FrontTo - 0.1f) continue;
            StreetWall.Pilaster(g, pier + 0.1f);
            // The bay's number comes from its place, so colour and poster stay the same wherever
            // the row of piers begins. It can be negative: -3 % 2 is -1 in C#, hence the test
            // against 0, and the 90 added below keeps the index from going negative down to bay
            // -90.
            int number = (int)Round((pier + 0.2f) / StreetWall.BayWidth);
            // A poster hangs 1 m along from its pier, unless that is less than half a metre from
            // TitleEdge; then it moves to the fixed place beside it.
            float middle = Abs(pier + 1 - TitleEdge) < 0.5f ? TitleEdge - PosterMargin : pier + 1;
            if (Bay(pier))
                Poster(front, middle, number % 2 != 0 ? ShopPaint.Teal : ShopPaint.Coral,
                    sheet.Posters[(number + 90) % sheet.Posters.Length]);
        }
        StreetWall.Cornice(g, StreetFrom + 20, RightX);
        NextDoor(g);
        g.Against(Ahead);
        front.Bake("Facade", near, 5);
        const float before = FrontZ + 0.005f;                             // the stage ends in its plane
        g.Color("E9C9A0");
        // Pieces of 12 m, the last one whole even where it passes LongestShop. This wall is the
        // hindmost layer: the shelves' back board comes 5 mm before it, and the pictures of goods
        // stand before the shelves.
        for (float x = LeftX; x < LongestShop; x += 12)
            g.Upright(before, [x, 0, x + 12, 0, x + 12, 3.4f, x, 3.4f], back: true);
        FarShelves(g);
        // The comparison of floats holds because -6, 3 and -3 are whole numbers and add up
        // exactly; with fractions it might miss. The piece that starts at -3 gets the modelled
        // goods, the one to its left the plain picture, and those to its right the swapped one.
        for (float x = FarFrom; x < FarTo; x += FarPieceWidth)
            if (x == OppositeDoor) Delicacies(g, x);
            else Wares(g, x + FarPieceWidth / 2, swapped: x > OppositeDoor);
        g.Bake("FarSide", near);
        var table = new Node("FarTable", near);
        Island(g);
        g.Bake("Table", table);
        table.Add(new FarTable());

        var upper = new Node(Names.UpperStorey, street);
        var storey = new Geo { Skin = toon };
        StreetWall.Storey(storey, StreetFrom + 20, RightX, RightX);
        storey.BakeParts("Storey", upper, 5);
        StreetWall.Eaves(storey, StreetFrom + 20, RightX);
        storey.Bake("Eaves", upper);
        EveningWindows(upper);
        near.Add(new StreetSide());
        upper.Add(new StreetSide());
        BuildAwning();
        BuildNeighbour();
    }

    // Beyond the room's left wall the same front goes on, with curtains behind its upper windows.
    static void NextDoor(Geo g)
    {
        const float low = ShopStyle.TransomBottom, high = ShopStyle.TransomTop, middle = (low + high) / 2;
        g.Color("F3DFC0").Box((StreetFrom + 20 + LeftX) / 2, middle, 0.08f, LeftX - StreetFrom - 20, high - low, 0.04f);
        foreach (float pier in StreetWall.Piers(StreetFrom + 20, LeftX))
        {
            // From the pier's far side to the next pier, or to the room's wall if that comes
            // first. What is left at the wall can be a mere sliver, and below 0.3 m the frame and
            // curtains would have no room.
            float a = pier + 0.2f, b = Min(pier + StreetWall.BayWidth, LeftX), x = (a + b) / 2;
            if (b - a < 0.3f) continue;
            g.Color(new Color(0.44f, 0.55f, 0.66f)).Box(x, middle, 0.105f, b - a - 0.1f, high - low - 0.1f, 0.01f);
            g.Color("FFF3DC");
            // Each curtain covers from 0.17 to 0.43 of the width on its side of the middle, so
            // about a third stays open between them.
            foreach (float side in Sides)
                g.Box(x + side * (b - a) * 0.3f, middle + 0.02f, 0.113f, (b - a) * 0.26f, high - low - 0.14f, 0.008f);
            g.Color(ShopPaint.Teal).Box(x, low + 0.03f, 0.12f, b - a, 0.06f, 0.05f);
            g.Box(x, high - 0.03f, 0.12f, b - a, 0.06f, 0.05f);
            foreach (float at in (float[])[a + 0.03f, x, b - 0.03f]) g.Box(at, middle, 0.12f, 0.05f, high - low, 0.05f);
        }
    }

    // Upstairs somebody is at home as soon as it gets dark: light behind drawn curtains, and somebody on the sill.
    void EveningWindows(Node upper)
    {
        // Light at 0.161, curtains at 0.162 and figures at 0.163: the order in which they cover
        // one another.
        const float sill = 3.46f, top = 4.46f, before = 0.163f;
        var home = new Geo { Skin = toon };
        for (int e = -5; StreetWall.BayWidth * e - 2.7f < RightX - 1; e++)
        {
            // Every third window stays dark.
            if (e % 3 == 0) continue;
            float x = StreetWall.BayWidth * e - 2.7f;
            home.Glow = 0.85f;
            home.Color("F8CF84");
            Flat(0.161f, x - 0.36f, sill, x + 0.36f, sill, x + 0.36f, top, x - 0.36f, top);
            home.Glow = 0.62f;
            home.Color("F0A45C");
            foreach (float side in Sides)
                Flat(0.162f, x + side * 0.36f, sill, x + side * 0.23f, sill, x + side * 0.12f, top, x + side * 0.36f, top);
            home.Glow = 0.1f;
            home.Color("8C5A4C");
            // A remainder takes the sign of the number divided, so 1 and -2 are the same place in
            // the pattern of three: windows -5, -2, 1 and 4 get the sitter, and -4, -1 and 2 the
            // plant.
            if (e % 3 is 1 or -2) Sitter(x + 0.13f);
            else Plant(x - 0.14f);
        }
        home.Bake("Evening", upper).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.3f });

        // Inside this method the name hides the class's own Flat: this one stands upright and
        // takes pairs of x and y.
        void Flat(float z, params ReadOnlySpan<float> pairs) => home.Upright(z, pairs, back: true);
        void Sitter(float x)
        {
            Flat(before, x - 0.08f, sill, x + 0.08f, sill, x + 0.07f, 3.6f, x + 0.035f, 3.69f, x - 0.035f, 3.69f, x - 0.07f, 3.6f);
            Flat(before, x - 0.05f, 3.68f, x + 0.05f, 3.68f, x + 0.066f, 3.75f, x + 0.056f, 3.84f,
                x + 0.02f, 3.79f, x - 0.02f, 3.79f, x - 0.056f, 3.84f, x - 0.066f, 3.75f);
        }
        void Plant(float x)
        {
            const float pot = 0.05f, rim = sill + 0.11f, stalk = 0.015f, leaf = 0.045f;
            Flat(before, x - pot, sill, x + pot, sill, x + pot, rim, x - pot, rim);
            foreach (var (tip, high) in ((float, float)[])[(x - 0.11f, 0.24f), (x, 0.34f), (x + 0.1f, 0.22f)])
            {
                // A leaf is broadest at 0.7 of its height: the middle one, 0.34 high, at about
                // 3.80, with its tip at 3.90. The leaves begin 1 cm below the pot's rim.
                float widest = 3.56f + 0.7f * high;
                Flat(before, x - stalk, 3.56f, x + stalk, 3.56f, tip + leaf, widest, tip, 3.56f + high, tip - leaf, widest);
            }
        }
    }

    /// <summary>
    /// `pier + 0.2` is where the bay behind the pier begins. Posters and flower boxes both ask
    /// here, so neither lands on the glazed front.
    /// </summary>
    static bool Bay(float pier) => pier + 0.2f <= FrontFrom - 0.3f || pier + 0.2f >= FrontTo - 0.3f;

    static void Poster(Layers to, float x, Color paint, Print art)
    {
        to.Shadow(new(x + 0.03f, 1.32f, 0.137f), new(0.5f, 0, 0), new(0, 0.44f, 0), Vector3.UnitZ, 0.6f);
        to.Solid.Color(paint).Box(x, 1.38f, 0.145f, 0.8f, 0.72f, 0.035f, 0.012f);
        // The frame's face is at 0.145 + 0.035 / 2 = 0.1625, and the picture clears it by 1.5 mm;
        // a thicker frame would swallow it.
        to.Solid.Picture(x, 1.38f, 0.164f, 0.72f, 0.64f, art, back: true);
    }

    const float FarFrom = -6;
    const float FarTo = 12;
    /// <summary>
    /// The length from FarFrom to FarTo has to be a multiple of this, and OppositeDoor has to be
    /// the left end of a piece, or the goods no longer fit between the uprights.
    /// </summary>
    const float FarPieceWidth = 3;
    const float FarLow = 0.3f;
    const float FarHigh = 2.3f;
    const float OppositeDoor = -3;

    // Shelves on the side of the room that only the street sees; a picture of goods stands before their boards.
    static void FarShelves(Geo g)
    {
        const int rows = 4;
        const float middle = (FarFrom + FarTo) / 2, length = FarTo - FarFrom, step = (FarHigh - FarLow) / rows;
        g.Color("F6DDB4").Upright(FrontZ + 0.01f, [FarFrom, FarLow, FarTo, FarLow, FarTo, FarHigh, FarFrom, FarHigh], back: true);
        // Four rows need five boards, and the uprights below likewise close both ends, hence `<=`
        // in both loops.
        for (int row = 0; row <= rows; row++) g.Color("C98F5C").Box(middle, FarLow + row * step, FrontZ + 0.12f, length, 0.05f, 0.22f);
        for (float x = FarFrom; x <= FarTo; x += FarPieceWidth)
            g.Color("B9824F").Box(x, (FarLow + FarHigh) / 2, FrontZ + 0.12f, 0.05f, FarHigh - FarLow, 0.22f);
    }

    // `swapped`: the upper shelves' goods lie below, so that two neighbours aren't the same.
    void Wares(Geo g, float x, bool swapped)
    {
        const float height = (FarHigh - FarLow) / 2;
        var uv = sheet.Wares.Uv;
        // Half 0 of the picture belongs on the lower shelves. Its middle is at 0.3 + 0.5 = 0.8, or
        // when swapped at 0.3 + 1.5 = 1.8.
        foreach (int half in (int[])[0, 1])
            g.Picture(x, FarLow + height * ((swapped ? 1 - half : half) + 0.5f), FrontZ + 0.25f, FarPieceWidth, height,
                sheet.Wares with { Uv = uv with { Y = uv.Y + uv.Height / 2 * half, Height = uv.Height / 2 } }, back: true);
    }

    // What one sees through the open door, large enough to be made out from the street: bread, jars, and a row of plants.
    static void Delicacies(Geo g, float from)
    {
        // `step` has to match the four rows of FarShelves, and `board` is half a board's
        // thickness, which lifts the goods from its middle onto its top. Bread goes on the second
        // board from below, jars on the third and plants on the fourth.
        const float step = (FarHigh - FarLow) / 4, z = FrontZ + 0.13f, board = 0.025f;
        string[] jars = ["FFC24A", "E4574A", "8CC66C", "F79646", "FFC24A", "B39AE6", "E4574A"];
        for (int i = 0; i < 9; i++)
        {
            float x = from + 0.2f + 0.325f * i;
            Vector3 bread = new(x, FarLow + step + board + 0.09f, z), pot = new(x, FarLow + 3 * step + board, z);
            g.Color(i % 3 == 1 ? "C98248" : "DD9146").Ball(bread, new(0.14f, 0.095f, 0.1f), 2);
            foreach (int cut in (int[])[-1, 0, 1])
                g.Color("F8DDAE").Ball(bread + V(0.05f * cut, 0.055f, 0.068f), new(0.011f, 0.036f, 0.02f), 1);
            // Plants are wider than loaves, so they stand above every second one.
            if (i % 2 > 0) continue;
            g.Color(i % 4 == 0 ? "F0806C" : "3F9C9A").Lathe(pot, [0.07f, 0, 0.095f, 0.15f, 0, 0.15f], 12);
            g.Color(i % 4 == 0 ? "6DB36A" : "8CC66C").Ball(pot + V(0, 0.23f, 0), new(0.15f, 0.12f, 0.09f), 2, 0.2f);
        }
        for (int i = 0; i < jars.Length; i++)
        {
            Vector3 jar = new(from + 0.26f + 0.415f * i, FarLow + 2 * step + board, z);
            g.Color(jars[i]).Lathe(jar, [0.09f, 0, 0.105f, 0.03f, 0.105f, 0.21f, 0.08f, 0.25f], 14);
            g.Color("FFF7EC").Lathe(jar, [0.107f, 0.06f, 0.107f, 0.17f], 14);
            g.Color(i % 2 == 0 ? "3F9C9A" : "F0806C").Lathe(jar, [0.088f, 0.25f, 0.088f, 0.3f, 0, 0.3f], 14);
        }
    }

    // A long table of goods behind the door: whoever stands in the street sees a shop, however little of it is there yet.
    void Island(Geo g)
    {
        const float a = -3.15f, b = -0.5f, z = -2.3f, top = 0.86f, middle = (a + b) / 2;
        g.Color("6DB89A").Box(middle, top / 2, z, b - a, top, 0.5f);
        g.Color("D9A066").Box(middle, top, z, b - a + 0.1f, 0.05f, 0.62f);
        for (int i = 0; i < 5; i++) g.Picture(middle + (i - 2) * 0.52f, 0.43f, z + 0.256f, 0.48f, 0.56f, sheet.Panel, back: true);
        foreach (var (x, one, two) in ((float, string, string)[])
        [
            (-2.8f, "F79646", "FFB052"), (-2.2f, "E4473A", "F0705A"), (-1.6f, "FFD23F", "FFE27A"), (-0.95f, "8CC653", "B5DB66"),
        ])
        {
            g.Color("B97A48").Box(x, top + 0.06f, z, 0.5f, 0.08f, 0.44f);
            for (int i = 0; i < 10; i++)
            {
                bool upper = i >= 8;
                g.Color(i % 3 == 1 ? two : one);
                // Eight fruits lie in two rows of four, and the last two rest on them in the gaps.
                // `i / 4` is a whole division and is done first: i = 5 gives column 1 in the row
                // nearer the street, at x -0.0575 and z 0.15.
                Vector3 at = upper ? new((i - 8.5f) * 0.115f, 0.21f, 0.05f) : new((i % 4 - 1.5f) * 0.115f, 0.125f, i / 4 * 0.15f);
                g.Ball(V(x, top, z) + at, new(0.066f), 2);
            }
        }
    }

    // What the room sees of its own front through the glass: flower boxes, awning, lanterns, the name board.
    void BuildAwning()
    {
        var front = new Layers(catalog);
        var g = front.Solid;
        foreach (float pier in StreetWall.Piers(LeftX - 3, RightX)) if (Bay(pier))
            StreetWall.Planter(g, pier + 0.2f, Min(pier + StreetWall.BayWidth, RightX));
        Awning(g, FrontFrom - 0.16f, FrontTo + 0.16f, 3, 0.2f, 0.76f, -0.22f, ShopPaint.Coral, 0.24f);
        front.Shadow(new((FrontFrom + FrontTo) / 2, 2.5f, 0.185f), new(1.95f, 0, 0), new(0, 0.75f, 0), Vector3.UnitZ, 0.42f);
        Lantern(front, FrontFrom - 0.1f);
        Lantern(front, FrontTo + 0.1f);
        for (int i = 0; i < 3; i++) front.Glow(new(-3 + i * 1.05f, 0.014f, 0.62f), new(1, 0, 0), new(0, 0, 0.95f), Up, "FFA94F", 0.42f);
        Bulbs(g);
        WindowGlimpse.Bake(g, "Awning", street, 6);
        front.Bake("Awning", street, 6);
        NameBoard();
    }

    // Little lights along the awning's hem, between its scallops.
    void Bulbs(Geo g)
    {
        // The same ends as the awning in BuildAwning, and 2.5 cm before its hem. The bulbs run
        // from end to end, so they fall between scallops when there is one more of them than there
        // are stripes.
        const float a = FrontFrom - 0.16f, b = FrontTo + 0.16f, y = 2.695f, z = 0.985f;
        const int count = 16;
        var halo = new Geo { Paint = Color.Hex("#FFB45E"), Glow = 0.5f };
        // Throws if no lantern glow has been made yet.
        var shine = new Surface(glows[Names.LanternGlow]);
        for (int i = 0; i < count; i++)
        {
            float x = a + (b - a) * i / (count - 1);
            g.Shining("FFE9B0", 1.5f, light => light.Ball(new(x, y, z), new(0.026f, 0.034f, 0.026f), 0));
            halo.Quad(new(x - 0.17f, y - 0.17f, z + 0.03f), new(x - 0.17f, y + 0.17f, z + 0.03f), new(x + 0.17f, y + 0.17f, z + 0.03f),
                new(x + 0.17f, y - 0.17f, z + 0.03f), shine, new(0, 0, 1, 1));
        }
        halo.Bake("BulbLights", street).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.1f });
    }

    // Striped cloth with a scalloped hem, from the wall at height y outwards and down.
    static void Awning(Geo g, float a, float b, float y, float z, float reach, float drop, Color paint, float stripe)
    {
        const float hem = 0.12f;
        Color light = new(1, 0.92f, 0.8f), ink = ShopPaint.Ink;
        // `| 1` makes the number odd, so both outer stripes have the awning's own colour: 3.7 m at
        // 0.24 gives 15, and 4 m gives 16 and then 17. The stripes are then stretched to fill the
        // width. Cloth too narrow for that gets two.
        int count = Math.Max(2, (int)((b - a) / stripe) | 1);
        float width = (b - a) / count, z1 = z + reach, y1 = y + drop;
        // At right angles to the slope, and upwards whichever way the cloth reaches: with reach
        // 0.76 and drop -0.22 it is (0, 0.76, 0.22). A negative `drop` leads down.
        var up = V(0, Abs(reach), -Sign(reach) * drop);
        for (int i = 0; i < count; i++)
        {
            float x0 = a + i * width, x1 = x0 + width, middle = (x0 + x1) / 2;
            var cloth = i % 2 == 0 ? paint : light;
            g.Color(cloth).Poly(up, [new(x0, y, z), new(x1, y, z), new(x1, y1, z1), new(x0, y1, z1)]);
            // The underside has the same corners with the opposite normal, and is a little darker.
            g.Color(Color.Lerp(cloth, ink, 0.16f)).Poly(-up, [new(x0, y, z), new(x1, y, z), new(x1, y1, z1), new(x0, y1, z1)]);
            g.Color(cloth);
            foreach (float side in Sides)
                g.Poly(new(0, 0, side),
                [
                    new(x0, y1, z1), new(x1, y1, z1), new(x1, y1 - hem * 0.55f, z1),
                    new(middle + width * 0.3f, y1 - hem * 0.92f, z1), new(middle, y1 - hem, z1),
                    new(middle - width * 0.3f, y1 - hem * 0.92f, z1), new(x0, y1 - hem * 0.55f, z1),
                ]);
            if (i % 2 == 0) continue;
            g.Color(paint);                                               // a seam holds the pale stripes together before a pale wall
            foreach (float side in Sides)
                g.Poly(new(0, 0, side),
                [
                    new(x0, y1, z1 + 0.003f * side), new(x1, y1, z1 + 0.003f * side),
                    new(x1, y1 - 0.022f, z1 + 0.003f * side), new(x0, y1 - 0.022f, z1 + 0.003f * side),
                ]);
        }
    }

    static void Lantern(Layers to, float x)
    {
        const float y = 2.2f, z = 0.33f;
        var g = to.Solid;
        g.Color("4A4250").Box(x, y + 0.22f, 0.186f, 0.05f, 0.3f, 0.02f, 0.008f);
        g.Path(0.019f, 6, new(x, y + 0.3f, 0.19f), new(x, y + 0.33f, z - 0.06f), new(x, y + 0.29f, z), new(x, y + 0.19f, z));
        g.Lathe(new(x, y + 0.11f, z), [0.085f, 0, 0.05f, 0.06f, 0, 0.09f], 6);
        g.Lathe(new(x, y - 0.13f, z), [0, 0, 0.05f, 0.02f, 0.055f, 0.03f], 6);
        for (int i = 0; i < 6; i++)                                       // a frame holds its glass together before a bright pillar
        {
            var (sin, cos) = SinCos(i * PI / 3);
            // The bars follow the six edges of the shade drawn below, 2 mm outside it at top and
            // bottom, so its radii and these go together.
            g.Tube(new(x + 0.052f * cos, y - 0.1f, z + 0.052f * sin), new(x + 0.072f * cos, y + 0.11f, z + 0.072f * sin), 0.008f, 4);
        }
        g.Shining("FFD68A", 1.1f, shade => shade.Lathe(new(x, y - 0.1f, z), [0.05f, 0, 0.07f, 0.21f], 6));
    }

    // The shop's name hangs from the awning over the door, to be read from the street.
    void NameBoard()
    {
        var at = V(ShopDoor.DoorX, 2.41f, 0.97f);
        var g = new Geo { Skin = toon };
        g.Color("3F6F73").Box(at, new(2.16f, 0.4f, 0.06f), 0.025f);
        // Holds for the shapes that follow until it is set back to 0, so that the hangers don't
        // shine.
        g.Glow = 0.55f;                                                   // the awning's lights reach it
        g.Color("FFF3DC").Box(at + V(0, 0, 0.025f), new(2.06f, 0.31f, 0.03f), 0.012f);
        foreach (float side in Sides)
        {
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = SinCos(i * PI / 3);
                g.Color("FFFDF7").Ball(at + V(side * 0.91f + cos * 0.045f, sin * 0.045f, 0.042f), new(0.028f, 0.028f, 0.008f));
            }
            g.Color("FFC83D").Ball(at + V(side * 0.91f, 0, 0.046f), new(0.026f, 0.026f, 0.012f));
        }
        g.Glow = 0;
        g.Color("4A4250");
        // up behind the awning's hem
        foreach (float side in Sides)
            g.Tube(at + V(side * 0.9f, 0.18f, -0.04f), at + V(side * 0.9f, 0.3f, -0.05f), 0.012f, 5);
        g.Against(Ahead);
        g.Bake("NameBoard", street).Add(new StreetSide());
        // The text lies 1.5 mm before the cream board, whose face is at 0.04, and is turned round
        // to face the street. Its box ends at 0.8 from the middle, short of the flowers' petals at
        // about 0.84.
        new Node(Names.ShopNameSign, street) { Position = at + V(0, 0, 0.0415f), Rotation = Maths.Euler(0, 180, 0) }
            .Add(new WorldText
            {
                Text = "MAHALLE MARKETİ", Font = catalog.Painted, Size = 2.2f, AutoSize = true, MinSize = 0.8f, MaxSize = 3.1f,
                Box = new(1.6f, 0.3f), Bold = true, Color = Color.Hex("E4574A"), Wrap = Wrap.None,
            })
            .Node.Add(new StreetSide());
        Plaque(new(-4.58f, 1.94f, 0.14f));
    }

    // Blue enamel beside the door, as every house here has it.
    void Plaque(Vector3 at)
    {
        var g = new Geo { Skin = toon };
        g.Color("FFFDF7").Box(at, new(0.62f, 0.33f, 0.02f), 0.012f);
        g.Color("2F62B5").Box(at + V(0, 0, 0.004f), new(0.59f, 0.3f, 0.02f), 0.01f);
        g.Bake("Plaque", street).Add(new StreetSide());
        new Node("HouseNumber", street) { Position = at + V(0, 0, 0.0155f), Rotation = Maths.Euler(0, 180, 0) }
            .Add(new WorldText
            {
                Text = "12", Font = catalog.Font, Size = 2.2f, Bold = true, Box = new(0.55f, 0.27f),
                Color = Color.Hex("FFFDF7"), Wrap = Wrap.None,
            });
    }

    // The next house on the right; it moves on when the shop grows.
    void BuildNeighbour()
    {
        // The node stands at the house's left edge, 16.4 - 8 / 2, while the shapes below are given
        // in the room's coordinates, as with the door's leaves. Moving the node moves the whole
        // house.
        var node = new Node(Names.NeighbourRight, street) { Position = new(12.4f, 0, 0) };
        var g = new Geo { Skin = toon };
        Color wall = new(0.74f, 0.84f, 0.92f), trim = new(0.97f, 0.96f, 0.93f);
        g.Color(wall).Box(16.4f, 2.9f, 0.02f, 8, 5.8f, 0.2f);
        g.Color(Color.Lerp(wall, ShopPaint.Ink, 0.22f)).Box(16.4f, 0.22f, 0.12f, 8, 0.44f, 0.06f);
        g.Color(trim).Box(16.4f, 3.05f, 0.16f, 8, 0.12f, 0.12f);
        g.Box(16.4f, 5.7f, 0.2f, 8.1f, 0.18f, 0.24f);
        for (int i = 0; i < 4; i++) foreach (float y in (float[])[1.5f, 4.2f])
        {
            float x = 13.4f + i * 2;
            g.Color(trim).Box(x, y, 0.125f, 0.96f, 1.36f, 0.05f);
            g.Color(new Color(0.44f, 0.55f, 0.66f)).Box(x, y, 0.155f, 0.8f, 1.2f, 0.02f);
            g.Color(trim).Box(x, y, 0.17f, 0.04f, 1.2f, 0.02f);
            g.Color("F0806C").Box(x, y - 0.72f, 0.22f, 0.86f, 0.14f, 0.16f, 0.02f);
            Props.Flowers(g, x - 0.36f, x + 0.36f, y - 0.62f, 0.22f, i, 1, 1);
        }
        g.Bake("House", node);
        node.Add(new StreetSide());
    }
}
