/// <summary>What the town costs: nothing on the ground floor, little at the top window.</summary>
sealed class TownBenchmark : Benchmark
{
    const int TopStorey = 3;                                              // storey
    const int Watched = 1200;                                             // frames

    public override IEnumerable<Line> Measure()
    {
        using (var host = new PictureHost(1280, 720))
        {
            var shop = FullShop.Open(host, goods: 12);
            shop.Projects.GiveAll();
            // The town has to be complete before it is counted, or no draws on the ground floor
            // would only mean that it wasn't there yet.
            shop.Outlook.Town!.Finish();
            host.Step(1 / 60.0);
            // The town is known by mesh names that start with "Town", so its meshes must keep that
            // beginning for this count to mean anything.
            yield return Line.Count("The far town on the ground floor: draws",
                shop.Camera.View.Draws().Count(call => call.Mesh?.Name.StartsWith("Town", StringComparison.Ordinal) == true), 0);

            shop.Camera.GoToFloor(TopStorey, instant: true);
            host.Step(1 / 60.0);
            while (shop.Hud.ModalOpen) shop.Hud.CloseModal();
            shop.WindowView.Enter();
            // Without this check the figures below could come from the ordinary view of the shop
            // and pass unnoticed.
            if (shop.Mode != ShopMode.Window) throw new InvalidOperationException("The window stayed shut.");
            // Five seconds for the view to settle before its draws are taken, once for both lines.
            for (var i = 0; i < 300; i++) host.Step(1 / 60.0);
            var draws = shop.Camera.View.Draws();
            yield return Line.Count("From the top window, every project built: draws", draws.Length, 110);
            yield return Line.Count("The same: triangles", draws.Sum(Drawn.Triangles), 25_000);

            DrawPhase.Unwatched = true;
            // As many frames run to warm up as are measured, so first-time allocations stay out.
            // The total is divided by the 1,200 frames: 120,000 bytes would show as 100.
            yield return Line.Count("The same: allocated a frame", Allocated(host, Watched, warm: Watched) / Watched, 512, "bytes");
            DrawPhase.Unwatched = false;
        }
    }
}
