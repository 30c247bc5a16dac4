/*
 * Builds the shape of one keepsake out of simple solids, standing on y = 0. KeepsakeShelf works
 * out the kind and passes it with the regular's number, from which Build takes the colour. The
 * shelf names a model only by its kind and `index % Tints`, so a shape may depend on the index
 * through that remainder alone; otherwise two different shapes would share one name.
 */
namespace Pennyway;

/// <summary>The small things in the keepsake cabinet, about ten centimetres high, seen from -z.</summary>
static class KeepsakeModels
{
    /// <summary>
    /// KeepsakeShelf takes its kinds modulo this number, so it has to match the cases in Build: 0
    /// to 5, and 6 for the default.
    /// </summary>
    public const int Kinds = 7;
    /// <summary>
    /// Must equal the length of `tints`: a larger number would index past its end.
    /// </summary>
    public const int Tints = 6;
    /// <summary>The kind of keepsake that shows a face.</summary>
    public const int Photo = 0;

    static readonly Color cream = new(1, 0.97f, 0.92f);
    static readonly Color gold = new(0.95f, 0.74f, 0.3f);
    static readonly Color crust = new(0.9f, 0.68f, 0.4f);
    static readonly Color[] tints =
    [
        new(0.95f, 0.52f, 0.52f), new(0.95f, 0.84f, 0.45f), new(0.56f, 0.85f, 0.6f),
        new(0.52f, 0.85f, 0.88f), new(0.55f, 0.62f, 0.95f), new(0.85f, 0.58f, 0.92f),
    ];

    public static void Build(Geo g, Surface white, int kind, int index)
    {
        g.Skin = white;
        // Regulars 1 and 7 get the same tint. The index must not be negative, because the
        // remainder would be too.
        var tint = tints[index % Tints];
        switch (kind)
        {
            case Photo:
                g.Color(ShopPaint.Coral).Box(0, 0.055f, 0, 0.09f, 0.11f, 0.012f, 0.003f);
                g.Color(cream).Box(0, 0.055f, -0.007f, 0.074f, 0.094f, 0.004f);
                break;
            case 1:                                                       // vase
                // The profile is pairs of radius and height. It starts and ends at radius 0, which
                // closes the vase at its foot and top.
                g.Color(tint).Lathe(default, [0, 0, 0.035f, 0, 0.04f, 0.05f, 0.022f, 0.1f, 0.028f, 0.115f, 0, 0.115f]);
                break;
            case 2:                                                       // a plate of buns
                g.Color(cream).Cylinder(default, 0.055f, 0.01f, white, 14);
                for (var i = 0; i < 4; i++)
                {
                    // Quarter turns: the four buns lie at 0, 90, 180 and 270 degrees on a circle
                    // of 2.5 cm.
                    var (sin, cos) = (MathF.Sin(i * MathF.PI / 2), MathF.Cos(i * MathF.PI / 2));
                    g.Color(crust).Ball(new(0.025f * cos, 0.02f, 0.025f * sin), new(0.018f, 0.012f, 0.018f));
                }
                break;
            case 3:                                                       // cup
                g.Color(gold).Cylinder(default, 0.022f, 0.012f, white);
                g.Tube(new(0, 0.012f, 0), new(0, 0.05f, 0), 0.006f);
                g.Lathe(new(0, 0.05f, 0), [0, 0, 0.012f, 0, 0.03f, 0.04f, 0.032f, 0.06f, 0, 0.06f]);
                break;
            case 4:                                                       // pennant
                g.Color(tint).Box(0, 0.02f, 0, 0.11f, 0.03f, 0.05f, 0.01f);
                g.Color(cream).Tube(new(0, 0.035f, 0), new(0, 0.12f, 0), 0.003f, 4);
                g.Color(tint).Box(0.022f, 0.08f, 0, 0.045f, 0.06f, 0.004f);
                break;
            case 5:                                                       // books
                for (var i = 0; i < 3; i++)
                {
                    // Steps of two give three different tints: index 5 takes 5, 1 and 3. Each book
                    // is 1 cm narrower than the one below it and lies 4 mm further along.
                    g.Color(tints[(index + 2 * i) % Tints]);
                    g.Box(0.004f * (i - 1), 0.012f + 0.022f * i, 0, 0.1f - 0.01f * i, 0.02f, 0.07f, 0.003f);
                }
                break;
            default:                                                      // mug
                g.Color(tint).Cylinder(default, 0.03f, 0.065f, white, 12);
                g.Path(0.006f, 5, new(0.03f, 0.015f, 0), new(0.05f, 0.033f, 0), new(0.03f, 0.052f, 0));
                break;
        }
    }
}
