/*
 * Leaves the sewing to Tailor.Shoes with only two colours, so height and toe cap keep that
 * method's defaults.
 */
namespace Pennyway.Content.People;

/// Leather shoes.
static class LeatherShoes
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "12 soot coal", "15 tan choco", "18 cocoa choco", "23 rust choco", "24 coal soot", "35 soot coal", "36 choco soot", "45 soot choco");

    static void Sew(Sculpt p, Row row) => Tailor.Shoes(p, row[0], row[1]);
}
