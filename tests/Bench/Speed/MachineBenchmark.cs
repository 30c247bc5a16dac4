/// <summary>Vending machines that nobody uses: each is one picture that stands still.</summary>
sealed class MachineBenchmark : Benchmark
{
    const int CellsApart = 2;                                             // cells
    const int SettleSeconds = 6;

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var shop = FullShop.Open(host, static catalog => [.. Vending.Machines.Select((spec, i) => FullShop.Machine(catalog, spec, CellsApart * (i + 1)))]);
        // Six seconds are 180 steps, which let the machines come to rest before those still
        // enabled are counted; one that was still busy would spoil the count.
        Wait(host, SettleSeconds);
        yield return Line.Count("Resting vending machines that step each frame",
            shop.Grid.Shelves.Count(machine => machine.Vend!.Enabled), 0);

        // What a machine costs is the difference between two counts of the same view, with it and
        // without it: 40 draws before and 35 after make 5. Each machine stays switched off
        // afterwards, so a neighbour already measured adds nothing to the next count.
        var (most, which) = (0, "");
        foreach (var machine in shop.Grid.Shelves)
        {
            shop.Camera.Roam(machine.CenterX, instant: true);
            Wait(host, 0.2);
            var with = shop.Camera.View.Draws().Length;
            machine.Node.Active = false;
            Wait(host, 0.05);
            var draws = with - shop.Camera.View.Draws().Length;
            if (draws > most) (most, which) = (draws, machine.Kind.Id);
        }
        yield return Line.Count($"Draws of the costliest ({which})", most, 6);
    }

    /// <summary>
    /// Steps the host in thirtieths of a second, rounded up to whole steps: 0.2 seconds give 6,
    /// 0.05 give 2. Unwatched is false afterwards, whatever it was before.
    /// </summary>
    static void Wait(PictureHost host, double seconds)
    {
        DrawPhase.Unwatched = true;
        for (var i = 0; i < seconds * 30; i++) host.Step(1 / 30.0);
        DrawPhase.Unwatched = false;
    }
}
