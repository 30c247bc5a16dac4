/*
 * Registers the "squeeze" builder, which picks one of three bottle forms by the good's Id, the
 * first two returning early, and scales it to the good's half width, half depth and height.
 */
namespace Pennyway.Content;

/// <summary>Models of soft oval bottles: sauces with a nozzle, soap with a pump, gel that stands on its cap.</summary>
static class Squeezers
{
    public static void Enter() => Goods.Add("squeeze", (g, good) =>
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H;
        // A second colour other than "wh" wins; only then does the main colour decide. Main "ye"
        // with second "wh" gives "dg", while "ye" with "rd" gives "rd".
        string cap = good switch { { Second: not "wh" } => good.Second, { Main: "cr" } => "bl", { Main: "ye" } => "dg", _ => "wh" };
        if (good.Id is "shampoo" or "shower_gel" or "sunscreen")
        {
            g.Color(good.Id == "shampoo" ? "pu" : cap).Loft(height, width, depth, [0, 0.6f, 0.86f, 0.16f, 0.64f, 0.9f], 3, 12);
            g.Color(good.Main);
            // The body begins at 0.155, inside the cap below it that reaches 0.16.
            g.Loft(height, width, depth,
                [0.155f, 0.7f, 0.9f, 0.24f, 0.9f, 1, 0.7f, 1, 1, 0.96f, 0.94f, 0.5f, 1, 0.9f, 0.2f], 2.6f, 12, good.Label);
            return;
        }
        if (good.Id == "hand_soap")
        {
            g.Color(good.Main);
            g.Loft(height, width, depth, [0, 0.9f, 0.84f, 0.05f, 1, 1, 0.58f, 1, 1, 0.66f, 0.5f, 0.5f], 2.6f, 12, good.Label);
            g.Color("wh").Lathe(V(0, height * 0.65f, 0), width, height, [0.42f, 0, 0.4f, 0.1f, 0.14f, 0.12f, 0.14f, 0.24f, 0, 0.24f], 8);
            g.Box(-width * 0.2f, height * 0.94f, -depth * 0.1f, width * 0.95f, height * 0.07f, depth * 0.44f, 0.004f);
            return;
        }
        float neck = good.Id == "dish_soap" ? 0.78f : 0.86f;
        g.Color(good.Main);
        // Rings here are fractions of the shortened body, so 0.06 is divided by neck to stay at 6%
        // of the full height: 0.06 / 0.78 = 0.077, and 0.077 * 0.78 = 0.06.
        g.Loft(height * neck, width, depth,
            [0, 0.86f, 0.8f, 0.06f / neck, 1, 1, 0.64f, 0.96f, 0.92f, 0.92f, 0.84f, 0.8f, 1, 0.56f, 0.5f], 2.4f, 12, good.Label);
        g.Color(cap);
        if (good.Id == "dish_soap")
            g.Lathe(V(0, height * 0.77f, 0), width, height, [0.5f, 0, 0.5f, 0.1f, 0.26f, 0.13f, 0.3f, 0.21f, 0, 0.23f], 8);
        else g.Lathe(V(0, height * 0.85f, 0), width, height, [0.62f, 0, 0.6f, 0.11f, 0.44f, 0.15f, 0, 0.15f], 8);
    });
}
