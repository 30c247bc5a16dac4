using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Neighbours served today, beside the clock: the day's three stars along a bar, over it the record to beat,
/// or that many come at this hour.</summary>
public sealed class DayCounter(ShopDirector shop) : HudPart(shop)
{
    const float BarX = 142;                                               // canvas units, of the bar
    const float BarWidth = 176;                                           // canvas units
    const float BarY = -18;                                               // canvas units
    const float NotchSize = 30;                                           // canvas units, of a star on the bar
    const float NotchGap = 24;                                            // canvas units between two of them, at least
    const float FirstNotch = 8;                                           // canvas units from the bar's left end
    const float MostSpan = 2.5f;                                          // goals that the bar reaches, at most, towards the record

    // What is told over the bar, if not the record itself
    const int NoRecord = 0;
    const int Beaten = -1;
    const int BusyHour = -2;

    static readonly Color dim = new(0.55f, 0.5f, 0.55f, 0.35f);

    RectNode strip = null!, barRect = null!;
    readonly Image[] stars = new Image[3];
    Image? bar;
    Label? count, recordLabel;
    int shown = -1, best, laidGoal = -1, laidSpan = -1, recordShown = int.MinValue;
    float target = -1;

    /// <summary>Whether it tells of the busy hour.</summary>
    public bool TellsBusyHour { get; private set; }

    /// <summary>Sets the best day before today, 0 when there is none.</summary>
    public void Beat(int record) => (best, laidSpan, recordShown) = (Math.Max(record, 0), -1, int.MinValue);

    public void Build(RectNode on)
    {
        strip = on;
        var face = strip.Get<Image>()!;
        face.TakesTouches = true;
        strip.Add(new Button { Target = face, Tinted = false, Clicked = Tell });
        count = UIBuild.Text("Text", strip, "0", 44, Palette.Ink, Align.Left);
        count.Bold = true;
        UIBuild.Anchor(count.Rect, new(0, 0.5f), new(62, 2), new(76, 56));
        recordLabel = Fitted(UIBuild.Text("Record", strip, "", 33, Faded), 24);
        UIBuild.Anchor(recordLabel.Rect, new(0, 0.5f), new(BarX, 14), new(BarWidth, 40));
        if (UIKit.Kit != null)
            barRect = UIBuild.Anchor(UIKit.Bar(strip, Palette.Mint, out bar), new(0, 0.5f), new(BarX, BarY), new(BarWidth, 20));
        else
        {
            var track = UIBuild.Panel("Track", strip, Palette.Disabled, raycast: false).Rect;
            barRect = UIBuild.Anchor(track, new(0, 0.5f), new(BarX, BarY), new(BarWidth, 14));
            bar = UIBuild.Panel("Fill", track, Palette.Mint, raycast: false);
            (bar.Rect.AnchorMin, bar.Rect.AnchorMax) = (default, new(0, 1));
            bar.Rect.OffsetMin = bar.Rect.OffsetMax = default;
        }
        for (int i = 0; i < stars.Length; i++)
        {
            stars[i] = Picture("Star", strip, Hud.Catalog.Icon("star"), new(0, 0.5f), new(BarX, BarY), NotchSize);
            stars[i].Color = dim;
        }
    }

    public void Show(int served, int goal)
    {
        served = Math.Max(served, 0);
        int span = Span(goal, best);
        if (goal != laidGoal || span != laidSpan) Lay(goal, span);
        if (served != shown) count!.Text = Number(served);
        Fill(served, goal, Math.Clamp((float)served / span, 0, 1));
        LightStars(served < 1 ? 0 : ShopProgress.StarsFor(served, goal));
        ShowRecord(served);
        if (served != shown && shown >= 0) Juice.Squash(strip, 0.06f, 0.25f);
        shown = served;
    }

    // What the figure counts, and how many earn the third star.
    void Tell()
    {
        Juice.Squash(strip, 0.06f, 0.25f);
        Hud.ToastNow(Tr.F("Bugün: {0} müşteri · {1}", Math.Max(shown, 0), Tr.F("Üç yıldız için: {0}", laidGoal)));
    }

    static int Span(int goal, int best) => goal >= best ? goal : Math.Min(best, (int)MathF.Ceiling(goal * MostSpan));

    void Lay(int goal, int span)
    {
        (laidGoal, laidSpan) = (goal, span);
        ReadOnlySpan<int> earnedAt = [1, (int)MathF.Ceiling(goal * 0.6f), goal];
        float least = BarX + FirstNotch;
        for (int i = 0; i < stars.Length; i++)
        {
            var along = BarWidth * Math.Clamp((float)earnedAt[i] / span, 0, 1);
            var x = MathF.Max(BarX + Math.Min(along, BarWidth - NotchSize / 2), least);
            stars[i].Rect.Anchored = new(x, barRect.Anchored.Y);
            least = x + NotchGap;
        }
    }

    void Fill(int served, int goal, float fill)
    {
        bar!.Color = ColorAt(served, goal);
        if (Maths.Near(fill, target)) return;
        target = fill;
        DayBar.FillTo(bar, fill);
    }

    Color ColorAt(int served, int goal)
    {
        if (best >= 1 && served > best) return Palette.Coral;
        return served >= goal ? Palette.Mustard : Palette.Mint;
    }

    void LightStars(int count)
    {
        for (int i = 0; i < stars.Length; i++)
        {
            var star = stars[i];
            if (i < count && star.Color.A <= 0.9f && shown >= 0) Juice.Squash(star.Node, 0.6f, 0.45f);
            star.Color = i < count ? Color.White : dim;
        }
    }

    /// <summary>Tells whether it is the busy hour.</summary>
    public void Busy(bool now)
    {
        if (now == TellsBusyHour) return;
        TellsBusyHour = now;
        if (shown >= 0) ShowRecord(shown);
    }

    void ShowRecord(int served)
    {
        var key = Telling(served);
        if (key == recordShown) return;
        bool falls = key == Beaten && recordShown > 0;
        recordShown = key;
        var y = key == NoRecord ? 0 : BarY;
        barRect.Anchored = barRect.Anchored with { Y = y };
        foreach (var star in stars) star.Rect.Anchored = star.Rect.Anchored with { Y = y };
        recordLabel!.Text = key switch
        {
            NoRecord => "",
            BusyHour => Tr.Get("Yoğun saat"),
            Beaten => Tr.Get("Rekor!"),
            _ => Tr.F("Rekor {0}", best),
        };
        recordLabel.Color = key < 0 ? Palette.Coral : Faded;
        if (falls || key == BusyHour) Juice.PopIn(recordLabel.Node);      // hardly wider than it stays: the pill ends beside it
    }

    int Telling(int served)
    {
        if (TellsBusyHour) return BusyHour;
        if (best < 1) return NoRecord;
        return served > best ? Beaten : best;
    }
}
