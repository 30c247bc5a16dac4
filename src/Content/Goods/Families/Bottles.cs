/*
 * Stacks turned profiles into bottles, flasks and cans. The switch on the id builds the special
 * shapes and returns; what remains is a common bottle, of glass or not, with a chosen cap.
 * Profiles list pairs of radius and height from the foot up, as shares of the bottle's measures
 * where radius and height are passed first, otherwise as plain measures. Upper parts begin a
 * little below the end of the part under them, so that no gap shows.
 */
namespace Pennyway.Content;

/// <summary>Models of bottles for drinks and sauces, cans with a spray head, sticks of glue, flasks.</summary>
static class Bottles
{
    public static void Enter() => Goods.Add("bottle", (g, good) =>
    {
        float radius = good.W / 2, height = good.H;
        switch (good.Id)
        {
            case "thermos":
                g.Color("sv").Lathe(radius, height, [0.92f, 0, 0.94f, 0.06f], 12);
                g.Color(good.Main).Lathe(radius, height, [0.94f, 0.06f, 0.94f, 0.66f, 0.7f, 0.74f], 12);
                // The bands have 0.955 of the radius against 0.94 for the body, so they lie just
                // outside it.
                g.Color("cr").Lathe(radius, height, [0.955f, 0.3f, 0.955f, 0.36f], 12);
                g.Color("or").Lathe(radius, height, [0.955f, 0.4f, 0.955f, 0.46f], 12);
                g.Color("sv").Lathe(radius, height, [0.78f, 0.73f, 0.8f, 0.98f, 0.7f, 1, 0, 1], 12);
                if (!g.Coarse)
                {
                    g.Color("sl");
                    g.Path(0.007f, 5, V(radius * 0.78f, height * 0.94f, 0), V(radius * 1.2f, height * 0.92f, 0),
                        V(radius * 1.2f, height * 0.8f, 0), V(radius * 0.78f, height * 0.78f, 0));
                }
                return;
            case "glue_stick":
                g.Color(good.Main);
                g.Lathe(
                [
                    radius * 0.9f, 0, radius * 0.9f, height * 0.1f, radius * 0.8f, height * 0.12f, radius * 0.8f, height * 0.66f,
                ], 10, 1, 1, good.Label, 2);
                g.Color("ye").Lathe(radius, height, [0.88f, 0.66f, 0.88f, 0.97f, 0.78f, 1, 0, 1], 10);
                return;
            case "deodorant" or "whipped_cream":
                // A height of 1 leaves 0.006 as a plain measure, so the base ring is equally high
                // on any can and meets the body, which starts at 0.006.
                g.Color("sv").Lathe(radius, 1, [0.94f, 0, 1, 0.006f], 12);
                g.Color(good.Main).Lathe([radius, 0.006f, radius, height * 0.74f, radius * 0.7f, height * 0.8f], 12, 1, 1, good.Label, 0);
                if (good.Id == "deodorant")
                    g.Color("sk").Lathe(radius, height, [0.82f, 0.77f, 0.82f, 0.92f, 0.5f, 1, 0, 1], 12);
                else g.Color(good.Second).Lathe(radius, height, [0.5f, 0.78f, 0.34f, 0.86f, 0.16f, 1, 0, 1], 10);
                return;
            case "vend_ramune":
                g.Color(good.Main);
                g.Lathe(radius, height, [0.84f, 0, 1, 0.05f, 1, 0.54f, 0.52f, 0.66f, 0.7f, 0.78f, 0.5f, 0.9f], 12, good.Label, 1);
                g.Color(good.Second).Lathe(radius, height, [0.56f, 0.88f, 0.56f, 0.98f, 0, 1], 10);
                if (!g.Coarse) g.Color("wh").Spot(0, height * 0.77f, -radius * 0.72f, radius * 0.24f, radius * 0.24f, 7);
                return;
        }
        bool glass = good.Id is "kefir" or "pomegranate" or "salgam" or "mineral_water" or "iced_tea";
        // The first match wins: a second colour other than white is the cap, even for mineral
        // water. With a white second colour, a white bottle gets a red cap so that it stands out.
        string cap = good switch
        {
            { Second: not "wh" } => good.Second,
            { Id: "mineral_water" } => "gd",
            { Main: "wh" } => "rd",
            _ => "wh",
        };
        // Only common bottles get this cheaper shape of six sides and two tubes; the special ones
        // above have returned already and at most drop small parts.
        if (g.Coarse)
        {
            g.Color(good.Main).Lathe(
                [radius * 0.96f, 0, radius * 0.96f, height * 0.6f, radius * 0.4f, height * (glass ? 0.78f : 0.86f)],
                6, 1, 1, good.Label, 0);
            // The neck keeps the bottle's colour on glass and takes the cap's otherwise. It runs
            // up to 0.9, past the cap's start at 0.88.
            g.Color(glass ? good.Main : cap).Tube(V(0, height * 0.74f, 0), V(0, height * 0.9f, 0), radius * 0.4f, 4);
            g.Color(cap).Tube(V(0, height * 0.88f, 0), V(0, height, 0), radius * 0.48f, 4, radius * 0.3f);
            return;
        }
        g.Color(good.Main);
        if (glass) g.Lathe(radius, height, [0.88f, 0, 0.96f, 0.04f, 0.96f, 0.56f, 0.42f, 0.74f, 0.36f, 0.92f], 12, good.Label, 1);
        else g.Lathe(radius, height, [0.82f, 0, 1, 0.05f, 1, 0.62f, 0.86f, 0.72f, 0.38f, 0.84f, 0.36f, 0.9f], 12, good.Label, 1);
        g.Color(cap).Lathe(radius, height, [0.46f, 0.88f, 0.46f, 0.98f, 0.38f, 1, 0, 1], 8);
        if (good.Id == "bubble_blower" && !g.Coarse)
            g.Put(V(0, height * 1.08f, 0), V(90, 0, 0),
                ring => ring.Color(good.Second).Torus(default, radius * 0.42f, radius * 0.1f, 10, 4));
    });
}
