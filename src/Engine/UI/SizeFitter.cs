namespace Engine;

/// <summary>Gives its rectangle the size that its own content prefers.</summary>
public class SizeFitter : Component
{
    bool width, height;

    public bool Width { get => width; set { width = value; Relayout(); } }
    public bool Height { get => height; set { height = value; Relayout(); } }

    internal override void OnAdded()
    {
        Rect.Fitter = this;
        Rect.Relayout();
    }

    internal override void OnRemoved() => Rect.Fitter = null;

    void Relayout()
    {
        if (Awake) Rect.Relayout();
    }
}
