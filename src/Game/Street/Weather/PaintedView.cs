namespace Pennyway;

/// <summary>A layer of the view painted behind an upper storey's small windows: it goes with the hour, as the real street does.</summary>
[Order(Late = FrameOrder.Late.FollowsLight)]
public sealed class PaintedView : Component
{
    public enum Kind { Sky, Horizon, Land }

    // What the light outside makes of white paint.
    static readonly (float Hour, Color Paint)[] land =
    [
        (15.5f, Color.White), (17, Color.Hex("#FFE3C2")), (18, Color.Hex("#F7BFA0")),
        (18.8f, Color.Hex("#C79AB4")), (20, Color.Hex("#7E7DB4")),
    ];

    public Kind Shows;

    /// <summary>Whether there is snow in it in winter.</summary>
    public bool Snows;

    readonly List<Renderer> pieces = [];
    ShopLight? light;
    Color shown;

    protected override void OnStart()
    {
        Node.Gather(pieces);
        light = World.First<ShopLight>();
        shown = default;
        if (Snows && World.First<SeasonDress>() is { Season: TimeOfYear.Winter }) Frost.ShowPainted(Node, winter: true);
        Follow();
    }

    protected override void LateStep() => Follow();

    void Follow()
    {
        if (!light.Alive) return;
        var paint = Shows switch
        {
            Kind.Sky => light.SkyTop?.Tint,
            Kind.Horizon => light.SkyHorizon?.Tint,
            _ => Land(light.Hour),
        } ?? Color.White;
        if (paint == shown) return;
        shown = paint;
        foreach (var piece in pieces) if (piece.Alive) piece.Tint = paint;
    }

    static Color Land(float hour)
    {
        var (from, to, way) = ShopLight.RowsAt(land, static row => row.Hour, hour);
        return Color.Lerp(from.Paint, to.Paint, way);
    }
}
