/*
 * Runs the hand-played scene in which the player pulls the oven door down and draws the tray out,
 * and builds the basket that remains afterwards. Hold turns finger movement into the door's angle
 * until Falls opens it for good, then into the share of the tray drawn, which ends in OnServed.
 * Step moves what the finger doesn't: the swinging door, the tray catching up, the glow and the
 * steam. The constructor takes the oven in hand and End gives it back, whether or not the tray was
 * drawn. The scene runs on real time, while Aroma on the basket keeps to the game's clock.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The play of taking a tray out of the oven: the heavy door comes down with the finger, warm light falls on those who wait,
/// and the tray is drawn out. A basket of what was baked steams on the counter until the evening.</summary>
sealed class OvenPlay : HandPlay
{
    public const string Kind = "oven";

    /// <summary>
    /// Angles are 0 for shut and negative for open, so "further open" means smaller.
    /// </summary>
    const float FallsOpenFrom = -34;                                      // degrees: before it the door falls shut again
    const float OpenAngle = -82;                                          // degrees: here it rests
    /// <summary>
    /// At this rate the door falls open after 34 / 120, or a little over a quarter, of the screen's
    /// height.
    /// </summary>
    const float FirstPull = 120;                                          // degrees for a screen's height
    const float LaterPull = 260;                                          // degrees for a screen's height
    const float TrayPull = 6.5f;                                          // trays for a screen's height
    const float DoorWeight = 130;                                         // of the falling door, a second
    const float DoorBrake = 11;                                           // of the falling door, a second
    const float SteamEvery = 0.45f;                                       // seconds

    static readonly float floor = ShopFloors.Base(Cafe.Floor);

    readonly Oven oven;
    readonly ProductDefinition pastry;
    readonly Node glow;
    readonly List<Friend> guests = [];
    /// <summary>
    /// `drawn` is where the finger has pulled the tray, from 0 to 1; `drawnShown` follows it
    /// smoothly and is what the door is posed with.
    /// </summary>
    float angle, speed, drawn, drawnShown, nextSteam;
    bool held, open;

    public override bool GoesOn => true;
    public override (Vector3, Vector3, float) View =>
        (At(CafeBarModel.OvenX + 0.03f, 1.46f, -2.55f), At(CafeBarModel.OvenX + 0.03f, 0.97f, -0.4f), 37);

    public override string Line => (open, Won) switch
    {
        (false, _) => "Kapağı indir",
        (_, true) => "Mis gibi!",
        _ => "Tepsiyi çek",
    };

    public override (Vector2, Vector2)? Hint
    {
        get
        {
            if (Won) return null;
            return open ? Down(Door.Tray, new(0, -0.22f, -0.1f)) : Down(Handle, new(0, -0.42f, -0.2f));
        }
    }

    OvenDoor Door => oven.Door;
    static Vector3 Handle => At(CafeBarModel.OvenX, 1.1f, -0.66f);
    /// <summary>
    /// Only the height is shifted, by the café floor's base; x and z are used as they are.
    /// </summary>
    static Vector3 At(float x, float y, float z) => new(x, floor + y, z);
    (Vector2, Vector2) Down(Vector3 from, Vector3 by) => (OnScreen(from), OnScreen(from + by));

    /// <summary>
    /// Sets InHand and the door's own hand state, both of which End must undo. Guests are called
    /// only while the café trades, so the list may be empty and the loops over it do nothing.
    /// </summary>
    public OvenPlay(ShopDirector shop, Oven oven, ProductDefinition pastry) : base(shop)
    {
        (this.oven, this.pastry, oven.InHand) = (oven, pastry, true);
        ClearAisle(Cafe.Floor);
        Door.InHand(pastry, Oven.TraySize(pastry));
        glow = new("Glow", Props) { Position = At(CafeBarModel.OvenX, 0.93f, -0.66f) };
        // Starts with an alpha of 0; Step brightens it as the door opens.
        SignKit.Fit(glow.Add(new SpriteRenderer { Sprite = FxSprites.DotShape, Color = new(1, 0.62f, 0.24f, 0), Order = 2 }), 1.5f);
        Geo.Shared("OvenFire", Props, At(CafeBarModel.OvenX, 0, 0), new(Catalog.Toon), g =>
        {
            g.Glow = 0.8f;                                                // the embers behind the racks
            g.Fade(0, 0.74f, 1.08f, -0.125f, 0.56f, new(1, 0.62f, 0.24f), new(0.55f, 0.22f, 0.12f), 0.95f, 0.2f);
        });
        if (shop.Day.Trading) guests.Add(Call(-1, At(CafeBarModel.OvenX - 0.68f, 0.3f, -0.92f), 158));
        if (shop.Day.Trading && !shop.Staff.Works(StaffRole.Barista))     // who works at the coffee machine, just there
            guests.Add(Call(1, At(CafeBarModel.OvenX + 0.72f, 0, -0.66f), 200, child: false));
        foreach (var one in guests) one.Looks = Handle - new Vector3(0, 0.1f, 0.9f);
    }

    public override void Press(Vector2 finger) => held = !Won;
    public override void Release(Vector2 finger) => held = false;

    public override void Hold(Vector2 finger, Vector2 moved)
    {
        if (!held || Won) return;
        // Downward movement has a negative Y, so the sign is turned. Dividing by the screen's
        // height makes a pull count the same on any resolution.
        var down = -moved.Y / Screen.Height;
        if (open)
        {
            // The whole tray takes 1 / 6.5, about 15 percent of the screen's height. Pushing up
            // slides it back in, until it has reached 1.
            drawn = Math.Clamp(drawn + down * TrayPull, 0, 1);
            if (drawn >= 1) OnServed();
            return;
        }
        (angle, speed) = (Math.Clamp(angle - down * (angle > FallsOpenFrom ? FirstPull : LaterPull), OpenAngle, 0), 0);
        // While dragged, the door follows the finger with its speed at 0, so a release above this
        // angle starts the swing back from rest.
        if (angle < FallsOpenFrom) Falls();
    }

    void Falls()
    {
        // Nothing sets `open` back, so the door can't be shut again. `held` stays as it is: the
        // finger that opened the door can go on to draw the tray without lifting.
        open = true;
        Progress = 0.5f;
        Sounds.Till.Drawer();
        Sounds.Work.Steam();
        Buzz(HapticType.Medium);
        for (var i = 0; i < 4; i++)
            WorldFx.Steam(At(CafeBarModel.OvenX - 0.24f + 0.16f * i, 1 + 0.05f * (i % 2), -0.74f), 1.7f, unscaled: true);
        // The guests react a moment late, when the door has begun to drop. An empty list makes
        // this a wait without effect.
        Tween.After(0.3f, () =>
        {
            foreach (var one in guests) Sniff(one);
        }, Props).Real();
    }

    // Eyes shut, nose up.
    void Sniff(Friend one)
    {
        const float seconds = 1.4f;
        one.ShutEyes(seconds);
        (one.Bows, one.Looks) = (-5, one.Head + new Vector3(0.2f * Sign(Door.Tray.X - one.Head.X), 0.35f, -0.6f));
        Tween.After(seconds, () => one.Looks = Door.Tray - new Vector3(0, 0, 0.9f), one.Node).Real();
    }

    void OnServed()
    {
        Progress = 1;
        // End tells it only when the play wasn't won, so the stored tray is announced from one of
        // the two places.
        Shop.Bakery.TellStored(pastry);
        Sounds.Sparkle();
        Sounds.Ding();
        Buzz(HapticType.Success);
        Door.Shake();
        foreach (var one in guests)
        {
            one.Bows = 6;
            one.Laugh(2.4f, eyesShut: false);
            one.Do(Walker.ClapState);
            WorldFx.Hearts(one.Head + new Vector3(0, 0.14f, 0), Catalog.Heart, 2, unscaled: true);
        }
        // The basket is due at 1.5 seconds and the end at 2.6, so the trace comes while the scene
        // is still shown.
        Tween.After(1.5f, LeaveTrace, Props).Real();
        EndIn(2.6f);
    }

    public override void Step()
    {
        // The door moves by itself when let go or once open; a finger on a closed door sets the
        // angle in Hold instead.
        if (open || !held)
        {
            Maths.Swing(ref angle, ref speed, open ? OpenAngle : 0, DoorWeight, DoorBrake, Time.RealDelta);
            // Cuts off the overshoot at the shut side, so the door doesn't swing into the oven.
            angle = Min(0, angle);
        }
        // Closes a share of the gap that depends on the time passed, so the pace is the same at
        // any frame rate: 0.05 seconds cover about half of it.
        drawnShown += (drawn - drawnShown) * (1 - Exp(-14 * Time.RealDelta));
        Door.Pose(angle, drawnShown);
        var light = glow.Get<SpriteRenderer>()!;
        // The light stops growing at -70 degrees, before the door rests at -82. The sine lets it
        // flicker between 0.88 and 1 of its strength.
        light.Color = light.Color.With(0.3f * Maths.Smooth(Math.Clamp(-angle / 70, 0, 1)) * (0.94f + 0.06f * Sin(Time.Real * 9)));
        if (!open || Time.Real < nextSteam) return;
        nextSteam = Time.Real + SteamEvery;
        WorldFx.Steam(Door.Tray + new Vector3(Dice.Free.Range(-0.2f, 0.2f), 0.1f, -0.05f), 1.2f, unscaled: true);
    }

    /// <summary>Pays nothing more: the tray was booked when the oven was tapped, so nothing can be lost.</summary>
    protected override void Pay() { }

    public override void End()
    {
        if (!Won) Shop.Bakery.TellStored(pastry);                         // left before it was drawn out
        // Gives back what the constructor took, before the base class ends the play.
        Door.OutOfHand();
        oven.InHand = false;
        base.End();
    }

    // On the counter, under a cloth, for whoever comes by ---------------------------------------------------------------------

    protected override void Trace()
    {
        // No basket is shown when Leave returns null. The id is passed on because Basket finds its
        // pastry by id.
        if (Shop.Traces.Leave(Kind, pastry.Id) is not { } basket) return;
        basket.Scale = new(0.6f);
        basket.ScaleTo(1, 0.35f).Ease(Ease.OutBack).Real();
    }

    /// <summary>Shows the basket that steams on the counter until the evening.</summary>
    internal static bool Basket(ShopDirector shop, Node basket, string about)
    {
        // An unknown id returns false before anything is built on the node.
        if (shop.Catalog.Product(about) is not { } pastry) return false;
        basket.Position = At(-0.28f, CafeBarModel.CounterTop, -0.4f);
        Geo.Shared("WarmBasket", basket, default, new(shop.Catalog.Toon), g =>
        {
            g.Smoothed = true;
            g.Color("C98F52").Lathe(default,
                [0, 0, 0.11f, 0, 0.14f, 0.05f, 0.155f, 0.09f, 0.147f, 0.094f, 0.13f, 0.06f, 0, 0.05f], 24, 1.25f, 0.9f);
            g.Color("A8703A");                                            // woven rings
            // Each ring is higher and wider than the last, along the leaning wall: the third lies
            // at 0.072 with a radius of 0.15.
            for (var i = 0; i < 3; i++)
                g.Lathe(new(0, 0.02f + 0.026f * i, 0),
                    [0.126f + 0.012f * i, 0, 0.131f + 0.013f * i, 0.007f, 0.128f + 0.014f * i, 0.012f], 24, 1.25f, 0.9f);
            g.Color("FFF6E4").Lathe(new(0, 0.07f, 0), [0.158f, 0, 0.165f, 0.02f, 0.12f, 0.03f, 0.02f, 0.02f], 16, 1.25f, 0.9f);
            g.Color("E8746A").Lathe(new(0, 0.0725f, 0), [0.1595f, 0, 0.163f, 0.008f], 16, 1.25f, 0.9f);
        });
        for (var i = 0; i < 5; i++)
        {
            // Three rolls lie below at -0.09, 0 and 0.09, and two above them at -0.05 and 0.05,
            // over the gaps.
            var place = i < 3 ? new Vector3(-0.09f + 0.09f * i, 0.09f, -0.02f) : new Vector3(-0.05f + 0.1f * (i - 3), 0.13f, 0);
            var piece = new Node("Roll", basket) { LocalPosition = place, LocalRotation = Maths.Euler(12, i * 53, 0) };
            pastry.Spawn(piece);
            // Sizes the holding node, so the scale that Spawn gives the pastry itself is kept. A
            // pastry 0.25 long is halved; small ones aren't enlarged.
            piece.Scale = new(Min(1, 0.125f / Max(pastry.Size.X, pastry.Size.Z)));
        }
        new Node("Warm", basket) { LocalPosition = new(0, 0.2f, 0) }.Add(new Aroma());
        return true;
    }
}

/// <summary>Lets what is fresh from the oven steam and smell across the room.</summary>
sealed class Aroma : Component
{
    const float GlanceEvery = 2.4f;                                       // seconds
    static readonly Color warm = new(1, 0.84f, 0.58f);

    float next;

    protected override void Step()
    {
        // `next` starts at 0, so a new basket steams on its first step and then every 2.4 seconds.
        if (Time.Now < next) return;
        next = Time.Now + GlanceEvery;
        WorldFx.Scent(Node.Position, warm);
        WorldFx.Steam(Node.Position, 0.9f);
    }
}
