namespace Pennyway;

/// <summary>The routine of turning the door's sign with a flick: it swings on its string.
/// In the morning the shop is open with it, and whoever waits outside is glad; in the evening they say good night.</summary>
sealed class SignRoutine : Routine
{
    public const string Kind = "sign";

    const float WayOfScreen = 0.17f;                                      // of the screen's width
    const float FlipsFrom = 0.5f;                                         // of a full pull
    const float FullTurn = 82;                                            // degrees
    const int Clicks = 4;
    const int SeenClosely = 2;                                            // people outside who are seen from close by
    const float NudgeSpeed = 28;                                          // degrees a second that the sign swings with each click
    const float FlingSpeed = 120;                                         // degrees a second with the flick

    readonly Onlookers? company;
    readonly Friend? early;                                               // a child, while hardly anybody waits yet
    readonly ShopSign sign;
    readonly Node board;
    readonly Quaternion rest;
    float startX, pull;
    int clicked;

    bool Morning => company == null;

    public override int Id => Morning ? RoutineIds.Sign : RoutineIds.LockUp;
    public override bool AtFront => true;

    /// <summary>The view from far enough away that the sign and the faces below it are of one size.</summary>
    public override (Vector3, Vector3, float) View =>
        (new(ShopDoor.DoorX - 0.04f, 1.55f, -3.7f), new(ShopDoor.DoorX - 0.04f, 1.36f, 0), 20.5f);
    public override string Line => (Won, Morning) switch
    {
        (true, _) => Thanks,
        (_, true) => "Tabelayı bir fiskeyle AÇIK'a çevir",
        _ => "Tabelayı bir fiskeyle çevir",
    };
    public override (Vector2, Vector2)? Hint => Won ? null : (OnBoard(-0.2f), OnBoard(0.2f));
    Vector2 OnBoard(float x) => OnScreen(board.Position + new Vector3(x, 0, 0));

    /// <summary>Whether the play goes on while the shop trades: once the sign is turned, the shop is open.</summary>
    public override bool GoesOn => Won;

    /// <summary>Begins with the sign at the door. `company`: somebody who says good night in the evening.</summary>
    public SignRoutine(Routines routines, Onlookers? company = null) : base(routines)
    {
        this.company = company;
        sign = Shop.Sign!;
        board = sign.Board!;
        board.StopTweens(finish: true);
        rest = board.LocalRotation;
        if (Morning && Shop.People.Shoppers.Count(AtDoor) < SeenClosely) early = Join(new(ShopDoor.DoorX + 0.42f, 0.3f, 0.78f), 186);
    }

    /// <summary>Dresses who waits outside more finely, for they fill much of the picture.</summary>
    public override void Step()
    {
        var (all, seen) = (Shop.People.Shoppers, 0);
        for (var i = 0; i < all.Count; i++)
            if (AtDoor(all[i]) && seen++ < SeenClosely && Outfit.Refine(all[i].Node)) return;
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
        board.LocalRotation = Maths.Euler(0, -FullTurn * pull, 0) * rest;
        Progress = 0.6f * MathF.Abs(pull);
        int click = Maths.Round(MathF.Abs(pull) * Clicks);
        if (click == clicked) return;
        sign.Push(NudgeSpeed * MathF.Sign(pull) * (click > clicked ? 1 : -1));
        clicked = click;
        Sounds.Tap();
        Buzz();
    }

    public override void Release(Vector2 at)
    {
        if (Won) return;
        if (MathF.Abs(pull) < FlipsFrom)
        {
            Progress = 0;
            board.TurnTo(rest, 0.3f).Ease(Ease.OutBack).Real();
            return;
        }
        Progress = 1;
        EndIn(1.9f);
        sign.Push(FlingSpeed * MathF.Sign(pull));
        foreach (var side in Geo.Sides)                                   // beside the word, not on it
            Stars(board.Position + new Vector3(0.24f * side, 0.06f, -0.08f));
        Buzz(HapticType.Medium);
        if (Morning) OpenShop();
        else SayGoodNight();
    }

    void OpenShop()
    {
        board.LocalRotation = rest;
        Shop.Day.Open();
        Tween.After(0.8f, LeaveTrace, Props).Real();
        if (!early.Alive) return;
        early.Hop();
        early.Laugh(2, eyesShut: false);
        early.Do(Walker.ClapState);
    }

    void SayGoodNight()
    {
        Sounds.Sparkle();
        company!.Wave();
        var from = -FullTurn * pull;
        float edgeOn = 90 * MathF.Sign(from);
        new Sequence()
            .Append(Turn(from, edgeOn, 0.08f))
            .Call(sign.SayGoodNight)
            .Append(Turn(edgeOn, 4 * edgeOn, 0.67f).Ease(Ease.OutBack))
            .Real().With(board);
    }

    Tween Turn(float from, float to, float seconds) =>
        Tween.Value(from, to, seconds, angle => board.LocalRotation = Maths.Euler(0, angle, 0) * rest);

    // Somebody has tucked a flower behind it ---------------------------------------------------------------------------------

    protected override void Trace()
    {
        if (!Morning || Shop.Traces.Leave(Kind) is not { } flower) return;
        flower.Scale = default;
        flower.ScaleTo(1, 0.45f).Ease(Ease.OutBack, 2.4f).Real();
        sign.Push(NudgeSpeed);
        Sounds.Friend();
    }

    internal static bool Flower(ShopDirector shop, Node place, string about)
    {
        if (shop.Sign is not { Alive: true } sign) return false;
        place.Attach(sign.Node);                                          // it goes with the door
        place.LocalPosition = new(0.166f, 0.088f, -0.018f);
        Geo.Shared("SignFlower", place, default, new(shop.Catalog.Toon), g =>
        {
            g.Smoothed = true;
            g.Color("6DB35E").Bent(0.004f, 7, 0.003f, new(-0.05f, -0.075f, 0.004f), new(-0.03f, -0.03f, 0), new(0, 0, -0.004f));
            foreach (var side in Geo.Sides)
            {
                g.Color(side < 0 ? "5FA35B" : "86C86E");
                g.Leaf(new(-0.034f, -0.036f, 0), new(side, 0.35f, -0.3f), -Vector3.UnitZ, 0.065f, 0.03f, g.Skin!, 0.01f);
            }
            g.Color("F9A7C0").Petals(new(0, 0, -0.006f), 0.05f, new(0.12f, 0.12f, -1), "FFC83D");
        });
        return true;
    }

    public override void End()
    {
        base.End();
        if (Morning && Won) return;                                       // the shop's own turn goes on
        board.StopTweens();
        board.LocalRotation = rest;
    }
}
