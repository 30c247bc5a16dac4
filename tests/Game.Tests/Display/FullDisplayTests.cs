/*
 * Checks that pieces of a crowded display keep clear of one another and close up when one goes.
 * One test plays a grown shop at several times and collects the clashes that FullDisplay finds;
 * the other hangs three panels in a row and watches them move.
 */
namespace Pennyway.Tests.InDisplay;

/// <summary>A grown shop with all that its display may show at once, in the languages with the longest words.</summary>
public class FullDisplayTests
{
    [Theory]
    [InlineData("de", 1280, 720)]
    [InlineData("ru", 1024, 768)]
    [InlineData("ja", 2400, 1080)]
    public void Nothing_lies_on_anything_else(string language, int width, int height)
    {
        using var live = new LiveShop();
        // Size and language are set before Play, so the shop starts with them.
        Screen.Resize(width, height);
        Device.Language = language;
        live.Play(new GrownShop { Floors = ShopFloors.Count });
        live.Wait(3);
        foreach (var time in FullDisplay.Times)
        {
            FullDisplay.Fill(live.Director, time, seconds => live.Wait((float)seconds));
            // Comparing with an empty list makes a failure name the clashes along with their time.
            Assert.Equal([], FullDisplay.Clashes(live.Director).Select(clash => $"{time}: {clash}"));
        }
    }

    [Fact]
    public void What_hangs_in_a_row_moves_up_when_one_leaves()
    {
        using var hud = new Hud();
        RectNode[] things = [.. Enumerable.Range(0, 3).Select(i => UIBuild.Panel($"Thing{i}", hud.Display.Roam, Palette.Cream).Rect)];
        // Hung from last to first, so that their order in the row can come from the turn i alone
        // and not from the order of the calls.
        for (int i = 2; i >= 0; i--)
        {
            things[i].SizeDelta = new(300 + 100 * i, Pegs.RowHeight);
            hud.Display.Pegs.Hang(things[i], Peg.Row, i, waits: true);
        }
        hud.Wait(0.1f);
        var (first, second, last) = (hud.At("Thing0"), things[1].Anchored, hud.At("Thing2"));
        things[0].Active = false;
        hud.Wait(1 / 60f);
        // The gap to close is at least the 300 of the first panel; after a single frame less than
        // half of it may be done.
        Assert.InRange(second.X - things[1].Anchored.X, 1, 150);          // softly
        hud.Wait(1);
        Assert.True(hud.At("Thing2").X < last.X);
        things[0].Active = true;
        hud.Wait(1);
        Assert.Equal((first, last), (hud.At("Thing0"), hud.At("Thing2")));
    }
}
