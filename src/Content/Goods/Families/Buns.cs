/*
 * Draws small bakes from turned outlines, tubes, balls and flecks. Enter registers one routine for
 * the bun family; when it runs, it tilts the builder by the item's Leans and hands over to the
 * method that the kinds table gives for the item. Pogaca, Burger, Raisins and the cream bun share
 * Dome, while the others build their own layers. Heights count up from zero, and a paint set with
 * Color holds for the shapes after it, so the order of calls matters.
 */
namespace Pennyway.Content;

/// <summary>Models of rolls, cakes for one, cookies: a dome of dough and what is on it.</summary>
static class Buns
{
    const float ModelledSize = 0.04f;                                     // modelled so small that thin bars stay open at their ends

    static readonly Dictionary<string, Action<Geo, Good>> kinds = new()
    {
        ["plain"] = Pogaca, ["sesame"] = Burger, ["stack"] = Pancakes, ["croissant"] = Croissant, ["muffin"] = Muffin,
        ["long"] = Eclair, ["flat"] = Cookie, ["dots"] = Raisins, ["swirl"] = Swirl,
    };

    public static void Enter() => Goods.Add("bun", (g, good) =>
        g.Put(default, V(-good.Leans, 0, 0), bun => Goods.Kind(kinds, good)(bun, good)));

    // A dome of dough with something strewn over it.
    static void Dome(Geo g, float radius, float high, string foot, string top, string seeds, int count, float size, float x = 0)
    {
        // Pairs of radius and height, from the widest ring up to the tip on the axis. The first
        // height, 0.24 of the whole, is also where the foot ends, so the two must change together
        // or a gap opens: at 0.066 high, the seam is at about 0.0158. The seeds follow this same
        // outline.
        ReadOnlySpan<float> crust =
            [radius, high * 0.24f, radius * 0.97f, high * 0.52f, radius * 0.72f, high * 0.84f, radius * 0.36f, high * 0.97f, 0, high];
        g.Color(foot).Lathe(V(x, 0, 0), radius, high, [0.8f, 0, 1, 0.24f], 12);
        g.Color(top).Lathe(V(x, 0, 0), crust, 12);
        g.Color(seeds).Scatter(V(x, 0, 0), crust, count, size, size * 0.65f, 0.3f, 0.97f);
    }

    static void Pogaca(Geo g, Good good)
    {
        Dome(g, 0.055f, 0.066f, "F2D09A", "C47A33", "ch", 26, 0.007f);
    }

    static void Burger(Geo g, Good good)
    {
        foreach (float x in (float[])[-0.042f, 0.042f])
        {
            Dome(g, 0.042f, 0.058f, "F3D7A6", "C0702F", "FFF6DC", 20, 0.0085f, x);
        }
    }

    static void Pancakes(Geo g, Good good)
    {
        // A cake is 0.0165 thick and is lifted by as much as that for each one under it, so they
        // touch and the stack ends at 0.066. Even and odd ones shift by 0.002 to opposite sides.
        for (int i = 0; i < 4; i++)
            g.Color(i % 2 == 0 ? "E3A655" : "EDBB70").Lathe(V(i % 2 * 0.004f - 0.002f, i * 0.0165f, 0),
                [0.068f, 0, 0.073f, 0.008f, 0.069f, 0.016f, 0, 0.0165f], 12);
        g.Color("B8651F").Top(0, 0.0672f, 0, 0.044f, 0.04f);
        foreach (var (x, z) in new[] { (-0.02f, -0.066f), (0.026f, -0.063f) }) g.Box(V(x, 0.054f, z), V(0.014f, 0.028f, 0.01f), 0.004f);
        g.Color("ye").Box(V(0.004f, 0.073f, 0), V(0.028f, 0.012f, 0.024f), 0.003f, Maths.Euler(0, 20, 0));
    }

    // A crescent in ridges, thick in the middle.
    static void Croissant(Geo g, Good good)
    {
        int steps = 14;
        g.Put(default, default, dough =>
        {
            for (int i = 0; i < steps; i++)
            {
                var (a, b) = (At(i), At(i + 1));
                dough.Color(i / 2 % 2 == 0 ? "E2A04C" : "D28A3A").Tube(a.Point, b.Point, a.Radius, 9, b.Radius);
            }
        }, 0.1f / ModelledSize);

        (Vector3 Point, float Radius) At(int i)
        {
            // part runs from -1 to 1 along the crescent. size shrinks the shape to 0.4 and the Put
            // around the loop enlarges it by 2.5 again, so changing only one of them alters the
            // finished size.
            float part = 2f * i / steps - 1, size = ModelledSize / 0.1f;
            // The 0.98 keeps the tips from closing. Even points are pinched and odd ones swollen,
            // which makes the ridges: before size is applied, the middle, i = 7, gets 0.038 * 1.04
            // = 0.0395 and an end about 0.0097 * 0.86 = 0.0083.
            float radius = 0.005f + 0.033f * Sqrt(Max(0, 1 - part * part * 0.98f)) * (i % 2 == 0 ? 0.86f : 1.04f);
            return (V(part * 0.084f, 0.034f - 0.02f * part * part, 0.016f - 0.052f * part * part) * size, radius * size);
        }
    }

    static void Muffin(Geo g, Good good)
    {
        const float height = 0.056f;
        bool cupcake = good.Id == "cupcake";
        string[] papers = cupcake ? ["sk", "wh"] : ["cr", "be"];
        // Twelve flat panels of 30 degrees close the paper, 0.035 wide at the foot and 0.046 at
        // the rim. An odd number would put two of one paint side by side.
        for (int i = 0; i < 12; i++)
        {
            Vector3 a = Circle(30 * i, 0.05f), b = Circle(30 * i + 30, 0.05f), rim = V(0, height, 0);
            g.Color(papers[i % 2]);
            g.Poly(Circle(30 * i + 14.9f), [a * 0.7f, a * 0.92f + rim, b * 0.92f + rim, b * 0.7f]);
        }
        var top = V(0, height - 0.004f, 0);
        if (cupcake)
        {
            g.Color(good.Main).Lathe(top,
                [0.05f, 0, 0.052f, 0.012f, 0.038f, 0.024f, 0.04f, 0.032f, 0.022f, 0.046f, 0.021f, 0.05f, 0, 0.066f], 10);
            g.Color("rd").Ball(V(0, height + 0.064f, 0), V(0.012f, 0.012f, 0.012f), 1);
            // Only the sloping middle of the cream's outline is given, so the sprinkles stay off
            // its base and its tip.
            g.Color("ye").Scatter(top, [0.052f, 0.012f, 0.038f, 0.024f, 0.04f, 0.032f, 0.022f, 0.046f], 11, 0.011f, 0.005f, 0);
            return;
        }
        ReadOnlySpan<float> dome = [0.045f, 0, 0.055f, 0.016f, 0.043f, 0.042f, 0.02f, 0.058f, 0, 0.062f];
        g.Color("8C5A3C").Lathe(top, dome, 12);
        g.Color(good.Second).Scatter(top, dome, 16, 0.014f, 0.011f);
    }

    static void Eclair(Geo g, Good good)
    {
        g.Color("DDA25A");
        g.Put(V(0, 0.03f, 0), default,
            bun => bun.AddRolled([0, -0.09f, 0.024f, -0.082f, 0.033f, -0.06f, 0.033f, 0.06f, 0.024f, 0.082f, 0, 0.09f], 12, 0.9f, 1.1f));
        g.Color("FFF3D6").Box(V(0, 0.03f, 0), V(0.15f, 0.01f, 0.074f), 0.004f);
        g.Color(good.Main);
        g.Put(V(0, 0.04f, 0), default,
            top => top.AddRolled([0, -0.08f, 0.022f, -0.072f, 0.029f, -0.05f, 0.029f, 0.05f, 0.022f, 0.072f, 0, 0.08f], 12, 0.85f, 1.02f));
        g.Color("cr");
        for (int i = 0; i < 6; i++) g.Fleck(V((i - 2.5f) * 0.022f, 0.0655f, 0), V(0, 1, 0), 0.005f, 0.034f, 0.5f);
    }

    static void Cookie(Geo g, Good good)
    {
        for (int i = 0; i < 2; i++)
            g.Color(i == 0 ? "C98F52" : "DCA766").Lathe(V(i * 0.006f, i * 0.018f, 0),
                [0.06f, 0, 0.068f, 0.008f, 0.06f, 0.018f, 0, 0.021f], 12);
        g.Color(good.Second);
        for (int i = 0; i < 8; i++)
        {
            // A turn of 2.4 radians per chip and a reach that grows with the root of i spread them
            // without rows; the last lands at 0.0486, inside the rim of 0.06.
            float reach = 0.018f * Sqrt(i + 0.3f);
            g.Ball(V(0.006f + Cos(i * 2.4f) * reach, 0.038f, Sin(i * 2.4f) * reach), V(0.01f, 0.006f, 0.009f), 0);
        }
    }

    static void Raisins(Geo g, Good good)
    {
        if (good.Id == "scone") Dome(g, 0.06f, 0.076f, "DDB27A", "F0D09C", "ro", 15, 0.017f);
        else Dome(g, 0.06f, 0.078f, "E9BC7B", "CF8339", "ch", 18, 0.015f);
    }

    // A snail of dough with cinnamon, or a bun under whipped cream.
    static void Swirl(Geo g, Good good)
    {
        if (good.Id == "creamy_buns")
        {
            Dome(g, 0.066f, 0.05f, "F2D09A", "C87F38", "FBE3B5", 6, 0.014f);
            g.Color("FFF8EA").Lathe(V(0, 0.04f, 0),
                [0.05f, 0, 0.054f, 0.008f, 0.038f, 0.018f, 0.042f, 0.024f, 0.024f, 0.034f, 0.025f, 0.039f, 0, 0.052f], 10);
            g.Color("rd").Ball(V(0, 0.092f, 0), V(0.012f, 0.012f, 0.012f), 1);
            return;
        }
        // Counts the pieces of the spiral, not its rounds: the angle covers PI * 5, two and a half
        // rounds, while reach shrinks from 0.053 to 0.003.
        const int turns = 22;
        g.Color("D9985A").Lathe([0.056f, 0, 0.063f, 0.012f, 0.062f, 0.038f, 0.052f, 0.048f, 0, 0.05f], 12);
        g.Color("9A5C32");
        for (int i = 0; i < turns; i++) g.Tube(At(i), At(i + 1), 0.0042f, 4);
        g.Color("FFFDF7").Scatter(default, [0.062f, 0.045f, 0.05f, 0.053f, 0, 0.055f], 9, 0.024f, 0.011f, 0.3f);

        Vector3 At(int i)
        {
            float part = (float)i / turns, reach = 0.05f * (1 - part) + 0.003f;
            var (sin, cos) = SinCos(part * PI * 5 - 1);
            return V(cos * reach, 0.049f + 0.002f * part, sin * reach);
        }
    }
}
