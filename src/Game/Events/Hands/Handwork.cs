namespace Pennyway;

/// <summary>Small things done by hand: the close-up, the finger and the hint. After the last touch nothing holds the player:
/// another one leads back, and what was won is kept.</summary>
public sealed class Handwork(ShopDirector shop) : PlayMode(shop), IShopTouch
{
    const float PraiseSeconds = 1.1f;
    const float FirstHintAfter = 1.4f;                                    // seconds after the last touch
    const float IdleHintAfter = 4;                                        // seconds, for whoever has done it often
    const float HandAboveWords = 0.21f;                                   // of the screen's height: a hand below it would hide the words
    const float SameTouchWithin = 0.5f;                                   // seconds after the last one: quick fingers go on a little
    const float GoesOnTapping = 1.2f;                                     // seconds after the last touch: what stands behind isn't meant

    HandPlay? play;
    HandBar? bar;
    Vector2 last;
    Vector3 framed;
    float touchedAt, wonAt = -1, leavesAt = -1;

    public override ShopMode Mode => ShopMode.Routine;
    public override IShopTouch? TouchHandler => this;

    public bool WithCat => play?.WithCat == true;
    /// <summary>The place that the close-up shows.</summary>
    public Vector3? LooksAt => play?.View.Look;
    public bool AtFront => play?.AtFront == true;
    /// <summary>Whether toasts hang high: what to do stands below, and the hand shows it there.</summary>
    public override bool ToastsHigh => play is { Task: null };
    public override bool HoldsDay => play != null && Shop.Day.Trading;

    /// <summary>What the hand shows, or would show: a drag, or a tap where both are one.</summary>
    public (Vector2 From, Vector2 To)? HandWay => wonAt < 0 && !Camera.Busy ? play?.Hint : null;

    /// <summary>Begins a play, if one may begin now. `begin` builds what it needs in the shop, so it is only asked then.</summary>
    internal void Begin(Func<HandPlay> begin)
    {
        if (!Shop.Roaming || Camera.Busy) return;
        play = begin();
        (touchedAt, wonAt, leavesAt) = (Time.Real, -1, -1);
        Frame();
        Shop.Modes.Set(ShopMode.Routine);
        Sounds.Click();
    }

    void Frame()
    {
        var (eye, look, fov) = play!.View;
        framed = look;
        var from = Shop.View.Node.Position;
        var throughWall = Maths.Parts(0, eye.Z, from.Z) || ShopFloors.At(eye.Y) != ShopFloors.At(from.Y);
        Camera.Focus(eye, Maths.Look(look - eye, Vector3.UnitY), fov, instant: throughWall);
    }

    public override void Step()
    {
        if (Shop.Mode != ShopMode.Routine) return;
        if (play == null || !MayGoOn(play) || leavesAt > 0 && Time.Real > leavesAt)
        {
            Shop.Modes.LeaveUnasked();
            return;
        }
        if (leavesAt > 0) return;
        play.Step();
        KeepDoor(shut: play.AtFront && !play.Won);
        if (play.View.Look != framed || !Camera.InFocus) Frame();         // nothing else that happens takes the view away
        bar!.Tell(Tr.Get(play.Line), play.Progress);
        if (play.Won && wonAt < 0)
        {
            wonAt = Time.Real;
            if (play.Task != null) bar.HideLater();
        }
        if (play.Over) Praise();
        else if (NeedsHint(play) && play.Hint is var (from, to)) Show(from, to);
        else Hud.Drag(null, null);
    }

    // Whoever goes through it meanwhile isn't in the picture, and the sign hangs on its leaf.
    static void KeepDoor(bool shut) => World.First<ShopDoor>()?.KeptShut = shut;

    bool MayGoOn(HandPlay play) => Shop.Day.Prepping || Shop.Day.AfterHours || play.GoesOn;
    bool NeedsHint(HandPlay play) => wonAt < 0 && Time.Real - touchedAt > (play.Known ? IdleHintAfter : FirstHintAfter);

    // A drag ends above the line at the picture's foot: the hand hides no words.
    void Show(Vector2 start, Vector2 end)
    {
        var lowest = play!.Task == null && start != end ? HandAboveWords * Screen.Height : 0;
        Hud.Drag(start with { Y = MathF.Max(start.Y, lowest) }, end with { Y = MathF.Max(end.Y, lowest) });
    }

    void Praise()
    {
        Hud.Drag(null, null);
        if (play!.Task != null) bar!.Tell(Tr.Get(play.Thanks), 1);
        leavesAt = Time.Real + (play.Task == null ? 0 : PraiseSeconds);
        play.Reward();
        Haptics?.Play(HapticType.Success);
    }

    /// <summary>Leads past the task, as its button says.</summary>
    internal void Pass()
    {
        if (play is { Won: false }) play.OnTurnedAway();
        Shop.Modes.Leave();
    }

    public override RectNode? Face(bool show)
    {
        if (show && play != null) return (bar ??= new(this)).Show(play.Task);
        bar?.Hide();
        return null;
    }

    public override void Leave(ShopMode next)
    {
        Hud.Drag(null, null);
        if (play is not { } over) return;
        play = null;
        KeepDoor(shut: false);
        if (over.Won && Time.Real < touchedAt + GoesOnTapping) SpentPlace.CoverAround(Hud.Root, last);
        if (over.Won) over.Reward();
        over.End();
    }

    // Touches ------------------------------------------------------------------------------------------------------------

    bool Working => play != null && leavesAt < 0 && !Camera.Busy;

    bool IShopTouch.Press(Vector2 at)
    {
        var rested = Time.Real > Math.Max(wonAt, touchedAt) + SameTouchWithin;
        (last, touchedAt) = (at, Time.Real);
        if (wonAt > 0 && rested && !play!.PlaysOn(at)) Shop.Modes.Leave();
        else if (Working) play!.Press(at);
        return true;
    }

    void IShopTouch.Hold(Vector2 at)
    {
        touchedAt = Time.Real;
        if (Working) play!.Hold(at, at - last);
        last = at;
    }

    void IShopTouch.Release(Vector2 at)
    {
        if (Working) play!.Release(at);
    }

    void IShopTouch.Tap(Vector2 at) { }
}
