/*
 * Keeps one trauma value from 0 to 1, which Shake raises and Tick lowers in real time. While it is
 * above 0, the main camera's node is moved and rolled in the Before callback and put back in the
 * After callback. Initialize must run for any of this to show.
 */
namespace Tarn;

public enum ShakeStrength { Light, Medium, Heavy }

/// <summary>Shakes the picture, never the camera that the game sees.</summary>
public interface ICameraShake
{
    void Shake(float trauma);
    void Shake(ShakeStrength strength);
    void Stop();
}

public sealed class CameraShake(GameConfig config) : ICameraShake, IInitialize, ITick, IDisposable
{
    const float MaxOffset = 0.32f;                                // metres
    const float MaxRoll = 3;                                      // degrees
    const float Frequency = 24;                                   // noise samples a second
    /// <summary>
    /// A full trauma of 1 fades in 1 / 1.6 = 0.625 seconds.
    /// </summary>
    const float RecoveryRate = 1.6f;                              // trauma a second

    readonly float scale = Math.Max(0, config.CameraShake);
    float trauma;
    Camera? target, shaken;
    Vector3 savedPosition;
    Quaternion savedRotation;

    public void Shake(float trauma)
    {
        // Shakes add up but stop at 1; with a scale of 0 trauma stays 0 and the camera is left
        // alone.
        if (scale > 0) this.trauma = Math.Clamp(this.trauma + trauma, 0, 1);
    }

    public void Shake(ShakeStrength strength) => Shake(strength switch
    {
        ShakeStrength.Light => 0.3f,
        ShakeStrength.Medium => 0.5f,
        _ => 0.8f,
    });

    public void Stop() => trauma = 0;

    public void Initialize()
    {
        Camera.Before += Displace;
        Camera.After += Restore;
    }

    public void Tick()
    {
        if (trauma > 0) trauma = Math.Max(0, trauma - RecoveryRate * Time.RealDelta);
    }

    public void Dispose()
    {
        Camera.Before -= Displace;
        Camera.After -= Restore;
        // Puts the camera back if it is still displaced, as After no longer does it.
        Restore(shaken);
    }

    void Displace(Camera camera)
    {
        if (trauma <= 0) return;
        if (!target.Alive) target = Camera.Main;
        if (camera != target) return;

        shaken = camera;
        var node = camera.Node;
        (savedPosition, savedRotation) = (node.LocalPosition, node.LocalRotation);
        // Squared, so the shake fades out softly: at scale 1, a trauma of 0.5 gives 0.25, at most
        // 0.08 metres.
        var strength = trauma * trauma * scale;
        var aside = new Vector3(strength * MaxOffset * Noise(11.3f), strength * MaxOffset * Noise(47.9f), 0);
        // The offset is turned by the camera's rotation, so it runs across the view and not along
        // the parent's axes.
        node.LocalPosition = savedPosition + Vector3.Transform(aside, savedRotation);
        node.LocalRotation = savedRotation * Maths.Euler(0, 0, strength * MaxRoll * Noise(83.1f));
    }

    void Restore(Camera? camera)
    {
        // Only a camera displaced and not yet restored passes, so an older saved pose is never
        // written back.
        if (camera == null || camera != shaken) return;
        shaken = null;
        if (!camera.Alive) return;
        camera.Node.LocalPosition = savedPosition;
        camera.Node.LocalRotation = savedRotation;
    }

    static float Noise(float seed) => 2 * Maths.Noise(seed, Time.Real * Frequency) - 1;
}
