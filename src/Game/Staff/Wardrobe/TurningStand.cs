namespace Pennyway;

/// <summary>Somebody of the staff on the round stand of a card. A finger turns them, new clothes make them twirl,
/// and they show when they are pleased. Only filmed while they move.</summary>
sealed class TurningStand : Component, IDrag
{
    const float DegreesPerDrag = 0.4f;                                    // degrees for a unit of the card
    const float SlowsBy = 3;                                              // of its speed, a second
    const float SlowestTurn = 8;                                          // degrees a second: then it stands
    const float FastestTurn = 720;                                        // degrees a second
    const float FoundAfter = 30;                                          // degrees after which the player knows that they turn
    const float FirstAngle = 12;                                          // degrees
    const float TwirlSeconds = 0.7f;
    const string Standing = "Idle";
    const float SettledAfter = 0.4f;                                      // seconds into it

    static readonly Vector3 eye = new(0, 1.05f, -4.5f), aim = new(0, 0.755f, 0);

    CardFilm film = null!;
    ShopCatalog catalog = null!;
    Node stand = null!;
    Node? body;
    Animator? animator;
    float turn = FirstAngle, speed, pointer, turned, twirl = 1;
    bool moved, held;

    public event Action? Turned;

    /// <summary>The node below which everything around the stand is built.</summary>
    public Node Scenery => film.Node;

    /// <summary>Shows a stand on a card. `pixelsPerUnit`: pixels to a unit of the card.
    /// `airOverHead`: metres of air over the head, for what they say.</summary>
    public static TurningStand Put(RectNode box, ShopCatalog catalog, float pixelsPerUnit, float airOverHead = 0)
    {
        var lift = new Vector3(0, airOverHead, 0);
        var film = CardFilm.Open(eye + lift, aim + lift, 22.5f).ShowOn(box, pixelsPerUnit);
        return box.Add(new TurningStand { film = film, catalog = catalog, stand = FittingRoom.BuildStand(film.Node, catalog) });
    }

    /// <summary>Has somebody step up and wave.</summary>
    public void Greet(Node model, UniformSet set)
    {
        PutOnStand(model);
        Uniforms.Dress(body, set);
        Act("Wave");
    }

    /// <summary>Shows a tailor's dummy in somebody's clothes, while nobody is there yet.</summary>
    public void Await(Node model, UniformSet set)
    {
        PutOnStand(model);
        Uniforms.Hang(body!, set);
        FittingRoom.Dummy(body!, catalog);
        animator?.Play(Standing);
        animator?.Advance(SettledAfter);
        (animator, moved) = (null, true);
    }

    void PutOnStand(Node model)
    {
        body?.DestroyNow();
        body = model.Copy(stand);
        (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) =
            (new(0, FittingRoom.StandTop, 0), Maths.Euler(0, 180, 0), new(Grown.Scale), true);
        catalog.Shadow(body, new(0, 0.005f, 0), new(0.78f, 0.63f), round: true, 0.7f);
        animator = body.Get<Animator>();
        if (animator != null) (animator.States, animator.Enabled) = (animator.States ?? catalog.GrownClips, false);
        if (body.Find<Blink>() is { } eyes) eyes.Enabled = false;         // the last picture would keep them shut
    }

    public void Dress(UniformSet set)
    {
        Uniforms.Dress(body, set);
        twirl = 0;
    }

    public void Act(string gesture) => animator?.Play(gesture);

    void Turn(float degrees)
    {
        if (degrees == 0 || !float.IsFinite(degrees)) return;
        (turn, moved) = ((turn + degrees) % 360, true);
        var before = turned;
        turned += MathF.Abs(degrees);
        if (before < FoundAfter && turned >= FoundAfter) Turned?.Invoke();
    }

    public void Begin(Touch touch) => (pointer, speed, held) = (touch.At.X, 0, true);

    public void Drag(Touch touch)
    {
        var by = (pointer - touch.At.X) * Rect.Area.Width / CardKit.ScreenRect(Rect).Width * DegreesPerDrag;
        pointer = touch.At.X;
        Turn(by);
        speed = Math.Clamp(float.Lerp(speed, by / MathF.Max(Time.RealDelta, 1 / 120f), 0.6f), -FastestTurn, FastestTurn);
    }

    public void End(Touch touch) => held = false;

    protected override void LateStep()
    {
        if (body == null && !moved) return;
        if (!held && MathF.Abs(speed) > SlowestTurn)
        {
            Turn(speed * Time.RealDelta);
            speed *= MathF.Exp(-SlowsBy * Time.RealDelta);
        }
        var acting = animator != null && (animator.State != Standing || animator.Fading);
        if (acting) animator!.Advance(Time.RealDelta);
        if (!moved && !acting && twirl >= 1 && film.HasPicture) return;

        moved = true;
        twirl = MathF.Min(1, twirl + Time.RealDelta / TwirlSeconds);
        stand.LocalRotation = Maths.Euler(0, turn + 360 * Maths.Smooth(twirl), 0);
        if (film.Shoot()) moved = false;
    }
}
