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
}
