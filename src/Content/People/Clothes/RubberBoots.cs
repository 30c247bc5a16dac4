/*
 * Enters one pair of rubber boots, sewn as plain shoes with a 0.20 shaft.
 */
namespace Pennyway.Content.People;

/// Rubber boots for puddles.
static class RubberBoots
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "30 tomato milk");

    static void Sew(Sculpt p, Row row) => Tailor.Shoes(p, row[0], row[1], 0.20f);
}
