/*
 * Lets the robot play a shop up to a calm moment of a trading day, then measures what the picture
 * costs from three places along it. A word in the arguments picks the work: `hidden` leaves out
 * one draw call at a time to find those that change no pixel, `compare` sets two ways of drawing
 * against each other, and `spin` keeps one view running for twelve seconds. They are tested in
 * that order and the first found wins; with none, a whole step and each group of calls are timed.
 * Stage.Gather refills a shared DrawList before each drawing, and Median does the timing.
 */
using System.Diagnostics;
using System.Globalization;
using Engine.Desktop;
using Pennyway;
using Pennyway.Robot;

static class Trial
{
    public static int Run(string[] args)
    {
        Screen.Samples = 1;
        using var host = new PictureHost(1920, 1080, 7);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, true);
        robot.Begin();
        var shop = robot.Shop;
        robot.Until(() => shop.Trading && shop.DayFraction >= 0.4f && !shop.Hud.ModalOpen && shop.Mode == MarketMode.Roam, 1500);
        DrawPhase.Unwatched = false;
        foreach (var x in new[] { -3.35f, 2, 7.5f })
        {
            shop.Camera.Roam(x, instant: true);
            // Half a second of frames after the jump, so the measuring starts from a settled view.
            for (var i = 0; i < 30; i++) host.Step(1 / 60.0);
            if (args.Contains("hidden"))
            {
                var eye = Camera.Main!;
                var calls = new DrawList();
                // Draws the scene and reads it back, leaving out the call at index `without`; -1
                // leaves out none.
                Color32[] Shot(int without)
                {
                    Stage.Gather(eye, calls);
                    // Closes the gap by moving the later calls down one: of 10 calls without
                    // number 3, the six from 4 to 9 move to 3 to 8. CopyTo copes with the overlap.
                    if (without >= 0) { calls.Calls.AsSpan(without + 1, calls.CallCount - without - 1).CopyTo(calls.Calls.AsSpan(without)); calls.CallCount--; }
                    Painter.Now!.Draw(eye, calls);
                    host.Finish();
                    return host.Shot();
                }
                GlPainter.Still = false;
                // The reference for every comparison below. It drops nothing, so CallCount is
                // still the full number when `most` is read from it.
                var whole = Shot(-1);
                int hiddenTriangles = 0, hiddenCalls = 0, most = calls.CallCount, total = 0;
                var rows = new List<(int, string)>();
                List<Renderer> everything = [];
                World.Gather(everything);
                var owner = new Dictionary<Mesh, Renderer>();
                // TryAdd keeps the first renderer of a shared mesh, so a row may name just one of
                // several users. The Far mesh is entered as well, since a call may carry that one.
                foreach (var one in everything) if (one.Seen && one.Shape is { } shape) { owner.TryAdd(shape, one); if (shape.Far is { } far) owner.TryAdd(far, one); }
                for (var i = 0; i < most; i++)
                {
                    // Shot takes a call out of this same list, so it has to be filled again before
                    // index i is read.
                    Stage.Gather(eye, calls);
                    var call = calls.Calls[i];
                    var t = call.Mesh == null ? call.Count * 2 : call.Count / 3 * call.Instances;
                    total += t;
                    // Calls of fewer than 30 triangles count in the total but aren't tested, which
                    // saves a drawing and a read-back for each.
                    if (t < 30) continue;
                    var other = Shot(i);
                    var differ = 0;
                    for (var j = 0; j < other.Length; j++) if (!other[j].Equals(whole[j])) differ++;
                    var who = call.Mesh == null ? "" : owner.TryGetValue(call.Mesh, out var r) ? PathOf(r.Node) + $" {r.Node.Position:0.0}" : "";
                    // The ratio is triangles for each 100 pixels changed: 600 triangles that
                    // change 1,500 pixels give 40. With no pixel changed there is nothing to
                    // divide by, and 999 is shown.
                    rows.Add((t, $"{t,6} triangles {differ,7} pixels {(differ > 0 ? t * 100 / differ : 999),4}/100px {call.Instances}x {Group(call)} {call.Mesh?.Name} {who}"));
                    if (differ == 0) { hiddenTriangles += t; hiddenCalls++; }
                }
                GlPainter.Still = true;
                Console.WriteLine($"== x {x}: {total} triangles, {hiddenTriangles} in {hiddenCalls} calls are never seen");
                foreach (var (_, row) in rows.OrderByDescending(row => row.Item1).Take(70)) Console.WriteLine(row);
                continue;
            }
            if (args.Contains("compare"))
            {
                var eye = Camera.Main!;
                var calls = new DrawList();
                var there = eye.Node.Position;
                var shots = new List<Color32[]>();
                // Starts far above any likely time, in milliseconds, so the first measurement
                // replaces it.
                Cost[] best = [new(999, 999, 999), new(999, 999, 999)];
                // Even turns draw whole and odd ones picked. Taking turns spreads any drift of the
                // machine over both, and each keeps its lowest times of eight.
                for (var turn = 0; turn < 16; turn++)
                {
                    GlPainter.Off = turn % 2 == 0;
                    List<Blind> blinds = []; World.Gather(blinds); foreach (var b in blinds) b.Enabled = turn % 2 == 1;
                    int n2 = 0;
                    var cost = Median(() =>
                    {
                        // Shifts the camera by 0 to 0.0006, so no two drawings in a row have the
                        // same view.
                        eye.Node.Position = there + new Vector3(0.0001f * (n2++ % 7), 0, 0);
                        Stage.Gather(eye, calls);
                        Painter.Now!.Draw(eye, calls);
                        host.Finish();
                    }, 20);
                    best[turn % 2] = new(Math.Min(best[turn % 2].Wall, cost.Wall), Math.Min(best[turn % 2].Own, cost.Own), Math.Min(best[turn % 2].All, cost.All));
                    // Only turns 14 and 15, the last of each kind, go on to print and take a
                    // picture.
                    if (turn < 14) continue;
                    var t = 0;
                    foreach (var c in calls.Calls.AsSpan(0, calls.CallCount)) t += c.Mesh == null ? c.Count * 2 : c.Count / 3 * c.Instances;
                    Console.WriteLine($"x {x} {(turn % 2 == 0 ? "whole" : "picked")}: {t} triangles, {calls.CallCount} calls, {best[turn % 2]}");
                    // Back to the exact place, or the shift itself would show up as differing
                    // pixels.
                    eye.Node.Position = there;
                    Stage.Gather(eye, calls);
                    Painter.Now!.Draw(eye, calls);
                    Painter.Now!.Draw(UiDrawList.Now);
                    host.Finish();
                    shots.Add(host.Shot());
                    host.Save($"/work/tmp/slim2/cmp{x}-{turn % 2}.png");
                }
                int differ = 0, worst = 0;
                for (var i = 0; i < shots[0].Length; i++)
                {
                    var (a, b) = (shots[0][i], shots[1][i]);
                    // The largest difference in one channel: (10, 20, 30) against (12, 20, 25)
                    // gives 5.
                    var d = Math.Max(Math.Abs(a.R - b.R), Math.Max(Math.Abs(a.G - b.G), Math.Abs(a.B - b.B)));
                    if (d > 0) differ++;
                    worst = Math.Max(worst, d);
                }
                Console.WriteLine($"  {differ} pixels differ, worst {worst}");
                continue;
            }
            if (args.Contains("spin"))
            {
                // The other places are passed over, and the run ends after the twelve seconds at
                // this one.
                if (x != 2) continue;
                var moving = args.Contains("moving");
                var eye = Camera.Main!;
                var there = eye.Node.Position;
                Console.WriteLine($"pid {Environment.ProcessId}");
                File.WriteAllText("/work/tmp/slim2/pid", $"{Environment.ProcessId}");
                var calls = new DrawList();
                for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < 12;)
                {
                    if (moving)
                    {
                        eye.Node.Position = there + new Vector3(0.0001f * (clock.ElapsedTicks % 7), 0, 0);
                        Stage.Gather(eye, calls);
                        Painter.Now!.Draw(eye, calls);
                        Painter.Now!.Draw(UiDrawList.Now);
                        host.Finish();
                    }
                    else host.Step(1 / 60.0);
                }
                return 0;
            }
            Console.WriteLine($"x {x}: step {Median(() => host.Step(1 / 60.0))}");
            var camera = Camera.Main!;
            var list = new DrawList();
            var at = camera.Node.Position;
            int n = 0;
            // Times gathering and drawing with only the calls that `keep` lets through. The filter
            // runs inside the timed work, so it is part of each result.
            Cost Bare(Func<DrawCall, bool> keep)
            {
                return Median(() =>
                {
                    camera.Node.Position = at + new Vector3(0.0001f * (n++ % 7), 0, 0);
                    Stage.Gather(camera, list);
                    int k = 0;
                    // Packs the kept calls to the front in their order. k never passes i, so no
                    // unread call is overwritten: keeping 1 and 3 of four moves them to 0 and 1.
                    for (var i = 0; i < list.CallCount; i++) if (keep(list.Calls[i])) list.Calls[k++] = list.Calls[i];
                    list.CallCount = k;
                    Painter.Now!.Draw(camera, list);
                    host.Finish();
                }, 60);
            }
            Stage.Gather(camera, list);
            var names = new Dictionary<string, int>();
            foreach (var c in list.Calls.AsSpan(0, list.CallCount)) names[Group(c)] = names.GetValueOrDefault(Group(c)) + (c.Mesh == null ? c.Count * 2 : c.Count / 3 * c.Instances);
            var all = Bare(_ => true);
            // What gathering, filtering and finishing cost with nothing to draw. It is taken off
            // each group below, so a cheap group can come out slightly negative.
            var none = Bare(_ => false);
            Console.WriteLine($"  all {all} none {none}");
            // Each group is drawn alone, 60 times; the 24 with the most CPU time in the whole
            // process are printed, with their triangles.
            foreach (var (name, t) in names.Select(n => (n.Key, n.Value)).Select(n => (n, Bare(c => Group(c) == n.Key) - none)).OrderByDescending(n => n.Item2.All).Select(n => ($"{n.Item2} {n.n.Key}", n.n.Value)).Take(24)) Console.WriteLine($"  {name} {t}");
            camera.Node.Position = at;
        }
        return 0;
    }

    [System.Runtime.InteropServices.DllImport("libc")] static extern int clock_gettime(int id, out Spec time);

    /// Own thread's and whole process's milliseconds of CPU.
    static (double Own, double All) Cpu()
    {
        // On Linux clock 3 is the calling thread's CPU time and clock 2 the whole process's.
        clock_gettime(3, out var own);
        clock_gettime(2, out var all);
        // 2 s and 5,000,000 ns make 2,005 ms.
        return (own.S * 1e3 + own.N / 1e6, all.S * 1e3 + all.N / 1e6);
    }

    /// <summary>
    /// The key by which calls are added up and drawn alone, so calls that should be weighed apart
    /// must differ in this text.
    /// </summary>
    static string Group(DrawCall c) => $"{c.Pass} {(c.Mesh == null ? "quads " + c.Picture?.Name : c.Mesh.Skinned ? "people" : c.Pass == Pass.Blended || c.Pass == Pass.Room ? c.Mesh.Name : c.Mesh.Name.StartsWith("Section") ? "goods" : "other")} {(c.Pass == Pass.Blended ? c.Material?.Name + " " + c.Material?.Look : "")}{(c.Printed ? " printed" : "")}";

    /// <summary>
    /// Gives the lower quartile, not the middle: entry 25 of 100 after sorting, or 5 of 20, which
    /// keeps slow outliers out. The three columns are sorted apart, so their figures can come from
    /// different runs. `times` must be at least 1.
    /// </summary>
    static Cost Median(Action call, int times = 100)
    {
        List<double> wall = [], own = [], all = [];
        for (var i = 0; i < times; i++)
        {
            var (a, b) = Cpu();
            var clock = Stopwatch.StartNew();
            call();
            wall.Add(clock.Elapsed.TotalMilliseconds);
            var (c, d) = Cpu();
            own.Add(c - a);
            all.Add(d - b);
        }
        wall.Sort(); own.Sort(); all.Sort();
        return new(wall[times / 4], own[times / 4], all[times / 4]);
    }

    static string PathOf(Node node) => node.Parent == null ? node.Name : PathOf(node.Parent) + "/" + node.Name;

    /// <summary>
    /// Written by clock_gettime, so order and size must match C's timespec on 64-bit Linux:
    /// seconds, then nanoseconds.
    /// </summary>
    struct Spec { public long S, N; }

    readonly record struct Cost(double Wall, double Own, double All)
    {
        public static Cost operator -(Cost a, Cost b) => new(a.Wall - b.Wall, a.Own - b.Own, a.All - b.All);
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[wall {Wall:0.0} own {Own:0.0} all {All:0.0}]");
    }
}
