/*
 * Clears a misted pane under the finger while a child on the other side follows along. The
 * constructor lays a grid of puffs into mist; Press and Hold both go through Wipe, which empties
 * the cells near the cloth, counts them in wiped and sets Progress. When enough is gone, Wipe
 * calls Clean, whose timers lead through the child's wave, the trace with its heart and a last
 * laugh to the end. Step only tilts the cloth.
 */
namespace Pennyway;

/// The window is misted over: wiping clears it, in whatever way one likes. A child outside wipes along, and leaves a heart on the clean pane.
sealed class WindowChore : Chore
{
    public const string Kind = "window";

    const int Columns = 12, Rows = 14, Drops = 9;
    const float Left = -3.45f, Right = -2.8f, Low = 0.62f, High = 2.0f, Z = -0.03f, Cloth = 0.13f, Enough = 0.86f;      // metres; of the mist
    const float Leaves = 2.4f;                                            // metres, until the wall hides the child

    /// <summary>
    /// Row by row from the bottom left. A cell turns null as soon as it is wiped, so it counts once
    /// and the hint passes it over.
    /// </summary>
    readonly Node?[] mist = new Node?[Columns * Rows];
    const float Leans = 26, LeanHaste = 10;                               // degrees against its way; a second

    readonly Node cloth;
    readonly Friend child;
    int wiped;
    float squeakAt, lean;
    Vector3 last;

    public override int Id => RoutineIds.Window;
    public override (Vector3, Vector3, float) View => (new(-2.98f, 1.4f, -1.62f), new(-3.06f, 1.3f, 0), 38);
    public override bool AtFront => true;
    public override string Line => "Camdaki buğuyu yuvarlak hareketlerle sil";

    /// Along a row that is still misted.
    public override (Vector2, Vector2)? Hint => Array.FindIndex(mist, puff => puff != null) is >= 0 and var first ? (OnScreen(Cell(first / Columns * Columns)), OnScreen(Cell(first / Columns * Columns + Columns - 1))) : null;

    public WindowChore(Chores chores) : base(chores)
    {
        // Opaque in the middle and clear at the rim; halfway out it is 0.75 to the power of 1.5,
        // about 0.65. Without the clamp the corners would take a root of a negative number.
        var soft = FxSprites.Paint("Mist", static (x, y) => new(1, 1, 1, MathF.Pow(Math.Clamp(1 - x * x - y * y, 0, 1), 1.5f)));
        // Seeded by the day, so the mist looks the same whenever this day's window is built.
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
            // Drops hang on a puff and vanish with it. The range starts at Columns, which leaves
            // out the lowest row.
            var run = new Node("Drop", mist[dice.Range(Columns, mist.Length)]) { LocalPosition = new(0, 0, -0.02f) };
            SignKit.Fit(run.Add(new SpriteRenderer { Sprite = FxSprites.DropShape, Color = new(1, 1, 1, 0.85f), Order = 4 }), dice.Range(0.09f, 0.2f));
        }
        cloth = Geo.Shared("RoutineCloth", Props, g =>
        {
            (g.Skin, g.Smoothed) = (new(Catalog.Toon), true);
            // folded once, with a striped hem
            g.Color("F4BF45").Box(new Vector3(0.008f, -0.01f, 0.006f), new(0.19f, 0.15f, 0.014f), 0.006f, Maths.Euler(0, 0, -4));
            g.Color("FFD466").Box(default, new(0.185f, 0.145f, 0.016f), 0.007f, Maths.Euler(0, 0, 5));
            // The stripes' places are turned by the same 5 degrees as the upper fold, so they stay
            // on it.
            foreach (float hem in (ReadOnlySpan<float>)[-0.052f, -0.036f]) g.Color("FFF6E4").Box(Vector3.Transform(new(0, hem, -0.0085f), Maths.Euler(0, 0, 5)), new(0.183f, 0.008f, 0.002f), 0, Maths.Euler(0, 0, 5));
        });
        cloth.Active = false;
        PutAside(Shop.Sign?.Node);
        PutAside(World.Find(Names.Peppers));
        child = Join(new(-3.22f, 0.4f, 0.27f), 176);                      // on the sill's step
        (child.Looks, child.Left) = (new(-3.1f, 1.25f, -0.4f), new(-3.3f, 1, 0.06f));
    }

    /// <summary>
    /// The middle of a cell, about 5 by 10 cm. Puffs are sized at 0.23 or more, so neighbours
    /// overlap and the mist looks closed.
    /// </summary>
    static Vector3 Cell(int i) => new(Left + (Right - Left) * (i % Columns + 0.5f) / Columns, Low + (High - Low) * (i / Columns + 0.5f) / Rows, Z);

    public override void Press(Vector2 finger) => Wipe(finger);
    public override void Hold(Vector2 finger, Vector2 moved) => Wipe(finger);

    public override void Release(Vector2 finger)
    {
        cloth.Active = false;
        if (!Won) child.Right = null;
    }

    public override void Step()
    {
        // Sideways movement since the last frame sets the tilt: 1 cm asks for 9 degrees, and from
        // about 3 cm on it stays at 26. The lean eases towards that at a pace independent of the
        // frame rate.
        lean += (Math.Clamp((cloth.Position.X - last.X) * 900, -Leans, Leans) - lean) * (1 - MathF.Exp(-LeanHaste * Time.RealDelta));
        last = cloth.Position;
        cloth.LocalRotation = Maths.Euler(0, 0, -lean);
    }

    void Wipe(Vector2 finger)
    {
        if (Won) return;
        var ray = Shop.View.RayAt(finger);
        // Where the finger's ray meets the pane's plane. The cloth then sits 3 cm before the
        // glass.
        var at = ray.From + ray.Along * ((Z - ray.From.Z) / ray.Along.Z);
        (cloth.Active, cloth.Position) = (true, at - new Vector3(0, 0, 0.03f));
        (child.Right, child.Looks) = (at with { X = Math.Clamp(at.X, -3.35f, -2.95f), Y = Math.Clamp(at.Y, 0.95f, 1.45f), Z = 0.07f }, at - new Vector3(0, 0, 0.3f));
        bool fresh = false;
        for (int i = 0; i < mist.Length; i++)
            if (mist[i] is { } puff && Vector3.Distance(puff.Position, at) < Cloth)
            {
                (mist[i], fresh) = (null, true);
                wiped++;
                // The cell is already empty here; only the picture takes another 0.18 s to shrink
                // before it is destroyed.
                puff.ScaleTo(0, 0.18f).Real().OnDone(puff.Destroy);
            }
        // Only newly wiped mist squeaks, and at most once in 0.16 s.
        if (fresh && Time.Real > squeakAt)
        {
            squeakAt = Time.Real + 0.16f;
            Sounds.Work.Squeak();
            Buzz();
        }
        // Of 168 puffs 145 must go, as 0.86 of them is 144.48; Clean shrinks the 23 or fewer that
        // remain.
        Progress = Math.Min(1, wiped / (Enough * mist.Length));
        if (Progress >= 1) Clean();
    }

    void Clean()
    {
        EndIn(4.3f);
        foreach (var puff in mist) puff?.ScaleTo(0, 0.25f).Real();
        cloth.Active = false;
        // Cells 14, 54 and 94, a slanting line up from the lower left.
        for (int i = 0; i < 3; i++) Stars(Cell(i * 40 + 14), 3);
        Sounds.Work.Shine();
        WaveIn();
        (child.Right, child.Left, child.Looks) = (null, null, null);
        child.Laugh(1.1f);
        child.Do(Walker.WaveState);
        // The wave gets 1.2 s before the child turns to the heart; the laugh comes at 3.1 s, and
        // all is over at 4.3 s.
        Tween.After(1.2f, () =>
        {
            child.Do(Walker.IdleState);
            child.Looks = PaneHeart.Middle + new Vector3(0.08f, -0.15f, -0.7f);
            LeaveTrace();
        }, Props).Real();
        Tween.After(3.1f, () =>
        {
            child.Looks = null;
            child.Laugh(1.4f);
        }, Props).Real();
    }

    public override void End()
    {
        if (child.Alive) child.Go(-Leaves);
        base.End();
    }

    protected override void Trace()
    {
        // The trace is left in either case, but the child draws its heart only while the chore
        // still runs; so Leave has to stand first.
        if (Shop.Traces.Leave(Kind) is { } pane && !Over) PaneHeart.Draw(pane, child, Sounds);
    }
}
