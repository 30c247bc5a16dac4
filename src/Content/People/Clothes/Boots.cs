/*
 * Leaves the sewing to Tailor.Shoes, with a height of 0.165 where HighTops has 0.135; rows differ
 * only in number and colours.
 */
namespace Pennyway.Content.People;

/// Boots over the ankle.
static class Boots
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "16 soot coal", "17 tan linen", "19 cocoa tan", "20 night steel", "21 brick choco", "22 olive choco", "41 pine sage", "43 berry candy");

    static void Sew(Sculpt p, Row row) => Tailor.Shoes(p, row[0], row[1], 0.165f);
}
