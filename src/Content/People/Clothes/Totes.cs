namespace Pennyway.Content.People;

/// Cloth bags that hang from the shoulder.
static class Totes
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "2 linen tomato", "3 sage milk");

    static void Sew(Sculpt p, Row row)
    {
        p.Bones = _ => new(Bone.Spine);
        p.Ink = row[0];
        p.Loft(10, End.Cap, End.Hem, Vector3.UnitY, [new(new(-0.238f, 0.43f, -0.01f), 0.034f, 0.088f, 3), new(new(-0.240f, 0.47f, -0.01f), 0.040f, 0.098f, 3), new(new(-0.236f, 0.62f, -0.01f), 0.036f, 0.100f, 3)]);
        p.Ink = row[1];
        p.Ball(new(-0.277f, 0.535f, -0.01f), new(0.006f, 0.036f, 0.036f), null, 12, 6);
        Strap(p, row[0], -0.010f, 0.66f);
    }

    /// Under the arm, up to the shoulder, where the sleeve hides its end.
    static void Strap(Sculpt p, Ink ink, float z, float from)
    {
        p.Bones = Figure.Trunk;
        p.Ink = ink;
        foreach (float lean in new[] { 0.055f, -0.055f })
            p.Loft(4, End.Open, End.Open, null, [new(new(-0.232f, from - 0.05f, z + lean), 0.010f, 0.005f), new(new(-0.212f, 0.76f, z + lean), 0.010f, 0.005f), new(new(-0.168f, 0.90f, z + lean * 0.9f), 0.010f, 0.005f)]);
    }
}
