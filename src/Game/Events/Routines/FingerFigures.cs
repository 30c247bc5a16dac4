/*
 * Turns short text drawings into strokes, each a list of points for a finger to follow. Of picks a
 * figure by day and weather and sends its strings through Points, which reads the corners, scales
 * them and fills the way between them with closely spaced points. Lines with a tilde are bent by
 * Between, which asks Corner for neighbours beyond the ends; the others stay straight. Strokes
 * come out in the order in which they are written.
 */
using System.Globalization;

namespace Pennyway;

/// <summary>What fingers draw on a misted pane, line by line as a child would.
/// Points on a square of 100; "~" begins a round line.</summary>
static class FingerFigures
{
    const float PointsApart = 0.045f;                                     // from one point to the next, where half the square is 1
    const float FigureReach = 0.76f;                                      // of the square's half

    /// <summary>
    /// Each string holds x y pairs with y growing upwards, parted by single spaces. A line is
    /// closed by repeating its first pair at the end.
    /// </summary>
    static readonly string[][] figures =
    [
        /* heart    */ ["~50 64 44 79 30 84 17 76 14 60 24 42 38 28 50 16", "~50 64 56 79 70 84 83 76 86 60 76 42 62 28 50 16"],
        /* cat      */ ["~27 60 21 44 28 26 50 18 72 26 79 44 73 60", "27 60 25 86 42 72 58 72 75 86 73 60", "~34 50 38 56 43 50", "~57 50 61 56 66 50", "~41 38 45 33 50 38 55 33 59 38", "24 42 6 46", "25 35 8 33", "76 42 94 46", "75 35 92 33"],
        /* sun      */ ["~50 68 63 63 69 50 63 37 50 32 37 37 31 50 37 63 50 68", "~42 47 46 42 54 42 58 47", "50 78 50 93", "70 70 81 81", "78 50 93 50", "70 30 81 19", "50 22 50 7", "30 30 19 19", "22 50 7 50", "30 70 19 81"],
        /* boat     */ ["14 36 28 18 72 18 86 36 14 36", "48 36 48 90", "48 88 80 46 48 46", "48 80 24 46 48 46", "~8 8 20 13 32 8 44 13 56 8 68 13 80 8 92 13"],
        /* star     */ ["50 92 74 18 12 64 88 64 26 18 50 92"],
        /* tulip    */ ["~50 44 34 48 28 62 30 84", "30 84 41 70 50 88 59 70 70 84", "~70 84 72 62 66 48 50 44", "50 44 50 8", "~50 12 34 16 24 36", "~50 12 66 16 76 36"],
        /* fish     */ ["~14 34 30 50 52 66 74 62 88 48 74 34 52 30 30 48 14 64", "14 64 14 34", "~70 53 73 50 70 47 67 50 70 53", "~88 70 92 74 88 78 84 74 88 70"],
        /* house    */ ["22 14 22 50 78 50 78 14 22 14", "12 48 50 82 88 48", "42 14 42 36 58 36 58 14", "~68 74 74 80 68 86 74 94"],
        /* smile    */ ["~50 88 76 78 88 50 76 22 50 12 24 22 12 50 24 78 50 88", "~36 66 38 60 36 56", "~64 66 62 60 64 56", "~30 42 38 31 50 27 62 31 70 42"],
        /* balloon  */ ["~50 40 32 52 28 70 36 86 50 92 64 86 72 70 68 52 50 40", "44 36 50 40 56 36 44 36", "~50 36 45 26 54 18 49 6", "~38 74 42 82 48 84"],
        /* butterfly */ ["50 74 50 28", "~50 66 36 88 16 84 16 62 50 52", "~50 52 24 48 20 26 36 18 50 38", "~50 66 64 88 84 84 84 62 50 52", "~50 52 76 48 80 26 64 18 50 38", "~50 74 44 86 38 90", "~50 74 56 86 62 90"],
        /* moon     */ ["~58 90 30 82 18 50 30 20 58 12 46 28 42 50 46 72 58 90", "78 70 81 58 71 66 85 66 75 58 78 70"],
    ];

    static readonly string[] snowman =
    [
        "~50 50 68 44 74 28 66 12 50 8 34 12 26 28 32 44 50 50", "~50 50 36 56 34 66 40 76 50 78 60 76 66 66 64 56 50 50", "34 76 66 76",
        "40 76 40 92 60 92 60 76", "42 66 43 65", "58 66 57 65", "50 36 51 35", "50 24 51 23", "30 36 10 50", "70 36 90 50",
    ];
    static readonly string[] umbrella =
    [
        "~10 52 20 76 50 88 80 76 90 52", "~10 52 23 60 37 52", "~37 52 50 60 63 52", "~63 52 77 60 90 52", "50 88 50 94",
        "~50 56 50 34 50 16 44 8 36 10 34 18", "14 34 14 26", "76 36 76 28", "88 22 88 14",
    ];

    /// <summary>The figure to draw on a day, another one each time; snow and rain have their own, every other time.</summary>
    public static List<Vector2[]> Of(int day, bool rains, bool snows)
    {
        // Steps of five through twelve figures give 0, 5, 10, 3 and so on, and meet all twelve
        // before one returns. That needs a table length not divisible by five: with 15 entries
        // just three would ever appear. The day must not be negative, as it becomes an index.
        var figure = figures[day * 5 % figures.Length];
        // Snow is asked first and wins when both are set; on odd days the table's figure stays.
        if (day % 2 == 0 && snows) figure = snowman;
        else if (day % 2 == 0 && rains) figure = umbrella;
        return [.. figure.Select(Points)];
    }

    // Evenly along the line, where the square reaches from -1 to 1.
    static Vector2[] Points(string line)
    {
        var round = line[0] == '~';
        // The invariant culture keeps the numbers readable whatever the player's language settings
        // are.
        var numbers = line.TrimStart('~').Split(' ').Select(one => float.Parse(one, CultureInfo.InvariantCulture)).ToArray();
        var corners = new Vector2[numbers.Length / 2];
        // 50 is the middle and becomes 0; 84 becomes 34 * 0.0152, about 0.52.
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new Vector2(numbers[2 * i] - 50, numbers[2 * i + 1] - 50) * (FigureReach / 50);

        // The first corner is added here and each stretch adds its points from step 1 on, so a
        // shared corner doesn't come twice.
        List<Vector2> points = [corners[0]];
        for (var i = 0; i + 1 < corners.Length; i++)
        {
            // From "50 78" to "50 93" is 0.228, which rounds to 5 steps. At least one step is
            // taken, so a very short stretch still reaches its end.
            var steps = Math.Max(1, (int)MathF.Round(Vector2.Distance(corners[i], corners[i + 1]) / PointsApart));
            for (var step = 1; step <= steps; step++)
            {
                var part = step / (float)steps;
                points.Add(round ? Between(i, part) : Vector2.Lerp(corners[i], corners[i + 1], part));
            }
        }
        return [.. points];

        // A closed line is round at its first corner too.
        Vector2 Corner(int i)
        {
            if (i >= 0 && i < corners.Length) return corners[i];
            // The last corner of a closed line equals the first, so the neighbour before the start
            // is the last but one, and the one after the end is corner 1. An open line repeats its
            // end corner instead.
            var closed = corners[0] == corners[^1];
            if (i < 0) return closed ? corners[^2] : corners[0];
            return closed ? corners[1] : corners[^1];
        }

        Vector2 Between(int i, float t)
        {
            Vector2 a = Corner(i - 1), b = corners[i], c = corners[i + 1], d = Corner(i + 2);
            // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, while a and d set the slopes
            // there, so that neighbouring stretches join without a kink.
            return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
        }
    }
}
