namespace Pennyway;

/// <summary>The shutter before the shop's front: slats that roll up into their case, with small slots that let the morning in.</summary>
sealed class RollerShutter
{
    public const float Bar = 0.09f;                                       // metres: its lower edge

    const float Left = -3.62f;                                            // metres
    const float Right = -0.18f;                                           // metres
    const float High = 2.24f;                                             // metres
    const float Z = 0.41f;                                                // metres: before the window boxes
    const float Slat = 0.16f;                                             // metres
    const float Middle = (Left + Right) / 2;
    const float Wide = Right - Left;
    const float Reach = 1;                                                // metres from who stands there to an umbrella's rim
    const int Count = 14;
    const int Slots = 13;

    readonly Node root, bar;
    readonly Node[] slats = new Node[Count];

    /// <summary>How far the shutter is open: 0 shut, 1 open; then nothing of it shows.</summary>
    public float Open { get; private set; }
    public Vector3 Handle => new(Middle, Open * High + Bar, Z - 0.03f);

    public RollerShutter(Node parent, MarketCatalog catalog)
    {
        root = new("Slats", new(Names.Shutter, parent));
        for (int i = 0; i < Count; i++)
            slats[i] = Made("ShutterSlat", g =>
            {
                g.Color("457F87").Box(0, 0, 0, Wide, Slat + 0.01f, 0.03f, 0.01f);
                g.Color("5C9999").Box(0, 0.03f, -0.018f, Wide, 0.05f, 0.014f, 0.006f);
                g.Color("336170").Box(0, -0.062f, -0.004f, Wide, 0.016f, 0.03f);
                g.Color("FFEDA8");
                for (var i = 0; i < Slots; i++)
                    g.Box(0.2f - Wide / 2 + i * (Wide - 0.4f) / (Slots - 1), -0.02f, -0.0165f, 0.1f, 0.016f, 0.003f);
            });
        bar = Made("ShutterBar", g =>
        {
            g.Color("F2806B").Box(0, Bar / 2, 0, Wide + 0.02f, Bar, 0.05f, 0.018f);
            g.Color("FFF2DB").Box(0, Bar / 2, -0.028f, Wide - 0.1f, 0.014f, 0.004f);
            g.Color("EDBF7A").Tube(new(-0.24f, 0.05f, -0.085f), new(0.24f, 0.05f, -0.085f), 0.03f, 10);
            foreach (float x in (ReadOnlySpan<float>)[-0.17f, 0.17f]) g.Tube(new(x, 0.05f, -0.01f), new(x, 0.05f, -0.085f), 0.02f, 8);
        });
        Made("ShutterFrame", g =>
        {
            g.Color("FFF2DB").Box(Middle, 2.33f, Z + 0.015f, Wide + 0.14f, 0.2f, 0.15f, 0.04f);
            g.Color("F2806B").Box(Middle, 2.27f, Z - 0.063f, Wide + 0.06f, 0.03f, 0.006f);
            foreach (var x in (ReadOnlySpan<float>)[Left - 0.02f, Right + 0.02f])
                g.Color("3F9C9A").Box(x, High / 2, Z, 0.07f, High, 0.08f, 0.015f);
        });
        Set(1);

        Node Made(string name, Action<Geo> build) => Geo.Shared(name, root, g =>
        {
            g.Skin = new(catalog.Toon);
            build(g);
        });
    }

    /// <summary>Whether somebody there is wholly behind the slats for who looks out of the shop.</summary>
    public bool Hides(Vector3 feet) =>
        Open <= 0 && feet is { X: > Left - Reach and < Right + Reach, Z: > 0 and < StreetLife.KerbNear };

    /// <summary>Opens the shutter so far. The slats above the opening shrink into the case, one after the other.</summary>
    public void Set(float open)
    {
        Open = Math.Clamp(open, 0, 1);
        root.Active = Open < 0.995f;
        float low = Open * High;
        bar.LocalPosition = new(Middle, low, Z);
        for (int i = 0; i < Count; i++)
        {
            var from = low + Bar + i * Slat;
            var high = MathF.Min(Slat, High - from);
            slats[i].Active = high > 0.004f;
            if (!slats[i].Active) continue;
            slats[i].LocalPosition = new(Middle, from + high / 2, Z);
            slats[i].Scale = new(1, high / Slat, 1);
        }
    }
}
