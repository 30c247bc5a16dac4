namespace Pennyway;

/// A body that turns see-through while it stands before what the player must see. `gather` lists what draws it.
public sealed class Sheer(Action<List<Renderer>> gather)
{
    const float Speed = 2.5f, Fade = 0.75f;                               // shares a second, and of its colour

    readonly List<Renderer> parts = [];
    readonly List<Material[]> solid = [], worn = [];
    float shownAlpha = -1;

    public bool On { get; private set; }
    /// 0 solid, 1 hardly there.
    public float Share { get; private set; }

    /// `target`: the share to go to; `twin` gives a material's see-through twin.
    public void Step(float target, Func<Material, Material?> twin)
    {
        Share = Maths.Towards(Share, target, Speed * Time.RealDelta);
        if (Share <= 0.01f)
        {
            if (On) End();
            return;
        }
        if (On && Redressed()) Undress();
        if (!On) Begin(twin);
        var alpha = 1 - Fade * Maths.Smooth(Share);
        if (alpha == shownAlpha) return;
        shownAlpha = alpha;
        for (var i = 0; i < parts.Count; i++)
            for (var slot = 0; slot < solid[i].Length; slot++)
                if (parts[i].Alive && solid[i][slot].Look == Look.Toon) parts[i].TintAt(slot, solid[i][slot].Tint.With(alpha));
    }

    void Begin(Func<Material, Material?> twin)
    {
        (On, shownAlpha) = (true, -1);
        gather(parts);
        foreach (var part in parts)
        {
            solid.Add(part.Materials);
            worn.Add(part.Materials = Array.ConvertAll(part.Materials, material => material.Look == Look.Toon ? twin(material) ?? material : material));
        }
    }

    /// Solid at once. Clothes that were changed meanwhile stay on.
    public void End()
    {
        Undress();
        Share = 0;
    }

    /// A skirt is sewn anew for who sits down.
    bool Redressed()
    {
        for (var i = 0; i < parts.Count; i++) if (parts[i].Alive && parts[i].Materials != worn[i]) return true;
        return false;
    }

    void Undress()
    {
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].Alive) continue;
            if (parts[i].Materials == worn[i]) parts[i].Materials = solid[i];
            for (var slot = 0; slot < parts[i].Materials.Length; slot++) parts[i].TintAt(slot, null);
        }
        On = false;
        parts.Clear();
        solid.Clear();
        worn.Clear();
    }
}
