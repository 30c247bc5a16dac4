namespace Engine;

/// <summary>Fades everything below it, and decides whether that can be touched or used.</summary>
public class CanvasGroup : Component, IFaded
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            if (Awake) Rect.Board?.MarkForPainting();
        }
    }

    /// <summary>Whether buttons below can be used. Off: they answer no clicks, but still catch touches.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether it catches touches. Off: they go through to what lies behind.</summary>
    public bool BlocksTouches { get; set; } = true;

    /// <summary>Whether every group from here upwards lets this be used.</summary>
    internal static bool Allows(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node is RectNode { Fade: { Interactable: false } }) return false;
        return true;
    }

    internal override void OnAdded()
    {
        Rect.Fade = this;
        Rect.Board?.MarkForPainting();
    }

    internal override void OnRemoved()
    {
        Rect.Fade = null;
        Rect.Board?.MarkForPainting();
    }
}
