/// <summary>The view glides along a grown shop, so all of it is drawn anew: without a GPU that is most of a frame's work.
/// The till's corner has more things than any other place.</summary>
sealed class GlideBenchmark : Benchmark
{
    const double Noon = 12.5;
    const float Step = 0.01f;                                             // metres a frame, there and back

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var robot = host.Play(new GrownShop(), out var hands, staffed: true, grows: false);
        var shop = robot.Shop;
        if (!robot.Until(() => shop is { Day.Trading: true, Roaming: true } && DayClock.HourAt(shop.Day.Fraction) >= Noon))
            throw new InvalidOperationException("The shop never came to rest.");
        shop.Camera.Roam(shop.Camera.MinX, instant: true);
        hands.Wait(4);
        DrawPhase.Unwatched = false;

        var (eye, list, side) = (Camera.Main!, new DrawList(), Step);
        yield return Line.Told("A grown shop's till while the view glides: work of all cores", Work(() =>
        {
            eye.Node.Position += new Vector3(side = -side, 0, 0);
            Stage.Gather(eye, list);
            Painter.Now!.Draw(eye, list);
            host.Finish();
        }), 60);
    }
}
