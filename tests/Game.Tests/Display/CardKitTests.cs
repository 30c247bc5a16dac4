/*
 * Tests how cards lay out their rows and answer taps and keys, on a headless display that is
 * stepped by hand. Each test opens its own modal card, puts pieces from CardKit and ListKit on it,
 * lets time pass and then reads positions or counters. Input goes either through the host's taps
 * or as posted device events, which need some time to pass before they show an effect.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway.Tests.InDisplay;

public class CardKitTests
{
    /// <summary>A new row moves the others; when room gets short, texts shrink and buttons stay as they are.</summary>
    [Fact]
    public void Rows_of_a_card_make_room_for_each_other()
    {
        using var hud = new Hud();
        var column = Lay(Column(hud.Display.OpenModal(new(900, 700)), 10), 0, 0, 400, 400);
        var first = Line(column, "Fiyat");
        var button = Act(column, "Take", "Al", Palette.Coral, 200, 100, () => { });
        Layout.Now(column);
        // Both are taken before the long row comes; the height of one short line serves as the
        // measure for how far the button has to move.
        float before = button.Rect.Anchored.Y, single = first.Rect.Area.Height;
        var long1 = Line(column, "Piyasa fiyatı her hafta değişir, sabahları bakmakta yarar var.");
        // Moves the new line above the button, as a row added at the end would push nothing down.
        long1.Node.Index = 1;
        Layout.Now(column);
        // Positions fall below zero down the column, so a smaller Y is further down; the long text
        // has to push by more than two single lines.
        Assert.True(button.Rect.Anchored.Y < before - 2 * single, $"{button.Rect.Anchored.Y} after {before}");
        Assert.Equal(new Vector2(200, 100), button.Rect.Area.Size);

        // Twelve sentences can't fit into a column 400 high at full size, so the text has to give
        // way while the button keeps its 100.
        var squeezed = Line(column, string.Join(' ', Enumerable.Repeat("Raflar dolu, depo dolu, kasa dolu.", 12)));
        Layout.Now(column);
        hud.Wait(0.2f);
        Assert.Equal(100, button.Rect.Area.Height);
        Assert.True(squeezed.Size < PlainText);
        foreach (var piece in column.Children.OfType<RectNode>())
            Assert.True(-piece.Anchored.Y + piece.Area.Height * (1 - piece.Pivot.Y) <= 401, $"{piece.Name} hangs out");
    }

    [Fact]
    public void A_tap_on_the_mark_beside_a_row_turns_it_on_by_whole_tiles_until_its_end()
    {
        const float pitch = 200;
        using var hud = new Hud();
        var card = hud.Display.OpenModal(new(900, 700));
        var row = ScrollRow("Tiles", card, new(20, -150), new(3.5f * pitch, 200), 8 * pitch, 0, pitch);
        hud.Wait(DoubleTapSeconds);
        // The window shows 3.5 tiles, so a tap turns by the 3 whole ones, to -600. Of 8 tiles 4.5
        // can be scrolled away, so the second tap stops at -900 instead of -1200, and the mark
        // goes.
        Assert.Equal(-3 * pitch, Turned(), 0);
        Assert.Equal(-4.5f * pitch, Turned(), 0);
        Assert.False(hud.Shows("Onward"));

        // Looks the mark up anew for each tap, then gives the row a second to come to rest before
        // its offset is read.
        float Turned()
        {
            var mark = hud.At("Onward");
            hud.Host.Tap(mark.X, mark.Y);
            hud.Wait(1);
            return row.Anchored.X;
        }
    }

    [Fact]
    public void Keys_work_on_a_card()
    {
        using var hud = new Hud();
        var (taken, others) = (0, 0);
        var card = hud.Display.OpenModal(new(900, 700));
        hud.Display.AddCross(card);
        ActAt(card, "Other", "Sonra", Palette.Coral, 40, 560, 200, 80, () => others++);
        // Both buttons have the same colour, so it is Main that makes Enter choose this one; the
        // count of the other must stay 0.
        CardKit.Main(ActAt(card, "Take", "Al", Palette.Coral, 300, 560, 200, 80, () => taken++));
        var (view, content) = LazyScrollArea(card, 150, 200);
        // Much higher than the area of the card, so that the arrow keys have something to scroll.
        content.SizeDelta = content.SizeDelta with { Y = 2000 };
        Press(Key.Enter);
        Assert.Equal(0, taken);                                           // meant for what opened the card
        hud.Wait(DoubleTapSeconds + 0.05f);
        Press(Key.Enter);
        Assert.Equal((1, 0), (taken, others));

        Press(Key.Down);
        hud.Wait(0.5f);
        var low = content.Anchored.Y;
        Press(Key.Up);
        hud.Wait(0.5f);
        Assert.True(low > 100 && content.Anchored.Y < 1, $"{low}, then {content.Anchored.Y}");
        Assert.True(hud.Display.AnswerBackKey());
        Assert.False(hud.Display.ModalOpen);

        card = hud.Display.OpenModal(new(900, 700));
        hud.Display.AddCross(card);
        ActAt(card, "Look", "Bak", Palette.Cream, 300, 560, 200, 80, () => taken++);
        hud.Wait(DoubleTapSeconds + 0.05f);
        Press(Key.Enter);
        Assert.Equal(2, taken);                                           // a lone button needs no colour

        // Holds the key for 0.05 seconds before letting it go, so that press and release fall into
        // different frames.
        void Press(Key key)
        {
            InputPhase.Posted.Add(new(DeviceEventKind.KeyDown, Key: key));
            hud.Wait(0.05f);
            InputPhase.Posted.Add(new(DeviceEventKind.KeyUp, Key: key));
            hud.Wait(0.02f);
        }
    }
}
