using Engine.Desktop;

namespace Pennyway.Pictures;

/// The interface's hand-made pieces and icons as the device draws them.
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
}
