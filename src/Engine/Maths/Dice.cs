namespace Engine;

/// <summary>Chance that repeats: Knuth's subtractive generator, the same numbers for a seed on every machine.
/// .NET's own `Random` may give others in its next version, and a day played again would differ.</summary>
public class Dice
{
    const int Top = int.MaxValue;
    const int Start = 161803398;

    readonly int[] table = new int[56];   // entry 0 is never read
    int first, second = 21;

    public Dice(int seed)
    {
        var last = Start - (seed == int.MinValue ? int.MaxValue : Math.Abs(seed));
        table[55] = last;
        var next = 1;
        for (var i = 1; i < 55; i++)
        {
            var at = 21 * i % 55;
            table[at] = next;
            next = last - next;
            if (next < 0) next += Top;
            last = table[at];
        }
        for (var round = 0; round < 4; round++)
            for (var i = 1; i < 56; i++)
            {
                table[i] = unchecked(table[i] - table[1 + (i + 30) % 55]);
                if (table[i] < 0) table[i] += Top;
            }
    }

    /// <summary>Chance for what need not repeat between two games; the host seeds it.</summary>
    public static Dice Free { get; set; } = new(1);

    public int Next()
    {
        if (++first == 56) first = 1;
        if (++second == 56) second = 1;
        var value = unchecked(table[first] - table[second]);
        if (value == Top) value--;
        if (value < 0) value += Top;
        return table[first] = value;
    }

    /// <summary>A number by chance, from 0 up to 1.</summary>
    public float Value() => (float)Sample();

    /// <summary>A number by chance between two others, which may come up too.</summary>
    public float Range(float low, float high) => low + (high - low) * Value();

    /// <summary>A whole number by chance, from `low` on; `end` itself never comes.</summary>
    public int Range(int low, int end) => low + (int)(Sample() * ((long)end - low));

    /// <summary>The index of something in a list, by chance:
    /// what weighs more comes more often, what weighs nothing never. -1 if nothing weighs anything.</summary>
    public int Draw<T>(IReadOnlyList<T> from, Func<T, float> weight)
    {
        float sum = 0;
        foreach (var one in from) sum += MathF.Max(weight(one), 0);
        var (left, drawn) = (sum * Value(), -1);
        for (var i = 0; i < from.Count; i++)
        {
            var share = weight(from[i]);
            if (share <= 0) continue;
            drawn = i;
            if ((left -= share) <= 0) break;
        }
        return drawn;
    }

    /// <summary>Puts a list into an order by chance.</summary>
    public void Shuffle<T>(IList<T> list)
    {
        for (var left = list.Count; left > 1; left--)
        {
            var drawn = Range(0, left);
            (list[drawn], list[left - 1]) = (list[left - 1], list[drawn]);
        }
    }

    double Sample() => Next() * (1.0 / Top);
}
