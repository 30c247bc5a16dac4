/*
 * Lays each translated welcome on a photograph, waits a moment, and measures whether its caption
 * overflows or has visible letters below the legible size. The captions that fail are gathered
 * first, so one run names them all.
 */
namespace Pennyway.Tests.InProgress;

public class PhotoPrintTests
{
    /// <summary>What they will do stands below the photograph, in some languages in many words.</summary>
    [Fact]
    public void Whoever_joins_the_staff_is_introduced_in_large_letters_in_every_language()
    {
        const float legible = 30;                                         // canvas units
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        var print = new PhotoPrint(shop.Director);
        var small = Translations.Tables.Languages.SelectMany(Translations.Tables.Read)
            .Where(static row => row.Key.StartsWith("{0} aramıza katıldı!", StringComparison.Ordinal))
            .Select(static row => row.Text.Replace("{0}", "Yasemin", StringComparison.Ordinal)).Distinct()
            .Where(TooSmall).ToArray();
        Assert.Empty(small);

        bool TooSmall(string caption)
        {
            print.Lay(new Texture(1, 1), caption, "staff");
            // Gives the label frames to fit its text before its letters are measured.
            shop.Wait(0.1f);
            var card = World.Find("Print")!;
            var label = card.Named("Caption")!.Get<Label>()!;
            var tooSmall = label.Overflowing || label.Letters.Any(static letter => letter.Visible && letter.Size < legible);
            // Removed at once, so that the next search for "Print" cannot find this card again.
            card.DestroyNow();
            return tooSmall;
        }
    }
}
