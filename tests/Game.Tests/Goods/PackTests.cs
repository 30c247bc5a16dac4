/*
 * Starts a shop from a save under four device languages, set before play begins, and compares the
 * words for three packs; Japanese is expected to give the English ones.
 */
namespace Pennyway.Tests.InGoods;

public class PackTests
{
    // What stands on a pack can be read by whoever plays.
    [Theory]
    [InlineData("tr", "MAKARNA", "UN", "YAĞ"), InlineData("en", "PASTA", "FLOUR", "OIL")]
    [InlineData("fr", "PÂTES", "FARINE", "HUILE"), InlineData("ja", "PASTA", "FLOUR", "OIL")]
    public void Packs_speak_the_players_language(string language, params string[] words)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        Device.Language = language;
        shop.Play();
        Assert.Equal(words, ((string[])["pasta", "flour", "olive_oil"]).Select(PackWords.WordFor));
    }
}
