/*
 * Holds a table of numbered hair cuts and enters each in the Rack, where a cut is a method that
 * models hair on the Sculpt it is given. Most cuts join Barber's building blocks with a hairline
 * and, where hair should stand up, a function of degrees and share of the way down that adds
 * height. Lines, colours and tail paths are shared and only read; ink, root, hair colours and
 * build live on the Sculpt and carry over from step to step. So order counts: silver cuts call Age
 * before they model hair, and tied styles lay a smooth base before tail, plait or bun.
 */
using static Pennyway.Content.People.Barber;
using static Pennyway.Content.People.Figure;

namespace Pennyway.Content.People;

/// <summary>Seven cuts, 1 to 7, and what else hairdressers make of each:
/// 11 and 12 are worn by whoever would have 1. The colour comes from the face;
/// silver hair brings its own, for brows and beard too.</summary>
static class Hairdos
{
    static readonly Color silver = Color.Hex("CFC8D6"), grey = Color.Hex("B9B1C0"), white = Color.Hex("DAD5DC");
    static readonly Color pepper = Color.Hex("8E8791"), henna = Color.Hex("B4715A");
    static readonly Vector2 oldBuild = new(1.01f, 0.96f);                 // shorter, and a little rounder

    /// <summary>
    /// The entries are only references to methods, so the lines and tail paths declared further
    /// down are read when a cut runs, not while this table is filled.
    /// </summary>
    static readonly (string Number, Action<Sculpt> Cut)[] cuts =
    [
        ("1", Crop), ("11", Tousled), ("12", FlatTop),
        ("2", Curls), ("21", LongCurls), ("22", Puffs), ("23", CurlyTop),
        ("3", Parting), ("31", Curtains), ("32", Quiff),
        ("4", SilverCrop), ("41", Wreath), ("42", Professor), ("43", Perm), ("44", Waves),
        ("5", Bob), ("51", LongHair), ("52", Plaits), ("53", Flick),
        ("6", Ponytail), ("61", Bunches), ("62", TopBun), ("63", SidePlait),
        ("7", SilverBun), ("71", LowBun), ("72", SilverBob),
    ];

    public static void Enter(string slot, int farTriangles)
    {
        // The second argument is ignored, as a cut needs only the piece: its colours come from
        // Heads.Make or Age.
        foreach (var (number, cut) in cuts) Rack.Add(slot, farTriangles, (piece, _) => cut(piece), number);
    }

    // Men ---------------------------------------------------------------------------------------------------------

    static readonly Func<float, float> shortLine = Line(1.42f, 1.39f, 1.215f, 1.245f, 1.16f, 1.09f);

    // Stands up over the forehead, from `back` degrees on to `front`; it rises behind the crown and falls before the line.
    static Fuller Forelock(float height, float back, float front, float rises, float stands, float falls) => (degrees, down) =>
        height * Soft(back, front, Abs(degrees)) * Soft(rises, stands, down) * Soft(1, falls, down);

    /// <summary>
    /// The lift is 0 at the crown, full 0.03 from 0.7 to 0.85 of the way down and 0 again at the
    /// line; sideways it is full within 20 degrees of the front and gone at 100.
    /// </summary>
    static void Crop(Sculpt piece) => Locks(piece, shortLine, 0.024f, 14, 0.02f, more: Forelock(0.03f, 100, 20, 0.15f, 0.7f, 0.85f));

    // Soft waves that run into each other, higher on top.
    static void Tousled(Sculpt piece) => Locks(piece, shortLine, 0.026f, 12, 0.03f, groove: 0.55f, more: (degrees, k) =>
    {
        // k is the share of the way from crown to hairline, so this is the angle from the crown in
        // degrees, the measure the waves are given in.
        float polar = Polar(shortLine(degrees)) * k * 180 / PI, height = 0;
        foreach (var (at, down, up) in waves)
        {
            // how far away on the head, in degrees
            float aside = IEEERemainder(degrees - at, 360) * Sin(polar * PI / 180), along = polar - down;
            // The highest wave wins instead of a sum, so neighbours never pile up. At 15 degrees
            // from its middle a wave keeps Exp(-1), about 37 percent of its height.
            height = Max(height, up * Exp(-(aside * aside + along * along) / (15 * 15)));
        }
        return height;
    });

    /// <summary>
    /// Middles of the waves: degrees round the head, degrees down from the crown, height. The
    /// remainder above lets -5 meet 350 as a neighbour 10 degrees or less away.
    /// </summary>
    static readonly (float Degrees, float Down, float High)[] waves =
    [
        (30, 10, 0.074f), (-75, 24, 0.07f), (100, 30, 0.066f), (175, 28, 0.066f), (-5, 38, 0.074f), (48, 44, 0.066f), (-46, 48, 0.066f), (-105, 52, 0.05f), (92, 60, 0.045f), (140, 58, 0.05f), (-150, 56, 0.05f), (18, 66, 0.036f),
    ];

    static void FlatTop(Sculpt piece) => Locks(piece, shortLine, 0.018f, 0, 0.012f, groove: 0.2f, more: (degrees, k) =>
    {   // up to a level lid
        float polar = Polar(shortLine(degrees)) * k, up = Cos(polar);
        // A level plane 0.355 above the middle of the head lies 0.355 / up away along a slanted
        // ray; 0.28 of that is head. On the crown this gives 0.075, and from about 21 degrees down
        // the cap of 0.1 holds. Leaving early below 0.45 also keeps the division away from zero.
        return up < 0.45f ? 0 : Min(0.355f / up - 0.28f, 0.1f) * Soft(0.42f, 0.8f, up);
    });

    /// <summary>
    /// Degrees keep their sign here, so only one side rises: nothing up to -20, full from 50 to 80,
    /// nothing from 150.
    /// </summary>
    static void Parting(Sculpt piece) => Locks(piece, Line(1.385f, 1.365f, 1.205f, 1.24f, 1.13f, 1.035f), 0.03f, 26, 0.034f,
        more: (degrees, k) => 0.058f * Soft(-20, 50, degrees) * Soft(150, 80, degrees) * Soft(0.2f, 0.6f, k) * Soft(1, 0.8f, k));

    // Parted in the middle and grown over the ears.
    static void Curtains(Sculpt piece)
    {
        // The line falls with the square of the angle, from 1.455 in the middle to about 1.128 at
        // 62 degrees. The added height starts 6 degrees from the middle, which leaves the parting
        // low.
        Locks(piece, degrees => 1.455f - 0.000085f * degrees * degrees, 0.034f, 0, 0.016f, -62, 62, 6,
            more: (degrees, _) => 0.012f * Soft(6, 26, Abs(degrees)));
        Mane(piece, 0.99f, 1.02f, 0.044f, 54, 7, 0.06f);
    }

    static void Quiff(Sculpt piece) => Locks(piece, shortLine, 0.018f, 0, 0.022f, more: Forelock(0.115f, 115, 25, 0.05f, 0.55f, 0.72f));

    // Both --------------------------------------------------------------------------------------------------------

    static void Curls(Sculpt piece) => Barber.Curls(piece, 0.115f, Line(1.385f, 1.35f, 1.19f, 1.16f, 1.07f, 1.01f));

    static void CurlyTop(Sculpt piece)
    {
        var line = Line(1.45f, 1.41f, 1.215f, 1.245f, 1.13f, 1.035f);
        if (piece.Coarse)
        {   // curls would take the corners that the short sides need
            // One raised shell replaces the curls: full height down to 1.05 radians from the
            // crown, none from 1.3.
            Locks(piece, line, 0.026f, 0, 0.012f, more: (degrees, k) => 0.07f * Soft(1.3f, 1.05f, Polar(line(degrees)) * k));
            return;
        }
        Locks(piece, line, 0.018f, 0, 0.012f, groove: 0.1f, begin: 0.36f);
        // Barber must be named, since a bare Curls would mean this class's own cut. Four of the
        // six heights lie above those of the short sides, 1.373 against 1.215 for one, so the
        // sides stay in sight.
        Barber.Curls(piece, 0.11f, Line(1.388f, 1.388f, 1.373f, 1.373f, 1.358f, 1.338f));
    }

    // Women -------------------------------------------------------------------------------------------------------

    static void LongCurls(Sculpt piece) => Barber.Curls(piece, 0.095f, Line(1.385f, 1.33f, 1.06f, 1.02f, 1, 0.98f),
        (degrees, down) => 0.06f * Soft(60, 100, Abs(degrees)) * Soft(0.35f, 0.75f, down));

    static void Puffs(Sculpt piece)
    {
        Locks(piece, Line(1.415f, 1.37f, 1.28f, 1.25f, 1.12f, 1.03f), 0.016f, 0, 0.008f, groove: 0.2f);
        foreach (int side in Figure.Sides) Puff(piece, new(side * 0.225f, 1.515f, -0.02f), 0.12f);
    }

    static void Fringe(Sculpt piece) => Locks(piece, d => 1.355f - 0.00001f * d * d, 0.036f, 5, 0.016f, -66, 66, 6);

    static void Bob(Sculpt piece)
    {
        Fringe(piece);
        Locks(piece, Jaw, 0.046f, 0, 0.028f, 50, 310, 7, 0.38f);

        // Degrees run on to 310, which the remainder turns into -50, so both front ends get the
        // same 1.09; from 76 degrees on the edge lies at 1.04.
        static float Jaw(float degrees) => 1.04f + 0.05f * Soft(76, 50, Abs(IEEERemainder(degrees, 360)));
    }

    static void LongHair(Sculpt piece)
    {
        Fringe(piece);
        Mane(piece, 0.72f, 1.03f);
    }

    // Its ends turn up and out.
    static void Flick(Sculpt piece)
    {
        Locks(piece, Line(1.4f, 1.35f, 1.25f, 1.22f, 1.2f, 1.2f), 0.036f, -16, 0.016f, -66, 66, 6);
        Mane(piece, 1, 1.02f, 0.042f, 50, 7, 0.16f);
    }

    static readonly Func<float, float> tidyLine = Line(1.4f, 1.345f, 1.25f, 1.245f, 1.12f, 1.025f);

    /// <summary>
    /// The base of all cuts tied with Tidy; they differ only in sweep and in what they add
    /// afterwards.
    /// </summary>
    static void Tidy(Sculpt piece, float sweep = -10) => Locks(piece, tidyLine, 0.03f, sweep, 0.014f);

    static void Plaits(Sculpt piece)
    {
        Tidy(piece, 0);
        foreach (int side in Figure.Sides) Plait(piece, 0.062f, Ink.Cloth("tomato"), Beside(side, plait));
    }

    // Tails of the right side or the middle, from root to tip
    static readonly Vector3[] plait =
    [
        new(0.13f, 1.1f, -0.2f), new(0.155f, 1.02f, -0.23f), new(0.155f, 0.92f, -0.21f), new(0.145f, 0.81f, -0.19f),
    ];
    /// <summary>
    /// Already on the left side, with negative x, so it is used without Beside.
    /// </summary>
    static readonly Vector3[] sidePlait =
    [
        new(-0.17f, 1.09f, -0.13f), new(-0.26f, 1.04f, -0.135f), new(-0.28f, 0.95f, -0.13f), new(-0.285f, 0.83f, -0.115f), new(-0.265f, 0.68f, -0.1f),
    ];
    static readonly Vector3[] ponytail =
    [
        new(0, 1.445f, -0.205f), new(0.003f, 1.495f, -0.265f), new(0.01f, 1.5f, -0.335f), new(0.02f, 1.45f, -0.4f),
        new(0.032f, 1.355f, -0.43f), new(0.044f, 1.25f, -0.43f), new(0.054f, 1.15f, -0.405f), new(0.062f, 1.06f, -0.36f),
    ];
    static readonly Vector3[] bunch =
    [
        new(0.25f, 1.33f, -0.03f), new(0.31f, 1.35f, -0.035f), new(0.365f, 1.335f, -0.04f), new(0.405f, 1.285f, -0.04f),
        new(0.425f, 1.21f, -0.04f), new(0.428f, 1.125f, -0.035f), new(0.418f, 1.045f, -0.03f),
    ];

    static void Ponytail(Sculpt piece)
    {
        Tidy(piece);
        Lock(piece, 0.096f, 0.95f, End.Cap, ponytail);
        // The band sits near the middle of the tail's first stretch, and its root is the height of
        // the tail's first point. That stretch leans back about 50 degrees from upright, and the
        // turn of -48 lays the band's thin axis along it; move the path and both must follow.
        Tie(piece, Ink.Cloth("tomato"), 1.445f, new(0, 1.47f, -0.232f), new(0.096f, 0.03f, 0.092f), Maths.Euler(-48, 0, 0));
    }

    static void Bunches(Sculpt piece)
    {
        Tidy(piece, 0);
        foreach (int side in Figure.Sides)
        {
            Lock(piece, 0.092f, 0.9f, End.Cap, Beside(side, bunch));
            var at = new Vector3(side * 0.288f, 1.345f, -0.032f);
            // The tail sets off about 18 degrees upwards, so the thin x axis turns by 20, with the
            // sign of the side to mirror it.
            Tie(piece, Ink.Cloth("sun"), 1.33f, at, new(0.028f, 0.078f, 0.076f), Maths.Euler(0, 0, side * 20));
        }
    }

    // The band that holds a tail.
    static void Tie(Sculpt piece, Ink ink, float root, Vector3 at, Vector3 radii, Quaternion turn)
    {
        piece.Ink = ink;
        piece.Root = root;
        piece.Ball(at, radii, turn, 8, 4);
        // Root would otherwise carry over to whatever is modelled next; the ink stays that of the
        // band.
        piece.Root = 0;
    }

    static void TopBun(Sculpt piece)
    {
        Tidy(piece, 6);
        // The middle lies about 5 cm above the crown, which is at 1.235 + 0.285 = 1.52.
        Puff(piece, new(0, 1.572f, -0.045f), 0.106f, 0.06f);
    }

    static void SidePlait(Sculpt piece)
    {
        Tidy(piece, 22);
        Plait(piece, 0.076f, Ink.Cloth("azure"), sidePlait);
    }

    // Silver ------------------------------------------------------------------------------------------------------

    static void Age(Sculpt piece, Color hair)
    {
        (piece.Hair, piece.Build) = ([hair], oldBuild);
        // On all but coarse pieces this leaves skin ink on the piece, which is why Band chooses
        // hair and head again.
        Heads.Lines(piece);
    }

    static void SilverCrop(Sculpt piece)
    {
        Age(piece, silver);
        Locks(piece, Line(1.43f, 1.4f, 1.22f, 1.25f, 1.13f, 1.035f), 0.026f, 10, 0.026f);
    }

    // Bald above, full round the ears.
    static void Wreath(Sculpt piece)
    {
        Age(piece, white);
        Band(piece, 0.05f, 1.345f);
    }

    static void Professor(Sculpt piece)
    {
        Age(piece, silver);
        Band(piece, 0.04f, 1.36f);
        foreach (int side in Figure.Sides)
        {
            Puff(piece, new(side * 0.262f, 1.3f, -0.03f), 0.075f, root: 1.34f);
            Puff(piece, new(side * 0.245f, 1.215f, -0.1f), 0.085f, root: 1.26f);
        }
    }

    // From ear to ear round the back.
    static void Band(Sculpt piece, float fat, float top)
    {
        const int rows = 6, columns = 20;
        piece.In(Hair, Figure.Head);
        piece.Sheet(rows, columns, (i, j) =>
        {
            // x runs from -1 to 1, so degrees go from 84 over 180 at the back to 276. Every other
            // column is a quarter thinner, which makes the grooves.
            float x = j * 2f / columns - 1, side = Abs(x), degrees = 180 + x * 96, full = j % 2 == 0 ? 0.75f : 1;
            float low = 1.06f + 0.2f * Soft(0.45f, 0.8f, side) - 0.02f * full;
            // The cosine runs 1, 0, -1, 0 over the columns and makes the upper edge uneven by 12
            // mm either way.
            float high = top - 0.06f * Soft(0.75f, 1, side) + 0.012f * Cos(j * PI / 2);
            bool edge = i is 0 or rows || j is 0 or columns;
            // The rim goes 3 mm under the skin so that no gap shows. Inside, the root thins the
            // hair towards the ears, and 0.85 moves the fullest part below the middle: row 5 keeps
            // 0.79 of the fat, row 1 only 0.43.
            float off = edge ? -0.003f : fat * full * Sqrt(1 - side * side * side) * Sin(0.85f * i / rows * PI);
            return (Scalp(degrees * PI / 180, Polar(float.Lerp(high, low, i / (float)rows)), off), 0.62f + 0.22f * full - 0.04f * i);
        });
        piece.Off = OffHead;
        // One equal entry for each step, so the length follows HairlineSteps.
        piece.Hairline = [.. Enumerable.Repeat(9f, Garment.HairlineSteps)];
    }

    static void Perm(Sculpt piece)
    {
        Age(piece, henna);
        Barber.Curls(piece, 0.09f, Line(1.4f, 1.36f, 1.2f, 1.18f, 1.08f, 1.02f));
    }

    static void Drawn(Sculpt piece) => Locks(piece, Line(1.41f, 1.34f, 1.25f, 1.245f, 1.12f, 1.025f), 0.032f, 0, 0.012f);

    static void SilverBun(Sculpt piece)
    {
        Age(piece, grey);
        Drawn(piece);
        Puff(piece, new(0, 1.575f, -0.03f), 0.105f, 0.05f);
    }

    // Combed back, still full.
    static void Waves(Sculpt piece)
    {
        Age(piece, pepper);
        // Takes the whole cut from the men's; only colour, build and wrinkles from Age differ.
        Quiff(piece);
    }

    static void SilverBob(Sculpt piece)
    {
        Age(piece, white);
        Bob(piece);
    }

    static void LowBun(Sculpt piece)
    {
        Age(piece, pepper);
        Drawn(piece);
        Puff(piece, new(0, 1.165f, -0.315f), 0.112f, 0.05f);
    }
}
