/// <summary>What sixteen seated guests cost: the same view of the café with and without them.</summary>
sealed class CafeBenchmark : Benchmark
{
    const int Guests = 16;
    const int Frames = 100;                                               // of each kind
    const int FramesInTurn = 25;                                          // frames with guests, then as many without
    const int SettleFrames = 20;                                          // frames
    static readonly string[] tables = ["cafe_table4", "cafe_table4", "cafe_table4", "cafe_table4"];

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var shop = FullShop.Open(host, static _ => [.. tables.Select((id, i) => new UnitSave { fixture = id, cell = 2 * i, floor = Cafe.Floor })], ShopFloors.Count);
        shop.Camera.GoToFloor(Cafe.Floor, instant: true);
        shop.Camera.Roam(CafeTable.All.Average(table => table.TopMiddle.X), instant: true);
        for (var i = 0; i < 60; i++) host.Step(1 / 60.0);

        var draws = shop.Camera.View.Draws().Length;
        List<Node> guests = [.. CafeTable.All.SelectMany(table => table.Places).Take(Guests).Select(place => Seat(shop, place))];
        for (var i = 0; i < 90; i++) host.Step(1 / 60.0);
        shop.Hud.CloseModal(quiet: true);                                 // a card may have opened by itself
        yield return Line.Told($"{guests.Count} seated guests: a frame of 1280 × 720 takes longer by", Longer(host, guests), 3);
        DrawPhase.Unwatched = true;
        yield return Line.Time("The same, but for what the graphics card does", Longer(host, guests), 3);
        DrawPhase.Unwatched = false;
        for (var i = 0; i < 2; i++) host.Step(1 / 60.0);
        yield return Line.Count("The same: draws added for each",
            Math.Ceiling((shop.Camera.View.Draws().Length - draws) / (double)guests.Count), 8);
    }

    // A body that sits and eats, without the visit before it.
    static Node Seat(ShopDirector shop, SeatPlace place)
    {
        var people = shop.People;
        var body = people.Body(people.Catalog.Shoppers[Dice.Free.Range(0, people.Catalog.Shoppers.Count)], "Guest",
            dress: true, null, null);
        (body.Position, body.Rotation) = (place.Seat, Maths.Look(place.Facing, Vector3.UnitY));
        body.Add(new SeatPose { Height = place.Height, Backrest = place.Backrest });
        if (shop.Catalog.Product("croissant") is { } pastry && pastry.Spawn(place.Table.Node) is { } thing) place.Serve(thing, pastry);
        return body;
    }

    // Medians of a hundred frames with them and without, a few in turn: whatever else the machine does slows both.
    static double Longer(PictureHost host, List<Node> guests)
    {
        List<double> with = [], without = [];
        while (without.Count < Frames)
        {
            foreach (var (times, there) in ((List<double>, bool)[])[(with, true), (without, false)])
            {
                foreach (var guest in guests) guest.Active = there;
                for (var i = -SettleFrames; i < FramesInTurn; i++)
                {
                    var ms = Once(() => host.Step(1 / 60.0));
                    if (i >= 0) times.Add(ms);
                }
            }
        }
        foreach (var guest in guests) guest.Active = true;
        with.Sort();
        without.Sort();
        return with[Frames / 2] - without[Frames / 2];
    }
}
