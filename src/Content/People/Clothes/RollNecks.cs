namespace Pennyway.Content.People;

/// Knitted jumpers and ponchos with a fat rolled collar.
static class RollNecks
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "20 coral milk", "21 pine sage", "22 linen night", "23 rust butter +poncho", "25 amber choco +poncho");

    static void Sew(Sculpt p, Row row)
    {
        if (row.Has("poncho")) Poncho(p, row);
        else Tailor.Top(p, row[0], row[0], 0.455f, 0.326f, 0.017f, 0.008f, arm: i => i == 5 ? row[1] : null, paint: (i, _) => i == 0 ? row[1] : null, collar: false);
        p.Bones = Figure.Trunk;
        p.Ink = row[0];
        p.Loft(16, End.Open, End.Hem, Vector3.UnitY, [Figure.Ring(0.905f, 0.012f), Figure.Ring(0.922f, 0.030f), Figure.Ring(0.945f, 0.036f, 0.82f), Figure.Ring(0.966f, 0.034f), Figure.Ring(0.978f, 0.024f)]);
    }

    /// A bell of wool down to the elbows, over thin sleeves.
    static void Poncho(Sculpt p, Row row)
    {
        p.Bones = Figure.Trunk;
        p.Ink = row[0];
        p.Loft(16, End.Open, End.Bell, -Vector3.UnitY, [.. bell.Select((ring, i) => new Ring(new(0, ring.Y, 0), ring.Wide, ring.Deep, 2.1f, 0.80f - 0.03f * i, i is 3 or 5 ? row[1] : null))]);
        foreach (int side in Figure.Sides)
        {
            p.Bones = Figure.Arm(side);
            p.Ink = row[0];
            p.Loft(8, End.Open, End.Cuff, new(side, 0, 0), [.. new[] { 0.10f, 0.15f, 0.20f, 0.29f, 0.32f }.Select(x => new Ring(new(side * (0.15f + x), 0.862f, 0), Figure.ArmRadius(x) + 0.010f, Figure.ArmRadius(x) + 0.010f))]);
        }
        p.Bones = Figure.Trunk;
        p.Ink = row[1];
        p.Loft(14, End.Hem, End.Open, Vector3.UnitY, [Figure.Ring(0.465f, 0.012f), Figure.Ring(0.52f, 0.012f), Figure.Ring(0.66f, 0.010f)]);
        p.Sleeve = 0.32f;
    }

    static readonly (float Y, float Wide, float Deep)[] bell = [(0.935f, 0.120f, 0.096f), (0.895f, 0.196f, 0.130f), (0.81f, 0.250f, 0.162f), (0.70f, 0.278f, 0.185f), (0.665f, 0.288f, 0.190f), (0.60f, 0.300f, 0.198f), (0.565f, 0.304f, 0.200f)];
}
