namespace Pennyway;

/// <summary>Light that is seen only while the room's lamps are out in the dark:
/// the street's on the floor, a cooler's before its goods, the little lamp in the switch.</summary>
[Order(Late = FrameOrder.Late.FollowsLight)]
public sealed class Nightlight : Component
{
    const float DarkFrom = 0.02f;                                         // of full dusk
    const float LeastLight = 0.004f;                                      // of the lamps' light

    static readonly Vector3 front = -Vector3.UnitZ;
    static readonly Color cold = Color.Hex("#A9DCFF");

    /// <summary>Its colour by lamplight; the alpha is its strength.</summary>
    public Color Tint = Color.White;

    /// <summary>Whether the light comes from the street, where the shutter keeps it out.</summary>
    public bool FromStreet;

    readonly List<Renderer> layers = [];
    ShopLight? light;
    bool hidden;

    protected override void OnStart()
    {
        Node.Gather(layers);
        light = World.First<ShopLight>();
        Hide(true);
    }

    protected override void LateStep()
    {
        float dusk = light.Alive ? light.Dim * (FromStreet ? 1 - light.Shut : 1) : 0;
        var bright = dusk < DarkFrom;
        if (bright != hidden) Hide(bright);
        if (hidden) return;
        // all that glows in the room is drawn as bright as they burn
        var lamps = Math.Clamp(Lighting.ShopNight * Lighting.LampTone, LeastLight, 1);
        foreach (var layer in layers) if (layer.Alive) layer.Tint = Tint with { A = Tint.A * dusk / lamps };
    }

    void Hide(bool now)
    {
        hidden = now;
        foreach (var layer in layers) if (layer.Alive) layer.Hidden = now;
    }

    /// <summary>Adds a halo that faces the player.</summary>
    public static Nightlight On(Node parent, string name, Vector3 at, Vector2 half, Color color, float strength) =>
        Shared(parent, name, at, g => g.Halo(default, new(half.X, 0, 0), new(0, half.Y, 0), front, color, strength, 20));

    /// <summary>Adds the light of what keeps goods cold: it falls on them, and on the floor before it.
    /// Between the lower and the upper edge of its opening, each by height and depth.</summary>
    public static void AddTo(Unit unit, Vector2 low, Vector2 high)
    {
        var (width, depth) = (unit.Width, unit.Kind.Depth);
        Shared(unit.Body, $"Nightlight{width:0.00}-{depth:0.00}-{high.X:0.00}", default, g =>
        {
            const float goodsAlpha = 0.34f, floor = 0.3f;
            float side = width / 2 - 0.06f;
            var middle = (low + high) / 2;
            Color full = cold with { A = goodsAlpha }, half = cold with { A = 0.45f * goodsAlpha };
            g.AddShaded(front, [At(-side, middle), At(side, middle), At(side, high), At(-side, high)], [half, half, full, full]);
            g.AddShaded(front, [At(-side, low), At(side, low), At(side, middle), At(-side, middle)], [half, half, half, half]);
            g.Halo(new(0, LayerDepth.FloorLight, -0.42f - depth), new(width * 0.72f, 0, 0), new(0, 0, 0.62f), Vector3.UnitY, cold, floor);

            static Vector3 At(float x, Vector2 edge) => new(x, edge.X, edge.Y);
        });
    }

    static Nightlight Shared(Node parent, string key, Vector3 at, Action<Geo> build)
    {
        var node = Geo.Shared(key, parent, g =>
        {
            g.Skin = new(new Material("Nightlight", Look.Glow) { TwoSided = true });
            build(g);
        });
        node.LocalPosition = at;
        return node.Add(new Nightlight());
    }
}
