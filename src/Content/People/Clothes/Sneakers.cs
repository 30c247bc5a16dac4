/*
 * Enters sneakers, sewn as plain shoes whose laces share the colour of the sole.
 */
namespace Pennyway.Content.People;

/// Sneakers with a thick sole.
static class Sneakers
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "1 tomato milk", "2 milk azure", "4 blue milk", "5 sun milk", "6 coal sun", "7 mint milk");

    static void Sew(Sculpt p, Row row) => Tailor.Shoes(p, row[0], row[1], laces: row[1]);
}
