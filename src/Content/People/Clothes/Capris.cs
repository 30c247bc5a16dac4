namespace Pennyway.Content.People;

/// Trousers that leave the ankle free, turned up.
static class Capris
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "53 jeans milk", "54 oat taupe", "55 berry linen", "56 sage milk", "57 night steel", "58 butter tan");

    static void Sew(Sculpt p, Row row) => Tailor.Trousers(p, row[0], row[1], 0.165f, 0.012f);
}
