using SkiaSharp;

namespace Pennyway.Pictures;

/// <summary>The interface's hand-made pieces and icons as the device draws them.</summary>
public class KitTests
{
    [Theory]
    [InlineData("icons")]
    [InlineData("others")]
    [InlineData("pieces")]
    [InlineData("widgets")]
    public void Every_picture_of_the_interface_looks_as_accepted(string sheet)
    {
        using var host = new PictureHost(1920, 1080);
        Action build = sheet switch { "icons" => KitGallery.Icons, "others" => KitGallery.Others, "pieces" => KitGallery.Pieces, _ => KitGallery.Widgets };
        build();
        for (int i = 0; i < 10; i++) host.Step(1 / 60.0);

        Assert.Empty(Faults.All);
        Shots.Check(host, "kit-" + sheet);
    }

    /// <summary>Leaves, papers and scribbles lie free on the diary's pages: what crosses its picture's edge would be cut off straight.</summary>
    [Fact]
    public void Nothing_that_is_kept_in_the_diary_is_cut_off()
    {
        const int around = 24;                                            // pixels
        const byte seen = 40;                                             // alpha: a shadow's last breath isn't
        List<string> cut = [];
        foreach (var picture in ScrapPictures.All)
        {
            int width = picture.Width + 2 * around, height = picture.Height + 2 * around;
            using var paper = new SKBitmap(width, height);
            using var canvas = new SKCanvas(paper);
            canvas.Clear(SKColors.Transparent);
            canvas.Translate(around, around);
            picture.Paint(canvas);
            var outside = 0;
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++)
                    if ((x < around || y < around || x >= width - around || y >= height - around) && paper.GetPixel(x, y).Alpha > seen) outside++;
            if (outside > 0) cut.Add($"{picture.Name}: {outside}");
        }
        Assert.Empty(cut);
    }

    /// <summary>People may change their clothes, so no accepted picture: each photograph must only show somebody.</summary>
    [Fact]
    public void Every_neighbour_and_colleague_has_a_portrait()
    {
        using var host = new PictureHost(1920, 1080);
        KitGallery.People();
        for (int i = 0; i < 5; i++) host.Step(1 / 60.0);
        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder) host.Save(Path.Combine(folder, "kit-people.png"));

        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        foreach (var portrait in catalog.Regulars.Select(regular => regular.Portrait).Concat(catalog.StaffLooks.Select(look => look.Portrait(Uniforms.Default))))
        {
            var pixels = KitGallery.Pixels(portrait!);
            int somebody = pixels.Count(pixel => pixel != pixels[0]);
            Assert.InRange(somebody, pixels.Length / 4, pixels.Length * 9 / 10);
        }
        Assert.Empty(Faults.All);
    }
}
