namespace Pennyway;

/// <summary>The shoplifter's clothes and his sack: stripes, a knitted cap, a mask, and loot that nobody could overlook.</summary>
static class ThiefLook
{
    const float EmptySackSize = 0.95f;                                    // of the sack's full size
    const float SizePerItem = 0.095f;                                     // of it, for each item
    const int GoodsInFullSack = 9;

    /// <summary>Metres over the sack's tied neck at which it is held.</summary>
    public const float GripOverNeck = 0.04f;

    static readonly UniformLook clothes = Uniforms.Look(
        Uniforms.P(Clothes.StripedShirt, Swatch.Ivory, Swatch.Black),
        Uniforms.P(Clothes.BlackTrousers, Swatch.Slate),
        Uniforms.P(Clothes.BobbleHat, Swatch.Black, Swatch.Black), ApronCut.None, default);
    static readonly UniformSet set = new("thief", "", default, clothes, clothes);

    public static void Dress(Node body)
    {
        Outfit.Split(body);
        Outfit.Wear(body, "Face", "Face_T1");
        Uniforms.Dress(body, set);
    }

    /// <summary>The sack's size for so many goods: flat and wide when empty, round and fat when full.</summary>
    public static Vector3 SackSize(float goods)
    {
        var all = EmptySackSize + SizePerItem * Math.Clamp(goods, 0, GoodsInFullSack);
        var full = Math.Clamp(goods / 2, 0, 1);
        return new(all * (1.05f - 0.05f * full), all * (0.62f + 0.38f * full), all * (0.8f + 0.2f * full));
    }

    /// <summary>Hangs a sack from a hand by its tied neck, which is the origin. Answers the part that swells.</summary>
    public static Node Sack(Node hand, ShopCatalog catalog)
    {
        var bulge = Geo.Shared("ThiefSack", hand, g =>
        {
            (g.Skin, g.Smoothed) = (new(catalog.Toon), true);
            g.Color("C9935A").Lathe(new(0, -0.36f, 0),
                [0, 0, 0.085f, 0.012f, 0.142f, 0.07f, 0.155f, 0.135f, 0.125f, 0.22f, 0.065f, 0.295f, 0.034f, 0.335f], 14);
            g.Color("E2B57C").Box(new(-0.146f, -0.21f, 0.02f), new(0.022f, 0.1f, 0.096f), 0.008f, Maths.Euler(14, 0, 4));     // a patch
            g.Color("A9713F");                                            // its stitches
            for (var i = 0; i < 4; i++)
                g.Box(new(-0.16f, -0.17f - 0.002f * i, -0.014f + 0.023f * i), new(0.006f, 0.024f, 0.007f), 0, Maths.Euler(24, 0, 4));
            g.Color("B67F4A");                                            // folds
            for (var i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + 0.3f);
                g.Tube(new(0.044f * cos, -0.05f, 0.044f * sin), new(0.128f * cos, -0.15f, 0.128f * sin), 0.009f, 4, 0.004f);
            }
        });
        Geo.Shared("ThiefSackNeck", hand, g =>
        {
            g.Skin = new(catalog.Toon);
            g.Color("DDA96C");
            g.Lathe(new(0, -0.03f, 0), [0.036f, 0, 0.03f, 0.02f, 0.022f, 0.05f, 0.024f, 0.085f, 0.06f, 0.12f, 0, 0.108f], 10);
            g.Color("8C5A3C").Lathe(new(0, -0.022f, 0), [0.036f, 0, 0.05f, 0.012f, 0.036f, 0.026f], 10);
        });
        return bulge;
    }
}
