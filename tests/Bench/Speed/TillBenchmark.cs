/// <summary>Whoever pays fills the picture and has more corners than anybody else; it must not show in the time of a frame.</summary>
sealed class TillBenchmark : Benchmark
{
    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var robot = host.Play(null, out _);
        var shop = robot.Shop;
        if (!robot.Until(() => shop is { Mode: ShopMode.Till, Till.Payment.Step: not PayStep.None } && !shop.Hud.ModalOpen, 600))
            throw new InvalidOperationException("Nobody paid.");
        for (var i = 0; i < 120; i++) host.Step(1 / 60.0);
        yield return Line.Count("Somebody pays: triangles", Camera.Main!.Draws().Sum(Drawn.Triangles), 45_000);

        var list = new DrawList();
        Stage.Gather(Camera.Main!, list);
        yield return Line.Told("Somebody pays: the world in 1280 × 720", Best(() =>
        {
            Painter.Now!.Draw(Camera.Main!, list);
            host.Finish();
        }, 20), 10);
    }
}
