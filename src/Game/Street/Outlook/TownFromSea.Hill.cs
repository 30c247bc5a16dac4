/*
 * Paints the backdrop of the view from the water: terraces as flat upright plates, with houses and
 * bushes along their edges and clouds behind. Hill runs from back to front and makes a Crest for
 * each terrace; houses, plate and bushes all ask that Crest for their height, so they meet on one
 * curve. HillHouse and Bush don't set `haze` themselves, but work with what the last Ridge left.
 * Build seeds `dice` just before, so one more or one fewer draw here moves whatever is drawn
 * later.
 */
namespace Pennyway;

// The hill behind the town, and the clouds over it.
partial class TownFromSea
{
    static readonly (float X, float Y, float Size)[] clouds =
        [(46, 37, 7), (10, 30, 3.8f), (-46, 38, 5), (-88, 30, 4), (104, 34, 7.5f), (146, 28, 5)];

    // Green terraces, each before a higher one, with the rest of the town on their edges: a house's foot stands behind its own.
    void Hill()
    {
        const int terraces = 6;
        const float reach = 110;                                          // metres to either side
        Color high = new(0.54f, 0.77f, 0.56f), low = new(0.68f, 0.83f, 0.46f);
        Ridge(new(HillZ - 26, 21, 27, 41), new(0.56f, 0.74f, 0.80f));
        for (int i = 0; i < terraces; i++)
        {
            // From -40 with an edge between 16.5 and 21 m, the terraces step down and forwards to
            // -25 with one between 5.5 and 8.5 m.
            Crest crest = new(HillZ - 14 + 3 * i, 16.5f - 2.2f * i, 21 - 2.5f * i, 23 + 5 * i);
            var green = Color.Lerp(high, low, i / (terraces - 1f));
            for (float x = -reach + 3 * Geo.Hash(i, 1); x < reach; x += dice.Range(3.4f, 7.5f)) HillHouse(x, crest.At(x), crest.Z - 0.2f);
            Ridge(crest, green);
            for (float x = -reach; x < reach; x += dice.Range(2.5f, 7))
                Bush(new(x, crest.At(x), crest.Z + 0.1f), dice.Range(0.7f, 1.5f), Dark(green, dice.Range(0.08f, 0.2f)));
        }
        foreach (var (x, y, size) in clouds) Cloud(new(x, y, HillZ - 30), size);
    }

    // The upper edge of a terrace; it sinks into the plain on either side. `Wave`: metres.
    readonly record struct Crest(float Z, float Low, float High, float Wave)
    {
        public const float EndX = 200;
        const float FallLength = 120;

        public float At(float x)
        {
            // The two sines add up to 0.5 at most, so the swing stays within 0 and 1 and the edge
            // between Low and High. The clamp below is 1 up to 80 m from the middle and reaches 0
            // at 200.
            float swing = 0.5f + 0.32f * MathF.Sin(x / Wave + Wave) + 0.18f * MathF.Sin(x / Wave * 2.7f);
            return (Low + (High - Low) * swing) * Maths.Smooth(Math.Clamp((EndX - MathF.Abs(x)) / FallLength, 0, 1));
        }
    }

    void Ridge(in Crest crest, Color color)
    {
        const float step = 5;
        From(crest.Z);
        // This has to follow From, which sets the haze afresh.
        haze *= 0.5f;                                                     // the sun is on it
        Paint(Season == TimeOfYear.Winter ? Color.Lerp(color, White, 0.62f) : color);
        for (float x = -Crest.EndX; x < Crest.EndX; x += step)
        {
            float z = crest.Z, next = x + step;
            solid.Poly(Vector3.UnitZ, [new(x, 0, z), new(x, crest.At(x), z), new(next, crest.At(next), z), new(next, 0, z)]);
        }
    }

    void HillHouse(float x, float foot, float z)
    {
        // One draw picks wall, tiles and light. With sides of -1 and 1, one window at most is lit:
        // 7 lights the first, 8 the second, 6 neither.
        int kind = dice.Range(0, 60);
        float width = dice.Range(2.4f, 3.8f), over = width / 2 + 0.2f, roof = z + 0.02f;
        float eaves = foot + dice.Range(1.7f, 3), ridge = eaves + 1, sill = eaves - 1.3f;
        // The wall starts 2 m below its foot, so no gap shows where the terrace's edge slopes.
        Back(Walls[kind % Walls.Length], x, foot - 2, z, width, eaves - foot + 2);
        Paint(Season == TimeOfYear.Winter ? White : Tiles[kind % Tiles.Length])
            .Poly(Vector3.UnitZ, [new(x - over, eaves, roof), new(x - over / 2, ridge, roof), new(x + over / 2, ridge, roof),
                new(x + over, eaves, roof)]);
        foreach (float side in Geo.Sides)
        {
            bool home = (kind + side) % 3 == 0;
            float at = x + side * 0.24f * width;
            if (home) solid.Glow = WindowLight(at, sill);
            Back(home ? new(1, 0.74f, 0.46f) : Pane, at, sill, z + 0.03f, 0.55f, 0.85f);
            solid.Glow = 0;
            if (home) Shine(at, sill + 0.4f, z + 0.4f, 3, 3, WindowLight(at, sill));
        }
    }

    void Bush(Vector3 foot, float size, Color green)
    {
        Paint(Season == TimeOfYear.Winter ? Color.Lerp(green, White, 0.5f) : green);
        Heap(foot - new Vector3(0, 0.4f * size, 0), size, 1.2f * size);
    }

    // Three heaps on a flat foot.
    void Cloud(Vector3 foot, float size)
    {
        // Clouds stay clear white, however far away; the haze of the last terrace would still be
        // set.
        haze = 0;
        Paint(Color.White);
        foreach (var (aside, round) in ((float, float)[])[(-1.2f, 0.6f), (1.25f, 0.7f), (0, 1)])
            Heap(foot + new Vector3(aside * size, 0, 0), round * size, 0.8f * round * size);
    }

    // Half a round plate.
    void Heap(Vector3 foot, float half, float height)
    {
        const int corners = 9;
        Span<Vector3> rim = stackalloc Vector3[corners];
        for (int i = 0; i < corners; i++)
        {
            // Half a turn in steps of 22.5 degrees: corner 0 is the right end, 4 the top, 8 the
            // left end. The polygon closes along the flat foot.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / (corners - 1));
            rim[i] = foot + new Vector3(half * cos, height * sin, 0);
        }
        solid.Poly(Vector3.UnitZ, rim);
    }
}
