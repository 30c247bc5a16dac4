/// What the town costs: nothing on the ground floor, little at the top window.
sealed class TownBenchmark : Benchmark
{
    const int Top = 3, Watched = 1200;                                    // storey; frames

    public override IEnumerable<Line> Measure()
    {
        // The block ends the host before Launch is reset below.
        using (var host = new PictureHost(1280, 720))
        {
            var shop = BusyShopBenchmark.Open(host, goods: 12);
            shop.Projects.GiveAll();
            shop.Outlook.Town!.Finish();
            host.Step(1 / 60.0);
            yield return Line.Count("The far town on the ground floor: draws", Draws(shop).Count(call => call.Mesh?.Name.StartsWith("Town", StringComparison.Ordinal) == true), 0);

            shop.Camera.GoToFloor(Top, instant: true);
            host.Step(1 / 60.0);
            while (shop.Hud.ModalOpen) shop.Hud.CloseModal();
            shop.Lookout.Enter();
            // Without this check a refused Enter would have the roaming view measured as if it
            // were the window's.
            if (shop.Mode != MarketMode.Window) throw new InvalidOperationException("The window stayed shut.");
            // Five seconds of frames, so that the view has come to rest before it is counted.
            for (var i = 0; i < 300; i++) host.Step(1 / 60.0);
            yield return Line.Count("From the top window, every project built: draws", Draws(shop).Length, 110);
            // A call without a mesh counts quads, two triangles each; one with a mesh counts
            // indices for every instance: 300 indices in 4 instances are 400 triangles.
            yield return Line.Count("The same: triangles", Draws(shop).Sum(call => call.Mesh == null ? call.Count * 2 : call.Count / 3 * call.Instances), 25_000);

            DrawPhase.Unwatched = true;
            // These frames run uncounted, so that what is allocated only at the start stays out of
            // the figure. The same number is then measured, and the division rounds down to whole
            // bytes.
            for (var i = 0; i < Watched; i++) host.Step(1 / 60.0);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Watched; i++) host.Step(1 / 60.0);
            yield return Line.Count("The same: allocated a frame", (GC.GetAllocatedBytesForCurrentThread() - before) / Watched, 512, "bytes");
            DrawPhase.Unwatched = false;
        }
        Launch.ResetForTests();
    }

    /// <summary>
    /// Gathers afresh for the camera's present view and draws nothing. Only the first CallCount
    /// entries of Calls belong to this gathering.
    /// </summary>
    static DrawCall[] Draws(MarketDirector shop)
    {
        var list = new DrawList();
        Stage.Gather(shop.Camera.View, list);
        return list.Calls.AsSpan(0, list.CallCount).ToArray();
    }
}
