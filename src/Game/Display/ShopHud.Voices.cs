namespace Pennyway;

// Everything that speaks to the player, and how the shop asks for it.
partial class ShopHud
{
    public Toasts Toasts { get; private set; } = null!;
    public CoachBubble CoachBubble { get; private set; } = null!;
    public PointingHand Hand { get; private set; } = null!;
    public ProductLabel ProductLabel { get; private set; } = null!;
    HintBubble hints = null!;
    public IdleHands IdleHands { get; private set; } = null!;

    /// <summary>Hides a layer's own hint while the coach speaks, because both stand in the same place.</summary>
    public void MakeRoom(bool coaching)
    {
        Quiet(director.ShelfView.Layer.Hint?.Node.Parent, coaching);
        Quiet(director.TillView.Layer.Hint?.Node.Parent, coaching);
        Quiet(director.Editing.Layer.Hint, coaching);
    }

    static void Quiet(Node? pill, bool quiet)
    {
        if (!pill.Alive) return;
        var group = pill.Get<CanvasGroup>() ?? pill.Add(new CanvasGroup());
        group.Alpha = quiet ? 0 : 1;
    }

    public bool Coaching => CoachBubble.Coaching;
    public bool HintShowing => hints.Showing;

    /// <summary>Whether the player reads or watches something that goes by itself: what can wait lets them finish.</summary>
    public bool Telling => HintShowing || Toasts.ShownLine != null || director.TodayNote.Reading || director.Features.Perform;

    /// <summary>What the hand shows now, on screen: a place to tap, or a drag.</summary>
    public (Vector2 From, Vector2 To)? HandShows => Hand.Pointing;

    /// <summary>Shows a short message. The text is already in the player's language.</summary>
    public void Toast(string? text) => Toasts.Say(text);

    public void ToastLater(string text) => Toasts.SayLater(text);
    public void ToastLater(Func<string?> news) => Toasts.SayLater(news);

    /// <summary>Says a line in place of the one that shows; those that wait still wait.</summary>
    public void ToastNow(string? text) => Toasts.SayNow(text);

    /// <summary>Says why something can't be done: at once, for it answers a tap, whatever else is being told.</summary>
    public void Refuse(string why)
    {
        ToastNow(why);
        director.Sounds.Error();
    }

    /// <summary>Says the cat's line. Repeating it changes nothing, so callers may post theirs each frame. Null: nothing to say.</summary>
    public void Coach(string? line) => CoachBubble.Say(line);

    /// <summary>Shows a bubble at a place on screen that is asked for each frame;
    /// when it has none, the bubble goes. False: there is no place for it, and nothing was said.</summary>
    public bool ShowHint(string text, Func<Vector2?> anchor, float seconds, float lift, string? nods = null) =>
        hints.Show(text, anchor, seconds, lift, nods);
    public void HideHint() => hints.Hide();

    /// <summary>Points the hand at a place on screen; whoever wants it asks for it each frame.</summary>
    public void Point(Vector2? at, HandSide side = HandSide.Free) => Hand.Point(at, side);

    /// <summary>Shows a drag with the hand.</summary>
    public void Drag(Vector2? from, Vector2? to) => Hand.Drag(from, to);
}
