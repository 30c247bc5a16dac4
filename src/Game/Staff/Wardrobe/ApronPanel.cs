namespace Pennyway;

/// <summary>How an apron is cut. Full: with a bib; Waist: short; Vest: two front panels;
/// Long: to the shins; Work: many pockets; Striped: seven bands.</summary>
public enum ApronCut { None, Full, Waist, Vest, Long, Work, Striped }

/// <summary>One slab of an apron. Heights and distances are metres, shades run from the top row to the bottom row.</summary>
readonly record struct ApronPanel(
    float Top, float Bottom, float Round, float Front, float Bulge, float Back, float Light, float Dark,
    int Rows, int Columns, bool Ivory, Func<float, (float Left, float Right)> Span)
{
    const int Bands = 7;

    public static IEnumerable<ApronPanel> Of(ApronCut cut)
    {
        switch (cut)
        {
            case ApronCut.Full:
                yield return Cloth(0.9f, 0.33f, 0.06f, 0.95f, 0.45f, 20, Bib);
                yield return Pocket(0.5f, 0.43f, 0.075f, 0);
                break;
            case ApronCut.Waist:
                yield return Cloth(0.635f, 0.36f, 0.03f, 0.9f, 0.5f, 14, y => Even(float.Lerp(0.16f, 0.17f, Clamp((y - 0.36f) / 0.15f))));
                yield return Pocket(0.53f, 0.46f, 0.07f, 0);
                break;
            case ApronCut.Vest:
                foreach (int side in new[] { -1, 1 })
                    yield return new(0.93f, 0.53f, 0.03f, 0.015f, 0.004f, 0.006f, 0.95f, 0.55f, 16, 7, Ivory: false, y => Vest(y, side));
                break;
            case ApronCut.Long:
                yield return Cloth(0.635f, 0.19f, 0.03f, 0.9f, 0.42f, 22, y => Even(float.Lerp(0.155f, 0.17f, Clamp((y - 0.19f) / 0.3f))));
                yield return Pocket(0.53f, 0.46f, 0.07f, 0);
                break;
            case ApronCut.Work:
                yield return Cloth(0.9f, 0.33f, 0.06f, 0.95f, 0.45f, 20, Bib);
                yield return Pocket(0.51f, 0.425f, 0.06f, -0.078f);
                yield return Pocket(0.51f, 0.425f, 0.06f, 0.078f);
                yield return Pocket(0.815f, 0.76f, 0.038f, 0.045f);
                break;
            case ApronCut.Striped:
                for (int i = 0; i < Bands; i++)
                {
                    int band = i;
                    yield return new(0.9f, 0.33f, 0.004f, 0.016f, 0.0015f, 0.007f, 0.95f, 0.45f, 20, 3, band % 2 == 1, y => Band(y, band));
                }
                yield return Pocket(0.5f, 0.43f, 0.075f, 0);
                break;
        }
    }

    static ApronPanel Cloth(float top, float bottom, float round, float light, float dark, int rows, Func<float, (float, float)> span) =>
        new(top, bottom, round, 0.016f, 0.004f, 0.007f, light, dark, rows, 11, Ivory: false, span);

    static ApronPanel Pocket(float top, float bottom, float half, float center) =>
        new(top, bottom, 0.015f, 0.025f, 0.003f, 0.017f, 0.3f, 0.22f, 5, 5, Ivory: false, _ => (center - half, center + half));

    // Wide round the hips, narrow on the chest; a curve, not a step, leads from one to the other.
    static (float Left, float Right) Bib(float y)
    {
        var hips = float.Lerp(0.155f, 0.175f, Clamp((y - 0.33f) / 0.15f));
        var chest = float.Lerp(0.13f, 0.105f, Clamp((y - 0.615f) / 0.285f));
        return Even(float.Lerp(hips, chest, Maths.Smooth(Clamp((y - 0.56f) / 0.13f))));
    }

    static (float, float) Band(float y, int band)
    {
        var (left, right) = Bib(y);
        float bandWidth = (right - left) / Bands;
        return (left + band * bandWidth, left + (band + 1) * bandWidth);
    }

    // The sides of a vest, cut out for the arms.
    static (float, float) Vest(float y, int side)
    {
        float inner = y <= 0.78f ? 0.015f : float.Lerp(0.015f, 0.075f, Clamp((y - 0.78f) / 0.15f));
        float outer = float.Lerp(0.2f, 0.145f, Maths.Smooth((y - 0.6f) / 0.25f));
        return side < 0 ? (-outer, -inner) : (inner, outer);
    }

    static (float, float) Even(float half) => (-half, half);
    static float Clamp(float t) => Math.Clamp(t, 0, 1);
}
