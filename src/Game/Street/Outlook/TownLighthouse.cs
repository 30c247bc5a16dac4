/*
 * Paints the lighthouse as one landmark, in one of two ways: Far puts a few coarse shapes at
 * places in the world, while Near has the island, tower, cottage and jetty painted in metres from
 * the tower. For that, Build moves the origin of the shared `solid` brush to the tower and puts it
 * back afterwards. Glow, smoothing and origin stay on the brush until they are changed, so each
 * method that sets one resets it before the next shape that must not have it. The town lies
 * towards -z, which is why fronts have negative z and layers meant to be seen step further that
 * way.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The tower on its rock with the keeper's house beside it: a few shapes from the window, a small world on postcards.</summary>
sealed class TownLighthouse(Node parent, Surface skin, Surface? round, TimeOfYear season) : TownPainter(parent, skin, round, season)
{
    // metres over the water's level
    const float Foot = 0.8f;                                              // the tower's foot
    /// <summary>
    /// Four stripes of 1.7 on a foot at 0.8 end at 7.6, which is GalleryY: change one of the three
    /// and the others must follow.
    /// </summary>
    const float Band = 1.7f;                                              // high, each of its four stripes
    /// <summary>
    /// TownGifts.Beacon has its lamp at a fixed 8.4 over the tower's origin, in the middle of this
    /// room, so moving the room means moving that too.
    /// </summary>
    const float GalleryY = 7.6f;                                          // where the lamp's room begins

    // the keeper's house: metres from the tower
    const float HouseX = 3.2f;
    /// <summary>
    /// Half the length along x: the house reaches from 1.2 to 5.2.
    /// </summary>
    const float HouseHalf = 2;
    /// <summary>
    /// The back wall is at the same distance behind 0, so the house is 2.4 deep.
    /// </summary>
    const float HouseFront = -1.2f;
    const float HouseFoot = 0.95f;
    const float HouseHeight = 1.7f;

    static readonly Color red = new(0.90f, 0.33f, 0.30f);
    static readonly Color rock = new(0.62f, 0.56f, 0.56f);
    static readonly Color grass = new(0.60f, 0.76f, 0.44f);
    static readonly Color plaster = new(0.98f, 0.93f, 0.84f);
    static readonly Color iron = new(0.25f, 0.36f, 0.46f);
    static readonly Color plank = new(0.72f, 0.54f, 0.40f);
    static readonly Color teal = new(0.30f, 0.58f, 0.60f);
    static readonly Color foam = new(0.90f, 0.97f, 0.97f);
    static readonly Color surf = new(0.56f, 0.82f, 0.88f);
    static readonly TownFolk.Look keeper = new("34466F", "596685", "E6E4E0") { Hat = Headwear.Cap, HatPaint = "FFFDF7" };

    public void Build()
    {
        SetAir(Lighthouse.Z, 0.4f);
        Landmark("Lighthouse", Parent, Lighthouse, () =>
        {
            if (near) solid.At = Matrix4x4.CreateTranslation(Lighthouse);
            if (near) Near();
            else Far(Lighthouse);
            // Without this, whatever the brush paints next would be shifted out to sea.
            solid.At = Matrix4x4.Identity;
        }, height: HeightAtSea);
    }

    void Far(Vector3 at)
    {
        Paint(rock).Ball(at + new Vector3(1.2f, 0, 0), new(6.4f, 1.5f, 3.4f), 1, 0.2f);
        // The cottage's measures written out as numbers: changes to the House constants, apart
        // from HouseX, must be repeated here and in the roof below.
        Block(plaster, at.X + HouseX, 0.6f, at.Z, 4, 1.9f, 2.4f);
        float eaves = at.Z - 1.4f;
        // Only the slope that faces the town; its lower edge hangs 0.2 in front of the wall.
        Paint(Tiles[0]).Poly(new(0, 1, -1),
            [new(at.X + 1, 2.4f, eaves), new(at.X + 1.6f, 3.7f, at.Z), new(at.X + 4.8f, 3.7f, at.Z), new(at.X + 5.4f, 2.4f, eaves)]);
        for (int i = 0; i < 4; i++)
        {
            // Profiles are pairs of radius and height. Each stripe narrows by 0.1 and the next
            // starts with the radius where it ended, 1.25 to 1.15, then 1.15 to 1.05, so the wall
            // has no steps.
            var stripe = at + new Vector3(0, Foot + i * Band, 0);
            Paint(i % 2 == 0 ? Color.White : red).Lathe(stripe, [1.25f - i * 0.1f, 0, 1.15f - i * 0.1f, Band], 8);
        }
        Paint(iron).Lathe(at + new Vector3(0, GalleryY, 0), [1.15f, 0, 1.15f, 0.3f, 0, 0.3f], 8);
        Paint(Dark(Pane, 0.2f)).Lathe(at + new Vector3(0, GalleryY + 0.3f, 0), [0.62f, 0, 0.62f, 1], 6);
        Paint(red).Lathe(at + new Vector3(0, GalleryY + 1.3f, 0), [0.95f, 0, 0, 1.2f], 8);
    }

    void Near()
    {
        Island();
        Shaft();
        Cottage();
        Jetty();
        // This gull and the next belong to the cottage's ridge, which is at 4.0; their height is a
        // number of its own and doesn't follow HouseHeight.
        Gull(new(HouseX - 0.9f, 4.36f, 0), 70);
        Gull(new(HouseX + 0.7f, 4.36f, 0), -110);
        Gull(new(-3.3f, 0.98f, -1.5f), 200);
        Gull(new(6.9f, 0.9f, -1.3f), 150);
    }

    // Where each lies, how large it is, and how much paler than the rest.
    static readonly (Vector3 At, Vector3 Size, float Pale)[] boulders =
    [
        (new(1.2f, -0.3f, 0), new(5.9f, 1.5f, 3.1f), 0.02f), (new(-3.2f, -0.1f, -0.7f), new(1.7f, 1, 1.5f), 0.1f),
        (new(-2.1f, 0, -1.9f), new(1.5f, 0.95f, 1.1f), 0.03f), (new(0.3f, -0.2f, -2.5f), new(1.7f, 0.85f, 1), 0.12f),
        (new(3.6f, -0.2f, -2.4f), new(2.1f, 0.95f, 1.1f), 0), (new(6.2f, -0.1f, -1.1f), new(1.7f, 0.95f, 1.5f), 0.08f),
        (new(7.1f, -0.2f, 0.6f), new(1.2f, 0.7f, 1.3f), 0.14f), (new(-4.6f, -0.3f, -1.6f), new(0.8f, 0.6f, 0.7f), 0),
        (new(5.3f, -0.3f, -2.7f), new(0.8f, 0.62f, 0.6f), 0.14f),
    ];

    // Boulders round a green top, and foam where the waves meet them.
    void Island()
    {
        const int waves = 40;
        Vector3 middle = new(1.2f, 0.03f, 0);
        solid.Glow = Gleam;
        for (int i = 0; i < waves; i++)
        {
            // Pale foam reaches from half way out to 1.05 of the shore, and the bluer ring takes
            // over at exactly that edge, so the two neither overlap nor leave a gap.
            Paint(foam).Poly(Vector3.UnitY, [Shore(i, 0.5f), Shore(i, 1.05f), Shore(i + 1, 1.05f), Shore(i + 1, 0.5f)]);
            Paint(surf).Poly(Vector3.UnitY, [Shore(i, 1.05f), Shore(i, 1.15f), Shore(i + 1, 1.15f), Shore(i + 1, 1.05f)]);
        }
        solid.Glow = 0;
        solid.Smoothed = true;
        foreach (var (at, size, tone) in boulders) Paint(Pale(rock, tone)).Ball(at, size, 2, 0.16f);
        Paint(grass).Ball(new(1.7f, 0.75f, 0.1f), new(4.7f, 0.36f, 2.2f), 3);
        Paint(Pale(grass, 0.16f)).Ball(new(-1.6f, 0.74f, -0.7f), new(1.2f, 0.26f, 0.9f), 2);
        solid.Smoothed = false;
        for (int i = 0; i < 16; i++)
        {
            // With hashes from 0 to 1 the flowers lie between z -1.75 and -1.4, in front of the
            // cottage's wall at -1.2.
            Vector3 at = new(-1.7f + 7.4f * Geo.Hash(i, 5), 1.06f, -1.75f + 0.35f * Geo.Hash(i, 6));
            Paint(Blooms[i % Blooms.Length]).Blossom(at, 0.1f, new(0, 0.5f, -1));
        }

        Vector3 Shore(int i, float share)
        {
            // The remainder makes point 40 the same as point 0, and the ripples run a whole 9 and
            // 5 times round, so the ring closes. At i = 0 the ripple is 1.034; a share of 1.05
            // then lies 7.49 from the middle, at x 8.69.
            float turn = i % waves * Tau / waves, ripple = 1 + 0.05f * Sin(turn * 9) + 0.04f * Sin(turn * 5 + 1);
            return middle + new Vector3(6.9f * Cos(turn), 0, 4 * Sin(turn)) * (share * ripple);
        }
    }

    void Shaft()
    {
        solid.Smoothed = true;
        for (int i = 0; i < 4; i++)
            Paint(i % 2 == 0 ? Color.White : red).Lathe(new(0, Foot + i * Band, 0), [1.27f - i * 0.1f, 0, 1.17f - i * 0.1f, Band], 28);
        Paint(Stone).Lathe(new(0, Foot, 0), [1.5f, 0, 1.46f, 0.28f, 1.26f, 0.3f], 28);
        // Starts just inside the shaft's wall, flares out to 1.42 and closes at GalleryY + 0.17,
        // the floor on which Railing sets its posts.
        Paint(iron).Lathe(new(0, GalleryY - 0.25f, 0), [0.86f, 0, 1.42f, 0.3f, 1.42f, 0.42f, 0, 0.42f], 28);
        for (int i = 0; i < 16; i++) Railing(i);
        // The glass has a radius of 0.7, so that the gift's lamp at 0.72 goes round it and the
        // bars at 0.74 stay outside both.
        Lit(new(0.62f, 0.80f, 0.88f), 0.2f).Lathe(new(0, GalleryY + 0.2f, 0), [0.7f, 0, 0.7f, 1.1f], 16);
        solid.Glow = 0;
        // Begins 0.02 below the top of the glass, which leaves no slit between them.
        Paint(red).Lathe(new(0, GalleryY + 1.28f, 0), [1, 0, 0.98f, 0.1f, 0.8f, 0.42f, 0.46f, 0.74f, 0.14f, 0.94f, 0, 0.98f], 28);
        Paint(Gold).Ball(new(0, GalleryY + 2.34f, 0), new(0.15f), 2);
        // Keeps the gold of the ball before it.
        solid.Tube(new(0, GalleryY + 2.4f, 0), new(0, GalleryY + 2.95f, 0), 0.025f, 5);
        solid.Smoothed = false;
        Arch(teal, 0, Foot + 0.3f, -1.29f, 0.62f, 1.25f, 5);
        Slit(1, -0.12f);
        Slit(2, 0.14f);
        Slit(3, -0.06f);
        for (int i = 0; i < 2; i++)
            Paint(Stone).Box(new Vector3(0, Foot + 0.08f + 0.12f * i, -1.62f + 0.16f * i), new(1.1f - 0.2f * i, 0.14f, 0.5f), 0.03f);

        // Moves back by 0.1 a stripe as the shaft narrows: half a metre up stripe 2 the wall's
        // radius is 1.04, and so is the slit's distance. Stripe 0 has the door.
        void Slit(int band, float x) => Arch(Dark(Pane, 0.1f), x, Foot + band * Band + 0.5f, -1.24f + 0.1f * band, 0.34f, 0.66f, 5);
    }

    // Round the gallery, and every other time a bar of the lamp's room.
    void Railing(int i)
    {
        var (sin, cos) = SinCos(i * Tau / 16);
        var (nextSin, nextCos) = SinCos((i + 1) * Tau / 16);
        // Each post carries the rails to the next one; the last reaches a full turn and so meets
        // the first.
        Vector3 foot = new(1.34f * cos, GalleryY + 0.17f, 1.34f * sin), next = new(1.34f * nextCos, GalleryY + 0.17f, 1.34f * nextSin);
        Paint(Color.White).Tube(foot, foot + new Vector3(0, 0.5f, 0), 0.03f, 5);
        foreach (float y in (float[])[0.26f, 0.5f]) solid.Tube(foot + new Vector3(0, y, 0), next + new Vector3(0, y, 0), 0.028f, 5);
        if (i % 2 != 0) return;
        Vector3 bar = new(0.74f * cos, GalleryY + 0.2f, 0.74f * sin);
        Paint(iron).Tube(bar, bar with { Y = GalleryY + 1.32f }, 0.035f, 5);
    }

    // A door or window with a round top in a white frame; it looks at the town.
    void Arch(Color color, float x, float y, float z, float width, float height, int bends)
    {
        // The frame is 0.08 larger all round, and the colour lies 0.025 in front of it, as two
        // faces in one plane would flicker.
        Layer(Color.White, 0.08f, 0);
        Layer(color, 0, -0.025f);

        void Layer(Color paint, float more, float off)
        {
            // Two lower corners and bends + 1 points of the arc, in order round the outline: left
            // foot, over the top, right foot.
            Span<Vector3> rim = new Vector3[bends + 3];
            // The half circle starts where its top will just reach the full height: the tower's
            // door, 0.62 wide and 1.25 high from 1.1, bends from 2.04 and ends at 2.35. The height
            // must be more than half the width.
            float half = width / 2 + more, spring = y + height - width / 2;
            rim[0] = new(x - half, y - more, z + off);
            rim[^1] = new(x + half, y - more, z + off);
            for (int i = 0; i <= bends; i++) rim[i + 1] = new(x - half * Cos(PI * i / bends), spring + half * Sin(PI * i / bends), z + off);
            Paint(paint).Poly(-Vector3.UnitZ, rim);
        }
    }

    void Cottage()
    {
        const float eaves = HouseFoot + HouseHeight;
        const float ridge = eaves + 1.35f;
        Paint(plaster).Box(new Vector3(HouseX, HouseFoot + HouseHeight / 2, 0), new(2 * HouseHalf, HouseHeight, -2 * HouseFront), 0.05f);
        foreach (float side in Geo.Sides)
        {
            // One loop for two things: here `side` is the left or right gable, in CottageRoof the
            // back or front slope.
            float end = HouseX + side * (HouseHalf - 0.02f);
            Vector3 front = new(end, eaves - 0.05f, HouseFront), back = front with { Z = -HouseFront };
            Paint(plaster).Poly(new(side, 0, 0), [front, new(end, ridge - 0.08f, 0), back]);
            CottageRoof(side, eaves - 0.28f, ridge);
        }
        Vector3 left = new(HouseX - HouseHalf - 0.26f, ridge + 0.02f, 0), right = new(HouseX + HouseHalf + 0.26f, ridge + 0.02f, 0);
        Paint(Pale(Tiles[0], 0.2f)).Tube(left, right, 0.09f, 8);
        Paint(new(0.86f, 0.56f, 0.46f)).Box(new Vector3(HouseX + 1.2f, ridge + 0.1f, 0.35f), new(0.5f, 1, 0.5f), 0.04f);
        Paint(Color.White).Box(new Vector3(HouseX + 1.2f, ridge + 0.62f, 0.35f), new(0.6f, 0.12f, 0.6f), 0.03f);

        // A little in front of the plaster, so that door and windows aren't lost in it.
        const float wall = HouseFront - 0.02f;
        Arch(red, HouseX - 0.2f, HouseFoot, wall, 0.72f, 1.4f, 6);
        Paint(Gold).Ball(new(HouseX + 0.03f, HouseFoot + 0.66f, wall - 0.05f), new(0.04f));
        foreach (float x in (float[])[HouseX - 1.3f, HouseX + 1.2f]) CottageWindow(x, wall);
        Hoop(new(HouseX + 0.52f, HouseFoot + 1.02f, wall - 0.06f), 0.17f, 0.055f, red, Color.White);
        Washing();
    }

    // Rows of tiles, each over the next. `side`: -1 the half towards the sea's light, 1 the other.
    void CottageRoof(float side, float low, float ridge)
    {
        const int rows = 5;
        const float over = 0.3f;
        // The roof's lower edge is at z -1.5 and 2.37 high; over the wall, a fifth of the way up,
        // it is at 2.70 and so clears the wall's top at 2.65.
        float front = side * (HouseFront - over);
        for (int i = 0; i < rows; i++)
        {
            float a = i / (float)rows, b = (i + 1f) / rows;
            var tile = i % 2 == 0 ? Tiles[0] : Dark(Tiles[0], 0.08f);
            // A row's lower edge is lifted by 0.06 and its upper one isn't, so it ends in a lip
            // over the row below; the dark strip after it closes that step.
            Paint(tile).Poly(new(0, 1, -side), [On(a, -1, 0.06f), On(b, -1, 0), On(b, 1, 0), On(a, 1, 0.06f)]);
            Span<Vector3> edge = [On(a, -1, 0.06f), On(a, 1, 0.06f), On(a, 1, -0.03f), On(a, -1, -0.03f)];
            Paint(Dark(Tiles[0], 0.3f)).Poly(new(0, -0.3f, -side), edge);
        }

        // `t` runs from 0 at the lower edge to 1 at the ridge, `end` is -1 left and 1 right.
        Vector3 On(float t, int end, float lift) =>
            new(HouseX + end * (HouseHalf + 0.24f), low + (ridge - low) * t + lift, front * (1 - t));
    }

    void CottageWindow(float x, float wall)
    {
        Plate(Color.White, x, HouseFoot + 0.62f, wall, 0.66f, 0.76f);
        solid.Glow = 0.25f;
        Plate(Pane, x, HouseFoot + 0.68f, wall - 0.02f, 0.54f, 0.64f);
        solid.Glow = 0;
        Plate(Color.White, x, HouseFoot + 0.68f, wall - 0.03f, 0.05f, 0.64f);
        Plate(Color.White, x, HouseFoot + 0.98f, wall - 0.03f, 0.54f, 0.05f);
        foreach (float side in Geo.Sides)
            Paint(teal).Box(new Vector3(x + side * 0.46f, HouseFoot + 1, wall - 0.02f), new(0.24f, 0.8f, 0.05f), 0.015f);
        Paint(plank).Box(new Vector3(x, HouseFoot + 0.5f, wall - 0.12f), new(0.76f, 0.17f, 0.2f), 0.02f);
        for (int i = 0; i < 5; i++)
        {
            Vector3 at = new(x - 0.3f + 0.15f * i, HouseFoot + 0.64f + 0.04f * (i % 2), wall - 0.2f);
            // x shifts the order of the blooms, from 1 at the left window and 4 at the right. It
            // has to stay above -1, or the index would be negative.
            Paint(Blooms[(i + (int)x) % Blooms.Length]).Blossom(at, 0.1f, new(0, 0.3f, -1));
        }
    }

    // The keeper's other flags.
    void Washing()
    {
        Vector3 from = new(HouseX + HouseHalf, 2.35f, -1), to = new(HouseX + HouseHalf + 1.9f, 2.3f, -1.1f);
        Paint(plank).Tube(to with { Y = 0.7f }, to + new Vector3(0, 0.1f, 0), 0.05f, 6);
        Paint(Color.White).Tube(from, to, 0.012f, 4);
        Flag(0.2f, 0.4f, 0.6f, red);
        Flag(0.48f, 0.34f, 0.5f, new(1, 0.80f, 0.36f));
        Flag(0.76f, 0.42f, 0.62f, new(0.50f, 0.74f, 0.96f));

        void Flag(float along, float wide, float high, Color color)
        {
            Vector3 peg = Vector3.Lerp(from, to, along), half = new(wide / 2, 0, 0);
            Vector3 left = peg + new Vector3(0.03f - wide / 2, -high, 0.06f), right = peg + new Vector3(wide / 2 - 0.03f, -high, 0.06f);
            // Painted once for each side, so that the cloth has a face towards the town and one
            // towards the sea.
            foreach (float side in Geo.Sides) Paint(color).Poly(new(0, 0, side), [peg - half, peg + half, right, left]);
        }
    }

    // Where the keeper ties up his boat, and waves to whoever comes by.
    void Jetty()
    {
        // A plank of 0.27 every 0.3 leaves gaps of 0.03; the tops are at 0.665, where the keeper
        // stands.
        for (int i = 0; i < 9; i++)
            Paint(Pale(plank, 0.16f * Geo.Hash(i, 8))).Box(new Vector3(-1.5f, 0.62f, -2.4f - 0.3f * i), new(1.15f, 0.09f, 0.27f), 0.02f);
        foreach (float z in (float[])[-3, -4.8f])
            foreach (float x in (float[])[-2.05f, -0.95f])
                Paint(Dark(plank, 0.15f)).Tube(new(x, -0.4f, z), new(x, z < -4 ? 1 : 0.7f, z), 0.085f, 8);
        Somebody(new(-1.5f, 0.66f, -4.2f), 186, keeper, TownFolk.Waves);
        Vector3 boat = new(0.5f, 0.14f, -4.3f);
        // Replaces the tower's origin instead of adding to it, so Lighthouse must be in the sum.
        // The turn comes first, about the boat's own middle; everything up to the reset is in the
        // boat's metres.
        solid.At = Matrix4x4.CreateRotationY(1.32f) * Matrix4x4.CreateTranslation(Lighthouse + boat);
        Paint(red).Loft(default, [-0.15f, 0.75f, 0.22f, 0.1f, 1.05f, 0.4f, 0.3f, 1.2f, 0.5f], 2.4f, 20);
        Paint(Color.White).Loft(default, [0.3f, 1.24f, 0.53f, 0.38f, 1.24f, 0.53f], 2.4f, 20);
        Paint(plank).Loft(default, [0.38f, 1.08f, 0.42f, 0.385f, 1.08f, 0.42f], 2.4f, 20);
        foreach (float x in (float[])[-0.45f, 0.4f]) Paint(Pale(plank, 0.3f)).Box(new Vector3(x, 0.42f, 0), new(0.2f, 0.05f, 0.86f), 0.01f);
        Paint(Pale(plank, 0.2f)).Tube(new(-0.9f, 0.46f, 0.16f), new(0.95f, 0.5f, -0.2f), 0.028f, 6);
        // Back to the tower's origin, because the rope starts at a post of the jetty, 0.14 below
        // its top.
        solid.At = Matrix4x4.CreateTranslation(Lighthouse);
        Paint(Stone).Bent(0.02f, 5, 0.02f, new(-0.95f, 0.86f, -4.8f), new(-0.3f, 0.42f, -5), new(0.25f, 0.5f, -5.3f));
    }
}
