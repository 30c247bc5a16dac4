/*
 * Lays out a hint pill in a headless host and checks how PillFit sizes it: as wide as a short
 * text, then wrapped, shrunk and at last cut for a long one. The Pill helper builds the scene and
 * steps it, and the tests read the settled sizes. The last test covers TextInk, which measures the
 * distance between the drawn letters of two labels.
 */
namespace Pennyway.Tests.InDisplay;

public class PillFitTests
{
    const string Short = "Geri al açık";
    const string Long =
        "Mahallenin küçük dükkânı her sabah sekizde açılır ve akşam sekizde kapanır, kasada beklemek isteyen olmaz.";

    /// <summary>
    /// The caller owns the returned host and must dispose it. Limits are set before the two steps,
    /// so the sizes read afterwards already obey them.
    /// </summary>
    static (HeadlessHost Host, RectNode Pill, Label Label, PillFit Fit) Pill(
        string text, float width = 1100, int lines = 2, float floor = 0.7f)
    {
        var host = new HeadlessHost();
        UIBuild.Font = Faces.Inter();
        var root = new RectNode("Hud");
        root.Add(new Canvas());
        var label = UIKit.HintPill(root, text);
        var fit = label.Node.Get<PillFit>()!;
        (fit.MaxLines, fit.Floor) = (lines, floor);
        fit.SetMaxWidth(width);
        host.Step(0.02);
        host.Step(0.02);
        return (host, (RectNode)label.Node.Parent!, label, fit);
    }

    [Fact]
    public void A_pill_is_as_wide_as_its_text()
    {
        var (host, pill, label, fit) = Pill(Short);
        using var _ = host;
        Assert.Equal(label.Preferred(Short).X + 1 + 88, pill.Area.Width, 0.1f);
        Assert.Equal((1f, 1), (fit.Ratio, label.Lines));

        label.Text = Short + " " + Short;                              // and follows it
        host.Step(0.02);
        Assert.Equal(label.Preferred(label.Text).X + 1 + 88, pill.Area.Width, 0.1f);
        // The text hasn't changed since the last step, so this one must not measure it again.
        host.Step(0.02);
        Assert.Equal(0, host.Counts.TextsMeasured);
    }

    [Theory]
    [InlineData(1200, 2, 0.7f, 1, 1, false)]                           // lines enough at its own size
    [InlineData(820, 2, 0.7f, 0.7f, 0.99f, false)]                     // smaller letters
    [InlineData(400, 2, 0.7f, 0.7f, 0.7f, true)]                       // an ellipsis
    [InlineData(820, 2, 1, 1, 1, true)]                                // may not shrink
    public void A_long_text_wraps_then_shrinks_then_is_cut(float width, int lines, float floor, float least, float most, bool cut)
    {
        var (host, pill, label, fit) = Pill(Long, width, lines, floor);
        using var _ = host;
        // A cut text fills the pill: at width 400 it must lie between 487.9 and 488.1. An uncut
        // one may end up narrower, down to 0.7 of the width.
        Assert.InRange(pill.Area.Width, cut ? width + 87.9f : 0.7f * width, width + 88.1f);
        Assert.InRange(fit.Ratio, least, most);
        Assert.Equal(cut, fit.GaveUp);
        Assert.Equal(lines, label.Lines);
        Assert.True(TextInk.OutsideBox(label) < 6);
    }

    [Fact]
    public void Ink_tells_how_near_two_texts_come()
    {
        var (host, pill, label, _) = Pill(Short);
        using var _ = host;
        var other = UIBuild.Text("Other", pill.Parent, Short, 36, Palette.Ink);
        UIBuild.Anchor(other.Rect, new(0.5f), new(0, 10), new(600, 60));
        // Overlapping ink gives a negative gap.
        Assert.True(TextInk.Gap(label, other) < 0);
        other.Rect.Anchored = new(0, 200);
        Assert.InRange(TextInk.Gap(label, other), 150, 200);
        // A label without text has no ink, so the gap is the largest float and no limit on
        // nearness can trip over it.
        other.Text = "";
        Assert.Equal(float.MaxValue, TextInk.Gap(label, other));
    }
}
