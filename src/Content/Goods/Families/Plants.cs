/*
 * Builds the windowsill pots of the kind "plant" from simple painted shapes. Enter registers one
 * builder that picks the empty or the planted pot by Motif, and both take their clay from Clay,
 * scaled to their own size. Color holds for the shapes after it, so the order of calls matters.
 */
namespace Pennyway.Content;

/// <summary>Models of pots for the windowsill, planted and empty.</summary>
static class Plants
{
    public static void Enter() => Goods.Add("plant", (g, good) =>
    {
        if (good.Motif == "empty") Empty(g, good);
        else Succulent(g, good);
    });

    static void Clay(Geo g, float size, string paint, string band)
    {
        g.Color(paint).Lathe(size, size, [0.042f, 0, 0.056f, 0.07f], 12);
        g.Color(band).Lathe(size, size, [0.06f, 0.068f, 0.064f, 0.09f, 0.056f, 0.09f, 0.052f, 0.07f], 12);
    }

    static void Empty(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.06f, 0, 0.084f, 0.016f, 0, 0.01f], 14);
        g.Put(V(0, 0.01f, 0), default, pot => Clay(pot, 1.2f, good.Main, "D98B60"));
        // At this height the scaled wall runs from about 0.064 to 0.074, so a radius of 0.066
        // tucks the soil's edge into the clay and leaves no gap.
        g.Color("8C4F33").Top(0, 0.104f, 0, 0.066f, 0.066f);
        g.Color(good.Second);
        g.Dots(0.0615f, 0.052f, 9, 19.481f, 0.014f, 0.022f, lean: -0.15f);
        g.Color("gr").Bent(4, (0, 0.104f, 0, 0.004f), (0.002f, 0.142f, 0, 0.003f));
        foreach (float side in Sides)
            g.Color(side < 0 ? "gr" : "li").Ball(V(side * 0.018f, 0.15f, 0), V(0.019f, 0.007f, 0.01f), 0, 0, Maths.Euler(0, 0, side * 26));
    }

    static void Succulent(Geo g, Good good)
    {
        Clay(g, 0.92f, good.Second, "D98B60");
        g.Color("6B4A3A").Top(0, 0.072f, 0, 0.05f, 0.05f);
        string[] greens = ["4FA56A", "78C38A", "A9DDA8"];
        for (int ring = 0; ring < 3; ring++)
        {
            // Gives 6, 5 and 3 leaves. The half step per ring turns ring 1 by 36 degrees; ring 2
            // moves by a whole 120 and so keeps its directions.
            int leaves = ring == 2 ? 3 : 6 - ring;
            for (int i = 0; i < leaves; i++)
            {
                float way = (i + ring * 0.5f) * 360 / leaves, reach = 0.046f - ring * 0.016f, up = 0.088f + ring * 0.018f;
                var bend = Circle(way, reach, up);
                g.Color(greens[ring]).Tube(Circle(way, 0.008f, 0.078f + ring * 0.008f), bend, 0.012f, 4, 0.01f);
                g.Color(ring == 2 ? "F7A3B5" : "9CD6A4").Tube(bend, Circle(way, reach + 0.014f, up + 0.014f), 0.01f, 4, 0.001f);
            }
        }
    }
}
