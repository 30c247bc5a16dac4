namespace Tarn;

public enum HapticType { Selection, Light, Medium, Heavy, Success, Warning, Failure }

/// <summary>Short vibrations, where the device has them.</summary>
public interface IHapticService
{
    bool IsSupported { get; }
    void Play(HapticType type);
}

/// <summary>Vibrates by kind, never twice at once. A computer has nothing to vibrate, so there it stays still.</summary>
public sealed class HapticService(IUserSettings settings, GameConfig config) : IHapticService
{
    readonly HapticConfig haptics = config.Haptics ?? new HapticConfig();
    float lastPlayTime = float.NegativeInfinity;

    /// <summary>The device's vibrator: kind, milliseconds, strength from 1 to 255. None on a computer.</summary>
    public static Action<HapticType, int, int>? Vibrator { get; set; }

    public bool IsSupported => Vibrator != null;

    public void Play(HapticType type)
    {
        if (Vibrator == null || !settings.Haptics) return;
        if (Time.Real - lastPlayTime < haptics.MinInterval) return;
        lastPlayTime = Time.Real;
        try
        {
            Vibrator(type, haptics.DurationMs(type), haptics.Amplitude(type));
        }
        catch (Exception)
        {
            // A vibration that fails must never stop what it accompanies.
        }
    }
}
