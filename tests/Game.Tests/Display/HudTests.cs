/*
 * Tests the shop's display as a whole: where controls stand, how they slide in and out between
 * modes, what a steady frame costs and how cards, row pieces and the keypad behave. A test usually
 * notes a place at rest, disturbs the display in the middle of a movement, waits and compares with
 * that place. The waits are therefore part of the tests: short ones catch a movement under way,
 * long ones let it end. Places are read through Hud.At or as screen rectangles from CardKit.
 */
namespace Pennyway.Tests.InDisplay;

public class HudTests
{
    /// <summary>
    /// Gives the bar, the counter, the docks and the rounds something to show, so that the tests
    /// measure a busy display and not an empty one.
    /// </summary>
    static void Fill(ShopHud hud)
    {
        hud.Bar.SetPrep(false);
        hud.Bar.SetClock("Gün 128 · 14:20", canClose: true);
        hud.Counter.Beat(41);
        hud.Bar.SetGoal(23, 30);
        hud.Bar.SetRating(4.2f);
        hud.Bar.SetLevel(47, 0.6f);
        hud.Bar.SetRush(true);
        hud.Docks.SetQueue(3);
        hud.Rounds.Add(NewsAt.Tasks, "clipboard", "Görevler", () => { });
        hud.Rounds.Set(NewsAt.Tasks, has: true, 2);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2400, 1080)]
    public void No_control_covers_another_and_none_leaves_the_screen(int width, int height)
    {
        using var hud = new Hud(width, height);
        Fill(hud.Display);
        hud.Wait(1);
        string[] names = ["Level", "Rating", "Clock", "Close", "Goal", "Tasks", "Till", "Order", "Edit", "Notebook", "Staff"];
        var areas = Array.ConvertAll(names, name => CardKit.ScreenRect(hud.Control(name)));
        for (int i = 0; i < areas.Length; i++)
        {
            var area = areas[i];
            Assert.True(area.X >= 0 && area.Y >= 0 && area.Max.X <= width && area.Max.Y <= height, $"{names[i]} leaves the screen");
            // Compares with the earlier ones only, so each pair is checked once and no control
            // with itself.
            for (int j = 0; j < i; j++) Assert.False(Meet(areas[i], areas[j]), $"{names[i]} covers {names[j]}");
        }
    }

    /// <summary>
    /// Lets edges overlap by one unit, for rounding: an area that ends at 100 and one that begins
    /// at 99 don't meet, but one that begins at 98 does.
    /// </summary>
    static bool Meet(Area a, Area b) => a.X < b.Max.X - 1 && b.X < a.Max.X - 1 && a.Y < b.Max.Y - 1 && b.Y < a.Max.Y - 1;

    [Fact]
    public void A_steady_display_redraws_measures_and_allocates_nothing()
    {
        using var hud = new Hud();
        Fill(hud.Display);
        // Sliding in and first measuring have to be over, or their work would be counted too.
        hud.Wait(3);
        var (canvases, texts, before) = (0, 0, GC.GetAllocatedBytesForCurrentThread());
        for (int i = 0; i < 120; i++)
        {
            hud.Host.Step(1 / 60.0);
            canvases += hud.Host.Counts.Canvases;
            texts += hud.Host.Counts.TextsMeasured;
        }
        // The byte count is read before Equal is called, so whatever the assertion allocates isn't
        // counted. A single redraw, measured text or byte in 120 frames fails the test.
        Assert.Equal((0, 0, 0), (canvases, texts, GC.GetAllocatedBytesForCurrentThread() - before));
    }

    [Fact]
    public void A_tap_beside_a_card_leaves_it_if_it_has_a_cross()
    {
        using var hud = new Hud();
        // The card starts without a cross. The test then adds the cross and a text field one by
        // one, to show which of them decides whether a tap at 60, beside the card, closes it; 960
        // lies on the card.
        var card = hud.Display.OpenModal(new(800, 600));
        Tap(60);
        Assert.True(hud.Display.ModalOpen);                               // it brings something that has to be taken
        hud.Display.AddCross(card);
        var field = UIBuild.Rect("Field", card).Add(new TextField());
        Tap(60);
        Assert.True(hud.Display.ModalOpen);                               // what was typed would be lost
        // Removes the field at once, so the next tap finds a card with a cross and nothing typed.
        field.Node.DestroyNow();
        Tap(960);
        Assert.True(hud.Display.ModalOpen);
        Tap(60);
        Assert.False(hud.Display.ModalOpen);

        void Tap(float x)
        {
            hud.Wait(1);
            hud.Host.Tap(x, 540);
        }
    }

    [Fact]
    public void Controls_that_are_gone_are_forgotten()
    {
        using var hud = new Hud();
        var gone = ShowAndTearDown();
        // Enters another layer and looks up another control, so that the display has no reason
        // left to hold on to the destroyed ones when the collector runs.
        hud.Display.EnterLayer(hud.Display.Roam);
        hud.Display.ShownControl("Till");
        GC.Collect();
        Assert.False(gone.TryGetTarget(out _));

        // Without inlining, the locals layer and job end with this method. Inlined, they could
        // stay reachable from the test's own frame, and the weak reference would still find its
        // target.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        WeakReference<Node> ShowAndTearDown()
        {
            var layer = UIBuild.Rect("Morning", hud.Display.Roam);
            var job = UIBuild.Rect("Job", layer);
            hud.Display.EnterLayer(layer);
            // The lookup matters: it makes the display deal with the control that it has to forget
            // later.
            Assert.Equal(job, hud.Control("Job"));
            hud.Wait(1);
            layer.Destroy();
            hud.Wait(0.1f);
            return new(job);
        }
    }

    [Fact]
    public void Entering_a_mode_again_and_again_leaves_everything_at_its_place()
    {
        using var hud = new Hud();
        var (till, clock) = (hud.At("Till"), hud.At("Clock"));
        // Shelf and Roam take turns every 0.1 seconds, so a change comes while the one before is
        // still moving. A place that was noted halfway as the place of rest would drift further
        // with each round.
        for (int i = 0; i < 5; i++)
        {
            hud.Show(i % 2 == 0 ? ShopMode.Shelf : ShopMode.Roam);
            hud.Wait(0.1f);
        }
        hud.Show(ShopMode.Roam);
        hud.Display.Bar.SetPrep(false);                                   // pops the day button up while it slides in
        hud.Wait(1);
        Assert.Equal((till, clock), (hud.At("Till"), hud.At("Clock")));
        Assert.Equal(hud.At("Clock").Y, hud.At("Close").Y, 0.5f);
        Assert.False(hud.Shows("Prices"));
    }

    [Theory]
    [InlineData("Till"), InlineData("Edit")]
    public void A_control_that_is_pressed_while_it_slides_in_arrives_all_the_same(string name)
    {
        using var hud = new Hud();
        var rest = hud.At(name);
        hud.Show(ShopMode.Shelf);
        hud.Show(ShopMode.Roam);
        // Steps in single frames until the control has come a little way up, to catch it while it
        // moves.
        Assert.True(hud.Host.Until(() => hud.At(name).Y > 20, 1, 1 / 60f));
        var at = hud.At(name);
        // Makes sure that it is still more than 20 below its rest; otherwise the press would test
        // nothing.
        Assert.True(rest.Y - at.Y > 20);
        hud.Host.Drag(at.X, at.Y, 960, 540, 0.1f);                        // lifted elsewhere: no tap
        hud.Wait(1);
        Assert.Equal(rest, hud.At(name));
    }

    [Fact]
    public void A_goal_that_changes_while_its_pill_slides_in_stands_at_its_place_all_the_same()
    {
        using var hud = new Hud();
        // The director is given nothing but the display, and its node is inactive.
        var shop = new Node("Advised") { Active = false }.Add(new ShopDirector { Hud = hud.Display });
        var pill = new GoalPill(shop, () => { });
        // A first goal at rest gives the place to compare with; the second, with another title,
        // comes 0.1 seconds into the slide.
        Tell("Shelf");
        hud.Wait(1);
        var rest = Corner();
        hud.Show(ShopMode.Shelf);
        hud.Show(ShopMode.Roam);
        hud.Wait(0.1f);
        Tell("Café");
        hud.Wait(1);
        Assert.Equal(rest, Corner());

        void Tell(string title) => pill.Show(new(GoalKind.Unit, title, title, "", 0, null), 0.5f, "");
        // Compares the lower left corner, as the width of the pill may change with its title.
        Vector2 Corner() => CardKit.ScreenRect(hud.Control("Aim")).Min;
    }

    [Fact]
    public void Whoever_aims_at_a_button_finds_it_there_though_another_comes()
    {
        using var hud = new Hud();
        // Other has turn 0 and belongs before Aim, so without the mouse it would take the place on
        // the left.
        RectNode aim = Piece(hud, "Aim", Pegs.Aim, 350), other = Piece(hud, "Other", 0, 350);
        other.Active = false;
        hud.Wait(1);
        var rest = Left("Aim");
        PointAt(hud.At("Aim"));
        other.Active = true;
        hud.Wait(1);
        Assert.Equal(rest, Left("Aim"));
        // While the mouse is on Aim, the newcomer has to hang behind it, against the order of
        // turns.
        Assert.True(Left("Other") > rest);
        // With the pointer away from the row the order of turns holds again, and the two change
        // places.
        PointAt(new(960, 400));
        hud.Wait(1);
        Assert.Equal(rest, Left("Other"));
        Assert.True(Left("Aim") > rest);

        void PointAt(Vector2 at)
        {
            InputPhase.Posted.Add(new(DeviceEventKind.Move, At: at));
            hud.Wait(0.1f);
        }

        float Left(string name) => CardKit.ScreenRect(hud.Control(name)).Min.X;
    }

    [Fact]
    public void A_call_that_comes_under_the_mouse_hangs_at_the_rows_end_and_leaves_a_goal_room_to_grow()
    {
        using var hud = new Hud();
        RectNode buttons = Piece(hud, "Buttons", 0, 1400), aim = Piece(hud, "Aim", Pegs.Aim, 350), call = Piece(hud, "Call", Pegs.Call, 350);
        call.Active = false;
        hud.Wait(1);
        InputPhase.Posted.Add(new(DeviceEventKind.Move, At: hud.At("Aim")));
        hud.Wait(0.1f);
        // The call comes while the mouse rests on Aim, the case in which it must not hang right
        // beside it.
        call.Active = true;
        hud.Wait(0.1f);
        var row = buttons.Anchored.Y;
        // The goal grows by 50 after the call has come; all three must still be in one row.
        aim.SizeDelta += new Vector2(50, 0);
        hud.Wait(0.1f);
        Assert.Equal((row, row), (aim.Anchored.Y, call.Anchored.Y));
        // The space between the call's right edge and that of the layer: a small margin shows that
        // the call hangs at the far end and not against Aim.
        Assert.InRange(hud.Display.Roam.Area.Width - call.Anchored.X - call.Area.Width, 20, 40);
    }

    /// <summary>
    /// Hangs a panel in the row with the given turn and width. Waiting is on except for the turn
    /// Pegs.Call, so a test about calls has to pass that turn.
    /// </summary>
    static RectNode Piece(Hud hud, string name, int turn, float wide)
    {
        var piece = UIBuild.Panel(name, hud.Display.Roam, Palette.Cream).Rect;
        piece.SizeDelta = new(wide, Pegs.RowHeight);
        hud.Display.Pegs.Hang(piece, Peg.Row, turn, waits: turn != Pegs.Call);
        return piece;
    }

    [Fact]
    public void The_trays_are_as_wide_as_the_buttons_that_show()
    {
        // Reads the rounded widths of the docks that are active; a hidden dock drops out of the
        // list, so its length counts too.
        using var hud = new Hud();
        float[] Trays()
        {
            var docks = hud.Control("Roam").Children.Where(child => child is { Name: "Dock", Active: true });
            return [.. docks.Select(dock => MathF.Round(((RectNode)dock).SizeDelta.X))];
        }
        Assert.Equal([371, 517], Trays());
        foreach (var name in (string[])["Order", "Notebook", "Staff"]) hud.Control(name).Active = false;
        hud.Wait(0.1f);
        Assert.Equal([176, 203], Trays());
        // Edit was the last button in its tray, so the tray has to go instead of staying as an
        // empty strip.
        hud.Control("Edit").Active = false;
        hud.Wait(0.1f);
        Assert.Equal([176], Trays());
    }

    [Fact]
    public void The_keypad_survives_a_quick_change_of_steps()
    {
        using var hud = new Hud(mode: ShopMode.Till);
        hud.Till.Owe(1250, 12);
        Assert.False(hud.Shows("Keypad"));
        hud.Paying.ShowStep(PayStep.Keypad);
        hud.Wait(0.4f);
        Assert.Equal("$0.12", hud.Text("Typed"));
        hud.Paying.ShowStep(PayStep.None);
        hud.Wait(0.1f);
        // Only 0.1 seconds after hiding, so the shrinking is still under way; it must neither hide
        // the keypad later nor leave it at a smaller scale.
        hud.Paying.ShowStep(PayStep.Keypad);                           // while it shrinks away
        hud.Wait(0.5f);
        Assert.Equal(1, hud.Control("Keypad").Scale.X);
        hud.Paying.ShowStep(PayStep.Offer);
        // Entering the till mode again during another step must not bring the keypad back.
        hud.Show(ShopMode.Till);
        hud.Wait(0.5f);
        Assert.False(hud.Shows("Keypad"));
    }

    [Fact]
    public void A_helping_hand_comes_to_the_key_that_is_next()
    {
        using var hud = new Hud(mode: ShopMode.Till);
        // 1250 is owed and 12 is typed already, so the next digit is 5 and the hand has to come to
        // Key5.
        hud.Till.Owe(1250, 12);
        hud.Till.Ask(PayStep.Keypad);
        hud.Paying.ShowStep(PayStep.Keypad);
        // After 3 seconds it is too early for the hand, after 8 it must be there.
        hud.Wait(3);
        Assert.False(hud.Shows("TillHand"));
        hud.Wait(5);
        Assert.Equal(hud.At("Key5").X, CardKit.ScreenRect(hud.Control("TillHand")).Center.X, 60f);
    }
}
