namespace Pennyway;

/// <summary>Light painted on surfaces: drawn only while its source shines, because a dark layer costs as much as a bright one.</summary>
public sealed class ShinesBy : Component
{
    public enum Kind { Lamps, Sun, Town }

    const float Dark = 0.01f;

    public Kind Source;
    /// <summary>How strong its source must be for it to shine.</summary>
    public float From = Dark;

    readonly List<Renderer> layers = [];
    bool dark;

    protected override void OnStart()
    {
        Node.Gather(layers);
        dark = false;
        Show();
    }

    protected override void LateStep() => Show();

    void Show()
    {
        bool now = Strength < From;
        if (now == dark) return;
        dark = now;
        foreach (var layer in layers) if (layer.Alive) layer.Hidden = now;
    }

    float Strength => Source switch
    {
        Kind.Sun => Lighting.SunLight.R,
        Kind.Town => Postcard.Evening != null ? 1 : Lighting.Night,                       // by day they add nothing
        _ => MathF.Max(Lighting.ShopNight * Lighting.LampTone, Lighting.Night),
    };
}
