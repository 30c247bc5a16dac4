namespace Pennyway;

/// <summary>The routine of the shutter: it goes up in the morning and the room fills with light;
/// in the evening it comes down. It is heavy at first, runs on once it has way, and strikes its end.</summary>
sealed class ShutterRoutine : Routine
{
    /// <summary>Seconds that the play stays to show what was done.</summary>
    public const float RestSeconds = 1.5f;

    const float WayOfScreen = 0.45f;                                      // of the screen's height
    const float RunsAloneFrom = 0.5f;                                     // of its way: from here it goes on by itself
    const float Clicks = 12;
    const float SticksUpTo = 0.07f;                                       // of its way: up to here it sticks
    const float StuckFollow = 0.4f;                                       // of the finger's way that it follows while it sticks
    const float RunSpeedUp = 7;                                           // of its way a second, gained each second that it rises alone
    const float FallSpeedUp = 4.5f;                                       // of its way a second, gained each second that it falls back

    readonly RollerShutter shutter;
    readonly Onlookers? outside;                                          // nobody, where shoppers wait already
    readonly bool up;
    bool held;
    int clicked;
    float speed;

    public override int Id => up ? RoutineIds.ShutterUp : RoutineIds.LockUp;
    public override bool AtFront => true;
    public override (Vector3, Vector3, float) View => (new(-1.9f, 1.5f, -3.9f), new(-1.9f, 1.07f, 0.285f), 44);
    public override string Line
    {
        get
        {
            if (Won) return Thanks;
            return up ? "Kepengi yukarı kaldır" : "Kepengi aşağı çek";
        }
    }

    public override (Vector2, Vector2)? Hint => Won ? null : (OnScreen(shutter.Handle), OnScreen(shutter.Handle + PullWay));
    Vector3 PullWay => new(0, up ? 1.2f : -1.2f, 0);

    /// <summary>Begins with the shutter before the front. `company`: somebody who stands outside already.</summary>
    public ShutterRoutine(Routines routines, RollerShutter shutter, bool up, Onlookers? company = null) : base(routines)
    {
        (this.shutter, this.up) = (shutter, up);
        shutter.Set(up ? 0 : 1);                                          // it may be up for somebody who passes
        outside = company;
        if (company == null && !Shop.People.Shoppers.Any(AtDoor)) outside = Outside((at, yaw, child) => Join(at, yaw, child));
    }

    /// <summary>Calls a neighbour behind the door's right pane, and a child on a crate behind the left one.</summary>
    public static Onlookers Outside(Func<Vector3, float, bool, Friend> join) =>
        new(join(new(ShopDoor.DoorX + 0.42f, 0, 0.78f), 186, false), join(new(ShopDoor.DoorX - 0.42f, 0.3f, 0.74f), 174, true));

    public override void Press(Vector2 at)
    {
        held = !Won;
        speed = 0;
        Sounds.Tap();
    }

    public override void Hold(Vector2 at, Vector2 moved)
    {
        if (!held) return;
        var by = (up ? moved.Y : -moved.Y) / (WayOfScreen * Screen.Height);
        Move(Progress + by * (Progress < SticksUpTo ? StuckFollow : 1));
    }

    public override void Release(Vector2 at) => held = false;

    public override void Step()
    {
        if (!held && !Won && Progress > 0)                                // let go too soon, it slides back: nothing is lost
        {
            speed += (Progress >= RunsAloneFrom ? RunSpeedUp : -FallSpeedUp) * Time.RealDelta;
            Move(Progress + speed * Time.RealDelta);
            if (Progress <= 0) speed = 0;
        }
        outside?.Peer(shutter.Handle.Y - RollerShutter.BarHeight);
    }

    void Move(float to)
    {
        if (Won) return;
        Progress = Math.Clamp(to, 0, 1);
        shutter.Set(up ? Progress : 1 - Progress);
        int click = (int)(Progress * Clicks);
        if (click > clicked)
        {
            Sounds.Place(PlaceSound.Can, click);
            Buzz();
        }
        clicked = click;
        if (Progress >= 1) Strike();
    }

    // At its end it gives a little.
    void Strike()
    {
        EndIn(RestSeconds);
        held = false;
        var (end, back) = up ? (1f, 0.95f) : (0f, 0.04f);
        Tween.Value(back, end, 0.4f, shutter.Set).Ease(Ease.OutBounce).Real().With(Props);
        Sounds.Place(PlaceSound.Box, 0);
        Buzz(HapticType.Medium);
        for (var i = -2; i <= 2; i++) Dust(0.6f * i);
        if (!up)
        {
            Tween.After(0.5f, Sounds.Vending.Ratchet, Props).Real();      // the key, twice round
            Tween.After(0.75f, Sounds.Vending.Ratchet, Props).Real();
            return;
        }
        Shop.Light?.Burst();
        Sounds.Sparkle();
        WaveIn();
        outside?.Wave();
    }

    void Dust(float aside)
    {
        var at = new Vector3(ShopDoor.DoorX + aside, up ? 2.1f : 0.1f, up ? 0.1f : -0.1f);
        WorldFx.Burst(at, FxSprites.DotShape, new(1, 0.96f, 0.86f, 0.5f), 2, 0.3f, 0.05f, 0.9f, unscaled: true);
    }

    public override void End()
    {
        base.End();
        shutter.Set(up == Won ? 1 : 0);
    }
}
