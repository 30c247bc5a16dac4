namespace Engine;

/// <summary>Calls `Clicked` when it is tapped, and tints its target to show how it stands.</summary>
public class Button : Component, IPress, IClick
{
    static readonly List<Button> fading = [];

    bool interactable = true, tinted = true, pressed, over;
    Graphic? target;
    Tints tints = Tints.Usual;
    Color from, to = Color.White;
    float faded = 1;

    /// <summary>Whether it can be clicked. Off: presses still arrive, clicks do not.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            Show();
        }
    }

    /// <summary>Whether it shows its state by colour. Off: no state changes the target's colour.</summary>
    public bool Tinted
    {
        get => tinted;
        set
        {
            if (tinted == value) return;
            tinted = value;
            Show(true);
        }
    }

    /// <summary>What it tints; none: the graphic on its own node.</summary>
    public Graphic? Target
    {
        get => target;
        set
        {
            if (ReferenceEquals(target, value)) return;
            if (Awake && Tinting is { } before) before.Tint = Color.White;
            target = value;
            Show(true);
        }
    }

    public Tints Tints
    {
        get => tints;
        set
        {
            tints = value;
            Show(true);
        }
    }

    public Action? Clicked { get; set; }

    public void Press(Touch touch)
    {
        pressed = true;
        Show();
    }

    public void Release(Touch touch)
    {
        pressed = false;
        Show();
    }

    public void Click(Touch? touch = null)
    {
        if (interactable && Running && CanvasGroup.Allows(Node)) Clicked?.Invoke();
    }

    internal void Hover(bool now)
    {
        over = now;
        Show();
    }

    internal static void Reset() => fading.Clear();

    /// <summary>Moves the tints of all buttons on, in real time, also while the shop stands still.</summary>
    internal static void FadeAll()
    {
        for (var i = fading.Count - 1; i >= 0; i--)
            if (fading[i].Dead || !fading[i].Awake || fading[i].Fade()) fading.RemoveAt(i);
    }

    internal override void OnAdded() => Show(true);

    internal override void OnRemoved()
    {
        pressed = over = false;
        if (Tinting is { } graphic) graphic.Tint = Color.White;
    }

    internal void Show(bool atOnce = false)
    {
        if (!Awake || Tinting is not { } graphic) return;
        var goal = Goal;
        if (goal == to && !atOnce) return;
        (from, to, faded) = (graphic.Tint, goal, 0);
        if (atOnce || tints.Fade <= 0) Fade(1);
        else if (!fading.Contains(this)) fading.Add(this);
    }

    Graphic? Tinting => target.Alive ? target : (Node as RectNode)?.Face;

    Color Goal
    {
        get
        {
            if (!tinted) return Color.White;
            var color = !interactable ? tints.Disabled
                : pressed ? tints.Pressed
                : ReferenceEquals(Ui.Selected, this) ? tints.Selected
                : over ? tints.Over
                : tints.Normal;
            return color * tints.Multiplier;
        }
    }

    bool Fade() => Fade(faded + Time.RealDelta / MathF.Max(tints.Fade, 0.001f));

    bool Fade(float reached)
    {
        faded = MathF.Min(reached, 1);
        if (Tinting is { } graphic) graphic.Tint = Color.Lerp(from, to, faded);
        return faded >= 1;
    }
}
