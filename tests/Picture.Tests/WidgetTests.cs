namespace Pennyway.Pictures;

/// <summary>The widgets as they come out of the device, on three shapes of window.</summary>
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
        var shot = host.Shot();
        Color32 At(float x, float y) => shot[(int)(height / 2 + y * height / 1080f) * width + (int)(width / 2 + x * height / 1080f)];

        foreach (var corner in (int[])[0, width - 1, (height - 1) * width, height * width - 1])
            Assert.Equal((Color32)Color.Hex("#F46F5E"), shot[corner]);
        Assert.Equal((Color32)Color.Hex("#6DD19C"), At(-630, 300));       // a button
        Assert.Equal((Color32)Color.Hex("#F6E4CB"), At(500, 323));        // the list's frame above its clipped first row
        Assert.Equal((Color32)Color.Hex("#FFF7EC"), At(500, 300));        // that row
        Assert.Equal((Color32)Color.Hex("#FFC94F"), At(-646, 44));        // a picture, its arrow pointing up
        Assert.Equal((Color32)Color.Hex("#5A4650"), At(-586, -15));
        if (Environment.GetEnvironmentVariable("PICTURES") is { } folder) host.Save(Path.Combine(folder, $"widgets-{width}.png"));
        Assert.Empty(Faults.All);
    }
}
