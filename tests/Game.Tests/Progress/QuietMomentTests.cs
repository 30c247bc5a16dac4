/*
 * Keeps customers away from an open shop and watches for 20 seconds whether the player at the till
 * is pointed to the cat. The hint on screen and the note in `seen` must agree.
 */
namespace Pennyway.Tests.InProgress;

public class QuietMomentTests
{
    [Theory]
    [InlineData(3, true), InlineData(20, false)]                          // later everybody knows
    public void An_empty_till_is_a_moment_for_the_cat_in_the_first_days(int day, bool told)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves));
        shop.Play();
        var director = shop.Director;
        director.People.HoldSpawns(3600);
        director.Day.Open();
        shop.Tap("Till");
        var shown = false;
        for (var i = 0; i < 40; i++)
        {
            shop.Wait(0.5f);
            var hint = director.Hud.HintShowing ? director.Hud.Root.Child("Hint")?.Find<Label>()?.Text : null;
            // Remembered across polls, since the hint may be gone by the end.
            shown |= hint?.StartsWith("Kasada kimse yok", StringComparison.Ordinal) == true;
        }
        Assert.Equal((told, told), (director.State.Data.seen.Contains("quiet_cat"), shown));
    }
}
