/*
 * Checks the rules about regulars without running a whole shop: points, levels and letters, who is
 * planned for a day, and whether their heads can be told apart. PlanDay fills a list that the
 * caller owns, and Visit records who came, so planning and visiting have to alternate for the next
 * plan to be right. Two tests give the regulars of the shared catalogue a model and must take it
 * away again in the end.
 */
namespace Pennyway.Tests.InPeople;

public class RegularTests
{
    [Fact]
    public void Friendship_grows_by_visits_and_brings_letters()
    {
        using var shop = new PaperShop();
        var ayse = shop.Regulars.Find("ayse")!;
        var news = new List<string>();
        // Both events write to one list, so the test sees their order among each other as well as
        // their number.
        shop.Regulars.FriendshipUp += (_, level) => news.Add($"level {level}");
        shop.Regulars.LetterArrived += (_, letter) => news.Add($"letter {letter}");
        shop.Regulars.AddPoints(ayse, 2);
        Assert.Equal(1, shop.Regulars.Visit(ayse, favourite: true, day: 3));
        Assert.Equal((1, 4, 0.2f), (shop.Regulars.Level(ayse), shop.Regulars.TipPercent(ayse), shop.Regulars.Fill(ayse)));
        shop.Regulars.AddPoints(ayse, 23);
        // The 23 points pass three levels in one call, and still each level is told separately. A
        // letter comes right after the level that brings it, here levels 2 and 4.
        Assert.Equal(["level 1", "level 2", "letter 0", "level 3", "level 4", "letter 1"], news);

        // A row whose id no regular has, with an unread letter, stands first. NextUnread has to
        // pass over it and still find Ayşe's.
        shop.Data.regulars.Insert(0, new() { id = "gone", unread = 1 });
        Assert.True(shop.Regulars.NextUnread(out var from, out var next));
        Assert.Equal((ayse, 0), (from, next));
        shop.Regulars.MarkRead(ayse);
        shop.Regulars.NextUnread(out _, out next);
        Assert.Equal(1, next);
    }

    [Fact]
    public void A_day_plans_requests_first_then_one_new_face_then_friends()
    {
        using var shop = new PaperShop();
        var all = PaperShop.Catalog.Regulars;
        var body = new Node("body");
        try
        {
            // The catalogue is static and shared with other tests, so these models are taken away
            // in the finally block even when an assertion fails.
            foreach (var regular in all) regular.ModelSource = () => body;
            // All but the first two have been here before, which leaves all[0] and all[1] as the
            // only new faces.
            foreach (var regular in all.Skip(2)) shop.Regulars.Visit(regular, favourite: false, 1);
            shop.Regulars.SetRequest(all[5], PaperShop.Good("milk"), 2, 4);
            var today = new List<RegularDefinition>();
            shop.Regulars.PlanDay(4, 99, today);
            // all[5] promised to come on day 4 and leads the list, then comes the new face all[0].
            // all[1] has to wait, because a day brings one new face at most.
            Assert.Equal([all[5], all[0]], today.Take(2));
            Assert.DoesNotContain(all[1], today);

            foreach (var regular in today.ToArray()) shop.Regulars.Visit(regular, favourite: false, 4);
            var rest = new List<RegularDefinition>();
            shop.Regulars.PlanDay(4, 99, rest);
            // Whoever has already visited on day 4 isn't planned for that day again.
            Assert.Empty(rest.Intersect(today));
            shop.Regulars.PlanDay(5, 1, rest);
            // At shop level 1 nobody may come who is unlocked later.
            Assert.All(rest, regular => Assert.Equal(1, regular.UnlockLevel));

            // who promised to come but was never served is no new face beside that
            shop.Regulars.SetRequest(all[1], PaperShop.Good("milk"), 2, 5);
            // all[1] has never visited but has a request due, so the plan holds them once, as a
            // promise. Nobody is left who could be a new face.
            shop.Regulars.PlanDay(5, 99, rest);
            Assert.Single(rest, all[1]);
            Assert.Null(shop.Regulars.NewFace(99));
        }
        finally
        {
            foreach (var regular in all) regular.ModelSource = null;
        }
    }

    [Fact]
    public void Once_the_shop_knows_them_all_each_friend_still_comes_every_few_days()
    {
        const int days = 90;
        const int seldom = 12;                                            // days
        using var shop = new PaperShop();
        var all = PaperShop.Catalog.Regulars;
        var body = new Node("body");
        try
        {
            foreach (var regular in all) regular.ModelSource = () => body;
            foreach (var regular in all) shop.Regulars.Visit(regular, favourite: false, 1);
            var today = new List<RegularDefinition>();
            for (var day = 2; day < days; day++)
            {
                shop.Regulars.PlanDay(day, 99, today);
                Assert.InRange(today.Count, 0, 3);
                foreach (var regular in today) shop.Regulars.Visit(regular, favourite: false, day);
            }
            // Whole numbers: 90 / 12 gives at least 7 visits and 90 / 3 at most 30, the visit on
            // day 1 included.
            Assert.All(all, regular => Assert.InRange(shop.Regulars.Visits(regular), days / seldom, days / 3));
        }
        finally
        {
            foreach (var regular in all) regular.ModelSource = null;
        }
    }

    [Fact]
    public void No_regular_is_taken_for_another_or_for_the_player()
    {
        (string Face, int Hair)[] heads = [.. PaperShop.Catalog.Regulars.Select(regular => ("Face_" + regular.Look.Face, Lookalikes.HairColor($"Hair_{regular.Look.Hair}")))];
        // Distinct keeps the order and drops repeats, so the two lists differ as soon as two
        // regulars share both face and hair colour. Sharing one of them is allowed.
        Assert.Equal(heads.Distinct(), heads);
        Assert.DoesNotContain(heads, head => head.Face == Keeper.Face);
    }
}
