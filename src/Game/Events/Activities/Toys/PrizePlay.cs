/*
 * Runs the shaking of the chest, the guest that springs out of it and the hat that stays with the
 * bear. Press counts the shakes and sets a target angle for the lid; the last one calls Spring,
 * after which the same finger methods pull the guest's head about. Step turns these numbers into
 * poses each frame, so the finger methods mostly write state and leave the nodes to it. The box
 * and lid come from the caller and go back to rest in End, while the eyes and the jack are made
 * here and destroyed there. BearsHat is static, as it dresses a hat node without needing a running
 * play.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The play with the little chest: each shake lifts its lid a little more, and then something springs out.
/// Its hat lands on the bear, who wears it until the evening.</summary>
sealed class PrizePlay : HandPlay
{
    public const string Kind = "prize";

    const int ShakesToOpen = 3;
    const int GuestKinds = 3;
    const float DegreesPerShake = 11;                                     // degrees for each shake
    const float OpenDegrees = 112;
    const float SpringStiffness = 210;                                    // of the spring, a second
    const float SpringDrag = 5.2f;                                        // of the spring, a second
    const float SwayStiffness = 95;                                       // of the spring, a second
    const float SwayDrag = 2.6f;                                          // of the spring, a second
    const float HatFlightSeconds = 0.75f;

    static readonly float floor = ShopFloors.Base(1);
    static readonly Vector3 onBear = At(-1.40f, 1.095f, -0.55f);

    readonly Action won;
    readonly Node box, lid, eyes;
    Node jack = null!, coil = null!, head = null!, hat = null!;           // inside
    readonly Friend[] friends;
    readonly Vector3 home;
    readonly int guest;
    int shaken;
    /// <summary>
    /// high is the length of the coil as a share of its full length, and sway its lean to the side,
    /// 0 being upright. ajar is the lid angle aimed at, in degrees, and ajarShown the one drawn,
    /// which follows it.
    /// </summary>
    float high, highSpeed, sway, swaySpeed, ajar, ajarShown;
    bool sprung, grabbed;

    public override bool GoesOn => true;
    public override (Vector3, Vector3, float) View => (At(-0.93f, 1.02f, -2.35f), At(-0.93f, 0.76f, -0.5f), 37);
    public override string Line => (sprung, shaken) switch
    {
        (true, _) => "",
        (_, 0) => "Kutuyu salla",
        _ => "Bir daha!",
    };
    public override (Vector2, Vector2)? Hint => sprung ? null : TapOn(home);

    static Vector3 At(float x, float y, float z) => new(x, floor + y, z);

    public PrizePlay(ShopDirector shop, Node box, Node lid, Action won) : base(shop)
    {
        (this.box, this.lid, this.won) = (box, lid, won);
        ClearAisle(1);
        home = box.Position + new Vector3(0, 0.1f, 0);
        eyes = RoundPart("PrizeEyes", box, g =>
        {
            foreach (var side in Geo.Sides)
            {
                g.Glow = 0.5f;
                g.Color("FFFDF0").Ball(new(0.042f * side, 0, 0), new(0.024f, 0.021f, 0.01f), 2);
                g.Glow = 0;
                g.Color("3A2A3A").Ball(new(0.042f * side + 0.004f, 0, -0.008f), new(0.011f, 0.014f, 0.005f), 2);
            }
        });
        eyes.Active = false;
        // The remainder gives 0, 1 or 2 and picks face and hat together: day 7 gives 1, the duck
        // with the blue hat.
        guest = shop.State.Day % GuestKinds;
        // Friends come only while the shop trades. Otherwise the array is empty, and the loops
        // over it do nothing.
        friends = shop.Day.Trading
            ? [Call(-1, At(-1.0f, 0, -0.6f), 168, past: At(-1.1f, 0, -1.15f)), Call(1, At(-0.2f, 0, -0.6f), 200)]
            : [];
        foreach (var one in friends) one.Looks = home - new Vector3(0, 0, 0.5f);
    }

    // While the view is still on its way: a frame later than the rest, so that no frame takes long.
    void Pack()
    {
        jack = new("Jack", box) { LocalPosition = new(0, 0.06f, 0), Active = false };
        coil = RoundPart("PrizeCoil", jack, g =>
            g.Color("F2C35C").Helix(default, Vector3.UnitY, 0.05f, 0.3f, 5.5f, 0.0085f, g.Skin!, 12, 6));
        head = new("Head", jack) { Scale = new(1.25f) };
        RoundPart("PrizeHead" + guest, head, g => Face(g, guest));
        // The hat hangs on the head, so it follows the spring without any code of its own until
        // Trace hides it.
        hat = RoundPart("PrizeHat" + guest, head, g => Hat(g, guest));
        hat.LocalPosition = new(0, 0.155f, 0);
    }

    // A frog, a duck or a clown, another one each day.
    static void Face(Geo g, int which)
    {
        string skin = which switch { 0 => "7CC46A", 1 => "FFD65C", _ => "FFE3CC" };
        g.Color(skin).Ball(new(0, 0.09f, 0), new(0.092f, 0.084f, 0.08f), 3);
        foreach (var side in Geo.Sides)
        {
            if (which == 0) g.Color(skin).Ball(new(0.05f * side, 0.162f, -0.01f), new(0.034f), 2);
            // The frog's eyes sit on the two bumps above its head, at 0.166; the other guests have
            // theirs in the face, at 0.108.
            var eye = which == 0 ? new Vector3(0.05f * side, 0.166f, -0.036f) : new(0.034f * side, 0.108f, -0.07f);
            g.Color("FFFFFF").Ball(eye, new(which == 0 ? 0.024f : 0.019f, 0.024f, 0.01f), 2);
            g.Color("3A2A3A").Ball(eye + new Vector3(0, 0, -0.008f), new(0.012f, 0.016f, 0.005f), 2);
            g.Color("FFFFFF").Ball(eye + new Vector3(0.004f, 0.006f, -0.0128f), new(0.004f, 0.005f, 0.002f), 1);
            g.Color("F58F8F").Ball(new(0.058f * side, 0.072f, -0.058f), new(0.017f, 0.012f, 0.008f), 2);
        }
        if (which == 1) g.Color("F58A3C").Ball(new(0, 0.078f, -0.09f), new(0.034f, 0.013f, 0.03f), 2);
        if (which == 2) g.Color("E8433F").Ball(new(0, 0.084f, -0.086f), new(0.02f), 2);
        // The duck gets no smile, because its beak sits there.
        if (which != 1) PaperCut.Smile(g, new(0, 0.044f, -0.083f), 0.05f, 0.024f, 0.008f, 0.017f);
        g.Color("FFF6E4").Lathe(new(0, -0.006f, 0), [0.03f, 0, 0.092f, 0.008f, 0.088f, 0.016f, 0.04f, 0.022f], 16);      // a ruff
        g.Color("F0637A").Lathe(new(0, -0.016f, 0), [0.02f, 0, 0.074f, 0.008f, 0.07f, 0.014f, 0.04f, 0.018f], 16);
    }

    static void Hat(Geo g, int which)
    {
        var (one, other) = which switch { 0 => ("F0637A", "FFD65C"), 1 => ("6FA8E0", "FFF3DC"), _ => ("8A6FD0", "FFD65C") };
        // Five rings of a cone, each starting with the radius the one below ended on. The first
        // goes from 0.062 to 0.0504, the second on from 0.0504, and the last ends at 0.004, 0.13
        // high, just under the bobble.
        for (var i = 0; i < 5; i++)
        {
            var (below, above) = (1 - i / 5f, 1 - (i + 1) / 5f);
            g.Color(i % 2 == 0 ? one : other);
            g.Lathe(new(0, 0.026f * i, 0), [0.058f * below + 0.004f, 0, 0.058f * above + 0.004f, 0.026f], 20);
        }
        g.Color("FFFDF7").Ball(new(0, 0.136f, 0), new(0.02f), 2, 0.2f);
    }

    // Under the finger -----------------------------------------------------------------------------------------------------

    public override bool PlaysOn(Vector2 finger) => sprung && Touches(finger, head.Position + new Vector3(0, 0.08f, 0), 1.6f);

    public override void Press(Vector2 finger)
    {
        if (sprung)
        {
            grabbed = PlaysOn(finger);
            if (grabbed) Sounds.Vending.Spring();
            return;
        }
        // Before the guest is out, a press on or near the chest counts as a shake, and one
        // elsewhere changes nothing.
        if (!Touches(finger, home, 3)) return;
        // The cast keeps the division from being done in whole numbers: the three shakes give a
        // third, two thirds and 1.
        Progress = ++shaken / (float)ShakesToOpen;
        // Brings a jump still under way to its end first. The jump below takes the present
        // position as its goal, so a box caught in the air would stay up there.
        box.StopTweens(finish: true);
        box.PunchTurn(new(0, 0, 7 + 3 * shaken), 0.36f, 12, 0.8f).Real();
        box.JumpTo(box.LocalPosition, 0.025f * shaken, 1, 0.22f).Real();
        Sounds.Coin(shaken);
        Sounds.Vending.Ratchet();
        Buzz(shaken == 2 ? HapticType.Medium : HapticType.Light);
        (ajar, eyes.Active) = (shaken * DegreesPerShake, true);
        foreach (var one in friends) one.Bows = 7 * shaken;
        // Comes last, because Spring overwrites the lid angle, the eyes and the bows that were
        // just set for this shake.
        if (shaken == ShakesToOpen) Spring();
    }

    /// <summary>Pulls the head aside; it can be let go and pulled again, as often as one likes.</summary>
    public override void Hold(Vector2 finger, Vector2 moved)
    {
        if (!grabbed) return;
        // Both directions are divided by the screen's height, so a pull counts the same on wide
        // and narrow screens. A quarter of the height sideways adds 0.6 to sway.
        sway = Math.Clamp(sway + moved.X / Screen.Height * 2.4f, -0.9f, 0.9f);
        high = Math.Clamp(high - moved.Y / Screen.Height * 1.5f, 0.25f, 1.4f);
        // Without this the speed from before the grab would come back when the head is let go.
        swaySpeed = highSpeed = 0;
        EndIn(2);
    }

    public override void Release(Vector2 finger)
    {
        if (grabbed) Sounds.Vending.Spring();
        grabbed = false;
    }

    /// <summary>
    /// Starts the coil almost flat but fast, at a tenth of its length with speed 9, so that it
    /// shoots past its full length and swings back. jack is switched on here, so Pack must have run
    /// before the last shake.
    /// </summary>
    void Spring()
    {
        (sprung, ajar, eyes.Active, jack.Active) = (true, OpenDegrees, false, true);
        (high, highSpeed, sway, swaySpeed) = (0.1f, 9, 0.05f, 2.2f);
        Sounds.Vending.Spring();
        Sounds.Sparkle();
        WorldFx.Ribbons(home + new Vector3(0, 0.2f, 0), 10, 0.9f, unscaled: true);
        foreach (var one in friends)
        {
            (one.Bows, one.Looks) = (-12, home + new Vector3(0, 0.3f, -0.55f));
            one.Hop(1, 0.1f);
        }
        Tween.After(0.5f, () =>
        {
            foreach (var one in friends)
            {
                one.Bows = 0;
                one.Laugh(2.4f);
                one.Do(Walker.ClapState);
            }
        }, Props).Real();
        // A hat that sets off after 0.3 seconds and flies for 0.75 lands at about 1.05, well
        // before the end asked for below.
        Tween.After(0.3f, LeaveTrace, Props).Real();
        EndIn(3.4f);
    }

    public override void Step()
    {
        if (!jack.Alive) Pack();
        // The shut lid trembles more after each shake, by up to 1.2 degrees and then 2.4. Before
        // the first shake the factor is 0 and it lies still.
        var rattle = sprung ? 0 : 1.2f * Sin(Time.Real * 23) * shaken;
        // Covers a share of the remaining way that depends on the time passed, so the lid moves
        // alike at different frame rates. At 60 frames a second that is about 23 % a frame.
        ajarShown += (ajar + rattle - ajarShown) * (1 - Exp(-16 * Time.RealDelta));
        lid.LocalRotation = Maths.Euler(ajarShown, 0, 0);
        eyes.LocalPosition = new(0.018f * Sin(Time.Real * 3.1f), 0.145f + 0.0006f * ajarShown, -0.088f);
        if (!sprung) return;
        // While the head is held, Hold sets both values, and the springs would pull against the
        // finger.
        if (!grabbed)
        {
            Maths.Swing(ref high, ref highSpeed, 1, SpringStiffness, SpringDrag, Time.RealDelta);
            Maths.Swing(ref sway, ref swaySpeed, 0, SwayStiffness, SwayDrag, Time.RealDelta);
        }
        // The swing may carry high below 0, which would turn the coil inside out. The head uses
        // the same lower limit and the coil's height of 0.3, so it stays on the top end.
        coil.Scale = new(1, Max(high, 0.05f), 1);
        jack.LocalRotation = Maths.Euler(0, 0, -sway * 38);
        (head.LocalPosition, head.LocalRotation) = (new(0, 0.3f * Max(high, 0.05f), 0), Maths.Euler(0, 0, -sway * 26));
    }

    protected override void Pay() => won();

    public override void End()
    {
        base.End();
        // The box outlives this play, so its tweens are finished and not just cut off, which could
        // leave it crooked or in the air.
        box.StopTweens(finish: true);
        lid.LocalRotation = Quaternion.Identity;
        eyes.Destroy();
        if (jack.Alive) jack.Destroy();
    }

    // The bear wears its hat -------------------------------------------------------------------------------------------------

    protected override void Trace()
    {
        // Without a node from Leave there is nothing to fly, and the hat stays on the guest's
        // head.
        if (Shop.Traces.Leave(Kind, CardKit.Number(guest)) is not { } worn) return;
        // The pose on the bear has to be read before the next line moves the node to the guest's
        // head, since the flight ends in it.
        var (to, turn) = (worn.LocalPosition, worn.LocalRotation);
        (worn.Position, worn.Scale) = (hat.Position, new(0.7f));
        hat.Active = false;
        worn.JumpTo(to, 0.34f, 1, HatFlightSeconds).Real();
        worn.ScaleTo(1, HatFlightSeconds).Real();
        // One whole turn that runs out to 0, so the hat arrives in exactly the pose it had on the
        // bear.
        var spin = Tween.Value(0, 1, HatFlightSeconds, done => worn.LocalRotation = Maths.Euler(0, 0, 360 * (1 - done)) * turn);
        spin.Real().With(worn).OnDone(() =>
        {
            worn.LocalRotation = turn;
            worn.PunchScale(new(0.15f, -0.2f, 0.15f), 0.4f, 6, 0.6f).Real();
            Sounds.Place(PlaceSound.Soft, 3);
            WorldFx.Hearts(worn.Position + new Vector3(0, 0.2f, 0), Catalog.Heart, 3, unscaled: true);
        });
    }

    internal static bool BearsHat(ShopDirector shop, Node worn, string about)
    {
        // The text is the guest's number as Trace handed it over. Text that is no number gives 0,
        // and a number out of range goes to the nearest kind: 7 becomes 2.
        var which = int.TryParse(about, out var day) ? Math.Clamp(day, 0, GuestKinds - 1) : 0;
        (worn.Position, worn.LocalRotation) = (onBear, Maths.Euler(-6, 0, 9));
        Geo.Shared("PrizeHat" + which, worn, default, new(shop.Catalog.Toon), g =>
        {
            g.Smoothed = true;
            Hat(g, which);
        }).Scale = new(1.75f);
        return true;
    }
}
