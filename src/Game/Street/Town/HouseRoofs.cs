/*
 * Builds the roof that house.Roof names, from house.Top upwards and back from house.Face. Gable
 * and Hip share Slopes and Chimneys; Mansard has its dormer windows made by HouseWindows; Flat
 * lays floor and parapet and then goes on to a terrace, a sparse roof for the view from above, or
 * the usual clutter. Along the way chimneys, perches, washing lines and lemon trees are noted in
 * Kit for the life on the roofs. Many choices come from the kit's dice, so the order of the calls
 * is part of how a house looks.
 */
using static System.MathF;
using static Pennyway.Neighbourhood;

namespace Pennyway;

/// <summary>Five kinds of roof and the clutter on them.</summary>
sealed partial class HouseRoofs(HouseKit kit, HouseWindows windows) : HousePart(kit)
{
    /// <summary>
    /// A roof that is none of the first three ends in Flat, the terrace included. The methods below
    /// add to Kit's lists and never empty them, so building a house twice with one kit notes its
    /// places twice.
    /// </summary>
    public void Build(Geo g, Geo glow, in House house)
    {
        switch (house.Roof)
        {
            case Roof.Gable: Gable(g, house); break;
            case Roof.Hip: Hip(g, house); break;
            case Roof.Mansard: Mansard(g, glow, house); break;
            default: Flat(g, house, house.Roof == Roof.Terrace); break;
        }
    }

    void Gable(Geo g, in House house)
    {
        var tile = Vary(Terracotta, 0.12f);
        // With a depth of 5 the ridge is 1.6 above the walls. The eaves start 0.12 below the top
        // and 0.28 outside, so the slope crosses the line of the front wall about 0.05 above it
        // and covers its edge.
        float top = house.Top, ridge = top + 0.32f * house.Depth;
        float face = house.Face, middle = face + house.Depth / 2, back = face + house.Depth;
        float left = house.X0 - 0.28f, right = house.X1 + 0.28f;
        g.Paint = house.Wall;
        // The triangles that close both ends stand 0.02 inside the house's edges and have the
        // colour of the wall, as they continue it.
        foreach (var (x, side) in ((float, int)[])[(house.X0 + 0.02f, -1), (house.X1 - 0.02f, 1)])
            g.Poly(new(side, 0, 0), [new(x, top, face), new(x, ridge, middle), new(x, top, back)]);
        // The ridge is as long as the eaves here, which makes both slopes rectangles.
        Slopes(g, left, right, left, right, top - 0.12f, ridge, face - 0.28f, middle, back + 0.28f, tile);
        Chimneys(g, house, ridge, middle);
    }

    void Hip(Geo g, in House house)
    {
        var tile = Vary(Terracotta, 0.12f);
        // The ridge is drawn in by half the shorter side at both ends. A house 6 wide and 8 deep
        // gives 3, so both ends meet in one point; one 8 wide and 6 deep keeps a ridge of 2.
        float half = Min(house.Width / 2, house.Depth / 2), xa = house.X0 + half, xb = house.X1 - half;
        float left = house.X0 - 0.28f, right = house.X1 + 0.28f;
        float eave = house.Top - 0.12f, ridge = house.Top + 0.3f * house.Depth;
        float front = house.Face - 0.28f, middle = house.Face + house.Depth / 2, back = house.Face + house.Depth + 0.28f;
        Slopes(g, left, right, xa, xb, eave, ridge, front, middle, back, tile);
        g.Paint = Color.Lerp(tile, ShopPaint.Ink, 0.08f);
        g.Poly(new(-1, 1, 0), [new(left, eave, front), new(xa, ridge, middle), new(left, eave, back)]);
        g.Poly(new(1, 1, 0), [new(right, eave, front), new(xb, ridge, middle), new(right, eave, back)]);
        // The ridge stops short of the sides, so the chimneys go onto the slope behind it: with
        // Chimney's own spread they stand 0 to 1.2 back, and lower by 0.09 of the depth.
        Chimneys(g, house, ridge - 0.09f * house.Depth, middle + 0.6f);
    }

    // From the eaves, `x0` to `x1`, up to the ridge, `xa` to `xb`.
    void Slopes(Geo g, float x0, float x1, float xa, float xb, float eave, float ridge, float front, float middle, float back, Color tile)
    {
        g.Paint = tile;
        g.Poly(new(0, 1, -1), [new(x0, eave, front), new(xa, ridge, middle), new(xb, ridge, middle), new(x1, eave, front)]);
        g.Paint = Color.Lerp(tile, ShopPaint.Ink, 0.12f);
        g.Poly(new(0, 1, 1), [new(x0, eave, back), new(xa, ridge, middle), new(xb, ridge, middle), new(x1, eave, back)]);
        g.Paint = Color.Lerp(tile, Color.White, 0.25f);
        g.Box((x0 + x1) / 2, eave - 0.04f, front + 0.02f, x1 - x0, 0.1f, 0.06f);
        float pitch = Atan2(ridge - eave, middle - front);
        g.Paint = Color.Lerp(tile, ShopPaint.Ink, 0.2f);
        // About one course of tiles per 0.42 of depth, but no fewer than 3 and no more than 10: a
        // run of 2.78 gives 6.6 and so 7.
        int courses = Math.Clamp((int)Round((middle - front) / 0.42f), 3, 10);
        for (int i = 1; i <= courses; i++)
        {
            // Dividing by one more than the count keeps t off 0 and 1, where the eaves board and
            // the ridge cap are. The ends move in with t, so on a hip roof the courses shorten
            // towards the ridge.
            float t = i / (courses + 1f), left = x0 + (xa - x0) * t, right = x1 + (xb - x1) * t;
            if (right - left < 0.1f) continue;
            // The strip is lifted 0.025 at right angles to the slope, hence the cosine upwards and
            // the sine towards the front; lifted straight up, it would stand off differently on
            // steep and shallow roofs.
            float y = eave + (ridge - eave) * t + 0.025f * Cos(pitch);
            float z = front + (middle - front) * t - 0.025f * Sin(pitch);
            g.Box(new((left + right) / 2, y, z), new(right - left, 0.035f, 0.07f), 0, Maths.Euler(-pitch * 180 / PI, 0, 0));
        }
        // A hip roof that ends in a point has no ridge to cap.
        if (xb - xa <= 0.05f) return;
        g.Paint = Color.Lerp(tile, ShopPaint.Ink, 0.28f);
        g.Box((xa + xb) / 2, ridge + 0.03f, middle, xb - xa + 0.1f, 0.1f, 0.16f);
    }

    void Chimneys(Geo g, in House house, float ridge, float middle)
    {
        // Six houses in ten get one chimney, somewhere in the middle part. Otherwise there are
        // two, whose ranges lie at least 0.4 apart, so they can't run into each other.
        if (Roll() < 0.6f)
        {
            Chimney(g, house, Within(0.2f, 0.8f), ridge, middle);
            return;
        }
        Chimney(g, house, Within(0.1f, 0.3f), ridge, middle);
        Chimney(g, house, Within(0.7f, 0.9f), ridge, middle);
    }

    void Chimney(Geo g, in House house, float along, float ridge, float middle)
    {
        // Along runs from 0 to 1 between points 0.5 inside the two ends: on a house 5 wide, 0.25
        // gives 1.5 from the left edge.
        float x = house.X0 + 0.5f + (house.Width - 1) * along, z = middle + Within(-0.6f, 0.6f);
        g.Paint = Chance(0.5f) ? Color.Lerp(house.Wall, ShopPaint.Ink, 0.12f) : new(0.78f, 0.5f, 0.42f);
        // The shaft reaches from 1.05 below the ridge to 0.45 above it. The long lower part is
        // needed because z may fall up to 0.6 down the slope, where the roof lies deeper.
        g.Box(x, ridge - 0.3f, z, 0.42f, 1.5f, 0.42f);
        g.Paint = Color.Lerp(ShopPaint.Ink, Color.White, 0.3f);
        g.Box(x, ridge + 0.5f, z, 0.52f, 0.1f, 0.52f);
        // Just above the cap, which ends at ridge + 0.55.
        Kit.Chimneys.Add(new(x, ridge + 0.6f, z));
    }

    void Mansard(Geo g, Geo glow, in House house)
    {
        float x0 = house.X0, x1 = house.X1, top = house.Top, face = house.Face, back = face + house.Depth;
        // The steep front leans back from 0.1 before the wall to 0.7 behind it. The 0.21 drawn in
        // at each side is what makes the flat top 0.42 narrower than the house.
        Vector3 footLeft = new(x0 - 0.1f, top, face - 0.1f), headLeft = new(x0 + 0.21f, top + 2.1f, face + 0.7f);
        Vector3 footRight = new(x1 + 0.1f, top, face - 0.1f), headRight = new(x1 - 0.21f, top + 2.1f, face + 0.7f);
        g.Paint = Slate;
        g.Poly(new(0, 0.3f, -1), [footLeft, headLeft, headRight, footRight]);
        g.Paint = Color.Lerp(Slate, ShopPaint.Ink, 0.15f);
        g.Box(house.Middle, top + 2.1f, face + house.Depth / 2 + 0.35f, house.Width - 0.42f, 0.1f, house.Depth - 0.7f);
        g.Paint = Color.Lerp(Slate, ShopPaint.Ink, 0.25f);
        g.Poly(-Vector3.UnitX, [footLeft, headLeft, headLeft with { Z = back - 0.7f }, footLeft with { Z = back }]);
        g.Poly(Vector3.UnitX, [footRight, headRight, headRight with { Z = back - 0.7f }, footRight with { Z = back }]);
        // One dormer for about 1.6 of width, from 1 to 3. A width of 4.5 gives 2.8 and so 3, in
        // the middles of three equal parts: 0.75, 2.25 and 3.75 from the left.
        int dormers = Math.Clamp((int)Round(house.Width / 1.6f), 1, 3);
        for (int i = 0; i < dormers; i++)
        {
            float x = x0 + (i + 0.5f) * house.Width / dormers;
            g.Paint = house.Trim;
            g.Box(x, top + 0.95f, face + 0.3f, 0.9f, 1.1f, 0.7f);
            g.Paint = Color.Lerp(Slate, ShopPaint.Ink, 0.1f);
            g.Prism(face - 0.08f, face + 0.7f, x - 0.56f, top + 1.48f, x, top + 1.9f, x + 0.56f, top + 1.48f);
            // The window's Z is the front of the dormer's box: 0.3 less half of 0.7 is -0.05.
            windows.Window(g, glow, house, x, top + 0.55f, 0.5f, 0.66f, face - 0.05f, door: false);
        }
    }

    void Flat(Geo g, in House house, bool terrace)
    {
        float x0 = house.X0, x1 = house.X1, middleX = house.Middle, width = house.Width;
        float top = house.Top, face = house.Face, depth = house.Depth;
        float parapet = terrace ? 0.55f : 0.7f;
        float y = top + parapet / 2;
        g.Paint = Color.Lerp(house.Wall, Color.White, 0.2f);
        // The middle of the wall lies half its thickness inside the edge, so its outer side is
        // flush with the house; the other three sides do the same.
        g.Box(middleX, y, face + 0.06f, width, parapet, 0.12f);
        g.Box(middleX, y, face + depth - 0.06f, width, parapet, 0.12f);
        g.Box(x0 + 0.06f, y, face + depth / 2, 0.12f, parapet, depth);
        g.Box(x1 - 0.06f, y, face + depth / 2, 0.12f, parapet, depth);
        g.Paint = house.Trim;
        g.Box(middleX, top + parapet + 0.03f, face + 0.06f, width + 0.06f, 0.07f, 0.18f);
        g.Paint = terrace ? new(0.86f, 0.62f, 0.5f) : new(0.93f, 0.8f, 0.66f);
        g.Box(middleX, top + 0.02f, face + depth / 2, width - 0.24f, 0.04f, depth - 0.24f);
        // The terrace is asked for before the view from above, since Terrace deals with
        // Kit.FromAbove itself. The later two returns leave out the clutter and the perch on the
        // front parapet.
        if (terrace)
        {
            Terrace(g, house);
            return;
        }
        if (Kit.FromAbove)
        {
            AiryRoof(g, house);
            return;
        }
        RoofClutter(g, house, parapet);
        RoofFeature(g, house, top + parapet + 0.07f);
        // On top of the coping, up to 0.3 of the width from the middle.
        Kit.Perches.Add(new(middleX + Within(-0.3f, 0.3f) * width, top + parapet + 0.07f, face + 0.06f));
    }

    // Stair house, tanks, a solar heater, an aerial, a dish, a washing line, pots.
    void RoofClutter(Geo g, in House house, float parapet)
    {
        float x0 = house.X0, x1 = house.X1, top = house.Top, face = house.Face, depth = house.Depth;
        StairHouse(g, house, Chance(0.5f) ? x0 + 1 : x1 - 1);

        // Some leaves out its upper end, so there are one or two tanks.
        for (int left = Some(1, 3); left > 0; left--)
        {
            float x = Between(x0 + 0.8f, x1 - 0.8f, 0.1f + 0.8f * Roll());
            // The furthest place is 2.6 before the back, so the tank keeps clear of the stair
            // house, whose front is 2 before it. With a depth of 6 the tanks lie 2.2 to 3.4 from
            // the front.
            Tank(g, new(x, top, face + 2.2f + (depth - 4.8f) * Roll()));
        }
        // Things that turn up take further rolls for their place, so changing one of these chances
        // also moves what comes after it on the roof.
        if (Chance(0.75f)) SolarHeater(g, new(Between(x0 + 1, x1 - 1, Within(0.2f, 0.8f)), top, face + 1.2f));
        if (Chance(0.7f)) Aerial(g, new(Between(x0 + 0.6f, x1 - 0.6f, Roll()), top, face + 1 + 2 * Roll()));
        if (Chance(0.55f)) Dish(g, new(Between(x0 + 0.6f, x1 - 0.6f, Roll()), top + parapet, face + depth));
        if (Chance(0.5f)) WashingLine(g, house, face + 2.5f + Within(0, 1.5f));
        if (Chance(0.6f)) Pots(g, new(x0 + 0.4f, top + 0.04f, face + 0.45f), Some(2, 5));
    }

    void Tank(Geo g, Vector3 at)
    {
        g.Paint = Chance(0.5f) ? new(0.98f, 0.95f, 0.88f) : new(0.55f, 0.76f, 0.82f);
        g.Tube(at + new Vector3(-0.55f, 0.6f, 0), at + new Vector3(0.55f, 0.6f, 0), 0.36f, Toon);
        g.Paint = ShopPaint.Ink;
        g.Box(at.X, at.Y + 0.15f, at.Z, 0.9f, 0.3f, 0.5f);
    }

    static void Aerial(Geo g, Vector3 at)
    {
        g.Paint = new(0.5f, 0.5f, 0.55f);
        g.Box(at.X, at.Y + 1.2f, at.Z, 0.04f, 2.4f, 0.04f);
        for (int i = 0; i < 3; i++) g.Box(at.X, at.Y + 1.9f + 0.22f * i, at.Z, 0.9f - 0.2f * i, 0.03f, 0.03f);
    }

    // On the parapet at the back.
    void Dish(Geo g, Vector3 at)
    {
        Vector3 middle = at + new Vector3(0, 0.32f, -0.7f);
        // Made one long, so that the factors below are distances: the pale disc ends at 0.06, a
        // little beyond the grey one at 0.05, and shows in front of it.
        var south = Vector3.Normalize(new(0.8f, 0.35f, -0.55f));
        g.Paint = new(0.72f, 0.74f, 0.78f);
        g.Tube(middle, middle + 0.05f * south, 0.28f, Toon);
        g.Paint = new(0.93f, 0.93f, 0.91f);
        g.Tube(middle + 0.045f * south, middle + 0.06f * south, 0.24f, Toon);
        g.Paint = ShopPaint.Ink;
        g.Tube(middle - new Vector3(0, 0.2f, 0), middle + 0.3f * south, 0.014f, Toon);
        g.Box(at.X, at.Y + 0.05f, at.Z - 0.66f, 0.04f, 0.6f, 0.04f);
    }

    /// <summary>
    /// Puts up the two posts and no more; the line between them is handed on as its end points,
    /// 0.04 below the tops of the posts.
    /// </summary>
    void WashingLine(Geo g, in House house, float z)
    {
        float from = house.X0 + 0.6f, to = house.X1 - 0.6f;
        g.Paint = new(0.5f, 0.5f, 0.55f);
        foreach (float x in (float[])[from, to]) g.Box(x, house.Top + 0.68f, z, 0.05f, 1.32f, 0.05f);
        Kit.WashingLines.Add((new(from, house.Top + 1.3f, z), new(to, house.Top + 1.3f, z)));
    }

    static void StairHouse(Geo g, in House house, float x)
    {
        g.Paint = Color.Lerp(house.Wall, Color.White, 0.3f);
        // The front is 2 before the back of the house and faces the street. Frame and door lie at
        // 2.01 and 2.03, each slightly further out, so that neither is hidden by what is behind
        // it.
        g.Box(x, house.Top + 1.1f, house.Face + house.Depth - 1.2f, 1.5f, 2.2f, 1.6f);
        g.Paint = house.Trim;
        g.Box(x, house.Top + 1, house.Face + house.Depth - 2.01f, 0.94f, 2, 0.03f);
        g.Paint = house.Shutter;
        g.Box(x, house.Top + 0.95f, house.Face + house.Depth - 2.03f, 0.7f, 1.8f, 0.03f);
    }

    void SolarHeater(Geo g, Vector3 at)
    {
        // The panel rises away from the street: its back edge, 0.6 from the middle, comes out
        // about 0.37 higher, close under the tank.
        var tilt = Maths.Euler(-38, 0, 0);
        g.Paint = new(0.24f, 0.32f, 0.5f);
        g.Box(at + new Vector3(0, 0.6f, 0), new(1.3f, 0.06f, 1.2f), 0, tilt);
        g.Paint = new(0.62f, 0.68f, 0.76f);
        for (int i = 1; i <= 3; i++) g.Box(at + new Vector3(-0.65f + 0.325f * i, 0.62f, 0), new(0.025f, 0.065f, 1.2f), 0, tilt);
        g.Paint = new(0.88f, 0.88f, 0.86f);
        g.Tube(at + new Vector3(-0.68f, 1.12f, 0.55f), at + new Vector3(0.68f, 1.12f, 0.55f), 0.2f, Toon);
        g.Paint = ShopPaint.Ink;
        g.Box(at.X, at.Y + 0.35f, at.Z + 0.5f, 1.2f, 0.7f, 0.04f);
    }

    // A corner to sit, a pigeon coop, a cat on the parapet, or nothing.
    void RoofFeature(Geo g, in House house, float coping)
    {
        // One roll decides between four cases: corner 30 in a hundred, coop 15, cat 15, nothing
        // 40. A roll of 0.5 gives the cat. The bounds have to rise from test to test, as each
        // relies on the one before having failed.
        float chance = Roll(), top = house.Top, face = house.Face;
        if (chance < 0.3f) Corner(g, new(house.Middle, top, face));
        else if (chance < 0.45f) PigeonCoop(g, new(house.Middle + Within(-0.6f, 0.6f), top, face + 3.2f));
        else if (chance < 0.6f) Cat(g, new(Chance(0.5f) ? house.X0 + 0.35f : house.X1 - 0.35f, coping, face));
    }

    void Corner(Geo g, Vector3 at)
    {
        // The point handed in is above the front wall, so the corner begins 2.4 behind it, with
        // three or four pots.
        Pots(g, at + new Vector3(-0.6f, 0.04f, 2.4f), Some(3, 5));
        g.Paint = Wood;
        g.Box(at.X + 0.4f, at.Y + 0.4f, at.Z + 3.4f, 0.7f, 0.05f, 0.5f);
        g.Box(at.X + 0.4f, at.Y + 0.2f, at.Z + 3.4f, 0.05f, 0.4f, 0.05f);
        g.Paint = ShopPaint.Coral;
        g.Box(at + new Vector3(-0.2f, 0.3f, 3.5f), new(0.4f, 0.04f, 0.6f), 0, Maths.Euler(0, 0, 20));
    }

    void PigeonCoop(Geo g, Vector3 at)
    {
        g.Paint = Vary(Wood, 0.2f);
        g.Box(at.X, at.Y + 0.95f, at.Z, 1.4f, 0.9f, 0.9f);
        g.Paint = Color.Lerp(Wood, ShopPaint.Ink, 0.3f);
        g.Box(at.X, at.Y + 1.45f, at.Z, 1.6f, 0.08f, 1.1f);
        foreach (float side in Geo.Sides) g.Box(at.X + side * 0.6f, at.Y + 0.25f, at.Z, 0.06f, 0.5f, 0.06f);
        g.Paint = new(0.62f, 0.64f, 0.68f);
        g.Box(at.X, at.Y + 0.95f, at.Z - 0.46f, 1.2f, 0.7f, 0.01f);
        // Just over the coop's roof, which ends at 1.49.
        Kit.Perches.Add(at + new Vector3(0, 1.5f, 0));
    }

    void Cat(Geo g, Vector3 at)
    {
        g.Paint = Chance(0.5f) ? new(0.35f, 0.33f, 0.36f) : new(0.96f, 0.95f, 0.92f);
        g.Sphere(at + new Vector3(0, 0.08f, 0.08f), new(0.2f, 0.1f, 0.12f), Toon, 1);
        g.Sphere(at + new Vector3(-0.16f, 0.12f, 0.08f), new(0.08f), Toon, 1);
    }

    /// <summary>
    /// Holds t within 0 and 1, so a place never leaves its range: from 2 to 4, a t of 1.3 gives 4.
    /// </summary>
    static float Between(float from, float to, float t) => from + (to - from) * Math.Clamp(t, 0, 1);

    // Seen from close by a roof has its stairs, a tree, and one thing more, with room around them.
    void AiryRoof(Geo g, in House house)
    {
        bool left = house.Middle < 0;                                     // out of the way of clock and sea
        // The stairs go to the side away from X = 0 and the tree to the opposite one. Nothing on
        // this roof is rolled, so it follows from the house's place and trade alone.
        float stairs = left ? house.X0 + 1 : house.X1 - 1;
        StairHouse(g, house, stairs);
        if (house.Trade is Trade.Cafe or Trade.Barber) return;            // there somebody drinks tea
        // On the stair house's roof, 0.2 behind its front edge.
        Kit.Perches.Add(new(stairs, house.Top + 2.2f, house.Face + house.Depth - 1.8f));
        LemonTree(g, Kit, new(left ? house.X1 - 0.7f : house.X0 + 0.7f, house.Top, house.Face + house.Depth - 1.2f));
        if (house.Trade is Trade.Watchmaker or Trade.Greengrocer) SolarHeater(g, new(house.X0 + 1.2f, house.Top, house.Face + 2.4f));
        else WashingLine(g, house, house.Face + 2.6f);
    }

    public static void LemonTree(Geo g, HouseKit kit, Vector3 tub)
    {
        g.Paint = Terracotta;
        g.Lathe(tub, [0.24f, 0, 0.32f, 0.45f, 0, 0.42f], 8);
        int usual = g.SphereDetail;
        // The detail belongs to g and would hold for later spheres too, so it is put back after
        // the crown; a finer setting than 2 is kept.
        g.SphereDetail = Math.Max(usual, 2);                              // it stands near the window
        g.Paint = Leaf;
        g.Ball(tub + new Vector3(0, 1.05f, 0), new(0.5f, 0.55f, 0.5f), 2, 0.08f);
        g.SphereDetail = usual;
        // Notes the middle of the crown, the same point as the ball above, which is what Lemons
        // expects as its tree. The fruit is not hung here.
        kit.LemonTrees.Add(tub + new Vector3(0, 1.05f, 0));
    }

    /// <summary>Hangs lemons on the side of a tree that the shop's windows see, and round from there.</summary>
    public static void Lemons(Geo g, Vector3 tree)
    {
        for (int i = 0; i < 7; i++)
        {
            // The heights go from 0.6 down to -0.6, and reach is the radius left at that height on
            // a ball of radius 1: 0.8 at 0.6, 1 at 0. The root therefore always has a positive
            // number.
            float y = 0.6f - 0.2f * i;
            float reach = Sqrt(1 - y * y);
            float angle = 2.4f * i + 0.4f;
            // A turn of 2.4 radians between lemons keeps them from lining up, and the negative Abs
            // folds those behind the tree to the front.
            Vector3 outward = new(reach * Cos(angle), y, -reach * Abs(Sin(angle)));
            // The factors are slightly larger than the crown's 0.5, 0.55 and 0.5, so the lemons
            // stand out of the leaves. The added vector turns them upwards and to the front.
            Lemon(g, tree + outward * new Vector3(0.52f, 0.57f, 0.6f), Vector3.Normalize(outward + new Vector3(0, 0.8f, -1.6f)));
        }
    }

    // Only the side that is seen, with a dab of light.
    static void Lemon(Geo g, Vector3 at, Vector3 outward)
    {
        // Outward has to be of length one and not point straight up or down, or there is no
        // sideways direction to find. Lemons keeps to this: its -1.6 in Z always leaves a part
        // towards the front.
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward)), up = Vector3.Cross(outward, right);
        Span<Vector3> rim = stackalloc Vector3[8], dab = stackalloc Vector3[4];
        for (int i = 0; i < 8; i++)
        {
            // Corners 2 and 6, at the top and bottom, reach 0.15 and make the tips.
            float tip = i % 4 == 2 ? 0.15f : 0.115f;                      // it is longer than wide
            rim[i] = at + 0.095f * Cos(i * PI / 4) * right + tip * Sin(i * PI / 4) * up;
        }
        for (int i = 0; i < 4; i++)
        {
            // A small diamond, moved up and to one side of the middle; the 0.01 outwards keeps it
            // from lying in the same plane as the fruit.
            float aside = 0.032f * Cos(i * PI / 2) - 0.03f, above = 0.045f * Sin(i * PI / 2) + 0.035f;
            dab[i] = at + 0.01f * outward + aside * right + above * up;
        }
        g.Paint = Gold;
        g.Poly(outward, rim);
        g.Paint = Color.Lerp(Gold, Color.White, 0.55f);
        g.Poly(outward, dab);
    }
}
