/*
 * Covers what customers' reviews say, how they are signed and counted, and what the morning note
 * makes of them. Write records stars, a reason, an optional product and a writer given as kind and
 * name with a colon between, and TakeReview does it for a live shopper. The saved book holds the
 * day's tallies beside a short list of recent notes, from which Latest picks those for the card.
 * Wording and reason lists are checked through static methods without a running shop; the other
 * tests play one from a save.
 */
namespace Pennyway.Tests.InNeighbours;

public class ReviewsTests
{
    [Fact]
    public void Reviews_are_tallied_by_day_and_the_last_twelve_are_kept()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ",\"level\":4"));
        shop.Play();
        var (reviews, book) = (shop.Director.Reviews, shop.Director.State.Reviews);
        for (var i = 0; i < 7; i++)
        {
            reviews.Write(5, ReviewReasons.Cat, null, "Student:Emre");
            reviews.Write(2, ReviewReasons.LongWait, null, "Student:Emre");
        }
        // Seven rounds of 5 and 2 stars give 14 reviews and 49 stars. The tallies count them all,
        // though the list has dropped the two oldest.
        Assert.Equal((9, 14, 49, 12), (book.day, book.count, book.stars, book.recent.Count));
        Assert.Equal(7, ReviewReasons.Tally(book.good, ReviewReasons.Cat));
        Assert.Equal(7, ReviewReasons.Tally(book.bad, ReviewReasons.LongWait));
        Assert.Equal("Emre · Öğrenci", reviews.Writer(book.recent[0]).Name);

        // Changing the day alone clears nothing here; it is the next Write that must notice it and
        // begin the tallies afresh.
        shop.Director.State.Data.day = 10;
        reviews.Write(4, ReviewReasons.FoundAll, null, "regular:ayse");
        Assert.Equal((1, 4, 0), (book.count, book.stars, ReviewReasons.Tally(book.bad, ReviewReasons.LongWait)));
        // A regular is signed by looking up the id after the colon, whereas a walk-in's name is
        // written there as it is. The newest note stands last.
        Assert.Equal("Ayşe Teyze", reviews.Writer(book.recent[^1]).Name);
    }

    [Fact]
    public void Reviews_name_the_product_where_it_matters()
    {
        var milk = PaperShop.Good("milk");
        Assert.All(Said(ReviewReasons.Missing, milk), line => Assert.Contains("süt", line.ToLowerInvariant(), StringComparison.Ordinal));
        Assert.Contains("En sevdiğim süt vardı!", Said(ReviewReasons.Favourite, milk));
        // Without a product the sentences that would name one drop out, and a single general one
        // is left.
        Assert.Equal(["Aradığımı bulamadım."], Said(ReviewReasons.Missing, null));
        Assert.Contains("Kasada beklerken ağaç oldum.", Said(ReviewReasons.LongWait, milk));
        // The line about glasses depends on the writer's kind: a retiree may say it, a walk-in may
        // not.
        Assert.DoesNotContain("Gözlüğümle bile göremedim.", Said(ReviewReasons.Dark, null));
        Assert.Contains("Gözlüğümle bile göremedim.", Said(ReviewReasons.Dark, null, "Retiree:Ali"));
        Assert.StartsWith("Dün 4 müşteri", ReviewReasons.Advice(ReviewReasons.Missing, 4)!, StringComparison.Ordinal);
        Assert.Null(ReviewReasons.Advice(ReviewReasons.FoundAll, 5));
        // Values outside the tables must give a fallback and not throw: the list here has two
        // entries, so reason 6 is past its end and counts 0.
        Assert.Equal(("", "book", 0), (ReviewReasons.Theme(99), ReviewReasons.AdviceIcon(7), ReviewReasons.Tally([1, 2], 6)));
    }

    /// <summary>
    /// Returns the sentences that fit a reason, product and writer, not one picked at random, so
    /// the tests can ask what may and may not be said.
    /// </summary>
    static IEnumerable<string> Said(int reason, ProductDefinition? product, string who = "walkin:Ali") =>
        ReviewWords.Written(new() { reason = reason, who = who }, product);

    /// <summary>Beside each other they would look like one person with two faces.</summary>
    [Fact]
    public void No_two_reviews_are_signed_with_the_same_name()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        shop.Tap("Close");                                                // opens the door
        var shoppers = shop.Director.People.Shoppers;
        shop.Until(() => shoppers.Any(static one => one.Regular == null), 60, "a shopper's arrival");
        // A regular would sign with the same known name each time, so the shopper must be one
        // without.
        var shopper = shoppers.First(static one => one.Regular == null);
        shopper.Stars = 5;
        // One shopper fills the whole list, so the names can differ just because a taken one is
        // not given again. The part after the colon is compared, since two kinds could share a
        // name.
        for (var i = 0; i < ReviewReasons.NotesKept; i++) shop.Director.Reviews.TakeReview(shopper);
        Assert.Distinct(shop.Director.State.Reviews.recent.Select(static note => note.who!.Split(':')[1]));
    }

    /// <summary>A day when everybody liked, or missed, the same.</summary>
    [Fact]
    public void No_two_reviews_on_the_card_say_the_same()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ",\"level\":4"));
        shop.Play();
        var (reviews, milk) = (shop.Director.Reviews, shop.Director.Catalog.Product("milk"));
        for (var i = 0; i < 12; i++)
        {
            // The kind goes round five values, so i = 7 gives kind 2, while the name stays Emre
            // throughout.
            var who = $"{(ArchetypeKind)(i % 5)}:Emre";
            if (i < 6) reviews.Write(5, ReviewReasons.FoundAll, null, who);
            else reviews.Write(2, ReviewReasons.Missing, milk, who);
        }
        // Five stars with a complaint for a reason contradict each other. Latest has to pass over
        // such a note, which the last assertion checks.
        reviews.Write(5, ReviewReasons.Missing, milk, "Student:Emre");         // as older saves hold them
        var notes = reviews.Latest().ToArray();
        Assert.True(notes.Length >= 6);
        Assert.Equal(notes.Length, notes.Select(note => note.Line).Distinct().Count());
        Assert.All(notes, note => Assert.True(note.Note.stars < 5 || ReviewReasons.Plus(note.Note.reason)));
    }

    // The wholesaler refuses what has no place on a shelf.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_morning_sends_nobody_to_buy_what_no_shelf_can_take(bool room)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves + ""","licenses":["snacks"]"""));
        shop.Play();
        var director = shop.Director;
        var cereal = director.Catalog.Product("cereal")!;
        Assert.True(director.ProductOpen(cereal));
        if (room)
        {
            var shelf = director.Catalog.Units.First(kind => kind.Keeps(cereal));
            // Puts up the first unit in the catalog that can keep cereal, which is all that
            // differs between the two cases.
            director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        }
        // Writes just as many complaints as are needed before the morning gives advice.
        for (var i = 0; i < ReviewReasons.AdviceFrom; i++) director.Reviews.Write(2, ReviewReasons.Missing, cereal, $"Student:{i}");
        // The day has to turn first, because Morning speaks of the day before.
        director.State.NextDay();
        director.Reviews.Morning();
        Assert.Equal(room, director.TodayNote.Lines.Any(row => row.Line.Contains("eli boş", StringComparison.Ordinal)));
    }

    /// <summary>One in neither list would never be shown, and a complaint in the wrong one is counted as praise.</summary>
    [Fact]
    public void Every_reason_is_either_praise_or_a_complaint()
    {
        var known = Enumerable.Range(0, 99).Where(ReviewReasons.Known);
        // The two lists joined and sorted must match the known reasons one for one. A reason
        // missing from both, or standing in both, makes the sequences differ.
        Assert.Equal(known, ReviewReasons.Pluses.Concat(ReviewReasons.Minuses).Order());
        Assert.All(ReviewReasons.Minuses, reason => Assert.False(ReviewReasons.Plus(reason)));
        Assert.All(ReviewReasons.Pluses, reason => Assert.Null(ReviewReasons.Advice(reason, 5)));
    }
}
