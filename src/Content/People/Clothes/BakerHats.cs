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
        p.Sheet(7, 24, (i, j) =>
        {   // the puff over the band, in soft folds
            float t = i / 7f, a = j * MathF.Tau / 24, fold = j % 3 == 0 ? 0.93f : 1, wide = 0.228f + 0.060f * MathF.Sin(MathF.Min(t * 1.5f, 1) * MathF.PI * 0.62f);
            float round = t < 0.55f ? 1 : MathF.Cos((t - 0.55f) / 0.45f * MathF.PI / 2);
            return (new(MathF.Sin(a) * wide * round * fold, 1.665f - 0.185f * MathF.Pow(1 - MathF.Min(t / 0.75f, 1), 1.3f) * 1f, 0.01f + MathF.Cos(a) * wide * round * fold * 0.95f), 0.62f + 0.18f * t);
        });
    }
}
