namespace Tarn;

/// <summary>Length and strength of each class of vibration.</summary>
public sealed class HapticConfig
{
    /// <summary>Seconds between two vibrations.</summary>
    public float MinInterval { get; init; } = 0.06f;
    public int LightMs { get; init; } = 12;
    public int MediumMs { get; init; } = 22;
    public int HeavyMs { get; init; } = 40;
    /// <summary>How strong a light vibration is, from 1 to 255.</summary>
    public int LightAmplitude { get; init; } = 60;
    public int MediumAmplitude { get; init; } = 140;
    public int HeavyAmplitude { get; init; } = 255;

    public int DurationMs(HapticType type) => Of(type, LightMs, MediumMs, HeavyMs);

    public int Amplitude(HapticType type) => Math.Clamp(Of(type, LightAmplitude, MediumAmplitude, HeavyAmplitude), 1, 255);

    static int Of(HapticType type, int light, int medium, int heavy) => type switch
    {
        HapticType.Selection or HapticType.Light => light,
        HapticType.Heavy or HapticType.Failure => heavy,
        _ => medium,
    };
}
