using static Pennyway.CardKit;

namespace Pennyway;

/// Neighbours served today, beside the clock: the day's three stars along a bar, over it the record to beat, or that the shop is crowded.
public sealed partial class DayCounter(MarketDirector shop) : HudPart(shop)
{
    const float BarX = 142, BarWidth = 176, BarY = -18;
    const float Notch = 30, NotchGap = 24, NotchFirst = 8;
    const float SpanMost = 2.5f;                                          // the bar reaches towards the record, but no further than so many goals
    const int NoRecord = 0, Beaten = -1, Crowded = -2;

    static readonly Color dim = new(0.55f, 0.5f, 0.55f, 0.35f);

    RectNode strip = null!, barRect = null!;
    readonly Image[] stars = new Image[3];
    Image? bar;
    Label? count, recordLabel;
    int shown = -1, best, laidGoal = -1, laidSpan = -1, recordShown = int.MinValue;
    float target = -1;
    bool crowded;

    /// The best day before today, 0 when there is none.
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
        if (UIKit.Kit != null) barRect = UIBuild.Anchor(UIKit.Bar(strip, Palette.Mint, out bar), new(0, 0.5f), new(BarX, BarY), new(BarWidth, 20));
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
            stars[i] = Picture("Star", strip, Hud.Catalog.Icon("star"), new(0, 0.5f), new(BarX, BarY), Notch);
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
        LightStars(served < 1 ? 0 : MarketProgress.StarsFor(served, goal));
        ShowRecord(served);
        if (served != shown && shown >= 0) Juice.Squash(strip, 0.06f, 0.25f);
        shown = served;
    }

    /// What the figure counts, and how many earn the third star.
    void Tell()
    {
        Juice.Squash(strip, 0.06f, 0.25f);
        Hud.ToastNow(Tr.F("Bugün: {0} müşteri · {1}", Math.Max(shown, 0), Tr.F("Üç yıldız için: {0}", laidGoal)));
    }

    static int Span(int goal, int best) => goal >= best ? goal : Math.Min(best, (int)MathF.Ceiling(goal * SpanMost));

    void Lay(int goal, int span)
    {
        (laidGoal, laidSpan) = (goal, span);
        ReadOnlySpan<int> earnedAt = [1, (int)MathF.Ceiling(goal * 0.6f), goal];
        float least = BarX + NotchFirst;
        for (int i = 0; i < stars.Length; i++)
        {
            float x = MathF.Max(BarX + Math.Min(BarWidth * Math.Clamp((float)earnedAt[i] / span, 0, 1), BarWidth - Notch / 2), least);
            stars[i].Rect.Anchored = new(x, barRect.Anchored.Y);
            least = x + NotchGap;
        }
    }

    void Fill(int served, int goal, float fill)
    {
        bar!.Color = best >= 1 && served > best ? Palette.Coral : served >= goal ? Palette.Mustard : Palette.Mint;
        if (Maths.Near(fill, target)) return;
        target = fill;
        DayBar.FillTo(bar, fill);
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

    public void Crowd(bool now)
    {
        if (now == crowded) return;
        crowded = now;
        if (shown >= 0) ShowRecord(shown);
    }

    void ShowRecord(int served)
    {
        int key = crowded ? Crowded : best < 1 ? NoRecord : served > best ? Beaten : best;
        if (key == recordShown) return;
        bool falls = key == Beaten && recordShown > 0;
        recordShown = key;
        var y = key == NoRecord ? 0 : BarY;
        foreach (var piece in (RectNode[])[barRect, .. stars.Select(star => star.Rect)]) piece.Anchored = piece.Anchored with { Y = y };
        recordLabel!.Text = key switch { NoRecord => "", Crowded => Tr.Get("Kalabalık"), Beaten => Tr.Get("Rekor!"), _ => Tr.F("Rekor {0}", best) };
        recordLabel.Color = key < 0 ? Palette.Coral : Faded;
        if (falls || key == Crowded) Juice.Squash(recordLabel.Node, 0.3f, 0.35f);
    }
}
