namespace Pennyway;

/// <summary>Hides a person's renderers for as long as somebody asks for it every frame.</summary>
public sealed class Veiling
{
    static readonly List<Renderer> found = [];

    readonly List<Renderer> off = [];
    int hiddenIn = -1;

    public bool Hidden { get; private set; }

    /// <summary>Whether somebody has asked for it in this frame.</summary>
    public bool Asked => Hidden && hiddenIn == Time.Frame;

    public void Hide(Node? root)
    {
        Hidden = true;
        hiddenIn = Time.Frame;
        if (!root.Alive) return;
        root.Gather(found, inactive: false);
        foreach (var renderer in found)
        {
            if (renderer.Hidden || !renderer.Enabled) continue;
            renderer.Hidden = true;
            off.Add(renderer);
        }
        found.Clear();
    }

    public void Show()
    {
        Hidden = false;
        foreach (var renderer in off) if (renderer.Alive) renderer.Hidden = false;
        off.Clear();
    }

    /// <summary>Shows again at once what is no longer the person's own, such as goods put on the belt.</summary>
    public void Release(Predicate<Node> ours)
    {
        for (var i = off.Count - 1; i >= 0; i--)
        {
            if (off[i].Alive && ours(off[i].Node)) continue;
            if (off[i].Alive) off[i].Hidden = false;
            off.RemoveAt(i);
        }
    }

    public void Lapse()
    {
        if (Hidden && !Asked) Show();
    }
}
