/*
 * Photographs one product and one unit at 7.5, 12.5 and 19 o'clock under a light with its own sun,
 * and compares the pixels exactly. The local function Photos does the work for one hour, and the
 * three calls share one host and one light, so they run one after the other. Noon is the measure
 * for the other two.
 */
namespace Pennyway.Pictures;

/// <summary>A photograph is taken once, at whatever hour somebody first asks for it: it must look the same at any.</summary>
public class PhotoLightTests
{
    [Fact]
    public void Goods_and_units_look_the_same_whenever_they_are_photographed()
    {
        using var host = new PictureHost(320, 180);
        Contents.Register();
        var light = new Node("Light").Add(new ShopLight { Sun = new Node("Sun").Add(new Light()) });
        var (morning, noon, evening) = (Photos(7.5f), Photos(12.5f), Photos(19));
        for (int i = 0; i < noon.Length; i++)
        {
            Assert.Equal(noon[i], morning[i]);
            Assert.Equal(noon[i], evening[i]);
        }

        Color32[][] Photos(float hour)
        {
            // Each hour builds its own catalog, so its icons are asked for under that hour's
            // light.
            var catalog = CatalogBuilder.Build();
            light.GoTo(hour, 0);
            host.Step(PictureHost.Frame);
            var unit = catalog.Units[1];
            UnitPortraits.Offer(unit, catalog);
            Sprite good = catalog.Products[0].Icon!, shelf = unit.Icon!;
            // The sprites are taken before these four frames and the unit's pixels after them,
            // which gives the offered portrait time to be drawn.
            for (int i = 0; i < 4; i++) host.Step(PictureHost.Frame);
            var pixels = shelf.Texture.Pixels!;
            if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder)
            {
                File.WriteAllBytes(Path.Combine(folder, $"good-{hour}.png"),
                    ImageCodec.Png(good.Texture.Pixels!, good.Texture.Width, good.Texture.Height));
                File.WriteAllBytes(Path.Combine(folder, $"unit-{hour}.png"),
                    ImageCodec.Png(pixels, shelf.Texture.Width, shelf.Texture.Height));
            }
            return [good.Texture.Pixels!, pixels];
        }
    }
}
