/*
 * Enters short shorts and sews them as trousers whose legs end at 0.32, lying 0.016 off the skin,
 * with the row's second colour for the hem.
 */
namespace Pennyway.Content.People;

/// Short shorts, for sport and for summer.
static class ShortShorts
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew,
        "14 night milk", "15 petrol sun", "16 blue milk", "17 brick linen", "18 steel milk", "19 berry candy", "20 leaf milk", "22 coal amber", "23 jeans steel", "24 rust peach",
        "47 tomato milk", "48 azure milk", "49 soot tomato", "50 jeans oat", "51 milk azure", "52 pine sun");

    static void Sew(Sculpt p, Row row) => Tailor.Trousers(p, row[0], row[1], 0.32f, 0.016f);
}
