/*
 * Plays visual effects from pools, one stack of idle instances for each template. Play rents an
 * instance or builds one, places it and starts it. The instance later hands itself back through
 * the Release callback that it got in Setup.
 */
namespace Tarn;

/// <summary>Plays pooled effects; answers the effect's object, or null when there is no such effect.</summary>
public interface IFxService
{
    Node? Play(string id, Vector3 position, Quaternion? rotation = null, float scale = 1);
    Node? Play(Template? template, Vector3 position, Quaternion? rotation = null, float scale = 1);
    Node? PlayInFrontOfCamera(string id, float distance = 6, float scale = 1);
}

public sealed class FxService(GameConfig config) : IFxService, IInitialize
{
    /// <summary>
    /// The upper limit for one play. Looping particles, or an effect without any particles, end
    /// only by this.
    /// </summary>
    const float MaxLifetime = 8;                                  // seconds of game time

    readonly Dictionary<Template, Stack<FxInstance>> pools = [];
    Node? root;

    public void Initialize()
    {
        // Instances made ahead go straight into the pool through Release, inactive until the first
        // Play.
        foreach (var entry in config.Fx?.Effects ?? [])
            for (var i = 0; entry.Template != null && i < entry.Prewarm; i++) Release(Create(entry.Template));
    }

    public Node? Play(string id, Vector3 position, Quaternion? rotation = null, float scale = 1)
    {
        if (config.Fx == null) return null;
        // The first entry with the id wins, and both scales multiply: 1.5 asked for and 2 in the
        // catalog give 3.
        foreach (var entry in config.Fx.Effects)
            if (entry.Id == id) return Play(entry.Template, position, rotation, scale * entry.Scale);
        return null;
    }

    public Node? Play(Template? template, Vector3 position, Quaternion? rotation = null, float scale = 1)
    {
        if (template == null) return null;
        var effect = Rent(template);
        effect.Node.Position = position;
        effect.Node.Rotation = rotation ?? effect.OwnRotation;
        // Starts from the authored scale, not the current one, so that reuse does not add up:
        // authored 2, played at 3 and then at 1, gives 6 and then 2.
        effect.Node.Scale = effect.OwnScale * scale;
        effect.Node.Active = true;
        effect.Play(MaxLifetime);
        return effect.Node;
    }

    public Node? PlayInFrontOfCamera(string id, float distance = 6, float scale = 1)
    {
        if (Camera.Main is not { } camera) return null;
        var eye = camera.Node;
        return Play(id, eye.Position + eye.Forward * distance, Maths.Look(eye.Forward, eye.Up), scale);
    }

    FxInstance Rent(Template template)
    {
        // Idle instances may have been destroyed while they lay in the pool; those are dropped
        // here until a living one turns up.
        if (pools.TryGetValue(template, out var pool))
            while (pool.TryPop(out var idle))
                if (idle.Alive) return idle;
        return Create(template);
    }

    FxInstance Create(Template template)
    {
        if (!root.Alive) root = new("[FX Pool]");
        var node = new Node("Effect", root) { Active = false };
        template(node);
        var effect = node.Get<FxInstance>() ?? node.Add(new FxInstance());
        // Setup must come after the template has built the node and before Play changes it,
        // because it records the authored scale and rotation.
        effect.Setup(template, Release);
        return effect;
    }

    void Release(FxInstance effect)
    {
        if (!effect.Alive) return;
        effect.Node.Active = false;
        if (!pools.TryGetValue(effect.Template, out var pool)) pools[effect.Template] = pool = new();
        pool.Push(effect);
    }
}
