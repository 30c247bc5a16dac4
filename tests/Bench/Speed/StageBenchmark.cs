/// <summary>A town full of still things seen by a moving camera: cull, sort, group.</summary>
sealed class StageBenchmark : Benchmark
{
    const int Kinds = 50;

    public override IEnumerable<Line> Measure()
    {
        using var host = new HeadlessHost(countDraws: true);
        // Fifty separate meshes with the same shape: draws can be grouped by mesh, but not across
        // kinds.
        var meshes = new Mesh[Kinds];
        for (var i = 0; i < Kinds; i++)
            meshes[i] = new("Thing") { Positions = [default, Vector3.UnitY, Vector3.One], Triangles = [[0, 1, 2]] };
        Material[] paints = [new("Solid", Look.Toon), new("Pane", Look.Glass)];
        // A field of 200 columns and 100 rows. Every 500th thing is glass, 40 in all, and as 500
        // is a multiple of 50 they all share mesh 0. So glass adds just one group to the 50 solid
        // ones, which makes the 51 draws expected below.
        for (var i = 0; i < 20_000; i++)
            new Node("N") { Position = new(i % 200 - 100, 0, i / 200) }.Add(new MeshRenderer { Mesh = meshes[i % Kinds], Materials = [paints[i % 500 == 0 ? 1 : 0]] });
        var camera = new Node("Eye") { Position = new(0, 30, -60) }.Add(new Camera { IsMain = true, Far = 400 });
        host.Step(1 / 60.0);

        var list = new DrawList();
        var turn = 0f;
        yield return Line.Time("20,000 still renderers: cull, sort, group", Best(() =>
        {
            // The view sways up to 10 degrees to either side and turns with each call, so an
            // earlier result can't simply be used again.
            camera.Node.Rotation = Maths.Euler(20, MathF.Sin(turn += 0.1f) * 10, 0);
            Stage.Gather(camera, list);
        }), 1);
        yield return Line.Count("Draws for 50 solid kinds and one of glass", list.CallCount, Kinds + 1);
        yield return Line.Count("Allocated in 600 frames", Allocated(host), 0, "bytes");
    }
}
