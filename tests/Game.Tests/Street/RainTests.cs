/*
 * Checks which days are wet and what weather does to the street. The calendar is a pure function
 * of the day, while the live tests start on a day chosen from it, 11 for rain and 22 for snow, and
 * look at the ground, the light and the flowers.
 */
namespace Pennyway.Tests.InStreet;

public class RainTests
{
    [Fact]
    public void The_first_days_are_dry_and_it_never_rains_three_days_in_a_row()
    {
        // Covers days -5 to 67, so days before the first are dry as well. Changing the calendar's
        // rule changes this list.
        Assert.Equal([11, 14, 16, 20, 22, 27, 33, 36, 40, 47, 48, 50, 61, 64, 65], Enumerable.Range(-5, 73).Where(RainCalendar.Rainy));
    }

    [Fact]
    public void A_rainy_morning_wets_the_street_and_a_dry_one_puts_the_rain_away()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(11));
        shop.Menu();
        Assert.True(shop.Director.Rain.Falls);                             // before the title, too
        shop.Play();
        var ground = World.Find(Names.Ground)!.Find<MeshRenderer>()!;
        Assert.True(shop.Director.Rain.Falls);
        Assert.Equal(1, shop.Director.Light!.Overcast);
        Assert.NotNull(ground.Tint);

        // One second is too short for the rain to be put away. Starting it again must cancel that,
        // or the old ending would hide the new rain a moment later.
        shop.Director.Rain.LetFall(false);
        shop.Wait(1);
        shop.Director.Rain.LetFall(true);                                  // before it was put away
        shop.Wait(2);
        Assert.True(World.Find("Rain") is { ActiveInTree: true });

        shop.Director.Rain.LetFall(false);
        shop.Wait(2);
        Assert.Null(ground.Tint);
        Assert.Equal(0, shop.Director.Light.Overcast);
        // Passes if the node is missing as well as if it is switched off.
        Assert.True(World.Find("Rain") is not { ActiveInTree: true });
    }

    [Fact]
    public void In_winter_it_snows_on_a_white_street_without_flowers()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(22));
        shop.Play();
        var (rain, data) = (shop.Director.Rain, shop.Director.State.Data);
        Assert.True(rain is { Falls: true, Snows: true });
        Assert.True(World.Find("Snowfall") is { ActiveInTree: true });
        Assert.True(World.Find("Rain") is not { ActiveInTree: true });
        // Snow leaves the ground without the tint that rain gives it.
        Assert.Null(World.Find(Names.Ground)!.Find<MeshRenderer>()!.Tint);
        Assert.Contains(data.diary, page => page.icon == "snow");
        Assert.Equal(("snow", "sun"), (rain.Icon(22), rain.Icon(23)));
        Assert.Equal(0, Petals());

        data.day = 29;                                                    // spring again
        // Setting the day alone changes nothing in the street; the morning call dresses it for the
        // season.
        shop.Director.Seasons.Morning();
        Assert.True(Petals() > 1000);

        // Counts corners of triangles by their colour, so one triangle of a petal counts three
        // times.
        static int Blooming(Mesh mesh) => mesh.Triangles.Sum(list => list.Count(corner => Bloom.Is(mesh.Colors[corner])));

        static int Petals()
        {
            List<MeshRenderer> all = [];
            World.Find(Names.Street)!.Gather(all);
            World.First<Neighbourhood>()!.Node.Gather(all);
            return all.Select(one => one.Mesh!).Sum(Blooming);
        }
    }
}
