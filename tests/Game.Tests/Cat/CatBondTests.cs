/*
 * Pins the daily limits, levels and morning finds of CatBond on the bare state of a PaperShop. A
 * test moves the day by raising the day field itself, so nothing but the bond reacts to it.
 */
namespace Pennyway.Tests;

/// What brings the player and the cat closer, and how often a day.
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
            bond.Stroked();
            bond.Petted();
        }
        // The tuple is evaluated from left to right, so the points are read after the one meal
        // that counted.
        Assert.Equal((true, false, false, 8), (bond.Feed(), bond.Feed(), bond.ShouldAsk(), bond.Points));

        shop.Data.day++;
        Assert.Equal((true, false), (bond.ShouldAsk(), bond.ShouldAsk()));
        bond.Stroked();
        Assert.Equal((9, 0.9f), (bond.Points, bond.Fill));
        // A negative gift takes nothing away: 9 + 45 gives the 54 below.
        bond.Gift(-5);
        bond.Gift(45);                                                    // over two levels at once
        Assert.Equal((54, 3, "Dost"), (bond.Points, bond.Level, CatBond.TitlesKeys[bond.Level]));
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
            shop.Data.cat = new() { points = 49 };
            if (bond.MorningFind() is not var (name, cents)) continue;
            found++;
            Assert.Equal((name == "bozuk para" ? 800 : 500, 3), (cents, bond.Level));      // her own point counts already
            Assert.Null(bond.MorningFind());
            // Fresh cat data with the same points on the same day must bring the same find, so
            // reloading cannot draw a better one.
            shop.Data.cat = new() { points = 49 };
            Assert.Equal((name, cents), bond.MorningFind());
        }
        Assert.InRange(found, 20, 50);
    }
}
