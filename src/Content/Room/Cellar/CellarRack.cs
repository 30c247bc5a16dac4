/*
 * Builds a rack that grows with its number of bays: they fill a column from below before the next
 * begins, so only the last column can be lower. Build works out the columns, has AddBack paint a
 * panel behind each bay, then sets uprights, boards and the string of bulbs. Height ties panels,
 * boards and the lower uprights to the same levels. The baked node is returned without a parent.
 */
namespace Pennyway.Content;

/// <summary>The steel rack, around the middle of its first column: four boards, and a string of bulbs along the top.
/// The last column is as high as there are bays.</summary>
static class CellarRack
{
    const float Pitch = CellarStore.Pitch;
    const float RackHeight = CellarStore.RackTop;
    const float BulbsEvery = 0.95f;                                       // metres

    static readonly Color steel = Color.Hex("4D8F99"), beam = Color.Hex("F7A15C"), wood = Color.Hex("E0B37A");

    public static Node Build(ShopCatalog catalog, int bays)
    {
        var rack = new Node("Rack");
        var to = new Layers(catalog);
        var g = to.Solid;
        // With 4 bays to a column, 10 bays make 2 whole columns and a rest of 2, so 3 columns; 8
        // bays make just 2.
        int whole = bays / RackPlan.Boards, rest = bays % RackPlan.Boards, columns = whole + Math.Sign(rest);
        float left = -Pitch / 2, width = columns * Pitch, front = CellarStore.BoardZ + 0.03f;
        to.OnFloor(left + width / 2, -0.34f, width + 0.5f, 0.95f, 0.85f);

        AddBack(g, left, bays);
        for (int i = 0; i <= columns; i++)
        {
            // The upright at i == whole still bears a full column on its left. Without the test
            // for whole > 0, the first upright of a single unfinished column would stand at full
            // height.
            float x = left + i * Pitch, height = whole > 0 && i <= whole ? RackHeight : Height(rest);
            g.Color(steel).Box(x, height / 2, front, 0.04f, height, 0.036f, 0.006f);
            // At the back only the ends have uprights: the first, the one where the full columns
            // stop, and the last.
            if (i == 0 || i >= whole) g.Box(x, height / 2, -0.06f, 0.036f, height, 0.036f);
            g.Color(beam).Box(x, 0.03f, front - 0.002f, 0.07f, 0.06f, 0.07f, 0.01f);
        }
        for (int board = 0; board <= RackPlan.Boards; board++)
        {
            // Boards up to the rest run through all columns, higher ones through the whole ones
            // only: with 2 whole columns and a rest of 2, boards 0 to 2 are three columns long,
            // the others two.
            float high = Height(board), deep = board < RackPlan.Boards ? 0.42f : 0.3f, length = (board <= rest ? columns : whole) * Pitch;
            // Lengths never grow towards the top, so nothing follows the first empty one.
            if (length == 0) break;
            g.Color(wood).Box(left + length / 2, high - 0.02f, CellarStore.BoardZ + deep / 2, length, 0.04f, deep);
            g.Color(beam).Box(left + length / 2, high - 0.045f, CellarStore.BoardZ + 0.012f, length + 0.04f, 0.09f, 0.03f, 0.008f);
            // the light comes from above: each board throws its shade on what stands below
            Vector3 edge = new(left, high - 0.09f, front + 0.005f);
            if (board > 0) to.Fade(edge, edge + V(length, 0, 0), new(0, -0.42f, 0), Ahead, 0.55f);
        }
        Bulbs(to, left, left + width, RackHeight + 0.16f, front - 0.1f);
        bool bare = columns + 1 < CellarStore.LeastColumns;               // after the last column comes the niche
        if (bare) HomeProps.Plates(to, left + width + Pitch * 0.5f);      // over the next bay
        to.Bake("Rack", rack, 4);
        return rack;
    }

    /// <summary>
    /// A board's upper face: the floor of one bay and the ceiling of the bay beneath.
    /// </summary>
    static float Height(int board) => CellarStore.LowBoard + board * CellarStore.BoardStep;

    // Painted boards: boxes of wood and cardboard stand out from them, and a gap between two isn't a brown hole.
    static void AddBack(Geo g, float left, int bays)
    {
        Color light = Color.Hex("8FB3A6"), shade = Color.Hex("63877F");
        for (int i = 0; i < bays; i++)
        {
            // The whole-number division comes first and gives the column, the remainder the bay
            // within it: with 4 to a column, i = 5 is the second bay of the second column.
            float a = left + i / RackPlan.Boards * Pitch, b = a + Pitch, low = Height(i % RackPlan.Boards);
            float high = low + CellarStore.BoardStep;
            g.AddShaded(Ahead,
                [new(a, low, -0.066f), new(a, high, -0.066f), new(b, high, -0.066f), new(b, low, -0.066f)], [light, shade, shade, light]);
            for (int plank = 1; plank < 4; plank++)
            {
                float x = a + plank * Pitch / 4;
                // Lies 2 mm before the panel, or the two would flicker.
                g.Color(shade).Pane(x - 0.005f, x + 0.005f, low, high, -0.068f);
            }
        }
    }

    static void Bulbs(Layers to, float a, float b, float y, float z)
    {
        var g = to.Solid;
        // Rounded down: 3 m gives 3 spans of 1 m and 4 bulbs. The least of 1 keeps the divisions
        // below from dividing by zero.
        int spans = Math.Max(1, (int)((b - a) / BulbsEvery));
        for (int i = 0; i <= spans; i++)
        {
            float x = a + (b - a) * i / spans, next = x + (b - a) / spans;
            g.Color("6B4A42").Tube(new(x, y + 0.02f, z), new(x, y - 0.05f, z), 0.016f, 5);
            if (i < spans)
            {
                // Two straight pieces make the wire sag by 7 cm; the last bulb has none to its
                // right.
                g.Tube(new(x, y + 0.02f, z), new((x + next) / 2, y - 0.05f, z), 0.007f, 3);
                g.Tube(new((x + next) / 2, y - 0.05f, z), new(next, y + 0.02f, z), 0.007f, 3);
            }
            g.Shining(i % 2 == 0 ? "FFE9B0" : "FFD98A", 0.75f, light => light.Ball(new(x, y - 0.09f, z), new(0.042f, 0.05f, 0.042f), 2));
            to.Glow(new(x, y - 0.09f, z - 0.03f), new(0.24f, 0, 0), new(0, 0.24f, 0), Ahead, "FFC873", 0.4f, 8);
            to.Glow(new(x, y - 0.42f, z - 0.02f), new(0.46f, 0, 0), new(0, 0.85f, 0), Ahead, "FFB45C", 0.5f, 14);
        }
    }
}
