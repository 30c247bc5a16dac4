using System.Globalization;

namespace Pennyway.Content;

/// The round letters on the shop's packs: strokes on a grid 12 high, all capitals.
static class Lettering
{
    const float Gap = 3.4f, Height = 12;

    // letter, width, strokes
    static readonly Dictionary<char, (float Width, string Strokes)> letters = """
        A 8 M0 12L4 0L8 12M1.6 8H6.4
        B 7 M0 0V12H4A3 3 0 0 0 4 5.8H0M0 0H3.6A2.8 2.8 0 0 1 3.6 5.8
        C 8 M8 2.2A5 6 0 1 0 8 9.8
        Ç 8 M8 2.2A5 6 0 1 0 8 9.8M5 12.4V15H3.6
        D 8 M0 0V12H3A5 6 0 0 0 3 0Z
        E 6.5 M6.5 0H0V12H6.5M0 6H5.5
        F 6.5 M6.5 0H0V12M0 6H5.5
        G 8 M8 2.2A5 6 0 1 0 8 9.8V6.5H5
        Ğ 8 M8 2.2A5 6 0 1 0 8 9.8V6.5H5M2.2 -3.8Q4.5 -1.6 6.8 -3.8
        H 8 M0 0V12M8 0V12M0 6H8
        I 0 M0 0V12
        İ 0 M0 0V12M0 -3.4V-3.3
        J 6 M6 0V9A3 3 0 0 1 0 9
        K 7.5 M0 0V12M7 0L0 7M2.6 4.6L7.5 12
        L 6.5 M0 0V12H6.5
        M 9 M0 12V0L4.5 7L9 0V12
        N 8 M0 12V0L8 12V0
        O 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0Z
        Ö 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0ZM2.4 -3.4V-3.3M6.2 -3.4V-3.3
        P 7 M0 12V0H4A3.4 3.4 0 0 1 4 6.8H0
        R 7.5 M0 12V0H4A3.4 3.4 0 0 1 4 6.8H0M3.6 6.8L7.5 12
        S 7.6 M7 1.8Q5.5 0 3.8 0Q.4 0 .4 3Q.4 5.4 4 6Q7.6 6.8 7.6 9Q7.6 12 4 12Q1.5 12 .2 10
        Ş 7.6 M7 1.8Q5.5 0 3.8 0Q.4 0 .4 3Q.4 5.4 4 6Q7.6 6.8 7.6 9Q7.6 12 4 12Q1.5 12 .2 10M4 12.4V15H2.6
        T 8 M0 0H8M4 0V12
        U 8 M0 0V8A4 4 0 0 0 8 8V0
        Ü 8 M0 0V8A4 4 0 0 0 8 8V0M2 -3.4V-3.3M6 -3.4V-3.3
        V 8 M0 0L4 12L8 0
        Y 8 M0 0L4 6L8 0M4 6V12
        Z 8 M0 0H7.5L0 12H8
        """.Split('\n').Select(line => line.Trim().Split(' ', 3)).ToDictionary(cells => cells[0][0], cells => (float.Parse(cells[1], CultureInfo.InvariantCulture), cells[2]));

    /// A word around x, y, as large as the room allows.
    public static void Write(Pen pen, string word, float x, float y, float wide, float high, string paint, float weight = 3.1f)
    {
        float length = -Gap;
        foreach (char letter in word) length += letters[letter].Width + Gap;
        float size = Math.Min(wide / (length + weight), high / Height), left = x - length * size / 2;
        foreach (char letter in word)
        {
            var (width, strokes) = letters[letter];
            pen.In(left + 50 * size, y + (50 - Height / 2) * size, 100 * size, ink => ink.Form(strokes, paint, weight));
            left += (width + Gap) * size;
        }
    }
}
