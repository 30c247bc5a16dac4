namespace Tarn;

/// Short vibrations, where the device has them.
public interface IHapticService
{
    bool IsSupported { get; }
    void Play(HapticType type);
}
