namespace Pennyway.Content.People;

/// Cloth bags that hang from one shoulder, on the back.
static class Totes
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "2 linen tomato", "3 sage milk");

    static void Sew(Sculpt p, Row row)
    {
        p.Bones = Figure.Trunk;
        p.Ink = row[0];
        p.Loft(10, End.Cap, End.Hem, Vector3.UnitY, [new(new(-0.075f, 0.50f, -0.172f), 0.088f, 0.030f, 3), new(new(-0.075f, 0.53f, -0.172f), 0.098f, 0.036f, 3), new(new(-0.072f, 0.68f, -0.160f), 0.100f, 0.034f, 3)]);
        // round the shoulder, clear of the arm that carries a basket
        p.Strap(Figure.Back, 0.040f, 0.011f, new(0.115f, 0.66f), new(0.098f, 0.78f), new(0.082f, 0.87f), new(0.076f, 0.93f));
        p.Strap(Figure.Front, 0.040f, 0.011f, new(-0.40f, 0.672f), new(-0.34f, 0.680f), new(-0.27f, 0.692f), new(-0.20f, 0.712f), new(-0.145f, 0.745f), new(-0.112f, 0.79f), new(-0.096f, 0.84f), new(-0.086f, 0.89f), new(-0.074f, 0.93f));
        p.Ink = row[1];
        p.Ball(new(-0.075f, 0.595f, -0.203f), new(0.036f, 0.036f, 0.006f), null, 12, 6);
    }
}
