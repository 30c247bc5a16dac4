using static Pennyway.Content.People.Figure;

namespace Pennyway.Content.People;

/// <summary>Cuts that many clothes share. `off` = metres outside the skin; colours come from the caller.</summary>
static class Tailor
{
    const float ClothGap = 0.009f;                                        // two cloths that overlap need it between them
    const float CuffRoom = 0.006f;                                        // metres off the wrist

    /// <summary>A ring of the trunk for cloth: from the hips down it hangs instead of tucking in.</summary>
    public static Ring Hang(float y, float off, float flare = 0.16f)
    {
        float shade = 0.75f - 0.12f * Soft(0.62f, 0.44f, y) - 0.15f * Soft(0.86f, 0.95f, y);
        var ring = Figure.Ring(Max(y, 0.49f), off + Max(0, 0.49f - y) * flare, shade);
        return ring with { Middle = ring.Middle with { Y = y } };
    }

    /// <summary>Trunk, two sleeves whose round tops turn inside it, collar.
    /// `swing` widens it towards the hem, `quilt` fills two of three rings with down.
    /// `rows` = heights where the colour may change; `paint(row, angle)` and `arm(row)` change it.</summary>
    public static void Top(Sculpt piece, Ink cloth, Ink trim, float hem = 0.47f,
        float sleeve = 0.13f, float off = 0.01f, float flare = 0.006f,
        float[]? rows = null, Func<int, float, Ink?>? paint = null, Func<int, Ink?>? arm = null,
        bool collar = true, float swing = 0, float quilt = 0)
    {
        float[] heights = [hem, hem + 0.035f, .. rows ?? [0.6f, 0.72f, 0.82f], 0.89f, 0.93f];
        float[] along = sleeve > 0.2f ? [0, 0.16f, 0.2f, sleeve - 0.03f, sleeve] : [0, sleeve - 0.025f, sleeve];
        if (quilt > 0 && !piece.Coarse)
            along = [0, 0.06f, 0.098f, 0.114f, 0.13f, 0.176f, 0.192f, 0.208f, sleeve - 0.046f, sleeve - 0.03f, sleeve];
        piece.In(cloth, Figure.Skirt);
        Ring[] rings = [.. heights.Select((y, i) =>
        {
            var ring = Hang(y, off + (i % 3 > 0 ? quilt : 0));
            float wider = swing * Soft(0.74f, hem, y);
            return ring.Wider(wider, wider * 0.8f) with { Shade = ring.Shade - (Seam(i) ? 0.14f : 0) };
        })];
        piece.Loft(14, End.Hem, End.Open, Up, rings, paint);
        if (swing > 0) Folds(piece, rings[0]);
        foreach (int side in Figure.Sides)
        {
            piece.Bones = Figure.Arm(side);
            Ring[] tube = [.. along.Select((x, i) =>
            {
                // long sleeves get narrower, and close in on the wrist: no corner stands up behind a bent hand
                float loose = 1 - 0.4f * Soft(0.2f, 0.32f, x);
                float room = (off + flare * x / sleeve) * loose + (i % 3 > 0 ? quilt * 0.6f : 0);
                if (x > 0.31f) room = Min(room, CuffRoom);
                return Figure.ArmRing(side, x, Figure.ArmRadius(x) + room) with { Shade = Seam(i) ? 0.62f : 0.75f, Ink = arm?.Invoke(i) };
            })];
            piece.Loft(8, End.Open, End.Cuff, new(side, 0, 0), [Shoulder(1, 0, 0.55f), Shoulder(0.58f, 0.74f, 0.2f), .. tube]);

            // on an arm that hangs it slopes down from the neck
            Ring Shoulder(float height, float size, float inwards) =>
                tube[0].Away(new Vector3(-side * height, -inwards, 0) * tube[0].Wide, size);
        }
        if (collar) Collar(piece, trim, off);
        piece.Sleeve = sleeve;
        (piece.Hem, piece.Press, piece.Thick) = (hem, off - ClothGap, off + quilt);

        bool Seam(int ring) => quilt > 0 && ring % 3 == 0;
    }

    /// <summary>A round neckband.</summary>
    public static void Collar(Sculpt piece, Ink trim, float off, float height = 0.96f)
    {
        piece.In(trim, Trunk);
        Ring[] band = [Figure.Ring(0.914f, off - 0.003f), Figure.Ring(0.928f, off + 0.01f), Figure.Ring(height, off + 0.01f)];
        piece.Loft(14, End.Open, End.Hem, Up, band);
    }

    /// <summary>Two turned-down points, as on shirts and polos.</summary>
    public static void Points(Sculpt piece, Ink trim, float off)
    {
        Collar(piece, trim, off, 0.955f);
        piece.In(trim, Trunk);
        foreach (int side in Figure.Sides) piece.Flap(Front, off + 0.013f, 0.004f, OnSide(side, point));
    }

    static readonly Vector2[] point =
    [
        new(0.004f, 0.922f), new(0.04f, 0.932f), new(0.084f, 0.926f), new(0.078f, 0.9f), new(0.056f, 0.866f), new(0.026f, 0.89f),
    ];

    public static void Button(Sculpt piece, float x, float y, float radius, float off, Ink ink)
    {
        piece.Mark(Front, new(x, y), new(radius), 10, OverSkin(piece, Front, x, y, off), ink, 0.004f);
    }

    /// <summary>A rounded patch: pocket, badge, cord.</summary>
    public static void Patch(Sculpt piece, float x, float y, float wide, float high, float off, Ink ink, Ground? on = null)
    {
        var ground = on ?? Front;
        piece.Mark(ground, new(x, y), new(wide, high), wide > 0.02f ? 16 : 8,
            OverSkin(piece, ground, x, y, off), ink, 0.002f, wide > 0.05f ? 2 : 1,
            a => Pow(Pow(Abs(Sin(a)), 4) + Pow(Abs(Cos(a)), 4), -0.25f));
    }

    /// <summary>A picture on the chest.</summary>
    public static void Print(Sculpt piece, string what, Ink ink, float off, float y = 0.735f, float size = 0.036f)
    {
        piece.Mark(Front, new(0, y), new(size), 20, OverSkin(piece, Front, 0, y, off + 0.003f), ink, 0.002f, 1, Outline(what));
    }

    // So far off the skin, or farther where a coat swings out; what is drawn next hangs on the cloth below.
    static float OverSkin(Sculpt piece, Ground ground, float x, float y, float off)
    {
        const float offCloth = 0.002f;                                    // metres off the cloth
        piece.Bones = Trunk;
        var cloth = piece.ClothAt(ground(x, y, 0));
        piece.Bones = _ => cloth.Hold;
        return Max(off, cloth.Off + offCloth);
    }

    /// <summary>How far a picture reaches at an angle from its top.</summary>
    public static Func<float, float> Outline(string what)
    {
        float[] radii = what switch
        {
            "star" => [1, 0.62f, 0.47f, 0.62f, 1, 0.62f, 0.47f, 0.62f, 1, 0.62f, 0.47f],
            "heart" => [0.52f, 0.82f, 1, 1.04f, 0.98f, 0.88f, 0.82f, 0.8f, 0.84f, 0.92f, 1.06f],
            "sun" => [1, 0.76f, 1, 0.76f, 1, 0.76f, 1, 0.76f, 1, 0.76f, 1],
            _ => [1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1],
        };
        return angle =>
        {
            float at = Abs(IEEERemainder(angle, Tau)) / PI * 10;
            int before = Math.Min((int)(at + 0.001f), 9);
            // straight from corner to corner
            float from = radii[before], to = radii[before + 1], past = (at - before) * PI / 10;
            return from * to * Sin(PI / 10) / (from * Sin(past) + to * Sin(PI / 10 - past));
        };
    }

    /// <summary>A belt at the hips: it stays whole when the back bends above it.</summary>
    public static void Belt(Sculpt piece, Ink ink, float y, float off)
    {
        piece.In(ink, _ => new(Bone.Hips));
        piece.Loft(16, End.Hem, End.Hem, Up, [Figure.Ring(y - 0.017f, off), Figure.Ring(y + 0.017f, off)]);
    }

    /// <summary>A hood lying on the back: a roll round the neck, fat behind.</summary>
    public static void Hood(Sculpt piece, Ink ink, float off)
    {
        piece.In(ink, Trunk);
        piece.Loft(8, End.Round, End.Round, null, [.. Enumerable.Range(-5, 11).Select(i =>
        {
            float radius = 0.013f + 0.037f * Pow(Cos(i * 0.29f), 1.4f);
            var middle = Around(i * 0.46f + PI, 0.93f - 0.002f * Math.Abs(i), off + 0.012f - 0.0008f * i * i);
            return new Ring(middle, radius) { Shade = 0.72f };
        })]);
    }

    /// <summary>Trousers or shorts, down to `low`, `width` at the hem or `baggy` above it:
    /// a seat, and two legs whose round tops turn inside it.</summary>
    public static void Trousers(Sculpt piece, Ink cloth, Ink cuff, float low = 0.078f,
        float off = 0.01f, float wide = 0.004f, float baggy = 0)
    {
        float tuck = piece.Coarse ? 0.02f : 0;                           // a coarse seat hides deeper under its coarse shirt
        piece.In(cloth, Trunk);
        piece.Loft(12, End.Cap, End.Open, Up,
            [new(new(0, 0.425f, 0), 0.13f, 0.046f, 2.3f), new(new(0, 0.45f, 0), 0.172f - tuck, 0.102f - tuck / 2, 2.3f),
                Figure.Ring(0.5f, 0.002f - tuck), Figure.Ring(0.53f, 0.002f - tuck)]);
        bool shorts = low > 0.2f;
        // two rings round a knee keep it thick when it bends: a single one would be squeezed
        float[] pastKnee = piece.Coarse ? [0.45f, 0.34f, 0.25f] : [0.45f, 0.34f, 0.277f, 0.223f];
        float[] heights = shorts ? [0.45f, 0.38f] : pastKnee;
        heights = [.. heights, low + 0.03f, low];
        int sides = piece.Coarse || low < 0.12f ? 8 : 12;                 // seated people show the ends of short legs: round ones
        foreach (int side in Figure.Sides)
        {
            piece.Bones = shorts ? Figure.Thigh(side) : Figure.Leg(side); // a bent knee comes out of shorts, and leaves their hem round
            piece.Loft(sides, End.Cap, End.Cuff, -Up, [.. heights.Select((y, i) =>
            {
                float loose = off + wide * Soft(0.42f, low, y) + baggy * Soft(0.46f, 0.36f, y) * Soft(low, low + 0.11f, y);
                return Figure.LegRing(side, y, loose, 0.75f - 0.1f * Soft(0.2f, 0.06f, y), i == heights.Length - 2 ? cuff : null);
            })]);
        }
        piece.Legs = true;
        piece.Trouser = low;
        piece.Off = Figure.OffTrunk;
    }

    /// <summary>A bell from the waist down to `low`. `paint(row)` colours single bands; the last is the border.</summary>
    public static void Skirt(Sculpt piece, Ink cloth, Ink trim, float low = 0.24f, float flare = 0.1f, Func<int, float, Ink?>? paint = null)
    {
        float[] heights = [piece.Coarse ? 0.5f : 0.56f, piece.Coarse ? 0.495f : 0.53f, 0.49f, 0.44f, (0.44f + low) / 2, low + 0.035f, low];
        piece.In(cloth, Figure.Skirt);
        Ring[] rings = [.. heights.Select((y, i) =>
        {
            var ring = Hang(y, piece.Coarse ? 0.018f - 0.033f * Soft(0.44f, 0.49f, y) : 0.021f, 0);
            float wider = flare * Soft(0.53f, low - 0.05f, y);
            return ring.Wider(wider * 0.75f, wider) with { Shade = 0.78f - 0.14f * Soft(0.5f, low, y), Ink = i == 5 ? trim : null };
        })];
        piece.Loft(18, End.Open, End.Hem, -Up, rings, paint);
        Folds(piece, rings[^1]);
        piece.Trouser = low;
        piece.Off = Figure.OffTrunk;
    }

    // What fills a skirt or a long coat from below: nobody looks up it, and seated people show its folds, lit by what lies before them.
    static void Folds(Sculpt piece, Ring hem)
    {
        if (piece.Coarse) return;
        int from = piece.Vertices;
        var inside = hem.Wider(-0.012f, -0.012f) with { Shade = 0.66f, Ink = null };
        piece.Loft(18, End.Open, End.Open, -Up, [inside.Away(Up * 0.005f, 1), inside.Away(Up * 0.03f, 0)]);
        piece.Relight(from, _ => Vector3.UnitZ);
    }

    /// <summary>One fat shoe for all: over `high` 0.1 it is a boot with a rim.
    /// `cap` paints the toe, `low` cuts it out for a flat.</summary>
    public static void Shoes(Sculpt piece, Ink cloth, Ink sole, float high = 0, Ink? cap = null, bool low = false, Ink? laces = null)
    {
        bool boot = high > 0.1f;
        float top = low ? 0.078f : 0.092f;
        if (boot) piece.Boot = top = high;
        var lace = new Vector3(0.028f, 0.007f, 0.008f);
        foreach (int side in Figure.Sides)
        {
            float x = side * 0.094f;
            Ring At(float y, float width, float depth, float z, Ink? ink = null) => new(new(x, y, z), width, depth, 2.3f, 0.75f, ink);
            piece.In(cloth, boot ? Figure.Leg(side) : Figure.Foot(side));
            Ring[] shaft = low ? [] : [At(top, 0.058f, 0.06f, 0)];
            if (boot) shaft = [At(0.1f, 0.06f, 0.062f, 0), At(high - 0.03f, 0.071f, 0.072f, 0, sole), At(high, 0.074f, 0.075f, 0)];
            // the rim turns in as far as the leg, so that nobody looks through it
            Ring[] inside = piece.Coarse ? [] : [At(top - 0.006f, 0.042f, 0.042f, 0) with { Shade = 0.35f }];
            piece.Loft(piece.Eased ? 8 : 11, End.Sole, End.Open, Up,
                [At(0, 0.066f, 0.106f, 0.032f, sole), At(0.024f, 0.07f, 0.11f, 0.032f), At(0.056f, 0.065f, 0.097f, 0.023f), At(0.078f, 0.058f, 0.072f, 0.004f), .. shaft, .. inside],
                (row, angle) => row is 1 or 2 && Abs(angle) < 0.7f ? cap : null);
            if (laces is not { } thread || piece.Coarse) continue;
            piece.Ink = thread;
            for (int i = 0; i < 2; i++) piece.Ball(new(x, 0.07f - i * 0.012f, 0.078f + i * 0.022f), lace, columns: 5, rows: 2);
        }
    }
}
