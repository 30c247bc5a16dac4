namespace Pennyway;

/// The window is misted over: wiping clears it, in whatever way one likes.
sealed class WindowChore : Chore
{
    const int Columns = 12, Rows = 14, Drops = 9;
    const float Left = -3.45f, Right = -2.8f, Low = 0.62f, High = 2.0f, Z = -0.03f, Cloth = 0.13f, Enough = 0.86f;      // metres; of the mist

    readonly Node?[] mist = new Node?[Columns * Rows];
    readonly Node cloth;
    int wiped;
    float squeakAt;

    public override int Id => RoutineIds.Window;
    public override (Vector3, Vector3, float) View => (new(-2.9f, 1.52f, -1.72f), new(-2.96f, 1.42f, 0), 38);
    public override string Line => "Camdaki buğuyu yuvarlak hareketlerle sil";

    /// Along a row that is still misted.
    public override (Vector2, Vector2)? Hint => Array.FindIndex(mist, puff => puff != null) is >= 0 and var first ? (OnScreen(Cell(first / Columns * Columns)), OnScreen(Cell(first / Columns * Columns + Columns - 1))) : null;

    public WindowChore(Chores chores) : base(chores)
    {
        var soft = WorldFx.Paint("Mist", static (x, y) => new(1, 1, 1, MathF.Pow(Math.Clamp(1 - x * x - y * y, 0, 1), 1.5f)));
        var dice = new Dice(Shop.State.Day);
        for (int i = 0; i < mist.Length; i++)
        {
            var drop = new Node("Mist", Props) { Position = Cell(i) + new Vector3(dice.Range(-0.018f, 0.018f), dice.Range(-0.035f, 0.035f), 0) };
            var puff = drop.Add(new SpriteRenderer { Sprite = soft, Color = new(0.9f, 0.96f, 1, dice.Range(0.4f, 0.54f)), Order = 3 });
            SignKit.Fit(puff, dice.Range(0.23f, 0.31f));
            mist[i] = drop;
        }
        for (int i = 0; i < Drops; i++)
        {
            var run = new Node("Drop", mist[dice.Range(Columns, mist.Length)]) { LocalPosition = new(0, 0, -0.02f) };
            SignKit.Fit(run.Add(new SpriteRenderer { Sprite = WorldFx.DropShape, Color = new(1, 1, 1, 0.85f), Order = 4 }), dice.Range(0.09f, 0.2f));
        }
        cloth = Geo.Shared("RoutineCloth", Props, g =>
        {
            (g.Skin, g.Smoothed) = (new(Catalog.Toon), true);
            // folded once, with a striped hem
            g.Color("F4BF45").Box(new Vector3(0.008f, -0.01f, 0.006f), new(0.19f, 0.15f, 0.014f), 0.006f, Maths.Euler(0, 0, -4));
            g.Color("FFD466").Box(default, new(0.185f, 0.145f, 0.016f), 0.007f, Maths.Euler(0, 0, 5));
            foreach (float hem in (ReadOnlySpan<float>)[-0.052f, -0.036f]) g.Color("FFF6E4").Box(Vector3.Transform(new(0, hem, -0.0085f), Maths.Euler(0, 0, 5)), new(0.183f, 0.008f, 0.002f), 0, Maths.Euler(0, 0, 5));
        });
        cloth.Active = false;
    }

    static Vector3 Cell(int i) => new(Left + (Right - Left) * (i % Columns + 0.5f) / Columns, Low + (High - Low) * (i / Columns + 0.5f) / Rows, Z);

    public override void Press(Vector2 finger) => Wipe(finger);
    public override void Hold(Vector2 finger, Vector2 moved) => Wipe(finger);
    public override void Release(Vector2 finger) => cloth.Active = false;

    void Wipe(Vector2 finger)
    {
        var ray = Shop.View.RayAt(finger);
        var at = ray.From + ray.Along * ((Z - ray.From.Z) / ray.Along.Z);
        (cloth.Active, cloth.Position) = (true, at - new Vector3(0, 0, 0.03f));
        bool fresh = false;
        for (int i = 0; i < mist.Length; i++)
            if (mist[i] is { } puff && Vector3.Distance(puff.Position, at) < Cloth)
            {
                (mist[i], fresh) = (null, true);
                wiped++;
                puff.ScaleTo(0, 0.18f).Real().OnDone(puff.Destroy);
            }
        if (fresh && Time.Real > squeakAt)
        {
            squeakAt = Time.Real + 0.16f;
            Sounds.Work.Squeak();
            Buzz();
        }
        Progress = Math.Min(1, wiped / (Enough * mist.Length));
        if (Progress < 1 || Done) return;
        Done = true;
        foreach (var puff in mist) puff?.ScaleTo(0, 0.25f).Real();
        cloth.Active = false;
        for (int i = 0; i < 3; i++) Stars(Cell(i * 40 + 14), 3);
        Sounds.Work.Shine();
        WaveIn();
    }
}
