/*
 * Registers the "tool" goods as a table from kind to drawing method, each taking the Geo to draw
 * on and the Good that supplies colours. The models are built from fixed measures and do not read
 * the good's sizes, so a change of size means changing the numbers here. Within a model,
 * neighbouring parts share or slightly overlap their end heights, and a colour holds until the
 * next one is set.
 */
namespace Pennyway.Content;

/// <summary>Models of tools with a handle, and of the chime that hangs in the door.</summary>
static class Tools
{
    public static void Enter() => Goods.AddKinds("tool", new()
    {
        ["mill"] = Mill, ["brush"] = Brush, ["whisk"] = Whisk, ["pin"] = RollingPin, ["chime"] = Chime, ["comb"] = Comb,
    });

    static void Mill(Geo g, Good good)
    {
        // Body, ring and dome meet at heights 0.106 and 0.114 with separate profiles, one for each
        // colour; moving a joint means changing both sides of it.
        g.Color(good.Main).Lathe([0.036f, 0, 0.038f, 0.012f, 0.024f, 0.046f, 0.022f, 0.074f, 0.033f, 0.106f], 12);
        g.Color("sv").Lathe([0.031f, 0.106f, 0.031f, 0.114f], 12);
        g.Color("A36D46").Lathe([0.033f, 0.114f, 0.034f, 0.13f, 0.024f, 0.158f, 0, 0.168f], 12);
        g.Color("sv").Egg(0, 0.176f, 0, 0.011f, 0.011f, 0.011f, 1);
        g.Color("E0B080").Fleck(V(-0.012f, 0.06f, -0.02f), V(-0.5f, 0, -1), 0.005f, 0.04f);
    }

    static void Brush(Geo g, Good good)
    {
        if (good.Id == "hair_brush")
        {
            g.Put(default, V(0, 0, 6), brush =>
            {
                brush.Color(good.Main).Lathe([0, 0, 0.011f, 0.004f, 0.013f, 0.04f, 0.009f, 0.094f], 10);
                brush.Egg(0, 0.152f, 0.002f, 0.04f, 0.062f, 0.013f, 2);
                brush.Color("F9C6D2").Spot(0, 0.152f, -0.0118f, 0.029f, 0.048f, 12);
                brush.Color(good.Second);
                // Fifteen bristles in three columns and five rows: i % 3 - 1 gives the column, and
                // i / 3, a whole division, the row. For i = 7 that is the middle column and row 2,
                // at height 0.152.
                for (int i = 0; i < 15; i++)
                    brush.Tube(V((i % 3 - 1) * 0.015f, 0.12f + i / 3 * 0.016f, -0.011f),
                        V((i % 3 - 1) * 0.016f, 0.12f + i / 3 * 0.016f, -0.023f), 0.0022f, 3);
            });
            return;
        }
        g.Color(good.Main).Box(0, 0.072f, 0, 0.176f, 0.022f, 0.06f, 0.01f);
        g.Color("2C5E9E").Path(0.01f, 6, V(-0.062f, 0.08f, 0), V(-0.036f, 0.102f, 0), V(0.036f, 0.102f, 0), V(0.062f, 0.08f, 0));
        for (int i = 0; i < 9; i++)                                       // bristles that spread
        {
            // Tops run from -0.072 to 0.072 and sit 0.003 inside the block, whose underside is at
            // 0.061. Feet are pushed out by 12%, so the outermost reach about 0.081.
            float x = (i - 4) * 0.018f;
            g.Color(i % 2 == 0 ? "FFF6E0" : "EBDDBE").Tube(V(x, 0.064f, 0), V(x * 1.12f, 0, 0), 0.0105f, 4, 0.0125f);
        }
    }

    static void Whisk(Geo g, Good good)
    {
        g.Color(good.Second).Lathe([0, 0, 0.013f, 0.006f, 0.015f, 0.05f, 0.01f, 0.106f], 10);
        g.Color("rd").Lathe([0.0125f, 0.094f, 0.012f, 0.106f], 10);
        g.Color("AEB6C4");
        int wires = 4;
        // A pass draws both halves of a loop, so half a circle of turns is enough: 10, 55, 100 and
        // 145 degrees.
        for (int i = 0; i < wires; i++)
            g.Put(V(0, 0.1f, 0), V(0, i * 180f / wires + 10, 0), wire =>
            {
                // Five points make four pieces, hence k < 4. Heights count from 0.1, inside the
                // handle that ends at 0.106, so the loop's crown lies at 0.268.
                ReadOnlySpan<(float X, float Y)> half = [(0.006f, 0), (0.03f, 0.07f), (0.04f, 0.116f), (0.028f, 0.154f), (0, 0.168f)];
                foreach (float side in Sides) for (int k = 0; k < 4; k++)
                    wire.Tube(V(half[k].X * side, half[k].Y, 0), V(half[k + 1].X * side, half[k + 1].Y, 0), 0.0032f, 3);
            });
    }

    static void RollingPin(Geo g, Good good)
    {
        // Raised by 0.04, the pin's own radius, so that it rests on the ground.
        g.Put(V(0, 0.04f, 0), V(0, 7, 0), pin =>
        {
            pin.Color(good.Main).AddRolled([0.01f, -0.1f, 0.037f, -0.098f, 0.04f, -0.09f, 0.04f, 0.09f, 0.037f, 0.098f, 0.01f, 0.1f], 12);
            pin.Color("E8C08A").AddRolled([0.0404f, -0.03f, 0.0404f, -0.026f], 12);
            pin.AddRolled([0.0404f, 0.04f, 0.0404f, 0.043f], 12);
            foreach (float side in Sides)
            {
                pin.Color(good.Second);
                // Both grips list their points from low to high position, as the roller does;
                // multiplying one list by side would turn the order round.
                if (side < 0) pin.AddRolled([0, -0.152f, 0.014f, -0.148f, 0.016f, -0.13f, 0.01f, -0.1f], 8);
                else pin.AddRolled([0.01f, 0.1f, 0.016f, 0.13f, 0.014f, 0.148f, 0, 0.152f], 8);
            }
        });
    }

    static void Chime(Geo g, Good good)
    {
        // It hangs from its own little stand.
        g.Color("br").Lathe(V(0, 0, 0.04f), [0.04f, 0, 0.04f, 0.008f, 0.01f, 0.012f], 10);
        g.Path(0.005f, 5, V(0, 0.008f, 0.04f), V(0, 0.262f, 0.04f), V(0, 0.272f, 0));
        g.Color(good.Second).Lathe(V(0, 0.214f, 0), [0.05f, 0, 0.05f, 0.01f, 0, 0.018f], 12);
        g.Color("wh").Tube(V(0, 0.228f, 0), V(0, 0.27f, 0), 0.002f, 3);
        string[] pipes = ["B9C6D3", "D9DEE6", "C4D3DE", "E6EAF0", "B9C6D3"];
        for (int i = 0; i < 5; i++)
        {
            // Pipe 2 hangs at -90 degrees and the others spread evenly to either side. Tops are
            // level at 0.206, while i % 3 sets the lower ends to 0.07, 0.092, 0.114, 0.07 and
            // 0.092.
            float way = (i - 2) * 65.89f - 90;
            g.Color(pipes[i]).Tube(Circle(way, 0.038f, 0.07f + i % 3 * 0.022f), Circle(way, 0.038f, 0.206f), 0.0065f, 6);
        }
        g.Color("bl").Egg(0, 0.044f, 0, 0.018f, 0.018f, 0.005f, 1);
        // The rings of the eye lie 0.0005 apart in depth, each before the last, so that none hides
        // in the one behind.
        g.Color("wh").Spot(0, 0.044f, -0.0055f, 0.01f, 0.01f, 8);
        g.Color("in").Spot(0, 0.044f, -0.006f, 0.005f, 0.005f, 6);
        g.Color("wh").Tube(V(0, 0.06f, 0), V(0, 0.214f, 0), 0.0015f, 3);
    }

    // Stands on its teeth.
    static void Comb(Geo g, Good good)
    {
        g.Color(good.Main);
        g.Prism(-0.007f, 0.007f,
            -0.094f, 0.064f, 0.094f, 0.064f, 0.098f, 0.078f, 0.06f, 0.096f, 0, 0.102f, -0.06f, 0.096f, -0.098f, 0.078f);
        // Teeth are centred on (i - 3.5) * 0.0245, from about -0.086 to 0.086. They taper towards
        // the ground and reach 0.066, which is 0.002 into the back of the comb.
        for (int i = 0; i < 8; i++)
            g.Prism(-0.005f, 0.005f, (i - 3.5f) * 0.0245f - 0.0055f, 0, (i - 3.5f) * 0.0245f + 0.0055f, 0, (i - 3.5f) * 0.0245f + 0.0075f,
                0.066f, (i - 3.5f) * 0.0245f - 0.0075f, 0.066f);
        g.Color(good.Second).Box(0, 0.081f, -0.0072f, 0.12f, 0.007f, 0.001f);
    }
}
