/// <summary>Rectangles, touches and layout as the game's panels rely on them.</summary>
public class UiTests
{
    /// <summary>
    /// Clicks and touches in the order they came. `Button` writes its name here, and some tests
    /// hand the list to their components too. It starts empty for each test, as xUnit makes a new
    /// instance.
    /// </summary>
    readonly List<string> log = [];

    [Theory]
    [InlineData(1920, 1080, 1)]
    [InlineData(960, 540, 0.5f)]
    public void An_anchored_rectangle_lies_where_it_belongs_on_any_screen(int width, int height, float scale)
    {
        using var host = new HeadlessHost(width: width, height: height);
        var canvas = Canvas();
        var corner = Rect("Corner", canvas, new(1, 1), new(-20, -30), new(200, 100));
        // Stretched over its parent, so its size comes from the offsets: 200 - 10 - 30 = 160 wide
        // and 100 - 20 - 40 = 40 high. `Area` is measured from the pivot in the middle, hence -80
        // and -20.
        var inner = new RectNode("Inner", corner) { AnchorMin = default, AnchorMax = Vector2.One, OffsetMin = new(10, 20), OffsetMax = new(-30, -40) };

        Span<Vector3> four = stackalloc Vector3[4];
        inner.Corners(four);

        Assert.Equal(new Area(-80, -20, 160, 40), inner.Area);
        // The corner rectangle spans 1700 to 1900 and 950 to 1050 in canvas units, with y going
        // up. The inner one begins 10 and 20 further in, and the result is multiplied by the
        // screen's scale. Corner 0 is the lower left, corner 2 the upper right.
        Assert.Equal(new Vector3((1920 - 220 + 10) * scale, (1080 - 130 + 20) * scale, 0), four[0]);
        Assert.Equal(new Vector3((1920 - 20 - 30) * scale, (1080 - 30 - 40) * scale, 0), four[2]);
    }

    [Fact]
    public void A_canvas_below_a_moved_node_still_fills_the_screen()
    {
        using var host = new HeadlessHost();
        var shop = new Node("Shop") { Position = new(5, 6, 7), Scale = new(3) };
        var canvas = Canvas(shop);

        // Canvas coordinates count from the middle of the screen, so its upper right is half of
        // 1920 by 1080. The parent's place and its scale of 3 must not show in them.
        Assert.True(canvas.FromScreen(new(1920, 1080), out var corner));
        Assert.Equal(new Vector2(960, 540), corner);
    }

    [Fact]
    public void The_uppermost_graphic_gets_the_press_and_hidden_blocked_and_clipped_ones_do_not()
    {
        using var host = new HeadlessHost();
        var canvas = Canvas();
        var under = Button("Under", canvas, default, new(400, 400));
        var dim = Rect("Dim", canvas, new(0.5f), default, new(300, 300));
        // Fully transparent, yet it takes the press: what counts for touches is that a graphic is
        // there, not that it can be seen.
        dim.Add(new Image { Color = new(0, 0, 0, 0) });
        var group = dim.Add(new CanvasGroup());

        host.Tap(960, 540);
        Assert.Empty(log);
        Assert.True(Ui.Covers(new(960, 540)));

        // Three ways to let the press through are tried in turn. Each tap that reaches the button
        // below adds one "Under", so the count tells which layer took it.
        group.BlocksTouches = false;
        host.Tap(960, 540);
        Assert.Equal(["Under"], log);

        group.BlocksTouches = true;
        dim.Active = false;
        host.Tap(960, 540);
        Assert.Equal(["Under", "Under"], log);

        var mask = Rect("Mask", canvas, new(0, 0), default, new(100, 100));
        mask.Add(new ClipMask());
        // Its middle lies at 50 + 500 = 550, far outside the mask of 100 by 100. The lower button
        // begins at 960 - 200 = 760, so the tap at 550 can't reach that one either, and the log
        // stays at two.
        Button("Clipped", mask, new(500, 500), new(100, 100));
        host.Tap(550, 550);
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void A_button_that_is_off_feels_presses_but_no_clicks()
    {
        using var host = new HeadlessHost();
        var button = Button("Buy", Canvas(), default, new(200, 100));
        var feel = button.Node.Add(new Feel { Log = log });
        button.Interactable = false;

        host.Tap("Buy");
        Assert.Equal(["press", "release"], log);

        button.Interactable = true;
        // The button itself is on again; now a group on its canvas switches it off. `Feel` goes on
        // logging its presses, so from here the test looks for the name alone instead of comparing
        // the whole log.
        var group = button.Node.Parent!.Add(new CanvasGroup { Interactable = false });
        host.Tap("Buy");
        Assert.DoesNotContain("Buy", log);

        group.Interactable = true;
        host.Tap("Buy");
        Assert.Contains("Buy", log);
    }

    [Fact]
    public void A_tap_near_the_edge_clicks_although_the_release_shrinks_the_button()
    {
        using var host = new HeadlessHost();
        var button = Button("Buy", Canvas(), default, new(200, 100));
        button.Node.Add(new Feel { Leaps = () => button.Node.Scale = new(0.6f) });

        // The button reaches to 1060 and the tap falls at 1055. The release shrinks it to 0.6, so
        // its edge goes back to 1020 and the finger is outside by then; the click must still
        // count.
        host.Tap(960 + 95, 540);

        Assert.Equal(["Buy"], log);
    }

    [Fact]
    public void A_drag_over_buttons_scrolls_and_clicks_nothing_and_a_tap_still_clicks()
    {
        using var host = new HeadlessHost();
        var (scroll, content) = List(Canvas(), rows: 20);

        // Position 1 is the top of the list and 0 its end. Twenty rows of 90 with gaps of 10 make
        // 1990, of which 600 show, leaving 1390 to roll.
        Assert.Equal(1, scroll.Position.Y, 0.001f);
        host.Drag(960, 440, 960, 640, 0.3f);
        Assert.Empty(log);
        Assert.InRange(content.Anchored.Y, 150, 800);
        Assert.InRange(scroll.Position.Y, 0, 0.95f);

        // The list glides on after the drag. It has to rest before the position is set, or the
        // glide could carry the last row away from the tap.
        host.Until(() => scroll.Velocity == default, 10);
        scroll.Position = new(0, 0);
        host.Step(0.1);
        host.Tap("Row19");
        Assert.Equal(["Row19"], log);
    }

    [Fact]
    public void A_list_pulled_beyond_its_end_springs_back_while_the_shop_stands_still()
    {
        using var host = new HeadlessHost();
        var (scroll, content) = List(Canvas(), rows: 20);
        Time.Scale = 0;

        host.Drag(960, 640, 960, 340, 0.2f);
        // The hand pulled 300 down from the top. The content follows, but by less than the hand,
        // and springs back with the shop's clock at zero, so the list must run on real time.
        Assert.InRange(content.Anchored.Y, -299, -20);
        Assert.True(host.Until(() => MathF.Abs(content.Anchored.Y) < 1 && scroll.Velocity == default, 3));
    }

    [Fact]
    public void A_drag_goes_on_when_its_card_was_hung_elsewhere_and_hidden()
    {
        using var host = new HeadlessHost();
        var canvas = Canvas();
        var card = Rect("Card", canvas, new(0.5f), default, new(200, 200));
        card.Add(new Image());
        var carried = card.Add(new Carried { Log = log });
        // While the drag begins, the card moves to a tiny parent and is hidden, so it no longer
        // lies under the pointer. The touch must hold on to its target instead of looking for one
        // again in each frame.
        carried.Began = () =>
        {
            card.Attach(Rect("Elsewhere", canvas, default, default, new(10, 10)));
            card.Active = false;
        };

        host.Drag(960, 540, 1160, 540, 0.1f);

        Assert.Equal("begin", log[0]);
        Assert.Contains("drag", log);
        Assert.Equal("end", log[^1]);
    }

    [Fact]
    public void A_drag_can_be_handed_to_the_row_while_it_begins()
    {
        using var host = new HeadlessHost();
        var row = Rect("Row", Canvas(), new(0.5f), default, new(600, 300));
        var rowDrag = row.Add(new Carried { Log = log, Word = "row " });
        var card = Rect("Card", row, new(0.5f), default, new(200, 200));
        card.Add(new Image());
        card.Add(new Carried { Log = log, HandOn = rowDrag });

        host.Drag(960, 540, 1160, 540, 0.1f);

        // The card gets the begin and the row all that follows; the row is not told of a begin of
        // its own.
        Assert.Equal(["begin", "row drag"], log.Take(2));
        Assert.Equal("row end", log[^1]);
        // On a list this compares whole entries, so "row drag" does not count as "drag".
        Assert.DoesNotContain("drag", log);
    }

    [Fact]
    public void A_tap_shorter_than_a_frame_still_clicks()
    {
        using var host = new HeadlessHost();
        Button("Quick", Canvas(), default, new(200, 100));
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(960, 540)));
        InputPhase.Posted.Add(new(DeviceEventKind.Release, At: new(960, 540)));

        // Press and release wait in the same queue, but one frame takes the press and the next the
        // release. Taken together, the button would never be seen as down.
        host.Step(0.3);
        Assert.True(Pointer.Down && Pointer.Pressed);
        host.Step(0.3);

        Assert.True(Pointer.Released);
        Assert.Equal(["Quick"], log);
    }

    [Fact]
    public void A_press_that_the_window_took_with_it_clicks_nothing()
    {
        using var host = new HeadlessHost();
        Button("Below", Canvas(), default, new(200, 100));
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(960, 540)));
        host.Step(0.1);
        // The loss ends the press, so the next frame reports it as released and lost at once. The
        // release that comes late must not turn into a click, and the tap at the end shows that
        // nothing of the lost press stays behind.
        InputPhase.Posted.Add(new(DeviceEventKind.Lost, At: new(960, 540)));
        InputPhase.Posted.Add(new(DeviceEventKind.Release, At: new(960, 540)));       // it went up somewhere else, and is told late
        host.Step(0.1);
        Assert.True(Pointer.Released && Pointer.Lost);
        host.Step(0.1);
        Assert.Empty(log);

        host.Tap("Below");
        Assert.Equal(["Below"], log);
    }

    [Fact]
    public void A_press_counts_where_it_fell_although_the_hand_moved_on_in_the_same_frame()
    {
        using var host = new HeadlessHost();
        Button("Small", Canvas(), default, new(20, 20)).Node.Add(new Feel { Log = log });
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(960, 540)));
        // The button is 20 wide and the move goes 240 away. If the frame used the last known
        // place, the press would miss; so the move is held back and shows in `Pointer.At` a frame
        // later.
        InputPhase.Posted.Add(new(DeviceEventKind.Move, At: new(1200, 540)));
        host.Step(0.3);
        Assert.Equal(["press"], log);
        host.Step(0.3);
        Assert.Equal(new Vector2(1200, 540), Pointer.At);
    }

    [Fact]
    public void A_tap_counts_where_it_ended_although_the_hand_moved_on_in_the_same_frame()
    {
        using var host = new HeadlessHost();
        Button("Small", Canvas(), default, new(20, 20));
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(960, 540)));
        host.Step(0.3);
        InputPhase.Posted.Add(new(DeviceEventKind.Release, At: new(960, 540)));
        // The same rule for the release: the click is decided where the finger was lifted, and the
        // move beyond it waits for the next frame.
        InputPhase.Posted.Add(new(DeviceEventKind.Move, At: new(1200, 540)));
        host.Step(0.3);
        Assert.Equal(["Small"], log);
        host.Step(0.3);
        Assert.Equal(new Vector2(1200, 540), Pointer.At);
    }

    [Fact]
    public void A_card_is_measured_in_the_call_that_builds_it()
    {
        using var host = new HeadlessHost();
        var card = Rect("Card", Canvas(), new(0.5f), default, new(500, 10));
        card.Add(new StackLayout { Vertical = true, Padding = new(10, 20, 30, 40), Spacing = new(0, 5), ControlWidth = true, ExpandWidth = true });
        card.Add(new SizeFitter { Height = true });
        var first = Rect("First", card, new(0.5f), default, new(50, 100));
        var second = Rect("Second", card, new(0.5f), default, new(50, 60));
        second.Add(new StackLayout { Vertical = false });
        // The second row grows from 60 to the 200 of what is inside it, and the card needs that
        // result for its own height. Inner boxes must thus be measured before outer ones;
        // otherwise the card would come out 140 too low.
        second.Add(new SizeFitter { Height = true });
        Rect("Inside", second, new(0.5f), default, new(30, 200));

        // No frame passes in this test: this call alone must bring the sizes and places.
        Layout.Now(card);

        Assert.Equal(20 + 40 + 100 + 5 + 200, card.Area.Height);
        // 500 less 10 and 30 of padding on the sides. The two checks below show that the second
        // number of the padding is the bottom, 20, and the fourth the top, 40.
        Assert.Equal(460, first.Area.Width);
        Assert.Equal(-40, first.LocalPosition.Y + first.Area.Max.Y - card.Area.Max.Y, 0.01f);
        Assert.Equal(20, second.LocalPosition.Y + second.Area.Y - card.Area.Y, 0.01f);
    }

    [Fact]
    public void A_hidden_row_leaves_its_room_to_the_others_in_the_same_frame()
    {
        using var host = new HeadlessHost();
        var column = Rect("Column", Canvas(), new(0.5f), default, new(100, 300));
        column.Add(new StackLayout { Vertical = true });
        var first = Rect("First", column, new(0.5f), default, new(100, 100));
        var second = Rect("Second", column, new(0.5f), default, new(100, 100));
        host.Step(0.1);
        var below = second.LocalPosition.Y;

        first.Active = false;
        host.Step(0.1);

        // The column fills from the top and y goes up, so the second row rises by the 100 that the
        // first one took.
        Assert.Equal(below + 100, second.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void A_text_that_was_hidden_while_its_box_shrank_begins_at_its_left_edge()
    {
        using var host = new HeadlessHost(countDraws: true);
        var box = Rect("Box", Canvas(), new(0.5f), default, new(400, 50));
        // This font knows every letter and gives each 0.6 of the size as its width, which keeps
        // measures easy to foretell.
        var label = box.Add(new Label { Font = new("Blocks", _ => (new(), 0.6f)), Text = "Limon", Size = 20, Align = Align.Left, Wrap = Wrap.None });
        host.Step(0.1);
        var before = label.Letters[0].Min.X;

        box.Active = false;
        box.SizeDelta = new(200, 50);
        host.Step(0.1);
        box.Active = true;
        host.Step(0.1);

        // The box shrinks around its middle from 400 to 200, so its left edge goes from -200 to
        // -100. Letters kept from before it was hidden would still begin at the old edge.
        Assert.Equal(before + 100, label.Letters[0].Min.X, 0.01f);
    }

    [Fact]
    public void A_grid_centers_its_cells_and_grows_downwards()
    {
        using var host = new HeadlessHost();
        var grid = Rect("Grid", Canvas(), new(0.5f), default, new(1000, 0));
        grid.Add(new GridLayout { Cell = new(200, 100), Spacing = new(14), Columns = 3, Align = Align.Top });
        grid.Add(new SizeFitter { Height = true });
        for (var i = 0; i < 7; i++) Rect("Cell" + i, grid, new(0.5f), default, new(1, 1));

        host.Step(0.1);

        // Seven cells in three columns make three rows: 3 * 100 + 2 * 14 = 328. The box reaches
        // 164 up from its middle, so the first row's centre is at 164 - 50 = 114. The last cell
        // stands alone in its row and still keeps to the first column, at -(200 + 14).
        Assert.Equal(328, grid.Area.Height);
        Assert.Equal(new Vector3(0, 114, 0), grid.Children[1].LocalPosition);
        Assert.Equal(new Vector3(-214, -114, 0), grid.Children[6].LocalPosition);
    }

    [Fact]
    public void A_steady_screen_redraws_nothing_and_a_counter_only_its_own_canvas()
    {
        using var host = new HeadlessHost(countDraws: true);
        var canvas = Canvas();
        for (var i = 0; i < 30; i++) Button("Button" + i, canvas, new(i * 20, 0), new(15, 100));
        var counter = Rect("Counter", canvas, new(0.5f), new(0, 200), new(100, 50));
        // A canvas of its own separates the counter from the thirty buttons: a change in it costs
        // one canvas made anew, not two.
        counter.Add(new Canvas());
        var image = Rect("Digit", counter, new(0.5f), default, new(20, 20)).Add(new Image());
        host.Step(0.1);
        // The first frame builds everything, so the count is read after the second. All images
        // lack a texture and join into a single draw, even across the two canvases.
        host.Step(0.1);
        Assert.Equal((0, 1), (host.Counts.Canvases, host.Counts.UiDraws));

        // A hundred steady frames must not allocate a single byte on this thread. The frames
        // before have already let the lists grow to the size they need.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) host.Step(0.01);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        image.Color = new(1, 0, 0);
        host.Step(0.1);
        Assert.Equal(1, host.Counts.Canvases);
        image.Rect.Anchored = new(5, 0);
        host.Step(0.1);
        Assert.Equal(1, host.Counts.Canvases);
        host.Step(0.1);
        Assert.Equal(0, host.Counts.Canvases);
    }

    [Fact]
    public void A_canvas_that_comes_or_goes_makes_nothing_anew()
    {
        using var host = new HeadlessHost(countDraws: true);
        var card = Rect("Card", Canvas(), new(0.5f), default, new(100, 100));
        var sheet = card.Add(new Canvas());
        Picture(card, new(4, 4), default, new(50, 50));
        sheet.Zoom = 0.5f;
        host.Step(0.1);
        // A new zoom changes the vertices that are drawn, but no canvas is made anew for it. The
        // picture of 50 is then 35 wide on screen, 17.5 to each side of the middle.
        sheet.Zoom = 0.7f;
        host.Step(0.1);
        Assert.Equal(0, host.Counts.Canvases);
        Assert.Equal([new(-17.5f), new(17.5f)],
            new[] { 0, 2 }.Select(corner => UiDrawList.Now.Vertices[corner].At - new Vector2(Screen.Width, Screen.Height) / 2));
    }

    [Fact]
    public void Pictures_join_into_few_draws_without_changing_what_covers_what()
    {
        using var host = new HeadlessHost(countDraws: true);
        var canvas = Canvas();
        Texture red = new(4, 4), blue = new(4, 4);
        for (var i = 0; i < 10; i++)
        {
            // The pairs stand 120 apart and are at most 100 wide, so no red one covers a blue one
            // of another pair. All reds may thus go first and all blues after them: two draws
            // instead of twenty.
            Picture(canvas, red, new(i * 120 - 600, 0), new(100, 100));
            Picture(canvas, blue, new(i * 120 - 600, 0), new(50, 50));
        }
        host.Step(0.1);
        Assert.Equal([red, blue], UiDrawList.Now.Batches.Select(batch => batch.Texture));

        // This one lies over all the blues. Joined to the first reds it would end up beneath them,
        // so it needs a third draw.
        Picture(canvas, red, default, new(2000, 2000));
        host.Step(0.1);
        Assert.Equal([red, blue, red], UiDrawList.Now.Batches.Select(batch => batch.Texture));
    }

    [Fact]
    public void Masks_cut_what_is_drawn_and_groups_fade_it_also_on_inner_canvases()
    {
        using var host = new HeadlessHost(countDraws: true);
        var window = Rect("Window", Canvas(), default, new(100, 100), new(200, 200));
        window.Add(new ClipMask());
        window.Add(new CanvasGroup { Alpha = 0.5f });
        // Reaches from 50 to 200 across and from 50 to 1050 upwards, while the window spans 100 to
        // 300. What is left is 100 to 200 by 100 to 300, although the canvas in between is a
        // separate one.
        var inner = Rect("Inner", window, default, new(-50, -50), new(150, 1000));
        inner.Add(new Canvas());
        inner.Add(new Image());

        host.Step(0.1);

        var list = UiDrawList.Now;
        // Goes by way of the indices in use, so that vertices left over or cut away don't count.
        var drawn = list.Indices.Take(list.IndexCount).Select(i => list.Vertices[i]).ToArray();
        Assert.Equal((100f, 200f), (drawn.Min(point => point.At.X), drawn.Max(point => point.At.X)));
        Assert.Equal((100f, 300f), (drawn.Min(point => point.At.Y), drawn.Max(point => point.At.Y)));
        Assert.All(drawn, point => Assert.Equal(128, point.Color.A));
    }

    [Fact]
    public void Slices_keep_their_corners_and_shrink_when_the_box_is_small()
    {
        using var host = new HeadlessHost(countDraws: true);
        var sprite = new Sprite(new(100, 100), new(0, 0, 100, 100), new(0.5f), 200, new(40, 40, 40, 40));
        var rect = Rect("Panel", Canvas(), default, default, new(300, 30));
        var image = rect.Add(new Image { Sprite = sprite, Fill = Fill.Sliced, PixelsPerUnit = 0.5f });
        host.Step(0.1);

        float[] Of(Func<UiVertex, float> side) =>
            UiDrawList.Now.Vertices.Take(UiDrawList.Now.VertexCount).Select(side).Distinct().Order().ToArray();
        // Across there is room for both borders of 40. Upwards they would need 80 of only 30, so
        // they shrink to 15 each and meet in the middle; each direction shrinks by itself.
        Assert.Equal([0, 40, 260, 300], Of(point => point.At.X));
        Assert.Equal([0, 15, 30], Of(point => point.At.Y));
    }

    [Fact]
    public void A_field_takes_what_it_allows_up_to_its_limit()
    {
        using var host = new HeadlessHost();
        var rect = Rect("Field", Canvas(), new(0.5f), default, new(400, 80));
        rect.Add(new Image());
        var field = rect.Add(new TextField { Limit = 5, Allows = (_, letter) => letter != '<', Changed = log.Add, Full = () => log.Add("full"), Entered = text => log.Add("entered " + text) });

        // Ignored, as no field is selected yet. Enter leaves the field again, so the last typing
        // is ignored as well.
        host.Type("too early");
        host.Tap("Field");
        host.Type("A<yşegül");
        host.Press(Key.Backspace);
        host.Press(Key.Enter);
        host.Type("too late");

        Assert.Equal("Ayşe", field.Text);
        // The refused "<" takes no room, so five letters fit and the sixth reports "full". The
        // change is told once for the whole text, after that, and not letter by letter.
        Assert.Equal(["full", "Ayşeg", "Ayşe", "entered Ayşe"], log);
    }

    [Fact]
    public void A_field_takes_only_letters_that_will_be_seen()
    {
        using var host = new HeadlessHost();
        var before = Font.Default;
        // Answers null for letters it lacks. The field has no rule of its own here, so what it
        // refuses comes from the font. The default is shared by all tests and is put back before
        // the check.
        Font.Default = new("Capitals", code => code is >= 'A' and <= 'Z' ? (new(), 0.6f) : null);
        var rect = Rect("Field", Canvas(), new(0.5f), default, new(400, 80));
        rect.Add(new Image());
        var field = rect.Add(new TextField());
        host.Tap("Field");
        host.Type("AมB😺C");
        Font.Default = before;

        Assert.Equal("ABC", field.Text);
    }

    [Fact]
    public void A_letter_of_two_characters_is_never_cut()
    {
        using var host = new HeadlessHost();
        var before = Font.Default;
        Font.Default = new("All letters", _ => (new(), 0.6f));
        var rect = Rect("Field", Canvas(), new(0.5f), default, new(400, 80));
        rect.Add(new Image());
        var field = rect.Add(new TextField { Limit = 6 });
        // The limit counts characters, and each cat takes two: 1 + 2 + 1 + 2 = 6 fills the field.
        // Left must step over both halves of a cat at once, or Backspace would not find the "b"
        // and typing would split a pair.
        host.Tap("Field");
        host.Type("a😺b😺");
        Assert.Equal("a😺b😺", field.Text);
        host.Press(Key.Left);
        host.Press(Key.Backspace);
        host.Press(Key.Left);
        host.Type("c😺");                                                 // there is room for one character more, not for two
        Assert.Equal("ac😺😺", field.Text);
        Font.Default = before;
    }

    /// <summary>As in any other program of the desktop.</summary>
    [Fact]
    public void A_field_knows_the_usual_keys()
    {
        using var host = new HeadlessHost();
        var rect = Rect("Field", Canvas(), new(0.5f), default, new(400, 80));
        rect.Add(new Image());
        var field = rect.Add(new TextField { Limit = 12 });
        var copied = "Ada\n";
        Device.Clipboard = (() => copied, text => copied = text);
        host.Tap("Field");
        host.Type("Misket");
        // Home and Delete take the "M" away, End and Paste add "Ada" without its line break.
        foreach (var key in (ReadOnlySpan<Key>)[Key.Home, Key.Delete, Key.End, Key.Paste]) host.Press(key);
        Assert.Equal("isketAda", field.Text);
        // Cut empties the field and fills the clipboard with eight letters. The second paste finds
        // room for four more and is cut off at the limit of twelve.
        foreach (var key in (ReadOnlySpan<Key>)[Key.MarkAll, Key.Cut, Key.Paste, Key.Paste]) host.Press(key);
        Device.Clipboard = null;
        Assert.Equal(("isketAdaiske", "isketAda"), (field.Text, copied));

        // Keys and text must be taken in the order they were posted: "Kuku" replaces what is
        // marked, two Backspaces leave "Ku", then comes the "m". Handling all keys before all text
        // would give another word.
        InputPhase.Posted.AddRange([new(DeviceEventKind.KeyDown, Key: Key.MarkAll), new(DeviceEventKind.Text, Text: "Kuku"), new(DeviceEventKind.KeyDown, Key: Key.Backspace), new(DeviceEventKind.KeyDown, Key: Key.Backspace)]);
        host.Type("m");                                                   // all in one slow frame
        Assert.Equal("Kum", field.Text);
    }

    [Fact]
    public void Letters_come_where_the_caret_shows()
    {
        using var host = new HeadlessHost();
        var rect = Rect("Field", Canvas(), new(0.5f), default, new(400, 80));
        rect.Add(new Image());
        var font = new Font("Blocks", _ => (new(), 0.6f));
        Label Line(string name) => new RectNode(name, rect) { AnchorMin = default, AnchorMax = Vector2.One, SizeDelta = new(-60, -20) }.Add(new Label { Font = font, Size = 40, Align = Align.Center, Wrap = Wrap.None });
        var text = Line("Text");
        Line("Placeholder");
        var field = rect.Add(new TextField { Placeholder = "Name" });
        host.Tap("Field");
        var caret = (RectNode)World.Find("Caret")!;
        // Each letter is 0.6 * 40 = 24 wide. "Name" is 96 and centred in 400, so it begins at 200
        // - 48 = 152, and the caret has to end before that.
        Assert.InRange(caret.Anchored.X + caret.SizeDelta.X, 140, 200 - 4 * 24 / 2);     // before what the empty field asks for
        host.Type("Limon");
        host.Step(0.1);

        Assert.Equal(200 + 5 * 24 / 2, caret.Anchored.X, 0.5f);             // the word stands in the middle of the field
        host.Press(Key.Up);
        Assert.Equal(200 - 5 * 24 / 2, caret.Anchored.X, 0.5f);

        Ui.Selected = null;                                               // who comes back replaces the name by typing
        host.Tap("Field");
        field.Allows = (_, letter) => letter != '<';
        // Coming back marks the whole name. A letter that is refused must not wipe it out; the
        // next ones that are allowed replace it.
        host.Type("<");
        Assert.Equal("Limon", field.Text);
        host.Type("Nara");
        // "Nara" spans 152 to 248, so a tap in the middle at 200 falls between its second and
        // third letters.
        host.Tap("Field");
        host.Type("!");
        Assert.Equal("Na!ra", field.Text);                                 // the second press found its place in the word

        field.Select();                                                   // as a card does that opens
        host.Step(0.1);
        // After `Select` the first tap leaves everything marked instead of placing the caret, so
        // typing replaces the whole word.
        host.Tap("Field");
        host.Type("Lokum");
        Assert.Equal("Lokum", field.Text);
    }

    [Fact]
    public void A_copied_panel_answers_for_itself()
    {
        using var host = new HeadlessHost();
        var canvas = Canvas();
        var button = Button("First", canvas, new(-200, 0), new(100, 100));
        var copy = (RectNode)button.Node.Copy(canvas);
        copy.Name = "Second";
        copy.Anchored = new(200, 0);
        // Replaces the call on the copy alone. If both shared one button, the tap on "First" would
        // log "Second".
        copy.Get<Button>()!.Clicked = () => log.Add("Second");

        host.Tap("Second");
        host.Tap("First");

        Assert.Equal(["Second", "First"], log);
    }

    [Fact]
    public void A_tap_on_the_edge_counts_though_the_button_shrinks_under_the_finger()
    {
        using var host = new HeadlessHost();
        Button("Small", Canvas(), default, new(100, 100)).Node.Add(new Shrinks());
        // 48 from the middle is inside the half width of 50, but outside the 45 that remain once
        // the press has shrunk the button. The drag comes first to show that this leniency does
        // not reach as far as 300.
        var (x, y) = (Screen.Width / 2f + 48, Screen.Height / 2f);
        host.Drag(x, y, x + 300, y, 0.2f);                                // lifted elsewhere
        Assert.Empty(log);
        host.Tap(x, y);
        Assert.Equal(["Small"], log);
    }

    class Shrinks : Component, IPress
    {
        public void Press(Touch touch) => Node.Scale = new(0.9f);
        public void Release(Touch touch) => Node.Scale = Vector3.One;
    }

    /// <summary>
    /// Without a parent the canvas stands on its own. Its size is not set here, as it fills the
    /// screen.
    /// </summary>
    static RectNode Canvas(Node? parent = null)
    {
        var rect = new RectNode("Canvas", parent);
        rect.Add(new Canvas());
        return rect;
    }

    /// <summary>
    /// One point serves as both anchors and as the pivot, so the rectangle keeps its size, and `at`
    /// leads from that point of the parent to the same point of the child. With (1, 1) and (-20,
    /// -30) the upper right corner lies 20 left of and 30 below the parent's.
    /// </summary>
    static RectNode Rect(string name, Node parent, Vector2 anchor, Vector2 at, Vector2 size) =>
        new(name, parent) { AnchorMin = anchor, AnchorMax = anchor, Pivot = anchor, Anchored = at, SizeDelta = size };

    static void Picture(RectNode parent, Texture texture, Vector2 at, Vector2 size) =>
        Rect("Picture", parent, new(0.5f), at, size).Add(new RawImage { Texture = texture });

    Button Button(string name, RectNode parent, Vector2 at, Vector2 size)
    {
        var rect = Rect(name, parent, new(0.5f), at, size);
        // The image is the graphic that a press can hit; the button itself only answers to it.
        rect.Add(new Image());
        return rect.Add(new Button { Clicked = () => log.Add(name) });
    }

    [Fact]
    public void The_wheel_rolls_a_list_to_its_end_and_no_further()
    {
        using var host = new HeadlessHost();
        var (scroll, content) = List(Canvas(), rows: 20);
        void Roll(float notches)
        {
            scroll.Turn(notches);
            // The list glides to its goal, so it is read once it has had time to arrive.
            host.Wait(1);
        }
        Roll(-2);
        // Two notches move the content by 300, so one is worth 150. Fifty more would be 7500, but
        // the list ends at 1990 - 600 = 1390, and a notch back leads to 1240.
        Assert.Equal(300, content.Anchored.Y, 1f);
        Roll(-50);
        Assert.Equal(0, scroll.Position.Y, 0.01f);
        Roll(1);
        Assert.Equal(content.Area.Height - 600 - 150, content.Anchored.Y, 1f);    // what was rolled beyond the end needn't be rolled back
    }

    (ScrollView, RectNode) List(RectNode canvas, int rows)
    {
        var area = Rect("Area", canvas, new(0.5f), default, new(400, 600));
        // Invisible, but it catches touches in the gaps between the rows.
        area.Add(new Image { Color = new(0, 0, 0, 0) });
        area.Add(new ClipMask());
        // Hangs from the upper edge over the full width. `Anchored.Y` is thus 0 at the start of
        // the list and grows as it is rolled on; pulled below its start it turns negative.
        var content = new RectNode("Content", area) { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default };
        content.Add(new GridLayout { Cell = new(380, 90), Spacing = new(10), Columns = 1, Align = Align.Top });
        content.Add(new SizeFitter { Height = true });
        for (var i = 0; i < rows; i++) Button("Row" + i, content, default, new(1, 1));
        // Gives the rows their cells and the content its height before the scroll view gets it.
        Layout.Now(content);
        return (area.Add(new ScrollView { Content = content, Viewport = area }), content);
    }

    sealed class Feel : Component, IPress
    {
        /// <summary>
        /// A list of its own lets the component be used for `Leaps` without a log being given.
        /// </summary>
        public List<string> Log = [];
        public Action? Leaps;
        public void Press(Touch touch) => Log.Add("press");

        public void Release(Touch touch)
        {
            Log.Add("release");
            Leaps?.Invoke();
        }
    }

    sealed class Carried : Component, IDrag
    {
        public List<string> Log = [];
        public string Word = "";
        public Action? Began;
        public Component? HandOn;

        /// <summary>
        /// `Began` runs before the touch is handed on, and the begin is logged before both, so a
        /// test finds it first even if the card is moved or the row takes over.
        /// </summary>
        public void Begin(Touch touch)
        {
            Log.Add(Word + "begin");
            Began?.Invoke();
            if (HandOn is not null) touch.Target = HandOn;
        }

        public void Drag(Touch touch) => Log.Add(Word + "drag");
        public void End(Touch touch) => Log.Add(Word + "end");
    }
}
