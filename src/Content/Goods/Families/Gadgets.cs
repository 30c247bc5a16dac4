/*
 * Registers three builders for the "gadget" family, which place solids at fixed coordinates and
 * read just the paints from the good. The paint set last stays in force for the shapes after it,
 * even inside Put, so the order of Color calls matters. Many parts overlap or stand slightly proud
 * of each other, so moving one means checking its neighbours.
 */
namespace Pennyway.Content;

/// <summary>Models of rounded appliances.</summary>
static class Gadgets
{
    public static void Enter() => Goods.AddKinds("gadget", new() { ["toaster"] = Toaster, ["iron"] = Iron, ["grill"] = Grill });

    static void Toaster(Geo g, Good good)
    {
        g.Color(good.Main).Box(0, 0.068f, 0, 0.226f, 0.116f, 0.14f, 0.03f);
        g.Color(good.Second).Box(0, 0.01f, 0, 0.21f, 0.016f, 0.13f, 0.004f);
        foreach (float side in Sides)
        {
            g.Color("in").Box(0, 0.126f, side * 0.028f, 0.166f, 0.002f, 0.022f);
            g.Color("E3AE66").Box(side * 0.006f, 0.132f, side * 0.028f, 0.112f, 0.056f, 0.016f, 0.006f);
            // The crumb is smaller than the crust but 0.0015 thicker, so it shows on both faces
            // inside a rim of crust.
            g.Color("F8DEAE").Box(side * 0.006f, 0.13f, side * 0.028f, 0.094f, 0.046f, 0.0175f, 0.004f);
        }
        g.Color(good.Second).Box(0.119f, 0.078f, 0, 0.014f, 0.014f, 0.034f, 0.004f);
        g.Color("rd");
        g.Put(V(0.062f, 0.046f, -0.072f), V(90, 0, 0), dial => dial.Lathe(V(0, -0.006f, 0), [0, 0, 0.014f, 0, 0.014f, 0.008f], 10));
        g.Color("FFFDF7").Box(-0.04f, 0.06f, -0.0705f, 0.09f, 0.006f, 0.002f);
    }

    static void Iron(Geo g, Good good)
    {
        // Prism extrudes along z, and the quarter turn makes that the height. The layers stack at
        // 0 to 0.01, 0.01 to 0.034 and 0.034 to 0.064, each beginning where the one below ends.
        g.Put(default, V(-90, 0, 0), iron =>
        {
            iron.Color("sv").Prism(0, 0.01f, -0.112f, 0, -0.07f, -0.046f, 0.09f, -0.056f, 0.106f, 0, 0.09f, 0.056f, -0.07f, 0.046f);
            iron.Color(good.Second);
            iron.Prism(0.01f, 0.034f, -0.104f, 0, -0.066f, -0.042f, 0.088f, -0.052f, 0.102f, 0, 0.088f, 0.052f, -0.066f, 0.042f);
            iron.Color(good.Main);
            iron.Prism(0.034f, 0.064f, -0.074f, 0, -0.044f, -0.028f, 0.082f, -0.04f, 0.094f, 0, 0.082f, 0.04f, -0.044f, 0.028f);
        });
        g.Color(good.Main);
        // Both ends lie below the body's top at 0.064, so the handle grows out of it without a
        // gap.
        g.Bent(8, (-0.052f, 0.056f, 0, 0.013f), (-0.04f, 0.108f, 0, 0.013f), (0.02f, 0.13f, 0, 0.015f),
            (0.076f, 0.124f, 0, 0.015f), (0.086f, 0.058f, 0, 0.013f));
        g.Color("ye").Lathe(V(0.014f, 0.064f, 0), [0.018f, 0, 0.018f, 0.01f, 0, 0.011f], 10);
        g.Color("in").Bent(5, (0.092f, 0.07f, 0, 0.005f), (0.112f, 0.088f, 0.01f, 0.004f), (0.11f, 0.12f, 0.02f, 0.004f));
    }

    static void Grill(Geo g, Good good)
    {
        g.Color(good.Main).Lathe(V(0, 0.11f, 0), [0.04f, 0, 0.09f, 0.03f, 0.104f, 0.062f, 0.108f, 0.064f], 14);
        g.Color(good.Second).Top(0, 0.17f, 0, 0.1f, 0.1f, 14);
        g.Color("sv");
        // Each bar is a chord of a circle of radius 0.1, so half its length is the root of 0.01 -
        // (0.026 i)². For i = 3 that is about 0.063; i = 4 would put a negative number under the
        // root.
        for (int i = -3; i <= 3; i++)
            g.Tube(V(i * 0.026f, 0.178f, -Sqrt(0.01f - i * i * 0.000676f)),
                V(i * 0.026f, 0.178f, Sqrt(0.01f - i * i * 0.000676f)), 0.0025f, 3);
        foreach (var (x, z, paint) in new[] { (-0.036f, 0.02f, "A9683F"), (0.03f, 0.034f, "A9683F"), (0.014f, -0.034f, "rd") })
            g.Color(paint).Lathe(V(x, 0.178f, z), [0.025f, 0, 0.022f, 0.012f, 0, 0.015f], 8);
        g.Color("ye").Tube(V(-0.062f, 0.184f, -0.022f), V(-0.018f, 0.184f, -0.062f), 0.009f, 6);
        for (int i = 0; i < 3; i++)
            g.Color(good.Second).Tube(Circle(120 * i - 61.352f, 0.05f, 0.12f), Circle(120 * i - 61.352f, 0.092f), 0.006f, 5);
        foreach (float side in Sides)
        {
            g.Color("ta");
            g.Path(0.006f, 5, V(side * 0.104f, 0.16f, -0.022f), V(side * 0.122f, 0.164f, -0.018f),
                V(side * 0.122f, 0.164f, 0.018f), V(side * 0.104f, 0.16f, 0.022f));
        }
    }
}
