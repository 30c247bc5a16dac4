namespace Pennyway;

/// <summary>The hour as the player sees it: the clock on the screen, the light in the shop, and the sign at the door.</summary>
public sealed class DayClock(ShopDirector shop) : Feature(shop)
{
    /// <summary>The hour at which the shop opens.</summary>
    public const float OpeningHour = 8;
    public const float HoursOpen = 12;
    /// <summary>The hour at which the shop closes.</summary>
    public const float ClosingHour = OpeningHour + HoursOpen;
    /// <summary>The hour from which people speak of the evening.</summary>
    public const float EveningFrom = 17;
    const float DawnFrom = 6.8f;                                          // o'clock
    const float DawnSeconds = 2.6f;
    const float DuskSeconds = 3;
    const float NightHour = 20.6f;                                        // o'clock
    const float NightSeconds = 4;
    const float FirstNudge = 8;                                           // seconds
    const float NudgeEvery = 6;                                           // seconds
    const int MinuteStep = 10;                                            // the clock's steps

    (int Day, DayPhase Phase, int Hour, int Minutes) shown;
    string text = "";
    float lightHeldUntil = -1, nextNudge;                                 // until then the hour leaves the light alone
    bool laterMorning;                                                    // not the first morning since the launch

    /// <summary>The hour, as the clock has it, when that share of the opening hours is over.</summary>
    public static float HourAt(float share) => OpeningHour + HoursOpen * share;

    /// <summary>Lights the menu by the player's own hour, as far as the shop's day goes.</summary>
    public override void Start()
    {
        var now = Time.Utc().ToLocalTime();
        Light(Math.Clamp(now.Hour + now.Minute / 60f, 7.5f, NightHour), 0);
    }

    public override void Morning()
    {
        if (laterMorning) Hud.Toasts.Forget();                            // what the launch has to say stays
        laterMorning = true;
        nextNudge = Time.Now + FirstNudge;
        if (State.Day < 2) return;
        Light(DawnFrom, 0);
        Light(OpeningHour, DawnSeconds);
        lightHeldUntil = Time.Now + DawnSeconds;
    }

    public void Dusk()
    {
        Hud.Toasts.Unsay(Tr.Get("Kapanıyoruz: son müşteriler çıkınca gün biter"));
        Light(ClosingHour, DuskSeconds);
        lightHeldUntil = Time.Now + DuskSeconds;
    }

    public void Night() => Light(NightHour, NightSeconds);
    public void Dark() => Light(NightHour, 0);

    /// <summary>Shows clock, light and sign as they are at this time of the day, at once.</summary>
    public void Jump(bool open)
    {
        lightHeldUntil = -1;
        Light(HourAt(Shop.Day.Fraction), 0);
        Sign(open, animate: false);
        Show();
    }

    /// <summary>The hour as the clock on the screen has it.</summary>
    public float Hour => Shop.Day.AfterHours ? ClosingHour : HourAt(Math.Clamp(Shop.Day.Fraction, 0, 1));

    public void Show()
    {
        var hour = Hour;
        var whole = (int)hour;
        var minutes = (int)((hour - whole) * 60) / MinuteStep * MinuteStep;
        var now = (State.Day, Shop.Day.Phase, whole, minutes);
        if (now != shown)
        {
            shown = now;
            text = Shop.Day.Phase switch
            {
                DayPhase.AfterHours => Tr.F("{0}. gün · Kapalı", State.Day),
                DayPhase.Closing => Tr.F("{0}. gün · Kapanıyor", State.Day),
                DayPhase.Prepping => Tr.F("{0}. gün · Hazırlık", State.Day),
                _ => Tr.F("{0}. gün · {1:00}:{2:00}", State.Day, whole, minutes),
            };
        }
        Hud.Bar.SetClock(text, Shop.Day.Underway && (!Shop.Day.Closed || Shop.Day.AfterHours));
        if (Time.Now >= lightHeldUntil) Light(hour, 0);
    }

    void Light(float hour, float seconds)
    {
        if (Shop.Light.Alive) Shop.Light.GoTo(hour, seconds);
    }

    /// <summary>Turns the signs at all doors and at the tills.</summary>
    public void Sign(bool open, bool animate)
    {
        if (Shop.Sign.Alive) Shop.Sign.Show(open, animate);
        foreach (var door in ShopEntrance.All) door.Sign.Show(open, animate);
        // the counter's board says the same as the door
        if (Shop.MainTill.Alive) Shop.MainTill.Node.Find<ShopSign>()?.Show(open, animate);
        Shop.Tills.RefreshSigns();
        Shop.Tills.Greet();
    }

    public override void Step()
    {
        if (Shop.Day.Underway) Show();
        RemindOfSign();
    }

    // Reminds the player of the sign at the door, which opens the shop in the morning.
    void RemindOfSign()
    {
        if (!Shop.Day.Prepping || Time.Now < nextNudge) return;
        nextNudge = Time.Now + NudgeEvery;
        if (Shop.Sign.Alive) Shop.Sign.Nudge();
    }
}
