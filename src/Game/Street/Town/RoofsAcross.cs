/*
 * Builds the opposite houses for a view from the upper storeys, as one mesh of solid faces and one
 * of glows. Build is an iterator that works only while the caller steps through it: each house
 * goes through the shared builder and a sieve, then roof gardens, details, shade and snow follow
 * before the baking. The shared kit carries places and lists from the houses to the later steps,
 * so the order matters, and Tell belongs after Build. The helpers take their variety from hashes
 * and indexes instead of random numbers, so shapes stay put from run to run.
 */
using static System.MathF;
using static Pennyway.Neighbourhood;

namespace Pennyway;

/// <summary>The houses across as the upper storeys look down on them: roofs, upper walls, and what people do up there.</summary>
public sealed partial class RoofsAcross(HouseKit kit, HouseBuilder builder) : HousePart(kit)
{
    /// <summary>
    /// Sift lets a face stay if its upper reach passes this height; glows and flower boxes are
    /// judged by their middle alone.
    /// </summary>
    const float LowestSeen = 3.4f;                                        // metres: the street itself stays out
    /// <summary>
    /// A petal's rim reaches only 0.075 m, so Sift would drop it. Details that small have to be
    /// added after the last Sift.
    /// </summary>
    const float SmallestSeen = 0.115f;                                    // metres: what is smaller than a hand stays out

    /// <summary>
    /// Three places along the street at two heights, 9.6 m before the fronts. A new place to look
    /// down from has to be added here, or faces turned only to it will be missing.
    /// </summary>
    static readonly Vector3[] eyesAbove =
        [new(-3, 5.6f, -2), new(4, 5.6f, -2), new(18, 5.6f, -2), new(-3, 13, -2), new(4, 13, -2), new(18, 13, -2)];

    // Turned to one of the places from which the player looks down. Asked for every face of the town.
    static bool Faces(Vector3 middle, Vector3 facing)
    {
        // One eye is enough. A flat roof at 8.22 m turns its back on the eyes at 5.6 m but faces
        // those at 13 m, so it stays; a back wall facing +z has a negative product for all six and
        // goes. A face seen exactly edge-on gives 0 and doesn't count.
        foreach (var eye in eyesAbove) if (Vector3.Dot(facing, eye - middle) > 0) return true;
        return false;
    }

    /// <summary>Builds the houses, one a step, coarser than from the street.</summary>
    public IEnumerable<int> Build(Node town, TimeOfYear season)
    {
        // The kit also served the houses seen from the street. What its lists still held would be
        // decorated here and told to the town a second time.
        Kit.Chimneys.Clear();
        Kit.Perches.Clear();
        Kit.WashingLines.Clear();
        Kit.LemonTrees.Clear();
        Kit.FlowerBoxes.Clear();
        Geo g = new() { Skin = Toon, BevelFloor = 1, SphereDetail = 1 };
        Geo glow = new();
        for (int i = 0; i < Across; i++)
        {
            var house = HouseAcross(i);
            // Lower in this view only by what is built here. The heights in TerraceWalls and
            // RoofGarden's calls are plain numbers that don't follow, so a change of storeys must
            // be carried over to them by hand.
            if (HidesSea(house.Trade)) house.Storeys--;
            // The flag sits on the shared kit, so it is set just around this call and is down
            // again before the yield lets other code run.
            Kit.FromAbove = true;
            builder.Build(g, glow, house);
            Kit.FromAbove = false;
            Sift(g);                                                      // or the lists would grow by whole houses
            // The number isn't steady progress: Across comes twice further down, and the baking
            // passes on numbers of its own.
            yield return i;
        }
        // The gardens come before the last Sift, so their tiny faces are dropped too, and before
        // AddDetails, which hangs lemons on the trees listed in the kit.
        RoofGarden(g, glow, new(-8.1f, 8.22f, 10.1f), Blooms[0], Accents[1], -1);
        RoofGarden(g, glow, new(4.5f, 8.22f, 9.9f), Blooms[1], Accents[0], 1);
        Sift(g);
        yield return Across;
        AddDetails(g, glow, season);                                      // after the sifting: close enough for petals
        yield return Across;
        // Between darkens only steep faces, and more the lower they are: 0.7 at the ground, 0.35
        // at 4 m, nothing from 8 m up. Coming after the details, it reaches the flowers on the
        // walls as well; coming before the snow, it leaves that unshaded.
        g.Shade(0, new(0.84f, 0.66f, 0.68f), Between);
        if (season == TimeOfYear.Winter) TownBuilder.Snow(g);
        yield return Across + 1;
        // Baked in parts of 12 m, twice the street's length. The parts are made while this loop
        // runs, so a caller that stops early gets an unfinished row.
        foreach (int part in g.BakeParts(new Node("AcrossAbove", town), 2 * PartLength)) yield return part;
        // Without glow materials the gathered glow faces are simply let go, and the iterator ends
        // some steps sooner.
        if (!Kit.Shines) yield break;
        yield return Across + 1;
        // Glows are kept or dropped by the height of their middle alone; size and direction, which
        // count for solid faces, are not asked here.
        glow.Keep(static (middle, _, _) => middle.Y > LowestSeen);
        glow.BakeParts("AcrossAboveLights", town, 2 * PartLength).Add(new ShinesBy { Source = ShinesBy.Kind.Town });

        // less light reaches down between the walls
        static float Between(Vector3 at, Vector3 facing) => Abs(facing.Y) < 0.3f ? 0.7f * Math.Clamp(1 - at.Y / 8, 0, 1) : 0;
    }

    /// <summary>
    /// Houses of these trades lose a storey in Build. A trade that isn't named here keeps its full
    /// height.
    /// </summary>
    static bool HidesSea(Trade trade) => trade is Trade.Cafe or Trade.Bakery or Trade.Barber or Trade.Greengrocer;

    /// <summary>
    /// A face must pass three tests: big enough, high enough or more than half a metre behind the
    /// fronts, and turned to an eye. So a terrace floor at 3 m stays though it is low, while a shop
    /// front at 2 m goes. The answer depends on the face alone, so sifting the kept ones again
    /// after the next house does no harm.
    /// </summary>
    static void Sift(Geo g) => g.Keep(static (middle, facing, reach) =>
        reach > SmallestSeen && (middle.Y + reach > LowestSeen || middle.Z > FaceZ + 0.5f) && Faces(middle, facing));

    /// <summary>
    /// Nothing added from here on is sifted, so each face costs its full share of the mesh: add
    /// only what can be seen from above.
    /// </summary>
    void AddDetails(Geo g, Geo glow, TimeOfYear season)
    {
        Lantern(g, glow, Kit.TerraceSeat + new Vector3(-0.72f, 0.74f, 0.2f));
        FairyLights(g, glow);
        TerraceWalls(g, glow);
        ParapetFlowers(g, bare: season == TimeOfYear.Winter);
        VineLeaves(g);
        foreach (var tree in Kit.LemonTrees) HouseRoofs.Lemons(g, tree);
        // Sift thins the mesh, not this list, so boxes down at the street have to be passed over
        // here.
        foreach (var (at, wide) in Kit.FlowerBoxes) if (at.Y > LowestSeen) BoxFlowers(g, at, wide);
    }

    static void BoxFlowers(Geo g, Vector3 at, float width)
    {
        for (int i = 0; i < 10; i++)
        {
            // Ten stems from one end to the other, since i / 9 - 0.5 runs from -0.5 to 0.5. Their
            // heights go round 0, 0.14 and 0.07 m, which hides the even row.
            Vector3 stem = new(width * (i / 9f - 0.5f), 0.07f * (i * 2 % 3), 0);
            // The kind hangs on the box's place, so one box has one sort of flower. The 99 keeps
            // the index from going negative, down to x = -33: at -8.1 it is 74.
            Petals(g, at + stem, new(0, 0.3f, -1), BloomOrLeaf(i, 4, (int)(at.X * 3 + 99)), i);
        }
    }

    /// <summary>Tells the life of the town what hangs, smokes and sits on these roofs.</summary>
    public void Tell(TownBuilder town)
    {
        // The entries are copied over, so clearing the kit later takes nothing from the town; but
        // a second call would add them again.
        town.WashingLines.AddRange(Kit.WashingLines);
        // These go in front, which shifts the index of each chimney the town already has.
        town.Chimneys.InsertRange(0, Kit.Chimneys);
        town.Perches.AddRange(Kit.Perches);
        town.Reader = Kit.TerraceSeat;
        town.TerraceCat = Kit.TerraceCat;
    }

    // The side walls that look down on the florist's terrace: shuttered windows with flowers.
    void TerraceWalls(Geo g, Geo glow)
    {
        // House numbers and heights are set by hand and must match the row that HouseAcross gives.
        // Plaster carries each wall another 0.7 m above `high`.
        SideWall(g, glow, house: 5, way: 1, low: 3.6f, high: 8.2f);
        SideWall(g, glow, house: 7, way: -1, low: 3.6f, high: 5.6f);
        SideWall(g, glow, house: 8, way: -1, low: 5.8f, high: 8.2f);
    }

    // `way`: 1 for a wall that looks to the right, -1 to the left.
    void SideWall(Geo g, Geo glow, int house, int way, float low, float high)
    {
        var plaster = HouseAcross(house).Wall;
        float x = way > 0 ? HouseAcross(house).X1 : HouseAcross(house).X0;
        Plaster(g, x, way, low, high, plaster);
        BareBricks(g, x, way, low, high);
        // Only the two walls that end at 8.2 m get ivy. It starts 2 cm above the plaster's upper
        // edge, which lies at high + 0.7.
        if (high > 8) Ivy(g, x, way, high + 0.72f);
        // Three columns, at 1.6, 3.8 and 6 m behind the front. Sills go down a storey of 2.6 m at
        // a time: from 3.6 to 8.2 m that gives 6.3 and 3.7, two rows; the other two walls have
        // room for one.
        for (float z = FaceZ + 1.6f; z < FaceZ + 6.5f; z += 2.2f)
            for (float sill = high - 1.9f; sill > low; sill -= 2.6f)
            {
                SideWindow(g, glow, x, way, sill, z, plaster);
                SideFlowers(g, x, way, sill, z);
            }
    }

    // Where the plaster has come off: three places with two rows of bricks.
    static void BareBricks(Geo g, float x, int way, float low, float high)
    {
        for (int i = 0; i < 18; i++)
        {
            // Splits one count into place, row and brick: i = 10 is place 1, row 1, brick 1.
            int place = i / 6, row = i % 6 / 3, brick = i % 3;
            float along = FaceZ + 0.5f + 2.2f * place + 0.3f * brick + 0.15f * row;
            // The hash takes the place and not the brick, so the six bricks of a place stay
            // together. Steps of 0.3 and 0.12 m against bricks of 0.27 by 0.1 leave the joints,
            // and the upper row is shifted by half a step.
            float y = low + 0.5f + (high - low - 0.9f) * Geo.Hash(place, (int)high) + 0.12f * row;
            float at = x + way * 0.02f, end = along + 0.27f;
            g.Paint = Color.Lerp(Terracotta, new(0.96f, 0.8f, 0.66f), 0.35f + 0.3f * Geo.Hash(i, 2));
            g.Poly(new(way, 0, 0), [new(at, y, along), new(at, y + 0.1f, along), new(at, y + 0.1f, end), new(at, y, end)]);
        }
    }

    void SideWindow(Geo g, Geo glow, float x, int way, float sill, float z, Color plaster)
    {
        // Whether somebody is at home follows from the window's place, so it doesn't change
        // between builds. With the sill at 6.3, z = 9.2 gives 33, which 3 divides: dark. z = 11.4
        // gives 40: lit.
        bool home = (int)(z * 3 + sill) % 3 != 0;
        float lit = home ? Lighting.Window(Geo.Hash(z, sill)) : 0;
        Color pane = home ? new(1, 0.76f, 0.48f) : PaneColor;
        // Shutters, frame and pane are whole plates, each smaller and further out than the last,
        // so what sticks out of the one behind forms its border. Equal lifts would make them
        // flicker.
        Layer(Shutters[2], 0.82f, 0, 1.2f, 0.03f);
        Layer(Color.White, 0.44f, 0, 1.16f, 0.05f);
        g.Glow = lit;
        Layer(pane, 0.36f, 0.04f, 1.1f, 0.07f);
        // The glow stays on for whatever is drawn next, so it must be off before the bars and
        // shadows.
        g.Glow = 0;
        // Reveal repeats the pane's and shutters' measures (0.36, 0.04, 1.1, 0.82) as constants of
        // its own and lies just before the pane's 0.07; change both together.
        Reveal(g, x, way, sill, z, plaster, pane);
        // A dark window has no halo, and neither has a lit one when the scene brought no round
        // glow material.
        if (!home || Kit.Round is not { } round) return;
        float off = x + way * 0.12f, low = sill - 0.5f, high = sill + 1.7f;
        (glow.Paint, glow.Glow) = (new(0.5f, 0.22f, 0.05f), lit);
        glow.Quad(new(off, low, z - 1), new(off, high, z - 1), new(off, high, z + 1), new(off, low, z + 1), round, new(0, 0, 1, 1));

        void Layer(Color paint, float half, float from, float to, float lift)
        {
            g.Paint = paint;
            float at = x + way * lift, under = sill + from, over = sill + to;
            g.Poly(new(way, 0, 0), [new(at, under, z - half), new(at, over, z - half), new(at, over, z + half), new(at, under, z + half)]);
        }
    }

    static void SideFlowers(Geo g, float x, int way, float sill, float z)
    {
        g.Paint = Terracotta;
        g.Box(x + way * 0.16f, sill - 0.1f, z, 0.26f, 0.2f, 1.1f);
        g.Paint = Leaf;
        g.Box(x + way * 0.17f, sill + 0.04f, z, 0.2f, 0.12f, 1.04f);
        for (int i = 0; i < 11; i++)
        {
            // The blossoms stand in three depths and three heights, around the front edge of the
            // box, so they spill over it.
            Vector3 at = new(x + way * (0.28f + 0.02f * (i % 3)), sill + 0.02f + 0.07f * (i * 2 % 3), z - 0.48f + i * 0.096f);
            Petals(g, at, new(way, 0.35f, 0), BloomOrLeaf(i, 3, (int)(z + sill)), i);
        }
    }

    // Hangs down from a roof's edge in long tongues: a dark thicket, and leaves before it that grow lighter towards their tips.
    void Ivy(Geo g, float wall, int way, float top)
    {
        const int strips = 22;
        const int leaves = 250;
        const float length = 6;                                           // metres along the edge
        Color deep = Color.Lerp(Leaf, ShopPaint.Ink, 0.2f), fresh = new(0.66f, 0.84f, 0.42f);
        g.Paint = deep;
        for (int i = 0; i < strips; i++)
        {
            float a = i / (float)strips, b = (i + 1f) / strips;
            // The thicket falls only 0.82 of the way, so the loose leaves reach past its straight
            // lower edges and hide them.
            float at = wall + way * 0.05f, underA = top - 0.82f * Drop(a), underB = top - 0.82f * Drop(b);
            g.Poly(new(way, 0, 0), [new(at, top, Z(a)), new(at, underA, Z(a)), new(at, underB, Z(b)), new(at, top, Z(b))]);
        }
        for (int i = 0; i < leaves; i++)
        {
            float along = Geo.Hash(i, 21);
            // The first fifty leaves line the roof's edge, where the thicket would otherwise begin
            // with a hard line; the others scatter down to the tips.
            float down = i < leaves / 5 ? 0 : Geo.Hash(i, 22);
            float size = 0.1f + 0.045f * Geo.Hash(i, 24);
            float before = Geo.Hash(i, 25);                               // the outer ones catch the light
            Vector3 at = new(wall + way * (0.07f + 0.12f * before), top + 0.05f - down * Drop(along), Z(along));
            var green = Color.Lerp(Color.Lerp(deep, Leaf, 0.75f), fresh, before * (0.3f + 0.7f * down));
            // Every third leaf is tilted upwards, for eyes that look down; all lean towards the
            // window, which is -z.
            Foliage(g, at, new(way, i % 3 == 0 ? 1.1f : 0.25f, -1.1f), green, i, size);
        }

        static float Z(float along) => FaceZ + 0.3f + length * along;
        float Drop(float along)
        {
            // Two waves of different length make broad tongues with small tips, and `way` shifts
            // them so that opposite walls differ. With the hash, which holds for one strip's
            // width, the drop lies between 0.3 and 1.38 m. Neighbouring strips ask for the same
            // `along` at their shared edge, so they meet.
            float tongues = 0.62f * Abs(Sin(5 * along + way)), tips = 0.34f * Abs(Sin(13 * along + 2 * way));
            return 0.3f + tongues + tips + 0.12f * Geo.Hash((int)(along * strips), way + 3);
        }
    }

    // One round leaf, dark where it hangs and light at its tip.
    static void Foliage(Geo g, Vector3 at, Vector3 facing, Color paint, int turn, float size)
    {
        facing = Vector3.Normalize(facing);
        // `facing` must not point straight up or down: the cross product would be zero and the
        // leaf's corners not numbers.
        Vector3 level = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, facing)), up = Vector3.Cross(facing, level);
        var (sin, cos) = SinCos(0.9f * Sin(turn * 2.4f));                 // they hang, each a little aside
        Vector3 down = (level * sin - up * cos) * size, aside = (level * cos + up * sin) * size;
        Color leaf = Dull(paint);
        Color stalk = Dull(Color.Lerp(paint, ShopPaint.Ink, 0.13f));
        Color tip = Dull(Color.Lerp(paint, Color.White, 0.16f));
        // `at` is near the leaf's middle, not its stalk. The corners run from stalk round the tip
        // to stalk, in the same order as the colours below; at size 0.115 the leaf is about 0.2 m
        // wide.
        Span<Vector3> rim = [On(0.5f, -0.65f), On(0.85f, 0.2f), On(0, 1), On(-0.85f, 0.2f), On(-0.5f, -0.65f)];
        g.AddShaded(facing, rim, [stalk, leaf, tip, leaf, stalk]);

        Vector3 On(float right, float low) => at + right * aside + low * down;
    }

    // How far a bougainvillea falls over the next roof's edge, and round its corner over the side wall. Metres.
    static readonly (float X, float Down)[] overEdge =
    [
        (-0.42f, 0.78f), (-0.3f, 0.5f), (-0.48f, 0.26f), (0.02f, 0.42f), (-0.2f, 0.08f), (0.16f, 0.16f), (0.5f, 0.3f), (0.46f, 0.02f),
        (0.82f, 0.1f), (1.12f, 0.02f), (0.2f, 0.56f), (0.45f, 0.54f), (0.72f, 0.42f), (1.5f, 0.1f), (1.9f, 0.05f), (2.2f, 0.2f),
        (2.35f, 0.46f),
    ];
    /// <summary>
    /// Along counts back from the front, Down from 6.3 m. The index seeds each tuft's look, so a
    /// new entry is best put at the end.
    /// </summary>
    static readonly (float Along, float Down)[] overSide = [(0.3f, 0.16f), (0.8f, 0.4f), (1.4f, 0.14f), (2.1f, 0.34f)];

    // Boxes along the terrace, and the bougainvillea; `bare`: it has only leaves.
    void ParapetFlowers(Geo g, bool bare)
    {
        // The boxes take their height and place from the cat, so the kit has to know it by now.
        // Boxes 1 m wide, 1.35 m apart, leave gaps of 0.35 m.
        float edge = Kit.TerraceCat.Y - 0.26f;
        for (int box = 0; box < 3; box++) ParapetBox(g, box, Kit.TerraceCat.X + 0.9f + 1.35f * box, edge);
        for (int i = 0; i < overEdge.Length; i++)
        {
            var (x, down) = overEdge[i];
            // The further down a tuft hangs, the smaller it is: 0.33 m across the edge shrinks to
            // 0.23 at a fall of 0.78.
            Tuft(g, new(x, 6.36f - down, FaceZ - 0.04f), 0.33f - 0.13f * down, aside: false, i, bare);
        }
        float corner = HouseAcross(7).X0 - 0.04f;
        for (int i = 0; i < overSide.Length; i++)
        {
            var (along, down) = overSide[i];
            Tuft(g, new(corner, 6.3f - down, FaceZ + along), 0.34f, aside: true, i, bare);
        }
    }

    static void ParapetBox(Geo g, int number, float x, float edge)
    {
        g.Paint = Terracotta;
        g.Box(x, edge, FaceZ - 0.1f, 1, 0.2f, 0.22f);
        g.Paint = Leaf;
        g.Box(x, edge + 0.14f, FaceZ - 0.1f, 0.96f, 0.14f, 0.2f);
        for (int i = 0; i < 16; i++)
        {
            Vector3 at = new(x - 0.47f + 0.0625f * i, edge + 0.13f + 0.07f * (i * 2 % 3), FaceZ - 0.23f);
            Petals(g, at, new(0, 0.3f, -1), BloomOrLeaf(i, 4, number), i);
        }
    }

    // A cushion of blossoms, or of leaves where it is `bare`. `aside`: on a wall that looks to the left.
    static void Tuft(Geo g, Vector3 middle, float size, bool aside, int number, bool bare)
    {
        // `round` is flat in depth, and Turned swaps x and z to lay it on the side wall.
        // `toWindow` is taken off after that swap, so blossoms on the side wall still look towards
        // the player.
        Vector3 round = new(size, size * 0.72f, 0.2f), toWindow = new(0, 0, aside ? 1.2f : 0);
        g.Paint = Color.Lerp(Leaf, ShopPaint.Ink, 0.12f * (number % 3));
        g.Ball(middle, Turned(round * 0.9f), aside ? 0 : 1, 0.2f);
        int count = bare ? 11 : 15;
        for (int k = 0; k < count; k++)
        {
            var (sin, cos) = SinCos(2.4f * k + number);
            // Turning 2.4 radians a step while the radius grows with the square root spreads the
            // blossoms evenly over the disc, with no rings or bare middle.
            float reach = Sqrt((k + 0.5f) / count), tone = Geo.Hash(number, k);
            // Points of the disc are lifted onto a dome towards the viewer. 1.06 keeps the root
            // above zero: the largest squared reach is 14.5 / 15, about 0.97.
            Vector3 outward = new(cos * reach, sin * reach, -Sqrt(1.06f - reach * reach)), at = middle + Turned(round * outward);
            if (bare)
            {
                var green = Color.Lerp(Leaf, new(0.7f, 0.76f, 0.42f), tone);
                Foliage(g, at, Turned(new(outward.X * 0.5f, 0.5f + outward.Y, -1)), green, k + number, 0.115f);
                continue;
            }
            var paint = k % 5 == 4 ? Color.Lerp(Leaf, Color.White, 0.15f) : Color.Lerp(rose, pale, tone);
            Petals(g, at, Turned(new(outward.X * 0.5f, outward.Y * 0.5f + 0.2f, -1)) - toWindow, paint, k + number);
        }

        Vector3 Turned(Vector3 way) => aside ? new(way.Z, way.Y, way.X) : way;
    }

    static readonly Color rose = new(0.93f, 0.36f, 0.58f);
    static readonly Color pale = new(0.99f, 0.66f, 0.76f);

    // Over the pergola's soft heaps, along its front and its sides.
    void VineLeaves(Geo g)
    {
        const int count = 200;
        for (int i = 0; i < count; i++)
        {
            float y = Geo.Hash(i, 12);
            var (x, z) = HouseRoofs.Frame(Geo.Hash(i, 11), Geo.Hash(i, 13), i);
            // x, y and z are shares of the way between the pergola's two corners, so the leaves
            // follow it if it is moved or resized.
            Vector3 part = new(x, y, z), at = Kit.PergolaFrom + (Kit.PergolaTo - Kit.PergolaFrom) * part;
            Foliage(g, at, new(x - 0.5f, 0.3f + 0.5f * y, -1), Color.Lerp(Leaf, new(0.66f, 0.84f, 0.42f), Geo.Hash(i, 14)), i, 0.115f);
        }
    }

    // In a box of one kind of flower every so many are leaves.
    static Color BloomOrLeaf(int i, int every, int kind) =>
        i % every == every - 1 ? Color.Lerp(Leaf, Color.White, 0.2f) : Blooms[kind % Blooms.Length];

    // One blossom, or a leaf: five corners around a pale heart.
    static void Petals(Geo g, Vector3 at, Vector3 facing, Color paint, int turn, float size = 0.075f)
    {
        facing = Vector3.Normalize(facing);
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, facing)), up = Vector3.Cross(facing, right);
        Span<Vector3> rim = stackalloc Vector3[5], heart = stackalloc Vector3[3];
        for (int i = 0; i < 5; i++) rim[i] = at + On(0.7f * turn + i * Tau / 5, size);
        // The heart lies 12 mm before the petals, or the two would fight for the same place.
        for (int i = 0; i < 3; i++) heart[i] = at + 0.012f * facing + On(turn + i * Tau / 3, size * 0.32f);
        (g.Paint, g.Blooming) = (paint, paint.G <= paint.R);             // what is green is a leaf
        g.Poly(facing, rim);
        // Red against green decides between blossom and leaf: a blossom's heart is nearly cream, a
        // leaf's barely lighter. A flower colour with more green than red would therefore be drawn
        // as a leaf.
        g.Paint = Color.Lerp(paint, new(1, 0.95f, 0.78f), paint.G > paint.R ? 0.2f : 0.75f);
        g.Poly(facing, heart);
        g.Blooming = false;

        Vector3 On(float angle, float reach) => (right * Cos(angle) + up * Sin(angle)) * reach;
    }

    // On the tea table: by its light one reads the paper until late.
    void Lantern(Geo g, Geo glow, Vector3 at)
    {
        g.Paint = ShopPaint.Teal;
        foreach (float y in (float[])[0, 0.24f]) g.Lathe(at + new Vector3(0, y, 0), [0.1f, 0, 0.05f, 0.06f, 0, 0.06f], 6);
        (g.Paint, g.Glow) = (new(1, 0.72f, 0.4f), 1);
        // The numbers go in pairs of radius and height: a glass 0.08 m in radius, between the foot
        // and the lid drawn above.
        g.Lathe(at, [0.08f, 0.05f, 0.08f, 0.24f], 6);
        g.Glow = 0;
        Glow(glow, at + new Vector3(0.3f, 0.1f, -0.7f), new(3.6f, 2.6f), 0.9f, new(0.8f, 0.46f, 0.16f), round: true);
    }

    // From house to house across the terrace, in one long bow.
    void FairyLights(Geo g, Geo glow)
    {
        const int bulbs = 11;
        Vector3 from = new(-6.4f, 7.4f, FaceZ + 0.6f), to = new(-0.6f, 6.2f, FaceZ + 1.4f), last = from;
        g.Paint = Wood;
        foreach (var hook in (Vector3[])[from, to]) g.Ball(hook, new(0.06f, 0.09f, 0.09f), 1);
        // Eleven bulbs need twelve pieces of wire; the last piece only reaches the far hook, so
        // the loop leaves before hanging a bulb there.
        for (int i = 1; i <= bulbs + 1; i++)
        {
            float t = i / (bulbs + 1f);
            // The sag is zero at both hooks and deepest, 0.5 m, at t = 0.5.
            var at = Vector3.Lerp(from, to, t) - new Vector3(0, 2 * t * (1 - t), 0);
            g.Paint = ShopPaint.Ink;
            g.Tube(last, at, 0.014f, 3);
            last = at;
            if (i > bulbs) break;
            var tint = Color.Lerp(Blooms[i % 4], new(1, 0.8f, 0.5f), 0.4f);
            g.Glow = 0.8f;
            g.Paint = tint;
            g.Ball(at - new Vector3(0, 0.12f, 0), new(0.125f, 0.14f, 0.125f), 1);
            g.Glow = 0;
            Glow(glow, at - new Vector3(0, 0.1f, 0.16f), new(0.6f, 0.6f), 0.6f, tint, round: true);
        }
    }

    // Where somebody drinks tea up there: a rug, a low table, cushions, a parasol and a lemon tree.
    void RoofGarden(Geo g, Geo glow, Vector3 at, Color parasol, Color rug, int tree)
    {
        // Each smaller sheet lies 9 mm above the one before, so the larger one shows around it as
        // a border.
        foreach (var (paint, by) in ((Color, float)[])[(rug, 0), (Cream, 0.15f), (rug, 0.3f)])
        {
            g.Paint = paint;
            g.Box(at + new Vector3(0, 0.015f + by * 0.06f, 0), new(2.3f - 2 * by, 0.03f, 1.7f - 2 * by));
        }
        g.Paint = Wood;
        g.Lathe(at + new Vector3(0, 0.05f, 0), [0.3f, 0, 0.24f, 0.3f, 0.45f, 0.32f, 0.45f, 0.42f, 0, 0.42f], 10);
        g.Paint = ShopPaint.Coral;
        g.Lathe(at + new Vector3(-0.08f, 0.47f, -0.05f), [0.14f, 0, 0.2f, 0.16f, 0.1f, 0.3f, 0, 0.32f], 6);
        foreach (float side in Geo.Sides)
        {
            g.Paint = side < 0 ? Blooms[1] : ShopPaint.Teal;
            g.Ball(at + new Vector3(side * 0.8f, 0.14f, 0), new(0.3f, 0.14f, 0.3f), 1);
        }
        Vector3 pole = at + new Vector3(0.5f, 0, 0.7f);
        g.Paint = Color.White;
        g.Tube(pole, pole + new Vector3(0, 2.3f, 0), 0.035f, 5);
        for (int i = 0; i < 8; i++)
        {
            g.Paint = i % 2 == 0 ? parasol : Color.White;
            // Rim(8) comes round to Rim(0), which closes the parasol.
            Vector3 a = Rim(i), b = Rim(i + 1), hem = new(0, -0.16f, 0);
            g.Poly(Vector3.UnitY, [pole + new Vector3(0, 2.45f, 0), a, b]);
            g.Paint = Color.White;
            // The hem faces away from the pole: from the pole at the rim's height to the middle of
            // this edge.
            g.Poly((a + b) / 2 - pole with { Y = a.Y }, [a, b, b + hem, a + hem]);
        }
        HouseRoofs.LemonTree(g, Kit, at + new Vector3(tree * 1.5f, 0, 0.9f));
        // With `tree` at -1 or 1 this asks for 0.4 or 0.6, so the two gardens needn't be lit
        // alike.
        float lantern = Lighting.Window(0.5f + 0.1f * tree);              // on the table
        Glow(glow, at + new Vector3(0.1f, 1.1f, -0.5f), new(3.4f, 2.6f), lantern, new(1, 0.58f, 0.16f), round: true);

        Vector3 Rim(int i) => pole + new Vector3(1.15f * Cos(i * PI / 4), 1.98f, 1.15f * Sin(i * PI / 4));
    }
}
