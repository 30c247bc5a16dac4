/*
 * Builds the seasonal decorations as shapes written into a Geo that the caller supplies: garlands,
 * flags, corner pieces, melons, a wreath, a snowfield and a snowman. SeasonDress calls the public
 * builders and places what comes out; the private ones draw single parts, such as a sprig or a
 * parcel. The methods hold no state of their own, but colour and Glow stay set on the Geo from one
 * shape to the next, so their order matters, and glowing parts put Glow back to 0 afterwards. The
 * front is towards negative z, so a smaller z lies nearer the viewer. Variety comes from loop
 * indices and Geo.Hash, not from a random generator.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The pieces of the four seasons, each round its own origin and seen from the front.</summary>
static class SeasonModels
{
    const float GarlandSag = 0.15f;                                       // metres

    /// <summary>
    /// The row is picked by the numeric value of TimeOfYear, so the rows must stay in the order of
    /// that enum. Rows may differ in length, because the colour index wraps at the length of the
    /// chosen row.
    /// </summary>
    static readonly string[][] ornaments =
    [
        ["FFB3C8", "CDB8F5", "FFF1C4", "B2DCFA"],
        ["FFD95E", "4FC0BC", "F5806F", "FFF7E8"],
        ["E0703C", "F5B042", "A8504A", "B0A04C"],
        ["E4484A", "FFCC58", "FFF8EE"],
    ];

    /// <summary>Builds a garland in equal bows: flowers, pennants, leaves, or fir with baubles.
    /// On a holiday small lamps hang between them.</summary>
    public static void Garland(Geo g, TimeOfYear season, float from, float to, float y, float z, int bows, bool holiday)
    {
        // A stretch under 0.3 m leaves the Geo empty.
        if (to - from < 0.3f) return;
        var fir = season == TimeOfYear.Winter;
        // Both counts are multiples of the bows, so cord joints fall on the nails and the bows
        // come out alike. Seven things to a bow, each half a step in, keep clear of the nails; the
        // fourth, at 3.5 / 7, hangs at the lowest point.
        int pieces = bows * (fir ? 8 : 5), things = bows * 7;
        for (var i = 0; i < pieces; i++)
        {
            Vector3 a = At((float)i / pieces), b = At((i + 1f) / pieces);
            if (fir) Sprig(g, (a + b) / 2, i);
            else g.Color("8C7A70").Tube(a, b, 0.006f, 3);
        }
        var paints = ornaments[(int)season];
        for (var i = 0; i < things; i++)
        {
            var at = At((i + 0.5f) / things);
            // On a holiday the odd places get a lamp. On a cord the lamp takes the ornament's
            // place; on fir the ornament is drawn as well.
            if (holiday && i % 2 == 1)
            {
                g.Glow = 1.1f;
                var hangs = fir ? new Vector3(0, 0.035f, 0.045f) : new(0, 0.027f, 0.008f);      // on the fir, or on the cord
                g.Color("FFE09A").Ball(at - hangs, new(0.019f, 0.026f, 0.019f), 0);
                g.Glow = 0;
                if (!fir) continue;
            }
            Ornament(g, season, at, i, paints[i % paints.Length]);
        }

        // t runs over the whole garland, and the fraction of t * bows is the place within one bow.
        // With 5 bows, t = 0.1 gives 0.5, the middle, so the point hangs the full 0.15 m below y;
        // t = 0.2 gives 0, a nail at height y.
        Vector3 At(float t) => new(from + (to - from) * t, y - GarlandSag * Sin(PI * (t * bows % 1)), z);
    }

    static void Ornament(Geo g, TimeOfYear season, Vector3 at, int i, string paint)
    {
        // Set before the switch, since the pennant and the bauble name no colour themselves.
        g.Color(paint);
        switch (season)
        {
            case TimeOfYear.Spring:
                Flower(g, at - new Vector3(0, 0.014f, 0.02f), 0.05f, paint);
                break;
            case TimeOfYear.Summer:
                var half = new Vector3(0.062f, 0, 0);
                g.Poly(-Vector3.UnitZ, [at - half, at + half, at + new Vector3(0, -0.13f, -0.012f)]);
                break;
            case TimeOfYear.Autumn:
                // The sine swings the leaf sideways by up to half its drop, about 27 degrees, and
                // differently from one index to the next, so that the leaves do not hang in
                // parallel.
                var hangs = Vector3.Normalize(new(Sin(i * 2.1f) * 0.5f, -1, -0.1f));
                g.Leaf(at, hangs, -Vector3.UnitZ, 0.13f, 0.09f, g.Skin!, 0.1f, 0.2f, 2);
                break;
            default:
                g.Ball(at - new Vector3(0, 0.074f, 0.02f), new(0.037f), i % 2);
                // The thread is a thin triangle from the cord to a point 0.06 below it. The
                // bauble's top is at 0.074 - 0.037 = 0.037 below, so the point ends inside the
                // ball and no gap shows.
                Vector3 left = at + new Vector3(-0.008f, 0, -0.02f), right = at + new Vector3(0.008f, 0, -0.02f);
                g.Color("E8C878").Poly(-Vector3.UnitZ, [left, right, at - new Vector3(0, 0.06f, 0.02f)]);      // its thread
                break;
        }
    }

    // A bushy tuft of fir: needles to all sides, the lighter ones in front.
    static void Sprig(Geo g, Vector3 at, int number)
    {
        const int needles = 5;
        string[] greens = ["357A4C", "4B9A64", "6DB57C"];
        for (var i = 0; i < needles; i++)
        {
            // The five needles point 72 degrees apart. The sprig's number adds 0.37 of a 288
            // degree step, which shifts that pattern by about 35 degrees from one sprig to the
            // next, so the tufts do not repeat along the garland.
            var (sin, cos) = SinCos((i + 0.37f * number) * Tau / needles * 4);                  // never two neighbours one after the other
            Vector3 root = at - new Vector3(0, 0, 0.004f * i), aside = new Vector3(-sin, cos, 0) * 0.042f;
            // Integer division gives the shades 0, 0, 1, 1, 2 for the five needles, while the root
            // of each comes 4 mm further forward; that is what puts the light ones in front.
            g.Color(greens[i * greens.Length / needles]);
            g.Poly(-Vector3.UnitZ, [root - aside, root + new Vector3(cos * 0.12f, sin * 0.08f, -0.012f), root + aside]);
        }
    }

    /// <summary>One bow of coloured flags from lamp to lamp. Where a wall is in its way it ends at a hook there.</summary>
    public static void Flags(Geo g, float from, float y, float z, float least, float most, int line)
    {
        const int flags = 13;
        const float sag = 0.2f, half = 0.075f, height = 0.17f;
        string[] paints = ["EE5C61", "FFD65C", "66B89E", "FFF8EE", "9E85DB"];
        // The walls as fractions of this bow: 0 is its left lamp and 1 its right one. A value
        // strictly between means that the wall cuts the bow, and the hook goes where the uncut
        // curve meets it. If the bow lies wholly beyond a wall, nothing is drawn, and the caller
        // checks the triangle count for that.
        float first = (least - from) / StreetWall.LampEvery, last = (most - from) / StreetWall.LampEvery;
        g.Color("8C7A70");
        foreach (var wall in (ReadOnlySpan<float>)[first, last]) if (wall is > 0 and < 1) g.Ball(At(wall), new(0.022f), 1);
        for (var i = 0; i < flags; i++)
        {
            // Each of the 13 pieces is clipped to the room. If first is 0.1, piece 0 (0 to 0.077)
            // ends up with left past right and is skipped, and piece 1 runs from 0.1 to 0.154.
            float left = MathF.Max(first, (float)i / flags), right = MathF.Min(last, (i + 1f) / flags);
            if (left >= right) continue;
            Vector3 a = At(left), b = At(right), middle = (a + b) / 2;
            g.Color("8C7A70").Tube(a, b, 0.006f, 3);
            // A clipped piece narrower than a flag, 0.15 m, keeps its cord but gets no flag, which
            // would otherwise stick through the wall.
            if (b.X - a.X < 2 * half) continue;
            // The second line starts two colours further on, so flags with the same number differ
            // between the two lines.
            g.Color(paints[(i + 2 * line) % paints.Length]);
            var aside = new Vector3(half, 0, 0);
            g.Poly(-Vector3.UnitZ, [middle - aside, middle + aside, middle + new Vector3(0, -height, 0)]);
        }

        Vector3 At(float t) => new(from + StreetWall.LampEvery * t, y - sag * Sin(PI * t), z);
    }

    // Five petals round a yellow heart, flat to the front.
    static void Flower(Geo g, Vector3 at, float size, string paint)
    {
        g.Color(paint);
        for (var i = 0; i < 5; i++)
        {
            // Angles count from straight up, so the first petal points upwards. Each petal is a
            // kite, widest at 0.6 of its length.
            var (sin, cos) = SinCos(i * Tau / 5);
            Vector3 along = new(sin * size, cos * size, 0), aside = new Vector3(cos, -sin, 0) * (0.42f * size);
            g.Poly(-Vector3.UnitZ, [at, at + along * 0.6f - aside, at + along, at + along * 0.6f + aside]);
        }
        g.Color("FFD65C").Ball(at - new Vector3(0, 0, 0.006f), new(0.3f * size, 0.3f * size, 0.12f * size), 0);
    }

    /// <summary>
    /// Any season but winter and spring gets the harvest, summer too; SeasonDress does not call
    /// this in summer.
    /// </summary>
    public static void Corner(Geo g, TimeOfYear season)
    {
        if (season == TimeOfYear.Winter) Fir(g);
        else if (season == TimeOfYear.Spring) Cherry(g);
        else Harvest(g);
    }

    // A small fir with lights, baubles, a star and two parcels.
    static void Fir(Geo g)
    {
        // A lathe profile is a list of pairs, radius then height, counted from the given point.
        g.Color("E4574A").Lathe(default, [0.13f, 0, 0.18f, 0.2f, 0.195f, 0.2f, 0.195f, 0.235f, 0.16f, 0.235f], 12);
        g.Color("8C5A3C").Tube(new(0, 0.2f, 0), new(0, 0.42f, 0), 0.03f, 6);
        for (var i = 0; i < 4; i++)
        {
            // The tiers start 0.25 apart but each is 0.36 tall above its start, so every cone
            // reaches into the next and the trunk stays hidden between them. The last starts at
            // 1.07 and ends at 1.43, just under the middle of the star.
            float y = 0.32f + i * 0.25f, width = 0.335f - i * 0.075f;
            g.Color(i % 2 == 0 ? "3F8A58" : "4B9A64");
            g.Lathe(new(0, y, 0), [width * 0.3f, 0.02f, width, -0.03f, width * 0.9f, 0.03f, width * 0.36f, 0.25f, 0, 0.36f], 9);
        }
        string[] baubles = ["E4484A", "FFCC58", "7CC4EE", "FFF8EE"];
        for (var i = 0; i < 18; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, spread the baubles round the tree without
            // lining them up.
            var (sin, cos) = SinCos(i * 2.4f);
            int tier = i / 5;                                             // on the rims of its branches
            // The 0.335, 0.075 and 0.25 repeat the width and spacing of the tiers above; change
            // them together, or the baubles float or sink in. Tiers 0 to 2 carry five each and the
            // top one the remaining three.
            float y = 0.305f + tier * 0.25f, reach = 0.335f - tier * 0.075f;
            var lamp = i % 3 == 0;
            g.Glow = lamp ? 1.2f : 0;
            g.Color(lamp ? "FFE09A" : baubles[i % 4]).Ball(new(cos * reach, y, sin * reach), new(lamp ? 0.018f : 0.031f), 1);
        }
        g.Glow = 0.7f;
        Star(g, new(0, 1.49f, -0.01f), 0.1f);
        g.Glow = 0;
        Parcel(g, new(0.29f, 0, -0.16f), 0.2f, "7CC4EE", "FFF8EE");
        Parcel(g, new(0.1f, 0, -0.3f), 0.15f, "FFCC58", "E4484A");
    }

    static void Star(Geo g, Vector3 at, float radius)
    {
        g.Color("FFD65C");
        for (var i = 0; i < 5; i++)
        {
            // Even numbers are the tips and odd ones the notches, 36 degrees apart. Each fifth
            // joins a tip, its two notches and a shared centre brought forward by 0.3 of the
            // radius, which makes the star bulge towards the viewer.
            Vector3 left = at + Point(2 * i - 1, 0.45f * radius), right = at + Point(2 * i + 1, 0.45f * radius);
            g.Poly(-Vector3.UnitZ, [at + Point(2 * i, radius), left, at - new Vector3(0, 0, 0.3f * radius), right]);
        }

        static Vector3 Point(int i, float reach)
        {
            var (sin, cos) = SinCos(i * PI / 5);
            return new(sin * reach, cos * reach, 0);
        }
    }

    static void Parcel(Geo g, Vector3 at, float size, string paper, string ribbon)
    {
        const float turn = 12, height = 0.8f;
        // The given point is the middle of the parcel's underside, so y = 0 stands it on the
        // floor.
        var middle = at + new Vector3(0, height / 2 * size, 0);
        g.Color(paper).Box(middle.X, middle.Y, middle.Z, size, height * size, size, 0.01f, turn);
        // The ribbons are slightly larger than the paper, 2 mm on either side of a 0.2 m parcel.
        // At equal size their faces would coincide and flicker.
        g.Color(ribbon).Box(middle.X, middle.Y, middle.Z, 0.18f * size, (height + 0.01f) * size, 1.02f * size, 0, turn);
        g.Box(middle.X, middle.Y, middle.Z, 1.02f * size, (height + 0.01f) * size, 0.18f * size, 0, turn);
        foreach (var side in (ReadOnlySpan<float>)[-0.16f, 0.16f])
            g.Ball(at + new Vector3(side, height + 0.06f, 0) * size, new Vector3(0.17f, 0.1f, 0.1f) * size, 1);
    }

    // Branches in blossom in a tall jar.
    static void Cherry(Geo g)
    {
        g.Color("7CC4EE").Lathe(default, [0.12f, 0, 0.17f, 0.16f, 0.15f, 0.34f, 0.1f, 0.42f, 0.12f, 0.46f, 0.1f, 0.46f], 14);
        g.Color("FFF8EE").Lathe(new(0, 0.14f, 0), [0.1695f, 0, 0.173f, 0.02f, 0.17f, 0.05f], 14);
        for (var branch = 0; branch < 6; branch++)
        {
            var (sin, cos) = SinCos(branch * Tau / 6 + 0.4f);
            // Remainders by 3 and by 2 pair up differently for all six branches, so no two share
            // both reach and height.
            float reach = 0.2f + branch % 3 * 0.05f, height = 1.22f + branch % 2 * 0.22f;
            Vector3 root = new(0, 0.42f, 0), knee = new(cos * reach * 0.45f, 0.8f, sin * reach * 0.4f);
            Vector3 tip = new(cos * reach, height, sin * reach * 0.7f);
            g.Color("8C5A4A").Path(0.012f, 5, root, knee, tip);
            for (var i = 0; i < 9; i++)
            {
                var t = 0.2f + i * 0.1f;
                // The first half of t covers root to knee, the second knee to tip. Blossoms start
                // at t = 0.2, which is 0.4 of the way to the knee and leaves the jar's mouth bare;
                // the ninth sits on the tip at t = 1.
                var at = t < 0.5f ? Vector3.Lerp(root, knee, t * 2) : Vector3.Lerp(knee, tip, t * 2 - 1);
                float aside = Sin(i * 2.6f + branch), up = Cos(i * 1.7f + branch);
                g.Color(((i + branch) % 4) switch { 0 => "FFF3F6", 2 => "FFB9CC", _ => "FF9DB8" });
                var bloom = at + new Vector3(aside * 0.03f, up * 0.02f, -0.02f);
                // The same cosine sets height, size and tilt, so blossoms that sit higher are
                // larger and look further up. The -1 keeps them turned to the front.
                g.Petals(bloom, 0.058f + 0.012f * up, new(aside * 0.7f, 0.35f + 0.3f * up, -1), "E86A92");
            }
        }
    }

    // Three pumpkins before a sheaf.
    static void Harvest(Geo g)
    {
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.06f, 0, 1.5f), (0.24f, -0.18f, 1.05f), (0, -0.32f, 0.75f)])
        {
            for (var i = 0; i < 6; i++)
            {
                var (sin, cos) = SinCos(i * Tau / 6);
                // Rib centres are 0.05 from the middle and the ribs 0.085 in radius, so they merge
                // into one grooved body. Centre height and vertical radius are both 0.1, scaled
                // alike, so a pumpkin of any size rests on the floor.
                var rib = new Vector3(x + cos * 0.05f * size, 0.1f * size, z + sin * 0.05f * size);
                g.Color(i % 2 == 0 ? "F08F3C" : "F7A354").Ball(rib, new Vector3(0.085f, 0.1f, 0.085f) * size, 1);
            }
            g.Color("7A6238").Tube(new(x, 0.18f * size, z), new(x + 0.02f, 0.26f * size, z), 0.016f * size, 5);
        }
        for (var i = 0; i < 13; i++)
        {
            // Runs from -1 at the left stalk to 1 at the right. Tips spread wider than feet, which
            // makes a fan, and the squared term lowers the outer ears by up to 0.16.
            float lean = (i - 6) / 6f;
            Vector3 foot = new(-0.05f + 0.07f * lean, 0.02f, 0.16f);
            Vector3 tip = new(-0.05f + 0.26f * lean, 1.12f - 0.16f * lean * lean + i % 3 * 0.05f, 0.1f);
            g.Color("E8C46A").Tube(foot, tip, 0.01f, 4);
            g.Color(i % 2 == 0 ? "F2D484" : "DDB257").Ball(tip, new(0.026f, 0.08f, 0.026f), 1, 0, Maths.Euler(0, 0, -14 * lean));
        }
        g.Color("E4574A").Lathe(new(-0.05f, 0.48f, 0.135f), [0.13f, 0, 0.14f, 0.05f], 10);
    }

    /// <summary>Builds a heap of melons, one of them cut open to show how red they are.</summary>
    public static void Melons(Geo g)
    {
        (Vector3 At, float Size, float Turn)[] whole =
            [(new(-0.2f, 0.19f, 0.04f), 1, 20), (new(0.22f, 0.18f, 0.08f), 0.95f, -30), (new(0.02f, 0.43f, 0.05f), 0.86f, 70)];
        foreach (var (at, size, turn) in whole)
        {
            // The stripes are three thin discs 60 degrees apart, 5 mm larger than the melon's 0.19
            // cross-section before scaling, so only their edges show, as six stripes. The two
            // short radii must stay equal for them to stand out evenly.
            g.Color("4F9A5C").Ball(at, new Vector3(0.22f, 0.19f, 0.19f) * size, 2, 0, Maths.Euler(0, turn, 0));
            for (var i = 0; i < 3; i++)
                g.Color("A6D48A").Ball(at, new Vector3(0.224f, 0.195f, 0.042f) * size, 2, 0, Maths.Euler(60 * i, turn, 0));
        }
        // The cut melon's front is at z = -0.28 - 0.04 = -0.32. Rind, flesh and seeds follow at
        // -0.322, -0.325 and -0.328; each must lie before the last or it would be hidden.
        g.Color("4F9A5C").Ball(new(0.02f, 0.15f, -0.28f), new(0.185f, 0.165f, 0.04f), 2);
        Round(g.Color("FFF8E8"), 0.17f, -0.322f);
        Round(g.Color("F0637A"), 0.145f, -0.325f);
        g.Color("4A3038");
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            g.Ball(new(0.02f + 0.09f * cos, 0.15f + 0.08f * sin, -0.328f), new(0.011f, 0.016f, 0.004f), 0);
        }

        static void Round(Geo g, float radius, float z)
        {
            Span<Vector3> rim = stackalloc Vector3[16];
            for (var i = 0; i < rim.Length; i++)
            {
                var (sin, cos) = SinCos(i * Tau / rim.Length);
                // The centre (0.02, 0.15) is that of the cut melon and has to move with it.
                rim[i] = new(0.02f + radius * cos, 0.15f + 0.88f * radius * sin, z);
            }
            g.Poly(-Vector3.UnitZ, rim);
        }
    }

    /// <summary>Strews petals or leaves on the pavement, most of them under the tree.</summary>
    public static void Fallen(Geo g, TimeOfYear season)
    {
        string[] paints = season == TimeOfYear.Spring ? ["FFB3C8", "FFD9E4", "FF9DB8"] : ["E0703C", "F5B042", "C9553C", "D9B04C"];
        var size = season == TimeOfYear.Spring ? 0.045f : 0.08f;
        for (var i = 0; i < 130; i++)
        {
            // A product of two hashes favours small values, which crowds the pieces near x = 4.2.
            // Two hashes of 0.5 give 0.25, so x is 4.2 - 3.25 = 0.95 before the scatter of up to
            // 1.2.
            var spread = Geo.Hash(i, 1) * Geo.Hash(i, 2);
            Vector3 at = new(4.2f - 13 * spread + 1.2f * Geo.Hash(i, 7), 0.008f, 0.4f + 2.1f * Geo.Hash(i, 3));
            var (sin, cos) = SinCos(Geo.Hash(i, 4) * Tau);
            Vector3 along = new Vector3(cos, 0, sin) * size, aside = new Vector3(-sin, 0, cos) * (0.5f * size);
            g.Color(paints[i % paints.Length]).Poly(Vector3.UnitY, [at - along, at + aside, at + along, at - aside]);
        }
    }

    /// <summary>Builds a wreath: fir and berries in a ring with a bow; it hangs on the door's leaf and slides with it.</summary>
    public static void Wreath(Geo g, float radius)
    {
        const int twigs = 17;
        string[] greens = ["3F8A58", "5BA66D", "4C9962"];
        g.Smoothed = true;
        for (var i = 0; i < twigs; i++)
        {
            var (sin, cos) = SinCos(i * Tau / twigs);
            Vector3 outward = new(cos, sin, 0), along = new(-sin, cos, 0), at = outward * radius;
            // The outward direction of the next twig, so the backing segments share their edges
            // and the 17 of them close the ring.
            var ahead = Vector3.Transform(outward, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Tau / twigs));
            // The ring's thickness, like the needles and the bow, is in fixed metres; the radius
            // alone changes only how wide the wreath is.
            float inner = radius - 0.036f, outer = radius + 0.036f;
            g.Color("357A4C").Poly(-Vector3.UnitZ, [outward * inner, outward * outer, ahead * outer, ahead * inner]);
            // Three needles and two alternate, so the leaning ones of one twig do not repeat those
            // of the next.
            foreach (var lean in i % 2 == 0 ? (ReadOnlySpan<float>)[-0.85f, 0, 0.85f] : [-0.7f, 0.7f])
            {
                var root = at - 0.03f * along + new Vector3(0, 0, -0.022f - 0.004f * (i % 2));
                var points = Vector3.Normalize(along + lean * outward - new Vector3(0, 0, 0.25f));
                // The cast cuts towards zero, giving -1, 0 or 1. Adding 3 keeps the index from
                // going negative: twig 0 with lean -0.85 gives (0 - 1 + 3) % 3 = 2.
                g.Color(greens[(i + (int)(lean * 2) + 3) % 3]);
                g.Leaf(root, points, -Vector3.UnitZ, 0.105f, 0.05f, g.Skin!, 0, 0.2f, 2);      // the street sees them through the glass
            }
            if (i % 4 == 1) g.Color("E4484A").Ball(at - new Vector3(0, 0, 0.05f), new(0.02f), 1);
        }
        g.Color("E4484A").Ball(new(0, -radius, -0.055f), new(0.022f, 0.024f, 0.016f), 1);
        foreach (var side in Geo.Sides)
        {
            g.Ball(new(side * 0.056f, 0.01f - radius, -0.055f), new(0.05f, 0.034f, 0.016f), 2, 0, Maths.Euler(0, 0, side * 14));
            g.Box(new(side * 0.03f, -0.07f - radius, -0.052f), new(0.026f, 0.11f, 0.008f), 0.002f, Maths.Euler(0, 0, side * 16));
        }
    }

    /// <summary>Lays snow on pavement, kerbs and road, with the tracks of wheels,
    /// and with hollows and fresh heaps where one looks from the title.</summary>
    public static void Snow(Geo g)
    {
        const float left = -24, right = 60, road = -0.0925f;
        g.Glow = 0.42f;
        g.Color("F1F7FF");
        // Strips meet at shared z values (2.28, 2.47, 5.36, 5.54), so moving one edge means moving
        // its neighbour's, or a gap opens.
        Strip(0.2f, 2.28f, LayerDepth.Snow);
        Strip(2.28f, 2.47f, 0.014f);
        Strip(5.36f, 5.54f, 0.014f);
        Strip(5.54f, 7.2f, LayerDepth.Snow);
        g.Color("CBDCF7");                                                // the road lies lower and is bluer
        Strip(2.47f, 5.36f, road);
        g.Poly(new(0, 1, 1),                                              // banked up against the kerb
            [new(left, 0.014f, 2.47f), new(right, 0.014f, 2.47f), new(right, road, 2.66f), new(left, road, 2.66f)]);
        g.Color("AEC3E8");
        // The tracks lie 1 mm above the road's snow so that they show. The last ends at 5.2 + 0.16
        // = 5.36, exactly where the road does.
        foreach (var z in (ReadOnlySpan<float>)[2.9f, 3.5f, 4.6f, 5.2f]) Strip(z, z + 0.16f, road + 0.001f);
        for (var i = 0; i < 28; i++)
        {
            // With hashes from 0 to 1, z plus depth stays at or below 2.1 + 0.15 = 2.25, short of
            // the pavement strip's edge at 2.28.
            float x = -9 + 0.5f * i, z = 0.6f + 1.5f * Geo.Hash(i, 3);
            float width = 0.3f + 0.35f * Geo.Hash(i, 5), depth = 0.07f + 0.08f * Geo.Hash(i, 7);
            // Bluish hollows and white heaps alternate and may overlap, as they are 0.5 m apart
            // and up to 0.65 m to either side; the 0.4 mm between their heights keeps neighbours
            // from flickering.
            Patch(i % 2 == 0 ? "CBDCF7" : "FFFFFF", new(x, LayerDepth.Snow + 0.0005f + 0.0004f * (i % 2), z), width, depth);
        }
        // Drawn before Glow goes back to 0, so it is built with the glow of the snow around it.
        WinterStreet.ToTheDoor(g);
        g.Glow = 0;

        void Strip(float near, float far, float height) =>
            g.Poly(Vector3.UnitY, [new(left, height, near), new(right, height, near), new(right, height, far), new(left, height, far)]);

        void Patch(string paint, Vector3 at, float width, float depth)
        {
            Span<Vector3> rim = stackalloc Vector3[10];
            for (var i = 0; i < rim.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / rim.Length);
                rim[i] = at + new Vector3(width * cos, 0, depth * sin);
            }
            g.Color(paint).Poly(Vector3.UnitY, rim);
        }
    }

    /// <summary>Builds a snowman; `near` for one right before whoever opens the shop's door.</summary>
    public static void Snowman(Geo g, bool near)
    {
        g.Glow = 0.42f;                                                   // as the snow that he is made of
        g.Smoothed = true;
        // Pairs of radius and height. The narrow places at 0.43 and 0.78 divide the outline into
        // three balls.
        float[] body =
        [
            0.206f, 0, 0.262f, 0.09f, 0.28f, 0.19f, 0.255f, 0.3f, 0.19f, 0.395f, 0.14f, 0.43f,
            0.178f, 0.5f, 0.205f, 0.6f, 0.178f, 0.7f, 0.11f, 0.78f,
            0.146f, 0.85f, 0.165f, 0.93f, 0.138f, 1.02f, 0.08f, 1.07f,
        ];
        g.Color("F6FAFF").Lathe(default, body, 18);
        g.Glow = 0.15f;
        // Seen from close by, the scarf, the hat and the nose get more sides; the body has 18
        // either way.
        var round = near ? 18 : 12;
        g.Color("F08A3C").Tube(new(0, 0.93f, -0.14f), new(0.02f, 0.91f, -0.3f), 0.028f, near ? 12 : 6, 0.006f);
        g.Color("4A4250");
        foreach (var side in (ReadOnlySpan<float>)[-0.06f, 0.06f]) Coal(side, 0.98f, -0.162f);
        // The middle button sits 0.02 further out because the belly is widest there: radius 0.205
        // at height 0.6, against 0.178 at 0.7 and 0.5.
        for (var i = 0; i < 3; i++) Coal(0, 0.7f - i * 0.1f, -0.195f - 0.02f * (i % 2));
        g.Color("E4484A").Lathe(new(0, 0.76f, 0), [0.15f, 0, 0.17f, 0.03f, 0.14f, 0.07f], round);
        g.Box(new(0.095f, 0.655f, -0.173f), new(0.07f, 0.26f, 0.03f), 0.008f, Maths.Euler(8, 0, 5));
        g.Color("3F9C9A").Lathe(new(0, 1.04f, 0), [0.16f, 0, 0.165f, 0.03f, 0.13f, 0.1f, 0.07f, 0.165f, 0, 0.19f], round);
        g.Color("FFF3DC").Ball(new(0, 1.24f, 0), new(0.045f), 1);
        g.Against(Vector3.UnitZ, 0.55f);                                  // nobody sees his back
        g.Glow = 0;

        // The given point is the front end; the tube starts 0.03 behind it, so that its back is
        // sunk in the snow, and narrows towards the viewer.
        void Coal(float x, float y, float z) => g.Tube(new(x, y, z + 0.03f), new(x, y, z), 0.021f, 8, 0.014f);
    }
}
