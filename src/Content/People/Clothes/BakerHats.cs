namespace Pennyway.Content.People;

/// A white puffed hat.
static class BakerHats
{
    static readonly Vector4 rim = new(1.415f, 1.405f, 1.385f, 1.340f);

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "25 linen oat");

    static void Sew(Sculpt p, Row row)
    {
        Milliner.Dome(p, row[0], row[1], rim, 0.022f, 0, 0.006f);
        p.Ink = row[0];
        p.Sheet(puff.Length - 1, 24, (i, j) =>
        {   // in soft folds
            float angle = j * MathF.Tau / 24, wide = puff[i].Wide * (j % 3 == 0 ? 0.94f : 1);
            return (new(MathF.Sin(angle) * wide, puff[i].Height, 0.015f + MathF.Cos(angle) * wide * 0.96f), 0.80f - 0.035f * i);
        });
    }

    // the puff over the band, from the top down
    static readonly (float Height, float Wide)[] puff =
        [(1.672f, 0), (1.670f, 0.090f), (1.658f, 0.165f), (1.634f, 0.220f), (1.600f, 0.248f), (1.562f, 0.248f), (1.526f, 0.228f), (1.498f, 0.200f)];
}
