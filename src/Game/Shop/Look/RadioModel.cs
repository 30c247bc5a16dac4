/*
 * Builds a small radio from boxes, balls and tubes by adding them to the `Geo` it is given, with
 * the feet standing on y = 0 and the front looking towards negative z.
 */
namespace Pennyway;

/// The shop's radio: mint, with a cloth front, a coral dial and a strip that glows while it plays.
public static class RadioModel
{
    const int Threads = 4;

    public static void Build(Geo g, bool on)
    {
        g.Color("6DC6A4").Box(0, 0.085f, 0, 0.29f, 0.15f, 0.11f, 0.03f);
        g.Color("4A4250");
        foreach (var side in (ReadOnlySpan<float>)[-0.1f, 0.1f]) g.Box(side, 0.006f, 0, 0.03f, 0.012f, 0.08f);
        g.Color("FBEFD9").Box(-0.05f, 0.085f, -0.054f, 0.15f, 0.1f, 0.008f, 0.004f);
        g.Color("D9B98A");
        for (var i = 0; i < Threads; i++) g.Box(-0.05f, 0.055f + 0.02f * i, -0.059f, 0.13f, 0.007f, 0.003f);
        g.Color("F0806C").Ball(new(0.085f, 0.068f, -0.056f), new(0.026f, 0.026f, 0.014f), 2);
        g.Color("FFFDF7").Box(0.085f, 0.08f, -0.07f, 0.005f, 0.016f, 0.003f);
        // Glow stays set on `g` for whatever is added next, so it is raised for the strip and put
        // back to 0 after it; otherwise the handle and the rod above would shine too.
        g.Glow = on ? 0.8f : 0;
        g.Color("FFD65C").Box(0.085f, 0.122f, -0.054f, 0.06f, 0.018f, 0.006f);
        g.Glow = 0;
        g.Color("8C5A3C").Path(0.008f, 5, new(-0.1f, 0.155f, 0), new(-0.09f, 0.195f, 0), new(0.09f, 0.195f, 0), new(0.1f, 0.155f, 0));
        g.Color("B9BCC6").Tube(new(0.12f, 0.15f, 0.03f), new(0.2f, 0.36f, 0.03f), 0.005f, 4);
        g.Color("E4574A").Ball(0.2f, 0.365f, 0.03f, 0.011f, 0);
    }
}
