/*
 * Models three small decorations out of simple shapes added to the Geo passed in: a lemonade tray,
 * a can of flowers beside two boxes, and a bowl of fruit. The methods don't depend on each other
 * and share only colours, the board height and the helper for half-shells. A colour set on g holds
 * for the shapes after it, so reordering calls can recolour them. Heights count up from the board,
 * and negative Z points to the player.
 */
namespace Pennyway;

// The dressing that waits in the coolers.
static partial class ShelfDressing
{
    const float BoardTop = 0.003f;                                        // metres: on the board
    const string Red = "F0637A";
    const string Yellow = "FFC83D";
    const string Blue = "62B4F0";
    const string Cream = "FFF3DC";

    // The half of something small and round that the player sees.
    static void Front(Geo g, Vector3 at, Vector3 radii, Vector3 towards) => g.Shell(at, radii, Quaternion.Identity, g.Skin!, towards, 9);

    /// <summary>
    /// Scales radii and heights alike, so the shape keeps its proportions; the outline passed in
    /// stays unchanged.
    /// </summary>
    static float[] Sized(float[] outline, float size) => Array.ConvertAll(outline, at => at * size);

    // A jug and two glasses on a tray.
    static void Lemonade(Geo g)
    {
        // Centred half its thickness above the board, so its top lies at BoardTop + 0.012, where
        // jug and glasses stand.
        g.Color("E8A05C").Box(0.01f, BoardTop + 0.006f, 0.16f, 0.4f, 0.012f, 0.17f, 0.004f);
        Vector3 jug = new(-0.07f, BoardTop + 0.012f, 0.17f);
        g.Color("FFE27A").Lathe(jug, [0.055f, 0, 0.068f, 0.05f, 0.055f, 0.13f], 12);
        // Starts at the radius and height where the drink ends, so the two meet without a step.
        g.Color("F4FBFC").Lathe(jug + new Vector3(0, 0.13f, 0), [0.055f, 0, 0.05f, 0.03f, 0.062f, 0.055f, 0, 0.04f], 12);
        Vector3 handleTop = jug + new Vector3(-0.115f, 0.14f, 0), handleFoot = jug + new Vector3(-0.11f, 0.07f, 0);
        // Sets no colour and so takes that of the glass above.
        g.Path(0.008f, 5, jug + new Vector3(-0.052f, 0.15f, 0), handleTop, handleFoot, jug + new Vector3(-0.064f, 0.05f, 0));
        g.Color(Yellow).Tube(jug + new Vector3(0.012f, 0.068f, -0.05f), jug + new Vector3(0.012f, 0.068f, -0.069f), 0.03f, 10);
        // Reaches 2 mm nearer to the player than the yellow disc, which would otherwise cover it.
        g.Color("FFF8D8").Tube(jug + new Vector3(0.012f, 0.068f, -0.05f), jug + new Vector3(0.012f, 0.068f, -0.071f), 0.022f, 8);
        foreach (var x in (float[])[0.06f, 0.145f])
        {
            g.Color("FFE27A").Lathe(new(x, BoardTop + 0.012f, 0.14f), [0.026f, 0, 0.032f, 0.06f], 10);
            g.Color("F4FBFC").Lathe(new(x, BoardTop + 0.072f, 0.14f), [0.032f, 0, 0.034f, 0.02f, 0, 0.008f], 10);
            g.Color(Red).Tube(new(x, BoardTop + 0.07f, 0.14f), new(x + 0.02f, BoardTop + 0.14f, 0.14f), 0.004f, 4);
        }
    }

    // A dairy's can, with daisies in it.
    static void Churn(Geo g)
    {
        var foot = new Vector3(0.08f, BoardTop, 0.16f);
        // Pairs of radius and height from the foot up; the last radius of 0 closes the top.
        float[] can = [0.07f, 0, 0.078f, 0.012f, 0.078f, 0.1f, 0.045f, 0.135f, 0.045f, 0.155f, 0.058f, 0.17f, 0, 0.165f];
        g.Color("F4FBFC").Lathe(foot, can, 14);
        g.Color(Blue).Lathe(foot + new Vector3(0, 0.045f, 0), [0.078f, 0, 0.081f, 0.004f, 0.081f, 0.026f, 0.078f, 0.03f], 14);
        for (var i = 0; i < 5; i++)
        {
            // The middle bloom is highest at 0.225 and the outer ones stand at 0.197; odd ones
            // gain 0.012 and come 1 cm forward.
            var height = 0.225f - 0.014f * Math.Abs(i - 2) + 0.012f * (i % 2);
            var bloom = foot + new Vector3((i - 2) * 0.036f, height, -0.01f - 0.01f * (i % 2));
            g.Color(Leaf).Tube(foot + new Vector3(0, 0.16f, 0), bloom, 0.004f, 3);
            g.Color(i % 2 == 0 ? "FFFDF7" : Yellow).Blossom(bloom, 0.027f, new(0, 0.3f, -1));
        }
        g.Color("8FD0C0").Box(-0.14f, BoardTop + 0.02f, 0.16f, 0.2f, 0.036f, 0.16f, 0.012f);
        g.Color(Cream).Box(-0.14f, BoardTop + 0.056f, 0.16f, 0.19f, 0.034f, 0.155f, 0.012f);
    }

    // Lemons in a bowl.
    static void Lemons(Geo g)
    {
        var foot = new Vector3(-0.02f, BoardTop, 0.16f);
        g.Color("5F8FC8").Lathe(foot, [0.065f, 0, 0.065f, 0.014f, 0.115f, 0.032f, 0.14f, 0.075f, 0.13f, 0.075f, 0, 0.065f], 16, 1.1f, 0.8f);
        for (var i = 0; i < 6; i++)
        {
            // Four fruits lie at 0.09, and the last two at 0.142 above the middle pair.
            var at = foot + new Vector3((i < 4 ? i - 1.5f : i - 4.5f) * 0.068f, i < 4 ? 0.09f : 0.142f, -0.02f + 0.02f * (i % 2));
            Front(g.Color(i % 3 == 1 ? "F59A3C" : "FFD84A"), at, i % 3 == 1 ? new(0.04f) : new(0.044f, 0.036f, 0.036f), new(0, 0.4f, -1));
        }
        g.Color(Leaf).Ball(foot + new Vector3(0.05f, 0.184f, -0.01f), new(0.032f, 0.009f, 0.016f), 1);
    }
}
