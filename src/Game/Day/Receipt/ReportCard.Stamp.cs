using static Pennyway.CardKit;

namespace Pennyway;

// The receipt's foot: a barcode of the day, what comes tomorrow, and the rubber stamp with the day's stars.
partial class ReportCard
{
    const float StampSize = 184;                                          // canvas units, as all here
    const float FootGap = 10;
    const float CodeWidth = 300;
    const float DrawnSize = 210;                                          // the size that the stamp's parts are placed for
    static readonly string[] verdictKeys = ["İYİ\nGÜN", "GÜZEL\nGÜN", "SÜPER\nGÜN!"];
    const string QuietKey = "SAKİN\nGÜN";

    // Answers the stamp's place.
    RectNode SlipFoot(RectNode strip, DayReport report)
    {
        var foot = Filling(Padded(Row(strip, 20), 0, FootGap), StampSize + 2 * FootGap);
        foot.Name = "Foot";
        var left = Filling(Column(foot, 8, Align.Center));
        Barcode(Filling(Row(left, 0, Align.Center), 56), report.Day);
        var next = ShopGoals.Next(Shop);
        var farewell = next.Kind == GoalKind.None ? Tr.Get("Yine bekleriz!") : Tr.F("Yarın: <b>{0}</b>", next.Title);
        Line(left, farewell, SmallText, Faded, Align.Center);
        return Space(foot, StampSize, StampSize);
    }

    // One day always has the same bars.
    static void Barcode(RectNode code, int day)
    {
        code.Name = "Barcode";
        var dice = new Dice(day * 7919);
        for (float x = 0; x < CodeWidth;)
        {
            int width = dice.Range(2, 9), gap = dice.Range(3, 9);
            Sized(Square("Bar", code, Palette.Ink).Rect, width, 0);
            Space(code, gap);
            x += width + gap;
        }
    }

    // It praises how people were served, whatever was spent. A day without a customer has nothing to be praised for.
    void Stamp(RectNode strip, RectNode place, DayReport report, float after)
    {
        const float scale = StampSize / DrawnSize;
        var quiet = report.Served < 1;
        var stars = quiet ? 0 : Math.Clamp(report.Stars, 1, verdictKeys.Length);
        var says = quiet ? QuietKey : verdictKeys[stars - 1];
        var stamp = UIBuild.Anchor(UIBuild.Rect("Stamp", place), Middle, default, new(DrawnSize));
        stamp.LocalRotation = Maths.Euler(0, 0, -14);

        var ink = StampRed.With(0.85f);
        var ring = Picture("Ring", stamp, Catalog.Icon("ring"), Middle, default, DrawnSize);
        (ring.Color, ring.Node.Active) = (ink, ring.Sprite.Alive);
        var verdict = UIBuild.Text("Verdict", stamp, Tr.Get(says), 38, ink);
        (verdict.Bold, verdict.LineSpacing) = (true, -18);
        UIBuild.Anchor(Fitted(verdict, 20).Rect, Middle, new(0, quiet ? 0 : 16), new(144, 92));        // within the ring
        for (int i = 0; i < stars; i++) Picture("Star", stamp, Catalog.Icon("star"), Middle, new((i - (stars - 1) / 2f) * 40, -52), 38);

        var group = stamp.Add(new CanvasGroup { Alpha = 0, BlocksTouches = false });
        stamp.Scale = new(2.4f * scale);
        group.FadeTo(1, 0.12f).Delay(after).Real().With(stamp);
        stamp.ScaleTo(scale, 0.2f).Ease(Ease.InQuad).Delay(after).Real().With(stamp).OnDone(() =>
        {
            strip.PunchScale(new(0.03f, -0.03f, 0.03f), 0.25f, 6, 0.6f).Real().With(strip);
            Voice?.Work.Stamp();
            Shop.Haptics?.Play(HapticType.Medium);
        });
    }
}
