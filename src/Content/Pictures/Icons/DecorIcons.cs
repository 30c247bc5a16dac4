/*
 * Holds drawing recipes for shop front decorations, looked up by key and run when called with a
 * Sticker. Forms are added from back to front on a grid of about 100 × 100. Flowers, trailing
 * leaves and light bulbs recur, so private extension methods place them and return the pen to keep
 * the chain going.
 */
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Icons of what can be bought for the shop front.</summary>
static class DecorIcons
{
    /// <summary>
    /// Containers come after their plants so that they cover the lower leaves: the grey bucket
    /// starts at y = 52, while the leaves behind it reach 58. The rug's fringe is five lines laid
    /// under the rug and longer than it, so only their ends show. Its three diamonds are 18 apart
    /// and 16 wide, which leaves gaps of 2.
    /// </summary>
    public static readonly Dictionary<string, Action<Sticker>> All = new()
    {
        ["window_flowers"] = pen => pen.Body(Corners(5, 14, 62, 4, 38, 30, 52), "6CC07A").Body(Corners(5, 86, 62, 96, 38, 70, 52), "6CC07A")
            .Body(Join(Oval(26, 58, 14), Oval(50, 54, 17), Oval(74, 58, 14)), "5FB36B")
            .Blossom(22, 34, 15, "F46F5E").Blossom(50, 22, 17, "F783A0").Blossom(78, 34, 15, "F46F5E").Blossom(37, 52, 11, "F783A0")
            .Blossom(64, 52, 11, "F46F5E")
            .Body(Box(4, 64, 92, 32, 8), "DE9F62").Flat(Box(4, 70, 92, 6, 0), "B5713A", 0.5f).Flat(Heart(50, 86, 6), "FFF1D8"),
        ["string_lights"] = pen => pen.Body(Line(6, $"M2 16Q26 50 50 34Q74 20 98 50"), "5F7A6A")
            .Bulb(15, 38, "FFB44F").Bulb(38, 46, "FFB44F").Bulb(61, 38, "FFB44F").Bulb(84, 50, "FFB44F"),
        ["flower_buckets"] = pen => pen.Body(Join(Oval(16, 44, 14), Oval(34, 40, 14)), "5FB36B").Blossom(14, 30, 13, "FFC94F")
            .Blossom(36, 26, 13, "F783A0").Blossom(25, 44, 10, "FFC94F")
            .Body(Corners(4, 4, 52, 46, 52, 41, 96, 9, 96), "AEB9CC").Flat(Box(7, 60, 37, 6, 0), "7D8FB4", 0.7f)
            .Body(Join(Oval(66, 58, 13), Oval(84, 56, 13)), "6CC07A").Blossom(64, 46, 12, "F46F5E").Blossom(87, 44, 12, "A98AE8")
            .Blossom(76, 58, 9, "FFFDF7")
            .Body(Corners(4, 54, 65, 97, 65, 92, 98, 59, 98), "62B4F0").Flat(Box(57, 72, 36, 5, 0), "3F7FC0", 0.6f),
        ["rug"] = pen => pen.Turn(-8).Body(Line(5, $"M8 30H92M8 42H92M8 54H92M8 66H92M8 76H92"), "FFE7C2")
            .Body(Box(12, 20, 76, 62, 4), "E8584E")
            .Flat(Box(18, 26, 64, 50, 2), "34466F").Flat(Box(22, 30, 56, 42, 2), "FFF1D8")
            .Flat(Corners(1, 32, 36, 40, 51, 32, 66, 24, 51), "E8584E").Flat(Corners(1, 50, 36, 58, 51, 50, 66, 42, 51), "3F7FC8")
            .Flat(Corners(1, 68, 36, 76, 51, 68, 66, 60, 51), "F2B441"),
        ["hanging_plants"] = pen => pen.Body(Join(Oval(34, 46, 11), Oval(50, 41, 13), Oval(66, 46, 11)), "5FB36B")
            .Flat(Line(4, $"M50 3L25 50M50 3L75 50"), "B5713A").Body(Oval(50, 4, 6), "FFC94F")
            .Body(Corners(8, 20, 48, 80, 48, 69, 79, 31, 79), "DE9F62").Flat(Box(23, 55, 54, 6, 0), "B5713A", 0.5f).Vine(20, 52, 4)
            .Vine(80, 52, 3).Vine(60, 62, 3),
        ["bench"] = pen => pen.Body(Box(12, 24, 9, 74, 4), "5A4650").Body(Box(79, 24, 9, 74, 4), "5A4650")
            .Body(Box(4, 18, 92, 14, 5), "DE9F62").Body(Box(4, 36, 92, 14, 5), "DE9F62")
            .Body(Box(0, 60, 100, 15, 6), "C98A52").Turn(10, 1, 4, 0).Body(Box(58, 38, 25, 22, 6), "F46F5E")
            .Flat(Heart(70, 49, 5), "FFF1D8").Turn(),
    };

    static Sticker Blossom(this Sticker pen, float x, float y, float size, string hex)
    {
        var petals = Enumerable.Range(0, 5).Select(i =>
        {
            // Petals stand 72 degrees apart, the first one straight up: i = 0 gives -90 degrees.
            var (sin, cos) = SinCos((0.4f * i - 0.5f) * PI);
            return Oval(x + 0.56f * size * cos, y + 0.56f * size * sin, 0.46f * size);
        });
        // The petals leave a small hole in the middle, which the disc of 0.3 * size covers. Yellow
        // petals get a coral disc, as a yellow one would hardly show; the test compares text, so
        // "ffc94f" in small letters would not match.
        return pen.Body(Join([.. petals]), hex).Flat(Oval(x, y, size * 0.3f), hex == "FFC94F" ? "F46F5E" : "FFE27A");
    }

    // Heart-shaped leaves below each other, swinging from side to side.
    static Sticker Vine(this Sticker pen, float x, float y, int leaves)
    {
        // Leaves are 12 apart but almost 16 high, so each overlaps the one before. Vine(20, 52, 4)
        // puts them at x = 16, 24, 16, 24 and y = 52, 64, 76, 88.
        for (int i = 0; i < leaves; i++) pen.Body(Heart(x + (i % 2 == 0 ? -4 : 4), y + 12 * i, 8.5f), i % 2 == 0 ? "7CCB5E" : "5FB36B");
        return pen;
    }

    /// <summary>
    /// `y` is the lower edge of the socket. The glass starts at y - 2 and comes later, so it covers
    /// the joint: for y = 38 the socket spans 26 to 38 and the glass 36 to 66.
    /// </summary>
    static Sticker Bulb(this Sticker pen, float x, float y, string hex) =>
        pen.Body(Box(x - 5, y - 12, 10, 12, 3), "5A4650").Body(Oval(x, y + 13, 11, 15), hex)
            .Flat(Oval(x - 4, y + 8, 2.6f, 5), "FFFFFF", 0.8f);
}
