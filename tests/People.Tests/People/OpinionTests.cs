/*
 * Checks the choices shoppers make and the judgement they leave: stars and complaints, shopping
 * lists, and which till they go to. The opinion tests fill in by hand what a visit would have left
 * behind, such as things bought, missed or too dear, and ask for the verdict without letting the
 * shop run. The list and till tests ask the shop's shared Lists and Tills and change one condition
 * at a time.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>What shoppers want, which till they choose and what they say afterwards.</summary>
public class OpinionTests
{
    // Wanted, bought, bargains, gloom: stars.
    [Theory]
    [InlineData(2, 2, 0, 0f, 5)]
    [InlineData(2, 1, 0, 0f, 3)]
    [InlineData(2, 0, 0, 0f, 1)]
    [InlineData(2, 2, 0, 0.3f, 5)]
    [InlineData(2, 2, 0, 0.7f, 4)]
    [InlineData(2, 1, 1, 0.3f, 3)]
    [InlineData(3, 2, 1, 0f, 5)]
    public void Stars_follow_what_was_found_the_price_and_the_light(int wanted, int bought, int bargains, float gloom, int stars)
    {
        using var shop = new SmallShop();
        var shopper = shop.Send([.. new[] { "pasta", "soda", "chips" }.Take(wanted)]);
        for (var i = 0; i < bought; i++) shopper.Bought.Add(shopper.Wants[i]);
        shopper.Bargains = bargains;
        // The rows pin down the steps: with everything bought, a gloom of 0.3 still gives 5 stars
        // and 0.7 takes one away. With one of two things missing it is 3.
        Assert.Equal(stars, shopper.Opinion.Judge(gloom));
    }

    [Fact]
    public void A_review_names_the_heaviest_complaint_and_stays_what_it_was()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta", "soda");
        shopper.Opinion.NoteDear(shopper.Wants[1]);
        shopper.Missed = 1;
        shopper.Opinion.NoteMissed(shopper.Wants[0]);
        // The dear product was noted first, so the answer can't come simply from the order of the
        // notes.
        Assert.Equal(ReviewReasons.Missing, shopper.Opinion.ReviewChoose(1));     // as heavy as too dear, and a little more
        Assert.Equal("pasta", shopper.Opinion.ReviewProduct!.Id);
        // Asked again with 5 stars instead of 1, the review must keep its first reason and not
        // choose anew.
        Assert.Equal(ReviewReasons.Missing, shopper.Opinion.ReviewChoose(5));
        Assert.Matches("^Student:.+", shopper.Opinion.ReviewWho([]));
    }

    /// <summary>One of many things was missing, and nothing else stood out.</summary>
    [Fact]
    public void Full_stars_never_come_with_a_complaint()
    {
        using var shop = new SmallShop();
        // Seven of eight wishes are met, a loss too small to cost a star, so the review has to
        // praise although a miss was noted.
        var shopper = shop.Send([.. Enumerable.Repeat("pasta", 8)]);
        shopper.Bought.AddRange(shopper.Wants.Skip(1));
        shopper.Missed = 1;
        shopper.Opinion.NoteMissed(shopper.Wants[0]);
        Assert.Equal(5, shopper.Opinion.Judge());
        Assert.True(ReviewReasons.Plus(shopper.Opinion.ReviewChoose(5)));
    }

    [Fact]
    public void Lists_come_from_the_shelves_and_what_nobody_wanted_comes_up_more()
    {
        using var shop = new SmallShop(goods: ["pasta", "soda"]);
        List<ProductDefinition> list = [];
        for (var i = 0; i < 50; i++)
        {
            // The same list is passed in each time. Were old entries kept, two products would soon
            // repeat and the check for duplicates would fail.
            Assert.True(shop.People.Lists.Pick(list, Archetype.Of(ArchetypeKind.Family), floor: 0));
            Assert.Equal(list.Count, list.Distinct().Count());
            Assert.All(list, product => Assert.Contains(product.Id, new[] { "pasta", "soda" }));
        }
        var pasta = shop.Catalog.Product("pasta")!;
        Assert.Equal(1, shop.People.Lists.Overdue(pasta), 0.01f);
        // Picking took no shop time, so the value was still 1; 75 s without anybody wanting pasta
        // double it.
        shop.Wait(75);
        Assert.Equal(2, shop.People.Lists.Overdue(pasta), 0.05f);

        // With empty shelves there is nothing to wish for, and Pick says so by returning false.
        using var empty = new SmallShop(goods: []);
        Assert.False(empty.People.Lists.Pick(list, null));
    }

    [Fact]
    public void A_shopper_prefers_the_short_line_that_somebody_serves_and_never_a_closed_till()
    {
        // Neither till is attended at first, and the steps below switch one or the other on. Each
        // answer depends on the state left by the steps before, so their order must stay.
        using var shop = new SmallShop { CashierWorks = false };
        var other = new Node("Second") { Position = new(4, 0, -1.6f) }.Add(new Checkout());
        shop.People.Tills.All = [shop.Till, other];
        var shopper = shop.Send("pasta");
        shopper.Node.Position = new(0, 0, -1);

        shop.Till.Active = true;
        Assert.Equal(shop.Till, shop.People.Tills.Pick(shopper));
        (shop.Till.Active, other.AutoServe) = (false, true);
        Assert.Equal(other, shop.People.Tills.Pick(shopper));
        shop.Till.Active = true;
        shopper.Node.Position = new(1, 0, -1);
        Assert.Equal(other, shop.People.Tills.Pick(shopper));             // the player draws nobody from another open till that is nearer
        shop.Till.Active = false;
        // With the other till avoided and nobody at this one, an unattended till is still better
        // than none, unless attendedOnly rules it out, as the next check shows.
        Assert.Equal(shop.Till, shop.People.Tills.Pick(shopper, avoid: other));
        Assert.Null(shop.People.Tills.Pick(shopper, avoid: other, attendedOnly: true));
        // Switching off the node closes the till altogether. Its AutoServe is still on, but the
        // unattended one is chosen.
        other.Node.Active = false;
        Assert.Equal(shop.Till, shop.People.Tills.Pick(shopper));
    }
}
