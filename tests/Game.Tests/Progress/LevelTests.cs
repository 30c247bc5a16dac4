/*
 * Pins the level curve, the counting of experience, the news of a new level, and the tables for
 * stars and titles. The curve, star and title tests only call static functions. The two experience
 * tests share the path through `Progress.Add`, which raises `LeveledUp` for each level reached,
 * and they collect those events in lists. The news test needs a running shop, since popups, modes
 * and passing time decide when the celebration may show.
 */
namespace Pennyway.Tests.InProgress;

public class LevelTests
{
    /// <summary>
    /// Experience to earn divided by points is the pace: 130 / 110 = 1.18 at level 2, 6680 / 1670 =
    /// 4 at level 18, and still 4 at level 100. Goal and crowd have stopped growing by level 17.
    /// </summary>
    [Theory]                                                              // level, points to leave it, earned experience that takes, shoppers for three stars, crowd
    [InlineData(1, 40, 40, 15, 4), InlineData(2, 110, 130, 16, 4), InlineData(4, 250, 385, 17, 5)]
    [InlineData(7, 510, 1061, 19, 6), InlineData(12, 1010, 3010, 22, 7)]
    [InlineData(17, 1550, 6014, 25, 8), InlineData(18, 1670, 6680, 25, 8), InlineData(100, 14230, 56920, 25, 8)]
    public void The_curve(int level, int need, int effective, int goal, int crowd) => Assert.Equal((need, effective, goal, crowd),
        (ShopProgress.Need(level), Maths.Round(ShopProgress.Need(level) * LevelPace.Of(level)), ShopProgress.DayGoal(level, 2),
            ShopProgress.Crowd(level)));

    [Fact]
    public void Experience_counts_for_less_at_higher_levels_and_fractions_are_kept()
    {
        using var shop = new PaperShop();
        var levels = new List<int>();
        shop.Progress.LeveledUp += (level, _) => levels.Add(level);
        shop.Progress.Add(39);
        Assert.Equal((1, 39), (shop.Progress.Level, shop.Progress.Xp));
        shop.Progress.Add(1);
        Assert.Equal((2, 0), (shop.Progress.Level, shop.Progress.Xp));
        // The exact sums are 8.47, 16.95 and 25.42, shown as 8, 16 and 25; dropping the fraction
        // at each step would end at 24.
        foreach (var xp in new[] { 8, 16, 25 })                           // ten earned points are 8.47 at this pace
        {
            shop.Progress.Add(10);
            Assert.Equal(xp, shop.Progress.Xp);
        }
        shop.Progress.Add(100_000);
        // One call crosses many levels, yet each is told once and in order: `Range(2, Level - 1)`
        // runs from 2 up to the level reached.
        Assert.Equal(Enumerable.Range(2, shop.Progress.Level - 1), levels);
        Assert.InRange(shop.Progress.Xp, 0, shop.Progress.XpToNext - 1);
    }

    [Fact]
    public void Levels_wait_while_held_and_the_last_one_is_the_last()
    {
        using var shop = new PaperShop();
        List<UnitKind> brought = [];
        shop.Progress.LeveledUp += (_, units) => brought.AddRange(units);
        shop.Progress.Hold = true;
        for (var sale = 0; sale < 400; sale++) shop.Progress.Add(30);
        Assert.Equal(1, shop.Progress.Level);
        // Nothing is added after this, so releasing the hold must itself work off the 12,000
        // points that were saved up.
        shop.Progress.Hold = false;
        Assert.Equal(12, shop.Progress.Level);
        Assert.Single(brought, UnitKind.Till);

        shop.Data.level = ShopProgress.MaxLevel;
        shop.Progress.Add(int.MaxValue);
        Assert.Equal((ShopProgress.MaxLevel, 1f), (shop.Progress.Level, shop.Progress.Fill));
    }

    [Fact]
    public void Its_news_wait_under_the_settings_and_while_the_player_stands_at_the_till()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        shop.Host.Press(Key.Escape);
        Assert.True(shop.Service<IUIService>().IsAnyPopupOpen);
        director.Levels.OnReached(3, []);
        shop.Wait(3);
        Assert.Equal(1, director.Levels.Waiting);
        shop.Host.Press(Key.Escape);
        shop.Until(() => director.Hud.Board.Child("LevelUp") != null, 20, "the celebration");
        // Leaving this soon takes the celebration away unread, so it has to return once the player
        // roams again.
        director.TillView.Enter();
        shop.Wait(1);
        Assert.Null(director.Hud.Board.Child("LevelUp"));
        director.Modes.Set(ShopMode.Roam);
        shop.Until(() => director.Hud.Board.Child("LevelUp") != null, 20, "the celebration, once more");
        shop.Wait(4);                                                     // read
        director.TillView.Enter();
        shop.Wait(1);
        Assert.Equal((0, false), (director.Levels.Waiting, director.Hud.Board.Child("LevelUp") != null));
    }

    [Theory]
    [InlineData(9, 15, 2), InlineData(8, 15, 1), InlineData(15, 15, 3)]
    public void Stars(int served, int goal, int stars) => Assert.Equal(stars, ShopProgress.StarsFor(served, goal));

    /// <summary>
    /// From 45 on these rows fit one star per five levels, written out up to three and as a number
    /// at four.
    /// </summary>
    [Theory]
    [InlineData(0, "Köşe bakkalı"), InlineData(4, "Köşe bakkalı"), InlineData(44, "Yaşayan efsane")]
    [InlineData(45, "Usta esnaf ★"), InlineData(55, "Usta esnaf ★★★"), InlineData(60, "Usta esnaf ★4")]
    public void Titles(int level, string title) => Assert.Equal(title, LevelUnlocks.Rank(level));
}
