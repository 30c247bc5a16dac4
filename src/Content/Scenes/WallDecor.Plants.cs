/*
 * Draws two kinds of plant into a Geo that the caller bakes. Trailing makes a pot of ivy from many
 * Leaflets laid over a cushion and down its vines; RubberPlant sets larger leaves round three
 * stems. Both spread their leaves by a fixed turn of 2.4 radians, with no chance involved, so a
 * plant comes out the same each time.
 */
namespace Pennyway.Content;

// The plants of the ground floor: what grows on shelves and in corners.
partial class WallDecor
{
    /// <summary>A clay pot with a cushion of ivy, and vines that hang over its edge.</summary>
    public static void Trailing(Geo g, Vector3 at, string? bloom)
    {
        const int cushion = 38, vines = 7;
        string[] greens = ["5FA35B", "7DBB6C", "9AD07C"];
        g.Color("D9825A").Lathe(at, [0.06f, 0, 0.09f, 0.1f, 0.102f, 0.105f, 0.102f, 0.135f, 0.088f, 0.135f], 20);
        // The cream band lies about 0.0015 outside the clay, whose radius is 0.075 at this height.
        g.Color("FFF3DC").Lathe(at + V(0, 0.05f, 0), [0.0765f, 0, 0.083f, 0.022f], 20);
        var heart = at + V(0, 0.15f, 0);
        g.Color("4F8F50").Ball(heart, new(0.1f, 0.055f, 0.09f), 2);
        for (int i = 0; i < cushion; i++)
        {
            // Covers the upper half and a little more, from 0.99 down to -0.09; leaves further
            // down would be in the pot.
            float height = 1 - (i + 0.5f) / cushion * 1.1f, round = Sqrt(1 - height * height);
            var (sin, cos) = SinCos(i * 2.4f);
            Vector3 outward = new(cos * round, height, sin * round), down = new(cos, -1.4f * round, sin);
            g.Color(greens[(i * 2 + i / 3) % 3]);
            if (sin > 0.6f) continue;                                     // behind
            // Taking away the part of down that points outward lays the leaf flat along the
            // cushion.
            Leaflet(g, heart + outward * V(0.108f, 0.062f, 0.098f), down - outward * Vector3.Dot(down, outward), outward, 0.06f);
        }
        for (int vine = 0; vine < vines; vine++)
        {
            // Seven vines fan out about 62 degrees to either side of the front; none hangs at the
            // back.
            var (sin, cos) = SinCos((vine - (vines - 1) / 2f) * 0.36f);
            Vector3 outward = new(sin, 0, -cos), aside = new(cos, 0, sin), knee = heart + outward * 0.125f - V(0, 0.02f, 0);
            // The lengths jump about instead of growing: 0.09, 0.24, 0.14, 0.29, 0.19, 0.09, 0.24.
            // The shortest gets 3 leaves, the longest 9, and the last leaf is at the tip.
            float length = 0.09f + 0.05f * (vine * 3 % 5);
            g.Color("5C8A4A").Tube(knee, knee - V(0, length, 0), 0.004f, 3);
            int leaves = (int)(length / 0.036f) + 1;
            for (int i = 0; i < leaves; i++)
            {
                float part = (i + 1f) / leaves, side = i % 2 * 2 - 1;
                g.Color(greens[(vine + i) % 3]);
                Leaflet(g, knee + aside * (0.016f * side) - V(0, length * part, 0), aside * (0.8f * side) - Up,
                    outward + V(0, 0.35f, 0), 0.07f - 0.02f * part);
            }
        }
        // Without a bloom colour the loop does not start, and the plant stays green.
        for (int i = 0; bloom != null && i < 4; i++)
        {
            g.Color(bloom);
            g.Petals(heart + V(-0.075f + 0.05f * i, 0.076f - 0.03f * (i % 2), -0.06f - 0.035f * (i % 2)), 0.034f,
                new(-0.3f + 0.2f * i, 0.6f, -1), "FFF3DC");
        }
    }

    // A small round leaf with a tip, arched like a spoon's back.
    static void Leaflet(Geo g, Vector3 middle, Vector3 along, Vector3 facing, float size)
    {
        (along, facing) = (Vector3.Normalize(along), Vector3.Normalize(facing));
        // along and facing must be neither zero nor parallel, or there is no direction for the
        // leaf's breadth.
        var aside = Vector3.Cross(facing, along);
        Span<Vector3> rim = stackalloc Vector3[8], light = stackalloc Vector3[8];
        ReadOnlySpan<(float Aside, float Along)> shape =
        [
            (0, -0.42f), (0.3f, -0.4f), (0.46f, -0.12f), (0.34f, 0.2f), (0, 0.6f), (-0.34f, 0.2f), (-0.46f, -0.12f), (-0.3f, -0.4f),
        ];
        for (int i = 0; i < rim.Length; i++)
        {
            rim[i] = middle + (aside * shape[i].Aside + along * shape[i].Along) * size;
            // The leaf itself is flat; normals leaning outwards at the rim make it take the light
            // as if arched.
            light[i] = Vector3.Normalize(facing + aside * shape[i].Aside + along * shape[i].Along);
        }
        g.Poly(facing, rim, light);
    }

    // Big glossy leaves round three stems.
    static void RubberPlant(Geo g, Vector3 at)
    {
        g.Color("F0806C").Lathe(at, [0.14f, 0, 0.19f, 0.27f, 0.205f, 0.27f, 0.205f, 0.31f, 0.17f, 0.31f, 0.17f, 0.28f, 0, 0.28f], 14);
        for (int stem = 0; stem < 3; stem++)
        {
            // The stems reach 1.044, 1.236 and 0.916, so the middle one is tallest.
            float lean = (stem - 1) * 0.1f, height = 1.3f - Abs(stem - 0.8f) * 0.32f;
            g.Color("8C6A50").Tube(at + V(lean * 0.3f, 0.28f, 0), at + V(lean * 1.6f, height, -lean * 0.5f), 0.014f, 5);
            for (int i = 0; i < 5; i++)
            {
                // part ends at exactly 1, which puts the last leaf at the stem's tip. Higher
                // leaves are shorter and stand more upright.
                float part = (i + 1.2f) / 5.2f, length = 0.38f - 0.1f * part;
                var (sin, cos) = SinCos(i * 2.4f + stem * 1.3f);
                var root = at + V(lean * 1.6f * part, 0.28f + (height - 0.28f) * part, -lean * 0.5f * part);
                g.Color(((i + stem) % 3) switch { 0 => "4F9A5C", 1 => "6DB36A", _ => "8CC66C" });
                // Needs a Geo whose Skin has been set, as BuildEndWall does.
                g.Leaf(root, Vector3.Normalize(new(cos, 0.75f + part, sin)), Up, length, 0.25f, g.Skin!, 0.22f, 0.14f, 7);
            }
        }
    }
}
