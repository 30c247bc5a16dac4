/*
 * Holds the light settings of a level as values that are fixed once the preset is created;
 * SceneLight copies them into the running scene.
 */
namespace Tarn;

/// <summary>Sun, ambient light and fog of a level.</summary>
public sealed class LightingPreset
{
    public Color SunColor { get; init; } = new(1, 0.96f, 0.9f);
    public float SunIntensity { get; init; } = 1;
    public Vector3 SunRotation { get; init; } = new(50, -35, 0);  // degrees
    public float ShadowStrength { get; init; } = 0.45f;
    public Color SkyColor { get; init; } = new(0.62f, 0.68f, 0.78f);
    public Color EquatorColor { get; init; } = new(0.52f, 0.56f, 0.63f);
    public Color GroundColor { get; init; } = new(0.36f, 0.38f, 0.43f);
    /// <summary>
    /// Multiplied into the sky, equator and ground colours when the preset is applied, so 0.5
    /// halves all three.
    /// </summary>
    public float AmbientIntensity { get; init; } = 1;
    public Color CameraBackground { get; init; } = new(0.81f, 0.89f, 0.95f);
    public bool Fog { get; init; }
    public Color FogColor { get; init; } = new(0.81f, 0.89f, 0.95f);
    public float FogStart { get; init; } = 30;                    // metres
    public float FogEnd { get; init; } = 80;
}
