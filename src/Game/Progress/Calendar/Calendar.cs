namespace Pennyway;

/// <summary>The calendar behind the clock: this week of the shop and the next, with weather, guests and days to look forward to.</summary>
public sealed class Calendar(ShopDirector shop) : Feature(shop)
{
    const int FromDay = 2;                                                // the shop's day
    const int DiaryLines = 2;                                             // pages of the diary for a day
    const float ClockRadius = 0.24f;                                      // metres, with room for a finger

    static readonly string[] dates =
    [
        "{0} Ocak", "{0} Şubat", "{0} Mart", "{0} Nisan", "{0} Mayıs", "{0} Haziran",
        "{0} Temmuz", "{0} Ağustos", "{0} Eylül", "{0} Ekim", "{0} Kasım", "{0} Aralık",
    ];

    CalendarCard? card;

    public void OpenCard()
    {
        if (!Shop.Roaming || Shop.Guided) return;
        Sounds.Click();
        if (State.Day < FromDay)
        {
            Hud.ToastNow(Loc.Format("feature.locked", FromDay));
            return;
        }
        (card ??= new(this)).Show();
        State.Once(Hints.CalendarTold);
    }

    /// <summary>Answers a tap on the clock on the wall, which leads to the calendar, too.</summary>
    public override bool Tap(Vector2 at)
    {
        if (Shop.ViewFloor != 0 || !Shop.Roaming || Shop.Guided || Hud.ModalOpen || !OnClock(View.RayAt(at))) return false;
        OpenCard();
        return true;
    }

    static bool OnClock(Ray ray)
    {
        var way = GroundFloor.Clock - ray.From;
        return (way - Vector3.Dot(way, ray.Along) * ray.Along).Length() < ClockRadius;
    }

    public List<CalendarDay> Weeks()
    {
        int first = ShopCalendar.WeekStart(State.Day);
        return [.. Enumerable.Range(first, ShopCalendar.DaysShown).Select(About)];
    }

    public CalendarDay About(int day)
    {
        int today = State.Day;
        var about = new CalendarDay { Day = day, Today = day == today, Past = day < today };
        if (ShopCalendar.Anniversary(day)) Special("gift", Tr.F("Dükkânın {0}. yıl dönümü: komşulardan hediye", ShopCalendar.Years(day)));
        if (ShopCalendar.CatBirthday(day)) Special("cat", Tr.Get("{cat}'in doğum günü: komşulardan mama"));
        if (Year.Holiday(day)) Special("star", Tr.Get(Shop.ThemeDays.SellsSweets ? "Bayram: şeker iki kat aranır" : "Bayram"));
        var note = day == today ? Shop.TodayNote.Lines : [];
        if (note.Count > 0) about.Lines.Clear();                          // it told of them
        if (ThemeOn(day) is not ShopEvent.None and var theme) Special(Icon(theme), Told(theme, day));
        about.Lines.AddRange(note.Select(row => (Catalog.Icon(row.Icon), row.Line)));
        if (day >= today) Guests();
        if (day <= today) Diary();
        var (told, newWeek) = (note.Count > 0, day > 1 && ShopCalendar.WeekBegins(day));  // the note told of a new week, and of rain
        if (newWeek && !told) about.Lines.Add((Catalog.Icon("star"), Tr.Get("Yeni hafta: indirim başka reyonda")));
        if (!told || !Shop.Rain.Falls) about.Lines.Add((Weather(about), Shop.Rain.Forecast(day)));
        if (!told || !newWeek) Offers();
        return about;

        void Special(string icon, string line)
        {
            about.Special ??= Catalog.Icon(icon);
            about.Lines.Add((Catalog.Icon(icon), line));
        }

        void Guests()
        {
            foreach (var regular in Shop.Regulars.All)
            {
                if (Shop.Regulars.RequestOf(regular) is not ({ } product, var count, var due) || due != day) continue;
                var picture = regular.Portrait ?? product.Icon;
                about.Special ??= picture;
                var line = day - today < 2
                    ? Shop.PutAside.Line(regular, product, count, tomorrow: day > today)
                    : Tr.F("{0} uğrayacak: {1} alacak", regular.Name, product);
                if (note.Count == 0) about.Lines.Add((picture, line));
            }
        }

        void Diary()
        {
            var pages = Shop.Diary.Pages.Where(page => page.day == day);
            foreach (var page in pages.Take(DiaryLines)) about.Lines.Add((Catalog.Icon("book"), TrReverse.TextOf(page) ?? ""));
        }

        void Offers()
        {
            if (Shop.Prices.ThemeFor((day - 1) / ShopCalendar.DaysInWeek) is not ({ Length: > 0 } title, var aisle, _)) return;
            var picture = Catalog.Products.FirstOrDefault(product => product.Aisle == aisle)?.Icon;
            about.Lines.Add((picture, day < today ? title : Tr.F("{0}: bu ürünler çok satar, toptancıda da ucuz", title)));
        }
    }

    static string Icon(ShopEvent theme) => theme switch
    {
        ShopEvent.Pazar => "basket",
        ShopEvent.Critic => "review",
        _ => "gift",
    };

    string Told(ShopEvent theme, int day) => day.CompareTo(State.Day) switch
    {
        > 0 => Shop.ThemeDays.Announced(theme),
        0 => Shop.ThemeDays.Goal,
        _ => null,
    } ?? ThemeDays.Name(theme);

    /// <summary>A date, with day and month as the player's language writes them.</summary>
    public static string RealDate(DateTime day) => Tr.F(dates[day.Month - 1], day.Day);

    public Sprite? Weather(CalendarDay day) => Catalog.Icon(Shop.Rain.Icon(day.Day));

    // Of past days only the last special one is known.
    ShopEvent ThemeOn(int day)
    {
        if (day == State.Data.eventDay) return (ShopEvent)State.Data.eventKind;
        return day < State.Day ? ShopEvent.None : Shop.ThemeDays.Planned(day);
    }

    /// <summary>The next anniversary or birthday, and how long it takes.</summary>
    public (Sprite? Picture, string Text) NextSpecial()
    {
        int day = Math.Min(ShopCalendar.Next(State.Day, anniversary: true), ShopCalendar.Next(State.Day, anniversary: false));
        var (icon, what) = Birthday(day)!.Value;
        var when = (day - State.Day) switch
        {
            < 1 => Tr.F("Bugün: {0}", what),
            1 => Tr.F("Yarın: {0}", what),
            var days => Tr.F("{0} gün sonra: {1}", days, what),
        };
        return (Catalog.Icon(icon), when);
    }

    /// <summary>Whose birthday a day is, if it is one: the cat's or the shop's.</summary>
    public static (string Icon, string Text)? Birthday(int day)
    {
        if (ShopCalendar.CatBirthday(day)) return ("cat", Tr.Get("{cat}'in doğum günü"));
        return ShopCalendar.Anniversary(day) ? ("gift", Tr.F("Dükkânın {0}. yıl dönümü", ShopCalendar.Years(day))) : null;
    }

    /// <summary>What a week is about, this one or the next:
    /// the time of year, and the wholesaler's theme; the next may still change.</summary>
    public (string Text, Color Color) Week(bool next)
    {
        int week = (ShopCalendar.WeekStart(State.Day) - 1) / 7 + (next ? 1 : 0);
        var (title, _, color) = Shop.Prices.ThemeFor(week);
        var season = Year.Name(7 * week + 1);
        bool themed = !string.IsNullOrEmpty(title);
        var about = Tr.Lowered(themed ? $"{season} · {title}" : season);
        return (Tr.F(next ? "Gelecek hafta: {0}" : "Bu hafta: {0}", about), themed ? color : Palette.Mint);
    }
}

/// <summary>One day on the calendar: its weather, and what it brings, the most important first.</summary>
public sealed class CalendarDay
{
    public required int Day { get; init; }
    public required bool Today { get; init; }
    public required bool Past { get; init; }

    public List<(Sprite? Picture, string Text)> Lines { get; } = [];

    /// <summary>What makes the day special; none on a quiet one.</summary>
    public Sprite? Special { get; set; }
}
