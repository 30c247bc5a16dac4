/*
 * Puts day reports on the closing card of a live shop and reads the printed paper back. Day and
 * FullDay make the reports, Print shows one and waits until its rows can be read, and Lines turns
 * each row into "text | value". Other tests book money or stock through the shop first, or tap the
 * card's buttons. Amounts are whole cents in the reports and dollars on the paper. The shop is a
 * field, played in the constructor and closed in Dispose.
 */
namespace Pennyway.Tests.InDay;

/// <summary>The closing receipt over a real shop, on days of every kind.</summary>
public class ReceiptTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so money and counts booked by one
    /// don't reach the next.
    /// </summary>
    readonly LiveShop shop = new(LiveShop.SaveOf(12));
    ShopHud Hud => shop.Director.Hud;

    public ReceiptTests() => shop.Play();

    public void Dispose() => shop.Dispose();

    DayReport Day(int kinds = 5, int takings = 31240, int number = 12)
    {
        var report = new DayReport { Day = number, LevelBefore = 7 };
        // Sales fall by one from product to product, starting at ten, so more than ten kinds would
        // give amounts of zero or less.
        for (int i = 0; i < kinds; i++) report.Sold[Hud.Catalog.Products[i]] = 10 - i;
        (report.Takings, report.Bonus, report.Stars) = (takings, takings / 10, 3);
        return report;
    }

    /// <summary>
    /// Fills many of the other fields too, so that the goods have to share the paper with more
    /// lines.
    /// </summary>
    DayReport FullDay(int kinds = 5)
    {
        var report = Day(kinds);
        (report.Wages, report.Electricity, report.Purchases, report.ThemeBonus, report.GardenCents, report.RoutineCents) =
            (100, 100, 100, 100, 100, 100);
        (report.Rating, report.Reputation, report.EventLine, report.StockEnd) = (4.2f, 3, "Pazar", 500);
        report.TooDear[Hud.Catalog.Products[0]] = 2;
        return report;
    }

    string[] Print(DayReport report, Action<Action>? triple = null)
    {
        // Without a triple action null is passed on, and the empty closing action keeps these
        // prints free of effects.
        shop.Director.Book.Card.Show(report, () => { }, triple);
        shop.Wait(4);
        return Lines();
    }

    /// <summary>The rows of the receipt that shows: text and value.</summary>
    internal static string[] Lines() =>
        [.. World.Find("Receipt")!.Children.Where(row => row.Name == "Row").Select(row => row.Child("Left")!.Get<Label>()!.Text + " | " + row.Child("Right")?.Get<Label>()!.Text)];

    static bool Shows(string name) => World.Find(name) is { ActiveInTree: true };

    [Fact]
    public void As_many_goods_are_listed_as_the_paper_has_room_for()
    {
        Assert.Equal(5, Goods(Print(Day())));
        Assert.Empty(Others(Lines()));

        var full = Print(FullDay(kinds: 7));
        // With seven kinds on a crowded paper some must be left out, and a single line tells how
        // many: four listed gives "+ 3".
        Assert.InRange(Goods(full), 1, 4);
        Assert.StartsWith(Tr.F("+ {0} ürün çeşidi daha", 7 - Goods(full)), Assert.Single(Others(full)), StringComparison.Ordinal);
        Assert.Contains("Bugün siftah yok | ", Print(Day(kinds: 0)));

        static string[] Others(string[] lines) => [.. lines.Where(static line => line.StartsWith("+ ", StringComparison.Ordinal))];
        // Goods are known by the ">x" before their count, the line for the rest by its leading "+
        // ".
        static int Goods(string[] lines) => lines.Count(static line => line.Contains(">x", StringComparison.Ordinal));
    }

    [Fact]
    public void The_profit_counts_goods_still_in_the_shop_and_everything_paid()
    {
        var report = new DayReport { Day = 12, StockStart = 10000, Served = 4 };
        (report.Takings, report.StockEnd, report.Purchases, report.Wages, report.Electricity, report.GardenCents) =
            (20000, 14000, 30000, 2500, 750, 100);
        // The profit is the last row. Stock grew by 4000 and the garden brought 100: 20000 + 4000
        // + 100 - 30000 - 2500 - 750 = -9150 cents.
        Assert.Equal("KÂR | -$91.50", Print(report)[^1]);
    }

    [Fact]
    public void Long_words_stay_on_the_paper()
    {
        Print(new() { Day = 30, Served = 20, Stars = 3, StreakNote = "A perfect month! A golden plaque for the wall" });
        var words = World.Find("Receipt")!.Children.Where(static row => row.Name == "Row").Select(static row => row.Child("Left")!.Get<Label>()!);
        // Compares the width the text would like with the width of its label, with one unit of
        // tolerance.
        Assert.All(words, static word => Assert.InRange(word.Preferred(word.Text).X, 0, word.Rect.Area.Width + 1));
    }

    // A shop that opens and closes at once has made nobody happy. Whoever buys a licence may still have had a super day.
    [Theory]
    [InlineData(0, "SAKİN\nGÜN", 0)]
    [InlineData(1, "İYİ\nGÜN", 1)]
    [InlineData(12, "GÜZEL\nGÜN", 2)]
    [InlineData(20, "SÜPER\nGÜN!", 3)]
    public void The_stamp_goes_by_the_customers_alone(int served, string says, int stars)
    {
        // The stars are worked out for a goal of 20 customers. The licence costs 6000 with no
        // takings beside it, a loss that must leave stamp and stars as they are.
        Print(new() { Day = 12, Served = served, Stars = ShopProgress.StarsFor(served, 20), Licenses = 6000 });
        var stamp = World.Find("Stamp")!;
        Assert.Equal((says, stars), (stamp.Child("Verdict")!.Get<Label>()!.Text, stamp.Children.Count(static part => part.Name == "Star")));
    }

    /// <summary>A pack of salt costs no whole cents.</summary>
    [Fact]
    public void Presents_add_no_cent_to_what_the_sold_goods_cost()
    {
        var (book, salt) = (shop.Director.Book, PaperShop.Good("salt"));
        book.Begin();
        for (var packs = 1; packs < 5; packs++)
        {
            shop.Director.State.Add(salt, packs);
            book.BookGift(salt, packs);
            // A present raises the day's opening stock as much as the stock itself, so it adds no
            // profit. The totals run 1, 3, 6 and 10 packs; rounding each present to cents on its
            // own could drift apart from the worth of the whole.
            Assert.Equal(book.StockWorth(), book.Today!.StockStart);
        }
    }

    [Fact]
    public void Orders_and_licenses_count_towards_the_profit_and_tips_stand_beside_it()
    {
        shop.Director.Day.Open();
        foreach (var reason in new[] { MoneyReason.Tip, MoneyReason.CashierSmile, MoneyReason.Phone, MoneyReason.Thief })
            shop.Director.Purse.Earn(150, reason);
        // Covers the licence bought next; the lines expected below show no trace of it.
        shop.Director.Purse.Earn(9000, MoneyReason.Cheat);
        shop.Director.Purse.Pay(9000, MoneyReason.License.Of("snacks"));

        var (orders, licenses) = (shop.Director.Kept.Count(ShopDaySave.Orders), shop.Director.Kept.Count(ShopDaySave.Licenses));
        string[] lines = Print(new() { Day = 12, Served = 1, Orders = orders, Licenses = licenses });
        // One of the four earnings of 150 counts as an order: 150 - 9000 = -8850. The other three
        // make the 450 on the line for tips.
        Assert.Contains("KÂR | -$88.50", lines);
        Assert.Contains("Bahşişler ve ödüller | +$4.50", lines);
        Assert.DoesNotContain(lines, static line => line.StartsWith("Dükkâna", StringComparison.Ordinal));
    }

    [Fact]
    public void A_long_receipt_stays_on_the_screen_and_keeps_its_foot_free()
    {
        Print(FullDay());
        var paper = (RectNode)World.Find("Receipt")!;
        var total = (RectNode)paper.Children.Last(row => row.Name == "Row");
        // Screen heights grow upwards here, so the lower edge of the last row has to lie at or
        // above the top of the barcode.
        Assert.True(CardKit.ScreenRect(total).Y >= CardKit.ScreenRect((RectNode)World.Find("Barcode")!).Max.Y,
            "the barcode covers the profit");
        Assert.InRange(CardKit.ScreenRect(paper).Height, 940, 1080);
    }

    [Fact]
    public void The_bonus_is_tripled_once_however_often_it_is_tapped()
    {
        int asked = 0;
        Action? grant = null;
        var report = Day();
        // Stands in for the offer: it counts the requests and keeps the grant action, so the test
        // decides when, and whether, to grant.
        Print(report, granted => (asked, grant) = (asked + 1, granted));
        shop.Host.Tap("Twice");
        shop.Host.Tap("Twice");
        // The second tap came while the first request was still open and must not ask again.
        Assert.Equal(1, asked);

        shop.Wait(1.5f);                                                  // refused: the offer comes back
        shop.Host.Tap("Twice");
        Assert.Equal(2, asked);
        // The report is changed before the grant, as the card prints the bonus from it: 3124 times
        // 3 is 9372 cents, shown as $93.72.
        report.BonusTimes = 3;
        grant!();
        shop.Wait(2);
        shop.Host.Tap("Twice");
        Assert.Equal(2, asked);
        Assert.Equal(Tr.F("Günün bereketi {0}", "$93.72"), World.Find("Bonus")!.Get<Label>()!.Text);
    }

    [Theory]
    [InlineData(2), InlineData(12)]
    public void The_back_key_closes_a_note_but_only_the_button_ends_the_day(int day)
    {
        int closed = 0;
        var report = Day(number: day);
        // Gives the note a purchase to explain; its first line is looked up below.
        report.Purchases = 5000;
        shop.Director.Book.Card.Show(report, () => closed++);
        shop.Wait(4);
        shop.Host.Tap("Help");
        shop.Wait(0.5f);
        Assert.Equal("Senin alımların", World.Find("What0")!.Get<Label>()!.Text);
        Hud.AnswerBackKey();
        shop.Wait(0.1f);
        Assert.False(Shows("What0"));
        // With the note gone, a second press must leave the receipt open.
        Hud.AnswerBackKey();
        Assert.True(Hud.ModalOpen);

        shop.Host.Tap("EndDay");
        shop.Host.Tap("EndDay");
        // Two taps on the button still close the day once.
        Assert.Equal((1, false), (closed, Hud.ModalOpen));
    }

    [Theory]
    [InlineData(9000, 2000, 500, 300, "Yevmiyeler: akşam ekibe verdiğin 800, Depocunun siparişleri 5000, Baristanın fırın tepsileri 300")]
    [InlineData(1000, 2000, 200, 300, "Yevmiyeler: akşam ekibe verdiğin 800, Depocunun siparişleri 1000, Müdürün akşam siparişi 2000, Senin alımların 2000, Baristanın fırın tepsileri 200, Senin fırın tepsilerin 100")]
    public void Every_cent_that_left_is_told_once(int clerk, int manager, int barista, int ingredients, string lines)
    {
        shop.Director.Staff.ClerkSpent(clerk, boxes: 1);
        // These are the shares spent by staff and the day's ingredients; the player's own part is
        // what remains of each total.
        foreach (var (id, cents) in new[] { ("staff_manager_spent", manager), ("staff_barista_spent", barista), (ShopDaySave.Ingredients, ingredients) }) shop.Director.Kept.SetCount(id, cents);
        var report = Day();
        (report.Wages, report.Purchases) = (800, 5000);
        // Shares are capped by the totals and empty ones dropped. The clerk's 9000 shrinks to the
        // 5000 purchased and leaves nothing for others; in the second case 5000 - 1000 - 2000
        // leaves 2000 and 300 - 200 leaves 100. The last space of each expected piece parts label
        // from amount.
        Assert.Equal(lines.Split(", ").Select(line => line.LastIndexOf(' ') is var end ? Tr.Get(line[..end]) + line[end..] : ""),
            shop.Director.Book.Card.Spent(report).Select(line => $"{line.Label} {line.Cents}"));
    }
}
