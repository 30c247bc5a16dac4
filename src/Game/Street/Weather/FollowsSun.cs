namespace Pennyway;

/// <summary>Stretches the sun that falls through a window with the hour:
/// short about noon, long and golden before dusk, and leaning the other way once the sun has passed over the roof.</summary>
[Order(Late = FrameOrder.Late.FollowsLight)]
public sealed class FollowsSun : Component
{
    // How far into the room it reaches, and how bright it lies there.
    static readonly (float Hour, float Reach, float Strength)[] path =
    [
        (7, 1.5f, 1.1f), (9, 1.35f, 1.3f), (12.25f, 1.15f, 1.5f), (12.4f, 1.15f, 0), (12.55f, 1.15f, 1.5f),
        (14.5f, 1.2f, 1.4f), (16, 1.4f, 1.4f), (17.5f, 1.75f, 1.3f), (18.3f, 1.95f, 0.4f), (18.8f, 2, 0),
    ];

    const float OverheadHour = 12.4f;                                     // the hour at which it turns

    // The colour it takes on from three to half past four.
    static readonly Color honey = new(1, 0.70f, 0.40f);

    /// <summary>Whether only the late sun comes this far.</summary>
    public bool Late;
    /// <summary>Whether it leans with the sun. Off where many windows' sun lies in one piece: that only grows longer.</summary>
    public bool Turns = true;

    readonly List<Renderer> layers = [];
    ShopLight? light;
    float shown = -1;

    protected override void OnStart()
    {
        Node.Gather(layers);
        light = World.First<ShopLight>();
        shown = -1;
        Follow();
    }

    protected override void LateStep() => Follow();

    void Follow()
    {
        float hour = light.Alive ? light.Hour : 10;
        if (MathF.Abs(hour - shown) < 0.02f) return;
        shown = hour;
        var (from, to, t) = ShopLight.RowsAt(path, static row => row.Hour, hour);
        float strength = from.Strength + (to.Strength - from.Strength) * t;
        if (Late) strength *= Maths.Smooth(Math.Clamp(hour - 14.8f, 0, 1));
        else Node.Scale = new(hour < OverheadHour || !Turns ? 1 : -1, 1, from.Reach + (to.Reach - from.Reach) * t);
        var color = Color.Lerp(Color.White, honey, Math.Clamp((hour - 15) / 1.5f, 0, 1)) with { A = strength };
        foreach (var layer in layers) if (layer.Alive) layer.Tint = color;
    }
}
