/*
 * Tests a scrolling grid that makes cells just where they are needed. A recycled grid hands views
 * that went out of sight to other indexes, while a kept one builds a cell per index and holds on
 * to it. The tests set the content's offset by hand, then let the scroll view tell the grid or
 * call Refresh, and compare the live indexes, the number of views made and their places.
 */
namespace Pennyway.Tests.InDisplay;

public class LazyGridTests
{
    /// <summary>
    /// A column takes 214 and a row 114 with the gaps; the numbers expected below follow from these
    /// two.
    /// </summary>
    static readonly Vector2 cell = new(200, 100), spacing = new(14);

    /// <summary>
    /// The content hangs from the top edge of the view and grows downwards, so a positive
    /// Anchored.Y is the distance scrolled.
    /// </summary>
    static (ScrollView Scroll, RectNode Content) List(float window)
    {
        var root = new RectNode("Hud");
        root.Add(new Canvas());
        var view = UIBuild.Anchor(new RectNode("View", root), new(0.5f), default, new(1000, window));
        var content = new RectNode("Content", view)
        {
            AnchorMin = new(0, 1),
            AnchorMax = Vector2.One,
            Pivot = new(0.5f, 1),
            SizeDelta = default,
        };
        return (view.Add(new ScrollView { Content = content }), content);
    }

    /// <summary>
    /// Lists the indexes that have a living cell, in order, so that a failure shows which are
    /// missing or too many.
    /// </summary>
    static string Live(LazyGrid grid) => string.Join(' ', Enumerable.Range(0, grid.Count).Where(i => grid.At(i).Alive));

    [Fact]
    public void Only_cells_in_sight_are_made_and_views_are_used_again()
    {
        using var host = new HeadlessHost();
        var (scroll, content) = List(100);
        var shows = new Dictionary<RectNode, int>();
        int parked = 0;
        var grid = LazyGrid.Recycled(scroll, content, cell, spacing, 4, default,
            () => new RectNode("Cell", content), (view, index) => shows[view] = index, (_, _) => parked++);
        grid.Reset(10);
        // Ten cells in four columns are three rows: 3 * 100 + 2 * 14 = 328. The window shows one
        // row, and the next is made ahead.
        Assert.Equal((328f, "0 1 2 3 4 5 6 7"), (content.SizeDelta.Y, Live(grid)));

        host.Step(0.02);
        // 328 less the window of 100: the end of the list, with the third row in sight.
        content.Anchored = new(0, 228);
        host.Step(0.02);                                               // the scroll view tells
        // The first row's four views were parked and two of them serve for 8 and 9, so the number
        // made stays 8.
        Assert.Equal(("4 5 6 7 8 9", 4, 8), (Live(grid), parked, grid.Made));
        // Cell 9 is second of four columns, centred at -321, -107, 107 and 321. Its row begins at
        // 2 * 114, and half a cell more gives 278.
        Assert.Equal(new Vector2(-107, -278), grid.At(9)!.Anchored);
        // The nodes must also lie under their parent in the order of the list, though views were
        // used again.
        for (int i = 4; i < 10; i++) Assert.Equal((i, i - 4), (shows[grid.At(i)!], grid.At(i)!.Index));

        grid.Resize(2);                                                // a short list: one row in the middle, scrolled back to its top
        Assert.Equal(("0 1", 0f, -107f, 107f), (Live(grid), content.Anchored.Y, grid.At(0)!.Anchored.X, grid.At(1)!.Anchored.X));
        Assert.Equal(8, grid.Made);
    }

    /// <summary>A whole window of cells would hold up the frame in which a card opens.</summary>
    [Fact]
    public void Where_frames_are_drawn_a_window_fills_row_by_row_from_what_is_looked_at()
    {
        using var host = new HeadlessHost();
        Screen.Live = true;
        var (scroll, content) = List(300);
        var grid = LazyGrid.Recycled(scroll, content, cell, spacing, 4, default, () => new RectNode("Cell", content), (_, _) => { });
        grid.Reset(40);
        // With Screen.Live on, Reset makes just one row at once; the others follow in later
        // frames.
        Assert.Equal("0 1 2 3", Live(grid));
        grid.ScrollTo(20);
        Assert.Equal("20 21 22 23", Live(grid));
        for (int i = 0; i < 6; i++) host.Step(0.02);
        // Five rows, 4 to 8: the filling also reaches one row above the one that was scrolled to.
        Assert.Equal(string.Join(' ', Enumerable.Range(16, 20)), Live(grid));

        grid.Reset(40);
        grid.Reset(0);                                                 // emptied while it still fills
        host.Step(0.02);
        Assert.True(SpareFrame.TakeTurn(grid), "an empty list takes the spare frames");
    }

    [Fact]
    public void A_kept_list_builds_each_cell_once_and_leaves_gaps_where_nothing_comes()
    {
        using var host = new HeadlessHost();
        var (scroll, content) = List(100);
        var built = new List<int>();
        var grid = LazyGrid.Kept(scroll, content, cell, spacing, 4, new(0, 20, 0, 30), (parent, index) =>
        {
            built.Add(index);
            // No cell comes for index 3, so twelve indexes give eleven cells.
            return index == 3 ? null : new RectNode("Cell", parent);
        });
        grid.Reset(12);
        content.Anchored = new(0, 200);
        grid.Refresh();
        content.Anchored = default;
        grid.Refresh();
        // Three rows take 328, and the padding of 20 and 30 makes it 378.
        Assert.Equal((378f, 11, null), (content.SizeDelta.Y, grid.Made, grid.At(3)));
        Assert.Equal(12, built.Distinct().Count());
        // Index 3 may be asked for again, as there is no cell to keep for it; a second call for
        // another index would be a rebuilt cell.
        Assert.All(built.GroupBy(index => index), times => Assert.True(times.Key == 3 || times.Count() == 1));
        Assert.False(grid.Warm());
    }

    [Fact]
    public void A_list_can_be_warmed_up_view_by_view()
    {
        using var host = new HeadlessHost();
        var (scroll, content) = List(300);
        var grid = LazyGrid.Recycled(scroll, content, cell, spacing, 2, default, () => new RectNode("Cell", content), (_, _) => { });
        grid.Reset(100);
        // The limit of 100 ends the loop even if Warm never says that it is done.
        int before = grid.Made, warmed = 0;
        while (warmed < 100 && grid.Warm()) warmed++;
        Assert.Equal(10, before + warmed);                             // two columns of four rows and a bit
        content.Anchored = new(0, 500);
        grid.Refresh();
        // The warmed views have to be enough after scrolling, so that no view is made while the
        // player scrolls.
        Assert.Equal(10, grid.Made);
    }
}
