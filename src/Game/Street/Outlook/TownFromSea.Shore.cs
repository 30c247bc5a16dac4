/*
 * Paints the square's stones, the quay with its rail, benches and trees, and the strip of sea
 * before it. Build calls Paving, Promenade and Ripples in this order, and each sets `haze` for
 * itself. Ripples also gives `dice` a seed of its own: the waves stay the same whatever was drawn
 * before, and later draws go on from there.
 */
namespace Pennyway;

// The water's edge: the square's paving, the promenade, and the sea before the quay.
partial class TownFromSea
{
    // Rings of pale and reddish stone round the square's middle.
    void Paving()
    {
        const int sides = 36;
        Vector3 middle = new(-7.7f, 0.02f, 36);
        From(middle.Z);
        Color pale = new(1, 0.95f, 0.87f), red = new(0.90f, 0.74f, 0.64f);
        foreach (var (from, to, color) in ((float, float, Color)[])[(3.3f, 3.5f, red), (3.5f, 4.1f, pale), (4.1f, 4.3f, red)])
            for (int i = 0; i < sides; i++) Paint(color).Poly(Vector3.UnitY, [On(from, i), On(to, i), On(to, i + 1), On(from, i + 1)]);
        for (float z = 29.4f; z < 40; z += 1.3f)
            for (float x = -16.4f; x < LaneLeft - 1; x += 1.3f)
            {
                // Odd rows shift by half a step: z 29.4 is row 0, z 30.7 row 1. The stones lie 2
                // mm below the rings.
                Vector3 at = new(x + 0.65f * ((int)((z - 29) / 1.3f) % 2), 0.018f, z);
                // Keeps the rings, which reach 4.3 m, free of loose stones, and leaves gaps
                // elsewhere. The hash depends on the place alone and takes no draw from `dice`.
                if (Vector3.Distance(at, middle) <= 5 || Geo.Hash(x, z) >= 0.55f) continue;
                Ground(Color.Lerp(pale, red, 0.6f * Geo.Hash(z, x)), at.X, at.X + 1.1f, at.Z, at.Z + 1.1f, at.Y);
            }

        Vector3 On(float reach, int i)
        {
            float angle = i * MathF.Tau / sides;
            return middle + reach * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        }
    }

    // The sea before the quay: the wall's green shade in it, and small waves that catch the light.
    void Ripples()
    {
        dice = new(77);
        haze = 0;
        Color near = new(0.15f, 0.55f, 0.74f), wall = new(0.20f, 0.46f, 0.54f);
        Color deep = new(0.10f, 0.47f, 0.68f), light = new(0.36f, 0.72f, 0.86f), foam = new(0.74f, 0.93f, 0.96f);
        const float shadeEnds = QuayZ + 2.6f, y = SeaLevel + 0.02f;
        for (float x = -60; x < 70; x += 10)
        {
            Span<Vector3> strip = [new(x, y, QuayZ), new(x, y, shadeEnds), new(x + 10, y, shadeEnds), new(x + 10, y, QuayZ)];
            // Colours go with the corners in order: the two at the quay are dark, the two 2.6 m
            // out have the sea's own tone, and the shade fades between them.
            solid.AddShaded(Vector3.UnitY, strip, [wall, near, near, wall]);
        }
        solid.Glow = Gleam;
        for (int i = 0; i < 520; i++)
        {
            float far = dice.Value();
            // Waves lie from 0.3 to 17.3 m before the quay, a centimetre above the shaded strip.
            Vector3 middle = new(dice.Range(-46f, 22f), SeaLevel + 0.03f, QuayZ + 0.3f + 17 * far);
            float width = dice.Range(0.5f, 1.5f), height = dice.Range(0.035f, 0.075f), bend = dice.Range(-0.1f, 0.1f);
            Wave(i % 3 == 0 ? deep : Color.Lerp(light, foam, dice.Value()), middle, width, height, bend);
        }
        solid.Glow = 0;
    }

    void Wave(Color tone, Vector3 middle, float width, float height, float bend)
    {
        var (x, y, z) = (middle.X, middle.Y, middle.Z);
        // `bend` moves crest and trough but not the ends, so the wave curves: height 0.05 and bend
        // 0.1 put them at +0.15 and +0.05.
        float crest = z + height + bend, trough = z - height + bend;
        Vector3 left = new(x - width / 2, y, z), right = new(x + width / 2, y, z);
        Paint(tone).Poly(Vector3.UnitY, [left, new(x - width / 6, y, crest), new(x + width / 6, y, crest), right, new(x, y, trough)]);
    }

    void Promenade()
    {
        From(QuayZ);
        Color wall = new(0.80f, 0.74f, 0.68f), rail = new(0.30f, 0.42f, 0.46f);
        for (float x = -60; x < 70; x += 2.6f)                            // blocks of stone, green where the water reaches them
        {
            // Blocks 2.54 m wide at steps of 2.6 leave joints of 6 cm; the green band below is a
            // centimetre nearer and covers their foot.
            Back(Color.Lerp(wall, Stone, 0.5f * Geo.Hash(x, 3)), x + 1.3f, SeaLevel + 0.2f, QuayZ + 0.02f, 2.54f, 0.5f);
            Back(new(0.46f, 0.60f, 0.52f), x + 1.3f, SeaLevel - 0.1f, QuayZ + 0.03f, 2.6f, 0.34f);
        }
        for (float x = -60; x < 70; x += 1.2f)
        {
            // The test takes the middle of a 1.2 m section, and post and rails are left out
            // together.
            if (MathF.Abs(x + 0.6f - Pier.X) < 4) continue;               // whoever boards the ferry walks through here
            Back(rail, x, 0.1f, QuayZ - 0.1f, 0.07f, 0.92f);
            foreach (float y in (float[])[0.5f, 0.98f]) Back(rail, x + 0.6f, y, QuayZ - 0.1f, 1.2f, 0.06f);
        }
        foreach (float x in PromenadeLamps) Bench(x + 1.7f, 0.1f, 45.2f);
        foreach (float x in (float[])[-47, -40, -32.5f, -26, -20, 36, 44]) Tree(x, 0, 37.6f, dice.Range(0.8f, 1.1f));
    }
}
