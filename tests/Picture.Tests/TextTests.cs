namespace Pennyway.Pictures;

/// <summary>Letters of the game's languages in every dress.</summary>
public class TextTests
{
    [Fact]
    public void Texts_keep_their_look()
    {
        using var host = new PictureHost(1280, 480);
        TextGallery.Build();
        host.Step(1 / 60.0);
        host.Step(1 / 60.0);
        Shots.Check(host, "texts");
        Assert.Empty(Faults.All);
    }
}
