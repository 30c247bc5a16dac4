/*
 * Pairs icon names with routines that paint onto the Sticker passed in. Simple icons are single
 * chains of shapes, while those with a ring of equal parts, the rays and the petals, go to a
 * method that loops over angles. Shapes are painted from back to front, so stems and rings come
 * before what covers them.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of the sky, the weather, plants and animals.</summary>
static class NatureIcons
{
    /// <summary>
    /// The key is the name to look up; the matching is case-sensitive, as the default string
    /// comparer is used.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["sun"] = pen => pen.Sun(),
        ["moon"] = pen => pen.Body(Cut(Oval(46, 52, 47), Oval(69, 35, 38)), "FFD04A").Body(Star(74, 34, 20), "FFE9A0"),
        ["rain"] = pen => pen.Body(Line(10, $"M28 76L23 88"), "3F97E0").Body(Line(10, $"M53 76L48 92"), "3F97E0")
            .Body(Line(10, $"M77 76L72 88"), "3F97E0")
            .Body(Join(Oval(28, 46, 23), Oval(54, 33, 29), Oval(77, 48, 20), Box(12, 44, 80, 26, 13)), "BBD3EC"),
        ["snow"] = pen => pen.Body(Oval(24, 83, 8), "7CC4F2").Body(Oval(52, 90, 9), "7CC4F2").Body(Oval(78, 81, 8), "7CC4F2")
            .Body(Join(Oval(28, 46, 23), Oval(54, 33, 29), Oval(77, 48, 20), Box(12, 44, 80, 26, 13)), "C9DCF2"),
        ["flower"] = pen => pen.Flower(),
        ["herb"] = pen => pen.Body(Line(9, $"M50 97L50 34"), "4F9A56")
            .Body(Svg($"M50 84C34 92 12 82 6 62C28 57 46 66 50 84Z"), "6CC07A").Body(Svg($"M50 84C66 92 88 82 94 62C72 57 54 66 50 84Z"), "6CC07A")
            .Body(Svg($"M50 56C36 62 17 53 12 33C32 29 47 38 50 56Z"), "7CCB5E").Body(Svg($"M50 56C64 62 83 53 88 33C68 29 53 38 50 56Z"), "7CCB5E")
            .Body(Svg($"M50 38C34 27 36 10 50 2C64 10 66 27 50 38Z"), "8FD873"),
        ["cat"] = pen => pen.Cat(),
        ["budgie"] = pen => pen.Body(Corners(5, 22, 66, 44, 78, 12, 101, 3, 94), "3F97C8")
            .Body(Svg($"M38 30C14 44 14 92 44 94C76 94 88 62 80 32Z"), "7CCB5E").Body(Oval(58, 29, 27), "FFD94F")
            .Body(Corners(5, 82, 22, 100, 34, 80, 42), "FF9F45").Flat(Oval(65, 25, 5, 6.5f), "4A3540")
            .Flat(Oval(63.5f, 22.5f, 1.9f), "FFFFFF").Flat(Oval(68, 42, 5.5f), "5FA8F0")
            .Body(Svg($"M24 50C44 42 58 54 54 84C36 84 22 74 24 50Z"), "3FA86A"),
    };

    static Sticker Sun(this Sticker pen)
    {
        // Eight rays at steps of 45 degrees make a full turn, the first pointing right from (87,
        // 50) to (94, 50).
        for (int i = 0; i < 8; i++)
        {
            // Multiplying by PI before dividing keeps this out of integer arithmetic, where i / 4
            // could only be 0 or 1.
            var (sin, cos) = SinCos(i * PI / 4);
            pen.Body(Line(13, $"M{50 + 37 * cos} {50 + 37 * sin}L{50 + 44 * cos} {50 + 44 * sin}"), "FF9F45");
        }
        return pen.Body(Oval(50, 50, 30), "FFCB45").Glint(39, 38);
    }

    /// <summary>
    /// Paints the leaf first, the petals over it and the centre last, where it covers the petals'
    /// inner parts.
    /// </summary>
    static Sticker Flower(this Sticker pen)
    {
        pen.Body(Corners(12, 54, 98, 66, 68, 100, 72), "5FB36B");
        for (int i = 0; i < 5; i++)
        {
            // A step of 0.4 PI is 72 degrees, and taking off half a PI puts the first petal at the
            // top, centred on (50, 22).
            var (sin, cos) = SinCos((0.4f * i - 0.5f) * PI);
            pen.Body(Oval(50 + 27 * cos, 49 + 27 * sin, 21), "F783A0");
        }
        return pen.Body(Oval(50, 49, 16), "FFD24F");
    }
}
