/*
 * Drives a live shop through its director and reads back the nodes and label texts that appear, so
 * the tests depend on node names and on the Turkish wording. xUnit makes a new instance for each
 * test, which gives each its own shop, played in the constructor and disposed afterwards. The
 * tests show something, let game time pass until it has settled, and then look at texts or screen
 * rectangles.
 */
namespace Pennyway.Tests.InDay;

/// <summary>The cards and notes that come with a day, over a real shop.</summary>
public class DayCardTests : IDisposable
{
    readonly LiveShop shop = new(LiveShop.SaveOf(12));
    ShopHud Hud => shop.Director.Hud;

    public DayCardTests() => shop.Play();

    public void Dispose() => shop.Dispose();

    /// <summary>
    /// Text of the first label found under the named child; a missing child or label fails the
    /// test.
    /// </summary>
    static string Under(Node node, string name) => node.Child(name)!.Find<Label>()!.Text;

    /// <summary>
    /// Eight things fill eight cards, and counting from 0 the last is "Ürün 7". With nine, the
    /// eighth card gives way to "+2 daha": seven things are shown and two are summed up. With none
    /// there are no cards, and the title's line is compared instead.
    /// </summary>
    [Theory]
    [InlineData(8, 8, "Ürün 7")]
    [InlineData(9, 8, "+2 daha")]
    [InlineData(0, 0, "Dükkânın büyüyor")]
    public void A_level_shows_up_to_eight_new_things(int things, int cards, string last)
    {
        shop.Director.Levels.Card.Show(5, [],
            [.. Enumerable.Range(0, things).Select(i => new Unlock(null, $"Ürün {i}", Color.White))], lasts: 3);
        shop.Wait(2);
        var line = World.Find("LevelUp")!;
        Node[] shown = [.. line.Children.Where(piece => piece.Name == "Small" || piece.Name.StartsWith("Great", StringComparison.Ordinal))];
        if (cards == 0) Assert.Equal(last, Under(line.Child("Title")!, "Line"));
        else Assert.Equal((cards, last), (shown.Length, Under(shown[^1], "Name")));
    }

    /// <summary>
    /// The unlock comes first and is marked new; the unit from storey 1 comes second and bears the
    /// storey's name instead.
    /// </summary>
    [Fact]
    public void A_new_thing_names_the_storey_that_is_still_closed()
    {
        var upstairs = Hud.Catalog.Units.First(unit => ShopFloors.Of(unit.Storage) == 1);
        shop.Director.Levels.Card.Show(5, [upstairs], [new(null, Tr.F("Ruhsat: {0}", "Manav"), Color.White, Great: true)], lasts: 3);
        Node[] cards = [.. World.Find("LevelUp")!.Children.Where(piece => piece.Name.StartsWith("Great", StringComparison.Ordinal)).Select(piece => piece.Child("Unlocked")!)];
        Assert.Equal(["YENİ", "1. KAT"], cards.Select(card => Under(card, "New")));
        // The text is split at the colon: what stands before it becomes a smaller line above the
        // name.
        Assert.Equal("<size=80%>Ruhsat</size>\nManav", cards[0].Child("Face")!.Child("Name")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_morning_note_keeps_five_lines_tells_how_many_more_there_are_and_goes_at_a_tap()
    {
        shop.Wait(2);                                                     // the morning has pinned its own
        shop.Director.TodayNote.Show([.. Enumerable.Range(0, 6).Select(i => ((string?)"no such icon", $"Satır {i}"))]);
        shop.Wait(1);
        var rows = World.Find("Today")!.Children.Where(static child => child.Name == "Row").Select(static row => row.Find<Label>()!.Text).ToArray();
        // Six lines give five rows, "Satır 0" to "Satır 4", and a sixth row that counts the one
        // left over.
        Assert.Equal((6, "Satır 4", "Takvimde 1 haber daha"), (rows.Length, rows[4], rows[5]));
        shop.Host.Tap("Today");
        shop.Wait(0.5f);
        Assert.Null(Hud.ShownControl("Today"));
        // Hiding a note that a tap has already removed must not throw.
        shop.Director.TodayNote.Hide();
    }

    [Fact]
    public void Two_spendings_show_at_a_time_and_leave_by_themselves()
    {
        // Texts of the active chips, highest on the screen first.
        string[] Up() => [.. World.Find("SpendChips")!.Children.Where(chip => chip.Active).OrderByDescending(chip => ((RectNode)chip).Anchored.Y).Select(chip => Under(chip, "Text"))];
        // A spending of nothing must not even create the chips' node.
        shop.Director.Book.Chips.Show(0, null, default, "kimse");
        Assert.Null(World.Find("SpendChips"));
        // Can's 200 and 50 cents are joined into one chip of $2.50, which stands above Ada's. With
        // room for two, Ece's is gone by then.
        foreach (var (who, cents) in new[] { ("Ece", 100), ("Can", 200), ("Ada", 300), ("Can", 50) })
            shop.Director.Book.Chips.Show(cents, null, default, who);
        shop.Wait(0.5f);
        Assert.Equal(["Can  <color=#D9473F><b>-$2.50</b></color>", "Ada  <color=#D9473F><b>-$3.00</b></color>"], Up());
        shop.Wait(3);
        Assert.Empty(Up());
    }

    /// <summary>
    /// The chip is shown right after the slip starts to pop in, so it has to keep clear of the
    /// slip's full size and not of its size at that moment. Both are measured once 0.6 seconds have
    /// passed.
    /// </summary>
    [Fact]
    public void What_was_spent_hangs_below_a_slip_that_is_still_growing()
    {
        shop.Wait(2);                                                     // the display has come in
        shop.Director.TodayNote.Hide();
        shop.Wait(1);
        var hud = shop.Director.Hud;
        var slip = UIBuild.Rect("Slip", hud.Roam);
        slip.SizeDelta = new(346, Pegs.RowHeight);
        hud.Pegs.Hang(slip, Peg.Row, Pegs.Call);
        hud.Pegs.Lay();
        Juice.PopIn(slip);
        shop.Director.Book.Chips.Show(979, null, default, "Ece");
        shop.Wait(0.6f);
        Area bill = CardKit.ScreenRect((RectNode)World.Find("SpendChips")!.Children.First(one => one.Active)), told = CardKit.ScreenRect(slip);
        // Screen Y grows upwards here, so below means that the chip's top is no higher than the
        // slip's bottom.
        Assert.True(bill.Max.Y <= told.Min.Y, $"{bill} lies on {told}");
    }

    [Fact]
    public void The_mornings_wages_leave_its_note_readable()
    {
        shop.Wait(2);
        shop.Director.TodayNote.Show([(null, "Yağmurlu")]);
        shop.Wait(0.5f);                                                  // it hangs
        shop.Director.Book.Chips.Show(5900, null, default, "Yevmiyeler");
        shop.Wait(0.5f);
        var chip = (RectNode)World.Find("SpendChips")!.Children.First(one => one.Active);
        var note = (RectNode)World.Find("Today")!;
        Area bill = CardKit.ScreenRect(chip), told = CardKit.ScreenRect(note);
        // Above or below the note will do, and touching edges pass; only an overlap in height
        // fails.
        Assert.True(bill.Min.Y >= told.Max.Y || bill.Max.Y <= told.Min.Y, $"{bill} lies on {told}");
    }
}
