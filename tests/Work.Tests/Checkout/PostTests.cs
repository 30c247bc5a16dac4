/*
 * Checks who works at which till and what the signs on the counters say. Both tests add tills to a
 * running shop through the grid and commit it before they read the list of tills. Posts are
 * numbers kept in the cashiers' saved records, and 0 is the main till's.
 */
namespace Pennyway.Tests.InCheckout;

public class PostTests
{
    [Fact]
    public void Cashiers_swap_tills_and_move_on_when_theirs_is_sold()
    {
        using var shop = new TillShop();
        var director = shop.Director;
        StaffSave first = new() { role = StaffRole.Cashier, name = "Ece" }, second = new() { role = StaffRole.Cashier, name = "Ali" };
        director.State.Data.staff = [first];
        director.Tills.Posts.MoveOn(first);
        Assert.Equal(0, first.till);                                      // one till only

        // The two letters just make the body run twice, for three tills in all.
        foreach (var _ in "ab") director.Grid.Place(UnitKind.Till, director.Grid.FirstFree(UnitKind.Till, 0));
        director.Grid.Commit();
        var posts = director.Tills.All.Select(director.Tills.Posts.Of).ToArray();
        Assert.Equal(3, posts.Distinct().Count());
        // Each turn moves the cashier on before it reads the post: from 0 to the second till, to
        // the third, and round to 0 again.
        Assert.Equal([.. posts[1..], 0], posts.Select(_ =>
        {
            director.Tills.Posts.MoveOn(first);
            return first.till;
        }));

        director.State.Data.staff.Add(second);
        second.till = posts[1];
        // The next post is taken by the second cashier, who gets the post that the first one
        // leaves.
        director.Tills.Posts.MoveOn(first);
        Assert.Equal((posts[1], 0), (first.till, second.till));
        Assert.Equal([true, true, false], director.Tills.All.Select(director.Tills.Takes));     // nobody has to stand there yet
        Assert.Equal(posts[2], director.Tills.Posts.FreePost(null));

        director.Tills.All[1].TakingsToday = 700;
        // The sold till's cashier goes to the free third post, and its 700 stay in the shop's
        // total. After that both posts are taken, so the next sale is refused.
        Assert.True(director.Editing.Parting.SellFromCard(director.Tills.UnitOf(director.Tills.All[1])));
        Assert.Equal((posts[2], 2, 700), (first.till, director.Tills.All.Count, director.Features.TotalTakings));
        Assert.False(director.Editing.Parting.SellFromCard(director.Tills.UnitOf(director.Tills.All[1])));  // its cashier has no other
        Assert.Equal(2, director.Tills.All.Count);
    }

    [Fact]
    public void After_closing_no_till_says_that_it_is_open()
    {
        using var shop = new TillShop();
        var director = shop.Director;
        director.Grid.Place(UnitKind.Till, director.Grid.FirstFree(UnitKind.Till, 0));
        director.Grid.Commit();
        var counter = director.Tills.UnitOf(director.Tills.All[1])!.Counter!;
        counter.Open = true;
        director.Tills.RefreshSigns();
        Assert.True(counter.Sign!.SaysOpen);
        director.Day.Close();
        Assert.False(counter.Sign.SaysOpen);
        // Two taps, so that the sign is checked whichever way the switch stands.
        for (var tap = 0; tap < 2; tap++)
        {
            director.Tills.Toggle(director.Grid.Tills[0]);
            Assert.False(counter.Sign.SaysOpen);
        }
    }
}
