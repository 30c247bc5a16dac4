/*
 * Draws a drink and how far it has been drunk. Enter chooses the vessel by Motif, with the paper
 * cup for whatever is not listed, and the drawing then depends on Taken, the sips so far, and
 * ShareLeft, the part remaining. Tea and Iced pass their wall to Fill, which lowers the drink as
 * seen from outside. Inside draws the view past the lip, for vessels without a lid or with the lid
 * gone.
 */
namespace Pennyway.Content;

/// <summary>Models of what the café pours: tea in a tulip glass, coffee in mugs and paper cups. Each shows how much is left.</summary>
static class Cups
{
    const string Glass = "F6DDD0";
    const string Coffee = "5B3A2E";

    public static void Enter() => Goods.Add("cup", (g, good) =>
    {
        switch (good.Motif)
        {
            case "tulip": Tea(g, good); break;
            case "mug": Mug(g, good); break;
            case "straw": Iced(g, good); break;
            default: Paper(g, good); break;
        }
    });

    static void Tea(Geo g, Good good)
    {
        g.Color("wh").Lathe([0.026f, 0, 0.045f, 0.008f, 0, 0.005f], 12);
        g.Color("rd").Lathe([0.036f, 0.0072f, 0.0395f, 0.0085f], 12);
        var foot = V(0, 0.007f, 0);
        Fill(g, good, foot, "C4472E", [0.018f, 0, 0.027f, 0.016f, 0.028f, 0.034f, 0.021f, 0.058f, 0.026f, 0.088f]);
        g.Color(Glass).Lathe(foot, [0.026f, 0.088f, 0.029f, 0.108f, 0.027f, 0.108f, 0.025f, 0.092f], 12);
        if (good.Taken > 0) Inside(g, good, foot, (0.025f, 0.092f), 0.014f, Glass, "D9583A");
        else g.Color("D9583A").Top(0, 0.096f, 0, 0.026f, 0.026f, 10);
        g.Color("FFD9C4").Fleck(V(-0.014f, 0.046f, -0.0235f), V(-0.5f, 0, -0.9f), 0.005f, 0.04f);
        g.Color("sv").Tube(V(0.004f, 0.09f, 0.004f), V(0.022f, 0.128f, 0.008f), 0.0024f, 4);
    }

    static void Mug(Geo g, Good good)
    {
        bool small = good.Id == "espresso";
        string cup = small ? "rd" : "sk", milky = "C08A5A";
        float rim = small ? 0.058f : 0.07f;
        g.Color("wh").Lathe([0.034f, 0, 0.055f, 0.009f, 0, 0.006f], 12);
        g.Color(cup).Lathe(V(0, 0.007f, 0), [0.026f, 0, 0.036f, 0.022f, 0.04f, rim, 0.036f, rim], 12);
        if (good.Taken > 0) Inside(g, good, V(0, 0.007f, 0), (0.036f, rim), 0.026f, "FFF6E4", small ? Coffee : milky);
        else if (small)
        {
            // A fresh drink lies 0.004 under the lip, with the 0.007 of the saucer counted in:
            // 0.007 + 0.058 - 0.004 = 0.061 here, and 0.073 for the larger mug.
            g.Color(Coffee).Top(0, 0.061f, 0, 0.037f, 0.037f);
            g.Color(milky).Top(0, 0.0614f, 0, 0.022f, 0.018f, 8);
        }
        else
        {
            g.Color(milky).Top(0, 0.073f, 0, 0.037f, 0.037f);
            g.Color("FFF6E4").Ball(V(0, 0.076f, 0), V(0.028f, 0.014f, 0.028f), 1);
            g.Color("8C5A3C").Strew(V(0, 0.076f, 0), V(0.026f, 0.014f, 0.026f), 7, 0.005f, 0.004f, 0.5f);
        }
        g.Color(cup).Path(0.006f, 5, V(0.036f, 0.056f, 0), V(0.056f, 0.052f, 0), V(0.056f, 0.032f, 0), V(0.036f, 0.024f, 0));
    }

    static void Paper(Geo g, Good good)
    {
        bool cocoa = good.Id == "cocoa";
        g.Color(cocoa ? "ro" : "wh").Lathe([0.03f, 0, 0.041f, 0.112f], 12);
        g.Color(cocoa ? "pk" : good.Second).Lathe([0.0347f, 0.038f, 0.0398f, 0.086f], 12);
        g.Color(cocoa ? "wh" : "te").Spot(0, 0.062f, -0.0385f, 0.013f, 0.013f, 8);
        if (cocoa ? good.Taken > 0 : good.ShareLeft == 0)                 // a lid stays on until the end
        {
            Inside(g, good, default, (0.041f, 0.112f), 0.028f, "FFF6E4", cocoa ? "8A5638" : Coffee);
            return;
        }
        if (cocoa)
        {
            g.Color("FFFDF7").Lathe(V(0, 0.11f, 0), [0.042f, 0, 0.044f, 0.008f, 0.034f, 0.02f, 0.018f, 0.03f, 0, 0.036f], 10);
            g.Color("ch").Strew(V(0, 0.112f, 0), V(0.04f, 0.032f, 0.04f), 10, 0.008f, 0.006f, 0.3f);
            return;
        }
        g.Color("wh").Lathe(V(0, 0.11f, 0), [0.044f, 0, 0.045f, 0.007f, 0.039f, 0.01f, 0.038f, 0.02f, 0, 0.019f], 12);
    }

    static void Iced(Geo g, Good good)
    {
        // Untouched, the drink has two layers that meet at 0.06; from the first sip Fill paints it
        // in one colour.
        if (good.Taken > 0) Fill(g, good, default, "A9703F", [0.029f, 0, 0.03f, 0.012f, 0.0325f, 0.04f, 0.035f, 0.07f, 0.0375f, 0.098f]);
        else
        {
            g.Color("A9703F").Lathe([0.029f, 0, 0.034f, 0.06f], 12);
            g.Color("D9B48A").Lathe([0.034f, 0.06f, 0.0375f, 0.098f], 12);
        }
        g.Color(good.Main).Lathe([0.0375f, 0.098f, 0.04f, 0.118f, 0.043f, 0.12f, 0.036f, 0.14f, 0, 0.146f], 12);
        float ice = -0.05f * (1 - good.ShareLeft);                        // sinks with the drink
        g.Color("wh").Box(V(-0.012f, ice + 0.086f, -0.0335f), V(0.014f, 0.014f, 0.008f), 0.003f, Maths.Euler(0, 0, 18));
        g.Box(V(0.01f, ice + 0.07f, -0.0325f), V(0.013f, 0.013f, 0.008f), 0.003f, Maths.Euler(0, 0, -22));
        g.Color("rd").Tube(V(0, 0.13f, 0), V(0.014f, 0.19f, 0), 0.0045f, 5);
    }

    // A glass shows its drink from outside: a ring of its wall lower with each sip.
    static void Fill(Geo g, Good good, Vector3 foot, string drink, ReadOnlySpan<float> wall)
    {
        // A sip takes off one pair of radius and height. With ten numbers and Taken at 1, the
        // drink uses the first eight, and the glass starts again from the fourth point, so there
        // is no gap. Taken must stay below the number of points, so four at most for the walls
        // given here, or the slice would start before the span and throw.
        var full = wall.Length - 2 * good.Taken;
        g.Color(drink).Lathe(foot, wall[..full], 12);
        if (good.Taken > 0) g.Color(Glass).Lathe(foot, wall[(full - 2)..], 12);
    }

    // One looks past its lip, so wide and high, down to what is left.
    static void Inside(Geo g, Good good, Vector3 foot, (float Wide, float High) lip, float narrow, string wall, string drink)
    {
        // The level runs from 0.95 of the lip's height when full to 0.2 when nothing is left, so a
        // little still shows at the end. With half left in the espresso cup it is 0.058 * 0.575,
        // about 0.033.
        var level = lip.High * (0.2f + 0.75f * good.ShareLeft);
        g.Color(wall).Lathe(foot, [lip.Wide, lip.High, narrow, level], 12);
        // Top is given a height from the ground, so foot's height is added; its x and z are not,
        // so the vessel has to stand on the axis.
        g.Color(drink).Top(0, foot.Y + level, 0, narrow, narrow);
    }
}
