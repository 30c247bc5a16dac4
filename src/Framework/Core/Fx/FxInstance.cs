namespace Tarn;

/// <summary>One effect of the pool; goes back when its particles have ended, at the latest after its time.</summary>
public sealed class FxInstance : Component
{
    readonly List<Particles> systems = [];
    Action<FxInstance> release = null!;
    float releaseAt;                                              // game time

    public Template Template { get; private set; } = null!;

    /// <summary>The scale that the effect was authored with.</summary>
    internal Vector3 OwnScale { get; private set; }
    /// <summary>The rotation that the effect was authored with.</summary>
    internal Quaternion OwnRotation { get; private set; }

    internal void Setup(Template template, Action<FxInstance> back)
    {
        (Template, release) = (template, back);
        (OwnScale, OwnRotation) = (Node.Scale, Node.LocalRotation);
        Node.Gather(systems);
    }

    internal void Play(float lifetime)
    {
        releaseAt = Time.Now + lifetime;
        foreach (var system in systems)
        {
            system.Stop();
            system.Play();
        }
    }

    protected override void Step()
    {
        if (Time.Now >= releaseAt || systems.Count > 0 && !AnyPlaying()) release(this);
    }

    bool AnyPlaying()
    {
        foreach (var system in systems)
            if (system.Alive && system.Playing) return true;
        return false;
    }
}
