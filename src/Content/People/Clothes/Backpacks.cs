/*
 * Hands the Rack a sewing method for school bags, which runs with a Sculpt and a Row. The row's
 * first ink paints the bag, the second its straps and pocket. A coarse sculpt gets a plain bag
 * with front straps and returns early.
 */
namespace Pennyway.Content.People;

/// School bags on the back, with two straps round the shoulders.
static class Backpacks
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "4 petrol sun", "5 tomato milk", "6 night azure");

    static void Sew(Sculpt p, Row row)
    {
        var lift = p.Coarse || p.Eased ? 0.044f : 0.034f;                 // a strap of few corners cuts into thick coats
        p.Bones = Figure.Trunk;
        p.Ink = row[0];
        if (p.Coarse)
        {   // straps and pocket would take the corners that its shape needs
            p.Exact = true;
            // The factor 0 at both ends shrinks those rings to a point, which closes the bag
            // although its ends are End.Open.
            p.Loft(6, End.Open, End.Open, Vector3.UnitY, [.. new[] { (0.555f, 0), (0.575f, 0.8f), (0.63f, 0.95f), (0.80f, 0.85f), (0.83f, 0) }.Select(at => new Ring(new(0, at.Item1, -0.180f), 0.128f * at.Item2, 0.070f * at.Item2, 2.8f))]);
            p.Exact = false;
            p.Ink = row[1];
            foreach (int side in Figure.Sides) p.Strap(Figure.Front, lift, 0.014f, new(side * 0.40f, 0.60f), new(side * 0.20f, 0.63f), new(side * 0.112f, 0.72f), new(side * 0.074f, 0.93f));
            return;
        }
        p.Loft(14, End.Round, End.Round, Vector3.UnitY, [new(new(0, 0.585f, -0.172f), 0.098f, 0.052f, 2.8f), new(new(0, 0.62f, -0.182f), 0.116f, 0.066f, 2.8f), new(new(0, 0.74f, -0.182f), 0.116f, 0.066f, 2.8f), new(new(0, 0.81f, -0.174f), 0.100f, 0.056f, 2.8f)]);
        p.Ink = row[1];
        // Reaches back to z = -0.264, past the bag's -0.248, so the pocket stands out by 0.016.
        p.Ball(new(0, 0.645f, -0.244f), new(0.072f, 0.046f, 0.020f), null, 12, 6);
        foreach (int side in Figure.Sides)
        {
            p.Strap(Figure.Front, lift, 0.014f, new(side * 0.54f, 0.665f), new(side * 0.47f, 0.668f), new(side * 0.40f, 0.672f), new(side * 0.34f, 0.680f), new(side * 0.27f, 0.692f), new(side * 0.20f, 0.712f), new(side * 0.145f, 0.745f), new(side * 0.112f, 0.79f), new(side * 0.096f, 0.84f), new(side * 0.086f, 0.89f), new(side * 0.074f, 0.93f));
            // Ends at the same 0.074 and 0.93 as the front strap, so the two meet on the shoulder;
            // move both ends together.
            p.Strap(Figure.Back, lift, 0.014f, new(side * 0.066f, 0.80f), new(side * 0.072f, 0.85f), new(side * 0.078f, 0.89f), new(side * 0.076f, 0.93f));
        }
    }
}
