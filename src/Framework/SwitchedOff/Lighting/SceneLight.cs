/*
 * Copies a preset into the global lighting, and into the sun and the camera where they exist.
 */
namespace Tarn;

/// <summary>Puts a preset into effect.</summary>
static class SceneLight
{
    public static void Apply(this LightingPreset preset, Light? sun, Camera? camera)
    {
        // Fog values are written even while fog is off, so none of the preceding preset remains.
        Lighting.Sky = preset.SkyColor * preset.AmbientIntensity;
        Lighting.Equator = preset.EquatorColor * preset.AmbientIntensity;
        Lighting.Ground = preset.GroundColor * preset.AmbientIntensity;
        Lighting.Fog = preset.Fog;
        Lighting.FogColor = preset.FogColor;
        Lighting.FogStart = preset.FogStart;
        Lighting.FogEnd = preset.FogEnd;
        // Without a living sun, Lighting.Sun keeps the light it had.
        if (sun.Alive)
        {
            sun.Color = preset.SunColor;
            sun.Intensity = preset.SunIntensity;
            sun.Node.Rotation = Maths.Euler(preset.SunRotation.X, preset.SunRotation.Y, preset.SunRotation.Z);
            Lighting.Sun = sun;
        }
        if (camera.Alive) camera.Clear = preset.CameraBackground;
    }
}
