/*
 * Enters wide trousers and sews them in one colour, used for both cloth and hem.
 */
namespace Pennyway.Content.People;

/// Trousers that swing round the ankle.
static class WideTrousers
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "36 soot", "37 oat", "38 berry", "39 petrol");

    static void Sew(Sculpt p, Row row) => Tailor.Trousers(p, row[0], row[0], 0.060f, 0.012f, 0.022f);
}
