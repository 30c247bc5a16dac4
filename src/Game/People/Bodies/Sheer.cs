namespace Pennyway;

/// <summary>Somebody who turns see-through while they stand before what the player must see, with all that they hold, wear and push.
/// `gather` lists what draws it.</summary>
public sealed class Sheer(Action<List<Renderer>> gather)
{
    const float FadeSpeed = 2.5f;                                         // shares a second
    const float MostFade = 0.64f;                                         // of its colour
    const float LookEvery = 0.2f;                                         // seconds: whether something came into the hand or left it

    // Asked several times a second for whoever stands behind the player at the till.
    static readonly List<MeshRenderer> found = [];
    static readonly List<SkinRenderer> skins = [];

    // One thing that is drawn, as it was and as it is worn now.
    readonly record struct Part(Renderer Drawn, Material[] Solid, Material[] Worn, Color?[] Tints);

    readonly List<Part> parts = [];
    readonly List<Renderer> now = [];
    float shownAlpha = -1, lookAt;

    public bool IsSheer { get; private set; }
    /// <summary>How see-through somebody is: 0 solid, 1 hardly there.</summary>
    public float Share { get; private set; }

    /// <summary>Lists what draws a body, with everything that hangs on it.</summary>
    public static void Gather(Node? body, List<Renderer> into)
    {
        if (!body.Alive) return;
        Outfit.Drawn(body, skins);
        foreach (var skin in skins) into.Add(skin);
        body.Gather(found);
        foreach (var part in found) into.Add(part);
        skins.Clear();
        found.Clear();
    }

    /// <summary>Goes on towards a share. `target`: the share to go to; `twin` gives a material's see-through twin.</summary>
    public void Step(float target, Func<Material, Material?> twin)
    {
        Share = Maths.Towards(Share, target, FadeSpeed * MathF.Max(Time.RealDelta, Time.Delta));
        if (Share <= 0.01f)
        {
            if (IsSheer) End();
            return;
        }
        if (IsSheer && Changed()) Undress();
        if (!IsSheer) Begin(twin);
        var alpha = 1 - MostFade * Maths.Smooth(Share);
        if (alpha == shownAlpha) return;
        shownAlpha = alpha;
        foreach (var part in parts)
            for (var slot = 0; slot < part.Solid.Length && part.Drawn.Alive; slot++)
            {
                var tint = part.Tints[slot] ?? part.Drawn.Tint ?? part.Solid[slot].Tint;
                if (part.Solid[slot].Look == Look.Toon) part.Drawn.TintAt(slot, tint.With(alpha));
                else if (part.Solid[slot].Look == Look.Shade) part.Drawn.TintAt(slot, Color.Lerp(Color.White, tint, alpha));
            }
    }

    void Begin(Func<Material, Material?> twin)
    {
        (IsSheer, shownAlpha, lookAt) = (true, -1, Time.Real + LookEvery);
        now.Clear();
        gather(now);
        foreach (var drawn in now)
        {
            var solid = drawn.Materials;
            var tints = new Color?[solid.Length];
            for (var slot = 0; slot < tints.Length; slot++) tints[slot] = drawn.TintAt(slot);
            var worn = Array.ConvertAll(solid, material => material.Look == Look.Toon ? twin(material) ?? material : material);
            parts.Add(new(drawn, solid, drawn.Materials = worn, tints));
        }
    }

    /// <summary>Makes somebody solid at once. Clothes that were changed meanwhile stay on.</summary>
    public void End()
    {
        Undress();
        Share = 0;
    }

    // A skirt is sewn anew for whoever sits down, and goods go into the basket.
    bool Changed()
    {
        foreach (var part in parts) if (part.Drawn.Alive && part.Drawn.Materials != part.Worn) return true;
        if (Time.Real < lookAt) return false;
        lookAt = Time.Real + LookEvery;
        now.Clear();
        gather(now);
        if (now.Count != parts.Count) return true;
        for (var i = 0; i < now.Count; i++) if (now[i] != parts[i].Drawn) return true;
        return false;
    }

    void Undress()
    {
        foreach (var part in parts)
        {
            if (!part.Drawn.Alive) continue;
            if (part.Drawn.Materials == part.Worn) part.Drawn.Materials = part.Solid;
            for (var slot = 0; slot < part.Drawn.Materials.Length; slot++)
                part.Drawn.TintAt(slot, slot < part.Tints.Length ? part.Tints[slot] : null);
        }
        IsSheer = false;
        parts.Clear();
    }
}
