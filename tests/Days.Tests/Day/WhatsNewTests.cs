/*
 * Plays saves that differ in day, news already seen and whether the cat was met, and counts the
 * news rows on the cards that open.
 */
namespace Pennyway.Tests.InDay;

public class WhatsNewTests
{
    [Theory]
    [InlineData(4, "", true, 10)]                                         // both halves
    [InlineData(4, "1.5", true, 4)]                                       // knows the first half
    [InlineData(4, "1.5.1", true, 0)]
    [InlineData(2, "", true, 0)]
    [InlineData(4, "", false, 0)]                                         // the cat comes first
    public void Whoever_played_before_reads_once_what_is_new(int day, string seen, bool met, int rows)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, $$""","newsSeen":"{{seen}}","cat":{"met":{{(met ? "true" : "false")}}}"""));
        shop.Play();
        List<string> shown = [];
        // Thirty looks half a second apart; each open card is closed after reading, so its rows
        // count once and another card can follow.
        for (var i = 0; i < 30; i++)
        {
            shop.Wait(0.5f);
            if (shop.Director.Hud.OpenCard is not { } card) continue;
            List<Button> things = [];
            card.Gather(things, inactive: false);
            // The length is tested first so that name[4] exists: "News0" counts, "News" and
            // "NewsTitle" do not.
            shown.AddRange(things.Select(thing => thing.Node.Name).Where(name => name.Length > 4 && name.StartsWith("News", StringComparison.Ordinal) && char.IsAsciiDigit(name[4])));
            shop.Director.Hud.CloseModal();
        }
        Assert.Equal(rows, shown.Count);
    }
}
