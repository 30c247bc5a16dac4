namespace Pennyway.Robot;

/// <summary>How loud a stereo piece is to the ear, in LUFS: bass counts less, treble more, and pauses don't count.</summary>
public static class Loudness
{
    const int Rate = Synth.Rate;
    const int Window = Rate * 2 / 5;                                      // 0.4 seconds
    const int Step = Window / 4;
    const double SilentLevel = -70;                                       // LUFS
    const double GateBelowMean = 10;                                      // LU under the mean: quieter moments count for nothing

    public static double Of(ReadOnlySpan<float> samples)
    {
        var loud = Windows(samples, Window, Step).Where(window => Level(window) > SilentLevel).DefaultIfEmpty(1e-12).ToArray();
        var gate = Level(loud.Average()) - GateBelowMean;
        return Level(loud.Where(window => Level(window) > gate).DefaultIfEmpty(1e-12).Average());
    }

    /// <summary>The range between a sound's quiet and loud passages, in LU:
    /// a tenth of the softest and a twentieth of the loudest don't count.</summary>
    public static double Range(ReadOnlySpan<float> samples)
    {
        var levels = Windows(samples, 3 * Rate, Rate).Where(window => Level(window) > SilentLevel).ToArray();
        if (levels.Length == 0) return 0;
        var gate = Level(levels.Average()) - 2 * GateBelowMean;
        levels = [.. levels.Where(window => Level(window) > gate).Order()];
        return Level(levels[(int)(0.95 * (levels.Length - 1))]) - Level(levels[(int)(0.1 * (levels.Length - 1))]);
    }

    /// <summary>The loudness of each moment of 0.4 s; the next begins a tenth of a second later.</summary>
    public static double[] Moments(ReadOnlySpan<float> samples) => [.. Windows(samples, Window, Step).Select(Level)];

    // The power of each stretch as an ear weighs it.
    static List<double> Windows(ReadOnlySpan<float> samples, int length, int step)
    {
        var frames = samples.Length / 2;
        var power = new double[frames];
        for (var side = 0; side < 2; side++)
        {
            Biquad head = new(1.5308412300, -2.6509799952, 1.1690790799, -1.6636551133, 0.7125954281),
                low = new(1, -2, 1, -1.9891696736, 0.9891990357);
            for (var i = 0; i < frames; i++)
            {
                var heard = low.Next(head.Next(samples[2 * i + side]));
                power[i] += heard * heard;
            }
        }
        List<double> windows = [];
        for (var from = 0; from + length <= frames; from += step)
        {
            double sum = 0;
            for (var i = from; i < from + length; i++) sum += power[i];
            windows.Add(sum / length);
        }
        return windows;
    }

    /// <summary>The share of a mono sound's energy above a pitch.</summary>
    public static double Above(double hz, ReadOnlySpan<float> samples)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * hz / Rate);
        double soft = sin / Math.Sqrt(2), all = 0, height = 0;
        var filters = new Biquad[2];
        Array.Fill(filters, new((1 + cos) / 2 / (1 + soft), -(1 + cos) / (1 + soft), (1 + cos) / 2 / (1 + soft), -2 * cos / (1 + soft), (1 - soft) / (1 + soft)));
        foreach (var sample in samples)
        {
            var heard = filters[1].Next(filters[0].Next(sample));
            (all, height) = (all + sample * sample, height + heard * heard);
        }
        return height / all;
    }

    static double Level(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double x1, x2, y1, y2;

        public double Next(double x)
        {
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }
}
