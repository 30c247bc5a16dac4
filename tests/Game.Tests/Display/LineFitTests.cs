/*
 * Tests how LineFit and TextFit make a text fit its box: first it shrinks, down to 0.6 of its
 * start size, and then it is cut with an ellipsis. Put builds a label in a box of a given size and
 * steps the host so that the fit has been worked out when it returns. The tests then change the
 * text or size and check that the label recovers without needless measuring.
 */
namespace Pennyway.Tests.InDisplay;

public class LineFitTests
{
    const string Sentence = "Mahallenin küçük dükkânı her sabah sekizde açılır ve akşam sekizde kapanır.";

    /// <summary>
    /// Makes a new root and canvas at each call, so a test may call it twice on one host without
    /// one label changing the other.
    /// </summary>
    static (Label Label, LineFit Fit) Put(HeadlessHost host, string text, float width, float height, Wrap wrap = Wrap.None)
    {
        UIBuild.Font = Faces.Inter();
        var root = new RectNode("Hud");
        root.Add(new Canvas());
        var label = UIBuild.Text("Text", root, text, 40, Palette.Ink);
        label.Wrap = wrap;
        UIBuild.Anchor(label.Rect, new(0.5f), default, new(width, height));
        host.Step(0.02);
        host.Step(0.02);
        return (label, label.Node.Get<LineFit>()!);
    }

    [Theory]
    [InlineData(1.1f, 1, false)]
    [InlineData(0.8f, 0.8f, false)]
    [InlineData(0.4f, 0.6f, true)]
    public void A_line_shrinks_to_its_box_and_beyond_the_floor_ends_in_an_ellipsis(float room, float ratio, bool cut)
    {
        using var host = new HeadlessHost();
        // Measures the sentence in a box with room to spare, so the second box can be a share of
        // its real width whatever the font.
        float wide = Put(host, Sentence, 3000, 60).Label.Preferred(Sentence).X;
        var (label, fit) = Put(host, Sentence, wide * room, 15);       // lower than a line: it must still show
        // At 0.8 of the width the text shrinks to 0.8. At 0.4 it stops at 0.6, which is still too
        // wide, so it is cut.
        Assert.Equal((ratio, cut, cut), (MathF.Round(fit.Ratio, 2), fit.CutOn, fit.GaveUp));
        Assert.NotEmpty(label.Letters);

        // A short text must undo it all: full size, the usual overflow and no margin left from the
        // cutting.
        label.Text = "Aç";
        host.Step(0.02);
        Assert.Equal((40f, Overflow.Overflow, default), (label.Size, label.Overflow, label.Margin));
    }

    [Fact]
    public void A_wrapped_text_shrinks_until_its_lines_fit()
    {
        using var host = new HeadlessHost();
        var (label, fit) = Put(host, Sentence, 600, 100, Wrap.Normal);
        Assert.InRange(fit.Ratio, 0.7f, 0.99f);
        Assert.False(fit.CutOn);
        Assert.True(label.Preferred(Sentence, 600).Y <= 126);
        // Twice the text in a lower box is too much even at the smallest size, so here a wrapped
        // text is cut too.
        Assert.True(Put(host, Sentence + Sentence, 600, 80, Wrap.Normal).Fit.CutOn);
    }

    [Fact]
    public void A_steady_label_is_not_measured_and_a_foreign_size_becomes_its_own()
    {
        using var host = new HeadlessHost();
        var (label, fit) = Put(host, Sentence, 900, 60);
        int before = fit.Measured;
        for (int i = 0; i < 10; i++)
        {
            // A new string with the same letters: the fit has to compare the contents, since
            // comparing references would measure again in each step.
            label.Text = new string(Sentence);
            host.Step(0.02);
        }
        Assert.Equal(before, fit.Measured);
        Assert.Equal(0, host.Counts.TextsMeasured);

        // A size set from outside becomes the new start size, so the ratio is 1 and not 0.5.
        label.Size = 20;
        host.Step(0.02);
        Assert.Equal((20f, 1f), (label.Size, fit.Ratio));
    }

    [Fact]
    public void A_refilled_label_is_sized_once_for_each_text()
    {
        using var host = new HeadlessHost();
        var (label, fit) = Put(host, "", 500, 50);
        // The lower limit of 10 isn't reached, because the floor of 0.6 * 40 = 24 comes first. No
        // step runs before the size is read, so Set has to fit the text at once.
        TextFit.Set(label, Sentence, 40, 10, 40);
        float size = label.Size;
        Assert.InRange(size, 24, 24);                                  // 0.6 of the start size is the floor
        Assert.True(fit.CutOn);
        TextFit.Set(label, "Aç", 40, 10, 40);
        Assert.Equal((40f, false), (label.Size, fit.CutOn));
        host.Step(0.02);
        // The long text again, after a short one: it must end at the same size and not shrink
        // further from the last one.
        TextFit.Set(label, Sentence, 40, 10, 40);
        Assert.Equal((size, true), (label.Size, fit.CutOn));
    }
}
