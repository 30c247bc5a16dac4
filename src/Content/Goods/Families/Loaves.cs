/*
 * Registers one builder that chooses a shape by good.Motif; an unlisted motif falls to Long, which
 * passes "flour" on to Slipper. Flat takes no good and has fixed sizes and paints, while the
 * others scale with the good. Crumb, flecks and labels are laid slightly outside the surface they
 * decorate, so a change to a loaf's size or offset must be carried into them.
 */
namespace Pennyway.Content;

/// <summary>Models of loaves, long and flat and square, with what the baker did to their crust.</summary>
static class Loaves
{
    static readonly Color side = Color.Hex("E8B26E"), cut = Color.Hex("FBE6C0");

    public static void Enter() => Goods.Add("loaf", (g, good) =>
    {
        switch (good.Motif)
        {
            case "dots": g.Put(default, V(-58, 0, 0), flat => Flat(flat)); break;
            case "seeds": Tin(g, good); break;
            case "film": Wrapped(g, good); break;
            default: Long(g, good); break;
        }
    });

    static void Long(Geo g, Good good)
    {
        if (good.Motif == "flour")
        {
            Slipper(g, good);
            return;
        }
        // deep stretches the round section from H to D: a radius of high becomes high * D / H = D
        // / 2 along z. H must be above zero.
        float half = good.W / 2, high = good.H / 2, deep = good.D / good.H;
        bool thin = good.W > good.H * 2.8f;
        g.Color(side);
        g.Put(V(0, high, 0), default, loaf => loaf.AddRolled(
            [
                0, -half, high * 0.6f, -half * 0.92f, high, -half * 0.5f, high, half * 0.5f, high * 0.6f, half * 0.92f, 0, half,
            ], 10, 1, deep));
        g.Color(good.Id == "baguette" ? "C67B38" : "B8692E");
        // This roll is thinner but sits higher: its top is at 2.03 high against the loaf's 2, so
        // its paint shows along the crown.
        g.Put(V(0, high * 1.13f, 0), default,
            top => top.AddRolled([0, -half * 0.95f, high * 0.9f, -half * 0.55f, high * 0.9f, half * 0.55f, 0, half * 0.95f], 10, 1, deep));
        int cuts = thin ? 5 : 3;
        for (int i = 0; i < cuts; i++)
        {
            // Three cuts put x at -0.5, 0 and 0.5 of half; five reach out to 0.6. drop lowers the
            // outer cuts to follow the taper: 1 in the middle, 1 - 0.1 * 1² = 0.9 at 0.5.
            float x = (i - (cuts - 1) / 2f) * half * 1.5f / cuts, drop = 1 - 0.1f * Pow(Abs(x / half) * 2, 2);
            g.Color(cut);
            g.Put(V(x, high + high * 0.96f * drop, -high * deep * 0.36f), V(-21, thin ? 34 : 24, -x / half * 14),
                slash => slash.Ball(default, V(high * (thin ? 0.26f : 0.15f), high * 0.09f, high * deep * 0.5f), 1));
        }
        if (good.Id == "garlic_bread") Garlic();

        void Garlic()
        {
            g.Color("gr").Strew(V(0, high, 0), V(half * 0.85f, high * 1.08f, high * deep), 12, 0.01f, 0.007f, 0.5f);
            g.Color("FFE38A").Strew(V(0, high, 0), V(half * 0.8f, high * 1.08f, high * deep), 5, 0.018f, 0.012f, 0.6f);
        }
    }

    // Flat and square, under stripes of flour.
    static void Slipper(Geo g, Good good)
    {
        g.Color("E2AC6A").Box(0, good.H * 0.46f, 0, good.W, good.H * 0.92f, good.D, good.H * 0.36f);
        g.Color("FFF8E8");
        for (int i = -2; i <= 2; i++)
            g.Put(V(i * good.W * 0.17f, good.H * 0.93f, 0), V(0, 24, 0),
                dust => dust.Box(0, 0, 0, good.W * 0.07f, good.H * 0.05f, good.D * 0.72f));
    }

    // Leans back to show its dimples.
    static void Flat(Geo g)
    {
        for (int i = 0; i < 2; i++)
        {
            // The upper layer is raised and shifted; dimples and flecks add the same 0.008 to x to
            // stay centred on it.
            float y = i * 0.022f, x = i * 0.008f;
            g.Color(i == 0 ? "D9A566" : "E6B778").Lathe(V(x, y, 0),
                [0.08f, 0, 0.094f, 0.01f, 0.086f, 0.022f, 0.06f, 0.025f, 0, 0.022f], 14, 1.12f, 0.78f);
        }
        g.Color("A8652C");
        for (int i = 0; i < 12; i++) g.Fleck(V(0.008f + (i % 4 - 1.5f) * 0.038f, 0.0478f, (i / 4 - 1) * 0.036f), Up, 0.016f, 0.012f, 0.6f);
        g.Color("FFF3D6");
        // A step of 2.4 radians is close to the golden angle, and the root of i + 1 keeps the
        // density even, so the flecks spread without forming rows.
        for (int i = 0; i < 12; i++)
            g.Fleck(V(0.008f + Cos(i * 2.4f) * 0.02f * Sqrt(i + 1), 0.0482f, Sin(i * 2.4f) * 0.014f * Sqrt(i + 1)), Up, 0.006f, 0.004f, i);
    }

    // Baked in a tin, its cut side to the front: the outline of a slice is what people know.
    static void Tin(Geo g, Good good)
    {
        float half = good.W / 2, depth = good.D / 2, height = good.H;
        bool rye = good.Main == "ch";
        ReadOnlySpan<float> slice =
        [
            -0.8f, 0, 0.8f, 0, 0.84f, 0.5f, 1, 0.66f, 0.97f, 0.84f, 0.7f, 0.97f, 0.3f, 1,
            -0.3f, 1, -0.7f, 0.97f, -0.97f, 0.84f, -1, 0.66f, -0.84f, 0.5f,
        ];
        // The unit outline is scaled twice: the crust to full size, the crumb to 0.84 of the width
        // and from 0.07 to 0.93 of the height, which leaves a rim all round. Values are x, y
        // pairs, so the length must stay even.
        Span<float> crust = stackalloc float[slice.Length], crumb = stackalloc float[slice.Length];
        for (int i = 0; i < slice.Length; i += 2)
        {
            (crust[i], crust[i + 1]) = (slice[i] * half, slice[i + 1] * height);
            (crumb[i], crumb[i + 1]) = (slice[i] * half * 0.84f, height * (0.07f + slice[i + 1] * 0.86f));
        }
        g.Color(rye ? "5E3A26" : "A5632B").Prism(-depth, depth, crust);
        g.Color(rye ? "A97D55" : "F3D3A0").Prism(-depth - 0.001f, -depth - 0.0005f, crumb);
        g.Color(rye ? "6E4A30" : "B98247");
        foreach (var (x, y) in new[] { (-0.42f, 0.3f), (0.1f, 0.22f), (0.46f, 0.44f), (-0.16f, 0.56f), (0.34f, 0.74f), (-0.52f, 0.76f) })
            g.Spot(x * half, y * height, -depth - 0.0016f, half * 0.085f, half * 0.06f, 5);
        g.Color("FFF0CC");
        for (int i = 0; i < 12; i++)
            g.Fleck(V((i % 4 - 1.5f) * half * 0.4f, height * 1.001f, (i / 4 - 1) * depth * 0.6f), Up, 0.014f, 0.008f, i);
    }

    // Sliced and packed: the bag is gathered at one end.
    static void Wrapped(Geo g, Good good)
    {
        float half = good.W / 2, depth = good.D / 2, height = good.H;
        // The bread ends at 0.72 of half, where the gathered end begins. Band, disc and emblem
        // follow at 0.945, 0.95 and 0.953 of the half depth, each in front of the last.
        g.Color("E9B878").Box(-half * 0.08f, height * 0.46f, 0, good.W * 0.8f, height * 0.9f, good.D * 0.92f, 0.022f);
        g.Color(good.Second).Box(-half * 0.12f, height * 0.46f, 0, good.W * 0.42f, height * 0.92f, good.D * 0.945f, 0.023f);
        g.Color("FFFDF7").Spot(-half * 0.12f, height * 0.46f, -depth * 0.95f, height * 0.3f, height * 0.3f, 12);
        g.Color("am").Spot(-half * 0.12f, height * 0.44f, -depth * 0.953f, height * 0.2f, height * 0.13f, 9);
        g.Color("F6E3C2");
        g.Put(V(half * 0.72f, height * 0.46f, 0), default,
            end => end.AddRolled([height * 0.42f, 0, 0.012f, half * 0.16f, 0.01f, half * 0.2f, 0.024f, half * 0.32f], 8));
        g.Color("rd").Put(V(half * 0.72f, height * 0.46f, 0), default,
            end => end.AddRolled([0.014f, half * 0.15f, 0.014f, half * 0.21f], 6));
    }
}
