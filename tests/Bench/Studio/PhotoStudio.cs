/// <summary>A plain wall below the town. People and things stand model before it, and each picture clears it for the next.</summary>
sealed class PhotoStudio : IDisposable
{
    public const float Grown = 0.8f;                                      // of a neighbour's model
    public const string Cream = "#F3E3CC";

    const float DepthBelowTown = 100;                                     // metres below the town
    const float Away = 12;                                                // metres from what stands there to the eye
    const float Breath = 0.4f;                                            // seconds into standing about

    readonly PictureHost host;
    readonly string folder;
    readonly Camera eye;

    public ShopCatalog Catalog { get; }

    /// <summary>All that the next picture shows.</summary>
    public Node Scene { get; private set; }

    public PhotoStudio(string folder, int width, int height, string wall = Cream)
    {
        this.folder = folder;
        host = new(width, height);
        Contents.Register();
        Scene = Cleared();
        var light = new Light { Color = StudioLight.Sun, Intensity = StudioLight.Strength };
        var sun = new Node("Sun") { Rotation = Maths.Euler(38, 30, 0) }.Add(light);
        (Lighting.Sun, Lighting.Fog, Lighting.Night, Lighting.ShopNight) = (sun, false, 0, 0);
        eye = new Node("Eye").Add(new Camera { IsMain = true, Near = 1, Far = Away * 2, Clear = Color.Hex(wall) });
        Catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
    }

    static Node Cleared() => new("Scene") { Position = new(0, -DepthBelowTown, 0) };

    /// <summary>Looks at the eye but for `turn` degrees.</summary>
    public Node PutModel(Node model, Vector3 at, float turn)
    {
        var body = model.Copy(Scene);
        (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) = (at, Maths.Euler(0, 180 + turn, 0), new(Grown), true);
        return body;
    }

    /// <summary>Has a body stand still for the picture.</summary>
    public void HoldStill(Node body)
    {
        var animator = body.Get<Animator>()!;
        (animator.States, animator.Enabled) = (Catalog.GrownClips, false);
        animator.Advance(Breath);
    }

    /// <summary>However small the picture, a dressed body looks as it does near by (0), across the room (1) or far away (2).</summary>
    public static void DrawAsFar(Node body, int away)
    {
        var drawn = new List<SkinRenderer>();
        Outfit.Drawn(body, drawn);
        foreach (var piece in drawn)
        {
            for (var i = 0; i < away; i++) piece.Mesh = piece.Mesh!.FarMesh;
            piece.Mesh!.FarMesh = null;
        }
    }

    /// <summary>All that a neighbour can wear there: `Hair_1`, `Hair_11`…</summary>
    public string[] Pieces(string slot)
    {
        var all = new List<SkinRenderer>();
        Catalog.Shoppers[0].Gather(all);
        return [.. all.Select(piece => piece.Node.Name).Where(name => name.StartsWith(slot + "_", StringComparison.Ordinal))];
    }

    public void Wait(int frames)
    {
        for (var i = 0; i < frames; i++) host.Step(1 / 60.0);
    }

    /// <summary>Takes a picture that shows so many metres around a place.</summary>
    public void Photograph(string name, float shownHeight, Quaternion look, Vector3 middle = default, int frames = 3)
    {
        eye.HalfHeight = shownHeight / 2;
        eye.Node.Rotation = look;
        eye.Node.Position = Scene.Position + middle - eye.Node.Forward * Away;
        Wait(frames);
        host.Save(Path.Combine(folder, name + ".png"));
        Scene.DestroyNow();
        Scene = Cleared();
    }

    public void Dispose() => host.Dispose();
}
