/// <summary>The game as it is drawn without a GPU, on all cores.</summary>
sealed class PictureBenchmark : Benchmark
{
    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
        // The script has to succeed before anything is counted: figures from a half loaded title
        // would look good and mean nothing.
        if (host.Run("until menu 20  wait 8", "") != 0) throw new InvalidOperationException("The title did not appear.");
        yield return Line.Count("Title: triangles", Camera.Main!.Draws().Sum(Drawn.Triangles), 45_000);
        // the cat and the shop get their names first
        if (host.Run("tap PlayButton  wait 5  tap CatOk  wait 5  tap NameOk  wait 4", "") != 0
            || World.First<ShopDirector>()!.Hud.ModalOpen)
            throw new InvalidOperationException("The shop did not open.");
        // Taken anew, because the taps have led from the title into the shop, and the camera of
        // the title need not be the one that draws now.
        var camera = Camera.Main!;
        var draws = camera.Draws();
        yield return Line.Count("First-day shop: triangles", draws.Sum(Drawn.Triangles), 45_000);
        yield return Line.Count("First-day shop: draws of the world", draws.Length, 300);
        yield return Line.Count("First-day shop: draws of the interface", UiDrawList.Now.Batches.Count, 30);

        var list = new DrawList();
        // Gathered once and outside the timing, so that the bare loop repeats the drawing alone,
        // without stepping the game or collecting its draws.
        Stage.Gather(camera, list);
        var bare = Best(() =>
        {
            Painter.Now!.Draw(camera, list);
            Painter.Now.Draw(UiDrawList.Now);
            // The drawing has to be finished within the measured call, or its time would be
            // missing from the bare figure and the quotient would come out too high.
            host.Finish();
        }, 10);
        var full = Picture(host);
        yield return Line.Told("First-day shop: a frame of 1280 × 720", full, 10);
        // Shows what the rest of the frame adds to its drawing: 9 ms against 6 ms bare give 1.5.
        yield return Line.Told("The same against a bare loop of its draws", Math.Round(full / bare, 1), 1.6, "x");
    }
}
