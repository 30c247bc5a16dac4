namespace Pennyway.Content;

/// The steel rack, around the middle of its first column: two boards a column, and a string of bulbs along the top.
static class CellarRack
{
    const float Pitch = Stockroom.Pitch, Top = Stockroom.RackTop, Z = Stockroom.RackZ;

    static readonly Color Steel = Color.Hex("4D8F99"), Beam = Color.Hex("F7A15C"), Wood = Color.Hex("E0B37A");

    public static Node Build(MarketCatalog catalog, int columns)
    {
        var rack = new Node("Rack");
        var to = new Layers(catalog);
        var g = to.Solid;
        float left = -Pitch / 2, wide = columns * Pitch, middle = left + wide / 2, front = Z - Carton.Size.Z / 2 - 0.03f;
        to.OnFloor(middle, -0.34f, wide + 0.5f, 0.95f, 0.85f);

        Back(g, left, columns);
        for (int i = 0; i <= columns; i++)
        {
            float x = left + i * Pitch;
            g.Color(Steel).Box(x, Top / 2, front, 0.04f, Top, 0.036f, 0.006f);
            if (i == 0 || i == columns) g.Box(x, Top / 2, -0.06f, 0.036f, Top, 0.036f);
            g.Color(Beam).Box(x, 0.03f, front - 0.002f, 0.07f, 0.06f, 0.07f, 0.01f);
        }
        foreach (float high in (ReadOnlySpan<float>)[Stockroom.LowBoard, Stockroom.HighBoard])
        {
            g.Color(Wood).Box(middle, high - 0.02f, Z, wide, 0.036f, Carton.Size.Z + 0.08f);
            g.Color(Beam).Box(middle, high - 0.035f, front - 0.006f, wide + 0.04f, 0.07f, 0.034f, 0.008f);
        }
        g.Color(Beam).Box(middle, Top - 0.03f, front - 0.006f, wide + 0.04f, 0.06f, 0.034f, 0.008f);
        Bulbs(to, left, left + wide, Top + 0.16f, front - 0.1f);
        Vector3 near = new(left, 0, front - 0.03f), end = near with { X = left + wide };      // the light comes from above: boards throw shade, and the lowest boxes stand in the dusk
        Shaded(Stockroom.LowBoard, 1.25f, 0.85f);
        Shaded(Stockroom.HighBoard - 0.07f, -0.4f, 0.5f);
        Shaded(Top - 0.06f, -0.2f, 0.4f);
        Beyond(to, left + wide + Pitch * 1.1f, left + (Stockroom.LeastColumns + 1.6f) * Pitch);
        to.Bake("Rack", rack, 4);
        return rack;

        void Shaded(float from, float reach, float strength) => to.Fade(near with { Y = from }, end with { Y = from }, new(0, reach, 0), -Vector3.UnitZ, strength);
    }

    /// While the rack is short, the wall behind it is used as everybody uses a cellar's.
    static void Beyond(Layers to, float from, float end)
    {
        const float each = 0.95f;
        for (int i = 0; from + (i + 1) * each <= end; i++)
        {
            float x = end - (i + 0.5f) * each;
            if (i % 3 == 0)
            {
                HomeProps.Jars(to, x);
                HomeProps.Amphoras(to, x);
            }
            else if (i % 3 == 1)
            {
                HomeProps.Plates(to, x);
                HomeProps.Oranges(to, x);
            }
            else
            {
                HomeProps.Kilim(to, x);
                HomeProps.Chest(to, x);
            }
        }
    }

    /// Painted boards, as pale as the shop's shelves: cartons stand out against them, and empty bays look ready.
    static void Back(Geo g, float left, int columns)
    {
        Color light = Color.Hex("A8CDBE"), shade = Color.Hex("7FAFA4");
        for (int i = 0; i < columns; i++)
            foreach (var (low, high) in ((float, float)[])[(Stockroom.LowBoard, Stockroom.HighBoard), (Stockroom.HighBoard, Top)])
            {
                float a = left + i * Pitch, b = a + Pitch, middle = (a + b) / 2;
                g.Shaded(-Vector3.UnitZ, [new(a, low, -0.066f), new(a, high, -0.066f), new(b, high, -0.066f), new(b, low, -0.066f)], [light, shade, shade, light]);
                g.Color(shade).Poly(-Vector3.UnitZ, [new(middle - 0.005f, low, -0.068f), new(middle - 0.005f, high, -0.068f), new(middle + 0.005f, high, -0.068f), new(middle + 0.005f, low, -0.068f)]);
            }
    }

    static void Bulbs(Layers to, float a, float b, float y, float z)
    {
        var g = to.Solid;
        int spans = Math.Max(1, (int)((b - a) / (Pitch * 2)));
        for (int i = 0; i <= spans; i++)
        {
            float x = a + (b - a) * i / spans, next = x + (b - a) / spans;
            g.Color("6B4A42").Tube(new(x, y + 0.02f, z), new(x, y - 0.05f, z), 0.016f, 5);
            if (i < spans)
            {
                g.Tube(new(x, y + 0.02f, z), new((x + next) / 2, y - 0.05f, z), 0.007f, 3);
                g.Tube(new((x + next) / 2, y - 0.05f, z), new(next, y + 0.02f, z), 0.007f, 3);
            }
            g.Glow = 0.75f;
            g.Color(i % 2 == 0 ? "FFE9B0" : "FFD98A").Ball(new(x, y - 0.09f, z), new(0.042f, 0.05f, 0.042f), 2);
            g.Glow = 0;
            to.Glow(new(x, y - 0.09f, z - 0.03f), new(0.24f, 0, 0), new(0, 0.24f, 0), -Vector3.UnitZ, "FFC873", 0.4f, 8);
            to.Glow(new(x, y - 0.42f, z - 0.02f), new(0.46f, 0, 0), new(0, 0.85f, 0), -Vector3.UnitZ, "FFB45C", 0.75f, 14);
        }
    }
}
