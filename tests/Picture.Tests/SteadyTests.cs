using Engine.Desktop;

namespace Pennyway.Pictures;

/// Everything moves, and nothing is left over: no garbage, no growth.
public class SteadyTests
{
    const int Warm = 60, Frames = 300;

    [Fact]
    public void A_moving_world_leaves_no_garbage()
    {
        using var host = new PictureHost(320, 180);
        Hours.Set(12.5f);
        var camera = WorldGallery.Build();
        foreach (var node in World.Scene.Children)
            if (node.Name is "Box" or "Ball") node.TurnBy(new(0, 360, 0), 2).Loop();
        var confetti = new Node("Confetti") { Position = new(0, 1, -2) }.Add(new Particles { Sprite = new(new(2, 2, new Color32[4]), new(0, 0, 2, 2), default), Colors = [new(1, 0, 0), new(0, 1, 0)] });
        int frame = 0;
        void Step()
        {
            if (frame++ % 30 == 0) confetti.Play();
            camera.Node.Position = camera.Node.Position with { X = MathF.Sin(frame * 0.02f) };
            host.Step(1 / 60.0);
        }
        for (int i = 0; i < Warm; i++) Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Empty(Faults.All);
    }

    /// A slow spell draws the world smaller; once it is over, the picture must move on.
    [Fact]
    public void The_world_goes_on_when_its_frame_grows_back()
    {
        int samples = Screen.Samples;
        Screen.Samples = 1;
        try
        {
            using var host = new PictureHost(32, 32);
            var camera = new Node("Eye").Add(new Camera());
            Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);
            foreach (var (scale, color) in new[] { (1, red), (0.5f, green), (1, blue), (1, red), (0.75f, green), (1, blue) })
            {
                (Screen.RenderScale, camera.Clear) = (scale, color);
                host.Step(1 / 60.0);
                Assert.All(host.Shot(), pixel => Assert.Equal((Color32)color, pixel));
            }
        }
        finally { Screen.Samples = samples; }
    }
}
