using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// What the deli and the pastry cook lay out on small trays: a rim, a bed and a few good pieces. Trays lean towards the customer.
static class Trays
{
    static readonly Dictionary<string, Action<Geo, Good, float>> fillings = new()
    {
        ["berry"] = Berries, ["mushroom"] = Mushrooms, ["mince"] = Mince, ["cutlet"] = Cutlets, ["hen"] = Hen, ["kofte"] = Kofte, ["drumstick"] = Drumsticks, ["shrimp"] = Shrimp, ["fillet"] = Fillet,
        ["nigiri"] = Nigiri, ["mixed"] = Mixed, ["sausage"] = Links, ["fish"] = Bass, ["bento"] = Bento, ["maki"] = Maki, ["cookie"] = Cookies, ["macaron"] = Macarons, ["baklava"] = Baklava,
    };

    const float Lean = -30;                                               // degrees

    public static void Enter() => Goods.Add("tray", (g, r) => g.Put(default, V(Lean, 0, 0), tray => Lay(tray, r)));

    static void Lay(Geo g, Good r)
    {
        float wide = r.W / 2, deep = r.D / 2, rim = Min(0.022f, r.H * 0.4f);
        string tray = r.Motif switch { "berry" => "wh", "mushroom" => "bl", "cookie" => "bl", "macaron" => "mi", "fish" => "wh", "sausage" => "ye", "baklava" => "sv", "bento" => "in",
            _ => r.Id is "sushi_platter" or "sushi_set" or "sushi_feast" or "sushi_maki" ? "in" : r.Id switch { "sushi_ebi" => "sk", "sushi_tamagoyaki" => "ro", "sushi_chutoro" => "pu",
                "sushi_nigiri" => "te", _ => "wh" } };
        if (r.Id == "sushi_feast") tray = "rd";
        float bed = rim * 0.55f;
        g.Color(tray);
        if (r.Motif == "cookie")
        {
            g.Lathe(default, [0.058f, 0, 0.060f, 0.022f, 0.056f, 0.022f, 0.056f, bed, 0, bed], 14);
            Cookies(g, r, bed);
            return;
        }
        Wall(g, wide, deep, rim);
        g.Color(tray == "wh" ? "E3E6EA" : tray == "in" ? "5C5364" : tray).Poly(Vector3.UnitY, [V(-wide * 0.9f, bed, -deep * 0.88f), V(wide * 0.9f, bed, -deep * 0.88f), V(wide * 0.9f, bed,
            deep * 0.88f), V(-wide * 0.9f, bed, deep * 0.88f)]);
        fillings[r.Motif](g, r, bed);
    }

    /// Four walls that lean outwards, seen from within and without.
    static void Wall(Geo g, float wide, float deep, float high)
    {
        ReadOnlySpan<(float X, float Z)> corners = [(-1, -1), (1, -1), (1, 1), (-1, 1)];
        for (int i = 0; i < 4; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % 4]);
            Vector3 lowA = V(a.X * wide * 0.9f, 0, a.Z * deep * 0.88f), lowB = V(b.X * wide * 0.9f, 0, b.Z * deep * 0.88f), topA = V(a.X * wide, high, a.Z * deep), topB = V(b.X * wide, high,
                b.Z * deep);
            var reach = V(a.X + b.X, 0, a.Z + b.Z);
            g.Poly(reach, [lowA, topA, topB, lowB]);
            g.Poly(-reach, [lowA * 0.97f, topA * V(0.965f, 1, 0.955f), topB * V(0.965f, 1, 0.955f), lowB * 0.97f]);
        }
    }

    /// Upright on their tips, the green on top.
    static void Berries(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 3; i++)
            g.Put(V((i - 1) * 0.050f, bed, i == 1 ? 0.008f : -0.008f), V(-Lean, 0, i * 12 - 12), one =>
            {
                one.Color(i % 2 == 0 ? "E8402F" : "D22C30").Lathe(default, [0.004f, 0, 0.016f, 0.016f, 0.025f, 0.036f, 0.020f, 0.047f], 7);
                one.Color("4FA83F").Lathe(V(0, 0.045f, 0), [0.023f, 0, 0.006f, 0.006f, 0, 0.016f], 5);
                one.Color("FFE08A").Fleck(V(-0.009f, 0.030f, -0.0225f), V(-0.4f, 0, -1), 0.004f, 0.007f);
                one.Fleck(V(0.009f, 0.024f, -0.0195f), V(0.4f, 0, -1), 0.004f, 0.007f);
            }, 1.22f);
    }

    /// Upright, whatever the tray does, or their stems wouldn't be seen.
    static void Mushrooms(Geo g, Good r, float bed)
    {
        foreach (var (x, z, size) in new[] { (-0.047f, 0.006f, 1f), (0, 0.010f, 1.16f), (0.047f, 0.006f, 1f) })
            g.Put(V(x, bed, z), V(-Lean, 0, x * 120), one =>
            {
                one.Color("FFFDF7").Lathe(default, [0.014f, 0, 0.011f, 0.026f], 8);
                one.Color("D9B487").Lathe(V(0, 0.022f, 0), [0.010f, 0.002f, 0.027f, 0, 0.029f, 0.010f, 0.020f, 0.025f, 0, 0.031f], 10);
            }, size);
    }

    /// Strands as they come out of the grinder.
    static void Mince(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 7; i++)
            g.Color(i % 2 == 0 ? "E2504A" : "F58A80").Put(V((i - 3) * r.W * 0.112f, bed + 0.014f, 0), V(0, i % 3 * 5 - 5, 0), strand => strand.Ball(default, V(r.W * 0.064f, 0.014f, r.D * 0.4f), 1));
        Sprig(g, V(r.W * 0.3f, bed + 0.032f, -r.D * 0.2f));
    }

    /// One large chop with the bone it is held by.
    static void Cutlets(Geo g, Good r, float bed)
    {
        g.Put(V(-0.020f, bed + 0.014f, -0.004f), V(0, 0, 0), chop =>
        {
            chop.Color("FFFDF7").Tube(V(0.030f, 0.006f, 0.010f), V(0.088f, 0.010f, 0.034f), 0.010f, 6);
            chop.Ball(V(0.088f, 0.010f, 0.034f), V(0.014f, 0.012f, 0.014f), 1);
            chop.Color("FFDCCB").Ball(default, V(0.050f, 0.014f, 0.042f), 2);
            chop.Color("CC3A36").Ball(V(-0.002f, 0.006f, -0.003f), V(0.041f, 0.013f, 0.033f), 2);
        });
        Sprig(g, V(0.046f, bed + 0.006f, -0.030f));
    }

    static void Hen(Geo g, Good r, float bed)
    {
        g.Color("F1CFA0").Ball(V(0, bed + 0.036f, 0.006f), V(0.052f, 0.040f, 0.050f), 2);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            g.Color("EBC08A").Put(V(side * 0.044f, bed + 0.030f, -0.014f), V(0, side * 26, 0), leg => leg.Ball(default, V(0.019f, 0.022f, 0.034f), 1));
            g.Color("FFFDF7").Bent(5, (side * 0.036f, bed + 0.034f, -0.040f, 0.007f), (side * 0.026f, bed + 0.042f, -0.056f, 0.008f));
        }
        Sprig(g, V(0.054f, bed + 0.010f, -0.044f));
    }

    static void Kofte(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 4; i++)
            g.Color(i % 3 == 0 ? "9A6240" : "7E4A2C").Put(V((i % 2 - 0.5f) * 0.062f, bed + 0.014f, (i / 2 - 0.5f) * 0.046f), V(0, 10, 0), one => one.Ball(default, V(0.029f, 0.016f, 0.021f), 2));
        Sprig(g, V(0.002f, bed + 0.032f, 0));
    }

    static void Drumsticks(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 3; i++)
        {
            float x = (i - 1) * 0.046f;
            g.Color(i == 1 ? "D9A066" : "E2AE76").Ball(V(x, bed + 0.025f, 0.012f), V(0.024f, 0.026f, 0.034f), 1);
            g.Color("FFFDF7").Bent(5, (x, bed + 0.026f, -0.016f, 0.008f), (x, bed + 0.030f, -0.046f, 0.006f));
            g.Ball(V(x, bed + 0.030f, -0.048f), V(0.011f, 0.009f, 0.007f), 0);
        }
    }

    /// One large one, with a fan for a tail.
    static void Shrimp(Geo g, Good r, float bed)
    {
        g.Put(V(-0.004f, bed + 0.016f, 0.002f), default, one =>
        {
            one.Color("F4704F").Bent(7, (0.050f, 0, -0.030f, 0.008f), (0.046f, 0, 0.002f, 0.013f), (0.020f, 0, 0.026f, 0.017f), (-0.016f, 0, 0.026f, 0.019f), (-0.044f, 0, 0.004f, 0.018f), (-0.056f, 0, -0.026f, 0.007f));
            one.Color("FFE6DC");
            foreach (var (x, z, turn) in new[] { (0.036f, 0.013f, 0.9f), (0.002f, 0.027f, 0f), (-0.032f, 0.015f, -0.8f) }) one.Fleck(V(x, 0.019f, z), Vector3.UnitY, 0.010f, 0.040f, turn);
            one.Color("D92F2A").Poly(Vector3.UnitY, [V(0.046f, 0.004f, -0.024f), V(0.022f, 0.004f, -0.046f), V(0.046f, 0.004f, -0.040f), V(0.066f, 0.004f, -0.050f)]);
            one.Color("in").Egg(-0.054f, 0.014f, -0.006f, 0.006f, 0.005f, 0.006f, 0);
        });
        g.Color("ye").Put(V(0, bed + 0.010f, -0.024f), default, lemon => lemon.Lathe(default, [0.015f, 0, 0.015f, 0.004f, 0, 0.004f], 8));
    }

    static void Fillet(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 2; i++)
            g.Put(V((i - 0.5f) * 0.070f, bed + 0.013f, 0), V(0, 8, 0), piece =>
            {
                piece.Color("F58A5F").Box(0, 0, 0, 0.060f, 0.024f, 0.086f, 0.009f);
                piece.Color("FFD2BC");
                for (int k = 0; k < 4; k++) piece.Fleck(V(0, 0.0125f, (k - 1.5f) * 0.019f), Vector3.UnitY, 0.044f, 0.0045f, 0.25f);
                piece.Color("sv").Box(0, -0.011f, 0, 0.061f, 0.004f, 0.087f);
            });
        g.Color("ye").Put(V(0.056f, bed + 0.028f, -0.030f), V(-14, 0, 0), lemon => lemon.Lathe(default, [0.016f, 0, 0.016f, 0.004f, 0, 0.004f], 8));
    }

    /// Fish on a ball of rice that looks out before it.
    static void Piece(Geo g, Vector3 at, string fish, string stripe, bool belt, float scale = 1) => g.Put(at, V(0, -8, 0), one =>
    {
        one.Color("FFFDF7").Box(0, 0.012f, 0, 0.027f, 0.024f, 0.060f, 0.008f);
        one.Color(fish).Box(0, 0.027f, 0.008f, 0.030f, 0.010f, 0.052f, 0.004f);
        if (belt) one.Color("3A4A44").Box(0, 0.016f, 0.006f, 0.032f, 0.034f, 0.014f);
        else foreach (float z in (ReadOnlySpan<float>)[-0.006f, 0.010f, 0.026f]) one.Color(stripe).Fleck(V(0, 0.0326f, z), Vector3.UnitY, 0.026f, stripe == "FFFDF7" ? 0.009f : 0.005f, stripe == "FFFDF7" ? 0 : 0.4f);
        if (stripe == "FFFDF7") one.Color("D92F2A").Poly(Vector3.UnitY, [V(0, 0.031f, 0.030f), V(-0.014f, 0.034f, 0.050f), V(0, 0.033f, 0.044f), V(0.014f, 0.034f, 0.050f)]);
    }, scale);

    static void Nigiri(Geo g, Good r, float bed)
    {
        var (fish, stripe, belt) = r.Id switch { "sushi_ebi" => ("F4603F", "FFFDF7", false), "sushi_tamagoyaki" => ("ye", "am", true), "sushi_chutoro" => ("E8626C", "FFDDE0", false),
            _ => ("FF9A4D", "FFE3CC", false) };
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Piece(g, V(side * 0.033f, bed, -0.002f), fish, stripe, belt, 1.5f);
    }

    /// Leans back, so that its heart is seen.
    static void Roll(Geo g, Vector3 at, string heart, float size = 0.0165f) => g.Put(at + V(0, size * 0.7f, 0), V(-52, 0, 0), roll =>
    {
        roll.Color("35453F").Top(0, 0.018f, 0, size, size, 8);
        roll.Color("FFFDF7").Top(0, 0.0186f, 0, size * 0.84f, size * 0.84f, 8);
        roll.Color(heart).Top(0, 0.0192f, 0, size * 0.46f, size * 0.46f, 6);
        roll.Color("35453F").Lathe(default, [size, 0, size, 0.018f], 8);
    });

    static void Maki(Geo g, Good r, float bed)
    {
        string[] hearts = ["F58A5F", "gr", "ye"];
        for (int i = 0; i < 3; i++) Roll(g, V((i - 1) * 0.050f, bed, -0.018f), hearts[i], 0.0245f);
        g.Color("F7B3C0").Ball(V(-0.030f, bed + 0.008f, 0.036f), V(0.024f, 0.010f, 0.014f), 1);
        g.Color("9CCB5A").Ball(V(0.034f, bed + 0.008f, 0.036f), V(0.016f, 0.011f, 0.013f), 1);
    }

    static void Mixed(Geo g, Good r, float bed)
    {
        int across = r.Id == "sushi_feast" ? 3 : 2;
        float step = r.W * 0.84f / across;
        string[] fish = ["FF9A4D", "ye", "E8626C"], hearts = ["gr", "F58A5F", "ye"];
        for (int i = 0; i < across; i++)
        {
            float x = (i - (across - 1) / 2f) * step;
            Piece(g, V(x, bed, r.D * 0.16f), fish[i], "FFE8DC", fish[i] == "ye", r.W * 6.6f);
            Roll(g, V(x, bed, -r.D * 0.27f), hearts[i], r.W * 0.115f);
        }
    }

    static void Links(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 3; i++)
            g.Put(V(0, bed + 0.014f, (i - 1) * 0.033f), V(0, i * 4 - 4, 0), one =>
            {
                one.Color(i % 2 == 0 ? "BF5238" : "D46A47").Rolled([0.004f, -0.074f, 0.006f, -0.068f, 0.015f, -0.060f, 0.0175f, -0.046f, 0.0175f, 0.046f, 0.015f, 0.060f, 0.006f, 0.068f, 0.004f, 0.074f], 7);
                one.Color("F6B79A").Fleck(V(-0.010f, 0.0155f, -0.008f), V(0, 1, -0.5f), 0.070f, 0.006f);
            });
    }

    static void Bass(Geo g, Good r, float bed)
    {
        g.Put(V(0, bed + 0.018f, 0), V(0, -6, 0), fish =>
        {
            fish.Color("4F7FA6").Rolled([0, -0.092f, 0.012f, -0.080f, 0.026f, -0.040f, 0.027f, -0.010f, 0.016f, 0.036f, 0.006f, 0.060f], 10, 0.7f, 1.25f);
            fish.Color("A9C9DE").Strew(V(-0.02f, 0, 0), V(0.050f, 0.019f, 0.030f), 10, 0.010f, 0.007f, 0.5f);
            fish.Color("3C6588").Put(V(0.060f, 0.002f, 0), V(-90, 0, 0), tail => tail.Prism(-0.003f, 0.003f, 0, 0.006f, 0.032f, 0.032f, 0.026f, 0, 0.032f, -0.032f, 0, -0.006f));
            fish.Color("wh").Fleck(V(-0.070f, 0.0115f, -0.012f), V(-0.2f, 1, -0.4f), 0.012f, 0.012f);
            fish.Color("in").Fleck(V(-0.070f, 0.0120f, -0.012f), V(-0.2f, 1, -0.4f), 0.007f, 0.007f);
        });
        g.Color("ye").Put(V(0.040f, bed, -0.042f), V(-8, 0, 0), lemon => lemon.Lathe(default, [0.017f, 0, 0.017f, 0.005f, 0, 0.005f], 8));
        Sprig(g, V(-0.03f, bed + 0.004f, -0.046f));
    }

    static void Bento(Geo g, Good r, float bed)
    {
        g.Color(r.Second).Box(0, bed + 0.018f, 0, 0.005f, 0.036f, r.D * 0.84f);
        g.Box(r.W * 0.22f, bed + 0.018f, 0, r.W * 0.42f, 0.034f, 0.005f);
        g.Color("FFFDF7").Box(-r.W * 0.22f, bed + 0.014f, 0, r.W * 0.38f, 0.030f, r.D * 0.78f, 0.010f);
        g.Color("rd").Ball(V(-r.W * 0.22f, bed + 0.030f, 0), V(0.013f, 0.009f, 0.013f), 1);
        g.Color("in").Strew(V(-r.W * 0.22f, bed, 0), V(0.026f, 0.030f, 0.044f), 8, 0.004f, 0.003f, 0.94f);
        g.Color("ye").Box(r.W * 0.14f, bed + 0.014f, r.D * 0.2f, 0.026f, 0.026f, 0.030f, 0.004f);
        g.Box(r.W * 0.32f, bed + 0.014f, r.D * 0.2f, 0.026f, 0.026f, 0.030f, 0.004f);
        g.Color("F58A5F").Box(r.W * 0.15f, bed + 0.014f, -r.D * 0.21f, 0.034f, 0.024f, 0.038f, 0.006f);
        g.Color("gr").Ball(V(r.W * 0.34f, bed + 0.020f, -r.D * 0.21f), V(0.016f, 0.016f, 0.016f), 1, 0.3f);
    }

    /// In a round tin.
    static void Cookies(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = SinCos(i * PI / 2 + PI / 4);
            g.Color(i % 2 == 0 ? "F0C47E" : "DDA55A").Put(V(cos * 0.030f, bed, sin * 0.030f), default, one => one.Lathe(default, [0.020f, 0, 0.0235f, 0.007f, 0.021f, 0.014f, 0, 0.013f], 9));
            g.Color(i % 2 == 0 ? "rd" : "ch").Top(cos * 0.030f, bed + 0.0145f, sin * 0.030f, 0.011f, 0.011f, 7);
        }
    }

    /// Upright, so that the cream between the shells is seen.
    static void Macarons(Geo g, Good r, float bed)
    {
        string[] paints = ["F58FAE", "F6D04D", "B79AE8"];
        for (int i = 0; i < 3; i++)
            g.Put(V((i - 1) * 0.050f, bed + 0.002f, i == 1 ? 0.004f : -0.004f), V(-Lean, 0, i * 6 - 6), one =>
            {
                one.Color(paints[i]).Lathe(default, [0.016f, 0, 0.025f, 0.006f, 0.025f, 0.014f], 10);
                one.Color("FFFDF7").Lathe(default, [0.022f, 0.014f, 0.022f, 0.022f], 10);
                one.Color(paints[i]).Lathe(default, [0.025f, 0.022f, 0.025f, 0.030f, 0.015f, 0.039f, 0, 0.041f], 10);
            });
    }

    /// Cut in diamonds, with pistachios on each.
    static void Baklava(Geo g, Good r, float bed)
    {
        for (int i = 0; i < 3; i++)
            g.Put(V((i - 1) * 0.050f, bed, 0), V(0, 45, 0), one =>
            {
                one.Color("B9722A").Box(0, 0.009f, 0, 0.050f, 0.018f, 0.050f, 0.002f);
                one.Color("F2BC55").Box(0, 0.022f, 0, 0.052f, 0.010f, 0.052f, 0.003f);
                one.Color("6FA83C").Box(0, 0.029f, 0, 0.024f, 0.006f, 0.024f, 0.002f);
            });
    }

    static void Sprig(Geo g, Vector3 at)
    {
        g.Color("gr");
        for (int i = 0; i < 3; i++) g.Fleck(at + V((i - 1) * 0.008f, 0.002f + i % 2 * 0.002f, i % 2 * 0.005f), V((i - 1) * 0.4f, 1, -0.5f), 0.010f, 0.018f, i - 1);
    }
}
