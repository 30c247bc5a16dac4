/*
 * Checks the product icons that are photographed at run time: the pace, the cut-out, the priority
 * and the reprinting after a change of language. Each test opens a PictureHost, registers the
 * contents, then steps frames by hand and asks Taken which icons have visible pixels.
 */
namespace Pennyway.Pictures;

/// <summary>Pictures of goods come as they are asked for, never many at once.</summary>
public class GoodsPhotoTests
{
    [Fact]
    public void One_product_a_frame_is_photographed_only_once_and_cut_out_with_a_rim()
    {
        using var host = new PictureHost(320, 180);
        Contents.Register();
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        var icons = catalog.Products.Take(3).Select(product => product.Icon!).ToList();
        Assert.Equal(0, icons.Count(Taken));

        foreach (int taken in (int[])[1, 2, 3])
        {
            host.Step(PictureHost.Frame);
            Assert.Equal(taken, icons.Count(Taken));
        }
        // The catalogue must still give the same sprite, so whoever fetched it before the
        // photograph holds the finished one.
        Assert.Same(icons[0], catalog.Products[0].Icon);
        foreach (var icon in icons)
        {
            var pixels = icon.Texture.Pixels!;
            // Index of the first pixel in the middle row: a width of 128 gives 64 * 128 = 8192.
            int size = icon.Texture.Width, middle = size / 2 * size;
            Assert.Equal(0, pixels[0].A);
            int rim = Enumerable.Range(middle, size).First(i => pixels[i].A > 250);
            Assert.True(pixels[rim + 2] is { R: > 245, G: > 245, B: > 235 }, $"{icon.Name}: {pixels[rim + 2]} at its edge");
            Assert.Equal(255, pixels[middle + size / 2].A);
        }
    }

    [Fact]
    public void What_is_on_the_screen_goes_first()
    {
        using var host = new PictureHost(320, 180);
        Contents.Register();
        var icons = Assets.Get<ShopCatalog>("MarketCatalog")!.Products.Take(4).Select(product => product.Icon!).ToList();
        var canvas = new RectNode("Canvas");
        canvas.Add(new Canvas());
        new RectNode("Goal", canvas).Add(new Image { Sprite = icons[3] });
        host.Step(PictureHost.Frame);
        host.Step(PictureHost.Frame);
        // Plain catalogue order would give the first two after two frames; the fourth is on the
        // canvas, so it takes one of them.
        Assert.Equal([true, false, false, true], icons.Select(Taken));
        host.Step(PictureHost.Frame);
        host.Step(PictureHost.Frame);
        Assert.All(icons, static icon => Assert.True(Taken(icon)));
    }

    [Fact]
    public void In_another_language_packs_are_photographed_with_their_new_words()
    {
        using var host = new PictureHost(320, 180);
        Contents.Register();
        var texts = new LocalizationService(new UserSettings(new JsonSaveService()), new GameConfig { Localization = Translations.Tables });
        Loc.Bind(texts);
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        Assert.NotEqual(Pasta("en"), Pasta("de"));

        Color32[] Pasta(string language)
        {
            // The language has to be set before the labels are printed, and the icon is fetched
            // only after that.
            texts.SetLanguage(language);
            catalog.Studio.PrintLabels();
            var icon = catalog.Product("pasta")!.Icon!;
            while (!Taken(icon)) host.Step(PictureHost.Frame);
            return icon.Texture.Pixels!;
        }
    }

    /// <summary>
    /// Missing pixels and a fully transparent picture both count as not taken.
    /// </summary>
    static bool Taken(Sprite icon) => icon.Texture.Pixels is { } pixels && Array.Exists(pixels, pixel => pixel.A > 0);
}
