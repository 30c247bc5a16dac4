namespace Pennyway;

/// <summary>The corner where clothes are tried on: a mirror between two curtains, and the round stand before it.
/// Under 1,500 triangles in two draws.</summary>
static class FittingRoom
{
    public const float StandTop = 0.13f;                                  // metres

    const float WallZ = 0.95f;                                            // metres from the stand's middle
    const float WallWidth = 3.6f;                                         // metres, of the wall
    const float WallHeight = 3.2f;                                        // metres
    const float PanelTop = 0.5f;                                          // metres up the wall
    const float RailHeight = 1.83f;                                       // metres over the floor
    const float RailZ = 0.42f;                                            // metres
    const float NeckHeight = 0.9f;                                        // metres over a dummy's foot
    const int Boards = 9;
    const int Panels = 13;
    const int Studs = 16;

    /// <summary>The paint of the fitting room's wall: a cream one turns yellow in this light.</summary>
    public static readonly Color WallPaint = Color.Hex("EADCF2");

    static readonly string[] flags = ["mi", "ye", "cr", "sk", "co", "cr", "mi", "ye", "sk"];

    public static void Build(Node stage, ShopCatalog catalog)
    {
        if (catalog.Paint(Color.White) is not { } paint) return;
        Geo.Shared("FittingRoom", stage, default, new(paint), g =>
        {
            Shell(g, WallPaint, PanelTop, Color.Hex("9FD8BF"), Color.Hex("8CCBB0"), "co");
            Mirror(g);
            Curtains(g);
            Flags(g);
        });
        catalog.Shadow(stage, new(0, 0.012f, 0), new(1.62f, 1.3f), round: true, 0.75f);
    }

    /// <summary>Builds the round stand, which turns with whoever is on it; the brass studs let one see that.</summary>
    public static Node BuildStand(Node stage, ShopCatalog catalog)
    {
        var stand = new Node("Stand", stage);
        if (catalog.Paint(Color.White) is not { } paint) return stand;
        Geo.Shared("FittingStand", stand, default, new(paint), g =>
        {
            g.Color("kr").Lathe(default, [0.56f, 0, 0.58f, 0.02f, 0.58f, 0.055f, 0.56f, 0.07f, 0.5f, 0.07f], 28);
            g.Color("te").Lathe(default, [0.485f, 0.07f, 0.485f, 0.115f], 28);
            g.Color("cr").Lathe(default, [0.485f, 0.115f, 0.5f, 0.12f, 0.5f, StandTop - 0.004f, 0.49f, StandTop, 0.4f, StandTop], 28);
            g.Color("co").Lathe(default, [0.4f, StandTop, 0.34f, StandTop], 28);
            g.Color("cr").Lathe(default, [0.34f, StandTop, 0, StandTop], 28);
            for (int i = 0; i < Studs; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Studs);
                g.Color("ye").Box(0.487f * sin, 0.093f, 0.487f * cos, 0.028f, 0.028f, 0.012f, 0, i * 360f / Studs);
            }
        });
        return stand;
    }

    /// <summary>Builds a tailor's dummy, on which clothes hang while nobody is in them: a pole on a foot, and a neck with a knob.</summary>
    public static void Dummy(Node body, ShopCatalog catalog)
    {
        if (catalog.Paint(Color.White) is not { } paint) return;
        Geo.Shared("TailorsDummy", body, default, new(paint), g =>
        {
            g.Color("B87F4C").Lathe(default, [0.24f, 0, 0.24f, 0.025f, 0.2f, 0.045f, 0.05f, 0.06f, 0.025f, 0.1f, 0.025f, NeckHeight], 24);
            g.Color("F6E7CF").Lathe(new(0, NeckHeight - 0.06f, 0), [0.085f, 0, 0.075f, 0.09f, 0.07f, 0.12f], 24);
            g.Color("B87F4C").Lathe(new(0, NeckHeight + 0.06f, 0), [0.08f, 0, 0.08f, 0.015f, 0.03f, 0.025f, 0.02f, 0.05f], 24);
            g.Ball(new(0, NeckHeight + 0.14f, 0), new(0.04f), 3);
        });
    }

    /// <summary>Builds boards, and a wall with panels up to a rail, whose grooves are darker.</summary>
    public static void Shell(Geo g, Color wall, float panelled, Color panels, Color grooves, string rail)
    {
        for (int i = 0; i < Boards; i++)
            g.Color(i % 2 == 0 ? "E9C79A" : "E3BD8D").Box((i - Boards / 2) * 0.4f, -0.02f, 0, 0.4f, 0.04f, 2.6f);
        g.Color(wall).Box(0, WallHeight / 2, WallZ + 0.03f, WallWidth, WallHeight, 0.06f);
        g.Color(panels).Box(0, panelled / 2, WallZ - 0.02f, WallWidth, panelled, 0.05f);
        for (int i = 0; i < Panels; i++)
            g.Color(grooves).Box((i - Panels / 2) * 0.25f, panelled / 2, WallZ - 0.048f, 0.02f, panelled - 0.04f, 0.01f);
        g.Color(rail).Box(0, panelled, WallZ - 0.04f, WallWidth, 0.05f, 0.08f, 0.01f);
        g.Color("wh").Box(0, 0.03f, WallZ - 0.05f, WallWidth, 0.09f, 0.06f, 0.01f);
    }

    static void Mirror(Geo g)
    {
        Arch("kr", 0.5f, WallZ - 0.09f, 0.07f);
        Arch("CFE9F2", 0.43f, WallZ - 0.105f, 0.03f);
        foreach (var (x, wide) in ((float, float)[])[(-0.2f, 0.07f), (-0.09f, 0.03f)])
            g.Color("EAF7FA").Prism(WallZ - 0.124f, WallZ - 0.12f, x, 0.5f, x + wide, 0.5f, x + 0.32f + wide, 1.3f, x + 0.32f, 1.3f);

        // a board with a round top
        void Arch(string paint, float half, float z, float deep)
        {
            const int steps = 12;
            const float arcFrom = 1.16f;                                  // where the arc begins
            Span<float> outline = stackalloc float[2 * (steps + 3)];
            (outline[0], outline[1], outline[2], outline[3]) = (-half, 0.64f - half, half, 0.64f - half);
            for (int i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
                (outline[4 + 2 * i], outline[5 + 2 * i]) = (half * cos, arcFrom + half * sin);
            }
            g.Color(paint).Prism(z, z + deep, outline);
        }
    }

    static void Curtains(Geo g)
    {
        g.Color("gd").Tube(new(-1.2f, RailHeight, RailZ), new(1.2f, RailHeight, RailZ), 0.016f, 6);
        foreach (float side in Geo.Sides)
        {
            g.Color("F28A78").Drape(side * 1.1f, side * 0.5f, 0.02f, RailHeight, RailZ, 3, 0.11f, g.Skin!, 0.78f, 0.5f);
            g.Color("ye").Ball(new(side * 0.94f, 0.79f, 0.33f), new(0.17f, 0.03f, 0.06f));
        }
    }

    static void Flags(Geo g)
    {
        for (int i = 0; i < flags.Length; i++)
        {
            float x = 0.18f * (i - flags.Length / 2), y = 1.72f + 0.127f * x * x;
            g.Color(flags[i]).Prism(0.3f, 0.31f, x - 0.065f, y, x + 0.065f, y, x, y - 0.13f);
        }
    }
}
