namespace Pennyway;

/// <summary>The shop's lamps: a switch by the door, dusk for whoever forgets it,
/// and a timer for whoever would rather not think of it.</summary>
public sealed partial class Lamps(ShopDirector shop) : Feature(shop)
{
    const float DarkFrom = 16.75f;                                        // o'clock
    const float DarkFull = 19.25f;                                        // o'clock
    const int CentsPerHour = 30;
    const int MostHints = 5;                                              // in a player's life
    const float DimSpeed = 2.5f;                                          // a second
    const float Shuttered = 0.5f;                                         // of full dusk: so dark it gets behind the shutter
    const float ShutSpeed = 6;                                            // of full dusk a second: so fast the light follows the shutter
    const float SwitchScale = 1.6f;
    const float TapReach = 40;                                            // metres that a tap carries
    const float LampHeight = 2.3f;                                        // metres
    const float LampZ = -1.55f;
    const float LampsWithin = 6;                                          // metres to either side of the view
    const float SecondsPerMetre = 0.055f;                                 // seconds a metre
    const float EdgeShare = 0.04f;                                        // of the screen
    const float NoticedDusk = 0.05f;                                      // gloom
    const string RainTold = "rain_light_tip";
    const string TimerTold = "timer_tip";

    static readonly string[] grumbles =
    [
        "Burası çok karanlık...", "Işıkları açsana!", "Rafları göremiyorum, çok karanlık.", "Biri ışıkları açsın!",
    ];

    LightSwitch wall = null!;
    TimerBadge badge = null!;
    LampButton button = null!;
    float burnt, nextGrumble;                                             // cents; seconds of the shop's time
    float countedUntil;                                                   // seconds of the day
    bool hinted, wasClosing;

    public bool On => State.Data.lightsOn;

    /// <summary>How dark it gets outside: from 0 at a quarter to five to 1 when it is night.</summary>
    public float Dusk => Shop.Light.Alive ? Math.Clamp((Shop.Light.Hour - DarkFrom) / (DarkFull - DarkFrom), 0, 1) : 0;

    /// <summary>How dark shoppers find the shop, from 0 to 1.</summary>
    public float Gloom => Shop.Day.Trading && !On ? Dusk : 0;

    public override int Power => Maths.Round(burnt);

    /// <summary>How many hours the lamps were on today.</summary>
    public int HoursLit => Maths.Round(burnt / CentsPerHour);

    public override void Start()
    {
        wall = LightSwitch.Create(Shop.Node, Catalog, GroundFloor.Switch, SwitchScale);
        (badge, button) = (new(this), new(this));
        ShowSwitch(animate: false);
    }

    /// <summary>What somebody may say who comes into a dark shop.</summary>
    public string? Remark() => Gloom > 0.3f && Dice.Free.Value() < 0.45f ? Grumble() : null;

    /// <summary>Begins a day with the lamps out, as they were put out last night, unless the day goes on.</summary>
    public override void Morning()
    {
        (burnt, countedUntil, hinted) = (0, 0, false);
        RestTimer();
        if (!Shop.Kept.Returns) Put(on: false, animate: false);
    }

    public override void Keep(ShopDaySave day)
    {
        day.lightCents = burnt;
        day.SetCount(ShopDaySave.LightsHeld, Held);
    }

    public override void Resume(ShopDaySave day)
    {
        (burnt, countedUntil) = (day.lightCents, Shop.Day.Seconds);
        Held = day.Count(ShopDaySave.LightsHeld);
        ShowSwitch(animate: false);
    }

    public override IEnumerable<Finding> Check()
    {
        if (wall.On != On) yield return new("the switch by the door stands the wrong way", GroundFloor.Switch);
    }

    static string Grumble() => Tr.Get(grumbles[Dice.Free.Range(0, grumbles.Length)]);

    // The switch ------------------------------------------------------------------------------------------------------

    public override bool Tap(Vector2 at)
    {
        if (!OverSwitch(at)) return false;
        if (TimerOwned && wall.OnDial(View.RayAt(at))) OpenTimer();
        else Toggle();
        return true;
    }

    bool OverSwitch(Vector2 at) => Shop.ViewFloor == 0 && !Hud.ModalOpen && View.Alive && wall.Hit.Hit(View.RayAt(at), TapReach, out _);

    /// <summary>Asks for the timer when a finger rests on the switch.</summary>
    public bool Hold(Vector2 at)
    {
        if (Shop.Mode != ShopMode.Roam || Shop.Guided || !OverSwitch(at) || Shop.Cat.IfAlive?.IsUnder(at) == true) return false;
        Shop.Modes.Touches!.Adopt();                                            // its end is no tap
        Haptics?.Play(HapticType.Medium);
        badgeUntil = Time.Real + BadgeSeconds;
        OpenTimer();
        return true;
    }

    public void Toggle()
    {
        Put(!On, animate: true);
        Haptics?.Play(HapticType.Light);
        Hud.HideHint();
        badgeUntil = Time.Real + BadgeSeconds;
        if (!On) HoldTimer();
        else TellTimer();
        if (!On || Dusk <= 0.3f) return;
        Burst();
        if (People.Sight.Speaker() is { } glad) People.Say(glad, Tr.Get("Oh, şimdi oldu!"), 1.8f);
    }

    // The room bursts into light: one lamp after the other, from the switch on.
    void Burst()
    {
        Shop.Light!.Burst();
        Sounds.Sparkle();
        var floor = ShopFloors.Base(Shop.ViewFloor);
        var from = MathF.Max(Camera.X - LampsWithin, ShopStyle.RoomLeft);
        var to = MathF.Min(Camera.X + LampsWithin, Grid.RoomEndOn(Shop.ViewFloor));
        foreach (var x in StreetWall.Lamps(from, to))
        {
            var at = new Vector3(x, floor + LampHeight, LampZ);
            Shop.Later(SecondsPerMetre * MathF.Abs(x - MathF.Max(GroundFloor.Switch.X, Camera.X - LampsWithin)), () => WorldFx.Bloom(at));
        }
    }

    // Tells of the timer, once, a player who could buy it.
    void TellTimer()
    {
        if (!Shop.Day.Trading || Dusk <= 0.2f || !TimerInReach || !State.Once(TimerTold)) return;
        Hud.Toast(Tr.Get("Şalterin yanındaki saate dokun: lambaları her akşam o yaksın"));
    }

    void Put(bool on, bool animate)
    {
        if (On == on) return;
        State.Data.lightsOn = on;
        State.MarkDirty();
        ShowSwitch(animate);
        if (animate) Sounds.Click();
    }

    void ShowSwitch(bool animate)
    {
        wall.Set(On, animate);
        wall.SetTimer(TimerOwned, TimerOn, animate: false);
    }

    /// <summary>Where the switch is on the screen, while it can be seen.</summary>
    public Vector2? OnScreen => Shop.ViewFloor == 0 ? Shop.ScreenPoint(GroundFloor.Switch + new Vector3(0, 0.12f, 0)) : null;

    // Whether the switch can be touched without going there.
    bool InSight => OnScreen is { } at && at.X > EdgeShare * Screen.Width && at.X < (1 - EdgeShare) * Screen.Width;

    // Whether the player counts change: the button would hide what has to be paid.
    bool CountsChange => Shop.Mode == ShopMode.Till && Shop.Till.Eye.OverDrawer;

    // The player would have to walk there first.
    bool OutOfReach => Shop.Mode == ShopMode.Till || Shop.Mode == ShopMode.Roam && !Shop.Guided && !InSight;

    // The day ---------------------------------------------------------------------------------------------------------

    public override void Step()
    {
        if (!Shop.Light.Alive) return;
        wall.Show(Shop.Light.Hour);
        badge.Follow(BadgePlace);
        var calls = Shop.Day.ShoppersIn && !On && Dusk > NoticedDusk;     // the last ones shop in the dark as well
        wall.Call(calls);
        button.Show(calls && !Hud.ModalOpen && OutOfReach && !CountsChange && !Shop.Spills.CameClose);    // a spill would lie under it
        SeeOff();
        Shine();
        if (!Shop.Day.Trading) return;

        var since = Shop.Day.Seconds - countedUntil;                      // none while the clock stands still
        countedUntil = Shop.Day.Seconds;
        if (On) burnt += since * CentsPerHour * DayClock.HoursOpen / MathF.Max(Shop.Day.Length, 1);
        else if (TimerLights()) return;
        if (Gloom > 0.45f && Time.Now >= nextGrumble && People.Present > 0)
        {
            nextGrumble = Time.Now + Dice.Free.Range(9f, 15f);
            if (People.Sight.Speaker() is { } someone) People.Say(someone, Grumble(), 2.2f);
        }
    }

    // Nobody is seen off in the dark; the timer puts the lamps out after them.
    void SeeOff()
    {
        if (Shop.Day.Closed && !wasClosing && Dusk > 0.3f && !On)
        {
            Put(on: true, animate: true);
            Burst();
        }
        wasClosing = Shop.Day.Closed;
        if (Shop.Day.Over && TimerOn) Put(on: false, animate: true);
    }

    void Shine()
    {
        var light = Shop.Light!;
        if (Shop.Day.ShoppersIn) light.Dim = Maths.Towards(light.Dim, On ? 0 : Dusk, DimSpeed * Time.Delta);
        else light.Dim = Maths.Towards(light.Dim, BehindShutter ? Shuttered * light.Shut : 0, ShutSpeed * Time.RealDelta);
        var lamps = On ? 1 : -1;
        light.Switch = Shop.Day.Underway ? lamps : 0;
    }

    // Whether the light goes by the shutter: on the ground floor it does, whatever is done there.
    bool BehindShutter => Shop.ViewFloor == 0 && !Shop.InMenu && Shop.Mode != ShopMode.Window;

    /// <summary>Calls for the lamps once each evening while it grows dark, and once in a life on a grey day.</summary>
    public override bool Hint()
    {
        if (On || !Shop.Day.Trading || Shop.Mode != ShopMode.Roam) return false;
        if (Dusk <= 0.2f) return RainTip();
        if (hinted) return false;
        hinted = true;
        wall.Nudge();
        if (OfferTimer()) return true;
        if (OnScreen != null && State.Data.lightHints >= MostHints) return false;
        if (!Hud.ShowHint(Tr.Get("Hava kararıyor: ışıkları aç"), () => OnScreen, 6, 60))
        {
            Hud.Toast(Tr.Get("Hava kararıyor: kapının yanındaki şalterden ışıkları aç"));
            return true;
        }
        State.Data.lightHints++;
        State.MarkDirty();
        return true;
    }

    bool RainTip()
    {
        if (!Shop.Rain.Falls || State.Day < 2 || !State.Once(RainTold)) return false;
        wall.Nudge();
        var snows = Shop.Rain.Snows;
        var near = Tr.Get(snows ? "Karlı gün: ışıkları açınca dükkân aydınlanır" : "Yağmurlu gün: ışıkları açınca dükkân aydınlanır");
        var inSight = OnScreen is { } at && at.X > 40 && at.X < Screen.Width - 40 && at.Y < 0.8f * Screen.Height;
        if (inSight && Hud.ShowHint(near, () => OnScreen, 6, 60)) return true;
        Hud.Toast(Tr.Get(snows ? "Karlı gün: kapının yanındaki şalterden ışıkları aç" : "Yağmurlu gün: kapının yanındaki şalterden ışıkları aç"));
        return true;
    }
}
