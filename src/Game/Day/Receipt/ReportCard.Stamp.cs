using static Pennyway.CardKit;

namespace Pennyway;

/// The receipt's foot: a barcode of the day, what comes tomorrow, and the rubber stamp with the day's stars.
partial class ReportCard
{
    const int DreamsFrom = 12;                                            // level from which the day ends on what the shop saves for
    const float FootLeft = -108, StampSize = 210, LeastStamp = 120, MostStamp = 180;
    static readonly string[] VerdictKeys = ["İYİ\nGÜN", "GÜZEL\nGÜN", "SÜPER\nGÜN!"];
    const string LostKey = "ELİNE\nSAĞLIK";

    void SlipFoot(Receipt slip, DayReport report)
    {
        Barcode(slip.Face, report.Day);
        var (next, dream) = (MarketGoals.Tomorrow(Shop.NextGoal.Seen), MarketGoals.Dream(Shop.NextGoal.Seen));
        var text = Shop.Progress.Level >= DreamsFrom && dream.Kind != GoalKind.None && dream.Id != next.Id ? Tr.F("Hayalimiz: <b>{0}</b>", dream.Title)
            : next.Kind == GoalKind.None ? Tr.Get("Yine bekleriz!") : Tr.F("Yarın: <b>{0}</b>", next.Title);
        var words = UIBuild.Text("Thanks", slip.Face, text, 26, Faded);
        UIBuild.Anchor(words.Rect, new(0.5f, 0), new(FootLeft, 12), new(400, 46));
        Wrapped(words, 18, 26, -24);
    }

    /// One day always has the same bars.
    static void Barcode(RectNode face, int day)
    {
        var dice = new Dice(day * 7919);
        for (float x = -258; x < 42;)
        {
            int width = dice.Range(2, 9);
            UIBuild.Anchor(Square("Bar", face, Palette.Ink).Rect, new(0.5f, 0), new(x + width / 2f, 62), new(width, 64));
            x += width + dice.Range(3, 9);
        }
    }

    /// A day that lost money is praised for its work, not for its result.
    void Stamp(Receipt slip, int stars, bool lost, float after)
    {
        stars = Math.Clamp(stars, 1, VerdictKeys.Length);
        float size = Math.Clamp(slip.Left - 30, LeastStamp, MostStamp), scale = size / StampSize;
        var stamp = UIBuild.Anchor(UIBuild.Rect("Stamp", slip.Face), new(1, 0), default, new(StampSize));
        stamp.Pivot = Middle;
        stamp.Anchored = new(-44 - size / 2, size / 2 + 12);
        stamp.LocalRotation = Maths.Euler(0, 0, -14);

        var ink = StampRed.With(0.85f);
        var ring = Picture("Ring", stamp, Catalog.Icon("ring"), Middle, default, StampSize);
        (ring.Color, ring.Node.Active) = (ink, ring.Sprite.Alive);
        var verdict = UIBuild.Text("Verdict", stamp, Tr.Get(lost ? LostKey : VerdictKeys[stars - 1]), 38, ink);
        (verdict.Bold, verdict.LineSpacing) = (true, -18);
        UIBuild.Anchor(Fitted(verdict, 20).Rect, Middle, new(0, 16), new(138, 92));        // within the ring
        for (int i = 0; i < stars; i++) Picture("Star", stamp, Catalog.Icon("star"), Middle, new((i - (stars - 1) / 2f) * 40, -52), 38);

        var group = stamp.Add(new CanvasGroup { Alpha = 0, BlocksTouches = false });
        stamp.Scale = new(2.4f * scale);
        group.FadeTo(1, 0.12f).Delay(after).Real().With(stamp);
        stamp.ScaleTo(scale, 0.2f).Ease(Ease.InQuad).Delay(after).Real().With(stamp).OnDone(() =>
        {
            slip.Strip.PunchScale(new(0.03f, -0.03f, 0.03f), 0.25f, 6, 0.6f).Real().With(slip.Strip);
            Voice?.Work.Stamp();
            Shop.Haptics?.Play(HapticType.Medium);
        });
    }
}
