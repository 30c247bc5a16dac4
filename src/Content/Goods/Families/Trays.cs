/*
 * Registers the builder for goods of the "tray" family and lays out whatever such a good holds.
 * Enter hands Goods a callback that tips the whole tray by good.Leans, and Lay then works in the
 * tray's own level space: it sizes the rim, draws wall and bed, and lets Goods.Kind choose a
 * filling from the table. Each filling is given the height of the bed and builds up from there.
 * Bone, Sprig, Piece and Roll are pieces shared between fillings. Profiles are lists of pairs,
 * radius first and then height, and negative z is the side towards the shopper.
 */
namespace Pennyway.Content;

/// <summary>Models of what the deli and the pastry cook lay out on small trays:
/// a rim, a bed and a few good pieces. Trays lean towards the shopper.</summary>
static class Trays
{
    /// <summary>
    /// The third argument of each filling is the height of the bed, not a size. A new filling needs
    /// its entry here, and also a look at Paint and at the bed colours in Lay, which otherwise fall
    /// back to their defaults. A cookie good that isn't a Morsel never gets as far as this table,
    /// since Lay calls Cookies itself.
    /// </summary>
    static readonly Dictionary<string, Action<Geo, Good, float>> fillings = new()
    {
        ["berry"] = Berries, ["mushroom"] = Mushrooms, ["mince"] = Mince, ["cutlet"] = Cutlets, ["hen"] = Hen,
        ["kofte"] = Kofte, ["drumstick"] = Drumsticks, ["shrimp"] = Shrimp, ["fillet"] = Fillet,
        ["nigiri"] = Nigiri, ["mixed"] = Mixed, ["sausage"] = Links, ["fish"] = Bass, ["bento"] = Bento,
        ["maki"] = Maki, ["cookie"] = Cookies, ["macaron"] = Macarons, ["baklava"] = Baklava,
    };

    /// <summary>
    /// The tilt goes round the whole tray, so a filling that should stand upright has to turn back
    /// by good.Leans itself, as Berries, Mushrooms and Macarons do.
    /// </summary>
    public static void Enter() => Goods.Add("tray", (g, good) => g.Put(default, V(-good.Leans, 0, 0), tray => Lay(tray, good)));

    static void Lay(Geo g, Good good)
    {
        // Width and depth are halves, measured from the middle. The rim is 0.4 of the good's
        // height but at most 0.022: a height of 0.04 gives 0.016, and from 0.055 upwards it stays
        // at 0.022.
        float width = good.W / 2, depth = good.D / 2, rim = Min(0.022f, good.H * 0.4f);
        string tray = Paint(good);
        // The bed lies a little above half of the rim, at 0.0121 for a full rim, so that the wall
        // still stands up around the filling.
        float bed = rim * 0.55f;
        // A morsel is the filling alone, without wall or bed. It still gets the bed's height, so
        // it floats by that much above the origin.
        if (good.Morsel)
        {
            Goods.Kind(fillings, good)(g, good, bed);
            return;
        }
        g.Color(tray);
        if (good.Motif == "cookie")
        {
            // The tin has a fixed radius of 0.06, whatever the good's width and depth. The profile
            // climbs the outside, crosses the rim, goes down inside to the bed and runs in to the
            // middle, so one Lathe makes wall and floor. The colour is the one set just above.
            g.Lathe([0.058f, 0, 0.06f, 0.022f, 0.056f, 0.022f, 0.056f, bed, 0, bed], 14);
            Cookies(g, good, bed);
            return;
        }
        Wall(g, width, depth, rim);
        // The same 0.9 and 0.88 shape the foot of the wall in Wall, so change them together or the
        // bed will no longer fit its tray.
        float x = width * 0.9f, z = depth * 0.88f;
        // The motif decides first. Otherwise the bed takes the tray's own colour, except that "wh"
        // and "in" get another shade, so that bed and wall can be told apart. Baklava, for one, is
        // painted "sv" and keeps "sv" for its bed.
        g.Color(good.Motif switch
        {
            "mince" or "cutlet" or "hen" or "kofte" or "drumstick" => "9CCB7A",
            "fillet" or "shrimp" or "fish" => "9AD3E6",
            _ => tray switch { "wh" => "E3E6EA", "in" => "5C5364", _ => tray },
        }).Lying(bed, [-x, -z, x, -z, x, z, -x, z]);
        Goods.Kind(fillings, good)(g, good, bed);
    }

    /// <summary>
    /// A listed Id wins over the motif. A sushi good whose Id isn't listed falls through to its
    /// motif, and then to "wh".
    /// </summary>
    static string Paint(Good good) => good.Id switch
    {
        "sushi_feast" => "rd",
        "sushi_platter" or "sushi_set" or "sushi_maki" => "in",
        "sushi_ebi" => "sk",
        "sushi_tamagoyaki" => "ro",
        "sushi_chutoro" => "pu",
        "sushi_nigiri" => "te",
        _ => good.Motif switch
        {
            "mushroom" or "cookie" => "bl",
            "macaron" => "mi",
            "sausage" => "ye",
            "baklava" => "sv",
            "bento" => "in",
            _ => "wh",
        },
    };

    // Four walls that lean outwards, seen from within and without.
    static void Wall(Geo g, float width, float depth, float height)
    {
        // The corners go round in order, so that each one and the next share a side. The remainder
        // closes the ring: for i = 3, (-1, 1) is joined to (-1, -1).
        ReadOnlySpan<(float X, float Z)> corners = [(-1, -1), (1, -1), (1, 1), (-1, 1)];
        for (int i = 0; i < 4; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % 4]);
            Vector3 lowA = V(a.X * width * 0.9f, 0, a.Z * depth * 0.88f), topA = V(a.X * width, height, a.Z * depth);
            Vector3 lowB = V(b.X * width * 0.9f, 0, b.Z * depth * 0.88f), topB = V(b.X * width, height, b.Z * depth);
            // The sum of two neighbouring corners points straight out through the side between
            // them: (-1, -1) and (1, -1) give (0, -2), towards the shopper. Poly gets it as the
            // facing, and its opposite for the inner face.
            var reach = V(a.X + b.X, 0, a.Z + b.Z);
            g.Poly(reach, [lowA, topA, topB, lowB]);
            // The inner face is drawn in by 3 percent at the foot and slightly more at the top,
            // which gives the wall its thickness. The 1 in the middle keeps the top at rim height.
            g.Poly(-reach, [lowA * 0.97f, topA * V(0.965f, 1, 0.955f), topB * V(0.965f, 1, 0.955f), lowB * 0.97f]);
        }
    }

    // Upright on their tips, the green on top.
    static void Berries(Geo g, Good good, float bed)
    {
        // The middle berry stands a little further back and the outer two roll 12 degrees to
        // either side. Turning by good.Leans undoes the tilt of the tray.
        for (int i = 0; i < 3; i++)
            g.Put(V((i - 1) * 0.05f, bed, i == 1 ? 0.008f : -0.008f), V(good.Leans, 0, i * 12 - 12), one =>
            {
                one.Color(i % 2 == 0 ? "E8402F" : "D22C30").Lathe([0.004f, 0, 0.016f, 0.016f, 0.025f, 0.036f, 0.02f, 0.047f], 7);
                // The berry's profile stops at a radius of 0.02 and leaves a hole on top. The
                // green starts just below, at 0.045 and wider, and closes to a point, so it covers
                // that hole.
                one.Color("4FA83F").Lathe(V(0, 0.045f, 0), [0.023f, 0, 0.006f, 0.006f, 0, 0.016f], 5);
                // The seeds must lie outside the skin to be seen: this one is 0.0242 from the
                // axis, where the berry is about 0.0223 wide. They sit on the front only.
                one.Color("FFE08A").Fleck(V(-0.009f, 0.03f, -0.0225f), V(-0.4f, 0, -1), 0.004f, 0.007f);
                one.Fleck(V(0.009f, 0.024f, -0.0195f), V(0.4f, 0, -1), 0.004f, 0.007f);
            }, 1.22f);
    }

    // Upright, whatever the tray does, or their stems wouldn't be seen.
    static void Mushrooms(Geo g, Good good, float bed)
    {
        // The roll follows from x, so the outer two lean apart by 0.047 * 120, or about 5.6
        // degrees, and the larger middle one stands straight.
        foreach (var (x, z, size) in new[] { (-0.047f, 0.006f, 1f), (0, 0.01f, 1.16f), (0.047f, 0.006f, 1f) })
            g.Put(V(x, bed, z), V(good.Leans, 0, x * 120), one =>
            {
                one.Color("FFFDF7").Lathe([0.014f, 0, 0.011f, 0.026f], 8);
                // The cap begins at 0.022, below the stem's end at 0.026, so the stem reaches into
                // it and its open end stays hidden.
                one.Color("D9B487").Lathe(V(0, 0.022f, 0), [0.01f, 0.002f, 0.027f, 0, 0.029f, 0.01f, 0.02f, 0.025f, 0, 0.031f], 10);
            }, size);
    }

    // Thick strands as they come out of the grinder.
    static void Mince(Geo g, Good good, float bed)
    {
        for (int i = 0; i < 4; i++)
        {
            // Strands lie 0.19 of the width apart but are 0.216 wide, so neighbours sink into each
            // other and leave no gap. The turns run -6, 0, 6, -6 degrees.
            g.Color(i % 2 == 0 ? "D8403F" : "F79A90");
            g.Put(V((i - 1.5f) * good.W * 0.19f, bed + 0.014f, 0), V(0, i % 3 * 6 - 6, 0),
                strand => strand.Ball(default, V(good.W * 0.108f, 0.019f, good.D * 0.4f), 1));
        }
    }

    // One large chop as children draw it: a rim of fat, red meat, and the round bone.
    static void Cutlets(Geo g, Good good, float bed)
    {
        // First the fat, then the meat, each as two overlapping ovals. The meat is drawn in by
        // 0.01 and stands 0.0015 higher, which leaves the fat showing as a rim. Lathe multiplies
        // the profile by wide and deep, so the inset is turned into a share: 1 - 0.01 / 0.052 is
        // 0.81 of the large oval.
        foreach (var (paint, rim, high) in new[] { ("FFE6D6", 0f, 0.012f), ("D23A38", 0.01f, 0.0135f) })
            foreach (var (x, z, wide, deep) in new[] { (-0.018f, 0f, 0.052f, 0.046f), (0.036f, -0.01f, 0.04f, 0.032f) })
                g.Color(paint).Lathe(V(x, bed, z), [1 - rim / wide, 0, 1 - rim / wide, high, 0, high], 12, wide, deep);
        // Bone and its middle are flat discs, so each has to lie above the one before: meat at
        // 0.0135, then 0.0148, then 0.0156.
        g.Color("FFFDF7").Top(-0.024f, bed + 0.0148f, 0.004f, 0.019f, 0.017f, 10);
        g.Color("E98A7C").Top(-0.024f, bed + 0.0156f, 0.004f, 0.008f, 0.007f, 8);
    }

    // On its back, one leg up in the air.
    static void Hen(Geo g, Good good, float bed)
    {
        // The body reaches 0.004 below the bed, 0.034 less 0.038, so it rests on a patch and not
        // on a single point.
        g.Color("F4BE78").Ball(V(-0.018f, bed + 0.034f, 0.006f), V(0.052f, 0.038f, 0.044f), 2);
        g.Color("D8883C").Put(V(0.012f, bed + 0.03f, -0.032f), V(0, 0, -60), leg => leg.Ball(default, V(0.026f, 0.04f, 0.02f), 2));
        Bone(g, V(0.04f, bed + 0.044f, -0.036f), V(0.068f, bed + 0.058f, -0.036f), 0.012f);
    }

    // With the two knobs at its end.
    static void Bone(Geo g, Vector3 from, Vector3 to, float thick)
    {
        // The cross product gives a direction square to the bone, along which the two knobs part.
        // For a bone lying along x it points mostly up, so both are seen from the front. A bone of
        // no length, or one along (0, 0.3, -1), has no such direction and Normalize would give
        // NaN.
        var aside = Vector3.Normalize(Vector3.Cross(to - from, V(0, 0.3f, -1))) * thick;
        g.Color("FFFDF7").Tube(from, to, thick, 5);
        foreach (float side in Sides) g.Ball(to + aside * side, V(thick * 1.3f, thick * 1.3f, thick * 1.3f), 1);
    }

    static void Kofte(Geo g, Good good, float bed)
    {
        for (int i = 0; i < 4; i++)
        {
            // i % 2 gives the column and the whole division i / 2 the row, two by two. i % 3 is 0
            // for the first and the last, so the lighter colour falls on one diagonal.
            g.Color(i % 3 == 0 ? "9A6240" : "7E4A2C");
            g.Put(V((i % 2 - 0.5f) * 0.062f, bed + 0.014f, (i / 2 - 0.5f) * 0.046f), V(0, 10, 0),
                one => one.Ball(default, V(0.029f, 0.016f, 0.021f), 2));
        }
        // The meatballs reach 0.03 above the bed, so at 0.032 the green lies over the gap in their
        // middle.
        Sprig(g, V(0.002f, bed + 0.032f, 0));
    }

    // A large one, which everybody knows by its bone.
    static void Drumsticks(Geo g, Good good, float bed)
    {
        g.Put(V(-0.02f, bed + 0.024f, 0), V(0, 16, 0), leg =>
        {
            leg.Color("DE9448").Ball(default, V(0.05f, 0.026f, 0.038f), 2);
            // The lighter ball sits mostly inside the darker one and comes through only at the
            // top, by some 0.002, as a sheen. The bone likewise starts inside the meat, which
            // hides where they join.
            leg.Color("F2B870").Ball(V(-0.01f, 0.006f, -0.006f), V(0.034f, 0.022f, 0.024f), 1);
            Bone(leg, V(0.04f, 0, 0), V(0.08f, 0.004f, 0), 0.011f);
        });
    }

    // One large one, with a fan for a tail.
    static void Shrimp(Geo g, Good good, float bed)
    {
        g.Put(V(-0.004f, bed + 0.016f, 0.002f), default, one =>
        {
            one.Color("F4704F");
            // Each station is a point and, last, the thickness there. The body starts thin at the
            // tail, swings round the back, is thickest at 0.019 and narrows towards the head. The
            // bands, the fan and the eye below are placed by hand along this curve and have to
            // move with it.
            one.Bent(7, (0.05f, 0, -0.03f, 0.008f), (0.046f, 0, 0.002f, 0.013f), (0.02f, 0, 0.026f, 0.017f), (-0.016f, 0, 0.026f, 0.019f),
                (-0.044f, 0, 0.004f, 0.018f), (-0.056f, 0, -0.026f, 0.007f));
            one.Color("FFE6DC");
            foreach (var (x, z, turn) in new[] { (0.036f, 0.013f, 0.9f), (0.002f, 0.027f, 0f), (-0.032f, 0.015f, -0.8f) })
                one.Fleck(V(x, 0.019f, z), Up, 0.01f, 0.04f, turn);
            one.Color("D92F2A").Lying(0.004f, [0.046f, -0.024f, 0.022f, -0.046f, 0.046f, -0.04f, 0.066f, -0.05f]);
            one.Color("in").Egg(-0.054f, 0.014f, -0.006f, 0.006f, 0.005f, 0.006f, 0);
        });
        g.Color("ye").Put(V(0, bed + 0.01f, -0.024f), default, lemon => lemon.Lathe([0.015f, 0, 0.015f, 0.004f, 0, 0.004f], 8));
    }

    static void Fillet(Geo g, Good good, float bed)
    {
        g.Put(V(0, bed + 0.013f, 0), V(0, 6, 0), piece =>
        {
            piece.Color("FF8A5C").Box(0, 0, 0, 0.136f, 0.024f, 0.074f, 0.012f);
            piece.Color("FFE9DC");
            for (int k = -1; k < 3; k++)
            {
                // Each stripe slants 0.018 from front to back, which is why k runs from -1 to 2:
                // the four then span -0.06 to 0.063, inside the piece's 0.068 on either side. They
                // lie 0.0006 above its top.
                float x = k * 0.032f, y = 0.0126f, z = 0.034f;
                piece.Lying(y, [x - 0.028f, -z, x - 0.01f, z, x - 0.001f, z, x - 0.019f, -z]);
            }
        });
    }

    // Fish on a cushion of rice, its long side to the shopper.
    static void Piece(Geo g, Vector3 at, string fish, string stripe, bool belt, float scale = 1) => g.Put(at, default, one =>
    {
        one.Color("FFFDF7").Box(0, 0.013f, 0, 0.078f, 0.026f, 0.03f, 0.009f);
        // The fish starts at 0.024, while the rice goes up to 0.026, so there is no slit between
        // them.
        one.Color(fish).Box(0, 0.03f, 0, 0.088f, 0.012f, 0.035f, 0.005f);
        // The belt is one box a little larger than rice and fish, so it shows all round. A belted
        // piece gets no stripes, and its stripe colour goes unused.
        if (belt) one.Color("3A4A44").Box(0, 0.0195f, 0, 0.017f, 0.037f, 0.037f);
        else foreach (float x in (float[])[-0.026f, 0, 0.026f]) one.Color(stripe).Poly(V(0, 1, -0.1f),
            [V(x - 0.01f, 0.0365f, -0.016f), V(x - 0.002f, 0.0365f, 0.016f), V(x + 0.008f, 0.0365f, 0.016f), V(x, 0.0365f, -0.016f)]);
        // This stripe colour doubles as the sign for a shrimp and adds the tail. Only "sushi_ebi"
        // passes it in Nigiri; any other piece given it would grow a tail too.
        if (stripe == "FFFDF7")
            one.Color("D92F2A").Poly(Up, [V(0.04f, 0.03f, 0), V(0.058f, 0.034f, 0.014f), V(0.052f, 0.033f, 0), V(0.058f, 0.034f, -0.014f)]);
    }, scale);

    static void Nigiri(Geo g, Good good, float bed)
    {
        var (fish, stripe, belt) = good.Id switch
        {
            "sushi_ebi" => ("F4603F", "FFFDF7", false),
            "sushi_tamagoyaki" => ("ye", "am", true),
            "sushi_chutoro" => ("E8626C", "FFDDE0", false),
            _ => ("FF9A4D", "FFE3CC", false),
        };
        // Scaled by 1.42 the fish is 0.0497 deep, so two pieces 0.05 apart lie close without
        // running into each other.
        foreach (float side in Sides) Piece(g, V(side * 0.004f, bed, side * 0.025f), fish, stripe, belt, 1.42f);
    }

    // Leans back, so that its heart is seen.
    static void Roll(Geo g, Vector3 at, string heart, float size = 0.0165f) => g.Put(at + V(0, size * 0.7f, 0), V(-52, 0, 0), roll =>
    {
        // The discs for wrap, rice and heart shrink while each rises by 0.0006, so that none hides
        // the smaller one on it. The roll has no back, as that is turned away from the shopper.
        // Raising it by 0.7 of its size makes up for most of the edge that dips when it leans.
        roll.Color("35453F").Top(0, 0.018f, 0, size, size, 8);
        roll.Color("FFFDF7").Top(0, 0.0186f, 0, size * 0.84f, size * 0.84f, 8);
        roll.Color(heart).Top(0, 0.0192f, 0, size * 0.46f, size * 0.46f, 6);
        roll.Color("35453F").Lathe(size, 1, [1, 0, 1, 0.018f], 8);
    });

    static void Maki(Geo g, Good good, float bed)
    {
        string[] hearts = ["F58A5F", "gr", "ye"];
        // Each roll is 0.049 across at a spacing of 0.05. The loop and the list of hearts must
        // keep the same count.
        for (int i = 0; i < 3; i++) Roll(g, V((i - 1) * 0.05f, bed, -0.018f), hearts[i], 0.0245f);
        g.Color("F7B3C0").Ball(V(-0.03f, bed + 0.008f, 0.036f), V(0.024f, 0.01f, 0.014f), 1);
        g.Color("9CCB5A").Ball(V(0.034f, bed + 0.008f, 0.036f), V(0.016f, 0.011f, 0.013f), 1);
    }

    static void Mixed(Geo g, Good good, float bed)
    {
        // The lists below hold three entries each, so across may not go beyond 3 without adding to
        // them.
        int across = good.Id == "sushi_feast" ? 3 : 2;
        float step = good.W * 0.84f / across;
        string[] fish = ["FF9A4D", "ye", "E8626C"], hearts = ["gr", "F58A5F", "ye"];
        for (int i = 0; i < across; i++)
        {
            // Centres the row: two columns stand at -0.5 and 0.5 steps, three at -1, 0 and 1.
            float x = (i - (across - 1) / 2f) * step;
            // The scale follows from the step: a fish of 0.088 * 10.4 fills about 0.92 of its
            // column, however wide the tray is.
            Piece(g, V(x, bed, good.D * 0.2f), fish[i], "FFE8DC", fish[i] == "ye", step * 10.4f);
            Roll(g, V(x, bed, -good.D * 0.27f), hearts[i], good.W * 0.115f);
        }
    }

    static void Links(Geo g, Good good, float bed)
    {
        for (int i = 0; i < 3; i++)
            g.Put(V(0, bed + 0.014f, (i - 1) * 0.033f), V(0, i * 4 - 4, 0), one =>
            {
                one.Color(i % 2 == 0 ? "BF5238" : "D46A47");
                // Here each pair is a radius and a place along the link. The list is the same from
                // both ends, so a change to one end needs its twin.
                one.AddRolled(
                    [
                        0.004f, -0.074f, 0.006f, -0.068f, 0.015f, -0.06f, 0.0175f, -0.046f,
                        0.0175f, 0.046f, 0.015f, 0.06f, 0.006f, 0.068f, 0.004f, 0.074f,
                    ], 7);
                one.Color("F6B79A").Fleck(V(-0.01f, 0.0155f, -0.008f), V(0, 1, -0.5f), 0.07f, 0.006f);
            });
    }

    static void Bass(Geo g, Good good, float bed)
    {
        g.Put(V(0, bed + 0.018f, 0), V(0, -6, 0), fish =>
        {
            // The last two factors flatten the fish: its largest radius, 0.027, comes to about
            // 0.019 in height and 0.034 in width. The scales and the eye below are set to that
            // flattened height.
            fish.Color("4F7FA6").AddRolled(
                [0, -0.092f, 0.012f, -0.08f, 0.026f, -0.04f, 0.027f, -0.01f, 0.016f, 0.036f, 0.006f, 0.06f], 10, 0.7f, 1.25f);
            fish.Color("A9C9DE").Strew(V(-0.02f, 0, 0), V(0.05f, 0.019f, 0.03f), 10, 0.01f, 0.007f, 0.5f);
            fish.Color("3C6588");
            // Prism draws its outline upright, so the tail is laid flat by a quarter turn. It
            // starts at 0.06, where the body ends.
            fish.Put(V(0.06f, 0.002f, 0), V(-90, 0, 0),
                tail => tail.Prism(-0.003f, 0.003f, 0, 0.006f, 0.032f, 0.032f, 0.026f, 0, 0.032f, -0.032f, 0, -0.006f));
            fish.Color("wh").Fleck(V(-0.07f, 0.0115f, -0.012f), V(-0.2f, 1, -0.4f), 0.012f, 0.012f);
            fish.Color("in").Fleck(V(-0.07f, 0.012f, -0.012f), V(-0.2f, 1, -0.4f), 0.007f, 0.007f);
        });
        g.Color("ye").Put(V(0.04f, bed, -0.042f), V(-8, 0, 0), lemon => lemon.Lathe([0.017f, 0, 0.017f, 0.005f, 0, 0.005f], 8));
        Sprig(g, V(-0.03f, bed + 0.004f, -0.046f));
    }

    static void Bento(Geo g, Good good, float bed)
    {
        g.Color(good.Second).Box(0, bed + 0.018f, 0, 0.005f, 0.036f, good.D * 0.84f);
        // Keeps the colour of the divider before it. This bar crosses only the right half, so the
        // box has one long room for rice and two small ones.
        g.Box(good.W * 0.22f, bed + 0.018f, 0, good.W * 0.42f, 0.034f, 0.005f);
        g.Color("FFFDF7").Box(-good.W * 0.22f, bed + 0.014f, 0, good.W * 0.38f, 0.03f, good.D * 0.78f, 0.01f);
        g.Color("rd").Ball(V(-good.W * 0.22f, bed + 0.03f, 0), V(0.013f, 0.009f, 0.013f), 1);
        g.Color("in").Strew(V(-good.W * 0.22f, bed, 0), V(0.026f, 0.03f, 0.044f), 8, 0.004f, 0.003f, 0.94f);
        g.Color("ye").Box(good.W * 0.14f, bed + 0.014f, good.D * 0.2f, 0.026f, 0.026f, 0.03f, 0.004f);
        g.Box(good.W * 0.32f, bed + 0.014f, good.D * 0.2f, 0.026f, 0.026f, 0.03f, 0.004f);
        g.Color("F58A5F").Box(good.W * 0.15f, bed + 0.014f, -good.D * 0.21f, 0.034f, 0.024f, 0.038f, 0.006f);
        g.Color("gr").Ball(V(good.W * 0.34f, bed + 0.02f, -good.D * 0.21f), V(0.016f, 0.016f, 0.016f), 1, 0.3f);
    }

    // In a round tin.
    static void Cookies(Geo g, Good good, float bed)
    {
        for (int i = 0; i < 4; i++)
        {
            // The place comes from i alone, so a cookie that is left out leaves its gap and the
            // others stay where they are.
            if (!good.Has(i, 4)) continue;
            // Set at 45 degrees and then every 90, a cookie reaches 0.0535 from the middle, within
            // the tin's inner wall of 0.056.
            var at = Circle(90 * i + 45, 0.03f, bed);
            g.Color(i % 2 == 0 ? "F0C47E" : "DDA55A").Lathe(at, [0.02f, 0, 0.0235f, 0.007f, 0.021f, 0.014f, 0, 0.013f], 9);
            g.Color(i % 2 == 0 ? "rd" : "ch").Top(at.X, bed + 0.0145f, at.Z, 0.011f, 0.011f, 7);
        }
    }

    // Upright, so that the cream between the shells is seen.
    static void Macarons(Geo g, Good good, float bed)
    {
        string[] paints = ["F58FAE", "F6D04D", "B79AE8"];
        for (int i = 0; i < 3; i++)
            if (good.Has(i, 3)) g.Put(V((i - 1) * 0.05f, bed + 0.002f, i == 1 ? 0.004f : -0.004f), V(good.Leans, 0, i * 6 - 6), one =>
            {
                // Shell, cream and shell share their heights, 0.014 and 0.022, and the cream is
                // narrower, so it lies back between them. Move one of those heights and a gap
                // opens.
                one.Color(paints[i]).Lathe([0.016f, 0, 0.025f, 0.006f, 0.025f, 0.014f], 10);
                one.Color("FFFDF7").Lathe([0.022f, 0.014f, 0.022f, 0.022f], 10);
                one.Color(paints[i]).Lathe([0.025f, 0.022f, 0.025f, 0.03f, 0.015f, 0.039f, 0, 0.041f], 10);
            });
    }

    // Cut in diamonds, with pistachios on each.
    static void Baklava(Geo g, Good good, float bed)
    {
        for (int i = 0; i < 3; i++)
            if (good.Has(i, 3)) g.Put(V((i - 1) * 0.05f, bed, 0), V(0, 45, 0), one =>
            {
                // Each layer starts 0.001 inside the one below, at 0.017 and 0.026, so the three
                // hold together as one piece.
                one.Color("B9722A").Box(0, 0.009f, 0, 0.05f, 0.018f, 0.05f, 0.002f);
                one.Color("F2BC55").Box(0, 0.022f, 0, 0.052f, 0.01f, 0.052f, 0.003f);
                one.Color("6FA83C").Box(0, 0.029f, 0, 0.024f, 0.006f, 0.024f, 0.002f);
            });
    }

    static void Sprig(Geo g, Vector3 at)
    {
        // Leaves the colour at "gr", so a caller that draws on afterwards has to set its own. The
        // middle leaf stands higher and further back than the outer two.
        g.Color("gr");
        for (int i = 0; i < 3; i++)
            g.Fleck(at + V((i - 1) * 0.008f, 0.002f + i % 2 * 0.002f, i % 2 * 0.005f), V((i - 1) * 0.4f, 1, -0.5f), 0.01f, 0.018f, i - 1);
    }
}
