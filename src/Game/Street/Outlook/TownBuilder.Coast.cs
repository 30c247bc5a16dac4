/*
 * Builds the water side beyond the houses: Coast lays the promenade, Sea the water and Shore the
 * far bank, and Districts runs them in that order. Larger z lies farther out from the shop. Shapes
 * go into the shared `solid`, but the sun's reflection goes into `sun`, which Districts bakes only
 * when Round is given. The three methods start `dice` anew with a number of their own, so a draw
 * added to one does not shift the others.
 */
namespace Pennyway;

// Where the town meets the water: promenade, sea, and the other shore.
partial class TownBuilder
{
    const float SunLean = 0.115f;                                         // metres to the right for each metre out, of the sun's way

    void Coast()
    {
        dice = new(404);
        SetAir(41);
        // Dashes 1.4 long with gaps of 1.6, at height 0.02 because the road that Lane lays beneath
        // them is at 0.01.
        for (float x = -60; x < 70; x += 3) Ground(new(0.98f, 0.95f, 0.88f), x, x + 1.4f, 41.4f, 41.6f, 0.02f);
        Ground(new(0.96f, 0.88f, 0.76f), -70, 80, 43, QuayZ, 0.1f);
        Ground(new(0.84f, 0.72f, 0.62f), -70, 80, 43, 43.2f, 0.11f);
        Block(new(0.84f, 0.72f, 0.62f), 5, -0.2f, 43.1f, 150, 0.3f, 0.16f);                                 // its kerb
        foreach (float x in PromenadeLamps)
        {
            Lamp(x, 0.1f, 45.8f);
            Shine(x, SeaLevel + 0.6f, 48, 1, 2.4f, 0.5f);
            // The pattern compares floats exactly: a tree is left out only where x + 3.5 equals
            // one of these constants, so a lamp moved by a little brings its tree back. No size is
            // drawn for a tree left out.
            if (x + 3.5f is not (LanternsX or FountainX or BesideFountainX)) Tree(x + 3.5f, 0.1f, 44, dice.Range(0.7f, 0.95f));
        }
        SetAir(50);
        Shine(Pier.X, 1.9f, 49.6f, 8, 4, 0.6f);
    }

    // Bands that grow lighter towards the horizon, small waves, and the sun's way over them.
    void Sea()
    {
        dice = new(808);
        Color near = Season == TimeOfYear.Winter ? new(0.24f, 0.50f, 0.66f) : new(0.15f, 0.55f, 0.74f);
        Color far = new(0.66f, 0.86f, 0.90f);
        ReadOnlySpan<float> bands = [QuayZ, 58, 74, 96, 126, 176];
        for (int i = 0; i + 1 < bands.Length; i++)
        {
            float a = bands[i], b = bands[i + 1];
            // Neighbouring bands compute the same colour for the edge they share, so no seam shows
            // between them.
            Color nearer = Color.Lerp(near, far, ShareOut(a)), farther = Color.Lerp(near, far, ShareOut(b));
            for (float x = -170; x < 180; x += 70)
            {
                Span<Vector3> band = [new(x, SeaLevel, a), new(x, SeaLevel, b), new(x + 70, SeaLevel, b), new(x + 70, SeaLevel, a)];
                solid.AddShaded(Vector3.UnitY, band, [nearer, farther, farther, nearer]);
            }
        }
        SetAir(0);
        solid.Glow = Gleam;
        for (int i = 0; i < 110; i++)
        {
            // The power crowds the waves towards the near end: a draw of 0.5 becomes 0.38 and
            // gives z 93, not the middle of 62 to 145. Width and depth grow with z, so that far
            // waves do not shrink to nothing.
            float z = 62 + 83 * MathF.Pow(dice.Value(), 1.4f);
            float x = dice.Range(-70f, 80f);
            float width = dice.Range(0.8f, 2.6f) * (0.6f + z / 60);
            float half = z / 300, y = SeaLevel + 0.03f;
            Paint(Color.Lerp(new(0.75f, 0.93f, 0.95f), new(1, 0.92f, 0.82f), dice.Value()))
                .Poly(Vector3.UnitY, [new(x, y, z - half), new(x + width / 2, y, z + half), new(x + width, y, z - half)]);
        }
        solid.Glow = 0;
        if (Round != null) SunOnWater(Round);

        // The root lets the colour change fastest near the quay: a quarter of the way out it is
        // already half way to `far`. z must not be below QuayZ, or the root has no value.
        static float ShareOut(float z) => MathF.Sqrt((z - QuayZ) / (176 - QuayZ));
    }

    void SunOnWater(Surface light)
    {
        sun.Glow = 0;
        for (int i = 0; i < 40; i++)
        {
            float t = i / 39f;
            float z = 50 + 125 * t;
            float x = SunLean * (z + 2) - 2 + dice.Range(-1f, 1f) * (1 + 4 * t);
            float width = dice.Range(3f, 8f) * (0.4f + t);
            float half = 0.7f + 1.4f * t;
            sun.Paint = i % 2 == 0 ? new(1, 0.85f, 0.55f) : new(1, 0.62f, 0.34f);
            LayLight(sun, x - width, x + width, z - half, z + half, SeaLevel + 0.05f, light);
        }
        // The sun's way carried on to z 176: 0.115 * 178 is about 20.5, so the upright sheet spans
        // x from -74.5 to 115.5. A change of SunLean moves it along with the patches.
        float horizon = SunLean * 178;
        sun.Paint = new(1, 0.50f, 0.26f);
        sun.Front(horizon - 95, SeaLevel - 32, horizon + 95, 44, 176, light, new(0, 0, 1, 1));
    }

    // Three ridges before the evening sun, each paler than the one before it, and the other town at their feet.
    void Shore()
    {
        dice = new(99);
        Ridge(179.8f, 11, 25, new(0.70f, 0.74f, 0.86f), wave: 37);
        Ridge(178.5f, 7, 16, new(0.58f, 0.70f, 0.76f), wave: 23);
        Ridge(177, 2.5f, 8.5f, new(0.50f, 0.68f, 0.62f), wave: 15);
        SetAir(67);
        for (int i = 0; i < 90; i++)
        {
            float x = dice.Range(-120f, 130f), y = SeaLevel + dice.Range(0.2f, 4.5f), width = dice.Range(1.6f, 3.2f);
            float z = 176.5f - 0.1f * y;
            float left = x - width / 2 - 0.2f, right = x + width / 2 + 0.2f, eaves = y + 1.7f, roof = z - 0.2f;
            Plate(Walls[i % Walls.Length], x, y, z, width, 1.7f);
            Paint(Season == TimeOfYear.Winter ? White : Tiles[i % Tiles.Length])
                .Poly(-Vector3.UnitZ, [new(left, eaves, roof), new(x, y + 2.7f, roof), new(right, eaves, roof)]);
            Shine(x, y + 0.8f, z - 0.7f, 3.2f, 3.2f, WindowLight(x, y));
            if (i % 3 == 0) ShineOnWater(x, 146, 175, 0.9f, WindowLight(x, y));
        }
    }

    void Ridge(float z, float low, float high, Color color, float wave)
    {
        const float step = 13;
        var ridge = Season == TimeOfYear.Winter ? Color.Lerp(color, White, z > 178 ? 0.65f : 0.4f) : color;
        var foot = Color.Lerp(color, new(1, 0.90f, 0.82f), 0.45f);
        for (float x = -290; x < 300; x += step)
        {
            float next = x + step;
            Span<Vector3> slice = [new(x, SeaLevel, z), new(x, High(x), z), new(next, High(next), z), new(next, SeaLevel, z)];
            solid.AddShaded(-Vector3.UnitZ, slice, [foot, ridge, ridge, foot]);
        }

        // The sines weigh 0.3 and 0.2 around 0.5, so the height stays between `low` and `high`. It
        // depends on x alone, so neighbouring slices meet at the same height.
        float High(float x) => low + (high - low) * (0.5f + 0.3f * MathF.Sin(x / wave + wave) + 0.2f * MathF.Sin(x / wave * 2.3f));
    }
}
