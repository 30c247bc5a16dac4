/*
 * Sews a short-sleeved top in one colour and lays a pocket of the second on it, 0.003 outside the
 * cloth.
 */
namespace Pennyway.Content.People;

/// T-shirts with a breast pocket.
static class PocketTees
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "3 sage pine", "9 butter tan", "10 steel indigo", "11 brick linen");

    static void Sew(Sculpt p, Row row)
    {
        Tailor.Top(p, row[0], row[0], 0.455f, 0.14f, 0.012f, 0.012f);
        Tailor.Patch(p, 0.058f, 0.745f, 0.034f, 0.036f, 0.015f, row[1]);
    }
}
