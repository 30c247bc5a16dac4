/// Photographs heads as the player sees them over the counter: `heads FOLDER`, every haircut on a face that wears it. `heads FOLDER 51 53`: only these two, from seven sides.
static class Likenesses
{
    const int Width = 1920, Height = 1080, Columns = 7, Rows = 4;
    const float Deep = 100, Away = 12, Field = 0.66f;                     // metres

    /// <summary>
    /// 28 pairs fill the 7 by 4 places. Some haircuts stand here twice, on different faces.
    /// </summary>
    static readonly (string Hair, string Face)[] who =
    [
        ("1", "A1"), ("11", "A5"), ("12", "A2"), ("2", "A4"), ("23", "A1"), ("3", "A3"), ("31", "A5"), ("32", "A4"), ("4", "A3"), ("41", "A4"), ("42", "A1"), ("44", "A2"), ("1", "A4"), ("32", "A2"),
        ("2", "B1"), ("21", "B5"), ("22", "B2"), ("43", "B4"), ("72", "B3"), ("5", "B1"), ("51", "B2"), ("52", "B3"), ("53", "B4"), ("6", "B5"), ("61", "B1"), ("62", "B2"), ("63", "B3"), ("7", "B5"),
    ];

    public static int Photograph(string folder, string[] only)
    {
        (string Hair, string Face, float Turn)[] heads = [.. who.Select((one, i) => (one.Hair, one.Face, i % 3 * 14f - 14))];
        // Each asked haircut gets a row of its own, turned from (0 - 3) * 28 = -84 to 84 degrees,
        // with the middle head at 0. The last face listed for it is used, so "2" wears B1; a
        // haircut that is not listed throws.
        if (only.Length > 0) heads = [.. only.SelectMany(hair => Enumerable.Range(0, Columns).Select(i => (hair, who.Last(one => one.Hair == hair).Face, (i - Columns / 2) * 28f)))];
        // Both ways of filling `heads` give whole rows, so nothing is lost in the division.
        var rows = heads.Length / Columns;
        using var host = only.Length > 0 ? new PictureHost(2 * Width, 2 * Height) : new PictureHost(Width, Height);
        var catalog = Shots.Studio("#F3E3CC", Away, out var eye);
        var scene = new Node("Heads") { Position = new(0, -Deep, 0) };
        for (var i = 0; i < heads.Length; i++)
        {
            var body = catalog.Customers[0].Copy(scene);
            // Centred on the scene: columns run from -3 to 3, and four rows from 1.5 down to -1.5.
            var (x, y) = (i % Columns - (Columns - 1) / 2f, (rows - 1) / 2f - i / Columns);
            (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) = (new(x * Field * 1.05f, y * Field - 1.02f + i / Columns * 0.17f, -i / Columns), Maths.Euler(0, 180 + heads[i].Turn, 0), new(0.8f), true);
            Outfit.Dress(body, [("Face", "Face_" + heads[i].Face), ("Hair", "Hair_" + heads[i].Hair), ("Headgear", null), ("Eyewear", null), ("Bag", null)]);
            Outfit.Refine(body, waits: true);
            // The animator is switched off and advanced once by hand, so every head is taken at
            // the same 0.4 of its animation.
            if (body.Get<Animator>() is { } animator)
            {
                (animator.States, animator.Enabled) = (catalog.CustomerController, false);
                animator.Advance(0.4f);
            }
        }
        // Reckoned with all four rows even when fewer are asked for, so a head keeps its share of
        // the picture: 4 * 0.66 / 2 * 1.03 is about 1.36.
        eye.HalfHeight = Rows * Field / 2 * 1.03f;
        eye.Node.Rotation = Maths.Euler(10, 0, 0);
        // Set after the rotation, because Forward depends on it: the eye steps back 12 along its
        // own view from the middle of the scene.
        eye.Node.Position = new Vector3(0, -Deep, 0) - eye.Node.Forward * Away;
        for (var i = 0; i < 30; i++) host.Step(1 / 60.0);
        host.Save(Path.Combine(folder, "heads.png"));
        return 0;
    }
}
