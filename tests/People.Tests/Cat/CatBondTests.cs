/*
 * Checks the rules of CatBond with numbers: how points grow, when a level is reached and what the
 * cat brings in the morning. The rules are tried on a PaperShop, whose day and cat record the
 * tests change by hand to jump through time. The payout runs in a LiveShop opened three times
 * over, where the text saved by one round is what the next one loads, because a find must be
 * neither lost nor paid twice when the game ends.
 */
namespace Pennyway.Tests.InCat;

/// <summary>What brings the player and the cat closer, and how often a day.</summary>
public class CatBondTests
{
    [Fact]
    public void Strokes_visitors_and_a_meal_count_only_so_often_a_day()
    {
        using var shop = new PaperShop();
        var bond = new CatBond(shop.State);
        List<int> levels = [];
        bond.BondUp += levels.Add;
        for (var i = 0; i < 5; i++)
        {
            bond.CountStroke();
            bond.CountPetting();
        }
        // The parts run from left to right, so Points is read after the first meal has counted and
        // the second was refused.
        Assert.Equal((true, false, false, 8), (bond.Feed(), bond.Feed(), bond.ShouldAsk(), bond.Points));

        shop.Data.day++;
        Assert.Equal((true, false), (bond.ShouldAsk(), bond.ShouldAsk()));
        bond.CountStroke();
        Assert.Equal((9, 0.9f), (bond.Points, bond.Fill));
        // A negative gift changes nothing: 9 + 45 gives the 54 below, where 4 + 45 would give 49.
        bond.Gift(-5);
        bond.Gift(45);                                                    // over two levels at once
        Assert.Equal((54, 3, "Dost"), (bond.Points, bond.Level, CatBond.TitlesKeys[bond.Level]));
        // Passing two levels in one gift raises BondUp once, with the level reached at the end.
        Assert.Equal([3], levels);
        bond.Gift(200);
        Assert.Equal((5, 1f), (bond.Level, bond.Fill));
    }

    [Fact]
    public void A_day_brings_the_same_find_once_and_about_every_third_day_one()
    {
        using var shop = new PaperShop();
        var bond = new CatBond(shop.State);
        Assert.Null(bond.MorningFind());
        var found = 0;
        for (shop.Data.day = 1; shop.Data.day <= 100; shop.Data.day++)
        {
            // One point short of 50, so that the point the find itself brings counts towards level
            // 3. The new record also forgets the find of the day before.
            shop.Data.cat = new() { points = 49 };
            if (bond.MorningFind() is not var (name, cents)) continue;
            found++;
            Assert.Equal((name == "bozuk para" ? 800 : 500, 3), (cents, bond.Level));      // her own point counts already
            Assert.Null(bond.MorningFind());
            shop.Data.cat = new() { points = 49 };
            Assert.Equal((name, cents), bond.MorningFind());
        }
        Assert.InRange(found, 20, 50);
    }

    /// <summary>Drawn from the same numbers, the chores on such days would always be the first of their list.</summary>
    [Fact]
    public void A_find_says_nothing_about_what_else_the_morning_draws()
    {
        using var shop = new PaperShop();
        List<float> draws = [];
        for (shop.Data.day = 1; shop.Data.day <= 1000; shop.Data.day++)
        {
            shop.Data.cat = new() { points = 49 };
            if (new CatBond(shop.State).MorningFind() != null) draws.Add(DayDice.For(DayDice.MorningRoutines, shop.Data.day).Value());
        }
        // Even draws between 0 and 1 average 0.5; with some 300 of them, 0.05 is about three times
        // the usual error.
        Assert.InRange(draws.Average(), 0.45f, 0.55f);
    }

    /// <summary>A game that ends before she has shown it loses nothing, and brings nothing twice; the
    /// morning's note still says what came.</summary>
    [Fact]
    public void A_find_is_given_when_it_is_paid()
    {
        var day = DayWithFind();
        var disk = LiveShop.SaveOf(day, LiveShop.Shelves + ",\"cat\":{\"met\":true,\"points\":49}");
        List<bool> paid = [], told = [];
        // One second is too short for the find to be paid, so the first round saves it as still to
        // come. The second pays it, and the third finds it paid already.
        foreach (var seconds in (ReadOnlySpan<float>)[1, 8, 8])
        {
            using var shop = new LiveShop(disk);
            shop.Play();
            var before = shop.Director.Purse.Coins;
            shop.Wait(seconds);
            paid.Add(shop.Director.Purse.Coins > before);
            told.Add(shop.Director.TodayNote.Lines.Any(static row => row.Line.Contains("kapının önünde", StringComparison.Ordinal)));
            shop.Service<ISaveService>().SaveNow();
            disk = shop.OnDisk;
        }
        Assert.Equal([false, true, false], paid);
        Assert.Equal([false, true, true], told);

        static int DayWithFind()
        {
            using var shop = new PaperShop();
            // The loop has no upper end: it stops at the first day from 3 on that brings a find.
            for (shop.Data.day = 3; ; shop.Data.day++)
            {
                shop.Data.cat = new() { points = 49 };
                if (new CatBond(shop.State).MorningFind() != null) return shop.Data.day;
            }
        }
    }
}
