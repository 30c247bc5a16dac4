/*
 * Gives a panel its life cycle: one Initialize that leaves it hidden, then Show and Hide in turn.
 * Both change IsVisible at once, stop the running transition, call the hooks and then either play
 * a sequence or jump to its end. FinishShow and FinishHide settle the final state on both paths.
 * Subclasses act through the hooks, where the Framework ones run before their On counterparts.
 */
namespace Tarn;

public enum UITransition { None, Fade, Pop, SlideUp, SlideDown }

/// <summary>A panel that shows and hides with a short transition. It stands in the scene from the start, hidden.</summary>
public abstract class UIView : Component
{
    /// <summary>What moves and grows; by default the view itself.</summary>
    public RectNode? Content;
    public UITransition ShowTransition = UITransition.Fade;
    public UITransition HideTransition = UITransition.Fade;
    public float ShowDuration = 0.3f;               // seconds
    public float HideDuration = 0.18f;
    /// <summary>Canvas units that the view slides when it comes or goes.</summary>
    public float SlideDistance = 220;

    /// <summary>
    /// The last transition started. Show and Hide stop it before they begin, so two never pull at
    /// the same content.
    /// </summary>
    Sequence? transition;
    /// <summary>
    /// Where the content rests, read once in Initialize. Slides are measured from it, so moving the
    /// content later does not change where it settles.
    /// </summary>
    Vector2 contentHome;
    bool initialized;

    /// <summary>
    /// Tells the intent, not the picture: true as soon as showing starts and false as soon as
    /// hiding starts, while the view may still be fading.
    /// </summary>
    public bool IsVisible { get; private set; }
    protected CanvasGroup Group { get; private set; } = null!;

    /// <summary>The button that the Enter key presses.</summary>
    public virtual Button? Main => null;

    /// <summary>
    /// The Framework hooks are for base classes such as UIPopup, which leaves the On hooks free for
    /// the concrete view.
    /// </summary>
    protected virtual void FrameworkInitialize() { }
    protected virtual void FrameworkShowing() { }
    protected virtual void FrameworkHiding() { }
    protected virtual void OnInitialize() { }
    protected virtual void OnShowing() { }
    protected virtual void OnShown() { }
    protected virtual void OnHiding() { }
    protected virtual void OnHidden() { }

    /// <summary>Called when the player presses the back key; true: the key is taken.</summary>
    protected internal virtual bool OnBackPressed() => false;

    /// <summary>
    /// Keeps a running transition from touching a view that is gone.
    /// </summary>
    protected override void OnDestroyed() => transition?.Kill();

    /// <summary>Shows the view. Done when it stands, or when the show was cut short.</summary>
    public Task Show(bool instant = false)
    {
        // Lets a view be shown before the service has reached it. It has to come first, because
        // Initialize ends by switching the node off.
        Initialize();
        if (IsVisible) return Task.CompletedTask;

        IsVisible = true;
        // A hide that is still running would otherwise end in FinishHide and switch the node off
        // under the new show.
        transition?.Kill();
        Node.Active = true;
        Group.BlocksTouches = true;
        // The view stops touches from passing through at once, but its own buttons wait for
        // FinishShow.
        Group.Interactable = false;
        FrameworkShowing();
        OnShowing();
        if (!instant && ShowTransition != UITransition.None) return Play(ShowSequence(), FinishShow);

        // An interrupted hide may have left the content shrunk or shifted, and no sequence runs
        // here to put it back.
        ResetContent();
        Group.Alpha = 1;
        FinishShow();
        return Task.CompletedTask;
    }

    public Task Hide(bool instant = false)
    {
        Initialize();
        if (!IsVisible) return Task.CompletedTask;

        IsVisible = false;
        transition?.Kill();
        Group.BlocksTouches = Group.Interactable = false;
        FrameworkHiding();
        OnHiding();
        // Under an inactive parent nobody would see the transition, so the view goes straight to
        // its end.
        if (!instant && HideTransition != UITransition.None && Node.ActiveInTree) return Play(HideSequence(), FinishHide);

        FinishHide();
        return Task.CompletedTask;
    }

    internal void Initialize()
    {
        if (initialized) return;
        // Set before the hooks run, so a hook that leads back here does not start a second round.
        initialized = true;
        Group = Node.Get<CanvasGroup>() ?? throw new InvalidOperationException($"{Node.Name} has no canvas group.");
        // Without content of its own the view moves as a whole.
        if (!Content.Alive) Content = Rect;
        contentHome = Content.Anchored;
        FrameworkInitialize();
        OnInitialize();
        Group.Alpha = 0;
        Node.Active = false;
    }

    void FinishShow()
    {
        Group.Interactable = true;
        OnShown();
    }

    /// <summary>
    /// The content is put back while the view is fully transparent, so the jump is not seen.
    /// OnHidden comes after the node is off.
    /// </summary>
    void FinishHide()
    {
        Group.Alpha = 0;
        ResetContent();
        Node.Active = false;
        OnHidden();
    }

    void ResetContent()
    {
        Content!.Scale = Vector3.One;
        Content.Anchored = contentHome;
    }

    /// <summary>
    /// Keeps the sequence so that a later call can stop it, and hangs the final step on its end.
    /// The task is the sequence's own.
    /// </summary>
    Task Play(Sequence next, Action finish)
    {
        transition = next;
        next.Real().With(Node).OnDone(finish);
        return next.AsTask();
    }

    Sequence ShowSequence()
    {
        ResetContent();
        // The starting pose is set right away, so the view does not flash up finished before the
        // first step.
        Group.Alpha = 0;
        var next = new Sequence();
        switch (ShowTransition)
        {
            case UITransition.Pop:
                // Grows from 0.82 to 1 with a slight overshoot. At the default 0.3 seconds the
                // fade takes 0.18, so the view is opaque before it has settled.
                Content!.Scale = Uniform(0.82f);
                next.Append(Content.ScaleTo(1, ShowDuration).Ease(Ease.OutBack, 1.6f));
                return next.Join(Group.FadeTo(1, ShowDuration * 0.6f));
            case UITransition.SlideUp or UITransition.SlideDown:
                // Starts one step behind: with home at 0 and a distance of 220, SlideUp begins at
                // -220 and rises to 0.
                Content!.Anchored = contentHome - SlideStep(ShowTransition);
                next.Append(Content.SlideTo(contentHome, ShowDuration).Ease(Ease.OutCubic));
                return next.Join(Group.FadeTo(1, ShowDuration * 0.7f));
            default:
                return next.Append(Group.FadeTo(1, ShowDuration).Ease(Ease.OutQuad));
        }
    }

    /// <summary>
    /// Sets no starting pose, unlike ShowSequence, so hiding a view halfway through its show goes
    /// on from where it stands.
    /// </summary>
    Sequence HideSequence()
    {
        var next = new Sequence();
        switch (HideTransition)
        {
            case UITransition.Pop:
                next.Append(Content!.ScaleTo(0.9f, HideDuration).Ease(Ease.InQuad));
                return next.Join(Group.FadeTo(0, HideDuration));
            case UITransition.SlideUp or UITransition.SlideDown:
                // Moves on in the same direction: SlideUp leaves from 0 to 220, above its home.
                next.Append(Content!.SlideTo(contentHome + SlideStep(HideTransition), HideDuration).Ease(Ease.InCubic));
                return next.Join(Group.FadeTo(0, HideDuration));
            // Serves Fade; None does not get here, because Hide finishes without a sequence.
            default:
                return next.Append(Group.FadeTo(0, HideDuration).Ease(Ease.InQuad));
        }
    }

    // The way that the content moves, on showing as on hiding.
    Vector2 SlideStep(UITransition transition) => new(0, transition == UITransition.SlideUp ? SlideDistance : -SlideDistance);

    static Vector3 Uniform(float scale) => new(scale, scale, scale);
}

/// <summary>A full screen; one is current at a time.</summary>
public abstract class UIScreen : UIView;
