using static Pennyway.CardKit;

namespace Pennyway;

// Dots and counts on buttons, and how they come up.
partial class ShopHud
{
    const float LateTapSeconds = 0.5f;

    readonly NewsDot?[] newsDots = new NewsDot?[Enum.GetValues<NewsAt>().Length];

    public NewsDot? DotOf(NewsAt about) => newsDots[(int)about];

    /// <summary>Marks a button that leads to something new with a dot.</summary>
    public void Mark(Button button, NewsAt about) => newsDots[(int)about] = button.Node.Add(new NewsDot(director, button, about));

    /// <summary>Sets how much new waits at a place; its dot shows it.</summary>
    public void Tell(NewsAt about, int waiting) => newsDots[(int)about]?.Set(waiting);

    /// <summary>Shows a count on a badge, which hides at nothing and pops up when there is something.</summary>
    public void SetBadge(Label? badge, int count, float pop)
    {
        if (!badge.Alive) return;
        badge.Text = Number(count);
        PopUp(badge.Node.Parent, count > 0, pop);
    }

    /// <summary>Shows or hides something with a pop; true when that was a change.</summary>
    public bool PopUp(Node? node, bool show, float pop)
    {
        if (!node.Alive || node.Active == show) return false;
        node.Active = show;
        if (show) Pop((RectNode)node, pop);
        return true;
    }

    /// <summary>Takes a control away whose time is up: it fades, and a tap that comes too late isn't meant for what lies below.</summary>
    public static void Lapse(RectNode control) =>
        control.Add(new CanvasGroup { Interactable = false }).FadeTo(0, LateTapSeconds).Real().With(control).OnDone(control.Destroy);

    /// <summary>Hides a control that will come again: until then its place takes late taps.</summary>
    public static void Hide(RectNode control)
    {
        control.Active = false;
        var place = UIBuild.Panel("Late", control.Parent!, Color.White.With(0)).Rect;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (control.AnchorMin, control.AnchorMax, control.Pivot);
        (place.Anchored, place.SizeDelta) = (control.Anchored, control.SizeDelta);
        Lapse(place);
    }

    /// <summary>Pops a control up where it rests, also while it was still sliding in.</summary>
    public void Pop(RectNode control, float seconds)
    {
        if (homes.TryGetValue(control, out var rest)) control.Anchored = rest;
        Juice.PopIn(control, seconds);
    }
}
