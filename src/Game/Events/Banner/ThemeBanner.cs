namespace Pennyway;

/// <summary>Pennants along the beam up to the door, over which hangs a board with the week's theme: the glass stays free for whoever comes,
/// and the beam for the lucky bead, the bell and the neighbours' cards.</summary>
public sealed class ThemeBanner : Component
{
    const int Pennants = 3;
    const int StringPieces = 6;
    const float StringLeft = -3.5f;                                       // metres
    const float StringWidth = 0.86f;                                      // metres
    const float StringHeight = 2.3f;                                      // metres
    const float StringSag = 0.03f;                                        // metres
    const float HangsAtZ = -0.16f;                                        // metres
    const float Glow = 0.9f;                                              // it is read in the dark, too

    static readonly Vector3 board = new(ShopDoor.DoorX, 2.07f, HangsAtZ);
    static readonly Color cream = new(0.99f, 0.96f, 0.9f);
    static readonly Color cord = new(0.45f, 0.4f, 0.42f);
    static readonly Color ink = new(0.3f, 0.24f, 0.28f);

    public WorldText? Words { get; private set; }

    /// <summary>Hangs a banner up; null without the catalogue's paint.</summary>
    public static ThemeBanner? Create(Node parent, ShopCatalog catalog, string text, Color color)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        var node = new Node("ThemeBanner", parent) { Position = new(board.X, StringHeight, HangsAtZ) };
        var g = new Geo { Skin = new(paint) };
        g.Color(cord);
        for (var i = 0; i < StringPieces; i++) g.Tube(On(i / (float)StringPieces), On((i + 1) / (float)StringPieces), 0.004f, 4);
        for (var i = 0; i < Pennants; i++)
        {
            var t = (i + 0.5f) / Pennants;
            g.Color(i % 2 == 0 ? color : cream);
            g.Box(On(t) - new Vector3(0, 0.04f, 0), new(0.058f, 0.058f, 0.006f), 0.002f, Maths.Euler(0, 0, 45));
        }
        g.Color(color).Box(board, new(0.9f, 0.22f, 0.03f), 0.03f);
        g.Glow = Glow;
        g.Color(cream).Box(board - new Vector3(0, 0, 0.017f), new(0.83f, 0.155f, 0.01f), 0.02f);
        g.Bake("ThemeBannerMesh", node);
        var words = new Node("ThemeText", node) { Position = board - new Vector3(0, 0, 0.025f) }.Add(new WorldText
        {
            Text = text,
            Font = catalog.Signs(text),
            Box = new(0.77f, 0.14f),
            AutoSize = true,
            MinSize = 0.3f,
            MaxSize = 1.2f,
            Bold = true,
            Align = Align.Center,
            Color = Color.Lerp(color, ink, 0.85f),
        });
        node.Add(new Sways { Degrees = new(0, 0, 0.6f), Seconds = 4.8f });
        node.Add(new StreetSide { Indoors = true });
        return node.Add(new ThemeBanner { Words = words });
    }

    // A point along the string, from 0 to 1.
    static Vector3 On(float t) => new(StringLeft + StringWidth * t, StringHeight - StringSag * MathF.Sin(MathF.PI * t), HangsAtZ);
}
