/*
 * Sews a top without its usual collar, since Tailor.Points adds the turned-down one.
 */
namespace Pennyway.Content.People;

/// Polo shirts with a turned-down collar and two buttons.
static class Polos
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "37 blue milk", "45 honey choco", "46 foam milk");

    static void Sew(Sculpt p, Row row)
    {
        Tailor.Top(p, row[0], row[1], 0.455f, 0.145f, 0.012f, 0.010f, arm: i => i == 1 ? row[1] : null, collar: false);
        // Layers go outwards: shirt at 0.012, this strip at 0.015, buttons at 0.019 in the shirt's
        // colour.
        Tailor.Patch(p, 0, 0.850f, 0.016f, 0.045f, 0.015f, row[1]);
        Tailor.Points(p, row[1], 0.012f);
        foreach (float y in new[] { 0.835f, 0.868f }) Tailor.Button(p, 0, y, 0.006f, 0.019f, row[0]);
    }
}
