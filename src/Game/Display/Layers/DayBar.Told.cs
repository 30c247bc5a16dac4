using static Pennyway.CardKit;

namespace Pennyway;

// What the shop tells its upper edge. Most calls come again and again with the same value, so each writes only what changed.
partial class DayBar
{
    bool dayPrep, dayEnding;
    float ratingShown = -1;

    /// <summary>Where a hand points at the day's button, while it shows.</summary>
    public Vector2? DayButtonScreen =>
        closeButton is { Alive: true, Node.ActiveInTree: true } ? HandMotion.EdgeOf(ScreenRect(closeButton.Rect)) : null;

    public void SetClock(string text, bool canClose)
    {
        if (clock!.Text != text)
        {
            clock.Text = text;
            FitClock();
        }
        if (closeButton!.Node.Active == canClose) return;
        closeButton.Node.Active = canClose;
        LayDay();
    }

    // A word may be longer than the hour. All hours are as wide as the widest, or the day's button would wander with the minutes.
    void FitClock()
    {
        var widest = string.Concat(clock!.Text.Select(static letter => char.IsAsciiDigit(letter) ? '0' : letter));
        var steps = MathF.Ceiling((clock.Preferred(widest).X + 108) / ClockStep);
        var width = MathF.Max(ClockWidth, ClockStep * steps);
        if (clockPill!.SizeDelta.X == width) return;
        clockPill.SizeDelta = new(width, BarHeight);
        LayDay();
    }

    public void SetGoal(int served, int goal)
    {
        if (goal > 0 && goalStrip.Alive) Hud.Counter.Show(served, goal);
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

    /// <summary>Says whether the shop still prepares: then the day's button opens it, afterwards it closes it.</summary>
    public void SetPrep(bool prep)
    {
        dayPrep = prep;
        if (!closeButton.Alive) return;
        SetDayEnd(false);
        DressDayButton();
        FitClock();
        LayDay();
        Hud.Pop(closeButton.Rect, ShopHud.PopSeconds);
    }

    /// <summary>Says whether the last shopper has gone: then the button ends the day.</summary>
    public void SetDayEnd(bool end)
    {
        if (!closeButton.Alive || end == dayEnding) return;
        dayEnding = end;
        DressDayButton();
        LayDay();
        if (end)
        {
            Hud.Pop(closeButton.Rect, ShopHud.PopSeconds);
            Deaf(closeButton.Rect, AnswerAfter);                          // a player who goes on tapping there wanted to close
        }
        else closeButton.Node.Scale = Vector3.One;
        Shop.TillView.Layer.Evening(end && !Shop.EveningGuide.StepsBack);
    }

    // Loud only when it is the next thing to do.
    void DressDayButton()
    {
        var (text, color, icon) = (dayEnding, dayPrep) switch
        {
            (true, _) => ("Günü bitir", Palette.Lilac, "moon"),
            (_, true) => ("Aç", Palette.Mint, "sun"),
            _ => ("Kapat", Palette.Cream, "moon"),
        };
        UIBuild.SetColor(closeButton, color);
        dayLabel!.Text = Tr.Get(text);
        dayIcon!.Sprite = Catalog.Icon(icon);
        var least = dayEnding ? DayEndWidth : DayWidth;
        closeButton!.Rect.SizeDelta = new(MathF.Max(least, dayLabel.Preferred(dayLabel.Text).X + 92), BarHeight);
    }

    public void SetRush(bool busy) => Hud.Counter.Busy(busy);
}
