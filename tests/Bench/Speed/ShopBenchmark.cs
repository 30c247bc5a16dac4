/*
 * Times a cold start, then plays one prepared shop without a picture and measures it at rest,
 * through a whole day and while it copies a till. These later measurements share one host and
 * depend on their order: the save is written before the scene loads, the menu is awaited before
 * its button is tapped, and the morning before the day opens. Measure is an iterator, so each
 * stage runs only when the caller asks for the next line.
 */
using System.Diagnostics;

/// <summary>The shop itself, as a player has it before them.</summary>
sealed class ShopBenchmark : Benchmark
{
    /// <summary>
    /// Two wall shelves with six sections of 99 goods each, so the shop is stocked from the first
    /// frame without anybody filling it.
    /// </summary>
    const string Save = """
        {"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{"market":{"seeded":true,"licensed":true,"dollars":true,"day":4,"tutorial":-1,"shopName":"Lale","boxes":[{"product":"pasta","units":12}],"fixtures":[
            {"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":99},{"product":"rice","count":99},{"product":"flour","count":99},{"product":"sugar","count":99}]},
            {"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"salt","count":99},{"product":"beans","count":99}]}]},"economy":{"balances":{"coin":50000},"started":["coin"]}}}
        """;

    public override IEnumerable<Line> Measure()
    {
        yield return Line.Time("A cold start to the title, without drawing", ColdStart.Ms(), 1200);

        using var host = new HeadlessHost();
        Files.WriteText("save.json", Save);
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
        host.Until(() => GameLifetimeScope.Current is { Alive: true } scope && scope.Resolve<GameFlow>() is { State: GameState.Menu }, 20);
        host.Tap("PlayButton");
        var director = World.First<ShopDirector>()!;
        host.Until(() => director is { Day.Prepping: true, Mode: ShopMode.Roam }, 5);
        host.Wait(60);                                      // people are made ready, and the morning is saved
        yield return Line.Count("A stocked shop without shoppers: allocated a frame", Allocated(host) / 600, 8, "bytes");

        // Real time, not the time of the game: it tells how fast the machine gets through a day
        // that nobody draws. The tills serve by themselves, as there is no player to do it.
        var clock = Stopwatch.StartNew();
        director.Tills.Auto = true;
        director.Day.Open();
        host.Until(() => director.Day.AfterHours, 500);
        yield return Line.Time("A whole shop day", clock.Elapsed.TotalMilliseconds, 6000);
        // Each copy is destroyed in the same call, so copies don't pile up and the time covers
        // both making and removing one.
        yield return Line.Time("Copy of a till", Best(() => ExtraTill.Template!.Copy().DestroyNow(), 5), 0.5);
    }
}
