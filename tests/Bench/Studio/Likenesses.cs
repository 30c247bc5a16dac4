/// Photographs heads as the player sees them over the counter: `heads FOLDER`, every haircut on a face that wears it.
/// `heads FOLDER 51 53`: only these two, from seven sides.
/// `heads FOLDER hats`: every haircut under every hat, from three sides, as it is drawn near by, across the room and far away.
static class Likenesses
{
    const int Width = 1920, Height = 1080, Columns = 7, Rows = 4;
    const float Deep = 100, Away = 12, Field = 0.66f;                     // metres

    static readonly (string Hair, string Face)[] who =
    [
        ("1", "A1"), ("11", "A5"), ("12", "A2"), ("2", "A4"), ("23", "A1"), ("3", "A3"), ("31", "A5"), ("32", "A4"), ("4", "A3"), ("41", "A4"), ("42", "A1"), ("44", "A2"), ("1", "A4"), ("32", "A2"),
        ("2", "B1"), ("21", "B5"), ("22", "B2"), ("43", "B4"), ("72", "B3"), ("5", "B1"), ("51", "B2"), ("52", "B3"), ("53", "B4"), ("6", "B5"), ("61", "B1"), ("62", "B2"), ("63", "B3"), ("7", "B5"),
    ];

    public static int Photograph(string folder, string[] only)
    {
        if (only is ["hats"]) return UnderHats(folder);
        (string Hair, string Face, float Turn)[] heads = [.. who.Select((one, i) => (one.Hair, one.Face, i % 3 * 14f - 14))];
        if (only.Length > 0) heads = [.. only.SelectMany(hair => Enumerable.Range(0, Columns).Select(i => (hair, who.Last(one => one.Hair == hair).Face, (i - Columns / 2) * 28f)))];
        var rows = heads.Length / Columns;
        using var host = only.Length > 0 ? new PictureHost(2 * Width, 2 * Height) : new PictureHost(Width, Height);
        var catalog = Shots.Studio("#F3E3CC", Away, out var eye);
        var scene = new Node("Heads") { Position = new(0, -Deep, 0) };
        for (var i = 0; i < heads.Length; i++)
        {
            var body = catalog.Shoppers[0].Copy(scene);
            var (x, y) = (i % Columns - (Columns - 1) / 2f, (rows - 1) / 2f - i / Columns);
            (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) = (new(x * Field * 1.05f, y * Field - 1.02f + i / Columns * 0.17f, -i / Columns), Maths.Euler(0, 180 + heads[i].Turn, 0), new(0.8f), true);
            Outfit.Dress(body, [("Face", "Face_" + heads[i].Face), ("Hair", "Hair_" + heads[i].Hair), ("Headgear", null), ("Eyewear", null), ("Bag", null)]);
            Outfit.Refine(body, waits: true);
            if (body.Get<Animator>() is { } animator)
            {
                (animator.States, animator.Enabled) = (catalog.GrownClips, false);
                animator.Advance(0.4f);
            }
        }
        eye.HalfHeight = Rows * Field / 2 * 1.03f;
        eye.Node.Rotation = Maths.Euler(10, 0, 0);
        eye.Node.Position = new Vector3(0, -Deep, 0) - eye.Node.Forward * Away;
        for (var i = 0; i < 30; i++) host.Step(1 / 60.0);
        host.Save(Path.Combine(folder, "heads.png"));
        return 0;
    }

    static int UnderHats(string folder)
    {
        const float far = 0.72f;                                          // metres from one head to the next
        string[] bare = ["Body", "Top", "Bottom", "Shoes", "Bag", "Glove", "Eyewear"];
        using var host = new PictureHost(2 * Width, 2 * Height);
        var catalog = Shots.Studio("#F3E3CC", Away, out var eye);
        var all = new List<SkinRenderer>();
        catalog.Shoppers[0].Gather(all);
        string?[] hats = [null, .. all.Select(piece => piece.Node.Name).Where(name => name.StartsWith("Headgear_", StringComparison.Ordinal)).DistinctBy(Rim)];
        (string Hair, string Face)[] cuts = [.. who.DistinctBy(one => one.Hair)];
        string[] sizes = ["near", "room", "far"];
        foreach (var (turn, side) in new[] { (25f, "front"), (78f, "side"), (125f, "back") })
            for (var size = 0; size < sizes.Length; size++)
                for (var half = 0; half < 2; half++)
                {
                    var scene = new Node("Heads") { Position = new(0, -Deep, 0) };
                    (string Hair, string Face)[] rows = [.. cuts.Skip(half * cuts.Length / 2).Take(cuts.Length / 2)];
                    for (var y = 0; y < rows.Length; y++)
                        for (var x = 0; x < hats.Length; x++)
                        {
                            var body = catalog.Shoppers[0].Copy(scene);
                            (body.LocalPosition, body.LocalRotation, body.Active) = (new((x - (hats.Length - 1) / 2f) * far, ((rows.Length - 1) / 2f - y) * far - 1.25f, 0), Maths.Euler(0, 180 + turn, 0), true);
                            Outfit.Dress(body, [.. bare.Select(slot => (slot, (string?)null)), ("Face", "Face_" + rows[y].Face), ("Hair", "Hair_" + rows[y].Hair), ("Headgear", hats[x])]);
                            Shots.DrawAsFar(body, size);
                            if (body.Get<Animator>() is { } animator) animator.Enabled = false;
                        }
                    eye.HalfHeight = MathF.Max(rows.Length * far / 2, hats.Length * far * Height / Width / 2) * 1.02f;
                    eye.Node.Rotation = Maths.Euler(10, 0, 0);
                    eye.Node.Position = new Vector3(0, -Deep, 0) - eye.Node.Forward * Away;
                    for (var i = 0; i < 3; i++) host.Step(1 / 60.0);
                    host.Save(Path.Combine(folder, $"hats-{side}-{sizes[size]}-{half}.png"));
                    scene.DestroyNow();
                }
        return 0;

        // of one cut are those with the same rim and as many corners
        static string Rim(string hat) => Garment.Of(hat) is { } made ? $"{made.Rim} {made.Mesh.Positions.Length}" : hat;
    }
}
