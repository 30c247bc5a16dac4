namespace Pennyway;

/// <summary>Rainy days, which are snowy ones in winter: fewer people come, with umbrellas, and they like it warm.</summary>
public sealed class Rain(ShopDirector shop) : Feature(shop)
{
    const float StayHomeShare = 0.15f;                                    // of those who would come
    const float SnowyAir = 0.3f;                                          // how grey it is, next to rain

    static readonly PhotoSubject atWindow = new Vector3(-3.35f, 0, 2);    // through it, where the snowman stands
    static readonly PhotoSubject wetGlass = new(new(-3.14f, 1.38f, 0.03f), Size: 0.36f);

    bool untold;                                                          // what falls today, to the diary
    RainFx? drops;                                                        // both kept from one such day to the next
    Snowfall? flakes;

    /// <summary>Whether rain or snow falls.</summary>
    public bool Falls => People.Alive && People.Wet.On;
    public bool Snows => Falls && Winter;
    public override float Appeal => Falls ? 1 - StayHomeShare : 1;

    bool Winter => Shop.Seasons.DressedFor == TimeOfYear.Winter;

    /// <summary>Begins with the weather of the day that waits: the title already shows it.</summary>
    public override void Start() => LetFall(RainCalendar.Rainy(State.Day));

    public override void Morning()
    {
        LetFall(RainCalendar.Rainy(State.Day));
        if (!Falls) return;
        Shop.TodayNote.Tell(Icon(State.Day), Tr.Get(Winter
            ? "Kar var: gelen az olur ama sıcak şeyler kapışılır"
            : "Yağmur var: gelen az olur ama sıcak şeyler kapışılır"));
        untold = true;
    }

    /// <summary>Writes of the weather into the diary, as soon as the street can be seen: the page gets a photograph.</summary>
    public override void Step()
    {
        if (!untold || Shop.Routines.ShutterDown) return;
        untold = false;
        if (Winter)
            Shop.Diary.Write("first_snow", Tr.Get("Bugün ilk kez kar yağdı. Kardan adamla bakıştık, o kazandı."), "snow",
                at: atWindow);
        else Shop.Diary.Write("first_rain", Tr.Get("Bugün ilk kez yağmur yağdı. Camdaki damlaları saydım, uyuyakaldım."), "rain", at: wetGlass);
    }

    public void TellTomorrow(DayReport slip)
    {
        int tomorrow = State.Day + 1;
        if (slip.Tomorrow.Count >= DayBook.TomorrowLines || !RainCalendar.Rainy(tomorrow)) return;
        slip.Tomorrow.Add((Catalog.Icon(Icon(tomorrow)), Forecast(tomorrow)));
    }

    /// <summary>The icon for a day's weather. Today's is what one sees.</summary>
    public string Icon(int day)
    {
        if (!Wet(day)) return "sun";
        return Year.At(day) == TimeOfYear.Winter ? "snow" : "rain";
    }

    public string Forecast(int day) => Tr.Get(Icon(day) switch
    {
        "sun" => "Güneşli bir gün",
        "snow" => "Kar: sıcak şeyler kapışılır",
        _ => "Yağmur: sıcak şeyler kapışılır",
    });

    bool Wet(int day) => day == State.Day ? Falls : RainCalendar.Rainy(day);

    /// <summary>Lets it rain or snow, or ends that.</summary>
    public void LetFall(bool falls)
    {
        People.Wet.On = falls;
        Turn();
        Shop.Demand.Apply();
    }

    public override IEnumerable<Finding> Check()
    {
        bool rains = drops is { Alive: true, Falling: true };
        bool snows = flakes is { Alive: true, Node.Active: true };
        if (rains != (Falls && !Winter)) yield return $"it {(rains ? "rains" : "doesn't rain")} on a day of {Icon(State.Day)}";
        if (snows != Snows) yield return $"it {(snows ? "snows" : "doesn't snow")} on a day of {Icon(State.Day)}";
    }

    /// <summary>Changes what falls: it begins or ends, or the season turns meanwhile.</summary>
    public void Turn()
    {
        bool snow = Snows;
        bool rain = Falls && !snow;
        if (rain && !drops.Alive) drops = RainFx.Create(Shop.Node, View, Catalog, Sounds.Street.RainClip);
        else if (rain) drops!.FallAgain();
        else if (drops.Alive) drops.Stop();
        if (snow && !flakes.Alive) flakes = Snowfall.Create(Shop.Node, Catalog);
        else if (flakes.Alive) flakes.Node.Active = snow;
        if (Shop.Light is not { Alive: true } light) return;
        light.Snow = snow ? 1 : 0;
        light.Overcast = (rain, snow) switch { (true, _) => 1, (_, true) => SnowyAir, _ => 0 };
    }
}
