namespace Pennyway.Pictures;

/// <summary>The display's layers, a card and the coach as the device draws them.</summary>
public class HudTests
{
    [Theory]
    [InlineData("roam", 1920, 1080)]
    [InlineData("coach", 1440, 1080)]
    [InlineData("toast", 2400, 1080)]
    [InlineData("card", 1920, 1080)]
    [InlineData("shelf", 1920, 1080)]
    [InlineData("keypad", 1920, 1080)]
    public void The_display_looks_as_accepted(string state, int width, int height)
    {
        using var host = new PictureHost(width, height);
        HudGallery.Open(state);
        for (int i = 0; i < 90; i++) host.Step(1 / 60.0);

        Assert.Empty(Faults.All);
        Shots.Check(host, "hud-" + state);
    }
}
