namespace Pennyway;

/// <summary>Shows a new shop's new places one a morning, over its first ten days: the cat says what a button is for,
/// of the others the morning's note tells. Most are there earlier, without a word, for whoever looks round.</summary>
public sealed class FirstLooks(ShopDirector shop) : Feature(shop)
{
    public const string Tasks = "look_tasks";
    /// <summary>The mark of the neighbours' wishes, which go on over some days.</summary>
    public const string Wish = "look_wish";
    public const string Season = "look_season";
    public const string Cellar = "look_cellar";
    /// <summary>The mark of the pocket, which is there once the doors open.</summary>
    public const string Pocket = "look_pocket";
    public const string Gifts = "look_gifts";
    public const string ThemeDay = "look_theme";
    public const string WeekGoal = "look_week";

    /// <summary>All new places: the day from which each is there, and the one on which it is shown.</summary>
    public static readonly NewPlace[] Mornings =
    [
        new(Tasks, 2, 2, "Tasks", "Görevler geldi! Her gün birkaç küçük iş, hepsinin ödülü var."),
        new(Wish, 3, 3),
        new(ThemeDay, 3, 4),
        new(Season, 2, 5, "Season", "Bu bizim damga kartımız: çalıştıkça dolar, doldukça hediye gelir."),
        new(Pocket, 6, 6),
        new(Cellar, 2, 8, FloorSwitch.DownButton, "Dükkânın altında bir kiler var! Kiler'e dokun, in de bak."),
        new(Gifts, 2, 9, "Mail", "Komşular posta kutumuza hediye bırakmış. Bir bak!"),
        new(WeekGoal, 1, 10),
    ];

    // Shops from before there was this calendar had these by that day, and keep them.
    static readonly (string What, int Day)[] earlier =
        [(Tasks, 2), (Cellar, 2), (Season, 4), (WeekGoal, 4), (Gifts, 8)];

    const string Begun = "look_calendar";
    const string DayMark = "look_day_";                                   // on which she has shown one
    const float Calm = 3;                                                 // seconds into the morning
    const float Longest = 25;                                             // seconds until it no longer waits for others to finish
    const float SpeakSeconds = 9;
    const float HopsEvery = 1.6f;                                         // seconds

    NewPlace? shown;
    float morning, until, hops;                                           // real time
    int toldOn;                                                           // the day on which the last one came

    /// <summary>Whether a new place is there by now.</summary>
    public bool Came(string what) => State.Day >= Of(what).FirstDay || State.Seen(what);

    /// <summary>Whether the player was shown a new place, or has found it: from then on it may call them by itself.</summary>
    public bool Known(string what) => State.Day >= Of(what).ShownDay || State.Seen(what);

    /// <summary>Whether the cat shows a new place today: that is enough for a day.</summary>
    public bool Teaches => toldOn == State.Day
        || Shop.Day.Prepping && Array.Exists(Mornings,
            place => place.Says != null && place.ShownDay <= State.Day && !State.Seen(place.What));

    public static NewPlace Of(string what)
    {
        foreach (var place in Mornings) if (place.What == what) return place;
        throw new ArgumentException(what);
    }

    public override void Start()
    {
        if (State.Seen(DayMark + State.Day)) toldOn = State.Day;
        if (!State.Once(Begun) || State.Day < 2) return;
        foreach (var (what, day) in earlier)
            if (State.Day >= day) State.Once(what);
    }

    public override void Morning() => morning = Time.Real;

    public override void Step()
    {
        if (shown != null) Show();
        else if (Due) ShowNext();
    }

    bool Due =>
        toldOn != State.Day && Shop.Day.Prepping && PlayerFree && Time.Real >= morning + Calm
        && (!Hud.Telling || Time.Real >= morning + Longest);

    bool PlayerFree => Shop.QuietFloor && Shop.NextGoal.Leading == null;

    // Whoever hurried through a morning is shown on the next what it would have brought.
    void ShowNext()
    {
        foreach (var place in Mornings)
        {
            if (place.Says == null || place.ShownDay > State.Day || !State.Once(place.What)) continue;
            (shown, toldOn, until, hops) = (place, State.Day, Time.Real + SpeakSeconds, Time.Real + HopsEvery);
            State.Once(DayMark + State.Day);
            Sounds.Animals.Trill();
            Hud.Coach(Tr.Get(place.Says));
            return;
        }
    }

    // Its button hops until her words were read or tapped away, or the player goes on.
    void Show()
    {
        if (Time.Real >= until || !Hud.Coaching || !Shop.Day.Prepping || !PlayerFree)
        {
            shown = null;
            Hud.Coach(null);
        }
        else if (Time.Real >= hops && Hud.ShownControl(shown!.Value.Button) is { } button)
        {
            hops = Time.Real + HopsEvery;
            Juice.Squash(button, 0.14f, 0.5f);
        }
    }
}

/// <summary>A place that a new shop didn't have before. On the day on which it is shown
/// the cat says something about its button, or there is a line in the morning's note.</summary>
public readonly record struct NewPlace(
    string What, int FirstDay, int ShownDay, string? Button = null, string? Says = null);
