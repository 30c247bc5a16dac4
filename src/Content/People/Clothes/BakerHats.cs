/*
 * Sews a baker's hat in two steps: Milliner.Dome makes the band, then a sheet of 24 columns,
 * shaped by the puff table, rises from it in the main cloth.
 */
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
            // Each third column is a fold, eight round the hat, drawn in to 93 percent with its
            // second value 0.14 lower. The lean shifts the top sideways: 0.036 at height 1.655,
            // about 0 at 1.425.
            bool fold = j % 3 == 0;
            float angle = j * MathF.Tau / 24, wide = puff[i].Wide * (fold ? 0.93f : 1), lean = (puff[i].Height - 1.43f) * 0.16f;
            return (new(MathF.Sin(angle) * wide + lean, puff[i].Height, 0.015f + MathF.Cos(angle) * wide * 0.96f), 0.84f - 0.03f * i - (fold ? 0.14f : 0));
        });
    }

    // the puff grows out of the band; from the top down
    static readonly (float Height, float Wide)[] puff =
        [(1.655f, 0), (1.651f, 0.110f), (1.632f, 0.195f), (1.596f, 0.252f), (1.550f, 0.276f), (1.505f, 0.272f), (1.465f, 0.250f), (1.425f, 0.225f)];
}
