namespace Pennyway;

/// <summary>The shutter before the shop's front: slats that roll up into their case, with small slots that let the morning in.</summary>
sealed class RollerShutter
{
    /// <summary>The height of the bar at the shutter's lower edge, in metres.</summary>
    public const float BarHeight = 0.09f;

    /// <summary>How far before the front snow, rain and leaves may fall and be hidden by the shutter, in metres.</summary>
    public const float HidesFromZ = CurtainZ + 0.09f;

    const float LeftX = -3.62f;                                           // metres
    const float RightX = -0.18f;                                          // metres
    const float FullHeight = 2.24f;                                       // metres
    const float CurtainZ = 0.41f;                                         // metres: before the window boxes
    const float SlatHeight = 0.16f;                                       // metres
    const float MiddleX = (LeftX + RightX) / 2;
    const float Width = RightX - LeftX;
    const float UmbrellaReach = 1;                                        // metres from whoever stands there to an umbrella's rim
    const int SlatCount = 14;
    const int SlotCount = 13;

    readonly Node root, bar;
    readonly Node[] slats = new Node[SlatCount];

    /// <summary>How far the shutter is open: 0 shut, 1 open; then nothing of it shows.</summary>
    public float OpenShare { get; private set; }
    public Vector3 Handle => new(MiddleX, OpenShare * FullHeight + BarHeight, CurtainZ - 0.03f);

    public RollerShutter(Node parent, ShopCatalog catalog)
    {
        root = new("Slats", new(Names.Shutter, parent));
        for (int i = 0; i < SlatCount; i++)
            slats[i] = Made("ShutterSlat", g =>
            {
                g.Color("457F87").Box(0, 0, 0, Width, SlatHeight + 0.01f, 0.03f, 0.01f);
                g.Color("5C9999").Box(0, 0.03f, -0.018f, Width, 0.05f, 0.014f, 0.006f);
                g.Color("336170").Box(0, -0.062f, -0.004f, Width, 0.016f, 0.03f);
                g.Color("FFEDA8");
                for (var i = 0; i < SlotCount; i++)
                    g.Box(0.2f - Width / 2 + i * (Width - 0.4f) / (SlotCount - 1), -0.02f, -0.0165f, 0.1f, 0.016f, 0.003f);
            });
        bar = Made("ShutterBar", g =>
        {
            g.Color("F2806B").Box(0, BarHeight / 2, 0, Width + 0.02f, BarHeight, 0.05f, 0.018f);
            g.Color("FFF2DB").Box(0, BarHeight / 2, -0.028f, Width - 0.1f, 0.014f, 0.004f);
            g.Color("EDBF7A").Tube(new(-0.24f, 0.05f, -0.085f), new(0.24f, 0.05f, -0.085f), 0.03f, 10);
            foreach (float x in (ReadOnlySpan<float>)[-0.17f, 0.17f]) g.Tube(new(x, 0.05f, -0.01f), new(x, 0.05f, -0.085f), 0.02f, 8);
        });
        Made("ShutterFrame", g =>
        {
            g.Color("FFF2DB").Box(MiddleX, 2.33f, CurtainZ + 0.015f, Width + 0.14f, 0.2f, 0.15f, 0.04f);
            g.Color("F2806B").Box(MiddleX, 2.27f, CurtainZ - 0.063f, Width + 0.06f, 0.03f, 0.006f);
            foreach (var x in (ReadOnlySpan<float>)[LeftX - 0.02f, RightX + 0.02f])
                g.Color("3F9C9A").Box(x, FullHeight / 2, CurtainZ, 0.07f, FullHeight, 0.08f, 0.015f);
        });
        Set(1);

        Node Made(string name, Action<Geo> build) => Geo.Shared(name, root, g =>
        {
            g.Skin = new(catalog.Toon);
            build(g);
        });
    }

    /// <summary>Whether somebody there is wholly behind the slats for whoever looks out of the shop.</summary>
    public bool Hides(Vector3 feet) =>
        OpenShare <= 0 && feet is { X: > LeftX - UmbrellaReach and < RightX + UmbrellaReach, Z: > 0 and < StreetLife.KerbNear };

    /// <summary>Opens the shutter so far. The slats above the opening shrink into the case, one after the other.</summary>
    public void Set(float open)
    {
        OpenShare = Math.Clamp(open, 0, 1);
        root.Active = OpenShare < 0.995f;
        float low = OpenShare * FullHeight;
        bar.LocalPosition = new(MiddleX, low, CurtainZ);
        for (int i = 0; i < SlatCount; i++)
        {
            var from = low + BarHeight + i * SlatHeight;
            var slatHeight = MathF.Min(SlatHeight, FullHeight - from);
            slats[i].Active = slatHeight > 0.004f;
            if (!slats[i].Active) continue;
            slats[i].LocalPosition = new(MiddleX, from + slatHeight / 2, CurtainZ);
            slats[i].Scale = new(1, slatHeight / SlatHeight, 1);
        }
    }
}
