/*
 * Drives a game from the title into its first day, counts what is drawn on the way and then times
 * a whole frame there. One draw list serves throughout: Triangles refills it, and the later count
 * and the bare loop read what it gathered last. The lines come lazily, so the processor affinity
 * goes back only once the caller has asked for all of them.
 */
using System.Diagnostics;

/// The game as it is drawn without a GPU, on all cores.
sealed class PictureBenchmark : Benchmark
{
    public override IEnumerable<Line> Measure()
    {
        var process = Process.GetCurrentProcess();
        // Zero stands for a system without affinity, where it is neither set nor put back.
        nint core = OperatingSystem.IsLinux() || OperatingSystem.IsWindows() ? process.ProcessorAffinity : 0;
        // One bit for each processor: 8 of them give 256 - 1 = 255.
        if (core != 0) process.ProcessorAffinity = (1 << Environment.ProcessorCount) - 1;
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        Launch.Reset();
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
        if (host.Run("until menu 20  wait 8", "") != 0) throw new InvalidOperationException("The title did not appear.");
        var list = new DrawList();
        yield return Line.Count("Title: triangles", Triangles(list), 45_000);
        // the cat and the shop get their names first
        if (host.Run("tap PlayButton  wait 5  tap CatOk  wait 5  tap NameOk  wait 4", "") != 0 || World.First<MarketDirector>()!.Hud.ModalOpen) throw new InvalidOperationException("The shop did not open.");
        yield return Line.Count("First-day shop: triangles", Triangles(list), 45_000);
        yield return Line.Count("First-day shop: draws of the world", list.CallCount, 300);
        yield return Line.Count("First-day shop: draws of the interface", UiDrawList.Now.Batches.Count, 30);

        var camera = Camera.Main!;
        // Draws the gathered list again without a step of the game; both loops wait for Finish, so
        // their ratio shows what the game adds.
        var bare = Best(() =>
        {
            Painter.Now!.Draw(camera, list);
            Painter.Now.Draw(UiDrawList.Now);
            host.Finish();
        }, 10);
        var full = Best(() =>
        {
            host.Step(1 / 60.0);
            host.Finish();
        }, 10);
        yield return Line.Told("First-day shop: a frame of 1280 × 720", full, 10);
        yield return Line.Told("The same against a bare loop of its draws", Math.Round(full / bare, 1), 1.6, "x");
        if (core != 0) process.ProcessorAffinity = core;
    }

    static int Triangles(DrawList list)
    {
        Stage.Gather(Camera.Main!, list);
        var triangles = 0;
        // A call without a mesh counts two triangles for each item; with one, 36 indices in 10
        // instances make 36 / 3 * 10 = 120.
        foreach (var call in list.Calls.AsSpan(0, list.CallCount)) triangles += call.Mesh == null ? call.Count * 2 : call.Count / 3 * call.Instances;
        return triangles;
    }
}
