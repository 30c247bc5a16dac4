/*
 * Builds the playground on the lawn: swings, slide, sandpit, picnic and two kites. Playground
 * places them as offsets from Park and gives Piece a builder for each, which draws in world
 * coordinates and reads near to choose fine or coarse shapes. What moves is kept apart from what
 * stands: the ridden swing and the kites are pieces of their own with a Sways, while the swing's
 * frame and the children under the kites belong to still pieces. The builders draw through the
 * shared solid, whose colour, At and Coarse outlast a call, so a builder that changes At or Coarse
 * sets it back.
 */
using static System.MathF;

namespace Pennyway;

// Swing, slide and sandpit, and two kites that every child in town wants to hold.
partial class TownGifts
{
    /// <summary>
    /// Also colours the fountain's tiles and the angler's float, so a change here shows beyond the
    /// playground.
    /// </summary>
    static readonly Color coral = new(0.95f, 0.45f, 0.38f);
    static readonly Color teal = new(0.30f, 0.64f, 0.64f);
    static readonly Color sand = new(0.98f, 0.88f, 0.62f);
    static readonly Color log = new(0.80f, 0.58f, 0.40f);

    /// <summary>
    /// She feeds the pigeons at the fountain too, and Swing divides by her Size to put her hands on
    /// the ropes.
    /// </summary>
    static readonly TownFolk.Look girl = new("F46F5E", "F46F5E", "6B3E2E") { Locks = HairStyle.Tails, Skirt = true, Size = 0.72f };
    static readonly TownFolk.Look boy = new("62B4F0", "5A6B8C", "3C2A28", "D9A27C") { Size = 0.72f };
    static readonly TownFolk.Look toddler = new("FFC94F", "6DD19C", "8A5A3C") { Hat = Headwear.Straw, HatPaint = "FFF3D6", Size = 0.6f };
    static readonly TownFolk.Look father = new("6DB58E", "6E6080", "3A2A2C", "E3B08C");
    static readonly TownFolk.Look mother = new("A98AE8", "7A5FB0", "4A2E2A") { Locks = HairStyle.Bun, Skirt = true };
    static readonly TownFolk.Look kiteBoy = new("FFD65C", "3F7FC8", "A8683C") { Size = 0.74f };

    void Playground(Node root)
    {
        SetAir(Park.Z);
        // LawnShade repeats these offsets as plain numbers; whatever moves here has to move there
        // as well.
        Vector3 swing = Park + new Vector3(3, 0, 2.2f), slide = Park + new Vector3(-2.8f, 0, 2.6f);
        Vector3 pit = Park + new Vector3(-3, 0, -2.8f), rug = Park + new Vector3(5.1f, 0, 4.5f);
        Piece("Shade", root, Park, LawnShade, used: true);
        Piece("SwingFrame", root, swing, () => SwingFrame(swing));
        // The same 2.6 m as the height in SwingFrame; if only one changes, the ropes no longer
        // meet the bar.
        Vector3 bar = swing + new Vector3(0, 2.6f, 0);
        // Placed at the bar and not on the ground, so that a turn about the piece's own origin
        // swings the seat and leaves the rope tops where they are.
        Piece("Swing", root, bar, () => Swing(bar), used: true).Add(new Sways { Degrees = new(22, 0, 0), Seconds = 2.9f });
        Piece("Slide", root, slide, () => Slide(slide), used: true);
        Piece("Sandpit", root, pit, () => Sandpit(pit));
        foreach (var (x, high, paint, tail) in kites)
        {
            // Both kites fly over the same spot of the lawn and differ only in height, 9.3 m and
            // 7.9 m over Park, while their hands stand apart.
            Vector3 hand = Hand(x), kite = Park + new Vector3(0, 0.9f + high, 1);
            // Adding x gives the kites different periods, 4 s and 7 s, so they don't sway in step.
            Piece("Kite", root, hand, () => Kite(hand, kite, paint, tail)).Add(new Sways { Degrees = new(2, 0, 6), Seconds = 5.2f + x });
        }
        Piece("Picnic", root, rug, () => Picnic(rug));
    }

    /// <summary>
    /// X is stretched by 2.6 in Hand, so -1.2 and 1.8 stand at -3.12 and 4.68 m from Park. High is
    /// metres over the hand. Paint and Tail index Lanterns, and Paint 0 also makes LawnShade choose
    /// kiteBoy instead of boy.
    /// </summary>
    static readonly (float X, float High, int Paint, int Tail)[] kites = [(-1.2f, 8.4f, 0, 1), (1.8f, 7, 3, 4)];

    // The hand that holds a kite's line.
    static Vector3 Hand(float x) => Park + new Vector3(2.6f * x, 0.9f, -4.2f);

    // What stands on the lawn darkens it.
    void LawnShade()
    {
        Color shade = Season switch
        {
            TimeOfYear.Winter => new(0.74f, 0.80f, 0.90f),
            TimeOfYear.Autumn => new(0.60f, 0.66f, 0.40f),
            _ => new(0.50f, 0.69f, 0.42f),
        };
        Under(3, 2.2f, 1.9f, 0.8f);
        // Lies 0.3 m further along z than the slide's foot and is longer that way, because the
        // chute runs out to 2.1 m in front while the ladder ends 1.27 m behind.
        Under(-2.8f, 2.9f, 0.75f, 1.9f);
        Under(-3, -2.8f, 1.75f, 1.75f);
        // The children are drawn only from near. They belong to this still piece and not to Kite,
        // whose sway would lift their feet off the grass.
        if (!near) return;
        foreach (var (x, _, paint, _) in kites)
        {
            Vector3 foot = Hand(x) with { Y = 0.02f }, balloon = foot + new Vector3(0.16f, 1.75f, 0.12f);
            Somebody(foot, 10, paint == 0 ? kiteBoy : boy,
                TownFolk.Stands with { RightHand = new(0.2f, 1.12f, 0.1f), Nods = -16, Leans = -4 });
            // Starts at the raised hand: a pose grows with Size, so a hand at 1.12 on kiteBoy,
            // whose Size is 0.74, ends near 0.83 m.
            Paint(Color.White).Tube(foot + new Vector3(0.16f, 0.84f, 0.08f), balloon, 0.01f, 4);
            Paint(Lanterns[paint]).Ball(balloon + new Vector3(0, 0.26f, 0), new(0.22f, 0.27f, 0.22f), 2);
        }

        void Under(float x, float z, float width, float depth)
        {
            Span<Vector3> rim = stackalloc Vector3[near ? 28 : 16];
            for (int i = 0; i < rim.Length; i++)
            {
                // Stops one step short of the full turn, so the first point isn't given twice.
                float angle = i * Tau / rim.Length;
                rim[i] = Park + new Vector3(x + width * Cos(angle), 0.035f, z + depth * Sin(angle));
            }
            Paint(shade).Poly(Vector3.UnitY, rim);
        }
    }

    void SwingFrame(Vector3 foot)
    {
        const float half = 1.95f;                                         // metres: on the postcard no post hides who swings
        const float height = 2.6f;                                        // metres
        foreach (float x in (float[])[-half, half])
        {
            // Two legs start 0.75 m before and behind the bar and meet in it, which makes each end
            // an A.
            foreach (float z in (float[])[-0.75f, 0.75f])
                Paint(coral).Tube(foot + new Vector3(x, 0, z), foot + new Vector3(x, height, 0), 0.085f, near ? 12 : 5);
            // The legs close in evenly towards the bar, so at 0.9 m they stand 0.75 * (1 - 0.9 /
            // 2.6) = 0.49 m from the middle, and the brace ends just inside them.
            if (near) Paint(coral).Tube(foot + new Vector3(x, 0.9f, -0.49f), foot + new Vector3(x, 0.9f, 0.49f), 0.05f, 8);
        }
        Paint(teal).Tube(foot + new Vector3(-half - 0.12f, height, 0), foot + new Vector3(half + 0.12f, height, 0), 0.09f, near ? 12 : 5);
        if (!near) return;
        foreach (float side in Geo.Sides) Paint(Gold).Ball(foot + new Vector3(side * (half + 0.14f), height, 0), new(0.13f), 2);
        // Paint leaves its colour on solid, and the two ropes below draw with it.
        Paint(new(0.97f, 0.93f, 0.84f));
        // The ropes stand 0.3 m to either side of -0.75, the middle of the free seat.
        foreach (float x in (float[])[-1.05f, -0.45f])
            solid.Tube(foot + new Vector3(x, height, 0), foot + new Vector3(x, 0.62f, 0), 0.018f, 5);
        Paint(teal).Box(foot + new Vector3(-0.75f, 0.6f, 0), new(0.74f, 0.07f, 0.32f), 0.03f);        // the free one
        // He shares x = 0.72 with the girl in Swing. At 22 degrees her 2 m ropes carry the seat
        // about 0.75 m back, well short of his 1.85 m.
        Somebody(foot + new Vector3(0.72f, 0, -1.85f), 4, father, pushes);         // clear of her highest swing
    }

    static readonly TownFolk.Pose pushes =
        new(0.43f, new(-0.13f, 0.78f, 0.4f), new(0.13f, 0.78f, 0.4f), new(-0.1f, 0, 0.14f), new(0.1f, 0, -0.16f), Leans: 14);

    // A girl who flies towards the sea.
    void Swing(Vector3 bar)
    {
        // Measured down from the bar: 2.6 - 2 leaves the seat 0.6 m over the ground, level with
        // the free one.
        const float x = 0.72f, seat = -2;
        foreach (float side in (float[])[-0.3f, 0.3f])
        {
            Vector3 high = bar + new Vector3(x + side, 0, 0), low = bar + new Vector3(x + side, seat, 0);
            if (near) Paint(new(0.97f, 0.93f, 0.84f)).Tube(high, low, 0.018f, 5);
            else Paint(ShopPaint.Ink).Box(bar.X + x + side, bar.Y - 1, bar.Z, 0.04f, 2, 0.04f);
        }
        Paint(Gold).Box(bar + new Vector3(x, seat, 0), new(0.74f, 0.07f, 0.34f), near ? 0.03f : 0);
        // Solid is shared, so this has to be switched off again after the girl, or whatever is
        // drawn next would be coarse too.
        solid.Coarse = !near;
        // Division by Size cancels the scaling of the figure: aside becomes 0.3 / 0.72 = 0.417 and
        // ends up at 0.3 m again, exactly where the ropes hang. A girl of another size would still
        // hold them.
        float hands = 0.42f / girl.Size + 0.1f, aside = 0.3f / girl.Size;
        TownFolk.Pose flies =
            new(0.16f, new(-aside, hands, 0.04f), new(aside, hands, 0.04f), new(-0.09f, 0.02f, 0.46f), new(0.09f, 0.06f, 0.47f),
                Leans: -10, Nods: -4);
        TownFolk.Draw(solid, bar + new Vector3(x, seat - 0.02f, 0), 0, girl, flies);
        solid.Coarse = false;
    }

    // A slide's chute from the side: metres towards the sea, metres up.
    static readonly Vector2[] softChute =
    [
        new(-0.4f, 2), new(-0.16f, 1.97f), new(0.1f, 1.78f), new(0.42f, 1.42f), new(0.76f, 1), new(1.1f, 0.62f),
        new(1.42f, 0.36f), new(1.72f, 0.25f), new(2.1f, 0.22f),
    ];
    /// <summary>
    /// Begins at the same point as softChute, so the platform fits both. The loop over the strips
    /// needs at least two points.
    /// </summary>
    static readonly Vector2[] plainChute = [new(-0.4f, 2), new(1.9f, 0.12f)];

    static readonly TownFolk.Pose slides =
        new(0.3f, new(-0.36f, 1, 0.12f), new(0.36f, 1, 0.12f), new(-0.1f, -0.17f, 0.4f), new(0.1f, -0.17f, 0.4f), Leans: -14);

    // A little tower with a pointed roof; its chute runs out softly towards the sea, from where its picture is taken.
    void Slide(Vector3 foot)
    {
        const float top = 2, half = 0.48f;
        var curve = near ? softChute : plainChute;
        foreach (float x in (float[])[-half, half])
            foreach (float z in (float[])[-1.25f, -0.42f])
                Paint(teal).Tube(foot + new Vector3(x, 0, z), foot + new Vector3(x, near ? 3.05f : 2.95f, z), 0.07f, near ? 10 : 4);
        // The middle lies half a thickness under top, so the boards end level with the chute's
        // first point at 2 m, and they reach 0.045 m past it to leave no gap.
        Paint(log).Box(foot + new Vector3(0, top - 0.05f, -0.83f), new(1.05f, 0.1f, 0.95f), near ? 0.03f : 0);
        Roof(foot + new Vector3(0, 3, -0.83f), 0.82f, 0.85f);
        // Four rungs from 0.42 to 1.68 m; a fifth would come out above the platform.
        for (int i = 1; i < 5; i++)
            Paint(near ? Gold : teal).Box(foot + new Vector3(0, 0.42f * i, -1.27f), new Vector3(0.9f, 0.07f, 0.07f), near ? 0.025f : 0);
        // Each pair of neighbouring points spans one strip, so nine points give eight strips and
        // the plain chute gives one.
        for (int i = 0; i + 1 < curve.Length; i++)
        {
            Vector3 a = foot + new Vector3(0, curve[i].Y, curve[i].X), b = foot + new Vector3(0, curve[i + 1].Y, curve[i + 1].X);
            // Narrower than the rails by 0.04 m on either side, so the strip's edges disappear
            // inside their tubes.
            Vector3 wide = new(half - 0.04f, 0, 0);
            Paint(Gold).Poly(new(0, 1, 0.4f), [a - wide, b - wide, b + wide, a + wide]);
        }
        foreach (float side in Geo.Sides)
        {
            // The rail follows whichever curve was chosen, 0.1 m over the chute, so a new outline
            // needs no second list.
            var rail = Array.ConvertAll(curve, at => foot + new Vector3(side * half, at.Y + 0.1f, at.X));
            if (!near)
            {
                Paint(coral).Tube(rail[0], rail[^1], 0.08f, 4);
                continue;
            }
            Paint(coral).Bent(0.075f, 8, 0.075f, rail);
            solid.Ball(rail[^1], new(0.085f));
            // At 1.5 m out the chute is about 0.33 m high, so a leg of 0.32 m ends just beneath
            // it. A change to softChute there needs a new height here.
            Paint(teal).Tube(foot + new Vector3(side * 0.36f, 0, 1.5f), foot + new Vector3(side * 0.36f, 0.32f, 1.5f), 0.05f, 8);
            Paint(coral).Box(foot + new Vector3(side * half, 2.4f, -0.83f), new(0.06f, 0.5f, 0.8f), 0.02f);
            Paint(Gold).Ball(foot + new Vector3(side * (half + 0.035f), 2.4f, -0.83f), new(0.02f, 0.15f, 0.15f), 2);
        }
        // Sits at the point of softChute that is 0.42 m out and 1.42 m high; if that point moves,
        // he has to move with it.
        if (near) Somebody(foot + new Vector3(0, 1.26f, 0.42f), 0, boy, slides);
    }

    // Four sides in two colours, and a ball on top.
    void Roof(Vector3 eaves, float half, float height)
    {
        const int stripes = 4;
        Span<Vector3> rim = [new(-half, 0, -half), new(half, 0, -half), new(half, 0, half), new(-half, 0, half)];
        var top = eaves + new Vector3(0, height, 0);
        for (int i = 0; i < 4; i++)
        {
            // The middle of the side less the eaves points level and outwards, half long. With
            // half added upwards below, the face looks out at 45 degrees, whatever the real pitch
            // is.
            Vector3 a = eaves + rim[i], b = eaves + rim[(i + 1) % 4], away = (a + b) / 2 - eaves;
            // Stripes are slim triangles that share the tip. From afar there is a single one with
            // k = 0, so the whole roof turns coral.
            for (int k = 0; k < (near ? stripes : 1); k++)
            {
                float each = near ? 1f / stripes : 1;
                Paint(k % 2 == 0 ? coral : new(1, 0.95f, 0.86f))
                    .Poly(away + new Vector3(0, half, 0), [Vector3.Lerp(a, b, k * each), top, Vector3.Lerp(a, b, (k + 1) * each)]);
            }
        }
        if (near) Paint(Gold).Ball(top + new Vector3(0, 0.06f, 0), new(0.11f), 2);
    }

    // A castle is nearly done, and a bucket is full for the next tower.
    void Sandpit(Vector3 middle)
    {
        const float half = 1.4f;
        if (!near)
        {
            Paint(Wood).Box(middle + new Vector3(0, 0.14f, 0), new(2 * half + 0.1f, 0.28f, 2 * half + 0.1f));
            // Its top at 0.33 m stands 0.05 m over the wooden box, and its 2.6 m leave 0.15 m of
            // wood showing all round.
            Paint(sand).Box(middle + new Vector3(0, 0.2f, 0), new(2.6f, 0.26f, 2.6f));
            Paint(coral).Lathe(middle + new Vector3(0.5f, 0.33f, -0.3f), [0.16f, 0, 0.22f, 0.32f, 0, 0.3f], 6);
            return;
        }
        Paint(sand).Box(middle + new Vector3(0, 0.1f, 0), new(2 * half, 0.2f, 2 * half));
        solid.Ball(middle + new Vector3(-0.5f, 0.16f, -0.45f), new(0.95f, 0.2f, 0.8f), 2, 0.1f);
        solid.Ball(middle + new Vector3(0.6f, 0.17f, 0.5f), new(0.7f, 0.12f, 0.6f), 2, 0.1f);
        for (int i = 0; i < 4; i++)
        {
            var turn = Maths.Euler(0, 90 * i, 0);
            // One log is worked out for the +x side and turned by quarters. The extra 0.1 m at
            // either end makes the logs overlap in the corners.
            Vector3 edge = middle + Vector3.Transform(new(half, 0.16f, 0), turn), along = Vector3.Transform(new(0, 0, half + 0.1f), turn);
            Paint(i % 2 == 0 ? log : Pale(log, 0.12f)).Tube(edge - along, edge + along, 0.15f, 12);
        }
        // The mound under it rises to 0.36 m, so a foot at 0.3 m sinks in and shows no gap at the
        // rim.
        Castle(middle + new Vector3(-0.5f, 0.3f, -0.45f));
        Vector3 bucket = middle + new Vector3(0.72f, 0.26f, -0.35f);
        Paint(new(0.38f, 0.70f, 0.92f)).Lathe(bucket, [0.14f, 0, 0.2f, 0.3f, 0.22f, 0.31f, 0.18f, 0.29f, 0, 0.27f], 14);
        Paint(sand).Ball(bucket + new Vector3(0, 0.29f, 0), new(0.17f, 0.07f, 0.17f));
        Somebody(middle + new Vector3(0.28f, 0.2f, 0.5f), 205, toddler, digs);
        // The spade is placed from the pit's middle and not from the toddler, so it has to be
        // moved by hand if the toddler moves or turns.
        Paint(coral).Tube(middle + new Vector3(0.04f, 0.48f, 0.24f), middle + new Vector3(-0.06f, 0.28f, 0.02f), 0.018f, 6);
        solid.Ball(middle + new Vector3(-0.08f, 0.25f, -0.03f), new(0.06f, 0.09f, 0.03f));
    }

    static readonly TownFolk.Pose digs =
        new(0.14f, new(-0.14f, 0.32f, 0.38f), new(0.3f, 0.44f, 0.32f), new(-0.16f, 0.04f, 0.4f), new(0.18f, 0.04f, 0.38f),
            Leans: 12, Nods: 14);

    void Castle(Vector3 foot)
    {
        Color wet = new(0.93f, 0.78f, 0.52f);
        Paint(wet).Lathe(foot, [0.44f, 0, 0.42f, 0.22f, 0, 0.23f], 16);
        Turret(0, 0, 0.62f);
        Turret(-0.36f, 0.12f, 0.42f);
        Turret(0.34f, 0.16f, 0.46f);
        Turret(0.04f, -0.34f, 0.4f);
        // The middle turret is 0.62 m high with a cap of 0.2 m, so the pole starts 0.02 m inside
        // its tip.
        Vector3 pole = foot + new Vector3(0, 0.8f, 0);
        Paint(Wood).Tube(pole, pole + new Vector3(0, 0.36f, 0), 0.012f, 5);
        Vector3 high = pole + new Vector3(0, 0.35f, 0), tip = pole + new Vector3(-0.26f, 0.26f, 0), low = pole + new Vector3(0, 0.17f, 0);
        // Drawn once for each direction, so that the flag shows from both sides.
        foreach (float side in Geo.Sides) Paint(coral).Poly(new(0, 0, side), [high, tip, low]);

        void Turret(float x, float z, float height)
        {
            // Heights count from the castle's foot and not from the top of the mound, which hides
            // the lowest 0.22 m.
            Paint(wet).Lathe(foot + new Vector3(x, 0, z), [0.15f, 0, 0.13f, height, 0, height], 12);
            Paint(Pale(wet, 0.2f)).Lathe(foot + new Vector3(x, height, z), [0.17f, 0, 0, 0.2f], 12);
        }
    }

    void Kite(Vector3 hand, Vector3 kite, int paint, int tail)
    {
        if (!near) Paint(Color.White).Tube(hand, kite, 0.015f, 3);       // over a postcard it would be a scratch
        foreach (float side in Geo.Sides)
        {
            // Half of the kite, mirrored by side: 1.5 m wide in all and 2.1 m high, with one half
            // in full colour and the other paler.
            Vector3 top = new(0, 1, 0), corner = new(side * 0.75f, 0.2f, 0), foot = new(0, -1.1f, 0);
            Paint(side < 0 ? Lanterns[paint] : Pale(Lanterns[paint], 0.35f)).Poly(-Vector3.UnitZ, [kite + top, kite + corner, kite + foot]);
        }
        for (int i = 0; i < 4; i++)
        {
            // The bows hang from 1.5 to 3 m under the kite's middle, clear of its foot at 1.1 m,
            // and the sine shifts them sideways so the tail looks loose.
            var bow = kite + new Vector3(0.2f * Sin(i * 1.7f), -1.5f - 0.5f * i, 0);
            Vector3 left = new(-0.24f, 0, 0), right = new(0.24f, 0, 0), up = new(0, 0.14f, 0);
            Paint(Lanterns[(tail + i) % Lanterns.Length])
                .Poly(-Vector3.UnitZ, [bow + left + up, bow + right - up, bow + right + up, bow + left - up]);
        }
    }

    // Under the tree: a checked rug, tea, and a melon that is half eaten.
    void Picnic(Vector3 middle)
    {
        const int across = 6, down = 5;
        const float check = 0.36f;
        float left = middle.X - across * check / 2, back = middle.Z - down * check / 2;
        if (!near)
        {
            Ground(coral, left, left + across * check, back, back + down * check, 0.05f);
            return;
        }
        for (int i = 0; i < across; i++)
            for (int k = 0; k < down; k++)
            {
                float x = left + i * check, z = back + k * check;
                // The far edges use the same sum as the near edges of the next check, so
                // neighbours meet without a slit.
                Ground((i + k) % 2 == 0 ? coral : new(1, 0.95f, 0.88f), x, left + (i + 1) * check, z, back + (k + 1) * check, 0.05f);
            }
        Vector3 basket = middle + new Vector3(0.55f, 0.05f, -0.4f);
        Paint(log).Loft(basket, [0, 0.22f, 0.16f, 0.26f, 0.28f, 0.2f], 4, 16);
        Vector3 one = new(-0.26f, 0.24f, 0), top = new(0, 0.52f, 0), other = new(0.26f, 0.24f, 0);
        Paint(Dark(log, 0.2f)).Bent(0.025f, 6, 0.025f, basket + one, basket + top, basket + other);
        Melon(0.2f, 0.36f, 20);
        Melon(0.5f, 0.42f, -35);
        Somebody(middle + new Vector3(-0.5f, 0.05f, -0.1f), 250, mother, reaches);

        void Melon(float x, float z, float turn)
        {
            // The slice is shaped around the origin, so it has to be turned first and moved
            // second; the other way round it would circle the world's origin.
            solid.At = Matrix4x4.CreateRotationY(turn * PI / 180) * Matrix4x4.CreateTranslation(middle + new Vector3(x, 0.05f, z));
            Paint(new(0.36f, 0.66f, 0.38f)).Prism(-0.05f, 0.05f, -0.2f, 0.2f, -0.14f, 0.07f, 0, 0, 0.14f, 0.07f, 0.2f, 0.2f);
            // Thicker than the rind by 0.005 m on either face, so the red isn't lost in the green.
            Paint(new(0.95f, 0.36f, 0.38f)).Prism(-0.055f, 0.055f, -0.17f, 0.21f, -0.11f, 0.095f, 0, 0.04f, 0.11f, 0.095f, 0.17f, 0.21f);
            // Without this the other melon's successor, the mother, would be drawn with the
            // slice's turn and place.
            solid.At = Matrix4x4.Identity;
        }
    }

    static readonly TownFolk.Pose reaches =
        new(0.14f, new(-0.12f, 0.3f, 0.3f), new(0.34f, 0.86f, 0.18f), new(-0.08f, 0.02f, 0.44f), new(0.1f, 0.02f, 0.4f), Nods: -4);
}
