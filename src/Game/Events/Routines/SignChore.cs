namespace Pennyway;

/// A flick turns the door's sign: in the morning the shop is open with it, in the evening it swings round once.
sealed class SignChore : Chore
{
    const float WayOfScreen = 0.17f, Enough = 0.5f, Turns = 82;           // of the screen's width; of a full pull; degrees
    const int Clicks = 4, Closely = 2;                                    // so many people outside are seen from close by
    const float Outside = 2;                                              // metres from the door

    readonly bool morning;
    readonly Node board;
    readonly Quaternion rest;
    float startX, pull;
    int clicked;

    public override int Id => RoutineIds.Sign;
    public override (Vector3, Vector3, float) View => morning ? (new(ShopDoor.DoorX + 0.18f, 1.95f, -1.75f), new(ShopDoor.DoorX + 0.18f, 1.4f, -0.02f), 28) : (new(ShopDoor.DoorX - 0.25f, 1.75f, -1.95f), new(ShopDoor.DoorX + 0.16f, 1.38f, -0.02f), 31);      // who waits outside is seen below it
    public override string Line => morning ? "Tabelayı bir fiskeyle AÇIK'a çevir" : "Tabelayı bir fiskeyle çevir";
    public override (Vector2, Vector2)? Hint => Won ? null : (OnScreen(board.Position - new Vector3(0.2f, 0, 0)), OnScreen(board.Position + new Vector3(0.2f, 0, 0)));

    /// Whoever opens the shop with it is done outside opening hours' rules.
    public override bool GoesOn => Won;

    public SignChore(Chores chores, bool morning) : base(chores)
    {
        this.morning = morning;
        board = Shop.Sign!.Board!;
        board.StopTweens(finish: true);
        rest = board.LocalRotation;
    }

    /// Who waits outside fills much of the picture.
    public override void Step()
    {
        var (_, door, _) = View;
        var (all, seen) = (Shop.Customers.Shoppers, 0);
        for (var i = 0; i < all.Count; i++)
            if (all[i] is { Alive: true } one && one.Node.Position.Z > 0 && Crowd.Flat(one.Node.Position - door).Length() < Outside && seen++ < Closely && Outfit.Refine(one.Node)) return;
    }

    public override void Press(Vector2 at)
    {
        if (Won) return;
        board.StopTweens();
        (startX, pull, clicked) = (at.X, 0, 0);
    }

    public override void Hold(Vector2 at, Vector2 moved)
    {
        if (Won) return;
        pull = Math.Clamp((at.X - startX) / (WayOfScreen * Screen.Width), -1, 1);
        board.LocalRotation = Maths.Euler(0, -Turns * pull, 0) * rest;
        Progress = 0.6f * MathF.Abs(pull);
        int click = Maths.Round(MathF.Abs(pull) * Clicks);
        if (click == clicked) return;
        clicked = click;
        Sounds.Tap();
        Buzz();
    }

    public override void Release(Vector2 at)
    {
        if (Won) return;
        if (MathF.Abs(pull) < Enough)
        {
            Progress = 0;
            board.TurnTo(rest, 0.3f).Ease(Ease.OutBack).Real();
            return;
        }
        Progress = 1;
        EndIn(morning ? 1.3f : 0.95f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Stars(board.Position + new Vector3(0.24f * side, 0.06f, -0.08f));        // beside the word, not on it
        Buzz(HapticType.Medium);
        if (morning)
        {
            board.LocalRotation = rest;
            Shop.OpenShop();
            return;
        }
        Sounds.Sparkle();
        WaveIn();                                                         // good night!
        Tween.Value(-Turns * pull, pull > 0 ? -360 : 360, 0.75f, angle => board.LocalRotation = Maths.Euler(0, angle, 0) * rest).Ease(Ease.OutBack).Real().With(board);
    }

    public override void End()
    {
        base.End();
        if (morning && Won) return;                                    // the shop's own turn goes on
        board.StopTweens();
        board.LocalRotation = rest;
    }
}
