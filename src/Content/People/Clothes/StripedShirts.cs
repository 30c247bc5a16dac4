namespace Pennyway.Content.People;

/// Sailor stripes round trunk and sleeves.
static class StripedShirts
{
    /// A stripe more or less can't be left out from afar: the hips would show.
    public static void Enter(string slot, int most) => Rack.Add(slot, most + 40, Sew, "39 milk azure", "47 night milk", "73 butter foam", "74 milk berry", "66 linen tomato");

    static void Sew(Sculpt p, Row row) =>
        Tailor.Top(p, row[0], row[1], 0.455f, 0.322f, 0.012f, rows: [0.535f, 0.570f, 0.635f, 0.670f, 0.735f, 0.770f, 0.835f], paint: (i, _) => i % 2 == 0 && i > 0 && i < 9 ? row[1] : null, arm: i => i is 1 or 3 or 5 ? row[1] : null);
}
