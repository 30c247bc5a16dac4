namespace Engine;

/// <summary>Says how large its rectangle wants to be; below 0 a value is not set.</summary>
public class LayoutElement : Component, ILayout
{
    bool ignore;
    int priority = 1;
    Vector2 min = new(-1), preferred = new(-1), flexible = new(-1);

    /// <summary>Whether the parent's layout leaves this rectangle alone.</summary>
    public bool Ignore { get => ignore; set { ignore = value; Relayout(); } }
    public Vector2 Min { get => min; set { min = value; Relayout(); } }
    public Vector2 Preferred { get => preferred; set { preferred = value; Relayout(); } }
    public Vector2 Flexible { get => flexible; set { flexible = value; Relayout(); } }
    public int Priority { get => priority; set { priority = value; Relayout(); } }

    public Extent Measure(bool vertical) => vertical ? new(min.Y, preferred.Y, flexible.Y) : new(min.X, preferred.X, flexible.X);

    internal override void OnAdded() => Rect.Relayout();
    internal override void OnRemoved() => Rect.Relayout();

    void Relayout()
    {
        if (Awake) Rect.Relayout();
    }
}
