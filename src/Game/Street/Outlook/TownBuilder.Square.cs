/*
 * Builds the landmarks among the roofs. Square lays the paving and the park, calls ClockTower and
 * ParkFountain, and plants the trees last; Mosque is a district of its own, run right after it,
 * and calls Minaret for its two towers. Shapes go into the shared `solid`, whose paint, Glow,
 * Blooming and Smoothed hold until changed, so the order of the lines matters. ClockTower also
 * leaves ClockFace and ClockBehind for others to use.
 */
namespace Pennyway;

// What stands out from the roofs: the clock tower on its square, the mosque with its minarets, the park, and every tree.
partial class TownBuilder
{
    static readonly (float X, float Z)[] trees =
        [(-16, 30), (-15.6f, 38), (-16.4f, 34), (0.9f, 30.6f), (20.4f, 29), (16, 39), (30.8f, 29.4f), (32, 34.6f), (31.6f, 38)];
    static readonly (float X, float Z)[] cypresses =
        [(1.6f, 36.5f), (2.4f, 28.8f), (17.8f, 29), (16.4f, 34), (-17.6f, 35), (-20, 37.5f), (34, 37)];

    void Square()
    {
        SetAir(33);
        Ground(new(0.96f, 0.89f, 0.79f), -17, LaneLeft, 29, 39, 0.01f);
        Color green = Season == TimeOfYear.Autumn ? new(0.72f, 0.78f, 0.44f) : new(0.62f, 0.80f, 0.46f);
        Lawn(green, new(18.5f, 0.01f, 27.5f), new(32.5f, 0.01f, 39.2f));
        Path(1.2f, 11.6f);
        Path(14, 1.2f);
        ClockTower();
        ParkFountain();
        // Set just before planting, so that the sizes depend only on the two lists. Trees come
        // first, then cypresses, in the order of the arrays; an entry put in the middle changes
        // the sizes of those after it.
        dice = new(55);
        foreach (var (x, z) in trees) Tree(x, 0, z, dice.Range(1, 1.35f));
        foreach (var (x, z) in cypresses) Cypress(x, z, dice.Range(4.6f, 6.4f));

        // Centred on Park, so the two paths cross at the fountain, and 0.01 higher than the lawn
        // they lie on.
        void Path(float width, float depth) =>
            Ground(new(0.94f, 0.87f, 0.75f), Park.X - width / 2, Park.X + width / 2, Park.Z - depth / 2, Park.Z + depth / 2, 0.02f);
    }

    // Mown up and down, with daisies where nobody walks.
    void Lawn(Color green, Vector3 from, Vector3 to)
    {
        const int stripes = 9;
        const int daisies = 46;
        float width = (to.X - from.X) / stripes;
        for (int i = 0; i < stripes; i++)
            Ground(i % 2 == 0 ? green : Pale(green, 0.13f), from.X + i * width, from.X + (i + 1) * width, from.Z, to.Z, from.Y);
        for (int i = 0; i < daisies; i++)
        {
            Vector3 at = new(from.X + (to.X - from.X) * Geo.Hash(i, 41), from.Y + 0.03f, from.Z + (to.Z - from.Z) * Geo.Hash(i, 42));
            // The paths are 0.6 wide to either side, so 1 keeps whole flowers off them. The places
            // come from Geo.Hash and are the same each time.
            if (MathF.Abs(at.X - Park.X) < 1 || MathF.Abs(at.Z - Park.Z) < 1) continue;
            solid.Blooming = true;
            Vector3 right = at + new Vector3(0.07f, 0, 0.09f), left = at + new Vector3(-0.07f, 0, 0.09f);
            Paint(i % 3 == 0 ? Gold : Color.White).Poly(Vector3.UnitY, [at, right, at + new Vector3(0, 0, 0.18f), left]);
            solid.Blooming = false;
        }
    }

    // In the middle of the lawn, where the paths meet; two benches beside it.
    void ParkFountain()
    {
        // The outline is a list of pairs, radius then height: up the outside to 0.45, over the rim
        // and down inside to 0.34. The water lies at 0.36, just above that inner end, and the
        // column starts at the same height.
        Paint(Stone).Lathe(Park, [1.6f, 0, 1.65f, 0.45f, 1.4f, 0.48f, 1.35f, 0.34f], 14);
        Paint(new(0.42f, 0.76f, 0.90f)).Lathe(Park + new Vector3(0, 0.36f, 0), [1.36f, 0, 0, 0.01f], 14);
        Paint(Stone).Lathe(Park, [0.3f, 0.36f, 0.16f, 1.25f, 0.62f, 1.42f, 0.62f, 1.54f, 0, 1.5f], 10);
        foreach (float x in (float[])[1.9f, 4.4f]) Bench(Park.X + x, 0.02f, Park.Z - 3.6f);
    }

    void ClockTower()
    {
        Color shaft = new(1, 0.88f, 0.70f), band = new(0.91f, 0.52f, 0.42f), roof = new(0.25f, 0.56f, 0.56f);
        var (x, z) = (Tower.X, Tower.Z);
        // The storeys overlap by a little so that no gap shows: the shaft ends at 10.4 inside the
        // band from 10.2, and the clock's storey ends at 13.44 inside the band from 13.3. A change
        // of one height has to be passed on upwards.
        Block(shaft, x, 0, z, 2.5f, 10.4f, 2.5f);
        Shade(x - 1.25f, x + 1.25f, 0.045f, z - 1.25f, z + 1.25f, 5);
        foreach (float y in (float[])[4.4f, 7.2f]) Block(band, x, y, z, 2.66f, 0.26f, 2.66f);
        Block(band, x, 10.2f, z, 3.1f, 0.34f, 3.1f);
        Block(Stone, x, 10.54f, z, 2.7f, 2.9f, 2.7f);
        Block(band, x, 13.3f, z, 3.15f, 0.32f, 3.15f);
        Vector3 top = new(x, 16.9f, z);
        float left = x - 1.6f, right = x + 1.6f, front = z - 1.6f, back = z + 1.6f;
        const float eaves = 13.6f;
        Span<Vector3> rim = [new(left, eaves, front), new(right, eaves, front), new(right, eaves, back), new(left, eaves, back)];
        for (int i = 0; i < 4; i++)
        {
            // From the tip to the middle of an edge points outwards but down, so only x and z are
            // used and y becomes 1.6. The front, i = 0, gets (0, 1.6, -1.6). The remainder by 4
            // joins the last corner to the first.
            Vector3 a = rim[i], b = rim[(i + 1) % 4], away = (a + b) / 2 - top;
            Paint(i == 0 ? roof : Pale(roof, 0.14f)).Poly(new(away.X, 1.6f, away.Z), [a, top, b]);
        }
        Plate(Gold, x, 16.8f, z, 0.12f, 1);
        Paint(Gold).Ball(top + new Vector3(0, 0.35f, 0), new(0.2f), 0);
        foreach (float y in (float[])[2.4f, 5.3f, 8.1f])
        {
            solid.Glow = WindowLight(x, y);
            Plate(new(0.64f, 0.58f, 0.52f), x, y, z - 1.28f, 0.5f, 1.3f);
            solid.Glow = 0;
            Shine(x, y + 0.65f, z - 1.35f, 1.1f, 2, WindowLight(x, y));
        }

        ClockFace = new(x, 12, z - 1.45f);
        // Layers in front of the wall at z - 1.35: gold at 1.38, the dial at 1.40, the marks at
        // 1.41. ClockFace itself is at 1.45, clear of them all.
        Disc(Gold, ClockFace + new Vector3(0, 0, 0.07f), 1.05f);
        solid.Glow = 0.5f;
        Disc(new(1, 0.97f, 0.88f), ClockFace + new Vector3(0, 0, 0.05f), 0.9f);
        solid.Glow = 0;
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = (MathF.Sin(i * MathF.PI / 6), MathF.Cos(i * MathF.PI / 6));
            // A plate is placed by its lower edge, so 11.95 centres marks 0.1 high around 12. i =
            // 0 is at the top, i = 3 at x + 0.74.
            Plate(ShopPaint.Ink, x + 0.74f * sin, 11.95f + 0.74f * cos, z - 1.41f, 0.08f, 0.1f);
        }
        Shine(x, 12, z - 1.55f, 4, 4, 0.55f);
        ClockBehind = new(x, 12, z + 1.45f);
    }

    // Grey-blue domes that climb on each other between two pencils of stone.
    void Mosque()
    {
        const float x = 10;
        const float z = 33.8f;
        // Where the front wall of the block below ends: its middle is at z - 0.5 and it is 8.2
        // deep. The windows hang on this number, so it has to move with the block.
        const float front = z - 4.6f;
        const float between = z - 3.4f;                                   // where the minarets stand
        SetAir(z);
        Block(Stone, x, 0, z - 0.5f, 9, 5.4f, 8.2f);
        Shade(x - 4.5f, x + 4.5f, 0.045f, z - 4.6f, z + 3.6f, 3);
        Block(Dark(Stone, 0.14f), x, 5.3f, z - 0.5f, 9.2f, 0.2f, 8.4f);
        Block(Stone, x, 5.5f, z, 6.4f, 0.9f, 6.4f);
        for (int i = 0; i < 5; i++)
        {
            float at = x - 3.4f + i * 1.7f, left = at - 0.4f, right = at + 0.4f, pane = front - 0.02f;
            solid.Glow = 0.4f;
            Paint(new(0.36f, 0.54f, 0.66f)).Poly(-Vector3.UnitZ,
                [new(left, 3, pane), new(left, 4.5f, pane), new(at, 5, pane), new(right, 4.5f, pane), new(right, 3, pane)]);
            solid.Glow = 0;
            Shine(at, 3.9f, front - 0.3f, 1.9f, 2.8f, 0.8f);
        }
        Paint(Stone).Lathe(new(x, 6.4f, z), [3.05f, 0, 3.05f, 1], 26);
        solid.Smoothed = true;
        Paint(Lead).Lathe(new(x, 7.4f, z), Dome(3.15f, 3.1f, 8), 26);
        Paint(Pale(Lead, 0.12f)).Lathe(new(x, 5.5f, z - 3.2f), Dome(1.3f, 0.85f, 5), 14);
        // No Paint here: the small domes take the pale lead of the one before them.
        foreach (float side in Geo.Sides) solid.Lathe(new(x + side * 2.3f, 5.5f, z - 3.2f), Dome(0.85f, 0.62f, 4), 12);
        solid.Smoothed = false;
        Plate(Gold, x, 10.4f, z, 0.14f, 1.4f);
        solid.Ball(new(x, 11, z), new(0.26f), 0);
        foreach (float side in Geo.Sides) Minaret(x + side * 5.6f, between);
        var last = Lamp(0);
        for (int i = 1; i <= 12; i++)
        {
            // Arguments are evaluated from left to right, so the wire starts at the old `last` and
            // ends at the new one. Twelve spans have eleven lights between them; the two ends sit
            // at the minarets and carry none.
            Wire(last, last = Lamp(i), 0.035f);
            if (i < 12) Shine(last.X, last.Y - 0.12f, between - 0.1f, 0.6f, 0.6f, 1, new(1, 0.86f, 0.58f));
        }

        // A quarter of an ellipse as pairs of radius and height, from the rim (width, 0) to the
        // top (0, height). Eight rings make nine points, 18 numbers.
        static float[] Dome(float width, float height, int rings)
        {
            var outline = new float[2 * (rings + 1)];
            for (int i = 0; i <= rings; i++)
            {
                float at = MathF.PI / 2 * i / rings;
                outline[2 * i] = width * MathF.Cos(at);
                outline[2 * i + 1] = height * MathF.Sin(at);
            }
            return outline;
        }

        // Hangs between the minarets, x - 5.6 to x + 5.6, and sags by 1.3 in the middle: i = 6 is
        // at 12.3.
        static Vector3 Lamp(int i) => new(x - 5.6f + 11.2f * i / 12, 13.6f - 1.3f * MathF.Sin(MathF.PI * i / 12), between);
    }

    void Minaret(float x, float z)
    {
        Paint(Stone).Lathe(new(x, 0, z), [0.75f, 0, 0.75f, 4.6f, 0.5f, 5.4f, 0.46f, 15.6f], 8);
        Paint(Dark(Stone, 0.1f));
        // Both galleries share one outline, measured from y, and end 0.85 above it; the lights
        // below sit 0.8 above the same heights.
        foreach (float y in (float[])[9.6f, 13.2f]) solid.Lathe(new(x, y, z), [0.46f, 0, 0.86f, 0.42f, 0.86f, 0.85f, 0.5f, 0.85f], 8);
        Paint(Lead).Lathe(new(x, 15.6f, z), [0.62f, 0, 0, 3.4f], 8);
        Plate(Gold, x, 18.8f, z, 0.1f, 0.9f);
        foreach (float y in (float[])[10.4f, 14]) Shine(x, y, z - 1, 2.6f, 1.5f, 0.7f);
    }
}
