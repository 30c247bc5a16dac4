/*
 * Paints the harbour as a pile of flat coats, each a little nearer to the viewer at -Z than the
 * one before. Harbour sets the picture's middle, horizon, depth and scale, then calls the painters
 * from the sky forward, so the order of those calls decides what covers what. The painters work in
 * the picture's own metres, with y = 0 at the horizon, and At turns these into the room's space.
 * Opaque paint goes to `outside`, while the glow of lamps goes to `light`. Hour, weather and
 * season choose the colours.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

// The harbour that the flat looks out on, painted flat: hills and the other shore, the lighthouse, a ferry and boats, all around a horizon.
partial class RoomShell
{
    const float CoatsApart = 0.0015f;                                     // metres between two coats of paint, which grow with the picture

    /// <summary>
    /// In the picture's own metres, since it is added to half widths before scaling.
    /// </summary>
    const float Further = 7;                                              // how far the balcony's goes on at its right, for wide windows
    const float SunX = 2.05f;                                             // x; in the evening it is the moon

    static readonly Color dusk = Color.Hex("#54408A");
    static readonly Color cloudy = Color.Hex("#B9C6D4");
    static readonly Color deepSea = Color.Hex("#2E9AC6");
    static readonly Color paleSea = Color.Hex("#A6DDEA");
    static readonly Color hull = Color.Hex("#2F6C8C");
    static readonly Color lamplit = new(1, 0.84f, 0.5f);
    static readonly Color lighthouseRed = new(0.90f, 0.33f, 0.30f);
    static readonly Color[] cottages = [Color.Hex("#FFE3CF"), Color.Hex("#FFF4D8"), Color.Hex("#F9CFC4"), Color.Hex("#E4EAF6")];

    // The measures of the picture that is being painted:
    float coatZ;                                                          // z of the last coat
    float scale;                                                          // metres for each of its own
    float skyline;                                                        // y of its horizon
    float center;                                                         // x of its middle

    /// <summary>
    /// Zero in a closed room, so there each `half + further` ends at the picture's plain right
    /// edge.
    /// </summary>
    float further => room.OpenAir ? Further : 0;

    // Half the picture's width, and how far the sea reaches below the horizon, are in the picture's own metres.
    void Harbour(float x, float horizon, float z, float size, float halfWidth, float seaDepth)
    {
        (center, skyline, coatZ, scale) = (x, horizon, z, size);
        // From far to near: the sea must follow the sky, hills and shore, because its upper edge
        // at 0 hides their feet, which reach down to -0.02 or -0.1.
        Heaven(halfWidth);
        Ridge(halfWidth, 0.34f, 0.3f, 1.9f, Mood(new(0.70f, 0.78f, 0.88f), 0.45f));
        Ridge(halfWidth, 0.16f, 0.22f, 1.1f, Mood(outdoors.Winter ? new(0.93f, 0.96f, 0.99f) : new(0.58f, 0.76f, 0.68f), 0.62f));
        Cottages(halfWidth, 0, 34);
        Sea(halfWidth, seaDepth);
        Lighthouse(-2.05f);
        Ferry(1.72f, -0.2f);
        Boat(-1.2f, -0.22f, 0.4f, Coral);
        Boat(0.62f, -0.1f, 0.28f, Sun);
        Boat(-3.4f, -0.2f, 0.36f, Sun);
        Boat(3.3f, -0.13f, 0.3f, Coral);
        // Cottages stand half / 17 apart, so this many fill the extra stretch: with a half width
        // of 7 and 7 further, 17 more, numbered 34 to 50. The cast rounds down, which keeps them
        // from passing its end.
        if (further > 0) Cottages(halfWidth, 34, 34 + (int)(17 * further / halfWidth));
    }

    // The sky with sun or moon, and clouds by day.
    void Heaven(float half)
    {
        // The first colour is the one at the horizon, the second the one overhead.
        var (low, high) = (outdoors.Falls, evening) switch
        {
            (true, true) => ("#9C86A6", "#4C4A7C"),
            (true, false) => ("#EDF0EF", "#B5C6D4"),
            (false, true) => ("#FFA878", "#5A4C98"),
            _ => ("#EAF6FA", "#8CCBF0"),
        };
        Wash(-half, half + further, -0.1f, 1.5f, Color.Hex(low), Color.Hex(high));
        // Starts where the gradient ends and in its upper colour, so that no seam shows at 1.5.
        Wash(-half, half + further, 1.5f, 5, Color.Hex(high), Color.Hex(high));
        if (!outdoors.Falls) Round(SunX, evening ? 0.62f : 0.8f, 0.15f, evening ? new(1, 0.93f, 0.72f) : new(1, 0.97f, 0.8f));
        if (evening) return;
        Cloud(-2.9f, 0.92f, 0.5f);
        Cloud(0.1f, 0.78f, 0.36f);
        Cloud(3.3f, 1, 0.44f);
    }

    void Sea(float half, float down)
    {
        // Evening colours are already mixed for the hour and bypass Mood; by day Mood still greys
        // the sea when it rains or snows.
        var (near, far) = (outdoors.Falls, evening) switch
        {
            (true, true) => (Color.Hex("#2C4A86"), Color.Hex("#7A78A0")),
            (false, true) => (Color.Hex("#2C4A86"), Color.Hex("#D98C98")),
            _ => (Mood(deepSea, 0), Mood(paleSea, 0)),
        };
        Wash(-half, half + further, -down, 0, near, far);
        // Carries the sea's nearest colour down by another full depth. It begins exactly at the
        // sea's lower edge, so it can share that coat without overlapping it.
        if (room.OpenAir)                                                 // and on down between the last crowns
            outside.Fade(center + scale * further / 2, skyline - 2 * scale * down, skyline - scale * down, coatZ,
                scale * (2 * half + further), near, near);
        for (int i = 0; i < 70; i++)
        {
            // Squaring crowds the waves towards the horizon, as distance would: a `closer` of 0.5
            // lies only a quarter of the way down. The same number makes nearer waves longer.
            float closer = Geo.Hash(i, 5), y = -down * closer * closer - 0.02f;
            var paint = evening
                ? Color.Lerp(Color.Hex("#F0A8A0"), Color.Hex("#5470AE"), closer)
                : Color.Lerp(Color.White, paleSea, 0.3f + 0.5f * closer);
            Wave(-half + 2 * half * Geo.Hash(i, 6), y, 0.08f + 0.26f * closer, paint);
        }
        if (outdoors.Falls) return;
        for (int i = 0; i < 12; i++)                                      // the sun's or the moon's way
            Wave(SunX + 0.05f * MathF.Sin(5 * i), -0.03f - 0.05f * i, 0.12f + 0.018f * i, evening ? new(1, 0.86f, 0.62f) : Color.White);
    }

    // What hour and weather leave of a colour, seen through haze: 0 is clear air.
    Color Mood(Color paint, float haze)
    {
        // Hour, weather and haze are mixed in turn, each over the last result. On a wet evening
        // 0.38 * 0.6, or about 23%, of the paint is left before haze. Haze counts by half, so 0.62
        // mixes in 31%.
        if (evening) paint = Color.Lerp(paint, dusk, 0.62f);
        if (outdoors.Falls) paint = Color.Lerp(paint, evening ? dusk : cloudy, 0.4f);
        return Color.Lerp(paint, evening ? Color.Hex("#B0789C") : Color.Hex("#DCEBF4"), haze * 0.5f);
    }

    /// <summary>
    /// Uses the depth of the present coat, so a painter has to move `coatZ` before it asks for
    /// points.
    /// </summary>
    Vector3 At(float x, float y) => new(center + scale * x, skyline + scale * y, coatZ);

    /// <summary>
    /// Each call takes a coat of its own, so a later shape covers an earlier one. Callers list
    /// corners in either direction round; the normal states the side that is seen.
    /// </summary>
    void Shape(Color paint, params ReadOnlySpan<(float X, float Y)> corners)
    {
        coatZ -= CoatsApart * scale;
        Span<Vector3> points = stackalloc Vector3[corners.Length];
        for (int i = 0; i < points.Length; i++) points[i] = At(corners[i].X, corners[i].Y);
        outside.Color(paint).Poly(-Vector3.UnitZ, points);
    }

    /// <summary>
    /// `x` is the middle of the block, but `y` is its foot.
    /// </summary>
    void Block(float x, float y, float width, float height, Color paint)
    {
        float left = x - width / 2, right = x + width / 2;
        Shape(paint, (left, y), (left, y + height), (right, y + height), (right, y));
    }

    /// <summary>
    /// Both halves of the gradient lie in one coat; the edges become the middle and width that Fade
    /// takes.
    /// </summary>
    void Wash(float x0, float x1, float y0, float y1, Color low, Color high)
    {
        coatZ -= CoatsApart * scale;
        outside.Fade(center + scale * (x0 + x1) / 2, skyline + scale * y0, skyline + scale * y1, coatZ, scale * (x1 - x0), low, high);
    }

    /// <summary>
    /// `flat` squeezes the height only: 0.22 gives an ellipse 0.22 times as high as wide.
    /// </summary>
    void Round(float x, float y, float radius, Color paint, float flat = 1)
    {
        Span<(float, float)> rim = stackalloc (float, float)[18];
        for (int i = 0; i < rim.Length; i++)
        {
            float angle = i * MathF.Tau / rim.Length;
            rim[i] = (x + radius * MathF.Cos(angle), y + flat * radius * MathF.Sin(angle));
        }
        Shape(paint, rim);
    }

    /// <summary>
    /// One long flat ellipse with two rounder puffs in the same paint, so their overlaps do not
    /// show.
    /// </summary>
    void Cloud(float x, float y, float width)
    {
        var paint = outdoors.Falls ? Color.Hex("#DDE4EA") : Color.White;
        Round(x, y, width / 2, paint, 0.22f);
        Round(x - 0.1f * width, y + 0.07f * width, width / 4, paint, 0.7f);
        Round(x + 0.16f * width, y + 0.04f * width, width / 5, paint, 0.7f);
    }

    void Ridge(float half, float low, float swing, float wave, Color paint)
    {
        const int steps = 26;
        coatZ -= CoatsApart * scale;
        var foot = Color.Lerp(paint, evening ? Color.Hex("#E89A94") : Color.Hex("#EEF5F6"), 0.45f);
        // Strips keep their width when the picture goes on to the right, and only their number
        // grows: 26 become 39 if `further` equals `half`. A broken count is rounded up by the
        // loop.
        for (int i = 0; i < steps * (1 + further / half / 2); i++)
        {
            float a = -half + 2 * half * i / steps, b = -half + 2 * half * (i + 1) / steps;
            outside.AddShaded(-Vector3.UnitZ, [At(a, -0.02f), At(a, High(a)), At(b, High(b)), At(b, -0.02f)], [foot, paint, paint, foot]);
        }

        // The two waves add up to at most 0.5 either way, so the height stays between `low` and
        // `low + swing`: 0.34 to 0.64 for the far hills. It depends on x alone, which makes
        // neighbouring strips meet.
        float High(float x) => low + swing * (0.5f + 0.32f * MathF.Sin(x / wave + 7 * wave) + 0.18f * MathF.Sin(2.6f * x / wave));
    }

    /// <summary>
    /// `from` and `to` count places, 34 to the picture's width. Place 34 starts at x = `half`, so a
    /// second call from there carries the row on.
    /// </summary>
    void Cottages(float half, int from, int to)
    {
        for (int i = from; i < to; i++)
        {
            float at = -half + 2 * half * (i + 0.7f * Geo.Hash(i, 1)) / 34;
            Cottage(at, 0.02f + 0.1f * Geo.Hash(i, 2), 0.1f + 0.05f * Geo.Hash(i, 3), i);
        }
    }

    void Cottage(float x, float y, float width, int i)
    {
        Block(x, y, width, 0.075f, Mood(cottages[i % cottages.Length], 0.2f));
        var roof = Mood(outdoors.Winter ? White : roofs[i % roofs.Length], 0.2f);
        Shape(roof, (x - 0.6f * width, y + 0.075f), (x, y + 0.125f), (x + 0.6f * width, y + 0.075f));
        // Two cottages in three have a lit window, and one of those two also glows.
        if (evening && i % 3 != 0) Block(x, y + 0.015f, 0.035f, 0.042f, lamplit);
        if (evening && i % 3 == 1) Glimmer(x, y + 0.04f, 0.1f, 0.35f);
    }

    /// <summary>
    /// A thin diamond, 0.016 high at its middle.
    /// </summary>
    void Wave(float x, float y, float width, Color paint) =>
        Shape(paint, (x - width / 2, y), (x, y + 0.008f), (x + width / 2, y), (x, y - 0.008f));

    void Lighthouse(float x)
    {
        Round(x + 0.1f, -0.14f, 0.42f, Mood(new(0.66f, 0.60f, 0.60f), 0), 0.2f);
        Round(x + 0.1f, -0.1f, 0.3f, Mood(outdoors.Winter ? White : LeafLight, 0), 0.16f);
        Block(x + 0.24f, -0.09f, 0.22f, 0.13f, Mood(Cream, 0));
        Shape(Mood(Coral, 0), (x + 0.1f, 0.04f), (x + 0.24f, 0.13f), (x + 0.38f, 0.04f));
        for (int i = 0; i < 4; i++)
        {
            // Each band's top half width is the next one's foot, so the tower narrows in a
            // straight line from 0.085 to 0.049. Four bands of 0.15 end at 0.51, where the gallery
            // sits.
            float a = 0.085f - 0.009f * i, b = a - 0.009f, y = -0.09f + 0.15f * i;
            Shape(Mood(i % 2 == 0 ? White : lighthouseRed, 0), (x - a, y), (x - b, y + 0.15f), (x + b, y + 0.15f), (x + a, y));
        }
        Block(x, 0.51f, 0.15f, 0.03f, Mood(hull, 0));
        Block(x, 0.54f, 0.08f, 0.08f, evening ? lamplit : new(1, 0.93f, 0.7f));
        Shape(Mood(lighthouseRed, 0), (x - 0.07f, 0.62f), (x, 0.72f), (x + 0.07f, 0.62f));
        if (!evening) return;
        Glimmer(x, 0.58f, 0.42f, 0.7f);
        Color bright = new(1, 0.8f, 0.45f, 0.42f), gone = bright with { A = 0.001f };
        foreach (float side in Geo.Sides)                                 // its beams
        {
            float end = x + side * 2.3f;
            // The beams take no new coat and lie at the depth of the glow just painted. They fade
            // from the lamp to almost nothing at their far ends.
            light.AddShaded(-Vector3.UnitZ, [At(x, 0.57f), At(end, 0.78f), At(end, 0.5f)], [bright, gone, gone]);
        }
    }

    /// <summary>
    /// `y` is near the waterline: the keel is 0.02 below it, and each deck starts at the height
    /// where the last one ends. The wake trails at the right, so she sails left.
    /// </summary>
    void Ferry(float x, float y)
    {
        var wake = evening ? Color.Hex("#E8B4AC") : Color.White;
        Wave(x + 0.75f, y, 0.5f, wake);
        Wave(x + 1.05f, y, 0.36f, wake);
        Shape(Mood(hull, 0), (x - 0.56f, y + 0.1f), (x + 0.5f, y + 0.1f), (x + 0.46f, y - 0.02f), (x - 0.46f, y - 0.02f));
        Block(x - 0.02f, y + 0.1f, 1.02f, 0.05f, Mood(White, 0));
        Block(x + 0.02f, y + 0.15f, 0.82f, 0.1f, Mood(White, 0));
        Block(x + 0.02f, y + 0.25f, 0.58f, 0.09f, Mood(White, 0));
        Block(x + 0.08f, y + 0.34f, 0.1f, 0.13f, Mood(Sun, 0));
        // A hair wider than the funnel, so that its band covers the funnel's edges.
        Block(x + 0.08f, y + 0.41f, 0.104f, 0.035f, Mood(Coral, 0));
        var panes = evening ? lamplit : Mood(hull, 0.4f);
        for (int i = 0; i < 8; i++) Block(x - 0.32f + 0.095f * i, y + 0.18f, 0.06f, 0.045f, panes);
        for (int i = 0; i < 5; i++) Block(x - 0.2f + 0.11f * i, y + 0.275f, 0.07f, 0.04f, panes);
        // These lie below the keel, as gleams on the water.
        if (evening) foreach (float dx in (float[])[-0.25f, 0.05f, 0.32f]) Glimmer(x + dx, y - 0.09f, 0.2f, 0.4f);
    }

    /// <summary>
    /// `height` scales the sails and the hull's length, but not the hull's depth: at 0.4 the deck
    /// runs from 0.16 left to 0.18 right of `x`, and is still 0.06 above the keel.
    /// </summary>
    void Boat(float x, float y, float height, Color sail)
    {
        Shape(Mood(sail, 0), (x + 0.02f, y + 0.06f), (x + 0.02f, y + height), (x + 0.42f * height, y + 0.06f));
        Shape(Mood(White, 0), (x - 0.02f, y + 0.06f), (x - 0.02f, y + 0.82f * height), (x - 0.34f * height, y + 0.06f));
        float deck = y + 0.05f, keel = y - 0.01f;
        Shape(Mood(Wood, 0), (x - 0.4f * height, deck), (x + 0.45f * height, deck), (x + 0.34f * height, keel), (x - 0.3f * height, keel));
        if (evening) Glimmer(x, y + 0.09f, 0.15f, 0.7f);
    }

    // A light and its soft round.
    void Glimmer(float x, float y, float reach, float strength)
    {
        // A fan of triangles in a single coat, strongest in the middle. The last one closes the
        // round, since Rim(10) is a full turn and falls on Rim(0).
        const int sides = 10;
        coatZ -= CoatsApart * scale;
        var middle = At(x, y);
        Color bright = new(1.4f, 0.86f, 0.34f, strength), gone = bright with { A = 0.001f };
        for (int i = 0; i < sides; i++) light.AddShaded(-Vector3.UnitZ, [middle, Rim(i), Rim(i + 1)], [bright, gone, gone]);

        Vector3 Rim(int i)
        {
            float angle = i * MathF.Tau / sides;
            return middle + scale * reach * new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
        }
    }
}
