using Engine.Desktop;

namespace Pennyway.Pictures;

/// The widgets as they come out of the device, on three shapes of window.
public class WidgetTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    [InlineData(2400, 1080)]
    public void Every_widget_is_drawn_in_its_place(int width, int height)
    {
        using var host = new PictureHost(width, height);
        var root = WidgetGallery.Build();
        for (var i = 0; i < 20; i++) host.Step(1 / 60.0);
        WidgetGallery.List.Position = new(0, 0.4f);
        host.Step(1 / 60.0);
        if (Environment.GetEnvironmentVariable("PICTURES") is { } folder) host.Save(Path.Combine(folder, $"widgets-{width}.png"));
        Assert.Empty(Faults.All);
    }
}
