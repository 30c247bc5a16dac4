namespace Pennyway;

/// <summary>The routine of the misted window: wiping clears it, in whatever way one likes.
/// A child outside wipes along, then breathes on the clean pane and draws something;
/// the player's finger may draw with them. Whoever draws something else has the pane to themselves.</summary>
sealed class WindowRoutine : Routine
{
    public const string Kind = "window";

    const int Columns = 12;
    const int Rows = 14;
    const int Drops = 9;
    const float PaneLeft = -3.45f;                                        // metres
    const float PaneRight = -2.8f;                                        // metres
    const float PaneBottom = 0.62f;                                       // metres
    const float PaneTop = 2.0f;                                           // metres
    const float PaneZ = -0.03f;                                           // metres
    const float ClothRadius = 0.13f;                                      // metres
    const float EnoughWiped = 0.86f;                                      // of the mist
    const float HighestReach = 1.56f;                                     // metres: what hangs higher goes with what is below it
    const float BreathesAfter = 0.8f;                                     // seconds from the last wipe on
    const float DrawsAfter = BreathesAfter + InviteSeconds;               // seconds from the last wipe on: the player may be first
    const float HandRoom = 0.1f;                                          // of the picture's height, below the fingertip
    const float WatchSeconds = 0.7f;
    const float DrawSeconds = 1.9f;
    const float InviteSeconds = 7;                                        // seconds that the pane waits for the player's finger
    const float JoinSeconds = 3.8f;                                       // seconds in which the player may add to the child's picture
    const float ThinkSeconds = 4;                                         // seconds that the pane waits for the player's next line
    const float LeastPointsPerSecond = 34;                                // points a second
    const float EnjoySeconds = 1.5f;
    const float NearLine = 0.2f;                                          // of the breath's half: so near the child's line
    const float LineHelp = 0.6f;                                          // how much it is drawn towards that line
    const float OtherPictureFrom = 0.3f;                                  // of the breath's half: drawn so far off, it is another picture
    const float FarthestFinger = 1.05f;                                   // of the breath's half: where a finger still draws
    const float BesideFaceX = -2.94f;                                     // metres: her hand hides nothing of it
    const float MoreThanTap = 0.06f;                                      // of the breath's half: more than a tap
    const float PointsApart = 0.02f;                                      // of the breath's half: between two points of the player's line
    const float MostLean = 26;                                            // degrees against its way
    const float LeanHaste = 10;                                           // a second

    readonly Node?[] mist = new Node?[Columns * Rows];
    readonly PaneMist pane;
    readonly Node cloth;
    readonly Friend child;
    readonly List<(Vector2 Point, bool Begins)> wanted = [];              // what the child has in mind
    readonly HashSet<int> there = [];
    PaneDrawing? drawing;
    Vector2? touched;
    int wiped, next;
    float squeakAt, lean, cleanAt, childFrom, admiredFrom, drawn, strayed, own;
    bool done;
    bool playerDraws;                                                     // the player, with a new touch
    bool playerDrew;                                                      // the player, with an earlier touch
    bool childDrewLast;                                                   // the child's finger was the last one on the glass
    Vector3 last;

    public override int Id => RoutineIds.Window;
    public override (Vector3, Vector3, float) View => (new(-2.98f, 1.4f, -1.62f), new(-3.06f, 1.3f, 0), 38);
    public override bool AtFront => true;
    public override string Line
    {
        get
        {
            if (drawing == null) return "Camdaki buğuyu yuvarlak hareketlerle sil";
            if (done) return Thanks;
            return next == 0 ? "Parmağınla sen de çiz!" : "İstersen sen de katıl!";       // the child has begun
        }
    }

    /// <summary>Where the hand shows the way, along a row that is still misted: the lowest lies below the picture.</summary>
    public override (Vector2, Vector2)? Hint
    {
        get
        {
            (Vector2, Vector2)? below = null;
            for (var i = 0; i < mist.Length; i++)
            {
                if (mist[i] == null) continue;
                var (from, to) = (OnScreen(Cell(i / Columns * Columns)), OnScreen(Cell(i / Columns * Columns + Columns - 1)));
                if (from.Y > HandRoom * Screen.Height) return (from, to);
                below ??= (from, to);
            }
            return below;
        }
    }

    public WindowRoutine(Routines routines) : base(routines)
    {
        pane = new(Props, new((PaneLeft + PaneRight) / 2, (PaneBottom + PaneTop) / 2, PaneZ));
        var dice = new Dice(Shop.State.Day);
        for (var i = 0; i < mist.Length; i++)
        {
            var off = new Vector3(dice.Range(-0.018f, 0.018f), dice.Range(-0.035f, 0.035f), 0);
            var drop = new Node("Mist", Props) { Position = Cell(i) + off };
            pane.Add(drop, thick: dice.Range(0.4f, 0.54f));
            drop.Scale = new(dice.Range(0.23f, 0.31f));
            mist[i] = drop;
        }
        pane.Paint();
        for (var i = 0; i < Drops; i++)
        {
            var run = new Node("Drop", mist[dice.Range(Columns, mist.Length)]) { LocalPosition = new(0, 0, -0.02f) };
            var drop = new SpriteRenderer { Sprite = FxSprites.DropShape, Color = new(1, 1, 1, 0.85f), Order = 4 };
            SignKit.Fit(run.Add(drop), dice.Range(0.09f, 0.2f));
        }
        cloth = Geo.Shared("RoutineCloth", Props, g =>
        {
            (g.Skin, g.Smoothed) = (new(Catalog.Toon), true);
            var turn = Maths.Euler(0, 0, 5);
            g.Color("F4BF45").Box(new Vector3(0.008f, -0.01f, 0.006f), new(0.19f, 0.15f, 0.014f), 0.006f, Maths.Euler(0, 0, -4));
            g.Color("FFD466").Box(default, new(0.185f, 0.145f, 0.016f), 0.007f, turn);
            foreach (var hem in (ReadOnlySpan<float>)[-0.052f, -0.036f])
                g.Color("FFF6E4").Box(Vector3.Transform(new(0, hem, -0.0085f), turn), new(0.183f, 0.008f, 0.002f), 0, turn);
        });
        cloth.Active = false;
        PutAside(Shop.Sign?.Node);
        PutAside(World.Find(Names.Peppers));
        child = Join(new(-3.22f, 0.4f, 0.27f), 176);                      // on the sill's step
        (child.Looks, child.LeftHandGoal) = (new(-3.1f, 1.25f, -0.4f), new(-3.3f, 1, 0.06f));
    }

    static Vector3 Cell(int i)
    {
        var (column, row) = (i % Columns + 0.5f, i / Columns + 0.5f);
        return new(PaneLeft + (PaneRight - PaneLeft) * column / Columns, PaneBottom + (PaneTop - PaneBottom) * row / Rows, PaneZ);
    }

    public override void Press(Vector2 finger)
    {
        (touched, strayed, playerDraws) = (null, 0, Won);
        Hold(finger, default);
    }

    public override void Hold(Vector2 finger, Vector2 moved)
    {
        if (!Won) Wipe(finger);
        else if (playerDraws && PlaysOn(finger)) DrawAlong(PaneDrawing.OnPane(OnGlass(finger)));
    }

    public override void Release(Vector2 finger)
    {
        cloth.Active = false;
        if (!Won) child.RightHandGoal = null;
        else if (touched != null && strayed >= MoreThanTap) playerDrew = true;
        else if (touched != null && !playerDrew) EndIn(0.01f);            // only a tap: the player has seen enough
        touched = null;
    }

    /// <summary>Whether the finger is on the breath, where the play goes on.</summary>
    public override bool PlaysOn(Vector2 finger) =>
        drawing != null && !done && !Over && PaneDrawing.OnPane(OnGlass(finger)).Length() < FarthestFinger;

    Vector3 OnGlass(Vector2 finger)
    {
        var ray = Shop.View.RayAt(finger);
        return ray.From + ray.Along * ((PaneZ - ray.From.Z) / ray.Along.Z);
    }

    public override void Step()
    {
        pane.Paint();
        if (Won && !done) DrawOn();
        lean += (Math.Clamp((cloth.Position.X - last.X) * 900, -MostLean, MostLean) - lean) * (1 - MathF.Exp(-LeanHaste * Time.RealDelta));
        last = cloth.Position;
        cloth.LocalRotation = Maths.Euler(0, 0, -lean);
    }

    void Wipe(Vector2 finger)
    {
        if (Won) return;
        var at = OnGlass(finger);
        (cloth.Active, cloth.Position) = (true, at - new Vector3(0, 0, 0.03f));
        child.RightHandGoal = at with { X = Math.Clamp(at.X, -3.35f, -2.95f), Y = Math.Clamp(at.Y, 0.95f, 1.45f), Z = 0.07f };
        child.Looks = at - new Vector3(0, 0, 0.3f);
        var fresh = false;
        for (var i = 0; i < mist.Length; i++)
        {
            if (mist[i] is not { } puff || !Wipes(at, puff.Position)) continue;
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
        Progress = Math.Min(1, wiped / (EnoughWiped * mist.Length));
        if (Progress >= 1) Clean();
    }

    static bool Wipes(Vector3 cloth, Vector3 puff) =>
        Vector3.Distance(puff with { Y = MathF.Min(puff.Y, MathF.Max(cloth.Y, HighestReach)) }, cloth) < ClothRadius;

    void Clean()
    {
        AdmireIn(DrawsAfter + DrawSeconds + JoinSeconds);
        cleanAt = Time.Real;
        childFrom = cleanAt + DrawsAfter;
        foreach (var line in FingerFigures.Of(Shop.State.Day, Shop.Rain.Falls, Shop.Rain.Snows))
            for (var i = 0; i < line.Length; i++) wanted.Add((line[i], i == 0));
        foreach (var puff in mist) puff?.ScaleTo(0, 0.25f).Real();
        cloth.Active = false;
        for (int i = 0; i < 3; i++) Stars(Cell(i * 40 + 14), 3);
        Sounds.Work.Shine();
        WaveIn();
        (child.RightHandGoal, child.LeftHandGoal, child.Looks) = (null, null, null);
        child.Laugh(1.1f);
        child.Do(Walker.WaveState);
    }

    // The drawing ------------------------------------------------------------------------------------------------------------

    void DrawOn()
    {
        if (Time.Real < cleanAt + BreathesAfter) return;
        if (drawing == null)
        {
            drawing = PaneDrawing.Breathe(Props);
            Sounds.Cue("steam", 0.12f, 1.9f);                             // as short as a breath
            child.Do(Walker.IdleState);
            child.Looks = PaneDrawing.Middle + new Vector3(0.08f, -0.15f, -0.7f);
        }
        if (touched != null || Time.Real < childFrom) return;
        drawn += Time.RealDelta * MathF.Max(LeastPointsPerSecond, wanted.Count / DrawSeconds);
        var before = next;
        for (; next < wanted.Count && (drawn >= 1 || there.Contains(next)); next++)
            if (!there.Contains(next)) DrawNext();
        if (next > before)
        {
            drawing.Show();
            Squeak();
            var pen = PaneDrawing.InShop(wanted[next - 1].Point);
            child.LeftHandGoal = new(MathF.Max(pen.X, BesideFaceX), MathF.Min(pen.Y, 1.36f), 0.08f);
        }
        if (next < wanted.Count) return;
        (child.LeftHandGoal, child.Looks) = (null, null);
        if (Time.Real >= admiredFrom) Admire();
    }

    // Has the picture admired after some seconds; until then the player may draw.
    void AdmireIn(float seconds)
    {
        admiredFrom = Time.Real + seconds;
        EndIn(seconds + EnjoySeconds);
    }

    void DrawNext()
    {
        drawn--;
        if (!childDrewLast || wanted[next].Begins || there.Contains(next - 1)) drawing!.Lift();
        childDrewLast = true;
        drawing!.Draw(wanted[next].Point);
    }

    // The player's own line. Where the child would have drawn too, it comes out a little better than the finger went.
    void DrawAlong(Vector2 finger)
    {
        if (drawing!.Full) return;
        var moved = 0f;
        if (touched is { } from)
        {
            moved = Vector2.Distance(from, finger);
            if (moved < PointsApart) return;
            strayed += moved;
        }
        else drawing.Lift();
        childDrewLast = false;
        (touched, childFrom) = (finger, Time.Real + WatchSeconds);
        (child.LeftHandGoal, child.Looks) = (null, PaneDrawing.InShop(finger) - new Vector3(0, 0, 0.3f));
        AdmireIn(ThinkSeconds);
        var (nearest, least) = (finger, NearLine);
        for (var i = 0; next > 0 && i < wanted.Count; i++)                // before the child's first line there is none to follow
        {
            var away = Vector2.Distance(wanted[i].Point, finger);
            if (away < NearLine / 2) there.Add(i);
            if (away < least) (nearest, least) = (wanted[i].Point, away);
        }
        if (least == NearLine) own += moved;
        if (own > OtherPictureFrom) wanted.RemoveRange(next, wanted.Count - next); // the child only watches
        drawing.Draw(Vector2.Lerp(finger, nearest, LineHelp * (1 - least / NearLine)));
        drawing.Show();
        Squeak();
    }

    void Squeak()
    {
        if (Time.Real < squeakAt) return;
        squeakAt = Time.Real + 0.2f;
        Sounds.Work.Squeak();
    }

    void Admire()
    {
        done = true;
        EndIn(EnjoySeconds);
        LeaveTrace();
        child.Laugh(1.4f);
        child.Hop();
        WorldFx.Hearts(PaneDrawing.Middle + new Vector3(0, 0.2f, -0.06f), Catalog.Heart, 3, 0.1f);
    }

    protected override void Trace()
    {
        drawing ??= PaneDrawing.Breathe(Props);
        for (; next < wanted.Count; next++)
            if (!there.Contains(next)) DrawNext();
        Shop.Traces.Clear(Kind);
        Shop.Traces.Leave(Kind, drawing.Drawn);
        drawing.Remove();
    }
}
