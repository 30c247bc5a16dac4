namespace Tarn;

public enum ShakeStrength { Light, Medium, Heavy }

/// Shakes the picture, never the camera that the game sees.
public interface ICameraShake
{
    void Shake(float trauma);
    void Shake(ShakeStrength strength);
    void Stop();
}
