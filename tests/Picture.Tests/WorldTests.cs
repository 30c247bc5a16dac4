/*
 * Draws the room of WorldGallery at four hours of the day and has each picture checked under its
 * own name.
 */
namespace Pennyway.Pictures;

/// <summary>Boxes, balls, glass, lamp, contact shadows and people through the day.</summary>
public class WorldTests
{
    [Theory]
    [InlineData(9, "world-0900")]
    [InlineData(12.5, "world-1230")]
    [InlineData(16.5, "world-1630")]
    [InlineData(20.75, "world-2045")]
    public void The_world_keeps_its_look_at_every_hour(float hour, string name)
    {
        using var host = new PictureHost(1280, 720);
        var camera = WorldGallery.Build();
        Hours.Set(hour);
        // Read after Hours.Set, so that the background is the fog of this hour.
        camera.Clear = Lighting.FogColor;
        host.Step(1 / 60.0);
        Shots.Check(host, name);
        Assert.Empty(Faults.All);
    }
}
