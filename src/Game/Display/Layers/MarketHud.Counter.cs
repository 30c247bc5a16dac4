/*
 * Fills the goal strip with a count, a bar with three stars and a record label, and updates them
 * as neighbours are served. BuildCounter needs goalStrip to exist and must run before ShowCounter,
 * which does the updating: it lays the stars, then moves the bar, lights stars and writes the
 * label. Each step compares with what was last shown, kept in fields, so repeated calls change
 * little. SetGoalRecord only resets those fields; its record appears with the next ShowCounter.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// Neighbours served today, on the strip under the clock: the day's three stars along a bar, and the record to beat.
partial class MarketHud
{
    const float CounterBarX = 152, CounterBarWidth = 200, CounterBarY = -16;
    const float CounterNotch = 30, CounterNotchGap = 24, CounterNotchFirst = 8;
    const float CounterSpanMost = 2.5f;                                   // the bar reaches towards the record, but no further than so many goals
    /// <summary>
    /// A label key is one of these or the record itself. Records count from 1, so neither value can
    /// be mistaken for one.
    /// </summary>
    const int NoRecord = 0, Beaten = -1;

    readonly Image[] goalStars = new Image[3];
    Image? goalFill;
    Label? goalText, counterRecord;
    /// <summary>
    /// The starting values match no real count, goal, span or key, so the first ShowCounter lays
    /// and writes everything. A goalShown of -1 also keeps that first call from animating.
    /// </summary>
    int goalShown = -1, counterBest, counterLaidGoal = -1, counterLaidSpan = -1, counterLabelShown = int.MinValue;
    float goalFillTarget = -1;

    /// The best day before today, 0 when there is none.
    public void SetGoalRecord(int best) => (counterBest, counterLaidSpan, counterLabelShown) = (Math.Max(best, 0), -1, int.MinValue);

    partial void BuildCounter()
    {
        var face = goalStrip!.Get<Image>()!;
        face.TakesTouches = true;
        goalStrip!.Add(new Button { Target = face, Tinted = false, Clicked = TellCounter });
        goalText = UIBuild.Text("Text", goalStrip, "0", 44, Palette.Ink, Align.Left);
        goalText.Bold = true;
        UIBuild.Anchor(goalText.Rect, new(0, 0.5f), new(64, 2), new(84, 60));
        counterRecord = UIBuild.Text("Record", goalStrip, "", 24, Faded, Align.Right);
        UIBuild.Anchor(counterRecord.Rect, new(0, 0.5f), new(CounterBarX, 17), new(214, 30));
        if (UIKit.Kit != null) UIBuild.Anchor(UIKit.Bar(goalStrip, Palette.Mint, out goalFill), new(0, 0.5f), new(CounterBarX, CounterBarY), new(CounterBarWidth, 20));
        else
        {
            var track = UIBuild.Panel("Track", goalStrip, Palette.Disabled, raycast: false).Rect;
            UIBuild.Anchor(track, new(0, 0.5f), new(CounterBarX, CounterBarY), new(CounterBarWidth, 14));
            goalFill = UIBuild.Panel("Fill", track, Palette.Mint, raycast: false);
            (goalFill.Rect.AnchorMin, goalFill.Rect.AnchorMax) = (default, new(0, 1));
            goalFill.Rect.OffsetMin = goalFill.Rect.OffsetMax = default;
        }
        for (int i = 0; i < goalStars.Length; i++)
        {
            goalStars[i] = Picture("Star", goalStrip!, Catalog.Icon("star"), new(0, 0.5f), new(CounterBarX, CounterBarY), CounterNotch);
            goalStars[i].Color = CounterDim;
        }
    }

    /// <summary>
    /// The goal must be above 0, because served is divided by a span that comes from it. goalShown
    /// is set last: the steps before it compare with the previous count.
    /// </summary>
    partial void ShowCounter(int served, int goal)
    {
        served = Math.Max(served, 0);
        int span = CounterSpan(goal, counterBest);
        if (goal != counterLaidGoal || span != counterLaidSpan) LayCounter(goal, span);
        if (served != goalShown) goalText!.Text = Number(served);
        FillCounter(served, goal, Math.Clamp((float)served / span, 0, 1));
        LightStars(served < 1 ? 0 : MarketProgress.StarsFor(served, goal));
        ShowRecord(served);
        if (served != goalShown && goalShown >= 0) Juice.Squash(goalStrip, 0.06f, 0.25f);
        goalShown = served;
    }

    /// What the figure counts, and how many earn the third star.
    void TellCounter()
    {
        Juice.Squash(goalStrip, 0.06f, 0.25f);
        ToastNow(Tr.F("Bugün: {0} müşteri · {1}", Math.Max(goalShown, 0), $"{Tr.Get("Üç yıldızlı gün")}: {counterLaidGoal}"));
    }

    /// <summary>
    /// How many neighbours the full bar stands for. With a goal of 20, a record of 15 gives 20, a
    /// record of 30 gives 30, and a record of 80 is cut to 50.
    /// </summary>
    static int CounterSpan(int goal, int best) => goal >= best ? goal : Math.Min(best, (int)MathF.Ceiling(goal * CounterSpanMost));

    void LayCounter(int goal, int span)
    {
        (counterLaidGoal, counterLaidSpan) = (goal, span);
        // Neighbours needed for each star: the first one, 60% of the goal rounded up, and the
        // goal. A goal of 12 gives 1, 8 and 12.
        ReadOnlySpan<int> earnedAt = [1, (int)MathF.Ceiling(goal * 0.6f), goal];
        float least = CounterBarX + CounterNotchFirst;
        for (int i = 0; i < goalStars.Length; i++)
        {
            // Each star stands at its share of the bar, but at least 24 units after the one
            // before. A goal of 2 without a record needs 1, 2 and 2, which gives 252, 352 and 376
            // instead of two stars on one spot.
            float x = MathF.Max(CounterBarX + CounterBarWidth * Math.Clamp((float)earnedAt[i] / span, 0, 1), least);
            goalStars[i].Rect.Anchored = new(x, CounterBarY);
            least = x + CounterNotchGap;
        }
    }

    void FillCounter(int served, int goal, float fill)
    {
        // Coloured before the early return, since the colour can change while the fill does not:
        // with goal and record both 20, the 21st neighbour turns a bar that is already full to
        // Coral.
        goalFill!.Color = counterBest >= 1 && served > counterBest ? Palette.Coral : served >= goal ? Palette.Mustard : Palette.Mint;
        if (Maths.Near(fill, goalFillTarget)) return;
        goalFillTarget = fill;
        FillTo(goalFill.Rect, fill);
    }

    void LightStars(int count)
    {
        for (int i = 0; i < goalStars.Length; i++)
        {
            var star = goalStars[i];
            // Only a star that was still dim jumps, and not on the first showing, when stars
            // already earned light up quietly.
            if (i < count && star.Color.A <= 0.9f && goalShown >= 0) Juice.Squash(star.Node, 0.6f, 0.45f);
            star.Color = i < count ? White : CounterDim;
        }
    }

    void ShowRecord(int served)
    {
        int key = counterBest < 1 ? NoRecord : served > counterBest ? Beaten : counterBest;
        if (key == counterLabelShown) return;
        // True only if the label showed a record just before. After SetGoalRecord the old key is
        // int.MinValue, so a record already beaten is written without the squash.
        bool falls = key == Beaten && counterLabelShown > 0;
        counterLabelShown = key;
        counterRecord!.Text = key switch { NoRecord => "", Beaten => Tr.Get("Rekor!"), _ => Tr.F("Rekor {0}", counterBest) };
        counterRecord.Color = key == Beaten ? Palette.Coral : Faded;
        if (falls) Juice.Squash(counterRecord.Node, 0.3f, 0.35f);
    }
}
