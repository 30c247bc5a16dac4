/*
 * Checks the two things automatic ordering rests on, without a running shop. DemandBook keeps a
 * daily rate for each product: Fold works a day's sales into it, Close ends the day, and Bridge
 * skips days that were not played. OrderSettings wraps the saved rules of the player, holds them
 * within limits and calls back when one changes.
 */
namespace Pennyway.Tests.InStock;

public class DemandTests
{
    static DemandBook Book(int rate100, int days, int last = 1, int day = 0) =>
        new(new() { day = day, rows = [new() { id = "pasta", rate100 = rate100, days = days, last = last }] });

    [Theory]                                                              // rate before, days seen, sold, missed, rate after; all rates × 100
    [InlineData(200, 3, 10, 0, 340)]                                      // a settled product is not carried away
    [InlineData(200, 1, 10, 0, 480)]
    [InlineData(1, 9, 0, 0, 0)]                                           // and a tiny rate does die
    [InlineData(300, 9, 3, 0, 300)]
    public void A_day_moves_the_rate(int before, int days, int sold, int missed, int after)
    {
        var book = Book(before, days);
        Assert.True(book.Fold("pasta", 12, sold, missed, 5));
        Assert.Equal(after, book.Row("pasta")!.rate100);
    }

    [Fact]
    public void A_new_product_starts_from_its_room_and_a_day_counts_once()
    {
        var book = new DemandBook(null);
        book.Fold("rice", 12, 5, 2, 4);
        Assert.Equal(405, book.Row("rice")!.rate100);
        book.Close(4);
        Assert.False(book.Fold("rice", 12, 5, 2, 4));
    }

    [Fact]
    public void Days_the_book_never_saw_are_not_quiet_days()
    {
        var book = Book(100, 5, last: 10, day: 12);
        Assert.Equal(13, book.Seen(20));
        // Day 12 was the last one closed, so days 13 to 19 were missed: seven. Moving last from 10
        // to 17 keeps the gap of three days, which is just enough for Silent at 20 and not at 19.
        Assert.Equal(7, book.Bridge(20));
        Assert.Equal(17, book.Row("pasta")!.last);
        Assert.True(DemandBook.Silent(book.Row("pasta"), 20));
        Assert.False(DemandBook.Silent(book.Row("pasta"), 19));
    }

    [Fact]
    public void Phone_picks_belong_to_their_day()
    {
        var book = new DemandBook(null);
        book.Pick("rice", 4, 9);
        book.Pick("rice", 5, 3);
        book.Pick("pasta", 5, 2);
        book.Unpick("pasta", 5, 7);
        // The pick for day 5 replaced the 9 of day 4, and taking back 7 of 2 stops at zero.
        Assert.Equal((0, 3, 0), (book.PickedOn("rice", 4), book.PickedOn("rice", 5), book.PickedOn("pasta", 5)));
        book.Close(4);
        Assert.Equal(3, book.PickedOn("rice", 5));
        book.Close(5);
        Assert.Equal(0, book.PickedOn("rice", 5));
    }

    [Fact]
    public void Order_rules_exist_only_while_they_say_something()
    {
        var data = new OrderSettingsSave { boxes = 99 };
        var notices = 0;
        var rules = new OrderSettings(data, () => notices++);
        var pasta = PaperShop.Good("pasta");
        Assert.Equal((20, 20), (rules.Boxes, rules.BoxesFor(pasta)));
        rules.SetOwn(pasta, 25);
        rules.SetAuto(pasta, false);
        // Clearing the own number keeps the row, because auto is still off. Switching auto on
        // removes it, and doing so twice gives no fifth notice.
        rules.SetOwn(pasta, 0);
        Assert.Equal((1, false), (data.products.Count, rules.Auto(pasta)));
        rules.SetAuto(pasta, true);
        rules.SetAuto(pasta, true);
        Assert.Equal((0, 4), (data.products.Count, notices));

        data.products.Add(new() { product = "of_a_later_version", off = true });
        // Reset clears the rules for known products; a row whose id the catalog lacks stays.
        rules.Reset(id => PaperShop.Catalog.Product(id) != null);
        Assert.True(data is { boxes: 0, products.Count: 1 });
    }

    [Theory]
    [InlineData(0, 1, 2), InlineData(2, -1, 0), InlineData(40, 1, 40), InlineData(100, -1, 40), InlineData(7, -1, 5), InlineData(7, 1, 10)]
    public void The_threshold_climbs_a_ladder(int now, int way, int next) => Assert.Equal(next, OrderSettings.StepThreshold(now, way));

    [Theory]
    [InlineData(5, 1, 5), InlineData(8, 1, 8), InlineData(8, -1, 5), InlineData(0, -1, 0)]
    public void Boxes_step_by_one(int now, int way, int next) => Assert.Equal(next, OrderSettings.StepBoxes(now, way));
}
