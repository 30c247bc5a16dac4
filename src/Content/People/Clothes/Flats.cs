/*
 * Sews low shoes in one colour through Tailor.Shoes, then adds a bow in the second colour to each.
 */
namespace Pennyway.Content.People;

/// Ballerinas with a bow.
static class Flats
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "31 coral milk", "32 night milk", "33 candy milk", "34 amber choco", "37 petrol milk", "44 berry milk");

    static void Sew(Sculpt p, Row row)
    {
        Tailor.Shoes(p, row[0], row[0], low: true);
        // A coarse figure keeps the plain shoe, without bows.
        if (p.Coarse) return;
        foreach (int side in Figure.Sides)
        {
            // Each bow must move with its own foot.
            p.Bones = Figure.Foot(side);
            p.Ink = row[1];
            p.Ball(new(side * 0.094f, 0.064f, 0.092f), new(0.024f, 0.009f, 0.011f), null, 8, 4);
        }
    }
}
