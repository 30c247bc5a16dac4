/*
 * Sews wide shorts with Tailor.Trousers, then sets a flattened ball on the outside of each leg as
 * a pocket.
 */
namespace Pennyway.Content.People;

/// Wide shorts with pockets on the legs.
static class CargoShorts
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "10 olive pine", "11 taupe tan", "12 coal steel", "13 oat taupe");

    static void Sew(Sculpt p, Row row)
    {
        Tailor.Trousers(p, row[0], row[1], 0.235f, 0.018f);
        foreach (int side in Figure.Sides)
        {
            // Set anew for each side, so that a pocket moves with its own leg.
            p.Bones = Figure.Leg(side);
            p.Ink = row[1];
            p.Ball(new(side * 0.172f, 0.315f, 0.004f), new(0.016f, 0.038f, 0.036f), null, 8, 5);
        }
    }
}
