namespace Pennyway.Content;

/// <summary>The model of half a dozen large eggs, white and brown in turn, in an open carton:
/// its lid is the dark ground they stand out from.</summary>
static class EggCartons
{
    const float Foot = 0.34f;                                             // share of the height that the lower half takes

    public static void Enter() => Goods.Add("eggs", (g, good) =>
    {
        float deep = good.D / 2, high = good.H, egg = good.W * 0.137f;
        g.Color(good.Main).Box(0, high * Foot / 2, 0, good.W, high * Foot, good.D, 0.008f);
        g.Picture(0, high * Foot / 2, -deep - 0.0006f, good.W * 0.94f, high * Foot * 0.86f, good.Label);
        g.Color(good.Second).Box(0, high * 0.68f, deep - 0.007f, good.W * 0.98f, high * 0.64f, 0.014f, 0.004f);
        for (int i = 0; i < 6; i++)
        {
            bool behind = i < 3;
            if (behind && g.Coarse) continue;
            var foot = V((i % 3 - 1) * good.W * 0.315f,
                high * (behind ? Foot + 0.06f : Foot - 0.02f), behind ? deep * 0.3f : -deep * 0.48f);
            g.Color((i + i / 3) % 2 == 0 ? "FFFBF2" : "C9824F");
            if (g.Coarse) Outline(g, foot, egg, high * 0.56f);
            else if (behind) g.Lathe(foot, [egg, 0, egg, high * 0.14f, egg * 0.62f, high * 0.45f, 0, high * 0.52f], 6);
            else g.Lathe(foot,
                [egg * 0.92f, 0, egg, high * 0.14f, egg * 0.84f, high * 0.35f, egg * 0.46f, high * 0.51f, 0, high * 0.55f], 8);
        }
    });

    // From across the shop an egg is its outline.
    static void Outline(Geo g, Vector3 foot, float width, float height) => g.Poly(Ahead,

        [
            foot + V(-width, 0, -width), foot + V(-width * 0.96f, height * 0.4f, -width), foot + V(-width * 0.5f, height * 0.88f, -width),
            foot + V(0, height, -width), foot + V(width * 0.5f, height * 0.88f, -width), foot + V(width * 0.96f, height * 0.4f, -width),
            foot + V(width, 0, -width),
        ]);
}
