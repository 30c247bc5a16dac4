/*
 * Enters roll-neck jumpers and sews each as a plain top plus a collar lofted separately, which is
 * why Top is told to make none.
 */
namespace Pennyway.Content.People;

/// Knitted jumpers with a fat rolled collar.
static class RollNecks
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "20 coral milk", "21 pine sage", "22 linen night", "23 rust butter", "25 amber choco", "75 azure indigo", "76 mauve berry");

    static void Sew(Sculpt p, Row row)
    {
        Tailor.Top(p, row[0], row[0], 0.455f, 0.326f, 0.017f, 0.008f, arm: i => i == 5 ? row[1] : null, paint: (i, _) => i == 0 ? row[1] : null, collar: false);
        p.Bones = Figure.Trunk;
        p.Ink = row[0];
        // The rings swell from 0.012 off the skin to 0.036 and shrink again to 0.024, which makes
        // the roll.
        p.Loft(16, End.Open, End.Hem, Vector3.UnitY, [Figure.Ring(0.905f, 0.012f), Figure.Ring(0.922f, 0.030f), Figure.Ring(0.945f, 0.036f, 0.82f), Figure.Ring(0.966f, 0.034f), Figure.Ring(0.978f, 0.024f)]);
    }
}
