using static Pennyway.CardKit;

namespace Pennyway;

/// What the shop tells its display. Most calls come again and again with the same value, so each writes only what changed.
partial class MarketHud
{
    bool dayPrep, dayEnding;
    float ratingShown = -1;

    /// Where the day's button is, while it shows.
    public Vector2? DayButtonScreen => closeButton.Alive ? ShownMiddle(closeButton.Rect) : null;

    public void SetClock(string text, bool canClose)
    {
        clock!.Text = text;
        if (closeButton!.Node.Active == canClose) return;
        closeButton.Node.Active = canClose;
        LayDay();
    }

    public void SetGoal(int served, int goal)
    {
        if (goal > 0 && goalStrip.Alive) Counter.Show(served, goal);
    }

    public void SetRating(float rating)
    {
        if (!ratingText.Alive) return;
        ratingText.Text = Numbers.Tenths(rating);
        if (ratingShown < 0)
        {
            ratingShown = rating;
            return;
        }
        if (MathF.Abs(rating - ratingShown) < 0.05f) return;

        Juice.Squash(ratingPill, 0.1f, 0.3f);
        ratingText.StopTweens();
        ratingText.Color = rating > ratingShown ? UIBuild.Rise : Palette.Coral;
        ratingText.ColorTo(Palette.Ink, 0.6f).Real().With(ratingText);
        ratingShown = rating;
    }

    /// Before opening the button opens the shop, then it closes it.
    public void SetPrep(bool prep)
    {
        dayPrep = prep;
        if (!closeButton.Alive) return;
        SetDayEnd(false);
        DressDayButton();
        LayDay();
        Pop(closeButton.Rect, PopSeconds);
    }

    /// The last shopper has gone: the button ends the day.
    public void SetDayEnd(bool end)
    {
        if (!closeButton.Alive || end == dayEnding) return;
        dayEnding = end;
        DressDayButton();
        closeButton.Rect.SizeDelta = new(end ? DayEndWidth : DayWidth, BarHeight);
        LayDay();
        if (end) Pop(closeButton.Rect, PopSeconds);
        else closeButton.Node.Scale = Vector3.One;
        TillLayer.Evening(end);
    }

    /// Loud only when it is the next thing to do.
    void DressDayButton()
    {
        var (text, colour, icon) = dayEnding ? ("Günü bitir", Palette.Lilac, "moon") : dayPrep ? ("Aç", Palette.Mint, "sun") : ("Kapat", Palette.Cream, "moon");
        UIBuild.SetColour(closeButton, colour);
        dayLabel!.Text = Tr.Get(text);
        dayIcon!.Sprite = Catalog.Icon(icon);
    }

    public void SetRush(bool busy) => PopUp(rushTag, busy, PopSeconds);

    public void SetStaffOpen(bool open)
    {
        if (staffButton.Alive) staffButton.Node.Active = open;
    }

    public void SetPendingOrders(int boxes)
    {
        if (!pendingBadge.Alive) return;
        pendingBadge.Text = Number(boxes);
        pendingBadge.Node.Parent!.Active = boxes > 0;
    }

    public void SetQueue(int count)
    {
        queueBadge!.Text = Number(count);
        var badge = (RectNode)queueBadge.Node.Parent!;
        badge.Active = count > 0;
        if (count > 0) Pop(badge, 0.25f);
    }

    readonly NewsDot?[] newsDots = new NewsDot?[Enum.GetValues<NewsAt>().Length];

    public NewsDot? DotOf(NewsAt about) => newsDots[(int)about];

    /// A button that leads to something new.
    public void Mark(Button button, NewsAt about) => newsDots[(int)about] = button.Node.Add(new NewsDot(director, button, about));

    /// How much waits there.
    public void Tell(NewsAt about, int waiting) => newsDots[(int)about]?.Set(waiting);

    /// A count that hides at nothing and pops up when there is something.
    public void SetBadge(Label? badge, int count, float pop)
    {
        if (!badge.Alive) return;
        badge.Text = Number(count);
        PopUp(badge.Node.Parent, count > 0, pop);
    }

    /// True when it showed or hid just now.
    public bool PopUp(Node? node, bool show, float pop)
    {
        if (!node.Alive || node.Active == show) return false;
        node.Active = show;
        if (show) Pop((RectNode)node, pop);
        return true;
    }

    /// Pops a control up where it rests, also while it was still sliding in.
    public void Pop(RectNode control, float seconds)
    {
        if (homes.TryGetValue(control, out var rest)) control.Anchored = rest;
        Juice.PopIn(control, seconds);
    }
}
