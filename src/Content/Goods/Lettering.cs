/*
 * Turns a table of SVG stroke paths into lettering by two routes. Painted gives a Font a function
 * that maps a character code to a capital and lets Paint build its outline; a letter missing from
 * the table is built from a base vowel plus the tone stroke that Mark supplies. Write sends the
 * table's strokes straight to a Pen, sized to a given room, and Knows tells beforehand whether the
 * table holds a whole word. In the strokes y grows downward, 0 being a capital's top and 12 its
 * foot, so accents have negative y.
 */
using System.Globalization;
using SkiaSharp;

namespace Pennyway.Content;

/// <summary>The round letters on the shop's packs and boards: strokes on a grid 12 high, all capitals.</summary>
static class Lettering
{
    const float LetterGap = 3.4f;
    const float LetterHeight = 12;

    /// <summary>
    /// Write uses this for a character the table lacks, a space included: M0 0 moves without
    /// drawing, and the advance is 2.4 + 3.4 = 5.8 units.
    /// </summary>
    static readonly (float Width, string Strokes) blank = (2.4f, "M0 0");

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
        Q 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0ZM5.6 9.2L8.8 12.6
        W 11 M0 0L2.8 12L5.5 3L8.2 12L11 0
        X 8 M0 0L8 12M8 0L0 12
        Â 8 M0 12L4 0L8 12M1.6 8H6.4M2 -2.6L4 -4.2L6 -2.6
        Ä 8 M0 12L4 0L8 12M1.6 8H6.4M2 -3.4V-3.3M6 -3.4V-3.3
        É 6.5 M6.5 0H0V12H6.5M0 6H5.5M2.4 -2.6L4.2 -4.4
        Î 0 M0 0V12M-2 -2.6L0 -4.2L2 -2.6
        Û 8 M0 0V8A4 4 0 0 0 8 8V0M2 -2.6L4 -4.2L6 -2.6
        Á 8 M0 12L4 0L8 12M1.6 8H6.4M3.4 -2.6L5.2 -4.4
        À 8 M0 12L4 0L8 12M1.6 8H6.4M4.6 -2.6L2.8 -4.4
        Ã 8 M0 12L4 0L8 12M1.6 8H6.4M1.4 -2.6Q2.6 -4.6 4.0 -3.4Q5.4 -2.2 6.6 -4.2
        È 6.5 M6.5 0H0V12H6.5M0 6H5.5M3.9 -2.6L2.1 -4.4
        Ê 6.5 M6.5 0H0V12H6.5M0 6H5.5M1.2 -2.6L3.2 -4.2L5.2 -2.6
        Í 0 M0 0V12M-0.4 -2.6L1.4 -4.4
        Ì 0 M0 0V12M0.4 -2.6L-1.4 -4.4
        Ó 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0ZM3.7 -2.6L5.5 -4.4
        Ò 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0ZM4.9 -2.6L3.1 -4.4
        Ô 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0ZM2.3 -2.6L4.3 -4.2L6.3 -2.6
        Õ 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0ZM1.7 -2.6Q2.9 -4.6 4.3 -3.4Q5.7 -2.2 6.9 -4.2
        Ú 8 M0 0V8A4 4 0 0 0 8 8V0M3.4 -2.6L5.2 -4.4
        Ù 8 M0 0V8A4 4 0 0 0 8 8V0M4.6 -2.6L2.8 -4.4
        Ñ 8 M0 12V0L8 12V0M1.4 -2.6Q2.6 -4.6 4.0 -3.4Q5.4 -2.2 6.6 -4.2
        Œ 13 M13 0H4.3A4.3 6 0 1 0 4.3 12H13M7.6 0V12M7.6 6H11.8
        Đ 8 M0 0V12H3A5 6 0 0 0 3 0ZM-1.8 6H3
        Ă 8 M0 12L4 0L8 12M1.6 8H6.4M2 -4.2Q4 -1.6 6 -4.2
        Ơ 8.6 M4.3 0A4.3 6 0 1 0 4.3 12A4.3 6 0 1 0 4.3 0ZM7.4 1.8Q10 1.6 9.6 -1
        Ư 8 M0 0V8A4 4 0 0 0 8 8V0M8 1.4Q11 1.4 10.6 -1.4
        ß 7.2 M0 12V3.6Q0 0 3.6 0H6.8L3.2 4.6Q7.2 5 7.2 8.4Q7.2 12 3 12H2.6
        0 7.6 M3.8 0A3.8 6 0 1 0 3.8 12A3.8 6 0 1 0 3.8 0Z
        1 3 M0 2.4L3 0V12
        2 7.2 M.2 3Q.4 0 3.6 0Q7 0 7 3.2Q7 5.4 0 12H7.2
        3 7 M.4 1.6Q1.6 0 3.6 0Q6.6 0 6.6 2.9Q6.6 5.7 3 5.8Q7 5.9 7 9Q7 12 3.5 12Q1.2 12 0 10.2
        4 7.6 M5.6 12V0L0 8.4H7.6
        5 7 M6.6 0H1.2L.6 5.4Q2 4.4 3.6 4.4Q7 4.4 7 8.2Q7 12 3.4 12Q1.2 12 0 10.6
        6 7.2 M6 .4Q.2 2 .2 8Q.2 12 3.7 12Q7.2 12 7.2 8.4Q7.2 5 3.7 5Q1 5 .3 7.6
        7 7 M0 0H7L2.6 12
        8 7.2 M3.6 5.7Q.6 5.4 .6 2.9Q.6 0 3.6 0Q6.6 0 6.6 2.9Q6.6 5.4 3.6 5.7Q0 6 0 8.9Q0 12 3.6 12Q7.2 12 7.2 8.9Q7.2 6 3.6 5.7Z
        9 7 M1.2 11.6Q7 10 7 4Q7 0 3.5 0Q0 0 0 3.6Q0 7 3.5 7Q6.2 7 6.9 4.4
        & 8.4 M8.2 12L1.6 4.2Q0 0 3.4 0Q6.8 0 5.8 3Q5 4.8 1.4 7Q-1 12 3.2 12Q7 12 8.4 7
        ' 0 M0 0V2.6
        - 4 M0 6.4H4
        . 0 M0 12V11.9
        , 0.6 M.6 11.8L0 14
        ! 0 M0 0V7.6M0 12V11.9
        ¡ 0 M0 0V.1M0 4.4V12
        ? 6.6 M0 2.5Q.4 0 3.4 0Q6.6 0 6.6 3Q6.6 5.4 3.4 6.6V8M3.4 12V11.9
        + 6 M0 6.4H6M3 3.4V9.4
        / 5 M5 0L0 12
        """.Split('\n').Select(line => line.Trim().Split(' ', 3)).ToDictionary(cells => cells[0][0], cells => (float.Parse(cells[1], CultureInfo.InvariantCulture), cells[2]));

    // Vietnamese vowels: the letter itself, then with each tone's mark, which is drawn around the middle of the letter's top.
    static readonly string[] vowels =
    [
        "AÀẢÃÁẠ", "ĂẰẲẴẮẶ", "ÂẦẨẪẤẬ", "EÈẺẼÉẸ", "ÊỀỂỄẾỆ", "IÌỈĨÍỊ", "OÒỎÕÓỌ", "ÔỒỔỖỐỘ", "ƠỜỞỠỚỢ", "UÙỦŨÚỤ", "ƯỪỬỮỨỰ", "YỲỶỸÝỴ",
    ];
    /// <summary>
    /// The index is the letter's place in its row of vowels, so both orders must change together;
    /// entry 0 is the bare letter and has no strokes. X counts from the letter's middle and Y is a
    /// grid height, while the strokes are relative and follow wherever Mark starts them.
    /// </summary>
    static readonly (float X, float Y, string Strokes)[] tones =
    [
        default, (0.8f, -2.6f, "l-1.8 -1.8"), (-1, -4.6f, "q2.6 -1 2.2 .6q-.2 .8 -1.2 1.6"),
        (-2.4f, -2.6f, "q1.2 -1.8 2.4 -.8q1.2 1 2.4 -.8"), (-0.8f, -2.6f, "l1.8 -1.8"), (0, 15.2f, "v.1"),
    ];
    const string HattedVowels = "ĂÂÊÔ";                                   // another mark stands beside the hat, a wave above it
    /// <summary>
    /// This and ToneBelow are indexes into tones and must follow its order.
    /// </summary>
    const int WaveTone = 3;
    const int ToneBelow = 5;

    // A sign painter's letters, in ems: a unit of the grid, the line, the room beside each letter, a space,
    // and how far the hand strays in degrees and units.
    const float UnitSize = 0.049f;
    const float LineWidth = 2.1f;
    /// <summary>
    /// Half the line, 1.05, spills into this margin on each side and leaves 1.1 clear. It also
    /// gives I, whose width is 0, an advance of 4.3 units.
    /// </summary>
    const float SideMargin = 2.15f;
    /// <summary>
    /// Already in ems, unlike the line and the margin, so Paint returns it unscaled.
    /// </summary>
    const float SpaceWidth = 0.27f;
    const float SwayDegrees = 1.6f;
    const float HopHeight = 0.35f;
    const float Larger = 32;                                              // round ends are only round when drawn large

    /// <summary>The drawn letters as a face for boards in the world.
    /// Small letters are written as capitals, a dotted i keeps its dot or loses it.</summary>
    public static Font Painted(string name, bool dotted) => new(name, code => Paint(code switch
    {
        'i' => dotted ? 'İ' : 'I',
        'ı' => 'I',
        '’' => '\'',
        _ => char.ToUpperInvariant((char)code),
    }));

    /// <summary>
    /// Returns the filled outline and the advance, both in ems, or null when neither the table nor
    /// the vowel rows hold the letter. The path is not disposed here but passes to the caller.
    /// </summary>
    static (SKPath, float)? Paint(char letter)
    {
        if (letter == ' ') return (new(), SpaceWidth);
        var tone = 0;
        if (!letters.TryGetValue(letter, out var drawn))
        {
            // Only letters without an entry of their own get here: Ấ is at place 4 in the row of
            // Â, so it becomes Â with tone 4. The first letter of each row must be in the table,
            // or the lookup throws.
            if (Array.Find(vowels, row => row.Contains(letter, StringComparison.Ordinal)) is not { } vowel) return null;
            (drawn, tone) = (letters[vowel[0]], vowel.IndexOf(letter, StringComparison.Ordinal));
            // Mark looks for the base vowel among the hatted ones, so the toned letter must be
            // replaced before that call.
            letter = vowel[0];
        }

        // Subtracting 0.5 and doubling turns a value from 0 to 1 into -1 to 1, so the limits are
        // 1.6 degrees and 0.35 units either way.
        float sway = (Hash(letter, 3) - 0.5f) * 2 * SwayDegrees, hop = (Hash(letter, 8) - 0.5f) * 2 * HopHeight;
        using var strokes = SKPath.ParseSvgPathData(drawn.Strokes + Mark(letter, tone, drawn.Width / 2));
        // Turning comes before the shift, while the letter's middle is still at half its width and
        // at height 6.
        strokes.Transform(SKMatrix.CreateRotationDegrees(sway, drawn.Width / 2, LetterHeight / 2));
        // Brings the foot from 12 up to the baseline at 0, less a quarter of the line: without a
        // hop it lands at -0.525 and the line's lower edge at 0.525.
        strokes.Transform(SKMatrix.CreateTranslation(SideMargin, hop - LetterHeight - LineWidth / 4));
        strokes.Transform(SKMatrix.CreateScale(Larger, Larger));
        using var brush = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = LineWidth * Larger, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        // From here the letter is an area and no longer a line, so scaling it down also thins its
        // strokes to the right width.
        var form = brush.GetFillPath(strokes)!;
        form.Transform(SKMatrix.CreateScale(UnitSize / Larger, UnitSize / Larger));
        // For A, 8 wide, the advance is (8 + 4.3) * 0.049 = 0.6027 em.
        return (form, (drawn.Width + 2 * SideMargin) * UnitSize);
    }

    static string Mark(char vowel, int tone, float middle)
    {
        if (tone == 0) return "";
        var (x, y, mark) = tones[tone];
        var hat = tone != ToneBelow && HattedVowels.Contains(vowel, StringComparison.Ordinal);
        // Beside a hat the first tone goes left and the others right: Ấ, with its middle at 4,
        // starts at 4 - 0.8 + 4 = 7.2 across and -2.6 - 1.2 = -3.8 high. The wave keeps its x and
        // rises to -5.2.
        if (hat) (x, y) = tone == WaveTone ? (x, y - 2.6f) : (x + (tone == 1 ? -4 : 4), y - 1.2f);
        return $"M{middle + x} {y}{mark}";
    }

    /// <summary>
    /// Looks only in the table Write uses: small letters, spaces and toned vowels found just in the
    /// rows give false, and an empty word gives true.
    /// </summary>
    public static bool Knows(string word) => word.All(letters.ContainsKey);

    /// <summary>A word around x, y, as large as the room allows.</summary>
    public static void Write(Pen pen, string word, float x, float y, float wide, float height, string paint, float weight = 3.1f)
    {
        // Starts one gap short because n letters have n - 1 gaps: AB gives -3.4 + 11.4 + 10.4 =
        // 18.4.
        float length = -LetterGap;
        foreach (char letter in word) length += letters.GetValueOrDefault(letter, blank).Width + LetterGap;
        // Half a line sticks out at either end, hence the added weight, which also keeps the
        // divisor above zero for a lone I. AB at weight 3.1, in a room 43 wide and 30 high, gets
        // the smaller of 43 / 21.5 = 2 and 30 / 12 = 2.5, so left is x - 18.4.
        float size = Math.Min(wide / (length + weight), height / LetterHeight), left = x - length * size / 2;
        foreach (char letter in word)
        {
            var (width, strokes) = letters.GetValueOrDefault(letter, blank);
            pen.In(left + 50 * size, y + (50 - LetterHeight / 2) * size, 100 * size, ink => ink.Form(strokes, paint, weight));
            left += (width + LetterGap) * size;
        }
    }
}
