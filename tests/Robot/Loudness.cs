namespace Pennyway.Robot;

/// How loud a stereo piece is to the ear, in LUFS: bass counts less, treble more, and pauses don't count.
public static class Loudness
{
    const int Rate = Synth.Rate, Window = Rate * 2 / 5, Step = Window / 4;     // 0.4 s, each a quarter on
    const double Silent = -70, Below = 10;

    public static double Of(ReadOnlySpan<float> samples)
    {
        var frames = samples.Length / 2;
        var power = new double[frames];
        for (var side = 0; side < 2; side++)
        {
            Biquad head = new(1.5308412300, -2.6509799952, 1.1690790799, -1.6636551133, 0.7125954281), low = new(1, -2, 1, -1.9891696736, 0.9891990357);
            for (var i = 0; i < frames; i++)
            {
                var heard = low.Next(head.Next(samples[2 * i + side]));
                power[i] += heard * heard;
            }
        }
        List<double> windows = [];
        for (var from = 0; from + Window <= frames; from += Step)
        {
            double sum = 0;
            for (var i = from; i < from + Window; i++) sum += power[i];
            windows.Add(sum / Window);
        }
        var loud = windows.Where(window => Level(window) > Silent).DefaultIfEmpty(1e-12).ToArray();
        var gate = Level(loud.Average()) - Below;
        return Level(loud.Where(window => Level(window) > gate).DefaultIfEmpty(1e-12).Average());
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
